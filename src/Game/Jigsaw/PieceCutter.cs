using System.Numerics;

namespace Bravonauts.Jigsaw;

/// <summary>
/// Saws a piece out of a picture. It gets dots of its own, since a mask would leave ragged edges, and they reach half a dot
/// beyond its outline, since joined pieces would show hairlines between them.
/// </summary>
/// <param name="from">The picture's dots. Some pictures are opened anew each time that somebody asks for them.</param>
public sealed class PieceCutter(Texture picture, byte[] from, JigsawCut cut, Cell size)
{
    // A tab, as shares of a piece's side.
    private const float HeadRadius = 0.115f;
    private const float HeadHeight = 0.135f;
    private const float NeckWidth = 0.055f;
    private const float Softness = 0.045f;

    /// <summary>From the middle of a side: beyond it a tab changes nothing that is seen.</summary>
    private const float FarFromTab = 0.3f;

    /// <summary>In dots: how far the edges are darker, so that pieces stand out in a joined picture.</summary>
    private const float EdgeWidth = 2.2f;

    private const float EdgeShade = 0.22f;

    public Dictionary<Cell, Sprite> CutAll()
    {
        Dictionary<Cell, Sprite> pieces = [];
        for (int y = 0; y < size.Y; y++)
        {
            for (int x = 0; x < size.X; x++)
            {
                pieces[new Cell(x, y)] = Cut(new Cell(x, y));
            }
        }

        return pieces;
    }

    /// <summary>The piece's cell, and half a cell more on each side with a tab.</summary>
    public Sprite Cut(Cell piece)
    {
        int side = Math.Min(picture.Width / size.X, picture.Height / size.Y);
        int left = IsOut(JigsawCut.Left) * side / 2;
        int below = IsOut(JigsawCut.Down) * side / 2;
        int width = side + left + IsOut(JigsawCut.Right) * side / 2;
        int height = side + below + IsOut(JigsawCut.Up) * side / 2;
        byte[] dots = new byte[width * height * 4];
        ContactOrientation[] sides = [.. JigsawCut.Directions.Select(direction => cut[piece, direction])];
        Parallel.For(0, height, y =>
        {
            for (int x = 0; x < width; x++)
            {
                var place = new Vector2((x - left + 0.5f) / side, (y - below + 0.5f) / side);
                float outside = Outside(place, sides) * side;
                if (outside >= 1)
                {
                    continue;
                }

                int source = (Math.Clamp(piece.Y * side + y - below, 0, picture.Height - 1) * picture.Width
                    + Math.Clamp(piece.X * side + x - left, 0, picture.Width - 1)) * 4;
                int target = (y * width + x) * 4;
                float shade = 1 - EdgeShade * Math.Clamp(1 + outside / EdgeWidth, 0, 1);
                for (int channel = 0; channel < 3; channel++)
                {
                    dots[target + channel] = (byte)(from[source + channel] * shade);
                }

                dots[target + 3] = (byte)(Math.Clamp(1 - outside, 0, 1) * 255);
            }
        });
        return new Sprite(new Texture($"Piece {piece}", width, height, dots));

        int IsOut(Cell direction) => cut[piece, direction] == ContactOrientation.Out ? 1 : 0;
    }

    /// <summary>How far a place lies outside the piece, in sides; below 0 inside.</summary>
    /// <param name="place">From the cell's lower left corner.</param>
    /// <param name="sides">In the order of <see cref="JigsawCut.Directions"/>.</param>
    private static float Outside(Vector2 place, ReadOnlySpan<ContactOrientation> sides)
    {
        float x = place.X - 0.5f;
        float y = place.Y - 0.5f;
        return MathF.Max(
            MathF.Max(Beyond(x, y - 0.5f, sides[0]), Beyond(y, x - 0.5f, sides[1])),
            MathF.Max(Beyond(x, -y - 0.5f, sides[2]), Beyond(y, -x - 0.5f, sides[3])));
    }

    /// <param name="along">From the middle of the side.</param>
    /// <param name="away">From the side, outwards.</param>
    private static float Beyond(float along, float away, ContactOrientation orientation) => orientation switch
    {
        _ when MathF.Abs(along) > FarFromTab || MathF.Abs(away) > FarFromTab => away,
        ContactOrientation.Out => Joined(away, ToTab(along, away)),
        ContactOrientation.In => -Joined(-away, ToTab(along, -away)),
        _ => away,
    };

    private static float ToTab(float along, float away)
    {
        float head = new Vector2(along, away - HeadHeight).Length() - HeadRadius;
        float neck = MathF.Max(MathF.Abs(along) - NeckWidth, away - HeadHeight);
        return MathF.Min(head, neck);
    }

    /// <summary>Both shapes as one, with a rounded corner between them.</summary>
    private static float Joined(float one, float other)
    {
        float overlap = MathF.Max(Softness - MathF.Abs(one - other), 0) / Softness;
        return MathF.Min(one, other) - overlap * overlap * Softness / 4;
    }
}
