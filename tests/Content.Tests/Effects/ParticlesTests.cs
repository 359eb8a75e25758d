/*
 * Spawns the particle effects held in the public fields of Content.Effects.Particles and checks
 * how they behave while the stage runs. The templates are gathered by reflection, so a new effect
 * field joins both tests without a change here. The first test runs the effects together and wants
 * particles early and no object later; the second takes them one after another and looks at mean
 * velocities.
 */
namespace Bravonauts.Content.Tests.Effects;

public sealed class ParticlesTests : StageTest
{
    [Fact]
    public void Every_effect_is_seen_at_once_and_cleans_up_after_itself()
    {
        SceneObject[] templates = typeof(Content.Effects.Particles).GetFields().Select(member => member.GetValue(null))
            .OfType<SceneObject>().ToArray();
        ParticleSystem[] effects = Array.ConvertAll(templates, template => template.Spawn(Vector3.Zero, Quaternion.Identity).Get<ParticleSystem>()!);

        Stage.Run(0.15f);
        Assert.All(effects, effect => Assert.True(effect.Count > 0, effect.SceneObject.Name));

        // Jets run until they are stopped.
        foreach (ParticleSystem jet in effects.Where(effect => effect.loops))
        {
            // Set before the stop, since a looping effect has no end of its own and the last
            // assertion wants it destroyed too.
            jet.destroysItself = true;
            jet.Stop();
        }

        Stage.Run(5);
        Assert.All(effects, effect => Assert.True(effect.IsDestroyed, effect.SceneObject.Name));
    }

    [Fact]
    public void Every_effect_comes_out_upwards_or_along_its_jet_and_drops_fall_while_bubbles_rise()
    {
        SceneObject[] rising = [Content.Effects.Particles.Smoke, Content.Effects.Particles.Hearts, Content.Effects.Particles.Notes,
            Content.Effects.Particles.Bubbles, Content.Effects.Particles.SleepPuff];
        SceneObject[] falling = [Content.Effects.Particles.Confetti, Content.Effects.Particles.Crumbs, Content.Effects.Particles.Splash,
            Content.Effects.Particles.WaterJet, Content.Effects.Particles.PaintSplash, Content.Effects.Particles.PumpkinSplat];
        foreach (SceneObject template in typeof(Content.Effects.Particles).GetFields().Select(member => member.GetValue(null)).OfType<SceneObject>())
        {
            ParticleSystem effect = template.Spawn(new Vector3(0, 5, 0), Quaternion.Identity).Get<ParticleSystem>()!;
            Assert.True(Happens(() => effect.Count > 0, within: 0.3f));
            // Measured as soon as there are particles. A positive dot product below means less
            // than 90 degrees off the intended way: (1, 2, 0) against (0, 1, 0) gives 2 and
            // passes.
            Vector3 way = Mean(effect, static particle => particle.Velocity);

            // Some burst to all sides.
            Assert.True(effect.spread.Most > 120 || Vector3.Dot(way, effect.towards) > 0, $"{template.Name} comes out to {way}.");

            // Waiting lets time pass, but a template in neither list skips both waits, because the
            // conditions are cut short.
            Assert.True(!falling.Contains(template) || Happens(() => effect.Count > 0 && IsSinking(), within: 1), $"{template.Name} rises.");
            Assert.False(rising.Contains(template) && Happens(() => effect.Count > 0 && IsSinking(), within: 0.5f), $"{template.Name} sinks.");
            effect.SceneObject.DestroyNow();

            bool IsSinking() => Mean(effect, static particle => particle.Velocity).Y < 0;
        }

        // Divides by the number of particles, hence the Count > 0 that callers test first: with
        // none, 0 / 0 would give NaN.
        static Vector3 Mean(ParticleSystem effect, Func<Particle, Vector3> what) =>
            effect.Particles.ToArray().Aggregate(Vector3.Zero, (sum, particle) => sum + what(particle)) / effect.Count;
    }
}
