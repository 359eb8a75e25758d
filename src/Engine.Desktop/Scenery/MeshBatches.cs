using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>All batches, and the shaders that draw them.</summary>
internal sealed class MeshBatches
{
    private const int LongestIdle = 600;

    private readonly GL gl;
    private readonly GpuStore store;
    private readonly StreamBuffer<MeshInstance> buffer;
    private readonly Dictionary<MeshLook, MeshBatch> batches = [];
    private readonly List<MeshBatch> inOrder = [];
    private readonly Dictionary<(MeshShader Shader, bool HasPicture), ShaderProgram> programs = [];
    private readonly ShaderProgram sunProgram;
    private bool hasOldOnes;

    public MeshBatches(GL gl, GpuStore store)
    {
        this.gl = gl;
        this.store = store;
        buffer = new StreamBuffer<MeshInstance>(gl);
        sunProgram = new ShaderProgram(gl, "Mesh.glsl", "SUNMAP");
    }

    /// <summary>Changes when all batches were made anew.</summary>
    public int Generation { get; private set; }

    public MeshBatch Get(MeshLook look)
    {
        if (!batches.TryGetValue(look, out MeshBatch? batch))
        {
            batch = new MeshBatch(look, store.Get(look.Mesh));
            batches.Add(look, batch);
            inOrder.Add(batch);
            inOrder.Sort((a, b) => a.Look.Queue.CompareTo(b.Look.Queue));
        }

        return batch;
    }

    /// <summary>Forgets the last picture's copies, and batches that nobody has used for long.</summary>
    public void Clear()
    {
        foreach (MeshBatch batch in inOrder)
        {
            batch.Clear();
            hasOldOnes |= batch.Age > LongestIdle;
        }

        if (hasOldOnes)
        {
            hasOldOnes = false;
            Generation++;
            inOrder.Clear();
            batches.Clear();
        }
    }

    public void Upload()
    {
        int total = 0;
        foreach (MeshBatch batch in inOrder)
        {
            total = batch.PlaceInBuffer(total);
        }

        buffer.Begin(total);
        foreach (MeshBatch batch in inOrder)
        {
            if (batch.Count > 0)
            {
                foreach (MeshBatch.InstanceList list in batch.Lists)
                {
                    buffer.Append(list.All);
                }
            }
        }
    }

    /// <param name="error">How far a mesh may lie off its full form, in the world.</param>
    public void DrawSunMap(float error)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        sunProgram.Use();
        foreach (MeshBatch batch in inOrder)
        {
            if (batch.Count > 0 && batch.Look.CastsShadow)
            {
                Draw(batch, batch.Gpu.LevelFor(error, batch.Look.Mesh), batch.First, batch.Count);
            }
        }
    }

    public void DrawSolid()
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        foreach (MeshBatch batch in inOrder)
        {
            if (batch.Count == 0 || batch.IsSeeThrough)
            {
                continue;
            }

            Prepare(batch.Look);
            int first = batch.First;
            for (int level = 0; level < batch.Lists.Length; level++)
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

    /// <summary>Draws one copy alone, where the order from back to front matters. It has its full form.</summary>
    public void DrawOne(MeshBatch batch, int instance)
    {
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer.Buffer);
        Prepare(batch.Look);
        Draw(batch, 0, batch.First + instance, 1);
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

    private void Draw(MeshBatch batch, int level, int first, int count)
    {
        MeshLook look = batch.Look;
        (int firstIndex, int indexCount) = level == 0 ? (look.FirstIndex, look.IndexCount) : batch.Gpu.Find(level, look.Part);
        gl.FrontFace(look.IsMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        batch.Gpu.Draw(firstIndex, indexCount, first, count);
    }
}
