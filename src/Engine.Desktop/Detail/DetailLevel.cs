namespace Engine.Desktop;

/// <summary>A coarser form of a mesh, over the same corners.</summary>
/// <param name="error">How far the form lies off the full one at most, in the mesh's own units.</param>
/// <param name="partStarts">As <see cref="Mesh.MaterialStarts"/>.</param>
internal sealed class DetailLevel(float error, CornerNumbers triangles, int[] partStarts)
{
    public float Error => error;

    public int[] PartStarts => partStarts;

    /// <summary>Good enough only to throw a shadow.</summary>
    public bool IsOutline { get; init; }

    /// <summary>Empty once they are on the graphics card.</summary>
    public CornerNumbers Triangles { get; set; } = triangles;

    /// <summary>How many corners its triangles have.</summary>
    public int Count { get; } = triangles.Length;

    /// <summary>Where its triangles begin in the mesh's buffer on the graphics card.</summary>
    public int FirstIndex { get; set; }
}
