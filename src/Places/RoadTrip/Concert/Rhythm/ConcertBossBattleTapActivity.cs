using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// The game of the concert: notes come along the strings, and the child hits them in time. Points make the song wilder, the crowd larger,
/// and the villain crosser, until he is blown off the stage. The notes themselves are in the other half of this class.
/// </summary>
public sealed partial class ConcertBossBattleTapActivity : Activity, IStory
{
    private const float SecondsBeforeCountIn = 0.5f;
    private const float CountInSeconds = 4;
    private const float SecondsOfSolo = 10;
    private const float SecondsUntilHit = 0.5f;
    private const int ScoreStepOfAttack = 2;
    private const int ScoreStepOfDefeat = 4;

    [Required] public ConcertBossBattleManager? concertBossBattleManager;
    [Required] public Trait? initialInstrumentTrait;
    [Required] public List<Trait> allInstrumentTraits = [];
    [Required] public MonoActor? krakollActor;

    /// <summary>After so many points something happens to the villain, four times in all.</summary>
    public int numberOfPointsToReact = 6;
    public int baseIncreaseAmount = 1;
    public int soloIncreaseAmount = 1;
    public List<ParticleSystem> musicBlasts = [];

    /// <summary>Shown while there is an audience to please.</summary>
    [Required] public SceneObject? meter;
    public ConcertMix mix = new();
    public BeatManager beatManager = new();

    /// <summary>Custom events.</summary>
    public string playPlaylistsCE = "";
    public string stopAllLoopsCE = "";
    public string countInSG = "";
    public string laserSoundGroup = "";
    public BehaviourDescriptor celebrateBehaviour = Can.Cheer;
    public BehaviourDescriptor freakOutBehaviour = Can.FreakOut;

    private readonly ObservableValue<(int Score, int Step)> audienceScore = new();
    private readonly ObservableValue<int> beatPulse = new();
    private readonly ObservableValue<bool> isBeatManagerEnabled = new();
    private readonly Subject<Unit> stopSolo = new();

    /// <summary>When each solo stops, by its sound group.</summary>
    private readonly Dictionary<string, SerialDisposable> soloStops = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The points of this concert, and after how many something happens.</summary>
    public ReadOnlyObservableValue<(int Score, int Step)> AudienceScore => audienceScore;

    /// <summary>Counts the beats at which the song is at its wildest.</summary>
    public ReadOnlyObservableValue<int> BeatPulse => beatPulse;

    private ConcertBossBattleManager Manager => concertBossBattleManager!;

    object? IStory.Progress => Manager.IsConcertActive.Value ? audienceScore.Value : null;

    IEnumerable<object?>? IStory.Toys => null;

    public Observable<Unit> FreakOut(IActor actor) => freakOutBehaviour.Play(actor);

    public Observable<Unit> Celebration(IActor actor) => celebrateBehaviour.Play(actor);

    /// <summary>A note was hit in time.</summary>
    public void NormalIconTapped(ITrait trait)
    {
        mix.Raise(audioService);
        Score(baseIncreaseAmount);
        Pulse(trait);
    }

    /// <summary>A golden note was hit in time: its instrument plays a solo, from the next beat on.</summary>
    public void GoldenIconTapped(string soundGroup, ITrait trait)
    {
        Score(soloIncreaseAmount);
        Pulse(trait);
        if (!isBeatManagerEnabled.Value)
        {
            return;
        }

        double untilBeat = (Math.Ceiling(song.Beats) - song.Beats) * BeatManager.GetIntervalLength(beatManager.bpm);
        audioService.StopSoundGroup(soundGroup);
        audioService.PlaySoundData(new SoundData(soundGroup, Transform, Delay: (int)(untilBeat * 1000)));
        if (!soloStops.TryGetValue(soundGroup, out SerialDisposable? stop))
        {
            soloStops.Add(soundGroup, stop = new SerialDisposable());
            stop.AddTo(this);
        }

        stop.Disposable = stopSolo.Take(1).Merge(After.Seconds(SecondsOfSolo)).Take(1).Subscribe(_ => audioService.StopSoundGroup(soundGroup));
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Only the rest of the concert gets the villain.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        asker is ConcertBossBattleIntroActivity or ConcertBossBattleOutroActivity or ConcertBossBattleKrakollAttackActivity;

    protected override void OnStart()
    {
        song = new SongPosition(beatManager);
        HideStrings();
        Manager.AllBandMembersReadyToPlay.Subscribe(_ => meter!.SetActive(true)).AddTo(this);
        Manager.IsIntroFinished.Where(static isOver => isOver)
            .SelectMany(_ => After.Seconds(SecondsBeforeCountIn).Until(Manager.Ended)).Subscribe(_ => CountIn()).AddTo(this);
        Manager.PlayKrakollAttackSequence.Skip(1).Where(isOn => !isOn && Manager.IsConcertActive.Value).Subscribe(_ => GoOnAfterAttack()).AddTo(this);
        Manager.PlayKrakollDefeatSequence.Skip(1).Where(isOn => !isOn && Manager.IsConcertActive.Value && Manager.IsIntroFinished.Value)
            .Subscribe(_ => GoOnAfterDefeat()).AddTo(this);
        Manager.Ended.Subscribe(_ => End()).AddTo(this);
        isBeatManagerEnabled.Select(isOn => isOn ? beatManager.OnBeat : Observable.Never<Unit>()).Switch().Where(_ => mix.IsRockstar)
            .Subscribe(_ => beatPulse.Value++).AddTo(this);
        iconAndPositionContainers.ForEach(lane => lane.touchInputComponent!.OnPointerDown.Subscribe(_ => TapLane(lane)).AddTo(this));
    }

    private bool TakeKrakoll() => Has(krakollActor!) || Borrow(krakollActor!) != null;

    private void CountIn()
    {
        if (!TakeKrakoll())
        {
            return;
        }

        PlaceStrings();
        audioService.PlaySoundGroup(countInSG, Transform.Position);
        Manager.StartPlayingInstrument(initialInstrumentTrait!);
        PlayMusic();

        // All runs from the first sample on, so that it is in step; what has to wait is only not heard yet.
        mix.Hush(audioService);
        After.Seconds(CountInSeconds).Until(Manager.Ended).Subscribe(_ =>
        {
            StartOtherInstruments();
            mix.Fade(audioService, 0);
        }).AddTo(this);
    }

    private void StartOtherInstruments() =>
        allInstrumentTraits.Where(trait => trait != initialInstrumentTrait).ToList().ForEach(Manager.StartPlayingInstrument);

    private void PlayMusic()
    {
        beatManager.PlayAudioSource();
        audioService.TriggerCustomEvent(playPlaylistsCE, Transform);
        song.Restart();
        nextSpawn = BeatsPerBar;
        RaiseStrings();
        isBeatManagerEnabled.Value = true;
    }

    private void StopMusic()
    {
        stopSolo.OnNext(Unit.Default);
        isBeatManagerEnabled.Value = false;
        beatManager.StopAudioSource();
        audioService.TriggerCustomEvent(stopAllLoopsCE, Transform);
        mix.Reset(audioService);
        ClearPassed();
    }

    private void Score(int amount)
    {
        int before = audienceScore.Value.Score;
        int now = before + amount;
        audienceScore.Value = (now, numberOfPointsToReact);
        for (int step = 1; step <= ScoreStepOfDefeat; step++)
        {
            // More than one point at once must not step over anything.
            if (before < step * numberOfPointsToReact && now >= step * numberOfPointsToReact)
            {
                React(step);
            }
        }
    }

    private void React(int step)
    {
        if (step == ScoreStepOfAttack)
        {
            KrakollBlast();
            return;
        }

        KippoMusicBlast();
        if (step == ScoreStepOfDefeat)
        {
            After.Seconds(SecondsUntilHit).Until(Manager.Ended).Subscribe(_ => KrakollDefeated()).AddTo(this);
        }
    }

    /// <summary>What the heroes play hits the villain.</summary>
    private void KippoMusicBlast()
    {
        audioService.PlaySoundGroup(laserSoundGroup, Transform.Position);
        musicBlasts.ForEach(static blast => blast.Play());
        After.Seconds(SecondsUntilHit).Where(_ => Has(krakollActor!)).SelectMany(_ => FreakOut(krakollActor!)).Subscribe().AddTo(this);
    }

    private void KrakollBlast()
    {
        StopMusic();
        iconAndPositionContainers.ForEach(static lane => lane.Travelling.DeletePool(krakollAttack: true));
        LowerStrings();
        Manager.PlayKrakollAttack();
    }

    private void KrakollDefeated()
    {
        StopMusic();
        iconAndPositionContainers.ForEach(static lane => lane.Travelling.DeletePool(krakollAttack: false));
        LowerStrings();
        Manager.PlayKrakollDefeat();
    }

    private void GoOnAfterAttack()
    {
        if (TakeKrakoll())
        {
            PlayMusic();
        }
    }

    private void GoOnAfterDefeat()
    {
        StartOtherInstruments();
        PlayMusic();
    }

    private void End()
    {
        StopMusic();
        iconAndPositionContainers.ForEach(static lane => lane.Travelling.DeletePool(krakollAttack: false));
        audienceScore.Value = (0, numberOfPointsToReact);
        meter!.SetActive(false);
        HideStrings();
    }
}
