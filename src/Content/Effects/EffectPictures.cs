using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Effects;

/// <summary>The small white pictures that particles wear; their colour comes from the particle.</summary>
public static class EffectPictures
{
    private const int Size = 64;

    public static readonly Material Soft = Wear(Dots.Stencil("Soft dot", Size, place => (0.95f - place.Length()) * 1.5f));

    /// <summary>Bright in the middle and fading far out: the shine around a lamp.</summary>
    public static readonly Material Glow = Wear(Dots.Stencil("Glow", Size, place =>
    {
        float left = MathF.Max(0, 1 - place.Length());
        return left * left * (0.45f + 0.55f * left * left);
    }));

    /// <summary>A rim of light and a spark at its upper left.</summary>
    public static readonly Material Bubble = Wear(Dots.Stencil("Bubble", Size, place =>
    {
        float radius = place.Length() / 0.92f;
        float rim = radius > 1 ? MathF.Max(0, 1 - (radius - 1) * 26) : 0.14f + 0.8f * MathF.Pow(radius, 7);
        float spark = Math.Clamp(1.6f - Vector2.Distance(place, new Vector2(-0.36f, 0.42f)) * 7, 0, 1);
        return MathF.Min(1, rim + spark);
    }));

    /// <summary>For a line of light: soft at both sides.</summary>
    public static readonly Material Beam = Wear(Dots.Stencil("Beam", Size, place => (1 - place.Y * place.Y) * (1 - place.Y * place.Y)));

    /// <summary>For a trail: soft at both sides, and clear where it leaves the one who draws it.</summary>
    public static readonly Material Ribbon =
        Wear(Dots.Stencil("Ribbon", Size, place => (1 - place.Y * place.Y) * Math.Clamp((0.9f - place.X) * 1.6f, 0, 1)));

    public static readonly Material Dot = Shape("Dot", place => place.Length() - 0.85f);

    public static readonly Material Square = Shape("Square", place => MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) - 0.7f);

    public static readonly Material Ring = Shape("Ring", place => MathF.Abs(place.Length() - 0.78f) - 0.1f);

    public static readonly Material Star = Shape("Star", place => StarDistance(place, points: 5, depth: 0.5f));

    public static readonly Material Twinkle = Shape("Twinkle", place => StarDistance(place, points: 4, depth: 0.24f));

    /// <summary>Pointed at both ends.</summary>
    public static readonly Material Leaf = Shape("Leaf", place => MathF.Abs(place.X) - 0.42f * (1 - place.Y * place.Y / 0.81f));

    /// <summary>Loops of yarn across each other.</summary>
    public static readonly Material Tangle = Shape("Tangle", place =>
    {
        float nearest = 1;
        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(i * MathF.PI / 5);
            var turned = new Vector2(place.X * cosine + place.Y * sine, (place.Y * cosine - place.X * sine) * 2.1f);
            nearest = MathF.Min(nearest, MathF.Abs(turned.Length() - 0.86f) - 0.1f);
        }

        return nearest;
    });

    private static Material Shape(string name, Func<Vector2, float> distance) => Wear(Dots.Shape(name, Size, distance));

    private static Material Wear(Texture picture) => new(picture.Name, Shaders.Sprite) { MainTexture = picture };

    /// <param name="depth">How far the notches reach out from the middle, next to the points.</param>
    private static float StarDistance(Vector2 place, int points, float depth)
    {
        float part = MathF.PI / points;
        float angle = MathF.Atan2(place.X, place.Y);
        float fromPoint = MathF.Abs(angle - MathF.Round(angle / (2 * part)) * 2 * part);
        (float sin, float cos) = MathF.SinCos(fromPoint);
        Vector2 folded = new Vector2(sin, cos) * place.Length();
        var tip = new Vector2(0, 0.95f);
        Vector2 notch = new Vector2(MathF.Sin(part), MathF.Cos(part)) * 0.95f * depth;
        Vector2 edge = Vector2.Normalize(notch - tip);
        return (folded.X - tip.X) * -edge.Y + (folded.Y - tip.Y) * edge.X;
    }
}
