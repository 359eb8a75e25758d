using System.Collections;
using System.Numerics;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// Bricks drop onto the washing line, the child taps one, and a hero squirts it down. When the line is empty, everybody cheers and the next
/// bricks come. Nobody shoots before the child wants it: a brick wiggles now and then, and waits.
/// </summary>
internal sealed partial class TargetPracticeActivity : Activity, IOfferableActivity, IStory
{
    private const float DropHeight = 3.5f;
    private const float SecondsBetweenHints = 8;
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>Nothing that a hero does may keep the others waiting for longer.</summary>
    private const float LongestTurn = 2;
    private const float LongestCheer = 6;

    [Required] public LevelProgression? levelProgression;
    [Required] public List<ShootingStation> shootingStations = [];

    // Between them bricks slide.
    [Required] public Transform? leftLimit;
    [Required] public Transform? rightLimit;
    [Required] public TargetPracticeProjectile? projectilePrefab;
    [Required] public TargetPracticeTarget? targetPrefab;

    /// <summary>How long a hero goes on looking at the line.</summary>
    public float turnBackDelay = 3.5f;

    /// <summary>How often water is meant to miss, from 0 to 1.</summary>
    public float missChance = 0.3f;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor holdingBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor celebrateBehaviour = Can.Happy;
    public Trait aimWatergunTrait = Traits.AimingRight;

    /// <summary>Happens when the line is empty.</summary>
    [Required] public SceneEvent? onRoundEnd;

    /// <summary>Happens when all stars of a level are there.</summary>
    [Required] public SceneEvent? onLevelEnded;

    /// <summary>Lasts as long as a star is on its way.</summary>
    [Required] public SceneEvent? onFeedbackComplete;
    public string shootSound = "WaterGunSquirt";
    public string hitSound = "TargetPracticeHit";
    public string targetIntroSound_firstSound = "TargetPracticeBrickComes";
    public string targetIntroSound_secondSound = "TargetPracticeBrickLands";
    public string targetMoveLoopSound = "TargetPracticePulley";

    private readonly Subject<Unit> timeoutSubject = new();
    private readonly List<TargetPracticeTarget> currentTargets = [];

    [Inject]
    private readonly ISceneEventsController sceneEventController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>What hangs on the line.</summary>
    internal IReadOnlyList<TargetPracticeTarget> CurrentTargets => currentTargets;

    internal (int Level, int Round) Current { get; private set; }

    /// <summary>Whoever is lent out comes without what the child gave him, but never without his water gun.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => (Current, currentTargets.Count);

    IEnumerable<object?>? IStory.Toys => currentTargets;

    public bool Offer(IActor actor)
    {
        if (StationOf(actor) is not { } station || Borrow(actor) is not { } stay)
        {
            return false;
        }

        Begin(station, stay);
        return true;
    }

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => StationOf(actor) is { IsShooting: false };

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => StationOf(actor) is { IsShooting: false };

    protected override void OnStart()
    {
        foreach (ShootingStation station in shootingStations)
        {
            TakeIn(station.watergun!).Mark(Traits.Resident);
            Begin(station, TakeIn(station.actor!));
            station.TurningBack.AddTo(this);
        }

        levelProgression!.RoundStream.Subscribe(round => StartRoutine(Play(round.Level, round.Round))).AddTo(this);
        sceneEventController.When(onLevelEnded)
            .Subscribe(_ => shootingStations.ForEach(station => CelebrateLevel(station).Subscribe().AddTo(this))).AddTo(this);
        CastingService.FromEachActor(static actor => actor.Clicks()).Subscribe(_ =>
        {
            timeoutSubject.OnNext(Unit.Default);
            Hint();
        }).AddTo(this);
        timeoutSubject.StartWith(Unit.Default).Select(static _ => Every.Seconds(SecondsBetweenHints)).Switch().Subscribe(_ => Hint()).AddTo(this);
        Every.Seconds(SecondsBetweenLooks, first: 0.02f).Subscribe(_ => shootingStations.ForEach(Man)).AddTo(this);
        levelProgression.Next();
    }

    private ShootingStation? StationOf(IActor actor) => shootingStations.Find(station => (IActor)station.actor! == actor);

    private void Begin(ShootingStation station, Stay stay)
    {
        stay.Mark(Traits.Waiting);
        stay.Undo(() =>
        {
            station.TurningBack.Disposable = null;
            Rest(station);
        });
    }

    /// <summary>Whoever was carried or sent somewhere goes on from there.</summary>
    private void Man(ShootingStation station)
    {
        MonoActor hero = station.actor!;
        if (!Has(hero) && (!hero.Has(Traits.Idle) || hero.HasAny([Traits.Dragged, Traits.InAir]) || !Offer(hero)))
        {
            return;
        }

        if (!hero.Holds(station.watergun!))
        {
            holdingBehaviourDescriptor.Run<IHoldActorBehaviour>(hero).Behaviour?.Activate((station.watergun!, "hold"));
        }
    }

    private IEnumerator Play(int level, int round)
    {
        Log.Info($"Starting round {level}-{round}");
        Current = (level, round);
        currentTargets.AddRange(levelProgression![level, round].targets.Select(Drop));
        yield return Wait.Until(() => currentTargets.Count == 0);

        // The star may be in its place before the last hero has cheered.
        bool hasStar = false;
        IDisposable star = sceneEventController.WhenEnded(onFeedbackComplete).Subscribe(_ => hasStar = true).AddTo(this);
        shootingStations.ForEach(Rest);
        sceneEventController.OneShot(onRoundEnd!);
        yield return Wait.ForEnd(Join.AllEnded(shootingStations.Where(station => Has(station.actor!)).Select(CelebrateRound)));
        yield return Wait.Until(() => hasStar);
        star.Dispose();
        levelProgression.Next();
    }

    private TargetPracticeTarget Drop(TargetDefinition definition)
    {
        TargetPracticeTarget target = targetPrefab!.Spawn(definition.spawnPoint!.Position, Quaternion.Identity, definition.spawnPoint);
        float seconds = Rng.Range(1.5f, 2.5f);
        After.Seconds(0.07f * seconds).Subscribe(_ => Sound(targetIntroSound_firstSound)).AddTo(this);
        After.Seconds(0.6f * seconds).Subscribe(_ => Sound(targetIntroSound_secondSound)).AddTo(this);
        target.Transform.MoveYTo(target.Transform.Position.Y - DropHeight, seconds).Ease(Ease.OutBounce).OnComplete(() =>
        {
            if (definition.speed != 0)
            {
                target.StartMoving(definition.speed, rightLimit!.Position.X, leftLimit!.Position.X);
                Sound(targetMoveLoopSound);
            }
        });
        target.Tapped.Subscribe(_ => Shoot(target)).AddTo(target);
        return target;
    }

    private void Sound(string audioEvent) => audioService.TriggerCustomEvent(audioEvent, Transform);

    private void Hint()
    {
        if (currentTargets.Count > 0)
        {
            TargetPracticeTarget target = Rng.Pick(currentTargets);
            target.WigglePosition();
            audioService.PlayPrompt(target.Transform);
        }
    }
}
