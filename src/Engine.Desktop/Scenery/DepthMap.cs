using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>How far light from one side reaches into what the camera sees.</summary>
internal sealed unsafe class DepthMap
{
    private const float Narrowest = 0.5f;

    /// <summary>The map moves by whole dots, or edges of shadows would shiver.</summary>
    private const int DotsInStep = 4;

    /// <summary>The map only shrinks when less than this share of its width is needed, and not whenever a toy comes back from its border.</summary>
    private const float LeastUsed = 0.7f;

    private readonly GL gl;
    private readonly bool isCompared;
    private readonly uint frame;
    private float fitted;

    /// <param name="isCompared">Reading the map tells whether a place is lit, instead of a depth.</param>
    public DepthMap(GL gl, bool isCompared)
    {
        this.gl = gl;
        this.isCompared = isCompared;
        frame = gl.GenFramebuffer();
        Texture = gl.GenTexture();
    }

    public uint Texture { get; }

    /// <summary>Dots along a side.</summary>
    public int Size { get; private set; }

    public Matrix4x4 ToClip { get; private set; }

    /// <summary>The width in the world that a dot of the map covers.</summary>
    public float DotSize { get; private set; }

    /// <summary>The map's width in the world.</summary>
    public float Width { get; private set; } = 1;

    /// <summary>How far in the world the map's depths reach.</summary>
    public float Depth { get; private set; } = 1;

    /// <summary>From the world to places on the map, from 0 to 1 in all directions.</summary>
    public Matrix4x4 ToMap => ToClip * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);

    public void Resize(int wanted)
    {
        if (Size == wanted)
        {
            return;
        }

        Size = wanted;
        gl.BindTexture(TextureTarget.Texture2D, Texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent16, (uint)Size, (uint)Size, 0, PixelFormat.DepthComponent,
            PixelType.UnsignedShort, null);
        GpuTexture.SetFilters(gl, isSmooth: true, repeats: false, hasMipmaps: false);
        if (isCompared)
        {
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
            gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);
        }

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, Texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    /// <summary>Lays the map over what is seen and may lie in a shadow, as the light sees it. Beyond its border everything is lit.</summary>
    /// <param name="casters">The box around all that throws shadows.</param>
    /// <param name="blur">How far shadows spread beyond what throws them.</param>
    public void Fit(Bounds seen, Bounds casters, float blur, Vector3 lightWay)
    {
        casters = new Bounds(casters.Min - new Vector3(blur), casters.Max + new Vector3(blur));
        Matrix4x4 turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Rotations.Look(lightWay, Vector3.UnitZ)));
        Bounds box = seen.Transformed(turn);
        Bounds shaded = box.Overlap(casters.Transformed(turn));

        // Steps in size and place keep the dots where they are while camera and toys move: no shadow shimmers.
        float needed = Math.Max(shaded.Size.X, shaded.Size.Y);
        if (needed > fitted || needed < fitted * LeastUsed)
        {
            fitted = Stepped(needed);
        }

        float step = fitted / (Size - 2 * DotsInStep) * DotsInStep;
        var center = new Vector3(MathF.Round(shaded.Center.X / step) * step, MathF.Round(shaded.Center.Y / step) * step, 0);
        Width = fitted + 2 * step;
        DotSize = Width / Size;
        float half = Width / 2;
        float near = box.Min.Z - 0.1f;
        float far = box.Max.Z + 0.1f;
        Depth = far - near;
        ToClip = turn * DepthRange.ToGl(Matrix4x4.CreateOrthographicOffCenterLeftHanded(
            center.X - half, center.X + half, center.Y - half, center.Y + half, near, far));
    }

    public void Begin()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.Viewport(0, 0, (uint)Size, (uint)Size);
        gl.Clear(ClearBufferMask.DepthBufferBit);

        // Whatever lies beyond the map reads its border, which therefore stays lit.
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(1, 1, (uint)Size - 2, (uint)Size - 2);

        // What stands before the box counts as if it stood at its border.
        gl.Enable(EnableCap.DepthClamp);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(2, 2);
    }

    public void End()
    {
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.PolygonOffsetFill);
        gl.Disable(EnableCap.DepthClamp);
    }

    private static float Stepped(float width) => MathF.Pow(1.15f, MathF.Ceiling(MathF.Log(Math.Max(width, Narrowest), 1.15f)));
}

/// <summary>The engine's depths run from 0 to 1, the graphics card's from -1 to 1.</summary>
internal static class DepthRange
{
    private static readonly Matrix4x4 Stretch = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    public static Matrix4x4 ToGl(Matrix4x4 projection) => projection * Stretch;
}
