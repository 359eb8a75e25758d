using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Offers what a finger brings before a thing from elsewhere, while it still holds it. What lay before the thing can be carried away:
/// with a <see cref="LetGoOverActorSource"/> beside this one, it counts once it is let go there.
/// </summary>
public sealed class BroughtOverActorSource : LiveActorSource
{
    /// <summary>As a share of the picture's height. What is lifted moves a little by itself.</summary>
    private const float ShortestWay = 0.12f;

    /// <summary>Covers all that belongs to the thing.</summary>
    [Required] public Collider? place;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    protected override void OnStart() => castingService.FromEachActor(Arrivals).Subscribe(Pulse).AddTo(this);

    private Observable<IActor> Arrivals(IActor actor) =>
        actor.GetActorComponent<ITouchInputComponent>() is { } touch && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
            ? touch.OnDragBegin
                .Select(_ => touch.OnDragUpdate
                    .Select(finger => (Finger: finger, IsOver: HeldBody.OfThing(anchoring, mainCamera, finger, zPlane).Covers(place!, mainCamera)))
                    .DistinctUntilChangedBy(static now => now.IsOver)
                    .Skip(1))
                .Switch()
                .Where(static now => now.IsOver && HasComeFar(now.Finger))
                .Select(_ => actor)
            : Observable.Empty<IActor>();

    private static bool HasComeFar(PointerData finger) => Vector2.Distance(finger.PressPosition, finger.Position) > ShortestWay * Screen.Height;
}
