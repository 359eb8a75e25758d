namespace Engine;

/// <summary>
/// One of the engine's services that live as long as a stage (physics, tweens, sound …).
/// <see cref="Stage.Get{T}"/> makes it on first use; in <see cref="OnOpen"/> it takes its place in the frame.
/// </summary>
public abstract class StageSystem
{
    public Stage Stage { get; private set; } = null!;

    internal void Open(Stage stage)
    {
        Stage = stage;
        OnOpen();
    }

    internal void Close() => OnClose();

    protected virtual void OnOpen() { }

    protected virtual void OnClose() { }
}
