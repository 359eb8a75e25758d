namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Copper pipes, as round, ridged and shiny as noodles: what the power station is made of.</summary>
internal static class Macaroni
{
    public static readonly Color Copper = Color.FromHex("E8833C");
    public static readonly Color Cream = Color.FromHex("FFE3B0");
    private static readonly Color Hole = Color.FromHex("6B2F2A");
    private static readonly Color Honey = Color.FromHex("F7A24E");

    public static Color Ridge(Color pipe) => Color.Lerp(pipe, Honey, 0.55f);

    /// <summary>A length of pipe through these points, with a thick lip and a hole at both ends.</summary>
    /// <param name="ridges">How many run along it, on the side of the child.</param>
    public static void Noodle(this ModelBuilder make, IReadOnlyList<Vector3> way, float radius, Color color, int ridges = 7)
    {
        make.Tube(Inside(way, radius * 1.05f), radius, color, steps: 1);
        Color light = Ridge(color);
        Vector3[] ridge = Inside(way, radius * 0.4f);
        for (int i = 0; i < ridges; i++)
        {
            float angle = MathF.PI * (i + 0.5f) / ridges;
            make.Tube([.. Beside(ridge, MathF.Cos(angle) * radius * 0.985f, -MathF.Sin(angle) * radius * 0.985f)], radius * 0.1f, light, steps: 1);
        }

        make.Lip(way[0], way[1], radius, color);
        make.Lip(way[^1], way[^2], radius, color);
    }

    /// <summary>The cut end of a noodle: a pale ring around a dark hole.</summary>
    private static void Lip(this ModelBuilder make, Vector3 end, Vector3 inwards, float radius, Color color) => make.AtEnd(end, inwards, radius, () =>
    {
        make.Turned([new(0.98f, -1.1f), new(1, -0.36f), new(1.17f, -0.34f), new(1.17f, -0.02f), new(0.95f, -0.02f)], default, color, round: 0.03f);
        make.Turned([new(1.04f, -0.1f), new(1.04f, 0.05f), new(0.68f, 0.05f), new(0.62f, -0.05f)], default, Cream, round: 0);
        make.Disc(0.02f, 0.66f, 0.015f, Hole);
    });

    /// <summary>A small one of many, made of little.</summary>
    public static void PlainNoodle(this ModelBuilder make, ReadOnlySpan<Vector3> way, float radius, Color color)
    {
        make.Tube(way[..^1], radius, color, steps: 1);
        make.AtEnd(way[^1], way[^2], radius, () =>
        {
            make.Turned([new(0.92f, -1.1f), new(1.08f, 0)], default, color, round: 0, sides: 10);
            make.Disc(0.6f, 1.08f, 0, Color.Lerp(color, Cream, 0.3f));
            make.Disc(0.02f, 0.62f, -0.01f, Hole);
        });
    }

    private static void AtEnd(this ModelBuilder make, Vector3 end, Vector3 inwards, float radius, Action build) =>
        make.Within(end, Rotations.ToEuler(Rotations.FromTo(Vector3.UnitY, (end - inwards).Normalized())), build, radius);

    /// <summary>Flat, and facing up.</summary>
    private static void Disc(this ModelBuilder make, float from, float to, float height, Color color) =>
        make.Sheet(at => new Vector3(MathF.Cos(at.X * MathF.Tau), 0, -MathF.Sin(at.X * MathF.Tau)) * float.Lerp(from, to, at.Y)
            + new Vector3(0, height, 0), 40, 1, color);

    /// <summary>The same way, so far to its side and towards the back.</summary>
    public static IEnumerable<Vector3> Beside(IReadOnlyList<Vector3> way, float aside, float behind)
    {
        for (int i = 0; i < way.Count; i++)
        {
            Vector3 along = way[Math.Min(i + 1, way.Count - 1)] - way[Math.Max(i - 1, 0)];
            Vector3 normal = new Vector3(-along.Y, along.X, 0).Normalized();
            yield return way[i] + normal * aside + new Vector3(0, 0, behind);
        }
    }

    /// <summary>From the middle of one side of a square to that of another, around the corner if need be.</summary>
    public static Vector3[] Way(Vector2 from, Vector2 to, float half)
    {
        if (from == -to)
        {
            return [new(from * half, 0), new(to * half, 0)];
        }

        // A quarter of a circle around the corner between them.
        float bend = half * 0.7f;
        IEnumerable<Vector3> around = Enumerable.Range(0, 9).Select(i =>
        {
            (float sine, float cosine) = MathF.SinCos(MathF.PI / 2 * i / 8);
            return new Vector3((from + to - to * cosine - from * sine) * bend, 0);
        });
        return [new(from * half, 0), .. around, new(to * half, 0)];
    }

    /// <summary>The way without so much at both ends.</summary>
    public static Vector3[] Inside(IReadOnlyList<Vector3> way, float less)
    {
        (Vector3 first, Vector3 last) = (way[0], way[^1]);
        Vector3 forwards = (way[1] - first).Normalized();
        Vector3 backwards = (way[^2] - last).Normalized();
        return [first + forwards * less,
            .. way.Where(point => Vector3.Dot(point - first, forwards) > less * 1.05f
                && Vector3.Dot(point - last, backwards) > less * 1.05f), last + backwards * less];
    }
}
