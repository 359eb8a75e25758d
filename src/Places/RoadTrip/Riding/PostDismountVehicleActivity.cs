/*
 * Takes care of a hero between getting off his vehicle and being free again. Another activity
 * hands him in through Offer, which borrows him and starts Greet. From there one chain runs on the
 * Stay: he is hung onto the nearest piece of road, turns to the camera, salutes, and waits until
 * nothing drives. Until then only an asker with the required traits can have him.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Who has got off greets the child, goes along with the ground on which he stands, and is free when all have come to rest.</summary>
public sealed class PostDismountVehicleActivity : Activity, IOfferableActivity
{
    private const int FramesUntilFree = 2;

    public BehaviourDescriptor salutBehaviourDescriptor = Can.Do(Emotions.Salute);
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;

    /// <summary>Only activities with all of these get somebody who is still greeting.</summary>
    public List<Trait> nextActivityMustHaveActivityTraits = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    public bool Offer(IActor actor)
    {
        // The order matters: whoever has no vehicle here is turned down before anything is
        // borrowed. False means nothing was begun.
        if (driving.MapOfDriver(actor) == null || Borrow(actor) is not { } stay)
        {
            return false;
        }

        Greet(stay);
        return true;
    }

    public Observable<Unit> Salut(IActor actor) => salutBehaviourDescriptor.Play(actor);

    public Observable<Unit> TurnToTarget(IActor actor, Vector3 position) => turnToBehaviourDescriptor.Turn(actor, position);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        CastingService.GetActivityTraits(asker).HasAll(nextActivityMustHaveActivityTraits);

    private void Greet(Stay stay)
    {
        IActor actor = stay.Actor;
        if (actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
            && road.GetModuleClosestTo(anchoring.GetPosition("default")) is { } ground)
        {
            anchoring.SetActorParent(ground.Transform);
            // Paired with the line before: otherwise he would stay a child of that ground after
            // the stay.
            stay.Undo(() => anchoring.SetActorParent(null));
        }

        // Each step starts when the one before gives its value. The camera's position is read
        // once, now. Take(1) ends the wait at the first standstill.
        stay.FreeAfter(TurnToTarget(actor, mainCamera.Transform.Position)
            .SelectMany(_ => Salut(actor))
            .Do(_ => actorActivityTracker.SignalAsActive(actor))
            .SelectMany(_ => driving.IsDriving.Where(static isDriving => !isDriving).Take(1))
            .SelectMany(_ => After.Frames(FramesUntilFree)));
    }
}
