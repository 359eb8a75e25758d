using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody who lives on electricity: a spool of wire whose head is held by a crocodile clip.</summary>
public static class ClipCostume
{
    private const int Windings = 5;
    private const int Teeth = 9;

    /// <summary>The wearer looks out from between the jaws. The teeth are blunt.</summary>
    public static Action<FigureBuilder> Jaws(Color sleeve, Color metal) => make =>
    {
        Color teeth = Color.Lerp(metal, Bright.Cream, 0.62f);

        // A rubber sleeve over the back of the head, and the jaws that come out of it.
        make.Head.Turned([new(0, 0.36f), new(0.32f, 0.36f), new(0.375f, 0.42f), new(0.36f, 0.58f), new(0.24f, 0.7f), new(0, 0.73f)],
            new Vector3(0, 0, -0.1f), sleeve, round: 0.12f, sides: 24);
        make.Head.Ball(new Vector3(0.365f, 0.33f, 0.28f), new Vector3(0, 0.27f, -0.15f), sleeve);
        make.Head.Within(new Vector3(0, 0.5f, 0.16f), new Vector3(-10, 0, 0), () => Jaw(make.Head, metal, teeth, up: 1));
        make.Head.Within(new Vector3(0, -0.02f, 0.12f), new Vector3(8, 0, 0), () => Jaw(make.Head, metal, teeth, up: -1));
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Ball(new Vector3(0.06f, 0.14f, 0.14f), new Vector3(side * 0.35f, 0.25f, -0.04f), metal);
            make.Head.Ball(new Vector3(0.05f, 0.06f, 0.06f), new Vector3(side * 0.39f, 0.25f, -0.04f), sleeve);

            // Where a thumb and a finger would press it open.
            make.Head.Tube([new(side * 0.1f, 0.6f, -0.2f), new(side * 0.13f, 0.76f, -0.29f), new(side * 0.15f, 0.88f, -0.34f)], 0.065f,
                sleeve, 0.05f);
        }

        make.Head.Rod(new(-0.19f, 0.88f, -0.34f), new(0.19f, 0.88f, -0.34f), 0.075f, metal);
    };

    /// <summary>A spool of copper wire.</summary>
    public static Action<FigureBuilder> Spool(Color rims, Color wire) => make =>
    {
        make.Hips.Ball(new Vector3(0.23f, 0.15f, 0.2f), new Vector3(0, -0.03f, 0), rims);
        make.Chest.Can(0.345f, 0.1f, new Vector3(0, -0.13f, 0), rims, round: 0.045f);
        make.Chest.Can(0.225f, 0.5f, new Vector3(0, 0.1f, 0), Color.Lerp(wire, Bright.Ink, 0.3f), round: 0.03f);
        for (int i = 0; i < Windings; i++)
        {
            make.Chest.Tube(Rings.Level(0.245f, -0.045f + i * 0.073f, 14), 0.04f, wire, steps: 2);
        }

        make.Chest.Can(0.3f, 0.1f, new Vector3(0, 0.355f, 0), rims, round: 0.045f);

        // A flash for a badge.
        make.Chest.Cutout([new(0.03f, 0.15f), new(-0.085f, -0.02f), new(-0.01f, -0.02f), new(-0.035f, -0.15f), new(0.085f, 0.03f),
            new(0.012f, 0.03f)], 0.045f, new Vector3(0, 0.11f, 0.295f), Bright.Sun, round: 0.012f);
    };

    /// <summary>As of an old telephone, with a plug at its end.</summary>
    public static Action<FigureBuilder> CableTail(Color cable, Color plug) => make =>
    {
        const int turns = 7;
        const int steps = 8;
        ModelBuilder tail = make.On(Skeleton.Tail);
        tail.Tube([.. Enumerable.Range(0, turns * steps + 1).Select(i =>
        {
            float along = i / (float)(turns * steps);
            (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / steps);
            float width = 0.085f - 0.02f * along;
            return Way(along) + new Vector3(cosine * width * 0.45f, cosine * width, sine * width);
        })], 0.027f, cable, steps: 1);
        tail.Within(Way(1.04f), new Vector3(0, 0, -24), () =>
        {
            tail.Can(0.085f, 0.15f, new Vector3(0, 0.04f, 0), plug, round: 0.035f);
            foreach (float side in (float[])[-1, 1])
            {
                tail.Rod(new Vector3(side * 0.038f, 0.1f, 0), new Vector3(side * 0.038f, 0.21f, 0), 0.018f, Bright.Silver);
            }
        });

        static Vector3 Way(float along) => new(0.06f + along * 0.66f, -0.12f - MathF.Sin(along * 3.4f) * 0.13f + along * along * 0.42f, -0.16f);
    };

    /// <summary>Blunt teeth all round its edge, which looks away from <paramref name="up"/>.</summary>
    private static void Jaw(ModelBuilder head, Color metal, Color teeth, float up)
    {
        head.Ball(new Vector3(0.31f, 0.075f, 0.37f), new Vector3(0, up * 0.05f, 0.08f), metal);
        head.Ball(new Vector3(0.2f, 0.085f, 0.34f), new Vector3(0, up * 0.085f, 0.06f), metal);
        for (int i = 0; i < Teeth; i++)
        {
            (float sine, float cosine) = MathF.SinCos(float.DegreesToRadians(-78 + 156f * i / (Teeth - 1)));
            head.Ball(new Vector3(0.046f, 0.072f, 0.042f), new Vector3(sine * 0.268f, up * 0.002f, 0.08f + cosine * 0.322f), teeth);
        }
    }
}
