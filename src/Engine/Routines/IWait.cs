namespace Engine;

/// <summary>
/// Something that a routine can wait for: <c>yield return</c> it. It is asked every frame, so the answer should cost nothing.
/// One that is <see cref="IDisposable"/> too is disposed when the wait ends or the routine is stopped.
/// </summary>
public interface IWait
{
    bool IsOver { get; }
}
