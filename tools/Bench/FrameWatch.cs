using System.Runtime;
using Engine;

namespace Bench;

/// <summary>Plays frames, and notes what the slow ones did.</summary>
internal sealed class FrameWatch : IDisposable
{
    public const double Limit = 4;

    private const int Told = 3;

    private readonly Stage stage;
    private readonly double[] spent = new double[Enum.GetValues<FramePhase>().Length];
    private readonly IDisposable[] marks;
    private readonly List<SlowFrame> slow = [];
    private int phase;
    private double phaseBegan;

    public FrameWatch(Stage stage)
    {
        this.stage = stage;
        marks = [.. Enum.GetValues<FramePhase>().Select(next => stage.On(next, () => Enter((int)next)))];
    }

    public string Summary => $"{slow.Count,3}   {string.Join(";  ", slow.OrderByDescending(static frame => frame.Milliseconds).Take(Told))}";

    public void Step()
    {
        Array.Clear(spent);
        long compiled = JitInfo.GetCompiledMethodCount(currentThread: true);
        int collections = GC.CollectionCount(0);
        phaseBegan = OwnTime.Milliseconds();
        stage.Step();
        Enter(0);
        double taken = spent.Sum();
        if (taken > Limit)
        {
            slow.Add(new SlowFrame(stage.Clock.Now.TotalSeconds, taken, (FramePhase)Array.IndexOf(spent, spent.Max()),
                JitInfo.GetCompiledMethodCount(currentThread: true) - compiled, GC.CollectionCount(0) - collections));
        }
    }

    public void Dispose() => Array.ForEach(marks, static mark => mark.Dispose());

    /// <summary>A phase ends where the next one begins. What components do in their updates counts as the one before.</summary>
    private void Enter(int next)
    {
        double now = OwnTime.Milliseconds();
        spent[phase] += now - phaseBegan;
        (phase, phaseBegan) = (next, now);
    }

    /// <param name="Second">Of the game.</param>
    /// <param name="Longest">The phase that took most of it.</param>
    /// <param name="Compiled">Methods that ran for the first time.</param>
    private readonly record struct SlowFrame(double Second, double Milliseconds, FramePhase Longest, long Compiled, int Collections)
    {
        public override string ToString() =>
            $"{Milliseconds:0.0} ms at {Second:0} s, {Longest}{(Compiled > 0 ? $", {Compiled} compiled" : "")}{(Collections > 0 ? ", memory cleared" : "")}";
    }
}
