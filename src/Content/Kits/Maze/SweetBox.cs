using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>A box of sweets as it is painted: seen from above, with the paper cups that lie in it.</summary>
internal static class SweetBox
{
    /// <summary>How much of the picture of a box is its shadow, at each side.</summary>
    public const float Shadow = 39;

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
                return Color.Lerp(Color.Black.WithAlpha(0.45f * Math.Clamp(1 - ToEdge(place + new Vector2(-3, 5), half) / 22, 0, 1)),
                    Wood, Math.Clamp(1 - edge, 0, 1));
            }

            Color rim = Color.Lerp(Color.FromHex("B87A4C"), Color.FromHex("6A3B24"), Math.Clamp((-edge - 4) / 18, 0, 1));
            float shade = Math.Clamp(1 + ToEdge(place + new Vector2(-3, 5), half - 26) / 24, 0, 1);
            return Color.Lerp(rim, Color.Lerp(Paper, Wood, 0.55f * shade * shade), Math.Clamp(-edge - 25, 0, 1));
        }),
        pixelsPerUnit: Sprite.DefaultPixelsPerUnit / 1.3f)
    { Border = new Vector4(100) };

    /// <summary>Each sweet of the walls lies in one: brown paper with pleats, dark where it goes down.</summary>
    public static readonly Sprite DarkCup = new(Dots.Picture("Dark cup", 128, 128, static at =>
    {
        Vector2 place = at * 2 - Vector2.One;
        float pleat = MathF.Cos(24 * MathF.Atan2(place.Y, place.X));
        float rim = place.Length() - 0.92f - 0.035f * pleat;
        float depth = Math.Clamp((0.9f - place.Length()) * 4.5f, 0, 1);
        Color paper = Color.Lerp(Color.FromHex("8F5A38"), Color.FromHex("6E4128"), 0.5f - 0.5f * pleat);
        return Color.Lerp(paper, Color.FromHex("3A2018"), depth).WithAlpha(Math.Clamp(0.5f - rim * 64, 0, 1));
    }));

    /// <summary>Lies on the paper where the way goes on, and only shows as a hint: white would not be seen there.</summary>
    public static readonly Sprite WayOn =
        new(Dots.Picture("Way on", 128, 128,
            static at => Bright.Tangerine.WithAlpha(Math.Clamp((0.95f - (at * 2 - Vector2.One).Length()) * 6, 0, 1))));

    /// <summary>From a place to the edge of a square with round corners; below 0 inside.</summary>
    private static float ToEdge(Vector2 place, float half)
    {
        const float round = 56;
        Vector2 beyond = Vector2.Abs(place) - new Vector2(half - round);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - round;
    }
}
