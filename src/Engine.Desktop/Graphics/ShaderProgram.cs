using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A vertex and a fragment shader that run together.</summary>
internal sealed unsafe class ShaderProgram
{
    private readonly GL gl;
    private readonly uint program;
    private readonly Dictionary<string, int> places = [];

    /// <param name="file">Holds both shaders, told apart by VERTEX and FRAGMENT.</param>
    /// <param name="switches">Names that the file tests with #ifdef.</param>
    public ShaderProgram(GL gl, string file, params ReadOnlySpan<string> switches)
    {
        this.gl = gl;
        uint vertex = Compile(ShaderType.VertexShader, ShaderText.Read(file, "VERTEX", switches), file);
        uint fragment = Compile(ShaderType.FragmentShader, ShaderText.Read(file, "FRAGMENT", switches), file);
        if (GraphicsContext.IsSoftware(gl))
        {
            // The driver spreads each shader thinly over a megabyte. The rest takes no room where memory is fresh.
            NativeHeap.TrimBeforeScattering();
        }

        program = gl.CreateProgram();
        gl.AttachShader(program, vertex);
        gl.AttachShader(program, fragment);
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
        {
            throw new GraphicsException($"Shader {file} does not link: {gl.GetProgramInfoLog(program)}");
        }

        // What is still attached stays in memory.
        gl.DetachShader(program, vertex);
        gl.DetachShader(program, fragment);
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        Join("View", ViewBuffer.BindingPoint);
        Join("Bones", BoneBuffer.BindingPoint);
    }

    /// <summary>The picture in which it was last used, for whoever counts them.</summary>
    public long LastUsed { get; set; }

    public void Use() => gl.UseProgram(program);

    /// <summary>It can't be used any more.</summary>
    public void Delete() => gl.DeleteProgram(program);

    /// <summary>Tells a sampler which texture unit it reads. The program must be in use.</summary>
    public ShaderProgram Sampler(string name, TextureSlot slot)
    {
        Use();
        gl.Uniform1(PlaceOf(name), (int)slot);
        return this;
    }

    public void Set(string name, uint value) => gl.Uniform1(PlaceOf(name), value);

    public void Set(string name, float value) => gl.Uniform1(PlaceOf(name), value);

    public void Set(string name, in Vector4 value) => gl.Uniform4(PlaceOf(name), value.X, value.Y, value.Z, value.W);

    public void Set(string name, Matrix4x4 value) => gl.UniformMatrix4(PlaceOf(name), 1, false, (float*)&value);

    private void Join(string block, uint bindingPoint)
    {
        uint index = gl.GetUniformBlockIndex(program, block);
        if (index != uint.MaxValue)
        {
            gl.UniformBlockBinding(program, index, bindingPoint);
        }
    }

    private int PlaceOf(string name)
    {
        if (!places.TryGetValue(name, out int place))
        {
            place = gl.GetUniformLocation(program, name);
            places.Add(name, place);
        }

        return place;
    }

    private uint Compile(ShaderType type, string text, string file)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
        {
            throw new GraphicsException($"Shader {file} does not compile: {gl.GetShaderInfoLog(shader)}");
        }

        return shader;
    }
}

/// <summary>The texture units and what lies on them.</summary>
internal enum TextureSlot
{
    Main,
    Bumps,
    BakedShadow,
    Sun,
    Cover,
    Pattern,
}
