using System.Numerics;

namespace Engine;

/// <summary>
/// Finds the colliders under a point of a camera's view, triggers too, and what is <see cref="TouchedAsSeen"/>, nearest first.
/// Every camera gets one by itself; author one to choose the layers that take touches.
/// </summary>
public class SceneCaster : Component, IPointerCaster
{
    private const int MostHits = 32;

    public int layerMask = Layers.DefaultMask;

    private readonly Hit[] found = new Hit[MostHits];
    private Camera? camera;

    public Camera? Camera => camera ??= Get<Camera>();

    public int SortingOrder => 0;

    public virtual void Cast(Vector2 screenPoint, List<PointerHit> hits)
    {
        if (Camera is not { } view)
        {
            return;
        }

        Ray ray = view.ScreenRay(screenPoint);
        int mask = layerMask & view.layerMask;
        int count = Stage.Get<PhysicsWorld>().RaycastAll(ray, found, view.far, mask);
        foreach (Hit hit in found.AsSpan(0, count))
        {
            // A view from inside a collider looks out of it.
            if (hit.Normal != Vector3.Zero)
            {
                hits.Add(new PointerHit(hit.SceneObject, hit.Point, hit.Distance, this));
            }
        }

        Stage.Get<Pointers>().CastSeen(this, ray, view.far, mask, hits);
    }

    /// <summary>Also before the first touch, which would give the camera one.</summary>
    public static SceneCaster Of(Camera camera) => camera.Get<SceneCaster>() ?? camera.SceneObject.Add<SceneCaster>();

    protected internal override void OnEnable() => Stage.Get<Pointers>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Pointers>().Remove(this);
}
