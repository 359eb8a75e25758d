/*
 * Holds the models of the airlock corner and the measures they share. Width and Height set the
 * opening, and the leaves, the frame, the mat and the sliding distance in AirlockCorner are worked
 * out from them. The room side of each model is at negative z, which is where lamps, portholes and
 * the tilted button face.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>A doorway into space, its two leaves, and the button that nobody can leave alone.</summary>
internal static class AirlockLook
{
    public const float Width = 3.3f;
    public const float Height = 3.7f;

    /// <summary>Of the wall that belongs to it: from the great window's on.</summary>
    public const float WallWidth = 5.5f;

    private const float WallHeight = 11;

    public static readonly Model Doorway = new("Airlock", make =>
    {
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
        make.UnseenSide = Vector3.UnitZ;
        make.Finish = Finish.Dull;
        // What remains of the wall on either side of the opening: (5.5 - 3.3) / 2 = 1.1. Two such
        // strips and the piece above the opening, 11 - 3.7 = 7.3 high, leave the hole free.
        float jamb = (WallWidth - Width) / 2;
        Wall(-WallWidth / 2, 0, jamb, WallHeight);
        Wall(Width / 2, 0, jamb, WallHeight);
        Wall(-Width / 2, Height, Width, WallHeight - Height);
        make.Finish = Finish.Shiny;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.42f, Height + 0.2f, 0.6f), new Vector3(side * (Width / 2 + 0.14f), 0, -0.12f), StationLook.Cream, round: 0.12f);
            for (int i = 0; i < 5; i++)
            {
                // Five stripes, from 0.35 up to 3.23 in steps of 0.72. They are 0.02 wider and
                // deeper than the post, so they stand out from it and the faces don't flicker.
                make.Block(new Vector3(0.44f, 0.3f, 0.62f), new Vector3(side * (Width / 2 + 0.14f), 0.35f + i * 0.72f, -0.12f),
                    StationLook.Coral, round: 0.04f);
            }
        }

        // The posts reach 1.65 + 0.14 + 0.21 = 2 to each side, and the beam 2.1, so it juts out a
        // little over both.
        make.Block(new Vector3(Width + 0.9f, 0.5f, 0.66f), new Vector3(0, Height, -0.12f), StationLook.Coral, round: 0.14f);
        make.Finish = Finish.Glowing;
        foreach (int i in (ReadOnlySpan<int>)[-1, 0, 1])
        {
            make.Ball(0.13f, new Vector3(i * 0.9f, Height + 0.26f, -0.46f), Calm.LampLight);
        }

        // Stretches a flat sheet, whose coordinates run from 0 to 1, over the rectangle that
        // begins at left and bottom.
        void Wall(float left, float bottom, float width, float height) =>
            make.Sheet(at => new Vector3(left + at.X * width, bottom + at.Y * height, 0), 1, 1, StationLook.Wall);
    });

    /// <summary>Its inner edge is at its right.</summary>
    public static readonly Model Leaf = new("Airlock door", make =>
    {
        // Half the opening, 1.65. The panel's middle lies at minus half of that, so the leaf spans
        // x from -1.65 to 0, and its origin is the edge where the two leaves meet. AirlockCorner
        // relies on this when it mirrors the right one.
        float half = Width / 2;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Block(new Vector3(half, Height, 0.16f), new Vector3(-half / 2, 0, 0), StationLook.Sunshine, round: 0.05f);
        make.Block(new Vector3(0.12f, Height, 0.2f), new Vector3(-0.06f, 0, 0), Bright.Ink, round: 0.03f);
        // The ring and the dark pane behind it share one centre, as a porthole; they must be moved
        // together.
        make.Tube([.. Rings.Upright(0.42f, 20).Select(static point => point + new Vector3(-0.86f, 2.35f, -0.1f))],
            0.09f, StationLook.Cream, steps: 2);
        make.Can(0.4f, 0.05f, new Vector3(-0.86f, 2.35f, -0.08f), Color.FromHex("33257A"), new Vector3(-90, 0, 0), round: 0.01f);
        make.Block(new Vector3(1.2f, 0.2f, 0.08f), new Vector3(-0.86f, 1.1f, -0.08f), StationLook.Coral, round: 0.03f);
        make.Obstacle(new Vector3(half, Height, 0.2f), new Vector3(-half / 2, 0, 0));
    });

    /// <summary>
    /// Has no coloured cap of its own: Ready and Busy are separate models, so that they can be
    /// switched.
    /// </summary>
    public static readonly Model Post = new("Airlock button", make =>
    {
        make.Can(0.42f, 0.12f, default, StationLook.Coral, round: 0.05f);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, 0.9f, 0), 0.16f, StationLook.Cream, 0.13f);
        make.Within(new Vector3(0, 0.92f, 0), new Vector3(-38, 0, 0), () => make.Can(0.5f, 0.2f, default, StationLook.Cream, round: 0.08f));
        make.Obstacle(new Vector3(0.8f, 1.2f, 0.8f), default);
    });

    /// <summary>It has been packed for years.</summary>
    public static readonly Model Trunk = new("Trunk", make =>
    {
        make.Block(new Vector3(1.15f, 0.5f, 0.62f), default, Bright.Teal, round: 0.09f);
        // Sticks out by 0.02 on every side of the trunk, which keeps the band from sinking into
        // its faces.
        make.Block(new Vector3(1.19f, 0.08f, 0.66f), new Vector3(0, 0.3f, 0), StationLook.Cream, round: 0.03f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.12f, 0.53f, 0.65f), new Vector3(side * 0.34f, 0, 0), StationLook.Coral, round: 0.04f);
        }

        make.Cutout(Outlines.Star(0.11f), 0.04f, new Vector3(0, 0.17f, -0.32f), StationLook.Sunshine, round: 0.02f);
        make.Spot("Seat", new Vector3(0, 0.5f, -0.08f));
        make.Obstacle(new Vector3(1.15f, 0.5f, 0.62f), default);
    });

    /// <summary>
    /// The same cap at two heights: 0.24 when ready and 0.1 when busy, so the button looks pushed
    /// in as well as changing colour.
    /// </summary>
    public static readonly Model Ready = Cap("Ready", Bright.Leaf, height: 0.24f);
    public static readonly Model Busy = Cap("Busy", Bright.Cherry, height: 0.1f);

    /// <summary>Arrows that lead to the door.</summary>
    public static readonly Model Mat = new("Airlock mat", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);
        // The arrows lie at 0.016, just above this sheet at 0.01, so that the two don't flicker
        // through each other.
        make.Lying(Outlines.Rectangle(Width + 0.6f, 2.4f), new Vector3(0, 0.01f, 0), StationLook.Coral);
        foreach (int i in (ReadOnlySpan<int>)[-1, 0, 1])
        {
            // A chevron with its tip at +0.4, towards the door. Each is 0.68 wide and they stand
            // 1.05 apart, so 0.37 of the mat shows between them.
            make.Lying([new(-0.34f, -0.3f), new(0, 0.1f), new(0.34f, -0.3f), new(0.34f, 0), new(0, 0.4f), new(-0.34f, 0)],
                new Vector3(i * 1.05f, 0.016f, 0), StationLook.Cream);
        }
    });

    /// <summary>
    /// The tilt of -38 has to match the head of Post, and the position lies about at that head's
    /// top: 0.92 + 0.2 * cos 38° is roughly 1.08.
    /// </summary>
    private static Model Cap(string name, Color color, float height) => new(name, make =>
        make.Within(new Vector3(0, 1.07f, -0.1f), new Vector3(-38, 0, 0), () => make.Can(0.34f, height, default, color, round: 0.07f)));
}
