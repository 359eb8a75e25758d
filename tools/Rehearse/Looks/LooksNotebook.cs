using Bravonauts.Places;
using Gallery;

namespace Rehearsals;

/// <summary>Where the record of all looks lies, and how it is renewed.</summary>
internal static class LooksNotebook
{
    private const string Folder = "tests/Looks.Tests/Record";

    /// <summary>What isn't alike with each is up to chance. The first are those of the tests.</summary>
    private const int Dice = 4;

    /// <summary>Stands for no place but for what all may take from there.</summary>
    private const string Shelves = "On the shelves";

    /// <summary>Stands for the toys of the playground and what they do when they are touched.</summary>
    private const string AtPlay = "At play";

    /// <summary>Stands for a meadow on which everybody does what he can.</summary>
    private const string Deeds = "Deeds";

    /// <summary>Stands for the playground and somebody whom a finger brings to all that is there.</summary>
    private const string Guests = "Guests";

    /// <summary>Stands for the menu in use.</summary>
    private const string Screens = "Screens";

    /// <summary>All scenes of the game, also those of the menu, the shelves, and what happens at play.</summary>
    public static IReadOnlyList<string> Places
    {
        get
        {
            using Stage stage = new();
            AllPlaces.Register(stage);
            return [.. stage.Scenes.Names.Order(StringComparer.Ordinal), Shelves, AtPlay, Deeds, Guests, Screens];
        }
    }

    public static LooksRecord Read() => LooksRecord.Read(Home);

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
        LooksRecord.Of(places).Write(Home);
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
        WithStage(luck, stage => looks = place switch
        {
            Shelves => LooksReader.ReadShelves(),
            Deeds => DeedsReader.Read(stage, luck),
            Guests => GuestsReader.Read(stage, luck),
            Screens => ScreensReader.Read(stage),
            _ => LooksReader.Read(stage, place),
        });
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

    /// <summary>In the checkout where this program was built.</summary>
    private static string Home
    {
        get
        {
            DirectoryInfo? at = new(AppContext.BaseDirectory);
            while (at != null && !Directory.Exists(Path.Combine(at.FullName, Path.GetDirectoryName(Folder)!)))
            {
                at = at.Parent;
            }

            return Path.Combine(at?.FullName ?? "", Folder);
        }
    }
}
