using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// What the missions of the sea have in common: each phase has a run of its own, which ends with it; the hero is taken for one step at a time,
/// so that a finger can lead him in between; and he and his goal are kept in one picture.
/// Once somebody was found who needs help, the mission waits for the child as long as it takes, and shows now and then what for.
/// </summary>
internal abstract class SeaMission<TPhase> : Activity, IMission, IStory where TPhase : struct, Enum
{
    protected const float SecondsBetweenLooks = 0.25f;
    protected const float SecondsBetweenPrompts = 8;

    protected const int ViewPriority = 100;

    private const float LongestWay = 9;
    private const float SecondsToRise = 0.5f;
    private const float LongestScene = 30;

    [Required] public MonoActor? hero;

    /// <summary>Closed while he helps somebody. None for who needs him in there.</summary>
    public Caves? closedCaves;

    public Trait? onMissionTrait = SeaTraits.OnMission;

    public BehaviourDescriptor goToBehaviourDescriptor = Can.Do("FlyTo");

    /// <summary>Of whoever comes along with the hero.</summary>
    public BehaviourDescriptor followTargetBehaviourDescriptor = Can.Do("SwimAfter");

    /// <summary>What the hero does all the time while the mission has him.</summary>
    public SimpleBehavioursActivactor simpleHeroBehavioursActivator = new() { simpleBehaviourDescirptiors = [Can.Do("TreadWater")] };

    private readonly ObservableValue<TPhase> missionPhase = new();
    private readonly Subject<bool> ended = new();

    [Inject]
    private readonly IMissionService missionService = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Observable<bool> EndedStream => ended;

    public ReadOnlyObservableValue<TPhase> MissionPhase => missionPhase;

    protected MonoActor Hero => hero!;

    protected IAudioService Audio => audioService;

    protected ISceneEventsController SceneEvents => sceneEventsController;

    protected ICameraTargetDirector Director => director;

    protected Camera MainCamera => mainCamera;

    /// <summary>For the few seconds of a scene that no finger may cut.</summary>
    protected bool KeepsHero { get; private set; }

    object? IStory.Progress => KeepsHero || missionPhase.Value.Equals(default(TPhase)) ? null : missionPhase.Value;

    IEnumerable<object?>? IStory.Toys => [Hero];

    /// <summary>Whoever is in a mission begins nothing else, but may be asked to stop something.</summary>
    public override bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviour, bool activate)
    {
        if (!activate)
        {
            behaviour.Accept(activate);
        }

        return !activate;
    }

    public abstract void StartMission();

    public abstract bool AreMissionStartConditionsMet();

    /// <summary>What the log says of a phase.</summary>
    protected abstract string Describe(TPhase phase);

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
            Log.Info(Describe(phase));
            CompositeDisposable work = [];
            run.Disposable = work;
            Begin(phase, work);
        }).AddTo(this);
    }

    /// <summary>From now on the hero helps somebody.</summary>
    protected void SetOut(TPhase first)
    {
        Hero.AddTrait(onMissionTrait!);
        closedCaves?.Close();
        GoOnWith(first);
    }

    protected void GoOnWith(TPhase phase) => missionPhase.Value = phase;

    protected void End(bool isSuccess)
    {
        Hero.RemoveTrait(onMissionTrait!);
        closedCaves?.Open();
        GoOnWith(default);
        ended.OnNext(isSuccess);
    }

    protected bool IsSeen(Vector3 place) => mainCamera.Sees(place);

    /// <summary>Depth doesn't count: who is led swims a little deeper than who is carried.</summary>
    protected static float Distance(Vector3 one, Vector3 other) => Vector2.Distance(one.XY(), other.XY());

    protected static void Say(IActor who, SoundId sound) => who.GetActorComponent<ISoundComponent>()?.PlaySound(sound, null);

    /// <summary>Shows now and then what waits for the child.</summary>
    protected static void Prompt(Action show, CompositeDisposable work) => Every.Seconds(SecondsBetweenPrompts).Subscribe(_ => show()).AddTo(work);

    /// <summary>Whoever brought it about, and however.</summary>
    protected static void WhenSeen(Func<bool> isSo, Action then, CompositeDisposable work) =>
        Every.Seconds(SecondsBetweenLooks).Where(_ => isSo()).Take(1).Subscribe(_ => then()).AddTo(work);

    /// <summary>Whether the mission has somebody, or gets him now.</summary>
    protected bool IsOwnedOrCastingSuccessful(IActor actor) => Has(actor) || Borrow(actor, UrgencyLevel.High) != null;

    /// <summary>None while somebody else keeps him.</summary>
    protected Stay? TakeHero()
    {
        Free(Hero);
        Stay? stay = Borrow(Hero, UrgencyLevel.High);
        stay?.Activate(simpleHeroBehavioursActivator);
        return stay;
    }

    /// <summary>At each tap on one of them.</summary>
    protected void WhenAsked(Action then, CompositeDisposable work, params ReadOnlySpan<Component> touched)
    {
        foreach (Component one in touched)
        {
            one.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => !KeepsHero).Subscribe(_ => then()).AddTo(work);
        }
    }

    /// <summary>A tap on one of them sends the hero there. He is free again as soon as he arrives.</summary>
    /// <returns>Whether he was sent, and no finger has led him elsewhere since.</returns>
    protected Func<bool> SendWhenAsked(Func<Vector3> goal, float radius, CompositeDisposable work, params ReadOnlySpan<Component> touched)
    {
        bool isSent = false;
        WhenAsked(() =>
        {
            isSent = true;
            TakeHero()?.FreeAfter(SwimAndRise(goal(), radius));
        }, work, touched);
        return () => isSent &= !Hero.Has(Traits.Dragged);
    }

    /// <summary>The hero stays until it is over. If somebody else keeps him, it goes on without him.</summary>
    protected void PlayScene(Func<Observable<Unit>> scene, Action then, CompositeDisposable work)
    {
        KeepsHero = TakeHero() != null;
        Cold.Attempt(scene, this).Take(1).Until(After.Seconds(LongestScene)).WhenEnded().Subscribe(_ =>
        {
            KeepsHero = false;
            Free(Hero);
            then();
        }).AddTo(work);
    }

    /// <summary>The hero does it unless somebody else wants him. Answers in any case.</summary>
    protected Observable<Unit> LetHero(Func<Observable<Unit>> deed) => Cold.Defer(() => TakeHero() is { } stay
        ? Cold.Attempt(deed, this).Take(1).Until(stay.Ended).WhenEnded().Do(_ => stay.Free())
        : Observable.Return(Unit.Default));

    /// <summary>Answers when he is there, or could have been.</summary>
    protected Observable<Unit> Swim(IActor who, Vector3 place, float radius) => Has(who)
        ? Cold.Attempt(() => goToBehaviourDescriptor.Run<ITargetedEphemeralBehaviour<(Vector3, float, float), bool>>(who).Behaviour?.Activate((who == (IActor)Hero ? place with { Z = 0 } : place, -1, radius)) ?? Observable.Empty<bool>(), who)
            .Take(1).Until(After.Seconds(LongestWay)).WhenEnded().Do(_ => Tread(who))
        : Observable.Return(Unit.Default);

    /// <summary>Who swims lies flat. Nobody would get him up again once he has nothing to do.</summary>
    protected Observable<Unit> SwimAndRise(Vector3 place, float radius) => Swim(Hero, place, radius).SelectMany(_ => FaceChild(Hero, SecondsToRise));

    /// <summary>Whoever has arrived would stand there as on the ground.</summary>
    private void Tread(IActor who)
    {
        simpleHeroBehavioursActivator.ActivateBehaviours(who, false);
        simpleHeroBehavioursActivator.ActivateBehaviours(who, true);
    }

    /// <summary>Upright, however high the place is.</summary>
    protected static Observable<Unit> Face(IActor who, Vector3 place, float seconds)
    {
        Vector3 way = (place - who.Place(AnchoringComponent.OwnAnchor)) with { Y = 0 };
        return way.LengthSquared() < 0.0001f
            ? Observable.Return(Unit.Default)
            : who.GetActorComponent<IAnchoringComponent>()!.RotateToTarget(Rotations.Look(way.Normalized()), seconds, Ease.InOutSine)
            .Take(1).WhenEnded();
    }

    protected Observable<Unit> FaceChild(IActor who, float seconds) => Face(who, mainCamera.Transform.Position, seconds);

    /// <summary>Both at once. Answers when the slower one is done.</summary>
    protected static Observable<Unit> Together(params Observable<Unit>[] moves) => Join.AllEnded(moves);

    /// <summary>Swims after the hero wherever he goes, three quarters of the way at a time, so that it comes softly.</summary>
    /// <param name="behind">So far from the hero, on the follower's side.</param>
    protected void FollowHero(MonoActor follower, float behind, float radius, CompositeDisposable work)
    {
        const float highest = 52;
        float depth = follower.Place().Z;
        IFollowTargetBehaviour swim = followTargetBehaviourDescriptor.Run<IFollowTargetBehaviour>(follower).Behaviour!;
        swim.Activate((Hero.GetActorComponent<IAnchoringComponent>()!.GetPostionStream("base").Select(PlaceBehind), -1, radius));
        work.Add(Disposable.Create(swim.Stop));

        Vector3 PlaceBehind(Vector3 leader)
        {
            Vector3 here = follower.Place();
            Vector3 place = Vector3.Lerp(here, leader + ((here - leader).Normalized() * behind), 0.75f);
            return new Vector3(place.X, MathF.Min(place.Y, highest), depth);
        }
    }

    /// <summary>For as long as the work goes on.</summary>
    protected void Show(ICameraTarget view, CompositeDisposable work)
    {
        director.AddNewCameraTarget(view);
        work.Add(Disposable.Create(() => director.RemoveCameraTarget(view)));
    }

    /// <summary>Where an anchor is whenever it has moved.</summary>
    protected static Observable<Vector3> GetActorPositionStream(Component who, string anchor) =>
        who.Get<IAnchoringComponent>()!.GetPostionStream(anchor).DistinctUntilChanged();

    /// <summary>Out of sight, and nobody else's.</summary>
    protected void PutAway(MonoActor actor)
    {
        if (!Has(actor))
        {
            Borrow(actor, UrgencyLevel.High)?.Mark(Traits.Waiting);
        }

        actor.SceneObject.SetActive(false);
    }

    /// <summary>It is there from the start, so that it has learnt all it can, but nobody sees it before it is needed.</summary>
    protected void KeepHidden(MonoActor actor)
    {
        TakeIn(actor).Mark(Traits.Waiting);
        actor.SceneObject.SetActive(false);
    }
}
