using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class GpuMesh
{
    private const int FewestCornersToThin = 150;

    /// <summary>Meshes go over in pieces, so that nobody needs a copy of the whole.</summary>
    private const int CornersAtOnce = 2048;

    private readonly GL gl;
    private readonly bool canBeginAnywhere;
    private readonly Names names;
    private DrawElementsType indexType;
    private int version = -1;
    private bool knowsInstances;
    private Task<List<DetailLevel>>? thinning;
    private List<DetailLevel> levels = [];

    /// <param name="canBeginAnywhere">A call can name the first instance that it draws, which is quicker than to say anew where all data lie.</param>
    public GpuMesh(GL gl, Trash trash, bool canBeginAnywhere)
    {
        this.gl = gl;
        this.canBeginAnywhere = canBeginAnywhere;
        names = new Names(gl, trash);
        gl.BindVertexArray(names.VertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, names.Corners);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, names.Triangles);
        int size = sizeof(Corner);
        Attribute(VertexSlot.Position, 3, VertexAttribPointerType.Float, false, size, nameof(Corner.Position));
        Attribute(VertexSlot.Normal, 4, VertexAttribPointerType.Int2101010Rev, true, size, nameof(Corner.Normal));
        Attribute(VertexSlot.TexturePlace, 2, VertexAttribPointerType.Float, false, size, nameof(Corner.TexturePlace));
        Attribute(VertexSlot.Color, 4, VertexAttribPointerType.UnsignedByte, true, size, nameof(Corner.Color));
        for (VertexSlot slot = VertexSlot.RowX; slot <= VertexSlot.Cutoff; slot++)
        {
            gl.EnableVertexAttribArray((uint)slot);
            gl.VertexAttribDivisor((uint)slot, 1);
        }
    }

    private int SizeOfIndex => indexType == DrawElementsType.UnsignedShort ? sizeof(ushort) : sizeof(int);

    public void Refresh(Mesh mesh)
    {
        if (thinning is { IsCompletedSuccessfully: true } && levels.Count == 0 && thinning.Result.Count > 0)
        {
            TakeLevels(mesh);
        }

        if (version == mesh.Version)
        {
            return;
        }

        version = mesh.Version;
        thinning = null;
        levels = [];
        BufferUsageARB usage = mesh.IsDynamic ? BufferUsageARB.StreamDraw : BufferUsageARB.StaticDraw;
        gl.BindVertexArray(names.VertexArray);
        UploadCorners(mesh, usage);
        indexType = mesh.Positions.Length <= ushort.MaxValue + 1 ? DrawElementsType.UnsignedShort : DrawElementsType.UnsignedInt;
        UploadTriangles(mesh, usage);
        if (mesh.BoneWeights.Length > 0)
        {
            UploadBones(mesh.BoneWeights);
        }
    }

    /// <summary>
    /// The coarsest form that lies off the full one by no more than this: 0 for the full one. Coarser forms are made aside
    /// when they are first asked for.
    /// </summary>
    public int LevelFor(float error, Mesh mesh, bool isShadow = false)
    {
        if (levels.Count == 0)
        {
            if (thinning == null && !mesh.IsDynamic && mesh.Triangles.Length >= FewestCornersToThin
                && error > MeshThinner.SizeOf(mesh) * MeshThinner.FinestStep)
            {
                thinning = ThinningLine.Join(mesh);
            }

            return 0;
        }

        int level = levels.Count;
        while (level > 0 && (levels[level - 1].Error > error || (levels[level - 1].IsOutline && !isShadow)))
        {
            level--;
        }

        return level;
    }

    /// <summary>Where the triangles of a part lie in a coarser form.</summary>
    public (int First, int Count) Find(int level, int part)
    {
        DetailLevel form = levels[level - 1];
        int start = part == 0 ? 0 : form.PartStarts[part - 1];
        int end = part < form.PartStarts.Length ? form.PartStarts[part] : form.Count;
        return (form.FirstIndex + start, end - start);
    }

    /// <summary>
    /// Draws a stretch of the triangles once for each instance, whose data begin at this place of the bound array buffer: always the same
    /// one.
    /// </summary>
    public void Draw(int firstIndex, int indexCount, int firstInstance, int instanceCount)
    {
        gl.BindVertexArray(names.VertexArray);
        var triangles = (void*)(firstIndex * SizeOfIndex);
        if (!canBeginAnywhere)
        {
            FindInstances(firstInstance);
            gl.DrawElementsInstanced(PrimitiveType.Triangles, (uint)indexCount, indexType, triangles, (uint)instanceCount);
            return;
        }

        if (!knowsInstances)
        {
            FindInstances(0);
            knowsInstances = true;
        }

        gl.DrawElementsInstancedBaseInstance(PrimitiveType.Triangles, (uint)indexCount, indexType, triangles,
            (uint)instanceCount, (uint)firstInstance);
    }

    private void FindInstances(int firstInstance)
    {
        uint size = (uint)sizeof(MeshInstance);
        byte* start = (byte*)0 + firstInstance * (nint)size;
        gl.VertexAttribPointer((uint)VertexSlot.RowX, 4, VertexAttribPointerType.Float, false, size, start);
        gl.VertexAttribPointer((uint)VertexSlot.RowY, 4, VertexAttribPointerType.Float, false, size, start + 16);
        gl.VertexAttribPointer((uint)VertexSlot.RowZ, 4, VertexAttribPointerType.Float, false, size, start + 32);
        gl.VertexAttribPointer((uint)VertexSlot.TextureShift, 4, VertexAttribPointerType.Float, false, size, start + 48);
        gl.VertexAttribPointer((uint)VertexSlot.InstanceColor, 4, VertexAttribPointerType.UnsignedByte, true, size, start + 64);
        gl.VertexAttribPointer((uint)VertexSlot.Cutoff, 1, VertexAttribPointerType.Float, false, size, start + 68);
    }

    /// <summary>All levels share one buffer. Once they are there, nobody needs their triangles here.</summary>
    private void TakeLevels(Mesh mesh)
    {
        levels = thinning!.Result;
        gl.BindVertexArray(names.VertexArray);
        UploadTriangles(mesh, BufferUsageARB.StaticDraw);
    }

    private void UploadBones(ReadOnlySpan<BoneWeights> weights)
    {
        if (names.Bones == 0)
        {
            names.Bones = gl.GenBuffer();
        }

        gl.BindBuffer(BufferTargetARB.ArrayBuffer, names.Bones);
        gl.BufferData(BufferTargetARB.ArrayBuffer, weights, BufferUsageARB.StaticDraw);
        uint size = (uint)sizeof(BoneWeights);
        gl.EnableVertexAttribArray((uint)VertexSlot.Bones);
        gl.EnableVertexAttribArray((uint)VertexSlot.OtherShare);
        gl.VertexAttribPointer((uint)VertexSlot.Bones, 2, VertexAttribPointerType.UnsignedByte, false, size, (void*)0);
        gl.VertexAttribPointer((uint)VertexSlot.OtherShare, 1, VertexAttribPointerType.UnsignedShort, true, size, (void*)2);
    }

    /// <summary>The full mesh's, and behind them those of its coarser forms.</summary>
    private void UploadTriangles(Mesh mesh, BufferUsageARB usage)
    {
        int count = mesh.Triangles.Length;
        foreach (DetailLevel level in levels)
        {
            level.FirstIndex = count;
            count += level.Count;
        }

        gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(count * SizeOfIndex), null, usage);
        UploadTriangles(mesh.Triangles, 0);
        foreach (DetailLevel level in levels)
        {
            UploadTriangles(level.Triangles, level.FirstIndex);
            level.Triangles = [];
        }
    }

    private void UploadTriangles(CornerNumbers triangles, int firstIndex)
    {
        nint start = firstIndex * SizeOfIndex;
        if (indexType == DrawElementsType.UnsignedShort)
        {
            gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, start, triangles.Small);
        }
        else
        {
            gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, start, (ReadOnlySpan<int>)triangles[..]);
        }
    }

    private void UploadCorners(Mesh mesh, BufferUsageARB usage)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, names.Corners);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(mesh.Positions.Length * sizeof(Corner)), null, usage);
        Span<Corner> packed = stackalloc Corner[Math.Min(mesh.Positions.Length, CornersAtOnce)];
        for (int first = 0; first < mesh.Positions.Length; first += packed.Length)
        {
            int count = Math.Min(packed.Length, mesh.Positions.Length - first);
            for (int i = 0; i < count; i++)
            {
                packed[i] = CornerOf(mesh, first + i);
            }

            gl.BufferSubData(BufferTargetARB.ArrayBuffer, first * sizeof(Corner), (ReadOnlySpan<Corner>)packed[..count]);
        }
    }

    private static Corner CornerOf(Mesh mesh, int i) => new()
    {
        Position = mesh.Positions[i],
        Normal = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY,
        TexturePlace = i < mesh.TextureCoordinates.Length ? mesh.TextureCoordinates[i] : default,
        Color = i < mesh.Colors.Length ? mesh.Colors[i] : PackedColor.White,
    };

    private void Attribute(VertexSlot slot, int count, VertexAttribPointerType type, bool isShare, int size, string field)
    {
        gl.EnableVertexAttribArray((uint)slot);
        gl.VertexAttribPointer((uint)slot, count, type, isShare, (uint)size, (void*)Marshal.OffsetOf<Corner>(field));
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Corner
    {
        public Vector3 Position;
        public PackedNormal Normal;
        public Vector2 TexturePlace;
        public PackedColor Color;
    }

    /// <summary>
    /// What it is called on the graphics card. Whatever has an ending of its own outlives it until the next collection, with all
    /// that it knows, so this knows nothing else.
    /// </summary>
    private sealed class Names(GL gl, Trash trash)
    {
        ~Names()
        {
            trash.Add(TrashKind.VertexArray, VertexArray);
            trash.Add(TrashKind.Buffer, Corners);
            trash.Add(TrashKind.Buffer, Triangles);
            if (Bones != 0)
            {
                trash.Add(TrashKind.Buffer, Bones);
            }
        }

        public uint VertexArray { get; } = gl.GenVertexArray();

        public uint Corners { get; } = gl.GenBuffer();

        public uint Triangles { get; } = gl.GenBuffer();

        /// <summary>0 for a stiff mesh.</summary>
        public uint Bones { get; set; }
    }
}

/// <summary>The numbers by which shaders know what belongs to a corner and to an instance.</summary>
internal enum VertexSlot : uint
{
    Position,
    Normal,
    TexturePlace,
    Color,
    RowX,
    RowY,
    RowZ,
    TextureShift,
    InstanceColor,
    Cutoff,
    Bones,
    OtherShare,
}

/// <summary>One of many copies of a mesh: where it stands and what colour it has.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct MeshInstance
{
    public Vector4 RowX;
    public Vector4 RowY;
    public Vector4 RowZ;

    /// <summary>Scale and offset of the texture.</summary>
    public Vector4 TextureShift;
    public PackedColor Color;

    /// <summary>How far it has dissolved.</summary>
    public float Cutoff;

    public void Place(in Matrix4x4 world)
    {
        RowX = new Vector4(world.M11, world.M21, world.M31, world.M41);
        RowY = new Vector4(world.M12, world.M22, world.M32, world.M42);
        RowZ = new Vector4(world.M13, world.M23, world.M33, world.M43);
    }
}
