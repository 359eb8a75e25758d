using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A wait for <c>await</c>. The code after it runs in the stage's frame, with the timers. It belongs to no object, so what it uses may have
/// ended: ask <see cref="Destroyables.Exists"/>. When the scene is left, or the token is cancelled, it ends with an <see cref="OperationCanceledException"/>.
/// </summary>
public readonly struct GameWait(TimeProvider clock, float seconds, CancellationToken cancellation)
{
    public TaskAwaiter GetAwaiter() => Task.Delay(GameTime.Span(seconds), clock, cancellation).GetAwaiter();
}
