using System.Collections;
using Bravonauts.Behaviours;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Cacklor shows under which cup the treat is and mixes them up. The child taps a cup, and the hero throws it off: under the wrong
/// ones sit pumpkins, which the hero smashes. Fires when the treat is found and everybody has had a good look at it.
/// </summary>
public sealed partial class CupsActivity : BusyActivity, ITrigger, IStory
{
    private const float BeforeShow = 1;
    private const float RiseHeight = 1.5f;
    private const float RiseSeconds = 0.5f;
    private const float TimeToLook = 1.5f;
    private const float BetweenTeases = 2;
    private const float BeforeSmash = 0.75f;
    private const float AfterSmash = 2;
    private const float ArrivalRadius = 0.1f;

    /// <summary>Whoever can't get to a cup lifts it from where he is.</summary>
    private const float LongestWalk = 8;

    /// <summary>One is drawn for each game.</summary>
    [Required] public List<CupSpeed> shuffleSpeeds = [];
    [Required] public SceneEvent? pumpkingSmashedEvent;
    [Required] public SceneEvent? celebrationTimeEvent;

    /// <summary>The hero who lifts the cups.</summary>
    [Required] public MonoActor? actor;

    /// <summary>The villain.</summary>
    [Required] public MonoActor? reactingActor;

    /// <summary>In their places. Whoever watches them looks at the second one.</summary>
    [Required] public List<Cup> cups = [];
    [Required] public CupsShuffler? cupsShuffler;

    // What the hero does.
    public BehaviourDescriptor goToDescriptor = Can.GoTo;
    public BehaviourDescriptor turnToDescriptor = Can.TurnTo;
    public BehaviourDescriptor raiseCupBehaviour = Can.Do("Lift");
    public BehaviourDescriptor smashBehaviour = Can.Do("Smash");
    public BehaviourEmission? smashMoment = Moments.Impact;
    public BehaviourDescriptor happyReactonDescriptor = Can.Cheer;
    public BehaviourDescriptor angryBehaviourDescriptor = Can.Threaten;
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Whoever has lost.</summary>
    public BehaviourDescriptor sadReactionDescriptor = Can.Sad;

    // What the villain does.
    public BehaviourDescriptor laughReactonDescriptor = Can.Laugh;
    public BehaviourDescriptor mismischievousReaction = Can.Laugh;
    public BehaviourDescriptor provactionDescriptor = Can.Taunt;
    public BehaviourDescriptor complainingDescriptor = Can.NegativeReaction;

    /// <summary>How high cups fly.</summary>
    public RandomValueDefinition yeetHeight = new() { value = 3, plus = 0.6f };
    public string yeetSound = "sfx_tot_cup_flies";
    public string cupLandingSound = "sfx_tot_cup_lands";
    public string cupPlacedDownSound = "sfx_Zbv_tot_rotating_cups_down";
    public string cupLift = "sfx_Zbv_tot_rotating_cups_lift";
    public string crowdCheer = "sfx_Zbv_crowd_wild_cheers";
    [Required] public Collider? floorCollider;

    /// <summary>On the hover board.</summary>
    [Required] public MonoSnapPeg? hoverPeg;

    /// <summary>Knows the trigger "FlyAway".</summary>
    [Required] public Animator? hoverBoard;
    public float periodicTautingDelay = 7;

    private readonly ObservableValue<bool> canTapReact = new();
    private readonly ObservableValue<bool> canTimeOut = new();
    private readonly Subject<Unit> doneTrigger = new();
    private readonly SerialDisposable teasing = new();
    private readonly List<Cup> untouched = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsScontroller = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    [Inject("main")]
    private readonly Camera mainCAmera = null!;

    private bool isReacting;

    public Observable<Unit> Triggered => doneTrigger;

    /// <summary>Whether a tap on a cup counts now.</summary>
    internal bool IsWaitingForPick => untouched.Count > 0 && !isReacting;

    /// <summary>Where the treat is, once the cups have been mixed up.</summary>
    internal Cup? TreatCup { get; private set; }

    private MonoActor Hero => actor!;

    private MonoActor Villain => reactingActor!;

    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => IsWaitingForPick ? untouched.Count : null;

    IEnumerable<object?>? IStory.Toys => cups.Select(static cup => cup.cupGo);

    /// <summary>The hero does what others propose as long as nothing happens.</summary>
    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => actor == (IActor)Hero && !isReacting;

    /// <summary>Follows the treat from place to place.</summary>
    internal static int MapAfterShuffle(int index, IEnumerable<(int A, int B)> pairs) =>
        pairs.Aggregate(index, static (at, pair) => at == pair.A ? pair.B : at == pair.B ? pair.A : at);

    protected override void OnStart()
    {
        teasing.AddTo(this);
        TakeIn(Villain).Mark(Traits.Resident);
        hoverPeg!.PegActor(Villain, "base", matchRotation: true);
        TakeIn(Hero).Free();
        cups.ForEach(static cup => cup.Hide());
        canTimeOut.While(() => Every.Seconds(periodicTautingDelay)).Subscribe(_ => Tease()).AddTo(this);
        Villain.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => canTapReact.Value).ThrottleFirst(BetweenTeases)
            .Subscribe(_ => AnswerTap()).AddTo(this);
        StartRoutine(Play());
    }

    private IEnumerator Play()
    {
        CupSpeed speed = Rng.Pick(shuffleSpeeds);
        yield return Wait.Seconds(BeforeShow);
        int treat = Rng.Range(0, cups.Count);
        yield return Wait.ForEnd(Show(treat));
        PlayAtCups(cupPlacedDownSound);
        cups.ForEach(static cup => cup.Hide());

        yield return Wait.ForEnd(Join.AllEnded(
        [
            WatchCups(),
            cupsShuffler!.ShuffleAsync(speed.shuffleAmmout, speed.shuffleDuration).Select(pairs =>
            {
                treat = MapAfterShuffle(treat, pairs);
                return Unit.Default;
            }),
        ]));
        TreatCup = cups[treat];
        untouched.AddRange(cups);
        foreach (Cup cup in cups)
        {
            cup.cupGo!.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => IsWaitingForPick && untouched.Contains(cup)).Take(1)
                .Subscribe(_ => StartRoutine(Pick(cup))).AddTo(this);
        }

        Tease();
        (canTimeOut.Value, canTapReact.Value) = (true, true);
    }

    private Observable<Unit> Show(int treat)
    {
        return Join.AllEnded([laughReactonDescriptor.Play(Villain),
            After.Seconds(BeforeShow).SelectMany(_ => Join.AllEnded([WatchCups(), .. Rise()]))]);

        IEnumerable<Observable<Unit>> Rise()
        {
            PlayAtCups(cupLift);
            return cups.Select((cup, i) =>
            {
                cup.Show(i == treat ? TrickType.Treat : TrickType.Pumpkin);
                float ground = cup.Transform.Position.Y;
                return cup.Transform.MoveYTo(ground + RiseHeight, RiseSeconds).ToObservable()
                    .SelectMany(_ => After.Seconds(TimeToLook))
                    .SelectMany(_ => cup.Transform.MoveYTo(ground, RiseSeconds).Ease(Ease.InQuad).ToObservable())
                    .Select(static _ => Unit.Default);
            }).ToList();
        }
    }

    /// <summary>Somebody else may have the hero meanwhile: then it's only a proposal.</summary>
    private Observable<Unit> WatchCups() => turnToDescriptor.SuggestMoveTo(CastingService, Hero, cups[1].Transform.Position).WhenEnded();

    /// <summary>The villain mocks the hero, who doesn't like it.</summary>
    private void Tease() => teasing.Disposable = provactionDescriptor.Play(Villain)
        .SelectMany(_ => canTimeOut.Value
            ? angryBehaviourDescriptor.Suggest(CastingService, Hero).Until(canTimeOut.Where(static can => !can)) : Observable.Empty<Unit>())
        .Subscribe();

    private void AnswerTap()
    {
        canTimeOut.Value = false;
        teasing.Disposable = provactionDescriptor.Play(Villain).Until(canTapReact.Where(static can => !can))
            .Subscribe(_ => canTimeOut.Value = !isReacting);
    }

    private void PlayAtCups(string sound) => cups.ForEach(cup => audioService.PlaySoundGroup(sound, cup.Transform.Position));
}
