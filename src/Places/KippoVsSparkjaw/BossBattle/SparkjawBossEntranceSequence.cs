/*
 * Plays Sparkjaw's arrival as one coroutine, Enter, which TriggerSequence starts. The ball flies
 * in and bursts, SparkjawEntered fires, he laughs, jumps to the turbines and draws power, and
 * SparkjawFinished fires once the force field stands. The draw-power behaviour reports its moments
 * to OnDrawingPower, which connects the right battery, then the left, and then charges him.
 * SparkjawDefeated undoes the connections, while the force field and its sound stay on for
 * SparkjawDefeatSequence to end.
 */
using System.Collections;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Brings Sparkjaw in: as a ball of electricity that bursts over the pipes. He laughs, hops to the turbines, drinks power from both
/// batteries, and hides behind a force field.
/// </summary>
public sealed class SparkjawBossEntranceSequence : Component
{
    /// <summary>
    /// Degrees about the upright axis, added once right after the burst.
    /// </summary>
    private const float TurnAfterBurst = 220;

    [Required] public MonoActor? sparkjawActor;
    [Required] public SceneObject? sparkjawEnergyBall;
    [Required] public ParticleSystem? electricityExplosionParticle;
    [Required] public SceneObject? forcefield;
    [Required] public SceneObject? leftEnergyChain;
    [Required] public SceneObject? rightEnergyChain;
    /// <summary>
    /// Seconds the ball takes from off screen to the place where it bursts.
    /// </summary>
    public float sparkjawBallDuration = 5;
    [Required] public Transform? offScreenPoint;
    [Required] public Transform? sparkjawBallOnScreenTargetPoint;
    [Required] public Transform? turbineStructurePoint;
    [Required] public Transform? rightBatteryPoint;
    [Required] public Transform? leftBatteryPoint;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor tauntBehaviourDescriptor = Can.Taunt;
    public BehaviourDescriptor drawPowerBehaviourDescriptor = Can.Do(Actions.DrawPower);
    /// <summary>
    /// These three moments must match what the draw-power behaviour emits. Without the ended one
    /// the charge waits until the behaviour is over.
    /// </summary>
    public BehaviourEmission endedBehaviourEmission = Moments.Charged;
    public BehaviourEmission firstConnectionEmission = Moments.LineRight;
    public BehaviourEmission secondConnectionEmission = Moments.LineLeft;
    public string brokenPuzzleSoundGroup = "sfx_Zbv_kvs_pipe_puzzle_break";
    public string electricityBlastSoundGroup = "sfx_Zbv_kvs_sparkjaw_blast";
    public string forceFieldLoopSoundGroup = "sfx_Zbv_kvs_sparkjaw_forcefield_loop";
    public string electricConnectionSoundGroup = "sfx_Zbv_kvs_sparkjaw_power_connect";
    public string sparkjawAppearsSoundGroup = "sfx_Zbv_kvs_sparkjaw_appears";

    private readonly Subject<Unit> entered = new();
    private readonly Subject<Unit> finished = new();
    private readonly Subject<Unit> defeated = new();

    // Each line belongs to one of them.
    private readonly object rightConnectionOwner = new();
    private readonly object leftConnectionOwner = new();

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IAnchoringComponent sparkjawAnchoring = null!;
    private IWebController sparkjawWebController = null!;
    private Routine? running;
    /// <summary>
    /// Keeps the force field and SparkjawFinished to once in a run, though two ways lead to Charge.
    /// </summary>
    private bool isCharged;

    /// <summary>The ball has burst, and he stands in its place.</summary>
    public Observable<Unit> SparkjawEntered => entered;

    /// <summary>He is full of power.</summary>
    public Observable<Unit> SparkjawFinished => finished;

    public Observable<Unit> SparkjawWasDefeated => defeated;

    public void TriggerSequence()
    {
        // A second call starts over from the flight instead of letting two runs move the same
        // actor.
        running?.Stop();
        running = StartRoutine(Enter());
    }

    /// <summary>Lets go of the batteries.</summary>
    public void SparkjawDefeated()
    {
        defeated.OnNext(Unit.Default);
        // The chains stay in sight until both lines have been let go, and vanish together.
        Join.AllEnded([sparkjawWebController.ReleaseWeb(rightConnectionOwner), sparkjawWebController.ReleaseWeb(leftConnectionOwner)]).Subscribe(_ =>
        {
            rightEnergyChain!.SetActive(false);
            leftEnergyChain!.SetActive(false);
        }).AddTo(this);
    }

    protected override void OnStart()
    {
        // Enter needs both of these, so a sequence must not be triggered before OnStart has run.
        sparkjawAnchoring = sparkjawActor!.GetActorComponent<IAnchoringComponent>()!;
        sparkjawWebController = sparkjawActor!.GetActorComponent<IWebController>()!;
    }

    private IEnumerator Enter()
    {
        yield return Fly();
        // He is put in place before SparkjawEntered fires, so listeners, such as the controller
        // that shuts off the water, find him already there.
        Burst();
        entered.OnNext(Unit.Default);

        // Burst has just reset his rotation, so this turns him from 0 to 220 degrees about Y; the
        // jump below then turns him on to the rotation of the turbine point.
        Vector3 turn = Rotations.ToEuler(sparkjawAnchoring.GetRotation(AnchoringComponent.OwnAnchor));
        sparkjawAnchoring.SetRotation(Rotations.FromEuler(turn with { Y = turn.Y + TurnAfterBurst }));
        laughBehaviourDescriptor.Play(sparkjawActor!).Subscribe().AddTo(this);
        // Nothing waits for the laugh itself: after 1.3 seconds he jumps, whether it is over or
        // not.
        yield return Wait.Seconds(0.5f + 0.8f);
        // Goes on when the slowest is done. The jump takes 1.2 seconds and the turn 1, while the
        // taunt starts at 0.5 and may outlast both.
        yield return Wait.ForEnd(Join.AllEnded(
        [
            sparkjawAnchoring.JumpToTarget(turbineStructurePoint!.Position, 0.1f, 1.2f, Ease.InOutSine),
            sparkjawAnchoring.RotateToTarget(turbineStructurePoint.Rotation, 1, Ease.InOutSine),
            After.Seconds(0.5f).SelectMany(_ => tauntBehaviourDescriptor.Play(sparkjawActor!)),
        ]));

        // Cleared for each run, or a second battle would bring neither force field nor
        // SparkjawFinished.
        isCharged = false;
        // If he has no such behaviour to run, the drinking is skipped and he is charged at once.
        if (drawPowerBehaviourDescriptor.Run<IEmittingBehaviour>(sparkjawActor!).Behaviour is { } drawPower)
        {
            yield return Wait.ForEnd(Cold.Attempt(drawPower.Activate, this).Do(OnDrawingPower));
        }

        // Whatever came between him and his drink: the pipes must be free for the child.
        Charge();
    }

    private object Fly()
    {
        Transform ball = sparkjawEnergyBall!.Transform;
        // Moved before it is shown, so that it does not flash up where the last flight ended.
        ball.Position = offScreenPoint!.Position;
        sparkjawEnergyBall.SetActive(true);
        After.Seconds(0.2f).Subscribe(_ => audioService.PlaySoundGroup(sparkjawAppearsSoundGroup, ball, follow: true)).AddTo(this);
        // The coroutine waits on what is returned here, so the burst comes only after the flight.
        // InQuad lets the ball start slowly and arrive fast.
        return ball.JumpTo(sparkjawBallOnScreenTargetPoint!.Position, -2, sparkjawBallDuration).Ease(Ease.InQuad);
    }

    private void Burst()
    {
        // Taken from the target point and not from the ball, so he stands exactly where the jump
        // was meant to end.
        Vector3 place = sparkjawBallOnScreenTargetPoint!.Position;
        Vector3 middle = place + Vector3.UnitY;
        electricityExplosionParticle!.SceneObject.Spawn(middle, Quaternion.Identity);
        audioService.PlaySoundGroup(electricityBlastSoundGroup, middle);
        audioService.PlaySoundGroup(brokenPuzzleSoundGroup, middle);
        cameraShaker.ShakeCamera(1.5f, 0.4f, fadeOut: true, Ease.InSine);
        sparkjawEnergyBall!.SetActive(false);
        sparkjawAnchoring.SetRotation(Quaternion.Identity);
        sparkjawAnchoring.SetPosition(place, AnchoringComponent.OwnAnchor);
    }

    private void OnDrawingPower(BehaviourEmission? moment)
    {
        if (moment == firstConnectionEmission)
        {
            Connect(rightBatteryPoint!, rightConnectionOwner, "rightHand", rightEnergyChain!);
        }
        else if (moment == secondConnectionEmission)
        {
            // Has to come before Connect, which plays the same group again; the other way round it
            // would cut off the new sound.
            audioService.StopSoundGroup(electricConnectionSoundGroup);
            Connect(leftBatteryPoint!, leftConnectionOwner, "lefthand", leftEnergyChain!);
        }
        else if (moment == endedBehaviourEmission)
        {
            Charge();
        }
    }

    private void Connect(Transform battery, object owner, string hand, SceneObject chain)
    {
        audioService.PlaySoundGroup(electricConnectionSoundGroup, battery.Position);
        // The chain appears when FireWeb reports, not when the line is shot, so it does not show
        // before the line has got there.
        sparkjawWebController.FireWeb(owner, battery.Position, hand).Subscribe(_ => chain.SetActive(true)).AddTo(this);
    }

    private void Charge()
    {
        // Reached from the ended moment and again from the end of Enter. Whichever comes first
        // does the work, and the other finds the flag set.
        if (!isCharged)
        {
            isCharged = true;
            forcefield!.SetActive(true);
            audioService.PlaySoundGroup(forceFieldLoopSoundGroup, forcefield.Transform.Position);
            finished.OnNext(Unit.Default);
        }
    }
}
