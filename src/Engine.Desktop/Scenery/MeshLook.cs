using System.Numerics;

namespace Engine.Desktop;

/// <summary>What copies of a mesh must share to be drawn together. Place, colour and texture shift are each copy's own.</summary>
internal readonly record struct MeshLook(
    Mesh Mesh,
    int Part,
    int FirstIndex,
    int IndexCount,
    MeshShader Shader,
    Texture? Picture,
    Finish Finish,
    int Queue,
    bool IsMirrored,
    bool CastsShadow);

internal enum MeshShader
{
    Plastic,
    Unlit,
}

/// <summary>How a surface shines.</summary>
internal readonly record struct Finish(Vector4 Specular, Vector4 Specular2, Vector4 Shine)
{
    public static readonly Finish Usual = new(Vector4.One, new Vector4(1, 1, 1, 0.08f), new Vector4(0.7f, 0.35f, 0.2f, 2));
}
