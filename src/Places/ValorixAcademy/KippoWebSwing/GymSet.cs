/*
 * Builds the lasting scenery in one go: AddTo runs the private constructor, which puts field,
 * mats, plants, yarn, wires, door and swallows into the scene and keeps ground, yarn and door for
 * the caller. The shapes are static models, described by callbacks on a model builder, and the
 * huge ball shares the recipe in Ball with the little ones. GymLevels takes its bounds from Width
 * and CatRescue its swing points from WireHeight, so a change to either reaches beyond the
 * scenery.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What stays while the levels come and go: a mulberry field, a ball of yarn as big as a house, and wires with swallows on them.</summary>
internal sealed class GymSet
{
    /// <summary>From the left end of a level to its right one.</summary>
    public const float Width = 56;

    /// <summary>Of the wires, from which the heroes swing.</summary>
    public const float WireHeight = 7.5f;

    private const float WireDepth = 2.6f;
    private const float YarnRadius = 5.2f;

    /// <summary>
    /// Must stay above Field: static fields are set in the order of the text, and Field reads this
    /// one for its farthest hills.
    /// </summary>
    private static readonly Color Backdrop = Color.FromHex("F3C9D6");

    private static readonly Landscape Field = new()
    {
        Ground = Color.FromHex("B5688A"),
        Hills = [Color.FromHex("DB8FAE"), Color.FromHex("E6AAC2"), Backdrop],
        OnPegs = [PegFolk.Snail],
        Tall = Trees.Blossoming,
        Middle = [Ball("Lime ball", 0.75f, Bright.Lime), Ball("Cream ball", 0.55f, AcademyRooms.Cream), .. Plants.Bushes],
        Small = [Ball("Little ball", 0.3f, Bright.Tangerine), .. Plants.Tulips, .. Plants.Daisies],
        Light = Lights.Day with
        {
            SkyTop = Color.FromHex("F59AB4"),
            SkyBottom = Color.FromHex("FFF0D2"),
            Haze = Color.FromHex("FBDCDC"),
            Above = Color.FromHex("EBD0DC"),
            Below = Color.FromHex("B88C98"),
            Clouds = AcademyRooms.Cream,
        },
    };

    /// <summary>
    /// Its radius is over 1, so Ball puts its middle at the origin, and the needles are measured
    /// from there.
    /// </summary>
    private static readonly Model HugeBall = Ball("Ball of yarn", YarnRadius, Bright.Lime, make =>
    {
        // Two needles, and the end that somebody has lost.
        make.Rod(new Vector3(-5.4f, 7.4f, 2), new Vector3(3, -2, 0), 0.2f, Bright.Tangerine);
        make.Ball(0.5f, new Vector3(-5.4f, 7.4f, 2), Bright.Tangerine);
        make.Rod(new Vector3(5, 7.8f, 2), new Vector3(-3, -2, 0), 0.2f, AcademyRooms.Cream);
        make.Ball(0.5f, new Vector3(5, 7.8f, 2), AcademyRooms.Cream);
        // The end drops to y -4.4. With the ball's middle set at 4.4, that is just on the ground.
        make.Tube([new(-4, -3.2f, -2.8f), new(-6.4f, -4.4f, -4), new(-8, -4.4f, -5.4f), new(-10.5f, -4.4f, -4.6f), new(-12, -4.4f, -6)],
            0.17f, Bright.Lime);
    });

    private static readonly Model Wires = new("Wires", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        const float half = Width / 2 + 10;
        const float span = 9;
        // Posts from x -38 to 34, nine in all. Each brings the wire to the next, so the last wire
        // ends at 43 without a post, far outside the level's end at 28.
        for (float x = -half; x < half; x += span)
        {
            make.Can(0.34f, 0.14f, new Vector3(x, 0, WireDepth), Bright.Lime);
            make.Rod(new Vector3(x, 0, WireDepth), new Vector3(x, WireHeight + 0.5f, WireDepth), 0.13f, AcademyRooms.Cream, 0.1f);
            make.Rod(new Vector3(x - 0.5f, WireHeight + 0.1f, WireDepth), new Vector3(x + 0.5f, WireHeight + 0.1f, WireDepth), 0.09f, Bright.Lime);
            make.Ball(0.2f, new Vector3(x, WireHeight + 0.6f, WireDepth), Bright.Tangerine);
            // Sags from 7.6 at the posts to 7.15 halfway.
            make.Tube([new(x, WireHeight + 0.1f, WireDepth), new(x + span / 2, WireHeight - 0.35f, WireDepth),
                new(x + span, WireHeight + 0.1f, WireDepth)], 0.04f, Bright.Ink);
        }
    });

    /// <summary>Mats to land on, and the yarn that has run through the whole field: it leads from the door to the ball and on.</summary>
    private static readonly Model Floor = new("Mats and yarn", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        Color mat = Color.FromHex("E58BAA");
        for (int i = -3; i <= 3; i++)
        {
            // Seven mats from x -25.5 to 22.5. They lie a little above the ground, and the star a
            // little above the mat, so that the surfaces don't flicker through each other.
            var middle = new Vector3(i * 8 - 1.5f, 0.016f, -0.6f);
            Rugs.Add(make, new Vector2(3, 1.43f), middle, mat, Color.Lerp(mat, AcademyRooms.Cream, 0.55f));
            make.Lying(Outlines.Star(0.95f, 5, 0.5f), middle + new Vector3(0, 0.012f, 0), Color.Lerp(mat, AcademyRooms.Cream, 0.35f));
        }

        const float half = Width / 2 + 8;
        List<Vector3> thread = [];
        for (float x = -half; x <= half; x += 0.5f)
        {
            // The swing in x changes by at most 0.77 for each unit of x, so the thread winds but
            // never runs backwards. Its height is a trace more than its radius of 0.085, which
            // lays it on the ground.
            thread.Add(new Vector3(x + 0.7f * MathF.Sin(x * 1.1f), 0.09f, 2.1f + 0.55f * MathF.Sin(x * 0.8f)));
        }

        make.Tube([.. thread], 0.085f, Bright.Lime, steps: 2);
    });

    private GymSet(Scene scene)
    {
        Ground = Field.AddTo(scene, Width, seed: 11);
        Floor.AddTo(scene, default);
        // Keeps plants out from x -1 to 11, where the ball stands around x 5, and out of the strip
        // in front.
        IReadOnlyList<SceneObject> growing = Field.Plant(scene, Width, seed: 4, static at => at.Y > 5.8f && MathF.Abs(at.X - 5) > 6);
        foreach (SceneObject thing in growing)
        {
            thing.AnswerTouch("sfx_leaves", swing: 8);
        }

        // With a radius of 5.2 around a height of 4.4, the ball sinks 0.8 into the ground.
        Yarn = HugeBall.AddTo(scene, new Vector3(5, 4.4f, 15));
        // The radius of the core; the outermost winding stands out a little beyond it.
        Yarn.Add<SphereCollider>(static ball => ball.Radius = YarnRadius);
        Yarn.AnswerTouch("sfx_boing", Particles.Stars, new Vector3(0, 1, -5), swing: 14);
        Wires.AddTo(scene, default);
        Door = AcademyDoors.ToHall.AddTo(scene, new Vector3(-7.4f, 0, 4.6f), -8);
        for (int i = 0; i < 7; i++)
        {
            // The remainder shifts them by 0, 0.8 or 1.6, so the gaps are 7.8, 7.8, then 5.4, and
            // the row doesn't look ruled.
            Swallow.AddTo(scene, new Vector3(-21.3f + i * 7 + i % 3 * 0.8f, WireHeight - 0.22f, WireDepth));
        }
    }

    /// <summary>With the collider on which one can stand.</summary>
    public SceneObject Ground { get; }

    public SceneObject Yarn { get; }

    public SceneObject Door { get; }

    public static GymSet AddTo(Scene scene) => new(scene);

    /// <summary>Wound in three directions, around its place.</summary>
    private static Model Ball(string name, float radius, Color yarn, Action<ModelBuilder>? more = null) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = radius > 1;
        // A small ball stands on the ground, sunk by a tenth of its radius. A large one is centred
        // on its origin, and whoever places it chooses the height.
        Vector3 middle = new(0, make.IsOffGround ? 0 : radius * 0.9f, 0);
        make.Ball(radius, middle, Color.Lerp(yarn, Bright.Ink, 0.18f));
        Color light = Color.Lerp(yarn, Color.White, 0.2f);
        // Even the innermost winding shows: 0.95 plus the yarn's own 0.062 is 1.012 of the core's
        // radius.
        foreach ((Vector3 turn, Color color, float layer) in (ReadOnlySpan<(Vector3, Color, float)>)[(new(70, 0, 20), yarn, 0.95f),
            (new(15, 0, -50), light, 1), (new(-35, 30, 60), yarn, 1.05f)])
        {
            // Each winding lies on the one before it.
            float reach = radius * layer;
            make.Within(middle, turn, () =>
            {
                for (int i = -3; i <= 3; i++)
                {
                    float height = i * 0.13f * radius;
                    // Pythagoras keeps each ring on the sphere: for radius 1, layer 1 and i = 3
                    // the height is 0.39 and the ring 0.92 wide from its middle. The height stays
                    // below even the smallest reach, 0.95, so the root is of a positive number.
                    float around = MathF.Sqrt(reach * reach - height * height);
                    make.Tube(Rings.Level(around, height, 16), radius * 0.062f, color, steps: 2);
                }
            });
        }

        // Runs after the windings, outside their turns, so extras use the model's own axes.
        more?.Invoke(make);
    });
}
