using System.Numerics;

namespace Engine.Tests.Drawing;

/// <summary>Which part of a picture lies where.</summary>
public sealed class PaintingTests : StageTest
{
    private const int DotsPerPart = 4;

    /// <summary>
    /// The sheet is 3 parts by 2, so 12 dots by 8. In the second case 0.1 + 1/3 = 0.433, times 12
    /// is 5.2, hence dot 5, and 0.1 * 8 = 0.8, hence dot 0. The last two cases leave the sheet and
    /// stop at its edge: 0.1 + 1.4 gives the last dot, 11, and doesn't wrap round.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 1, 0)]
    [InlineData(1 / 3f, 0, 1, 5, 0)]
    [InlineData(2 / 3f, 0.5f, 1, 9, 4)]
    [InlineData(0, 0.5f, 2, 2, 5)]
    [InlineData(1.4f, 0, 1, 11, 0)]
    [InlineData(-0.9f, 0.9f, 1, 0, 7)]
    public void A_surface_shows_what_the_whole_sheet_has_there(float right, float up, float scale, int dotX, int dotY)
    {
        // Red holds a dot's column in the whole sheet and green its row, so a colour tells where
        // it was taken from.
        var sheet = new TextureSheet("Parts", 3, 2, DotsPerPart, static (column, row) => [.. Enumerable.Range(0, DotsPerPart * DotsPerPart)
            .SelectMany(dot => (byte[])[(byte)(column * DotsPerPart + dot % DotsPerPart), (byte)(row * DotsPerPart + dot / DotsPerPart), 0, 255])]);
        Vector2 place = new(0.1f, 0.1f);
        Vector4 shift = new(scale, scale, right, up);

        // PartAt also turns shift from the sheet's measure into the part's. In the second case
        // 0.433 falls into the middle part, at 0.433 * 3 - 1 = 0.3 of its width.
        Texture part = sheet.PartAt(place, ref shift);

        // The picture of a part doesn't repeat.
        Vector2 inPart = Vector2.Clamp(place * new Vector2(shift.X, shift.Y) + new Vector2(shift.Z, shift.W), Vector2.Zero, new Vector2(0.99f));
        // There 0.3 * 4 = 1.2 gives dot 1 of the part, painted as 1 * 4 + 1 = 5. A dot takes four
        // bytes.
        int at = ((int)(inPart.Y * DotsPerPart) * DotsPerPart + (int)(inPart.X * DotsPerPart)) * 4;
        Assert.Equal((dotX, dotY), (part.Pixels[at], part.Pixels[at + 1]));
        Assert.Equal((dotX, dotY), (sheet.Pixels[(dotY * sheet.Width + dotX) * 4], sheet.Pixels[(dotY * sheet.Width + dotX) * 4 + 1]));
    }

    [Theory]
    [InlineData(false, false, 0.2f, 0.4f, 0.6f, 0.8f)]
    [InlineData(true, false, 0.6f, 0.4f, 0.2f, 0.8f)]
    [InlineData(false, true, 0.2f, 0.8f, 0.6f, 0.4f)]
    public void A_sprite_shows_its_part_of_the_picture_about_its_pivot(bool flipX, bool flipY, float left, float bottom, float right, float top)
    {
        SpriteRenderer card = Scene.Create("Card", new Vector3(5, 0, 0)).Add<SpriteRenderer>();
        card.sprite = new Sprite(new Texture("Cards", 100, 50), new Rect(20, 20, 40, 20), new Vector2(0.25f, 1), pixelsPerUnit: 10);
        (card.flipX, card.flipY) = (flipX, flipY);

        ReadOnlySpan<PaintCorner> corners = Paint(card).Corners;

        // 40 by 20 dots at 10 per unit make 4 by 2 units. The pivot sits a quarter from the left
        // and at the top, so x runs from 5 - 1 = 4 to 8 and y from -2 to 0, flipped or not.
        Assert.Equal((new Vector3(4, -2, 0), new Vector3(8, 0, 0)), (corners[0].Position, corners[2].Position));
        // Unflipped, the left edge is 20 / 100 = 0.2 and the lower one 20 / 50 = 0.4. Flipping
        // only swaps such edges between the corners.
        Assert.Equal(0, Vector2.Distance(new Vector2(left, bottom), corners[0].TexturePlace), 1e-5f);
        Assert.Equal(0, Vector2.Distance(new Vector2(right, top), corners[2].TexturePlace), 1e-5f);
    }

    /// <summary>
    /// The points lie 0, 1 and 4 along the line. With 0 repeats the picture stretches once over the
    /// whole length, so the first piece ends at 1 / 4; with 2 per unit the pieces end at 2 and 8.
    /// </summary>
    [Theory]
    [InlineData(0, 0.25f, 1)]
    [InlineData(2, 2, 8)]
    public void A_line_carries_its_picture_evenly_from_its_beginning(float repeatsPerUnit, float afterFirst, float atEnd)
    {
        LineRenderer line = Scene.Create("Rope").Add<LineRenderer>();
        line.SetPoints(Vector3.Zero, Vector3.UnitX, new Vector3(4, 0, 0));
        line.textureRepeatsPerUnit = repeatsPerUnit;

        ReadOnlySpan<PaintCorner> corners = Paint(line).Corners;

        // Each piece begins where the one before it has ended, with the upper edge of the picture above.
        Assert.Equal([0, afterFirst, afterFirst, atEnd], [corners[0].TexturePlace.X, corners[1].TexturePlace.X, corners[4].TexturePlace.X, corners[5].TexturePlace.X]);
        Assert.True(corners[0].Position.Y > corners[3].Position.Y && corners[0].TexturePlace.Y > corners[3].TexturePlace.Y);
    }

    [Fact]
    public void Of_what_lies_over_the_picture_higher_ones_come_later_and_of_two_alike_the_newer_one()
    {
        var overlays = new Overlays();
        Sheet[] sheets = [new(3), new(1), new(2), new(1), new(-1)];
        Array.ForEach(sheets, overlays.Add);
        // The orders are 3, 1, 2, 1 and -1; the two of order 1 stay as they were added.
        Assert.Equal([sheets[4], sheets[1], sheets[3], sheets[2], sheets[0]], overlays.InOrder);
    }

    private Painting Paint(Renderer renderer)
    {
        Painting painting = new();
        renderer.Paint(painting, Scene.Create("Camera", new Vector3(0, 0, -10)).Add<Camera>());
        return painting;
    }

    private sealed class Sheet(int order) : IOverlay
    {
        public int SortingOrder => order;

        public void Paint(Painting painting) { }
    }
}
