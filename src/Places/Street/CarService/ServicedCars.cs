/*
 * Builds one car template for each family car model, along with a shared set of drivers. Each
 * template nests the model's body under two extra nodes for animation, then gets its colliders,
 * charging port, dirt, suds and charge panel. Events tie these together: a plug in the port
 * switches charging, and water goes to both surfaces, which tell the car when they are washed
 * clean. The dirt and suds lie on a shell, cut from the paint so that it holds just the triangles
 * facing the child while the car is parked.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The cars that come to the service: how they look, how they lean and buzz, and who drives them.</summary>
internal static class ServicedCars
{
    private const int DriverCount = 4;

    /// <summary>The one with nothing else behind its seat.</summary>
    private const int WithSiren = 0;

    /// <summary>Dirt lies only where the child sees it: on what faces it by at least this much.</summary>
    private const float FacesChild = 0.15f;

    private static readonly Color[] Paints = [Bright.Cherry, Bright.Sky, Bright.Lime, Bright.Tangerine, Bright.Pink, Bright.Grape];
    /// <summary>
    /// In the order of the family cars, since Make picks a car's shell by the same number as its
    /// model.
    /// </summary>
    private static readonly KeptForScenes<Mesh[]> Shells = new(() => [.. Vehicles.FamilyCars.Select(ShellOf)]);
    private static readonly AnimatorController Moves = BuildMoves();

    /// <summary>Templates; each carries a <see cref="Car"/>.</summary>
    public static SceneObject[] Make()
    {
        var people = new Passersby(seed: 23);
        // Collected into an array at once, so the drivers are made a single time and every car
        // template refers to the same four.
        SceneObject[] drivers = [.. Enumerable.Range(0, DriverCount).Select(_ => MakeDriver(people.Next(isChild: false)))];
        return [.. Vehicles.FamilyCars.Select((model, number) => Make(model, Shells.Value[number], drivers, hasSiren: number == WithSiren))];
    }

    private static SceneObject MakeDriver(Figure figure)
    {
        SceneObject driver = CommandedFigure.Make<Civilian>(figure);
        driver.Add<WaterSprayEventHandler>();
        driver.Add<GetsWet>();
        return driver;
    }

    private static SceneObject Make(Model model, Mesh shell, SceneObject[] drivers, bool hasSiren)
    {
        SceneObject made = CommandedVehicle.Make(model);
        made.Layer = Layers.Named("Actors");
        SceneObject body = made.Find("Body")!;
        // The animator sits on Frame and its clips find Tilt and Paint by name below it. Leaning
        // turns Tilt while charging and shock move Paint, so both can play together, and the
        // colliders on the root stay level.
        SceneObject frame = new("Frame", made.Transform);
        SceneObject tilt = new("Tilt", frame.Transform);
        body.Transform.SetParent(tilt.Transform);
        made.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.55f, 0), new Vector3(1.4f, 1, 2.85f)));
        made.AddTouchBox(new Vector3(0, 0.75f, 0), new Vector3(1.5f, 1.4f, 3));
        made.Add<NavObstacle>(it =>
        {
            it.shape = NavObstacleShape.Box;
            it.center = new Vector3(0, 0.5f, 0);
            it.size = new Vector3(1.5f, 1, 2.9f);
            // Off in the template, so a car blocks no paths until its obstacle is switched on.
            it.Enabled = false;
        });
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_bump");
        Car car = made.Add<Car>();
        car.animator = frame.Add<Animator>(it => it.controller = Moves);
        car.bodyRenderer = body.Find("Paint")!.Get<Renderer>();
        car.carCenterPointRef = new SceneObject("Middle", body.Transform, new Vector3(0, 0.35f, 0)).Transform;
        car.driverSitPeg = body.Find("Seat")!.Get<SnapPeg>();
        SceneObject port = body.Find("Port")!;
        port.Transform.LocalEulerAngles = new Vector3(-90, 0, 0);
        car.fillHoleSnapPeg = port.Add<SnapPeg>();
        // A static lambda captures nothing, so the car is handed over as an argument.
        car.fillHoleSnapPeg.OnItemAttach.Call(car, static (it, _, _) => it.SetChargingActive(true));
        car.fillHoleSnapPeg.OnItemRemove.Call(car, static (it, _, _) => it.SetChargingActive(false));
        (car.colorPalette, car.civiliansPrefabs, car.beepClipName) = (Paints, drivers, "sfx_street_car_backs");
        // Only the first model gets lights and siren. For the others nothing is set here, so code
        // that uses them has to allow for none.
        if (hasSiren)
        {
            car.flashingLights = made.AddFlashingLights(new Vector3(0, 0.68f, -0.85f), 0.6f);
            car.flashingLights.sirenSoundName = "sfx_street_car_siren";
        }

        // Has to come before the handlers below, which need both of the car's surfaces.
        CarDirt.AddTo(car, body.Find("Paint")!, shell);
        car.chargingProgressPanel = ChargeDisplay.AddPanel(made, new Vector3(0, 2.9f, -0.9f));
        car.dirtSurface!.OnSurfaceWashedClean.Call(car, static (it, _) => it.DirtWashedAway());
        car.sudsySurface!.OnSurfaceWashedClean.Call(car, static (it, _) => it.SudsWashedAway());
        // Each spray goes to both surfaces, so dirt and suds shrink side by side and report clean
        // independently.
        made.Add<WaterSprayEventHandler>(it =>
        {
            it.OnWaterSpray.Call(car.dirtSurface, static (dirt, point, amount) => dirt.HandleWaterSpray(point, amount));
            it.OnWaterSpray.Call(car.sudsySurface, static (suds, point, amount) => suds.HandleWaterSpray(point, amount));
        });
        return made;
    }

    /// <summary>What the child sees of a parked car's paint.</summary>
    private static Mesh ShellOf(Model model)
    {
        Mesh paint = model.Make().Find("Paint")!.Get<MeshRenderer>()!.mesh!;
        // The direction to the child, turned back by the parked turn into the car's own space,
        // where the normals are. Its height stays about 0.29, so a flat roof scores 0.29 and is
        // kept, while the underside scores -0.29 and is dropped.
        Vector3 toChild = Vector3.Transform(new Vector3(0, 0.3f, -1).Normalized(),
            Quaternion.Inverse(Rotations.FromEuler(0, ServicePlan.ParkedTurn, 0)));
        // Positions and normals are taken over whole, because the kept triangles still index into
        // them. A triangle stays only if all three of its corners face the child.
        return new Mesh($"{model.Name}, shell")
        {
            Positions = paint.Positions,
            Normals = paint.Normals,
            Triangles = [.. paint.Triangles.Chunk(3)
                .Where(corners => corners.All(corner => Vector3.Dot(paint.Normals[corner], toChild) > FacesChild))
                .SelectMany(static corners => corners)],
        };
    }

    private static AnimatorController BuildMoves()
    {
        AnimatorController controller = new AnimatorController { Name = "Serviced car" }.Floats("bend").Bools("isCharging").Triggers("Electrify");
        AnimatorLayer leaning = controller.AddLayer("Leaning");
        // A bend of 1 tips the car by 9 degrees and rolls it by 4.5; -1 does the opposite, and 0
        // is level.
        leaning.AddState("Lean", Blend.Along("bend", (-1, Lean(-9)), (0, Lean(0)), (1, Lean(9))));
        AnimatorLayer current = controller.AddLayer("Current");
        AnimatorState calm = current.AddState("Calm");
        AnimatorState charging =
            current.AddState("Charging", Clip.Named("Charging", 0.4f).Bone("Paint").Pulse(0.012f, 0.03f, 0.012f, cycles: 2).Looping());
        AnimatorState shock = current.AddState("Shock",
            Clip.Named("Shock", 0.7f).Bone("Paint").Stretch(0, 1).Stretch(0.15f, 0.86f).Stretch(0.4f, 1.14f).Stretch(0.7f, 0.97f)
                .Stretch(1, 1).Swing(z: 4, cycles: 6));
        calm.To(charging).When("isCharging").Over(0.1f);
        charging.To(calm).WhenNot("isCharging").Over(0.1f);
        // A shock can break in on calm or charging. It ends in calm, from where a car with
        // isCharging still set goes on to charging.
        current.AnyTo(shock).When("Electrify").Over(0.05f);
        shock.To(calm).AtEnd().Over(0.05f);
        return controller;

        static Clip Lean(float degrees) => Clip.Still("Lean", Pose.Rest.Turn("Tilt", degrees, 0, degrees / 2));
    }
}
