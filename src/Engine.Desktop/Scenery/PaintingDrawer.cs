using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws painted quads, in their order, with as few calls as their looks allow.</summary>
internal sealed unsafe class PaintingDrawer
{
    public const uint SpriteBit = 0x80;

    private const uint LevelBits = 0x7F;

    /// <summary>What is all but invisible opens no mask.</summary>
    private const float FaintestMask = 0.01f;

    /// <summary>So far beyond the screen a picture is likely to be seen soon, as a share of its width.</summary>
    private const float ShareThatIsNear = 0.4f;

    private static readonly ShaderProperty TintName = new("_Tint");
    private static readonly ShaderProperty ColorName = new("_Color");

    private readonly GL gl;
    private readonly GpuStore store;
    private readonly MeshShaders shaders;
    private ShaderProgram program;
    private readonly StreamBuffer<PaintCorner> corners;
    private readonly uint vertexArray;
    private readonly uint indices;
    private int indexedQuads;

    public PaintingDrawer(GL gl, GpuStore store, MeshShaders shaders)
    {
        this.gl = gl;
        this.store = store;
        this.shaders = shaders;
        program = MakeProgram();
        corners = new StreamBuffer<PaintCorner>(gl);
        vertexArray = gl.GenVertexArray();
        indices = gl.GenBuffer();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners.Buffer);
        Attribute(VertexSlot.Position, 3, VertexAttribPointerType.Float, false, nameof(PaintCorner.Position));
        Attribute(VertexSlot.TexturePlace, 2, VertexAttribPointerType.Float, false, nameof(PaintCorner.TexturePlace));
        Attribute(VertexSlot.Color, 4, VertexAttribPointerType.UnsignedByte, true, nameof(PaintCorner.Color));
    }

    /// <summary>Where a processor draws, the driver keeps a copy of the shader for each way of masking and mixing that a scene had.</summary>
    public void Forget()
    {
        program.Delete();
        program = MakeProgram();
    }

    public void Upload(Painting painting)
    {
        gl.BindVertexArray(vertexArray);
        IndexQuads(painting.Corners.Length / 4);
        corners.Write(painting.Corners);
    }

    /// <summary>Draws some of the uploaded stretches, up to the last one without it.</summary>
    public void Draw(Painting painting, int firstStretch, int endStretch)
    {
        if (firstStretch >= endStretch)
        {
            return;
        }

        Begin();
        for (int i = firstStretch; i < endStretch; i++)
        {
            DrawStretch(painting, i, dotSize: 0);
        }

        End();
    }

    /// <summary>
    /// Has the textures ready of what lies flat on the screen. Nobody needs those of what hangs beyond its borders, such as most of a long
    /// menu, until they come near.
    /// </summary>
    /// <param name="screen">Its size.</param>
    /// <param name="dotSize">How wide a dot of the picture is.</param>
    public void FetchNear(Painting painting, Vector2 screen, float dotSize)
    {
        for (int i = 0; i < painting.Stretches.Length; i++)
        {
            ReadOnlySpan<PaintCorner> quads = QuadsOf(painting, i);
            if (painting.Stretches[i].Look.Texture is { } texture && Touch(quads, screen, screen.X * ShareThatIsNear))
            {
                store.Prefetch(texture, SideOf(quads) / dotSize);
            }
        }
    }

    /// <summary>Draws all that was uploaded and lies flat on the screen.</summary>
    /// <inheritdoc cref="FetchNear" path="/param"/>
    public void DrawFlat(Painting painting, Vector2 screen, float dotSize)
    {
        FetchNear(painting, screen, dotSize);
        Begin();
        for (int i = 0; i < painting.Stretches.Length; i++)
        {
            if (Touch(QuadsOf(painting, i), screen, margin: 0))
            {
                DrawStretch(painting, i, dotSize);
            }
        }

        End();
    }

    private void Begin()
    {
        gl.BindVertexArray(vertexArray);
        gl.DepthMask(false);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.StencilTest);
        shaders.Forget();
        program.Use();
    }

    private void End()
    {
        gl.ColorMask(true, true, true, true);
        gl.Disable(EnableCap.StencilTest);
        gl.Enable(EnableCap.CullFace);
        gl.DepthMask(true);
    }

    private void DrawStretch(Painting painting, int stretch, float dotSize)
    {
        ReadOnlySpan<PaintCorner> quads = QuadsOf(painting, stretch);
        if (quads.Length > 0)
        {
            Prepare(painting.Stretches[stretch].Look, SideOf(quads) / dotSize);
            int first = painting.Stretches[stretch].FirstCorner;
            gl.DrawElements(PrimitiveType.Triangles, (uint)(quads.Length / 4 * 6), DrawElementsType.UnsignedInt,
                (void*)(first / 4 * 6 * sizeof(int)));
        }
    }

    private ShaderProgram MakeProgram() => new ShaderProgram(gl, "Paint.glsl").Sampler("picture", TextureSlot.Main);

    private static ReadOnlySpan<PaintCorner> QuadsOf(Painting painting, int stretch)
    {
        ReadOnlySpan<Painting.Stretch> stretches = painting.Stretches;
        int end = stretch + 1 < stretches.Length ? stretches[stretch + 1].FirstCorner : painting.Corners.Length;
        return painting.Corners[stretches[stretch].FirstCorner..end];
    }

    /// <summary>Whether any of them reaches into the screen, with so much around it.</summary>
    private static bool Touch(ReadOnlySpan<PaintCorner> quads, Vector2 screen, float margin)
    {
        for (int i = 0; i < quads.Length; i += 4)
        {
            Vector3 low = Vector3.Min(Vector3.Min(quads[i].Position, quads[i + 1].Position),
                Vector3.Min(quads[i + 2].Position, quads[i + 3].Position));
            Vector3 high = Vector3.Max(Vector3.Max(quads[i].Position, quads[i + 1].Position),
                Vector3.Max(quads[i + 2].Position, quads[i + 3].Position));
            if (high.X > -margin && high.Y > -margin && low.X < screen.X + margin && low.Y < screen.Y + margin)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>How long the side of a whole texture would be, going by the first quad.</summary>
    private static float SideOf(ReadOnlySpan<PaintCorner> quads) =>
        Vector3.Distance(quads[0].Position, quads[2].Position) / Vector2.Distance(quads[0].TexturePlace, quads[2].TexturePlace);

    /// <param name="dots">Along a side of the texture in the picture.</param>
    private void Prepare(in PaintLook look, float dots)
    {
        store.Bind(TextureSlot.Main, look.Texture == null ? store.White : store.Get(look.Texture, dots));
        Vector4 tint = Vector4.One;
        var shift = new Vector4(1, 1, 0, 0);
        if (look.Material is { } material)
        {
            tint *= material.Values.TryGetVector(TintName, out Vector4 value) ? value : Vector4.One;
            tint *= material.Values.TryGetVector(ColorName, out value) ? value : Vector4.One;
            shift = new Vector4(material.MainTextureScale, material.MainTextureOffset.X, material.MainTextureOffset.Y);
        }

        program.Set("tint", tint);
        program.Set("pictureShift", shift);
        program.Set("cutoff", look.Change == MaskChange.Keep ? look.Cutoff : Math.Max(look.Cutoff, FaintestMask));
        gl.BlendFunc(BlendingFactor.One, look.AddsLight ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha);
        gl.ColorMask(!look.IsHidden, !look.IsHidden, !look.IsHidden, !look.IsHidden);
        SetMask(look);
    }

    /// <summary>The highest bit belongs to sprite masks, the others count the levels of canvas masks.</summary>
    private void SetMask(in PaintLook look)
    {
        if (look.Change == MaskChange.OpenForSprites)
        {
            gl.StencilMask(SpriteBit);
            gl.StencilFunc(StencilFunction.Always, (int)SpriteBit, SpriteBit);
            gl.StencilOp(StencilOp.Keep, StencilOp.Replace, StencilOp.Replace);
            return;
        }

        if (look.Sprites != MaskInteraction.None)
        {
            gl.StencilMask(0);
            gl.StencilFunc(look.Sprites == MaskInteraction.VisibleInside
                ? StencilFunction.Equal : StencilFunction.Notequal, (int)SpriteBit, SpriteBit);
            return;
        }

        StencilOp change = look.Change switch
        {
            MaskChange.Raise => StencilOp.Incr,
            MaskChange.Lower => StencilOp.Decr,
            _ => StencilOp.Keep,
        };
        StencilFunction test = look.Test switch
        {
            MaskTest.WhereLevelIs => StencilFunction.Equal,
            MaskTest.WhereLevelIsNot => StencilFunction.Notequal,
            _ => StencilFunction.Always,
        };
        gl.StencilMask(LevelBits);
        gl.StencilFunc(test, look.Level, LevelBits);
        gl.StencilOp(StencilOp.Keep, change, change);
    }

    private void IndexQuads(int count)
    {
        if (count <= indexedQuads)
        {
            return;
        }

        indexedQuads = Math.Max(1024, count * 2);
        int[] all = new int[indexedQuads * 6];
        for (int i = 0; i < indexedQuads; i++)
        {
            int corner = i * 4;
            (all[i * 6], all[i * 6 + 1], all[i * 6 + 2]) = (corner, corner + 1, corner + 2);
            (all[i * 6 + 3], all[i * 6 + 4], all[i * 6 + 5]) = (corner, corner + 2, corner + 3);
        }

        fixed (int* first = all)
        {
            gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)(all.Length * sizeof(int)), first, BufferUsageARB.StaticDraw);
        }
    }

    private void Attribute(VertexSlot slot, int count, VertexAttribPointerType type, bool isShare, string field)
    {
        gl.EnableVertexAttribArray((uint)slot);
        gl.VertexAttribPointer((uint)slot, count, type, isShare, (uint)sizeof(PaintCorner), (void*)Marshal.OffsetOf<PaintCorner>(field));
    }
}
