using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Where drivers keep what they need.</summary>
public static partial class NativeHeap
{
    /// <summary>Linux's C library keeps what drivers have freed until it is told otherwise.</summary>
    public static void Trim()
    {
        if (OperatingSystem.IsLinux())
        {
            TrimNative(0);
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimNative(nint kept);
}
