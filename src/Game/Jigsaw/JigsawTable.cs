using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>Where boards may lie when no finger has them, so that every game can be finished.</summary>
/// <param name="size">Of the screen, in units of the canvas. Places count from its middle.</param>
/// <param name="covers">What lies over the table.</param>
internal readonly struct JigsawTable(Vector2 size, List<UIRect> covers)
{
    /// <summary>The nearest place where a rectangle is on the screen as a whole.</summary>
    public Vector2 Inside(Vector2 middle, Vector2 rectangle)
    {
        // What is larger than the screen has no room to move.
        Vector2 room = Vector2.Max((size - rectangle) / 2, Vector2.Zero);
        return Vector2.Clamp(middle, -room, room);
    }

    /// <summary>The nearest place where it hides none of its like, nothing covers it, and all that it still lacks has room beside it.</summary>
    public Vector2 FindRest(Board board, IJigsawController game)
    {
        const float step = 0.25f;
        const float farthest = 4;
        const int directions = 12;
        Vector2 from = board.Box.AnchoredPosition;
        for (float way = 0; way < farthest; way += step)
        {
            for (int i = 0; i < directions; i++)
            {
                (float sine, float cosine) = MathF.SinCos(i * MathF.Tau / directions);
                Vector2 place = WithRoom(board, from + way * board.PieceSize * new Vector2(cosine, sine), game.GetDifficulty());
                if (!game.GetBoards().Any(other => Hides(board, place, other)))
                {
                    return place;
                }
            }
        }

        return WithRoom(board, from, game.GetDifficulty());
    }

    /// <summary>Larger ones can't be lost under a board, and smaller ones lie on top of it.</summary>
    private static bool Hides(Board board, Vector2 place, Board other)
    {
        const float noticeable = 0.35f;
        Vector2 hidden = Overlap(place, board.Box.Size, other.Box.AnchoredPosition, other.Box.Size) / other.Box.Size;
        return other != board && other.JigsawBoard.AllPieces.Count == board.JigsawBoard.AllPieces.Count && hidden.X * hidden.Y > noticeable;
    }

    /// <summary>Width and height of what two rectangles share.</summary>
    private static Vector2 Overlap(Vector2 middle, Vector2 rectangle, Vector2 otherMiddle, Vector2 other)
    {
        Vector2 shared = Vector2.Min((rectangle + other) / 2 - Vector2.Abs(middle - otherMiddle), Vector2.Min(rectangle, other));
        return shared.X > 0 && shared.Y > 0 ? shared : Vector2.Zero;
    }

    /// <param name="side">How many pieces the picture has on each side.</param>
    private Vector2 WithRoom(Board board, Vector2 place, int side)
    {
        JigsawBoard pieces = board.JigsawBoard;
        if (pieces.AllPieces.Count == 1)
        {
            return Uncovered(place, board.Box.Size);
        }

        Vector2 toMiddleOfPicture =
            board.PieceSize * (new Vector2(side - pieces.Size.X, side - pieces.Size.Y) / 2 - new Vector2(pieces.Corner.X, pieces.Corner.Y));
        return Uncovered(place + toMiddleOfPicture, board.PieceSize * side) - toMiddleOfPicture;
    }

    private Vector2 Uncovered(Vector2 middle, Vector2 rectangle)
    {
        Vector2 place = Inside(middle, rectangle);
        foreach (UIRect cover in covers)
        {
            Vector2 over = cover.Transform.LocalPosition.XY() + cover.LocalRect.Center;
            if (Overlap(place, rectangle, over, cover.Size) != Vector2.Zero)
            {
                place.Y = over.Y - (cover.Size.Y + rectangle.Y) / 2;
            }
        }

        return Inside(place, rectangle);
    }
}
