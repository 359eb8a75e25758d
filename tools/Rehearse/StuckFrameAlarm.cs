namespace Rehearsals;

/// <summary>Ends the program when a frame never ends: nobody else could then.</summary>
internal sealed class StuckFrameAlarm : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly Timer timer = new(static _ =>
    {
        Console.Error.WriteLine($"A frame has not ended after {Patience.TotalSeconds} s.");
        Environment.Exit(3);
    });

    public StuckFrameAlarm() => Beat();

    public void Beat() => timer.Change(Patience, Timeout.InfiniteTimeSpan);

    public void Dispose() => timer.Dispose();
}
