namespace Bravonauts.Places.BuildingSite;

/// <summary>Sand that flies. All of them end by themselves.</summary>
internal static class SandEffects
{
    private static readonly Gradient Colors = new(Color.FromHex("FBE2AC"), Color.FromHex("D9A863"));

    /// <summary>Something has burst into sand, or out of it.</summary>
    public static readonly SceneObject Burst = Template("Sand burst", sand =>
    {
        sand.bursts = [new ParticleBurst((24, 28))];
        sand.spread = (15, 85);
        sand.radius = (0.2f, 0.6f);
        sand.speed = (2, 5.5f);
        sand.gravity = 0.35f;
        sand.lifetime = (0.5f, 1);
        sand.size = (0.24f, 0.62f);
    });

    /// <summary>Little fountains, as long as the ground shakes.</summary>
    public static readonly SceneObject Fountains = Template("Sand fountains", sand =>
    {
        sand.duration = SandCorner.SecondsOfQuake;
        sand.ratePerSecond = 38;
        sand.spread = (0, 16);
        sand.radius = (0.3f, 1.5f);
        sand.speed = (3, 7);
        sand.gravity = 0.8f;
        sand.drag = 1.4f;
        sand.lifetime = (0.6f, 1);
        sand.size = (0.12f, 0.34f);
    });

    /// <summary>Of a hit: clods that bounce over the ground.</summary>
    public static readonly SceneObject Clods = Few(Particles.Morsels("F4CD84", "E2B46C", "CF9A55", "CF4B3A"));

    /// <summary>What is left of a boulder that has hit.</summary>
    public static readonly SceneObject Stones = Few(Particles.Morsels("A9B4CC", "C4CDE0", "8A95B2"));

    private static SceneObject Few(SceneObject pieces)
    {
        ParticleSystem system = pieces.Get<ParticleSystem>()!;
        (system.bursts, system.size, system.speed) = ([new ParticleBurst((14, 18))], (0.1f, 0.3f), (2.5f, 6));
        return pieces;
    }

    private static SceneObject Template(string name, Action<ParticleSystem> author)
    {
        var template = new SceneObject(name);
        template.Add<ParticleSystem>(sand =>
        {
            Particles.MakePuffs(sand);
            sand.duration = 0.1f;
            sand.towards = Vector3.UnitY;
            sand.startColors = Colors;
            sand.destroysItself = true;
            author(sand);
        });
        return template;
    }
}
