using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>What the child does with those who could ride. Whether somebody could is asked once, when it joins the cast.</summary>
internal static class Passengers
{
    /// <summary>Each of them when it is tapped.</summary>
    public static Observable<IActor> Tapped(this ICastingService castingService, IActorFilter who) => castingService
        .ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Where(pair => who.IsAllowed(pair.Actor))
        .SelectMany(static pair => pair.Component!.OnPointerClick.Select(_ => pair.Actor).Until(pair.Actor.OnDestroyed));

    /// <summary>Each of them when the finger lets it go.</summary>
    public static Observable<IActor> Dropped(this ICastingService castingService, IActorFilter who, Trait draggedTrait) => castingService
        .ActorsStream()
        .Where(who.IsAllowed)
        .SelectMany(actor => actor.GetTrait(draggedTrait).Skip(1).Where(static isDragged => !isDragged).Select(_ => actor).Until(actor.OnDestroyed));

    /// <summary>Whoever sits there, each time when it is tapped.</summary>
    public static Observable<PointerData> RiderTapped(this ISnapPeg seat) =>
        seat.PeggedActors.Select(static rider => rider?.GetActorComponent<ITouchInputComponent>()?.OnPointerClick
            ?? Observable.Empty<PointerData>()).Switch();
}
