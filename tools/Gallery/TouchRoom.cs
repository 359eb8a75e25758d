/*
 * Builds a walled room with figures, food, a ball and furniture to try touching on. Open makes the
 * room itself with its camera, light, floor and services, and can be used alone. Build calls it
 * first, because the walks need the services and the floor it returns, and then fills the room.
 * TouchRoomLife adds the party, the sleeping place and the bringing back, and PlaySetHandling the
 * walks and some of the seats.
 */
namespace Gallery;

/// <summary>A room with all that a finger can do with characters, seats and things: the place to try out how touching feels.</summary>
internal static class TouchRoom
{
    public const string Name = "TouchRoom";

    private static readonly Figure[] Friends = [Heroes.Kippo, People.Tilla, Heroes.Driftwing, People.Pip, People.Neighbour, People.Momo];

    public static void Build(Scene scene)
    {
        (SceneObject services, SceneObject floor) = Open(scene);
        SceneObject stairs = Ways.Stairs.AddTo(scene, new Vector3(5.4f, 0, 3.3f));
        // The stairs have to exist by now, as they are handed over together with the floor.
        PlaySetHandling.AddWalks(services, floor, stairs);
        AddFurniture(scene);
        TouchRoomLife.AddParty(scene, new Vector3(-6.6f, 0, 1));
        TouchRoomLife.BringBack(scene);
        AddFriends(scene);
        scene.AddThing(Thing.Make(Food.Apple, Traits.Food), -3, -1.6f);
        scene.AddThing(Thing.Make(Food.Cupcake, Traits.Food), -1.5f, -1.6f);
        scene.AddThing(Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull), 1.5f, -1.6f);
        scene.AddBall(Toys.StarBall, 3, -1.6f);
    }

    /// <summary>The room alone, in which one can drag characters and let them fall.</summary>
    public static (SceneObject Services, SceneObject Floor) Open(Scene scene)
    {
        PlaySetCamera.AddTo(scene, new Vector3(0, 3, -12), pitch: 6, fieldOfView: 30);
        scene.Create("Air").Add<SceneLook>(look => (look.ambientTop, look.ambientBottom) = (Calm.Paper, Calm.Peach));
        scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(48, 30, 0);

        SceneObject walls = Rooms.Walls(17, 9, 4.5f, Calm.Powder, Calm.Mint, Calm.LightPlank).AddTo(scene, default);
        walls.Add<TouchInputComponent>();
        SceneObject floor = scene.Create("Floor");
        // The box is 1 high with its middle at -0.5, so its upper face is at height 0, where the
        // furniture stands. It reaches from z = -3.5 to 4.5.
        floor.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0.5f), new Vector3(17, 1, 8)));
        floor.Add<TouchInputComponent>();
        scene.Create("Ground").Add<NavSurface>();
        SceneObject services = PlaySetServices.AddTo(scene);
        // The front box also has its upper face at height 0 and covers z from -3.1 to -2.1, a
        // strip along the floor's near side.
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -2.6f), new Vector3(15, 1, 1)));
        // TouchSounds is looked up on the services, so this has to come after they are set up. The
        // lookup expects to find it.
        services.Get<TouchSounds>()!.things.Add(walls);
        return (services, floor);
    }

    /// <summary>
    /// Six friends stand 1.5 apart, from x = -3.75 to 3.75 and so centred in the room. They
    /// alternate between z = -0.4 and 0.4, which keeps neighbours from standing in one line.
    /// </summary>
    public static void AddFriends(Scene scene)
    {
        for (int i = 0; i < Friends.Length; i++)
        {
            scene.AddFigure(Friends[i], i * 1.5f - 3.75f, i % 2 * 0.8f - 0.4f);
        }
    }

    /// <summary>
    /// Each piece gets its abilities one by one: the table answers touch and serves food, the chair
    /// has a seat, and the bench has both a seat and a place to sleep.
    /// </summary>
    private static void AddFurniture(Scene scene)
    {
        SceneObject table = Furniture.PicnicTable.AddTo(scene, new Vector3(-5, 0, 2.8f));
        table.AnswerTouch("sfx_knock");
        table.Serve(Thing.Make(Food.Sandwich, Traits.Food), Thing.Make(Food.Banana, Traits.Food));
        Furniture.GardenChair.AddTo(scene, new Vector3(2.6f, 0, 2.8f)).AddSeat(Traits.Sitting);
        SceneObject bench = Furniture.Bench.AddTo(scene, new Vector3(-2, 0, 2.9f));
        bench.AddSeat(Traits.Sitting);
        TouchRoomLife.AddSleep(bench);
        SceneObject box = Furniture.ToyBox.AddTo(scene, new Vector3(0.4f, 0, 3.2f));
        box.AnswerTouch("sfx_knock");
        // The toy box takes its seats from the spots called "Inside" instead of AddSeat.
        PlaySetHandling.AddSeats(box, spots: "Inside");
    }
}
