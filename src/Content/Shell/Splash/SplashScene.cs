/*
 * Builds the opening scene: the maker's name flat on a canvas, and the app's name standing in the
 * scene with three figures below it. Build hands both parts to the SplashScreensUIController,
 * along with the loader and the home scene as the next one. The movements are made once, as static
 * controllers, whose clips find the letters by the names from BrickLetters.Bone; a changed word
 * therefore changes the clips as well. Times in the clips are shares of the clip's length, not
 * seconds.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Cameras;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Shell;

/// <summary>Two logos of bricks. Behind them the menu gets ready.</summary>
internal static class SplashScene
{
    /// <summary>In which the last picture ends and the menu begins.</summary>
    public static readonly Color Air = new AnimatedSplash().backgroundColor;

    /// <summary>
    /// Length of the falling letters' clip and of the ladybird's. Changing it stretches the crawl,
    /// while the letters keep their landing times, which are divided by it.
    /// </summary>
    private const float Seconds = 6;

    private static readonly Color[] Colors = [Bright.Cherry, Bright.Sun, Bright.Leaf, Bright.Sky, Bright.Tangerine, Bright.Grape];

    private const string Maker = "QUILLORY";

    /// <summary>
    /// Has to be declared before Moves: static fields get their values in the order of the text,
    /// and MakeMoves counts these letters.
    /// </summary>
    private static readonly string[] Name = ["BRAVO", "NAUTS"];

    private static readonly Model Ground = new("Title ground", make => make.Plate(24, 6, new Vector3(0, -BrickGrid.Layer / 3, 0), Bright.Leaf));

    private static readonly AnimatorController Building = MakeBuilding();

    /// <summary>Of the ladybird, along the window's lower edge.</summary>
    private static readonly AnimatorController Crawling = MakeCrawl();

    private static readonly AnimatorController Moves = MakeMoves();

    public static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.SetPositionAndRotation(new Vector3(0, 4.6f, -22), Rotations.FromEuler(3.4f, 0, 0));
        eye.Add<FillsWindow>(window => window.shapes = PictureShapes.PlaySet);
        Camera camera = eye.Add<Camera>(it => it.fieldOfView = 22);
        KeepsWidth.Of(camera).designedAspect = 4 / 3f;
        eye.Add<SceneLook>(look => (look.skyTop, look.skyBottom) = (Air, Bright.Cream));
        scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(42, 28, 0);
        SplahPart maker = AddMaker(scene);
        SplahPart title = AddTitle(scene, camera);
        SceneObject controllers = scene.Create("Controllers");
        controllers.Add<UiStateMachine>();
        SceneLoader loader = controllers.Add<SceneLoader>(it => it.thisScene = scene.Name);
        controllers.Add<SplashScreensUIController>(it =>
        {
            it.nextScene = ShellScenes.Home;
            it.splash1UiView = maker;
            it.splash2UiView = title;
            it.sceneLoader = loader;
        });
    }

    private static UIViewSplahPart AddMaker(Scene scene)
    {
        Canvas canvas = AddCanvas(scene, "Maker", order: 2);
        // Has to come before the paper, as later elements are drawn over earlier ones. It lies
        // beside the paper and not in it, so the view on the paper doesn't fade it.
        HideStageWhileItFadesIn(canvas);
        Image paper = canvas.AddElement<Image>("Paper", default, author: image =>
        {
            image.color = Bright.Cream;
            image.Box.Stretch();
        });
        UIRect word = paper.AddElement<UIRect>("Word", new Vector2(1500, 500));
        word.SceneObject.Add<ShrinksToFit>();
        BrickLetters.AddFlat(word, Maker, 40, [Bright.Cherry, Bright.Sun]);
        // Sits on the word because the clip looks for Letter0 to Letter7 among its children.
        word.SceneObject.Add<Animator>(it => it.controller = Building);
        return canvas.SceneObject.Add<UIViewSplahPart>(it => it.view = paper.SceneObject.Add<UIView>());
    }

    /// <summary>Or the heroes behind it would be seen for a moment before their turn.</summary>
    private static void HideStageWhileItFadesIn(Canvas canvas)
    {
        Image sheet = canvas.AddElement<Image>("First sheet", default, author: image =>
        {
            image.color = Bright.Cream;
            image.Box.Stretch();
        });
        // If the sheet stayed after the timer, it would still hide the title once the paper is
        // gone.
        sheet.SceneObject.Add<TimedEvent>(it =>
        {
            (it.onStart, it.timerValue) = (true, 0.4f);
            it.onTimerComplete.Call(sheet.SceneObject, static done => done.SetActive(false));
        });
    }

    private static AnimatedSplashScreenPlayer AddTitle(Scene scene, Camera camera)
    {
        SceneObject logo = scene.Create("Title");
        (logo.Transform.Position, logo.Transform.LocalScale) = (new Vector3(0, 2.75f, 0.8f), new Vector3(0.8f));
        int letters = 0;
        for (int line = 0; line < Name.Length; line++)
        {
            // The first line stands one letter's height and 0.3 above the second. With letters at
            // 0 and then 5, "BRAVO" gets bones 0 to 4 and "NAUTS" 5 to 9, the numbers that
            // MakeMoves runs through.
            BrickLetters.AddStanding(logo, Name[line], new Vector3(0, (Name.Length - 1 - line) * (BrickLetters.Height + 0.3f), 0), Colors, letters);
            letters += Name[line].Length;
        }

        AddFriend(scene, Heroes.Kippo, -2.2f, 12, Emotions.Wave, Emotions.Cheer);
        AddFriend(scene, Heroes.Driftwing, 0, 0, Emotions.Cheer, Emotions.Happy);
        AddFriend(scene, Heroes.Twirlo, 2.2f, -12, Emotions.Happy, Emotions.Wave);
        Ground.AddTo(scene, default);
        Animator animator = logo.Add<Animator>(it => it.controller = Moves);
        // Hangs from the camera, 2 units ahead, where a view of 22 degrees is only about 0.8 high;
        // a size of 20 covers it amply, and order 100 puts it over the other sprites.
        SceneObject sheet = new("Fade", camera.Transform, new Vector3(0, 0, 2));
        sheet.SetActive(false);
        SpriteRenderer cover = sheet.Add<SpriteRenderer>(it =>
            (it.sprite, it.size, it.sortingOrder) =
                (new Sprite(Dots.Picture("White", 1, 1, static _ => Color.White)), new Vector2(20), 100));
        AnimatedSplash splash = logo.Add<AnimatedSplash>(it =>
        {
            (it.animator, it.fadeOutRenderer, it.audioSource) = (animator, cover, logo.Add<AudioSource>());
            // This one recording has to be kept in step with the landing times in MakeMoves.
            it.audioClip = new AudioClip(Path.Combine(GameSounds.Folder, "effects", "title.ogg"));
        });
        Canvas canvas = AddCanvas(scene, "Footnote", order: 1);
        Image footnote = canvas.AddElement<Image>("Ladybird", new Vector2(80), author: image =>
        {
            image.sprite = Drawn.Ladybird;
            image.Box.AnchorMin = image.Box.AnchorMax = new Vector2(0.5f, 0);
            image.Box.AnchoredPosition = new Vector2(0, 20);
        });
        footnote.SceneObject.Add<Animator>(it => it.controller = Crawling);
        return logo.Add<AnimatedSplashScreenPlayer>(it => (it.animatedSplash, it.footnote) = (splash, footnote));
    }

    /// <summary>Stands below the name and is glad about it.</summary>
    private static void AddFriend(Scene scene, Figure figure, float x, float turn, Move first, Move second)
    {
        SceneObject friend = new(figure.Name);
        friend.Transform.SetPositionAndRotation(new Vector3(x, 0, 0), Rotations.FromEuler(0, 180 + turn, 0));
        Doll doll = Doll.Add(figure, friend);
        AnimatorController joy = new() { Name = "Joy" };
        AnimatorLayer layer = joy.AddLayer("Base");
        AnimatorState one = layer.AddState("First", first.Clip);
        AnimatorState two = layer.AddState("Second", second.Clip);
        // The two moves follow each other without end, each blending into the other for 0.2.
        one.To(two).AtEnd().Over(0.2f);
        two.To(one).AtEnd().Over(0.2f);
        doll.Animator.controller = joy;
        doll.Model.Get<OwnManner>()?.Destroy();
        doll.Face.Overrides.SetVector("_Offset", new Vector4(Expressions.Happy.OffsetLocation, 0, 0));
        // Joins the scene last, with its moves and face already set.
        scene.Add(friend);
    }

    private static Canvas AddCanvas(Scene scene, string name, int order)
    {
        Canvas canvas = scene.Create(name).AddCanvas(order);
        return canvas;
    }

    /// <summary>The letters fall down one by one. Their sounds are in one recording: see <c>ShellEffects</c> of the sound kit.</summary>
    private static AnimatorController MakeMoves()
    {
        // Holds all letters 12 units up until "Play" comes. The falling clip begins at the same
        // height, so nothing jumps in between.
        Clip waiting = Clip.Named("Waiting", 1).Looping();
        Clip falling = Clip.Named("Falling", Seconds);
        for (int i = 0; i < Name.Sum(line => line.Length); i++)
        {
            // A share of the clip: the first letter lands after 0.5 seconds, the tenth after 0.5 +
            // 9 × 0.14 = 1.76.
            float landing = (0.5f + i * 0.14f) / Seconds;
            float second = 1 / Seconds;
            waiting.Bone(BrickLetters.Bone(i)).Move(0, y: 12).Move(0.5f, y: 12);
            // A letter drops within 0.4 seconds, is squashed to 0.8 and springs back, then
            // wobbles, neighbours to opposite sides. The keys have to stay in order: the wobble
            // begins 1.6 + i × 0.02 seconds after landing, for the tenth letter 1.78, just before
            // the key at 1.8, which an eleventh letter would reach. The last wobble ends at 1.76 +
            // 2.25 = 4.01 of the 6 seconds.
            falling.Bone(BrickLetters.Bone(i))
                .Move(0, y: 12).Move(landing - 0.4f * second, y: 12).Move(landing, ease: Ease.InQuad).Move(1)
                .Stretch(landing, 1.08f).Stretch(landing + 0.07f * second, 0.8f).Stretch(landing + 0.2f * second, 1.08f)
                .Stretch(landing + 0.32f * second, 1)
                .Turn(landing + (1.6f + i * 0.02f) * second).Turn(landing + 1.8f * second, z: i % 2 == 0 ? 7 : -7)
                .Turn(landing + 2 * second, z: i % 2 == 0 ? -5 : 5).Turn(landing + 2.25f * second);
        }

        AnimatorController controller = new AnimatorController { Name = "Title" }.Triggers("Play");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState still = layer.AddState("Waiting", waiting);
        // No way leads back, so the letters stay down once they have fallen.
        still.To(layer.AddState("Falling", falling)).When("Play");
        return controller;
    }

    /// <summary>One letter after another is put down, and clicks.</summary>
    private static AnimatorController MakeBuilding()
    {
        Clip clip = Clip.Named("Building", 2);
        for (int i = 0; i < Maker.Length; i++)
        {
            // A share of 2 seconds here: the first letter lands at 0.4 seconds, the eighth at (0.2
            // + 7 × 0.06) × 2 = 1.24. Its last stretch key is at 0.72 and still within the clip.
            float landing = 0.2f + i * 0.06f;
            clip.Bone(BrickLetters.Bone(i))
                .Move(0, y: 900).Move(landing - 0.12f, y: 900).Move(landing, ease: Ease.InQuad).Move(1)
                .Stretch(landing, 1).Stretch(landing + 0.03f, 0.86f).Stretch(landing + 0.1f, 1)
                .Call<UIRect>(landing, static word => word.Transform.PlaySound("sfx_Zbv_brick_click_01"));
        }

        AnimatorController controller = new() { Name = "Maker" };
        controller.AddLayer("Base").AddState("Building", clip);
        return controller;
    }

    private static AnimatorController MakeCrawl()
    {
        AnimatorController controller = new() { Name = "Ladybird" };
        // The empty name means the animator's own object. The ladybird covers 300 units in the
        // first 2.4 seconds, almost rests for 0.6 with only 10, then goes 490 in the last 3.
        controller.AddLayer("Base")
            .AddState("Crawl", Clip.Named("Crawl", Seconds).Bone("").Move(0, x: -420).Move(0.4f, x: -120).Move(0.5f, x: -110)
                .Move(1, x: 380).Swing(z: 5, cycles: 24));
        return controller;
    }
}
