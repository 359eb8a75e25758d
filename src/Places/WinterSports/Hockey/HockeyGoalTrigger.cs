using Bravonauts.Sounds;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>The mouth of the goal: a puck that comes in slides on into the net. One at a time.</summary>
public sealed class HockeyGoalTrigger : Component
{
    private const float SecondsIntoNet = 0.25f;

    [Required] public SceneEvent? onGoalScoredSceneEvent;
    [Required] public ParticleSystem? confetti;
    [Required] public Transform? innerGoalPoint;
    public string goalSoundGroup = "sfx_Zbv_bws_hockey_puck_goal";

    private readonly Subject<IcePhysicsBody> goalTriggeredSubject = new();
    private readonly Subject<IcePhysicsBody> goalScoredSubject = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private readonly SerialDisposable slide = new();
    private bool throttleTrigger;

    /// <summary>A puck has come in. Whoever keeps it on the rink has to let it go now.</summary>
    public Observable<IcePhysicsBody> GoalTriggered => goalTriggeredSubject;

    /// <summary>It lies in the net.</summary>
    public Observable<IcePhysicsBody> GoalScored => goalScoredSubject;

    /// <summary>Nobody plays any more: what was on its way into the net doesn't count.</summary>
    public void Cancel()
    {
        slide.Disposable = null;
        throttleTrigger = false;
    }

    protected override void OnDestroy() => slide.Dispose();

    protected override void OnStart() => Get<Collider>()!.TriggerEnter.Subscribe(thing =>
    {
        // On its way back out of the net a puck goes through the mouth once more.
        if (!throttleTrigger && thing.SceneObject.Get<IcePhysicsBody>() is { ConstrainedToBounds: true } puck)
        {
            Take(puck);
        }
    }).AddTo(this);

    private void Take(IcePhysicsBody puck)
    {
        throttleTrigger = true;
        goalTriggeredSubject.OnNext(puck);
        confetti!.Play();
        audioService.PlaySoundGroup(goalSoundGroup, Transform.Position);
        slide.Disposable = puck.SlideTo(innerGoalPoint!.Position, SecondsIntoNet, Ease.OutFlash).Subscribe(_ =>
        {
            goalScoredSubject.OnNext(puck);
            sceneEventsController.OneShot(onGoalScoredSceneEvent!);
            throttleTrigger = false;
        });
    }
}
