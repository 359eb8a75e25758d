using System.Numerics;
using System.Runtime.CompilerServices;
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

    /// <summary>
    /// Strength of the sun's shadows, width of their soft edge on the map, and how far a surface is lifted against shadows on itself.
    /// </summary>
    public Vector4 Shadow;

    /// <summary>
    /// For the shade under things: its strength, how quickly it fades with height, how far a wall looks beyond itself,
    /// and how little below another surface one may lie.
    /// </summary>
    public Vector4 Cover;

    /// <summary>Between the sun and the viewer: what faces this way mirrors the sun.</summary>
    public Vector4 Glint;

    public Vector4 SkyMiddle;
    public Vector4 SkyGlow;
    public Vector4 SkyGlowWay;
    public Vector4 FrontLight;
    public Vector4 LeftRim;
    public Vector4 RightRim;

    /// <summary>The camera's own, to tell left from right.</summary>
    public Vector4 Right;

    /// <summary>Where on the sun's pattern a place lies, across and up; the second layer's way lies in the other two.</summary>
    public Vector4 PatternX;
    public Vector4 PatternY;

    /// <summary>How far both layers have drifted.</summary>
    public Vector4 PatternShift;

    /// <summary>The light at its black and by how much more shines at its white; then the number of lamps.</summary>
    public Vector4 PatternLight;

    /// <summary>Place, and one through the reach.</summary>
    public LampRows LampPlaces;

    /// <summary>Colour, and how quickly the edge of the cone fades.</summary>
    public LampRows LampColors;

    /// <summary>Where it points to, and where its cone ends.</summary>
    public LampRows LampWays;
}

[InlineArray(Lamp.MostInView)]
internal struct LampRows
{
    private Vector4 first;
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
