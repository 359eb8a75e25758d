/*
 * Probes ahead of and behind each traffic vehicle at every physics step and looks for actors with
 * canBumpTrait. One straight in line leads to Bump: the vehicle is noted in bumped, borrowed, and
 * sent out of the picture, where End destroys it together with whoever sits in it. One off the
 * line only leads to Honk. The cars come from NPCVehiclesSpawnAndMovementActivity, and npcTrait
 * has to be the same in both activities, or none is found here.
 */
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Whoever of the others runs into a motorbike, or is run into, is off with squealing tyres. One that is only alongside honks.</summary>
public sealed class NPCVehiclesBumpingActivity : Activity, ITraitQueryable
{
    private const float SecondsBetweenHorns = 1;

    public Trait npcTrait = RoadTraits.Traffic;

    /// <summary>Of the heroes' motorbikes.</summary>
    public Trait? canBumpTrait = RoadTraits.CanBump;
    public SceneObject? bumpVfx;
    public float sphereCastDistance = 0.7f;
    public float sphereCastRadius = 2;

    /// <summary>What touches farther from the vehicle's own line is alongside.</summary>
    public float maxBumpAngle = 10;
    [Required] public BackgroundScroller? scroller;
    public ActivityTraits activityTraits = new() { traits = [RoadTraits.Traffic] };
    public SoundId? bumpSoundId = RoadAbilities.Bump;
    public SoundId? revSoundId = RoadAbilities.Start;
    public SoundId? brakeSoundId = RoadAbilities.Brakes;
    public SoundId? hornSoundId = RoadAbilities.Horn;

    /// <summary>
    /// Vehicles that have had their bump. They aren't probed again, and leave the set when they are
    /// destroyed.
    /// </summary>
    private readonly HashSet<IActor> bumped = [];
    /// <summary>
    /// Reused by each cast, so only the first entries, up to the returned count, belong to the
    /// current one.
    /// </summary>
    private readonly Hit[] hits = new Hit[16];
    /// <summary>
    /// Shared by all vehicles, so two different cars can't honk within the same second either.
    /// </summary>
    private float nextHornAt;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => CastingService.GetActivityTraits(asker).Has(npcTrait);

    protected override void OnWake() => persistentBehavioursHelper = RoadAbilities.GoesOn();

    protected override void OnPhysicsStep()
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            if (actor.Has(npcTrait) && !bumped.Contains(actor))
            {
                CheckForBumps(actor);
            }
        }
    }

    private void CheckForBumps(IActor vehicle)
    {
        if (vehicle.GetActorComponent<IAnchoringComponent>() is { } anchoring)
        {
            Vector3 forward = anchoring.GetDirectionForward("default");
            // The rear is probed only if the front had no bump, so one step can't send a vehicle
            // both ways.
            if (!SphereCastToDetectBumping(vehicle, anchoring.GetPosition("default"), forward, side: 1))
            {
                SphereCastToDetectBumping(vehicle, anchoring.GetPosition("default"), -forward, side: -1);
            }
        }
    }

    /// <param name="side">1 for its front, −1 for its rear.</param>
    private bool SphereCastToDetectBumping(IActor vehicle, Vector3 origin, Vector3 direction, int side)
    {
        int count = Stage.Get<PhysicsWorld>().CastAll(Solid.Sphere(origin, sphereCastRadius), direction, hits, sphereCastDistance, Layers.Everything);
        foreach (Hit hit in hits.AsSpan(0, count))
        {
            if (hit.Collider?.Get<IActor>() is not { } other || other == vehicle || !other.Has(canBumpTrait))
            {
                continue;
            }

            // Measured from the vehicle's default anchor. A motorbike 3 ahead and 0.5 aside is at
            // 9.5 degrees and bumps. At 0.6 aside it is at 11.3 degrees, gets the horn, and the
            // search goes on with the next hit.
            if (Vectors.Angle(direction, other.Place("default") - origin) < maxBumpAngle)
            {
                Bump(vehicle, other, hit.Point, side);
                return true;
            }

            Honk(vehicle);
        }

        return false;
    }

    private void Honk(IActor vehicle)
    {
        if (Time.Now >= nextHornAt)
        {
            nextHornAt = Time.Now + SecondsBetweenHorns;
            vehicle.GetActorComponent<ISoundComponent>()?.PlaySound(hornSoundId!, null);
        }
    }

    private void Bump(IActor vehicle, IActor motorbike, Vector3 contact, int side)
    {
        // Noted before Borrow, so a vehicle that can't be borrowed isn't tried again at each step.
        bumped.Add(vehicle);
        vehicle.OnDestroyed.Subscribe(gone => bumped.Remove(gone)).AddTo(this);
        motorbike.GetActorComponent<ISoundComponent>()?.PlaySound(bumpSoundId!, null);
        if (Borrow(vehicle, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        bumpVfx?.Get<ParticleSystem>()?.Burst(contact, Quaternion.Identity);
        if (vehicle.GetActorComponent<ISoundComponent>() is { } sounds)
        {
            sounds.PlaySound(side > 0 ? brakeSoundId! : revSoundId!, null);
            sounds.PlaySound(revSoundId!, null);
        }

        IAnchoringComponent anchoring = vehicle.GetActorComponent<IAnchoringComponent>()!;
        // Hit at the front, it falls back to the left; hit at the rear, it flees to the right. It
        // keeps its depth.
        Vector3 away = Cameras.CameraEdgePositions.RelativePositionWithFixedY(mainCamera, side > 0 ? -0.45f : 1.45f,
            anchoring.GetPosition("default").Z, 0);
        // Half the scrolling speed plus 1: a speed of 10 gives 6, and at a standstill the vehicle
        // still gets away. The subscription belongs to the stay, so End isn't called if the stay
        // is over before the path is.
        anchoring.MoveAnchorOnPath([away], scroller!.CombinedSpeed.Value * 0.5f + 1, Ease.InQuad, speedBased: true, "default",
            PathType.Linear, lookAhead: false)
            .Subscribe(_ => End(vehicle)).AddTo(stay);
    }

    private void End(IActor vehicle)
    {
        vehicle.GetActorComponent<ISoundComponent>()?.Stop();
        PersistentBehaviours.StopAllBehaviours(vehicle, this);

        // First who sits in it.
        foreach (MonoSnapPeg seat in ((Component)vehicle).SceneObject.GetAllInChildren<MonoSnapPeg>())
        {
            seat.PeggedActors.Value?.DestroyIt();
        }

        vehicle.DestroyIt();
    }
}
