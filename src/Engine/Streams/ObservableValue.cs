using R3;

namespace Engine;

/// <summary>
/// A value that tells its subscribers when it changes; an equal value is silent.
/// When a subscriber sets it anew, all others first hear the old value, then all hear the new one, and only then does the set return.
/// So everybody sees every value in the same order and ends on the newest.
/// </summary>
public sealed class ObservableValue<T> : ReadOnlyObservableValue<T>
{
    /// <summary>Subscribers that answer each other's values without end would never return.</summary>
    private const int DeepestNesting = 200;

    private readonly List<Subscription?> subscriptions = [];
    private Queue<T>? waiting;
    private T latest;
    private T told;
    private long latestNumber;
    private long toldNumber;
    private int next;
    private int depth;
    private bool hasGaps;

    public ObservableValue(T initial = default!)
    {
        latest = initial;
        told = initial;
        latestNumber = toldNumber = 1;
    }

    public new T Value
    {
        get => latest;
        set => Set(value);
    }

    private protected override T Latest => latest;

    /// <summary>A value that subscribers hear of only once it was set.</summary>
    public static ObservableValue<T> Unset() => new() { latestNumber = 0, toldNumber = 0 };

    /// <summary>As setting <see cref="Value"/>; made to be handed over: <c>stream.Subscribe(value.Set)</c>.</summary>
    public void Set(T value)
    {
        if (latestNumber > 0 && ValueEquality<T>.Comparer.Equals(latest, value))
        {
            return;
        }

        if (depth > DeepestNesting)
        {
            Log.Error($"Subscribers of a value of {typeof(T).Name} set it in a circle: {latest}, {value} …");
            return;
        }

        latest = value;
        latestNumber++;
        if (depth == 0)
        {
            BeginTelling(value);
        }
        else
        {
            (waiting ??= new Queue<T>()).Enqueue(value);
        }

        TellAll();
    }

    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        // It stands in the list before it hears anything, so that a value set from inside its first call reaches it too.
        var subscription = new Subscription(this, observer, latestNumber);
        subscriptions.Add(subscription);
        if (latestNumber > 0)
        {
            observer.OnNext(latest);
        }

        return subscription;
    }

    private void BeginTelling(T value)
    {
        told = value;
        toldNumber++;
        next = 0;
    }

    /// <summary>Goes on where an outer call was interrupted by a set from one of its subscribers, up to the newest value.</summary>
    private void TellAll()
    {
        depth++;
        while (true)
        {
            while (next < subscriptions.Count)
            {
                Subscription? subscription = subscriptions[next++];
                if (subscription != null && subscription.Heard < toldNumber)
                {
                    subscription.Heard = toldNumber;
                    subscription.Observer.OnNext(told);
                }
            }

            if (waiting is not { Count: > 0 })
            {
                break;
            }

            BeginTelling(waiting.Dequeue());
        }

        depth--;
        if (depth == 0 && hasGaps)
        {
            hasGaps = false;
            subscriptions.RemoveAll(static subscription => subscription == null);
        }
    }

    private void Remove(Subscription subscription)
    {
        int at = subscriptions.IndexOf(subscription);
        if (at < 0)
        {
            return;
        }

        if (depth == 0)
        {
            subscriptions.RemoveAt(at);
            return;
        }

        subscriptions[at] = null;
        hasGaps = true;
    }

    private sealed class Subscription(ObservableValue<T> owner, Observer<T> observer, long heard) : IDisposable
    {
        public Observer<T> Observer => observer;

        /// <summary>The number of the newest value that this subscriber knows.</summary>
        public long Heard { get; set; } = heard;

        public void Dispose() => owner.Remove(this);
    }
}
