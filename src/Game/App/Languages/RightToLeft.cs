using System.Text;
using System.Text.RegularExpressions;

namespace Bravonauts.App;

/// <summary>
/// Prepares Arabic for labels, which only ever write from left to right: gives each letter the form that it has between
/// its neighbours, and puts all of them in the opposite order. Numbers and Latin words keep theirs.
/// </summary>
internal static partial class RightToLeft
{
    private const char Lam = '\u0644';
    private const char Stretch = '\u0640';

    // Each letter's forms follow one another: alone, last, first, in the middle. Some letters have fewer.
    private const string FormsFromHamza = "12222424244444222244444444";
    private const string FormsFromFeh = "4444444224";
    private const string AlefsAfterLam = "\u0622\u0623\u0625\u0627";
    private const char FirstForm = '\uFE80';
    private const char FirstLamWithAlef = '\uFEF5';

    private static readonly Dictionary<char, (char Alone, int Forms)> Letters = MakeLetters();

    public static string Arrange(string text) => text.Any(Letters.ContainsKey) ? Turn(text) : text;

    /// <summary>
    /// Breaks the text between words before it turns it around, so that its first line stands on top and its last one may be short.
    /// </summary>
    public static string ArrangeLines(string text, Func<string, bool> fits)
    {
        List<string> lines = [];
        foreach (string paragraph in text.Split('\n'))
        {
            string line = "";
            foreach (string word in paragraph.Split(' '))
            {
                string longer = line.Length > 0 ? $"{line} {word}" : word;
                if (line.Length > 0 && !fits(Arrange(longer)))
                {
                    lines.Add(Arrange(line));
                    longer = word;
                }

                line = longer;
            }

            lines.Add(Arrange(line));
        }

        return string.Join('\n', lines);
    }

    private static string Turn(string text)
    {
        var turned = new StringBuilder(text.Length);
        foreach (Match piece in Pieces().Matches(Shape(text)).Reverse())
        {
            turned.Append(piece.Length == 1 ? Mirror(piece.Value[0]) : piece.Value);
        }

        return turned.ToString();
    }

    private static string Shape(string text)
    {
        text = Vowels().Replace(text, "");
        var shaped = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            bool joinsBefore = i > 0 && JoinsNext(text[i - 1]) && JoinsPrevious(text[i]);
            int alef = text[i] == Lam && i + 1 < text.Length ? AlefsAfterLam.IndexOf(text[i + 1]) : -1;
            if (alef >= 0)
            {
                shaped.Append((char)(FirstLamWithAlef + alef * 2 + (joinsBefore ? 1 : 0)));
                i++;
            }
            else if (Letters.TryGetValue(text[i], out (char Alone, int Forms) letter))
            {
                bool joinsAfter = i + 1 < text.Length && JoinsNext(text[i]) && JoinsPrevious(text[i + 1]);
                shaped.Append((char)(letter.Alone + (joinsBefore ? 1 : 0) + (joinsAfter ? 2 : 0)));
            }
            else
            {
                shaped.Append(text[i]);
            }
        }

        return shaped.ToString();
    }

    private static bool JoinsPrevious(char letter) => letter == Stretch || (Letters.TryGetValue(letter, out var forms) && forms.Forms > 1);

    private static bool JoinsNext(char letter) => letter == Stretch || (Letters.TryGetValue(letter, out var forms) && forms.Forms == 4);

    private static char Mirror(char character) => character switch
    {
        '(' => ')',
        ')' => '(',
        '[' => ']',
        ']' => '[',
        '«' => '»',
        '»' => '«',
        _ => character,
    };

    private static Dictionary<char, (char Alone, int Forms)> MakeLetters()
    {
        Dictionary<char, (char Alone, int Forms)> letters = [];
        char form = FirstForm;
        foreach ((char first, string counts) in (ReadOnlySpan<(char, string)>)[('\u0621', FormsFromHamza), ('\u0641', FormsFromFeh)])
        {
            for (int i = 0; i < counts.Length; i++)
            {
                letters[(char)(first + i)] = (form, counts[i] - '0');
                form += (char)(counts[i] - '0');
            }
        }

        return letters;
    }

    /// <summary>Words that run from left to right, with what stands between them, or else single characters.</summary>
    [GeneratedRegex(@"[0-9A-Za-z\u00C0-\u024F]+(?:[^\u0600-\u06FF\uFE70-\uFEFF\n]*[0-9A-Za-z\u00C0-\u024F]+)*|.", RegexOptions.Singleline)]
    private static partial Regex Pieces();

    [GeneratedRegex(@"[\u064B-\u0652]")]
    private static partial Regex Vowels();
}
