/*
 * Draws both eyes of a face from a handful of numbers. Draw calls DrawOne for each eye, with side
 * 1 for the picture's right and -1 for its left; side mirrors what differs between nose and
 * temple, while the look and the highlights keep their direction. DrawOne leaves arches and bows
 * to DrawLid and the open eye to DrawOpen, which trims an oval by lid and cheek, fills it and ends
 * with DrawUpperLid. Later strokes cover earlier ones, so their order matters.
 */
using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

public enum EyeForm
{
    /// <summary>
    /// Only this form heeds Wide, Slant, Cheek, Pupil, LookX and LookY; the others look the same
    /// whatever these say.
    /// </summary>
    Open,

    /// <summary>Shut with joy: an arch.</summary>
    Glad,

    /// <summary>Shut at rest: a bow.</summary>
    Shut,

    /// <summary>Pressed together.</summary>
    Squeezed,
    Spiral,
    Star,
}

/// <summary>How a face looks out of its eyes.</summary>
/// <param name="Wide">How far the upper lid is open; 1 is at ease.</param>
/// <param name="Slant">How far the lids fall towards the nose; below 0 towards the temples.</param>
/// <param name="Cheek">How far a smile pushes the lower lid up.</param>
public sealed record Eyes(EyeForm Form = EyeForm.Open, float Wide = 1, float Slant = 0, float Cheek = 0, float Pupil = 1,
    float LookX = 0, float LookY = 0)
{
    /// <summary>The eye at the figure's right, if it does something else.</summary>
    public EyeForm? Other { get; init; }

    /// <summary>A blink: open eyes are shut.</summary>
    public Eyes Closed => this with { Form = Close(Form), Other = Other is { } other ? Close(other) : null };

    public void Draw(Ink ink, FaceStyle style)
    {
        // The picture shows the face as one sees it: the figure's left eye is on the right.
        DrawOne(ink, style, Form, 1);
        DrawOne(ink, style, Other ?? Form, -1);
    }

    /// <summary>
    /// Glad and Squeezed count as shut already, so the eyes of Laughing do not change in a blink.
    /// </summary>
    private static EyeForm Close(EyeForm form) => form is EyeForm.Open or EyeForm.Star or EyeForm.Spiral ? EyeForm.Shut : form;

    private void DrawOne(Ink ink, FaceStyle style, EyeForm form, int side)
    {
        Vector2 center = style.EyePlace * new Vector2(side, 1);
        Vector2 size = style.EyeSize;
        switch (form)
        {
            case EyeForm.Open:
                DrawOpen(ink, style, center, side);
                break;
            case EyeForm.Glad:
                DrawLid(ink, style, center, side, low: -0.32f, high: 0.42f);
                break;
            case EyeForm.Shut:
                DrawLid(ink, style, center, side, low: -0.12f, high: -0.6f);
                break;
            case EyeForm.Squeezed:
                // At flips the sign of its first number, so 0.7 lies towards the nose: on side 1
                // it becomes x = -0.7. Both strokes meet there and gape at the temple.
                ink.Line([At(-0.75f, 0.55f), At(-0.1f, 0.2f), At(0.7f, -0.05f)], 0.09f, style.Line, 0.7f);
                ink.Line([At(-0.75f, -0.6f), At(-0.1f, -0.3f), At(0.7f, -0.05f)], 0.09f, style.Line, 0.7f);
                break;
            case EyeForm.Spiral:
                ink.Oval(center, new Vector2(size.Y * 1.08f), style.Line);
                ink.Oval(center, new Vector2(size.Y * 0.98f), style.EyeWhite);
                // The points wind from 0.06 out to 0.879 of the eye's height, through 21 * 0.72 =
                // 15.12 radians or about 2.4 turns.
                ink.Line([.. Enumerable.Range(0, 22)
                    .Select(i => center + size.Y * (0.06f + i * 0.039f) * new Vector2(side * MathF.Cos(i * 0.72f), MathF.Sin(i * 0.72f)))],
                    0.05f, style.Line);
                break;
            case EyeForm.Star:
                ink.Oval(center, size * 1.2f, style.Line);
                ink.Oval(center, size * 1.2f - new Vector2(0.035f), style.EyeWhite);
                ink.Fill([.. Modelling.Outlines.Star(size.Y * 1.02f, 5, 0.52f).Select(corner => center + corner - new Vector2(0, 0.01f))],
                    Color.FromHex("FFB400"));
                ink.Oval(center + size * new Vector2(-0.22f, 0.25f), size * 0.16f, Color.White);
                break;
        }

        // The first number counts outward from the nose.
        Vector2 At(float outward, float up) => center + size * new Vector2(-outward * side, up);
    }

    private void DrawLid(Ink ink, FaceStyle style, Vector2 center, int side, float low, float high)
    {
        Vector2 size = style.EyeSize;
        float shoulder = float.Lerp(low, high, 0.72f);
        ink.Line([At(-1.02f, low), At(-0.58f, shoulder), At(0, high), At(0.58f, shoulder), At(1.02f, low)], 0.09f, style.Line, 0.6f);
        if (style.Lashes > 0)
        {
            Vector2 corner = center + size * new Vector2(side, low);
            ink.Line([corner, corner + new Vector2(side * style.Lashes, high < low ? -0.03f : 0.05f)], 0.05f, style.Line, 0.4f);
        }

        Vector2 At(float x, float y) => center + size * new Vector2(x, y);
    }

    private void DrawOpen(Ink ink, FaceStyle style, Vector2 center, int side)
    {
        // Above 1, Wide stretches the oval itself; below 1 the size stays and the lid cuts into
        // it.
        Vector2 size = style.EyeSize * new Vector2(1, MathF.Max(1, Wide));
        Vector2[] shape = Lines.Oval(center, size);
        for (int i = 0; i < shape.Length; i++)
        {
            Vector2 at = (shape[i] - center) / size;
            // Counted in shares of the eye's size. Angry, with Wide 0.78 and Slant 0.55, gets 0.56
            // in the middle, 0.56 - 0.33 - 0.12 = 0.11 at the nose and 0.77 at the temple.
            float lid = 2 * Math.Min(Wide, 1) - 1 + Slant * at.X * side * 0.6f - 0.12f * at.X * at.X;
            float cheek = -1 + Cheek * (1.1f - 0.5f * at.X * at.X);
            // Points move only up or down, which keeps their count and order for DrawUpperLid. The
            // cheek comes last and wins, so where it would cross the lid the eye narrows to a line
            // instead of turning inside out.
            shape[i] = center + size * new Vector2(at.X, Math.Max(Math.Min(at.Y, Wide >= 1 && Slant == 0 ? 1 : lid), cheek));
        }

        ink.Fill(Grown(shape, center, 0.028f), style.Line);
        ink.Fill(shape, style.EyeWhite);
        ink.Inside(shape, () =>
        {
            float height = style.EyeSize.Y;
            Vector2 iris = center + new Vector2(LookX * 0.07f - side * 0.022f, LookY * 0.08f - 0.015f);
            // Pupil scales the whole iris: at an eye height of 0.25, Scared gets a radius of about
            // 0.09 instead of 0.165. The height leaves out Wide, so a wider eye shows more white.
            var round = new Vector2(height * 0.66f * Pupil);
            ink.Oval(iris, round * new Vector2(1, 1.08f), Color.Lerp(style.Iris, style.Line, 0.35f));
            ink.Oval(iris - new Vector2(0, round.Y * 0.14f), round * new Vector2(0.86f, 0.88f), style.Iris);
            ink.Oval(iris, round * new Vector2(0.62f * style.PupilWidth, 0.7f), style.Line);
            ink.Oval(iris + round * new Vector2(-0.36f, 0.45f), round * 0.34f, Color.White);
            ink.Oval(iris + round * new Vector2(0.4f, -0.42f), round * 0.16f, Color.White.WithAlpha(0.85f));
        });
        DrawUpperLid(ink, style, shape, center, side);
    }

    /// <summary>The dark line above the eye, with lashes at its outer end.</summary>
    private static void DrawUpperLid(Ink ink, FaceStyle style, Vector2[] shape, Vector2 center, int side)
    {
        // Lines.Oval starts at the picture's right and runs over the top, so the first 21 of its
        // 40 points are the upper edge. Each fourth makes 6, both corners included. Hence the
        // outer end is lid[0] on side 1 and lid[^1] on the other.
        Vector2[] lid = [.. shape.Take(shape.Length / 2 + 1).Where((_, i) => i % 4 == 0)];
        ink.Line(lid, 0.065f, style.Line, 0.5f);
        if (style.Lashes > 0)
        {
            Vector2 outer = side > 0 ? lid[1] : lid[^2];
            Vector2 end = side > 0 ? lid[0] : lid[^1];
            ink.Line([outer, outer + new Vector2(side * style.Lashes, style.Lashes * 0.75f)], 0.055f, style.Line, 0.35f);
            ink.Line([end, end + new Vector2(side * style.Lashes, style.Lashes * 0.3f)], 0.055f, style.Line, 0.35f);
        }
    }

    private static Vector2[] Grown(Vector2[] shape, Vector2 center, float by) =>
        Array.ConvertAll(shape, corner => corner + (corner - center).Normalized() * by);
}
