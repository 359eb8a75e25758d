using System.Numerics;

namespace Bravonauts.Navigation;

/// <summary>At which depth of the scene an actor hangs from the finger.</summary>
public interface IDragZPlaneProvider
{
    float GetZPlane(Vector3 actorPos);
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

    public void Install(Container container) => container.Bind(zPlane, "dragZPlane");
}
