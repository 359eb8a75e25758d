/*
 * Keeps each named call in a list beside its timer, so that it can be found and cancelled by name
 * until it has run or is cancelled.
 */
namespace Engine;

/// <summary>The delayed and repeating calls of one component.</summary>
internal sealed class NamedCalls(Component owner) : IDisposable
{
    private readonly List<Call> calls = [];

    public void Add(string name, float first, float? period, Action action)
    {
        var call = new Call(name, action, period == null);
        calls.Add(call);
        // The call exists before its timer, because the callback hands it to Run.
        call.Timer = GameTime.Scaled.CreateTimer(_ => Run(call), owner, GameTime.Span(first),
            period is { } beat ? GameTime.Beat(beat) : Timeout.InfiniteTimeSpan);
    }

    public bool Has(string name) => calls.Exists(call => call.Name == name);

    public void Cancel(string name)
    {
        // Backwards, so that RemoveAt shifts only entries already checked.
        for (int i = calls.Count - 1; i >= 0; i--)
        {
            if (calls[i].Name == name)
            {
                calls[i].Timer?.Dispose();
                calls.RemoveAt(i);
            }
        }
    }

    /// <summary>
    /// Leaves an empty list that Add can fill again, as after CancelAllCalls.
    /// </summary>
    public void Dispose()
    {
        calls.ForEach(call => call.Timer?.Dispose());
        calls.Clear();
    }

    private void Run(Call call)
    {
        if (call.IsOnce)
        {
            // Removed before the action runs, so inside it Has no longer counts this call.
            calls.Remove(call);
        }

        call.Action();
    }

    private sealed class Call(string name, Action action, bool isOnce)
    {
        public string Name => name;

        public Action Action => action;

        public bool IsOnce => isOnce;

        public ITimer? Timer { get; set; }
    }
}
