/*
 * Models two round tents that are built alike and differ in name, colours and sign. Front sets
 * sixteen panels in a circle, leaves four of them to the curtain, and adds the roof, the gap of
 * light, a flag, and a round plate with the sign and its bulbs. OnWall and Facing turn a panel
 * number into a place and a rotation; number 0 is the middle of the front, where z is negative.
 * Each tent hands in an action that draws its sign about an origin over the entrance. The finish
 * is switched between steps, so their order counts.
 */
namespace Bravonauts.Places.Funfair;

/// <summary>The big tents of the two stalls. The curtain is the way in, and a sign over it shows what is behind.</summary>
internal static class StallFronts
{
    private const float Height = 2.75f;
    private const float Radius = 1.9f;
    private const int Panels = 16;

    public static readonly Model Striker = Front("Tent of the high striker", FunfairLook.Brick, FunfairLook.Sun, static sign =>
    {
        // A bell, and a mallet that is on its way to it.
        sign.Turned([new(0.42f, 0), new(0.36f, 0.07f), new(0.26f, 0.16f), new(0.2f, 0.38f), new(0.05f, 0.46f)], new Vector3(-0.2f, 0, 0),
            FunfairLook.Sun, round: 0.04f);
        sign.Ball(0.08f, new Vector3(-0.2f, -0.02f, -0.06f), Bright.Toffee);
        sign.Within(new Vector3(0.62f, 0.1f, 0), new Vector3(0, 0, 38), () =>
        {
            sign.Rod(new Vector3(0, -0.42f, 0), new Vector3(0, 0.35f, 0), 0.05f, Bright.Toffee);
            sign.Block(new Vector3(0.5f, 0.28f, 0.28f), new Vector3(0, 0.26f, 0), FunfairLook.Brick, round: 0.06f);
        });
    });

    public static readonly Model TargetPractice = Front("Tent of the target practice", Bright.Sky, FunfairLook.Cream, static sign =>
    {
        // A duck, and a jet that misses a brick.
        sign.Ball(new Vector3(0.34f, 0.24f, 0.24f), new Vector3(-0.3f, 0.12f, 0), FunfairLook.Sun);
        sign.Ball(0.19f, new Vector3(-0.08f, 0.42f, -0.05f), FunfairLook.Sun);
        sign.Ball(new Vector3(0.13f, 0.05f, 0.1f), new Vector3(0.13f, 0.39f, -0.09f), Bright.Tangerine);
        sign.Ball(0.035f, new Vector3(-0.02f, 0.47f, -0.23f), Bright.Ink);
        sign.Block(new Vector3(0.44f, 0.28f, 0.26f), new Vector3(0.62f, 0.3f, 0), FunfairLook.Brick, round: 0.05f);
        sign.Ball(0.1f, new Vector3(0.5f, 0.04f, -0.1f), Bright.Sky);
        sign.Ball(0.06f, new Vector3(0.72f, 0.1f, -0.12f), Bright.Sky);
    });

    private static Model Front(string name, Color first, Color second, Action<ModelBuilder> addSign) => new(name, make =>
    {
        make.Finish = Finish.Dull;
        for (int i = 0; i < Panels; i++)
        {
            float panel = i + 0.5f;
            // Numbers 0 and 1 lie on one side of the middle, 14 and 15 on the other, so the way in
            // takes 4 * 22.5 = 90 degrees.
            bool isWayIn = i is 0 or 1 or Panels - 1 or Panels - 2;
            // A sixteenth of the circumference is 11.94 / 16 = 0.746; three percent more lets the
            // flat panels overlap, so that no slit shows between them.
            float width = MathF.Tau * Radius / Panels * 1.03f;
            if (!isWayIn)
            {
                make.Block(new Vector3(width, Height, 0.07f), OnWall(panel, Radius, 0), i % 2 == 0 ? first : second, Facing(panel), round: 0.02f);
            }

            // The curtain hangs in folds.
            for (int fold = 0; isWayIn && fold < 2; fold++)
            {
                // Two folds to a panel, at its quarter and three quarters. Each is 0.54 of its
                // width and the second hangs 0.05 farther in, so they overlap without lying in one
                // plane.
                float at = i + 0.25f + fold * 0.5f;
                make.Block(new Vector3(width * 0.54f, Height - 0.08f, 0.12f), OnWall(at, Radius - 0.06f - fold * 0.05f, 0.04f),
                    fold == 0 ? FunfairLook.Plum : Color.FromHex("B57FA6"), Facing(at), round: 0.05f);
            }

            // The row along the eaves has the panels' colours the other way round, and runs on
            // over the curtain.
            make.Ball(new Vector3(width * 0.52f, 0.24f, 0.09f), OnWall(panel, Radius + 0.14f, Height - 0.02f),
                i % 2 == 0 ? second : first, Facing(panel));
        }

        // Pairs of radius and height: out to 2.15 at the eaves, up to the tip at 2.1, then down
        // again on the inside, which makes the roof a shell.
        make.Turned([new(Radius - 0.1f, 0), new(Radius + 0.25f, 0), new(1.1f, 0.75f), new(0.1f, 2.1f), new(0, 2.1f), new(0, 1.8f),
            new(0.9f, 0.6f)], new Vector3(0, Height, 0), first, round: 0.04f);
        AddGap(make);
        make.Finish = Finish.Shiny;
        make.Rod(new Vector3(0, Height + 2, 0), new Vector3(0, Height + 2.8f, 0), 0.04f, FunfairLook.Cream);
        make.Cutout([new(0, -0.2f), new(0.6f, 0), new(0, 0.2f)], 0.05f, new Vector3(0.03f, Height + 2.6f, 0), second, round: 0.015f);
        make.Can(0.98f, 0.1f, new Vector3(0, Height + 0.72f, -Radius - 0.05f), FunfairLook.Plum, new Vector3(-90, 0, 0), round: 0.04f);
        make.Part("Sign", new Vector3(0, Height + 0.55f, -Radius - 0.28f), addSign);
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 10);
            make.Bulb(0.075f, new Vector3(sine * 0.94f, Height + 0.72f + cosine * 0.94f, -Radius - 0.17f), Calm.LampLight);
        }

        make.Obstacle(new Vector3(2.8f, Height, 2.4f), default);
    });

    /// <summary>The curtain is not quite closed: there is light inside.</summary>
    private static void AddGap(ModelBuilder make)
    {
        const float front = -Radius - 0.08f;
        const float top = 2.1f;
        make.Finish = Finish.Glowing;
        // One unit wide at the bottom and 0.1 at the top, like a curtain drawn aside below.
        make.Cutout([new(-0.5f, 0.04f), new(0.5f, 0.04f), new(0.05f, top), new(-0.05f, top)], 0.03f, new Vector3(0, 0, front),
            Color.FromHex("FFCF7A"), round: 0.01f);
        // Set back before the hems, or they would glow as well.
        make.Finish = Finish.Dull;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // A hem along each edge of the gap, mirrored by side and a little nearer to the viewer
            // than the light.
            make.Tube([new(side * 0.58f, 0.06f, front - 0.03f), new(side * 0.36f, 0.9f, front - 0.05f),
                new(side * 0.06f, top, front - 0.03f)], 0.07f, FunfairLook.Sun, steps: 4);
        }
    }

    private static Vector3 Facing(float panel) => new(0, -360f / Panels * panel, 0);

    /// <summary>Round the tent, from the middle of its front.</summary>
    private static Vector3 OnWall(float panel, float radius, float height)
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * panel / Panels);
        // Panel 4 is a quarter of the way round: x is the radius, z is 0, and Facing gives -90
        // degrees.
        return new Vector3(sine * radius, height, -cosine * radius);
    }
}
