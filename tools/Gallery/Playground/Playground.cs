using System.Text.RegularExpressions;

namespace Gallery;

/// <summary>
/// Every ride, toy and move of the kits on a plot of its own, with eight friends who try it. The scene "Playground Swing" is one plot,
/// "Wide playground Swing" the same with room on both sides, so that the picture can leave it, and "Playground" all of them in a row.
/// A class whose name ends in "Plot" is one, by its method Build.
/// </summary>
public static class Playground
{
    public const string Name = "Playground";

    /// <summary>Twenty rides with two friends at each: fuller than any place, to measure what they cost.</summary>
    public const string Crowded = "Crowded playground";

    /// <summary>Toys of one kind in a row, with somebody and something that follow the child from one to the other.</summary>
    public const string Fair = "Toy fair";

    /// <summary>A plot is as wide as a picture.</summary>
    private const float Width = 13;

    private static readonly Figure[] Friends =
        [Heroes.Kippo, Heroes.Twirlo, Heroes.Driftwing, People.Baker, People.Neighbour, People.Pip, People.Tilla, People.Momo];

    private static readonly string[] Rides =
    [
        "Blower", "Cable car", "Diving pool", "Dunk tank", "Ferris wheel", "Flight", "Frozen pond", "Peel slide",
        "Pipe", "Seesaw", "Slide", "Springboard", "Swing", "Teleporter", "Tent", "Treadmill", "Zipline",
    ];

    private static readonly string[] Stands =
    [
        "Balloon bunch", "Big drum", "Coconut shy", "High striker", "Hungry bin", "Jack in the box", "Music box dancer",
        "Peekaboo cupboard", "Pie cannon", "Pinata", "Runaway kite", "Slide queue", "Stacking tower", "Surprise house", "Treasure dig", "Umbrellas",
    ];

    private static readonly Action<Plot>[] Plots = [.. typeof(Plot).Assembly.GetTypes()
        .Where(type => type.Name.EndsWith(nameof(Plot), StringComparison.Ordinal) && type != typeof(Plot))
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => type.GetMethod("Build", [typeof(Plot)])!.CreateDelegate<Action<Plot>>())];

    /// <summary>A scene for each plot.</summary>
    public static IEnumerable<string> PlotNames => Plots.Select(SceneOf);

    /// <summary>The same without anybody who would try them.</summary>
    public static IEnumerable<string> QuietPlotNames => Plots.Select(static plot => $"Quiet {NameOf(plot)}");

    public static void Register(Stage stage)
    {
        stage.Scenes.Define(new SceneDefinition(Name, 9, scene => Build(scene, Plots)));
        stage.Scenes.Define(new SceneDefinition(Crowded, 9, scene => BuildRides(scene, [.. Plots.Where(plot => Rides.Contains(NameOf(plot)))])));
        stage.Scenes.Define(new SceneDefinition(Fair, 9, scene => BuildFair(scene, [.. Plots.Where(plot => Stands.Contains(NameOf(plot)))])));
        foreach (Action<Plot> plot in Plots)
        {
            stage.Scenes.Define(new SceneDefinition(SceneOf(plot), 9, scene => Build(scene, [plot])));
            stage.Scenes.Define(new SceneDefinition($"Wide playground {NameOf(plot)}", 9, scene => Build(scene, [plot], room: Width)));
            stage.Scenes.Define(new SceneDefinition($"Quiet {NameOf(plot)}", 9, scene => Build(scene, [plot], friends: 0)));
        }
    }

    private static string SceneOf(Action<Plot> plot) => $"{Name} {NameOf(plot)}";

    /// <summary>"Ferris wheel" for the class FerrisWheelPlot.</summary>
    private static string NameOf(Action<Plot> plot)
    {
        string words = Regex.Replace(plot.Method.DeclaringType!.Name.Replace("Plot", ""), "(?<=.)([A-Z])", " $1").ToLowerInvariant();
        return char.ToUpperInvariant(words[0]) + words[1..];
    }

    /// <param name="room">Beside them, to each side.</param>
    private static void Build(Scene scene, Action<Plot>[] plots, float room = 0, int friends = 8)
    {
        float half = (plots.Length - 1) * Width / 2;
        float width = plots.Length * Width + 2 * room;
        SceneObject lawn = Landscape.Meadow.AddTo(scene, width, seed: 5);
        Landscape.Meadow.Plant(scene, width, seed: 5, isFree: static place => place.Y > 8);
        SceneObject services = PlaySet.AddWideTo(scene, lawn, -half - room, -half, half + room);
        for (int i = 0; i < plots.Length; i++)
        {
            plots[i](new Plot(scene, services, new Vector3(i * Width - half, 0, 0)));
        }

        AddFriends(scene, -half, friends);
    }

    private static void BuildRides(Scene scene, Action<Plot>[] plots)
    {
        Build(scene, plots);
        for (int i = Friends.Length; i < 2 * plots.Length; i++)
        {
            scene.AddFigure(Friends[i % Friends.Length], (i / 2 - (plots.Length - 1) / 2f) * Width + (i % 2 == 0 ? -2.6f : 2.6f), -1.8f);
        }
    }

    private static void BuildFair(Scene scene, Action<Plot>[] plots)
    {
        Build(scene, plots);
        float half = plots.Length * Width / 2;
        RovingMicrophone.AddTo(scene, new RideColors(Bright.Toffee, Bright.Cherry), new Vector3(-half, 4.6f, 1),
            new Vector3(0, 5.2f, 1), new Vector3(half, 4.6f, 1));
        Reporter.AddTo(scene, People.Gardener, -half + Width / 2 + 2.4f, 0.8f, Bright.Cherry);
    }

    private static void AddFriends(Scene scene, float middle, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // They leave the toy in sight.
            int side = i < Friends.Length / 2 ? -1 : 1;
            scene.AddFigure(Friends[i], middle + side * (2.6f + i % 4 * 1.05f), -1.8f - i % 2 * 0.8f);
        }
    }
}

/// <summary>A piece of lawn, some twelve units wide, for one ride or toy. The friends wait in front of it.</summary>
/// <param name="Services">Carries the services of the whole scene.</param>
/// <param name="Middle">On the ground.</param>
public sealed record Plot(Scene Scene, SceneObject Services, Vector3 Middle)
{
    public Vector3 At(float x, float z = 2, float y = 0) => Middle + new Vector3(x, y, z);
}
