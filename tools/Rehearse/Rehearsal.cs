/*
 * Plays one scene on a Stage of its own and gathers what goes wrong on the way. Run builds the
 * Rehearsal, Open prepares the stage and opens the scene, and Play hands over to the mode that the
 * options choose. Step moves the stage on by a frame and serves script, alarm, pictures, film and
 * report around it. Hear and NoteMissingSounds fill the list of errors, LookForErrors turns it
 * into a Breakage, and Run turns that into a message and false.
 */
using System.Diagnostics;
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bravonauts.Places;
using Engine.Desktop;
using R3;

namespace Rehearsals;

/// <summary>Plays a scene as the options ask, and says how it went.</summary>
public sealed class Rehearsal : IDisposable
{
    private const float ReportEvery = 0.5f;
    private const float UsualSeconds = 5;

    private readonly Options options;
    private readonly TextWriter output;
    private readonly Report? report;
    private readonly PictureBook pictures;
    private readonly FilmRecorder? film;
    private readonly FingerScript? script;
    private readonly IDisposable listening;
    private readonly StuckFrameAlarm alarm = new();
    private readonly List<string> errors = [];
    private readonly List<string> unreported = [];
    private DirectoryInfo? data;
    private double nextReport;
    private int missingSounds;

    private Rehearsal(Options options, TextWriter output)
    {
        this.options = options;
        this.output = output;
        Size = options.Size;
        script = options.FingerFile == null ? null : FingerScript.Parse(File.ReadLines(options.FingerFile));
        report = options.ReportFile == null ? null : new Report(options.ReportFile);
        pictures = new PictureBook(options, output);
        film = options.FilmFile == null ? null : new FilmRecorder(options.FilmFile, options.Size);
        // R3 tracks only subscriptions made while this is on, so it is set before the Stage
        // exists.
        ObservableTracker.EnableTracking = report != null || options is { Restless: > 0, Habit: null } || options.Rounds > 0;
        // Begins before the Stage is made, so that its constructor is heard too; Hear copes with a
        // Stage that is still null.
        listening = Log.Listen(Hear);
        Stage = new Stage();
        if (options.Pictures.Length > 0 || film != null)
        {
            OffscreenPictures.DevelopPhotos(Stage);
        }
    }

    internal Stage Stage { get; }

    /// <summary>The window's, which may change at any time.</summary>
    internal (int Width, int Height) Size { get; set; }

    /// <summary>Answers true if nothing broke. Defining the scenes is left to the caller.</summary>
    /// <exception cref="FormatException">The options name something that isn't there.</exception>
    public static bool Run(Options options, Action<Stage> prepare, TextWriter output)
    {
        var watch = Stopwatch.StartNew();
        var rehearsal = new Rehearsal(options, output);
        double played = 0;
        try
        {
            using (rehearsal)
            {
                rehearsal.Open(prepare);
                rehearsal.Play();
                played = rehearsal.Stage.Clock.RealNow.TotalSeconds;
            }

            // Only now, as taking the stage down can log errors as well. A Breakage thrown earlier
            // skips this, but the using block has cleaned up before it is caught.
            rehearsal.LookForErrors();
        }
        catch (Breakage breakage)
        {
            output.WriteLine(breakage.Message);
            return false;
        }

        output.WriteLine($"Played {played:0.#} s in {watch.Elapsed.TotalSeconds:0.0} s.");
        return true;
    }

    public void Dispose()
    {
        // The stage goes first, while Hear still listens, so that Run learns of errors at the end.
        // The data folder goes last, because the stage was told to keep its data there.
        Stage.Dispose();
        listening.Dispose();
        alarm.Dispose();
        report?.Dispose();
        data?.Delete(recursive: true);
    }

    internal void Say(string text) => output.WriteLine($"{Stage.Clock.RealNow.TotalSeconds:0.00} {text}");

    /// <summary>Plays a frame and whatever belongs to it.</summary>
    internal void Step()
    {
        // Done anew for each frame, as Size may have changed. The script moves its fingers before
        // the stage steps, and pictures and film are taken after it, so they show what came of
        // that.
        TakeShape();
        script?.Play(Stage);
        Stage.Step();
        alarm.Beat();
        pictures.Take(Stage);
        film?.Record(Stage);
        if (Stage.Clock.RealNow.TotalSeconds >= nextReport)
        {
            // Counts on from the time that was due, not from now, so lateness doesn't add up:
            // lines fall due at 0, 0.5, 1 and so on.
            nextReport += ReportEvery;
            WriteReport();
        }

        NoteMissingSounds();
        // A restless rehearsal ends at its first error unless it goes on; otherwise errors gather
        // until Run looks.
        if (options.Restless > 0 && !options.GoesOn)
        {
            LookForErrors();
        }
    }

    internal void Step(float seconds)
    {
        for (int frames = (int)(seconds * Clock.FramesPerSecond); frames > 0; frames--)
        {
            Step();
        }
    }

    private void Open(Action<Stage> prepare)
    {
        // What the child keeps from real play is none of our business.
        data = Directory.CreateTempSubdirectory("rehearsal");
        Stage.Get<Folders>().Data = data.FullName;
        TakeShape();
        Stage.Get<Quality>().Level = options.Quality;
        Stage.Scenes.LoadsInOneFrame = true;
        // Before prepare and before the scene opens, so that whatever they draw from this source
        // follows from the seed.
        Rng.Source.Seed(options.Seed);
        prepare(Stage);

        // A sweep puts things where no child could.
        if (options.Habit == null && !options.TriesDrops)
        {
            foreach (Action<Scene> watch in (Action<Scene>[])
                [StuckWatch.Watch, ShiverWatch.Watch, CommandedWatch.Watch, LeapWatch.Watch, JoltWatch.Watch, PopWatch.Watch,
                    BodyWatch.Watch, LoopWatch.Watch, GhostWatch.Watch])
            {
                Stage.Scenes.Loaded.Subscribe(watch);
            }
        }

        report?.Listen(Stage);
        string sceneName = AllPlaces.SceneFor(options.SceneName);
        // Can only be asked after prepare, which defines the scenes. The FormatException ends in
        // Program with the usage and exit code 2.
        if (!Stage.Scenes.IsDefined(sceneName))
        {
            string problem = options.SceneName.Length == 0 ? "Which scene?" : $"There is no scene '{options.SceneName}'.";
            throw new FormatException($"{problem} There are: {AllPlaces.Names}. --scenes lists those of the menu and the gallery, too.");
        }

        if (options.Restless > 0 || options.TriesPairs || options.TriesDrops)
        {
            // Or a restless child is soon out of the place that it should try.
            Stage.Scenes.Loaded.Subscribe(place => place.FindAll<HomeButton>().ForEach(way => way.Destroy()));
        }

        Reopen(sceneName);
    }

    /// <summary>As it is for somebody who comes in.</summary>
    internal void Reopen(string sceneName)
    {
        Scene scene = Stage.Scenes.Open(sceneName);
        if (options.Look is { } x && !scene.TryLookAt(x))
        {
            throw new FormatException($"The camera of '{scene.Name}' can't be told where to --look.");
        }

        if (options.Stays)
        {
            scene.FindAll<WayOut>().ForEach(door => door.Destroy());
        }
    }

    /// <summary>As the window would: which pictures fill it depends on the scene.</summary>
    private void TakeShape()
    {
        Screen screen = Stage.Get<Screen>();
        var frame = PictureFrame.Fit(Size.Width, Size.Height, screen.Shapes);
        screen.SetShape(frame.Width, frame.Height);
    }

    private void Play()
    {
        if (options.TakesCover)
        {
            output.WriteLine(CoverPicture.Take(Stage));
            return;
        }

        // The first mode that fits wins: with Restless and Banging both set, only the restless one
        // is played.
        if (options is { Restless: > 0, Habit: { } habit })
        {
            new HabitHour(this, options, habit).Play();
        }
        else if (options.Restless > 0)
        {
            new RestlessHour(this, options).Play();
        }
        else if (options.Banging > 0)
        {
            new BangingHands(this, options).Play();
        }
        else if (options.TriesPairs)
        {
            new Pairings(this).TryAll();
        }
        else if (options.TriesDrops)
        {
            new Drops(this, options.Only).TryAll();
        }
        else if (options.Rounds > 0)
        {
            new Rounds(this, options).Play();
        }
        else
        {
            // Without Seconds, it lasts until the last picture and a second past the script: a
            // picture at 8 and a script that ends at 9.5 give max(5, max(8, 10.5)) = 10.5.
            // Pictures must be in order of time for the last to be the latest.
            float end = options.Seconds ?? MathF.Max(UsualSeconds, MathF.Max(options.Pictures.LastOrDefault(), (script?.End ?? 0) + 1));
            // Rounding may leave the clock a hair short of the end; the tolerance spares an extra
            // frame.
            while (Stage.Clock.RealNow.TotalSeconds < end - 1e-3)
            {
                Step();
            }
        }

        WriteReport();
        pictures.Finish();
        film?.Finish();
    }

    private void WriteReport()
    {
        // Without a report the ?. skips the counting too, but the list is emptied all the same, so
        // it can't grow.
        report?.Write(Stage, unreported, Counts.Take(Stage));
        unreported.Clear();
    }

    private void Hear(LogMessage message)
    {
        string text = $"{Stage?.Clock.RealNow.TotalSeconds ?? 0:0.00} {message.Text}";
        // Graver messages are printed at once only when the rehearsal goes on; otherwise they come
        // out with the Breakage.
        if (message.Level == LogLevel.Warning || (options.GoesOn && message.Level > LogLevel.Warning))
        {
            output.WriteLine(text);
        }

        if (message.Level < LogLevel.Assert)
        {
            return;
        }

        unreported.Add(text);
        errors.Add(message.StackTrace.Length > 0 ? $"{text}\n{message.StackTrace}" : text);
    }

    private void NoteMissingSounds()
    {
        IReadOnlySet<string> missing = Stage.Get<SoundSystem>().Missing;
        // The set is compared by size alone: when a third sound joins two known ones, one new
        // error names all three.
        if (missing.Count > missingSounds)
        {
            missingSounds = missing.Count;
            errors.Add($"{Stage.Clock.RealNow.TotalSeconds:0.00} Nobody made these sounds: {string.Join(", ", missing.Order())}.");
        }
    }

    private void LookForErrors()
    {
        if (errors.Count > 0)
        {
            throw new Breakage(string.Join("\n", errors.Take(5)) + (errors.Count > 5 ? $"\n… and {errors.Count - 5} more." : ""));
        }
    }
}
