/*
 * Builds the smoke that goes with the villain. The fuse and exit smoke are templates from Make,
 * which sets what they share and then lets each one set its own values. The smoke of the hat is
 * instead attached to the actor for good and switched by a trait: AddTo ties the Smoulder
 * behaviour to Traits.Smouldering, and that trait to the particles.
 */
using Bravonauts.Behaviours;
using Bravonauts.Older;

namespace Bravonauts.Places.Funfair;

/// <summary>Wherever Cacklor is, something smokes.</summary>
internal static class VillainSmoke
{
    public static readonly BehaviourDescriptor Smoulder = Can.Do("Smoulder");

    /// <summary>Out of a burning fuse.</summary>
    public static SceneObject OfFuse() => Make("Smoke of the fuse", static smoke =>
    {
        smoke.loops = true;
        // It stays still when enabled, so whoever uses it has to start it.
        smoke.playsOnEnable = false;
        smoke.ratePerSecond = 16;
        smoke.ratePerUnit = 4;
        smoke.speed = (0.2f, 0.5f);
        smoke.lifetime = (0.6f, 1.1f);
        smoke.size = (0.1f, 0.26f);
        smoke.drag = 1;
    });

    /// <summary>Grows until nobody sees who stands in it.</summary>
    public static SceneObject OfExit() => Make("Smoke of the last pumpkin", static smoke =>
    {
        (smoke.duration, smoke.ratePerSecond, smoke.bursts) =
            (2.3f, 26, [new ParticleBurst(8), new ParticleBurst(16, At: 1.9f), new ParticleBurst(16, At: 2.2f)]);
        // Both later bursts, at 1.9 and 2.2, have to stay within the duration of 2.3 to be seen.
        smoke.spread = (0, 60);
        smoke.radius = (0, 0.6f);
        smoke.speed = (0.8f, 2.6f);
        smoke.drag = 2;
        (smoke.lifetime, smoke.size) = ((0.8f, 1.4f), (0.35f, 0.9f));
    });

    /// <summary>Lets the beaten one smoke from the hat as long as he can't go yet.</summary>
    public static void AddTo(MonoActor cacklor, Dashboard dashboard)
    {
        ParticleSystem smoke = cacklor.SceneObject.AddParticles("Smoke of the hat", new Vector3(0, 1.7f, 0), static smoke =>
        {
            // Make is not used here, as its smoke destroys itself, and this one has to be there
            // for the next time.
            Particles.MakePuffs(smoke);
            (smoke.ratePerSecond, smoke.towards, smoke.gravity) = (7, Vector3.UnitY, -0.1f);
            smoke.speed = (0.4f, 0.8f);
            smoke.lifetime = (0.7f, 1.2f);
            smoke.size = (0.14f, 0.3f);
            smoke.drag = 1;
            smoke.startColors = Grey;
        });
        cacklor.SceneObject.Add<TraitBasedParticleActivator>(it => it.mappings.Add(new() { trait = Traits.Smouldering, particles = [smoke] }));
        // The tags come from Smoulder itself, so that descriptor and behaviour can't drift apart.
        dashboard.actorBehaviourGroups.Add(new ActorTraitBehavioursGroupVo
        {
            actorTrait = Traits.Cacklor,
            behaviours = [new SimpleTraitBehaviourSo { Tags = Smoulder.mustHaves, traits = [Traits.Smouldering] }],
        });
    }

    private static Gradient Grey => new(Color.FromHex("F0F2F8"), Color.FromHex("B4BACC"));

    private static SceneObject Make(string name, Action<ParticleSystem> author)
    {
        var template = new SceneObject(name);
        template.Add<ParticleSystem>(smoke =>
        {
            Particles.MakePuffs(smoke);
            smoke.destroysItself = true;
            smoke.towards = Vector3.UnitY;
            smoke.gravity = -0.12f;
            smoke.startColors = Grey;
            // Comes last, so that each kind can override the shared values above.
            author(smoke);
        });
        return template;
    }
}
