/*
 * Pairs hero traits with behaviours that carry their owner through the air or reach far: Thudd
 * leaps, Zuvia swings or strikes with her arm, Pintor shrinks and flies. The table is filled once,
 * when the class is initialized, and holds only settings: tags to ask for, animation triggers,
 * marks and sounds. Thudd's leap takes its ending from HeroicFalls.Smash, so filling this table
 * initializes HeroicFalls as well.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;

namespace Bravonauts.Content.Cast;

/// <summary>How heroes without a line of yarn get to where nobody can walk.</summary>
public static class HeroicLeaps
{
    /// <summary>
    /// Zuvia has three entries with different tags. ArmHit and BigWave use the same behaviour
    /// class, but only BigWave sets secondsThere and sway. Thudd's leap gets a fall object of its
    /// own, yet its landedSceneEvent is the one shared SmashLanded, the same as for his plain fall.
    /// </summary>
    public static readonly IReadOnlyList<ActorTraitBehavioursGroupVo> Groups =
    [
        // Over everything, and down with a crash.
        For(Traits.Thudd, new TargetedEphemeralSuperLeapBehaviourSo
        {
            Tags = Abilities.Tags("SuperLeap"),
            takeOffAnim = Smashing.TakeOff.Until("take-off"),
            changeDirectionAnim = Smashing.ChangeDirection.Until("turn"),
            takeOffParticlesPrefab = Particles.DustPuff.Get<ParticleSystem>(),
            takeOffSoundGroup = "sfx_whoosh_big",
            fallingTrait = Traits.InStunt,
            fall = HeroicFalls.Smash(),
        }),

        // Her hand is there long before her.
        For(Traits.Zuvia, new TargetedEphemeralStretchyArmSwingBehaviourSo
        {
            Tags = Abilities.Tags("ArmSwing"),
            shootArmTrigger = ArmTricks.Shoot.Until("shot"),
            shootArmInAirTrigger = ArmTricks.ShootInAir.Until("shot"),
            swingTrigger = ArmTricks.Swing.Until("end"),
            armCollisionLayerMask = 1 << Layers.Default,
        }),

        // Or it strikes from afar.
        For(Traits.Zuvia, new TargetedEphemeralStretchyArmHitBehaviourSo { Tags = Abilities.Tags("ArmHit"),
            shootArmTrigger = ArmTricks.Shoot.Until("shot") }),
        For(Traits.Zuvia, new TargetedEphemeralStretchyArmHitBehaviourSo
        {
            Tags = Abilities.Tags("BigWave"),
            shootArmTrigger = ArmTricks.Shoot.Until("shot"),
            secondsThere = 1.8f,
            sway = 0.9f,
        }),

        // Small enough to fly.
        For(Traits.Pintor, new TargetedEphemeralShrinkLeapBehaviourSo
        {
            Tags = Abilities.Tags("ShrinkLeap"),
            takeOffAnimData = LineTricks.TakeOff.Until("take-off"),
            flipAnimData = new() { animTrigger = LineTricks.JumpFlip.Trigger, normalizedTime = 0.8f },
            inAirAnimData = new() { animTrigger = LineTricks.JumpFlip.Trigger, normalizedTime = 0.9f },
            shrinkSoundGroup = "sfx_vanish",
            regrowSoundGroup = "sfx_appear",
            shoutSoundId = SoundIds.Shout,
        }),
    ];

    /// <summary>
    /// Wraps a single behaviour in a list of one, which is why a hero with several leaps appears in
    /// several groups.
    /// </summary>
    private static ActorTraitBehavioursGroupVo For(Trait hero, BehaviourAdder leap) => new() { actorTrait = hero, behaviours = [leap] };
}
