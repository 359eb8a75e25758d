using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Where drivers keep what they need.</summary>
public static partial class NativeHeap
{
    private static readonly TimeSpan LeastBetweenTrims = TimeSpan.FromSeconds(0.1);
    private static long lastTrim;

    /// <summary>Linux's C library keeps what drivers have freed until it is told otherwise.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux())
        {
            TrimNative(0);
        }
    }

    /// <summary>Before something that leaves its pieces all over the heap. Many such things in a row don't each need it.</summary>
    public static void TrimBeforeScattering()
    {
        if (Stopwatch.GetElapsedTime(lastTrim) > LeastBetweenTrims)
        {
            Trim();
            lastTrim = Stopwatch.GetTimestamp();
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimNative(nint kept);
}
