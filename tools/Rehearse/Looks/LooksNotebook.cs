using Bravonauts.Places;
using Gallery;

namespace Rehearsals;

/// <summary>Where the record of all looks lies, and how it is renewed.</summary>
internal static class LooksNotebook
{
    private const string Folder = "tests/Looks.Tests/Record";

    /// <summary>What isn't alike with each is up to chance. The first are those of the tests.</summary>
    private const int Dice = 4;

    /// <summary>Stands for the toys of the playground and what they do when they are touched.</summary>
    private const string AtPlay = "At play";

    /// <summary>What is noted of no single place.</summary>
    private static readonly Dictionary<string, Func<Stage, int, Looks>> Others = new()
    {
        ["On the shelves"] = static (_, _) => LooksReader.ReadShelves(),
        ["Unless said otherwise"] = static (_, _) => LooksReader.ReadUsual(),
        ["Told to move"] = static (stage, _) => FigureReader.Read(stage),
        ["Deeds"] = DeedsReader.Read,
        ["Guests"] = GuestsReader.Read,
        ["Screens"] = static (stage, _) => ScreensReader.Read(stage),
    };

    /// <summary>All scenes of the game, also those of the menu, and all that is noted besides.</summary>
    public static IReadOnlyList<string> Places
    {
        get
        {
            using Stage stage = new();
            AllPlaces.Register(stage);
            return [.. stage.Scenes.Names.Order(StringComparer.Ordinal), Playground.Name, AtPlay, .. Others.Keys];
        }
    }

    public static LooksRecord Read() => LooksRecord.Read(Checkout.Find(Folder));

    public static void Renew(TextWriter output)
    {
        Dictionary<string, Looks[]> places = Places.ToDictionary(static place => place, static _ => new Looks[Dice]);
        Parallel.ForEach(places, static place =>
        {
            for (int i = 0; i < Dice; i++)
            {
                place.Value[i] = Look(place.Key, i);
            }
        });
        LooksRecord.Of(places).Write(Checkout.Find(Folder));
        output.WriteLine($"Noted how everything looks. 'git diff {Folder}' tells what has changed.");
    }

    /// <param name="luck">Seeds the dice.</param>
    public static Looks Look(string place, int luck)
    {
        if (place == AtPlay)
        {
            Looks atPlay = new();
            HashSet<string> known = [];
            foreach (string plot in Playground.QuietPlotNames)
            {
                WithStage(luck, stage => PlayReader.Read(stage, plot, atPlay, known));
            }

            return atPlay;
        }

        Looks looks = null!;
        WithStage(luck, stage => looks = Others.TryGetValue(place, out Func<Stage, int, Looks>? read) ? read(stage, luck) : LooksReader.Read(stage, place));
        return looks;
    }

    private static void WithStage(int luck, Action<Stage> deed)
    {
        DirectoryInfo data = Directory.CreateTempSubdirectory("looks");
        using (Stage stage = new())
        {
            stage.Get<Folders>().Data = data.FullName;
            AllPlaces.Register(stage);
            GalleryScenes.Register(stage);
            Rng.Source.Seed(luck);
            deed(stage);
        }

        data.Delete(recursive: true);
    }
}
