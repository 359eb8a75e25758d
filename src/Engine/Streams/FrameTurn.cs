using R3;

namespace Engine;

/// <summary>What runs each time a phase of the frame comes round, in order of registration.</summary>
internal sealed class FrameTurn(Func<long> numberOf)
{
    private readonly List<Entry> entries = [];

    /// <summary>The number of the running frame or physics step.</summary>
    public long Number => numberOf();

    /// <summary>Runs at the next turn of the phase, which may still come in this frame.</summary>
    public void Add(IFrameRunnerWorkItem work) => entries.Add(new Entry(work, 0));

    /// <summary>For work that counts frames: the frame of the call is never one of them.</summary>
    public void AddFromNextFrame(IFrameRunnerWorkItem work) => entries.Add(new Entry(work, Number + 1));

    public void Run()
    {
        long number = Number;
        int count = entries.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Entry entry = entries[i];
            if (entry.FirstNumber <= number && !GoesOn(entry.Work, number))
            {
                continue;
            }

            if (kept != i)
            {
                entries[kept] = entry;
            }

            kept++;
        }

        entries.RemoveRange(kept, count - kept);
    }

    private static bool GoesOn(IFrameRunnerWorkItem work, long number)
    {
        try
        {
            return work.MoveNext(number);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, work);
            return false;
        }
    }

    private readonly record struct Entry(IFrameRunnerWorkItem Work, long FirstNumber);
}
