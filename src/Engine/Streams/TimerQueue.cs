namespace Engine;

/// <summary>
/// The timers of one clock. Those that are due in one turn go off by due time, then by age.
/// A timer never goes off in the frame in which it was set, and a repeating one at most once in a frame.
/// </summary>
internal sealed class TimerQueue(Func<TimeSpan> nowOf, Func<long> frameOf)
{
    private readonly List<GameTimer> set = [];
    private readonly List<GameTimer> ticking = [];
    private long age;

    public TimeSpan Now => nowOf();

    private long Frame => frameOf();

    public ITimer Create(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new GameTimer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    public void Run()
    {
        TakeInWhatWasSetBeforeThisFrame();
        long now = Now.Ticks;
        while (ticking.Count > 0 && ticking[^1].Due <= now)
        {
            GameTimer timer = ticking[^1];
            ticking.RemoveAt(ticking.Count - 1);
            timer.GoOff(now);
        }
    }

    private void TakeInWhatWasSetBeforeThisFrame()
    {
        long frame = Frame;
        int count = 0;
        while (count < set.Count && set[count].SetInFrame < frame)
        {
            Place(set[count++]);
        }

        set.RemoveRange(0, count);
    }

    /// <summary>The next one to go off stands last, so that taking it moves no other.</summary>
    private void Place(GameTimer timer)
    {
        int index = ticking.BinarySearch(timer, LatestFirst.Instance);
        ticking.Insert(~index, timer);
    }

    private void Remove(GameTimer timer)
    {
        if (set.Remove(timer))
        {
            return;
        }

        int index = ticking.BinarySearch(timer, LatestFirst.Instance);
        if (index >= 0)
        {
            ticking.RemoveAt(index);
        }
    }

    private sealed class LatestFirst : IComparer<GameTimer>
    {
        public static readonly LatestFirst Instance = new();

        public int Compare(GameTimer? x, GameTimer? y) => x!.Due == y!.Due ? y.Age.CompareTo(x.Age) : y.Due.CompareTo(x.Due);
    }

    private sealed class GameTimer(TimerQueue queue, TimerCallback callback, object? state) : ITimer
    {
        private long period;

        public long Due { get; private set; }

        public long Age { get; private set; }

        public long SetInFrame { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan newPeriod)
        {
            queue.Remove(this);
            if (dueTime < TimeSpan.Zero)
            {
                return true;
            }

            period = Math.Max(0, newPeriod.Ticks);
            Due = queue.Now.Ticks + dueTime.Ticks;
            Age = ++queue.age;
            SetInFrame = queue.Frame;
            queue.set.Add(this);
            return true;
        }

        public void GoOff(long now)
        {
            if (period > 0)
            {
                // What was missed is dropped, but the beat stays the same.
                Due += ((now - Due) / period + 1) * period;
                queue.Place(this);
            }

            try
            {
                callback(state);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, state);
            }
        }

        public void Dispose() => queue.Remove(this);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
