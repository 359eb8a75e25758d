using R3;

namespace Bravonauts.App;

/// <summary>
/// Takes over the colour in which a change of scenes ends, and clears away softly from the new scene. That one may come out of closed
/// curtains instead.
/// </summary>
public sealed class SceneCover : Component
{
    private const float SecondsToFade = 0.5f;

    /// <summary>In which figures take their seats and rides begin to turn.</summary>
    private const float SecondsToSettle = 0.3f;

    /// <summary>Lies over the whole screen.</summary>
    [Required] public Image cover = null!;
    public Color blue = Color.Blue;

    /// <summary>On the cover when the globe was there before.</summary>
    [Required] public SceneObject face = null!;

    /// <summary>Of the cover and the face.</summary>
    [Required] public CanvasGroup group = null!;

    /// <summary>Only who comes from there finds the screen covered.</summary>
    public string loadingScene = "";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    protected override void OnWake()
    {
        cover.SceneObject.SetActive(false);
        Own(Stage.Scenes.ActiveChanged.Where(change => change.Old?.Name == loadingScene && change.New.Name != loadingScene).Subscribe(_ =>
        {
            Hush();
            Uncover();
        }));
    }

    private void Hush()
    {
        SoundSystem sounds = Stage.Get<SoundSystem>();
        sounds.IsHushed = true;
        After.RealSeconds(SecondsToSettle).Subscribe(_ => sounds.IsHushed = false).AddTo(this);
    }

    private void Uncover()
    {
        TransitionViewType? view = sceneLoadingService.LatestSceneLoadingRequest?.TransitionViewType;
        if (view is TransitionViewType.PurpleCurtains or TransitionViewType.GreenCurtains or TransitionViewType.KippoCurtains)
        {
            return;
        }

        cover.color = view == TransitionViewType.AllBlack ? Color.Black : blue;
        face.SetActive(view is not (TransitionViewType.AllBlack or TransitionViewType.AllBlue));
        cover.SceneObject.SetActive(true);
        Tweens.Kill(group);
        group.alpha = 1;
        group.FadeTo(0, SecondsToFade).Clock(TweenClock.Real).OnComplete(() => cover.SceneObject.SetActive(false));
    }
}
