using System.Numerics;

namespace Bravonauts.Content.Figures.Faces;

/// <summary>All faces of a kind in one picture, and once more with shut eyes. A face is chosen by moving the picture.</summary>
public sealed class FaceAtlas
{
    private const int DotsPerFace = 256;

    private static readonly Dictionary<FaceStyle, FaceAtlas> Known = [];
    private static readonly Lock Gate = new();

    /// <summary>All faces are drawn with the same.</summary>
    private static readonly KeptForScenes<Ink> SharedInk = new(static () => new Ink(DotsPerFace));

    private FaceAtlas(FaceStyle style)
    {
        EyesOpen = Draw(style, areEyesClosed: false);
        EyesClosed = Draw(style, areEyesClosed: true);
    }

    public TextureSheet EyesOpen { get; }

    public TextureSheet EyesClosed { get; }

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

    private static TextureSheet Draw(FaceStyle style, bool areEyesClosed) => new(
        $"{style.Name} faces{(areEyesClosed ? " with shut eyes" : "")}",
        Expressions.Columns,
        Expressions.Rows,
        DotsPerFace,
        (column, row) =>
        {
            Ink ink = SharedInk.Value;
            lock (ink)
            {
                ink.Clear();
                Expressions.DrawingAt(column, row).Draw(ink, style, areEyesClosed);
                return ink.ToPixels();
            }
        });
}
