using System.Numerics;

namespace Bravonauts.Commanded;

/// <summary>
/// Hands and seats are squashed and stretched as they move. Whoever leaves them has its own size again, or it would grow a little each time.
/// </summary>
public sealed class OwnSize(Component thing)
{
    private Vector3? size;

    /// <summary>To be called when it wakes. Who is moved before keeps the size it has then.</summary>
    public void Remember() => size ??= thing.Transform.WorldScale;

    public void MoveTo(Transform? parent)
    {
        Remember();
        thing.Transform.SetParent(parent);
        if (parent == null)
        {
            thing.Transform.LocalScale = size!.Value;
        }
    }
}
