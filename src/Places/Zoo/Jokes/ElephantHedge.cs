/*
 * Builds a hedge from two leafy figures, with birds perched on the one that shows, and swaps the
 * figures when touched. AddTo makes the model and seats the birds on the elephant; OnStart hides
 * the duck and collects the birds. A touch starts Resettle, which sends the birds up, flattens one
 * figure, raises the other and gives each bird a perch there. While isAway is set, Flap beats the
 * wings each frame and further touches only make a sound.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// A hedge cut as an elephant, higher than the trees. Its leaves are birds: touched, they fly up, think better of it, and settle again
/// as a duck. And the other way round.
/// </summary>
public sealed class ElephantHedge : Component
{
    /// <summary>
    /// PerchOf shares the whole figure among this many leaves, so an index must stay below it.
    /// </summary>
    private const int Leaves = 44;
    private const float SecondsInAir = 1.5f;
    private const float SecondsToSettle = 1.1f;
    private const float WingBeats = 6;

    /// <summary>Balls of leaves: the middle of each, and how far it reaches.</summary>
    private static readonly (Vector3 At, Vector3 Size)[] Elephant =
    [
        (new(0.9f, 3.1f, 0), new(2.3f, 1.75f, 1.3f)), (new(-1.7f, 4.2f, -0.2f), new(1.35f, 1.35f, 1.05f)),
        (new(-0.55f, 4.4f, -0.55f), new(0.75f, 1.2f, 0.35f)),
        (new(-3.1f, 3.5f, -0.3f), new(0.62f, 0.62f, 0.5f)), (new(-3.5f, 2.5f, -0.3f), new(0.45f, 0.8f, 0.42f)),
        (new(-3.9f, 1.6f, -0.3f), new(0.5f, 0.42f, 0.38f)),
        (new(-0.5f, 1.1f, 0), new(0.68f, 1.2f, 0.7f)), (new(2.2f, 1.1f, 0), new(0.68f, 1.2f, 0.7f)), (new(3.3f, 3.3f, 0), new(0.3f, 0.7f, 0.25f)),
    ];

    /// <summary>
    /// The birds move between both lists by index alone, so the lists may differ in length, as they
    /// do here with nine balls and five.
    /// </summary>
    private static readonly (Vector3 At, Vector3 Size)[] Duck =
    [
        (new(0.7f, 1.9f, 0), new(2.7f, 1.65f, 1.3f)), (new(3, 2.9f, 0), new(0.85f, 0.7f, 0.6f)), (new(-1.3f, 3.4f, -0.1f), new(0.75f, 1.1f, 0.7f)),
        (new(-1.6f, 4.8f, -0.2f), new(1.25f, 1.15f, 1)), (new(0.9f, 2.3f, -0.85f), new(1.5f, 0.85f, 0.55f)),
    ];

    private static readonly Model Look = new("Hedge of birds", make =>
    {
        make.IsOffGround = true;
        // OnStart finds both parts by these names.
        make.Part("Elephant", default, static shape =>
        {
            Cut(shape, Elephant);
            AddEye(shape, new Vector3(-2.2f, 4.6f, -1.26f));
            shape.Ball(new Vector3(0.55f, 0.95f, 0.12f), new Vector3(-0.55f, 4.35f, -0.88f), ZooLook.Apricot);
            shape.Tube([new(-2.7f, 3.1f, -0.75f), new(-3, 2.55f, -1), new(-2.6f, 2.2f, -1.15f)], 0.15f, Bright.Cream, 0.06f);
        });
        make.Part("Duck", default, static shape =>
        {
            Cut(shape, Duck);
            AddEye(shape, new Vector3(-2.05f, 5.1f, -1.08f));
            shape.Ball(new Vector3(0.85f, 0.22f, 0.5f), new Vector3(-2.95f, 4.6f, -0.35f), ZooLook.Yellow, new Vector3(0, 0, 6));
            shape.Ball(new Vector3(0.7f, 0.16f, 0.45f), new Vector3(-2.8f, 4.3f, -0.35f), Bright.Tangerine, new Vector3(0, 0, 14));
        });
    });

    /// <summary>Folded it looks like a tuft of leaves.</summary>
    private static readonly Model Bird = new("Leaf bird", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Detail = 0.4f;
        make.Ball(new Vector3(0.17f, 0.15f, 0.24f), default, Calm.LightLeaves);
        make.Ball(0.05f, new Vector3(0, 0.03f, -0.25f), ZooLook.Yellow);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.23f, 0.07f, 0.18f), new Vector3(side * 0.2f, 0.02f, 0.02f), ZooLook.Fern, new Vector3(0, side * 15, side * -38));
        }
    });

    private readonly List<Transform> birds = [];
    private SceneObject elephant = null!;
    private SceneObject duck = null!;
    /// <summary>
    /// Has to agree with AddTo, which perches the birds on the elephant, and with OnStart, which
    /// hides the duck.
    /// </summary>
    private bool isElephant = true;
    private bool isAway;

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject hedge = Look.AddTo(scene, place);
        hedge.AddTouchBox(new Vector3(-0.2f, 3, 0), new Vector3(7, 5.8f, 1));
        for (int i = 0; i < Leaves; i++)
        {
            Bird.Make(hedge.Transform, PerchOf(i, Elephant));
        }

        hedge.Add<ElephantHedge>();
    }

    protected override void OnStart()
    {
        (elephant, duck) = (SceneObject.Find("Elephant")!, SceneObject.Find("Duck")!);
        duck.SetActive(false);
        // The two figures are children as well, so the birds are told apart by name.
        birds.AddRange(Transform.Children.Where(static part => part.SceneObject.Name == Bird.Name));
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Answer()).AddTo(this);
        Every.Frame.Where(_ => isAway).Subscribe(_ => Flap()).AddTo(this);
    }

    private void Answer()
    {
        if (isAway)
        {
            Transform.PlaySound("sfx_birds");
            return;
        }

        // Set before the routine starts, so that a second touch cannot start another one over it.
        isAway = true;
        StartRoutine(Resettle());
    }

    private IEnumerator Resettle()
    {
        SceneObject before = isElephant ? elephant : duck;
        SceneObject after = isElephant ? duck : elephant;
        // Turned only after both figures are chosen; the perches and the closing sound below go by
        // the new value.
        isElephant = !isElephant;
        Transform.PlaySound("sfx_nc_flock");
        for (int i = 0; i < birds.Count; i++)
        {
            // They circle over the place where they sat.
            float angle = i * 2.4f;
            // Steps of 2.4 radians, about 137 degrees, keep neighbours apart on an oval 3.4 wide
            // and 1.2 deep to each side. The heights run in seven steps from 5.9 to 7.58. The path
            // then ends on the opposite side at the same height.
            Vector3 up = new(MathF.Cos(angle) * 3.4f, 5.9f + i % 7 * 0.28f, MathF.Sin(angle) * 1.2f);
            birds[i].MoveLocalAlong([birds[i].LocalPosition, up, up with { X = -up.X, Z = -up.Z }], SecondsInAir, PathType.CatmullRom)
                .Ease(Ease.OutSine);
        }

        yield return before.Transform.ScaleTo(new Vector3(0.85f, 0.02f, 0.85f), 0.5f).Ease(Ease.InBack);
        before.SetActive(false);
        // With the 0.5 seconds of flattening this makes 1.6, just longer than the 1.5 that the
        // birds need for their circle.
        yield return Wait.Seconds(SecondsInAir - 0.4f);
        after.SetActive(true);
        // A figure that was flattened is still flat, but the duck is at full size the first time.
        // Setting the scale here makes both grow from the ground.
        after.Transform.LocalScale = new Vector3(0.85f, 0.02f, 0.85f);
        after.Transform.ScaleTo(1, SecondsToSettle).Ease(Ease.OutBack);
        Transform.PlaySound("sfx_leaves");
        for (int i = 0; i < birds.Count; i++)
        {
            birds[i].KillTweens();
            // The factor runs from 0.7 to 0.98, so the birds land one after another between 0.77
            // and 1.08 seconds, all before the wait of 1.1 below is over.
            birds[i].MoveLocalTo(PerchOf(i, isElephant ? Elephant : Duck), SecondsToSettle * (0.7f + i % 5 * 0.07f)).Ease(Ease.InOutSine);
        }

        yield return Wait.Seconds(SecondsToSettle);
        Transform.PlaySound(isElephant ? "sfx_nc_trumpeting" : "sfx_quack");
        isAway = false;
        // Flap stops in the middle of a beat once isAway is cleared, so the folded size is put
        // back after that and not before.
        birds.ForEach(static bird => bird.LocalScale = Vector3.One);
        Transform.PunchScale(new Vector3(-0.04f, 0.07f, 0), 0.6f, vibrato: 5);
    }

    private void Flap()
    {
        for (int i = 0; i < birds.Count; i++)
        {
            // The width swings between 0.8 and 1.8, six times a second. Adding the index shifts
            // each bird by one radian, so they do not beat together.
            birds[i].LocalScale = new Vector3(1.3f + 0.5f * MathF.Sin(Time.Now * WingBeats * MathF.Tau + i), 1.3f, 1.3f);
        }
    }

    private static void Cut(ModelBuilder shape, (Vector3 At, Vector3 Size)[] balls)
    {
        // Only the leaves are dull. The finish is shiny again on return, which is what the eyes
        // and other balls made after Cut get.
        shape.Finish = Finish.Dull;
        foreach ((Vector3 at, Vector3 size) in balls)
        {
            shape.Ball(size, at, Color.Lerp(ZooLook.Fern, Calm.LightLeaves, at.Y * 0.08f), low: ZooLook.Jungle);
        }

        shape.Finish = Finish.Shiny;
    }

    private static void AddEye(ModelBuilder shape, Vector3 at)
    {
        shape.Ball(new Vector3(0.3f, 0.33f, 0.14f), at, Bright.White);
        // The dark ball reaches 0.2 forward and the white one 0.14, so it shows in front.
        shape.Ball(new Vector3(0.15f, 0.18f, 0.08f), at + new Vector3(-0.06f, 0, -0.12f), Bright.Ink);
    }

    /// <summary>On the side that the child sees, the more the larger a ball is.</summary>
    private static Vector3 PerchOf(int leaf, (Vector3 At, Vector3 Size)[] balls)
    {
        // Lays the balls end to end by width times height and picks the middle of this leaf's
        // share. The elephant's nine add up to about 9.54, so leaf 20 lands at 4.45: past the
        // first ball's 4.03, and 0.42 into the second.
        float left = (leaf + 0.5f) / Leaves * balls.Sum(Surface);
        int ball = 0;
        for (; left > Surface(balls[ball]); ball++)
        {
            left -= Surface(balls[ball]);
        }

        (Vector3 at, Vector3 size) = balls[ball];
        // The square root spreads leaves evenly over the disc instead of crowding the middle. Leaf
        // 20 is 0.42 into 1.82, which gives 0.48 * 0.85 = 0.41. Staying within 0.85 keeps the root
        // below positive and the perch off the rim.
        float far = MathF.Sqrt(left / Surface(balls[ball])) * 0.85f;
        return at + size * new Vector3(Sunflower.Way(leaf) * far, -MathF.Sqrt(1 - far * far));

        static float Surface((Vector3 At, Vector3 Size) ball) => ball.Size.X * ball.Size.Y;
    }
}
