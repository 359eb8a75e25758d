/*
 * Puts the intro into the scene and fills in what POABIntroSequence needs. An empty eye is what
 * the sequence moves, and a view with a camera target follows it, so the camera can be led without
 * touching the rig. The riders must already have their pairs of driver and vehicle, because the
 * stops for the way back from the concert are made from them here.
 */
using Bravonauts.Cameras;

namespace Bravonauts.Places.RoadTrip;

/// <summary>How the trip begins.</summary>
internal static class RoadIntro
{
    /// <param name="rig">The camera's.</param>
    public static void AddTo(Scene scene, SceneObject rig, DriverVehicleMapController riders)
    {
        SceneObject eye = scene.Create("Intro's eye");
        SceneObject view = scene.Create("Intro's view");
        view.Add<BasicRotationAndFollowTransformCameraTarget>(it => (it.target, it.priority) = (eye.Transform, 20));
        SceneObject intro = scene.Create("Intro");
        // Where the sign registers itself and the sequence asks for it.
        intro.Add<DrivingBillboardController>();
        intro.Add<POABIntroSequence>(it =>
        {
            (it.cameraParent, it.followCamera, it.followCameraTarget, it.concertScene) = (rig.Transform, eye.Transform, view, "POAB_Concert");
            // Takes the first one, even if it is inactive. The scene must already hold one, or the
            // index fails.
            it.bikeDriverIdleActivity = scene.FindAll<BikeDriverIdleActivity>(includeInactive: true)[0].SceneObject;
            it.initialCameraData = Pose(new Vector3(-7, 6.5f, -7), 12, 10);
            it.billboardCameraData = Pose(new Vector3(0.9f, 3.7f, -1.2f), 4, 0);
            it.kipposCameraData = Pose(RoadViews.Drive, RoadViews.DrivePitch, 0);
            (it.bossVehicleActor, it.bossActor) = (KrakollsVan.Make().Get<MonoActor>(), CastFigure.Make(Villains.Krakoll).Get<MonoActor>());
            (it.brakingVfx, it.impactParticles) = (Particles.Smoke, Particles.Impact);
            it.webAttachModel = Toys.YarnLoop.Make();
            it.delayForVanSfx = 0;
            // The pair at index i gets Parking[i], so there must be at least as many parking
            // places as pairs. Each pair gives two entries.
            it.concertStopActorMappings = [.. riders.driverVehicleMaps.SelectMany(static (map, i) => AtStop(map, RoadStops.Parking[i]))];
        });
    }

    private static TransformData Pose(Vector3 place, float pitch, float turn) => new() { Position = place, Rotation = new Vector3(pitch, turn, 0) };

    /// <summary>
    /// The vehicle stands along the road, and the driver beside it is turned by 180 degrees,
    /// towards the side from which the camera looks. shouldOffer stays false, so both are set free
    /// once they are placed.
    /// </summary>
    private static IEnumerable<ConcertStopActorMapping> AtStop(DriverVehicleMap map, Vector3 parking) =>
    [
        new() { actor = map.vehicle, startPosition = parking, startRotation = new Vector3(0, 90, 0) },
        new() { actor = map.driver, startPosition = parking + RoadStops.BesideMotorbike, startRotation = new Vector3(0, 180, 0) },
    ];
}
