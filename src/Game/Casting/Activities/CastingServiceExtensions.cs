using R3;

namespace Bravonauts.Casting;

public static class ICastingServiceExtensions
{
    /// <summary>The cast, then whoever joins it.</summary>
    public static Observable<IActor> ActorsStream(this ICastingService castingService) => castingService.AllActors.Each;

    /// <summary>Emits each time the activity loses the actor. If it owns the actor now, that loss counts too.</summary>
    public static Observable<IActor> WhenOwnershipLost(this ICastingService castingService, IActor actor, IActivity activity) =>
        castingService.GetActorOwnerStream(actor).Pairwise()
            .Where(owners => owners.Previous == activity && owners.Current != activity).Select(_ => actor);

    /// <summary>Emits once, when the activity no longer has the actor: somebody else has it, or it is gone.</summary>
    public static Observable<IActor> WhenLost(this ICastingService castingService, IActor actor, IActivity activity) =>
        castingService.WhenOwnershipLost(actor, activity).Merge(actor.OnDestroyed).Take(1);

    /// <summary>
    /// The work, for as long as the activity has the actor: it stops before somebody else has it, and the stream ends once that is so.
    /// </summary>
    public static Observable<T> WhileOwned<T>(this Observable<T> work, ICastingService castingService, IActor actor, IActivity activity) =>
        Cold.Create<T>(observer =>
    {
        if (!castingService.IsOwner(actor, activity))
        {
            return work.Subscribe(observer);
        }

        Stay stay = castingService.BeginStay(actor, activity);
        work.Subscribe(observer.OnNext, observer.OnErrorResume, observer.OnCompleted).AddTo(stay);

        // Or whoever keeps the subscription would keep it, and the actor with it, for good.
        IDisposable ending = castingService.WhenLost(actor, activity).Subscribe(_ => observer.OnCompleted());
        return Disposable.Combine(stay, ending);
    });

    /// <summary>Emits each time the activity gains the actor from another.</summary>
    public static Observable<IActor> WhenOwnshershipGained(this ICastingService castingService, IActor actor, IActivity activity) =>
        castingService.GetActorOwnerStream(actor).Pairwise()
            .Where(owners => owners.Previous != activity && owners.Current == activity).Select(_ => actor);

    public static Observable<IActivity> WhenOwnershipChanged(this ICastingService castingService, IActor actor) =>
        castingService.GetActorOwnerStream(actor).Skip(1);

    public static IActivity GetActorOwner(this ICastingService castingService, IActor actor) => castingService.GetActorOwnerStream(actor).Value;

    public static List<IActor> GetActorsOwnedByActivity(this ICastingService castingService, IActivity activity) =>
        [.. castingService.AllActors.Where(actor => castingService.IsOwner(actor, activity))];
}

public static class IActorCastingServiceExtensions
{
    /// <summary>Each actor with its component of a kind; <paramref name="allNonNull"/> leaves out those without one.</summary>
    public static Observable<(IActor Actor, T? Component)> ActorsWithComponent<T>(this ICastingService castingService, bool allNonNull)
        where T : class =>
        castingService.ActorsStream().Select(actor => (Actor: actor, Component: actor.GetActorComponent<T>()))
            .Where(pair => !allNonNull || pair.Component != null);

    public static Observable<(IActor Actor, T? First, K? Second)> ActorsWithBehavioursStream<T, K>(this ICastingService castingService,
        bool allNonNull)
        where T : class
        where K : class =>
        castingService.ActorsStream()
            .Select(actor => (Actor: actor, First: actor.GetActorComponent<T>(), Second: actor.GetActorComponent<K>()))
            .Where(triple => !allNonNull || (triple.First != null && triple.Second != null));
}
