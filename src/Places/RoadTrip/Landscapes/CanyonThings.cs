/*
 * Makes the models for the canyon out of simple bodies: table mountains, rocks, scrub, and big and
 * small cactuses. Those made by Model.Variants draw their measures from dice, so the variants
 * differ, while the small cactuses are fixed. Trunk, Arm, Face, Thorns and Flower are shared
 * building steps that add to the builder they are given. Fronts look towards negative z, and
 * details such as ribs, thorns and faces are put on that side.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>Table mountains, rocks in layers, and cactuses as high as houses.</summary>
internal static class CanyonThings
{
    /// <summary>
    /// From bottom to top. Loops that could run past the fifth colour take the index modulo the
    /// length.
    /// </summary>
    private static readonly Color[] Layers =
        [Color.FromHex("C4573A"), Color.FromHex("E0794A"), Color.FromHex("F2A878"), Color.FromHex("D4683F"), Color.FromHex("F7C48E")];

    public static readonly Model[] Mesas = Model.Variants("Mesa", 4, static (make, dice) =>
    {
        make.Finish = Finish.Far;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Detail = 0.6f;
        float height = dice.Range(1.1f, 1.9f);
        float width = dice.Range(4.6f, 6.4f);
        make.Ball(new Vector3(width * 1.35f, height * 1.6f, 3), default, Layers[1], low: Layers[2]);
        for (int i = 0; i < 5; i++)
        {
            // Shrinks by 0.09 with each layer. Chance can eat up at most 0.06 of that, so a layer
            // is always narrower than the one beneath it.
            float share = 1 - i * 0.09f + dice.Range(-0.03f, 0.03f);
            // Layers are set 0.98 of their height apart, so they overlap and leave no gap. At a
            // height of 1.5 the first reaches from 0.7 to 2.2, and the second begins at 2.17.
            make.Block(new Vector3(width * share, height, 3 * share), new Vector3(dice.Range(-0.2f, 0.2f), 0.7f + i * height * 0.98f, 0),
                Layers[i % Layers.Length], round: 0.28f);
        }

        // About six in ten get a rock tower beside them. At x = 4.6 or more it is clear of the
        // layers, whose half width is 3.2 at most, or about 3.3 with the chance in share.
        if (dice.Value < 0.6f)
        {
            float x = dice.Range(4.6f, 6);
            for (int i = 0; i < 4; i++)
            {
                // Begins two colours further on, so that the tower's bands don't run level with
                // the same colours in the mountain.
                make.Can(0.95f - i * 0.1f, height * 0.86f, new Vector3(x, 0.4f + i * height * 0.84f, 1),
                    Layers[(i + 2) % Layers.Length], round: 0.2f);
            }

            // A cap at the place where a fifth can would stand. With 1.15 against 0.65 it juts out
            // far over the topmost can.
            make.Can(1.15f, 0.6f, new Vector3(x, 0.4f + 4 * height * 0.84f, 1), Layers[0], round: 0.2f);
        }
    });

    public static readonly Model[] Rocks = Model.Variants("Layered rock", 2, static (make, dice) =>
    {
        (make.Finish, make.Detail) = (Finish.Dull, 0.6f);
        float width = dice.Range(1.2f, 1.7f);
        for (int i = 0; i < 4; i++)
        {
            // The widths fall from 1 over 0.84 and 0.68 to 0.52. Each slab is 0.42 high but set
            // only 0.4 above the last, so they sink into each other.
            float share = 1 - i * 0.16f;
            make.Block(new Vector3(width * share, 0.42f, 1.1f * share), new Vector3(dice.Range(-0.1f, 0.1f), i * 0.4f, 0), Layers[i],
                new Vector3(0, dice.Range(-14f, 14f), 0), round: 0.14f);
        }
    });

    public static readonly Model[] Cactuses = Model.Variants("Giant cactus", 3, static (make, dice) =>
    {
        make.Detail = 0.75f;
        float height = dice.Range(5.2f, 6.8f);
        Trunk(make, 0.62f, height, default);
        Arm(make, -1, height * dice.Range(0.34f, 0.5f), dice.Range(1.3f, 2.2f));
        // Drawn beforehand, because the part's origin and the arm inside it must use the same
        // height.
        float shoulder = height * dice.Range(0.42f, 0.6f);
        float length = dice.Range(1, 1.9f);
        // A part of its own with its origin at the shoulder, so that it can turn there. Within
        // takes the origin off again, and Arm can go on counting from the cactus's foot: its
        // beginning at (0.3, shoulder) comes to (-0.1, 0) in the part.
        make.Part("Arm", new Vector3(0.4f, shoulder, 0),
            arm => arm.Within(new Vector3(-0.4f, -shoulder, 0), default, () => Arm(arm, 1, shoulder, length)));
        // Sits on the tip of the trunk, which Trunk closes at height + 0.5.
        make.Part("Flower", new Vector3(0.1f, height + 0.5f, -0.1f), static flower => Flower(flower, default, 0.34f));
        // At 0.72 of the height the trunk has its full radius of 0.62, so at -0.6 the eyes and
        // mouth stand out of its front.
        make.Part("Face", new Vector3(0, height * 0.72f, -0.6f), Face);
    });

    public static readonly Model[] SmallCactuses =
    [
        new("Round cactus", static make =>
        {
            make.Detail = 0.8f;
            // Its middle is lower than its half height, so it is sunk 0.1 into the ground and
            // doesn't seem to balance on a point.
            make.Ball(new Vector3(0.42f, 0.46f, 0.42f), new Vector3(0, 0.36f, 0), RoadLook.Cactus, low: Color.FromHex("1F7A4C"));
            Thorns(make, new Vector3(0, 0.38f, 0), 0.44f);
            Flower(make, new Vector3(0, 0.86f, 0), 0.16f);
        }),
        new("Eared cactus", static make =>
        {
            make.Detail = 0.8f;
            make.Ball(new Vector3(0.34f, 0.5f, 0.16f), new Vector3(0, 0.46f, 0), RoadLook.Cactus, low: Color.FromHex("1F7A4C"));
            make.Ball(new Vector3(0.22f, 0.32f, 0.13f), new Vector3(-0.3f, 1.05f, 0), Color.FromHex("45B56E"), new Vector3(0, 0, 24));
            make.Ball(new Vector3(0.2f, 0.28f, 0.13f), new Vector3(0.27f, 1.02f, 0), Color.FromHex("45B56E"), new Vector3(0, 0, -26));
            Flower(make, new Vector3(-0.42f, 1.36f, 0), 0.11f);
        }),
    ];

    public static readonly Model[] Scrub = Model.Variants("Dry scrub", 2, static (make, dice) =>
    {
        (make.Finish, make.Detail) = (Finish.Dull, 0.6f);
        for (int i = 0; i < 7; i++)
        {
            // Runs from -0.3 to 0.3. The twigs begin close together, at 0.4 of it, and end at 2.2
            // times it, which spreads them into a fan from -0.66 to 0.66.
            float side = (i - 3) * 0.1f;
            make.Rod(new Vector3(side * 0.4f, 0, 0), new Vector3(side * 2.2f, dice.Range(0.3f, 0.5f), dice.Range(-0.12f, 0.12f)), 0.03f,
                i % 2 == 0 ? RoadLook.Clay : Color.FromHex("D9B45E"));
        }
    });

    private static void Trunk(ModelBuilder make, float radius, float height, Vector3 foot)
    {
        // Pairs of radius and height, turned about the upright axis. The first and last radius are
        // 0, which closes the trunk below and above.
        make.Turned([new(0, 0), new(radius * 0.86f, 0), new(radius, height * 0.3f), new(radius, height * 0.8f),
            new(radius * 0.7f, height + 0.3f), new(0, height + 0.5f)], foot, RoadLook.Cactus, round: 0.3f, low: Color.FromHex("1F7A4C"));

        // Ribs catch the light.
        for (int i = -2; i <= 2; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * 0.5f);
            // The angles go from -1 to 1 radian about the front, so the back has no ribs. At 0.97
            // of the radius the tubes lie half sunk in the trunk.
            Vector3 side = new(sine * radius * 0.97f, 0, -cosine * radius * 0.97f);
            make.Tube([foot + side + new Vector3(0, 0.2f, 0), foot + side * 0.99f + new Vector3(0, height * 0.8f, 0),
                foot + side * 0.76f + new Vector3(0, height + 0.2f, 0)], 0.07f, Color.FromHex("4DB877"), 0.03f, steps: 3);
        }
    }

    /// <summary>
    /// Side is -1 for left and 1 for right, from is the height at which the arm leaves the trunk,
    /// and up is the length of its upright end. It begins at 0.3, inside the trunk, so no seam
    /// shows.
    /// </summary>
    private static void Arm(ModelBuilder make, int side, float from, float up)
    {
        float radius = 0.36f;
        make.Tube([new(side * 0.3f, from, 0), new(side * 1.1f, from + 0.1f, 0), new(side * 1.45f, from + 0.6f, 0),
            new(side * 1.48f, from + 0.6f + up, 0)], radius, RoadLook.Cactus, radius * 0.9f);
        // Closes the open end. The tube has narrowed to 0.324 there, and the ball is a little
        // wider with 0.331.
        make.Ball(radius * 0.92f, new Vector3(side * 1.48f, from + 0.6f + up, 0), Color.FromHex("45B56E"));
    }

    /// <summary>Only there when somebody tickles it.</summary>
    private static void Face(ModelBuilder face)
    {
        face.CastsShadow = false;
        foreach (int side in (int[])[-1, 1])
        {
            face.Ball(new Vector3(0.15f, 0.19f, 0.07f), new Vector3(side * 0.2f, 0.1f, -0.04f), Bright.White);
            // Nearer to the nose than the white and farther in front, so the look goes slightly
            // inwards and the pupils aren't swallowed.
            face.Ball(new Vector3(0.07f, 0.1f, 0.05f), new Vector3(side * 0.18f, 0.08f, -0.1f), Bright.Ink);
        }

        face.Ball(new Vector3(0.11f, 0.14f, 0.06f), new Vector3(0, -0.25f, -0.05f), Bright.Ink);
    }

    private static void Thorns(ModelBuilder make, Vector3 center, float radius)
    {
        for (int i = 0; i < 9; i++)
        {
            // A grid of three by three, with the column from i % 3 and the row from i / 3. Number
            // 4 points to (0, 0.15, -1), almost straight to the front. Normalizing puts them all
            // at the same distance from the center.
            Vector3 way = Vector3.Normalize(new Vector3((i % 3 - 1) * 0.75f, (i / 3 - 1) * 0.7f + 0.15f, -1));
            make.Ball(0.035f, center + way * radius, RoadLook.Cream);
        }
    }

    private static void Flower(ModelBuilder make, Vector3 at, float size)
    {
        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / 5);
            // Five petals, 72 degrees apart, lie in a flat ring. They are wider than their spacing
            // needs, so they overlap into one blossom.
            make.Ball(new Vector3(size * 0.52f, size * 0.34f, size * 0.52f), at + new Vector3(cosine, 0, sine) * size * 0.62f, Bright.Pink);
        }

        make.Ball(size * 0.36f, at + new Vector3(0, size * 0.2f, 0), Bright.Sun);
    }
}
