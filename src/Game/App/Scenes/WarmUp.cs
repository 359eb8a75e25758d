namespace Bravonauts.App;

/// <summary>
/// Work on other threads that makes the next scene quick to build. The loading scene waits for it, so that its picture moves on meanwhile.
/// </summary>
public sealed class WarmUp : StageSystem
{
    private const float LongestWait = 10;

    public Task Work { get; set; } = Task.CompletedTask;

    /// <summary>How such work is begun for a scene.</summary>
    public Func<string, Task> Begin { get; set; } = static _ => Task.CompletedTask;

    /// <summary>The child goes there in a second or two: first this work is done, and then the scene is built.</summary>
    public void Expect(string scene)
    {
        Work = Task.WhenAll(Work, Begin(scene));
        Stage.Scenes.Expect(scene, Work);
    }

    /// <summary>However slow the work is, the child goes on some time.</summary>
    public IWait UntilDone()
    {
        float last = Time.RealNow + LongestWait;
        return Wait.Until(() => Work.IsCompleted || Time.RealNow > last);
    }
}
