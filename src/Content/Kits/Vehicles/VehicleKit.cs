using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Seats;

namespace Bravonauts.Content.Kits;

/// <summary>Puts a vehicle into a scene: whoever sits down in it drives it, and a tap sounds the horn and calls a driver.</summary>
public static class VehicleKit
{
    /// <param name="reach">How far it drives to both sides.</param>
    public static DrivesAbout AddVehicle(this Scene scene, Model model, Vector3 place, float reach = 3.4f, string horn = "sfx_horn")
    {
        SceneObject vehicle = model.AddTo(scene, place, turn: 90);
        SceneObject body = vehicle.Find("Body")!;

        // Nobody stumbles over what drives: only fingers feel it.
        Bounds shape = body.Get<MeshRenderer>()!.mesh!.Bounds;
        body.AddTouchBox(shape.Center, shape.Size);
        ComposablePeggedActivity seats = body.AddSeat(Traits.Sitting, sound: horn);
        if (body.Find("Headlamps") is { } lamps)
        {
            lamps.Add<Headlamps>(it => it.seats = seats);
        }

        return vehicle.Add<DrivesAbout>(it =>
        {
            it.steering = body.Find("Steering")?.Transform;

            // Who straddles a saddle can't turn far.
            it.turnOfRiders = shape.Size.X < 1 ? 24 : it.turnOfRiders;
            (it.body, it.seats, it.reach) = (body.Transform, seats, reach);
            it.wheels.AddRange(vehicle.Transform.Children.Where(part => part.SceneObject.Name == "Wheel"));
            it.jets.AddRange(body.Transform.Children.Where(part => part.SceneObject.Name == "Jet"));
        });
    }

    /// <summary>Rocks on the waves. Its place is on the water's surface.</summary>
    public static DrivesAbout AddBoat(this Scene scene, Vector3 place, float reach = 3)
    {
        DrivesAbout boat = scene.AddVehicle(Vehicles.Boat, place, reach);
        (boat.swell, boat.speed, boat.engine) = (1, 1.7f, "sfx_water_loop");
        return boat;
    }

    /// <summary>Takes off with whoever sits in it, and lands when it is empty.</summary>
    public static DrivesAbout AddSpaceship(this Scene scene, Vector3 place, float reach = 3)
    {
        DrivesAbout ship = scene.AddVehicle(Vehicles.Spaceship, place, reach);
        (ship.flightHeight, ship.engine) = (1.1f, "sfx_hover_loop");
        return ship;
    }
}
