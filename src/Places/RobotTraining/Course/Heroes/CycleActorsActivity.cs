using Bravonauts.Activities;
using Bravonauts.Cameras;
using Bravonauts.Navigation;
using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Which template is which hero.</summary>
[Authored]
public sealed class ActorTraitMapping
{
    public MonoActor? actorPrefab;
    public Trait? trait;
}

/// <summary>
/// A booth with a ring of heroes, of whom one is seen at a time. Arrows turn the ring; the one whom the child taps comes out to play.
/// When that one is called back, or carried back, the booth opens again.
/// </summary>
public sealed class CycleActorsActivity : Activity, ICharacterSelector<SingleCharacterSelection>
{
    private const float SecondsOfSlide = 0.4f;
    private const float SecondsOfHaste = 0.1f;
    private const float SlideWidth = 2;
    private const float SecondsUntilWave = 1;
    private const float SecondsBetweenPrompts = 6;
    private const float SecondsUntilReopening = 1;

    /// <summary>Then the hero is simply there.</summary>
    private const float LongestWayBack = 5;

    private static readonly Quaternion ToChild = Rotations.FromEuler(0, 180, 0);

    /// <summary>The ring.</summary>
    [Required] public List<MonoActor> actorPrefabs = [];

    /// <summary>In the order of the ring.</summary>
    public List<ActorTraitMapping> actorTraitMappings = [];

    /// <summary>
    /// Each carries an <see cref="ITrigger"/>. The first one calls the hero back, and is hidden while the booth is open; the others only
    /// then are there.
    /// </summary>
    [Required] public SceneObject? activateActivityTriggerObject;
    [Required] public SceneObject? cycleLeftTriggerObject;
    [Required] public SceneObject? cycleRightTriggerObject;
    [Required] public SceneObject? makeSelectionTriggerObject;

    /// <summary>Whoever is dragged onto its peg means the booth.</summary>
    [Required] public PegActivityAction? pegActivityAction;
    [Required] public NavigationStrategySelector? navigationStrategySelector;
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;

    /// <summary>Each carries an <see cref="IPromptable"/>.</summary>
    public List<SceneObject> promptableObjects = [];

    /// <summary>Carries the <see cref="IActorQuest"/> with which the chosen hero leaves.</summary>
    [Required] public SceneObject? onMadeSelectionQuestObject;
    [Required] public Transform? centerPoint;

    /// <summary>Where the others wait, out of sight.</summary>
    [Required] public Transform? hiddenPoint;
    [Required] public Transform? navigateToPoint;

    /// <summary>Carries the <see cref="ICameraTarget"/> for when the booth is open.</summary>
    [Required] public SceneObject? cameraTargetObject;

    /// <summary>Which activities can have the chosen hero on its way out.</summary>
    public TraitFilter nextActivityFilter = new();
    public SoundData? onCharacterSelectionStartedSound;
    public SoundData? onMadeSelectionSound;
    public SoundData? onCycleCharacterSound;

    private readonly Subject<SingleCharacterSelection> madeSelections = new();
    private readonly SerialDisposable sliding = new();
    private readonly SerialDisposable prompting = new();
    private readonly List<IActor> actors = [];

    /// <summary>Where those are to end who slide.</summary>
    private readonly List<(Transform Hero, Vector3 End)> moves = [];
    private IActor? selected;
    private int index;

    /// <summary>The child is to choose: the booth is open, or opens as soon as the hero is back.</summary>
    private bool isChoosing;
    private bool isOpen;
    private bool isSliding;
    private bool canReopen;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage storage = null!;

    private enum CycleDirection
    {
        Left = 0,
        Right = 1,
    }

    public Observable<SingleCharacterSelection> MadeSelections => madeSelections;

    private ICameraTarget View => cameraTargetObject!.Get<ICameraTarget>()!;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Nobody is taken out of the booth or on his way back into it; the chosen one only by those who may.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !isChoosing && actor == selected && nextActivityFilter.PassesFilter(CastingService.GetActivityTraits(asker));

    protected override void OnStart()
    {
        sliding.AddTo(this);
        prompting.AddTo(this);
        TraitCache? last = storage.ReadLastHero();
        index = Math.Max(0, actorTraitMappings.FindIndex(mapping => last?.HasNow(mapping.trait!) == true
            && actorPrefabs.Contains(mapping.actorPrefab!)));
        On(cycleLeftTriggerObject, () => Cycle(CycleDirection.Left));
        On(cycleRightTriggerObject, () => Cycle(CycleDirection.Right));
        On(makeSelectionTriggerObject, Select);
        On(activateActivityTriggerObject, () => Reopen(isCalled: true));
        pegActivityAction!.Requests.Subscribe(request =>
        {
            if (request.Actor == selected)
            {
                Reopen(isCalled: false);
            }

            request.Respond(false, this);
        }).AddTo(this);
        Show(isChoosing: true);
        FillRing();
    }

    private void On(SceneObject? carrier, Action act) => carrier!.Get<ITrigger>()!.Triggered.Subscribe(_ => act()).AddTo(this);

    private void Reopen(bool isCalled)
    {
        if (!canReopen || selected == null || (!Has(selected) && Borrow(selected, UrgencyLevel.High) == null))
        {
            return;
        }

        canReopen = false;
        Show(isChoosing: true);
        IActor hero = selected;
        var way = new NavTargetData(centerPoint!.Position, navigateToPoint!.Position, []);
        Observable<bool> isBack = isCalled
            ? navigationStrategySelector!.GetNavigationStrategy(hero, way).NavigateToTarget(hero, way).Take(1).DefaultIfEmpty(true)
            .Timeout(LongestWayBack, true)
            : Observable.Return(true);
        isBack.SelectMany(static _ => After.Frames()).Take(1).Subscribe(_ => FillRing()).AddTo(this);
    }

    private void FillRing()
    {
        moves.Clear();
        Play(onCharacterSelectionStartedSound);
        for (int i = 0; i < actorPrefabs.Count; i++)
        {
            IActor hero = i == index && selected.Exists() ? selected! : Make(i);
            CastingService.BeginStay(hero, this).Mark(Traits.Waiting);
            hero.SwitchWalkingOff();
            actors.Add(hero);
        }

        IAnchoringComponent anchoring = actors[index].GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetPosition(centerPoint!.Position, AnchoringComponent.OwnAnchor);
        anchoring.SetRotation(ToChild);
        isOpen = true;
        Invite();
    }

    private MonoActor Make(int number)
    {
        MonoActor hero = actorPrefabs[number].Spawn((number == index ? centerPoint! : hiddenPoint!).Position, ToChild);
        TakeIn(hero);
        return hero;
    }

    private void Cycle(CycleDirection direction)
    {
        if (!isOpen || actors.Count < 2)
        {
            return;
        }

        // Those who slid before are where they belong first.
        (Transform Hero, Vector3 End)[] late = [.. moves];
        int step = direction == CycleDirection.Right ? 1 : -1;
        int before = index;
        index = (index + step + actors.Count) % actors.Count;
        isSliding = true;
        prompting.Disposable = Disposable.Empty;
        sliding.Disposable = Join.AllEnded(late.Select(static move => Slide(move.Hero, move.End, SecondsOfHaste)))
            .SelectMany(_ => Slide(before, step))
            .Subscribe(_ =>
            {
                isSliding = false;

                // Whoever moves looks where it goes.
                TransformOf(actors[index]).RotateTo(ToChild, SecondsOfHaste);
                Invite();
            });
    }

    private Observable<Unit> Slide(int before, int step)
    {
        Vector3 center = centerPoint!.Position;
        Vector3 side = Vector3.UnitX * SlideWidth * step;
        Transform coming = TransformOf(actors[index]);
        Transform going = TransformOf(actors[before]);
        coming.Position = center - side;
        moves.Clear();
        moves.AddRange([(coming, center), (going, center + side)]);
        Play(onCycleCharacterSound);
        return Join.AllEnded(moves.ToArray().Select(static move => Slide(move.Hero, move.End, SecondsOfSlide)));
    }

    private static Observable<Unit> Slide(Transform hero, Vector3 end, float seconds) =>
        Cold.Defer(() => hero.MoveTo(end, seconds).Ease(Ease.InOutQuad).ToObservable(emitOnKill: true).Take(1).AsUnitObservable());

    private static Transform TransformOf(IActor hero) => ((Component)hero).Transform;

    /// <summary>The one in the middle waves, the booth calls, and so on in turn.</summary>
    private void Invite()
    {
        IActor hero = actors[index];
        prompting.Disposable = After.Seconds(SecondsUntilWave).SelectMany(_ => Every.Seconds(SecondsBetweenPrompts, first: 0))
            .Select(static (_, beat) => beat).Subscribe(beat =>
        {
            if (beat % 2 == 0)
            {
                waveBehaviourDescriptor.Play(hero).Subscribe().AddTo(this);
            }
            else
            {
                promptableObjects.ForEach(static toy => toy.Get<IPromptable>()!.Prompt());
            }
        });
    }

    /// <summary>Whoever is seen in the booth comes out.</summary>
    private void Select()
    {
        if (!isOpen || isSliding)
        {
            return;
        }

        isOpen = false;
        prompting.Disposable = Disposable.Empty;
        selected = actors[index];
        foreach (IActor other in actors.Where(other => other != selected).ToArray())
        {
            other.DestroyIt();
        }

        actors.Clear();
        activityTracker.SignalAsActive(selected);
        Play(onMadeSelectionSound);
        Show(isChoosing: false);
        madeSelections.OnNext(new SingleCharacterSelection(selected));
        Leave(selected);
    }

    private void Leave(IActor hero)
    {
        hero.SwitchWalkingOn();
        Stay stay = CastingService.BeginStay(hero, this);
        stay.Ended.SelectMany(static _ => After.Seconds(SecondsUntilReopening)).Subscribe(_ => canReopen = true).AddTo(this);
        onMadeSelectionQuestObject!.Get<IActorQuest>()!.StartQuest(hero, this).Take(1).WhenEnded().Subscribe(_ => Free(hero)).AddTo(stay);
    }

    private void Show(bool isChoosing)
    {
        this.isChoosing = isChoosing;
        activateActivityTriggerObject!.SetActive(!isChoosing);
        makeSelectionTriggerObject!.SetActive(isChoosing);
        if (isChoosing)
        {
            director.AddNewCameraTarget(View);
        }
        else
        {
            director.RemoveCameraTarget(View);
        }
    }

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}
