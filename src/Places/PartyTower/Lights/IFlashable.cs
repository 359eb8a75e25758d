using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A set of lamps that can flash, each in its own pattern.</summary>
public interface IFlashable
{
    /// <summary>
    /// Flashes as long as somebody listens. A pattern that comes to its end switches its lamps off and emits once; when it is cut short,
    /// the lamps stay as they are.
    /// </summary>
    Observable<Unit> Flash();

    void SetAllLights(bool state);
}

/// <summary>A light show: one set of lamps after the other.</summary>
public interface IFlashableSequence
{
    void FlashSequence();

    /// <summary>Ends all runs and puts the lamps to rest.</summary>
    void StopFlashing();
}
