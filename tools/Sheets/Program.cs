/*
 * Draws the chosen contact sheets and saves each as a PNG named after it. The list of sheets is
 * put together first, then the arguments pick from it by name, and only the picked ones are drawn,
 * one after another. The exit code is 0 when pictures or the help were written and 2 when no sheet
 * matches.
 */
using Bravonauts.Content.Cast;
using Bravonauts.Content.Props;
using Bravonauts.Content.Sets;
using Sheets;

const string Usage = """
    ./sheets             writes contact sheets of all that scenes are made with
    ./sheets WORD …      only those with one of these words in their name

      --out DIR          where they go; "pictures" if not said
    """;

// What has a sheet stands here.
ISheet[] sheets =
[
    EngineForms.Sheet,
    EffectSheet.Sheet,
    ModelSheets.Of(typeof(Trees)),
    ModelSheets.Of(typeof(Plants)),
    ModelSheets.Of(typeof(Houses)),
    ModelSheets.Of(typeof(Fences)),
    ModelSheets.Of(typeof(GardenThings)),
    ModelSheets.Of(typeof(Skies)),
    ModelSheets.Of(typeof(StreetThings)),
    ModelSheets.Of(typeof(SiteThings)),
    ModelSheets.Of(typeof(WinterThings)),
    ModelSheets.Of(typeof(SeaThings)),
    ModelSheets.Of(typeof(Food)),
    ModelSheets.Of(typeof(Furniture)),
    ModelSheets.Of(typeof(Instruments)),
    ModelSheets.Of(typeof(Toys)),
    ModelSheets.Of(typeof(Vehicles), turn: 60),
    ModelSheets.Of(typeof(Ways)),
    ModelSheets.Of(typeof(Rooms)),
    .. LandscapeSheets.All,
    new LightSheet("Lights", Quality.High),
    new LightSheet("Lights of the lowest quality", Quality.Low),
    FigureSheets.All,
    FigureSheets.Portraits,
    FigureSheets.AtPlay,
    FigureSheets.PosesOf(Heroes.Kippo),
    FigureSheets.PosesOf(Heroes.Driftwing),
    FigureSheets.PosesOf(Villains.Cacklor),
    FigureSheets.PosesOf(Villains.Sparkjaw),
    FigureSheets.PosesOf(Villains.Dunegrit),
    FigureSheets.Crowd,
    FigureSheets.Beasts,
    FigureSheets.Flock,
    FigureSheets.AnimalPortraits,
    FigureSheets.Motions,
    FigureSheets.FilmStrips,
    FigureSheets.PosesOf(Animals.Cat),
    .. FaceSheet.All,
    HomeSets.BandRoom,
    HomeSets.Garden,
    new GameIcon(),
    .. SoundSheet.All,
];

if (args.Contains("--help"))
{
    Console.WriteLine(Usage);
    return 0;
}

// If --out comes last with no value, the default folder is used.
int option = Array.IndexOf(args, "--out");
string folder = option >= 0 && option + 1 < args.Length ? args[option + 1] : "pictures";
// Drops the option and its value and keeps the words on both sides: "bus --out x tree" leaves
// "bus" and "tree".
string[] words = option < 0 ? args : [.. args[..option], .. args.Skip(option + 2)];
// One matching word is enough, in any case and anywhere in the name; "light" finds both light
// sheets.
ISheet[] wanted = sheets.Where(sheet => words.Length == 0
    || words.Any(word => sheet.Name.Contains(word, StringComparison.OrdinalIgnoreCase))).ToArray();
if (wanted.Length == 0)
{
    // Names every sheet there is, so that the caller can choose a word that fits.
    Console.Error.WriteLine($"There are sheets for {string.Join(", ", sheets.Select(sheet => sheet.Name))}.");
    return 2;
}

using IDisposable listening = Log.Listen(message => Console.Error.WriteLine(message.Text));
foreach (ISheet sheet in wanted)
{
    string path = Path.Combine(folder, $"{sheet.Name}.png");
    sheet.Draw().SavePng(path);
    Console.WriteLine(path);
}

return 0;
