/*
 * Describes winter models in static fields, each by a function that adds shapes to a builder.
 * make.Finish works like a pen: it is set before the shapes it is meant for, so the order of lines
 * matters where it changes. The snowman and the igloo face negative Z, where the nose, the coal
 * and the gateway are. Shapes rest on each other by their numbers, so whoever moves a ball or a
 * row has to move what sits on it.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Snow, ice and what children make of it.</summary>
public static class WinterThings
{
    public static readonly Model[] SnowHeaps = Model.Variants("Snow heap", 2, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.8f;
        for (int i = 0; i < 3; i++)
        {
            // The balls stand at X −0.55, 0 and 0.55. Even at the smallest throw of 0.5 they
            // overlap, so they make one heap.
            make.Ball(new Vector3(dice.Range(0.5f, 0.8f), dice.Range(0.2f, 0.36f), 0.45f),
                new Vector3((i - 1) * 0.55f, 0.02f, dice.Range(-0.15f, 0.15f)), Color.White, low: Color.FromHex("CFE2F8"));
        }
    });

    public static readonly Model Snowman = new("Snowman", make =>
    {
        make.Finish = Finish.Dull;
        make.Ball(0.55f, new Vector3(0, 0.48f, 0), Calm.Snow, Color.FromHex("C9DDF5"));
        make.Ball(0.4f, new Vector3(0, 1.2f, 0), Calm.Snow, Color.FromHex("C9DDF5"));
        make.Ball(0.3f, new Vector3(0, 1.76f, 0), Calm.Snow, Color.FromHex("D8E7F8"));
        make.Finish = Finish.Shiny;
        make.Can(0.34f, 0.05f, new Vector3(0, 1.98f, 0), Bright.Ink, round: 0.02f);
        make.Can(0.22f, 0.34f, new Vector3(0, 2, 0), Bright.Ink);
        make.Can(0.23f, 0.08f, new Vector3(0, 2.04f, 0), Bright.Cherry, round: 0.02f);
        make.Rod(new Vector3(0, 1.74f, -0.26f), new Vector3(0.03f, 1.7f, -0.56f), 0.055f, Bright.Tangerine, 0.015f);
        // Each coal lies on the surface of its ball. The eyes are 0.1 aside, 0.08 above and 0.27
        // in front of the middle of the head, which is about 0.3 away, its radius.
        foreach (Vector3 coal in (ReadOnlySpan<Vector3>)[new(-0.1f, 1.84f, -0.27f), new(0.1f, 1.84f, -0.27f), new(0, 1.32f, -0.39f),
            new(0, 1.12f, -0.4f), new(0, 0.68f, -0.52f)])
        {
            make.Ball(0.04f, coal, Bright.Ink);
        }

        make.Finish = Finish.Dull;
        make.Tube(Rings.Level(0.29f, 1.53f, 12), 0.08f, Bright.Teal, steps: 1);
        make.Block(new Vector3(0.15f, 0.42f, 0.07f), new Vector3(0.18f, 1.1f, -0.36f), Bright.Teal, new Vector3(6, 0, -6), round: 0.03f);
        make.Tube([new(-0.36f, 1.25f, 0), new(-0.65f, 1.45f, -0.05f), new(-0.9f, 1.72f, 0)], 0.035f, Calm.Bark);
        make.Tube([new(0.36f, 1.25f, 0), new(0.68f, 1.36f, -0.05f), new(0.92f, 1.6f, 0)], 0.035f, Calm.Bark);
        make.Obstacle(new Vector3(1, 2.2f, 1), default);
    });

    /// <summary>Smooth ice with a border of snow, eight units long.</summary>
    public static readonly Model IceRink = new("Ice rink", make =>
    {
        make.CastsShadow = false;
        make.Cutout(Outlines.Ellipse(4, 1.9f, 32), 0.03f, new Vector3(0, 0.005f, 0), Color.FromHex("BFE8F8"), new Vector3(90, 0, 0), round: 0.01f);
        make.Finish = Finish.Dull;
        for (int i = 0; i < 22; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 22);
            make.Ball(new Vector3(0.62f, 0.13f + i % 3 * 0.04f, 0.36f), new Vector3(cosine * 4.1f, 0, sine * 2), Color.White,
                low: Color.FromHex("CFE2F8"));
        }
    });

    public static readonly Model Igloo = new("Igloo", make =>
    {
        make.Finish = Finish.Dull;
        for (int row = 0; row < 4; row++)
        {
            float low = row * 0.3f;
            float radius = MathF.Cos(low) * 1.25f;
            // Higher rows are narrower, so they get fewer blocks: 12, 10, 8 and 6. Even counts let
            // the two colours alternate all the way round.
            int count = 12 - row * 2;
            for (int i = 0; i < count; i++)
            {
                // Odd rows start half a block further on. Row 1 has 10 blocks of 36 degrees, so
                // its first is at 18.
                float angle = (i + row % 2 * 0.5f) * 360f / count;
                make.Within(default, new Vector3(0, angle, 0), () => make.Block(
                    new Vector3(MathF.Tau * radius / count * 0.99f, 0.42f, 0.34f),
                    new Vector3(0, MathF.Sin(low) * 1.3f, -radius + 0.1f),
                    i % 2 == 0 ? Calm.Snow : Color.FromHex("DDEBFB"),
                    new Vector3(low * 52, 0, 0),
                    round: 0.08f));
            }
        }

        make.Ball(new Vector3(0.85f, 0.45f, 0.85f), new Vector3(0, 1.08f, 0), Calm.Snow);
        make.Cutout(Outlines.Gateway(1.25f, 1.1f, 0.75f, 0.85f), 0.7f, new Vector3(0, 0.55f, -1.4f), Calm.Snow, round: 0.08f);
        // Slightly larger than the opening of 0.75 by 0.85, so that no gap shows around the dark
        // inside.
        make.Cutout(Outlines.Arched(0.78f, 0.88f), 0.05f, new Vector3(0, 0.43f, -1.42f), Calm.Dusk, round: 0.01f);
        make.Spot("Seat", new Vector3(0, 1.46f, -0.35f));
        make.Obstacle(new Vector3(2.4f, 1.4f, 2.4f), default);
    });
}
