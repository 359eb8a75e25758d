using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>What stands above each place, seen from straight above and blurred: the light of the sky does not get under things.</summary>
internal sealed unsafe class CoverMap(GL gl, MeshShaders shaders)
{
    /// <summary>How far around a thing its shade reaches, in the world.</summary>
    public const float Reach = 0.4f;

    private const float Strength = 0.8f;

    /// <summary>A thing whose top is so far above shades half as much.</summary>
    private const float HalfHeight = 2;

    /// <summary>A surface this little below another is not under it.</summary>
    private const float Tolerance = 0.03f;

    private readonly ShaderProgram program = new ShaderProgram(gl, "Blur.glsl").Sampler("depths", TextureSlot.Main);
    private readonly uint nothing = gl.GenVertexArray();
    private readonly Layer half = new(gl);
    private readonly Layer whole = new(gl);

    public DepthMap Map { get; } = new(gl, isCompared: false);

    public uint Texture => whole.Texture;

    /// <summary>As <see cref="ViewData.Cover"/>.</summary>
    public Vector4 Look => new(Strength, Map.Depth / HalfHeight, Reach * 0.7f, Tolerance / Map.Depth);

    public void Blur()
    {
        float reach = Reach / Map.Width;
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        shaders.Forget();
        gl.BindVertexArray(nothing);
        gl.Enable(EnableCap.ScissorTest);
        Draw(Map.Texture, half, new Vector4(reach, 0, 0, 0));
        Draw(half.Texture, whole, new Vector4(0, reach, 0, 0));
        gl.Disable(EnableCap.ScissorTest);
        gl.Enable(EnableCap.CullFace);
        gl.Enable(EnableCap.DepthTest);
    }

    private void Draw(uint from, Layer to, Vector4 reach)
    {
        to.Begin(Map.Size);
        gl.BindTexture(TextureTarget.Texture2D, from);
        program.Use();
        program.Set("reach", reach);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    private sealed class Layer(GL gl)
    {
        private readonly uint frame = gl.GenFramebuffer();
        private int size;

        public uint Texture { get; } = gl.GenTexture();

        public void Begin(int wanted)
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
            if (size != wanted)
            {
                size = wanted;
                gl.BindTexture(TextureTarget.Texture2D, Texture);
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.RG16, (uint)size, (uint)size, 0, PixelFormat.RG, PixelType.Float, null);
                GpuTexture.SetFilters(gl, isSmooth: true, repeats: false, hasMipmaps: false);
                gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Texture, 0);

                // Whatever lies beyond the map reads its border. Nothing stands above that, nor is anything ever drawn there.
                gl.Disable(EnableCap.ScissorTest);
                gl.ClearColor(1, 0, 0, 1);
                gl.Clear(ClearBufferMask.ColorBufferBit);
                gl.Enable(EnableCap.ScissorTest);
            }

            gl.Viewport(0, 0, (uint)size, (uint)size);
            gl.Scissor(1, 1, (uint)size - 2, (uint)size - 2);
        }
    }
}
