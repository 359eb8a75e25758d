using System.Numerics;

namespace quillory.prototyping;

public partial class Brickling
{
    public virtual void HandlePointerClick(PointerData data) { }

    public virtual void HandleOnDragBegin(PointerData data) { }

    public virtual void HandleOnDragUpdate(Vector3 position, Quaternion rotation, PointerData data) { }

    public virtual void HandleOnDragEnd(PointerData data) { }
}
