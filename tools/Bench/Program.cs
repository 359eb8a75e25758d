/*
 * Measures how fast the engine and the app's places run and prints a table, or plays one part of a
 * measurement itself. The first argument decides: four reserved words lead to the work of a child
 * process, which ends there, while all else is taken as words to choose benchmarks by name. The
 * chosen benchmarks run in this process, one after another, and after them come the window
 * measurements. The local functions at the end set up the scenes for the picture benchmarks. The
 * exit code is 2 if no name fits and 0 otherwise, even when a limit was missed.
 */
using System.Globalization;
using Bench;
using Bravonauts;
using Bravonauts.App;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Props;
using Bravonauts.Places;
using Engine;
using Gallery;

const string Usage = """
    ./bench              measures what has to be fast
    ./bench WORD …       only what has all these words in its name

    An exclamation mark stands behind a limit that was missed.
    """;

// Figures get a decimal point whatever the machine's language. It stands before the branches so
// that the child processes print theirs alike.
CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
// WindowMemory starts this program anew with this argument. The list of places may be empty, which
// means all of them. This has to come before the words are used as a filter.
if (args is [WindowMemory.Argument, .. string[] places])
{
    WindowMemory.Play(places);
    return 0;
}

// Here and in the next two cases exactly one name must follow. With none or several the pattern
// fails, and the arguments count as words to search for.
if (args is [Openings.CoverArgument, string opened])
{
    Openings.OpenFromMenu(opened);
    return 0;
}

if (args is [Openings.CurtainArgument, string left])
{
    Openings.OpenFrom(left);
    return 0;
}

if (args is [Hitches.Argument, string played])
{
    Hitches.Play(played);
    return 0;
}

// As in the app.
Tidying.Prepare();

// The order here is the order of measuring and of the printed rows, as the filter keeps it. Each
// place comes in twice: once as a played frame without a picture, and once as a picture.
Benchmark[] benchmarks =
[
    new BusyStage(Load.Everything),
    new BusyStage(Load.Updates),
    new BusyStage(Load.Streams),
    new BusyStage(Load.Tweens),
    new BusyStage(Load.Animators),
    new BusyStage(Load.Colliders),
    new BusyStage(Load.Walkers),
    new Rays(),
    new CharacterCopy(),
    new HeroCopy(),
    new IdleCast("things", limit: 0.3, () => Thing.Make(Toys.StarBall)),

    // Their bodies breathe, which takes longer than all the rest. No place has nearly so many.
    new IdleCast("characters", limit: 1, () => CastFigure.Make(Heroes.Kippo)),
    new DragEvent(handsOver: false),
    new DragEvent(handsOver: true),
    new SceneChange(),
    .. AllPlaces.All.Select(static place => new PlayedScene(place.Name, toy: place.Name switch
    {
        "KAH_indoor" => "Boom box",
        "TOT_laserPuzzle" => "Voltan_Character",
        _ => null,
    })),
    new PlayedScene(Playground.Name),
    new CrowdedPlayground(),
    new CheeringCrowd(),
    new ManyBricks(fall: false),
    new ManyBricks(fall: true),
    new LooseModules(),
    new OurBricks(isWhole: false),
    new OurBricks(isWhole: true),
    new ScenePicture("gallery", Quality.Low, OpenGallery),
    new ScenePicture("gallery", Quality.Medium, OpenGallery),
    new ScenePicture("gallery", Quality.High, OpenGallery),
    new ScenePicture("garden", Quality.Low, CrowdedGarden.Open),
    new ScenePicture("night", Quality.Low, CrowdedGarden.OpenNight),
    new ScenePicture("stage", Quality.Low, CrowdedGarden.OpenStage),
    new ScenePicture("underwater", Quality.Low, CrowdedGarden.OpenUnderwater),
    new ScenePicture("played garden", Quality.Low, OpenOutdoorScene),
    new ScenePicture("disco", Quality.Low, OpenDisco),
    new ScenePicture("washed car", Quality.Low, OpenCarWash),
    .. AllPlaces.All.Select(place => new ScenePicture(place.Name, Quality.Low, stage => OpenPlace(stage, place.Name), isPlayed: true)),
    new ScenePicture("garden", Quality.High, CrowdedGarden.Open),
    new ScenePicture("parade", Quality.Low, CrowdedGarden.OpenMeadow),
    new ScenePicture("crowd", Quality.Low, CheeringCrowd.Open),
    new ScenePicture("crowd", Quality.High, CheeringCrowd.Open),
    new AppStart("the first picture", "--first-picture"),
    new AppStart("the menu behind the splash", "--first-menu"),
];

// Counts wherever it stands among the words, and has to be seen before they are used as a filter.
if (args.Contains("--help"))
{
    Console.WriteLine(Usage);
    return 0;
}

// Each has processes of its own.
(string Name, Action Measure)[] windows =
[
    (WindowMemory.Name, WindowMemory.Measure),
    (Hitches.Name, Hitches.Measure),
    (Openings.FromCovers, Openings.MeasureCovers),
    (Openings.ThroughCurtains, Openings.MeasureCurtains),
];

Benchmark[] wanted = [.. benchmarks.Where(benchmark => IsWanted(benchmark.Name))];
// A word that fits only a window measurement is no mistake, though the table then stays empty and
// its heading is left out.
if (wanted.Length == 0 && !windows.Any(window => IsWanted(window.Name)))
{
    Console.Error.WriteLine($"There is nothing of that name. There are: {string.Join(", ", benchmarks.Select(static benchmark => benchmark.Name).Concat(windows.Select(static window => window.Name)))}.");
    return 2;
}

if (wanted.Length > 0)
{
    // The widths must match those of the rows below: 12 here is 9 for the figure and 3 for " ms"
    // there.
    Console.WriteLine($"{"",-44}{"median",12}{"99 %",12}{"worst",12}{"processors",14}{"limit",10}{"bytes",10}   ratio");
}

foreach (Benchmark benchmark in wanted)
{
    (Measurement own, Measurement? peer) = Measurement.Of(benchmark);
    // A median above the limit always earns the mark, the 99 % figure only if the benchmark asks
    // for it. With a limit of 4, a median of 3 and 5 at 99 %, IsLimitForSlowest decides.
    string limit = benchmark.Limit is { } most
        ? $"{most:0.###} ms{(own.Slow > most && benchmark.IsLimitForSlowest || own.Median > most ? " !" : "")}" : "";
    // Below 1 the benchmark beats its peer: 2 ms against 4 ms gives 0.50.
    string ratio = peer == null ? "" : $"{own.Median / peer.Median:0.00} of {peer.Benchmark.Name}";
    Console.WriteLine($"{benchmark.Name,-44}{own.Median,9:0.000} ms{own.Slow,9:0.000} ms{own.Worst,9:0.000} ms{own.ProcessorMilliseconds,11:0.000} ms{limit,10}{own.UsualBytes,10}   {ratio}");
}

foreach ((_, Action measure) in windows.Where(window => IsWanted(window.Name)))
{
    measure();
}

return 0;

// Every word must occur, in any order and case, so "BOXES 80" finds "80 rays among 2,000 boxes".
// Without arguments All is true for every name, and everything is measured.
bool IsWanted(string name) => args.All(word => name.Contains(word, StringComparison.OrdinalIgnoreCase));

static void OpenGallery(Stage stage)
{
    GalleryScenes.Register(stage);
    stage.Scenes.Open("Gallery");
}

// These pictures are made while somebody plays, so the ways out are removed, or another place
// might be drawn under this one's name.
static void OpenPlace(Stage stage, string name)
{
    AllPlaces.Register(stage);
    PlayedScene.KeepIn(stage.Scenes.Open(name));
}

static void OpenOutdoorScene(Stage stage)
{
    AllPlaces.Register(stage);
    stage.Scenes.Open(SceneName.KippoladAtHome_outdoor);
}

// The scene runs a little before the tap, and again after it, so that the picture shows what the
// boom box has set going.
static void OpenDisco(Stage stage)
{
    AllPlaces.Register(stage);
    stage.Scenes.Open(SceneName.KippoladAtHome_indoor);
    stage.Run(2);
    new Finger(stage).Tap(stage.Scenes.Active.Find("Boom box")!);
    stage.Run(10);
}

static void OpenCarWash(Stage stage)
{
    AllPlaces.Register(stage);
    Scene street = stage.Scenes.Open("StarbraveHelpsOut");
    Finger finger = new Finger(stage).Wait(7).Hold(Spot.Viewport(0.04f, 0.07f), 7).Wait(10);
    finger.Drag(street.Find("Brush")!, Spot.Viewport(0.5f, 0.3f), 2);
    // The finger is not lifted here, so the hose is still held when the pictures are drawn.
    finger.Down(street.Find("Water hose")!).MoveTo(Spot.Viewport(0.7f, 0.55f), 1);
}
