using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.PlaySets;
using Bravonauts.Content.Props;
using Bravonauts.Content.Sets;
using Bravonauts.Seats;
using Bulka;

namespace Gallery;

/// <summary>A room with all that a finger can do with characters, seats and things: the place to try out how touching feels.</summary>
internal static class TouchRoom
{
    public const string Name = "TouchRoom";

    private const float Depth = 4.5f;

    private static readonly Figure[] Friends = [Heroes.Kippo, People.Tilla, Heroes.Driftwing, People.Pip, People.Neighbour, People.Momo];

    public static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = new Vector3(0, 3, -12);
        eye.Transform.LocalEulerAngles = new Vector3(6, 0, 0);
        scene.Container.Bind(eye.Add<Camera>(camera => camera.fieldOfView = 30), "main");
        eye.Add<EventSystem>();
        scene.Create("Air").Add<SceneLook>(look => (look.ambientTop, look.ambientBottom) = (Calm.Paper, Calm.Peach));
        scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(48, 30, 0);

        SceneObject room = Rooms.Walls(17, 9, Depth, Calm.Powder, Calm.Mint, Calm.LightPlank).AddTo(scene, default);
        room.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0.5f), new Vector3(17, 1, 8)));
        scene.Create("Ground").Add<NavSurface>();
        SceneObject services = PlaySetServices.AddTo(scene);
        PlaySetHandling.AddTo(services, room, front: (new Vector3(0, -0.5f, -2.6f), new Vector3(15, 1, 1)));
        AddFurniture(scene);

        List<SceneObject> cast = [.. Friends.Select((friend, i) => At(Walking(Character.Make(friend)), i * 1.5f - 3.75f, i % 2 * 0.8f - 0.4f))];
        cast.Add(At(Thing.Make(Food.Apple, Traits.Food), -3, -1.6f));
        cast.Add(At(Thing.Make(Food.Cupcake, Traits.Food), -1.5f, -1.7f));
        cast.Add(At(Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull), 1.5f, -1.7f));
        cast.Add(At(Thing.Make(Toys.StarBall), 3, -1.6f));
        cast.ForEach(scene.Add);
        services.Get<MonoCastingService>()!.startingCast = [.. cast.Select(member => member.Get<MonoActor>()!)];
        services.Add<StuckWatch>();
    }

    private static void AddFurniture(Scene scene)
    {
        Ways.Stairs.AddTo(scene, new Vector3(5.4f, 0, 3.3f));
        Furniture.PicnicTable.AddTo(scene, new Vector3(-5, 0, 2.8f));
        PlaySetHandling.AddSeats(Furniture.GardenChair.AddTo(scene, new Vector3(2.6f, 0, 2.8f)), Traits.Sitting);
        PlaySetHandling.AddSeats(Furniture.ToyBox.AddTo(scene, new Vector3(0.4f, 0, 3.2f)), spots: "Inside");

        SceneObject bench = Furniture.Bench.AddTo(scene, new Vector3(-2, 0, 2.9f));
        bench.Transform.WhenTapped(it =>
        {
            it.Wobble();
            it.Stage.Get<SoundSystem>().FindGroup("sfx_tap")?.Play(it);
        });
        ComposablePeggedActivity seats = PlaySetHandling.AddSeats(bench, Traits.Sitting);
        seats.goToOnTap = true;
        seats.tappedObjectPegMappings.Add(new TappedObjectPegMapping { tappedObject = bench.Add<TouchInputComponent>(), targetSnapPegs = seats.snapPegs });
    }

    private static SceneObject Walking(SceneObject friend)
    {
        friend.Add<Stroll>();
        friend.Add<Turn>();
        return friend;
    }

    private static SceneObject At(SceneObject member, float x, float z)
    {
        member.Transform.Position = new Vector3(x, 0, z);
        return member;
    }
}
