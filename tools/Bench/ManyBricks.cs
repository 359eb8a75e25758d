/*
 * Measures single steps of the building place with 300 equal bricks on its wall. Open spawns each
 * brick and builds it into a cell from PlaceOf. If they are to fall, Rest regularly puts them back
 * at those cells and unpegs them, outside the timed part; otherwise they stay as built.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Kits;
using Bravonauts.Places;
using Engine;

namespace Bench;

/// <summary>A frame of the building place with as many bricks as it carries: all at rest on the wall, or all falling at once.</summary>
internal sealed class ManyBricks(bool fall) : Benchmark
{
    private const int Count = 300;
    private const int Columns = 2;

    private readonly string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
    private Stage stage = null!;
    private BapByoController? wall;
    private int frame;

    public override string Name => fall ? $"{Count} bricks fall" : $"{Count} bricks rest";

    public override double? Limit => fall ? 8 : 2;

    public override int Runs => 900;
    public override double ReadClock() => OwnTime.Milliseconds();

    public override void Open()
    {
        stage = new Stage();
        stage.Get<Folders>().Data = folder;
        AllPlaces.Register(stage);
        Scene scene = stage.Scenes.Open("BuildAndPlay");
        stage.Run(1);
        wall = scene.FindAll<BapByoController>().Single();
        BrickKind kind = BrickKind.Block(Columns);
        for (int i = 0; i < Count; i++)
        {
            BuildYourOwnBrick brick = wall.SpawnBrick(kind.Template, default);
            wall.Build(brick, PlaceOf(i));
        }

        stage.Run(2);
    }

    /// <summary>
    /// Fifty bricks to a row, six rows. The step across equals a brick's width in columns, so
    /// neighbours do not overlap: brick 57 goes to column 16, row 14.
    /// </summary>
    private static Cell PlaceOf(int number) => new(2 + number % 50 * Columns, number / 50 * 2 + 12);

    public override void Run() => stage.Step();

    /// <summary>Every five seconds all are dropped anew.</summary>
    public override void Rest()
    {
        // The count is raised after the test, so the very first call already drops the bricks. Any
        // 900 runs in a row contain three drops.
        if (!fall || frame++ % 300 != 0)
        {
            return;
        }

        int i = 0;
        foreach (BuildYourOwnBrick brick in wall!.spawnedBricks)
        {
            // A brick that has fallen is first freed from its connection and placed back on the
            // grid, and only then unpegged, so that it falls from its cell.
            brick.SetConnectedToOtherBrick(null, wall.unpeggedParent);
            brick.Transform.SetPositionAndRotation(BYO_GridLogic.GridCoordsToWorldPosition(PlaceOf(i++), wall.gridScale),
                wall.unpeggedParent.Rotation);
            brick.CurrentlyPegging = false;
            BYO_GridLogic.UnpegBrick(brick, wall.unpeggedParent);
        }
    }

    public override void Close()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
