using System.Numerics;

namespace Engine.Desktop;

/// <summary>What copies of a mesh must share to be drawn together. Place, colour and texture shift are each copy's own.</summary>
internal readonly record struct MeshLook(
    Mesh Mesh,
    int Part,
    int FirstIndex,
    int IndexCount,
    MeshTraits Traits,
    Texture? Picture,
    Texture? Bumps,
    Texture? BakedShadow,
    Finish Finish,
    int Queue,
    bool IsMirrored,
    bool CastsShadow,
    Skin? Skin);

/// <summary>What the shader must do for a mesh. Each is a switch of the same name in Mesh.glsl.</summary>
[Flags]
internal enum MeshTraits
{
    None = 0,
    Unlit = 1,
    Picture = 2,
    Bumps = 4,
    BakedShadow = 8,
    Skinned = 16,
    Dissolving = 32,
    Sky = 64,
    DepthOnly = 128,

    /// <summary>No highlights, which cost a third of the work: cloth, leaves, walls and ground.</summary>
    Dull = 256,

    /// <summary>The scene has lamps.</summary>
    Lamps = 512,

    /// <summary>Its sun shines through a pattern.</summary>
    Pattern = 1024,

    /// <summary>A dark sheet with holes where its picture shines.</summary>
    Darkness = 2048,

    /// <summary>So far away that no shadow reaches it.</summary>
    Far = 4096,

    /// <summary>So small that the light of lamps changes little between its corners.</summary>
    Small = 8192,

    /// <summary>Some of the lamps shine only in a cone, which costs more.</summary>
    Cones = 16384,

    /// <summary>See-through, with a bright edge and a spark.</summary>
    Glass = 32768,
}

/// <summary>How a surface shines: colour and strength of both highlights, then smoothness, second smoothness, width, second width.</summary>
internal readonly record struct Finish(Vector4 Specular, Vector4 Specular2, Vector4 Shine, Vector4 Direction2)
{
    public static readonly Finish Usual = new(Vector4.One, new Vector4(1, 1, 1, 0.0784f), new Vector4(0.7f, 0.35f, 1, 1), default);

    /// <summary>Both smoothnesses, then how sharply each highlight ends.</summary>
    public Vector4 ShineForShader => new(Shine.X, Shine.Y, MathF.Pow(2, Shine.X * 8 + 1) * Shine.Z, MathF.Pow(2, Shine.Y * 6 + 1) * Shine.W);
}
