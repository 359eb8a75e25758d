using System.Numerics;

namespace Engine;

/// <summary>
/// Finds the colliders under a point of a camera's view, triggers too, nearest first. Every camera gets one by itself;
/// author one to choose the layers that take touches.
/// </summary>
public class SceneCaster : Component, IPointerCaster
{
    public int layerMask = Layers.DefaultMask;

    private Camera? camera;

    public Camera? Camera => camera ??= Get<Camera>();

    public int SortingOrder => 0;

    internal static void Ensure(Camera camera)
    {
        if (camera.Get<SceneCaster>() == null)
        {
            camera.SceneObject.Add<SceneCaster>();
        }
    }

    public virtual void Cast(Vector2 screenPoint, List<PointerHit> hits)
    {
    }

    protected internal override void OnEnable() => Stage.Get<Pointers>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Pointers>().Remove(this);
}
