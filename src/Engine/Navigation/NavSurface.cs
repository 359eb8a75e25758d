using System.Numerics;

namespace Engine;

/// <summary>
/// Gives its scene ground to walk on, baked from the scene's scenery: its solid colliders that belong to no body,
/// no character and no obstacle. That happens when the ground is first needed; call <see cref="Bake"/> when the scenery has changed.
/// </summary>
public sealed class NavSurface : Component
{
    public NavSettings settings = new();

    /// <summary>Colliders on other layers are neither ground nor in the way.</summary>
    public int layerMask = Layers.DefaultMask;

    /// <summary>Scenery farther from this object is left out, for a scene of several places; 0 takes in all of it.</summary>
    public float reach;

    private NavMesh? mesh;

    public NavMesh Mesh
    {
        get
        {
            if (mesh == null)
            {
                Bake();
            }

            return mesh!;
        }
    }

    public void Bake()
    {
        var geometry = new NavGeometry();
        foreach (Collider collider in SceneObject.Scene?.FindAll<Collider>() ?? [])
        {
            if (IsScenery(collider) && IsNear(collider))
            {
                Add(collider, geometry);
            }
        }

        NavigationWorld world = Stage.Get<NavigationWorld>();
        List<NavArea> areas = SceneObject.Scene?.FindAll<NavArea>() ?? [];
        mesh?.IsInUse = false;
        mesh = NavMesh.Bake(geometry, settings, Transform, areas.ConvertAll(area => (area, world.AreaNumber(area.areaName))));
        mesh.IsInUse = IsOn;
        world.SurfaceChanges++;
    }

    protected internal override void OnEnable()
    {
        mesh?.IsInUse = true;
        Stage.Get<NavigationWorld>().Add(this);
    }

    protected internal override void OnDisable()
    {
        mesh?.IsInUse = false;
        Stage.Get<NavigationWorld>().Remove(this);
    }

    private static void Add(Collider collider, NavGeometry geometry)
    {
        if (collider is SolidCollider { Solid: var solid })
        {
            geometry.Add(solid);
        }
        else if (collider is MeshCollider { Mesh: { } mesh })
        {
            geometry.Add(mesh, collider.Transform.WorldMatrix);
        }
    }

    private bool IsNear(Collider collider) =>
        reach == 0 || collider.Bounds.Intersects(new Bounds(Transform.Position - new Vector3(reach), Transform.Position + new Vector3(reach)));

    private bool IsScenery(Collider collider) =>
        collider.Enabled && !collider.IsTrigger && Layers.Contains(layerMask, collider.SceneObject.Layer)
        && collider.Body == null && collider.GetInParents<NavAgent>() == null && collider.GetInParents<NavObstacle>() == null;
}
