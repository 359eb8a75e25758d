/*
 * Builds the particle systems that the space targets use as templates. Each is made once, when the
 * static fields are initialised, and is then shared by all who refer to it, so a change to one
 * shows everywhere. Make sets what they have in common, and the callback adds the rest.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>What sparkles out there.</summary>
internal static class SpaceEffects
{
    /// <summary>A ball of coloured stars.</summary>
    public static readonly ParticleSystem Firework = Make("Firework", stars =>
    {
        (stars.SharedMaterial, stars.addsLight) = (EffectPictures.Star, false);
        (stars.maximum, stars.bursts) = (90, [new ParticleBurst(70)]);
        stars.spread = (0, 180);
        stars.speed = (4, 9);
        stars.drag = 2.2f;
        // Only these stars sink a little; the other effects here have no gravity.
        stars.gravity = 0.12f;
        (stars.lifetime, stars.size) = ((0.7f, 1.5f), (0.3f, 0.7f));
        stars.startColors = new Gradient(StationLook.Sunshine, Bright.Pink);
    });

    /// <summary>Where a bolt hits.</summary>
    public static readonly ParticleSystem Chips = Make("Chips", chips =>
    {
        // The maximum of 24 is less than two full bursts, which would be 28.
        chips.SharedMaterial = EffectPictures.Dot;
        (chips.maximum, chips.bursts) = (24, [new ParticleBurst(14)]);
        chips.spread = (0, 180);
        chips.speed = (2, 6);
        chips.drag = 2;
        chips.gravity = 0;
        (chips.lifetime, chips.size) = ((0.3f, 0.7f), (0.1f, 0.32f));
        chips.startColors = new Gradient(Color.FromHex("FFF0D0"), Color.FromHex("FFB45C"));
    });

    /// <summary>For what lights up when it is first hit.</summary>
    public static readonly ParticleSystem Sparkles = Make("Space sparkles", sparkles =>
    {
        (sparkles.SharedMaterial, sparkles.addsLight) = (EffectPictures.Twinkle, true);
        (sparkles.maximum, sparkles.bursts) = (40, [new ParticleBurst(26)]);
        sparkles.spread = (0, 180);
        sparkles.speed = (1, 5);
        sparkles.drag = 2;
        sparkles.gravity = 0;
        sparkles.radius = (0.4f, 1.4f);
        (sparkles.lifetime, sparkles.size) = ((0.5f, 1.2f), (0.4f, 1));
        sparkles.startColors = new Gradient(Color.White, Color.FromHex("FFE27A"));
    });

    private static ParticleSystem Make(string name, Action<ParticleSystem> author)
    {
        // With a rate of 0 nothing flows steadily, so an effect without bursts would show nothing.
        return new SceneObject(name).Add<ParticleSystem>(system =>
        {
            (system.duration, system.ratePerSecond) = (0.1f, 0);
            // Runs after the common values, so an effect can replace them.
            author(system);
        });
    }
}
