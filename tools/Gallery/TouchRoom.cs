using Bravonauts.Cameras;
using Bulka;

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
        stairs.Add<TouchInputComponent>();
        PlaySetHandling.AddWalks(services, floor, stairs);
        AddFurniture(scene);
        TouchRoomLife.AddParty(scene, new Vector3(-6.6f, 0, 1));
        TouchRoomLife.BringBack(scene);
        services.Get<MonoCastingService>()!.startingCast =
        [
            .. AddFriends(scene),
            AddThing(scene, Food.Apple, -3, Traits.Food),
            AddThing(scene, Food.Cupcake, -1.5f, Traits.Food),
            AddThing(scene, Food.Juice, 1.5f, Traits.Drink, Traits.BeverageFull),
            AddThing(scene, Toys.StarBall, 3),
        ];
    }

    /// <summary>The room alone, in which one can drag characters and let them fall.</summary>
    public static (SceneObject Services, SceneObject Floor) Open(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = new Vector3(0, 3, -12);
        eye.Transform.LocalEulerAngles = new Vector3(6, 0, 0);
        scene.Container.Bind(eye.Add<Camera>(camera => camera.fieldOfView = 30), "main");
        eye.Add<KeepsWidth>();
        eye.Add<EventSystem>();
        scene.Create("Air").Add<SceneLook>(look => (look.ambientTop, look.ambientBottom) = (Calm.Paper, Calm.Peach));
        scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(48, 30, 0);

        SceneObject walls = Rooms.Walls(17, 9, 4.5f, Calm.Powder, Calm.Mint, Calm.LightPlank).AddTo(scene, default);
        walls.Add<TouchInputComponent>();
        SceneObject floor = scene.Create("Floor");
        floor.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0.5f), new Vector3(17, 1, 8)));
        floor.Add<TouchInputComponent>();
        scene.Create("Ground").Add<NavSurface>();
        SceneObject services = PlaySetServices.AddTo(scene);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -2.6f), new Vector3(15, 1, 1)));
        services.Get<TouchSounds>()!.things.Add(walls);
        return (services, floor);
    }

    public static IEnumerable<MonoActor> AddFriends(Scene scene) => Friends.Select((figure, i) =>
    {
        SceneObject friend = Character.Make(figure);
        friend.Transform.Position = new Vector3(i * 1.5f - 3.75f, 0, i % 2 * 0.8f - 0.4f);
        scene.Add(friend);
        return friend.Get<MonoActor>()!;
    });

    private static MonoActor AddThing(Scene scene, Model model, float x, params ReadOnlySpan<Trait> traits)
    {
        SceneObject thing = Thing.Make(model, traits);
        thing.Transform.Position = new Vector3(x, 0, -1.6f);
        scene.Add(thing);
        return thing.Get<MonoActor>()!;
    }

    private static void AddFurniture(Scene scene)
    {
        TouchRoomLife.AddSupply(Put(scene, Furniture.PicnicTable, new Vector3(-5, 0, 2.8f)));
        PlaySetHandling.AddSeats(Put(scene, Furniture.GardenChair, new Vector3(2.6f, 0, 2.8f)), Traits.Sitting);
        PlaySetHandling.AddSeats(Put(scene, Furniture.ToyBox, new Vector3(0.4f, 0, 3.2f)), spots: "Inside");

        SceneObject bench = Put(scene, Furniture.Bench, new Vector3(-2, 0, 2.9f));
        ComposablePeggedActivity seats = PlaySetHandling.AddSeats(bench, Traits.Sitting);
        seats.goToOnTap = true;
        seats.tappedObjectPegMappings.Add(new TappedObjectPegMapping { tappedObject = bench.Get<TouchInputComponent>(), targetSnapPegs = seats.snapPegs });
        TouchRoomLife.AddSleep(bench);
    }

    private static SceneObject Put(Scene scene, Model model, Vector3 place)
    {
        SceneObject furniture = model.AddTo(scene, place);
        furniture.Add<TouchInputComponent>();
        furniture.Add<AnswersTouch>();
        return furniture;
    }
}
