namespace Bravonauts.Casting;

/// <summary>What may happen to <see cref="IProp"/>s where an activity has a say: at its actors, and at its pegs that belong to no actor.</summary>
[Flags]
public enum PropMoves
{
    None = 0,
    ActorHold = 1,
    ActorRelease = 2,
    NonActorHold = 4,
    NonActorRelease = 8,
    All = ActorHold | ActorRelease | NonActorHold | NonActorRelease,
}
