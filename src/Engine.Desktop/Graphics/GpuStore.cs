using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Finds the graphics card's copy of a mesh or texture and keeps it up to date. Copies end with their originals, those of meshes
/// already when nobody draws them.
/// </summary>
internal sealed class GpuStore
{
    /// <summary>Textures that nobody has shown for so many pictures are forgotten, if they take our own memory.</summary>
    private const int LongestIdle = 600;

    /// <summary>Where its surface has less than this share of its dots, a texture looks the same with half of them along each side.</summary>
    private const float ShareForHalf = 0.6f;

    /// <summary>In a lower window, what cameras draw into textures is shown smaller, and needs fewer dots.</summary>
    private const float HeightForAllDots = 1080;

    private readonly GL gl;
    private readonly Trash trash;

    /// <summary>A call can name the first instance that it draws.</summary>
    private readonly bool canBeginAnywhere;
    private readonly ConditionalWeakTable<Mesh, WeakReference<GpuMesh>> meshes = [];
    private readonly ConditionalWeakTable<Texture, GpuTexture> textures = [];
    private readonly ConditionalWeakTable<RenderTexture, PictureSurface> surfaces = [];

    /// <summary>Then textures take our own memory.</summary>
    private readonly bool drawsInSoftware;

    /// <summary>Cameras draw into one texture after the other, and each begins with clear depths.</summary>
    private readonly DepthBuffer depths;
    private long picture;

    public GpuStore(GL gl)
    {
        this.gl = gl;
        drawsInSoftware = GraphicsContext.IsSoftware(gl);
        trash = new Trash(gl);
        canBeginAnywhere = gl.IsExtensionPresent("GL_ARB_base_instance");
        depths = new DepthBuffer(gl);
        White = MakeDot(255, 255, 255, 255);
    }

    public uint White { get; }

    /// <summary>In dots.</summary>
    public int WindowHeight { get; set; } = (int)HeightForAllDots;

    /// <summary>A new picture begins.</summary>
    public void Clear()
    {
        trash.Empty();
        depths.Rest();
        if (++picture % LongestIdle == 0 && drawsInSoftware)
        {
            ForgetUnused();
        }
    }

    public GpuMesh Get(Mesh mesh)
    {
        if (!meshes.TryGetValue(mesh, out WeakReference<GpuMesh>? copy) || !copy.TryGetTarget(out GpuMesh? known))
        {
            known = new GpuMesh(gl, trash, canBeginAnywhere);
            meshes.AddOrUpdate(mesh, new WeakReference<GpuMesh>(known));
        }

        known.Refresh(mesh);
        return known;
    }

    /// <param name="dots">Along a side of its surface in the picture, if it is shown whole.</param>
    public uint Get(Texture texture, float dots = float.MaxValue)
    {
        if (texture is RenderTexture target)
        {
            return GetSurface(target).Texture;
        }

        if (!textures.TryGetValue(texture, out GpuTexture? known))
        {
            known = new GpuTexture(gl, trash);
            textures.Add(texture, known);
        }

        known.LastUsed = picture;
        known.Refresh(texture, drawsInSoftware && texture.IsShownWhole && dots < texture.Width * ShareForHalf);
        return known.Id;
    }

    /// <summary>Takes a texture over before it is shown, as soon as that keeps nobody waiting.</summary>
    public void Prefetch(Texture texture, float dots)
    {
        if (texture is not RenderTexture && (textures.TryGetValue(texture, out _) || texture.GetReady()))
        {
            Get(texture, dots);
        }
    }

    /// <summary>Lays a texture where shaders read this slot. None leaves it as it is.</summary>
    public void Bind(TextureSlot slot, Texture? texture, float dots = float.MaxValue)
    {
        if (texture != null)
        {
            Bind(slot, Get(texture, dots));
        }
    }

    public void Bind(TextureSlot slot, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + (int)slot);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    public PictureSurface GetSurface(RenderTexture target)
    {
        if (!surfaces.TryGetValue(target, out PictureSurface? known))
        {
            // Settled for good: with another size it would lose what is drawn only once.
            float share = drawsInSoftware ? Math.Min(1, WindowHeight / HeightForAllDots) : 1;
            known = new PictureSurface(gl, depths, trash) { ShareOfDots = share };
            surfaces.Add(target, known);
        }

        known.Resize((int)MathF.Ceiling(target.Width * known.ShareOfDots), (int)MathF.Ceiling(target.Height * known.ShareOfDots), 0);
        return known;
    }

    /// <summary>A picture to draw into between others.</summary>
    public PictureSurface MakeSurface() => new(gl, depths, trash);

    private void ForgetUnused()
    {
        foreach ((Texture texture, GpuTexture known) in textures)
        {
            if (known.LastUsed < picture - LongestIdle)
            {
                textures.Remove(texture);
                known.Delete();
            }
        }
    }

    private unsafe uint MakeDot(byte red, byte green, byte blue, byte alpha)
    {
        uint texture = gl.GenTexture();
        byte* dot = stackalloc byte[] { red, green, blue, alpha };
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, 1, 1, 0, PixelFormat.Rgba, PixelType.UnsignedByte, dot);
        GpuTexture.SetFilters(gl, isSmooth: false, repeats: false, hasMipmaps: false);
        return texture;
    }
}
