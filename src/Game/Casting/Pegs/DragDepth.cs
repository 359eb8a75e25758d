using System.Numerics;

namespace Bravonauts.Casting;

/// <summary>At which depth of the scene an actor hangs from the finger. Hands ask it, and all that look for what a finger holds.</summary>
public interface IDragZPlaneProvider
{
    float GetZPlane(Vector3 actorPos);
}

public static class DragDepth
{
    private const string Id = "dragZPlane";

    /// <summary>Once for a scene. Whoever names another depth later is reported.</summary>
    /// <param name="changing">Where the depth is not the same everywhere or at all times.</param>
    public static void BindDragDepth(this Container container, float zPlane, IDragZPlaneProvider? changing = null)
    {
        container.Bind(zPlane, Id);
        container.Bind(changing ?? new EvenDepth(zPlane), Id);
    }

    private sealed record EvenDepth(float ZPlane) : IDragZPlaneProvider
    {
        public float GetZPlane(Vector3 actorPos) => ZPlane;
    }
}

/// <summary>
/// Reads the depth from surfaces that lie, unseen, over the scene. The first in the list that the camera sees at the actor's place counts.
/// </summary>
public sealed class AreaBasedFloatValueProvider : Component, IDragZPlaneProvider
{
    private const float FarthestSurface = 100;

    public float defaultZPlane = 3;
    public List<Collider> dragZPlanes = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public float GetZPlane(Vector3 actorPos)
    {
        Ray ray = mainCamera.ScreenRay(mainCamera.WorldToScreen(actorPos).XY());
        foreach (Collider surface in dragZPlanes)
        {
            if (surface.Raycast(ray, out Hit hit, FarthestSurface))
            {
                return hit.Point.Z;
            }
        }

        return defaultZPlane;
    }
}

/// <summary>One depth for the whole scene, which everything that drags gets by the name "dragZPlane".</summary>
public sealed class DummyZPlaneProvider : Component, IInstaller
{
    public float zPlane = 5;

    public void Install(Container container) => container.BindDragDepth(zPlane);
}
