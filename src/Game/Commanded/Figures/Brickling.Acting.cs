namespace quillory.prototyping;

public partial class Brickling
{
    /// <summary>Lets go of what it holds, walks to the item and takes it.</summary>
    public virtual void GoAndGrabItem(SceneObject item, Action? callback = null, float minRunningDistance = 0.5f) => callback?.Invoke();

    /// <summary>Has the item in its hands at once.</summary>
    public virtual void HoldItem(SceneObject item) { }

    /// <summary>Lets go at once.</summary>
    public void ReleseHeldItem() { }

    /// <summary>Bends down and lets go.</summary>
    public void PutDownHeldItem() { }

    public void WaveAt(Transform target) { }

    public void WaveAtCamera() { }

    public void Celebrate() { }

    public void NegativeReaction() { }

    public virtual void ItemAttachedToHoldPeg(SceneObject? item, SnapPeg peg) { }

    public virtual void ItemRemovedFromHoldPeg(SceneObject? item, SnapPeg peg) { }
}
