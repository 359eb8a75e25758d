/*
 * Builds the models of the drink, its straw and the lift cabin at the straw's foot. LiftCorner
 * puts them into the scene as separate objects, so that the lemonade can be scaled without its
 * glass. Look, Straw and Cabin are laid out from the straw's foot, and Look shifts itself by
 * Glass. Lemonade and Wall are laid out from the glass's own foot, so whoever places them adds
 * GlassPlace.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>A glass as high as a house. Its straw comes up through the roof, and the lift runs in it.</summary>
internal static class LemonadeGlass
{
    public const float GlassHeight = 5.5f;

    /// <summary>Of the straw, which is as wide as a lift.</summary>
    public const float StrawRadius = 1.08f;
    public const float DoorHeight = 2.45f;
    private const float DoorWidth = 1.5f;
    private const float StrawHeight = 6.1f;

    /// <summary>From the straw's foot to the glass.</summary>
    private static readonly Vector3 Glass = new(3.1f, 0, 1.1f);

    public static readonly Model Look = new("Lemonade glass", make =>
    {
        make.Within(Glass, default, () =>
        {
            make.Can(1.75f, 0.35f, default, Color.FromHex("BFE8FF"), round: 0.12f);
            AddSlice(make);
            make.Obstacle(new Vector3(3.4f, 3, 3), default);
        });
        make.Obstacle(new Vector3(2.2f, 3, 1.6f), new Vector3(0, 0, 0.3f));
    });

    /// <summary>Can sink when somebody drinks.</summary>
    public static readonly Model Lemonade = new("Lemonade", make =>
    {
        make.IsOffGround = true;
        // The outline starts and ends on the axis, so turning it gives a solid body. Its radius,
        // 1.66 at the foot and 2.02 at the top, stays just inside the wall, whose inner side runs
        // from 1.7 to 2.12.
        make.Turned([new(0, 0), new(1.66f, 0), new(2.02f, 4.3f), new(0, 4.3f)], default, Color.FromHex("FFD84A"), round: 0.12f, sides: 28,
            low: Color.FromHex("FF7AA8"));
        foreach ((float x, float y, float z, float size) in (ReadOnlySpan<(float, float, float, float)>)[(-0.7f, 4.2f, -0.9f, 0.5f),
            (0.5f, 4.15f, -1.1f, 0.44f), (1.1f, 4.2f, 0.2f, 0.5f)])
        {
            // The listed height is lowered by 0.6 of the size: the first block is 0.75 wide and
            // sits at 4.2 - 0.3 = 3.9. Taking the turn from x gives each its own angle: -21, 15
            // and 33.
            make.Block(new Vector3(size * 1.5f), new Vector3(x, y - size * 0.6f, z), Color.FromHex("E8F8FF"),
                new Vector3(14, 30 * x, 12), round: 0.1f);
        }
    });

    /// <summary>Around the lemonade, so that it is drawn after it.</summary>
    public static readonly Model Wall = new("Glass wall", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glass;
        // Up the outside and down the inside without touching the axis, so the shape stays hollow:
        // 0.08 thick at the foot and 0.1 at the rim. The shift by 0.35 sets it on the base and
        // brings the rim to GlassHeight.
        make.Turned([new(1.78f, 0), new(2.22f, GlassHeight - 0.35f), new(2.12f, GlassHeight - 0.35f), new(1.7f, 0)],
            new Vector3(0, 0.35f, 0), Color.White, round: 0.04f, sides: 28);
    });

    public static readonly Model Straw = new("Giant straw", make =>
    {
        make.IsOffGround = true;
        const float stripe = 0.5f;
        for (int i = 0; DoorHeight + 0.35f + i * stripe < StrawHeight; i++)
        {
            make.Can(StrawRadius, stripe, new Vector3(0, DoorHeight + 0.35f + i * stripe, 0),
                i % 2 == 0 ? TowerLook.Pink : Bright.White, round: 0.02f);
        }

        // The bend, and down into the glass.
        Vector3 top = new(0, StrawHeight + 0.15f, 0);
        // Each step goes 0.42 radians, about 24 degrees, round the bend and tilts the piece by the
        // same 24, so the pieces follow the curve. The last, at 3.36 radians, is some 3.06 to the
        // side and 1.2 back, close to Glass, and has narrowed from 1.08 to 0.52.
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 0.42f);
            Vector3 at = top + new Vector3((1 - cosine) * 1.55f, sine * 1.05f, i * 0.15f);
            make.Can(StrawRadius - i * 0.07f, 0.64f, at, i % 2 == 0 ? TowerLook.Pink : Bright.White, new Vector3(0, 0, -i * 24), round: 0.05f);
        }
    });

    /// <summary>What one sees behind the doors, and the frame around them.</summary>
    public static readonly Model Cabin = new("Lift cabin", make =>
    {
        const float front = -StrawRadius - 0.06f;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(StrawRadius * 2, DoorHeight + 0.35f, 0.12f), new Vector3(0, 0, 0.75f), Color.FromHex("FFF0B8"));
        make.Can(StrawRadius, 0.04f, default, TowerLook.Violet, round: 0.01f);
        make.Can(StrawRadius, 0.1f, new Vector3(0, DoorHeight + 0.28f, 0), Color.FromHex("FFF0B8"), round: 0.02f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.1f, DoorHeight + 0.3f, 1.8f), new Vector3(side * (StrawRadius - 0.06f), 0, -0.1f), Color.FromHex("FFDFA0"));
        }

        make.Finish = Finish.Shiny;
        make.Cutout(Outlines.Gateway(2.5f, DoorHeight + 0.5f, DoorWidth, DoorHeight), 0.2f, new Vector3(0, (DoorHeight + 0.5f) / 2, front),
            TowerLook.Cyan, round: 0.05f);
        make.Block(new Vector3(1.9f, 0.06f, 0.5f), new Vector3(0, 0, front - 0.3f), TowerLook.Lemon, round: 0.03f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // LiftCorner finds the leaves by these names. Each has its origin at the outer edge of
            // the doorway, 0.75 from the middle, and its body reaches inwards from there, so
            // scaling its width draws it back towards the frame.
            make.Part(side < 0 ? "Left leaf" : "Right leaf", new Vector3(side * DoorWidth / 2, 0, front + 0.14f), leaf =>
            {
                float middle = -side * DoorWidth / 4;
                leaf.Block(new Vector3(DoorWidth / 2 - 0.01f, DoorHeight - 0.05f, 0.08f), new Vector3(middle, 0, 0), TowerLook.Pink, round: 0.02f);
                leaf.Block(new Vector3(0.1f, 0.5f, 0.08f), new Vector3(-side * (DoorWidth / 2 - 0.14f), 1, -0.05f), TowerLook.Lemon, round: 0.03f);
                leaf.Cutout(Outlines.Circle(0.2f, 18), 0.05f, new Vector3(middle, 1.75f, -0.04f), Color.FromHex("FFF6D0"), round: 0.02f);
            });
        }
    });

    /// <summary>One of the two signs over the doors: an arrow that is dark, waits or has come.</summary>
    public static Model Arrow(string name, int way, Color color, bool shines) => new(name, make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = shines ? Finish.Glowing : Finish.Shiny;
        // A way of -1 turns the heights over: the tip at 0.2 goes to -0.2 and the arrow points
        // down.
        make.Cutout([new(-0.24f, -0.16f * way), new(0, 0.2f * way), new(0.24f, -0.16f * way)], 0.1f, default, color, round: 0.03f);
    });

    public static Vector3 GlassPlace => Glass;

    /// <summary>On the rim.</summary>
    private static void AddSlice(ModelBuilder make) => make.Within(new Vector3(1.95f, GlassHeight + 0.15f, -0.9f), new Vector3(0, -24, -14), () =>
    {
        make.Cutout(Outlines.Circle(1, 30), 0.24f, default, Color.FromHex("FFC928"), round: 0.06f);
        make.Cutout(Outlines.Circle(0.84f, 30), 0.27f, default, Color.FromHex("FFF3B0"), round: 0.03f);
        for (int i = 0; i < 8; i++)
        {
            make.Within(default, new Vector3(0, 0, i * 45),
                () => make.Cutout([new(-0.2f, 0.72f), new(0.2f, 0.72f), new(0, 0.16f)], 0.32f, default,
                    Color.FromHex("FFDE5A"), round: 0.04f));
        }
    });
}
