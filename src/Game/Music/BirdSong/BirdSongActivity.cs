using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Music;

/// <summary>
/// Birds on a wire, each with a note of its own. As long as nobody conducts them, the child plays on them as it likes. With a
/// conductor they sing a melody, which the child repeats (<see cref="SimonSays"/>). Then they fly off, and a bigger flock comes.
/// </summary>
public sealed class BirdSongActivity : BusyActivity, ISimonSaysController
{
    /// <summary>Carries the <see cref="IBirdSongConductor"/>.</summary>
    [Required] public SceneObject? conductorObject;
    [Required] public List<MonoActor> birdTemplates = [];
    public List<FeatherExplosionMapping> featherExplosions = [];

    /// <summary>One for each place on the wire.</summary>
    [Required] public List<FollowPathActorAction> flightPaths = [];
    [Required] public FollowPathActorAction? exitPath;
    public int initialNumberOfBirdsOnWire = 2;
    public int maxNumberOfBirdsAllowedOnWire = 8;

    /// <summary>Seconds from one bird that leaves to the next.</summary>
    public float flyAwaydelay = 0.4f;
    public List<ParticleSystem> confetti = [];

    /// <summary>When a melody begins.</summary>
    public ParticleSystem? musicalNotes;
    public string? correctFlourish;
    public string? wildCheers;

    /// <summary>One for each size of a flock, at least.</summary>
    [Required] public List<SongGroup> birdSongGroups = [];
    public List<string> failureSoundGroups = [];
    [Required] public Transform? birdSpawnLocation;
    [Required] public Transform? flyAwaylocation;

    /// <summary>In the picture, birds invite the child. Cheers come from here.</summary>
    [Required] public Transform? centreOfActivity;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    [Required] public BehaviourDescriptor? songBehaviourDescriptor;
    public BehaviourDescriptor freakOutBehaviourDescriptor = Can.FreakOut;
    public SimpleBehavioursActivactor flyingBehaviourActivator = new();

    private const float FeathersAboveBird = 0.5f;

    private readonly ObservableValue<bool> hasArrived = new();
    private readonly Subject<Unit> celebration = new();
    private readonly SerialDisposable arrival = new();
    private readonly SerialDisposable game = new();

    /// <summary>What the birds still sing of a game whose conductor has left.</summary>
    private readonly SerialDisposable encore = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private int currentNumberOfBirdsAllowedOnWire;
    private int trueMaximumNumberOfBirds;

    /// <summary>In the order in which it sings.</summary>
    private List<BirdData> flock = [];

    public enum State
    {
        /// <summary>The birds are coming or leaving.</summary>
        Nothing,
        FreePlay,
        SimonSays,
    }

    public Observable<Unit> CelebrationStream => celebration;

    internal IBirdSongConductor Conductor { get; private set; } = null!;

    /// <summary>The birds sing their own notes, and the animation says how long.</summary>
    internal Observable<Unit> BirdSongStream(BirdData bird) => Sound(bird.SoundGroup, bird.Bird, songBehaviourDescriptor!);

    internal Observable<Unit> FailureBirdSongStream(BirdData bird)
    {
        FeatherExplosion(bird.Bird);
        return Sound(failureSoundGroups.Count == 0 ? bird.SoundGroup : Rng.Pick(failureSoundGroups), bird.Bird, freakOutBehaviourDescriptor);
    }

    /// <summary>Lets them finish after their conductor has left, until somebody else comes.</summary>
    internal void SingOn(Observable<Unit> song)
    {
        if (!Conductor.HasConductor.Value)
        {
            encore.Disposable = song.Subscribe();
        }
    }

    /// <summary>The child knows the melody: everybody rejoices, and makes room for a bigger flock.</summary>
    internal void Celebrate(IReadOnlyList<BirdData> birds)
    {
        currentNumberOfBirdsAllowedOnWire = Math.Min(currentNumberOfBirdsAllowedOnWire + 1, trueMaximumNumberOfBirds);
        celebration.OnNext(Unit.Default);
        Play(correctFlourish);
        Play(wildCheers);
        confetti.ForEach(static burst => burst.Play());
        Join.AllEnded(birds.Select(bird => celebrateBehaviourDescriptor.Play(bird.Bird))).Subscribe(_ => FlyAway(birds)).AddTo(this);
    }

    protected override void OnStart()
    {
        arrival.AddTo(this);
        game.AddTo(this);
        encore.AddTo(this);
        Conductor = conductorObject!.Get<IBirdSongConductor>()!;
        currentNumberOfBirdsAllowedOnWire = initialNumberOfBirdsOnWire;
        trueMaximumNumberOfBirds = Math.Min(flightPaths.Count, maxNumberOfBirdsAllowedOnWire);
        hasArrived.CombineLatest(Conductor.HasConductor, StateOf).DistinctUntilChanged().Subscribe(Enter).AddTo(this);
        BirdSetup();
    }

    private static State StateOf(bool hasArrived, bool hasConductor) =>
        !hasArrived ? State.Nothing : hasConductor ? State.SimonSays : State.FreePlay;

    private void Enter(State state)
    {
        game.Disposable = null;
        encore.Disposable = null;
        game.Disposable = state switch
        {
            State.FreePlay => new FreePlay(this, flock, mainCamera),
            State.SimonSays => new SimonSays(this, flock),
            _ => null,
        };
    }

    private void BirdSetup()
    {
        int size = Math.Min(currentNumberOfBirdsAllowedOnWire, flightPaths.Count);
        List<SongGroup> songs = birdSongGroups.FindAll(song => song.Count == currentNumberOfBirdsAllowedOnWire);
        if (songs.Count == 0)
        {
            Log.Error($"NO SONG GROUPS WITH A COUNT OF {currentNumberOfBirdsAllowedOnWire} SOUND GROUPS");
            return;
        }

        SongGroup song = Rng.Pick(songs);
        List<MonoActor> templates = [];
        while (templates.Count < size)
        {
            templates.AddRange(birdTemplates.GetShuffled());
        }

        FlyIn([.. flightPaths.Take(size).Select((path, i) => new BirdData(MakeBird(templates[i]), path, song.SoundGroups[i]))]);
    }

    private MonoActor MakeBird(MonoActor template)
    {
        MonoActor bird = template.Spawn(birdSpawnLocation!.Position, Rotations.FromEuler(0, 180, 0));
        bird.SwitchWalkingOff();
        TakeIn(bird);
        return bird;
    }

    private void FlyIn(List<BirdData> birds)
    {
        flock = birds.GetShuffled();
        arrival.Disposable = Join.AllEnded(birds.Select(bird => FollowPath(bird.Bird, bird.Path))).Subscribe(_ => hasArrived.Value = true);
    }

    /// <summary>The next flock comes while the last ones are still leaving.</summary>
    private void FlyAway(IReadOnlyList<BirdData> birds)
    {
        hasArrived.Value = false;
        Join.AllEnded(birds.Select(static bird => bird.Bird)
                .OrderBy(bird => Vector3.Distance(bird.Place(AnchoringComponent.OwnAnchor), flyAwaylocation!.Position))
                .Select((bird, i) => After.Seconds((i + 1) * flyAwaydelay).SelectMany(_ => Leave(bird))))
            .Subscribe(_ =>
            {
                foreach (BirdData bird in birds)
                {
                    bird.Bird.DestroyIt();
                }
            }).AddTo(this);
        After.Seconds(MathF.Max(0, (birds.Count - initialNumberOfBirdsOnWire) * flyAwaydelay)).Subscribe(_ => BirdSetup()).AddTo(this);
    }

    private Observable<Unit> Leave(IActor bird) =>
        Join.AllEnded([FollowPath(bird, exitPath!), turnToBehaviourDescriptor.Turn(bird, flyAwaylocation!.Position)]);

    /// <summary>A bird that is lost on the way counts as there.</summary>
    private Observable<Unit> FollowPath(IActor bird, FollowPathActorAction path) => Cold.Defer(() =>
    {
        flyingBehaviourActivator.ActivateBehaviours(bird, true);
        return path.DoAction(bird).Until(bird.OnDestroyed).WhenEnded().Do(_ => flyingBehaviourActivator.ActivateBehaviours(bird, false));
    });

    private Observable<Unit> Sound(string soundGroup, IActor bird, BehaviourDescriptor move)
    {
        audioService.PlaySoundGroup(soundGroup, bird.Place(AnchoringComponent.OwnAnchor));
        return move.Play(bird).Until(bird.OnDestroyed);
    }

    private void FeatherExplosion(IActor bird)
    {
        if (featherExplosions.Find(mapping => bird.Has(mapping.BirdColor))?.Feathers is { } feathers)
        {
            feathers.Spawn(bird.Place(AnchoringComponent.OwnAnchor) + FeathersAboveBird * Vector3.UnitY, ((Component)bird).Transform.Rotation).Play();
        }
    }

    private void Play(string? soundGroup)
    {
        if (!string.IsNullOrEmpty(soundGroup))
        {
            audioService.PlaySoundGroup(soundGroup, centreOfActivity!.Position);
        }
    }

    /// <summary>A note for each bird of a flock, from the first place on.</summary>
    [Authored]
    public sealed class SongGroup
    {
        public List<string> soundGroups = [];

        public int Count => soundGroups.Count;

        public IReadOnlyList<string> SoundGroups => soundGroups;
    }

    /// <summary>What flies when a bird of this colour is startled.</summary>
    [Authored]
    public sealed class FeatherExplosionMapping
    {
        [Required] public Trait? birdColor;

        /// <summary>A template that ends by itself.</summary>
        [Required] public ParticleSystem? feathers;

        public Trait? BirdColor => birdColor;

        public ParticleSystem? Feathers => feathers;
    }
}
