using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

/// <summary>Heroes who sling yarn: they swing and jump on it, and pull things in.</summary>
internal static class LineSlingers
{
    private static readonly ParticleSystem Stuck = Effects.Effects.Sparkle.Get<ParticleSystem>()!;

    public static readonly List<BehaviourAdder> Behaviours =
    [
        new TargetedEphemeralWebSwingBehaviourSo
        {
            Tags = Abilities.Tags("WebSwing"),
            shootWebAnimTriggers = [With(LineTricks.ShootRight, "rightHand", "shot"), With(LineTricks.ShootLeft, "lefthand", "shot")],
            swingPoseAnimTriggers = [With(LineTricks.SwingRight, "rightHand"), With(LineTricks.SwingLeft, "lefthand")],
            backflipTrigger = LineTricks.Backflip.Trigger,
            clippingLayerMask = 1 << Layers.Default,
            webShootSound = SoundIds.LineShot,
            webSwingSound = SoundIds.Whee,
            webImpactParticle = Stuck,
            touchPointParticle = Effects.Effects.Stars.Get<ParticleSystem>(),
            webSwingingTrait = Traits.Swinging,
        },
        new WebAssistedJumpToSo { Tags = Abilities.Tags("WebJump"), holdHandUpTrait = Traits.HandUp, jumpSoundID = SoundIds.Jump },
        new TargetedEphemeralWebGrabBehaviourSo
        {
            Tags = Abilities.Tags("WebGrab"),
            animationTrigger = LineTricks.ShootRight.Trigger,
            webShootSound = SoundIds.LineShot,
            webReleaseSound = SoundIds.LinePull,
            webImpactParticle = Stuck,
        },
    ];

    private static readonly LineRenderer Yarn = new SceneObject("Yarn").Add<LineRenderer>(line =>
    {
        line.SharedMaterial = new Material("Yarn", Shaders.Unlit);
        line.startWidth = line.endWidth = 0.05f;
        line.startColor = line.endColor = Bright.Tangerine;
    });

    public static void Equip(SceneObject character) => character.Add<WebController>(lines => lines.webPrefab = Yarn);

    private static ShootWebAnimData With(Move move, string hand, string? mark = null) => new()
    {
        animTrigger = move.Trigger,
        normalizedTime = mark == null ? 0 : move.When(mark),
        handAnchor = hand,
    };
}
