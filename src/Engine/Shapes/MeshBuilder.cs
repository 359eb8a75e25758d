using System.Numerics;

namespace Engine;

/// <summary>Puts a mesh together from corners and triangles, or from other meshes.</summary>
public sealed class MeshBuilder
{
    private readonly List<Vector3> positions = [];
    private readonly List<Vector3> normals = [];
    private readonly List<Vector2> texturePlaces = [];
    private readonly List<PackedColor> colors = [];
    private readonly List<int> triangles = [];

    public int CornerCount => positions.Count;

    /// <summary>How long the list of triangles is: where a further material would begin.</summary>
    public int TriangleEnd => triangles.Count;

    /// <returns>The number by which triangles name it.</returns>
    public int AddCorner(Vector3 position, Vector3 normal, Vector2 texturePlace = default, Color? color = null)
    {
        positions.Add(position);
        normals.Add(normal.Normalized());
        texturePlaces.Add(texturePlace);
        colors.Add(PackedColor.Of(color ?? Color.White));
        return positions.Count - 1;
    }

    /// <summary>The order of the corners does not matter: their normals say where the front is. Empty triangles are left out.</summary>
    public void AddTriangle(int a, int b, int c)
    {
        Vector3 front = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
        if (front.LengthSquared() < 1e-16f)
        {
            return;
        }

        bool isTurned = Vector3.Dot(front, normals[a] + normals[b] + normals[c]) < 0;
        triangles.Add(a);
        triangles.Add(isTurned ? c : b);
        triangles.Add(isTurned ? b : c);
    }

    /// <summary>Four corners, once around.</summary>
    public void AddQuad(int a, int b, int c, int d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }

    /// <summary>Takes in another mesh at this place, its colours multiplied with this one.</summary>
    public MeshBuilder Add(Mesh mesh, Matrix4x4 at, Color? color = null)
    {
        int first = CornerCount;
        Matrix4x4.Invert(at, out Matrix4x4 back);
        Matrix4x4 forNormals = Matrix4x4.Transpose(back);
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            Vector4 own = mesh.Colors.Length > 0 ? mesh.Colors[i] : Vector4.One;
            AddCorner(
                Vector3.Transform(mesh.Positions[i], at),
                Vector3.TransformNormal(mesh.Normals[i], forNormals),
                mesh.TextureCoordinates.Length > 0 ? mesh.TextureCoordinates[i] : default,
                own * (Vector4)(color ?? Color.White));
        }

        for (int i = 0; i < mesh.Triangles.Length; i += 3)
        {
            AddTriangle(first + mesh.Triangles[i], first + mesh.Triangles[i + 1], first + mesh.Triangles[i + 2]);
        }

        return this;
    }

    public MeshBuilder Add(Mesh mesh, Vector3 at, Color? color = null) => Add(mesh, Matrix4x4.CreateTranslation(at), color);

    public Mesh Build(string name) => new(name)
    {
        Positions = [.. positions],
        Normals = [.. normals],
        TextureCoordinates = texturePlaces.TrueForAll(place => place == default) ? [] : [.. texturePlaces],
        Colors = colors.TrueForAll(color => color == PackedColor.White) ? [] : [.. colors],
        Triangles = [.. triangles],
    };
}
