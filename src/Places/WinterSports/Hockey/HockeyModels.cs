/*
 * Describes the shapes of the game as lists of simple solids. Models that look the same everywhere
 * are kept as fields, while the disc and the goal are made by methods, for a colour or a width.
 * Other code relies on some numbers and names here: the goal widths become the scaler's steps, Gap
 * sets the touch box at the goal, and the part called Feet is looked up when a hero's disc is
 * made.
 */
namespace Bravonauts.Places.WinterSports;

/// <summary>What is moved about on the ice, and what stands around it.</summary>
internal static class HockeyModels
{
    /// <summary>Of the goal's mouth, from the smallest to the largest.</summary>
    public static readonly float[] GoalWidths = [1.1f, 1.8f, 2.7f];

    /// <summary>Between the boards behind the goal: what the goal leaves free is closed.</summary>
    public const float Gap = 2.9f;

    public static readonly Model Puck = new("Puck", make =>
    {
        make.Can(0.36f, 0.2f, default, Bright.Ink, round: 0.07f);
        // Starts at 0.19, just under the top of the 0.2 high puck, so no gap shows between them.
        make.Can(0.24f, 0.03f, new Vector3(0, 0.19f, 0), WinterLook.Yellow, round: 0.01f);
        make.Cutout(Outlines.Star(0.15f), 0.02f, new Vector3(0, 0.225f, 0), WinterLook.Red, new Vector3(90, 0, 0), round: 0.005f);
    });

    /// <summary>A snowman who has been given a mask and big gloves.</summary>
    public static readonly Model Goalkeeper = new("Goalkeeper", make =>
    {
        Color low = Color.FromHex("C9DDF5");
        make.Can(0.46f, 0.12f, default, WinterLook.Yellow, round: 0.05f);
        // Holds for the parts that follow until it is set again: the snow is dull, the mask and
        // gloves shiny.
        make.Finish = Finish.Dull;
        make.Ball(0.42f, new Vector3(0, 0.44f, 0), Calm.Snow, low);
        make.Ball(0.3f, new Vector3(0, 0.98f, 0), Calm.Snow, low);
        make.Finish = Finish.Shiny;
        make.Turned([new(0.31f, 0), new(0.32f, 0.1f), new(0.22f, 0.27f), new(0, 0.32f)], new Vector3(0, 1.02f, 0), WinterLook.Red, round: 0.06f);
        // Mirrors eyes, arms and gloves: side turns the sign of x, so the gloves sit at -0.68 and
        // 0.68.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.045f, new Vector3(side * 0.1f, 1, -0.28f), Bright.Ink);
            make.Rod(new Vector3(side * 0.38f, 0.6f, -0.05f), new Vector3(side * 0.6f, 0.7f, -0.12f), 0.04f, Calm.Bark);
            make.Block(new Vector3(0.26f, 0.34f, 0.14f), new Vector3(side * 0.68f, 0.54f, -0.16f), Bright.Toffee, round: 0.06f);
        }

        // Eyes and nose point to minus z, away from the goal and towards the players. The nose
        // runs from 0.045 down to 0.012.
        make.Rod(new Vector3(0, 0.93f, -0.27f), new Vector3(0.02f, 0.9f, -0.5f), 0.045f, Bright.Tangerine, 0.012f);
    });

    /// <summary>Warms whoever comes in from the ice.</summary>
    public static readonly Model Cocoa = new("Cocoa", make =>
    {
        make.Can(0.62f, 0.1f, default, WinterLook.Yellow, round: 0.04f);
        // The outline climbs the outside, turns in over the rim at 0.82 and goes down to an inner
        // floor at 0.7, which closes at the middle.
        make.Turned([new(0.36f, 0), new(0.44f, 0.08f), new(0.5f, 0.82f), new(0.43f, 0.82f), new(0.42f, 0.7f), new(0, 0.7f)],
            new Vector3(0, 0.1f, 0), WinterLook.Red, round: 0.04f);
        // Raised by 0.1, the cup's inner floor is at 0.8 and its rim at 0.92. The drink ends at
        // 0.81, so it just covers the floor.
        make.Can(0.43f, 0.05f, new Vector3(0, 0.76f, 0), Bright.Chocolate, round: 0.01f);
        make.Tube([new(0.45f, 0.72f, 0), new(0.74f, 0.68f, 0), new(0.74f, 0.36f, 0), new(0.42f, 0.32f, 0)], 0.06f, WinterLook.Red);
        make.Cutout(Outlines.Heart(0.34f), 0.05f, new Vector3(0, 0.5f, -0.49f), WinterLook.Snow, round: 0.02f);
        make.Finish = Finish.Dull;
        make.Can(0.13f, 0.14f, new Vector3(-0.14f, 0.78f, -0.08f), Bright.White, new Vector3(12, 0, 10), round: 0.05f);
        make.Can(0.12f, 0.13f, new Vector3(0.15f, 0.78f, 0.08f), Bright.Rose, new Vector3(-8, 0, -12), round: 0.05f);
    });

    /// <summary>Two crossed sticks and a puck: here somebody could play.</summary>
    public static readonly Model Sticks = new("Hockey sticks", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // One stick lies at 0.01 turned by -38 degrees, the other at 0.07 turned by 38, so
            // they cross one above the other instead of in the same plane.
            make.Within(new Vector3(0, 0.04f + side * 0.03f, 0), new Vector3(0, side * 38, 0), () =>
            {
                make.Block(new Vector3(0.11f, 0.07f, 2), new Vector3(0, 0, 0.1f), side < 0 ? WinterLook.Red : WinterLook.Yellow, round: 0.03f);
                make.Block(new Vector3(0.5f, 0.1f, 0.14f), new Vector3(side * 0.18f, 0, -0.92f), Bright.Ink, round: 0.03f);
            });
        }
    });

    /// <summary>A bouncy ring with a floor, and a stick that leans on it.</summary>
    public static Model Disc(Color color) => new("Player disc", make =>
    {
        make.Can(0.5f, 0.1f, new Vector3(0, 0.02f, 0), WinterLook.Snow, round: 0.03f);
        // Twenty-one points for twenty steps: the last falls on the first and closes the ring.
        make.Tube([.. Enumerable.Range(0, 21).Select(static i => Around(i / 20f))], 0.13f, color, steps: 2);
        for (int i = 0; i < 6; i++)
        {
            // The half step puts the balls at 30, 90, 150 degrees and so on, a little higher than
            // the ring's middle line.
            make.Ball(new Vector3(0.09f, 0.14f, 0.09f), Around((i + 0.5f) / 6) with { Y = 0.16f }, WinterLook.Snow);
        }

        // A part of its own, so that AddDisc can find it by name, turn it with the stick and peg
        // the hero to it.
        make.Part("Feet", new Vector3(0, 0.13f, 0), static stick =>
        {
            // In the hands of whoever stands there, who looks along z.
            stick.Rod(new Vector3(-0.09f, 0.78f, 0.3f), new Vector3(0.42f, 0.02f, 0.5f), 0.035f, WinterLook.Yellow);
            stick.Block(new Vector3(0.42f, 0.12f, 0.07f), new Vector3(0.58f, -0.07f, 0.5f), WinterLook.Red, new Vector3(0, 0, 4), round: 0.03f);
        });
    });

    /// <summary>The goal with what closes the boards beside it.</summary>
    public static Model Goal(float width) => new("Goal", make =>
    {
        const float depth = 0.95f;
        // The posts' middle lines stand 0.07 outside the mouth. Widths of 1.1, 1.8 and 2.7 give
        // 0.62, 0.97 and 1.42.
        float half = width / 2 + 0.07f;
        // A wider goal is also higher, but far less so: about 0.93 for the smallest and 1.18 for
        // the largest.
        float height = 0.75f + width * 0.16f;
        Color net = Color.FromHex("DCEBFA");
        make.Tube([new(-half, 0, 0), new(-half, height - 0.05f, 0), new(-half + 0.1f, height, 0), new(half - 0.1f, height, 0),
            new(half, height - 0.05f, 0), new(half, 0, 0)], 0.075f, WinterLook.Red, steps: 2);
        make.Tube([new(-half, 0.03f, 0), new(-half + 0.15f, 0.03f, depth), new(half - 0.15f, 0.03f, depth), new(half, 0.03f, 0)],
            0.05f, WinterLook.Red, steps: 1);
        make.Finish = Finish.Dull;
        // Rounded down: a width of 1.8 gives 8 gaps and so 9 strings. The width has to be at least
        // 0.22, since the loop divides by this number.
        int strings = (int)(width / 0.22f);
        for (int i = 0; i <= strings; i++)
        {
            float x = float.Lerp(-half, half, (float)i / strings);
            make.Tube([new(x, height, 0), new(x * 0.94f, height * 0.7f, depth * 0.7f), new(x * 0.92f, 0.03f, depth)], 0.014f, net, steps: 2);
        }

        for (int i = 1; i < 6; i++)
        {
            float y = height * i / 6;
            // The net leans forward towards the top: a string at half the height reaches back
            // 0.81, not 0.95.
            float back = depth * (1 - 0.3f * i / 6);
            make.Tube([new(-half, y, 0), new(-half * 0.93f, y, back), new(half * 0.93f, y, back), new(half, y, 0)], 0.014f, net, steps: 1);
        }

        // What is left on each side between post and boards: 0.83, 0.48 and 0.03 for the three
        // widths. The largest goal needs no filling, as 0.03 is below the limit.
        float rest = Gap / 2 - half;
        if (rest > 0.1f)
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // Centred in the rest, so for the smallest goal it reaches from 0.62 to 1.45,
                // which is half of Gap.
                make.Block(new Vector3(rest, 0.66f, 0.18f), new Vector3(side * (half + rest / 2), 0, 0.05f), WinterLook.Ice, round: 0.05f);
            }
        }
    });

    /// <summary>
    /// A share of 0 to 1 is one full turn on a circle of radius 0.5: 0 gives x 0.5, a quarter gives
    /// z 0.5, and 1 comes back to the start.
    /// </summary>
    private static Vector3 Around(float share)
    {
        (float sine, float cosine) = MathF.SinCos(share * MathF.Tau);
        return new Vector3(cosine * 0.5f, 0.15f, sine * 0.5f);
    }
}
