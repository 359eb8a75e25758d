using System.Numerics;

namespace Engine;

/// <summary>Triangles, clockwise as seen from their front. After writing to the arrays call <see cref="MarkChanged"/>.</summary>
public sealed class Mesh(string name)
{
    private Bounds bounds;
    private int boundsVersion = -1;
    private TriangleBoxes? boxes;
    private int boxesVersion = -1;

    public string Name => name;

    public Vector3[] Positions { get; set; } = [];

    public PackedNormal[] Normals { get; set; } = [];

    /// <summary>Places in the texture, from (0, 0) bottom left.</summary>
    public Vector2[] TextureCoordinates { get; set; } = [];

    /// <summary>One colour a corner, multiplied with the material's; empty for white. Shapes bake their own shade into it.</summary>
    public PackedColor[] Colors { get; set; } = [];

    public CornerNumbers Triangles { get; set; }

    /// <summary>Where in <see cref="Triangles"/> each further material begins; empty if one material covers all.</summary>
    public int[] MaterialStarts { get; set; } = [];

    /// <summary>For each corner its bones; empty for a stiff mesh.</summary>
    public BoneWeights[] BoneWeights { get; set; } = [];

    /// <summary>From the mesh's space into each bone's, at rest.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    /// <summary>It is rewritten often.</summary>
    public bool IsDynamic { get; init; }

    public int Version { get; private set; }

    public Bounds Bounds
    {
        get
        {
            if (Volatile.Read(ref boundsVersion) != Version)
            {
                // Others may ask from another thread: none may take the bounds before they are there.
                bounds = BoundsOf(Positions);
                Volatile.Write(ref boundsVersion, Version);
            }

            return bounds;
        }
    }

    /// <summary>Made for the first who asks.</summary>
    internal TriangleBoxes Boxes
    {
        get
        {
            if (boxes == null || boxesVersion != Version)
            {
                boxesVersion = Version;
                boxes = new TriangleBoxes(Triangles, Positions);
            }

            return boxes;
        }
    }

    public void MarkChanged() => Version++;

    private static Bounds BoundsOf(Vector3[] points)
    {
        if (points.Length == 0)
        {
            return default;
        }

        var box = new Bounds(points[0], points[0]);
        foreach (Vector3 point in points)
        {
            box = box.Including(point);
        }

        return box;
    }
}

/// <summary>
/// The bone that a corner follows, and by how much it follows another one. There are many corners, so each takes as little room as it can.
/// </summary>
public readonly record struct BoneWeights
{
    private readonly byte bone;
    private readonly byte other;
    private readonly ushort share;

    /// <param name="share">The other bone's, from 0 to 1.</param>
    public BoneWeights(int bone, int other, float share)
    {
        this.bone = checked((byte)bone);
        this.other = checked((byte)other);
        this.share = (ushort)MathF.Round(Math.Clamp(share, 0, 1) * ushort.MaxValue);
    }

    public int Bone => bone;

    public static BoneWeights Of(int bone) => new(bone, bone, 0);
}
