/*
 * Builds the playing field of the rhythm game and hands it to the tap activity. AddTo photographs
 * a plain and a golden button for each entry of Kinds, lets AddPoints work out where the strings
 * go, then makes a string, a ring, a touch box and a note prefab for each instrument. The wooden
 * neck hangs on the middle string alone. Every string has its ring at its own origin, so whatever
 * should be centred in the picture is shifted by -Rings. A smaller z is nearer to the camera, and
 * the layers of wood, string and note rely on that.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>The neck of a guitar before the audience: a string for each instrument, a ring on each, and the notes that come along them.</summary>
internal static class NoteStrings
{
    /// <summary>Of a note, and of the ring into which it fits.</summary>
    private const float Size = 0.43f;

    /// <summary>Where one hits the notes, from the middle of the picture.</summary>
    private const float Rings = -2.7f;

    /// <summary>From the camera to the strings, over the ground.</summary>
    private const float Distance = 8.6f;

    /// <summary>Of the strings below the middle of the picture, in degrees, the lowest first.</summary>
    private static readonly float[] Below = [13.9f, 11.15f, 8.4f];

    private static readonly Color Rosewood = Color.FromHex("7E4238");

    /// <summary>From below one also sees its side, which hides the feet of those who stand behind it.</summary>
    private static readonly Model Neck = new("Neck of a guitar", make =>
    {
        make.CastsShadow = make.TakesShade = false;
        make.IsOffGround = true;
        make.Stretch = 6;
        make.Finish = Finish.Dull;
        // With its lower edge at -0.7 and a height of 1.4 the board reaches from -0.7 to 0.7. Its
        // front lies at z = 0.12 - 0.05 = 0.07, which is why streaks at 0.069 and stars at 0.068
        // show just before the wood.
        make.Block(new Vector3(34, 1.4f, 0.1f), new Vector3(0, -0.7f, 0.12f), Rosewood, round: 0.04f, low: Color.FromHex("5A2B30"));
        make.Block(new Vector3(34, 2.2f, 0.1f), new Vector3(0, -2.95f, 0.14f), Bright.Toffee, round: 0.04f, low: Color.FromHex("8A4A2C"));
        AddGrain(make);

        make.Finish = Finish.Shiny;
        // The lower strip ends at -0.75 + 0.075 = -0.675 and the upper begins at 0.66, so the
        // frets, from -0.66 to 0.64, stay between them.
        foreach (float edge in (float[])[-0.75f, 0.66f])
        {
            make.Block(new Vector3(34, 0.075f, 0.16f), new Vector3(0, edge, 0.08f), Bright.Cream, round: 0.035f);
        }

        // A fret for each beat on the way, and a star between them now and then, as on a real neck.
        for (int i = -15; i <= 15; i++)
        {
            // The neck is later shifted by -Rings, so fret i ends up i units from the ring, and
            // fret 0 runs right through it.
            make.Rod(new Vector3(Rings + i, -0.66f, 0.07f), new Vector3(Rings + i, 0.64f, 0.07f), 0.022f, Bright.Silver);
            // The test is for "not 0" because the remainder of a negative odd number is -1 in C#.
            // Stars lie halfway to the next fret: after fret 1 at the height 0.225, after fret 3
            // at -0.225.
            if (i % 2 != 0)
            {
                make.Flat(Outlines.Star(0.1f), new Vector3(Rings + i + 0.5f, i % 4 == 1 ? 0.225f : -0.225f, 0.068f),
                    Color.Lerp(Rosewood, Bright.Cream, 0.55f));
            }
        }
    });

    /// <summary>A note for each instrument, by its form and its colour.</summary>
    private static readonly (Trait Instrument, string Name, Color Color, Action<ModelBuilder> Draw)[] Kinds =
    [
        (Traits.PlayingDrums, "drums", Color.FromHex("35C4C9"), DrawDrum),
        (Traits.PlayingGuitar, "guitar", Bright.Tangerine, DrawGuitar),
        (Traits.PlayingKeyboard, "keys", Color.FromHex("EE6FA8"), DrawKeys),
    ];

    /// <summary>Dark streaks that run along the wood.</summary>
    private static void AddGrain(ModelBuilder make)
    {
        // The fixed seed gives the same grain each time. One more draw in the loop would shift all
        // the streaks after it.
        var dice = new RandomSource(5);
        for (int i = 0; i < 40; i++)
        {
            // One streak for each 0.8 of the length, from -16 to 15.2, moved by at most 0.3:
            // uneven, yet without bare stretches.
            Vector3 middle = new((i - 20) * 0.8f + dice.Range(-0.3f, 0.3f), dice.Range(-0.62f, 0.6f), 0.069f);
            make.Flat(Outlines.Ellipse(dice.Range(0.5f, 1.3f), dice.Range(0.008f, 0.018f), 8), middle,
                Color.Lerp(Rosewood, Bright.Ink, dice.Range(0.12f, 0.3f)));
        }
    }

    /// <summary>What the game needs to know of them.</summary>
    public static void AddTo(SceneObject concert, ConcertBossBattleTapActivity game, Camera camera, Transform view)
    {
        Scene scene = concert.Scene!;
        // The order matters: each kind gives its plain picture and then its golden one, so kind i
        // finds them at i * 2 and i * 2 + 1. The guitar, i = 1, has pictures 2 and 3.
        Sprite[] pictures = PictureStudio.Take(scene, "Notes", [.. Kinds.SelectMany(static kind => (PictureStudio.Shot[])
            [Shoot(Button(kind.Name, Outlines.Circle(0.5f), kind.Color, kind.Draw)),
                Shoot(Button($"golden {kind.Name}", Outlines.Star(0.62f, 8, 0.78f), Bright.Sun, kind.Draw))])]);
        AddPoints(concert, game, camera, view);
        game.fretboard = new SceneObject("Strings", concert.Transform);
        for (int i = 0; i < Kinds.Length; i++)
        {
            (Trait instrument, string name, Color color, _) = Kinds[i];
            SceneObject line = AddString(game.fretboard, name, color, out SceneObject ring, out TouchInputComponent touch);
            // With three kinds this is i = 1. The string's origin is at the ring, so 2.7 to the
            // right brings the middle of the neck back to the middle of the picture.
            if (i == Kinds.Length / 2)
            {
                Neck.Make(line.Transform, new Vector3(-Rings, 0, 0));
            }

            game.hitZoneMappings.Add(new() { hitZone = line, hitZoneOffset = Rings });
            game.iconAndPositionContainers.Add(new()
            {
                matchingPlayerTrait = instrument,
                touchInputComponent = touch,
                hitZone = ring,
                tappableIconPrefab = MakeNote(instrument, name, pictures[i * 2], pictures[i * 2 + 1], color),
            });
        }
    }

    /// <summary>On a floor of their own, where the eye finds them at the heights that they are to have.</summary>
    private static void AddPoints(SceneObject concert, ConcertBossBattleTapActivity game, Camera camera, Transform view)
    {
        // Only the pitch of the view counts here: the points go straight along z from it, so the
        // view has to look that way. Pitch plus each angle must stay between 0 and 90 degrees, or
        // the floor is never met in front.
        float pitch = Rotations.ToEuler(view.Rotation).X;
        // The floor is as deep as the lowest line of sight has sunk after Distance. With a pitch
        // of 0 that is 8.6 * tan 13.9° = 2.13, and the other two lines meet the same floor farther
        // off, at about 10.8 and 14.4.
        float height = Distance * Slope(Below[0]);
        List<Transform> points = [.. Below.Select(degrees =>
            new SceneObject("Place of a string",
                concert.Transform) { Transform = { Position = view.Position + new Vector3(0, -height,
                    height / Slope(degrees)) } }.Transform)];
        // The first point belongs to the lowest string and is the nearest, Distance before the
        // view. It also serves as the anchor, so Below must keep its order.
        game.noteDepth = points[0].Position.Z;
        game.concertBossBattleSpawnCalculator =
            concert.Add<ConcertBossBattleSpawnCalculator>(it => (it.anchor, it.otherPoints, it.mainCamera) = (points[0], points, camera));

        // How far a line of sight sinks for each unit it goes forward.
        float Slope(float degrees) => MathF.Tan(float.DegreesToRadians(pitch + degrees));
    }

    /// <summary>The ring alone grows and shrinks; the string and what feels touches lie still.</summary>
    private static SceneObject AddString(SceneObject fretboard, string name, Color color, out SceneObject ring, out TouchInputComponent touch)
    {
        SceneObject line = new($"String for {name}", fretboard.Transform);
        new Model(line.Name, make =>
        {
            make.CastsShadow = make.TakesShade = false;
            make.IsOffGround = true;
            make.Finish = Finish.Glowing;
            // From -14.3 to 19.7 as seen from the ring, which is -17 to 17 from the middle of the
            // picture, as long as the neck.
            make.Rod(new Vector3(-17 - Rings, 0, 0.06f), new Vector3(17 - Rings, 0, 0.06f), 0.02f, Color.Lerp(color, Color.White, 0.35f));
            // A named part becomes an object of its own, which Find fetches below by the same
            // name; it can then be scaled without the string.
            make.Part("Ring", default, circle =>
            {
                circle.Finish = Finish.Glowing;
                // The full name is needed because the constant Rings hides the class here. The
                // radius of 0.24 makes the ring as wide as the picture of a note, Size * 1.12 =
                // 0.48.
                circle.Tube(Content.Modelling.Rings.Upright(Size * 0.56f, 20), 0.035f, Color.Lerp(color, Color.White, 0.3f), steps: 2);
            });
        }).Make(line.Transform);
        // The whole length of the string feels touches, not just the ring.
        touch = line.AddTouchBox(new Vector3(-Rings, 0, 0.05f), new Vector3(34, Size * 1.08f, 0.05f));
        ring = line.Find("Ring")!;
        return line;
    }

    /// <summary>
    /// Makes the pattern from which the game takes its notes, so it has no parent. The name also
    /// goes into the names of the sounds: "drums" leads to sfx_concert_hit_drums, and renaming a
    /// kind changes which sounds are asked for.
    /// </summary>
    private static ConcertBossBattleTappableIcon MakeNote(Trait instrument, string name, Sprite plain, Sprite golden, Color color)
    {
        var note = new SceneObject($"Note for {name}");
        SceneObject look = new("Look", note.Transform, new Vector3(0, 0, -0.09f));
        SceneObject touch = new("Touch", note.Transform, new Vector3(0, 0, -0.05f));
        // About 0.65 along the string but only 0.45 across it: generous in the direction in which
        // the note moves, narrow towards the neighbouring strings.
        touch.Add<BoxCollider>(box => box.Size = new Vector3(Size * 1.5f, Size * 1.05f, 0.05f));
        return note.Add<ConcertBossBattleTappableIcon>(it =>
        {
            (it.iconObj, it.touchInputComponentObject, it.matchingPlayerTrait) = (look, touch, instrument);
            touch.Add<TouchInputComponent>();
            it.iconRenderer = look.Add<SpriteRenderer>(picture => (picture.sprite, picture.size) = (plain, new Vector2(Size * 1.12f)));
            (it.defaultIconSprite, it.instrumentSoloIconSprite) = (plain, golden);
            it.explosionParticles = note.AddParticles("Burst", new Vector3(0, 0, -0.12f), burst =>
            {
                // The preset comes first, so that the settings below override it. With a rate of 0
                // the notes come from the single burst alone.
                Particles.MakeNotes(burst);
                (burst.loops, burst.ratePerSecond, burst.duration) = (false, 0, 0.3f);
                (burst.bursts, burst.size, burst.speed) = ([new ParticleBurst((5, 7))], (0.12f, 0.2f), (0.8f, 1.7f));
                burst.startColors = new Gradient(color, Bright.Sun);
            });
            it.electricalParticles = Particles.ElectricBurst.Get<ParticleSystem>();
            it.successSG = $"sfx_concert_hit_{name}";
            it.failureSG = "sfx_concert_missed";
            it.fartSG = "sfx_concert_too_early";
            it.soloSoundGroup = $"mus_concert_solo_{name}";
        });
    }

    private static PictureStudio.Shot Shoot(Model button) => new(button.Make(), default, 1.2f);

    /// <summary>
    /// Three layers, each nearer to the camera: a darkened base, a face at 86 percent of its
    /// outline, which leaves a rim, and the drawing. The drawing runs in shifted space, so the Draw
    /// methods count from z = 0, and it takes over the glowing finish set before it.
    /// </summary>
    private static Model Button(string name, Vector2[] outline, Color color, Action<ModelBuilder> draw) => new($"Note for {name}", make =>
    {
        make.CastsShadow = make.TakesShade = false;
        make.IsOffGround = true;
        make.Cutout(outline, 0.2f, default, Color.Lerp(color, Bright.Ink, 0.25f), round: 0.08f);
        make.Finish = Finish.Glowing;
        make.Cutout([.. outline.Select(static place => place * 0.86f)], 0.1f, new Vector3(0, 0, -0.09f), color, round: 0.04f);
        make.Within(new Vector3(0, 0, -0.17f), default, () => draw(make));
    });

    private static void DrawDrum(ModelBuilder make)
    {
        make.Cutout(Outlines.Rectangle(0.44f, 0.26f), 0.06f, new Vector3(0, -0.08f, 0), Bright.White, round: 0.03f);
        make.Cutout(Outlines.Ellipse(0.23f, 0.08f), 0.07f, new Vector3(0, 0.06f, -0.01f), Bright.Cream, round: 0.02f);
        // The two sticks mirror each other and cross at x = 0, in front of the drumhead.
        make.Rod(new Vector3(-0.05f, 0.09f, -0.05f), new Vector3(0.2f, 0.27f, -0.05f), 0.025f, Bright.White);
        make.Rod(new Vector3(0.05f, 0.09f, -0.05f), new Vector3(-0.2f, 0.27f, -0.05f), 0.025f, Bright.White);
    }

    private static void DrawGuitar(ModelBuilder make)
    {
        // Drawn lying along x and then turned as a whole by 45 degrees. The neck begins at 0.04,
        // inside the body, which ends at 0.12, so no gap shows.
        make.Within(default, new Vector3(0, 0, 45), () =>
        {
            make.Cutout(Outlines.Circle(0.16f), 0.06f, new Vector3(-0.16f, 0, 0), Bright.White, round: 0.03f);
            make.Cutout(Outlines.Circle(0.12f), 0.06f, new Vector3(0, 0, 0), Bright.White, round: 0.03f);
            make.Cutout(Outlines.Circle(0.055f), 0.08f, new Vector3(-0.07f, 0, -0.01f), Bright.Ink, round: 0.01f);
            make.Cutout(Outlines.Rectangle(0.32f, 0.06f), 0.06f, new Vector3(0.2f, 0, 0), Bright.White, round: 0.02f);
        });
    }

    private static void DrawKeys(ModelBuilder make)
    {
        // White keys 0.15 wide stand 0.17 apart. The gaps are centred on -0.085 and 0.085, just
        // where the black keys go, whose upper ends are level with the white ones at 0.21.
        for (int i = -1; i <= 1; i++)
        {
            make.Cutout(Outlines.Rectangle(0.15f, 0.42f), 0.06f, new Vector3(i * 0.17f, 0, 0), Bright.White, round: 0.02f);
        }

        foreach (float x in (float[])[-0.085f, 0.085f])
        {
            make.Cutout(Outlines.Rectangle(0.09f, 0.24f), 0.08f, new Vector3(x, 0.09f, -0.02f), Bright.Ink, round: 0.01f);
        }
    }
}
