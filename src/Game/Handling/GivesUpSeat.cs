using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Handling;

/// <summary>Who is put on a taken seat gets it, and whoever sat there gets up: the child never has to clear a seat first.</summary>
public sealed class GivesUpSeat : Activity
{
    [Required] public ComposablePeggedActivity? seats;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    /// <summary>Whoever sits there gets up.</summary>
    public void Clear(MonoSnapPeg seat)
    {
        if (seat.PeggedActors.Value is { } sitter && Borrow(sitter) is { } stay)
        {
            HopOff(stay, seat.Transform.Position);
        }
    }

    protected override void OnStart() => CastingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Where(pair => pair.Actor.Has(Traits.Humanoid) && pair.Actor.GetActorComponent<IAnchoringComponent>() != null)
        .SelectMany(pair => Observable.Merge(seats!.snapPegs.Select(seat => PutsOn(seat, pair.Actor, pair.Component!))).Until(pair.Actor.OnDestroyed))
        .Subscribe(put => Swap(put.Seat, put.Newcomer))
        .AddTo(this);

    /// <summary>A free seat that is nearer gets him first.</summary>
    private Observable<(MonoSnapPeg Seat, IActor Newcomer)> PutsOn(MonoSnapPeg seat, IActor newcomer, ITouchInputComponent touch)
    {
        IAnchoringComponent body = newcomer.GetActorComponent<IAnchoringComponent>()!;
        return touch.DragsTo(Snapping.WhenLetGo, seat.CanSnap, finger => mainCamera.DraggedAnchor(finger, zPlane, body, seats!.positionCheckAnchor))
            .Where(_ => !seat.IsEmpty())
            .SelectMany(finger => Stage.Get<LetGoBids>().WaitForTurn(newcomer, seat.MissedBy(HeldBody.Of(body, mainCamera, finger, zPlane))))
            .Where(_ => !body.IsPegged())
            .Select(_ => (seat, newcomer));
    }

    private void Swap(MonoSnapPeg seat, IActor newcomer)
    {
        if (seat.PeggedActors.Value is { } sitter && Borrow(sitter) is { } stay)
        {
            seats!.Put(newcomer, seat);
            HopOff(stay, seat.Transform.Position);
        }
    }

    private void HopOff(Stay stay, Vector3 seat) =>
        stay.HopTo(new FreeGround(CastingService, Stage.Get<NavigationWorld>(), mainCamera).Before(seat, zPlane.GetZPlane(seat), stay.Actor));
}
