using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

internal enum HeroStrategy
{
    LastActiveHero,
    Pintor,
    Hummera,
}

[Authored]
internal sealed class TransitionMapping
{
    public SceneName sceneName;
    public HeroStrategy heroStrategy;

    /// <summary>A tap on any of them leads there.</summary>
    public List<TouchInputComponent> tapTriggers = [];

    public SceneName SceneName => sceneName;

    public HeroStrategy HeroStrategy => heroStrategy;

    public IReadOnlyList<TouchInputComponent> TapTriggers => tapTriggers;
}

/// <summary>
/// The ways into the rooms of the tower, in which everything is larger than on the roof. So a hero strikes a pose and shrinks in steps,
/// before a picture in the hero's colour, until there is nothing left but the way.
/// </summary>
internal sealed class PHPTShrinkTransitionController : WayOut
{
    private const int HeldView = 1000;

    /// <summary>The share of its opacity that a picture left behind loses with each later step.</summary>
    private const float Fading = 0.4f;

    /// <summary>Between two steps, in seconds.</summary>
    private const float Pause = 0.125f;

    /// <summary>Of the eye with each step, so that it stays with who becomes small.</summary>
    private const float Lowering = 0.075f;

    /// <summary>Steps take at least so long, however short the whole was set.</summary>
    private const float ShortestStep = 0.05f;

    private static readonly float[] Sizes = [0.8f, 0.6f, 0.4f, 0.2f];

    [Required] public MonoActor? pintorActorReference;
    [Required] public SceneObject? pintorView;
    [Required] public SceneObject? hummeraView;
    public string poseAnimationTrigger = "Pose";
    public List<TransitionMapping> transitionMappings = [];
    public List<SpriteRenderer> bgSprites = [];
    public Color hummeraColor = new(0, 1, 1);
    public Color pintorColor = new(1, 0, 0);

    /// <summary>They stay where the hero was larger: one for each step.</summary>
    public List<SceneObject> pintorAfterImages = [];
    public List<SceneObject> hummeraAfterImages = [];
    [Required] public SceneLoader? sceneLoader;
    public float shrinkDuration = 0.1f;
    [Required] public Transform? cameraStartTransform;
    [Required] public Transform? cameraParentTransform;

    /// <summary>Whatever belongs to the picture lies below it, or is only seen by it.</summary>
    [Required] public SceneObject? overlayCameraObject;

    /// <summary>The hole in the black frame.</summary>
    [Required] public Transform? spriteMask;
    public float finalMaskScale;
    public string fadeMainMusicCE = "fade_out_music";

    // Authored data has it like this.
    public string pintorShrinkSG = "sfx_Zbv_phpt_pintor_shrinking_seqeunce";
    public string hummeraShrinkSG = "sfx_Zbv_phpt_hummera_shrinking_sequence";

    [Inject]
    private readonly ICameraTargetDirector cameraTargetDirector = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public override IEnumerable<SceneName> Targets => transitionMappings.Select(static mapping => mapping.SceneName);

    private float StepDuration => MathF.Max(ShortestStep, shrinkDuration * 0.25f - 0.1f);

    protected override void OnStart() => MappingTappedStream().Subscribe(Leave).AddTo(this);

    private Observable<TransitionMapping> MappingTappedStream() => FirstToLeave(transitionMappings
        .Select(mapping => ClicksToLeave(mapping.TapTriggers).Select(_ => mapping))
        .Merge());

    private SceneObject GetHeroViewFromMapping(TransitionMapping mapping) => mapping.HeroStrategy switch
    {
        HeroStrategy.Hummera => hummeraView!,
        HeroStrategy.LastActiveHero when !LastActiveHeroIsNullOrPintor() => hummeraView!,
        _ => pintorView!,
    };

    private bool LastActiveHeroIsNullOrPintor() =>
        actorActivityTracker.LastActiveHero.Value is not { } latest || latest.Actor == pintorActorReference;

    private void Leave(TransitionMapping mapping)
    {
        sceneLoader!.Expect(mapping.SceneName);
        audioService.TriggerCustomEvent(fadeMainMusicCE, Transform);
        cameraTargetDirector.AddNewCameraTarget(new StaticCameraTarget(cameraStartTransform!.Rotation, cameraStartTransform.Position, HeldView));
        overlayCameraObject!.SetActive(true);

        // The roof is still there behind the picture, and would answer.
        Stage.Scenes.Active.FindAll<EventSystem>().ForEach(static fingers => fingers.Enabled = false);
        SceneObject heroView = GetHeroViewFromMapping(mapping);
        bool isPintor = heroView == pintorView;
        ZoomInCamera();
        ScaleBlackFrame();
        SetBackgroundColor(isPintor);
        heroView.SetActive(true);
        heroView.GetInChildren<Animator>()!.SetTrigger(poseAnimationTrigger);
        audioService.PlaySoundGroup(isPintor ? pintorShrinkSG : hummeraShrinkSG, heroView.Transform.Position);
        Shrink(heroView.Transform, isPintor ? pintorAfterImages : hummeraAfterImages)
            .Subscribe(_ => { }, _ => sceneLoader!.LoadScene(mapping.SceneName, skipLoadingScene: false))
            .AddTo(this);
    }

    private Observable<Unit> Shrink(Transform heroView, List<SceneObject> afterImages) =>
        Observable.Concat(Sizes.Select((size, index) => Cold.Defer(() =>
    {
        UpdateAfterImages(afterImages, index, StepDuration);
        LowerCamera(StepDuration);
        return ShrinkStream(heroView, size, StepDuration);
    })));

    private void ZoomInCamera() => cameraParentTransform!.RotateLocalTo(new Vector3(0, -10, 0), shrinkDuration).Ease(Ease.InOutSine);

    private void ScaleBlackFrame() => spriteMask!.ScaleTo(finalMaskScale, shrinkDuration);

    private void SetBackgroundColor(bool isPintor) => bgSprites.ForEach(sprite => sprite.color = isPintor ? pintorColor : hummeraColor);

    private static void UpdateAfterImages(List<SceneObject> afterImages, int index, float stepDuration)
    {
        afterImages[index].SetActive(true);
        foreach (SceneObject earlier in afterImages.Take(index))
        {
            SpriteRenderer picture = earlier.Get<SpriteRenderer>()!;
            picture.FadeTo(picture.color.A - Fading, stepDuration);
        }
    }

    private void LowerCamera(float stepDuration)
    {
        Transform eye = overlayCameraObject!.Transform;
        eye.MoveLocalTo(eye.LocalPosition - new Vector3(0, Lowering, 0), stepDuration).Ease(Ease.InOutSine);
    }

    private static Observable<Unit> ShrinkStream(Transform heroView, float scale, float stepDuration) =>
        heroView.ScaleTo(scale, stepDuration).Ease(Ease.InQuad).ToObservable().SelectMany(static _ => After.Seconds(Pause));
}
