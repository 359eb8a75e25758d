/*
 * Lays thin, flat models on a scene's ground: a curved strip, a ringed disc or a slabbed
 * rectangle. The public methods fill in a missing edge colour and hand Put a function that still
 * lacks its height. Put finds that height by counting the pavements among the scene's roots, then
 * builds, adds and names the new one, so the name is what later calls rely on. The builders stack
 * a wider rim, the top and, for discs and slabs, joint lines, one Layer apart.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Paths and squares on a landscape's ground. They lie flat, so that nobody stumbles over them.</summary>
public static class Pavements
{
    private const float Rim = 0.16f;
    private const float Joint = 0.05f;

    /// <summary>Each lies a little higher than the last, or they would flicker where they cross.</summary>
    private const float Layer = 0.0016f;

    /// <summary>Runs softly through all points: <c>scene.AddPath(Calm.Sand, 1.6f, new(-14, 2), new(-4, 0.5f), new(6, 3))</c>.</summary>
    /// <param name="way">By x and z.</param>
    /// <param name="edge">Of its rim; lighter than the path if left out.</param>
    public static SceneObject AddPath(this Scene scene, Color color, float width, Vector2[] way, Color? edge = null) =>
        Put(scene, height => Path(color, edge ?? Lighter(color), width, way, height));

    /// <summary>A round place of stones, ring by ring.</summary>
    public static SceneObject AddRoundSquare(this Scene scene, Vector2 middle, float radius, Color color, Color? edge = null) =>
        Put(scene, height => Round(middle, radius, color, edge ?? Lighter(color), height));

    /// <summary>A place of square slabs.</summary>
    public static SceneObject AddSquare(this Scene scene, Vector2 middle, Vector2 size, Color color, Color? edge = null) =>
        Put(scene, height => Slabs(middle, size, color, edge ?? Lighter(color), height));

    private static Color Lighter(Color color) => Color.Lerp(color, Color.White, 0.42f);

    private static SceneObject Put(Scene scene, Func<float, Model> make)
    {
        // Counts before the new object has its name, so the first pavement starts at 0.004 and the
        // second at 0.0104. A pavement fills up to three heights, at 0, 1 and 2 Layers, and the
        // step of four keeps the next rim above them. Renaming one takes it out of the count.
        int below = scene.Roots.Count(static root => root.SceneObject.Name == nameof(Pavements));
        SceneObject made = make(0.004f + below * 4 * Layer).AddTo(scene, default);
        made.Name = nameof(Pavements);
        return made;
    }

    private static Model Path(Color color, Color edge, float width, Vector2[] way, float height) => new(nameof(Path), make =>
    {
        Begin(make);
        Strip(width + 2 * Rim, height, edge);
        Strip(width, height + Layer, color);

        void Strip(float across, float y, Color tint) => make.Sheet(at =>
        {
            (Vector2 place, Vector2 along) = On(way, at.X);
            Vector2 side = new Vector2(-along.Y, along.X) * ((at.Y - 0.5f) * across);
            return new Vector3(place.X + side.X, y, place.Y + side.Y);
        }, way.Length * 14, 1, tint);
    });

    private static Model Round(Vector2 middle, float radius, Color color, Color edge, float height) => new(nameof(Round), make =>
    {
        Begin(make);
        Disc(radius + Rim, height, edge);
        Disc(radius, height + Layer, color);
        // Fits whole rings where it can: radius 3 gives a ring of 1, with joints at 2 and 1. Below
        // 0.45 the rounding yields zero, the division infinity, and the loop draws no joint.
        float ring = MathF.Max(0.7f, radius / MathF.Round(radius / 0.9f));
        for (float outer = radius - ring; outer > 0.3f; outer -= ring)
        {
            float half = Joint / 2;
            // A for loop has one variable for all its rounds, so this copy gives the lambda a
            // radius that stays put.
            float at = outer;
            make.Sheet(share => Around(share.X, at - half + share.Y * Joint, height + 2 * Layer), 40, 1, edge);
        }

        void Disc(float size, float y, Color tint) => make.Sheet(share => Around(share.X, 0.01f + share.Y * size, y), 48, 1, tint);

        // The minus before the sine keeps the same turn from share.X to share.Y as in the strips
        // and plates.
        Vector3 Around(float share, float distance, float y) =>
            new(middle.X + MathF.Cos(share * MathF.Tau) * distance, y, middle.Y - MathF.Sin(share * MathF.Tau) * distance);
    });

    private static Model Slabs(Vector2 middle, Vector2 size, Color color, Color edge, float height) => new(nameof(Slabs), make =>
    {
        Begin(make);
        Plate(size + new Vector2(2 * Rim), height, edge);
        Plate(size, height + Layer, color);
        (int columns, int rows) = ((int)MathF.Round(size.X / 1.1f), (int)MathF.Round(size.Y / 1.1f));
        // Joints go only between slabs: a width of 4 rounds to 4 columns, with joints at -1, 0 and
        // 1. Without the cast to float, the division would be cut to 0.
        for (int i = 1; i < columns; i++)
        {
            Line(new Vector2((i / (float)columns - 0.5f) * size.X, 0), new Vector2(Joint, size.Y));
        }

        for (int i = 1; i < rows; i++)
        {
            Line(new Vector2(0, (i / (float)rows - 0.5f) * size.Y), new Vector2(size.X, Joint));
        }

        void Line(Vector2 at, Vector2 extent) => make.Sheet(share => On(at + (share - new Vector2(0.5f)) * extent, height + 2 * Layer), 1, 1, edge);

        void Plate(Vector2 extent, float y, Color tint) => make.Sheet(share => On((share - new Vector2(0.5f)) * extent, y), 1, 1, tint);

        Vector3 On(Vector2 at, float y) => new(middle.X + at.X, y, middle.Y + at.Y);
    });

    private static void Begin(ModelBuilder make)
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.TakesShade = false;
    }

    /// <summary>Where a smooth line through the points is after this share of it, and where it goes from there.</summary>
    private static (Vector2 Place, Vector2 Along) On(Vector2[] way, float share)
    {
        float at = share * (way.Length - 1);
        // The cap keeps share 1 at the end of the last span. With three points, share 0.75 gives
        // 1.5, so span 1 and halfway through it. The way needs two points, as one would lead to
        // index -1.
        int i = Math.Min((int)at, way.Length - 2);
        Vector2 before = way[Math.Max(i - 1, 0)], from = way[i], to = way[i + 1], after = way[Math.Min(i + 2, way.Length - 1)];
        Vector2 place = Curve(at - i);
        return (place, Vector2.Normalize(Curve(at - i + 0.01f) - Curve(at - i - 0.01f)));

        // A Catmull-Rom curve: t 0 gives from, t 1 gives to, and neighbouring spans share their
        // slope there, so the path has no kinks.
        Vector2 Curve(float t) =>
            0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
                + (3 * from - before - 3 * to + after) * t * t * t);
    }
}
