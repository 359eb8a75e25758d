namespace Bravonauts.App;

/// <summary>
/// Work on another thread that makes the next scene quick to build. The loading scene waits for it, so that its picture moves on meanwhile.
/// </summary>
public sealed class WarmUp : StageSystem
{
    private const float LongestWait = 10;

    public Task Work { get; set; } = Task.CompletedTask;

    /// <summary>However slow the work is, the child goes on some time.</summary>
    public IWait UntilDone()
    {
        float last = Time.RealNow + LongestWait;
        return Wait.Until(() => Work.IsCompleted || Time.RealNow > last);
    }
}
