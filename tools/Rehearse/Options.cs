/*
 * Turns the words of the command line into one object for the rest of the program to read. Parse
 * goes through them once: a word without two dashes is the scene, plain switches set a flag, and
 * any other option takes the word after it and hands both to Set. Numbers pass through Number or
 * Place, which refuse what makes no sense. What isn't mentioned keeps the value given at its
 * property, and what can't be understood throws a FormatException with a message for whoever typed
 * it.
 */
using System.Globalization;

namespace Rehearsals;

/// <summary>What a rehearsal was asked to do.</summary>
public sealed class Options
{
    /// <summary>
    /// Written by hand beside Parse and Set, so a new option needs its line here and its branch
    /// there. The closing quotes set how much of the indentation is cut off; a line that begins
    /// further left doesn't compile.
    /// </summary>
    public const string Usage = """
        ./rehearse SCENE [options]     plays a scene, by its name or its folder's, without a window, faster than real time

          --scenes             lists all scenes, also those of the menu and the gallery
          --seconds N          how long; 5 unless the finger or the pictures take longer
          --seed N             another seed, another course of chance
          --size 1280x720      the window's size
          --quality 0          as machines without a graphics card draw it; 2, the best, if not said
          --pictures 0.5,3,10  saves a picture at these seconds
          --look X             … of the other half of a wide place: the camera stands at X and stays there, also for the finger
          --strip              … and puts them side by side into one
          --near NAME          … of somebody from near by, wherever it goes
          --out DIR            where pictures go; "pictures" if not said
          --cover              takes the picture on the tile of the pack that begins here, and does nothing else
          --film FILE          records it all as a film for the game's own player, with the sound in an Ogg file beside it
          --finger FILE        what a finger does, a line for each deed:
                                 1.0 tap Kippo
                                 2.0 drag Kippo to Garden Chair in 0.8
                                 3.5 drag 0.40 0.30 to 0.70 0.55 to 0.40 0.55 in 1.0
                                 5.0 hold 0.5 0.5 for 2.0
                                 6.0 touch Bush
                                 7.0 look at 14
                                 8.0 press Escape
                               (seconds; names of objects, or points from 0 0 bottom left to 1 1. Touch finds any thing of this name where
                               nothing covers it; look leads the picture to the part of a wide place around this x)
          --report FILE        every half second a JSON object a line: who is where, how far each story is, what was touched, what sounds,
                               what has begun to, and what was left out, and why
          --restless MINUTES   lets a restless child play and says what it broke
          --habit NAME         … who plays in one way only: Taps, Pulls, Twice, Calm, Hasty, Heroes, OneHero, Things, Disturbs or Leaves;
                               says which stories stood still
          --go-on              … and doesn't end at the first complaint, but tells all of them as they come
          --banging MINUTES    lets a child bang on the keyboard, which must lead neither out nor to grown-ups' pages
          --pairs              brings each thing to each other one, and says to which it means nothing
          --drops              lets go what fits over each seat, table and bin, and says how often it got there
          --only WORD          … but only over those with this word in their name
          --looks              notes anew how everything looks in all places, for the tests, and does nothing else
          --stories [WORD …]   notes anew those storyboards, for the tests, whose stories go otherwise now, and does nothing else;
                               with words only those that have one of them in their names
          --also N             … but widens the notes of all of these by N plays: for what another kind of processor plays otherwise
          --rounds N           from the menu into a place, home, and into the next, N times; says what grew
          --stay               … in this scene alone: doors to others stay shut
        """;

    private static readonly char[] SizeMarks = ['x', 'X'];

    /// <summary>As it was written: by its own name or that of its folder.</summary>
    public string SceneName { get; private set; } = "";

    /// <summary>
    /// Null if not said, which is different from a 0 that was asked for.
    /// </summary>
    public float? Seconds { get; private set; }

    public long Seed { get; private set; } = 1;

    /// <summary>
    /// Parse lets neither side be less than 1.
    /// </summary>
    public (int Width, int Height) Size { get; private set; } = (1280, 720);

    public int Quality { get; private set; } = Engine.Quality.High;

    /// <summary>
    /// In rising order, however they were written; empty for none.
    /// </summary>
    public float[] Pictures { get; private set; } = [];

    public bool IsStrip { get; private set; }

    public bool TakesCover { get; private set; }

    /// <summary>Whom the pictures show from near by.</summary>
    public string? Near { get; private set; }

    /// <summary>Where the camera stands, from left to right.</summary>
    public float? Look { get; private set; }

    public string Folder { get; private set; } = "pictures";

    public string? FilmFile { get; private set; }

    public string? FingerFile { get; private set; }

    public string? ReportFile { get; private set; }

    /// <summary>Minutes.</summary>
    public float Restless { get; private set; }

    /// <summary>The restless child's, if it has one.</summary>
    public Habit? Habit { get; private set; }

    /// <summary>Minutes.</summary>
    public float Banging { get; private set; }

    public int Rounds { get; private set; }

    public bool Stays { get; private set; }

    public bool GoesOn { get; private set; }

    public bool TriesPairs { get; private set; }

    public bool TriesDrops { get; private set; }

    /// <summary>Renews what the tests know about it.</summary>
    public bool NotesLooks { get; private set; }

    /// <summary>Parts of the names of those storyboards that are to be renewed; empty for all, null for none.</summary>
    public string[]? Stories { get; private set; }

    /// <summary>So many plays widen the notes of those storyboards; 0 to note them anew.</summary>
    public int Also { get; private set; }

    /// <summary>A part of the name of what things are dropped on.</summary>
    public string Only { get; private set; } = "";

    /// <exception cref="FormatException">Says what can't be understood.</exception>
    public static Options Parse(IReadOnlyList<string> words)
    {
        var options = new Options();
        // The index also moves on inside the loop, past the words that belong to an option.
        for (int i = 0; i < words.Count; i++)
        {
            string word = words[i];
            if (!word.StartsWith("--", StringComparison.Ordinal))
            {
                // An empty name means that no scene has been given yet, so a second one is refused
                // instead of replacing the first.
                options.SceneName = options.SceneName.Length == 0
                    ? word : throw new FormatException($"One scene at a time, please: '{word}' is the second.");
            }
            else if (word == "--strip")
            {
                options.IsStrip = true;
            }
            else if (word == "--cover")
            {
                options.TakesCover = true;
            }
            else if (word == "--go-on")
            {
                options.GoesOn = true;
            }
            else if (word == "--pairs")
            {
                options.TriesPairs = true;
            }
            else if (word == "--drops")
            {
                options.TriesDrops = true;
            }
            else if (word == "--looks")
            {
                options.NotesLooks = true;
            }
            else if (word == "--stories")
            {
                // Takes all words up to the next option: "--stories boat tree --also 2" gives boat
                // and tree, and the loop goes on at "--also". A scene must therefore stand before
                // this option or after another one. Without words the array is empty but not null,
                // which means all storyboards.
                options.Stories = [.. words.Skip(i + 1).TakeWhile(static name => !name.StartsWith("--", StringComparison.Ordinal))];
                i += options.Stories.Length;
            }
            else if (word == "--stay")
            {
                options.Stays = true;
            }
            else
            {
                // The index moves first, so an option at the very end is found to lack its value.
                // The next word is taken whatever it begins with, which lets "--look -4" through.
                // A new switch without a value needs a branch of its own above, or it would
                // swallow the word after it.
                options.Set(word, ++i < words.Count ? words[i] : throw new FormatException($"{word} needs a value."));
            }
        }

        return options;
    }

    /// <summary>
    /// Zero is allowed. What isn't a number at all has been refused by Place before the comparison.
    /// </summary>
    private static float Number(string name, string text) =>
        Place(name, text) is >= 0 and var number ? number : throw new FormatException($"{name} can't be less than 0.");

    /// <summary>
    /// May be negative, unlike Number. The invariant culture reads "0.5" alike on every machine,
    /// whatever its language. Infinity and NaN parse as floats, so they are refused separately;
    /// without that they would reach the casts to whole numbers.
    /// </summary>
    private static float Place(string name, string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number : throw new FormatException($"{name} takes a number, not '{text}'.");

    /// <summary>
    /// If an option is given twice, the later value replaces the earlier one.
    /// </summary>
    private void Set(string name, string value)
    {
        switch (name)
        {
            case "--seconds":
                Seconds = Number(name, value);
                break;
            case "--seed":
                // A fraction is cut off: 2.7 gives the seed 2.
                Seed = (long)Number(name, value);
                break;
            case "--size":
                // There must be exactly two parts, so "1280x720x2" is refused. Each is compared
                // with 1 before it is cut to a whole number, since 0.5 would otherwise become a
                // window of width 0. A part that is no number, or is negative, ends in the message
                // of Number or Place instead of this one.
                Size = value.Split(SizeMarks) is [var width, var height] && Number(name, width) >= 1 && Number(name, height) >= 1
                    ? ((int)Number(name, width), (int)Number(name, height))
                    : throw new FormatException($"--size takes a size such as 1280x720, not '{value}'.");
                break;
            case "--quality":
                Quality = (int)Number(name, value);
                break;
            case "--pictures":
                // "10,0.5,3" becomes 0.5, 3, 10. An empty piece, as in "1,,2", is no number and
                // throws.
                Pictures = [.. value.Split(',').Select(moment => Number(name, moment)).Order()];
                break;
            case "--look":
                // Place and not Number, because a part of the scene may lie left of 0.
                Look = Place(name, value);
                break;
            case "--near":
                Near = value;
                break;
            case "--also":
                // Cut to a whole number, so 0.9 gives 0, and that means noting anew instead of
                // widening.
                Also = (int)Number(name, value);
                break;
            case "--only":
                Only = value;
                break;
            case "--out":
                Folder = value;
                break;
            case "--film":
                FilmFile = value;
                break;
            case "--finger":
                FingerFile = value;
                break;
            case "--report":
                ReportFile = value;
                break;
            case "--banging":
                Banging = Number(name, value);
                break;
            case "--rounds":
                Rounds = (int)Number(name, value);
                break;
            case "--habit":
                // TryParse also accepts digits, even for a value that no habit has, such as 99;
                // IsDefined refuses those. Upper and lower case don't matter.
                Habit = Enum.TryParse(value, ignoreCase: true, out Habit habit) && Enum.IsDefined(habit)
                    ? habit : throw new FormatException($"Nobody has the habit '{value}'.");
                break;
            case "--restless":
                Restless = Number(name, value);
                break;
            default:
                // A misspelt option ends here if a word follows it; at the very end Parse
                // complains of the missing value first.
                throw new FormatException($"There is no option {name}.");
        }
    }
}
