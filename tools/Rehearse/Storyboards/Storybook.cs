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

    /// <summary>What of a story is otherwise than the record tells, however often it is played, beginning with what was so first.</summary>
    public static string[] DifferencesIn(string name)
    {
        Storyboard story = Storyboard.Read(FileOf(name));
        return DifferencesIn(story, PlaysOf(story));
    }

    /// <summary>Notes anew how those stories go that go otherwise than their notes tell, and says for each what was so first.</summary>
    /// <param name="words">Only those with one of them in their names; all if there are none.</param>
    public static void Renew(string[] words, TextWriter output)
    {
        ConcurrentDictionary<string, string> renewed = [];
        ForEach(words, name =>
        {
            Storyboard story = Storyboard.Read(FileOf(name));
            Lazy<StoryNotes>[] plays = PlaysOf(story);
            if (DifferencesIn(story, plays) is [var first, ..])
            {
                story.With([.. plays.Take(Dice).Select(static play => play.Value)], adds: false).Write(FileOf(name));
                renewed[name] = first;
            }
        });

        if (renewed.IsEmpty)
        {
            output.WriteLine("All stories go as their notes tell.");
            return;
        }

        WidenForOlder(renewed.Keys);
        output.WriteLine("Noted anew, each with what was otherwise first:");
        foreach ((string name, string difference) in renewed.OrderBy(static one => one.Key, StringComparer.Ordinal))
        {
            output.WriteLine($"{name}: {difference}");
        }

        output.WriteLine($"'git diff {Folder}' tells the rest.");
    }

    /// <summary>What the notes tell already remains allowed, and what now happens is, too.</summary>
    public static void Widen(string[] words, int first, int dice) => ForEach(words, name =>
    {
        Storyboard story = Storyboard.Read(FileOf(name));
        story.With([.. Enumerable.Range(first, story.IsAlwaysAlike ? 1 : dice).Select(luck => Play(story, luck))], adds: true).Write(FileOf(name));
    });

    /// <summary>Only what somebody asks for is played.</summary>
    private static Lazy<StoryNotes>[] PlaysOf(Storyboard story) =>
        [.. Enumerable.Range(1, story.IsAlwaysAlike ? 1 : MostPlays).Select(luck => new Lazy<StoryNotes>(() => Play(story, luck)))];

    private static string[] DifferencesIn(Storyboard story, Lazy<StoryNotes>[] plays)
    {
        List<(StoryDifference It, int Times)> differences = [.. story.DifferencesFrom(plays[0].Value).Select(static difference => (difference, 1))];
        for (int i = 1; i < plays.Length && differences.Count > 0; i++)
        {
            StoryNotes play = plays[i].Value;
            StoryDifference[] now = [.. story.DifferencesFrom(play)];

            // What didn't happen this time says nothing.
            differences = [.. differences.Select(known => (known.It, known.Times + (now.Any(known.It.IsLike) ? 1 : 0)))
                .Where(known => now.Any(known.It.IsLike) || (known.It.IsMaybe && !play.All.ContainsKey(known.It.What)))];
        }

        return [.. differences.Where(known => known.Times >= FewestTimes || story.IsAlwaysAlike)
            .Select(static known => known.It).OrderBy(static it => it.Second).Select(static it => it.ToString())];
    }

    private static void WidenForOlder(IEnumerable<string> names)
    {
        ProcessStartInfo again = new("dotnet",
            [typeof(Storybook).Assembly.Location, "--stories", .. names, "--seed", $"{Dice + 1}", "--also", $"{DiceOfOlder}"]);
        again.Environment[PlaysLikeOlder] = "0";
        using Process older = Process.Start(again)!;
        older.WaitForExit();
        if (older.ExitCode != 0)
        {
            throw new IOException("The stories could not be played as on older processors.");
        }
    }

    private static void ForEach(string[] words, Action<string> deed)
    {
        string[] names = words.Length == 0 ? [.. Names] : [.. words.SelectMany(Called).Distinct()];

        // Without a limit a busy machine would begin all of them at once.
        ParallelOptions some = new() { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(Partitioner.Create(names, loadBalance: true), some, deed);
    }

    /// <summary>A whole name means this story alone, though others may begin with it.</summary>
    private static string[] Called(string word) => Names.Contains(word) ? [word]
        : Names.Where(name => name.Contains(word, StringComparison.OrdinalIgnoreCase)).ToArray() is { Length: > 0 } names ? names
        : throw new FormatException($"No story has '{word}' in its name.");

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
