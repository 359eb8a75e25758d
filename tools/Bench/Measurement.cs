using System.Diagnostics;

namespace Bench;

/// <summary>How long the runs of one benchmark took, and what memory they left behind.</summary>
internal sealed class Measurement(Benchmark benchmark)
{
    private readonly List<double> milliseconds = [];
    private readonly List<long> bytes = [];
    private TimeSpan processors;

    public Benchmark Benchmark => benchmark;

    public double Median => milliseconds.Order().ElementAt(milliseconds.Count / 2);

    /// <summary>Only one run in a hundred took longer.</summary>
    public double Slow => milliseconds.Order().ElementAt(milliseconds.Count * 99 / 100);

    public double Worst => milliseconds.Max();

    /// <summary>What all processors together worked in a run. A busy machine spoils this less than it spoils the clock.</summary>
    public double ProcessorMilliseconds => processors.TotalMilliseconds / milliseconds.Count;

    /// <summary>
    /// What a usual run leaves behind. Where somebody begins something new, that may take memory: only what happens every time must not.
    /// </summary>
    public long UsualBytes => bytes.Order().ElementAt(bytes.Count / 2);

    /// <summary>Measures a benchmark, and its peer in turn with it.</summary>
    public static (Measurement Own, Measurement? Peer) Of(Benchmark benchmark)
    {
        var own = new Measurement(benchmark);
        Measurement? peer = benchmark.Peer is { } other ? new Measurement(other) : null;
        own.Open();
        peer?.Open();
        for (int run = 0; run < benchmark.Runs; run++)
        {
            own.Run();
            peer?.Run();
        }

        benchmark.Close();
        peer?.Benchmark.Close();
        return (own, peer);
    }

    /// <summary>Runs it until the compiler has done its best.</summary>
    private void Open()
    {
        benchmark.Open();
        var warming = Stopwatch.StartNew();
        while (warming.Elapsed < TimeSpan.FromSeconds(2))
        {
            benchmark.Run();
            benchmark.Rest();
        }
    }

    private void Run()
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        TimeSpan used = Environment.CpuUsage.TotalTime;
        double start = benchmark.ReadClock();
        benchmark.Run();
        double taken = benchmark.ReadClock() - start;
        processors += Environment.CpuUsage.TotalTime - used;
        bytes.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        milliseconds.Add(taken);
        benchmark.Rest();
    }
}
