using R3;

namespace Bravonauts.Casting;

/// <summary>Offers what a finger lets go before a thing.</summary>
public sealed class LetGoOverActorSource : OverThingActorSource
{
    /// <summary>Carries the <see cref="IActorFilter"/> that says who is offered.</summary>
    [Required] public SceneObject? actorFilterObject;

    protected override void OnStart()
    {
        IActorFilter filter = actorFilterObject!.Get<IActorFilter>()!;

        // A frame later the finger has given it up.
        Held.SelectMany(static actor => After.Frames().Select(_ => actor))
            .Where(actor => actor.Exists() && filter.IsAllowed(actor)).Subscribe(Offer).AddTo(this);
    }

    /// <summary>Right beside it, too.</summary>
    protected override bool IsOver(HeldBody held, Camera camera) => held.IsOver(place!.Bounds, camera);

    protected override Observable<PointerData> Moments(ITouchInputComponent touch, Func<PointerData, bool> isOver) => touch.OnDragEnd.Where(isOver);
}
