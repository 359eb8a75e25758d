using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Props;
using Bravonauts.Projectiles;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A villain who teases from up there and throws pumpkins at heroes. A tap lets them throw yarn back; the third hit drives him off,
/// everybody cheers, and after a while he turns up at another of his perches.
/// </summary>
public static class VillainTarget
{
    private static readonly BehaviourDescriptor ThrowBomb = Can.Do("ThrowBombAt");

    /// <summary>Below the ground, where nobody looks.</summary>
    private static readonly Vector3 Away = new(0, -30, 0);

    /// <param name="throwers">Who throws back. They throw at all other targets of the scene, too.</param>
    /// <param name="perches">Where he stands, first on the first: on a roof, a wall, a cart. At least two: he moves from one to another.</param>
    public static CacklorStationaryTarget AddTo(Scene scene, Figure villain, IEnumerable<MonoActor> throwers, params IEnumerable<Vector3> perches)
    {
        ThrowingTarget.AddThrowers(scene, [.. throwers]);
        scene.FindAll<Dashboard>(includeInactive: true)
            .Single().actorBehaviourGroups.Add(new ActorTraitBehavioursGroupVo { actorTrait = Traits.Villain, behaviours = [BombThrow()] });
        SceneObject target = scene.Create("Villain");
        TeleportToWaypoint moves = target.Add<TeleportToWaypoint>(way =>
        {
            way.waypoints = [.. perches.Select(perch => scene.Point(perch))];
            way.ToIndex(0);
            way.optionalArrivalEffect = Particles.Smoke;
        });
        SceneObject actor = CastFigure.Make(villain);
        scene.Add(actor);
        actor.Transform.Position = target.Transform.Position;
        Party.AddTo(scene, target);
        return target.Add<CacklorStationaryTarget>(it =>
        {
            (it.targetActor, it.touchComponentObject) = (actor.Get<MonoActor>(), actor);
            it.snapPeg = Spot("Feet", Vector3.Zero).SceneObject.Add<MonoSnapPeg>();
            it.snapPeg.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            it.feetPosition = it.snapPeg.Transform;
            it.targetPositions = [Spot("Belly", new Vector3(-0.1f, 0.62f, -0.42f)), Spot("Shoulder", new Vector3(0.3f, 0.85f, -0.3f)),
                Spot("Head", new Vector3(-0.1f, 1.5f, -0.3f))];
            (it.hiddenPosition, it.heroActorFilter, it.onFinalHitBehaviour) = (scene.Point(Away), scene.FilterFor(Traits.Hero), ThrowBomb);
            (it.hitModel, it.hitModelDestructionEffect) = (Toys.OrangeYarn.Make(), Particles.Stars);
            it.teleport.Call(moves, static way => way.ToRandom());
        });

        Transform Spot(string name, Vector3 at) => new SceneObject(name, target.Transform, at).Transform;
    }

    private static ThrowAtBehaviourSo BombThrow() => new()
    {
        Tags = ThrowBomb.mustHaves,
        throwing = Actions.ThrowBomb.Until("release"),
        projectile = Toys.PumpkinBomb.Make(),
        burst = Particles.PumpkinSplat,
        ground = 0.3f,
    };
}
