/*
 * Makes the object on which a film is shown: a canvas with a black back, the picture on it and,
 * within the safe area, the buttons. Make hands these to the VideoPlaybackView that it adds to the
 * root, and returns the root to the caller; AddButton gives all buttons the same disc with an icon
 * of their own.
 */
using System.Numerics;
using Bravonauts.App;
using quillory.prototyping.ui;

namespace Bravonauts.Content.Shell;

/// <summary>A film on black, with large buttons over its lower edge.</summary>
public static class VideoViewTemplate
{
    public const string Path = "VideoPlaybackView";

    /// <summary>
    /// Higher than the 50 of the cover that ShellScenes makes.
    /// </summary>
    private const int AboveScenes = 100;

    private static readonly Vector2 Bottom = new(0.5f, 0);
    private static readonly Vector2 TopLeft = new(0, 1);
    private static readonly Vector2 TopRight = new(1, 1);

    public static SceneObject Make()
    {
        var root = new SceneObject(Path);
        Canvas canvas = root.AddCanvas(AboveScenes);
        Image back = canvas.AddElement<Image>("Back", default, author: image =>
        {
            image.color = Color.Black;
            image.Box.Stretch();
        });
        RawImage picture = back.AddElement<RawImage>("Picture", default);
        // Keeps 16 to 9 within the window; what is left over stays black.
        picture.SceneObject.Add<AspectFit>(fit => (fit.mode, fit.aspect) = (AspectMode.FitsInParent, 16 / 9f));
        UIRect controls = back.AddSafeArea("Controls");
        Button play = AddButton(controls, "Play", Drawn.Play, Bottom, new Vector2(0, 130));
        root.Add<VideoPlaybackView>(view =>
        {
            (view.videoPlayer, view.picture, view.pictureButton) = (root.Add<FilmPlayer>(), picture, picture.SceneObject.Add<Button>());
            view.controlsGroup = controls.SceneObject.Add<CanvasGroup>();
            (view.playPauseButton, view.playBtnImage) = (play, play.SceneObject.Find("Icon")!.Get<Image>()!);
            (view.playBtnSprite, view.pauseBtnSprite) = (Drawn.Play, Drawn.Pause);
            // The three lower discs are 150 wide and stand 220 apart, which leaves 70 between
            // them.
            view.rewindButton = AddButton(controls, "Rewind", Drawn.Back, Bottom, new Vector2(-220, 130));
            view.fastForwardButton = AddButton(controls, "Forward", Drawn.Back, Bottom, new Vector2(220, 130));
            // Mirrors the rewind icon, so one drawing serves both directions; a round disc looks
            // the same either way.
            view.fastForwardButton.Transform.LocalScale = new Vector3(-1, 1, 1);
            view.backButton = AddButton(controls, "Leave", Drawn.Cross, TopLeft, new Vector2(140, -130));
            // Offsets count from the button's corner and point inwards, so this one needs a
            // negative x where "Leave" has a positive one.
            view.skipButton = AddButton(controls, "Skip", Drawn.Cross, TopRight, new Vector2(-140, -130));
            view.skipButton.SceneObject.Add<OnboardingVideoSkipButton>();
        });
        return root;
    }

    private static Button AddButton(UIRect parent, string name, Sprite icon, Vector2 corner, Vector2 at)
    {
        Image disc = parent.AddElement<Image>(name, new Vector2(150), author: made =>
        {
            (made.sprite, made.color) = (Drawn.Disc, new Color(0, 0.1f, 0.25f, 0.55f));
            made.Box.AnchorMin = made.Box.AnchorMax = corner;
            made.Box.AnchoredPosition = at;
        });
        // Make looks this child up by the name "Icon" to give the view the play button's picture,
        // so both names have to change together.
        disc.AddElement<Image>("Icon", new Vector2(84), author: made => made.sprite = icon);
        return disc.SceneObject.Add<Button>();
    }
}
