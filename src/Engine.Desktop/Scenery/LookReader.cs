using System.Numerics;

namespace Engine.Desktop;

/// <summary>Reads a renderer's values from its overrides first and its material second, under either of their names.</summary>
internal readonly ref struct LookReader(Material material, MaterialValues overrides)
{
    private static readonly ShaderProperty ColorName = new("_Color");
    private static readonly ShaderProperty[] PictureNames = ["_MainTex", "_DecalMap", "_Decal"];
    private static readonly ShaderProperty[] ScaleNames = ["_Scale", "_DecalTiling"];
    private static readonly ShaderProperty[] OffsetNames = ["_Offset", "_DecalOffset"];
    private static readonly ShaderProperty[] SpecularNames = ["_SpecularColor"];
    private static readonly ShaderProperty[] Specular2Names = ["_SpecularColor2"];
    private static readonly ShaderProperty[] SmoothnessNames = ["_Smoothness"];
    private static readonly ShaderProperty[] Smoothness2Names = ["_Smoothness2"];
    private static readonly ShaderProperty[] WidthNames = ["_Width"];
    private static readonly ShaderProperty[] Width2Names = ["_Width2"];

    public Vector4 Color => overrides.TryGetVector(ColorName, out Vector4 color) || material.Values.TryGetVector(ColorName, out color) ? color : Vector4.One;

    public Texture? Picture
    {
        get
        {
            foreach (ShaderProperty name in PictureNames)
            {
                if (overrides.TryGetTexture(name, out Texture? found) || material.Values.TryGetTexture(name, out found))
                {
                    return found;
                }
            }

            return null;
        }
    }

    /// <summary>Scale and offset together.</summary>
    public Vector4 PictureShift
    {
        get
        {
            Vector4 scale = Read(ScaleNames, Vector4.One);
            Vector4 offset = Read(OffsetNames, Vector4.Zero);
            Vector2 moved = material.MainTextureOffset;
            return new Vector4(
                scale.X * material.MainTextureScale.X,
                scale.Y * material.MainTextureScale.Y,
                offset.X + moved.X - MathF.Floor(moved.X),
                offset.Y + moved.Y - MathF.Floor(moved.Y));
        }
    }

    public Finish Finish
    {
        get
        {
            Finish usual = Finish.Usual;
            return new Finish(
                Read(SpecularNames, usual.Specular),
                Read(Specular2Names, usual.Specular2),
                new Vector4(
                    Read(SmoothnessNames, new Vector4(usual.Shine.X)).X,
                    Read(Smoothness2Names, new Vector4(usual.Shine.Y)).X,
                    Read(WidthNames, new Vector4(usual.Shine.Z)).X,
                    Read(Width2Names, new Vector4(usual.Shine.W)).X));
        }
    }

    private Vector4 Read(ShaderProperty[] names, Vector4 usual)
    {
        foreach (ShaderProperty name in names)
        {
            if (overrides.TryGetVector(name, out Vector4 value) || material.Values.TryGetVector(name, out value))
            {
                return value;
            }
        }

        return usual;
    }
}
