/*
 * Paints a face from a few numbers and a style, on a plane where x is mirrored around 0 and y
 * grows upwards. Draw works from the lowest layer up: skin, mouth, eyes, brows and last the tear,
 * so the order of calls matters. Eyes and mouth draw themselves, while cheeks, muzzle and brows
 * are worked out here for each side.
 */
using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>One face, as every kind draws it in its own way.</summary>
/// <param name="Brow">How high the brows are: 0 at ease, 1 far up.</param>
/// <param name="Frown">Degrees that they fall towards the nose; below 0 they rise as in sorrow.</param>
public sealed record Expression(Eyes Eyes, float Brow, float Frown, Mouth Mouth)
{
    public bool IsBlushing { get; init; }

    public bool HasTear { get; init; }

    public bool HasFullCheeks { get; init; }

    public void Draw(Ink ink, FaceStyle style, bool areEyesClosed)
    {
        DrawSkin(ink, style);
        Mouth.Draw(ink, style);
        (areEyesClosed ? Eyes.Closed : Eyes).Draw(ink, style);
        DrawBrows(ink, style);
        if (HasTear)
        {
            // Not mirrored like the cheeks, so there is a single tear, below one eye.
            Vector2 tear = style.EyePlace + new Vector2(0.1f, -0.38f);
            ink.Fill(Lines.Blob(tear + new Vector2(0, 0.15f), tear + new Vector2(0.07f, 0), tear + new Vector2(0, -0.07f),
                tear + new Vector2(-0.07f, 0)), Color.FromHex("63C7F5"));
            ink.Oval(tear + new Vector2(-0.02f, 0), new Vector2(0.018f, 0.028f), Color.White);
        }
    }

    private void DrawSkin(Ink ink, FaceStyle style)
    {
        foreach (int side in (int[])[-1, 1])
        {
            var cheek = new Vector2(side * 0.6f, -0.31f);
            Vector2 size = HasFullCheeks ? new Vector2(0.19f, 0.17f) : new Vector2(0.15f, 0.1f);
            // Full cheeks deepen the colour just as a blush does. The cap keeps alpha within 1:
            // 0.5 becomes 0.85, but 0.7 would give 1.19 and becomes 1.
            Color blush = IsBlushing || HasFullCheeks ? style.Blush.WithAlpha(Math.Min(1, style.Blush.A * 1.7f)) : style.Blush;
            ink.Oval(cheek, size, blush);
            if (style.Freckles is { } freckle)
            {
                // Multiplying by side mirrors the pattern, and the minus points to the nose: x is
                // 0.53 on one side and -0.53 on the other.
                ink.Oval(cheek + new Vector2(side * -0.07f, 0.06f), new Vector2(0.024f), freckle);
                ink.Oval(cheek + new Vector2(side * 0.03f, 0.09f), new Vector2(0.024f), freckle);
                ink.Oval(cheek + new Vector2(side * 0.0f, 0.01f), new Vector2(0.024f), freckle);
            }

            if (style.Muzzle is { } muzzle)
            {
                ink.Oval(new Vector2(side * 0.15f, -0.34f), new Vector2(0.23f, 0.2f), muzzle);
                ink.Line([new(side * 0.5f, -0.22f), new(side * 0.84f, -0.16f)], 0.035f, style.Line.WithAlpha(0.65f), 0.4f);
                ink.Line([new(side * 0.5f, -0.33f), new(side * 0.86f, -0.36f)], 0.035f, style.Line.WithAlpha(0.65f), 0.4f);
            }
        }

        // Stands after the loop so that the nose is drawn once, and after both halves of the
        // muzzle.
        if (style.Muzzle != null)
        {
            ink.Fill(Lines.Blob(new(-0.09f, -0.14f), new(0, -0.12f), new(0.09f, -0.14f), new(0.05f, -0.21f), new(0, -0.25f),
                new(-0.05f, -0.21f)), Color.FromHex("F0768A"));
            ink.Line([new(0, -0.24f), new(0, -0.34f)], 0.045f, style.Line);
        }
    }

    private void DrawBrows(Ink ink, FaceStyle style)
    {
        // A width of 0 or less means a style without brows.
        if (style.BrowWidth <= 0)
        {
            return;
        }

        foreach (int side in (int[])[-1, 1])
        {
            // A Brow of 0 leaves 0.13 on top of the eye's size, and 1 doubles that to 0.26.
            Vector2 center = style.EyePlace * new Vector2(side, 1) + new Vector2(side * 0.02f, style.EyeSize.Y + 0.13f + Brow * 0.13f);
            // The side flips the turn, so a positive sum lowers the inner end of both brows: 10 +
            // 5 degrees sinks it by about 0.044.
            var turn = Matrix3x2.CreateRotation(side * (Frown + style.BrowSlant) * MathF.PI / 180);
            ink.Line([center + Vector2.Transform(new Vector2(-0.17f, -0.015f), turn),
                center + Vector2.Transform(new Vector2(0, 0.045f), turn), center + Vector2.Transform(new Vector2(0.17f, -0.015f), turn)],
                style.BrowWidth, style.Brow, 0.55f);
        }
    }
}
