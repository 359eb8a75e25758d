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

    /// <summary>The surface; then over all of it the place, its square, the colour, the place again, by its tint, and the tint.</summary>
    private readonly double[] sums = new double[14];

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
            yield return ("middle", Each(axis => means[1 + axis] * Scale));
            yield return ("reach", Each(axis => Math.Sqrt(Math.Max(0, means[4 + axis] - means[1 + axis] * means[1 + axis])) * Scale));
            yield return ("color", LookValue.Of(new Color((float)means[7], (float)means[8], (float)means[9])));
            yield return ("light", Each(axis => means[10 + axis] - means[13] * means[1 + axis]));
        }
    }

    public static IEnumerable<(string Trait, LookValue Value)> Of(Mesh form)
    {
        FormNumbers numbers = new();
        CornerNumbers corners = form.Triangles;
        for (int i = 0; i < corners.Length; i += 3)
        {
            (int a, int b, int c) = (corners[i], corners[i + 1], corners[i + 2]);
            numbers.Add(At(a), At(b), At(c));
        }

        return numbers.All;

        Corner At(int number) => new(form.Positions[number], form.Colors.Length == 0 ? Vector4.One : form.Colors[number]);
    }

    /// <summary>How it is drawn at this moment: what paints itself, where particles are, and how somebody holds himself.</summary>
    public static IEnumerable<(string Trait, LookValue Value)> Of(Renderer drawn, Camera eye)
    {
        FormNumbers numbers = new();
        Vector3 middle = drawn.Transform.Position;
        if (drawn is ParticleSystem { solid: not null } grains)
        {
            foreach (ref readonly Particle grain in grains.Particles)
            {
                if (SolidParticles.Describe(grains, grain, out Matrix4x4 world, out Color color))
                {
                    // By its three axes, so that it matters how it lies.
                    Vector3 place = world.Translation - middle;
                    Vector4 tint = new(color.R, color.G, color.B, color.A);
                    numbers.Add(new Corner(place + new Vector3(world.M11, world.M12, world.M13), tint),
                        new Corner(place + new Vector3(world.M21, world.M22, world.M23), tint),
                        new Corner(place + new Vector3(world.M31, world.M32, world.M33), tint));
                }
            }
        }
        else if (drawn is SkinnedMeshRenderer figure)
        {
            foreach ((int number, Transform bone) in figure.bones.Index())
            {
                // Each of another weight, so that it matters which of them moves.
                numbers.Add(bone.Position - middle, 1 + number % 7, Vector4.One);
            }
        }
        else
        {
            Painting painting = new();
            drawn.Paint(painting, eye);
            for (int i = 0; i < painting.Corners.Length; i += 4)
            {
                (PaintCorner a, PaintCorner b, PaintCorner c, PaintCorner d) =
                    (painting.Corners[i], painting.Corners[i + 1], painting.Corners[i + 2], painting.Corners[i + 3]);
                numbers.Add(At(a), At(b), At(c));
                numbers.Add(At(a), At(c), At(d));
            }

            Corner At(PaintCorner corner) => new(corner.Position - middle, corner.Color, corner.TexturePlace.X + 2 * corner.TexturePlace.Y);
        }

        return numbers.sums[0] == 0 ? [] : numbers.All.Prepend(("surface", LookValue.Of((float)numbers.sums[0])));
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

    private static LookValue Each(Func<int, double> of) => LookValue.Of((float)of(0), (float)of(1), (float)of(2));

    private void Add(Corner a, Corner b, Corner c)
    {
        float third = Vector3.Cross(b.Place - a.Place, c.Place - a.Place).Length() / 6;
        AddBetween(a, b);
        AddBetween(b, c);
        AddBetween(c, a);

        // For places and their squares the middles of the three sides stand exactly for all of the triangle.
        void AddBetween(Corner from, Corner to) =>
            Add((from.Place + to.Place) / 2, third, (from.Color + to.Color) / 2, (from.Picture + to.Picture) / 2);
    }

    private readonly record struct Corner(Vector3 Place, Vector4 Color, float Picture = 0);

    /// <param name="picture">Which part of a picture lies there, so that it matters which way up it is.</param>
    private void Add(Vector3 place, float surface, Vector4 color, float picture = 0)
    {
        // The square of a float is rounded so much that a flat form far from its middle would seem to have some depth, a different one each time.
        (double x, double y, double z) = (place.X, place.Y, place.Z);

        // No two colours of the game have the same.
        double tint = color.X + 2 * color.Y + 4 * color.Z + picture;
        ReadOnlySpan<double> each = [1, x, y, z, x * x, y * y, z * z, color.X, color.Y, color.Z, tint * x, tint * y, tint * z, tint];
        for (int i = 0; i < each.Length; i++)
        {
            sums[i] += each[i] * surface;
        }
    }
}
