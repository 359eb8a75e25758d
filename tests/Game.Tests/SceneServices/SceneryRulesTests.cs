/*
 * Pins the numbers behind three scenery helpers: which cell centres a grid offers, how far an
 * endless background shifts when the player leaves its limits, and what the stream store keeps.
 * The first two work on plain positions; the third sends values through a StreamsManager and reads
 * them back from the static store.
 */
using System.Numerics;
using Bravonauts.Backdrops;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Tests.SceneServices;

public sealed class SceneryRulesTests : StageTest
{
    [Fact]
    public void A_grid_offers_the_cells_that_all_accept()
    {
        DetectionGrid grid = Scene.Create("Grid").Add<DetectionGrid>(it =>
        {
            it.gridOrigin = new Vector3(0, 0, 5);
            it.cellSize = Vector3.One;
            it.gridWidth = 2;
            it.gridHeight = 2;
        });
        // Points come row by row, lowest row first. With cells of size 1, y starts half a cell
        // above the origin, but x starts one and a half cells to its right; z is taken from the
        // origin.
        Assert.Equal([new(1.5f, 0.5f, 5), new(2.5f, 0.5f, 5), new(1.5f, 1.5f, 5), new(2.5f, 1.5f, 5)], grid.GetValidPointsFromGrid([]));
        CellYPosBelowValueGridValidator low = Scene.Create("Low").Add<CellYPosBelowValueGridValidator>(it => it.yPos = 1.5f);
        // The validator wants y strictly below 1.5, so the upper row, lying exactly at 1.5, drops
        // out.
        Assert.Equal([new(1.5f, 0.5f, 5), new(2.5f, 0.5f, 5)], grid.GetValidPointsFromGrid([low]));
    }

    /// <summary>
    /// The limit is 5 and must be passed, so -5 shifts nothing. The shift is 10 against the
    /// player's direction, and with both axes out, as at (-6, -7), only x is told.
    /// </summary>
    [Theory]
    [InlineData(-5, 0, 0, 0)]
    [InlineData(-6, -7, 10, 0)]
    [InlineData(6, 0, -10, 0)]
    [InlineData(0, 5.5f, 0, -10)]
    public void The_endless_sky_tells_by_how_much_to_shift(float x, float y, float shiftX, float shiftY)
    {
        SceneObject player = Scene.Create("Player");
        InfiniteBackgroundController sky = Scene.Create("Sky").Add<InfiniteBackgroundController>(it => it.mainPlayer = player.Transform);
        Vector3 shift = default;
        sky.OnLimitsPassed.Subscribe(by => shift = by);
        player.Transform.Position = new Vector3(x, y, 0);
        Stage.Step();
        Assert.Equal(new Vector3(shiftX, shiftY, 0), shift);
        // Two by two cells of side 5 lie around the middle, so their centres are 2.5 away on each
        // axis, wherever the player stands.
        Assert.Equal([new(-2.5f, -2.5f, 0), new(-2.5f, 2.5f, 0), new(2.5f, -2.5f, 0), new(2.5f, 2.5f, 0)], sky.Cells(2));
    }

    [Theory]
    [InlineData(false, new[] { 5 })]
    [InlineData(true, new[] { 1, 1, 2 })]
    public void The_store_keeps_the_last_value_or_all(bool allowHistory, int[] kept)
    {
        SceneObject services = new("Services");
        StreamsManager hub = services.Add<StreamsManager>();
        // The hub is bound before the object enters the scene, because the adder is not handed it
        // here and needs it from the container.
        Scene.Container.Bind<IStreamsManager>(hub);
        services.Add<StreamStoreAdder>(it => it.allowHistory = allowHistory);
        Scene.Add(services);
        Stage.Step();
        foreach (int value in (int[])[1, 1, 2])
        {
            hub.Emit("count", value, addToHistory: true);
        }

        if (!allowHistory)
        {
            hub.Emit("count", 5, addToHistory: true);
        }

        // With history the repeated 1 is kept as well, giving 1, 1, 2. Without it each value
        // replaces the one before, so only the final 5 is left.
        Assert.Equal(kept, StreamStoreAdder.StreamStore.Data.GetValueList("count").Cast<int>());
        services.DestroyNow();
        // The store is static and outlives the scene, so its keys must go when the adder is
        // destroyed.
        Assert.False(StreamStoreAdder.StreamStore.ContainsKey("count"));
    }
}
