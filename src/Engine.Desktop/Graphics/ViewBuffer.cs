using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>What all shaders know of the view that is being drawn. The block in View.glsl has the same order.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct ViewData
{
    public Matrix4x4 ToClip;
    public Matrix4x4 ToSunMap;
    public Matrix4x4 ToCoverMap;
    public Vector4 Eye;
    public Vector4 Forward;
    public Vector4 ToSun;
    public Vector4 SunColor;
    public Vector4 AmbientTop;
    public Vector4 AmbientBottom;
    public Vector4 FogColor;

    /// <summary>Where it begins, one through its depth.</summary>
    public Vector4 FogRange;
    public Vector4 SkyTop;
    public Vector4 SkyBottom;

    /// <summary>Strength of the sun's shadows, width of their soft edge on the map, and how far a surface is lifted against shadows on itself.</summary>
    public Vector4 Shadow;

    /// <summary>
    /// For the shade under things: its strength, how quickly it fades with height, how far a wall looks beyond itself,
    /// and how little below another surface one may lie.
    /// </summary>
    public Vector4 Cover;

    /// <summary>Between the sun and the viewer: what faces this way mirrors the sun.</summary>
    public Vector4 Glint;
}

internal sealed unsafe class ViewBuffer
{
    public const uint BindingPoint = 0;

    private readonly GL gl;
    private readonly uint buffer;

    public ViewBuffer(GL gl)
    {
        this.gl = gl;
        buffer = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.UniformBuffer, buffer);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(ViewData), null, BufferUsageARB.StreamDraw);
    }

    public void Set(ViewData data)
    {
        gl.BindBuffer(BufferTargetARB.UniformBuffer, buffer);
        gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)sizeof(ViewData), &data, BufferUsageARB.StreamDraw);
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, BindingPoint, buffer);
    }
}
