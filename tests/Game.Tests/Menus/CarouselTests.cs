/*
 * Checks the arithmetic of an endless carousel: where it starts, how its tiles wrap around, and
 * where it comes to rest after a drag. PlacesAt builds a canvas and tiles, lets the looper arrange
 * them for a content position, and returns their horizontal places. The snapper is tested on plain
 * numbers. Tiles are 1100 apart, and the middle of the canvas is at 1000.
 */
using Bravonauts.Menus;

namespace Bravonauts.Tests.Menus;

public sealed class CarouselTests : StageTest
{
    private const float Width = 1100;

    /// <summary>
    /// The start is half of count - 1, rounded down, times the width: 2200 for five tiles, 1100 for
    /// four. Each further tile chosen takes off 1100, so tile 3 of five gives 2200 - 3300 = -1100.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 2200)]
    [InlineData(5, 3, -1100)]
    [InlineData(4, 0, 1100)]
    [InlineData(4, 3, -2200)]
    [InlineData(1, 0, 0)]
    public void The_tiles_stand_in_a_ring_about_the_chosen_one(int count, int chosen, float position)
    {
        Assert.Equal(position, CarouselLooperAlgorithm.StartPosition(Width, count) - chosen * Width);
        float[] places = PlacesAt(position, count);
        Assert.Equal(1000, places[chosen]);
        for (int next = 1; next <= count / 2; next++)
        {
            // The tiles to the right follow in order and wrap past the last index. With four
            // tiles, the one opposite the chosen tile must land on the right.
            Assert.Equal(1000 + next * Width, places[(chosen + next) % count], 0.01f);
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(6)]
    public void However_far_it_is_dragged_no_gap_opens_on_either_side(int count)
    {
        // Steps of 170 don't divide 1100, so the sweep meets the tiles at many different offsets,
        // over three full rings in each direction.
        for (float position = -3 * count * Width; position < 3 * count * Width; position += 170)
        {
            float[] places = [.. PlacesAt(position, count).Order()];
            // The leftmost tile may lie at most half a ring left of the middle and at most one
            // tile short of that. For five tiles this is -1750 to -650.
            Assert.InRange(places[0], 1000 - count * Width / 2 - 0.1f, 1000 - count * Width / 2 + Width + 0.1f);
            Assert.All(places.Zip(places.Skip(1)), pair => Assert.Equal(Width, pair.Second - pair.First, 0.1f));
        }
    }

    /// <summary>
    /// A drag that ends more than 10 from its start goes on to the next tile in its direction, so
    /// 2300 from 2200 rests at 3300, while 2209 falls back. At 3300.01 the tile just passed counts
    /// as reached, or the carousel would run on to 4400.
    /// </summary>
    [Theory]
    [InlineData("a little to the right goes on by one", 2200, 2300, 2250, 3300)]
    [InlineData("and to the left too", 2200, 2100, 2150, 1100)]
    [InlineData("farther than one tile", 2200, 3500, 3400, 4400)]
    [InlineData("a trembling finger meant nothing", 2200, 2209, 2205, 2200)]
    [InlineData("nor did one that came back", 2200, 2200, 2400, 2200)]
    [InlineData("exactly one tile, off by a hair", 2200, 3300.01f, 3200, 3300)]
    [InlineData("past the end of the ring", 5500, 5800, 5700, 6600)]
    [InlineData("through the middle", 0, -300, -200, -1100)]
    public void After_a_drag_one_tile_comes_to_rest_in_the_middle(string drag, float began, float position, float recent, float rest)
    {
        Assert.NotEmpty(drag);
        Assert.Equal(rest, CarouselSmoothSnapper.CalculateDesiredPosition(position, began, recent, Width, threshold: 10));
    }

    private float[] PlacesAt(float position, int count)
    {
        UIRect canvas = Scene.Create("Canvas").Add<UIRect>();
        canvas.Size = new(2000, 1000);
        UIRect content = canvas.AddElement<UIRect>("Content", default, new(position, 0));
        List<UIRect> tiles = [.. Enumerable.Range(0, count).Select(_ => canvas.AddElement<UIRect>("Tile", default))];
        // The two numbers add up to the tile distance of 1100.
        CarouselLooperAlgorithm.LoopCarouselItemsPosition(content, Width - 300, 300, canvas, tiles);
        return [.. tiles.Select(tile => tile.Transform.LocalPosition.X)];
    }
}
