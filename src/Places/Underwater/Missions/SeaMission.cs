using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// What the missions of the sea have in common: each phase has a run of its own, which ends with it; the hero is taken for one step at a time,
/// so that a finger can lead him in between; and he and his goal are kept in one picture.
/// </summary>
internal abstract class SeaMission<TPhase> : Activity, IMission where TPhase : struct, Enum
{
    protected const float SecondsBetweenLooks = 0.25f;
    protected const float SecondsBetweenPrompts = 8;

    private const int ViewPriority = 100;
    private const float LongestWay = 9;
    private const float SecondsToTurn = 0.4f;

    /// <summary>Farther apart the two don't fit into one picture.</summary>
    private const float WidestView = 11;

    [Required] public MonoActor? hero;

    /// <summary>From the goal to the camera.</summary>
    public float zOffset = -15;

    private readonly ObservableValue<TPhase> missionPhase = new();
    private readonly Subject<bool> ended = new();

    [Inject]
    private readonly IMissionService missionService = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Observable<bool> EndedStream => ended;

    public ReadOnlyObservableValue<TPhase> MissionPhase => missionPhase;

    protected MonoActor Hero => hero!;

    protected IAudioService Audio => audioService;

    /// <summary>For the few seconds of a scene that no finger may cut.</summary>
    protected bool KeepsHero { get; set; }

    public abstract void StartMission();

    public abstract bool AreMissionStartConditionsMet();

    /// <param name="work">Ends with the phase.</param>
    protected abstract void Begin(TPhase phase, CompositeDisposable work);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor == (IActor)Hero && !KeepsHero;

    protected override void OnStart()
    {
        missionService.RegisterMission(this);
        SerialDisposable run = new();
        run.AddTo(this);
        missionPhase.Subscribe(phase =>
        {
            CompositeDisposable work = [];
            run.Disposable = work;
            Begin(phase, work);
        }).AddTo(this);
    }

    protected void GoOnWith(TPhase phase) => missionPhase.Value = phase;

    protected void End(bool isSuccess)
    {
        GoOnWith(default);
        ended.OnNext(isSuccess);
    }

    protected bool IsSeen(Vector3 place) => quillory.Utils.CheckInsideScreen(mainCamera, place);

    /// <summary>Depth doesn't count: who is led swims a little deeper than who is carried.</summary>
    protected static float Distance(Vector3 one, Vector3 other) => Vector2.Distance(one.XY(), other.XY());

    /// <summary>None while somebody else keeps him.</summary>
    protected Stay? TakeHero()
    {
        Free(Hero);
        return Borrow(Hero, UrgencyLevel.High);
    }

    /// <summary>A tap on one of them sends the hero there. He is free again as soon as he arrives.</summary>
    protected void SendOnTap(Func<Vector3> goal, float radius, CompositeDisposable work, params ReadOnlySpan<IActor> touched)
    {
        foreach (IActor actor in touched)
        {
            actor.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Where(_ => !KeepsHero).Subscribe(_ => TakeHero()?.FreeAfter(Swim(Hero, goal(), radius))).AddTo(work);
        }
    }

    /// <summary>Answers when he is there, or could have been.</summary>
    protected Observable<Unit> Swim(IActor who, Vector3 place, float radius) =>
        Cold.Attempt(() => Can.Do("FlyTo").Run<ITargetedEphemeralBehaviour<(Vector3, float, float), bool>>(who).Behaviour?.Activate((place, -1, radius)) ?? Observable.Empty<bool>(), who)
            .Take(1).Until(After.Seconds(LongestWay)).WhenEnded().SelectMany(_ => Face(who, mainCamera.Transform.Position));

    /// <summary>Upright, and half to the child, who wants to see the face.</summary>
    protected static Observable<Unit> Face(IActor who, Vector3 place)
    {
        Vector3 way = ((place - who.Place()) with { Y = 0, Z = 0 }).Normalized() - Vector3.UnitZ;
        return who.GetActorComponent<IAnchoringComponent>()!.RotateToTarget(Rotations.Look(way), SecondsToTurn, Ease.InOutSine).Take(1).WhenEnded();
    }

    /// <summary>Keeps the hero and his goal in the picture for as long as both fit into it.</summary>
    protected void Watch(IActor goal, CompositeDisposable work)
    {
        IAnchoringComponent there = goal.GetActorComponent<IAnchoringComponent>()!;
        IAnchoringComponent here = Hero.GetActorComponent<IAnchoringComponent>()!;
        var view = new ClampedAverageBetweenTwoPositionsCameraTarget(
            ViewPriority, there.GetPostionStream("base").DistinctUntilChanged(), here.GetPostionStream("base").DistinctUntilChanged(), WidestView / 2, zOffset, Observable.Return(Quaternion.Identity));
        Every.Seconds(SecondsBetweenLooks, first: 0).Select(_ => Distance(goal.Place(), Hero.Place()) < WidestView).DistinctUntilChanged().Subscribe(fits =>
        {
            director.RemoveCameraTarget(view);
            if (fits)
            {
                director.AddNewCameraTarget(view);
            }
        }).AddTo(work);
        work.Add(Disposable.Create(() => director.RemoveCameraTarget(view)));
    }
}
