using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>
/// Who comes from the main menu sees the street light up, while masked people salute. Then the heroes drop in from the top of the picture.
/// Who comes back from a game plays on at once.
/// </summary>
public sealed class TOTIntroSequence : BusyActivity
{
    private const float SecondsUntilFingers = 2;
    private const float SecondsUntilMusic = 3.5f;
    private const float BelowTheEdge = 0.05f;

    public List<HeroPlaceMapping> heroes = [];
    public BehaviourDescriptor salutBehaviourDescriptor = Can.Do(Content.Animation.Emotions.Salute);
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public Trait civilianTrait = Traits.Civilian;

    /// <summary>Wherever the child comes from.</summary>
    public bool alwaysPlay;
    public string mainMenu = "MainMenu";

    /// <summary>Carries the <see cref="IAction"/> of what there is to see.</summary>
    [Required] public SceneObject? introAnimationObject;

    /// <summary>Keeps fingers from the street meanwhile, but not from the way home.</summary>
    [Required] public SceneObject? blocker;
    public string playIntroSoundEvent = "play_tot_intro_sting";
    public string playHeroMusicSoundEvent = "play_tot_hero_sting";
    public string playNormalMusicSoundEvent = "play_tot_main_music";
    public string muteVoSoundEvent = "mute_vo";
    public string unmuteVoSoundEvent = "unmute_vo";

    private readonly Subject<Unit> doneCasting = new();

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public void TriggerHeroMusic() => Trigger(playHeroMusicSoundEvent);

    public void IntroAnimationDone()
    {
        cameraController.ResumeCameraMovement();
        Trigger(unmuteVoSoundEvent);
        doneCasting.OnNext(Unit.Default);
        heroes.ForEach(DropIn);
        TriggerHeroMusic();
        After.Seconds(SecondsUntilFingers).Subscribe(_ =>
        {
            Log.Info("Reenabling it!");
            blocker!.SetActive(false);
        }).AddTo(this);
        After.Seconds(SecondsUntilMusic).Subscribe(_ => Trigger(playNormalMusicSoundEvent)).AddTo(this);
    }

    protected override void OnStart()
    {
        heroes.ForEach(mapping => TakeIn(mapping.hero!));
        if (!alwaysPlay && !sceneLoadingService.ComesFrom(mainMenu))
        {
            blocker!.SetActive(false);
            heroes.ForEach(mapping => Free(mapping.hero!));
            Trigger(playNormalMusicSoundEvent);
            return;
        }

        cameraController.PauseCameraMovement();
        Trigger(playIntroSoundEvent);
        Trigger(muteVoSoundEvent);
        foreach (HeroPlaceMapping mapping in heroes)
        {
            mapping.hero!.SwitchWalkingOff();
            mapping.hero!.Transform.Position = mapping.place!.Position;
        }

        SaluteInView();
        introAnimationObject!.Get<IAction>()!.ActionStream().Take(1).WhenEnded().Subscribe(_ => IntroAnimationDone()).AddTo(this);
    }

    /// <summary>Each of them once, when it comes into the picture.</summary>
    private void SaluteInView() => CastingService.AllActors.Each
        .Where(actor => actor.Has(civilianTrait))
        .SelectMany(actor => Every.Frame.Where(_ => actor.IsSeenBy(mainCamera)).Take(1).Until(actor.OnDestroyed).Select(_ => actor))
        .Until(doneCasting)
        .Subscribe(actor =>
        {
            if (Borrow(actor) is { } stay)
            {
                stay.FreeAfter(turnToBehaviourDescriptor.Turn(actor, mainCamera.Transform.Position)
                    .SelectMany(_ => salutBehaviourDescriptor.Play(actor)));
            }
        })
        .AddTo(this);

    /// <summary>From the upper edge of the picture, right above its place.</summary>
    private void DropIn(HeroPlaceMapping mapping)
    {
        IAnchoringComponent anchoring = mapping.hero!.GetActorComponent<IAnchoringComponent>()!;
        Vector3 seen = mainCamera.WorldToViewport(anchoring.GetPosition("base"));
        anchoring.SetPosition(mainCamera.ViewportToWorld(seen with { Y = 1 }) - new Vector3(0, BelowTheEdge, 0), "base");
        Free(mapping.hero!);
    }

    private void Trigger(string soundEvent) => audioService.TriggerCustomEvent(soundEvent, Transform);
}

/// <summary>Where a hero waits for its entrance: above the place where it is to land.</summary>
[Authored]
public sealed class HeroPlaceMapping
{
    [Required] public MonoActor? hero;
    [Required] public Transform? place;
}
