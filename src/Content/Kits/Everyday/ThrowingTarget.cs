/*
 * Builds a target on a post and sets up the throwing that serves it. A tap on the stand asks the
 * target to fire; when the target reports a hit, the board alone tips over, rings and swings back.
 * The throwers are not kept by the stand: they are registered with a controller that belongs to
 * the scene, so several targets can share them. Registration may be repeated with overlapping
 * lists, because heroes already known are passed over.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Projectiles;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A target on a post. A tap lets the nearest hero throw a ball of yarn at it, and it tips over, rings and swings back.</summary>
public static class ThrowingTarget
{
    /// <summary>Units a second: a child's tap must not be forgotten before it hits.</summary>
    private const float YarnSpeed = 18;

    private static readonly Model[] Yarn = [Toys.OrangeYarn, Toys.MintYarn, Toys.LemonYarn];

    /// <summary>The scene needs <see cref="AddThrowers"/> too.</summary>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject stand = Shape(colors.Frame, colors.Trim, colors.Car(0)).AddTo(scene, place);
        SceneObject board = stand.Find("Board")!;
        // The aiming point belongs to the board part and lies 0.25 in front of its middle, ahead
        // of the frontmost cutout, so the yarn is aimed at the star's face and not at the foot of
        // the post.
        ComposableProjectileTarget target = stand.Add<ComposableProjectileTarget>(it => it.optionalTargetPosition = stand.Find("Middle")!.Transform);
        TipsOver tips = board.Add<TipsOver>();
        target.onHit.Call(tips, it => it.Tip());
        stand.MakeTouchable();
        stand.Add<AnswersTouch>(it => it.soundGroup = "sfx_boing_small");
        stand.Add<OnTapEvent>(tap => tap.tapEvent.Call(target, it => it.FireAtTarget()));
        return stand;
    }

    /// <summary>Lets these throw at all targets of a scene, as long as they are awake.</summary>
    public static void AddThrowers(Scene scene, params List<MonoActor> throwers)
    {
        // Inactive controllers count as well, so one that is switched off is reused and not joined
        // by a second.
        HeroProjectileController throwing = scene.FindAll<HeroProjectileController>(includeInactive: true).FirstOrDefault() ?? AddThrowing(scene);
        SpecificActorsFilter known = throwing.GetInChildren<SpecificActorsFilter>(includeInactive: true)!;
        // Except drops heroes who are registered already and repeats within the list, so nobody
        // gets a second mapping. An empty list still leaves a controller in the scene.
        foreach (MonoActor thrower in throwers.Except(known.allowedActors).ToArray())
        {
            // Added before the yarn is picked, since the new count is the index: with no heroes
            // known yet, the first gets 1 % 3 = 1, mint, the second lemon, the third 3 % 3 = 0,
            // orange.
            known.allowedActors.Add(thrower);
            throwing.projectileActorMappings.Add(new ProjectileActorMapping
            {
                actor = thrower,
                projectile = Yarn[known.allowedActors.Count % Yarn.Length].Make(),
                projectileDestructionEffect = Particles.Stars,
                projectileSpeed = YarnSpeed,
                soundId = SoundIds.LineShot,
            });
        }
    }

    /// <summary>
    /// Who may throw must pass both filters, being on the list and not asleep. The list has to stay
    /// on a child of the controller's object, because AddThrowers looks for it there.
    /// </summary>
    private static HeroProjectileController AddThrowing(Scene scene)
    {
        SceneObject throwing = scene.Create("Throwing");
        SceneObject known = new("Known", throwing.Transform);
        known.Add<SpecificActorsFilter>();
        SceneObject awake = new("Awake", throwing.Transform);
        awake.Add<TraitBasedActorFilter>(who => who.cannotHaveAny.Add(Traits.Sleeping));
        throwing.Add<AndActorFilterAdapter>(who => who.actorFilters = [known, awake]);
        return throwing.Add<HeroProjectileController>(it => it.traitBasedActorFilter = throwing);
    }

    private static Model Shape(Color rim, Color rings, Color star) => new("Throwing target", make =>
    {
        const float height = 1.15f;
        make.Can(0.5f, 0.12f, default, rim, round: 0.05f);
        make.Rod(new Vector3(0, 0.05f, 0), new Vector3(0, height, 0), 0.08f, rim);
        // The part starts at the top of the post, 0.75 below the middle of the discs, so the board
        // tips about its lower end.
        make.Part("Board", new Vector3(0, height, 0), board =>
        {
            Vector3 middle = new(0, 0.75f, 0);
            board.Cutout(Outlines.Circle(0.8f), 0.16f, middle, rim, round: 0.05f);
            board.Cutout(Outlines.Circle(0.64f), 0.16f, middle with { Z = -0.04f }, rings, round: 0.03f);
            board.Cutout(Outlines.Circle(0.44f), 0.16f, middle with { Z = -0.08f }, Bright.White, round: 0.03f);
            board.Cutout(Outlines.Star(0.34f), 0.16f, middle with { Z = -0.12f }, star, round: 0.03f);
            board.Spot("Middle", middle with { Z = -0.25f });
        });
    });
}

/// <summary>Falls over backwards with a ring and comes up again.</summary>
public sealed class TipsOver : Component
{
    private const float SecondsDown = 0.16f;
    private const float SecondsUp = 1.1f;

    public void Tip()
    {
        // A hit during an earlier swing starts the fall afresh from the present angle; otherwise
        // two tweens would pull at the same rotation.
        Transform.KillTweens();
        Transform.PlaySound("sfx_bell");
        // Down by 78 degrees in 0.16 s, then back in 1.1 s. The way back ends at a local rotation
        // of zero, so whatever carries this must rest unrotated in its parent.
        Transform.RotateLocalTo(new Vector3(78, 0, 0), SecondsDown).Ease(Ease.OutQuad).OnComplete(() =>
            Transform.RotateLocalTo(Vector3.Zero, SecondsUp).Ease(Ease.OutElastic));
    }
}
