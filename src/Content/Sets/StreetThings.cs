using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Streets and parks.</summary>
public static class StreetThings
{
    public const float RoadLength = 8;

    /// <summary>A stretch of road across the view, eight units long, with its kerbs; three units deep.</summary>
    public static readonly Model Road = new("Road", make => AddRoad(make, isCrossing: false));

    public static readonly Model Crossing = new("Crossing", make => AddRoad(make, isCrossing: true));

    public static readonly Model Lamp = new("Street lamp", make =>
    {
        make.Can(0.2f, 0.2f, default, Calm.Slate);
        make.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, 3, 0), 0.065f, Calm.Slate);
        make.Can(0.13f, 0.1f, new Vector3(0, 2.9f, 0), Calm.Slate, round: 0.03f);
        make.Turned([new(0, 0), new(0.3f, 0), new(0.12f, 0.2f), new(0, 0.26f)], new Vector3(0, 3.42f, 0), Calm.Slate, round: 0.05f);
        make.Finish = Finish.Glowing;
        make.Turned([new(0, 0), new(0.13f, 0), new(0.24f, 0.42f), new(0, 0.42f)], new Vector3(0, 3, 0), Calm.LampLight, round: 0.04f, low: Color.FromHex("FFD683"));
        make.Obstacle(new Vector3(0.35f, 3.4f, 0.35f), default);
    });

    public static readonly Model Hydrant = new("Hydrant", make =>
    {
        make.Can(0.24f, 0.1f, default, Bright.Cherry);
        make.Turned([new(0.17f, 0), new(0.17f, 0.5f), new(0.2f, 0.52f), new(0.12f, 0.68f), new(0, 0.7f)], new Vector3(0, 0.08f, 0), Bright.Cherry);
        make.Rod(new Vector3(-0.27f, 0.42f, 0), new Vector3(0.27f, 0.42f, 0), 0.075f, Bright.Sun);
        make.Rod(new Vector3(0, 0.42f, 0), new Vector3(0, 0.42f, -0.24f), 0.095f, Bright.Sun);
        make.Obstacle(new Vector3(0.5f, 0.8f, 0.45f), default);
    });

    /// <summary>Its "Lid" turns about its back edge.</summary>
    public static readonly Model Bin = new("Bin", make =>
    {
        make.Turned([new(0, 0), new(0.3f, 0), new(0.37f, 0.82f), new(0.32f, 0.82f), new(0.3f, 0.6f), new(0, 0.6f)], default, Bright.Teal, round: 0.03f);
        for (int i = 0; i < 10; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 10);
            make.Rod(new Vector3(cosine * 0.31f, 0.1f, sine * 0.31f), new Vector3(cosine * 0.355f, 0.7f, sine * 0.355f), 0.025f, Bright.Teal);
        }

        make.Part("Lid", new Vector3(0, 0.84f, 0.34f), lid =>
        {
            lid.Turned([new(0, 0), new(0.42f, 0), new(0.4f, 0.08f), new(0, 0.16f)], new Vector3(0, 0, -0.34f), Bright.Silver, round: 0.04f);
            lid.Tube([new(-0.1f, 0.12f, -0.34f), new(-0.08f, 0.22f, -0.34f), new(0.08f, 0.22f, -0.34f), new(0.1f, 0.12f, -0.34f)], 0.025f, Bright.Ink);
        });
        make.Obstacle(new Vector3(0.7f, 0.9f, 0.7f), default);
    });

    /// <summary>Counter, striped roof and room for a seller: the spots "Seller" and "Counter".</summary>
    public static readonly Model Stall = new("Stall", make =>
    {
        make.Block(new Vector3(2.8f, 0.95f, 0.8f), default, Bright.Sky, round: 0.06f);
        make.Block(new Vector3(3, 0.12f, 1), new Vector3(0, 0.95f, 0), Bright.Honey);
        for (int i = 0; i < 4; i++)
        {
            make.Cutout(Outlines.Rectangle(0.55f, 0.62f), 0.05f, new Vector3((i - 1.5f) * 0.66f, 0.47f, -0.41f), i % 2 == 0 ? Bright.White : Bright.Sun, round: 0.02f);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 1.4f, 0.05f, -0.4f), new Vector3(side * 1.4f, 2.5f, -0.4f), 0.055f, Bright.White);
            make.Rod(new Vector3(side * 1.4f, 0.05f, 1.1f), new Vector3(side * 1.4f, 2.85f, 1.1f), 0.055f, Bright.White);
        }

        HouseParts.Awning(make, new Vector3(0, 2.75f, 0.4f), 3.1f, Bright.Cherry, Bright.White);
        make.Within(new Vector3(0, 2.75f, 0.4f), new Vector3(-12, 0, 0), () => make.Block(new Vector3(3.1f, 0.06f, 0.9f), new Vector3(0, 0, 0.42f), Bright.Cherry, round: 0.02f));
        make.Spot("Seller", new Vector3(0, 0, 0.9f));
        make.Spot("Counter", new Vector3(0, 1.07f, 0));
        make.Obstacle(new Vector3(2.9f, 1.07f, 0.9f), default);
    });

    /// <summary>A round tent with a way in: the spot "Doorway".</summary>
    public static readonly Model Tent = new("Tent", make =>
    {
        make.Finish = Finish.Dull;
        const int stripes = 12;
        for (int i = 0; i < stripes; i++)
        {
            Color color = i % 2 == 0 ? Bright.Cherry : Bright.Cream;
            make.Sheet(at => At((i + at.X) / stripes, 1.9f, at.Y * 1.9f), 3, 1, color, low: Color.Lerp(color, Bright.Ink, 0.1f));
            make.Sheet(at => At((i + at.X) / stripes, float.Lerp(2.15f, 0.02f, at.Y), 1.8f + MathF.Pow(at.Y, 1.35f) * 1.9f), 3, 5, color);
            (float sine, float cosine) = MathF.SinCos(-MathF.Tau * (i + 0.5f) / stripes);
            make.Ball(new Vector3(0.3f, 0.2f, 0.3f), new Vector3(cosine * 1.98f, 1.78f, sine * 1.98f), color);
        }

        make.Cutout(Outlines.Arched(1.3f, 1.65f), 0.1f, new Vector3(0, 0.82f, -1.88f), Calm.Dusk, round: 0.02f);
        make.Finish = Finish.Shiny;
        make.Rod(new Vector3(0, 3.6f, 0), new Vector3(0, 4.2f, 0), 0.035f, Bright.Sun);
        make.Cutout([new(0, -0.17f), new(0.6f, 0), new(0, 0.17f)], 0.04f, new Vector3(0.03f, 4.05f, 0), Bright.Sun, round: 0.015f);
        make.Spot("Doorway", new Vector3(0, 0, -2.5f));
        make.Obstacle(new Vector3(3.4f, 2, 3.4f), default);

        static Vector3 At(float around, float radius, float height)
        {
            (float sine, float cosine) = MathF.SinCos(around * MathF.Tau);
            return new Vector3(cosine * radius, height, sine * radius);
        }
    });

    private static void AddRoad(ModelBuilder make, bool isCrossing)
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Sheet(at => new Vector3((at.X - 0.5f) * RoadLength, 0.006f, (at.Y - 0.5f) * 3), 1, 1, Color.FromHex("8A8FA3"));
        int stripes = isCrossing ? 5 : 4;
        for (int i = 0; i < stripes; i++)
        {
            Vector3 size = isCrossing ? new Vector3(0.36f, 0, 2.5f) : new Vector3(1, 0, 0.13f);
            float x = isCrossing ? (i - 2) * 0.75f : (i - 1.5f) * 2;
            make.Sheet(at => new Vector3(x + (at.X - 0.5f) * size.X, 0.01f, (at.Y - 0.5f) * size.Z), 1, 1, Calm.Paper);
        }

        for (int i = 0; i < 8; i++)
        {
            foreach (float z in (ReadOnlySpan<float>)[-1.6f, 1.6f])
            {
                make.Block(new Vector3(0.98f, 0.09f, 0.22f), new Vector3(i - 3.5f, 0, z), i % 2 == 0 ? Calm.Stone : Color.FromHex("D8DCE4"), round: 0.03f);
            }
        }
    }
}
