using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Playground;
using Bravonauts.Hands;

namespace Gallery;

/// <summary>Who and what is in the <see cref="TouchRoom"/>.</summary>
internal static class TouchRoomCast
{
    public static readonly Trait Full = new() { Name = "BeverageFull" };
    public static readonly Trait HalfFull = new() { Name = "BeverageHalfFull" };
    public static readonly Trait Empty = new() { Name = "BeverageEmpty" };

    public static readonly BehaviourDescriptor GoTo = new() { mustHaves = [new ScriptableBehaviourTag { Name = "GoTo" }] };

    public static MonoActor AddFriend(Scene scene, int index, Vector3 place)
    {
        SceneObject friend = Friend.Build(
            "Friend" + index,
            Color.FromHex(Toy.Colors[index % Toy.Colors.Length]),
            Color.FromHex(Toy.Colors[(index + 2) % Toy.Colors.Length]),
            Color.FromHex(index % 2 == 0 ? "FFD9B0" : "C98B5E"));
        friend.Transform.Position = place;
        friend.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        friend.Find("Model")!.Transform.LocalRotation = Quaternion.Identity;
        friend.Add<TraitAdder>(adder => adder.traits = [Traits.Humanoid, index < 2 ? Traits.Hero : Traits.Civilian]);
        friend.Add<NavAgent>();
        friend.Add<NavObstacle>();
        friend.Add<MovementComponent>();
        friend.Add<Stroll>();
        friend.Add<Turn>();
        SceneObject hand = new("Hand", friend.Transform);
        hand.Transform.LocalPosition = new Vector3(0.45f, 0.8f, 0.1f);
        friend.Add<NewActorInventoryActivity>(hands =>
            hands.holdSlots.Add(new HoldSlotData { holdSlotId = Traits.RightHand, snapPeg = hand.Add<MonoSnapPeg>(peg => peg.peggedTrait = Traits.Pegged) }));
        scene.Add(friend);
        return friend.Get<MonoActor>()!;
    }

    public static MonoActor AddThing(Scene scene, string name, Mesh mesh, string color, Vector3 place, params List<Trait> traits)
    {
        SceneObject thing = scene.Create(name);
        thing.Layer = Layers.Named("Actors");
        thing.Transform.Position = place;
        float height = mesh.Bounds.Size.Y;
        Toy.Make(thing.Transform, mesh, color, new Vector3(0, height / 2, 0));
        thing.Add<TraitAdder>(adder => adder.traits = traits);
        thing.Add<AnchoringComponent>(anchoring =>
        {
            SceneObject top = new("Top", thing.Transform);
            top.Transform.LocalPosition = new Vector3(0, height, 0);
            anchoring.positions["drag"] = new PegProperties { pegTransform = top.Transform };
            anchoring.groundLayers = 1 << Layers.Default;
        });
        thing.Add<TouchInputComponent>();
        thing.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, height / 2, 0), Vector3.Max(mesh.Bounds.Size, new Vector3(0.4f))));
        thing.Add<Body>(body => body.isKinematic = true);
        return thing.Add<MonoActor>();
    }
}
