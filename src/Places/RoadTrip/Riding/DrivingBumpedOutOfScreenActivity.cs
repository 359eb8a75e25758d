using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Whoever has got out of the picture, how ever that came, runs back into it.</summary>
public sealed class DrivingBumpedOutOfScreenActivity : Activity
{
    private const float SecondsBetweenLooks = 2;
    private const float PlaceInPicture = 0.2f;

    /// <summary>Carries the <see cref="IActorFilter"/> for those who belong into the picture. Without it all do.</summary>
    public SceneObject? optionalActorFilterObject;

    /// <summary>Whoever is farther off is somewhere else, and not lost.</summary>
    public float farthest = 60;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter? filter;

    protected override void OnWake()
    {
        filter = optionalActorFilterObject.OrNull()?.Get<IActorFilter>();
        persistentBehavioursHelper = RoadAbilities.GoesOn();
    }

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Subscribe(_ =>
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            if (filter?.IsAllowed(actor) != false && !actor.IsSeenBy(mainCamera, "default")
                && MathF.Abs(actor.Place().X - mainCamera.Transform.Position.X) < farthest)
            {
                BringBack(actor);
            }
        }
    }).AddTo(this);

    /// <summary>Who is still out there at the next look is sent again.</summary>
    private void BringBack(IActor actor)
    {
        if (Has(actor))
        {
            Free(actor);
        }

        if (actor.GetActorComponent<IMovementComponent>() is { } movement && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            // Beside the picture there is no ground to ride on as long as the road is closed.
            Vector3 place = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, PlaceInPicture, actor.Place("default").Z, 0);
            stay.FreeAfter(movement.RunTo(place, usePathfinding: !actor.Has(Traits.Vehicle)));
        }
    }
}
