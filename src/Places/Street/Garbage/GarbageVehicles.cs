/*
 * Builds both vehicles ready for use and puts them into a scene. AddTruck and AddBulldozer each
 * make the bare vehicle, let Prepare give it a layer, place, collider and obstacle, then add the
 * component, fill its fields and return it. The drivers are figures of their own in the scene,
 * made by AddDriver; the component gets both figure and seat to join them. Parts are found by
 * names such as "Body", "Seat" and "Blade", so these have to match the models.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The lorry that takes rubbish away, and the bulldozer that brings it.</summary>
internal static class GarbageVehicles
{
    /// <summary>How high over the lorry's bed a bin hangs, upside down.</summary>
    private static readonly Vector3 OverBed = new(0, 3.1f, -1.85f);

    private static readonly Figure LorryDriver =
        People.Adult("Lorry driver", Hats.Peaked(Bright.Blue, Bright.Sun), Bright.Sky, Bright.Blue,
            Extras.Stripe(Bright.Sun)) with
        { Skin = Skins.Cocoa };
    private static readonly Figure BulldozerDriver =
        People.Adult("Bulldozer driver", Hairs.Buns(Bright.Tangerine, Bright.Leaf), Bright.Leaf, Bright.Toffee,
            Extras.Stripe(Bright.Sun)) with
        { Face = FaceStyle.Lady, Voice = Voices.Woman };

    public static GarbageTruck AddTruck(Scene scene)
    {
        SceneObject made = CommandedVehicle.Make(Vehicles.GarbageTruck);
        SceneObject body = Prepare(made, GarbagePlan.LorryWaits, new Vector3(1.5f, 1.7f, 4.8f));

        // Long as it is, it must not rear up.
        made.Get<DynamicSuspension>()!.springRange = 1.7f;
        // The animator sits on Frame and the body hangs below it, so its movements shake the body
        // and the load but leave the root alone, which is what the drive along the way moves.
        // Collider, obstacle and hook belong to the root and keep still as well.
        SceneObject frame = new("Frame", made.Transform);
        SceneObject dip = new("Dip", frame.Transform);
        body.Transform.SetParent(dip.Transform);
        GarbageTruck truck = made.Add<GarbageTruck>(it =>
        {
            it.colorChangeMaterials = GarbageLook.AddPaint(body);
            (it.reverseInPathNodes, it.driveAwayPathNodes) = (GarbagePlan.AddWayInOfLorry(scene), GarbagePlan.AddWayOutOfLorry(scene));
            (it.cabinRenderer, it.engineSoundController, it.waitingPlace) =
                (body.Get<MeshRenderer>(), made.Get<EngineSoundController>(), GarbagePlan.LorryWaits);
            (it.driver, it.driverSeat) = (AddDriver(scene, LorryDriver, GarbagePlan.LorryWaits), body.Find("Seat")!.Get<SnapPeg>());
            it.animator = frame.Add<Animator>(animator => animator.controller = GarbageMoves.Lorry);
            // Three rows of two, by whole-number division: numbers 0 and 1 lie at Z -0.2, 2 and 3
            // at -0.88, 4 and 5 at -1.56. Even numbers go to X 0.3 and odd ones to -0.3, and from
            // number 3 on they lie higher, at 0.56.
            it.bagRefs = [.. Enumerable.Range(0, 6)
                .Select(i => new SceneObject("Load", body.Transform,
                    new Vector3(i % 2 == 0 ? 0.3f : -0.3f, i < 3 ? 0.4f : 0.56f, -0.2f - i / 2 * 0.68f)).Transform)];
            // The peg is in the body, but its other parent is the hook on the root, so a bin there
            // does not shake when the animator moves the body.
            it.snapPeg = new SceneObject("Bed", body.Transform, new Vector3(0, 0.5f, -0.9f))
                .Add<SnapPeg>(peg => (peg.altParent, peg.SnappingDistance) = (AddHook(made), 0.14f));
        });
        // GarbageTruck.OnStart uses the bed's peg, the driver and the seat, so the fields have to
        // be filled before it runs.
        scene.Add(made);
        return truck;
    }

    public static Bulldozer AddBulldozer(Scene scene)
    {
        SceneObject made = CommandedVehicle.Make(Vehicles.Bulldozer);
        SceneObject body = Prepare(made, GarbagePlan.BulldozerWaits, new Vector3(1.5f, 1.5f, 2.6f));
        // Replaces the box from Prepare, which covers only the body, from -1.3 to 1.3 along its
        // length. This one reaches from -1.3 to 4.1, so it takes in the blade in front, and
        // ClearWay measures with an obstacle's centre and size.
        made.Get<NavObstacle>()!.center = new Vector3(0, 0.5f, 1.4f);
        made.Get<NavObstacle>()!.size = new Vector3(1.8f, 1, 5.4f);
        SceneObject blade = body.Find("Blade")!;
        blade.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        // Its children named "Bag" become garbageBagRefs, and their number is one of the limits on
        // how many bags NewRound brings.
        SceneObject spoon = GarbageLook.Dustpan.Make(blade.Transform);

        // Its bags look at the child, whatever they ride in.
        List<Transform> places = [.. spoon.Transform.Children.Where(static part => part.SceneObject.Name == "Bag")];
        places.ForEach(static place => place.LocalEulerAngles = new Vector3(0, 90, 0));
        Bulldozer bulldozer = made.Add<Bulldozer>(it =>
        {
            (it.garbageBagRefs, it.spoonJoint, it.speed) = ([.. places], spoon.Transform, 4);
            (it.driveInPathNodes, it.driveOutPathNodes_Reversing) = (GarbagePlan.AddWayInOfBulldozer(scene), GarbagePlan.AddWayOutOfBulldozer(scene));
            (it.cabinRenderer, it.engineSoundController) = (body.Get<MeshRenderer>(), made.Get<EngineSoundController>());
            (it.driver, it.driverSeat) = (AddDriver(scene, BulldozerDriver, GarbagePlan.BulldozerWaits), body.Find("Seat")!.Get<SnapPeg>());
            it.flashingLights = made.AddFlashingLights(new Vector3(0, 0.96f, 0.4f), 0.6f);
        });
        made.AnswerTouch("sfx_horn");
        scene.Add(made);
        return bulldozer;
    }

    private static SceneObject Prepare(SceneObject made, Vector3 place, Vector3 size)
    {
        made.Layer = Layers.Named("Actors");
        // A quarter turn about Y lays the vehicle's own Z, its length, along the X of the street.
        made.Transform.SetPositionAndRotation(place, Rotations.FromEuler(0, 90, 0));
        // Raised by half its height so that it stands on the ground: a height of 1.7 puts the
        // centre at 0.85. The obstacle below has the same ground plan but is always 1 high, with
        // its centre at 0.5.
        made.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, size.Y / 2, 0), size));
        made.Add<NavObstacle>(it => (it.shape, it.center, it.size) = (NavObstacleShape.Box, new Vector3(0, 0.5f, 0), size with { Y = 1 }));
        return made.Find("Body")!;
    }

    private static Civilian AddDriver(Scene scene, Figure figure, Vector3 place)
    {
        Civilian driver = CommandedFigure.AddTo(scene, figure, place);
        // A figure can otherwise be dragged, and the child could pull the driver off the seat. A
        // touch makes the driver wave instead.
        driver.Get<DragAndConnectAgent>()!.CanDrag = false;
        driver.SceneObject.Add<InputHandler>(it => it.onPointerDown.Call(driver, static (driver, _) => driver.Animator.SetTrigger("Wave")));
        return driver;
    }

    /// <summary>Bins hang there so that the child sees them pour.</summary>
    private static Transform AddHook(SceneObject truck)
    {
        SceneObject hook = new("Hook", truck.Transform, OverBed);
        // This is the rotation in the world, so it depends on Prepare having turned the truck
        // already. From then on the hook turns with the truck. At 128 degrees from upright, past
        // the level, the opening points downwards.
        hook.Transform.Rotation = Rotations.About(Vector3.UnitZ, -128);
        return hook.Transform;
    }
}
