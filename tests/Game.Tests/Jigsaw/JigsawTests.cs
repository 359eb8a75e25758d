/*
 * Checks how jigsaw boards join and compare, how the overlay marks the cuts, and how pieces are
 * cut from a picture. The tests share no state: the board tests work on values alone, while the
 * overlay test opens a scene for its images. The last two tests build on JigsawCut, which tells
 * for a piece and a side how that side is shaped; PieceCutter then takes the same cut to make the
 * textures.
 */
using Bravonauts.Jigsaw;

namespace Bravonauts.Tests.Jigsaw;

public sealed class JigsawTests : StageTest
{
    /// <summary>
    /// The moved piece belongs at (1, 0). Of the places tried, (1, -1) is free but touches neither
    /// still piece, (0, 0) is taken, and (2, 0) leaves a column between.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0, true)]
    [InlineData(1, 0, -1, false)]
    [InlineData(0, 0, 0, false)]
    [InlineData(2, 0, 0, false)]
    public void A_piece_fits_only_beside_its_true_neighbour_and_on_a_free_place(int x, int y, int offsetY, bool fits)
    {
        // The still board is the left column's two lower pieces.
        var still = new JigsawBoard([new(new Cell(0, 0)), new(new Cell(0, 1))]);
        var moved = new JigsawBoard([new(new Cell(1, 0))]);
        JigsawBoard? merged = JigsawBoard.TryFit(moved, still, new Cell(x, y + offsetY));
        Assert.Equal(fits, merged != null);
        // Three pieces span columns 0 to 1 and rows 0 to 1, so the size is 2 by 2 although (1, 1)
        // is still empty.
        Assert.Equal(fits ? new Cell(2, 2) : null, merged?.Size);
    }

    [Fact]
    public void Boards_with_the_same_pieces_are_equal_in_whatever_order()
    {
        JigsawPiece[] pieces = [new(new Cell(0, 0)), new(new Cell(1, 0)), new(new Cell(1, 1))];
        HashSet<JigsawBoard> boards = [new JigsawBoard(pieces)];
        // Looking the board up in a set needs equal hash codes as well as equality, so neither may
        // depend on the order of the pieces.
        Assert.Contains(new JigsawBoard([pieces[2], pieces[0], pieces[1]]), boards);
        Assert.DoesNotContain(new JigsawBoard(pieces[..2]), boards);
        // The count is the same and two pieces agree, so comparing counts or a part of the pieces
        // would not be enough.
        Assert.DoesNotContain(new JigsawBoard([pieces[0], pieces[1], new(new Cell(0, 1))]), boards);
    }

    [Theory]
    [InlineData(3, 2)]
    [InlineData(2, 3)]
    public void Before_the_game_the_picture_shows_a_cut_between_any_two_pieces(int columns, int rows)
    {
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Picture", 2, static _ => { }));
        // Twelve images are more than either size needs; the spare ones must end up inactive.
        Image[] cuts = [.. Enumerable.Range(0, 12).Select(number => scene.Create($"Cut {number}").Add<Image>())];
        JigsawPieceOverlay overlay = scene.Create("Overlay").Add<JigsawPieceOverlay>(it => (it.overlays, it.previewSize) = ([.. cuts], 600));
        overlay.ChangeSize(new Cell(columns, rows), Color.White);
        Image[] shown = [.. cuts.Where(static cut => cut.SceneObject.ActiveSelf)];
        // A standing cut is turned by a quarter, so its right axis points up or down. The absolute
        // value accepts both turns.
        int standing = shown.Count(static cut => MathF.Abs(cut.Transform.Right.Y) > 0.99f);
        int lying = shown.Count(static cut => MathF.Abs(cut.Transform.Right.X) > 0.99f);
        // For 3 by 2 that is 2 * 2 = 4 standing and 3 * 1 = 3 lying cuts.
        Assert.Equal(((columns - 1) * rows, columns * (rows - 1)), (standing, lying));
        // The counts alone would not notice two cuts lying on the same spot.
        Assert.Equal(shown.Length, shown.Select(static cut => cut.Box.AnchoredPosition).Distinct().Count());
    }

    [Fact]
    public void Every_tab_meets_a_hole_and_the_edge_is_straight()
    {
        var size = new Cell(4, 3);
        var cut = new JigsawCut(size);
        for (int i = 0; i < size.X * size.Y; i++)
        {
            var piece = new Cell(i % size.X, i / size.X);
            foreach (Cell side in JigsawCut.Directions)
            {
                Cell neighbour = piece + side;
                bool isInside = neighbour.X >= 0 && neighbour.X < size.X && neighbour.Y >= 0 && neighbour.Y < size.Y;
                Assert.Equal(isInside, cut[piece, side] != ContactOrientation.None);
                // A tab and its hole have opposite numbers, so they add up to 0. Two straight
                // sides would too, which is why the line before must rule out None inside the
                // picture. At the edge this asserts that None is 0.
                Assert.Equal(isInside ? 0 : (int)cut[piece, side],
                    isInside ? (int)cut[piece, side] + (int)cut[neighbour, new Cell(-side.X, -side.Y)] : 0);
            }
        }
    }

    [Fact]
    public void All_pieces_together_cover_the_picture_without_a_gap()
    {
        const int side = 60;
        byte[] white = new byte[side * side * 4];
        white.AsSpan().Fill(255);
        var size = new Cell(3, 3);
        var cut = new JigsawCut(size);
        var cutter = new PieceCutter(new Texture("White", side, side, white), white, cut, size);
        int[] covered = new int[side * side];
        for (int i = 0; i < 9; i++)
        {
            var piece = new Cell(i % 3, i / 3);
            Texture dots = cutter.Cut(piece).Texture;
            // A piece is 60 / 3 = 20 dots wide. A tab on the left or below moves the texture's
            // origin out by 10, so piece (1, 0) with a left tab starts at 10. Tabs on the other
            // two sides leave the origin where it is.
            int left = piece.X * 20 - (cut[piece, JigsawCut.Left] == ContactOrientation.Out ? 10 : 0);
            int below = piece.Y * 20 - (cut[piece, JigsawCut.Down] == ContactOrientation.Out ? 10 : 0);
            for (int dot = 0; dot < dots.Width * dots.Height; dot++)
            {
                // The fourth byte of a dot is its alpha; faint dots do not count as covered.
                if (dots.Pixels[dot * 4 + 3] > 100)
                {
                    covered[(below + dot / dots.Width) * side + left + dot % dots.Width]++;
                }
            }
        }

        // This finds gaps but allows overlaps, where a dot is counted twice.
        Assert.DoesNotContain(0, covered);
    }
}
