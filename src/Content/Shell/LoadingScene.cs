/*
 * Builds the picture shown while one scene gives way to another: a globe with hopping dots and a
 * progress bar, and over them curtains, two circles and an error view. Build makes the parts first
 * and then hands them to a LoadingSceneLoader, which from then on holds them; nothing here starts
 * or ends a change of scene. The globe, the bar and the error view begin hidden. AddSky needs none
 * of this and can be called alone by a scene that wants the same camera and backdrop.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Handling;

namespace Bravonauts.Content.Shell;

/// <summary>What a child sees between two scenes.</summary>
public static class LoadingScene
{
    public static readonly Color Blue = Color.FromHex("2E8FE6");

    /// <summary>Of the face on what covers the globe, until the new scene can be seen.</summary>
    public const float FaceSize = 300;

    /// <summary>
    /// DotColors needs at least this many entries, since AddDots reads one per dot. The hop has
    /// room for seven: the last key of dot i lies at 0.08 * i + 0.46, which passes 1, the end of
    /// the clip, from i = 7 on.
    /// </summary>
    private const int Dots = 5;

    private static readonly string[] DotColors = ["E8352E", "FF8A1F", "FFD02B", "4BC95B", "FFFFFF"];

    private static readonly AnimatorController DotsController = BuildDotsController();

    public static void Build(Scene scene)
    {
        AddSky(scene);
        scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(42, 28, 0);

        // Globe, dots and bar hang under this one object, so that the loader can work on them
        // through the single CanvasGroup added below. It starts at alpha 0.
        SceneObject view = scene.Create("Globe view");
        SceneObject globe = Globe.Build(view.Transform, new Vector3(0, 0.45f, 0));
        globe.Add<SphereCollider>(ball => ball.Radius = Globe.Radius);
        globe.Add<TouchInputComponent>();
        globe.Add<AnswersTouch>(it => (it.squash, it.swing) = (new Vector3(0.14f, -0.2f, 0.14f), new Vector3(0, 0, 14)));
        view.Add<CanvasGroup>().alpha = 0;
        Canvas below = new SceneObject("Canvas", view.Transform).AddCanvas();
        Animator dots = AddDots(below);
        ProgressBarPresenter bar = AddBar(below);

        Canvas above = scene.Create("Covers").AddCanvas(1);
        SceneObject purple = Curtains.AddTo(above, CurtainCloth.Purple);
        SceneObject green = Curtains.AddTo(above, CurtainCloth.Green);
        SceneObject kippo = Curtains.AddTo(above, CurtainCloth.Kippo);
        Image circle = AddCircle(above, "Circle", Color.Black);
        Image blueCircle = AddCircle(above, "Blue circle", Blue);

        // Half as large: the circle grows to twice its size.
        FriendlyFace.AddTo(blueCircle.Box, FaceSize / 2);
        SceneObject error = AddErrorView(above, out Button again);

        LoadingSceneLoader loader = scene.Create("Loader").Add<LoadingSceneLoader>(added =>
        {
            added.mainMenuScene = ShellScenes.Home;
            added.progressBarPresenter = bar;
            added.globeCanvasGroup = view.Get<CanvasGroup>()!;
            (added.blackCircleMask, added.globeCover) = (circle.Transform, blueCircle.Transform);
            added.dotsAnimator = dots;
            (added.purpleCurtains, added.greenCurtains, added.kippoCurtains) = (purple, green, kippo);
            added.errorView = error;
        });
        // Comes last because it needs both ends: the button out of AddErrorView and the loader,
        // which in turn needs the error view.
        again.onClick.Call(loader, l => l.TryAgain());
    }

    /// <summary>
    /// What lies behind the globe. Scenes before the first change have it too, so that the window is blue from its first picture on.
    /// </summary>
    public static void AddSky(Scene scene)
    {
        SceneObject eye = scene.Create("Camera", new Vector3(0, 0, -12));

        // The places behind it are built meanwhile, and take their measure from the picture.
        eye.Add<FillsWindow>(window => window.shapes = PictureShapes.PlaySet);
        eye.Add<Camera>().fieldOfView = 28;
        eye.Add<SceneLook>(look => (look.skyTop, look.skyBottom) = (Color.FromHex("1E7FE0"), Color.FromHex("6CC4FA")));
    }

    /// <summary>
    /// Stands still until IsActive is set and hops for as long as it stays so. Key times are shares
    /// of the clip's length, not seconds.
    /// </summary>
    private static AnimatorController BuildDotsController()
    {
        Clip hop = Clip.Named("Hop", 1.2f).Looping();
        for (int i = 0; i < Dots; i++)
        {
            // Each dot sets off 0.08 of the clip after the one before. Dot 4 starts at 0.32 and
            // has its last key at 0.78, so the remaining 0.22 is a pause before the wave comes
            // round again.
            float start = 0.08f * i;
            // The name must be the one AddDots gives the image. A dot crouches to 0.8, lengthens
            // as it leaves, is highest at start + 0.2, lands at start + 0.34 and is flattest just
            // after, at start + 0.36.
            hop.Bone($"Dot{i}")
                .Move(start).Move(start + 0.06f, y: -4).Move(start + 0.2f, y: 44, ease: Ease.OutQuad).Move(start + 0.34f, ease: Ease.InQuad)
                .Stretch(start, 1).Stretch(start + 0.05f, 0.8f).Stretch(start + 0.12f, 1.15f).Stretch(start + 0.3f, 1.05f)
                .Stretch(start + 0.36f, 0.78f).Stretch(start + 0.46f, 1);
        }

        AnimatorController controller = new AnimatorController { Name = "Dots" }.Bools("IsActive");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState still = layer.AddState("Still");
        AnimatorState hopping = layer.AddState("Hopping", hop);
        still.To(hopping).When("IsActive");
        hopping.To(still).WhenNot("IsActive");
        return controller;
    }

    private static Animator AddDots(Canvas canvas)
    {
        UIRect row = canvas.AddElement<UIRect>("Dots", default, new Vector2(0, -330));
        for (int i = 0; i < Dots; i++)
        {
            // Centred on the row: five dots lie at -156, -78, 0, 78 and 156. Dividing by 2f keeps
            // an even number of dots centred too.
            row.AddElement<Image>($"Dot{i}", new Vector2(46), new Vector2((i - (Dots - 1) / 2f) * 78, 0), dot =>
            {
                dot.sprite = Drawn.Ball;
                dot.color = Color.FromHex(DotColors[i]);
            });
        }

        // Sits on the row because the dots that the clip moves are the row's children.
        return row.SceneObject.Add<Animator>(animator => animator.controller = DotsController);
    }

    private static ProgressBarPresenter AddBar(Canvas canvas)
    {
        UIRect root = canvas.AddElement<UIRect>("Progress", new Vector2(620, 44), new Vector2(0, -440));
        // Hidden twice, by this alpha and by the frame switched off below. The presenter sits on
        // the root, which stays active.
        root.SceneObject.Add<CanvasGroup>().alpha = 0;
        Image frame = root.AddElement<Image>("Bar", new Vector2(620, 44),
            author: image => (image.sprite, image.color) = (Drawn.Bar(44), Color.White));
        Image mask = frame.AddElement<Image>("Mask", new Vector2(604, 28),
            author: image => (image.sprite, image.color) = (Drawn.Bar(28), Color.FromHex("BFE0F7")));
        mask.SceneObject.Add<Mask>();
        // Starts with no width, pinned to the middle of the mask's left side. The mask is 16
        // smaller than the frame both ways, which leaves a white rim of 8.
        Image fill = mask.AddElement<Image>("Fill", new Vector2(0, 28), author: image =>
        {
            image.color = Color.FromHex("FFC61A");
            image.Box.PinTo(new Vector2(0, 0.5f));
        });
        frame.SceneObject.SetActive(false);
        return root.SceneObject.Add<ProgressBarPresenter>(bar =>
            (bar.progressBarObject, bar.fillImage, bar.maskArea) = (frame.SceneObject, fill.Box, mask.Box));
    }

    /// <summary>At scale 2 it reaches into the corners of every screen.</summary>
    private static Image AddCircle(Canvas canvas, string name, Color color)
    {
        // The disc spans 0.86 - 0.14 = 0.72 of this frame, so at scale 2 it spans 1.44. That is
        // just over 1.414, the diagonal of a square with side 1; a larger inset would leave the
        // corners bare.
        UIRect frame = canvas.AddElement<UIRect>($"{name} frame", default);
        frame.SceneObject.Add<AspectFit>(fit => fit.mode = AspectMode.CoversParent);
        return frame.AddElement<Image>(name, default, author: image =>
        {
            image.sprite = Drawn.Disc;
            image.color = color;
            image.Box.Stretch(new Vector2(0.14f), new Vector2(0.86f));
        });
    }

    /// <summary>Plain on purpose: nothing on it can fail. The words are for the adult whom the child will fetch.</summary>
    private static SceneObject AddErrorView(Canvas canvas, out Button again)
    {
        Image back = canvas.AddElement<Image>("Error", default, author: image =>
        {
            image.color = Blue;
            image.Box.Stretch();
        });
        Image button = back.AddElement<Image>("Again", new Vector2(300), new Vector2(0, 60),
            image => (image.sprite, image.color) = (Drawn.Disc, Color.FromHex("FFC61A")));
        // Takes no rays, so that a tap on the arrow reaches the button beneath it.
        button.AddElement<Image>("Arrow", new Vector2(190), author: image => (image.sprite, image.takesRays) = (Drawn.Again, false));
        back.AddElement<Label>("Words", new Vector2(1300, 120), new Vector2(0, -220), label =>
        {
            label.text = canvas.Stage.Get<Languages>().Translate("Messages/ms_error_unspecified");
            label.style.fontSize = 44;
            label.style.alignment = Alignment.MiddleCenter;
        });
        again = button.SceneObject.Add<Button>();
        // Switched off until a load fails; the loader gets it as its errorView.
        back.SceneObject.SetActive(false);
        return back.SceneObject;
    }
}
