using Bravonauts.Behaviours;
using Bravonauts.Sounds;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Makes members of the cast out of the models of <see cref="Vehicles"/>: motorbikes, cars, the villain's van. They drive towards
/// their own +z, which on the road is the right of the picture: turn them by 90 degrees.
/// </summary>
public static class RoadVehicle
{
    /// <summary>Riders look a little towards the child. On a saddle nobody can turn far.</summary>
    private const float TurnOnSaddle = 24;
    private const float TurnOnBench = 48;

    /// <summary>Let it stand in a scene, or copy it with <c>Spawn</c>.</summary>
    public static SceneObject Make(Model model, SoundMapCollectionBaseSo voice, params ReadOnlySpan<Trait> traits)
    {
        var vehicle = new SceneObject(model.Name) { Layer = Layers.Named("Actors") };
        List<Trait> all = [Traits.Vehicle, .. traits];
        vehicle.Add<MonoActor>();
        vehicle.Add<TraitAdder>(adder => adder.traits = all);

        // It rears up over its rear wheels.
        SceneObject look = model.Make();
        List<Transform> wheels = [.. look.Transform.Children.Where(static part => part.SceneObject.Name == "Wheel")];
        float rear = wheels.Min(static wheel => wheel.LocalPosition.Z);
        float front = wheels.Max(static wheel => wheel.LocalPosition.Z);
        float radius = wheels[0].LocalPosition.Y;
        SceneObject tilt = new("Tilt", vehicle.Transform, new Vector3(0, 0, rear));
        look.Transform.SetParent(tilt.Transform, keepWorldPose: false);
        look.Transform.LocalPosition = new Vector3(0, 0, -rear);
        SceneObject body = look.Find("Body")!;
        Bounds shape = body.Get<MeshRenderer>()!.mesh!.Bounds;
        float height = body.Transform.LocalPosition.Y + shape.Max.Y;
        vehicle.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.groundLayers = 1 << Layers.Default;
            Add("base", default);
            Add("drag", new Vector3(0, height, 0));
            Add("front", new Vector3(0, 0, front));
            Add("rear", new Vector3(0, 0, rear));

            void Add(string name, Vector3 at) =>
                anchoring.positions[name] = new PegProperties { pegTransform = new SceneObject(name, vehicle.Transform, at).Transform };
        });
        vehicle.Add<SoundComponent>(sounds => sounds.collection = voice);
        vehicle.Add<OwnerHistoryComponent>();
        vehicle.Add<TouchInputComponent>();
        vehicle.Add<BoxCollider>(box =>
            (box.Center, box.Size) =
                (new Vector3(0, height / 2, shape.Center.Z),
                    new Vector3(MathF.Max(0.7f, shape.Size.X), height, MathF.Max(shape.Size.Z, front - rear + 2 * radius))));
        vehicle.Add<ColliderComponent>();
        vehicle.Add<Body>(it => it.isKinematic = true);
        vehicle.Add<NavAgent>(agent => agent.radius = 0.7f);
        vehicle.Add<NavObstacle>(obstacle => obstacle.radius = 0.7f);
        vehicle.Add<MovementComponent>(movement => (movement.walkSpeed, movement.runSpeed) = (3, 5));
        vehicle.Add<WeighsOnSprings>(it => (it.tilt, it.body) = (tilt.Transform, body.Transform));
        vehicle.Add<WheeledVehicleAnimationData>(data => (data.wheels, data.rotationFactor) = ([.. wheels.Select(Axle)], 180 / MathF.PI / radius));
        AddSeats(vehicle, body, isSaddle: shape.Size.X < 1);
        return vehicle;
    }

    /// <summary>Wheels are turned about their z: it lies across the vehicle.</summary>
    private static SceneObject Axle(Transform wheel)
    {
        var across = new Vector3(0, -90, 0);
        SceneObject hub = new("Hub", wheel.Parent, wheel.LocalPosition);
        hub.Transform.LocalEulerAngles = across;
        SceneObject axle = new("Axle", hub.Transform);
        wheel.SetParent(axle.Transform, keepWorldPose: false);
        wheel.LocalPosition = default;
        wheel.LocalEulerAngles = -across;
        return axle;
    }

    private static void AddSeats(SceneObject vehicle, SceneObject body, bool isSaddle)
    {
        foreach (Transform spot in body.Transform.Children.Where(static part => part.SceneObject.Name == "Seat").ToArray())
        {
            spot.LocalEulerAngles = new Vector3(0, isSaddle ? TurnOnSaddle : TurnOnBench, 0);
            MonoSnapPeg seat = PlaySetHandling.AddPeg(spot, Traits.Sitting);
            seat.peggedTrait = null;
        }

        // What the first rider holds goes along with him.
        if (body.Find("Steering") is { } steering && vehicle.GetInChildren<MonoSnapPeg>() is { } first)
        {
            steering.Transform.SetParent(first.Transform, keepWorldPose: false);
            steering.Transform.LocalPosition = default;
        }
    }
}
