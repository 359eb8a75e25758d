/*
 * Builds the room and its furniture, and keeps hold of the pieces that the scene needs later. The
 * static models describe the shapes, and the private constructor, reached through AddTo, places
 * them once. Positions of the pumpkin, its pedestal, the pulp and the ball come from MirrorLayouts
 * and Beam.Depth, so they stay in line with the beams. The pulp and the treat are built from the
 * start but switched off, ready for the pumpkin's sequence to use in place of the full pumpkin.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>The room of the mirrors: dark enough for a beam, with a pumpkin on a cushion and a ball that scatters the light.</summary>
internal sealed class MirrorsSet
{
    private const float Width = 20;
    /// <summary>
    /// Also the z of the back wall. The door and the pulp are placed by subtracting a little from
    /// it, so they move along if the room gets deeper.
    /// </summary>
    private const float Depth = 6.5f;

    /// <summary>Dimmer than the rest of the house, so that the beam shines. Faces stay bright.</summary>
    private static readonly Color Wall = Color.FromHex("2C5F66");

    private static readonly Model Pedestal = new("Pedestal", make =>
    {
        make.Turned([new(0, 0), new(0.85f, 0), new(0.72f, 0.16f), new(0.42f, 0.3f), new(0.36f, 0.9f), new(0.66f, 1.12f), new(0.74f, 1.22f),
            new(0, 1.22f)], default, Color.FromHex("E8935A"), round: 0.05f, sides: 28, low: Color.FromHex("A8506A"));
        make.Finish = Finish.Dull;
        // The cushion's middle is at 1.3, a little above the column's top at 1.22, so it sinks
        // into the top and leaves no gap.
        make.Ball(new Vector3(0.78f, 0.17f, 0.62f), new Vector3(0, 1.3f, 0), Color.FromHex("7A4FB0"));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.1f, new Vector3(side * 0.76f, 1.28f, -0.2f), Bright.Sun);
        }

        // Keeps walkers out of the pedestal. The size is a little less than the foot's full width
        // of 1.7, so one can come close.
        make.Obstacle(new Vector3(1.5f, 1.4f, 1.2f), default);
    });

    /// <summary>Around its middle. Its cheeks are full of sweets.</summary>
    private static readonly Model Full = new("Pumpkin full of sweets", make =>
    {
        make.IsOffGround = true;
        // Nine ribs, 40 degrees apart, beginning at the back. The front, at 270 degrees, falls
        // between the ribs at 250 and 290, so the face is centred on a groove.
        for (int i = 0; i < 9; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 9 + MathF.PI / 2);
            make.Ball(new Vector3(0.42f, 0.68f, 0.42f), new Vector3(cosine * 0.5f, 0, sine * 0.46f), TreatLook.Pumpkin, low: Color.FromHex("D8551A"));
        }

        make.Tube([new(0, 0.55f, 0), new(0.03f, 0.84f, 0), new(0.17f, 0.98f, 0)], 0.1f, Bright.Leaf, endRadius: 0.07f);
        make.Finish = Finish.Glowing;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The face lies at about -0.85, where the front ribs bulge out most. Further back, the
            // ribs would swallow it.
            make.Cutout(Outlines.Ellipse(0.15f, 0.19f), 0.1f, new Vector3(side * 0.29f, 0.17f, -0.84f), TreatLook.Candlelight, round: 0.02f);
        }

        make.Cutout([new(-0.42f, -0.1f), new(-0.2f, -0.28f), new(0.2f, -0.28f), new(0.42f, -0.1f), new(0.16f, -0.14f), new(0.1f, -0.05f),
            new(-0.02f, -0.05f), new(-0.06f, -0.15f)], 0.1f, new Vector3(0, 0, -0.86f), TreatLook.Candlelight, round: 0.02f);
        make.Finish = Finish.Shiny;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Pupils stand further out than the eyes, at -0.91 against -0.84, and 0.02 further in,
            // which gives a slight squint.
            make.Ball(new Vector3(0.07f, 0.09f, 0.04f), new Vector3(side * 0.27f, 0.14f, -0.91f), Bright.Ink);
        }
    });

    /// <summary>A thick, lumpy blot with seeds in it. It runs down the wall, and a few drops have landed beside it.</summary>
    private static readonly Model Splat = new("Pumpkin pulp", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        foreach ((float x, float y, float size) in (ReadOnlySpan<(float, float, float)>)[(0, 0, 0.74f), (-0.52f, 0.26f, 0.42f),
            (0.5f, 0.36f, 0.46f), (0.62f, -0.2f, 0.34f), (-0.58f, -0.3f, 0.3f), (-0.06f, 0.62f, 0.32f)])
        {
            // Bigger blots are thicker too: a size of 0.74 gives 0.194 in depth, and 0.3 gives
            // 0.15. So they overlap as lumps and not as one flat disc.
            make.Ball(new Vector3(size, size * 0.92f, 0.12f + size * 0.1f), new Vector3(x, y, 0), TreatLook.Pumpkin);
        }

        // The length counts from the middle of the blot, not from where the run begins at -0.3. A
        // length of 1.5 therefore shows a run of 1.2, with a drop at its end.
        foreach ((float x, float length) in (ReadOnlySpan<(float, float)>)[(-0.4f, 0.95f), (0.04f, 1.5f), (0.46f, 0.8f)])
        {
            make.Tube([new(x, -0.3f, 0), new(x, -length, 0)], 0.08f, TreatLook.Pumpkin);
            make.Ball(new Vector3(0.11f, 0.15f, 0.11f), new Vector3(x, -length, 0), TreatLook.Pumpkin);
        }

        foreach ((float x, float y, float size) in (ReadOnlySpan<(float, float, float)>)[(-1.2f, 0.5f, 0.13f), (1.2f, 0.72f, 0.16f),
            (0.34f, 1.12f, 0.1f), (-1.06f, -0.22f, 0.08f)])
        {
            make.Ball(new Vector3(size, size, 0.08f), new Vector3(x, y, 0), TreatLook.Pumpkin);
        }

        foreach ((float x, float y, float turn) in (ReadOnlySpan<(float, float, float)>)[(-0.22f, -0.16f, 30), (0.26f, 0.1f, -50),
            (0.02f, -0.4f, 75), (0.56f, 0.3f, 10)])
        {
            // At -0.18 the seeds lie near the front of the pulp. Closer to 0 they would be hidden
            // inside it.
            make.Ball(new Vector3(0.05f, 0.085f, 0.03f), new Vector3(x, y, -0.18f), TreatLook.Candlelight, new Vector3(0, 0, turn));
        }
    });

    /// <summary>Leads back to the three doors.</summary>
    private static readonly Model Door = new("Back to the three doors", make =>
    {
        const float width = 1.7f;
        const float height = 2.8f;
        // The outline is centred, so it is lifted by half its height: 3 high with its middle at
        // 1.5 puts the foot on the floor. The panel below does the same with 2.8 and 1.4.
        make.Cutout(Outlines.Arched(width + 0.4f, height + 0.2f), 0.3f, new Vector3(0, height / 2 + 0.1f, 0.06f),
            TreatLook.Candlelight, round: 0.07f);
        make.Cutout(Outlines.Arched(width, height), 0.2f, new Vector3(0, height / 2, -0.08f), Color.FromHex("E0637E"), round: 0.05f,
            low: Color.FromHex("A8325F"));
        foreach ((int i, Color color) in (ReadOnlySpan<(int, Color)>)[(-1, Color.FromHex("C9546B")), (0, Color.FromHex("E8935A")),
            (1, Color.FromHex("3D6FA8"))])
        {
            // A pale arch with a smaller coloured one 0.04 in front of it, so the pale one shows
            // as a frame.
            make.Cutout(Outlines.Arched(0.4f, 0.72f), 0.08f, new Vector3(i * 0.48f, 1.6f, -0.2f), TreatLook.Candlelight, round: 0.03f);
            make.Cutout(Outlines.Arched(0.3f, 0.62f), 0.08f, new Vector3(i * 0.48f, 1.58f, -0.24f), color, round: 0.02f);
        }

        make.Ball(0.1f, new Vector3(0.62f, 0.95f, -0.26f), Bright.Sun);
        make.Obstacle(new Vector3(width + 0.4f, height + 0.1f, 0.4f), default);
    });

    /// <summary>Somebody likes it cosy: three candles that have dripped for years.</summary>
    private static readonly Model Candles = new("Candles", make =>
    {
        (float X, float Z, float Height)[] candles = [(-0.34f, 0.12f, 0.72f), (0.06f, 0.2f, 1.1f), (0.4f, -0.02f, 0.46f)];
        make.Turned([new(0, 0), new(0.7f, 0), new(0.8f, 0.12f), new(0.66f, 0.1f), new(0, 0.1f)], default,
            Color.FromHex("E8935A"), round: 0.03f, sides: 28);
        foreach ((float x, float z, float height) in candles)
        {
            // The candle starts at 0.08, just under the plate's top at 0.1, so its own top is at
            // height + 0.08. The flames further down start at height + 0.12, which leaves a small
            // gap for each.
            make.Can(0.17f, height, new Vector3(x, 0.08f, z), TreatLook.Candlelight, round: 0.05f, low: Color.FromHex("FF9CC8"));
            make.Tube([new(x - 0.1f, height + 0.02f, z - 0.12f), new(x - 0.11f, height - 0.2f, z - 0.15f)], 0.05f, TreatLook.Candlelight);
        }

        // The flames get a loop of their own because the finish changes here. In the loop above,
        // the wax of the second and third candle would glow as well.
        make.Finish = Finish.Glowing;
        foreach ((float x, float z, float height) in candles)
        {
            make.Turned([new(0, 0), new(0.06f, 0.05f), new(0.075f, 0.12f), new(0.03f, 0.24f), new(0, 0.3f)],
                new Vector3(x, height + 0.12f, z), Color.FromHex("FFD257"), round: 0.01f, sides: 14, low: Color.FromHex("FF9A3C"));
        }

        make.Obstacle(new Vector3(1.5f, 0.5f, 1.2f), default);
    });

    private static readonly Model Carpet = new("Carpet", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        foreach ((float size, Color color) in (ReadOnlySpan<(float, Color)>)[(1, Color.FromHex("C9546B")), (0.6f, Color.FromHex("E8935A")),
            (0.44f, Color.FromHex("FFF0D2")), (0.33f, Color.FromHex("E8935A"))])
        {
            // Smaller layers lie higher, from 0.008 for size 1 to about 0.035 for size 0.33, so
            // that they don't flicker through each other. Only the largest gets a border.
            Rugs.Add(make, new Vector2(5, 2.5f) * size, new Vector3(0, (1.2f - size) * 0.04f, 0), color, size == 1 ? TreatLook.Candlelight : null);
        }
    });

    /// <summary>
    /// Fills the properties, which have no setter and so keep their objects for good. Only what is
    /// needed outside is kept in one.
    /// </summary>
    private MirrorsSet(Scene scene)
    {
        Floor = TreatLook.AddRoom(scene, Wall, Color.FromHex("3F7F78"), Width, height: 26, depth: Depth);
        TreatLook.AddWallpaper(scene, Wall, Depth, Outlines.Star(0.17f),
            [new(0.02f, -0.14f), new(0.13f, -0.08f), new(0.16f, 0), new(0.13f, 0.08f), new(0.02f, 0.14f),
                new(0.07f, 0.05f), new(0.07f, -0.05f)]);
        foreach (Vector3 place in (ReadOnlySpan<Vector3>)[new(-5.1f, 0, -2.9f), new(5.2f, 0, -2.7f), new(-5.2f, 0, 5)])
        {
            // Turned towards the middle: x of -5.1 gives 25.5 degrees, and 5.2 gives -26. The two
            // in front, with negative z, are smaller so that they take up less of the view.
            SceneObject candles = Candles.AddTo(scene, place, place.X * -5, place.Z < 0 ? 0.72f : 1);
            candles.Shine(new Vector3(0, 1.2f, -0.3f), Color.FromHex("FFA84E"), reach: 4, strength: 0.8f, halo: 2);
            candles.AnswerTouch("sfx_tot_lantern", Particles.Sparkle, new Vector3(0, 1.2f, -0.3f));
        }

        // Where only tall windows look.
        foreach (Vector3 place in (ReadOnlySpan<Vector3>)[new(-1.6f, 0, -8.3f), new(1.9f, 0, -8.5f)])
        {
            // Turned more strongly for the small x, 32 and -38 degrees. No Shine here, so these
            // have glowing flames but cast no light on the room.
            Candles.AddTo(scene, place, place.X * -20, 0.75f).AnswerTouch("sfx_tot_lantern", Particles.Sparkle, new Vector3(0, 1.2f, -0.3f));
        }

        Sweets.Drop(scene, [new(0.2f, 0, -9.7f), new(2.9f, 0, -8.5f), new(-2.6f, 0, -8.7f)]);
        Carpet.AddTo(scene, new Vector3(0, 0.012f, 0.7f));
        WayOut = Door.AddTo(scene, new Vector3(-8, 0, Depth - 0.25f));
        Pedestal.AddTo(scene, new Vector3(MirrorLayouts.Pumpkin.X, 0, Beam.Depth + 0.7f)).AnswerTouch("sfx_boing_small");
        // The pumpkin is modelled around its middle, so its middle can be put right where the last
        // beam is aimed, only 0.7 further back.
        Vector3 cushion = new(MirrorLayouts.Pumpkin, Beam.Depth + 0.7f);
        Pumpkin = Full.AddTo(scene, cushion);
        Pumpkin.AnswerTouch("sfx_tot_house_ouch", swing: 9);
        // On the wall behind the pumpkin, 0.3 in front of it, and a little higher and to the
        // right.
        Pulp = Splat.AddTo(scene, new Vector3(MirrorLayouts.Pumpkin.X + 0.2f, MirrorLayouts.Pumpkin.Y + 1, Depth - 0.3f));
        Pulp.SetActive(false);
        // Put 0.9 lower than the pumpkin's middle, so that the bucket takes the pumpkin's place on
        // the cushion.
        Treat = Sweets.Bucket.AddTo(scene, cushion - new Vector3(0, 0.9f, 0), scale: 1.3f);
        Treat.AnswerTouch("sfx_tot_lantern", Particles.Sparkle);
        Treat.SetActive(false);
        // The ball hangs 0.9 above the point named in the layouts. Its cable is stretched by 4
        // below, which at a scale of 0.72 makes it 2.88 times its modelled length. The stretch
        // relies on a part named Cable.
        Ball = Instruments.DiscoBall.AddTo(scene, new Vector3(MirrorLayouts.Ball.X, MirrorLayouts.Ball.Y + 0.9f, Beam.Depth + 0.4f), scale: 0.72f);

        // Up to the ceiling of the tallest window.
        Ball.Find("Cable")!.Transform.LocalScale = new Vector3(1, 4, 1);
    }

    public SceneObject Floor { get; }

    public SceneObject WayOut { get; }

    /// <summary>
    /// Its position is also read by the scene, which puts the bursts of sweets there.
    /// </summary>
    public SceneObject Pumpkin { get; }

    public SceneObject Pulp { get; }

    /// <summary>
    /// Switched off until the pumpkin's part shows it. Its touch answer is already set up.
    /// </summary>
    public SceneObject Treat { get; }

    public SceneObject Ball { get; }

    public static MirrorsSet AddTo(Scene scene) => new(scene);
}
