using R3;

namespace Bravonauts.Casting;

public static class OfferedActors
{
    /// <summary>Emits each of these actors once more, when its own stream says so or when it is destroyed.</summary>
    public static Observable<IActor> LostWith<T>(this Observable<IActor> offered, Func<IActor, Observable<T>> end) =>
        offered.SelectMany(actor => end(actor).AsUnitObservable().Merge(actor.OnDestroyed.AsUnitObservable()).Take(1).Select(_ => actor));

    /// <summary>What a stream of each present and later actor emits, as long as the actor lives.</summary>
    public static Observable<T> FromEachActor<T>(this ICastingService castingService, Func<IActor, Observable<T>> follow) =>
        castingService.ActorsStream().SelectMany(actor => follow(actor).Until(actor.OnDestroyed));

    public static Observable<PointerData> Clicks(this IActor actor) =>
        actor.GetActorComponent<ITouchInputComponent>()?.OnPointerClick ?? Observable.Empty<PointerData>();
}
