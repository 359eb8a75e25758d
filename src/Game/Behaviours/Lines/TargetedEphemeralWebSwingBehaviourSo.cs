/*
 * Carries an actor to a target on a line: the shot animation plays to its set moment, the line
 * flies, and once it sticks the actor is moved along a bulging path and flips near the end. The
 * settings object registers the behaviour for swinging; Begin has to fetch the components before
 * Activate is used. Activate chains Shoot and Swing and gathers what must be undone in one
 * cleanUp, so that a run stopped halfway is undone too. The decals and the swing counter outlive a
 * single run.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Shoots a line up, swings on it to a place, and turns to the child with a backflip.</summary>
public sealed class TargetedEphemeralWebSwingBehaviourSo : BehaviourSo<TargetedEphemeralWebSwingBehaviour, TargetedEphemeralWebSwingBehaviourSo>
{
    /// <summary>The shots; chance chooses one for the free hand.</summary>
    public List<ShootWebAnimData> shootWebAnimTriggers = [];

    /// <summary>How it hangs on each hand.</summary>
    public List<ShootWebAnimData> swingPoseAnimTriggers = [];
    public AnimationTriggerVo backflipTrigger = new();

    /// <summary>The answer when it is there.</summary>
    public BehaviourEmission endedEmission = new();

    /// <summary>To what lines stick, and what the hero must not end up in.</summary>
    public int clippingLayerMask;

    /// <summary>Left where a line stuck. The oldest goes when there are many.</summary>
    public SceneObject? webDecal;
    public SoundId? webShootSound = SoundIds.LineShot;
    public SoundId? webSwingSound = SoundIds.Whee;
    public ParticleSystem? webImpactParticle;
    public ParticleSystem? handParticle;

    /// <summary>Answers the child's touch when the line sticks somewhere else.</summary>
    public ParticleSystem? touchPointParticle;
    public SceneObject? trailsPrefab;
    public Trait? webSwingingTrait = Traits.Swinging;

    protected override void Register(IActor actor, TargetedEphemeralWebSwingBehaviour behaviour) => actor.AddBehaviour<ISwingToBehaviour>(behaviour);
}

public sealed class TargetedEphemeralWebSwingBehaviour(IActor actor, TargetedEphemeralWebSwingBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralWebSwingBehaviourSo>(actor, settings), ISwingToBehaviour
{
    /// <summary>
    /// The path moves this anchor, so the start of the way and the offset at its end are measured
    /// from it.
    /// </summary>
    private const string Middle = "default";
    private const float UnitsPerSecond = 30;
    private const int MostDecals = 12;

    private readonly Queue<SceneObject> decals = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly ICameraShaker? cameraShaker;

    private IWebController web = null!;
    private ISoundComponent sounds = null!;
    private IAnimatorComponent animator = null!;
    private IAnchoringComponent anchoring = null!;
    private int newestSwing;

    private PhysicsWorld Physics => mainCamera.Stage.Get<PhysicsWorld>();

    public Observable<BehaviourEmission> Activate(IWebSwingTargetable target) => Run(cleanUp =>
    {
        int swing = ++newestSwing;
        cleanUp.Add(Disposable.Create(() => LetGo(swing)));
        CarryTrails(cleanUp);
        ShootWebAnimData shot = ChooseShot(target.UseHandPolicy);
        // The swing starts only when the line has stuck, and gets the anchor of the shot so that
        // the hanging pose fits the same hand.
        return Shoot(target, shot).SelectMany(_ => Swing(target, shot.handAnchor, cleanUp)).Select(_ => Settings.endedEmission);
    });

    protected internal override void Begin()
    {
        web = Need<IWebController>();
        sounds = Need<ISoundComponent>();
        animator = Need<IAnimatorComponent>();
        anchoring = Need<IAnchoringComponent>();
    }

    /// <summary>Who swings on from place to place holds the next line before the last one has ended.</summary>
    private void LetGo(int swing)
    {
        // web.Stop() hides the lines of all sources on this actor. An older run that is cleaned up
        // late would otherwise take away the line on which the newer one hangs.
        if (swing == newestSwing)
        {
            web.Stop();
        }
    }

    private void CarryTrails(CompositeDisposable cleanUp)
    {
        if (Settings.trailsPrefab?.Spawn(anchoring.GetPosition("hold"), Quaternion.Identity) is { } trails)
        {
            anchoring.SetChild(trails.Transform, "hold");
            cleanUp.Add(Disposable.Create(trails.Destroy));
        }
    }

    /// <summary>If there is none for that hand, the other one has to do.</summary>
    private ShootWebAnimData ChooseShot(UseHandPolicy policy)
    {
        // Null admits shots of either hand. The names are compared with handAnchor exactly, upper
        // and lower case included, so authored anchors must be spelled as they are here.
        string? hand = policy switch
        {
            UseHandPolicy.Left => "lefthand",
            UseHandPolicy.Right => "rightHand",
            _ => null,
        };
        List<ShootWebAnimData> shots = Settings.shootWebAnimTriggers.FindAll(shot => hand == null || shot.handAnchor == hand);
        shots = shots.Count > 0 ? shots : Settings.shootWebAnimTriggers;
        return shots.Count > 0 ? Rng.Pick(shots) : new ShootWebAnimData();
    }

    private Observable<Unit> Shoot(IWebSwingTargetable target, ShootWebAnimData shot)
    {
        Vector3 place = anchoring.GetPosition(Middle);
        // Depth is ignored and up to 10 degrees from upright will do: a point 10 up and 1 aside
        // (5.7 degrees) is taken as it is, while 10 up and 2 aside (11.3 degrees) starts a search
        // for scenery.
        bool isWhereWanted = WebPoint.IsFine(place, target.WebAttachPoint);
        Vector3 point = isWhereWanted
            ? target.WebAttachPoint : WebPoint.Find(Physics, mainCamera, Settings.clippingLayerMask, place, target.WebAttachPoint);
        // This already ties the line to the hand and shows it. Its flight of 0.2 seconds waits for
        // a subscription, which comes below when the animation has reached normalizedTime.
        Observable<Unit> line = web.FireWeb(this, point, shot.handAnchor);
        return animator.ValidAnimationEmissionStreamFromNormalizedTime(new AnimNormalizedTimeMapping
        {
            animTrigger = shot.animTrigger,
            normalizedTime = shot.normalizedTime
        })
            .SelectMany(_ =>
            {
                ShowShot(point, shot.handAnchor);
                if (target.IsManual)
                {
                    // Null means that the impact burst already marks the touched point.
                    AnswerTouch(isWhereWanted ? null : target.WebAttachPoint);
                }

                return line;
            });
    }

    private void ShowShot(Vector3 point, string hand)
    {
        sounds.PlayOwn(Settings.webShootSound);
        Settings.webImpactParticle?.Burst(point, Quaternion.Identity);
        LeaveDecal(point);
        if (Settings.handParticle is { } particles)
        {
            Vector3 from = anchoring.GetPosition(hand);
            // As a child of the hand, the burst goes along with the moving arm.
            anchoring.SetChild(particles.Burst(from, Rotations.Look(point - from)).Transform, hand);
        }
    }

    private void LeaveDecal(Vector3 point)
    {
        if (Settings.webDecal is not { } template)
        {
            return;
        }

        // The queue runs on from swing to swing, oldest first: the thirteenth decal is added, then
        // the first is destroyed.
        decals.Enqueue(template.Spawn(point, Quaternion.Identity));
        if (decals.Count > MostDecals)
        {
            decals.Dequeue().Destroy();
        }
    }

    private void AnswerTouch(Vector3? touched)
    {
        cameraShaker?.ShakeCamera(0.5f, 0.1f, fadeOut: true, Ease.InOutSine);
        if (touched is { } place)
        {
            Settings.touchPointParticle?.Burst(place, Quaternion.Identity);
        }
    }

    private Observable<Unit> Swing(IWebSwingTargetable target, string hand, CompositeDisposable cleanUp)
    {
        Vector3 start = anchoring.GetPosition(Middle);
        // With the check, an end with a ceiling less than 1.2 above it goes down by 0.25; failing
        // that, one with a floor less than 1.8 below it goes up by 1.8.
        Vector3 end = target.CheckCollisionAtSwingEnd
            ? SwingPath.WithRoom(Physics, Settings.clippingLayerMask, target.ActorDestination) : target.ActorDestination;
        // The path moves the middle, but target.Anchor is what should arrive at the end. If that
        // anchor is 1 below the middle now, the path ends 1 above the end.
        Vector3[] way = SwingPath.Waypoints(start, end - (anchoring.GetPosition(target.Anchor) - start));
        // The turns and the flip take shares of this time. A way of 60 units gives 2 seconds: the
        // first turn lasts 0.5, the flip starts at 1.6, and the turn to the camera lasts from
        // there to 2.8.
        float seconds = Splines.LengthOf(way) / UnitsPerSecond;

        // Kept apart from cleanUp so that the trait can end with the last turn, before the whole
        // run does; cleanUp still ends it if the run is stopped earlier.
        var onLine = new CompositeDisposable();
        cleanUp.Add(onLine);
        Actor.Mark(Settings.webSwingingTrait, onLine);
        sounds.PlayOwn(Settings.webSwingSound);
        var pose = new SerialDisposable();
        cleanUp.Add(pose);
        pose.Disposable = HangOn(hand);
        // Without the height the actor turns upright instead of tilting toward the camera.
        Quaternion towardChild = Rotations.Look((mainCamera.Transform.Position - start) with { Y = 0 });
        return Join.AllEnded(
        [
            anchoring.RotateToTarget(Turns.From(anchoring, target.ActorDestination), 0.25f * seconds, Ease.Linear),
            anchoring.MoveAnchorOnPath(way, UnitsPerSecond, Ease.InOutSine, speedBased: true, Middle, PathType.Linear, lookAhead: false),
            After.Seconds(0.8f * seconds).SelectMany(_ =>
            {
                // Replacing the content disposes the subscription to the hanging pose, so it is
                // over before the backflip is triggered.
                pose.Disposable = Disposable.Empty;
                return Join.AllEnded(
                [
                    animator.TriggerAnimation(Settings.backflipTrigger).WhenOver(),
                    anchoring.RotateToTarget(towardChild, 0.6f * seconds, Ease.Linear).Do(_ =>
                    {
                        // The line goes when the turn ends, even if the flip is still playing.
                        web.Stop();
                        onLine.Dispose();
                    }),
                ]);
            }),
        ]);
    }

    /// <summary>
    /// The first pose for the hand is taken; without one the swing goes on with no pose.
    /// </summary>
    private IDisposable HangOn(string hand) => Settings.swingPoseAnimTriggers.Find(pose => pose.handAnchor == hand) is { } pose
        ? animator.TriggerAnimation(pose.animTrigger).Subscribe()
        : Disposable.Empty;
}
