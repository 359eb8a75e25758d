using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Two workers don't get on with a heap of rubble. Thudd comes running from beyond the edge, leaps, and comes down so hard that it is gone.
/// Meanwhile the child can play with all the rest.
/// </summary>
public sealed class ThuddIntroActivity : BusyActivity
{
    /// <summary>Just outside the picture, as a share of its width.</summary>
    private const float BeyondEdge = 1.05f;

    /// <summary>Whoever doesn't get there does the rest where he is.</summary>
    private const float MostSecondsOfRun = 6;
    private const float MostSecondsOfMove = 4;

    /// <summary>Gives the height and the depth at which he starts.</summary>
    [Required] public Transform? thuddStartPosition;
    [Required] public Transform? thuddJumpPosition;
    [Required] public Transform? worker1Position;
    [Required] public Transform? worker2Position;
    [Required] public MonoActor? thudd;
    [Required] public MonoActor? worker1;
    [Required] public MonoActor? worker2;
    public BehaviourDescriptor impatientBehaviour = Can.Do(Emotions.Impatient2);
    public BehaviourDescriptor negativeBehaviour = Can.NegativeReaction;
    public BehaviourDescriptor salutBehaviour = Can.Do(Emotions.Salute);
    public BehaviourDescriptor thuddFallBehaviour = Can.Stunt;
    public BehaviourDescriptor happyBehaviour = Can.Happy;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public float thuddSmashDelay = 0.7f;
    public float negativeDelay = 1.4f;
    public float impatientDelay = 0.2f;

    /// <summary>Seconds until each of them is let go after his last move.</summary>
    public float freeActorsDelay = 0.3f;
    public ParticleSystem? dustParticles = Particles.DustPuff.Get<ParticleSystem>();
    public float dustDelay = 0.4f;
    public Vector3 dustOffset = new(0.9f, 0.2f, 0);
    [Required] public RubbleHeap? rubble;
    public SceneEvent? arrivalEvent = SiteEvents.Arrival;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        Stay? first = Take(worker1!);
        Stay? second = Take(worker2!);
        if (first == null || second == null || Take(thudd!) is not { } hero)
        {
            // All or none: nobody waits for a show that never comes.
            Log.Error($"Casting actors failed: Thudd {Has(thudd!)} / Worker 1: {first != null} / Worker2: {second != null}");
            first?.Free();
            second?.Free();
            rubble!.Burst();
            return;
        }

        SetActorPosition(worker1!, worker1Position!.Position);
        SetActorPosition(worker2!, worker2Position!.Position);
        SetActorFaceCamera(worker1!);
        SetActorFaceCamera(worker2!);
        Vector3 start = thuddStartPosition!.Position;
        float depth = mainCamera.WorldToViewport(start).Z;
        SetActorPosition(thudd!, start with { X = mainCamera.ViewportToWorld(new Vector3(BeyondEdge, 0.5f, depth)).X });
        sceneEventsController.StartEvent(arrivalEvent!);
        hero.Ended.Subscribe(_ => sceneEventsController.EndEvent(arrivalEvent!)).AddTo(this);

        After.Seconds(impatientDelay).SelectMany(_ => impatientBehaviour.Play(worker1!)).Subscribe().AddTo(first);
        After.Seconds(negativeDelay).SelectMany(_ => negativeBehaviour.Play(worker2!)).Subscribe().AddTo(second);
        After.Seconds(dustDelay).Subscribe(_ => dustParticles?.Spawn(worker1!.Place() + dustOffset, Quaternion.Identity).Play()).AddTo(this);
        After.Seconds(thuddSmashDelay).SelectMany(_ => ThuddEntrance()).Subscribe(_ => Celebrate(first, second, hero)).AddTo(this);
    }

    /// <summary>Runs in, turns to the child and comes down on the site. Emits once, when that is over, however it went.</summary>
    private Observable<Unit> ThuddEntrance()
    {
        audioService.TriggerCustomEvent("play_thudd_enter_music", Transform);
        Observable<Unit> run = thudd!.GetActorComponent<IMovementComponent>()?.RunTo(thuddJumpPosition!.Position).AsUnitObservable()
            ?? Observable.Return(Unit.Default);
        return AtMost(run, MostSecondsOfRun)
            .SelectMany(_ => AtMost(turnToBehaviour.Turn(thudd!, mainCamera.Transform.Position), MostSecondsOfMove))
            .SelectMany(_ => AtMost(Smash(), MostSecondsOfMove));
    }

    private Observable<Unit> Smash()
    {
        if (thuddFallBehaviour.Run<IEmittingBehaviour>(thudd!).Behaviour is not { } fall)
        {
            return Observable.Return(Unit.Default);
        }

        return fall.Activate().Do(moment =>
        {
            if (moment == Moments.Impact)
            {
                rubble!.Burst();
            }
        }).IgnoreElements().AsUnitObservable().WhenEnded();
    }

    private void Celebrate(Stay first, Stay second, Stay hero)
    {
        rubble!.Burst();
        Finish(first, happyBehaviour);
        Finish(second, happyBehaviour);
        Finish(hero, salutBehaviour);
    }

    private void Finish(Stay stay, BehaviourDescriptor last) =>
        stay.FreeAfter(AtMost(last.Play(stay.Actor), MostSecondsOfMove).SelectMany(_ => After.Seconds(freeActorsDelay)));

    private static Observable<Unit> AtMost(Observable<Unit> work, float seconds) => work.Merge(After.Seconds(seconds).AsUnitObservable()).Take(1);

    private Stay? Take(MonoActor actor) => CastingService.AllActors.Contains(actor) ? Borrow(actor, UrgencyLevel.High) : TakeIn(actor);

    private static void SetActorPosition(MonoActor actor, Vector3 position) =>
        actor.GetActorComponent<IAnchoringComponent>()!.SetPosition(position, "base");

    private void SetActorFaceCamera(MonoActor actor) =>
        actor.GetActorComponent<IAnchoringComponent>()!.Face((mainCamera.Transform.Position - actor.Place()) with { Y = 0 });
}
