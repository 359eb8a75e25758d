namespace Bench;

/// <summary>One row of the table: something that is done again and again, each time on the clock. Add new ones in Program.</summary>
internal abstract class Benchmark
{
    public abstract string Name { get; }

    /// <summary>The milliseconds that it may take, if that was agreed on.</summary>
    public virtual double? Limit => null;

    /// <summary>The same work done by others. It takes turns with this one, so that both meet the same machine.</summary>
    public virtual Benchmark? Peer => null;

    public virtual int Runs => 1000;

    public virtual void Open() { }

    public abstract void Run();

    /// <summary>Clears up after a run, off the clock.</summary>
    public virtual void Rest() { }

    public virtual void Close() { }
}
