using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Whomever a finger brings to a free stand on the bricks stands there at once.</summary>
public sealed class StandsOnBricks : Component
{
    /// <summary>Who has it can stand.</summary>
    public Trait standingTrait = Traits.Humanoid;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISnapPegService snapPegService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    private SnapPegCollection stands = null!;

    protected override void OnWake() => stands = Get<SnapPegCollection>()!;

    protected override void OnStart() => castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Where(pair => pair.Actor.Has(standingTrait))
        .SelectMany(pair => pair.Component!.OnDragUpdate.Until(pair.Actor.OnDestroyed).Select(finger => (pair.Actor, Finger: finger)))
        .Subscribe(dragged => Offer(dragged.Actor, dragged.Finger))
        .AddTo(this);

    private void Offer(IActor actor, PointerData finger)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } body || body.IsPegged())
        {
            return;
        }

        Vector3 feet = mainCamera.DraggedAnchor(finger, zPlane, body, "base");
        foreach (MonoSnapPeg stand in stands.snapPegs)
        {
            if (stand.IsEmpty() && stand.CanSnap(feet, finger.Movement()))
            {
                snapPegService.SuggestActorPegging(actor, "base", stand);
                return;
            }
        }
    }
}
