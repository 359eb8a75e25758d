/*
 * Listens to the end of each drag of actors that have the standing trait and suggests a peg for
 * them. Offer works out where the dragged feet are, compares them on the screen with the empty
 * pegs of its own collection, and passes the nearest one that accepts them to the peg service. The
 * collection is fetched on waking, before any drag is handled.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>Whoever is let go over bricks gets the nearest free stand there.</summary>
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
        .SelectMany(pair => pair.Component!.OnDragEnd.Until(pair.Actor.OnDestroyed).Select(finger => (pair.Actor, Finger: finger)))
        .Subscribe(lifted => Offer(lifted.Actor, lifted.Finger))
        .AddTo(this);

    private void Offer(IActor actor, PointerData finger)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } body || body.IsPegged())
        {
            return;
        }

        Vector3 feet = mainCamera.DraggedAnchor(finger, zPlane, body, "base");
        // Nearness is judged on the screen, so a stand's depth does not count in the distance,
        // though CanSnap still gets it in the Z of the way.
        Vector3 seen = mainCamera.WorldToScreen(feet);
        (MonoSnapPeg? nearest, float least) = (null, float.PositiveInfinity);
        foreach (MonoSnapPeg stand in stands.snapPegs)
        {
            if (!stand.IsEmpty())
            {
                continue;
            }

            Vector3 way = mainCamera.WorldToScreen(stand.Transform.Position) - seen;
            float distance = way.XY().Length();
            // Strictly less, so the earlier stand wins a tie: of distances 40, 25 and 25 the
            // second is kept, if it can snap.
            if (distance < least && stand.CanSnap(feet, way))
            {
                (nearest, least) = (stand, distance);
            }
        }

        if (nearest != null)
        {
            snapPegService.SuggestActorPegging(actor, "base", nearest);
        }
    }
}
