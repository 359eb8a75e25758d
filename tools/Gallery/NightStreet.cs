/*
 * Lays out a night version of the town, then adds a motorbike, a car and a bus. The local Drive
 * makes a figure at the vehicle's own x and names it as first occupant of the seats, so each
 * vehicle passed in must have seats.
 */
namespace Gallery;

/// <summary>Vehicles in the dark, each with a driver from the start.</summary>
internal static class NightStreet
{
    public const string Name = "NightStreet";

    public static void Build(Scene scene)
    {
        Landscape town = Landscape.Town with { Light = Lights.Night };
        PlaySet.AddTo(scene, ground: town.AddTo(scene, width: 16, seed: 4));
        Drive(scene.AddVehicle(Vehicles.Motorbike, new Vector3(-3.6f, 0, -1.4f), reach: 1.6f), Heroes.Twirlo);
        Drive(scene.AddVehicle(Vehicles.Car, new Vector3(1.4f, 0, 0.4f), reach: 2), People.Pip);
        Drive(scene.AddVehicle(Vehicles.Bus, new Vector3(-0.6f, 0, 3.2f), reach: 2.4f), People.Neighbour);

        void Drive(DrivesAbout vehicle, Figure driver) =>
            vehicle.seats!.optionalInitialActor = scene.AddFigure(driver, vehicle.Transform.Position.X, -1);
    }
}
