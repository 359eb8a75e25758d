using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Finds places on a mesh, all as likely as each other.</summary>
internal sealed class Shell
{
    private readonly Mesh mesh;
    private readonly Vector3[] normals;

    /// <summary>For each triangle the area of all up to it.</summary>
    private readonly float[] areas;

    public Shell(Mesh mesh)
    {
        this.mesh = mesh;
        Utils.EvaluateTriangleSurfsAndNormals(mesh, out areas, out normals, out _);
        for (int i = 1; i < areas.Length; i++)
        {
            areas[i] += areas[i - 1];
        }
    }

    /// <param name="height">Above the mesh.</param>
    public Vector3 RandomPoint(float height, out Vector3 normal)
    {
        if (areas.Length == 0)
        {
            normal = Vector3.UnitY;
            return Vector3.Zero;
        }

        int found = Array.BinarySearch(areas, Rng.Value * areas[^1]);
        int triangle = Math.Min(found < 0 ? ~found : found, areas.Length - 1);
        normal = normals[triangle].Normalized();
        return Utils.RandomPointInTriangle(CornerOf(triangle, 0), CornerOf(triangle, 1), CornerOf(triangle, 2)) + normal * height;
    }

    private Vector3 CornerOf(int triangle, int corner) => mesh.Positions[mesh.Triangles[3 * triangle + corner]];
}
