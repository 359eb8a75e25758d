using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Gathers the meshes of a picture by look, hands them to the graphics card and draws them.</summary>
internal sealed class MeshBatches
{
    /// <summary>A batch that had nothing to draw for so many pictures is forgotten.</summary>
    private const int LongestIdle = 600;

    /// <summary>
    /// What ends near comes first, because what it hides then costs next to nothing. Floors and walls follow what stands before them.
    /// </summary>
    private static readonly Comparison<MeshBatch> ByQueueAndFarEdge = (a, b) =>
        a.Look.Queue != b.Look.Queue ? a.Look.Queue.CompareTo(b.Look.Queue) : a.FarEdge.CompareTo(b.FarEdge);

    private readonly GL gl;
    private readonly GpuStore store;
    private readonly MeshShaders shaders;
    private readonly BoneBuffer bones;
    private readonly StreamBuffer<MeshInstance> buffer;
    private readonly Dictionary<MeshLook, MeshBatch> batches = [];
    private readonly List<MeshBatch> used = [];
    private long picture;
    private readonly Backlog backlog;
    private PictureQuality quality;

    public MeshBatches(GL gl, GpuStore store, MeshShaders shaders, Backlog backlog)
    {
        this.gl = gl;
        this.store = store;
        this.shaders = shaders;
        bones = new BoneBuffer(gl);
        buffer = new StreamBuffer<MeshInstance>(gl);
        this.backlog = backlog;
    }

    /// <summary>The box around all that throws shadows. None if nothing does.</summary>
    public Bounds? Casters { get; private set; }

    /// <summary>The picture has none.</summary>
    public bool IsEmpty => used.Count == 0;

    public MeshBatch Get(in MeshLook look)
    {
        ref MeshBatch? batch = ref CollectionsMarshal.GetValueRefOrAddDefault(batches, look, out _);
        return batch ??= new MeshBatch(look, store.Get(look.Mesh)) { LastUsed = picture };
    }

    /// <summary>Begins a new picture.</summary>
    public void Clear(in PictureQuality wanted)
    {
        quality = wanted;
        foreach (MeshBatch batch in used)
        {
            batch.Clear();
        }

        used.Clear();
        bones.Clear();
        if (++picture % LongestIdle == 0)
        {
            Forget(LongestIdle);
        }
    }

    /// <summary>Forgets what had nothing to draw for so many pictures. Its meshes and textures may go with it.</summary>
    public void Forget(int idle)
    {
        foreach ((MeshLook look, MeshBatch batch) in batches)
        {
            if (batch.LastUsed < picture - idle)
            {
                batches.Remove(look);
            }
        }
    }

    /// <param name="dot">How wide a dot of the picture is there, in the mesh's own units.</param>
    /// <param name="farEdge">How far its farthest point is from the viewer.</param>
    /// <param name="box">Around this copy, in the world.</param>
    /// <returns>Its number in the batch.</returns>
    public int Add(in DrawnPart part, float dot, float farEdge, in Bounds box)
    {
        MeshBatch batch = part.Batch;
        if (batch.Count == 0)
        {
            used.Add(batch);
            batch.LastUsed = picture;
            batch.FarEdge = farEdge;
            batch.SmallestDot = dot;
            batch.Gpu.Refresh(batch.Look.Mesh);
            batch.Look.Skin?.Write(bones.Rows, bones.Alignment);
        }

        batch.FarEdge = Math.Min(batch.FarEdge, farEdge);
        batch.SmallestDot = Math.Min(batch.SmallestDot, dot);
        float error = dot * (batch.Look.Skin == null ? quality.MostError : quality.MostErrorOfFigures);
        return batch.Add(part.Instance, batch.IsSeeThrough ? 0 : batch.Gpu.LevelFor(error, batch.Look.Mesh), box);
    }

    public void Upload(in ViewData view)
    {
        used.Sort(ByQueueAndFarEdge);
        int total = 0;
        Casters = null;
        foreach (MeshBatch batch in used)
        {
            if (batch.Look.CastsShadow)
            {
                Casters = Casters?.Including(batch.Box) ?? batch.Box;
            }

            batch.First = total;
            batch.Lamps = LampPicker.Reaching(view, batch.Box);
            total += batch.Count;
        }

        buffer.Begin(total);
        foreach (MeshBatch batch in used)
        {
            foreach (MeshBatch.InstanceList list in batch.Lists)
            {
                buffer.Append(list.All);
            }
        }

        bones.Upload();
    }

    /// <summary>Draws only depths, for shadows.</summary>
    /// <param name="error">How far a mesh may lie off its full form, in the world.</param>
    public void DrawShadows(float error)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        foreach (MeshBatch batch in used)
        {
            if (batch.Look.CastsShadow)
            {
                shaders.Use(MeshTraits.DepthOnly | (batch.Look.Traits & MeshTraits.Skinned));
                Draw(batch, batch.Gpu.LevelFor(error, batch.Look.Mesh, isShadow: true), batch.First, batch.Count);
            }
        }
    }

    /// <summary>The scene to come has all in this picture, and keeps the shaders for it.</summary>
    public void PromiseShaders()
    {
        foreach (MeshBatch batch in used)
        {
            shaders.Promise(TraitsOf(batch), batch.IsSeeThrough);
        }
    }

    public void DrawSolid()
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        foreach (MeshBatch batch in used)
        {
            if (batch.IsSeeThrough)
            {
                continue;
            }

            Prepare(batch);
            int first = batch.First;
            for (int level = 0; level < MeshBatch.Forms; level++)
            {
                int count = batch.Lists[level].Count;
                if (count > 0)
                {
                    Draw(batch, level, first, count);
                    first += count;
                }
            }
        }
    }

    /// <summary>Draws one copy alone, where the order from back to front matters.</summary>
    public void DrawOne(MeshBatch batch, int instance)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        Prepare(batch);
        Draw(batch, 0, batch.First + instance, 1);
    }

    private static MeshTraits TraitsOf(MeshBatch batch) => batch.IsSmall ? batch.Look.Traits | MeshTraits.Small : batch.Look.Traits;

    private void Prepare(MeshBatch batch)
    {
        MeshLook look = batch.Look;
        ShaderProgram program = shaders.Use(TraitsOf(batch));

        // Textures that are new are handed over by way of the first slot, so it comes last.
        store.Bind(TextureSlot.Bumps, look.Bumps);
        store.Bind(TextureSlot.BakedShadow, look.BakedShadow);
        store.Bind(TextureSlot.Main, look.Picture, look.Picture == null ? 0 : DotsAcross(batch));
        if ((look.Traits & (MeshTraits.Unlit | MeshTraits.Sky)) == 0)
        {
            program.Set("specular", look.Finish.Specular);
            program.Set("specular2", look.Finish.Specular2);
            program.Set("shine", look.Finish.ShineForShader);
            program.Set("direction2", look.Finish.Direction2);
            program.Set("lampsHere", batch.Lamps);
        }
    }

    /// <summary>Of the nearest copy in the picture.</summary>
    private float DotsAcross(MeshBatch batch)
    {
        Vector3 size = batch.Look.Mesh.Bounds.Size;
        return Math.Max(size.X, Math.Max(size.Y, size.Z)) / batch.SmallestDot;
    }

    private void Draw(MeshBatch batch, int level, int first, int count)
    {
        MeshLook look = batch.Look;
        (int firstIndex, int indexCount) = level == 0 ? (look.FirstIndex, look.IndexCount) : batch.Gpu.Find(level, look.Part);
        if (look.Skin != null)
        {
            bones.Bind(look.Skin);
        }

        gl.FrontFace(look.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        batch.Gpu.Draw(firstIndex, indexCount, first, count);
        backlog.Add(indexCount * count);
    }
}
