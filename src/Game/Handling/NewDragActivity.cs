using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Navigation;

namespace Bravonauts.Handling;

/// <summary>
/// The child's hand: takes whatever a finger drags, keeps it under the finger, and lets it go when the finger lifts.
/// Seats and other hands take the actor over while it is being dragged.
/// </summary>
public sealed class NewDragActivity : DragActivity, IInstaller
{
    /// <summary>As the drag walls, but they push out up and down.</summary>
    public List<Collider> dragWallsVertical = [];
    public Collider? floorCollider;
    public List<Collider> additionalFloorColliders = [];

    /// <summary>The depth at which actors hang from the finger.</summary>
    public float zPlane = -0.5f;

    /// <summary>Carries an <see cref="IDragZPlaneProvider"/>, where the depth is not the same everywhere.</summary>
    public SceneObject? optionalZPlaneProvider;

    /// <summary>Who has one of these is only pushed over the floor.</summary>
    public List<Trait> traitsToDragGroundOnly = [];

    /// <summary>Floors for them alone: all others are lifted over these.</summary>
    public List<Collider> groundOnlyFloorColliders = [];

    /// <summary>Where an actor looks while it hangs from the finger. Others look at the child.</summary>
    public List<TraitToFaceDirectionMapping> optionalTraitsToFaceDirection = [];

    private readonly HashSet<Collider> allFloorColliders = [];
    private IDragZPlaneProvider? dynamicZPlane;

    public IDragZPlaneProvider? ZPlane => dynamicZPlane ??= optionalZPlaneProvider.OrNull()?.Get<IDragZPlaneProvider>();

    internal HashSet<Collider> Floors => allFloorColliders;

    public void Install(Container container) => container.BindDragDepth(zPlane, ZPlane);

    public void AddGroundCollider(Collider ground) => allFloorColliders.Add(ground);

    public void RemoveGroundCollider(Collider ground) => allFloorColliders.Remove(ground);

    protected override void OnStart()
    {
        if (floorCollider.Exists())
        {
            allFloorColliders.Add(floorCollider);
        }

        allFloorColliders.UnionWith(additionalFloorColliders);
        base.OnStart();
    }

    protected override void Carry(Stay stay, IAnchoringComponent anchoring, ITouchInputComponent touch, PointerData finger) =>
        new CarriedActor(this, stay.Actor, anchoring).Follow(touch, finger, stay);
}

[Authored]
public sealed class TraitToFaceDirectionMapping
{
    public Trait? trait;
    public Vector3 direction;
}
