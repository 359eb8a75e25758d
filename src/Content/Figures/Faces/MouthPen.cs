/*
 * Turns a mouth drawn around (0, 0) into ink on one kind of face. Callers give points and sizes in
 * the mouth's own space; Placed scales them by MouthSize and shifts them to MouthPlace before they
 * reach the ink. Corner and Fang decide here whether they paint anything, so callers can ask for
 * them without checking.
 */
using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>Draws a mouth as large and where a kind of face has it.</summary>
public sealed class MouthPen(Ink ink, FaceStyle style)
{
    public Color Ink => style.Line;

    public Color Tongue { get; } = Color.FromHex("F2666E");

    public Color Crumb { get; } = Color.FromHex("C9843E");

    /// <summary>
    /// The width follows only half of the change in scale: at a MouthSize of 0.5 it shrinks to 0.75
    /// of itself.
    /// </summary>
    public void Line(ReadOnlySpan<Vector2> points, float width) => ink.Line(Placed(points), width * (style.MouthSize + 1) / 2, style.Line, 0.6f);

    public void Thin(ReadOnlySpan<Vector2> points) => ink.Line(Placed(points), 0.028f, style.Line.WithAlpha(0.75f));

    public void Oval(Vector2 center, Vector2 radii, Color color) => ink.Oval(Placed([center])[0], radii * style.MouthSize, color);

    public void Fill(ReadOnlySpan<Vector2> outline, Color color) => ink.Fill(Placed(outline), color);

    /// <summary>A small dent beside a smile.</summary>
    public void Corner(Vector2 at, float bend)
    {
        if (bend > 0.1f)
        {
            // Zero at the middle, where the stroke loses its slant and stands upright.
            float side = MathF.Sign(at.X);
            Line([at + new Vector2(side * -0.035f, 0.045f), at + new Vector2(side * 0.045f, -0.015f)], 0.06f);
        }
    }

    public void Fang(Vector2 at)
    {
        if (style.HasFang)
        {
            Fill([at + new Vector2(-0.07f, 0.05f), at + new Vector2(0.07f, 0.05f), at + new Vector2(0.01f, -0.09f)], Color.White);
        }
    }

    /// <summary>A dark hollow with lips; what is painted inside stays inside.</summary>
    public void Hollow(ReadOnlySpan<Vector2> outline, Action inside)
    {
        Vector2[] placed = Placed(outline);
        // Each stroke shares its last point with the next one's first, and indices past the end
        // stick to the last point: of seven points, 0 to 3, then 3 to 6, then 6 alone.
        for (int i = 0; i < placed.Length; i += 3)
        {
            Vector2 a = placed[i];
            Vector2 b = placed[Math.Min(i + 3, placed.Length - 1)];
            ink.Line([a, placed[Math.Min(i + 1, placed.Length - 1)], placed[Math.Min(i + 2, placed.Length - 1)], b], 0.07f, style.Lips ?? style.Line);
        }

        ink.Line([placed[^1], placed[0]], 0.07f, style.Lips ?? style.Line);
        ink.Fill(placed, Color.FromHex("7A1F33"));
        ink.Inside(placed, inside);
    }

    private Vector2[] Placed(ReadOnlySpan<Vector2> points)
    {
        var placed = new Vector2[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            placed[i] = style.MouthPlace + points[i] * style.MouthSize;
        }

        return placed;
    }
}
