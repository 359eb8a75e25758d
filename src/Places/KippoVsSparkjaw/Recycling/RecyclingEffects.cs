namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>What flies about in this corner.</summary>
internal static class RecyclingEffects
{
    private static readonly Mesh Bolt =
        Shapes.Cutout([new(-0.06f, -0.5f), new(0.2f, 0.1f), new(0.03f, 0.07f), new(0.1f, 0.5f), new(-0.2f, -0.08f), new(-0.03f, -0.05f)],
            0.06f, 0.015f, 1);

    /// <summary>A bag bursts: scraps of everything, and a cloud.</summary>
    public static readonly SceneObject Burst = MakeBurst();

    /// <summary>Whiffs that rise from an open bin.</summary>
    public static void MakeSmell(ParticleSystem smell)
    {
        Particles.MakePuffs(smell);
        (smell.towards, smell.spread, smell.ratePerSecond, smell.area) = (Vector3.UnitY, (0, 14), 2.2f, new Vector3(0.6f, 0, 0.3f));
        (smell.speed, smell.drag, smell.gravity, smell.lifetime, smell.size) = ((0.5f, 0.8f), 0.4f, -0.04f, (0.9f, 1.4f), (0.07f, 0.15f));
        smell.startColors = new Gradient(Bright.Lime, Bright.Cream);
    }

    /// <summary>Stars that fly up and out.</summary>
    public static void MakeSparkle(ParticleSystem sparks, Color color, int count)
    {
        (sparks.solid, sparks.SharedMaterial, sparks.facesViewer) = (EffectForms.Star, Finishes.Of(Finish.Shiny), true);
        (sparks.loops, sparks.duration, sparks.bursts) = (false, 0.1f, [new ParticleBurst(count)]);
        (sparks.towards, sparks.spread, sparks.speed, sparks.drag, sparks.gravity) = (Vector3.UnitY, (0, 55), (2, 4.5f), 2, 0.4f);
        (sparks.lifetime, sparks.size, sparks.spin) = ((0.5f, 0.9f), (0.16f, 0.32f), (-260, 260));
        sparks.startColors = new Gradient(color, Bright.White);
    }

    public static void MakeDust(ParticleSystem dust)
    {
        Particles.MakePuffs(dust);
        (dust.loops, dust.duration, dust.bursts, dust.towards, dust.spread) = (false, 0.1f, [new ParticleBurst(10)], Vector3.UnitY, (60, 85));
        (dust.radius, dust.speed, dust.lifetime, dust.size) = ((0.4f, 0.6f), (1, 2), (0.35f, 0.6f), (0.12f, 0.26f));
        dust.startColors = new Gradient(Bright.Cream, Calm.Sand);
    }

    /// <summary>Current that runs over the truck's side.</summary>
    public static void MakeShock(ParticleSystem shock)
    {
        (shock.solid, shock.SharedMaterial, shock.facesViewer, shock.isLocal) = (Bolt, Finishes.Of(Finish.Glowing), true, true);
        (shock.ratePerSecond, shock.area, shock.spread, shock.speed) = (55, new Vector3(0.2f, 1.5f, 4.6f), (0, 180), 0.2f);
        (shock.lifetime, shock.size, shock.rotation) = ((0.1f, 0.22f), (0.6f, 1.2f), (0, 360));
        shock.startColors = new Gradient(Bright.Spark, Bright.White);
    }

    private static SceneObject MakeBurst()
    {
        var burst = new SceneObject("Bag burst");
        burst.Add<ParticleSystem>(cloud =>
        {
            Particles.MakePuffs(cloud);
            (cloud.destroysItself, cloud.duration, cloud.bursts, cloud.towards, cloud.spread) =
                (true, 0.1f, [new ParticleBurst(14)], Vector3.UnitY, (0, 88));
            (cloud.speed, cloud.drag, cloud.lifetime, cloud.size) = ((1, 3.2f), 3, (0.45f, 0.9f), (0.25f, 0.55f));
            cloud.startColors = new Gradient(Bright.White, Calm.Lilac);
        });
        new SceneObject("Scraps", burst.Transform).Add<ParticleSystem>(scraps =>
        {
            Particles.MakeConfetti(scraps);
            (scraps.towards, scraps.spread, scraps.duration, scraps.bursts) = (Vector3.UnitY, (0, 70), 0.1f, [new ParticleBurst((16, 20))]);
            (scraps.speed, scraps.lifetime, scraps.size) = ((2.5f, 5.5f), (0.8f, 1.5f), (0.08f, 0.18f));
        });
        return burst;
    }
}
