/*
 * Builds the chase from its camera view, the villain with his van, and the effects, then adds it
 * to the trip as a game context that starts the activity and ends with it.
 */
using Bravonauts.Cameras;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Krakoll's van on the road, as a leg of the trip.</summary>
internal static class Chase
{
    public static DrivingBossBattleGameContext AddTo(Scene scene, SceneObject trip)
    {
        // Made before the activity, which gets it as its camera target.
        SceneObject view = scene.Create("View of the chase");
        view.Transform.SetPositionAndRotation(RoadViews.Drive + new Vector3(0.8f, 0.4f, -1.6f), Rotations.FromEuler(RoadViews.DrivePitch, 0, 0));
        view.Add<MonoStaticCameraTarget>(it => it.priority = 10);
        // Slinging after an evasion is left off, so here only taps on a thing, the villain or his
        // van make a hero sling.
        PoabDrivingBossBattleActivity chase = scene.Create("Chase").Add<PoabDrivingBossBattleActivity>(it =>
        {
            (it.bossVehicleActor, it.bossActor) = (KrakollsVan.Make().Get<MonoActor>(), CastFigure.Make(Villains.Krakoll).Get<MonoActor>());
            (it.bossVanPosition, it.canSlingOnBossTap, it.webAttachModel) = (0.84f, true, Toys.YarnLoop.Make());
            (it.obstaclePrefab, it.cameraTargetObject) = (RoadObstacles.Missile(), view);
            (it.vfxHit, it.impactParticles, it.dizzyEffect) = (Particles.Stars, Particles.Crumbs, CirclingStars.Make());
            it.splatterCanvas = GooPot.AddSplatters(scene, Bright.Sun).SceneObject;
        });
        return trip.Add<DrivingBossBattleGameContext>(it => it.bossBattleActivity = chase);
    }
}
