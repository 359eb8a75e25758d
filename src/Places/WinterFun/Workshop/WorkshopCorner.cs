/*
 * Builds the workshop area and fills in the controller that runs it. AddTo creates the controller
 * first, because the house, sleigh and tea set write their parts into it, and Santa before the tea
 * set, which hands him the pot and cup. Then come presents, floor marks, flight paths and the
 * opening view, and last the lights and the ground closed to walking paths. The private helpers
 * each build one piece and either return it or store it in the controller.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Puts up the workshop: the elves' house, the sleigh, the tea table, and who works there.</summary>
internal static class WorkshopCorner
{
    /// <summary>From a window's sill to where its elf sits, and how far inside.</summary>
    private static readonly Vector3 InWindow = new(0, -0.02f, 0.62f);

    public static SantasWorkshopActivityController AddTo(WinterFunWorld world)
    {
        Scene scene = world.Scene;
        SantasWorkshopActivityController workshop = world.AddArea<SantasWorkshopActivityController>("Workshop", WinterFunPlan.Workshop);
        (workshop.dynamicCamera, workshop.floor) = (world.Camera, world.Floor);
        Santa santa = AddSanta(scene);
        workshop.santa = santa;
        AddHouse(scene, workshop);
        SleighKit.AddTo(scene, workshop);
        TeaKit.AddTo(scene, workshop, santa);
        workshop.presentsPrefabs =
            [MakePresent(WorkshopLook.Box), MakePresent(WorkshopLook.StripedBox), MakePresent(WorkshopLook.Box),
                MakePresent(WorkshopLook.HeavyBox, weight: 2), MakePresent(WorkshopLook.TallBox, weight: 1.6f, height: 2)];
        // Shuffled in place, so the order of the five presents differs from one visit to another.
        // The plain box is made twice, as two separate objects.
        Rng.Shuffle(workshop.presentsPrefabs);
        workshop.presentSpawnFloormark = world.Mark("Presents land here", WorkshopPlan.Landing);
        // Entries 2 and 3 also serve as the arrival marks of two heroes below, so the plan needs
        // at least four standing places.
        workshop.heroFloormarks = [.. WorkshopPlan.Standing.Select(place => world.Mark("Standing place", place))];
        workshop.arriveFloorMark_Starbrave = world.Mark("Starbrave arrives", WinterFunPlan.Workshop.At(-2.4f, -1.6f));
        (workshop.arriveFloorMark_Voltan, workshop.arriveFloorMark_Thudd) = (workshop.heroFloormarks[2], workshop.heroFloormarks[3]);
        workshop.sleighFlightTrajectory = WorkshopPlan.AddWay(scene, "Sleigh's round", WorkshopPlan.Trip);
        workshop.sleighIntroTrajectory = WorkshopPlan.AddWay(scene, "Sleigh's arrival", WorkshopPlan.Arrival);
        workshop.introFocusPoint = world.AddView(workshop.SceneObject, default, distance: 13);
        AddLights(scene);
        Close(world);
        return workshop;
    }

    /// <summary>From the house over two poles behind the sleigh.</summary>
    private static void AddLights(Scene scene)
    {
        // A corner of the house, 0.2 outside its walls and 0.3 above its height. The string runs
        // from there to points 4 above the foot of each pole.
        Vector3 roof = WorkshopPlan.House
            + new Vector3(WorkshopPlan.HouseWidth / 2 + 0.2f, WorkshopPlan.HouseHeight + 0.3f, -WorkshopPlan.HouseDepth / 2 - 0.2f);
        Vector3 first = WinterFunPlan.Workshop.At(3.2f, 5.2f);
        Vector3 second = WinterFunPlan.Workshop.At(8.6f, 4.8f);
        WinterDecor.AddPole(scene, first);
        WinterDecor.AddPole(scene, second);
        WinterDecor.AddLights(scene, roof, first + new Vector3(0, 4, 0), second + new Vector3(0, 4, 0));
    }

    private static void Close(WinterFunWorld world)
    {
        // The closed box is centred 0.8 along X from the sleigh's own position, so it has to be
        // adjusted if the sleigh's shape changes.
        world.Paths.Close(WorkshopPlan.Sleigh + new Vector3(0.8f, 0, 0), new Vector3(8, 2, 1.6f));
        world.Paths.Close(WorkshopPlan.Yard, new Vector3(WorkshopPlan.HouseWidth + 0.4f, 2, WorkshopPlan.HouseHeight));
    }

    private static Santa AddSanta(Scene scene)
    {
        Santa santa = WinterFunPeople.Make<Santa>(WorkshopFolk.Santa, out Doll doll);
        // Sits on the chest bone, so a held cup moves with the body. As a hold peg it makes the
        // cup hop back to the table when it comes off with no finger or other peg taking it. It
        // starts out inactive.
        santa.cupHoldPeg = new SceneObject("Hold cup", doll.Bones[Skeleton.Chest], new Vector3(-0.34f, 0.26f, 0.42f))
            .Add<SnapPeg>(peg => (peg.IsHoldPeg, peg.IsActive) = (true, false));
        // Santa waits at the first point of the sleigh's arrival path.
        santa.Transform.Position = WorkshopPlan.Arrival[0].Place;
        scene.Add(santa.SceneObject);
        return santa;
    }

    private static void AddHouse(Scene scene, SantasWorkshopActivityController workshop)
    {
        SceneObject made = WorkshopLook.House.Make(null, WorkshopPlan.House);
        SceneObject front = made.Find("Front")!;
        GingerHouse house = made.Add<GingerHouse>();
        // Each pass adds one window and one elf peg, so the same index in both lists means the
        // same opening.
        for (int i = 0; i < WorkshopLook.Windows.Length; i++)
        {
            Vector3 sill = WorkshopLook.Windows[i];
            house.windows.Add(AddWindow(front, sill, workshop));
            // The flap hangs from "Front" but the seat from the house itself, so the same sill is
            // moved by half the house's depth here. InWindow then sets the elf 0.62 further in.
            var seat = new SceneObject("Elf's place", made.Transform, sill + InWindow - new Vector3(0, 0, WorkshopPlan.HouseDepth / 2));
            seat.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            house.elfPegs.Add(seat.Add<SnapPeg>());
        }

        AddBow(made);
        made.AnswerTouch("sfx_winter_paper");
        scene.Add(made);
        workshop.gingerHouse = house;
        workshop.elfs = [.. WorkshopFolk.Elves.Select(figure => AddElf(scene, figure))];
    }

    private static Window AddWindow(SceneObject front, Vector3 sill, SantasWorkshopActivityController workshop)
    {
        // The flap's origin lies half a window's width to the side of the sill's middle, so
        // turning it about its own origin swings it like a door on a hinge.
        SceneObject flap = WorkshopLook.Flap.Make(front.Transform, sill + new Vector3(-WorkshopLook.WindowSize / 2, 0, -0.06f));
        // Because the origin is at the edge, the box is centred half a width and half a height
        // away and so covers the flap from edge to edge.
        flap.Add<BoxCollider>(box =>
            (box.Center, box.Size) =
                (new Vector3(WorkshopLook.WindowSize / 2, WorkshopLook.WindowSize / 2, 0),
                    new Vector3(WorkshopLook.WindowSize, WorkshopLook.WindowSize, 0.12f)));
        flap.Add<HeardWhenTouched>();
        // Opens by +125 degrees, the opposite way to Window's default of -125.
        Window window = flap.Add<Window>(it => (it.windowFlapTransform, it.openEulerAngles) = (flap.Transform, new Vector3(0, 125, 0)));
        flap.Add<InputHandler>(it => it.onPointerDown.Call(window, (it, _) => workshop.HandleWindowFlapPointerDown(it)));
        return window;
    }

    private static void AddBow(SceneObject made)
    {
        SceneObject bow = made.Find("Bow")!;
        // The bow has its own touch box and its own answer, separate from the paper sound of the
        // house.
        bow.AddTouchBox(new Vector3(0, 0.45f, 0), new Vector3(3, 1.2f, 0.8f));
        bow.AnswerTouch("sfx_winter_bow", swing: 8);
    }

    private static Elf AddElf(Scene scene, Figure figure)
    {
        Elf elf = ConnectedFigure.Make<Elf>(figure, out _).Get<Elf>()!;
        // Takes in hidden parts too, but leaves out renderers that aren't meshes, such as lines or
        // particles.
        elf.allRenderers = [.. elf.SceneObject.GetAllInChildren<Renderer>(includeInactive: true)
            .Where(static part => part is MeshRenderer or SkinnedMeshRenderer)];
        elf.defaultSolidColor = WorkshopLook.Silhouette;
        // The elves start at the house's own position, not on their window pegs.
        elf.Transform.Position = WorkshopPlan.House;
        elf.SceneObject.Add<TooBusy>(it => (it.trigger, it.soundGroup) = ("Laugh", "vo_Zbv_girl_laugh"));
        scene.Add(elf.SceneObject);
        return elf;
    }

    /// <summary>
    /// Makes a present without adding it to a scene; the workshop keeps it among its prefabs.
    /// </summary>
    private static Present MakePresent(Model model, float weight = 1, float height = 1)
    {
        SceneObject made = ConnectedThing.Make(model);
        BoxCollider box = made.Get<BoxCollider>()!;
        // A height of 2 doubles the box. Its centre is set at half of that, so the bottom stays at
        // 0 and the present stands on the ground.
        float top = height * WorkshopLook.PresentHeight;
        (box.Center, box.Size) = (new Vector3(0, top / 2, 0), new Vector3(0.64f, top, 0.62f));
        made.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_winter_paper");
        made.Add<NavObstacle>(it => (it.radius, it.height) = (0.4f, 1));
        return made.Add<Present>(it => (it.Weight, it.Height) = (weight, height));
    }
}
