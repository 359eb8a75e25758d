using System.Numerics;

namespace Rehearsals;

/// <summary>Finds what is seen at a point of the screen, by the shapes of things and not by what takes touches. No picture is drawn for it.</summary>
internal sealed class SeenThings
{
    /// <summary>Whoever has bones bends. So much around each of them certainly belongs to the body.</summary>
    private const float Flesh = 0.1f;

    private const float Solid = 0.5f;

    private readonly Camera[] cameras;
    private readonly List<Renderer> shown;

    /// <summary>To be made anew when anything has moved.</summary>
    /// <param name="except">What a finger holds before all the rest.</param>
    public SeenThings(Stage stage, SceneObject? except = null)
    {
        cameras = [.. stage.Get<Visibility>().Cameras.Where(camera => camera.target == null).Reverse()];
        shown = [.. SceneCast.All(stage).Where(candidate => candidate.ActiveInHierarchy && (except == null || !candidate.Transform.IsBelow(except.Transform)))
            .SelectMany(candidate => candidate.GetAll<Renderer>()).Where(IsSolid)];
    }

    /// <summary>The foremost thing, and how far it is. None where there is only sky.</summary>
    public (SceneObject Thing, float Distance)? At(Vector2 point)
    {
        foreach (Camera camera in cameras)
        {
            Ray ray = camera.ScreenRay(point);
            Renderer? foremost = null;
            float nearest = camera.far;
            foreach (Renderer renderer in shown.Where(renderer => Layers.Contains(camera.layerMask, renderer.SceneObject.Layer)))
            {
                if (DistanceTo(renderer, ray, camera.far) is { } distance && distance < nearest)
                {
                    (foremost, nearest) = (renderer, distance);
                }
            }

            if (foremost != null)
            {
                return (foremost.SceneObject, nearest);
            }
        }

        return null;
    }

    private static bool IsSolid(Renderer renderer) =>
        renderer is { IsOn: true, IsSeen: true, SharedMaterial.Color.A: > Solid } and (MeshRenderer { mesh: not null } or SkinnedMeshRenderer);

    private static float? DistanceTo(Renderer renderer, Ray ray, float farthest)
    {
        if (renderer is SkinnedMeshRenderer body)
        {
            return body.bones.Min(bone => Through(bone.Position, ray));
        }

        return ((MeshRenderer)renderer).DistanceAlong(ray, farthest);
    }

    private static float? Through(Vector3 middle, Ray ray)
    {
        float distance = Vector3.Dot(middle - ray.Origin, ray.Direction);
        return distance > 0 && Vector3.Distance(ray.Origin + ray.Direction * distance, middle) < Flesh ? distance : null;
    }
}
