namespace Engine;

/// <summary>
/// Gives its scene ground to walk on, baked from the scene's colliders that stay where they are.
/// That happens when the ground is first needed; call <see cref="Bake"/> when the scenery has changed.
/// </summary>
public sealed class NavSurface : Component
{
    public NavSettings settings = new();

    /// <summary>Colliders on other layers are neither ground nor in the way.</summary>
    public int layerMask = Layers.DefaultMask;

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
        foreach (INavGround ground in SceneObject.Scene?.FindAll<INavGround>() ?? [])
        {
            ground.AddTo(geometry);
        }

        mesh?.IsInUse = false;
        mesh = NavMesh.Bake(geometry, settings, Transform);
        mesh.IsInUse = IsOn;
        NavigationWorld world = Stage.Get<NavigationWorld>();
        foreach (NavArea area in SceneObject.Scene?.FindAll<NavArea>() ?? [])
        {
            mesh.Apply(area, world.AreaNumber(area.areaName));
        }

        mesh.Refresh();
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
}
