using R3;

namespace Bravonauts.SceneServices;

/// <summary>What may be heard from the trigger colliders beside it: only touches of these layers, and only the chosen kinds.</summary>
public abstract class ColliderTrigger : Component
{
    /// <summary>A mask. Without it nothing counts.</summary>
    public int layer;
    public bool DoOnEnter;
    public bool DoOnStay;
    public bool DoOnExit;
    public bool DoOnEnterSelf;
    public bool DoOnStaySelf;
    public bool DoOnExitSelf;

    protected Observable<Collider> Entering => Counting(static own => own.TriggerEnter);

    /// <summary>In every physics step.</summary>
    protected Observable<Collider> Staying => Counting(static own => own.TriggerStay);

    protected Observable<Collider> Leaving => Counting(static own => own.TriggerExit);

    private Observable<Collider> Counting(Func<Collider, Observable<Collider>> touches) =>
        Observable.Merge(SceneObject.GetAll<Collider>().Select(touches)).Where(other => Layers.Contains(layer, other.SceneObject.Layer));
}
