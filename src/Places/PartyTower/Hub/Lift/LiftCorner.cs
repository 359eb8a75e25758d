/*
 * Sets up the lift on the roof: the cabin with its doors, a touch that calls it, the flow that
 * runs it, the guests who ride, the arrows and the glass. AddTo makes them in the order in which
 * they need each other: the cabin serves the caller and the flow, and the flow serves the guests
 * and the arrows. Most positions are offsets from Place, but Exits and Below are given in the
 * scene's own measure.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>The lift and its guests.</summary>
internal static class LiftCorner
{
    /// <summary>Of the straw in which the lift runs.</summary>
    public static readonly Vector3 Place = new(-0.6f, 0, 5);

    /// <summary>
    /// Guests are made with X and Z alone; the height counts just for the storage point.
    /// </summary>
    private static readonly Vector3 Below = new(0, -60, 0);

    /// <summary>Where guests go, one after the other, so that nobody stands inside another.</summary>
    private static readonly Vector3[] Exits = [new(0, 0, 0.8f), new(1.6f, 0, 0.1f), new(-1.9f, 0, 0), new(3.4f, 0, 0.9f)];

    /// <param name="crowd">Carries the filter for those who may go down.</param>
    public static ElevatorActivity AddTo(Scene scene, SceneObject crowd)
    {
        SceneObject cabin = LemonadeGlass.Cabin.AddTo(scene, Place);
        ElevatorDoors doors = cabin.Add<ElevatorDoors>(it =>
        {
            (it.doorTransforms, it.doorOpenScale, it.doorSpeed) =
                ([cabin.Find("Left leaf")!.Transform, cabin.Find("Right leaf")!.Transform], 0.1f, 0.8f);
            (it.doorStateChangeSound, it.doorMovingSound) = ("sfx_phpt_lift_door", "sfx_Zbv_phpt_elevator_doors_moving_loop");
        });
        cabin.AnswerTouch("sfx_knock");
        cabin.AddTouchBox(new Vector3(0, LemonadeGlass.DoorHeight / 2, -LemonadeGlass.StrawRadius),
            new Vector3(2.4f, LemonadeGlass.DoorHeight + 0.4f, 0.4f));
        SceneObject caller = scene.Carrier<TouchBasedElevatorCaller>(it => it.touchInputObject = cabin);

        SceneObject lift = scene.Create("Lift", Place);
        ElevatorFlow flow = lift.Add<ElevatorFlow>(it =>
        {
            (it.elevatorCallerObj, it.doorsObj, it.isElevatorOccupiedObj) = (caller, cabin, lift);
            (it.elevatorTapToCallSG, it.elevatorTravellingSG, it.elevatorBellSG) =
                ("sfx_phpt_lift_call", "sfx_phpt_lift_travels", "sfx_phpt_lift_bell");
        });
        ElevatorActivity guests = lift.Add<ElevatorActivity>(it =>
        {
            (it.elevatorFlow, it.actorFilterObj) = (flow, crowd);
            var people = new Passersby(seed: 12);
            it.actorPool = [.. Enumerable.Range(0, 4).Select(_ => scene.AddGuest(people.Next(), Below.X, Below.Z))];
            it.foodPool = [.. PartySnack.All.Select(static snack => snack.Make())];
            Transform inside = scene.Point(Place + new Vector3(0, 0.04f, -0.1f));
            // Stands in both paths as the block limit and is the last point of neither.
            // ElevatorPath reports HasReachedBlockLimit for a limit, so a path that ended on it
            // would never report HasFinishedPath.
            Transform doorway = scene.Point(Place - new Vector3(0, 0, 1.5f));
            Transform before = scene.Point(Place - new Vector3(0, 0, 2.3f));
            // One Transform that serves twice: as the end of the exit path, and as the point that
            // ChangesPlace is given together with the four places. ElevatorPath reads a point's
            // position when the walk sets out for it, so a move made before that counts.
            Transform exit = scene.Point(Exits[0]);
            lift.Add<ChangesPlace>(other => (other.flow, other.point, other.places) = (flow, exit, [.. Exits]));
            (it.elevatorOccupantLocation, it.actorStorageLocation, it.queueLocation) =
                (inside, scene.Point(Below), scene.Point(Place + new Vector3(-1.6f, 0, -2.6f)));
            (it.exitElevatorPath, it.exitElevatorBlockLimit) = ([inside, doorway, before, exit], doorway);
            (it.enterElevatorPath, it.enterElevatorBlockLimit) = ([it.queueLocation!, before, doorway, inside], doorway);
        });
        AddArrows(scene, flow);
        AddGlass(scene);
        return guests;
    }

    private static void AddArrows(Scene scene, ElevatorFlow flow) => scene.Create("Lift arrows").Add<ElevatorLights>(it =>
    {
        it.elevatorFlow = flow;
        (it.upLightOff, it.upLightStandBy, it.upLightFinished) =
            (Show(1, TowerLook.Midnight, "off"), Show(1, TowerLook.Lemon, "waits"), Show(1, Color.FromHex("A4F06A"), "is there"));
        (it.downLightOff, it.downLightStandBy, it.downLightFinished) =
            (Show(-1, TowerLook.Midnight, "off"), Show(-1, TowerLook.Lemon, "waits"), Show(-1, Color.FromHex("A4F06A"), "is there"));
        // What stays lit is the up arrow that is off and two down arrows, waiting and arrived. The
        // Down case of ElevatorLights then hides the waiting one, so this set fits a lift that
        // starts at Down.
        it.upLightStandBy.SetActive(false);
        it.upLightFinished.SetActive(false);
        it.downLightOff.SetActive(false);

        // The three arrows of one way share one spot over the doors, 0.42 to one side, so only one
        // of them should be lit at a time.
        SceneObject Show(int way, Color color, string state) => LemonadeGlass.Arrow($"Arrow {(way > 0 ? "up" : "down")} {state}", way,
            color, shines: state != "off")
            .AddTo(scene, Place + new Vector3(way * 0.42f, LemonadeGlass.DoorHeight + 0.24f, -LemonadeGlass.StrawRadius - 0.2f));
    });

    private static void AddGlass(Scene scene)
    {
        Vector3 foot = Place + LemonadeGlass.GlassPlace;
        SceneObject glass = LemonadeGlass.Look.AddTo(scene, Place);
        SceneObject lemonade = LemonadeGlass.Lemonade.AddTo(scene, foot + new Vector3(0, 0.34f, 0));
        LemonadeGlass.Wall.AddTo(scene, foot);
        glass.AddTouchBox(LemonadeGlass.GlassPlace + new Vector3(0, 3, -1.2f), new Vector3(4, 5.8f, 0.6f));
        glass.AnswerTouch("sfx_phpt_glass");
        SceneObject straw = LemonadeGlass.Straw.AddTo(scene, Place);
        // Starts at 4.6 - 1.7 = 2.9, over the cabin's box, which ends at 2.65, so the two don't
        // overlap.
        straw.AddTouchBox(new Vector3(0, 4.6f, 0), new Vector3(2.2f, 3.4f, 2.2f));
        straw.AddTouchBox(new Vector3(1.6f, 6.8f, 0.3f), new Vector3(3, 1.7f, 1.4f));
        straw.AnswerTouch("sfx_phpt_straw_slurps");
        straw.Add<SlurpingStraw>(it => it.lemonade = lemonade.Transform);
    }
}
