using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>The shaders for meshes, each made when it is first needed.</summary>
internal sealed class MeshShaders(GL gl)
{
    /// <summary>Nearly every scene needs them.</summary>
    private static readonly MeshTraits[] Usual =
    [
        MeshTraits.None,
        MeshTraits.Dull,
        MeshTraits.Skinned,
        MeshTraits.DepthOnly,
        MeshTraits.Skinned | MeshTraits.DepthOnly,
        MeshTraits.Picture,
        MeshTraits.Unlit,
    ];

    /// <summary>Likely to be needed soon. Making one takes a moment, which is best taken while a scene begins.</summary>
    private static readonly MeshTraits[] Likely =
    [
        .. Usual,
        MeshTraits.Unlit | MeshTraits.Picture,
        MeshTraits.Sky,
        MeshTraits.Dissolving,
        MeshTraits.Dissolving | MeshTraits.Picture,
        MeshTraits.Dissolving | MeshTraits.Skinned,
    ];

    /// <summary>What the driver keeps for making shaders can go then.</summary>
    private const int PicturesUntilAllMade = 60;

    /// <summary>The driver makes another form of a shader whenever it is used in a new way, and tells nobody.</summary>
    private const int PicturesUntilRest = 240;

    private readonly Dictionary<(MeshTraits Traits, int Quality), ShaderProgram> programs = [];

    /// <summary>Then a shader is made quickly, but takes more than a megabyte of our own memory.</summary>
    private readonly bool drawsInSoftware = GraphicsContext.IsSoftware(gl);

    /// <summary>Used while the scene was still to come. That may have been for something that it doesn't show at once.</summary>
    private readonly HashSet<(MeshTraits Traits, bool IsSeeThrough)> promised = [];
    private ShaderProgram? current;
    private long picture;
    private long lastMade;

    public int Quality { get; set; } = Engine.Quality.High;

    /// <summary>What the scene's light asks of everything that takes light.</summary>
    public MeshTraits Light { get; set; }

    /// <summary>Another drawer has used a shader of its own.</summary>
    public void Forget() => current = null;

    public ShaderProgram Use(MeshTraits traits)
    {
        traits = WithLight(traits);
        if (!programs.TryGetValue((traits, Quality), out ShaderProgram? program))
        {
            program = Make(traits);
            lastMade = picture;
            programs.Add((traits, Quality), program);
            current = null;
        }

        if (program != current)
        {
            program.Use();
            program.LastUsed = picture;
            current = program;
        }

        return program;
    }

    /// <summary>A new picture begins.</summary>
    public void Clear()
    {
        current = null;
        bool areAllMade = ++picture == lastMade + PicturesUntilAllMade;
        if (!drawsInSoftware)
        {
            return;
        }

        if (areAllMade)
        {
            // What that frees stays in the heap until the game tidies up: the next pictures would have to fetch it back.
            gl.ReleaseShaderCompiler();
        }

        if (areAllMade || picture % PicturesUntilRest == 0)
        {
            Task.Run(ShaderCompiler.Rest);
        }
    }

    /// <summary>Another scene is to come: only what that needs is promised from now on.</summary>
    public void ForgetPromises() => promised.Clear();

    /// <summary>Keeps a shader for the scene to come, once it is made.</summary>
    /// <param name="isSeeThrough">Some drivers make another form of it then.</param>
    /// <returns>Whether nobody has asked for that before.</returns>
    public bool Promise(MeshTraits traits, bool isSeeThrough) => promised.Add((WithLight(traits), isSeeThrough));

    /// <summary>The same with all shaders that a thing may need.</summary>
    public bool Promise(Renderer renderer)
    {
        if (renderer is not (MeshRenderer or SkinnedMeshRenderer { mesh: not null } or SwarmRenderer or ParticleSystem { solid: not null }))
        {
            return false;
        }

        MeshTraits form = renderer is SkinnedMeshRenderer ? MeshTraits.Skinned : MeshBatch.IsSmallBox(renderer.Bounds) ? MeshTraits.Small : 0;
        bool isNew = false;
        foreach (Material material in renderer.MaterialArray)
        {
            var reader = new LookReader(material, renderer.Overrides);
            isNew |= Promise(reader.Traits | form, reader.Queue >= Material.TransparentQueue);
        }

        return isNew;
    }

    /// <summary>
    /// Forgets what the last picture did without and nobody was promised, if that saves more than it costs. Where lamps shine, all shaders are
    /// others than usual, and there is no room for both.
    /// </summary>
    public void ForgetUnused()
    {
        if (!drawsInSoftware)
        {
            return;
        }

        foreach (((MeshTraits Traits, int Quality) look, ShaderProgram program) in programs)
        {
            if (program.LastUsed < picture && (look.Quality != Quality || !IsNeededSoon(look.Traits)))
            {
                programs.Remove(look);
                program.Delete();
            }
        }
    }

    /// <summary>Makes one shader that nobody has asked for yet, if any is left.</summary>
    public void MakeNext()
    {
        if (drawsInSoftware)
        {
            return;
        }

        foreach (MeshTraits traits in Likely)
        {
            if (!programs.ContainsKey((WithLight(traits), Quality)))
            {
                Use(traits);
                return;
            }
        }
    }

    private bool IsNeededSoon(MeshTraits traits) =>
        promised.Contains((traits, false)) || promised.Contains((traits, true)) || (Light == 0 && Usual.Contains(traits));

    private MeshTraits WithLight(MeshTraits traits)
    {
        MeshTraits all = (traits & (MeshTraits.Unlit | MeshTraits.Sky | MeshTraits.DepthOnly)) == 0 ? traits | Light : traits;

        // Only at the lowest quality, only for lamps, and not for figures, which are counted as small anyway.
        return Quality > Engine.Quality.Low || (all & (MeshTraits.Lamps | MeshTraits.Skinned)) != MeshTraits.Lamps ? all & ~MeshTraits.Small : all;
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
            .Sampler("coverMap", TextureSlot.Cover)
            .Sampler("pattern", TextureSlot.Pattern);
    }
}
