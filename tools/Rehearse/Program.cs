/*
 * Turns the command line into a rehearsal and its outcome into an exit code: 0 if all went well, 1
 * if the rehearsal broke, 2 if the options, a file or the graphics failed. Help and the list of
 * scenes are answered before Options.Parse runs, so they work even beside options that it would
 * refuse.
 */
using Bravonauts.Places;
using Gallery;
using Rehearsals;

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Usage);
    return 0;
}

if (args.Contains("--scenes"))
{
    using var stage = new Stage();
    Prepare(stage);
    Console.WriteLine(string.Join('\n', stage.Scenes.Names.Order()));
    return 0;
}

try
{
    var options = Options.Parse(args);
    if (options.NotesLooks)
    {
        LooksNotebook.Renew(Console.Out);
        return 0;
    }

    if (options.Stories is { } words)
    {
        if (options.Also > 0)
        {
            Storybook.Widen(words, (int)options.Seed, options.Also);
        }
        else
        {
            Storybook.Renew(words, Console.Out);
        }

        return 0;
    }

    return Rehearsal.Run(options, Prepare, Console.Out) ? 0 : 1;
}
catch (Exception problem) when (problem is FormatException or IOException or UnauthorizedAccessException or Engine.Desktop.GraphicsException)
{
    // Only a FormatException blames the command line, so only it brings the usage along.
    Console.Error.WriteLine(problem is FormatException ? $"{problem.Message}\n\n{Options.Usage}" : problem.Message);
    return 2;
}

// Every scene that can be rehearsed.
static void Prepare(Stage stage)
{
    AllPlaces.Register(stage);
    GalleryScenes.Register(stage);
}
