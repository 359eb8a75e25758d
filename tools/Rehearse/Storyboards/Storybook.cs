using System.Collections.Concurrent;
using System.Diagnostics;
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Places;

namespace Rehearsals;

/// <summary>Where all storyboards lie, how they are played, and how they are renewed.</summary>
internal static class Storybook
{
    private const string Folder = "tests/Places.Tests/Storyboards";

    /// <summary>With so many dice. What happens with each of them happens always.</summary>
    private const int Dice = 5;

    /// <summary>Older processors round otherwise, and after a while everybody is elsewhere. So some dice are played as they do.</summary>
    private const int DiceOfOlder = 3;
    private const string PlaysLikeOlder = "DOTNET_EnableAVX2";

    /// <summary>Another processor plays another game, so something may be otherwise by chance, but not again and again.</summary>
    private const int MostPlays = 8;

    /// <summary>What happens in some plays only has to be otherwise so often.</summary>
    private const int FewestTimes = 3;

    public static IEnumerable<string> Names => Directory.GetFiles(Checkout.Find(Folder), "*.txt").Select(Path.GetFileNameWithoutExtension).OfType<string>()
        .Order(StringComparer.Ordinal);

    /// <summary>What of a story is otherwise than the record tells, however often it is played.</summary>
    public static string[] DifferencesIn(string name)
    {
        Storyboard story = Storyboard.Read(FileOf(name));
        List<(StoryDifference It, int Times)> differences = [.. story.DifferencesFrom(Play(story, luck: 1)).Select(static difference => (difference, 1))];
        for (int luck = 2; luck <= MostPlays && differences.Count > 0 && !story.IsAlwaysAlike; luck++)
        {
            StoryNotes play = Play(story, luck);
            StoryDifference[] now = [.. story.DifferencesFrom(play)];

            // What didn't happen this time says nothing.
            differences = [.. differences.Select(known => (known.It, known.Times + (now.Any(known.It.IsLike) ? 1 : 0)))
                .Where(known => now.Any(known.It.IsLike) || (known.It.IsMaybe && !play.All.ContainsKey(known.It.What)))];
        }

        return [.. differences.Where(known => known.Times >= FewestTimes || story.IsAlwaysAlike).Select(static known => known.It.Text)];
    }

    /// <param name="word">Only those with it in their names.</param>
    public static void Renew(string word, TextWriter output)
    {
        Note(word, first: 1, Dice, adds: false);
        ProcessStartInfo again = new("dotnet", [typeof(Storybook).Assembly.Location, "--stories", word, "--seed", $"{Dice + 1}", "--also", $"{DiceOfOlder}"]);
        again.Environment[PlaysLikeOlder] = "0";
        using Process older = Process.Start(again)!;
        older.WaitForExit();
        if (older.ExitCode != 0)
        {
            throw new IOException("The stories could not be played as on older processors.");
        }

        output.WriteLine($"Noted how the stories go. 'git diff {Folder}' tells what has changed.");
    }

    /// <param name="adds">What the notes tell already remains allowed.</param>
    public static void Note(string word, int first, int dice, bool adds)
    {
        string[] names = [.. Names.Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase))];

        // Without a limit a busy machine would begin all of them at once.
        ParallelOptions some = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(names, loadBalance: true), some, name =>
        {
            Storyboard story = adds ? Storyboard.Read(FileOf(name)) : Storyboard.ReadHead(FileOf(name));
            story.With([.. Enumerable.Range(first, story.IsAlwaysAlike ? 1 : dice).Select(luck => Play(story, luck))], adds).Write(FileOf(name));
        });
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
            Rng.Source.Seed(story.Dice ?? luck);
            Enter(stage, story);
            FingerScript finger = FingerScript.Parse(story.Finger);
            StoryEye eye = new(stage);
            bool isFixed = story.Dice != null;
            while (stage.Clock.RealNow.TotalSeconds < story.Seconds)
            {
                finger.Play(stage);
                stage.Step();
                eye.Watch();
                if (isFixed && stage.Clock.RealNow.TotalSeconds > story.DiceUntil)
                {
                    isFixed = false;
                    Rng.Source.Seed(luck);
                }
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
