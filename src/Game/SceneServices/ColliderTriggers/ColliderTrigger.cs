using R3;

namespace Bravonauts.SceneServices;

/// <summary>What may be heard from the trigger collider beside it: only touches of these layers, and only the chosen kinds.</summary>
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

    protected Observable<Collider> Entering => Counting(Get<Collider>()!.TriggerEnter);

    /// <summary>In every physics step.</summary>
    protected Observable<Collider> Staying => Counting(Get<Collider>()!.TriggerStay);

    protected Observable<Collider> Leaving => Counting(Get<Collider>()!.TriggerExit);

    private Observable<Collider> Counting(Observable<Collider> others) => others.Where(other => Layers.Contains(layer, other.SceneObject.Layer));
}
