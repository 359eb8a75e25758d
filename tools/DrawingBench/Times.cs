using System.Diagnostics;
using System.Runtime.InteropServices;

namespace DrawingBench;

/// <summary>
/// Milliseconds for a picture, medians. Work on the main thread until the driver has all of it does not count the time
/// that other programs take; the whole picture's does.
/// </summary>
internal readonly record struct Times(double Handing, double Whole, double BestWhole)
{
    public static Times Measure(int pictures, Action draw, Action finish)
    {
        double[] handing = new double[pictures];
        double[] whole = new double[pictures];
        for (int i = -5; i < pictures; i++)
        {
            finish();
            long start = Stopwatch.GetTimestamp();
            double worked = ThreadMilliseconds();
            draw();
            worked = ThreadMilliseconds() - worked;
            finish();
            if (i >= 0)
            {
                handing[i] = worked;
                whole[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }

        Array.Sort(handing);
        Array.Sort(whole);
        return new Times(handing[pictures / 2], whole[pictures / 2], whole[0]);
    }

    public override string ToString() => $"main thread {Handing,7:0.0} ms, whole picture {Whole,7:0.0} ms (best {BestWhole:0.0})";

    private static double ThreadMilliseconds()
    {
        const int threadClock = 3;
        GetTime(threadClock, out TimeSpec time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);
}
