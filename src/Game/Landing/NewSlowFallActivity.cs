using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Lets all who are in the air in some region of the scene sink slowly, until they stand, leave it or are caught by a finger.</summary>
public sealed class NewSlowFallActivity : SlowFalls
{
    /// <summary>Its object carries the <see cref="IActorSource"/> of those who are in the region.</summary>
    [Required] public Component? actorSourceComponent;

    private IActorSource actorSource = null!;

    protected override void OnWake() => actorSource = actorSourceComponent!.Get<IActorSource>()!;

    protected override Observable<bool> MaySink(IActor actor) => actorSource.Actors.Where(given => given == actor).Select(static _ => true)
        .Merge(actorSource.LostActor.Where(lost => lost == actor).Select(static _ => false))
        .DistinctUntilChanged();
}
