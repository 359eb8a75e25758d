/*
 * Shows a film with its buttons and fades them in and out. Play starts the film, puts its picture
 * on the screen and calls SetUiEnabled, which shows the controls and plans their hiding; a tap on
 * the picture or the play button starts that over. SetUIMode chooses between the full controls and
 * a lone skip button. The back and skip buttons are not wired here but by VideoPlaybackService,
 * which also owns the end of the film.
 */
using R3;

namespace Bravonauts.App;

/// <summary>The film on the whole screen, and buttons that come and go.</summary>
public sealed class VideoPlaybackView : Component
{
    private const float SecondsOfJump = 15;
    private const float SecondsOfControls = 2;

    [Required] public Button playPauseButton = null!;
    [Required] public Button fastForwardButton = null!;
    [Required] public Button rewindButton = null!;

    /// <summary>Leaves a film with controls.</summary>
    [Required] public Button backButton = null!;

    /// <summary>Leaves a film without them.</summary>
    [Required] public Button skipButton = null!;
    [Required] public CanvasGroup controlsGroup = null!;
    [Required] public Image playBtnImage = null!;
    public Sprite? playBtnSprite;
    public Sprite? pauseBtnSprite;
    [Required] public FilmPlayer videoPlayer = null!;
    [Required] public RawImage picture = null!;

    /// <summary>The whole picture: a tap on it brings the controls back.</summary>
    [Required] public Button pictureButton = null!;
    public float transitionTime = 0.25f;

    /// <summary>
    /// The planned hiding of the controls; at most one is pending, as SetUiEnabled drops the last
    /// before it plans another.
    /// </summary>
    private IDisposable? hiding;

    public enum UIMode
    {
        Controls,

        /// <summary>Only a way out.</summary>
        Simple,
    }

    public void SetUIMode(UIMode mode)
    {
        bool hasControls = mode == UIMode.Controls;
        foreach (Button control in (Button[])[playPauseButton, fastForwardButton, rewindButton, backButton])
        {
            control.SceneObject.SetActive(hasControls);
        }

        // Without controls a tap on the picture must not call them back.
        pictureButton.interactable = hasControls;
        skipButton.SceneObject.SetActive(!hasControls);
    }

    public void Play(string path)
    {
        videoPlayer.Play(path);
        // The picture and its aspect are read after Play, so that they belong to the film just
        // started.
        picture.texture = videoPlayer.Picture;
        if (picture.Get<AspectFit>() is { } fit)
        {
            fit.aspect = videoPlayer.Picture.Aspect;
        }

        ShowPauseButton();
        SetUiEnabled(true);
    }

    /// <summary>Shown controls go away by themselves, unless something calls for them meanwhile.</summary>
    public void SetUiEnabled(bool enabled)
    {
        // Both the planned hiding and a fade still running are stopped, or they would work against
        // the state asked for now.
        hiding?.Dispose();
        Tweens.Kill(this);
        // The buttons react, or stop reacting, at once, while their look follows over
        // transitionTime.
        controlsGroup.interactable = controlsGroup.blocksRays = enabled;
        controlsGroup.FadeTo(enabled ? 1 : 0, transitionTime).Ease(Ease.Linear).Clock(TweenClock.Real).Target(this);
        if (enabled)
        {
            // Counts from the start of the fade: 0.25 + 2 = 2.25 seconds by default, so the
            // controls stay fully visible for two. The call with false plans nothing further,
            // which ends the chain.
            Own(hiding = After.RealSeconds(transitionTime + SecondsOfControls).Subscribe(_ => SetUiEnabled(false)));
        }
    }

    protected override void OnWake()
    {
        Own(pictureButton.onClick.Listen(() => SetUiEnabled(true)));
        Own(playPauseButton.onClick.Listen(PlayPauseVideo));
        // The jumps don't call SetUiEnabled, so they don't prolong the time that the controls
        // stay.
        Own(rewindButton.onClick.Listen(() => AdvanceVideoTime(-SecondsOfJump)));
        Own(fastForwardButton.onClick.Listen(() => AdvanceVideoTime(SecondsOfJump)));
    }

    private void PlayPauseVideo()
    {
        videoPlayer.Pause(!videoPlayer.IsPaused);
        // Follows Pause, because the sprite is chosen from the new state.
        ShowPauseButton();
        SetUiEnabled(true);
    }

    private void AdvanceVideoTime(float seconds) => videoPlayer.Position += seconds;

    /// <summary>
    /// The sprite shows what a press will do: play while paused, pause while running.
    /// </summary>
    private void ShowPauseButton() => playBtnImage.sprite = videoPlayer.IsPaused ? playBtnSprite : pauseBtnSprite;
}
