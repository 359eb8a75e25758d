using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Cast;

/// <summary>How each hero comes down from high up. From a stool all fall alike.</summary>
public static class HeroicFalls
{
    /// <summary>Happens each time that Thudd has made his hole.</summary>
    public static readonly SceneEvent SmashLanded = new() { Name = "Thudd came down" };

    private static readonly List<ScriptableBehaviourTag> OwnWay = Abilities.Tags("Fall", "FromHigh", "Air");

    public static readonly IReadOnlyList<ActorTraitBehavioursGroupVo> Groups =
    [
        // On a line of yarn, and up again for the fun of it.
        For(Traits.Kippo, new EphemeralWebFlipFallSo { Tags = OwnWay, fallingTrait = Traits.InStunt }),

        // Spinning, and down with a flourish.
        For(Traits.Twirlo, new EphemeralStealthFlipFallBehaviourSo
        {
            Tags = OwnWay,
            fallSpeed = 5.5f,
            fallingTrait = Traits.InStunt,
            flipAnimation = Stunts.Whirl.Trigger,
            landAnimation = LineTricks.FlipLanding.Trigger,
            landSoundGroup = "sfx_appear",
            groundHitParticlePrefab = Particles.DustPuff.Get<ParticleSystem>(),
            powerFlashParticlePrefab = Particles.Sparkle.Get<ParticleSystem>(),
        }),

        // In a spiral, like a kite that has been let go.
        For(Traits.Driftwing, new TargetedEphemeralGlideFallToBehaviourSo
        {
            Tags = OwnWay,
            flyingTrait = Traits.InStunt,
            jumpAnimTrigger = Leaps.TouchDown.Trigger,
            glideSoundId = SoundIds.Whee,
        }),

        For(Traits.Thudd, Smash()),

        // Her skirt is a parachute.
        For(Traits.Zuvia, new EphemeralFallBehaviourSo
        {
            Tags = OwnWay,
            fallSpeed = 3.4f,
            isLinear = true,
            fallingTrait = Traits.InStunt,
            landAnimation = Leaps.Land.Trigger,
            optionalFallSoundIds = [SoundIds.Whee],
            oofSoundId = SoundIds.Happy,
        }),

        // Flat on the tummy. What paint he had is on the lawn.
        For(Traits.Pintor, new EphemeralSmashFallBehaviourSo
        {
            Tags = OwnWay,
            fallSpeed = 8,
            fallingTrait = Traits.InStunt,
            landAnimation = Stunts.Splat.Trigger,
            optionalFallSoundIds = [SoundIds.LongWayDown],
            impactSoundGroup = "sfx_splat",
            impactParticles = Particles.PaintSplash.Get<ParticleSystem>(),
        }),

        For(Traits.Hummera, Hover(3.2f)),
        For(Traits.Voltan, Hover(4.2f, Flyers.Steam)),
    ];

    /// <summary>Makes a hole, nearly.</summary>
    /// <param name="dust">If it is to be another than usual.</param>
    public static EphemeralSmashFallBehaviourSo Smash(SceneObject? dust = null) => new()
    {
        Tags = OwnWay,
        fallSpeed = 11,
        fallingTrait = Traits.InStunt,
        landAnimation = Smashing.Land.Trigger,
        optionalFallSoundIds = [SoundIds.Falling],
        oofSoundId = SoundIds.Celebrate,
        impactSoundGroup = "sfx_smash",
        impactParticles = (dust ?? Particles.Impact).Get<ParticleSystem>(),
        landedSceneEvent = SmashLanded,
    };

    private static HoverFallBehaviourSo Hover(float speed, params List<VelocityDrivenVfx> effects) => new()
    {
        Tags = OwnWay,
        fallSpeed = speed,
        landSpeed = 2,
        traitsToAdd = [Traits.InAir, Traits.InStunt, Traits.Flying],
        landAnimTrigger = Leaps.TouchDown.Trigger,
        landCloudParticle = Particles.DustPuff.Get<ParticleSystem>(),
        maxSpeed = 5,
        vfxToSpawn = effects,
        velocityBlendTrees = Flyers.Poses,
        loopingSounds = Flyers.Winds,
    };

    private static ActorTraitBehavioursGroupVo For(Trait hero, BehaviourAdder fall) => new() { actorTrait = hero, behaviours = [fall] };
}
