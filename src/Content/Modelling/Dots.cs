using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Pictures that are worked out dot by dot.</summary>
public static class Dots
{
    /// <param name="colorAt">For places from (0, 0) bottom left to (1, 1).</param>
    public static Texture Picture(string name, int width, int height, Func<Vector2, Color> colorAt, bool repeats = false) =>
        new Drawn(name, width, height, colorAt) { Repeats = repeats };

    /// <summary>White, to be tinted.</summary>
    /// <param name="alphaAt">How solid it is, for places from (−1, −1) bottom left to (1, 1).</param>
    public static Texture Stencil(string name, int size, Func<Vector2, float> alphaAt) =>
        Picture(name, size, size, place => Color.White.WithAlpha(alphaAt(place * 2 - Vector2.One)));

    /// <summary>A stencil that is filled where the distance to the edge is below 0, with a soft rim of one dot.</summary>
    public static Texture Shape(string name, int size, Func<Vector2, float> distance) =>
        Stencil(name, size, place => 0.5f - distance(place) * size / 2);

    /// <summary>From a place to the edge of a star with five points, which stands around (0, 0); below 0 inside.</summary>
    /// <param name="depth">Where its arms meet, as a share of the radius.</param>
    public static float ToStar(Vector2 place, float radius, float depth)
    {
        const float arm = MathF.Tau / 5;
        float angle = MathF.Atan2(place.X, place.Y);
        float fromTip = MathF.Abs(angle - MathF.Round(angle / arm) * arm);
        Vector2 folded = place.Length() * new Vector2(MathF.Sin(fromTip), MathF.Cos(fromTip)) - new Vector2(0, radius);
        Vector2 edge = radius * (depth * new Vector2(MathF.Sin(arm / 2), MathF.Cos(arm / 2)) - Vector2.UnitY);
        float along = Math.Clamp(Vector2.Dot(folded, edge) / edge.LengthSquared(), 0, 1);
        return Vector2.Distance(folded, edge * along) * MathF.Sign(edge.X * folded.Y - edge.Y * folded.X);
    }

    /// <summary>
    /// Many icons lie on pages that nobody opens, so a picture is worked out when it is shown. The renderer takes it over, and nobody keeps
    /// it here.
    /// </summary>
    private sealed class Drawn(string name, int width, int height, Func<Vector2, Color> colorAt) : Texture(name, width, height, [])
    {
        public override byte[] Pixels
        {
            get
            {
                byte[] drawn = new byte[Width * Height * 4];
                for (int i = 0; i < Width * Height; i++)
                {
                    Vector4 color = Vector4.Clamp(colorAt(new Vector2((i % Width + 0.5f) / Width, (i / Width + 0.5f) / Height)),
                        Vector4.Zero, Vector4.One) * 255;
                    drawn[i * 4] = (byte)color.X;
                    drawn[i * 4 + 1] = (byte)color.Y;
                    drawn[i * 4 + 2] = (byte)color.Z;
                    drawn[i * 4 + 3] = (byte)color.W;
                }

                return drawn;
            }
        }
    }
}
