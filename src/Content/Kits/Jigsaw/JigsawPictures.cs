using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>What can be laid, and the signs around it.</summary>
internal static class JigsawPictures
{
    /// <summary>The places of the menu make good puzzles: each has a face, a joke and many colours.</summary>
    public static List<Texture> Covers() =>
    [
        .. Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "Places"), "cover.jpg", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .Select(static file => PackedPicture.Open(file))
            .OfType<Texture>(),
    ];

    /// <summary>One cut, with its tab in the middle.</summary>
    public static readonly Sprite CutLine = new(Dots.Stencil("Cut", 128, static place =>
    {
        // Twice as wide as high.
        var at = new Vector2(place.X, place.Y / 2);
        float head = MathF.Abs((at - new Vector2(0, 0.24f)).Length() - 0.2f);
        float line = MathF.Abs(at.X) < 0.1f ? 1 : MathF.Abs(at.Y) + MathF.Max(MathF.Abs(at.X) - 1, 0);
        float isHead = at.Y < 0.09f && MathF.Abs(at.X) < 0.14f ? 1 : head;
        return Math.Clamp(1.5f - MathF.Min(line, isHead) * 40, 0, 1);
    }));

    /// <summary>So many tiles on each side.</summary>
    public static Sprite Tiles(int count, Color paper) => new(Dots.Picture($"Tiles {count} {paper}", 192, 192, place =>
    {
        Vector2 at = place * 2 - Vector2.One;
        float disc = at.Length() - 0.97f;
        Vector2 grid = (at / 0.62f + Vector2.One) / 2 * count;
        Vector2 inTile = Vector2.Abs(grid - new Vector2(MathF.Floor(grid.X) + 0.5f, MathF.Floor(grid.Y) + 0.5f));
        bool isOnTile = MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Y)) < 0.62f && MathF.Max(inTile.X, inTile.Y) < 0.41f;
        return (isOnTile ? Color.White : paper).WithAlpha(Math.Clamp(0.5f - disc * 96, 0, 1));
    }));
}
