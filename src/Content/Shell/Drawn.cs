/*
 * Computes the app's icons and button shapes as sprites in static fields; Bar makes a new sprite
 * from Disc's texture at each call. Most shapes are functions that return a distance for a place
 * from (−1, −1) to (1, 1), with Y upwards, and below 0 is inside. The larger of two distances
 * keeps what both shapes share, the smaller joins them, and taking a number off makes a shape
 * grow. Dots.Shape draws one such function, and Painted lays several over each other in colour.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Shell;

/// <summary>The flat pictures of the app's frame, made in code.</summary>
public static class Drawn
{
    /// <summary>White, to be tinted.</summary>
    public static readonly Sprite Disc = new(Dots.Shape("Disc", 256, place => place.Length() - 0.98f));

    /// <summary>A round bead with a highlight, to be tinted.</summary>
    public static readonly Sprite Ball = new(Dots.Picture("Ball", 128, 128, place =>
    {
        // Dots.Picture counts places from 0 to 1, so they are first brought to the range from −1
        // to 1.
        Vector2 at = place * 2 - Vector2.One;
        // Light comes from the upper left. Brightness falls with the square of the distance from
        // there, down to 0.608 at the far side.
        float shade = 1 - 0.28f * Math.Clamp((at - new Vector2(-0.3f, 0.35f)).LengthSquared(), 0, 1.4f);
        float glint = Math.Clamp(1.2f - (at - new Vector2(-0.34f, 0.42f)).Length() * 5, 0, 1) * 0.25f;
        return new Color(shade + glint, shade + glint, shade + glint, Math.Clamp((0.97f - at.Length()) * 48, 0, 1));
    }));

    /// <summary>A ring open at the top right with an arrow head: once more.</summary>
    public static readonly Sprite Again = new(Dots.Shape("Again", 256, place =>
    {
        float angle = MathF.Atan2(place.Y, place.X);
        float ring = MathF.Abs(place.Length() - 0.62f) - 0.13f;
        // In radians, so the gap goes from about 9 to 63 degrees above the right.
        bool isOpen = angle is > 0.15f and < 1.1f;
        Vector2 head = Vector2.Transform(place - new Vector2(0.62f, 0.05f), Matrix3x2.CreateRotation(-0.1f));
        float arrow = MathF.Max(-head.Y - 0.05f, MathF.Abs(head.X) * 0.8f + head.Y * 0.62f - 0.28f);
        // 1 counts as outside and cuts the gap out of the ring, but the arrow head still shows
        // there, as it is joined afterwards.
        return MathF.Min(isOpen ? 1 : ring, arrow);
    }));

    /// <summary>An arrow to the left: take the last one away.</summary>
    public static readonly Sprite Back = new(Dots.Shape("Back", 128, ArrowToLeft));

    /// <summary>
    /// The arrow to the left, mirrored by asking for the place on the other side.
    /// </summary>
    public static readonly Sprite Onward = new(Dots.Shape("Onward", 128, static place => ArrowToLeft(place with { X = -place.X })));

    /// <summary>
    /// A triangle with its left edge at −0.58 and its tip at 0.86, including the 0.08 by which it
    /// grows.
    /// </summary>
    public static readonly Sprite Play =
        new(Dots.Shape("Play", 128, place => MathF.Max(-0.5f - place.X, MathF.Abs(place.Y) * 0.87f + place.X * 0.5f - 0.35f) - 0.08f));

    /// <summary>
    /// Taking the absolute value twice makes two bars out of one. They reach from 0.13 to 0.55 on
    /// either side of the middle.
    /// </summary>
    public static readonly Sprite Pause =
        new(Dots.Shape("Pause", 128,
            place => MathF.Max(MathF.Abs(MathF.Abs(place.X) - 0.34f) - 0.17f, MathF.Abs(place.Y) - 0.62f) - 0.04f));

    public static readonly Sprite Cross = new(Dots.Shape("Cross", 128, place =>
    {
        // Turned by 45 degrees and folded into one quarter, so that one upright and one level arm
        // describe the whole cross. Each is 0.13 wide to either side and reaches 0.8 from the
        // middle.
        Vector2 folded = new(MathF.Abs(place.X + place.Y) / 1.414f, MathF.Abs(place.X - place.Y) / 1.414f);
        return MathF.Max(MathF.Min(folded.X, folded.Y) - 0.13f, MathF.Max(folded.X, folded.Y) - 0.8f);
    }));

    /// <summary>A little house that smiles: its windows are eyes.</summary>
    public static readonly Sprite House = Painted(
        "House",
        ("B8322C", at => MathF.Max(MathF.Abs(at.X - 0.42f) - 0.1f, MathF.Abs(at.Y - 0.52f) - 0.26f) - 0.03f),
        ("FFF0D2", at => MathF.Max(MathF.Abs(at.X) - 0.55f, MathF.Abs(at.Y + 0.35f) - 0.42f) - 0.08f),
        ("EB3B36", at => MathF.Max(MathF.Abs(at.X) * 0.64f + at.Y * 0.77f - 0.56f, -0.02f - at.Y) - 0.08f),
        ("24304A", at => new Vector2((MathF.Abs(at.X) - 0.27f) * 1.25f, at.Y + 0.27f).Length() - 0.12f),
        ("FFFFFF", at => Vector2.Distance(at, new Vector2(MathF.CopySign(0.27f, at.X) - 0.04f, -0.21f)) - 0.045f),
        ("24304A", at => MathF.Max(Vector2.Distance(at, new Vector2(0, -0.47f)) - 0.2f, at.Y + 0.47f)),
        ("FF8FA8", at => MathF.Max(Vector2.Distance(at, new Vector2(0, -0.66f)) - 0.1f, Vector2.Distance(at, new Vector2(0, -0.47f)) - 0.2f)));

    /// <summary>
    /// The order matters: the body covers part of the head, and the spots and the eye lie on top.
    /// The body is a circle cut flat at Y −0.52.
    /// </summary>
    public static readonly Sprite Ladybird = Painted(
        "Ladybird",
        ("35304A", at => Vector2.Distance(at, new Vector2(0.6f, -0.3f)) - 0.26f),
        ("EB3B36", at => MathF.Max(Vector2.Distance(at, new Vector2(-0.05f, -0.5f)) - 0.72f, -0.52f - at.Y)),
        ("35304A", at => Vector2.Distance(at, new Vector2(-0.42f, -0.25f)) - 0.12f),
        ("35304A", at => Vector2.Distance(at, new Vector2(-0.02f, -0.05f)) - 0.13f),
        ("35304A", at => Vector2.Distance(at, new Vector2(0.22f, -0.36f)) - 0.1f),
        ("FFFFFF", at => Vector2.Distance(at, new Vector2(0.68f, -0.22f)) - 0.08f));

    /// <summary>The prize at the end of a way. It's glad to be found.</summary>
    public static readonly Sprite Star = Painted(
        "Star",
        ("E08A10", at => Dots.ToStar(at, 0.82f, depth: 0.54f) - 0.14f),
        ("FFC61A", at => Dots.ToStar(at, 0.82f, depth: 0.54f) - 0.06f),
        ("FFE27A", at => Dots.ToStar(at - new Vector2(-0.02f, 0.05f), 0.68f, depth: 0.56f)),
        ("24304A", at => new Vector2((MathF.Abs(at.X) - 0.17f) * 1.3f, at.Y - 0.06f).Length() - 0.1f),
        ("FFFFFF", at => Vector2.Distance(at, new Vector2(MathF.CopySign(0.17f, at.X) - 0.03f, 0.1f)) - 0.035f),
        ("24304A", at => MathF.Max(Vector2.Distance(at, new Vector2(0, -0.12f)) - 0.15f, at.Y + 0.12f)),
        ("FF8FA8", at => MathF.Max(Vector2.Distance(at, new Vector2(0, -0.27f)) - 0.08f, Vector2.Distance(at, new Vector2(0, -0.12f)) - 0.15f)));

    /// <summary>Round corners at every size, and nothing inside.</summary>
    public static readonly Sprite Ring = new(Dots.Shape("Ring", 128, place => MathF.Abs(place.Length() - 0.86f) - 0.1f)) { Border = new Vector4(63) };

    /// <summary>White with round corners of this height, at every width.</summary>
    public static Sprite Bar(float height) =>
        new(Disc.Texture, pixelsPerUnit: Sprite.DefaultPixelsPerUnit * Disc.Texture.Height
            / height)
        { Border = new Vector4(Disc.Texture.Height / 2 - 1) };

    /// <summary>
    /// Coloured shapes, one over the other. Each is filled where the distance to its edge is below 0, for places from (−1, −1) to (1, 1).
    /// </summary>
    private static Sprite Painted(string name, params (string Color, Func<Vector2, float> Distance)[] shapes)
    {
        const int size = 256;
        (Color Fill, Func<Vector2, float> Distance)[] layers = [.. shapes.Select(static shape => (Color.FromHex(shape.Color), shape.Distance))];
        return new Sprite(Dots.Picture(name, size, size, place =>
        {
            Color color = Color.Clear;
            foreach ((Color fill, Func<Vector2, float> distance) in layers)
            {
                // The first layer at a place starts from its own colour with alpha 0, so that its
                // edge doesn't mix with the colour of Clear. The share changes from 0 to 1 across
                // one dot: it is 0.5 on the edge and 1 at a distance of −1/256.
                color = Color.Lerp(color.A == 0 ? fill.WithAlpha(0) : color, fill, 0.5f - distance(place * 2 - Vector2.One) * size / 2);
            }

            return color;
        }));
    }

    private static float ArrowToLeft(Vector2 place)
    {
        float head = MathF.Max(MathF.Abs(place.Y) - (place.X + 0.75f) * 0.9f, place.X + 0.02f);
        // The shaft begins at −0.12 and the head ends at −0.02, so they overlap and join without a
        // gap.
        float shaft = MathF.Max(MathF.Abs(place.Y) - 0.18f, MathF.Abs(place.X - 0.3f) - 0.42f);
        return MathF.Min(head, shaft) - 0.06f;
    }
}
