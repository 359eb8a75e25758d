using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.PlaySets;
using Bravonauts.Handling;
using Bravonauts.Hands;
using Bravonauts.InView;
using Bravonauts.Meals;
using Bravonauts.Seats;
using quillory.bulkavalorix.castingSystem;

namespace Gallery;

/// <summary>A room with all that a finger can do with characters, seats and things: the place to try out how touching feels.</summary>
internal static class TouchRoom
{
    public const string Name = "TouchRoom";

    private static readonly int Ground = 1 << Layers.Default;

    public static void Build(Scene scene)
    {
        (SceneObject services, SceneObject floor) = Open(scene);
        AddErrands(services, floor);
        AddSeats(scene);
        List<MonoActor> cast = [];
        for (int i = 0; i < 6; i++)
        {
            cast.Add(TouchRoomCast.AddFriend(scene, i, new Vector3(i * 1.5f - 3.75f, 0, i % 2 * 0.8f - 0.4f)));
        }

        cast.Add(TouchRoomCast.AddThing(scene, "Apple", Shapes.Ball(0.18f), Toy.Red, new Vector3(-2.6f, 0, -1.4f), Traits.Food));
        cast.Add(TouchRoomCast.AddThing(scene, "Pear", Shapes.Ball(0.17f), Toy.Green, new Vector3(-1.9f, 0, -1.5f), Traits.Food));
        cast.Add(TouchRoomCast.AddThing(scene, "Juice", Shapes.Cylinder(0.12f, 0.34f), Toy.Orange, new Vector3(1.9f, 0, -1.5f), Traits.Drink, TouchRoomCast.Full));
        cast.Add(TouchRoomCast.AddThing(scene, "Brick", Shapes.Box(new Vector3(0.4f, 0.3f, 0.3f), 0.05f), Toy.Blue, new Vector3(2.7f, 0, -1.4f), Traits.Thing));
        services.Get<MonoCastingService>()!.startingCast = [.. cast];
    }

    /// <summary>The room alone, in which one can drag characters and let them fall.</summary>
    public static (SceneObject Services, SceneObject Floor) Open(Scene scene)
    {
        SceneObject eye = scene.Create("Camera");
        eye.Transform.Position = new Vector3(0, 3, -12);
        eye.Transform.LocalEulerAngles = new Vector3(6, 0, 0);
        scene.Container.Bind(eye.Add<Camera>(camera => camera.fieldOfView = 30), "main");
        eye.Add<EventSystem>();
        scene.Create("Sun").Add<Light>().Transform.LocalEulerAngles = new Vector3(48, 30, 0);

        SceneObject services = PlaySetServices.AddTo(scene);
        SceneObject floor = AddRoom(scene);
        AddHandling(services);
        services.Add<StuckWatch>();
        return (services, floor);
    }

    private static SceneObject AddRoom(Scene scene)
    {
        Transform room = scene.Create("Room").Transform;
        SceneObject floor = AddBlock(room, "Floor", new Vector3(16, 1, 7), "F2C48D", new Vector3(0, -0.5f, 0.5f));
        floor.Add<TouchInputComponent>();
        AddBlock(room, "Wall", new Vector3(16, 8, 1), "8FC7E8", new Vector3(0, 4, 4.5f));
        for (int step = 0; step < 4; step++)
        {
            AddBlock(room, "Step", new Vector3(0.6f, 0.3f * (step + 1), 2.4f), "E5A55D", new Vector3(4 + step * 0.6f, 0.15f * (step + 1), 2.4f));
        }

        AddBlock(room, "Table", new Vector3(1.8f, 0.9f, 1), "D98E4A", new Vector3(-4.6f, 0.45f, 2.6f));
        scene.Create("Ground").Add<NavSurface>();
        return floor;
    }

    public static SceneObject AddBlock(Transform room, string name, Vector3 size, string color, Vector3 center)
    {
        SceneObject block = Toy.Make(room, Shapes.Box(size, 0.04f), color, center, name).SceneObject;
        block.Add<BoxCollider>(box => box.Size = size);
        return block;
    }

    private static void AddHandling(SceneObject services)
    {
        // The finger puts characters down in front only: what it points at farther up is the air before the wall.
        SceneObject front = new("Front", services.Transform) { Layer = Layers.IgnoreRays };
        services.Add<NewDragActivity>(drag =>
        {
            (drag.draggedTrait, drag.inAirTrait, drag.zPlane) = (Traits.Dragged, Traits.InAir, PlaySetServices.DragPlane);
            drag.activityTraits.traits.Add(Traits.DragActivity);
            drag.floorCollider = front.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, -2.4f), new Vector3(15, 1, 1)));
        });
        services.Add<FallActivity>(fall => (fall.idleTrait, fall.layerMask, fall.obstacleLayerMask) = (Traits.Idle, Ground, Ground));
        services.Add<DraggedActorPeggingOfferer>(offerer =>
        {
            (offerer.draggedTrait, offerer.anchor) = (Traits.Dragged, "hold");
            offerer.holdableActorCannotHaveTraits.Add(Traits.Humanoid);
            offerer.holdingActorMustHaveTraits.Add(Traits.Humanoid);
        });
    }

    private static void AddErrands(SceneObject services, SceneObject floor)
    {
        SceneObject errands = new("Errands", services.Transform);
        errands.Add<WalkHeroesOnFloortTapActivity>(walk =>
        {
            (walk.touchInput, walk.floorCollider, walk.heroTrait, walk.inAirTrait) = (floor, floor.Get<BoxCollider>(), Traits.Hero, Traits.InAir);
            walk.walkOnTapStrategy = errands.Add<FilterTraitVisibleActorsWalkOnTapStrategy>(strategy => strategy.mustHaveTraits.Add(Traits.Humanoid));
            walk.goToBehaviour = TouchRoomCast.GoTo;
        });
        TraitBasedActorSource people = errands.Add<TraitBasedActorSource>(source => source.mustHaveTraits.Add(Traits.HoldingItem));
        errands.Add<NewEatActivity>(eat => (eat.actorSourceComponent, eat.foodTrait) = (people, Traits.Food));
        new SceneObject("Drinks", services.Transform).Add<NewDrinkActivity>(drink =>
        {
            (drink.actorSource.targetObject, drink.drinkTrait) = (people, Traits.Drink);
            (drink.beverageFull, drink.beverageHalfFull, drink.beverageEmpty) = (TouchRoomCast.Full, TouchRoomCast.HalfFull, TouchRoomCast.Empty);
        });
        SceneObject fetching = new("Fetching", services.Transform);
        TraitBasedActorSource things = fetching.Add<TraitBasedActorSource>(source =>
            (source.mustHaveTraits, source.cantHaveTraits) = ([Traits.Idle], [Traits.Humanoid, Traits.Pegged]));
        fetching.Add<OnTapPickUpActorActivity>(fetch =>
        {
            (fetch.actorsToPickupSource, fetch.heroTrait, fetch.inAirTrait, fetch.stoppingDistance) = (things, Traits.Hero, Traits.InAir, 0.8f);
            fetch.goToBehaviourDescriptor = TouchRoomCast.GoTo;
        });
    }

    private static void AddSeats(Scene scene)
    {
        Transform furniture = scene.Create("Furniture").Transform;
        SceneObject bench = AddBlock(furniture, "Bench", new Vector3(3, 0.5f, 0.7f), Toy.Green, new Vector3(-0.5f, 0.25f, 2.6f));
        bench.Add<ComposablePeggedActivity>(seats =>
        {
            Author(seats, bench, [new Vector3(-1, 0.25f, -0.1f), new Vector3(0, 0.25f, -0.1f), new Vector3(1, 0.25f, -0.1f)]);
            seats.mustHaveTraits.Add(Traits.Humanoid);
            seats.goToOnTap = true;
            seats.tappedObjectPegMappings.Add(new TappedObjectPegMapping { tappedObject = bench.Add<TouchInputComponent>(), targetSnapPegs = seats.snapPegs });
        });

        SceneObject chest = AddBlock(furniture, "Toy box", new Vector3(1.4f, 0.7f, 0.8f), Toy.Yellow, new Vector3(2.6f, 0.35f, 2.4f));
        chest.Add<ComposablePeggedActivity>(box =>
        {
            Author(box, chest, [new Vector3(-0.35f, 0.35f, 0), new Vector3(0.35f, 0.35f, 0)]);
            box.cannotHaveTraits.Add(Traits.Humanoid);
        });
    }

    private static void Author(ComposablePeggedActivity seats, SceneObject carrier, Vector3[] places)
    {
        (seats.draggedTrait, seats.inAirTrait, seats.heroTrait, seats.directorTrait) = (Traits.Dragged, Traits.InAir, Traits.Hero, Traits.GoTo);
        seats.cannotHaveActivityTraits.Add(Traits.DragActivity);
        seats.goToBehaviourDescriptor = TouchRoomCast.GoTo;
        foreach (Vector3 place in places)
        {
            SceneObject seat = new("Seat", carrier.Transform);
            seat.Transform.LocalPosition = place;
            seat.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            SceneObject approach = new("Approach", seat.Transform);
            approach.Transform.LocalPosition = new Vector3(0, -place.Y, 0.8f);
            seats.snapPegs.Add(seat.Add<MonoSnapPeg>(peg => (peg.peggedTrait, peg.overrideApproachPos) = (Traits.Pegged, approach.Transform)));
        }
    }
}
