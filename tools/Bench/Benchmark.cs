using System.Diagnostics;

namespace Bench;

/// <summary>One row of the table: something that is done again and again, each time on the clock. Add new ones in Program.</summary>
internal abstract class Benchmark
{
    public abstract string Name { get; }

    /// <summary>The milliseconds that it may take, if that was agreed on.</summary>
    public virtual double? Limit => null;

    /// <summary>The limit holds for 99 of 100 runs, not only for half of them.</summary>
    public virtual bool IsLimitForSlowest => false;

    /// <summary>The same work done by others. It takes turns with this one, so that both meet the same machine.</summary>
    public virtual Benchmark? Peer => null;

    public virtual int Runs => 1000;

    /// <summary>By which a run is measured, in milliseconds.</summary>
    public virtual double ReadClock() => Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    public virtual void Open() { }

    public abstract void Run();

    /// <summary>Clears up after a run, off the clock.</summary>
    public virtual void Rest() { }

    public virtual void Close() { }
}
