namespace Bravonauts.Casting;

/// <summary>Asks for an actor to be carried: in which slot, and held by which of its anchors.</summary>
public sealed record HoldActorData(IActor ActorToHold, ITrait TargetHoldId, string HeldActorAnchor, bool MatchRotation);

/// <summary>The answer, with the hold to end later.</summary>
public readonly record struct HoldActorResponse(bool Result, IPersistable? PersistableHold);

/// <summary>A hold that goes on until its holder ends it.</summary>
public interface IPersistable : ITraitQueryable
{
    void Deactivate();
}
