/*
 * Supplies what slinging yarn needs: one list of behaviours, and Equip, which gives a character
 * its components and line templates. Behaviours is built once and knows no hero's colour; that
 * comes in only through Equip and MakeLine. Both shape their line renderers with Author, which
 * gives them all the one material Twisted. The static fields are filled from top to bottom, so
 * Stuck and Knot must stay above Behaviours, which uses both.
 */
using System.Numerics;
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

    /// <summary>Remains where a line of yarn has stuck.</summary>
    public static readonly Model Knot = new("Knot of yarn", make =>
    {
        make.IsOffGround = true;
        for (int i = 0; i < 4; i++)
        {
            // Four flattened balls, turned by 0, 45, 90 and 135 degrees, cross in the middle and
            // make a star with eight points. The inner lambda reads i when it runs, and the loop
            // has one i for all its turns, so the colours alternate only if Within runs it before
            // the next turn.
            make.Within(default, new Vector3(0, 0, i * 45),
                () => make.Ball(new Vector3(0.42f, 0.07f, 0.12f), default, i % 2 == 0 ? Bright.Tangerine : Bright.Sun));
        }
    });

    public static readonly List<BehaviourAdder> Behaviours =
    [
        new TargetedEphemeralWebSwingBehaviourSo
        {
            Tags = Abilities.Tags("WebSwing"),
            shootWebAnimTriggers = [With(LineTricks.ShootRight, "rightHand", "shot"), With(LineTricks.ShootLeft, "lefthand", "shot")],
            swingPoseAnimTriggers = [With(LineTricks.SwingRight, "rightHand"), With(LineTricks.SwingLeft, "lefthand")],
            backflipTrigger = LineTricks.Backflip.Trigger,
            clippingLayerMask = 1 << Layers.Default,
            webDecal = Knot.Make(),
            webImpactParticle = Stuck,
            handParticle = Stuck,
            touchPointParticle = Particles.Stars.Get<ParticleSystem>(),
            trailsPrefab = Ribbon.Make(0.7f, Bright.White, Bright.Sun),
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
        // The variable holds the component and not the object, because Add returns what it has
        // added. The strand has handEnd 0 here, where MakeLine uses 1.
        WebThreadProjectile thread = new SceneObject("Thread")
            .Add<WebThreadProjectile>(it => it.lineRenderer = it.SceneObject.Add<LineRenderer>(strand => Author(strand, yarn, handEnd: 0)));
        // The character must have its PrefabReferences by now: the Add after this one reads the
        // right hand's anchor from them and fails if there are none.
        character.Add<WebController>(lines => lines.webPrefab = line);
        character.Add<ShootWebAndPullBehaviour>(pull =>
            (pull.webShooterRightHand, pull.webProjectilePrefab) = (character.Get<PrefabReferences>()!.RightHandAnchor, thread));
    }

    /// <summary>The template of a line of yarn.</summary>
    public static LineRenderer MakeLine(Color yarn) => new SceneObject("Yarn").Add<LineRenderer>(it => Author(it, yarn, handEnd: 1));

    /// <summary>
    /// Without a mark the time is 0, as for the two swing poses. The shots name a mark and get its
    /// time within the move.
    /// </summary>
    private static ShootWebAnimData With(Move move, string hand, string? mark = null) => new()
    {
        animTrigger = move.Trigger,
        normalizedTime = mark == null ? 0 : move.When(mark),
        handAnchor = hand,
    };

    private static void Author(LineRenderer line, Color yarn, int handEnd)
    {
        line.form = line.SceneObject.Add<Strand>(strand => strand.handEnd = handEnd);
        // The material is shared and its picture is only grey, so each hero's colour goes into the
        // line's own start and end colours and leaves the other lines alone.
        line.SharedMaterial = Twisted;
        line.startWidth = line.endWidth = 0.11f;
        line.startColor = line.endColor = yarn;
        line.textureRepeatsPerUnit = 7;
    }

    /// <summary>Slanting strands, darker in the grooves. Light from above makes them round.</summary>
    private static Texture DrawStrands(int size) => Dots.Picture("Yarn", size, size, repeats: true, colorAt: place =>
    {
        // One step further in X or Y only turns the sign of the sine, which Abs removes, so the
        // stripes meet at the seams when the picture repeats.
        float strand = MathF.Abs(MathF.Sin((place.X + place.Y) * MathF.PI));
        // At (0, 0.5) the strand is 1 and so is the light. At (0.5, 0.5) a groove gives 0.62, and
        // at (0, 0) a groove in the shade gives 0.62 * 0.5 = 0.31.
        float light = (0.62f + 0.38f * strand) * (0.5f + 0.5f * MathF.Sin(place.Y * MathF.PI));
        return new Color(light, light, light);
    });
}
