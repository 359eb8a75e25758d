/*
 * Keeps an idle character busy with a repeating cycle: look at something, perhaps play an
 * impatient gesture, wait a random time. Activate stores the points of interest and switches on;
 * OnActive runs the cycle until its work is disposed, which also calms the animator. Each call of
 * Pause may start a gesture, so the number and place of its calls matter.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Waits in a lively way: looks at the child and at what is going on, and now and then becomes impatient.</summary>
public sealed class StandAroundBehaviour : SwitchedComponent, ITargetedBehaviour<List<Observable<Vector3>>, bool>
{
    private const float ShortestPause = 1.5f;
    private const float LongestPause = 3;
    private const float SecondsOfImpatience = 2.5f;
    private const int PausesForOneImpatience = 3;

    public PrefabReferences? prefabReferences;
    public string impatientOptionA = "Impatient_1";
    public string impatientOptionB = "Impatient_3";
    public string stopTrigger = "StopAllEmotions";

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private readonly Subject<Unit> loop = new();
    private List<Observable<Vector3>> positionStreams = [];
    private Animator animator = null!;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.StandAround };

    /// <param name="target">The moving things that are worth a look.</param>
    public bool Activate(List<Observable<Vector3>> target)
    {
        positionStreams = target;
        return SwitchOn();
    }

    protected override void OnWake() => animator = (prefabReferences ?? Get<PrefabReferences>())!.Animator!;

    protected override void OnStart()
    {
        // If it was activated before the start, calming down now would cut off a gesture that has
        // just begun.
        if (!IsActive.Value)
        {
            CalmDown();
        }
    }

    protected override void OnActive(CompositeDisposable work)
    {
        Cold.Defer(() =>
        {
            // There are two draws: this one sets the length of the cycle, the next how long a look
            // at the camera lasts. Either can start a gesture.
            float seconds = Pause();
            Look(Pause());
            return After.Seconds(seconds);
        }).Do(_ => loop.OnNext(Unit.Default)).Repeat().Subscribe().AddTo(work);
        work.Add(Disposable.Create(CalmDown));
    }

    private void Look(float seconds)
    {
        if (Actor.GetActorComponent<IUltimateLookingController>() is not { } head)
        {
            return;
        }

        // The upper bound is exclusive, so -1 means the camera and the rest are indexes: with
        // three streams, -1 to 2. An empty list leaves only -1.
        int thing = Rng.Range(-1, positionStreams.Count);
        if (thing < 0)
        {
            head.SetTemporaryPointOfInterest(mainCamera.Transform.Position, seconds);
        }
        else
        {
            // The first timer to run out ends the gaze. One starts at once and another at each
            // tick of the loop: if the first takes 5.5 seconds and a tick at 1.5 starts one of
            // 1.5, the look ends after 3 seconds.
            head.SetPointOfInterestStream(positionStreams[thing]
                .Until(loop.StartWith(Unit.Default).SelectMany(_ => After.Seconds(Pause())))
                .Until(IsActive.Where(static isOn => !isOn)));
        }
    }

    /// <summary>Seconds until the next thing; it may begin with a show of impatience.</summary>
    private float Pause()
    {
        // The result is 1.5 to 3 seconds, or 4 to 5.5 in the one case of three that adds a
        // gesture.
        float seconds = Rng.Range(ShortestPause, LongestPause);
        if (Rng.Range(0, PausesForOneImpatience) != 0)
        {
            return seconds;
        }

        bool isB = Rng.Range(0, 2) == 1;
        // Clears the other gesture and a stop that may still be pending, which could otherwise cut
        // into the new one.
        animator.ResetTrigger(isB ? impatientOptionA : impatientOptionB);
        animator.ResetTrigger(stopTrigger);
        animator.SetTrigger(isB ? impatientOptionB : impatientOptionA);
        return seconds + SecondsOfImpatience;
    }

    private void CalmDown()
    {
        if (animator.Exists())
        {
            animator.ResetTrigger(impatientOptionA);
            animator.ResetTrigger(impatientOptionB);
            animator.SetTrigger(stopTrigger);
        }
    }
}
