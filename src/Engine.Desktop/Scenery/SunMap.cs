using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>How far the sun's light reaches, drawn from the sun's side over just what the camera sees.</summary>
internal sealed unsafe class SunMap
{
    private readonly GL gl;
    private readonly uint frame;
    private readonly uint texture;
    private int size;

    public SunMap(GL gl)
    {
        this.gl = gl;
        frame = gl.GenFramebuffer();
        texture = gl.GenTexture();
    }

    public Matrix4x4 ToClip { get; private set; }

    /// <summary>The width in the world that a dot of the map covers.</summary>
    public float DotSize { get; private set; }

    public float TexelShare => 1f / size;

    /// <summary>From the world to places on the map, from 0 to 1 in all directions.</summary>
    public Matrix4x4 ToMap => ToClip * Matrix4x4.CreateScale(0.5f) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0.5f);

    public void Resize(int wanted)
    {
        if (size == wanted)
        {
            return;
        }

        size = wanted;
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        GpuTexture.SetFilters(gl, isSmooth: true, repeats: false, hasMipmaps: false);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareFunc, (int)DepthFunction.Lequal);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    /// <summary>Lays the map over this box as the sun sees it.</summary>
    public void Fit(Bounds seen, Vector3 sunWay)
    {
        Matrix4x4 turn = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Rotations.Look(sunWay, Vector3.UnitY)));
        Bounds box = seen.Transformed(turn);

        // Steps in size and place keep the dots where they are while camera and toys move: no shadow shimmers.
        float width = Stepped(Math.Max(box.Size.X, box.Size.Y));
        DotSize = width / size;
        float step = DotSize * 4;
        var center = new Vector3(MathF.Round(box.Center.X / step) * step, MathF.Round(box.Center.Y / step) * step, 0);
        float half = width / 2 + step;
        float near = box.Min.Z - width;
        float far = box.Max.Z + 0.1f;
        ToClip = turn * DepthRange.ToGl(Matrix4x4.CreateOrthographicOffCenterLeftHanded(
            center.X - half, center.X + half, center.Y - half, center.Y + half, near, far));
    }

    public void Begin()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.Viewport(0, 0, (uint)size, (uint)size);
        gl.Clear(ClearBufferMask.DepthBufferBit);
        gl.Enable(EnableCap.PolygonOffsetFill);
        gl.PolygonOffset(2, 2);
    }

    public void End()
    {
        gl.Disable(EnableCap.PolygonOffsetFill);
        gl.ActiveTexture(TextureUnit.Texture0 + (int)TextureSlot.SunShadow);
        gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    private static float Stepped(float width) => MathF.Pow(1.15f, MathF.Ceiling(MathF.Log(Math.Max(width, 0.01f), 1.15f)));
}

/// <summary>The engine's depths run from 0 to 1, the graphics card's from -1 to 1.</summary>
internal static class DepthRange
{
    private static readonly Matrix4x4 Stretch = new(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 2, 0, 0, 0, -1, 1);

    public static Matrix4x4 ToGl(Matrix4x4 projection) => projection * Stretch;
}
