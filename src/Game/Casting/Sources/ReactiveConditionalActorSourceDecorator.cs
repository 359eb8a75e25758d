using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers whom another source offers, but only while a condition is met. When it no longer is, all are withdrawn.</summary>
public sealed class ReactiveConditionalActorSourceDecorator : Component, IActorSource
{
    /// <summary>Carries the <see cref="IReactiveConditional"/>.</summary>
    [Required] public SceneObject? reactiveConditionalObject;

    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    public Observable<IActor> Actors => field ??= Conditional.IsMet.While(() => Source.Actors).Share();

    public Observable<IActor> LostActor => field ??= Actors
        .SelectMany(offered => Source.LostActor.Where(lost => lost == offered).Merge(Conditional.WhereFalse().Select(_ => offered)).Take(1))
        .Share();

    private IReactiveConditional Conditional => field ??= reactiveConditionalObject!.Get<IReactiveConditional>()!;

    private IActorSource Source => field ??= actorSourceObject!.Get<IActorSource>()!;
}
