using Bravonauts.Celebrations;
using Bravonauts.Projectiles;

namespace Bravonauts.Places.AtHome;

/// <summary>Cacklor on his perch, the bombs he throws, and the balls of yarn that the heroes throw back.</summary>
internal static class GardenVillain
{
    /// <summary>Units a second: a child's tap must not be forgotten before it hits.</summary>
    private const float YarnSpeed = 18;

    private static readonly BehaviourDescriptor ThrowBomb = Can.Do("ThrowBombAt");
    private static readonly Model[] Yarn = [Toys.OrangeYarn, Toys.MintYarn, Toys.LemonYarn];

    /// <summary>Below the ground, where nobody looks.</summary>
    private static readonly Vector3 Away = new(0, -30, 0);

    public static void AddTo(Home home)
    {
        AddProjectiles(home);
        home.Services.Get<Dashboard>()!.actorBehaviourGroups.Add(new ActorTraitBehavioursGroupVo { actorTrait = Traits.Cacklor, behaviours = [BombThrow()] });

        SceneObject target = home.Scene.Create("Villain");
        TeleportToWaypoint moves = target.Add<TeleportToWaypoint>(way =>
        {
            way.waypoints = [Perch(home.Garden.Gateway, "Perch"), Perch(home.Garden.House, "Awning perch"), Perch(home.Garden.BandRoom, "Roof perch"), Perch(home.Garden.BandRoom, "Right eaves perch")];
            way.ToIndex(0);
            way.optionalArrivalEffect = Particles.Smoke;
        });

        target.Add<ComesBackIntoView>(it => it.moves = moves);
        SceneObject villain = CastFigure.Make(Villains.Cacklor);
        home.Scene.Add(villain);
        villain.Transform.Position = target.Transform.Position;
        Transform away = home.Scene.Create("Away", Away).Transform;
        target.Add<CacklorStationaryTarget>(it =>
        {
            (it.targetActor, it.touchComponentObject) = (villain.Get<MonoActor>(), villain);
            it.snapPeg = Spot("Feet", Vector3.Zero).SceneObject.Add<MonoSnapPeg>();
            it.snapPeg.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            it.feetPosition = it.snapPeg.Transform;
            it.targetPositions = [Spot("Belly", new Vector3(-0.1f, 0.62f, -0.42f)), Spot("Shoulder", new Vector3(0.3f, 0.85f, -0.3f)), Spot("Head", new Vector3(-0.1f, 1.5f, -0.3f))];
            (it.hiddenPosition, it.heroActorFilter, it.onFinalHitBehaviour) = (away, home.OnlyHeroes, ThrowBomb);
            (it.hitModel, it.hitModelDestructionEffect) = (Toys.OrangeYarn.Make(), Particles.Stars);
            it.teleport.Call(moves, way => way.ToRandom());
        });

        Party.AddTo(home.Scene, target);
        GardenNeighbours.AddTo(home, target);

        static Transform Perch(SceneObject building, string name) => building.Find(name)!.Transform;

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

    private static void AddProjectiles(Home home) => home.Scene.Create("Projectiles").Add<HeroProjectileController>(throws =>
    {
        throws.traitBasedActorFilter = home.AwakeHeroes;
        throws.projectileActorMappings = [.. home.Heroes.Select((hero, i) => new ProjectileActorMapping
        {
            actor = hero,
            projectile = Yarn[i].Make(),
            projectileDestructionEffect = Particles.Stars,
            projectileSpeed = YarnSpeed,
            soundId = SoundIds.LineShot,
        })];
    });
}
