/*
 * Offers one collider's contacts, triggers and nearest point to other code. The base class takes
 * the collider on its own object at wake, while the derived one keeps the one set in content. The
 * queries need that collider to exist, so they must not be called before the wake.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

public interface IColliderComponent : IPropComponent, IActorComponent
{
    Collider? Collider { get; }

    Vector3 GetClosestPointOnCollider(Vector3 target);

    Observable<Collider> TriggerEnterStream();

    Observable<Contact> CollisionEnterStream();

    void DisableAllColliders();
}

/// <summary>Shows the collider beside it to the casting system.</summary>
public class ColliderComponent : Component, IColliderComponent
{
    public Collider? myCollider;

    public Collider? Collider => myCollider;

    public Vector3 GetClosestPointOnCollider(Vector3 target) => myCollider!.ClosestPoint(target);

    public Observable<Collider> TriggerEnterStream() => myCollider!.TriggerEnter;

    public Observable<Contact> CollisionEnterStream() => myCollider!.ContactEnter;

    /// <summary>
    /// Reaches the colliders of the children too, whereas Enable switches only myCollider back on.
    /// </summary>
    public void DisableAllColliders()
    {
        foreach (Collider collider in SceneObject.GetAllInChildren<Collider>())
        {
            collider.Enabled = false;
        }
    }

    public void Enable()
    {
        if (myCollider.Exists())
        {
            myCollider.Enabled = true;
        }
    }

    protected override void OnWake() => myCollider = Get<Collider>();
}

/// <summary>The same for a collider that sits on a child: content names it.</summary>
public sealed class ColliderComponentWithChildren : ColliderComponent
{
    /// <summary>
    /// Left empty on purpose: the base version would overwrite the authored collider with the one
    /// found beside it.
    /// </summary>
    protected override void OnWake() { }
}
