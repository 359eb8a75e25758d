/*
 * Draws signs from distances instead of picture files. For a point, each function tells how far it
 * lies from the edge of the shape: below zero inside, above zero outside. Disc, Box, Line and Ring
 * give the simple shapes, Any joins them by taking the smallest distance, and MathF.Max with a
 * negated shape cuts that shape out. Draw hands the finished function to Dots.Shape, which the
 * sprite is made from.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Shell;

/// <summary>White signs for the rows and tabs of the parents' corner. Places run from (−1, −1) bottom left to (1, 1).</summary>
internal static class ParentIcons
{
    /// <summary>A toy box with its lid open.</summary>
    public static readonly Sprite ToyBox = Draw("Toy box", static p => Any(
        Box(p, 0, -0.4f, 0.72f, 0.42f),
        Box(Turn(p, -0.1f, 0.34f, 14), 0, 0, 0.76f, 0.1f),
        Disc(p, 0.36f, 0.72f, 0.2f)));

    /// <summary>A finger that taps.</summary>
    public static readonly Sprite Finger = Draw("Finger", static p => Any(
        Line(p, -0.1f, -0.1f, -0.1f, 0.46f, 0.15f),
        Box(p, 0.12f, -0.5f, 0.4f, 0.3f),
        Line(p, -0.3f, -0.5f, -0.56f, -0.16f, 0.12f),
        Ring(p, -0.1f, 0.5f, 0.38f, 0.05f, above: 0.5f)));

    public static readonly Sprite Heart = Draw("Heart", static p =>
    {
        // Mirrors the left half onto the right, so one lobe and one slope make the whole heart.
        // Adding 0.1 to the height moves the heart down by as much.
        Vector2 at = new(MathF.Abs(p.X), p.Y + 0.1f);
        // The disc is the lobe, the rest the point below: 0.7 to each side at height 0, only 0.035
        // at −0.7, and cut off above 0.3.
        return Any(Disc(at, 0.36f, 0.3f, 0.4f), MathF.Max(MathF.Max(at.X + (at.Y < 0 ? -at.Y : 0) * 0.95f - 0.7f, -at.Y - 0.75f), at.Y - 0.3f));
    });

    public static readonly Sprite Lock = Draw("Lock", static p => Any(
        Box(p, 0, -0.32f, 0.58f, 0.44f),
        Ring(p, 0, 0.2f, 0.36f, 0.1f, above: 0.1f)));

    public static readonly Sprite Note = Draw("Note", static p => Any(
        Disc(p, -0.42f, -0.5f, 0.26f),
        Disc(p, 0.46f, -0.34f, 0.26f),
        Line(p, -0.23f, -0.5f, -0.23f, 0.56f, 0.08f),
        Line(p, 0.65f, -0.34f, 0.65f, 0.72f, 0.08f),
        Line(p, -0.23f, 0.56f, 0.65f, 0.72f, 0.14f)));

    /// <summary>Two bubbles that talk.</summary>
    public static readonly Sprite Speech = Draw("Speech", static p => Any(
        Box(p, -0.1f, 0.16f, 0.72f, 0.46f, 0.3f),
        Line(p, -0.42f, -0.2f, -0.62f, -0.64f, 0.1f)));

    /// <summary>
    /// The line is cut out of the box, and the mirrored X makes it two: they rise from (0, −0.12)
    /// to both sides as the edges of the flap.
    /// </summary>
    public static readonly Sprite Letter = Draw("Letter", static p => Any(
        MathF.Max(Box(p, 0, 0, 0.8f, 0.56f), -Line(new Vector2(MathF.Abs(p.X), p.Y), 0, -0.12f, 0.78f, 0.5f, 0.055f))));

    public static readonly Sprite Star = Draw("Star", static p =>
    {
        // Counts in tips, beginning at the top: a whole number is a tip, a half lies midway
        // between two.
        float angle = MathF.Atan2(p.X, p.Y) * 5 / MathF.Tau;
        // The edge is at 0.86 on a tip, where the difference is 0, and at 0.86 × 0.54, about 0.46,
        // midway, where it is 0.5.
        return p.Length() - 0.86f * (1 - 0.46f * 2 * MathF.Abs(angle - MathF.Round(angle)));
    });

    public static readonly Sprite Gear = Draw("Gear", static p =>
    {
        // The cosine goes round eight times, once for each tooth. Doubled and then clamped, it
        // gets flat tops and gaps: the edge lies between 0.59 and 0.77, round a hole of 0.28.
        float teeth = MathF.Cos(MathF.Atan2(p.Y, p.X) * 8) * 0.09f;
        return MathF.Max(p.Length() - 0.68f - Math.Clamp(teeth * 2, -0.09f, 0.09f), 0.28f - p.Length());
    });

    public static readonly Sprite Question = Draw("Question", static p => Any(
        Ring(p, 0, 0.32f, 0.36f, 0.12f, above: 0.26f),
        Line(p, 0.36f, 0.28f, 0, -0.08f, 0.12f),
        Line(p, 0, -0.08f, 0, -0.28f, 0.12f),
        Disc(p, 0, -0.66f, 0.15f)));

    public static readonly Sprite Mouse = Draw("Mouse", static p =>
        MathF.Max(Box(p, 0, 0, 0.46f, 0.74f, 0.44f), -Line(p, 0, 0.16f, 0, 0.42f, 0.09f)));

    public static readonly Sprite Window = Draw("Window", static p =>
        MathF.Max(Box(p, 0, 0, 0.8f, 0.62f), -Box(p, 0, -0.1f, 0.64f, 0.38f, 0.04f)));

    /// <summary>
    /// Eyes and mouth are cut out of the disc. The mirrored X makes two eyes of one, and the
    /// negated Y turns the arch of the ring into a smile.
    /// </summary>
    public static readonly Sprite Face = Draw("Face", static p => MathF.Max(
        Disc(p, 0, 0, 0.8f),
        -Any(Disc(new Vector2(MathF.Abs(p.X), p.Y), 0.3f, 0.18f, 0.12f), Ring(new Vector2(p.X, -p.Y), 0, 0.06f, 0.42f, 0.06f, above: 0.2f))));

    /// <summary>
    /// What is cut out is a ring between 0.18 and 0.34, so a full dot stays in the middle as the
    /// lens.
    /// </summary>
    public static readonly Sprite Camera = Draw("Camera", static p => MathF.Max(
        Any(Box(p, 0, -0.08f, 0.8f, 0.5f), Box(p, -0.1f, 0.44f, 0.3f, 0.2f)),
        -MathF.Max(Disc(p, 0, -0.08f, 0.34f), -Disc(p, 0, -0.08f, 0.18f))));

    public static readonly Sprite Door = Draw("Door", static p =>
        MathF.Max(Box(p, 0, 0, 0.5f, 0.78f), -Disc(p, 0.28f, 0, 0.09f)));

    /// <summary>Goes round a portrait, whose own edge is rough.</summary>
    public static readonly Sprite Frame = new(Dots.Shape("Frame", 256, static p => MathF.Abs(p.Length() - 0.95f) - 0.04f));

    private static Sprite Draw(string name, Func<Vector2, float> distance) => new(Dots.Shape(name, 128, distance));

    /// <summary>
    /// Needs at least one distance, as the first is read before the loop; an empty list throws.
    /// </summary>
    private static float Any(params ReadOnlySpan<float> distances)
    {
        float nearest = distances[0];
        foreach (float distance in distances)
        {
            nearest = MathF.Min(nearest, distance);
        }

        return nearest;
    }

    private static float Disc(Vector2 p, float x, float y, float radius) => Vector2.Distance(p, new Vector2(x, y)) - radius;

    private static float Box(Vector2 p, float x, float y, float halfWidth, float halfHeight, float corner = 0.12f)
    {
        // Measures from a box that is smaller by the corner on each side, then takes the corner
        // off again, which rounds it. With halves of 0.5 and a corner of 0.12, the point (0.6, 0)
        // is 0.22 beyond the small box and so 0.1 outside.
        Vector2 beyond = Vector2.Abs(p - new Vector2(x, y)) - new Vector2(halfWidth - corner, halfHeight - corner);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0) - corner;
    }

    /// <summary>
    /// Finds the nearest point between the two ends; the clamp keeps it from running past them,
    /// which makes the ends round. The ends must differ, or the division is by zero.
    /// </summary>
    private static float Line(Vector2 p, float x, float y, float endX, float endY, float halfWidth)
    {
        Vector2 from = new(x, y);
        Vector2 way = new Vector2(endX, endY) - from;
        return Vector2.Distance(p, from + way * Math.Clamp(Vector2.Dot(p - from, way) / way.LengthSquared(), 0, 1)) - halfWidth;
    }

    /// <summary>Only the part of the ring above this height.</summary>
    private static float Ring(Vector2 p, float x, float y, float radius, float halfWidth, float above) =>
        MathF.Max(MathF.Abs(Vector2.Distance(p, new Vector2(x, y)) - radius) - halfWidth, above - p.Y);

    /// <summary>
    /// Turns the point backwards, which turns the shape forwards: 14 degrees lift the right end of
    /// the toy box's lid. The result counts from (x, y), so the shape itself is then placed at (0,
    /// 0).
    /// </summary>
    private static Vector2 Turn(Vector2 p, float x, float y, float degrees) =>
        Vector2.Transform(p - new Vector2(x, y), Matrix3x2.CreateRotation(-degrees * MathF.PI / 180));
}
