/*
 * Runs the game from its arguments to its exit code. Run parses them, answers a call for help
 * without opening a window, and turns two kinds of failure into a message and a code: 2 for words
 * that can't be understood, 1 for trouble with graphics. Play makes the stage, the window and the
 * sound, registers the scenes, opens the first and stays in the loop. Its using declarations are
 * undone in reverse order, so the stage goes last.
 */
using Bravonauts.App;
using Bravonauts.Content.Shell;
using Bravonauts.Places;
using Engine.Desktop;
using R3;

namespace Bravonauts;

/// <summary>The game in its window, from the command to the end.</summary>
public static class GameProgram
{
    /// <summary>For a speaker, as long as there is none.</summary>
    private const float SecondsBetweenSearches = 5;

    /// <param name="addScenes">Defines scenes that don't belong to the game, to try things out.</param>
    /// <returns>What the system is told: 0 if all went well.</returns>
    public static int Run(string[] args, Action<Stage>? addScenes = null)
    {
        var terminal = new Terminal(args);
        try
        {
            var asked = CommandLine.Parse(args);
            if (asked.AsksForHelp)
            {
                Console.WriteLine(CommandLine.UsageHere);
                return 0;
            }

            Play(asked, addScenes);
            return 0;
        }
        catch (FormatException exception)
        {
            terminal.Complain($"{exception.Message}\n\n{CommandLine.UsageHere}");
            return 2;
        }
        catch (GraphicsException exception)
        {
            terminal.Complain(exception.Message);
            return 1;
        }
    }

    private static void Play(CommandLine asked, Action<Stage>? addScenes)
    {
        Tidying.Prepare();

        // Who goes straight to a scene doesn't pass the loading scene, which hides the dry run.
        var menuStands = new TaskCompletionSource();
        // The second half of the dry run waits for this task before it plays, so it is handed over
        // long before the menu exists.
        Task dryRun = asked.SceneName.Length == 0 ? DryRun.Begin(menuStands.Task) : Task.CompletedTask;
        using var stage = new Stage();
        using IDisposable listening = Log.Listen(message =>
        {
            if (message.Level > LogLevel.Info)
            {
                Console.Error.WriteLine(message.Text);
            }
        });
        Rng.Source.Seed(DateTime.UtcNow.Ticks);
        stage.Get<Preferences>().KeepIn(Path.Combine(stage.Get<Folders>().Data, "preferences.json"));
        using var window = new GameWindow(stage, "Bravonauts", asked.IsFullScreen,
            Path.Combine(AppContext.BaseDirectory, "icon.png"), ShellScenes.FirstColor);
        using var speaker = new SoundDevice(stage.Get<SoundSystem>().Mixer);
        using IDisposable search = Every.RealSeconds(SecondsBetweenSearches).TakeWhile(_ => !speaker.Open()).Subscribe();
        stage.Get<Device>().LaunchLink = asked.Link;
        stage.Get<WarmUp>().Work = dryRun;
        using IDisposable waiting = stage.Scenes.Built.Where(static name => name == ShellScenes.Home).Take(1).Subscribe(_ =>
        {
            // Lets the dry run go on to play at the first place. A second SetResult would throw,
            // which Take(1) prevents.
            menuStands.SetResult();
            if (asked.EndsWithMenu)
            {
                stage.Get<Device>().Quit();
            }
        });
        AllPlaces.Register(stage);
        addScenes?.Invoke(stage);
        using IDisposable tidying = Tidying.Begin(stage, window);
        using IDisposable foresight = Foresight.Begin(stage);
        string first = asked.SceneName.Length > 0 ? AllPlaces.SceneFor(asked.SceneName) : ShellScenes.First;
        if (!stage.Scenes.IsDefined(first))
        {
            // Run catches this like a wrong option, so the usage is shown and the code is 2. It
            // can be checked only now, after the game's scenes and the added ones are registered.
            throw new FormatException($"There is no scene '{first}'. There are: {AllPlaces.Names}.");
        }

        stage.Scenes.Open(first);
        // The number of pictures after which the loop ends; the largest int stands for no limit.
        GameLoop.Run(stage, window, asked.EndsAfterFirstPicture ? 1 : int.MaxValue);
    }
}
