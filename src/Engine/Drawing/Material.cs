using System.Numerics;

namespace Engine;

/// <summary>The look of a surface: a shader by name and its values.</summary>
public sealed class Material(string name, string shader)
{
    /// <summary>Draws where the shader says: solid things first, see-through ones after them.</summary>
    public const int QueueOfShader = -1;
    public const int SolidQueue = 2000;
    public const int TransparentQueue = 3000;

    private static readonly ShaderProperty MainColor = new("_Color");
    private static readonly ShaderProperty MainTextureName = new("_MainTex");

    public string Name => name;

    /// <summary>One of <see cref="Shaders"/>.</summary>
    public string Shader => shader;

    public MaterialValues Values { get; } = new();

    public int RenderQueue
    {
        get;
        set
        {
            field = value;
            Values.MarkChanged();
        }
    } = QueueOfShader;

    public Color Color
    {
        get => Values.GetColor(MainColor);
        set => Values.SetColor(MainColor, value);
    }

    public Texture? MainTexture
    {
        get => Values.GetTexture(MainTextureName);
        set => Values.SetTexture(MainTextureName, value);
    }

    /// <summary>Moves the main texture over the surface. It may grow for ever.</summary>
    public Vector2 MainTextureOffset
    {
        get;
        set
        {
            field = value;
            Values.MarkChanged();
        }
    }

    public Vector2 MainTextureScale
    {
        get;
        set
        {
            field = value;
            Values.MarkChanged();
        }
    } = Vector2.One;

    /// <summary>The renderer that made it for itself, and knows it again after wearing another.</summary>
    internal Renderer? Owner { get; init; }

    public Material Copy() => CopyFor(null);

    internal Material CopyFor(Renderer? owner)
    {
        var copy = new Material(name, shader)
        {
            Owner = owner,
            RenderQueue = RenderQueue,
            MainTextureOffset = MainTextureOffset,
            MainTextureScale = MainTextureScale,
        };
        copy.Values.CopyFrom(Values);
        return copy;
    }
}

/// <summary>The shaders that the renderer knows.</summary>
public static class Shaders
{
    /// <summary>Toy plastic under soft light.</summary>
    public const string Plastic = "Plastic";

    /// <summary>Colour and texture as they are, without light.</summary>
    public const string Unlit = "Unlit";

    /// <summary>As unlit, blended over what is behind.</summary>
    public const string UnlitTransparent = "UnlitTransparent";

    /// <summary>Plastic that fades or dissolves: "_Color" with alpha, "_NoiseCutoff".</summary>
    public const string Dissolve = "Dissolve";

    /// <summary>From "_BottomColor" at the foot of the texture to "_TopColor", without light or haze.</summary>
    public const string Sky = "Sky";

    /// <summary>Pictures in the scene and on canvases.</summary>
    public const string Sprite = "Sprite";

    /// <summary>"darknessColor" over all behind it. Where the main texture is white one looks through, and what is coloured there glows.</summary>
    public const string Darkness = "Darkness";
}
