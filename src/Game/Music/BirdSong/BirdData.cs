using Bravonauts.Casting;
using R3;

namespace Bravonauts.Music;

/// <summary>One bird of a flock.</summary>
/// <param name="Path">On which it comes to its place.</param>
/// <param name="SoundGroup">Its note.</param>
public sealed record BirdData(IActor Bird, FollowPathActorAction Path, string SoundGroup)
{
    public Observable<Unit> TouchStream { get; } = Bird.Clicks().Until(Bird.OnDestroyed).AsUnitObservable();
}
