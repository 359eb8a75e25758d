using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Lets the texture of the mesh beside it run on and on.</summary>
public sealed class ScrollUvs : Component
{
    /// <summary>Widths and heights of the texture per second.</summary>
    public Vector2 scrollAmount;
    public Vector2 startingOffset;

    private Material material = null!;

    protected override void OnWake()
    {
        material = Get<MeshRenderer>()!.Material;
        material.MainTextureOffset = startingOffset;
    }

    protected override void OnUpdate() => material.MainTextureOffset += scrollAmount * Time.Delta;
}
