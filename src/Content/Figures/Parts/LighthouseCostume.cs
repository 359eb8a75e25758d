using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>Somebody upright as a lighthouse, with a lamp on his head.</summary>
public static class LighthouseCostume
{
    public static Action<FigureBuilder> Tower(Color stone, Color bands) => make =>
    {
        make.Chest.Turned([new(0, -0.24f), new(0.34f, -0.24f), new(0.33f, -0.12f), new(0.285f, 0.1f), new(0.24f, 0.32f), new(0.14f, 0.43f),
            new(0, 0.45f)], default, stone, round: 0.06f, sides: 24);
        make.Chest.Turned([new(0.3f, -0.12f), new(0.345f, -0.1f), new(0.313f, 0.04f), new(0.27f, 0.06f)], default, bands, round: 0.02f, sides: 24);
        make.Chest.Turned([new(0.23f, 0.2f), new(0.277f, 0.21f), new(0.252f, 0.32f), new(0.2f, 0.34f)], default, bands, round: 0.02f, sides: 24);
        make.Chest.Tube(Rings.Level(0.335f, -0.21f, 16), 0.04f, bands, steps: 2);
    };

    /// <summary>A gallery with posts, the lamp, and a roof over it.</summary>
    public static Action<FigureBuilder> LampHat(Color roof, Color rail, Color light) => make =>
    {
        const int posts = 8;
        make.Head.Turned([new(0, 0.41f), new(0.38f, 0.41f), new(0.41f, 0.46f), new(0.39f, 0.56f), new(0.3f, 0.6f), new(0, 0.6f)], default,
            roof, round: 0.04f, sides: 24);
        make.Head.Turned([new(0, 0.59f), new(0.2f, 0.59f), new(0.22f, 0.69f), new(0.2f, 0.8f), new(0, 0.8f)], default,
            light, round: 0.05f, sides: 20);
        make.Head.Tube(Rings.Level(0.34f, 0.7f, posts * 2), 0.024f, rail, steps: 2);
        for (int i = 0; i < posts; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / posts);
            make.Head.Rod(new(cosine * 0.34f, 0.54f, sine * 0.34f), new(cosine * 0.34f, 0.7f, sine * 0.34f), 0.02f, rail);
        }

        make.Head.Turned([new(0, 0.79f), new(0.29f, 0.79f), new(0.3f, 0.83f), new(0.14f, 0.94f), new(0, 0.98f)], default,
            roof, round: 0.03f, sides: 24);
        make.Topping.Ball(0.06f, new Vector3(0, 0.5f, 0), rail);
    };
}
