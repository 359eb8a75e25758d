using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>A box of sweets as it is painted: seen from above, with the paper cups that lie in it.</summary>
internal static class SweetBox
{
    /// <summary>How much of the picture of a box is its shadow, at each side.</summary>
    public const float Shadow = 39;

    /// <summary>The picture of a dark cup is so many times as wide as the cup: around it lies its shadow.</summary>
    public const float CupAndShadow = 1.25f;

    public static readonly Color Wood = Color.FromHex("8A5233");

    private static readonly Color Paper = Color.FromHex("F8E4C4");

    /// <summary>Pleated, as those in which chocolates lie.</summary>
    public static readonly Sprite PaperCup =
        new(Dots.Shape("Paper cup", 256, static place => place.Length() - 0.94f - 0.04f * MathF.Cos(22 * MathF.Atan2(place.Y, place.X))));

    /// <summary>
    /// A box seen from above: shadow, an edge with a lit and a shaded side, and paper, onto which the edge throws shade. Its corners keep
    /// their size.
    /// </summary>
    public static readonly Sprite Open = new(
        Dots.Picture("Open box", 256, 256, static at =>
        {
            const float half = 98;
            Vector2 place = (at * 2 - Vector2.One) * 128;
            float edge = ToEdge(place, half);
            if (edge > 0)
            {
                return Color.Lerp(Color.Black.WithAlpha(0.6f * Math.Clamp(1 - ToEdge(place + new Vector2(-6, 9), half) / 21, 0, 1)),
                    Wood, Math.Clamp(1 - edge, 0, 1));
            }

            Color rim = Color.Lerp(Color.FromHex("B87A4C"), Color.FromHex("6A3B24"), Math.Clamp((-edge - 4) / 18, 0, 1));
            float shade = Math.Clamp(1 + ToEdge(place + new Vector2(-6, 9), half - 26) / 32, 0, 1);
            return Color.Lerp(rim, Color.Lerp(Paper, Wood, 0.75f * shade * shade), Math.Clamp(-edge - 25, 0, 1));
        }),
        pixelsPerUnit: Sprite.DefaultPixelsPerUnit / 1.3f)
    { Border = new Vector4(100) };

    /// <summary>Each sweet of the walls lies in one: brown paper with pleats, dark where it goes down. It throws a shadow onto the way.</summary>
    public static readonly Sprite DarkCup = new(Dots.Picture("Dark cup", 160, 160, static at =>
    {
        Vector2 place = (at * 2 - Vector2.One) * CupAndShadow;
        float pleat = MathF.Cos(24 * MathF.Atan2(place.Y, place.X));
        float rim = place.Length() - 0.92f - 0.035f * pleat;
        float depth = Math.Clamp((0.9f - place.Length()) * 4.5f, 0, 1);
        Color paper = Color.Lerp(Color.FromHex("8F5A38"), Color.FromHex("6E4128"), 0.5f - 0.5f * pleat);
        float cup = Math.Clamp(0.5f - rim * 64, 0, 1);
        float shadow = 0.5f * Math.Clamp((1.1f - (place + new Vector2(-0.1f, 0.14f)).Length()) * 5, 0, 1);
        return Color.Lerp(Color.FromHex("4A2A1A"), Color.Lerp(paper, Color.FromHex("3A2018"), depth), cup).WithAlpha(MathF.Max(cup, shadow));
    }));

    /// <summary>
    /// A lamp hangs over the upper left of the table: the farther from it, the darker is the paper. To be tinted.
    /// </summary>
    public static readonly Sprite Lamplight = new(Dots.Picture("Lamplight", 96, 96, static at =>
        Color.White.WithAlpha(Math.Clamp(((at - new Vector2(0.4f, 0.66f)) * new Vector2(1, 0.9f)).Length() * 1.5f - 0.3f, 0, 1))));

    /// <summary>What stands or drives on the paper throws it.</summary>
    public static readonly Sprite SoftShadow = new(Dots.Picture("Soft shadow", 64, 64, static at =>
    {
        float far = Math.Clamp(1 - (at * 2 - Vector2.One).Length(), 0, 1);
        return Wood.WithAlpha(far * far * (3 - 2 * far));
    }));

    /// <summary>Lies on the paper where the way goes on, and only shows as a hint: white would not be seen there.</summary>
    public static readonly Sprite WayOn =
        new(Dots.Picture("Way on", 128, 128,
            static at => Bright.Blue.WithAlpha(Math.Clamp((0.95f - (at * 2 - Vector2.One).Length()) * 6, 0, 1))));

    /// <summary>From a place to the edge of a square with round corners; below 0 inside.</summary>
    private static float ToEdge(Vector2 place, float half)
    {
        const float round = 56;
        Vector2 beyond = Vector2.Abs(place) - new Vector2(half - round);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - round;
    }
}
