namespace Engine.Desktop;

/// <summary>The triangles of a coarser form of a mesh, over the same corners.</summary>
/// <param name="Error">How far the form lies off the full one at most, in the mesh's own units.</param>
/// <param name="PartStarts">As <see cref="Mesh.MaterialStarts"/>.</param>
internal sealed record DetailLevel(float Error, int[] Triangles, int[] PartStarts)
{
    /// <summary>Where its triangles begin in the mesh's buffer on the graphics card.</summary>
    public int FirstIndex { get; set; }
}
