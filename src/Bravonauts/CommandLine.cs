/*
 * Turns the words of the command line into settings that the start of the game reads. Parse makes
 * an empty object and hands it one word after the other; Add sets a property for each word it
 * knows, so options may come in any order and do no harm when repeated. A word that can't be
 * placed ends the parsing with a FormatException, whose message is shown together with UsageHere.
 */
namespace Bravonauts;

/// <summary>What the program was asked to do.</summary>
internal sealed class CommandLine
{
    /// <summary>
    /// UsageHere replaces "./play [SCENE]" and the four spaces after it by a text of the same 18
    /// characters, so the columns stay in line. With fewer spaces here, it would find nothing to
    /// replace.
    /// </summary>
    public const string Usage = """
        ./play [SCENE]       opens the game, or one scene, by its name or its folder's

          --full-screen      without a window's frame; F11 switches
          --first-picture    ends after its first picture, to measure the start
          --first-menu       ends as soon as the menu stands ready behind the splash
          --help             says this

        An address that begins with bravonauts:// is followed as if it had been tapped on this machine.
        """;

    /// <summary>Only builders have ./play, which lets .NET run the game. Everybody else starts the program itself.</summary>
    public static string UsageHere { get; } = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet"
        ? Usage
        : Usage.Replace("./play [SCENE]    ", "Bravonauts [SCENE]");

    /// <summary>Empty: the game begins where it always does.</summary>
    public string SceneName { get; private set; } = "";

    public string Link { get; private set; } = "";

    public bool IsFullScreen { get; private set; }

    public bool EndsAfterFirstPicture { get; private set; }

    public bool EndsWithMenu { get; private set; }

    public bool AsksForHelp { get; private set; }

    /// <exception cref="FormatException">Says what can't be understood.</exception>
    public static CommandLine Parse(IEnumerable<string> words)
    {
        var asked = new CommandLine();
        foreach (string word in words)
        {
            asked.Add(word);
        }

        return asked;
    }

    private void Add(string word)
    {
        switch (word)
        {
            case "--full-screen":
                IsFullScreen = true;
                break;
            case "--first-picture":
                EndsAfterFirstPicture = true;
                break;
            case "--first-menu":
                EndsWithMenu = true;
                break;
            case "--help" or "-h":
                AsksForHelp = true;
                break;
            // Has to come before the default, which would take the address for a scene. Of several
            // links, the last one counts.
            case var _ when word.StartsWith("bravonauts://", StringComparison.Ordinal):
                Link = word;
                break;
            // The known options are matched above, so only unknown ones arrive here.
            case var _ when word.StartsWith('-'):
                throw new FormatException($"There is no option {word}.");
            default:
                // An empty name means that none was given yet: of the words "a b", the first is
                // kept and the second throws.
                SceneName = SceneName.Length == 0 ? word : throw new FormatException($"One scene at a time, please: '{word}' is the second.");
                break;
        }
    }
}
