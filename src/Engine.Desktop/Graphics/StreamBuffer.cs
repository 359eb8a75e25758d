using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Data that is new in every picture.</summary>
internal sealed unsafe class StreamBuffer<T> where T : unmanaged
{
    private readonly GL gl;

    public StreamBuffer(GL gl)
    {
        this.gl = gl;
        Buffer = gl.GenBuffer();
    }

    public uint Buffer { get; }

    public void Write(ReadOnlySpan<T> data)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, Buffer);
        fixed (T* first = data)
        {
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(data.Length * sizeof(T)), first, BufferUsageARB.StreamDraw);
        }
    }
}
