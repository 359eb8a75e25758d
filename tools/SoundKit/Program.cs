/*
 * Renders the recipes that fit the words, several at a time, writes them as .ogg files below the
 * folder in args[0] and prints a sorted report. Names are checked for clashes before anything is
 * written, and stale files are deleted only after rendering has succeeded. It returns 0 when done
 * and 1 after a complaint.
 */
using System.Collections.Concurrent;
using SoundKit;

// SOURCES [WORDS]: renders the sounds whose names hold one of the words, or all of them.
if (args.Length == 0)
{
    Console.Error.WriteLine("Name the folder to write to.");
    return 1;
}

string[] words = args[1..];
Recipe[] recipes = Recipe.FindAll();
// Without a clash FirstOrDefault gives an empty pair whose Key is null, so the pattern does not
// match. Two recipes with one path would write the same file, perhaps at the same moment.
if (recipes.SelectMany(recipe => recipe.Files()).CountBy(made => made.File).FirstOrDefault(file => file.Value > 1).Key is { } twice)
{
    Console.Error.WriteLine($"Two recipes make {twice}. Give one of them another name.");
    return 1;
}

var report = new ConcurrentBag<string>();
try
{
    // A word with a slash is sought in folder and name together, so WinterSports/ finds goal; one
    // without is sought in the name alone.
    Parallel.ForEach(recipes.Where(recipe => words.Length == 0
        || words.Any(word => (word.Contains('/') ? $"{recipe.Folder}/{recipe.Name}" : recipe.Name).Contains(word))), recipe =>
    {
        foreach ((string file, Func<Rendered> make) in recipe.Files())
        {
            Rendered made = make();
            SoundFile.Write(Path.Combine(args[0], file + ".ogg"), made);
            float[][] sound = made.Channels;
            report.Add($"{file,-36} {(double)sound[0].Length / Wave.Rate,6:F2} s {Levels.Loudness(sound),6:F1} dB, peak {Levels.Peak(sound):F2}, begins at {Levels.Onset(sound):F2} s, {Levels.Sharpness(sound),4:P0} sharp");
        }
    });
}
catch (AggregateException trouble) when (trouble.Flatten().InnerExceptions.OfType<MissingInstrumentsException>().FirstOrDefault() is { } missing)
{
    Console.Error.WriteLine(missing.Message);
    return 1;
}

// What no recipe makes any more goes.
HashSet<string> known = [.. recipes.SelectMany(recipe => recipe.Files()).Select(made => Path.GetFullPath(Path.Combine(args[0], made.File + ".ogg")))];
// The known files come from all recipes, not just those the words chose, so a run for one sound
// spares the others.
string[] folders = [.. recipes.Select(recipe => Path.Combine(args[0], recipe.Folder)).Distinct()];
foreach (string file in folders.SelectMany(folder => Directory.GetFiles(folder, "*.ogg", SearchOption.AllDirectories))
    .Where(file => !known.Contains(Path.GetFullPath(file))))
{
    File.Delete(file);
    report.Add($"{Path.GetRelativePath(args[0], file)} deleted");
}

foreach (string line in report.Order())
{
    Console.WriteLine(line);
}

return 0;
