using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Keeps what lies over the scene, such as the menu's row of pictures, as one finished picture for as long as nothing of it changes. Where a
/// processor draws, that is much less work: its layers are laid over each other once, and nothing is drawn behind them.
/// </summary>
internal sealed unsafe class StillOverlay
{
    /// <summary>What stands still for so many pictures will probably go on doing so.</summary>
    private const int PicturesUntilKept = 30;

    private readonly GL gl;
    private readonly PictureSurface surface;
    private readonly uint vertexArray;
    private readonly uint buffer;
    private readonly List<PaintCorner> corners = [];
    private readonly List<Painting.Stretch> stretches = [];
    private readonly List<int> versions = [];
    private ShaderProgram? program;
    private (int Width, int Height) size;
    private int picturesAtRest;
    private int solidCorners;
    private int allCorners;

    /// <param name="surface">Takes little room until something is kept.</param>
    public StillOverlay(GL gl, PictureSurface surface)
    {
        this.gl = gl;
        this.surface = surface;
        vertexArray = gl.GenVertexArray();
        buffer = gl.GenBuffer();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.EnableVertexAttribArray((uint)VertexSlot.Position);
        gl.VertexAttribPointer((uint)VertexSlot.Position, 2, VertexAttribPointerType.Float, false, 0, null);
    }

    /// <summary>What lies over the scene is as it was when it was kept.</summary>
    public bool IsKept => allCorners > 0;

    public void Forget() => (picturesAtRest, allCorners) = (0, 0);

    /// <summary>Forgets what has changed.</summary>
    /// <param name="screen">Its size in the painting's own units.</param>
    /// <returns>Whether it stands still long enough to be kept now: between <see cref="Begin"/> and <see cref="Keep"/>.</returns>
    public bool HasComeToRest(Painting painting, Vector2 screen, int width, int height)
    {
        if (size != (width, height) || !IsAsBefore(painting))
        {
            Forget();
            Remember(painting);
            size = (width, height);
            return false;
        }

        if (++picturesAtRest != PicturesUntilKept)
        {
            return false;
        }

        if (!IsWorthKeeping(painting, screen))
        {
            surface.Resize(1, 1, 0);
            return false;
        }

        return true;
    }

    /// <returns>What it is to be drawn into.</returns>
    public PictureSurface Begin()
    {
        surface.Resize(size.Width, size.Height, 0);
        surface.Bind();
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        return surface;
    }

    public void Keep()
    {
        program ??= new ShaderProgram(gl, "Kept.glsl").Sampler("picture", TextureSlot.Main);
        byte[] pixels = new byte[size.Width * size.Height * 4];
        surface.Read(pixels);
        var parts = new PaintedParts(pixels, size.Width, size.Height);
        (solidCorners, allCorners) = (parts.Solid, parts.Corners.Count);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        gl.BufferData<Vector2>(BufferTargetARB.ArrayBuffer, [.. parts.Corners], BufferUsageARB.StaticDraw);
    }

    /// <summary>Nothing that is drawn after this gets to where the overlay hides it.</summary>
    public void HideWhatIsBehind()
    {
        gl.ColorMask(false, false, false, false);
        gl.DepthFunc(DepthFunction.Always);
        Draw(0, solidCorners);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.ColorMask(true, true, true, true);
    }

    public void Show()
    {
        gl.Disable(EnableCap.DepthTest);
        Draw(0, solidCorners);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Draw(solidCorners, allCorners - solidCorners);
        gl.Disable(EnableCap.Blend);
    }

    /// <summary>
    /// Whether the overlay paints more dots than the picture has. The little house in a place's corner is painted sooner than kept. What
    /// changes by itself, or brightens what is behind it, can't be kept.
    /// </summary>
    private static bool IsWorthKeeping(Painting painting, Vector2 screen)
    {
        foreach (ref readonly Painting.Stretch stretch in painting.Stretches)
        {
            if (stretch.Look.AddsLight || stretch.Look.Material != null || stretch.Look.Texture is RenderTexture)
            {
                return false;
            }
        }

        float painted = 0;
        for (int i = 0; i < painting.Corners.Length; i += 4)
        {
            Vector2 from = Within(painting.Corners[i].Position, screen);
            Vector2 to = Within(painting.Corners[i + 2].Position, screen);
            painted += MathF.Abs((to.X - from.X) * (to.Y - from.Y));
        }

        return painted > screen.X * screen.Y;
    }

    private static Vector2 Within(Vector3 place, Vector2 screen) => Vector2.Clamp(new Vector2(place.X, place.Y), Vector2.Zero, screen);

    private bool IsAsBefore(Painting painting)
    {
        ReadOnlySpan<Painting.Stretch> now = painting.Stretches;
        if (now.Length != stretches.Count
            || !MemoryMarshal.AsBytes(painting.Corners).SequenceEqual(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(corners))))
        {
            return false;
        }

        for (int i = 0; i < now.Length; i++)
        {
            if (now[i] != stretches[i] || (now[i].Look.Texture?.Version ?? 0) != versions[i])
            {
                return false;
            }
        }

        return true;
    }

    private void Remember(Painting painting)
    {
        corners.Clear();
        corners.AddRange(painting.Corners);
        stretches.Clear();
        stretches.AddRange(painting.Stretches);
        versions.Clear();
        foreach (ref readonly Painting.Stretch stretch in painting.Stretches)
        {
            versions.Add(stretch.Look.Texture?.Version ?? 0);
        }
    }

    private void Draw(int first, int count)
    {
        gl.BindVertexArray(vertexArray);
        gl.ActiveTexture(TextureUnit.Texture0 + (int)TextureSlot.Main);
        gl.BindTexture(TextureTarget.Texture2D, surface.Texture);
        program!.Use();
        gl.Disable(EnableCap.CullFace);
        gl.DrawArrays(PrimitiveType.Triangles, first, (uint)count);
        gl.Enable(EnableCap.CullFace);
    }
}
