namespace Bravonauts.Places.RoadTrip;

/// <summary>Says which leg of the trip comes next.</summary>
public abstract class StateSelector : Component
{
    public List<Trait> traits = [];

    public IReadOnlyList<Trait> Traits => traits;

    /// <summary>None if there is nothing to choose from.</summary>
    public abstract PoabGameContext? GetState();
}

public sealed class SpecificStateSelector : StateSelector
{
    [Required] public PoabGameContext? state;

    public override PoabGameContext? GetState() => state;
}

/// <summary>Any of several, but none of the last ones again.</summary>
public sealed class RandomStateSelector : StateSelector
{
    public List<PoabGameContext> states = [];

    /// <summary>So many others come before one comes again.</summary>
    public int latestMaxCount = 3;

    private readonly Queue<PoabGameContext> latest = new();

    public override PoabGameContext? GetState()
    {
        if (states.Count == 1)
        {
            return states[0];
        }

        if (states.Count == 0)
        {
            Log.Error("No states to select from");
            return null;
        }

        PoabGameContext[] fresh = [.. states.Distinct().Except(latest)];
        PoabGameContext choice = Rng.Pick<PoabGameContext>(fresh.Length > 0 ? fresh : states);
        latest.Enqueue(choice);
        if (latest.Count > latestMaxCount)
        {
            latest.Dequeue();
        }

        return choice;
    }
}
