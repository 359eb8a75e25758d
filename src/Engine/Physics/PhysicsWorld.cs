using System.Numerics;
using System.Runtime.CompilerServices;
using R3;

namespace Engine;

/// <summary>
/// Answers what lies where. Rays and casts meet triggers too, and never what is hidden or switched off. Those that return
/// one hit pass over what they touch at their start; those that return several report it with distance 0 and no normal.
/// </summary>
public sealed class PhysicsWorld : StageSystem
{
    /// <summary>As far as a ray without an end goes.</summary>
    internal const float Farthest = 1e5f;

    private readonly ConditionalWeakTable<Mesh, TriangleTree> meshes = [];

    private (Scene? Scene, Vector3 Value) gravity;

    public PhysicsWorld() => Simulation = new Simulation(this);

    public LayerMatrix Collisions { get; } = new();

    /// <summary>Holds for the scene that sets it.</summary>
    public Vector3 Gravity
    {
        get => gravity.Scene == Stage.Scenes.Active ? gravity.Value : new Vector3(0, -9.8f, 0);
        set => gravity = (Stage.Scenes.Active, value);
    }

    internal ColliderTree Colliders { get; } = new();

    internal Simulation Simulation { get; }

    /// <summary>Lent to one question after the other.</summary>
    internal List<int> FoundTriangles { get; } = [];

    public bool Raycast(Ray ray, out Hit hit, float length = float.PositiveInfinity, int mask = Layers.DefaultMask) =>
        Cast(Solid.Point(ray.Origin), ray.Direction, out hit, length, mask);

    /// <summary>Moves a solid along a direction to the first thing in its way.</summary>
    public bool Cast(in Solid solid, Vector3 direction, out Hit hit, float length = float.PositiveInfinity, int mask = Layers.DefaultMask)
    {
        hit = default;
        length = MathF.Min(length, Farthest);
        direction = direction.Normalized();
        var way = new SweptBox(solid.Bounds, direction * length);
        foreach (Collider collider in Colliders.Find(way))
        {
            if (Layers.Contains(mask, collider.SceneObject.Layer)
                && way.Meets(collider.Bounds)
                && collider.Cast(solid, direction, length, out Meeting meeting)
                && !meeting.IsFromStart)
            {
                hit = new Hit(collider, meeting);
                length = meeting.Distance;
            }
        }

        return hit.Collider != null;
    }

    /// <summary>All hits, nearest first.</summary>
    public Hit[] RaycastAll(Ray ray, float length = float.PositiveInfinity, int mask = Layers.DefaultMask) =>
        CastAll(Solid.Point(ray.Origin), ray.Direction, length, mask);

    /// <summary>Fills the buffer with the nearest hits, nearest first, and answers how many there are.</summary>
    public int RaycastAll(Ray ray, Span<Hit> hits, float length = float.PositiveInfinity, int mask = Layers.DefaultMask) =>
        CastAll(Solid.Point(ray.Origin), ray.Direction, hits, length, mask);

    /// <inheritdoc cref="RaycastAll(Ray, float, int)"/>
    public Hit[] CastAll(in Solid solid, Vector3 direction, float length = float.PositiveInfinity, int mask = Layers.DefaultMask)
    {
        var hits = new Hit[16];
        int count;
        while ((count = CastAll(solid, direction, hits, length, mask)) == hits.Length)
        {
            hits = new Hit[hits.Length * 4];
        }

        return hits[..count];
    }

    /// <inheritdoc cref="RaycastAll(Ray, Span{Hit}, float, int)"/>
    public int CastAll(in Solid solid, Vector3 direction, Span<Hit> hits, float length = float.PositiveInfinity, int mask = Layers.DefaultMask)
    {
        length = MathF.Min(length, Farthest);
        direction = direction.Normalized();
        var way = new SweptBox(solid.Bounds, direction * length);
        int count = 0;
        foreach (Collider collider in Colliders.Find(way))
        {
            if (Layers.Contains(mask, collider.SceneObject.Layer)
                && way.Meets(collider.Bounds)
                && collider.Cast(solid, direction, length, out Meeting meeting))
            {
                count = Insert(new Hit(collider, meeting), hits, count);
            }
        }

        return count;
    }

    /// <summary>Whether anything lies in the solid.</summary>
    public bool Overlaps(in Solid solid, int mask = Layers.DefaultMask)
    {
        foreach (Collider collider in Colliders.Find(solid.Bounds))
        {
            if (Layers.Contains(mask, collider.SceneObject.Layer) && collider.Overlaps(solid))
            {
                return true;
            }
        }

        return false;
    }

    public Collider[] Overlapping(in Solid solid, int mask = Layers.DefaultMask)
    {
        var found = new Collider[16];
        int count;
        while ((count = Overlapping(solid, found, mask)) == found.Length)
        {
            found = new Collider[found.Length * 4];
        }

        return found[..count];
    }

    /// <summary>Fills the buffer with what lies in the solid and answers how many there are.</summary>
    public int Overlapping(in Solid solid, Span<Collider> found, int mask = Layers.DefaultMask)
    {
        int count = 0;
        foreach (Collider collider in Colliders.Find(solid.Bounds))
        {
            if (count == found.Length)
            {
                break;
            }

            if (Layers.Contains(mask, collider.SceneObject.Layer) && collider.Overlaps(solid))
            {
                found[count++] = collider;
            }
        }

        return count;
    }

    protected override void OnOpen()
    {
        var touches = new Touches(Colliders, Collisions);
        Stage.On(FramePhase.Simulation, Simulation.Step);
        Stage.On(FramePhase.Contacts, touches.Step);
        Stage.Scenes.Unloaded.Subscribe(_ =>
        {
            Colliders.Forget();
            Simulation.Forget();
        });
    }

    protected override void OnClose() => Simulation.Close();

    internal void Add(Collider collider) => Colliders.Add(collider);

    internal void Remove(Collider collider)
    {
        if (collider.Entry is { } entry)
        {
            Colliders.Remove(collider);
            Simulation.Remove(entry);
        }
    }

    internal TriangleTree TrianglesOf(Mesh mesh)
    {
        if (!meshes.TryGetValue(mesh, out TriangleTree? triangles) || triangles.MeshVersion != mesh.Version)
        {
            triangles = new TriangleTree(mesh);
            meshes.AddOrUpdate(mesh, triangles);
        }

        return triangles;
    }

    private static int Insert(in Hit hit, Span<Hit> hits, int count)
    {
        int at = count;
        while (at > 0 && hits[at - 1].Distance > hit.Distance)
        {
            at--;
        }

        if (at == hits.Length)
        {
            return count;
        }

        count = Math.Min(count + 1, hits.Length);
        for (int i = count - 1; i > at; i--)
        {
            hits[i] = hits[i - 1];
        }

        hits[at] = hit;
        return count;
    }
}
