/*
 * Makes the particle systems of the maze: dust, sparks, smoke and confetti. Each goes through Add,
 * which puts a ParticleImage into the given parent, sets common defaults and then lets the
 * caller's settings override them. Nothing flies by itself: whoever receives a system has to play
 * it, and the smoke, which loops, has to be stopped as well.
 */
using System.Numerics;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.Kits;

/// <summary>What flies about in a maze. All measures are units of its canvas.</summary>
internal static class MazeParticles
{
    private const float Fall = 90;
    /// <summary>
    /// Share of life against share of size. A speck of size 50 starts at 20, is full after 30% of
    /// its life and shrinks to nothing, so it doesn't vanish at a blow.
    /// </summary>
    private static readonly Curve Swell = Curve.Through((0, 0.4f), (0.3f, 1), (1, 0));

    /// <summary>Rolls away to both sides of whoever lands.</summary>
    public static ParticleSystem AddDust(UIRect parent, Vector2 place) => Add(parent, "Dust", place, static dust =>
    {
        (dust.SharedMaterial, dust.bursts, dust.drag) = (EffectPictures.Dot, [new ParticleBurst((12, 14))], 2.5f);
        (dust.area, dust.spread, dust.speed) = (new Vector3(190, 10, 0), (40, 85), (120, 330));
        (dust.lifetime, dust.size, dust.sizeOverLife) = ((0.4f, 0.75f), (34, 74), Swell);
        dust.startColors = new Gradient(Color.FromHex("FFF6E4"), Color.FromHex("E4D4B4"));
    });

    /// <summary>
    /// A spread from 0 to 180 around straight up means in all directions.
    /// </summary>
    public static ParticleSystem AddSparks(UIRect parent) => Add(parent, "Sparks", default, static sparks =>
    {
        (sparks.SharedMaterial, sparks.bursts, sparks.spin) = (EffectPictures.Star, [new ParticleBurst(12)], (-200, 200));
        (sparks.spread, sparks.speed, sparks.drag) = ((0, 180), (200, 420), 2);
        (sparks.lifetime, sparks.size, sparks.sizeOverLife) = ((0.45f, 0.8f), (26, 54), Swell);
        sparks.startColors = new Gradient(Color.White, Color.FromHex("FFE27A"));
    });

    /// <summary>Wells up in the middle, behind the star, until it is stopped.</summary>
    public static ParticleSystem AddSmoke(UIRect parent) => Add(parent, "Smoke", default, static smoke =>
    {
        smoke.SharedMaterial = EffectPictures.Soft;
        smoke.loops = true;
        // With lives of 1 to 1.8 seconds, about 26 × 1.4 = 36 puffs are in the air at a time.
        smoke.ratePerSecond = 26;
        smoke.drag = 0.8f;
        (smoke.spread, smoke.radius, smoke.speed) = ((0, 180), (0, 120), (90, 260));
        (smoke.lifetime, smoke.size, smoke.sizeOverLife) = ((1, 1.8f), (150, 330), Swell);
        smoke.startColors = new Gradient(Color.White.WithAlpha(0.8f), Color.FromHex("FFE9B8").WithAlpha(0.8f));
    });

    /// <summary>From both lower corners of the picture.</summary>
    public static List<ParticleSystem> AddConfetti(UIRect parent) => [.. new[] { -1, 1 }.Select(side => Add(parent, "Confetti", default, flakes =>
    {
        UIRect corner = flakes.Get<UIRect>()!;
        // Side -1 is the left corner and 1 the right. The direction takes the opposite sign, so
        // both throw inwards, about 29 degrees off upright before the spread.
        corner.AnchorMin = corner.AnchorMax = new Vector2(side < 0 ? 0 : 1, 0);
        (flakes.SharedMaterial, flakes.bursts) = (EffectPictures.Square, [new ParticleBurst(50), new ParticleBurst(30, 0.4f)]);
        (flakes.towards, flakes.spread, flakes.speed) = (new Vector3(-side * 0.55f, 1, 0), (0, 24), (900, 1900));
        (flakes.gravity, flakes.drag, flakes.spin) = (Fall, 0.7f, (-400, 400));
        (flakes.lifetime, flakes.size) = ((2, 3.2f), (22, 40));
        flakes.startColors = Particles.Party;
    }))];

    private static ParticleSystem Add(UIRect parent, string name, Vector2 place, Action<ParticleSystem> author)
    {
        ParticleImage image = parent.AddElement<ParticleImage>(name, default, place);
        return image.SceneObject.Add<ParticleSystem>(it =>
        {
            (it.playsOnEnable, it.towards) = (false, Vector3.UnitY);
            // Runs after the defaults, so that confetti can replace the upward direction.
            author(it);
        });
    }
}
