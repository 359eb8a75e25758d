/*
 * Describes instruments, speakers and a mirror ball as models. What must move or be taken off is a
 * named part: its callback gets a builder of its own, with coordinates counted from the part's
 * origin, while the callback of Within goes on drawing with the builder around it. Each "Player"
 * spot lies outside the obstacle of its model, if it has one, so a figure can stand or sit there.
 * AddSpeaker, AddDrum, AddGuitar and Mirrors draw the pieces that recur or need arithmetic.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Props;

/// <summary>What makes music, and what one dances under. "Player" is where a figure stands to play.</summary>
public static class Instruments
{
    /// <summary>Its parts "Left speaker" and "Right speaker" can beat.</summary>
    public static readonly Model BoomBox = new("Boom box", make =>
    {
        make.Block(new Vector3(1.5f, 0.8f, 0.42f), new Vector3(0, 0.04f, 0), Bright.Cherry, round: 0.1f);
        make.Block(new Vector3(1.36f, 0.14f, 0.44f), new Vector3(0, 0.67f, -0.01f), Bright.Ink, round: 0.04f);
        make.Tube([new(-0.58f, 0.8f, 0), new(-0.54f, 1.08f, 0), new(0, 1.12f, 0), new(0.54f, 1.08f, 0), new(0.58f, 0.8f, 0)], 0.045f, Bright.Silver);
        make.Block(new Vector3(0.4f, 0.26f, 0.06f), new Vector3(0, 0.32f, -0.21f), Bright.Cream, round: 0.03f);
        make.Cutout(Outlines.Circle(0.055f, 12), 0.04f, new Vector3(-0.09f, 0.46f, -0.24f), Bright.Ink, round: 0.01f);
        make.Cutout(Outlines.Circle(0.055f, 12), 0.04f, new Vector3(0.09f, 0.46f, -0.24f), Bright.Ink, round: 0.01f);
        Color[] buttons = [Bright.Sun, Bright.Teal, Bright.Sun, Bright.Pink];
        // Subtracting 1.5 centres four buttons on the origin: the lower row lies at -0.1725,
        // -0.0575, 0.0575 and 0.1725. The upper row is spread wider and takes the colours in
        // reverse, which works only as long as there are four.
        for (int i = 0; i < 4; i++)
        {
            make.Block(new Vector3(0.09f, 0.07f, 0.05f), new Vector3((i - 1.5f) * 0.115f, 0.19f, -0.21f), buttons[i], round: 0.02f);
            make.Cutout(Outlines.Circle(0.04f, 10), 0.05f, new Vector3((i - 1.5f) * 0.3f, 0.74f, -0.23f), buttons[3 - i], round: 0.015f);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The part's origin is the centre of the speaker, so scaling the part makes it beat in
            // place instead of sliding over the box.
            make.Part(side < 0 ? "Left speaker" : "Right speaker", new Vector3(side * 0.48f, 0.38f, -0.2f),
                speaker => AddSpeaker(speaker, 0.25f, Bright.Sun));
        }

        make.Obstacle(new Vector3(1.5f, 0.85f, 0.42f), default);
    });

    /// <summary>Hangs from its origin on a "Cable": small mirrors that glitter when it turns.</summary>
    public static readonly Model DiscoBall = new("Disco ball", make =>
    {
        make.IsOffGround = true;
        // The pieces overlap from the top down: the rod ends at -0.5, inside the cap from -0.56 to
        // -0.44, and the ball begins at -0.54.
        make.Rod(default, new Vector3(0, -0.5f, 0), 0.025f, Bright.Silver);
        make.Part("Cable", default, cable =>
        {
            // Set on the part's own builder, before its rod is drawn.
            cable.CastsShadow = false;
            cable.Rod(default, new Vector3(0, 6, 0), 0.025f, Bright.Silver);
        });
        make.Can(0.12f, 0.12f, new Vector3(0, -0.56f, 0), Bright.Sun, round: 0.03f);
        make.Ball(0.72f, new Vector3(0, -1.26f, 0), Bright.Silver);
        // The mirrors share the ball's centre but lie at 0.75 instead of 0.72. Being flat, they
        // dip a little inside their radius in the middle, and the gap keeps the ball from showing
        // through.
        make.Add(Mirrors(0.75f, 11), new Vector3(0, -1.26f, 0), Color.White);
    });

    /// <summary>The parts "Left stick" and "Right stick" can be taken. One sits to play.</summary>
    public static readonly Model DrumKit = new("Drum kit", make =>
    {
        // Turned by 90 degrees the drum lies on its side, with a head facing the child. That head
        // reaches to Z -0.4, so the star at -0.41 sits on it; a change of the height or centre
        // must move the star as well.
        AddDrum(make, new Vector3(0, 0.52f, -0.1f), 0.5f, 0.55f, new Vector3(90, 0, 0), Bright.Cherry);
        make.Cutout(Outlines.Star(0.3f), 0.04f, new Vector3(0, 0.52f, -0.41f), Bright.Sun, round: 0.015f);
        AddDrum(make, new Vector3(-0.3f, 1.14f, 0), 0.24f, 0.26f, new Vector3(-18, 0, 8), Bright.Cherry);
        AddDrum(make, new Vector3(0.3f, 1.14f, 0), 0.24f, 0.26f, new Vector3(-18, 0, -8), Bright.Cherry);
        AddDrum(make, new Vector3(-0.82f, 0.66f, 0.15f), 0.28f, 0.2f, new Vector3(-8, 0, 0), Bright.Sky);
        AddDrum(make, new Vector3(0.86f, 0.45f, 0.2f), 0.33f, 0.5f, default, Bright.Cherry);
        make.Rod(new Vector3(-0.82f, 0.02f, 0.15f), new Vector3(-0.82f, 0.56f, 0.15f), 0.03f, Bright.Silver);
        foreach ((int side, float height) in (ReadOnlySpan<(int, float)>)[(-1, 1.45f), (1, 1.62f)])
        {
            // The stand goes straight down from here, and the cymbal is laid on the same point.
            // Multiplying the tilt by side mirrors the pair.
            var top = new Vector3(side * 0.95f, height, 0.35f);
            make.Rod(top with { Y = 0.02f }, top, 0.025f, Bright.Silver);
            make.Turned([new(0.36f, 0), new(0.36f, 0.015f), new(0.1f, 0.05f), new(0, 0.1f)], top, Bright.Sun,
                new Vector3(-12, 0, side * -12), round: 0.01f, sides: 24);
        }

        // The stool's top, 0.7 + 0.1, is the height of the spot below.
        make.Can(0.24f, 0.1f, new Vector3(0, 0.7f, 0.85f), Bright.Ink, round: 0.04f);
        make.Can(0.05f, 0.7f, new Vector3(0, 0, 0.85f), Bright.Silver);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The sticks stand upright on the right-hand drum, whose upper head ends at 0.73. Each
            // is drawn upwards from its origin, so a stick that is taken is placed by its lower
            // end.
            make.Part(side < 0 ? "Left stick" : "Right stick", new Vector3(0.75f + side * 0.1f, 0.72f, 0), stick =>
            {
                stick.Rod(default, new Vector3(0, 0.4f, 0), 0.025f, Bright.Honey);
                stick.Ball(0.04f, new Vector3(0, 0.41f, 0), Bright.Honey);
            });
        }

        make.Spot("Player", new Vector3(0, 0.8f, 0.85f));
        // Moved back by 0.1, the box ends at Z 0.55, short of the stool at 0.85.
        make.Obstacle(new Vector3(2.2f, 1.2f, 0.9f), new Vector3(0, 0, 0.1f));
    });

    /// <summary>To be held: its origin is where the strings are struck.</summary>
    public static readonly Model Guitar = new("Guitar", make =>
    {
        make.IsOffGround = true;
        AddGuitar(make, Bright.Tangerine);
    });

    /// <summary>Its part "Guitar" can be taken off.</summary>
    public static readonly Model GuitarOnStand = new("Guitar on a stand", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 0.3f, 0.03f, -0.2f), new Vector3(0, 0.6f, 0.12f), 0.028f, Bright.Silver);
            make.Rod(new Vector3(side * 0.1f, 0.26f, -0.02f), new Vector3(side * 0.12f, 0.2f, -0.24f), 0.028f, Bright.Silver);
        }

        make.Rod(new Vector3(0, 0.03f, 0.38f), new Vector3(0, 0.95f, 0.1f), 0.028f, Bright.Silver);
        // The turn is made inside the part, so the part itself keeps an upright frame. Turning by
        // 90 degrees about Z points the neck up, and the 10 degrees about X lean it back against
        // the stand. The body then reaches down to about 0.24, where the two short arms hold it.
        make.Part("Guitar", new Vector3(0, 0.6f, -0.1f),
            guitar => guitar.Within(default, new Vector3(10, 0, 90), () => AddGuitar(guitar, Bright.Tangerine)));
        make.Spot("Player", new Vector3(-0.65f, 0, 0.1f));
        make.Obstacle(new Vector3(0.7f, 1.4f, 0.5f), default);
    });

    public static readonly Model Keyboard = new("Keyboard", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each rod ends on the side opposite to where it starts, so the two cross in an X.
            make.Rod(new Vector3(side * 0.5f, 0.04f, 0), new Vector3(-side * 0.5f, 0.78f, 0), 0.04f, Bright.Silver);
            make.Rod(new Vector3(side * 0.5f, 0.05f, -0.25f), new Vector3(side * 0.5f, 0.05f, 0.25f), 0.045f, Bright.Ink);
        }

        // The tilt tips the upper face towards the child, and it covers all that is drawn inside;
        // the step and the spot come after it and stay level.
        make.Within(new Vector3(0, 0.78f, 0), new Vector3(-14, 0, 0), () =>
        {
            make.Block(new Vector3(1.75f, 0.16f, 0.62f), default, Bright.Teal, round: 0.06f);
            for (int i = 0; i < 14; i++)
            {
                make.Block(new Vector3(0.105f, 0.05f, 0.34f), new Vector3((i - 6.5f) * 0.113f, 0.15f, -0.11f), Bright.White, round: 0.015f);
                // A black key sits on the seam between white key i and the next, hence i - 6 in
                // place of i - 6.5. In each group of seven the third and the last have none after
                // them, as on a piano, which leaves ten. Key 13 is among those left out, so no
                // black key hangs over the right end.
                if (i % 7 is not (2 or 6))
                {
                    make.Block(new Vector3(0.06f, 0.06f, 0.2f), new Vector3((i - 6) * 0.113f, 0.18f, -0.04f), Bright.Ink, round: 0.015f);
                }
            }

            Color[] buttons = [Bright.Cherry, Bright.Sun, Bright.Pink, Bright.Sun, Bright.Cherry];
            for (int i = 0; i < buttons.Length; i++)
            {
                make.Can(0.045f, 0.05f, new Vector3((i - 2) * 0.2f, 0.15f, 0.2f), buttons[i], round: 0.015f);
            }
        });

        // Whoever plays stands on it, to reach the keys and to be seen.
        make.Block(new Vector3(0.95f, 0.26f, 0.62f), new Vector3(0, 0, 0.76f), Bright.Sun, round: 0.05f);
        // On top of the step, which is 0.26 high.
        make.Spot("Player", new Vector3(0, 0.26f, 0.72f));
        make.Obstacle(new Vector3(1.75f, 0.95f, 0.6f), default);
    });

    /// <summary>Its part "Microphone" can be taken off.</summary>
    public static readonly Model Microphone = new("Microphone stand", make =>
    {
        make.Can(0.27f, 0.06f, default, Bright.Ink, round: 0.025f);
        make.Rod(new Vector3(0, 0.05f, 0), new Vector3(0, 0.88f, 0), 0.03f, Bright.Silver);
        make.Part("Microphone", new Vector3(0, 0.86f, 0), microphone =>
        {
            // The handle leans 25 degrees back, towards the player. The head below is placed by
            // hand at 0.33 along that leaning line: 0.3 up and 0.14 back. Change the angle and
            // both the head and its ring must be moved.
            microphone.Turned([new(0, 0), new(0.045f, 0), new(0.075f, 0.24f), new(0, 0.24f)], default, Bright.Ink,
                new Vector3(25, 0, 0), round: 0.02f, sides: 14);
            microphone.Ball(0.115f, new Vector3(0, 0.3f, 0.14f), Bright.Pink);
            // The ring runs round the head at a radius of about 0.118, just outside the ball's
            // 0.115. Its height and depth grow together, which tilts it.
            microphone.Tube(Rings.Closed(12, static way => new Vector3(way.X * 0.118f, 0.3f + way.Y * 0.03f, 0.14f + way.Y * 0.114f)),
                0.014f, Bright.Silver, steps: 1);
        });

        // Beside the stand, which would hide the mouth.
        make.Spot("Player", new Vector3(-0.22f, 0, 0.5f));
    });

    /// <summary>To be held, like the next ones.</summary>
    public static readonly Model Maraca = new("Maraca", make =>
    {
        make.Can(0.035f, 0.3f, default, Bright.Toffee, round: 0.015f);
        make.Ball(new Vector3(0.14f, 0.18f, 0.14f), new Vector3(0, 0.44f, 0), Bright.Cherry);
        // The band is only 0.002 wider than the ball and covers its widest height, 0.44; any
        // narrower and it would vanish inside.
        make.Can(0.142f, 0.06f, new Vector3(0, 0.4f, 0), Bright.Sun, round: 0.02f);
    });

    /// <summary>Its bell looks at the child.</summary>
    public static readonly Model Trumpet = new("Trumpet", make =>
    {
        // The profile first runs from the axis out to the rim of the bell at 0.21, then back along
        // the outside to the mouthpiece, so the bell is hollow. Turned by 90 degrees, height
        // becomes depth: the rim lies at Z -0.42 and the far end at 0.28, where the silver ball
        // closes it.
        make.Turned([new(0, 0.1f), new(0.04f, 0.08f), new(0.21f, 0), new(0.19f, 0.03f), new(0.075f, 0.16f), new(0.04f, 0.32f),
            new(0.035f, 0.7f), new(0, 0.7f)], new Vector3(0, 0.2f, -0.42f), Bright.Sun, new Vector3(90, 0, 0), round: 0.01f, sides: 20);
        make.Tube([new(0, 0.2f, 0.02f), new(0, 0.06f, 0.04f), new(0, 0.04f, -0.1f), new(0, 0.06f, -0.22f), new(0, 0.2f, -0.2f)], 0.026f, Bright.Sun);
        make.Ball(new Vector3(0.05f, 0.05f, 0.03f), new Vector3(0, 0.2f, 0.29f), Bright.Silver);
        for (int i = 0; i < 3; i++)
        {
            make.Can(0.028f, 0.2f, new Vector3(0, 0.14f, -0.16f + i * 0.075f), Bright.Silver, round: 0.01f);
        }
    });

    /// <summary>One of two, struck together at their edges.</summary>
    public static readonly Model Cymbal = new("Cymbal", make =>
    {
        // The turn makes the raised middle face the child, and a centre as high as the radius of
        // 0.27 stands the disc on its edge.
        make.Turned([new(0.27f, 0), new(0.27f, 0.015f), new(0.09f, 0.04f), new(0, 0.09f)], new Vector3(0, 0.27f, 0), Bright.Sun,
            new Vector3(-90, 0, 0), round: 0.01f, sides: 28);
        make.Ball(0.05f, new Vector3(0, 0.27f, -0.1f), Bright.Cherry);
    });

    /// <summary>A tower for a stage. Its parts "Upper speaker" and "Lower speaker" can beat.</summary>
    public static readonly Model SpeakerTower = new("Speaker tower", make =>
    {
        make.Block(new Vector3(1.1f, 1.15f, 0.8f), default, Bright.Ink, round: 0.08f);
        make.Block(new Vector3(0.95f, 0.85f, 0.7f), new Vector3(0, 1.15f, 0), Bright.Grape, round: 0.08f);
        // Both parts start 0.01 behind the front of their block, at Z -0.4 and -0.35. The ring is
        // 0.08 thick, so it still stands out by 0.03.
        make.Part("Lower speaker", new Vector3(0, 0.58f, -0.39f), speaker => AddSpeaker(speaker, 0.42f, Bright.Tangerine));
        make.Part("Upper speaker", new Vector3(0, 1.57f, -0.34f), speaker => AddSpeaker(speaker, 0.3f, Bright.Sun));
        make.Obstacle(new Vector3(1.1f, 2, 0.8f), default);
    });

    /// <summary>
    /// Draws a ring, a dark cone and a silver cap about the origin, each reaching further forward
    /// than the last: to Z -0.04, -0.055 and -0.105. Widths grow with the radius but depths do not,
    /// so speakers of different sizes stand out equally far.
    /// </summary>
    private static void AddSpeaker(ModelBuilder make, float radius, Color ring)
    {
        make.Cutout(Outlines.Circle(radius), 0.08f, default, ring, round: 0.03f);
        make.Cutout(Outlines.Circle(radius * 0.82f), 0.06f, new Vector3(0, 0, -0.025f), Bright.Ink, round: 0.01f);
        make.Ball(new Vector3(radius * 0.36f, radius * 0.36f, 0.05f), new Vector3(0, 0, -0.055f), Bright.Silver);
    }

    /// <summary>
    /// Draws a drum about its middle, so that it turns in place. Cans grow upwards from their base,
    /// which is why the offsets above and below differ: for a height of 0.55 the hoops run from
    /// 0.225 to 0.285 and from -0.285 to -0.225, an even pair. The heads are narrower than the
    /// hoops and reach beyond them, so they show inside the rim.
    /// </summary>
    private static void AddDrum(ModelBuilder make, Vector3 center, float radius, float height, Vector3 turn, Color color) =>
        make.Within(center, turn, () =>
    {
        make.Can(radius, height, new Vector3(0, -height / 2, 0), color, round: 0.02f);
        make.Can(radius * 1.05f, 0.06f, new Vector3(0, height / 2 - 0.05f, 0), Bright.Silver, round: 0.02f);
        make.Can(radius * 1.05f, 0.06f, new Vector3(0, -height / 2 - 0.01f, 0), Bright.Silver, round: 0.02f);
        make.Can(radius * 0.95f, 0.03f, new Vector3(0, height / 2, 0), Bright.Cream, round: 0.01f);
        make.Can(radius * 0.95f, 0.03f, new Vector3(0, -height / 2 - 0.025f, 0), Bright.Cream, round: 0.01f);
    });

    /// <summary>Lies along x, the neck to the right, and faces the child.</summary>
    private static void AddGuitar(ModelBuilder make, Color color)
    {
        Vector2[] body = Outlines.Around(28, angle =>
        {
            // Half the width before the sine is applied. The first cosine narrows the middle, and
            // the second makes the end away from the neck wider. The exponential counts only where
            // the cosine is near 0 and pinches the waist by up to a fifth. The edge lies at about
            // 0.173 for 60 degrees, 0.156 for 90 and 0.202 for 120, which gives the two bulges of
            // a guitar.
            float waist = 0.25f + 0.055f * MathF.Cos(2 * angle) - 0.035f * MathF.Cos(angle);
            return new Vector2(MathF.Cos(angle) * 0.36f, MathF.Sin(angle) * waist * (1 - 0.2f * MathF.Exp(-8 * MathF.Cos(angle) * MathF.Cos(angle))));
        });
        make.Cutout(body, 0.13f, default, color, round: 0.045f);
        // ConvertAll returns a new array, so the body's outline stays as it was. The smaller copy
        // is centred on the front face, at half the body's thickness.
        make.Cutout(Array.ConvertAll(body, place => place * 0.62f), 0.04f, new Vector3(0.03f, 0, -0.065f), Bright.Cream, round: 0.015f);
        make.Rod(new Vector3(0.2f, 0, -0.07f), new Vector3(0.98f, 0, -0.07f), 0.045f, Bright.Toffee);
        make.Block(new Vector3(0.22f, 0.14f, 0.07f), new Vector3(1.06f, -0.07f, -0.06f), color, round: 0.03f);
        make.Block(new Vector3(0.05f, 0.2f, 0.04f), new Vector3(-0.17f, -0.1f, -0.1f), Bright.Ink, round: 0.015f);
        for (int i = 0; i < 3; i++)
        {
            // The strings draw together from 0.028 apart at the bridge to 0.024 at the head. The
            // front of the neck is at Z -0.115, and a string of radius 0.007 centred at -0.122
            // just rests on it; a thicker neck would swallow the strings.
            make.Rod(new Vector3(-0.17f, (i - 1) * 0.028f, -0.122f), new Vector3(1, (i - 1) * 0.024f, -0.122f), 0.007f, Bright.Silver);
            make.Ball(0.03f, new Vector3(1 + i * 0.065f, 0.09f, -0.05f), Bright.Silver);
        }
    }

    /// <summary>
    /// Builds a sphere of flat, coloured quads in rings from the top to the bottom. Neighbouring
    /// quads meet at the same points, so there are no gaps within a ring, and without any rows the
    /// loop adds nothing.
    /// </summary>
    private static Mesh Mirrors(float radius, int rows)
    {
        var builder = new MeshBuilder();
        var dice = new RandomSource(3);
        Color[] shine = [Color.FromHex("E9F2FF"), Color.FromHex("B9CCEA"), Color.FromHex("FFFFFF"), Color.FromHex("D9C6F5"),
            Color.FromHex("A8E4EE"), Color.FromHex("FFD9EA")];
        for (int row = 0; row < rows; row++)
        {
            float low = MathF.PI * row / rows;
            float high = MathF.PI * (row + 1) / rows;
            // Fewer mirrors go into the rings near the poles, so that they stay roughly square.
            // With 11 rows the middle ring gets 22; the top one would get 3 and is raised to 5,
            // since so few would no longer look round.
            int count = Math.Max(5, (int)(rows * 2 * MathF.Sin((low + high) / 2)));
            for (int i = 0; i < count; i++)
            {
                float left = MathF.Tau * i / count;
                float right = MathF.Tau * (i + 1) / count;
                // All four corners share the normal of the mirror's middle, so light falls evenly
                // on it and it glints as one flat piece. A normal for each corner would shade the
                // ball smoothly.
                Vector3 normal = At((low + high) / 2, (left + right) / 2);
                Color color = shine[dice.Range(0, shine.Length)];
                // The corners go round the mirror in turn; another order would cross its edges. In
                // the top ring both low corners fall on the pole, and in the bottom ring both high
                // ones do, so those mirrors are triangles.
                builder.AddQuad(
                    builder.AddCorner(At(low, left) * radius, normal, color: color),
                    builder.AddCorner(At(low, right) * radius, normal, color: color),
                    builder.AddCorner(At(high, right) * radius, normal, color: color),
                    builder.AddCorner(At(high, left) * radius, normal, color: color));
            }
        }

        return builder.Build("Mirrors");

        // A point at distance 1 from the centre: down runs from 0 at the top to pi at the bottom,
        // around goes once about the Y axis. It serves as the normal as it is, and as a corner
        // once multiplied by the radius.
        static Vector3 At(float down, float around) => new(MathF.Sin(down) * MathF.Cos(around), MathF.Cos(down), MathF.Sin(down) * MathF.Sin(around));
    }
}
