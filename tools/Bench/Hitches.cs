using Bravonauts;
using Bravonauts.Places;
using Engine;
using Rehearsals;

namespace Bench;

/// <summary>
/// Which frames take so long that a child may feel it, and what with: each place is played in a new process, as everything is slowest when
/// it happens for the first time.
/// </summary>
internal static class Hitches
{
    public const string Name = "hitches";
    public const string Argument = "--hitches";

    private const int Seconds = 120;

    public static void Measure()
    {
        Console.WriteLine($"{Name}: frames over {FrameWatch.Limit:0} ms in {Seconds} s of play, and the slowest of them");
        foreach (Place place in AllPlaces.All)
        {
            WindowMemory.Start(Argument, place.Name);
        }
    }

    /// <summary>What the other process does.</summary>
    public static void Play(string place)
    {
        // As in the app: both are over before a child gets there.
        Tidying.Prepare();
        DryRun.Begin(Task.CompletedTask).Wait();
        new Preview(place).Over.Wait();

        string folder = Directory.CreateTempSubdirectory("bravonauts").FullName;
        using (var stage = new Stage())
        {
            Rng.Source.Seed(1);
            stage.Get<Folders>().Data = folder;
            AllPlaces.Register(stage);
            PlayedScene.KeepIn(stage.Scenes.Open(place));
            stage.Run(1);
            GC.Collect();

            using var watch = new FrameWatch(stage);
            var child = new RestlessChild(stage, seed: 1);
            for (int frame = 0; frame < Seconds * Clock.FramesPerSecond; frame++)
            {
                child.Act();
                watch.Step();
                ReadSounds(stage);
            }

            Console.WriteLine($"{Name}: {place,-28}{watch.Summary}");
        }

        Directory.Delete(folder, recursive: true);
    }

    /// <summary>In the app other threads do so.</summary>
    private static void ReadSounds(Stage stage)
    {
        foreach (PlayingSound sound in stage.Get<SoundSystem>().Playing)
        {
            sound.ReadNow();
        }
    }
}
