/*
 * Turns a vehicle once about its upright axis and, if the obstacle is movable, throws the obstacle
 * off by physics. Hit first calls FlyOff, which takes hold of the obstacle's own actor, announces
 * the hit and leaves the removal to End four seconds later. The flag isFlying is never reset, so
 * the obstacle is thrown and announced once, while later vehicles still spin.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Whoever drives into it spins round once. It flies off, unless it is a puddle.</summary>
public sealed class VehicleSpinningByObstacleActivity : RoadObstacleActivity
{
    private const float SecondsOfSpin = 1.25f;
    private const float SecondsUntilGone = 4;

    public Body? rb;

    /// <summary>Touches others only when it flies.</summary>
    public Collider? solid;
    public Vector3 force = new(4, 7, 1.5f);
    public Vector3 torque = new(3, 2, -6);
    public bool isMovable = true;
    public SoundId? spiralSoundId = RoadAbilities.Brakes;
    public BehaviourDescriptor negativeBehaviourDescriptor = Can.LoseBalance;

    private readonly Subject<Unit> obstacleHit = new();
    private bool isFlying;

    public override Observable<Unit> ObstacleHit => obstacleHit;

    /// <summary>What has been knocked away can't be caught any more.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        actor != Get<IActor>() && base.GivesUp(actor, asker, urgency);

    protected override void Hit(Stay vehicle, IActor driver)
    {
        if (isMovable && !isFlying)
        {
            FlyOff();
        }

        IActor actor = vehicle.Actor;
        actor.GetActorComponent<ISoundComponent>()?.PlaySound(spiralSoundId!, null);
        negativeBehaviourDescriptor.Play(driver).Subscribe().AddTo(vehicle);
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        // Read before the turn starts: a heading of 90 is turned to 450, which looks the same, and
        // a spin cut short goes back to 90.
        Vector3 angles = Rotations.ToEuler(anchoring.GetRotation("default"));
        vehicle.Undo(() =>
        {
            if (actor.Exists())
            {
                anchoring.SetRotation(Rotations.FromEuler(angles.X, angles.Y, angles.Z));
            }
        });
        vehicle.FreeAfter(anchoring.RotateToTarget(angles + new Vector3(0, 360, 0), SecondsOfSpin, Ease.OutElastic, RotateMode.Beyond360));
    }

    private void FlyOff()
    {
        IActor? own = Get<IActor>();
        // If somebody else keeps the obstacle's actor, nothing flies and isFlying stays false, so
        // the next vehicle tries again. An obstacle without an actor needs no such permission.
        if (own != null && !Has(own) && Borrow(own) == null)
        {
            return;
        }

        isFlying = true;
        obstacleHit.OnNext(Unit.Default);
        if (rb.Exists())
        {
            (rb!.isKinematic, rb.useGravity) = (false, true);
            rb.AddForce(force, ForceMode.Impulse);
            rb.AddTorque(torque, ForceMode.Impulse);
        }

        Transform.ShrinkAway(SecondsUntilGone);
        After.Seconds(SecondsUntilGone).Subscribe(_ => End(own)).AddTo(this);
    }

    private void End(IActor? own)
    {
        // Vehicles may still be held here when the time is up, so they are freed before the object
        // goes. The obstacle's own actor is left out, as it is destroyed next.
        foreach (IActor spinning in CastingService.GetActorsOwnedByActivity(this).Where(actor => actor != own))
        {
            Free(spinning);
        }

        if (own != null)
        {
            own.DestroyIt();
        }
        else
        {
            SceneObject.Destroy();
        }
    }
}
