using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Tiny creatures that live on the pegs at the front of a place. Each sits on one peg.</summary>
public static class PegFolk
{
    public static readonly Model Snail = new("Snail", make =>
    {
        make.Ball(new Vector3(0.12f, 0.06f, 0.22f), new Vector3(0, 0.06f, -0.05f), Bright.Honey);
        make.Ball(new Vector3(0.09f, 0.1f, 0.09f), new Vector3(0, 0.15f, -0.2f), Bright.Honey);
        make.Can(0.165f, 0.17f, new Vector3(0.085f, 0.22f, 0.04f), Bright.Cherry, new Vector3(0, 0, 90), 0.07f);
        make.Can(0.095f, 0.2f, new Vector3(0.1f, 0.22f, 0.04f), Bright.Sun, new Vector3(0, 0, 90), 0.05f);
        Eyes(make, new Vector3(0, 0.32f, -0.22f), 0.06f, stalks: 0.14f, Bright.Honey);
    });

    public static readonly Model Ladybird = new("Ladybird", make =>
    {
        make.Ball(new Vector3(0.19f, 0.17f, 0.21f), new Vector3(0, 0.1f, 0.03f), Bright.Cherry);
        make.Ball(new Vector3(0.12f, 0.11f, 0.1f), new Vector3(0, 0.12f, -0.16f), Bright.Ink);
        foreach ((float x, float y, float z) in ((float, float, float)[])[(-0.1f, 0.23f, -0.02f), (0.1f, 0.23f, -0.02f), (0, 0.26f, 0.08f), (-0.17f, 0.14f, 0.08f), (0.17f, 0.14f, 0.08f)])
        {
            make.Ball(0.042f, new Vector3(x, y, z), Bright.Ink);
        }

        Eyes(make, new Vector3(0, 0.19f, -0.22f), 0.055f, stalks: 0, Bright.Ink);
    });

    public static readonly Model Crab = new("Crab", make =>
    {
        make.Ball(new Vector3(0.2f, 0.13f, 0.15f), new Vector3(0, 0.13f, 0), Bright.Tangerine);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Tube([new(side * 0.17f, 0.14f, -0.05f), new(side * 0.28f, 0.2f, -0.08f), new(side * 0.27f, 0.29f, -0.1f)], 0.032f, Bright.Tangerine);
            make.Ball(new Vector3(0.075f, 0.085f, 0.05f), new Vector3(side * 0.27f, 0.34f, -0.1f), Bright.Cherry, new Vector3(0, 0, side * 20));
        }

        Eyes(make, new Vector3(0, 0.3f, -0.08f), 0.06f, stalks: 0.1f, Bright.Tangerine);
    });

    public static readonly Model Penguin = new("Little penguin", make =>
    {
        make.Ball(new Vector3(0.16f, 0.22f, 0.15f), new Vector3(0, 0.21f, 0), Bright.Ink);
        make.Ball(new Vector3(0.12f, 0.16f, 0.1f), new Vector3(0, 0.17f, -0.07f), Bright.White);
        make.Ball(new Vector3(0.05f, 0.03f, 0.07f), new Vector3(0, 0.27f, -0.16f), Bright.Tangerine);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.035f, 0.11f, 0.06f), new Vector3(side * 0.17f, 0.2f, 0), Bright.Ink, new Vector3(0, 0, side * 24));
            make.Ball(new Vector3(0.06f, 0.025f, 0.08f), new Vector3(side * 0.07f, 0.02f, -0.08f), Bright.Tangerine);
        }

        Eyes(make, new Vector3(0, 0.33f, -0.13f), 0.045f, stalks: 0, Bright.Ink);
    });

    public static readonly Model Moonling = new("Moonling", make =>
    {
        make.Ball(new Vector3(0.17f, 0.16f, 0.16f), new Vector3(0, 0.16f, 0), Bright.Lime);
        make.Rod(new Vector3(0, 0.3f, 0), new Vector3(0, 0.44f, 0), 0.018f, Bright.Lime);
        make.Ball(0.05f, new Vector3(0, 0.47f, 0), Bright.Pink);
        make.Ball(0.095f, new Vector3(0, 0.19f, -0.11f), Bright.White);
        make.Ball(0.05f, new Vector3(0, 0.19f, -0.175f), Bright.Ink);
    });

    private static void Eyes(ModelBuilder make, Vector3 at, float size, float stalks, Color skin)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3 eye = at + new Vector3(side * size * 1.15f, 0, 0);
            if (stalks > 0)
            {
                make.Rod(eye - new Vector3(side * 0.02f, stalks, 0), eye, 0.02f, skin);
            }

            make.Ball(size, eye, Bright.White);
            make.Ball(size * 0.55f, eye + new Vector3(0, 0, -size * 0.62f), Bright.Ink);
        }
    }
}
