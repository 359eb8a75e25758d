/*
 * Maps console command names to actions, runs them and completes half-typed names. Running needs
 * the exact name, whereas completion ignores case; a failed lookup uses the completions as
 * suggestions in its error.
 */
namespace Bravonauts.App;

/// <summary>The commands that can be typed into the console, by exact name.</summary>
internal sealed class ConsoleCommands : StageSystem
{
    private readonly Dictionary<string, Action<string[]>> commands = new(StringComparer.Ordinal);

    public IEnumerable<string> Names => commands.Keys;

    public ConsoleView? View { get; set; }

    /// <summary>
    /// Registering a name again replaces its earlier action.
    /// </summary>
    public void Register(string name, Action<string[]> action) => commands[name] = action;

    public void Forget(string name) => commands.Remove(name);

    public void Execute(string name, string[] args)
    {
        if (commands.TryGetValue(name, out Action<string[]>? action))
        {
            Guard.Run(() => action(args), $"the command {name}");
            return;
        }

        // An empty name has no completions, so it gets the plain message without suggestions.
        string[] meant = Completions(name);
        ConsoleView.Echo(
            meant.Length > 0 ? $"'{name}' is not a recognised command, did you mean {string.Join(", ", meant)}." : $"'{name}' is not a recognised command.",
            LogLevel.Error);
    }

    /// <summary>All commands that begin like the word, in any case of letters.</summary>
    public string[] Completions(string word) =>
        word.Length == 0 ? [] : commands.Keys.Where(name => name.StartsWith(word, StringComparison.OrdinalIgnoreCase)).ToArray();

    /// <summary>As much as all completions have in common.</summary>
    public string ClosestCompletion(string word)
    {
        string[] names = Completions(word);
        if (names.Length == 0)
        {
            return "";
        }

        // All candidates already share the typed word, so comparing starts behind it. With
        // "setSpeed" and "SetSound", "se" grows to "setS": the letters differ at index 4, and the
        // first name decides the case.
        int shared = word.Length;
        while (shared < names[0].Length
            && names.All(name => shared < name.Length && char.ToLowerInvariant(name[shared]) == char.ToLowerInvariant(names[0][shared])))
        {
            shared++;
        }

        return names[0][..shared];
    }
}
