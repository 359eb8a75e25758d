using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Copies of one mesh that look alike but for place and colour, and go to the graphics card in one call.</summary>
internal sealed class MeshBatch(MeshLook look)
{
    private MeshInstance[] instances = new MeshInstance[4];

    public MeshLook Look => look;

    public int Count { get; private set; }

    /// <summary>Where its copies begin in the buffer.</summary>
    public int First { get; set; }

    public ReadOnlySpan<MeshInstance> Instances => instances.AsSpan(0, Count);

    public void Clear() => Count = 0;

    public void Add(in MeshInstance instance)
    {
        if (Count == instances.Length)
        {
            Array.Resize(ref instances, Count * 2);
        }

        instances[Count++] = instance;
    }
}

/// <summary>All batches, and the shaders that draw them.</summary>
internal sealed class MeshBatches
{
    private readonly GL gl;
    private readonly GpuStore store;
    private readonly StreamBuffer<MeshInstance> buffer;
    private readonly Dictionary<MeshLook, MeshBatch> batches = [];
    private readonly List<MeshBatch> inOrder = [];
    private readonly Dictionary<(MeshShader Shader, bool HasPicture), ShaderProgram> programs = [];
    private readonly ShaderProgram sunProgram;
    private MeshInstance[] upload = new MeshInstance[256];

    public MeshBatches(GL gl, GpuStore store)
    {
        this.gl = gl;
        this.store = store;
        buffer = new StreamBuffer<MeshInstance>(gl);
        sunProgram = new ShaderProgram(gl, "Mesh.glsl", "SUNMAP");
    }

    public MeshBatch Get(MeshLook look)
    {
        if (!batches.TryGetValue(look, out MeshBatch? batch))
        {
            batch = new MeshBatch(look);
            batches.Add(look, batch);
            inOrder.Add(batch);
            inOrder.Sort((a, b) => a.Look.Queue.CompareTo(b.Look.Queue));
        }

        return batch;
    }

    public void Clear()
    {
        foreach (MeshBatch batch in inOrder)
        {
            batch.Clear();
        }
    }

    public void Upload()
    {
        int total = 0;
        foreach (MeshBatch batch in inOrder)
        {
            batch.First = total;
            total += batch.Count;
        }

        if (total > upload.Length)
        {
            upload = new MeshInstance[total * 2];
        }

        foreach (MeshBatch batch in inOrder)
        {
            batch.Instances.CopyTo(upload.AsSpan(batch.First));
        }

        buffer.Write(upload.AsSpan(0, total));
    }

    public void DrawSunMap()
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        sunProgram.Use();
        foreach (MeshBatch batch in inOrder)
        {
            if (batch.Count > 0 && batch.Look.CastsShadow)
            {
                Draw(batch, 0, batch.Count);
            }
        }
    }

    public void DrawSolid()
    {
        foreach (MeshBatch batch in inOrder)
        {
            if (batch.Count > 0 && batch.Look.Queue < Material.TransparentQueue)
            {
                Prepare(batch.Look);
                Draw(batch, 0, batch.Count);
            }
        }
    }

    /// <summary>Draws one copy alone, where the order from back to front matters.</summary>
    public void DrawOne(MeshBatch batch, int instance)
    {
        Prepare(batch.Look);
        Draw(batch, instance, 1);
    }

    private void Prepare(in MeshLook look)
    {
        ShaderProgram program = ProgramOf(look);
        program.Use();
        if (look.Picture != null)
        {
            gl.ActiveTexture(TextureUnit.Texture0 + (int)TextureSlot.Main);
            gl.BindTexture(TextureTarget.Texture2D, store.Get(look.Picture));
        }

        if (look.Shader == MeshShader.Plastic)
        {
            program.Set("specular", look.Finish.Specular);
            program.Set("specular2", look.Finish.Specular2);
            program.Set("finish", look.Finish.Shine);
        }
    }

    private ShaderProgram ProgramOf(in MeshLook look)
    {
        (MeshShader, bool) key = (look.Shader, look.Picture != null);
        if (!programs.TryGetValue(key, out ShaderProgram? program))
        {
            List<string> switches = [];
            if (look.Shader == MeshShader.Unlit)
            {
                switches.Add("UNLIT");
            }

            if (look.Picture != null)
            {
                switches.Add("DECAL");
            }

            program = new ShaderProgram(gl, "Mesh.glsl", [.. switches])
                .Sampler("picture", TextureSlot.Main)
                .Sampler("sunMap", TextureSlot.SunShadow);
            programs.Add(key, program);
        }

        return program;
    }

    private void Draw(MeshBatch batch, int from, int count)
    {
        GpuMesh mesh = store.Get(batch.Look.Mesh);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        gl.FrontFace(batch.Look.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        mesh.Draw(batch.Look.FirstIndex, batch.Look.IndexCount, batch.First + from, count);
    }
}
