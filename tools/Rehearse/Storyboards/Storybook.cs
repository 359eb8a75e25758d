using System.Collections.Concurrent;
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Places;

namespace Rehearsals;

/// <summary>Where all storyboards lie, how they are played, and how they are renewed.</summary>
internal static class Storybook
{
    private const string Folder = "tests/Places.Tests/Storyboards";

    /// <summary>With so many dice. What happens with each of them happens always.</summary>
    private const int Dice = 14;

    /// <summary>Another processor plays another game, so something may be otherwise by chance, but not again and again.</summary>
    private const int MostPlays = 8;

    public static IEnumerable<string> Names => Directory.GetFiles(Checkout.Find(Folder), "*.txt").Select(Path.GetFileNameWithoutExtension).OfType<string>()
        .Order(StringComparer.Ordinal);

    /// <summary>What of a story is otherwise than the record tells, however often it is played.</summary>
    public static string[] DifferencesIn(string name)
    {
        Storyboard story = Storyboard.Read(FileOf(name));
        Dictionary<string, string> differences = story.DifferencesFrom(Play(story, luck: 1));
        for (int luck = 2; luck <= MostPlays && differences.Count > 0; luck++)
        {
            Dictionary<string, string> now = story.DifferencesFrom(Play(story, luck));
            differences = differences.Where(difference => now.ContainsKey(difference.Key)).ToDictionary();
        }

        return [.. differences.Values];
    }

    /// <param name="word">Only those with it in their names.</param>
    public static void Renew(string word, TextWriter output)
    {
        string[] names = [.. Names.Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase))];

        // Without a limit a busy machine would begin all of them at once.
        ParallelOptions some = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(names, loadBalance: true), some, name =>
        {
            Storyboard story = Storyboard.Read(FileOf(name));
            story.With([.. Enumerable.Range(1, Dice).Select(luck => Play(story, luck))]).Write(FileOf(name));
            output.WriteLine(name);
        });
        output.WriteLine($"Noted how {names.Length} stories go. 'git diff {Folder}' tells what has changed.");
    }

    private static string FileOf(string name) => Path.Combine(Checkout.Find(Folder), $"{name}.txt");

    private static StoryNotes Play(Storyboard story, int luck)
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("story");
        using (Stage stage = new())
        {
            stage.Get<Folders>().Data = data.FullName;
            stage.Scenes.LoadsInOneFrame = true;
            AllPlaces.Register(stage);
            Rng.Source.Seed(luck);
            Enter(stage, story);
            FingerScript finger = FingerScript.Parse(story.Finger);
            StoryEye eye = new(stage);
            while (stage.Clock.RealNow.TotalSeconds < story.Seconds)
            {
                finger.Play(stage);
                stage.Step();
                eye.Watch();
            }

            eye.Dispose();
            data.Delete(recursive: true);
            return eye.Notes;
        }
    }

    private static void Enter(Stage stage, Storyboard story)
    {
        if (story.From == null)
        {
            stage.Scenes.Open(story.Scene);
        }
        else
        {
            stage.Scenes.Open(new SceneDefinition("Before", 2, static _ => { }));
            Scene before = stage.Scenes.Active;
            stage.Container.Require<ISceneLoadingService>()
                .LoadScene(new SceneLoadingRequest(story.Scene, false, TransitionViewType.BlueLoading, story.From));
            while (stage.Scenes.Active == before || stage.Scenes.Active.Name != story.Scene)
            {
                stage.Step();
            }
        }

        if (story.Look is { } x)
        {
            stage.Step();
            new LedPicture(stage).LookAt(new Vector3(x, 0, 0));
        }
    }
}
