/*
 * Furnishes a tea room: a laid cloth, three saucers in a row, a teapot, sugar, plates, macaroons
 * and sweets around them. The models are static recipes, shared by every set, and only the private
 * constructor puts them into a scene; AddTo is the way to it. Touch answers are given as things
 * are placed, so their offsets have to fit the shapes described higher up. Floor and WayOut are
 * kept for the caller, and Places tells where the cups belong, in the same spots as the saucers.
 */
using Bravonauts.InView;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The greedy house's tea room: whoever comes in is as small as a lump of sugar.</summary>
internal sealed class CupsSet
{
    /// <summary>How much higher than its place it is in a saucer.</summary>
    public static readonly Vector3 OnSaucer = new(0, 0.055f, 0);

    private const float Depth = 8;
    /// <summary>
    /// What hangs or stands at the back wall is placed from here, a quarter in front of it at 7.75,
    /// so that it doesn't sink into the wall.
    /// </summary>
    private const float Back = Depth - 0.25f;

    private static readonly Color Wall = Color.FromHex("3A817B");
    private static readonly Color Glaze = Color.FromHex("5FB3AC");

    /// <summary>
    /// Three flat layers, each a little higher than the last (0.014, 0.02, 0.026), since shapes in
    /// one plane would flicker through each other. The pink ellipse is smaller than the pale one
    /// and leaves a border of 0.4 at the sides and 0.35 in front and behind.
    /// </summary>
    private static readonly Model Cloth = new("Tablecloth", make =>
    {
        const int Corners = 72;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Lying(Outlines.Ellipse(7.6f, 4.6f, Corners), new Vector3(0, 0.014f, 0.9f), TreatLook.Candlelight);
        make.Lying(Outlines.Ellipse(7.2f, 4.25f, Corners), new Vector3(0, 0.02f, 0.9f), Color.FromHex("E58A8E"));
        // Spreads 26 dots along an ellipse inside the pink one. The first has sine 0 and cosine 1
        // and lies at x 0, z 0.9 + 3.85 = 4.75. The 0.9 is the centre of both ellipses and has to
        // move with them.
        for (int i = 0; i < 26; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 26);
            make.Lying(Outlines.Circle(0.16f, 16), new Vector3(sine * 6.7f, 0.026f, 0.9f + cosine * 3.85f), TreatLook.Candlelight);
        }
    });

    private static readonly Model Saucer = new("Saucer", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Can(1.02f, 0.035f, new Vector3(0, 0.02f, 0), TreatLook.Pumpkin, round: 0.015f);
        // Narrower but a little taller than the disc below it, so the cream shows on top and a rim
        // of 0.12 stays orange.
        make.Can(0.9f, 0.04f, new Vector3(0, 0.02f, 0), Bright.Cream, round: 0.015f);
    });

    private static readonly Model Teapot = new("Teapot", make =>
    {
        make.Belly([new(0.9f, 0), new(1.48f, 0.62f), new(1.6f, 1.26f), new(1.22f, 2.04f), new(0.7f, 2.38f)], default, Glaze);
        make.Tube([new(1.3f, 0.8f, 0), new(2.1f, 1, 0), new(2.3f, 1.9f, 0), new(2.75f, 2.3f, 0)], 0.3f, Glaze, endRadius: 0.16f);
        make.Tube([new(-1.3f, 1.9f, 0), new(-2.2f, 1.9f, 0), new(-2.3f, 1, 0), new(-1.4f, 0.7f, 0)], 0.16f, TreatLook.Candlelight);
        // The lid starts at 2.36, just under the pot's upper edge at 2.38, and is wider than the
        // opening (0.82 against 0.7), so no gap shows.
        make.Part("Lid", new Vector3(0, 2.36f, 0), lid =>
        {
            lid.Turned([new(0, 0), new(0.82f, 0), new(0.7f, 0.2f), new(0.2f, 0.36f), new(0, 0.36f)], default,
                TreatLook.Candlelight, round: 0.05f, sides: 30);
            lid.Ball(0.2f, new Vector3(0, 0.5f, 0), TreatLook.Pumpkin);
        });
        // Nine dots round the belly near its widest point. Each is flat and has to turn along with
        // its place: 360 / 9 = 40 degrees a step, so another number of dots needs another angle.
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 9);
            make.Ball(new Vector3(0.17f, 0.17f, 0.06f), new Vector3(sine * 1.57f, 1.2f, -cosine * 1.57f),
                TreatLook.Candlelight, new Vector3(0, -40 * i, 0));
        }
    });

    private static readonly Model Sugar = new("Lumps of sugar", make =>
    {
        make.Block(new Vector3(0.9f, 0.9f, 0.9f), new Vector3(-0.5f, 0, 0), Bright.White, new Vector3(0, 12, 0), round: 0.1f);
        make.Block(new Vector3(0.9f, 0.9f, 0.9f), new Vector3(0.55f, 0, 0.1f), Bright.Cream, new Vector3(0, -16, 0), round: 0.1f);
        // Raised by 0.9, exactly the height of a lump, so it rests on the other two.
        make.Block(new Vector3(0.9f, 0.9f, 0.9f), new Vector3(0, 0.9f, 0), Bright.White, new Vector3(0, 30, 0), round: 0.1f);
    });

    private static readonly Model Plates = new("Plates on a shelf", make =>
    {
        make.IsOffGround = true;
        make.Block(new Vector3(6.4f, 0.16f, 0.7f), default, Bright.Toffee, round: 0.05f);
        Color[] colors = [TreatLook.Pumpkin, Glaze, TreatLook.Candy, TreatLook.Candlelight];
        for (int i = 0; i < colors.Length; i++)
        {
            // Centres four plates on the shelf at x -2.325, -0.775, 0.775 and 2.325. The outermost
            // reach 2.325 + 0.74 = 3.065, just within the shelf's half width of 3.2. The turn of
            // -80 degrees stands them nearly upright, leaning a little. Another plate needs a new
            // 1.5 and a longer shelf.
            make.Within(new Vector3((i - 1.5f) * 1.55f, 0.85f, 0.1f), new Vector3(-80, 0, 0), () =>
            {
                make.Turned([new(0, 0), new(0.4f, 0), new(0.74f, 0.12f), new(0.7f, 0.16f), new(0.4f, 0.06f), new(0, 0.06f)], default,
                    colors[i], round: 0.02f, sides: 30);
                make.Can(0.36f, 0.02f, new Vector3(0, 0.05f, 0), Bright.Cream, round: 0.01f);
                // The dot takes the next plate's colour and so never matches its own plate; the
                // remainder brings the last one back to the first colour.
                make.Ball(new Vector3(0.16f, 0.03f, 0.16f), new Vector3(0, 0.07f, 0), colors[(i + 1) % colors.Length]);
            });
        }
    });

    /// <summary>Two halves and pink cream. They stand before the cups, so they are flat.</summary>
    private static readonly Model Macaroon = new("Macaroon", make =>
    {
        make.Turned([new(0, 0), new(0.5f, 0), new(0.64f, 0.1f), new(0.64f, 0.18f), new(0, 0.18f)], default, Glaze, round: 0.06f, sides: 28);
        // Starts at 0.17, just inside the lower half, which ends at 0.18. The upper half in turn
        // starts at 0.28, so no slit opens between the layers.
        make.Can(0.58f, 0.12f, new Vector3(0, 0.17f, 0), TreatLook.Candy, round: 0.05f);
        make.Turned([new(0, 0), new(0.64f, 0), new(0.64f, 0.08f), new(0.46f, 0.24f), new(0, 0.3f)], new Vector3(0, 0.28f, 0),
            Glaze, round: 0.06f, sides: 28);
        // Just wider than the macaroon itself, which measures 2 * 0.64 = 1.28 across. Change both
        // together.
        make.Obstacle(new Vector3(1.3f, 0.5f, 1.3f), default);
    });

    /// <summary>For somebody who is larger than all here.</summary>
    private static readonly Model Spoon = new("Teaspoon", make =>
    {
        make.CastsShadow = false;
        make.Ball(new Vector3(0.58f, 0.1f, 0.4f), new Vector3(-1.3f, 0.1f, 0), Bright.Honey);
        // Smaller than the honey-coloured ball but reaching higher, so it shows as the bright
        // hollow of the spoon.
        make.Ball(new Vector3(0.46f, 0.06f, 0.3f), new Vector3(-1.3f, 0.17f, 0), Bright.Sun);
        make.Tube([new(-0.8f, 0.1f, 0), new(0.2f, 0.16f, 0), new(1.3f, 0.1f, 0)], 0.085f, Bright.Honey, endRadius: 0.12f);
        make.Ball(new Vector3(0.22f, 0.1f, 0.2f), new Vector3(1.4f, 0.1f, 0), Bright.Honey);
    });

    private CupsSet(Scene scene)
    {
        Floor = TreatLook.AddRoom(scene, Wall, Color.FromHex("8E3E58"), width: 24, height: 20, Depth);
        // With this lift the topmost layer of the cloth lies at 0.012 + 0.026 = 0.038, still below
        // the tops of the saucers.
        Cloth.AddTo(scene, new Vector3(0, 0.012f, 0));
        TreatLook.AddWallpaper(scene, Wall, Depth, Outlines.Heart(0.34f), Outlines.Circle(0.09f, 12));
        foreach (Vector3 place in Places)
        {
            Saucer.AddTo(scene, place);
        }

        WayOut = FoyerDoors.ToFoyer.AddTo(scene, new Vector3(-6.6f, 0, Back));
        SceneObject teapot = Teapot.AddTo(scene, new Vector3(5.9f, 0, 6), 160);
        // The smoke comes from just above the end of the spout, which is at (2.75, 2.3, 0) in the
        // model. Reshape the spout and this offset has to follow.
        teapot.AnswerTouch("sfx_tot_kettle", Particles.Smoke, new Vector3(2.75f, 2.4f, 0));
        Plates.AddTo(scene, new Vector3(0.9f, 2.5f, Back - 0.3f))
            .AnswerTouch("sfx_tot_cup_clinks", Particles.Sparkle, new Vector3(0, 1, -0.6f), swing: 2);
        Sugar.AddTo(scene, new Vector3(-3.4f, 0, 6.7f)).AnswerTouch("sfx_tot_cup_clinks", Particles.DustPuff, new Vector3(0, 1.6f, -0.6f));
        // Two strings that share the point (0, 6) in the middle, so they look like one garland
        // across the wall.
        Rooms.StringLights(new Vector3(-11, 5.6f, Back - 0.2f), new Vector3(0, 6, Back - 0.2f), 0.8f, 14).AddTo(scene, default);
        Rooms.StringLights(new Vector3(0, 6, Back - 0.2f), new Vector3(11, 5.6f, Back - 0.2f), 0.8f, 14).AddTo(scene, default);
        foreach ((Vector3 place, float turn) in (ReadOnlySpan<(Vector3, float)>)[(new(-5.3f, 0, -2.4f), 0), (new(5.5f, 0, -2), 30)])
        {
            SceneObject macaroon = Macaroon.AddTo(scene, place, turn);
            macaroon.AnswerTouch("sfx_boing_small", Particles.DustPuff, new Vector3(0, 0.5f, -0.5f));

            // Who stands before one of them has no room elsewhere, and there is the other.
            macaroon.Add<MayBeHidden>();
        }

        // Lies at 0.05 because the cloth is under it and reaches up to 0.038.
        Spoon.AddTo(scene, new Vector3(2.7f, 0.05f, -2.35f), -8).AnswerTouch("sfx_tot_cup_clinks", Particles.Sparkle, new Vector3(0, 0.4f, -0.3f));
        Sweets.Drop(scene, [new(-2.6f, 0, -6.4f), new(1.4f, 0, -6), new(3, 0, -7.6f), new(-0.6f, 0, -8), new(-2.4f, 0, -9.3f), new(1.4f, 0, -9.5f)]);
        KnittingSpider.AddTo(scene, new Vector3(-3.6f, 4.5f, 4));
    }

    /// <summary>Where the cups stand.</summary>
    public static IReadOnlyList<Vector3> Places { get; } = [new(-2.7f, 0, 0), new(0, 0, 0), new(2.7f, 0, 0)];

    public SceneObject Floor { get; }

    public SceneObject WayOut { get; }

    public static CupsSet AddTo(Scene scene) => new(scene);
}
