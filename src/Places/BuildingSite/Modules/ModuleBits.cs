/*
 * Bits of brick fly in a module's own two colours where it ends. ModuleBits makes one plain
 * particle system and one for each paint, and ModuleKit hands these same systems to the storeys
 * and roofs it makes. The component waits after its start, compares the colours of its two brick
 * materials with the mappings, and gives the chosen system to the BuildingModule on the same
 * object.
 */
using Bravonauts.BrickBuilding;
using quillory;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>What flies about where a module has burst, in its colours.</summary>
internal static class ModuleBits
{
    public static readonly ParticleSystem Plain = Make(Bright.White, SiteLook.Concrete);

    /// <summary>
    /// Built from the paints themselves, so a paint added to ModuleLooks.Paints gets its bits
    /// without a change here.
    /// </summary>
    public static readonly List<ColorParticleFromBrickColors.ColorToParticleMapping> Mappings =
        [.. ModuleLooks.Paints.Select(static paint =>
            new ColorParticleFromBrickColors.ColorToParticleMapping { baseColor = paint.Wall, altColor = paint.Trim,
                particleSystem = Make(paint.Wall, paint.Trim) })];

    private static ParticleSystem Make(Color wall, Color trim)
    {
        ParticleSystem bits = Particles.Morsels(Utils.ToHex(wall), Utils.ToHex(trim)).Get<ParticleSystem>()!;
        bits.bursts = [new ParticleBurst((16, 22))];
        (bits.radius, bits.speed, bits.size) = ((0.1f, 0.5f), (2, 5), (0.1f, 0.28f));
        return bits;
    }
}

/// <summary>Chooses the bits that fly about where a module ends by the colours of its bricks.</summary>
public sealed class ColorParticleFromBrickColors : Component
{
    private const float SecondsUntilPainted = 0.5f;

    [Required] public ZorbelBrickMaterial? baseColorObject;
    [Required] public ZorbelBrickMaterial? altColorObject;

    /// <summary>For all other colours.</summary>
    public ParticleSystem? defaultParticle;

    /// <summary>The first that fits counts.</summary>
    public List<ColorToParticleMapping> mappings = [];

    /// <summary>
    /// The colours are read once: a module painted anew after that keeps its earlier bits.
    /// </summary>
    protected override void OnStart() => After.Seconds(SecondsUntilPainted).Subscribe(_ => Choose()).AddTo(this);

    private void Choose()
    {
        // Both colours must be equal, not just alike: the right wall with another trim falls
        // through to defaultParticle.
        ColorToParticleMapping? fitting =
            mappings.Find(mapping => mapping.baseColor == baseColorObject!.Color && mapping.altColor == altColorObject!.Color);
        Get<BuildingModule>()!.AssignNewDestructionParticle(fitting == null ? defaultParticle : fitting.particleSystem);
    }

    [Authored]
    public sealed class ColorToParticleMapping
    {
        public Color baseColor;
        public Color altColor;
        public ParticleSystem? particleSystem;
    }
}
