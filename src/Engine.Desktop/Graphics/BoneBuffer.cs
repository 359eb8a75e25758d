using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The bones of all skinned meshes in a picture.</summary>
internal sealed unsafe class BoneBuffer
{
    public const uint BindingPoint = 1;

    private const int BlockRows = Skin.MostBones * Skin.RowsPerBone;

    private readonly GL gl;
    private readonly uint buffer;

    public BoneBuffer(GL gl)
    {
        this.gl = gl;
        buffer = gl.GenBuffer();
        Alignment = Math.Max(1, gl.GetInteger(GetPName.UniformBufferOffsetAlignment) / sizeof(Vector4));
    }

    public List<Vector4> Rows { get; } = [];

    /// <summary>Each skin begins at a multiple of so many rows.</summary>
    public int Alignment { get; }

    public void Clear() => Rows.Clear();

    public void Upload()
    {
        if (Rows.Count == 0)
        {
            return;
        }

        // The shader's block reaches beyond the last skin's bones.
        CollectionsMarshal.SetCount(Rows, Rows.Count + BlockRows);
        gl.BindBuffer(BufferTargetARB.UniformBuffer, buffer);
        fixed (Vector4* first = CollectionsMarshal.AsSpan(Rows))
        {
            gl.BufferData(BufferTargetARB.UniformBuffer, (nuint)(Rows.Count * sizeof(Vector4)), first, BufferUsageARB.StreamDraw);
        }
    }

    public void Bind(Skin skin) =>
        gl.BindBufferRange(BufferTargetARB.UniformBuffer, BindingPoint, buffer, skin.First * sizeof(Vector4), BlockRows * (nuint)sizeof(Vector4));
}
