using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Cast;

/// <summary>Heroes who sling yarn: they swing and jump on it, and pull things in.</summary>
public static class LineSlingers
{
    private static readonly ParticleSystem Stuck = Particles.Sparkle.Get<ParticleSystem>()!;

    public static readonly List<BehaviourAdder> Behaviours =
    [
        new TargetedEphemeralWebSwingBehaviourSo
        {
            Tags = Abilities.Tags("WebSwing"),
            shootWebAnimTriggers = [With(LineTricks.ShootRight, "rightHand", "shot"), With(LineTricks.ShootLeft, "lefthand", "shot")],
            swingPoseAnimTriggers = [With(LineTricks.SwingRight, "rightHand"), With(LineTricks.SwingLeft, "lefthand")],
            backflipTrigger = LineTricks.Backflip.Trigger,
            clippingLayerMask = 1 << Layers.Default,
            webImpactParticle = Stuck,
            touchPointParticle = Particles.Stars.Get<ParticleSystem>(),
            trailsPrefab = MakeRibbon(),
        },
        new WebAssistedJumpToSo { Tags = Abilities.Tags("WebJump") },
        new TargetedEphemeralWebGrabBehaviourSo
        {
            Tags = Abilities.Tags("WebGrab"),
            animationTrigger = LineTricks.ShootRight.Trigger,
            webImpactParticle = Stuck,
        },
    ];

    private static readonly Material Twisted = new("Yarn", Shaders.UnlitTransparent) { MainTexture = DrawStrands(16) };

    /// <param name="yarn">Each hero's own colour tells whose line it is.</param>
    public static void Equip(SceneObject character, Color yarn)
    {
        LineRenderer line = MakeLine(yarn);
        WebThreadProjectile thread = new SceneObject("Thread").Add<WebThreadProjectile>(it => it.lineRenderer = it.SceneObject.Add<LineRenderer>(strand => Author(strand, yarn, handEnd: 0)));
        character.Add<WebController>(lines => lines.webPrefab = line);
        character.Add<ShootWebAndPullBehaviour>(pull => (pull.webShooterRightHand, pull.webProjectilePrefab) = (character.Get<PrefabReferences>()!.RightHandAnchor, thread));
    }

    /// <summary>The template of a line of yarn.</summary>
    public static LineRenderer MakeLine(Color yarn) => new SceneObject("Yarn").Add<LineRenderer>(it => Author(it, yarn, handEnd: 1));

    private static ShootWebAnimData With(Move move, string hand, string? mark = null) => new()
    {
        animTrigger = move.Trigger,
        normalizedTime = mark == null ? 0 : move.When(mark),
        handAnchor = hand,
    };

    private static void Author(LineRenderer line, Color yarn, int handEnd)
    {
        line.form = line.SceneObject.Add<Strand>(strand => strand.handEnd = handEnd);
        line.SharedMaterial = Twisted;
        line.startWidth = line.endWidth = 0.11f;
        line.startColor = line.endColor = yarn;
        line.textureRepeatsPerUnit = 7;
    }

    /// <summary>Shows the way of a swing for a moment.</summary>
    private static SceneObject MakeRibbon()
    {
        var ribbon = new SceneObject("Ribbon");
        ribbon.Add<TrailRenderer>(trail =>
        {
            trail.SharedMaterial = EffectPictures.Ribbon;
            trail.lifetime = 0.35f;

            // Nobody who just stands there leaves a blot.
            trail.smallestStep = 0.4f;
            (trail.startWidth, trail.endWidth) = (0.7f, 0.1f);
            (trail.startColor, trail.endColor) = (Bright.White.WithAlpha(0.8f), Bright.Sun.WithAlpha(0));
        });
        return ribbon;
    }

    /// <summary>Slanting strands, darker in the grooves. Light from above makes them round.</summary>
    private static Texture DrawStrands(int size) => Dots.Picture("Yarn", size, size, repeats: true, colorAt: place =>
    {
        float strand = MathF.Abs(MathF.Sin((place.X + place.Y) * MathF.PI));
        float light = (0.62f + 0.38f * strand) * (0.5f + 0.5f * MathF.Sin(place.Y * MathF.PI));
        return new Color(light, light, light);
    });
}
