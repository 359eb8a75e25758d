/*
 * Fits a character out for the traits of its figure and decides which one thing it shows when
 * asked. Equip first adds the gear for slinging, flying and electricity, then picks a single power
 * and hands it to a ShowsOff component on the same character, which plays it later through the
 * character's IActor. Groups and MakeHighFlip describe stunts apart from that: Thudd's own smash,
 * and a flip for the others.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using R3;

namespace Bravonauts.Content.Cast;

/// <summary>What somebody does who is asked to show what it can.</summary>
public static class Powers
{
    private static readonly Material Vanishing = new("Vanishing", Shaders.Dissolve);

    /// <summary>
    /// Flies along its z axis towards the child, but only a step: at the screen it would cover whatever there is to touch. It hangs there
    /// if it is stopped in time.
    /// </summary>
    private static readonly SceneObject YarnSplash = MakeYarnSplash();

    /// <summary>Gives a character what its power needs.</summary>
    public static void Equip(SceneObject character, Figure figure)
    {
        IReadOnlyList<Trait> traits = figure.Traits;
        // This check and the next two don't exclude each other, so a figure with several of these
        // traits gets the gear for each.
        if (traits.Contains(Traits.LineSlinger))
        {
            LineSlingers.Equip(character, figure.Yarn);
        }

        if (traits.Contains(Traits.Flyer))
        {
            Flyers.Equip(character, traits);
        }

        if (traits.Contains(Traits.Sparkjaw))
        {
            Electricity.Equip(character);
        }

        // Stands unless the chain below replaces it, so that nobody is left without something to
        // show: Starbrave, for one, does the backflip.
        BehaviourDescriptor power = Can.Do(LineTricks.Backflip);
        // At most one branch applies, so of two such traits the earlier wins. Kippo and Twirlo
        // also get the component that does the work, while Thudd only needs another descriptor.
        if (traits.Contains(Traits.Kippo))
        {
            power = Can.Do("FwishWeb");
            character.Add<FwishWebBehaviour>(splash => (splash.webPrefab, splash.webColor) = (YarnSplash, Bright.Tangerine));
        }
        else if (traits.Contains(Traits.Twirlo))
        {
            power = Can.Do("Invisibility");
            character.Add<InvisibilityBehaviour>(vanish => (vanish.invisibilityMaterial, vanish.burstInvisibilityDuration) = (Vanishing, 1.6f));
        }
        else if (traits.Contains(Traits.Thudd))
        {
            power = Can.Do(Smashing.ShowMuscles);
        }

        character.Add<ShowsOff>(it => it.power = power);
    }

    /// <summary>Stunts leave the ground, so they are for activities that have the hero to themselves meanwhile: <see cref="Can.Stunt"/>.</summary>
    public static readonly IReadOnlyList<ActorTraitBehavioursGroupVo> Groups =
    [
        new()
        {
            actorTrait = Traits.Thudd,
            behaviours =
            [
                new EphemeralLeapingSmashAttackBehaviourSo
                {
                    // OwnStunt sets this apart from MakeHighFlip, which carries Stunt alone. The
                    // timings below are marks of the same Actions.Smash that gives the trigger, so
                    // leap, shout and impact stay with the animation.
                    Tags = Abilities.Tags("Stunt", "OwnStunt"),
                    leapDistance = 0.5f,
                    leapDuration = 0.5f,
                    animationTriggerVo = Actions.Smash.Trigger,
                    attackExecutedEmission = Moments.Impact,
                    startMoveTiming = Actions.Smash.When("leap"),
                    shoutTiming = Actions.Smash.When("shout"),
                    smashTiming = Actions.Smash.When("impact"),
                    smashGroundParticle = Particles.Impact.Get<ParticleSystem>(),
                },
            ],
        },
    ];

    /// <summary>For everybody who has no stunt of its own.</summary>
    public static EphemeralJumpFlipBehaviourSo MakeHighFlip() => new()
    {
        Tags = Abilities.Tags("Stunt"),
        jumpMoveDuration = 0.7f,
        jumpAnimationTrigger = LineTricks.TakeOff.Trigger,
        flipAnimationTrigger = LineTricks.JumpFlip.Trigger,
        landAnimationTrigger = LineTricks.FlipLanding.Trigger,
        dustParticlePrefab = Particles.DustPuff.Get<ParticleSystem>(),
        powerFlashParticlePrefab = Particles.Sparkle.Get<ParticleSystem>(),
        heroicLeapSoundGroup = "sfx_flip",
        powerFlashSoundGroup = "sfx_land",
    };

    /// <summary>
    /// Runs once, for the field YarnSplash. The same object goes to each FwishWebBehaviour as its
    /// prefab, so a change to it concerns all of them.
    /// </summary>
    private static SceneObject MakeYarnSplash()
    {
        var splash = new SceneObject("Yarn splash");
        splash.Add<ParticleSystem>(tangle =>
        {
            (tangle.duration, tangle.playsOnEnable) = (0.1f, false);
            tangle.SharedMaterial = EffectPictures.Tangle;
            tangle.towards = Vector3.UnitZ;
            tangle.bursts = [new ParticleBurst(4)];
            tangle.spread = (8, 30);
            tangle.drag = 14;
            tangle.gravity = 0.4f;
            tangle.lifetime = (1.35f, 1.5f);
            tangle.size = (0.22f, 0.4f);
            tangle.rotation = (0, 360);
            tangle.spin = (-120, 120);
            // Stays opaque for 85% of its life and fades in the rest: of a lifetime of 1.5, the
            // last 0.225.
            tangle.colorOverLife = new Gradient((0, Color.White), (0.85f, Color.White), (1, Color.White.WithAlpha(0)));
        });
        return splash;
    }
}

/// <summary>Does what it is best at.</summary>
public sealed class ShowsOff : Component, IPlayOnceBehaviour
{
    /// <summary>
    /// Has to be set while the component is added, as Equip does: both methods below use it without
    /// a check.
    /// </summary>
    [Required] public BehaviourDescriptor? power;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Can.ShowOff)) };

    /// <summary>
    /// Deferred, so the actor is looked up and the power started on subscription; calling Activate
    /// alone does nothing yet.
    /// </summary>
    public Observable<Unit> Activate() => Cold.Defer(() => power!.Play(Get<IActor>()!));

    /// <summary>
    /// Stops the behaviour behind the power, not this component; if there is none, nothing happens.
    /// </summary>
    public void Stop() => power!.Run<IPlayOnceBehaviour>(Get<IActor>()!).Behaviour?.Stop();
}
