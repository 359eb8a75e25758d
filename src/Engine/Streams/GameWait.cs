using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A wait for <c>await</c>. The code after it runs in the stage's frame, after the timers; when the scene has been left meanwhile it never runs.
/// It belongs to no object, so what it uses may have ended: ask <see cref="Destroyables.Exists"/>.
/// Cancelled by its token, it throws an <see cref="OperationCanceledException"/>.
/// </summary>
public sealed class GameWait : ICriticalNotifyCompletion
{
    private readonly Timekeeper keeper = Timekeeper.Current;
    private readonly int scenesLeft;
    private readonly ITimer timer;
    private readonly CancellationToken cancellation;
    private readonly CancellationTokenRegistration cancelling;
    private Action? goOn;

    internal GameWait(TimeProvider clock, TimeSpan length, CancellationToken cancellation)
    {
        this.cancellation = cancellation;
        scenesLeft = keeper.ScenesLeft;
        timer = clock.CreateTimer(static wait => ((GameWait)wait!).End(), this, length, Timeout.InfiniteTimeSpan);
        cancelling = cancellation.UnsafeRegister(static wait => ((GameWait)wait!).BeCancelled(), this);
    }

    public bool IsCompleted { get; private set; }

    public GameWait GetAwaiter() => this;

    public void GetResult() => cancellation.ThrowIfCancellationRequested();

    public void OnCompleted(Action continuation) => goOn = continuation;

    public void UnsafeOnCompleted(Action continuation) => goOn = continuation;

    /// <summary>A token may be cancelled on any thread.</summary>
    private void BeCancelled() => keeper.Thread.Post(static wait => ((GameWait)wait!).End(), this);

    private void End()
    {
        if (IsCompleted)
        {
            return;
        }

        IsCompleted = true;
        timer.Dispose();
        cancelling.Dispose();
        if (keeper.ScenesLeft == scenesLeft)
        {
            goOn?.Invoke();
        }
    }
}
