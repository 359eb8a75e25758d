/*
 * Answers what a surface looks like by searching two sets of values, the renderer's overrides and
 * then its material, and falling back to a usual value. The properties pass lists of names to the
 * two Read methods, which leave the search in one set to Find and FindTexture. Traits,
 * IsSeeThrough and Queue are worked out from the other properties and the material's shader.
 * Nothing is kept between calls, so each property searches again whenever it is asked.
 */
using System.Numerics;

namespace Engine.Desktop;

/// <summary>Reads a renderer's values from its overrides first and its material second, under any of their names.</summary>
internal readonly ref struct LookReader(Material material, MaterialValues overrides)
{
    private static readonly ShaderProperty[] ColorNames = ["_Color"];
    private static readonly ShaderProperty[] DarknessNames = ["darknessColor"];
    /// <summary>
    /// The order matters: within one set of values the first name that is found wins. The set
    /// counts more than the name, so an override of _MainTex beats a _DecalMap in the material.
    /// </summary>
    private static readonly ShaderProperty[] PictureNames = ["_DecalMap", "_Decal", "_MainTex"];
    private static readonly ShaderProperty[] BumpNames = ["_NormalMap", "_BumpMap"];
    private static readonly ShaderProperty[] BakedShadowNames = ["_ShadowMap"];
    private static readonly ShaderProperty[] ScaleNames = ["_DecalTiling", "_Scale"];
    private static readonly ShaderProperty[] OffsetNames = ["_DecalOffset", "_Offset"];
    private static readonly ShaderProperty[] SpecularNames = ["_SpecularColor"];
    private static readonly ShaderProperty[] Specular2Names = ["_SpecularColor2"];
    private static readonly ShaderProperty[] SmoothnessNames = ["_Smoothness"];
    private static readonly ShaderProperty[] Smoothness2Names = ["_Smoothness2"];
    private static readonly ShaderProperty[] WidthNames = ["_Width"];
    private static readonly ShaderProperty[] Width2Names = ["_Width2"];
    private static readonly ShaderProperty[] Direction2Names = ["_Specular2_Dir"];
    private static readonly ShaderProperty[] CutoffNames = ["_NoiseCutoff"];
    private static readonly ShaderProperty[] FarNames = ["_Far"];
    private static readonly ShaderProperty[] GlassNames = ["_Glass"];
    private static readonly ShaderProperty[] TopNames = ["_TopColor"];
    private static readonly ShaderProperty[] BottomNames = ["_BottomColor"];

    /// <summary>
    /// The shader decides which names count. For a sky this is the lower colour only; SkyTop gives
    /// the other.
    /// </summary>
    public Vector4 Color => material.Shader switch
    {
        Shaders.Sky => Read(BottomNames, Vector4.One),
        Shaders.Darkness => Read(DarknessNames, Vector4.One),
        _ => Read(ColorNames, Vector4.One),
    };

    public Texture? Picture => Read(PictureNames);

    public Texture? Bumps => Read(BumpNames);

    public Texture? BakedShadow => Read(BakedShadowNames);

    /// <summary>
    /// Single numbers are read as vectors too, and only X counts.
    /// </summary>
    public float Cutoff => Read(CutoffNames, new Vector4(-100)).X;

    public Vector4 SkyTop => Read(TopNames, Vector4.One);

    /// <summary>Scale and offset together.</summary>
    public Vector4 PictureShift
    {
        get
        {
            Vector4 scale = Read(ScaleNames, Vector4.One);
            Vector4 offset = Read(OffsetNames, Vector4.Zero);
            Vector2 moved = material.MainTextureOffset;
            // Scales multiply and offsets add up. The material's own offset loses its whole turns,
            // which a repeating picture doesn't show: 2.25 becomes 0.25, and -0.25 becomes 0.75.
            // The offset found by name is added as it is. MainTextureScale and MainTextureOffset
            // come straight from the material, so overrides don't replace them.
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
            // Each value falls back by itself: a material that only sets _Smoothness keeps the
            // usual colours, widths and direction.
            return new Finish(
                Read(SpecularNames, usual.Specular),
                Read(Specular2Names, usual.Specular2),
                new Vector4(
                    Read(SmoothnessNames, new Vector4(usual.Shine.X)).X,
                    Read(Smoothness2Names, new Vector4(usual.Shine.Y)).X,
                    Read(WidthNames, new Vector4(usual.Shine.Z)).X,
                    Read(Width2Names, new Vector4(usual.Shine.W)).X),
                Read(Direction2Names, usual.Direction2));
        }
    }

    /// <summary>What the surface itself asks of the shader.</summary>
    public MeshTraits Traits
    {
        get
        {
            // Only the material's shader is asked here; overrides can change values but not the
            // shader. One without a case of its own counts as lit.
            MeshTraits traits = material.Shader switch
            {
                Shaders.Unlit or Shaders.UnlitTransparent or Shaders.Sprite => MeshTraits.Unlit,
                Shaders.Darkness => MeshTraits.Unlit | MeshTraits.Darkness,
                Shaders.Sky => MeshTraits.Sky,
                Shaders.Dissolve => MeshTraits.Dissolving,
                _ => MeshTraits.None,
            };
            // Shine.X is the first smoothness. Far is looked at only for dull surfaces: smoothness
            // 0 with _Far 1 gives both traits, smoothness 0.5 with _Far 1 gives neither.
            bool isDull = (traits & (MeshTraits.Unlit | MeshTraits.Sky)) == 0 && Finish.Shine.X <= 0;
            return traits
                | (isDull ? MeshTraits.Dull : 0)
                | (isDull && Read(FarNames, Vector4.Zero).X > 0 ? MeshTraits.Far : 0)
                | (Read(GlassNames, Vector4.Zero).X > 0 ? MeshTraits.Glass : 0)
                | (Picture != null ? MeshTraits.Picture : 0)
                | (Bumps != null ? MeshTraits.Bumps : 0)
                | (BakedShadow != null ? MeshTraits.BakedShadow : 0);
        }
    }

    /// <summary>
    /// Two shaders count as see-through even at full alpha. For the rest the limit lies just below
    /// 1, so that rounding doesn't make a solid thing see-through, while an alpha of 254/255, about
    /// 0.996, does. DrawnMesh lets nothing see-through cast a shadow.
    /// </summary>
    public bool IsSeeThrough => material.Shader is Shaders.UnlitTransparent or Shaders.Darkness || Color.W < 0.999f;

    /// <summary>When it is drawn: what is solid comes first.</summary>
    public int Queue => material.RenderQueue != Material.QueueOfShader ? material.RenderQueue
        : IsSeeThrough ? Material.TransparentQueue : Material.SolidQueue;

    /// <summary>
    /// Only a missing value moves the search on. A stored zero is an answer: an override of
    /// _Smoothness with 0 hides the material's 0.5.
    /// </summary>
    private Vector4 Read(ShaderProperty[] names, Vector4 usual) => Find(overrides, names) ?? Find(material.Values, names) ?? usual;

    private Texture? Read(ShaderProperty[] names) => FindTexture(overrides, names) ?? FindTexture(material.Values, names);

    private static Vector4? Find(MaterialValues values, ShaderProperty[] names)
    {
        foreach (ShaderProperty name in names)
        {
            if (values.TryGetVector(name, out Vector4 value))
            {
                return value;
            }
        }

        return null;
    }

    private static Texture? FindTexture(MaterialValues values, ShaderProperty[] names)
    {
        foreach (ShaderProperty name in names)
        {
            // A name found with null ends the search in this set, and Read then goes on to the
            // material as if nothing had been found.
            if (values.TryGetTexture(name, out Texture? found))
            {
                return found;
            }
        }

        return null;
    }
}
