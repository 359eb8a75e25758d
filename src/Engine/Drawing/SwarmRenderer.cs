using System.Numerics;

namespace Engine;

/// <summary>
/// Draws a small mesh many times, each copy with a place, a size and a colour of its own: specks, pebbles, suds.
/// However many there are, they are one object and one draw.
/// </summary>
public sealed class SwarmRenderer : Renderer
{
    public Mesh? mesh;

    /// <summary>Code moves them as it likes.</summary>
    public SwarmCopy[] copies = [];

    /// <summary>A box around all of them, in the object's own space.</summary>
    public Bounds area;

    public SwarmRenderer() => castsShadow = false;

    public override Bounds Bounds => area.Transformed(Transform.WorldMatrix);
}

/// <summary>One of the many, in the space of the swarm's object. Without a size it isn't drawn.</summary>
public struct SwarmCopy
{
    public Vector3 Position;
    public Quaternion Rotation;
    public Vector3 Size;
    public Color Color;

    /// <summary>From the mesh's space into that of the swarm's object.</summary>
    public readonly Matrix4x4 Matrix =>
        Matrix4x4.CreateScale(Size) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}
