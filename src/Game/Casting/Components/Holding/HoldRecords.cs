namespace Bravonauts.Casting;

/// <summary>Asks for an actor to be carried: in which slot, and held by which of its anchors.</summary>
/// <param name="By">The behaviour that holds it, if one does.</param>
public sealed record HoldActorData(IActor ActorToHold, ITrait TargetHoldId, string HeldActorAnchor, bool MatchRotation, IActorBehaviour? By = null);

/// <summary>The answer, with the hold to end later.</summary>
public readonly record struct HoldActorResponse(bool Result, IPersistable? PersistableHold);

/// <summary>A hold that goes on until its holder ends it.</summary>
public interface IPersistable : ITraitQueryable
{
    void Deactivate();
}
