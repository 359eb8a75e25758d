/*
 * Plays Sparkjaw's way out as one coroutine, Leave, which TriggerSequence starts and
 * SparkjawExited ends. It takes down the force field that the entrance put up, then drops him into
 * the water, brings him up, and sends him to the exit point. Each stage waits for the one before,
 * while the moves within a stage run side by side.
 */
using System.Collections;
using Bravonauts.Sounds;
using Bravonauts.Steps;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Takes Sparkjaw out: the force field breaks, he falls into the water, comes up again, and wades off with a raised fist.</summary>
public sealed class SparkjawDefeatSequence : Component
{
    [Required] public MonoActor? sparkjawActor;
    [Required] public SceneObject? forcefield;
    [Required] public SceneObject? breakForcefieldPrefab;

    /// <summary>In the water.</summary>
    [Required] public Transform? fallTargetPoint;
    [Required] public Transform? exitPoint;
    public float delayBeforeFall = 0.3f;
    public float fallDuration = 0.6f;
    public float exitDuration = 3;
    public BehaviourDescriptor freakoutBehaviourDescriptor = Can.FreakOut;
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;
    public BehaviourDescriptor negativeBehaviourDescriptor = Can.NegativeReaction;
    [Required] public ResurfaceActorAction? resurfaceActorAction;
    /// <summary>
    /// Must name the same group as in the entrance sequence, which starts this loop; otherwise it
    /// plays on after the field is gone.
    /// </summary>
    public string forceFieldLoopSoundGroup = "sfx_Zbv_kvs_sparkjaw_forcefield_loop";
    public string splashedSoundGroup = "sfx_Zbv_kvs_splash_long";

    private readonly Subject<Unit> exited = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private IAnchoringComponent sparkjawAnchoring = null!;
    private Routine? running;

    public Observable<Unit> SparkjawExited => exited;

    public void TriggerSequence()
    {
        // A new call drops a run that is still going, which then never reports SparkjawExited.
        running?.Stop();
        running = StartRoutine(Leave());
    }

    protected override void OnStart() => sparkjawAnchoring = sparkjawActor!.GetActorComponent<IAnchoringComponent>()!;

    private IEnumerator Leave()
    {
        yield return Wait.Seconds(delayBeforeFall);
        // Both the splash and the burst of the field are placed here.
        Vector3 field = forcefield!.Transform.Position;
        forcefield.SetActive(false);
        audioService.StopSoundGroup(forceFieldLoopSoundGroup);
        audioService.PlaySoundGroup(splashedSoundGroup, field);
        breakForcefieldPrefab!.Spawn(field, Quaternion.Identity);

        // He freaks out during the fall, and resurfacing starts when the jump reports its landing.
        // Take(1) ends that branch at its first result, as the join waits for both branches to
        // end.
        yield return Wait.ForEnd(Join.AllEnded(
        [
            sparkjawAnchoring.JumpToTarget(fallTargetPoint!.Position, 2, fallDuration, Ease.Linear)
                .SelectMany(_ => resurfaceActorAction!.DoAction(sparkjawActor!)).Take(1),
            freakoutBehaviourDescriptor.Play(sparkjawActor!),
        ]));

        yield return Wait.Seconds(0.25f);
        yield return Wait.ForEnd(negativeBehaviourDescriptor.Play(sparkjawActor!));
        // He turns at once, threatens after 0.1 seconds and sets off after 0.3. With an exit of 3
        // seconds this stage lasts at least 3.3, and longer if the threat does.
        yield return Wait.ForEnd(Join.AllEnded(
        [
            After.Seconds(0.3f).SelectMany(_ =>
                sparkjawAnchoring.MoveAnchorTo(exitPoint!.Position, exitDuration, Ease.InQuad, speedBased: false,
                    AnchoringComponent.OwnAnchor, PathType.Linear, lookAhead: false)),
            After.Seconds(0.1f).SelectMany(_ => threatenBehaviourDescriptor.Play(sparkjawActor!)),
            sparkjawAnchoring.RotateToTarget(exitPoint!.Rotation, 0.5f, Ease.InOutSine),
        ]));
        exited.OnNext(Unit.Default);
    }
}
