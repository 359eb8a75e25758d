using System.Diagnostics;

namespace Rehearsals;

/// <summary>
/// Ends the program when a frame never ends: nobody else could then. What counts is how long the program has worked on it, as on a busy
/// machine it mostly waits for its turn. Only a frame in which nothing works at all is measured by the clock.
/// </summary>
internal sealed class StuckFrameAlarm : IDisposable
{
    private const int MostSecondsOfWork = 60;
    private const int MostSeconds = 600;

    private readonly Timer timer;
    private long workedBefore;
    private long begun;

    public StuckFrameAlarm()
    {
        Beat();
        timer = new Timer(_ => Look(), null, TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(1));
    }

    /// <summary>In all threads together.</summary>
    private static long Worked => Environment.CpuUsage.TotalTime.Ticks;

    public void Beat()
    {
        Volatile.Write(ref workedBefore, Worked);
        Volatile.Write(ref begun, Stopwatch.GetTimestamp());
    }

    public void Dispose() => timer.Dispose();

    private void Look()
    {
        var work = new TimeSpan(Worked - Volatile.Read(ref workedBefore));
        TimeSpan time = Stopwatch.GetElapsedTime(Volatile.Read(ref begun));
        if (work.TotalSeconds >= MostSecondsOfWork || time.TotalSeconds >= MostSeconds)
        {
            Console.Error.WriteLine($"A frame has not ended after {work.TotalSeconds:0} s of work in {time.TotalSeconds:0} s.");
            Environment.Exit(3);
        }
    }
}
