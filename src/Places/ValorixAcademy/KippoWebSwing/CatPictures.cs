namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A cat as a flat picture: for the row of faces, and for the veil.</summary>
internal static class CatPictures
{
    /// <summary>Its head, to be tinted.</summary>
    public static readonly Sprite Shape = new(Dots.Shape("Cat head", 128, Head));

    public static readonly Sprite Cat = new(Dots.Picture("Cat", 128, 128, static place =>
    {
        Vector2 at = place * 2 - Vector2.One;
        return Color.Lerp(Bright.Honey, Bright.Ink, Covers(Face(at))).WithAlpha(Covers(Head(at)));
    }));

    /// <summary>Distances from the edge, less than 0 inside.</summary>
    private static float Head(Vector2 at)
    {
        float x = MathF.Abs(at.X);
        float head = new Vector2(x, (at.Y + 0.18f) * 1.16f).Length() - 0.74f;

        // Each ear leans outwards: two slanting sides down to the head.
        float ear = MathF.Max(MathF.Max((0.1f - x) * 0.8f + (at.Y - 0.36f) * 0.6f, (x - 0.74f) * 0.98f + (at.Y - 0.36f) * 0.1f), -at.Y);
        return MathF.Min(head, MathF.Max(ear, at.Y - 0.86f));
    }

    private static float Face(Vector2 at)
    {
        float x = MathF.Abs(at.X);
        float eyes = new Vector2(x - 0.27f, at.Y + 0.06f).Length() - 0.085f;
        float nose = new Vector2(at.X, (at.Y + 0.26f) * 1.4f).Length() - 0.075f;
        float mouth = MathF.Max(MathF.Abs(new Vector2(x - 0.11f, at.Y + 0.33f).Length() - 0.11f) - 0.025f, at.Y + 0.35f);
        return MathF.Min(MathF.Min(eyes, nose), mouth);
    }

    private static float Covers(float distance) => Math.Clamp(0.5f - distance * 50, 0, 1);
}
