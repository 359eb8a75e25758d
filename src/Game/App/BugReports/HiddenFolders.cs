using System.Text.RegularExpressions;

namespace Bravonauts.App;

/// <summary>Takes the ways to folders out of texts that leave this machine: they mostly name its owner.</summary>
internal sealed partial class HiddenFolders
{
    private readonly (string Path, string Instead)[] folders;

    public HiddenFolders(Folders places)
    {
        (string Path, string Instead)[] all =
        [
            (Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), "~"),
            (places.Data, "[data]"),
            (places.Shipped, "[program]"),
            (Path.GetTempPath(), "[temporary]"),
        ];

        // The longest first, for some lie within others.
        folders =
        [
            .. all.Select(static it => it with { Path = Path.TrimEndingDirectorySeparator(it.Path) })
                .Where(static it => it.Path.Length > 1)
                .OrderByDescending(static it => it.Path.Length),
        ];
    }

    public string HideIn(string text)
    {
        foreach ((string path, string instead) in folders)
        {
            text = text.Replace(path, instead, StringComparison.OrdinalIgnoreCase);
        }

        // Few texts hold a trace, and the library that searches it takes a megabyte.
        return text.Contains(":line ", StringComparison.Ordinal) ? SourceFolder().Replace(text, "") : text;
    }

    /// <summary>Traces tell where the program's source lay when it was built: mostly on the same machine.</summary>
    [GeneratedRegex(@"(?<= in )[^\n]*[/\\](?=[^/\\\n]+:line \d)")]
    private static partial Regex SourceFolder();
}
