/*
 * Measures single steps of the building site with sixty extra loose pieces in it. Open plays the
 * scene for a while, takes one piece that is not fixed and spawns the copies from it. Rest, which
 * is not timed, drives them apart again and again, so that the steps keep having moving pieces to
 * work on.
 */
using Bravonauts.Places;
using Bravonauts.Places.BuildingSite;
using Engine;

namespace Bench;

/// <summary>A frame of the building site while as many pieces of houses as one ever sees there fall about.</summary>
internal sealed class LooseModules : Benchmark
{
    private const int Count = 60;

    private readonly string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
    private readonly List<BuildingModule> pieces = [];
    private Stage stage = null!;
    private int frame;

    public override string Name => $"{Count} loose pieces of houses";

    public override double? Limit => 4;

    public override int Runs => 1800;

    public override double ReadClock() => OwnTime.Milliseconds();

    public override void Open()
    {
        stage = new Stage();
        stage.Get<Folders>().Data = folder;
        AllPlaces.Register(stage);
        Scene scene = stage.Scenes.Open("tsd_ConstructionSite");
        stage.Run(8);
        // Throws if every piece is fixed by now.
        BuildingModule piece = scene.FindAll<BuildingModule>().First(static module => !module.IsFixed);
        for (int i = 0; i < Count; i++)
        {
            pieces.Add(piece.Spawn(PlaceOf(i), System.Numerics.Quaternion.Identity));
        }
    }

    public override void Run() => stage.Step();

    /// <summary>Every three seconds they fly apart.</summary>
    public override void Rest()
    {
        // The count also runs on while warming up. Any 1800 runs in a row still contain exactly
        // ten of these bursts.
        if (++frame % 180 == 0)
        {
            foreach (BuildingModule piece in pieces.Where(static piece => piece.Exists()).ToArray())
            {
                piece.Explode(piece.Transform.Position - new System.Numerics.Vector3(0.2f, 0.4f, 0.3f));
            }
        }
    }

    public override void Close()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Three layers of twenty, each two rows of ten. Piece 37 starts at x = 3.2, y = 1.3, z = -1.3.
    /// </summary>
    private static System.Numerics.Vector3 PlaceOf(int number) =>
        new(number % 10 * 1.6f - 8, 0.5f + number / 20 * 0.8f, number / 10 % 2 * 1.3f - 2.6f);
}
