using System.Runtime.InteropServices;

namespace Bench;

/// <summary>How long this thread has worked. Unlike a clock it stands still while others have the processor.</summary>
internal static partial class OwnTime
{
    private const int ThisThread = 3;

    public static double Milliseconds()
    {
        if (!OperatingSystem.IsLinux())
        {
            return Environment.TickCount64;
        }

        ReadClock(ThisThread, out TimeSpec time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out TimeSpec time);

    [StructLayout(LayoutKind.Sequential)]
    private struct TimeSpec
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
