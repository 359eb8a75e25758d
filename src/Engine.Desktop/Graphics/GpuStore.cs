using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Finds the graphics card's copy of a mesh or texture and keeps it up to date. Copies end with their originals, those of meshes
/// already when nobody draws them.
/// </summary>
internal sealed class GpuStore
{
    private readonly GL gl;
    private readonly Trash trash;

    /// <summary>A call can name the first instance that it draws.</summary>
    private readonly bool canBeginAnywhere;
    private readonly ConditionalWeakTable<Mesh, WeakReference<GpuMesh>> meshes = [];
    private readonly ConditionalWeakTable<Texture, GpuTexture> textures = [];
    private readonly ConditionalWeakTable<RenderTexture, PictureSurface> surfaces = [];

    /// <summary>Cameras draw into one texture after the other, and each begins with clear depths.</summary>
    private readonly DepthBuffer depths;

    public GpuStore(GL gl)
    {
        this.gl = gl;
        trash = new Trash(gl);
        canBeginAnywhere = gl.IsExtensionPresent("GL_ARB_base_instance");
        depths = new DepthBuffer(gl);
        White = MakeDot(255, 255, 255, 255);
    }

    public uint White { get; }

    public void EmptyTrash() => trash.Empty();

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

    public uint Get(Texture texture)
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

        known.Refresh(texture);
        return known.Id;
    }

    /// <summary>Lays a texture where shaders read this slot. None leaves it as it is.</summary>
    public void Bind(TextureSlot slot, Texture? texture)
    {
        if (texture != null)
        {
            Bind(slot, Get(texture));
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
            known = new PictureSurface(gl, depths, trash);
            surfaces.Add(target, known);
        }

        known.Resize(target.Width, target.Height, 0);
        return known;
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
