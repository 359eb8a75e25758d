using System.Text.RegularExpressions;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Reads the tables of CREDITS.md, which ships with the app: so nobody has to be thanked in two places.</summary>
internal static partial class CreditsFile
{
    private const string Terms = "Credits/";

    public static CreditsDataSo Read(Stage stage)
    {
        var credits = new CreditsDataSo { Name = "Credits", creditsData = [new CreditsDataVo(Terms + "title")] };
        string file = Path.Combine(stage.Get<Folders>().Shipped, "CREDITS.md");
        Guard.Run(() => credits.creditsData.AddRange(Read(File.ReadLines(file), stage.Get<Languages>())), file);
        return credits;
    }

    /// <summary>Headings may be translated. What they don't translate, and all names, stands as it is written.</summary>
    private static IEnumerable<CreditsDataVo> Read(IEnumerable<string> lines, Languages languages)
    {
        foreach (string line in lines)
        {
            if (line.StartsWith("## ", StringComparison.Ordinal))
            {
                yield return new CreditsDataVo(Term(line[3..]));
            }
            else if (Row().Match(line) is { Success: true } row && row.Groups["what"].Value is not ("what" or "---"))
            {
                string licence = FileNames().Replace(row.Groups["licence"].Value, "");
                yield return new CreditsDataVo(Term(row.Groups["what"].Value), Term($"{row.Groups["by"].Value} · {licence}"));
            }
        }

        string Term(string words)
        {
            languages.Add(Terms + words, words);
            return Terms + words;
        }
    }

    [GeneratedRegex(@"^\| (?<what>.+?) \| (?<by>.+?) \| (?<licence>.+?) \|$")]
    private static partial Regex Row();

    [GeneratedRegex(",? ?`[^`]*`")]
    private static partial Regex FileNames();
}
