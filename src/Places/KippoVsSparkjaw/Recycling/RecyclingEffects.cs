/*
 * Sets up the particle effects of the corner. Most methods take a ParticleSystem that the caller
 * has made and only fill in its settings, which is why SortingBins can hand them to AddParticles
 * for smell, dust and sparkles. MakeBurst differs: it builds an object with two systems, once, and
 * Burst keeps it for all who use it.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>What flies about in this corner.</summary>
internal static class RecyclingEffects
{
    /// <summary>
    /// Six corners of a zigzag, one unit tall from -0.5 to 0.5 around its middle, so a size given
    /// in MakeShock reads as the height of a bolt.
    /// </summary>
    private static readonly Mesh Bolt =
        Shapes.Cutout([new(-0.06f, -0.5f), new(0.2f, 0.1f), new(0.03f, 0.07f), new(0.1f, 0.5f), new(-0.2f, -0.08f), new(-0.03f, -0.05f)],
            0.06f, 0.015f, 1);

    /// <summary>A bag bursts: scraps of everything, and a cloud.</summary>
    public static readonly SceneObject Burst = MakeBurst();

    /// <summary>Whiffs that rise from an open bin.</summary>
    public static void MakeSmell(ParticleSystem smell)
    {
        // The common puff settings come first, so that the lines below have the last word.
        Particles.MakePuffs(smell);
        smell.towards = Vector3.UnitY;
        smell.spread = (0, 14);
        // With lives of 0.9 to 1.4 seconds, about two or three whiffs are in the air at once (2.2
        // * 0.9 = 2, 2.2 * 1.4 = 3.1).
        smell.ratePerSecond = 2.2f;
        smell.area = new Vector3(0.6f, 0, 0.3f);
        smell.speed = (0.5f, 0.8f);
        smell.drag = 0.4f;
        // Below zero, so it lifts the whiffs while the drag slows them.
        smell.gravity = -0.04f;
        smell.lifetime = (0.9f, 1.4f);
        smell.size = (0.07f, 0.15f);
        smell.startColors = new Gradient(Bright.Lime, Bright.Cream);
    }

    /// <summary>Stars that fly up and out.</summary>
    public static void MakeSparkle(ParticleSystem sparks, Color color, int count)
    {
        (sparks.solid, sparks.SharedMaterial, sparks.facesViewer) = (EffectForms.Star, Finishes.Of(Finish.Shiny), true);
        (sparks.loops, sparks.duration, sparks.bursts) = (false, 0.1f, [new ParticleBurst(count)]);
        sparks.towards = Vector3.UnitY;
        sparks.spread = (0, 55);
        sparks.speed = (2, 4.5f);
        sparks.drag = 2;
        sparks.gravity = 0.4f;
        (sparks.lifetime, sparks.size, sparks.spin) = ((0.5f, 0.9f), (0.16f, 0.32f), (-260, 260));
        sparks.startColors = new Gradient(color, Bright.White);
    }

    /// <summary>
    /// One burst of ten puffs that creeps outwards: 60 to 85 degrees from straight up is only 5 to
    /// 30 degrees above the ground.
    /// </summary>
    public static void MakeDust(ParticleSystem dust)
    {
        Particles.MakePuffs(dust);
        dust.loops = false;
        dust.duration = 0.1f;
        dust.bursts = [new ParticleBurst(10)];
        dust.towards = Vector3.UnitY;
        dust.spread = (60, 85);
        dust.radius = (0.4f, 0.6f);
        dust.speed = (1, 2);
        dust.lifetime = (0.35f, 0.6f);
        dust.size = (0.12f, 0.26f);
        dust.startColors = new Gradient(Bright.Cream, Calm.Sand);
    }

    /// <summary>Current that runs over the truck's side.</summary>
    public static void MakeShock(ParticleSystem shock)
    {
        shock.solid = Bolt;
        shock.SharedMaterial = Finishes.Of(Finish.Glowing);
        shock.facesViewer = true;
        shock.isLocal = true;
        // Bolts live so briefly that this many are needed: 55 * 0.1 to 55 * 0.22 gives about 6 to
        // 12 at once.
        shock.ratePerSecond = 55;
        // Thin in x and long in z, as the side of the truck lies along z.
        shock.area = new Vector3(0.2f, 1.5f, 4.6f);
        shock.spread = (0, 180);
        shock.speed = 0.2f;
        (shock.lifetime, shock.size, shock.rotation) = ((0.1f, 0.22f), (0.6f, 1.2f), (0, 360));
        shock.startColors = new Gradient(Bright.Spark, Bright.White);
    }

    private static SceneObject MakeBurst()
    {
        var burst = new SceneObject("Bag burst");
        burst.Add<ParticleSystem>(cloud =>
        {
            Particles.MakePuffs(cloud);
            cloud.destroysItself = true;
            cloud.duration = 0.1f;
            cloud.bursts = [new ParticleBurst(14)];
            cloud.towards = Vector3.UnitY;
            cloud.spread = (0, 88);
            cloud.speed = (1, 3.2f);
            cloud.drag = 3;
            cloud.lifetime = (0.45f, 0.9f);
            cloud.size = (0.25f, 0.55f);
            cloud.startColors = new Gradient(Bright.White, Calm.Lilac);
        });
        // A child of the cloud, so both burst from one spot. The scraps live up to 1.5 seconds,
        // the cloud's puffs 0.9 at most.
        new SceneObject("Scraps", burst.Transform).Add<ParticleSystem>(scraps =>
        {
            Particles.MakeConfetti(scraps);
            scraps.towards = Vector3.UnitY;
            scraps.spread = (0, 70);
            scraps.duration = 0.1f;
            scraps.bursts = [new ParticleBurst((16, 20))];
            (scraps.speed, scraps.lifetime, scraps.size) = ((2.5f, 5.5f), (0.8f, 1.5f), (0.08f, 0.18f));
        });
        return burst;
    }
}
