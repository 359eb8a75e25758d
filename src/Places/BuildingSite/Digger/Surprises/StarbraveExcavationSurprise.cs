/*
 * Plays one scripted ride whenever its scene event starts. The Ride routine runs the legs one
 * after another, each waiting for the motorbike to reach the end of its path, while the wheelie
 * and the grab of the shield run beside the second leg on their own timers. Show and Sit switch
 * the shared motorbike, shield and rider between their hidden and riding states, so a ride has to
 * finish with Show(false) before the event is ended. People in the way are borrowed and sent to
 * the nearest safe spot, without the ride waiting for them.
 */
using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// A shield shoots out of the hole, and its owner comes riding on his motorbike, snatches it up on his back wheel, skids, strikes a pose
/// and is gone. Whoever stands in the way is sent aside first.
/// </summary>
public sealed class StarbraveExcavationSurprise : Activity
{
    /// <summary>
    /// Factor for the first three legs: at the default speed of 3 they run at 4.2 units per second.
    /// </summary>
    private const float Hurry = 1.4f;
    private const float LookAhead = 0.02f;
    /// <summary>
    /// Shared by the jump and the spin, so that the shield stops turning at the moment it lands.
    /// </summary>
    private const float SecondsOfFlight = 0.55f;
    private const float SecondsUntilGrip = 0.2f;
    private const float SecondsUntilUp = 0.1f;
    private const float SecondsUp = 0.75f;
    private const float SecondsDown = 0.35f;

    private static readonly AnimatorName IsDrivingMotorbike = "isDrivingMotorbike";
    private static readonly AnimatorName WheelUpProgress = "wheelUpProgress";

    [Required] public Transform? motorbike;
    [Required] public Animator? motorbikeAnimator;
    [Required] public Animator? starbraveAnimator;
    [Required] public Transform? shield;
    [Required] public Transform? handPeg;
    [Required] public ParticleSystem? dustCloud;

    /// <summary>Units per second on the last leg; the others are faster.</summary>
    public float motorBikeSpeed = 3;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;

    /// <summary>Out of which the shield comes, and where it lies to be picked up.</summary>
    [Required] public Transform? holeSurfacePoint;
    [Required] public Transform? shieldLandingPoint;

    /// <summary>Where it waits, hidden.</summary>
    [Required] public Transform? shieldStartPoint;
    [Required] public List<Transform> pathToPickUpShield = [];
    [Required] public List<Transform> pathToDustCloud = [];
    [Required] public List<Transform> pathToCoolPose = [];

    /// <summary>Ends where the next ride can begin.</summary>
    [Required] public List<Transform> pathToEnd = [];
    [Required] public SceneEvent? starbraveSurpriseSceneEvent;
    [Required] public List<Transform> safeSpots = [];

    /// <summary>Through which he rides.</summary>
    public Bounds actionArea;
    public List<Trait> mustHaveTraits = [Traits.Humanoid];
    public List<Trait> cannotHaveTraits = [Traits.InAir, Traits.Dragged, Traits.Sitting];
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>On for whoever gets out of the way.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override PropMoves AllowedPropMoves => PropMoves.ActorHold | PropMoves.ActorRelease;

    protected override void OnStart()
    {
        Show(false);
        sceneEventsController.WhenStarted(starbraveSurpriseSceneEvent).Subscribe(_ => StartRoutine(Ride())).AddTo(this);
    }

    private IEnumerator Ride()
    {
        Show(true);
        Sit(true);
        SendAllAside();
        yield return StartRoutine(SpawnShield());
        yield return FollowPath(pathToPickUpShield, motorBikeSpeed * Hurry);
        // Not waited for: the wheel goes up and the shield is taken while the next leg is already
        // under way.
        StartRoutine(Wheelie());
        After.Seconds(SecondsUntilGrip).Subscribe(_ => PickUpShield()).AddTo(this);
        yield return FollowPath(pathToDustCloud, motorBikeSpeed * Hurry);
        audioService.TriggerCustomEvent("tyre_skid", motorbike);
        dustCloud!.Play();
        yield return FollowPath(pathToCoolPose, motorBikeSpeed * Hurry);
        yield return StartRoutine(Pose());
        yield return FollowPath(pathToEnd, motorBikeSpeed);
        audioService.TriggerCustomEvent("stop_motorbike_engine_loop", motorbike);
        dustCloud.Stop();
        Show(false);
        // Ended last, when the motorbike is hidden and the shield is back at its start, so that a
        // new start finds both ready.
        sceneEventsController.EndEvent(starbraveSurpriseSceneEvent!);
    }

    /// <summary>What nobody sees isn't there.</summary>
    private void Show(bool isThere)
    {
        motorbike!.SceneObject.SetActive(isThere);
        if (!isThere)
        {
            // Out of the hand first; as a child of it the shield would go on following the
            // motorbike.
            shield!.SetParent(null);
            shield.Position = shieldStartPoint!.Position;
        }
    }

    /// <summary>
    /// Sit(true) also starts the engine loop, but Sit(false) doesn't stop it: Pose does that itself
    /// before he gets off, and Ride does it at the end.
    /// </summary>
    private void Sit(bool isRiding)
    {
        starbraveAnimator!.SetBool(IsDrivingMotorbike, isRiding);
        if (isRiding)
        {
            audioService.TriggerCustomEvent("motorbike_engine_rev", motorbike);
            audioService.TriggerCustomEvent("motorbike_engine_loop", motorbike);
        }
    }

    private IEnumerator SpawnShield()
    {
        // Resets the turn as well, since the shield may still have that of the hand from the ride
        // before.
        shield!.SetPositionAndRotation(holeSurfacePoint!.Position, Quaternion.Identity);
        shield.RotateTo(new Vector3(0, 0, 720), SecondsOfFlight, RotateMode.Beyond360).Ease(Ease.Linear);
        yield return shield.JumpTo(shieldLandingPoint!.Position, 2.6f, SecondsOfFlight);
        Particles.DustPuff.Spawn(shield.Position with { Y = 0 }, Quaternion.Identity);
    }

    private void PickUpShield()
    {
        shield!.SetParent(handPeg);
        shield.LocalPosition = Vector3.Zero;
        shield.LocalRotation = Quaternion.Identity;
        Particles.Sparkle.Spawn(handPeg!.Position, Quaternion.Identity);
    }

    private IEnumerator Wheelie()
    {
        yield return Wait.Seconds(SecondsUntilUp);
        // Rises from 0 to just below 1, as the loop ends once time reaches SecondsUp. With the
        // waits and the way down the whole takes about 0.1 + 0.75 + 0.2 + 0.35 = 1.4 seconds.
        for (float time = 0; time < SecondsUp; time += Time.Delta)
        {
            motorbikeAnimator!.SetFloat(WheelUpProgress, time / SecondsUp);
            yield return null;
        }

        yield return Wait.Seconds(0.2f);
        for (float time = 0; time < SecondsDown; time += Time.Delta)
        {
            motorbikeAnimator!.SetFloat(WheelUpProgress, 1 - time / SecondsDown);
            yield return null;
        }

        // The last step of the loop stays above 0, so the wheel is set down exactly here.
        motorbikeAnimator!.SetFloat(WheelUpProgress, 0);
    }

    private IEnumerator Pose()
    {
        audioService.TriggerCustomEvent("stop_motorbike_engine_loop", motorbike);
        Sit(false);
        starbraveAnimator!.SetBool("isSitting", true);
        starbraveAnimator.SetTrigger(Emotions.Salute.Start);
        audioService.TriggerCustomEvent("starbrave_vo_woohoo", motorbike);
        audioService.TriggerCustomEvent("CrowdCheerMix", motorbike);
        // A copy, so the loop is not disturbed if the cheering changes the cast.
        foreach (IActor actor in CastingService.AllActors.ToArray())
        {
            if (actor.IsSeenBy(mainCamera, "base"))
            {
                celebrateBehaviourDescriptor.Suggest(CastingService, actor).Until(CastingService.WhenOwnershipChanged(actor)).Subscribe().AddTo(this);
            }
        }

        yield return Wait.Seconds(1.6f);
        starbraveAnimator.SetBool("isSitting", false);
        Sit(true);
        yield return Wait.Seconds(0.4f);
    }

    /// <summary>
    /// Reads the nodes' positions when the leg begins. SpeedBased makes the number a speed rather
    /// than a duration, so longer paths take longer.
    /// </summary>
    private Tween FollowPath(List<Transform> nodes, float speed) => motorbike!
        .MoveAlong([.. nodes.Select(static node => node.Position)], speed, PathType.CatmullRom).SpeedBased().FaceAlong(LookAhead).Ease(Ease.Linear);

    private void SendAllAside()
    {
        foreach (IActor actor in CastingService.AllActors.ToArray())
        {
            Vector3 place = actor.Place();
            // Borrow is tried last, so only those who have to move are taken; whoever can't be
            // borrowed stays where he is.
            if (actor.HasAll(mustHaveTraits) && !actor.HasAny(cannotHaveTraits) && actionArea.Contains(place) && Borrow(actor) is { } stay)
            {
                stay.Activate(simpleBehavioursActivactor);
                // safeSpots needs at least one entry, as MinBy gives null for an empty list. The
                // stay is given back once the walk is over.
                stay.FreeAfter(goToBehaviourDescriptor.Arrive(actor,
                    safeSpots.MinBy(spot => Vector3.DistanceSquared(spot.Position, place))!.Position, 0.5f));
            }
        }
    }
}
