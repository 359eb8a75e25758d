/*
 * Builds the room of a giant record player out of models made in code, and puts the walls and the
 * deck into a scene. AddTo sets the light first, then adds the deck with its touch box, its answer
 * to touches and its WaveOfPegs, and returns the room, not the deck. The record, knob, buttons and
 * bars are only offered here; whoever builds the scene has to place them. The shared measures keep
 * the parts fitting together, so change a constant rather than a number inside one model.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>A record player as wide as a stage, and behind it a dance floor. Whoever is here has shrunk.</summary>
internal static class TurntableSet
{
    public const float RecordRadius = 4.1f;
    public const float DeckHeight = 0.5f;
    /// <summary>
    /// Comes to 0.84, the upper face of the record. The model Record has that face at its zero, so
    /// it belongs at RecordPlace without any offset.
    /// </summary>
    public const float RecordHeight = DeckHeight + 0.34f;

    /// <summary>Where the wall stands.</summary>
    public const float Back = 13.5f;

    /// <summary>Of the sliders, from their middle to both ends.</summary>
    public const float HalfTrack = 2.1f;

    public static readonly Vector3 RecordPlace = new(0, RecordHeight, 0.7f);

    /// <summary>From left to right.</summary>
    public static readonly float[] SliderPlaces = [-6.85f, -5.3f];

    /// <summary>
    /// TilePlace counts through these: tile 9 is in column 2 of row 1, so it lies at x = (2 - 3) *
    /// 1.5 = -1.5 and z = 8.1 + 1.5 = 9.6. Valid numbers run from 0 to 20; the method does not
    /// check them, and 21 would begin a fourth row.
    /// </summary>
    public const float TileSize = 1.5f;
    public const int TileColumns = 7;
    public const int TileRows = 3;

    /// <summary>
    /// C# fills static fields from top to bottom. With the colours above the models, a recipe finds
    /// them set even if it runs at once.
    /// </summary>
    private static readonly Color Butter = Color.FromHex("FFD93F");
    private static readonly Color Honey = Color.FromHex("F2B92E");
    private static readonly Color Vinyl = Color.FromHex("3A3566");
    private static readonly Color Groove = Color.FromHex("5B5596");

    private static readonly Model Room = new("Walls of the turntable's room", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Sheet(at => new Vector3((at.X - 0.5f) * 80, 0, -30 + at.Y * (30 + Back)), 1, 1, Color.FromHex("6A5BD0"));
        // The wall is 0.3 thick and its middle is 0.15 behind Back, so its front face stands
        // exactly at Back.
        make.Block(new Vector3(80, 16, 0.3f), new Vector3(0, 0, Back + 0.15f), Color.FromHex("3A3FA6"), round: 0.02f);

        // Rays, as if the floor were a little sun.
        for (int i = -7; i <= 7; i += 2)
        {
            // Each ray is as wide as the gap beside it, because i moves by two. For i = 1 it spans
            // 0.45 to 1.35 at the floor and 2.1 to 6.3 at height 16. It stands 0.02 before the
            // wall, as faces in one plane would flicker.
            make.Flat([new((i - 0.5f) * 0.9f, 0), new((i + 0.5f) * 0.9f, 0), new((i + 0.5f) * 4.2f, 16), new((i - 0.5f) * 4.2f, 16)],
                new Vector3(0, 0, Back - 0.02f), Color.FromHex("4E50BE"));
        }

        // Its top is at zero, level with the floor, and it reaches from z = -30 to 14, just past
        // the front of the wall.
        make.Obstacle(new Vector3(80, 2, 44), new Vector3(0, -2, -8));
    });

    /// <summary>The front is a brick.</summary>
    private static readonly Model Deck = new("Deck", make =>
    {
        make.Block(new Vector3(17.4f, DeckHeight, 10.6f), new Vector3(0, 0, 0.6f), Butter, round: 0.22f, low: Honey);
        make.Can(RecordRadius + 0.42f, 0.1f, new Vector3(RecordPlace.X, DeckHeight - 0.02f, RecordPlace.Z), Honey, round: 0.05f);
        // Ends at 0.66, a little above the record's underside at 0.64, so no gap shows between
        // them.
        make.Can(RecordRadius + 0.12f, 0.16f, new Vector3(RecordPlace.X, DeckHeight, RecordPlace.Z), Bright.Silver, round: 0.06f);
        foreach (float x in SliderPlaces)
        {
            // The track goes 0.35 beyond HalfTrack at both ends, about half the depth of a knob,
            // so a knob at its limit still lies over it.
            make.Block(new Vector3(0.34f, 0.05f, (HalfTrack + 0.35f) * 2), new Vector3(x, DeckHeight - 0.015f, 0.3f), Bright.Ink, round: 0.02f);
            for (int i = -4; i <= 4; i++)
            {
                // Nine marks, 0.525 apart. Those at -4, 0 and 4 are wider, as -4 % 4 is 0 too, and
                // show both ends and the middle.
                make.Block(new Vector3(i % 4 == 0 ? 0.9f : 0.62f, 0.03f, 0.06f),
                    new Vector3(x, DeckHeight - 0.015f, 0.3f + i * HalfTrack / 4), Color.FromHex("D99A1E"), round: 0.01f);
            }
        }

        make.Obstacle(new Vector3(17.4f, DeckHeight, 10.6f), new Vector3(0, 0, 0.6f));
        // A square inside the round record: 1.42 is just over the root of two, so its corners
        // touch the rim. It starts at the ground, hence Y = 0.
        make.Obstacle(new Vector3(RecordRadius * 1.42f, RecordHeight, RecordRadius * 1.42f), RecordPlace with { Y = 0 });
        make.Detail = 0.6f;
        for (int i = -8; i <= 8; i++)
        {
            // WaveOfPegs looks for this name among the deck's children, and each peg has to be a
            // part of its own to hop alone.
            make.Part(WaveOfPegs.PegName, new Vector3(i * 0.98f, DeckHeight - 0.02f, -4.3f),
                static peg => peg.Can(0.24f, 0.12f, default, Butter, round: 0.04f));
        }
    });

    /// <summary>Turns around its own middle. Star and dots tell how fast.</summary>
    public static readonly Model Record = new("Record", make =>
    {
        make.IsOffGround = true;
        make.Can(RecordRadius, 0.2f, new Vector3(0, -0.2f, 0), Vinyl, round: 0.07f);
        make.CastsShadow = false;
        for (int i = 0; i < 6; i++)
        {
            // Radii from 1.72 to 3.72, which fills the vinyl between the label at 1.42 and the
            // inner edge of the dots at 3.73.
            make.Tube(Rings.Level(1.72f + i * 0.4f, 0, 48), 0.016f, Groove, steps: 1);
        }

        // A label like a beach ball.
        for (int i = 0; i < 6; i++)
        {
            make.Lying(Outlines.Pie(1.42f, i * 60, i * 60 + 60), new Vector3(0, 0.012f, 0), i % 2 == 0 ? TowerLook.Pink : TowerLook.Blossom);
        }

        // Lies 0.01 above the label, which itself lies 0.012 above the vinyl, to keep the flat
        // layers from flickering.
        make.Lying(Outlines.Star(0.86f, 5, 0.5f), new Vector3(0, 0.022f, 0), TowerLook.Lemon);
        make.Can(0.13f, 0.22f, default, Bright.Silver, round: 0.06f);
        make.Finish = Finish.Glowing;
        for (int i = 0; i < 12; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 12);
            // The dots stand 30 degrees apart. Twelve is a multiple of four, so the colours go
            // round without a break; Lamps needs at least four entries.
            make.Lying(Outlines.Circle(0.11f, 14),
                new Vector3(sine * (RecordRadius - 0.26f), 0.012f, cosine * (RecordRadius - 0.26f)), TowerLook.Lamps[i % 4]);
        }
    });

    public static readonly Model Knob = new("Slider's knob", make =>
    {
        make.Block(new Vector3(1.05f, 0.42f, 0.74f), default, Bright.White, round: 0.14f);
        make.Block(new Vector3(1.08f, 0.2f, 0.16f), new Vector3(0, 0.25f, 0), TowerLook.Pink, round: 0.05f);
    });

    /// <summary>Of a push button: what goes down.</summary>
    public static Model Button(string name, Color color, float way) => new(name, make =>
    {
        make.Turned([new(0, 0), new(0.82f, 0), new(0.8f, 0.52f), new(0.62f, 0.66f), new(0, 0.72f)], default, color, round: 0.08f, sides: 36);
        make.Finish = Finish.Glowing;
        // The arrow points right for a way above zero, otherwise left. The left one lists its
        // corners in another order, so that both run round in the same direction.
        make.Cutout(way > 0 ? [new(-0.22f, -0.34f), new(0.4f, 0), new(-0.22f, 0.34f)] : [new(0.22f, -0.34f), new(0.22f, 0.34f),
            new(-0.4f, 0)], 0.1f, new Vector3(0, 0.72f, 0), Bright.White, new Vector3(90, 0, 0), round: 0.03f);
    });

    /// <summary>
    /// Its inner radius of 0.78 is smaller than the button's 0.82 at the foot, so the two overlap
    /// and leave no slit.
    /// </summary>
    public static readonly Model ButtonRing =
        new("Button's ring", make =>
            make.Turned([new(0.78f, 0), new(1.04f, 0), new(1, 0.16f), new(0.86f, 0.2f), new(0.78f, 0.16f)], default,
                Bright.Silver, round: 0.05f, sides: 36));

    /// <summary>One of the lights that dance with the music. It grows from its foot.</summary>
    public static Model Bar(Color color) => new("Bar of light", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        // Exactly one unit high, so that the Y scale is the height: a scale of 2.5 gives a bar 2.5
        // high.
        make.Block(new Vector3(0.78f, 1, 0.3f), default, color, round: 0.02f, low: Color.Lerp(color, TowerLook.Ultramarine, 0.55f));
    });

    /// <summary>The floor carries the collider on which everybody stands.</summary>
    public static SceneObject AddTo(Scene scene)
    {
        (TowerLook.Indoors with { HazeRange = new Vector2(30, 110), SunStrength = 0.5f }).AddTo(scene, width: 24);
        SceneObject deck = Deck.AddTo(scene, default);
        deck.AddTouchBox(new Vector3(0, 0.2f, 0.6f), new Vector3(17.4f, 0.4f, 10.6f));
        deck.AnswerTouch("sfx_tap", Particles.Sparkle, new Vector3(0, 1, -4));
        // Has to come after AnswerTouch, since the component is fetched here without a check for
        // null.
        deck.Get<AnswersTouch>()!.squash = new Vector3(0.002f, -0.02f, 0.002f);
        deck.Add<WaveOfPegs>();
        return Room.AddTo(scene, default);
    }

    /// <summary>Where a tile lies, counted from the front at the left.</summary>
    public static Vector3 TilePlace(int tile) =>
        new((tile % TileColumns - (TileColumns - 1) / 2f) * TileSize, 0.03f, 8.1f + tile / TileColumns * TileSize);
}
