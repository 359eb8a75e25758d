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
            jet.destroysItself = true;
            jet.Stop();
        }

        Stage.Run(5);
        Assert.All(effects, effect => Assert.True(effect.IsDestroyed, effect.SceneObject.Name));
    }
}
