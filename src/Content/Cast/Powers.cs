using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using R3;

namespace Bravonauts.Content.Cast;

/// <summary>What somebody does who is asked to show what it can.</summary>
public static class Powers
{
    private static readonly Material Vanishing = new("Vanishing", Shaders.Dissolve);

    /// <summary>Gives a character what its power needs.</summary>
    public static void Equip(SceneObject character, IReadOnlyList<Trait> traits)
    {
        if (traits.Contains(Traits.LineSlinger))
        {
            LineSlingers.Equip(character);
        }

        if (traits.Contains(Traits.Flyer))
        {
            Flyers.Equip(character, traits);
        }

        BehaviourDescriptor power = Can.Do(LineTricks.Backflip);
        if (traits.Contains(Traits.Kippo))
        {
            power = Can.Do("FwishWeb");
            character.Add<FwishWebBehaviour>(splash => (splash.webPrefab, splash.webColor) = (Particles.YarnSplash, Bright.Tangerine));
        }
        else if (traits.Contains(Traits.Twirlo))
        {
            power = Can.Do("Invisibility");
            character.Add<InvisibilityBehaviour>(vanish => (vanish.invisibilityMaterial, vanish.burstInvisibilityDuration) = (Vanishing, 1.6f));
        }
        else if (traits.Contains(Traits.Thudd))
        {
            power = Can.Do("SmashAttack");
        }
        else if (traits.Contains(Traits.Driftwing) || traits.Contains(Traits.Pintor))
        {
            power = Can.Do("HighFlip");
        }

        character.Add<ShowsOff>(it => it.power = power);
    }

    /// <summary>Powers that need nothing but a body.</summary>
    public static readonly IReadOnlyList<ActorTraitBehavioursGroupVo> Groups =
    [
        new()
        {
            actorTrait = Traits.Thudd,
            behaviours =
            [
                new EphemeralLeapingSmashAttackBehaviourSo
                {
                    Tags = Abilities.Tags("SmashAttack"),
                    leapDistance = 0.5f,
                    leapDuration = 0.5f,
                    animationTriggerVo = Actions.Smash.Trigger,
                    startMoveTiming = Actions.Smash.When("leap"),
                    shoutTiming = Actions.Smash.When("shout"),
                    smashTiming = Actions.Smash.When("impact"),
                    smashGroundParticle = Particles.Impact.Get<ParticleSystem>(),
                    shakeStrength = 0.25f,
                },
            ],
        },
        Flip(Traits.Driftwing),
        Flip(Traits.Pintor),
    ];

    private static ActorTraitBehavioursGroupVo Flip(Trait hero) => new()
    {
        actorTrait = hero,
        behaviours =
        [
            new EphemeralJumpFlipBehaviourSo
            {
                Tags = Abilities.Tags("HighFlip"),
                jumpMoveDuration = 0.7f,
                jumpAnimationTrigger = LineTricks.TakeOff.Trigger,
                flipAnimationTrigger = LineTricks.JumpFlip.Trigger,
                landAnimationTrigger = LineTricks.FlipLanding.Trigger,
                dustParticlePrefab = Particles.DustPuff.Get<ParticleSystem>(),
                powerFlashParticlePrefab = Particles.Sparkle.Get<ParticleSystem>(),
                heroicLeapSoundGroup = "sfx_flip",
                powerFlashSoundGroup = "sfx_land",
            },
        ],
    };
}

/// <summary>Does what it is best at.</summary>
public sealed class ShowsOff : Component, IPlayOnceBehaviour
{
    [Required] public BehaviourDescriptor? power;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Can.ShowOff)) };

    public Observable<Unit> Activate() => Cold.Defer(() => power!.Play(Get<IActor>()!));

    public void Stop() => power!.Run<IPlayOnceBehaviour>(Get<IActor>()!).Behaviour?.Stop();
}
