using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Where the processor draws, the driver makes shaders with a compiler of fifty megabytes, and all its code counts as our memory from then on.
/// </summary>
internal static partial class ShaderCompiler
{
    private const string Library = "/libLLVM";
    private const string OnlyCode = " r-xp ";
    private const int NotNeeded = 4;

    /// <summary>
    /// No shader is made for now. The code stays in the system's cache, which lends its room to whoever needs it, and comes back
    /// from there by itself.
    /// </summary>
    public static void Rest()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        foreach (string line in File.ReadLines("/proc/self/maps").Where(static line => line.Contains(Library) && line.Contains(OnlyCode)))
        {
            // "7f2a10000000-7f2a12000000 r-xp …"
            string[] ends = line[..line.IndexOf(' ')].Split('-');
            nint start = nint.Parse(ends[0], NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            nint end = nint.Parse(ends[1], NumberStyles.HexNumber, CultureInfo.InvariantCulture);
            Advise(start, end - start, NotNeeded);
        }
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
