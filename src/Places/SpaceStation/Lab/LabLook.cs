/*
 * Describes the shapes of the machine, its buttons, badges, holes and bricks as models that are
 * built from code. LabCorner places them and finds some of their pieces again by name, through the
 * spots and the constants Details and Drop. Measures are shared as well: Ledge and SlotWidth shape
 * the machine here and position the slots there, so a change to either moves both. The front of
 * each model looks towards negative z.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>The brick machine and what belongs to it. What gets its colour later is white; its parts called "Details" keep theirs.</summary>
internal static class LabLook
{
    /// <summary>
    /// Used by the bricks here and by the toys in LabToys; both have to use this same name for the
    /// part that keeps its colours.
    /// </summary>
    public const string Details = "Details";

    /// <summary>On the badge of the slot that takes the colour.</summary>
    public const string Drop = "Drop";

    /// <summary>Where bricks lie that go in, and how far apart.</summary>
    public const float Ledge = 0.97f;
    /// <summary>
    /// Also the width of a slot's drop zone, so it must stay wider than a brick, which is 0.62.
    /// </summary>
    public const float SlotWidth = 1.2f;

    /// <summary>
    /// Height of the casing's upper side: the block starts at 0.8 and is Top - 0.8 high. Stand,
    /// ring and lamps are measured from here and move along with it.
    /// </summary>
    private const float Top = 1.95f;

    private static readonly Color Casing = Color.FromHex("5FC8C2");
    private static readonly Color Dark = Color.FromHex("3A3360");

    /// <summary>The spot "Stand" is where it shows what it makes.</summary>
    public static readonly Model Machine = new("Brick machine", make =>
    {
        make.Block(new Vector3(3.9f, 0.9f, 1.3f), new Vector3(0, 0, -0.1f), StationLook.Cream, round: 0.12f);
        make.Block(new Vector3(3.8f, Top - 0.8f, 1), new Vector3(0, 0.8f, 0.1f), Casing, round: 0.14f);
        // Placed by its underside: 0.12 below Ledge and 0.12 thick, so its upper side is exactly
        // at Ledge, where bricks rest.
        make.Block(new Vector3(4, 0.12f, 0.62f), new Vector3(0, Ledge - 0.12f, -0.55f), StationLook.Coral, round: 0.05f);
        for (int i = -1; i <= 1; i++)
        {
            // A mouth with a lip.
            var mouth = new Vector3(i * SlotWidth, Ledge + 0.36f, -0.4f);
            make.Cutout(Outlines.Rectangle(0.86f, 0.66f), 0.06f, mouth, StationLook.Cream, round: 0.05f);
            // The dark opening is 0.72 by 0.52, just enough for a brick of 0.62 by about 0.45. It
            // sits 0.02 further forward than the lip, or the lip would cover it.
            make.Cutout(Outlines.Rectangle(0.72f, 0.52f), 0.07f, mouth + new Vector3(0, 0, -0.02f), Dark, round: 0.03f);
            make.Ball(0.07f, new Vector3(i * SlotWidth, 0.45f, -0.76f), StationLook.Sunshine);
        }

        // The stand, framed like a mirror in a fairground.
        make.Can(0.72f, 0.16f, new Vector3(0, Top, 0.25f), StationLook.Coral, round: 0.05f);
        make.Can(0.58f, 0.1f, new Vector3(0, Top + 0.14f, 0.25f), StationLook.Cream, round: 0.04f);
        make.Tube([.. Rings.Upright(1.12f, 30).Select(static point => point + new Vector3(0, Top + 0.95f, 0.67f))],
            0.1f, StationLook.Coral, steps: 2);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 1.65f, Top - 0.1f, 0.3f), new(side * 1.7f, Top + 0.4f, 0.4f), new(side * 1.6f, Top + 1.1f, 0.55f),
                new(side * 1.16f, Top + 1.3f, 0.65f)], 0.13f, StationLook.Leaf);
        }

        // Comes after the casing and before the lamps. Shapes that shouldn't glow belong above
        // this line.
        make.Finish = Finish.Glowing;
        for (int i = 0; i < 12; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 12);
            // The lamps follow the ring's own circle, radius 1.12 round Top + 0.95. The half step
            // puts the first at 15 degrees and the others 30 apart, so none sits at the very top
            // or bottom.
            make.Ball(0.075f, new Vector3(sine * 1.12f, Top + 0.95f + cosine * 1.12f, 0.56f), Calm.LampLight);
        }

        // 0.1 above the upper plate, which ends at Top + 0.24. LabCorner looks this spot up by
        // name to hang the toy on it, and fails without it.
        make.Spot("Stand", new Vector3(0, Top + 0.34f, 0.25f));
        make.Obstacle(new Vector3(3.9f, Top, 1.2f), default);
    });

    /// <summary>Points to the right.</summary>
    public static readonly Model Arrow = new("Arrow button", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Can(0.3f, 0.12f, default, StationLook.Sunshine, new Vector3(-90, 0, 0), round: 0.05f);
        make.Cutout([new(-0.1f, -0.16f), new(0.17f, 0), new(-0.1f, 0.16f)], 0.05f, new Vector3(0, 0, -0.13f), StationLook.Coral, round: 0.02f);
    });

    public static readonly Model ButtonPost = new("Great button's post", make =>
    {
        make.Can(0.36f, 0.1f, default, StationLook.Cream);
        make.Rod(default, new Vector3(0, 0.95f, 0), 0.13f, Casing);
        make.Can(0.46f, 0.14f, new Vector3(0, 0.92f, 0), StationLook.Cream, new Vector3(-24, 0, 0), round: 0.05f);
        make.Spot("Button", new Vector3(0, 1.04f, -0.05f));
    });

    /// <summary>Takes on a colour.</summary>
    public static readonly Model Button = new("Great button", make =>
    {
        make.IsOffGround = true;
        // Tilted by the same 24 degrees as the plate on the post, so that it lies flat on it.
        make.Within(default, new Vector3(-24, 0, 0),
            () => make.Turned([new(0, 0), new(0.35f, 0), new(0.33f, 0.12f), new(0.2f, 0.2f), new(0, 0.22f)], default,
                Color.White, round: 0.05f, sides: 22));
    });

    /// <summary>What each slot takes: paint, sparks, and sound.</summary>
    public static readonly Model[] Badges =
    [
        Badge("Paint badge", static badge =>
        {
            // A part of its own, because the colour holder needs a renderer that covers the drop
            // and not the plate.
            badge.Part(Drop, default,
                static drop => drop.Cutout([new(0, 0.2f), new(0.09f, 0.03f), new(0.13f, -0.07f), new(0.08f, -0.17f), new(-0.08f, -0.17f),
                    new(-0.13f, -0.07f), new(-0.09f, 0.03f)], 0.05f, new Vector3(0, 0.28f, -0.1f), Color.White, round: 0.02f));
        }),
        Badge("Spark badge", static badge =>
            badge.Cutout(Outlines.Star(0.2f), 0.05f, new Vector3(0, 0.27f, -0.1f), StationLook.Sunshine, round: 0.02f)),
        Badge("Sound badge", static badge =>
        {
            badge.Ball(new Vector3(0.08f, 0.06f, 0.03f), new Vector3(-0.06f, 0.17f, -0.1f), Bright.Pink, new Vector3(0, 0, 20));
            badge.Rod(new Vector3(0.01f, 0.18f, -0.1f), new Vector3(0.01f, 0.43f, -0.1f), 0.024f, Bright.Pink);
            badge.Rod(new Vector3(0.01f, 0.43f, -0.1f), new Vector3(0.13f, 0.35f, -0.1f), 0.03f, Bright.Pink);
        }),
    ];

    /// <summary>Rings of light that rise round a new toy.</summary>
    public static readonly Model Hologram = new("Rings of light", make =>
    {
        (make.IsOffGround, make.CastsShadow, make.Finish) = (true, false, Finish.Glowing);
        for (int i = 0; i < 3; i++)
        {
            // From the lowest ring to the highest the radius shrinks from 0.78 to 0.73 and 0.68,
            // at heights of 0.08, 0.44 and 0.8.
            make.Tube(Rings.Level(0.78f - i * 0.05f, 0.08f + i * 0.36f, 26), 0.035f, i == 1 ? StationLook.Sunshine : Casing, steps: 1);
        }
    });

    /// <summary>
    /// Kept apart from the hole, since the hole's width is scaled down to nothing while the rim has
    /// to stay round.
    /// </summary>
    public static readonly Model HoleRim =
        new("Hole's rim", static make => make.Tube(Rings.Level(0.62f, 0, 24), 0.045f, StationLook.Coral, steps: 1));

    /// <summary>
    /// Lifted by 0.012, or it would flicker in the same plane as the floor.
    /// </summary>
    public static readonly Model Hole = new("Hole", static make => make.Lying(Outlines.Circle(0.6f), new Vector3(0, 0.012f, 0), Dark));

    /// <summary>A brick with a sign on its front.</summary>
    public static Model Brick(string name, Vector2[] sign) => new(name, make =>
    {
        make.Block(new Vector3(0.62f, 0.38f, 0.36f), default, Color.White, round: 0.035f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The studs start at 0.37, a little inside the body, which is 0.38 high, so no gap
            // shows between them.
            make.Turned([new(0.1f, 0), new(0.1f, 0.08f), new(0, 0.08f)], new Vector3(side * 0.15f, 0.37f, 0), Color.White, round: 0.02f, sides: 16);
        }

        // Set just in front of the body, whose face is at -0.18, and outside the white part, so
        // the sign stays readable in any colour.
        make.Part(Details, default, front => front.Cutout(sign, 0.03f, new Vector3(0, 0.19f, -0.185f), StationLook.Cream, round: 0.01f));
    });

    private static Model Badge(string name, Action<ModelBuilder> sign) => new(name, make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(0.52f, 0.54f, 0.14f), default, StationLook.Cream, round: 0.05f);
        sign(make);
    });
}
