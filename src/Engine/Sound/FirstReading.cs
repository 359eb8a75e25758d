namespace Engine;

/// <summary>
/// What sounds wait for before they begin. It may end while they are asked one after the other: all hear of it in the same frame, or a tune
/// would run ahead of its beat for good.
/// </summary>
internal sealed class FirstReading(Task work)
{
    private long lastFrame;
    private bool isOver;

    /// <param name="frame">The running one.</param>
    public bool IsOver(long frame)
    {
        if (frame != lastFrame)
        {
            (lastFrame, isOver) = (frame, work.IsCompleted);
        }

        return isOver;
    }

    public void Finish() => work.Wait();
}
