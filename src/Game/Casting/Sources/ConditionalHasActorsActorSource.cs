/*
 * Counts the actors of one source and offers the whole cast while the count is above a limit.
 * HasActors sums 1 for each offer and -1 for its first loss. ActorsWhile offers each actor
 * whenever the answer turns true, and LostActor ends each offer when it turns false.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers everybody while another source has more than so many actors.</summary>
public sealed class ConditionalHasActorsActorSource : Component, IActorSource
{
    /// <summary>Carries the <see cref="IActorSource"/> whose actors are counted.</summary>
    [Required] public SceneObject? conditionActorSourceObject;
    /// <summary>
    /// Has to be exceeded: with 1, the second actor turns the answer true.
    /// </summary>
    public int minQuantity;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorSource conditionActorSource = null!;

    public Observable<IActor> Actors => GetActors();

    public Observable<IActor> LostActor => GetLostActors();

    /// <summary>The answer now, then its changes.</summary>
    public Observable<bool> HasActors() => conditionActorSource.Actors
        .SelectMany(actor => conditionActorSource.LostActor.Where(lost => lost == actor).Take(1).Select(_ => -1).StartWith(1))
        .Scan((count, change) => count + change)
        .Select(count => count > minQuantity)
        .StartWith(false)
        .DistinctUntilChanged()
        .Replay(1)
        .RefCount();

    /// <summary>
    /// Defer reads conditionActorSource only on subscription, which must come after OnWake, and
    /// gives each subscriber its own count.
    /// </summary>
    public Observable<IActor> GetActors() => Cold.Defer(() => ActorsWhile(HasActors()));

    public Observable<IActor> GetLostActors() => Cold.Defer(() =>
    {
        Observable<bool> hasActors = HasActors();
        return ActorsWhile(hasActors).LostWith(_ => hasActors.Where(has => !has));
    });

    protected override void OnWake() => conditionActorSource = conditionActorSourceObject!.Get<IActorSource>()!;

    /// <summary>
    /// An actor that joins later gets the replayed answer, so it needn't wait for a change.
    /// </summary>
    private Observable<IActor> ActorsWhile(Observable<bool> hasActors) =>
        castingService.FromEachActor(actor => hasActors.Where(has => has).Select(_ => actor));
}
