/*
 * Adds the two traffic activities to a scene, one that spawns cars and one that handles their
 * bumps. They find the same cars through the trait both use by default.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>Neighbours on the way to their own holidays.</summary>
internal static class RoadTraffic
{
    private static readonly Color[] Paints = [Bright.Sky, Bright.Rose, Bright.Lime];

    public static void AddTo(Scene scene, SceneObject road)
    {
        SceneObject traffic = scene.Create("Traffic");
        traffic.Add<NPCVehiclesSpawnAndMovementActivity>(it =>
        {
            // The paints repeat when there are more models than colours: the fourth car has the
            // first paint again.
            it.vehicleActors = [.. Vehicles.FamilyCars.Select(static (model, i) => MakeCar(model, Paints[i % Paints.Length]))];
            it.driverActors = [.. new[] { People.Baker, People.Gardener, People.Neighbour }
                .Select(static figure => CastFigure.Make(figure).Get<MonoActor>()!)];
        });
        scene.Create("Bumps").Add<NPCVehiclesBumpingActivity>(it => (it.scroller, it.bumpVfx) = (road.Get<BackgroundScroller>(), Particles.Impact));
    }

    private static MonoActor MakeCar(Model model, Color paint)
    {
        SceneObject car = RoadVehicle.Make(model, RoadAbilities.Van, Traits.Resident);
        // Each model needs a child "Paint" with a MeshRenderer.
        car.Find("Paint")!.Get<MeshRenderer>()!.Overrides.SetColor("_Color", paint);
        return car.Get<MonoActor>()!;
    }
}
