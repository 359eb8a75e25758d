using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// Who comes from the main menu sees lamps flicker in a dark hall while the camera glides in; then there is light, and the heroes
/// make their entrance one after another. Who comes back from a game plays on at once.
/// </summary>
public sealed class ValorixTrainingIntroActivity : BusyActivity
{
    /// <summary>Then the child gets its heroes, wherever they are: one who got lost must not keep all the others.</summary>
    private const float LongestEntrance = 12;
    private const float SecondsInTheDark = 1;
    private const float SecondsUntilLight = 0.1f;

    public string mainMenuScene = "";

    /// <summary>What the camera follows.</summary>
    [Required] public Transform? cameraTarget;
    [Required] public Transform? initialCameraPosition;
    [Required] public Transform? finalCameraPosition;
    public float cameraPanDuration;
    public float timeBeforeLightSound = 2;
    public List<ActorStartPositionMapping> positionMappings = [];

    /// <summary>In the order in which they appear.</summary>
    [Required] public List<ActorQuestMapping> questMappings = [];

    /// <summary>The child's hero.</summary>
    [Required] public ActorQuestMapping? activeActorQuest;
    public float timeBetweenActors = 0.8f;
    [Required] public List<LightGroup> lightGroups = [];
    [Required] public Light? directionalLight;

    /// <summary>Makes it dark.</summary>
    [Required] public SpriteRenderer? mainOverlay;

    /// <summary>Keeps fingers from what isn't ready yet.</summary>
    [Required] public SceneObject? blocker;
    public string introMusicCustomEvent = "play_intro_sting";
    public string loopingMusicCustomEvent = "play_main_music_loop";
    public string flickeringLightsSoundGroup = "sfx_Zbv_va_intro_lights_flicker";
    public string heroEntranceSoundGroup = "sfx_Zbv_va_intro_heroes_emerge";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool stopLightShow;

    public bool IsComingFromMainMenuScene => sceneLoadingService.ComesFrom(mainMenuScene);

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        foreach (ActorQuestMapping entrance in questMappings)
        {
            if (CastingService.AllActors.Contains(entrance.actor!))
            {
                Borrow(entrance.actor!);
            }
            else
            {
                TakeIn(entrance.actor!);
            }
        }

        if (IsComingFromMainMenuScene)
        {
            BeginShow();
            return;
        }

        positionMappings.ForEach(static start => Put(start, start.StartNonIntroPosition!));
        cameraTarget!.Position = finalCameraPosition!.Position;
        TurnOnLevelLights();
        FreeHeroes();
    }

    private static void Put(ActorStartPositionMapping start, Transform place) =>
        start.actor!.GetActorComponent<IAnchoringComponent>()!.SetPosition(place.Position, "base");

    private void BeginShow()
    {
        audioService.TriggerCustomEvent(introMusicCustomEvent, Transform);
        foreach (ActorStartPositionMapping start in positionMappings)
        {
            start.actor!.SwitchWalkingOff();
            Put(start, start.StartIntroPosition!);
        }

        StartRoutine(Flicker());
        cameraTarget!.Position = initialCameraPosition!.Position;
        After.Seconds(timeBeforeLightSound).Subscribe(_ => audioService.PlaySoundGroup(flickeringLightsSoundGroup, Vector3.Zero)).AddTo(this);
        cameraTarget.MoveTo(finalCameraPosition!.Position, cameraPanDuration).Ease(Ease.OutQuad).ToObservable(emitOnKill: true).Take(1)
            .SelectMany(static _ => After.Seconds(SecondsUntilLight))
            .SelectMany(_ =>
            {
                TurnOnLevelLights();
                return Join.AllEnded(questMappings.Select((entrance, i) => Emerge(entrance, i * timeBetweenActors)))
                    .Timeout(LongestEntrance, Unit.Default);
            })
            .Subscribe(_ => FreeHeroes()).AddTo(this);
    }

    private Observable<Unit> Emerge(ActorQuestMapping entrance, float delay) =>
        (delay > 0 ? After.Seconds(delay) : Observable.Return(Unit.Default)).SelectMany(_ =>
    {
        entrance.ps!.Play();
        audioService.PlaySoundGroup(heroEntranceSoundGroup, Vector3.Zero);
        return Cold.Attempt(() => entrance.Quest.StartQuest(entrance.actor!, this), this).WhenEnded();
    });

    private IEnumerator Flicker()
    {
        lightGroups.ForEach(static group => group.Switch(false));
        yield return Wait.Seconds(SecondsInTheDark);
        while (lightGroups.Count > 0)
        {
            Rng.Shuffle(lightGroups);
            foreach (LightGroup group in lightGroups)
            {
                if (stopLightShow)
                {
                    yield break;
                }

                group.Switch(!group.IsOn);

                // A group without a pause of its own still takes a frame, or the show would never let go.
                yield return group.delayBetweenLightSwitches > 0 ? Wait.Seconds(group.delayBetweenLightSwitches) : null;
            }
        }
    }

    private void TurnOnLevelLights()
    {
        lightGroups.ForEach(static group => group.Switch(true));
        directionalLight!.Enabled = true;
        mainOverlay!.color = Color.Clear;
        stopLightShow = true;
    }

    private void FreeHeroes()
    {
        audioService.TriggerCustomEvent(loopingMusicCustomEvent, Transform);
        blocker!.SetActive(false);
        activityTracker.SignalAsActive(activeActorQuest!.actor!);
        questMappings.ForEach(entrance => Free(entrance.actor!));
    }

    /// <summary>A hero, and how it makes its entrance.</summary>
    [Authored]
    public sealed class ActorQuestMapping
    {
        [Required] public MonoActor? actor;

        /// <summary>Carries the <see cref="IActorQuest"/>. It must end, or the hero is never free.</summary>
        [Required] public SceneObject? questObject;

        /// <summary>Bursts when the hero appears.</summary>
        [Required] public ParticleSystem? ps;

        private IActorQuest? quest;

        public IActorQuest Quest => quest ??= questObject!.Get<IActorQuest>()!;
    }
}

/// <summary>Where a hero waits for the show, and where it stands when there is none.</summary>
[Authored]
public sealed class ActorStartPositionMapping
{
    [Required] public MonoActor? actor;
    [Required] public Transform? StartIntroPosition;
    [Required] public Transform? StartNonIntroPosition;
}

/// <summary>Lamps that go on and off together.</summary>
[Authored]
public sealed class LightGroup
{
    [Required] public List<SpriteRenderer> lights = [];
    public float delayBetweenLightSwitches;

    public bool IsOn => lights.Count > 0 && lights[0].Enabled;

    public void Switch(bool on) => lights.ForEach(light => light.Enabled = on);
}
