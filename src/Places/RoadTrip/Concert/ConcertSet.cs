/*
 * Models the place of the concert from one curve. HalfAt gives the half width of the guitar case
 * along its length, Outline turns it into a closed edge, and floor, lid, velvet, lamps, locks and
 * obstacles are all laid out from these. AddTo sets up the field, the stage, the lid and a hidden
 * horizon for each landscape, and gives field and horizons to StandsWhereRoadLed. MakeFromAfar
 * reuses stage and lid, with a few instruments, as a scaled copy.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>A stage in an open guitar case as long as a bus, somewhere behind the hills. All places count from its middle.</summary>
internal static class ConcertSet
{
    /// <summary>Where the band stands.</summary>
    public const float Floor = 1.15f;

    /// <summary>Where the lid stands.</summary>
    private const float Back = 11.6f;
    private const float HalfWidth = 4.5f;

    private static readonly Color Leather = Color.FromHex("E0794A");
    private static readonly Color Velvet = Color.FromHex("B03A5B");
    private static readonly Color Turquoise = Color.FromHex("7FD6D8");
    private static readonly Color Lemon = Color.FromHex("FFE14D");

    /// <summary>The lid is lower than the case is wide, so that all of it is in the picture.</summary>
    private const float LidHeight = 0.86f;
    /// <summary>
    /// 4.5 * 0.86 + 0.3 = 4.17, which leaves the lowest edge of the lid 0.3 above the ground.
    /// </summary>
    private const float LidMiddle = HalfWidth * LidHeight + 0.3f;

    /// <summary>Lies along x, its neck to the right.</summary>
    private static readonly Vector2[] Case = Outline(1);

    private static readonly Model Field = new("Concert field", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        SetFloor.Add(make, -55, 55, -34, 56, Color.White, onStage: 1);

        // Only where somebody may walk: a mesh of all that is seen would take too much room.
        make.Obstacle(new Vector3(46, 2, 20), new Vector3(5, -2, 3));
    });

    private static readonly Model Lid = new("Lid of the guitar case", make =>
    {
        make.IsOffGround = true;
        make.UnseenSide = Vector3.UnitZ;
        make.Cutout(Upright(Case), 0.7f, new Vector3(0, LidMiddle, 0.35f), Leather, round: 0.2f);
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        // The leather reaches forward to z = 0 and this velvet to -0.09. Seams at -0.094 and
        // buttons at -0.1 therefore lie just in front of it; if the velvet gets thicker, they must
        // move too.
        make.Cutout(Upright(Outline(0.9f)), 0.12f, new Vector3(0, LidMiddle, -0.03f), Velvet, round: 0.05f, low: Color.FromHex("8C2A55"));

        AddPadding(make);
        make.Detail = 0.5f;
        // 17 steps make 34 points, an even number, so the two colours also alternate where the
        // ring closes.
        Vector2[] lamps = Outline(1, steps: 17);
        for (int i = 0; i < lamps.Length; i++)
        {
            Vector2 at = lamps[i] * 0.955f;
            make.Bulb(0.13f, new Vector3(at.X, LidMiddle + at.Y * LidHeight, -0.14f), i % 2 == 0 ? Lemon : Turquoise);
        }
    });

    private static readonly Model Stage = new("Guitar case", make =>
    {
        make.Cutout(Case, Floor, new Vector3(0, Floor / 2, 0), Leather, new Vector3(90, 0, 0), round: 0.2f);
        make.Finish = Finish.Dull;
        // The leather ends at Floor, 1.15; this layer is 0.1 thick about 1.12 and so stands out
        // 0.02 above it.
        make.Cutout(Outline(0.93f), 0.1f, new Vector3(0, Floor - 0.03f, 0), Color.FromHex("C24A68"), new Vector3(90, 0, 0), round: 0.03f);
        make.Finish = Finish.Shiny;
        // Each lock sits at the edge for its own x, so the row follows the curve of the case.
        foreach (float x in (float[])[-8.2f, -4.2f, 0.6f])
        {
            // Locks along the front.
            float z = -HalfAt(x) - 0.02f;
            make.Block(new Vector3(0.75f, 0.6f, 0.2f), new Vector3(x, 0.3f, z), Lemon, round: 0.08f);
            make.Block(new Vector3(0.4f, 0.22f, 0.3f), new Vector3(x, 0.62f, z - 0.02f), Bright.Silver, round: 0.06f);
        }

        make.Tube([new(5.2f, 0.5f, -1.3f), new(5.3f, 0.56f, -1.75f), new(6.9f, 0.56f, -1.75f), new(7, 0.5f, -1.3f)], 0.13f, Bright.Chocolate);
        // Seventeen boxes, each 1.3 long, stand in for the curved case. Each is as wide as the
        // case is at the middle of its strip.
        for (float x = -10.4f; x < 11; x += 1.3f)
        {
            float half = HalfAt(x + 0.65f);
            make.Obstacle(new Vector3(1.3f, Floor, half * 2), new Vector3(x + 0.65f, 0, 0));
        }
    });

    /// <summary>Velvet in lozenges, with a button where their seams cross.</summary>
    private static void AddPadding(ModelBuilder make)
    {
        const float across = 1.35f;
        const float up = 1.45f;
        var seam = Color.FromHex("68193C");
        make.Finish = Finish.Shiny;
        make.Detail = 0.5f;
        for (int row = -2; row <= 2; row++)
        {
            for (int column = -7; column <= 8; column++)
            {
                // Odd rows are shifted by half a step, negative ones too, as -1 % 2 is -1 and not
                // 0. The button at (0, 0) thus has its upper neighbours at (-0.675, 1.45) and
                // (0.675, 1.45).
                Vector2 at = new(column * across + (row % 2 == 0 ? 0 : across / 2), row * up);
                if (!IsInside(at))
                {
                    continue;
                }

                make.Ball(new Vector3(0.11f, 0.11f, 0.05f), Place(at, -0.1f), Color.FromHex("D9597A"));
                // Looks only upward, so that each seam is drawn once, by its lower button.
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    Vector2 next = at + new Vector2(side * across / 2, up);
                    if (IsInside(next))
                    {
                        // Measured after the lid's squeeze, or the seam would miss its buttons:
                        // (0.675, 1.45) becomes (0.675, 1.247), which is 1.42 long at about 62
                        // degrees.
                        Vector3 way = Place(next, -0.094f) - Place(at, -0.094f);
                        make.Flat(Outlines.Ellipse(way.Length() / 2, 0.04f, 6), Place((at + next) / 2, -0.094f), seam,
                            new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X))));
                    }
                }
            }
        }

        // Keeps buttons off the edge. At x = 0 the half width is 3.49, so 2.59 is the limit: a
        // button at height 1.45 stays, one at 2.9 is left out.
        static bool IsInside(Vector2 at) => MathF.Abs(at.Y) < HalfAt(at.X) * 0.9f - 0.55f;

        static Vector3 Place(Vector2 at, float depth) => new(at.X, LidMiddle + at.Y * LidHeight, depth);
    }

    /// <summary>The middle of the case's floor lies at this depth.</summary>
    public static float Middle => Back - HalfWidth - 0.3f;

    public static void AddTo(SceneObject concert)
    {
        SceneObject field = Field.Make(concert.Transform);
        concert.Add<StandsWhereRoadLed>(it =>
            (it.field, it.horizons) = (field.Get<MeshRenderer>(), [.. Landscapes.All.Select(land => AddHorizon(concert, land))]));
        // Middle is 11.6 - 4.5 - 0.3 = 6.8, so the widest part of the case ends at 11.3, just
        // before the lid.
        Stage.Make(concert.Transform, new Vector3(0, 0, Middle));
        Lid.Make(concert.Transform, new Vector3(0, 0, Back));
    }

    /// <summary>All that one sees of a landscape beside the stage and behind it.</summary>
    private static SceneObject AddHorizon(SceneObject concert, RoadLandscape land)
    {
        SceneObject horizon = new($"Horizon of {land.Trait.Name}", concert.Transform);
        for (int i = 0; i < 7; i++)
        {
            // The remainders scatter the pieces without chance, alike on each run: the depths are
            // 34, 39, 37, 35, 40, 38, 36 and the sizes lie between 1 and 1.32. Models repeat if
            // there are fewer than seven, but Far must not be empty.
            land.Far[i % land.Far.Length].Make(horizon.Transform, new Vector3((i - 3) * 12.5f, 0, 34 + i * 5 % 7), 0, 1 + i * 3 % 5 * 0.08f)
                .Get<MeshRenderer>()!.castsShadow = false;
        }

        (float X, float Z, float Size)[] tall = [(-12.6f, 6.4f, 0.95f), (-14.4f, 12.5f, 1.25f), (13.4f, 8.6f, 1.05f), (16, 13, 1.3f)];
        for (int i = 0; i < tall.Length; i++)
        {
            (float x, float z, float size) = tall[i];
            land.Tall[i % land.Tall.Length].Make(horizon.Transform, new Vector3(x, 0, z), x * 7, size).AnswerTouch(land.Rustle, swing: 3);
        }

        // Starts hidden; which horizon is seen is left to StandsWhereRoadLed.
        horizon.SetActive(false);
        return horizon;
    }

    /// <summary>Only the case, without its field.</summary>
    public static SceneObject MakeFromAfar(Transform parent, Vector3 at, float scale)
    {
        SceneObject stage = new("Stage by the road", parent, at);
        stage.Transform.LocalScale = new Vector3(scale);
        // The same distance before the lid as in the concert, where Middle - Back is also -4.8.
        Stage.Make(stage.Transform, new Vector3(0, 0, -HalfWidth - 0.3f));
        Lid.Make(stage.Transform);
        foreach ((Model instrument, float x, float z) in ((Model, float, float)[])[(Instruments.SpeakerTower, -8.4f, -3.4f),
            (Instruments.DrumKit, -5.6f, -4), (Instruments.GuitarOnStand, -2.2f, -5.6f), (Instruments.Keyboard, 1, -4.8f)])
        {
            instrument.Make(stage.Transform, new Vector3(x, Floor, z), scale: 1.4f);
        }

        return stage;
    }

    /// <summary>Half of the case's width at this place of its length.</summary>
    private static float HalfAt(float x)
    {
        // Two round bouts, a neck and a head, each 0 beyond its own stretch. The fourth root of
        // their fourth powers follows the widest and smooths the joints: at x = -3 the bouts give
        // 3.26 and 1.42, together 3.29.
        float lower = Bout(x, -6.1f, HalfWidth);
        float upper = Bout(x, 0.2f, 3.5f);
        // Grows from 0 at x = 1 to its full 1.35 at 1.5, and shrinks again between 9.5 and 10.
        float neck = 1.35f * Math.Clamp((x - 1) * 2, 0, 1) * Math.Clamp((10 - x) * 2, 0, 1);
        float head = Bout(x, 9.4f, 1.75f);
        return MathF.Pow(Fourth(lower) + Fourth(upper) + Fourth(neck) + Fourth(head), 0.25f);

        // Outside the circle the difference is negative; the Max makes that 0 instead of the root
        // of a negative number.
        static float Bout(float x, float middle, float radius) => MathF.Sqrt(MathF.Max(0, radius * radius - (x - middle) * (x - middle)));

        static float Fourth(float value) => value * value * value * value;
    }

    private static Vector2[] Upright(Vector2[] outline) => [.. outline.Select(static place => place with { Y = place.Y * LidHeight })];

    /// <param name="steps">From one end to the other: so many that it is round.</param>
    private static Vector2[] Outline(float share, int steps = 96)
    {
        // The ends follow from HalfAt: -6.1 - 4.5 and 9.4 + 1.75. Whoever moves a bout or the head
        // there must change them too.
        const float left = -10.6f;
        const float right = 11.15f;
        Vector2[] edge = new Vector2[steps * 2];
        for (int i = 0; i < steps; i++)
        {
            // The cosine crowds the points towards both ends, where the edge turns most sharply.
            float x = float.Lerp(left, right, 0.5f - 0.5f * MathF.Cos(MathF.PI * (i + 0.5f) / steps));
            // A share of 0.9 draws the edge in by 0.4. The least half width of 0.05 below keeps
            // the two sides from crossing near the ends.
            float half = HalfAt(x) - (1 - share) * 4;
            edge[i] = new Vector2(x, -MathF.Max(0.05f, half));
            // Filled from the back, so that the edge runs to the right along one side and returns
            // along the other as one closed loop.
            edge[^(i + 1)] = new Vector2(x, MathF.Max(0.05f, half));
        }

        float middle = (left + right) / 2;
        // Shortens the length as well, about its middle at 0.275: a share of 0.9 gives 0.96, which
        // draws each end in by about 0.43, close to the 0.4 at the sides.
        return [.. edge.Select(place => new Vector2(middle + (place.X - middle) * (1 - (1 - share) * 0.4f), place.Y))];
    }
}
