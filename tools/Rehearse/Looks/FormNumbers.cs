using System.Numerics;

namespace Rehearsals;

/// <summary>
/// A few numbers that tell one form or picture from another: a nose on the forehead changes them. They are those of its whole surface, so it
/// doesn't matter into which triangles that was cut.
/// </summary>
internal sealed class FormNumbers
{
    /// <summary>Forms are noted in decimetres: of most things a difference of a millimetre counts.</summary>
    private const double Scale = 10;

    /// <summary>Of a picture, along its shorter side.</summary>
    private const int Dots = 48;

    /// <summary>The surface; then over all of it the place, its square, the colour, and the place again, by its tint.</summary>
    private readonly double[] sums = new double[13];

    private FormNumbers() { }

    private IEnumerable<(string Trait, LookValue Value)> All
    {
        get
        {
            if (sums[0] == 0)
            {
                yield break;
            }

            double[] means = [.. sums.Select(sum => sum / sums[0])];
            double tint = Tint(means[7], means[8], means[9]);
            yield return ("middle", Each(axis => means[1 + axis] * Scale));
            yield return ("reach", Each(axis => Math.Sqrt(Math.Max(0, means[4 + axis] - means[1 + axis] * means[1 + axis])) * Scale));
            yield return ("color", LookValue.Of(new Color((float)means[7], (float)means[8], (float)means[9])));
            yield return ("light", Each(axis => means[10 + axis] - tint * means[1 + axis]));
        }
    }

    public static IEnumerable<(string Trait, LookValue Value)> Of(Mesh form)
    {
        FormNumbers numbers = new();
        CornerNumbers corners = form.Triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            (int a, int b, int c) = (corners[i], corners[i + 1], corners[i + 2]);
            float third = Vector3.Cross(form.Positions[b] - form.Positions[a], form.Positions[c] - form.Positions[a]).Length() / 6;
            AddBetween(a, b);
            AddBetween(b, c);
            AddBetween(c, a);

            // For places and their squares the middles of the three sides stand exactly for all of the triangle.
            void AddBetween(int from, int to) => numbers.Add((form.Positions[from] + form.Positions[to]) / 2, third,
                form.Colors.Length == 0 ? Vector4.One : (form.Colors[from] + (Vector4)form.Colors[to]) / 2);
        }

        return numbers.All;
    }

    public static IEnumerable<(string Trait, LookValue Value)> Of(Texture picture)
    {
        FormNumbers numbers = new();
        byte[] pixels = picture.Pixels;
        int step = Math.Max(1, Math.Min(picture.Width, picture.Height) / Dots);
        float dot = (float)step * step / (picture.Width * picture.Height * byte.MaxValue);
        for (int y = 0; y < picture.Height; y += step)
        {
            for (int x = 0; x < picture.Width && (y * picture.Width + x) * 4 + 3 < pixels.Length; x += step)
            {
                int at = (y * picture.Width + x) * 4;
                numbers.Add(new Vector3((float)x / picture.Width, (float)y / picture.Height, 0), pixels[at + 3] * dot,
                    new Vector4(pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) / byte.MaxValue);
            }
        }

        return numbers.All;
    }

    /// <summary>No two colours of the game have the same.</summary>
    private static double Tint(double red, double green, double blue) => red + 2 * green + 4 * blue;

    private static LookValue Each(Func<int, double> of) => LookValue.Of((float)of(0), (float)of(1), (float)of(2));

    private void Add(Vector3 place, float surface, Vector4 color)
    {
        double tint = Tint(color.X, color.Y, color.Z);
        ReadOnlySpan<double> each = [1, place.X, place.Y, place.Z, place.X * place.X, place.Y * place.Y, place.Z * place.Z,
            color.X, color.Y, color.Z, tint * place.X, tint * place.Y, tint * place.Z];
        for (int i = 0; i < each.Length; i++)
        {
            sums[i] += each[i] * surface;
        }
    }
}
