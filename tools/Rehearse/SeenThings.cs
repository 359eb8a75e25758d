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
    public SeenThings(Stage stage)
    {
        cameras = [.. stage.Get<Visibility>().Cameras.Where(camera => camera.target == null).Reverse()];
        shown = [.. SceneCast.All(stage).Where(candidate => candidate.ActiveInHierarchy).SelectMany(candidate => candidate.GetAll<Renderer>()).Where(IsSolid)];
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
                if (DistanceTo(renderer, ray) is { } distance && distance < nearest)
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

    private static float? DistanceTo(Renderer renderer, Ray ray)
    {
        if (renderer is SkinnedMeshRenderer body)
        {
            return body.bones.Min(bone => Through(bone.Position, ray));
        }

        Mesh mesh = ((MeshRenderer)renderer).mesh!;
        if (!Matrix4x4.Invert(renderer.Transform.WorldMatrix, out Matrix4x4 toMesh))
        {
            return null;
        }

        // The direction keeps its scale, so that distances stay those in the world.
        Vector3 from = Vector3.Transform(ray.Origin, toMesh);
        Vector3 way = Vector3.TransformNormal(ray.Direction, toMesh);
        return Meets(mesh.Bounds, from, way) ? Through(mesh, from, way) : null;
    }

    private static float? Through(Vector3 middle, Ray ray)
    {
        float distance = Vector3.Dot(middle - ray.Origin, ray.Direction);
        return distance > 0 && Vector3.Distance(ray.Origin + ray.Direction * distance, middle) < Flesh ? distance : null;
    }

    private static bool Meets(Bounds box, Vector3 from, Vector3 way)
    {
        Vector3 a = (box.Min - from) / way;
        Vector3 b = (box.Max - from) / way;
        Vector3 enters = Vector3.Min(a, b);
        Vector3 leaves = Vector3.Max(a, b);
        return MathF.Max(enters.X, MathF.Max(enters.Y, enters.Z)) <= MathF.Min(leaves.X, MathF.Min(leaves.Y, leaves.Z)) + 1e-3f;
    }

    private static float? Through(Mesh mesh, Vector3 from, Vector3 way)
    {
        float? nearest = null;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            Vector3 corner = mesh.Positions[mesh.Triangles[i]];
            Vector3 right = mesh.Positions[mesh.Triangles[i + 1]] - corner;
            Vector3 up = mesh.Positions[mesh.Triangles[i + 2]] - corner;
            Vector3 front = Vector3.Cross(right, up);
            float against = -Vector3.Dot(front, way);

            // Nobody sees it from behind.
            if (against <= 0)
            {
                continue;
            }

            Vector3 offset = from - corner;
            Vector3 turned = Vector3.Cross(offset, way);
            float u = Vector3.Dot(up, turned) / against;
            float v = -Vector3.Dot(right, turned) / against;
            float distance = Vector3.Dot(offset, front) / against;
            if (u >= 0 && v >= 0 && u + v <= 1 && distance > 0 && !(distance >= nearest))
            {
                nearest = distance;
            }
        }

        return nearest;
    }
}
