using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>All faces of a kind in one picture, and once more with shut eyes. A face is chosen by moving the picture.</summary>
public sealed class FaceAtlas
{
    private const int DotsPerFace = 256;

    private static readonly Dictionary<FaceStyle, FaceAtlas> Known = [];
    private static readonly Lock Gate = new();

    private FaceAtlas(FaceStyle style)
    {
        EyesOpen = Draw(style, areEyesClosed: false);
        EyesClosed = Draw(style, areEyesClosed: true);
    }

    public Texture EyesOpen { get; }

    public Texture EyesClosed { get; }

    /// <summary>Draws them when they are first asked for.</summary>
    public static FaceAtlas Of(FaceStyle style)
    {
        lock (Gate)
        {
            if (!Known.TryGetValue(style, out FaceAtlas? atlas))
            {
                Known.Add(style, atlas = new FaceAtlas(style));
            }

            return atlas;
        }
    }

    /// <summary>Where the unmoved picture has the face that an unmoved surface shows.</summary>
    /// <param name="place">From (−1, −1) to (1, 1).</param>
    public static Vector2 PictureAt(Vector2 place)
    {
        // The border is clear, so what lies beyond it stays clear too.
        Vector2 inside = Vector2.Clamp(place, new Vector2(-0.99f), new Vector2(0.99f)) / 2 + new Vector2(0.5f);
        return new Vector2(inside.X / Expressions.Columns, (1 + inside.Y) / Expressions.Rows);
    }

    private static Texture Draw(FaceStyle style, bool areEyesClosed)
    {
        const int width = DotsPerFace * Expressions.Columns;
        byte[] pixels = new byte[width * DotsPerFace * Expressions.Rows * 4];
        Parallel.For(0, Expressions.All.Count, number =>
        {
            var ink = new Ink(DotsPerFace);
            Expressions.DrawingOf(number).Draw(ink, style, areEyesClosed);
            Vector2 corner = Expressions.All[number].offsetLocation + new Vector2(0, 1f / Expressions.Rows);
            ink.CopyTo(pixels, width, (int)(corner.X * width), (int)MathF.Round(corner.Y * DotsPerFace * Expressions.Rows));
        });
        return new Texture($"{style.Name} faces{(areEyesClosed ? " with shut eyes" : "")}", width, DotsPerFace * Expressions.Rows, pixels);
    }
}
