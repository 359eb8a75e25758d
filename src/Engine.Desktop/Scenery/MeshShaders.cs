using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The shaders for meshes, each made when it is first needed.</summary>
internal sealed class MeshShaders(GL gl)
{
    private readonly Dictionary<(MeshTraits Traits, int Quality), ShaderProgram> programs = [];
    private ShaderProgram? current;

    public int Quality { get; set; } = Engine.Quality.High;

    /// <summary>Another drawer has used a shader of its own.</summary>
    public void Forget() => current = null;

    public ShaderProgram Use(MeshTraits traits)
    {
        if (!programs.TryGetValue((traits, Quality), out ShaderProgram? program))
        {
            program = Make(traits);
            programs.Add((traits, Quality), program);
            current = null;
        }

        if (program != current)
        {
            program.Use();
            current = program;
        }

        return program;
    }

    private ShaderProgram Make(MeshTraits traits)
    {
        List<string> switches = [$"QUALITY {Quality}"];
        foreach (MeshTraits trait in Enum.GetValues<MeshTraits>())
        {
            if (trait != MeshTraits.None && traits.HasFlag(trait))
            {
                switches.Add(trait.ToString());
            }
        }

        return new ShaderProgram(gl, "Mesh.glsl", CollectionsMarshal.AsSpan(switches))
            .Sampler("picture", TextureSlot.Main)
            .Sampler("bumps", TextureSlot.Bumps)
            .Sampler("bakedShadow", TextureSlot.BakedShadow)
            .Sampler("sunMap", TextureSlot.Sun)
            .Sampler("coverMap", TextureSlot.Cover);
    }
}
