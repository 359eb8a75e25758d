/*
 * Refills one array buffer on the graphics card: Begin sizes it for a count of elements, then each
 * Append lays its data behind the last.
 */
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Data that is new in every picture.</summary>
internal sealed unsafe class StreamBuffer<T> where T : unmanaged
{
    private readonly GL gl;
    private int filled;

    public StreamBuffer(GL gl)
    {
        this.gl = gl;
        Buffer = gl.GenBuffer();
    }

    public uint Buffer { get; }

    /// <summary>Makes room; <see cref="Append"/> fills it.</summary>
    public void Begin(int count)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, Buffer);
        // Null data gives new storage, so the driver needn't wait for draws that still read the
        // old one.
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(count * sizeof(T)), null, BufferUsageARB.StreamDraw);
        filled = 0;
    }

    public void Append(ReadOnlySpan<T> data)
    {
        if (data.Length == 0)
        {
            return;
        }

        fixed (T* first = data)
        {
            // Writes to whatever is bound now, so Begin's binding must still hold. After 3
            // elements of 16 bytes, the next goes to byte 48.
            gl.BufferSubData(BufferTargetARB.ArrayBuffer, filled * sizeof(T), (nuint)(data.Length * sizeof(T)), first);
        }

        filled += data.Length;
    }

    public void Write(ReadOnlySpan<T> data)
    {
        Begin(data.Length);
        Append(data);
    }
}
