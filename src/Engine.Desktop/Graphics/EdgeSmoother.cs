using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>
/// Smooths the edges of a picture once it is drawn. To look at each dot several times while drawing makes better edges, but
/// takes a processor several times the work and the memory.
/// </summary>
internal sealed class EdgeSmoother(GL gl)
{
    private readonly ShaderProgram program = new ShaderProgram(gl, "Smooth.glsl").Sampler("picture", TextureSlot.Main);
    private readonly uint nothing = gl.GenVertexArray();

    /// <summary>Draws a picture into a part of the window, stretched if need be.</summary>
    public void Show(uint texture, in PictureFrame frame)
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(frame.Left, frame.Bottom, (uint)frame.Width, (uint)frame.Height);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
        gl.ActiveTexture(TextureUnit.Texture0 + (int)TextureSlot.Main);
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.BindVertexArray(nothing);
        program.Use();
        program.Set("frame", new Vector4(frame.Left, frame.Bottom, frame.Width, frame.Height));
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }
}
