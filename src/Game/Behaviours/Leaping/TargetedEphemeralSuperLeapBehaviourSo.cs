/*
 * Sends an actor over a high arc to a target, then hands it to a separate fall behaviour. Activate
 * checks the ground once and chooses TakeOff or ChangeDirection; both fly the same kind of arc and
 * set the falling trait, but at different moments. When the flight is over,
 * fallingBehaviourEmission comes out, the fall runs, and endedEmission follows it. Begin has to
 * run first, because it fetches the components and makes the fall.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Leaps over everything in one high arc toward the child, and then comes down in a way of its own.</summary>
public class TargetedEphemeralSuperLeapBehaviourSo : BehaviourSo<TargetedEphemeralSuperLeapBehaviour, TargetedEphemeralSuperLeapBehaviourSo>
{
    /// <summary>The answer when it has landed.</summary>
    public BehaviourEmission endedEmission = new();

    /// <summary>The answer when it begins to fall.</summary>
    public BehaviourEmission fallingBehaviourEmission = new();
    public AnimNormalizedTimeMapping takeOffAnim = new();

    /// <summary>In place of the take-off, when it begins in the air.</summary>
    public AnimNormalizedTimeMapping changeDirectionAnim = new();

    /// <summary>On the way, for those who do more than fly.</summary>
    public AnimNormalizedTimeMapping? flipAnim;
    public ParticleSystem? takeOffParticlesPrefab;
    public string takeOffSoundGroup = "";
    public Trait? fallingTrait = Traits.Falling;

    /// <summary>How it comes down. The leap has this fall for itself.</summary>
    public IBehaviourMaker<IPlayOnceBehaviour> fall = new EphemeralSmashFallBehaviourSo();

    protected sealed override void Register(IActor actor, TargetedEphemeralSuperLeapBehaviour behaviour) =>
        actor.AddBehaviour<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(behaviour);
}

/// <summary>The same for the nimble: turns over in place of smashing the ground.</summary>
public sealed class TargetedEphemeralSuperLeapBehaviourWithStealthFlipFall : TargetedEphemeralSuperLeapBehaviourSo
{
    /// <summary>
    /// Runs after the base class has set its own fall, and so replaces it.
    /// </summary>
    public TargetedEphemeralSuperLeapBehaviourWithStealthFlipFall() => fall = new EphemeralStealthFlipFallBehaviourSo();
}

public sealed class TargetedEphemeralSuperLeapBehaviour(IActor actor, TargetedEphemeralSuperLeapBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralSuperLeapBehaviourSo>(actor, settings), ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>
{
    private const float FarthestGround = 50;
    private const float UnitsPerSecond = 20;

    private static readonly Vector3 HighAndTowardChild = new(0, 10, -8);

    [Inject]
    private readonly Container container = null!;

    private IAnchoringComponent anchoring = null!;
    private IAnimatorComponent animator = null!;
    private IPlayOnceBehaviour fall = null!;

    public Observable<BehaviourEmission> Activate(Vector3 target) =>
        Run(cleanUp => anchoring.GetGroundedStream("base", FarthestGround).Take(1).SelectMany(report =>
    {
        // Holds the falling trait for the flight. It also hangs on cleanUp, so a leap broken off
        // in the air gives the trait back too.
        var flying = new CompositeDisposable();
        cleanUp.Add(flying);
        return (report.IsGrounded ? TakeOff(target, flying) : ChangeDirection(target, flying)).SelectMany(_ =>
        {
            // The trait is let go before the fall is activated, so the fall starts without the
            // mark of the leap.
            flying.Dispose();
            return Observable.Return(Settings.fallingBehaviourEmission).Concat(fall.Activate().Select(_ => Settings.endedEmission));
        });
    }));

    protected internal override void Begin()
    {
        anchoring = Need<IAnchoringComponent>();
        animator = Need<IAnimatorComponent>();
        fall = Settings.fall.Make(Actor, container);
    }

    private Observable<Unit> TakeOff(Vector3 target, CompositeDisposable flying)
    {
        Settings.takeOffParticlesPrefab?.Burst(anchoring.GetPosition("default"), Quaternion.Identity);
        Need<ISoundComponent>().PlaySoundGroup(Settings.takeOffSoundGroup, null, follow: true);
        Quaternion facing = Turns.OnLevel(anchoring, target);
        // From the ground the flight waits for both the animation and the turn, and the trait is
        // set just before it.
        return Join.AllEnded([Moment(Settings.takeOffAnim), anchoring.RotateToTarget(facing, 0.3f, Ease.InOutSine)]).SelectMany(_ =>
        {
            Actor.Mark(Settings.fallingTrait, flying);
            // Without a flipAnim the empty stream ends at once, so the flight alone decides when
            // this is over.
            return Join.AllEnded([Fly(target), Settings.flipAnim == null ? Observable.Empty<Unit>() : Moment(Settings.flipAnim)]);
        });
    }

    /// <summary>
    /// Already in the air, the actor flies at once, without a turn or a wait; the trait follows
    /// when the animation reaches its moment.
    /// </summary>
    private Observable<Unit> ChangeDirection(Vector3 target, CompositeDisposable flying) =>
        Join.AllEnded([Fly(target), Moment(Settings.changeDirectionAnim).Do(_ => Actor.Mark(Settings.fallingTrait, flying))]);

    private Observable<Unit> Moment(AnimNormalizedTimeMapping moment) => animator.ValidAnimationEmissionStreamFromNormalizedTime(moment);

    /// <summary>Fast at the end, where it turns to the child.</summary>
    private Observable<Unit> Fly(Vector3 target) => Cold.Defer(() =>
    {
        Vector3 start = anchoring.GetPosition("default");
        var arc = new Arc(start, start + (target - start) * 0.75f + HighAndTowardChild, target);
        Quaternion ahead = Rotations.Look(target - start);
        Quaternion toViewer = Rotations.Look(-Vector3.UnitZ);
        // The speed is 0 at the start, 20 * (1 - 0.25) = 15 at half the way and 20 at the end; the
        // smallest step in Travel is what gets it moving in the first frame.
        return arc.Travel(static share => UnitsPerSecond * (1 - (1 - share) * (1 - share)), (place, share) =>
        {
            anchoring.SetPosition(place, "default");
            // The last share from Travel can exceed 1, so it is capped to end at toViewer.
            anchoring.SetRotation(Quaternion.Slerp(ahead, toViewer, MathF.Min(1, share)));
        });
    });
}
