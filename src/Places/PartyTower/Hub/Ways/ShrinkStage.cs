/*
 * Builds the set on which PHPTShrinkTransitionController plays its way out, and writes the parts
 * into the controller's fields. AddTo makes an eye on a turning rig, a coloured wall, a black
 * frame with a hole, both heroes, and four pictures of each. The eye, the heroes and the pictures
 * start switched off; the controller's Leave switches on the eye and one hero, and its steps show
 * that hero's pictures one by one. Sizes, order and number of the pictures have to fit the steps
 * there.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.PartyTower;

/// <summary>What is seen while a hero shrinks into a room: the hero before one colour, and a black frame that closes around it.</summary>
internal static class ShrinkStage
{
    /// <summary>
    /// Names the trigger as well as the state it leads to. AddTo passes it on to the controller,
    /// which would otherwise fire a trigger that the heroes don't have.
    /// </summary>
    private const string Strike = "Pose";
    private const float SecondsToStrike = 0.25f;

    /// <summary>A picture that a hero leaves behind is as wide as high.</summary>
    private const float PictureSize = 3.2f;
    /// <summary>
    /// Height of the picture's centre above the feet. LeaveBehind scales it with the picture, so
    /// the feet stay on the same ground at each size.
    /// </summary>
    private const float PictureMiddle = 1.3f;
    /// <summary>
    /// The controller takes 0.4 away with each later step: 0.85 becomes 0.45, then 0.05.
    /// </summary>
    private const float PictureAlpha = 0.85f;

    /// <summary>Far from the roof, where neither its light nor its fingers reach.</summary>
    private static readonly Vector3 Place = new(0, -300, -300);

    /// <summary>
    /// Measured from the rig, which stands where the hero stands. Turning the rig thus leads the
    /// eye around the hero, at the same distance.
    /// </summary>
    private static readonly Vector3 Eye = new(0, 1.15f, -6.4f);

    /// <summary>Seen from the eye: there a hero is last seen.</summary>
    private static readonly Vector3 Hole = new(0, -0.36f, 4);

    /// <summary>At which the hole is larger than a wide window.</summary>
    private const float OpenHole = 3;

    /// <summary>
    /// A single white dot, so that the colour of the renderer alone decides what is seen: black for
    /// the frame, the hero's colour for the wall.
    /// </summary>
    private static readonly Sprite Paint = new(Dots.Picture("Paint", 1, 1, static _ => Color.White));

    /// <summary>
    /// Each pose is used twice, for the moving hero and for the picture, so that what is left
    /// behind matches who left it.
    /// </summary>
    private static readonly Pose Triumph = Pose.Rest.Upright().Chest(bow: -6).RightArm(forward: 20, outward: 150, bend: 10)
        .LeftArm(forward: 10, outward: 60, bend: 110).Head(nod: -8, tilt: 6).LeftLeg(forward: 40, knee: 70, outward: 10);
    private static readonly Pose Flutter = Pose.Rest.Upright().Chest(bow: -4).Arms(forward: 20, outward: 118, bend: 20).Head(tilt: -8)
        .RightLeg(forward: -20, knee: 80);

    public static void AddTo(Scene scene, PHPTShrinkTransitionController ways)
    {
        SceneObject rig = scene.Create("Shrinking", Place);
        SceneObject eye = new("Eye", rig.Transform, Eye);
        eye.Add<Camera>(it =>
        {
            it.fieldOfView = 32;
            it.depth = 10;
            it.clear = ClearMode.Color;
            it.backgroundColor = Color.Black;
            // Well beyond the wall, which is 10.4 away, but far short of the roof at about 300.
            it.far = 60;
        });
        eye.SetActive(false);
        (ways.overlayCameraObject, ways.cameraParentTransform) = (eye, rig.Transform);

        // Not below the rig, so it stays put when the eye goes around; 60 wide, it still fills the
        // view then.
        SceneObject wall = scene.Create("Colour behind", Place + new Vector3(0, 0, 4));
        ways.bgSprites = [wall.Add<SpriteRenderer>(it => (it.sprite, it.size) = (Paint, new Vector2(60)))];
        new SceneObject("Frame", eye.Transform, Hole)
            .Add<SpriteRenderer>(it =>
            {
                it.sprite = Paint;
                it.size = new Vector2(30);
                it.color = Color.Black;
                // Black is drawn only where the mask is not, which makes the mask a hole. Frame
                // and hole both hang on the eye and so stay in view as it sinks and turns.
                it.maskInteraction = MaskInteraction.VisibleOutside;
                it.sortingOrder = 10;
            });
        SceneObject hole = new("Hole", eye.Transform, Hole);
        // Starts at 3 and is closed by the controller to 0.3, a tenth of that.
        hole.Transform.LocalScale = new Vector3(OpenHole);
        hole.Add<SpriteMask>(it => it.sprite = Drawn.Disc);
        (ways.spriteMask, ways.finalMaskScale) = (hole.Transform, 0.3f);

        // The order counts: the first picture goes to Pintor and the second to Hummera below.
        Sprite[] pictures = PictureStudio.Take(scene, "Shrinking heroes",
            [Picture(Heroes.Pintor, Triumph, Expressions.Proud), Picture(Heroes.Hummera, Flutter, Expressions.Laughing)], dots: 400);
        (ways.pintorView, ways.pintorAfterImages) = (AddHero(scene, Heroes.Pintor, Triumph, Expressions.Proud), LeaveBehind(scene, pictures[0]));
        (ways.hummeraView, ways.hummeraAfterImages) =
            (AddHero(scene, Heroes.Hummera, Flutter, Expressions.Laughing), LeaveBehind(scene, pictures[1]));
        ways.poseAnimationTrigger = Strike;
    }

    private static SceneObject AddHero(Scene scene, Figure figure, Pose pose, FacialExpressionPresetSo face)
    {
        SceneObject hero = scene.Create($"Shrinking {figure.Name}", Place);
        // Turned to face the eye, which looks from negative Z. Picture turns its figure in the
        // same way.
        hero.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        AnimatorController controller = new AnimatorController { Name = Strike }.Triggers(Strike);
        AnimatorLayer layer = controller.AddLayer(Strike);
        AnimatorState standing = layer.AddState("Standing", Clip.Still("Standing", Pose.Rest.Upright()));
        // The hero is first seen standing and takes a quarter of a second to reach the pose, once
        // the trigger is set.
        standing.To(layer.AddState(Strike, Clip.Still(Strike, pose))).When(Strike).Over(SecondsToStrike);
        Doll.Add(figure, hero).Obey(controller, face);
        hero.SetActive(false);
        return hero;
    }

    private static PictureStudio.Shot Picture(Figure figure, Pose pose, FacialExpressionPresetSo face)
    {
        var stand = new SceneObject(figure.Name);
        stand.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        Doll.Add(figure, stand).Hold(pose, face);
        return new PictureStudio.Shot(stand, new Vector2(0, PictureMiddle), PictureSize);
    }

    /// <summary>The larger, the farther behind.</summary>
    private static List<SceneObject> LeaveBehind(Scene scene, Sprite picture) =>
    [
        .. ((ReadOnlySpan<float>)[1, 0.8f, 0.6f, 0.4f]).ToArray().Select(size =>
        {
            // These are the sizes the hero has before each step: 1 before shrinking to 0.8, and
            // 0.4 before 0.2. The controller picks them by the number of the step, so there must
            // be at least as many as it has steps. At 1.4 to 0.8 behind the hero, all stand before
            // the wall.
            SceneObject left = scene.Create("Left behind", Place + new Vector3(0, PictureMiddle * size, 0.4f + size));
            left.Add<SpriteRenderer>(it =>
                (it.sprite, it.size, it.color) = (picture, new Vector2(PictureSize * size), Color.White.WithAlpha(PictureAlpha)));
            left.SetActive(false);
            return left;
        }),
    ];
}
