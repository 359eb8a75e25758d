namespace Rehearsals;

/// <summary>The checkout in which this program was built.</summary>
internal static class Checkout
{
    /// <summary>A folder of it, which may still have to be made in the one above.</summary>
    public static string Find(string folder)
    {
        DirectoryInfo? at = new(AppContext.BaseDirectory);
        while (at != null && !Directory.Exists(Path.Combine(at.FullName, Path.GetDirectoryName(folder)!)))
        {
            at = at.Parent;
        }

        return Path.Combine(at?.FullName ?? "", folder);
    }
}
