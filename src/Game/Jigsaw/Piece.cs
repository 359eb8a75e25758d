using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>How a piece looks on the canvas. Its own size is that of its cell; tabs stick out.</summary>
public sealed class Piece : Component
{
    /// <summary>Of the whole picture, in units of the canvas.</summary>
    public const int MaxSize = 1350;

    /// <summary>How far the shadow falls.</summary>
    private static readonly Vector2 ShadowOffset = new(7, -11);

    [Required] public PieceImage? image;
    [Required] public Image? shadow;
    public Color shadowColor = Color.Black.WithAlpha(0.28f);

    public JigsawPiece JigsawPiece { get; set; }

    public UIRect Box => Get<UIRect>()!;

    public void SetImageSize(Cell size) => Box.Size = new Vector2(MaxSize / size.X, MaxSize / size.Y);

    /// <param name="extendedDirections">Sides on which the picture reaches half a cell beyond its own.</param>
    public void Show(Sprite picture, IEnumerable<Cell> extendedDirections)
    {
        Vector2 scale = Vector2.One;
        Vector2 offset = default;
        foreach (Cell side in extendedDirections)
        {
            var direction = new Vector2(side.X, side.Y);
            scale += Vector2.Abs(direction) / 2;
            offset += direction / 4;
        }

        Place(image!, default);
        Place(shadow!, ShadowOffset);
        shadow!.color = shadowColor;

        void Place(Image shown, Vector2 at)
        {
            shown.sprite = picture;
            shown.Box.Size = Box.Size * scale;
            shown.Box.AnchoredPosition = Box.Size * offset + at;
        }
    }
}

/// <summary>Is touched only where the piece is, so that a finger gets the one that it sees.</summary>
public sealed class PieceImage : Image
{
    private const byte Solid = 128;

    protected override bool IsHitAt(Vector2 local)
    {
        if (!base.IsHitAt(local) || sprite?.Texture is not { } picture)
        {
            return false;
        }

        Vector2 share = (local - Box.LocalRect.Min) / Box.Size;
        int x = Math.Clamp((int)(share.X * picture.Width), 0, picture.Width - 1);
        int y = Math.Clamp((int)(share.Y * picture.Height), 0, picture.Height - 1);
        return picture.Pixels[(y * picture.Width + x) * 4 + 3] >= Solid;
    }
}
