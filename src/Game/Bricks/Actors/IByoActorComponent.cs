namespace BulkaValorix.Core.CastingSystemExtensions.Activities.BuildYourOwn.Interfaces;

/// <summary>What a brick tells about itself to the play-set in which it is a member of the cast.</summary>
public interface IByoActorComponent
{
    void OnHeldBegin(PointerData data);

    void OnHeld(PointerData data);

    void OnHeldEnd(PointerData data);

    /// <summary>It has snapped in or out.</summary>
    void OnPeg(bool pegged);
}
