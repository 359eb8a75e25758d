using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Fills what no mesh covers with the sky's two colours.</summary>
internal sealed class SkyDrawer(GL gl, MeshShaders shaders)
{
    private readonly uint nothing = gl.GenVertexArray();

    /// <summary>Few places have such a sky.</summary>
    private ShaderProgram? program;

    public void Draw(Matrix4x4 toClip)
    {
        Matrix4x4.Invert(toClip, out Matrix4x4 fromClip);
        shaders.Forget();
        program ??= new ShaderProgram(gl, "Sky.glsl");
        program.Use();
        program.Set("fromClip", fromClip);
        gl.BindVertexArray(nothing);
        gl.FrontFace(FrontFaceDirection.CW);
        gl.DepthMask(false);
        gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        gl.DepthMask(true);
    }
}
