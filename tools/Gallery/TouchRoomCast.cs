/*
 * Builds the inhabitants of the touch room. AddFriend makes a figure from a fixed cast, gives it
 * walking and turning, and then puts it into the scene. AddThing wraps a mesh in an actor with a
 * collider, touch input and a peg at its top. Both hand back the MonoActor, so the caller can go
 * on working with the actor.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;

namespace Gallery;

/// <summary>Who and what is in the <see cref="TouchRoom"/>.</summary>
internal static class TouchRoomCast
{
    public static readonly Trait Full = new() { Name = "BeverageFull" };
    public static readonly Trait HalfFull = new() { Name = "BeverageHalfFull" };
    public static readonly Trait Empty = new() { Name = "BeverageEmpty" };

    public static readonly BehaviourDescriptor GoTo = new() { mustHaves = [new ScriptableBehaviourTag { Name = "GoTo" }] };

    /// <summary>
    /// AddFriend takes the index modulo this length, so with six figures index 6 gives Kippo again.
    /// A negative index would throw.
    /// </summary>
    private static readonly Figure[] Cast = [Heroes.Kippo, Heroes.Driftwing, People.Baker, People.Pip, People.Neighbour, People.Momo];

    public static MonoActor AddFriend(Scene scene, int index, Vector3 place)
    {
        SceneObject friend = Character.Make(Cast[index % Cast.Length]);
        friend.Transform.Position = place;
        friend.Add<Stroll>();
        friend.Add<Turn>();
        scene.Add(friend);
        return friend.Get<MonoActor>()!;
    }

    public static MonoActor AddThing(Scene scene, string name, Mesh mesh, string color, Vector3 place, params List<Trait> traits)
    {
        SceneObject thing = scene.Create(name);
        thing.Layer = Layers.Named("Actors");
        thing.Transform.Position = place;
        float height = mesh.Bounds.Size.Y;
        // The mesh is lifted by half its height, so a mesh centred on its origin stands with its
        // foot at the thing's own position.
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
        // No side of the collider is shorter than 0.4, so small things stay easy to hit: a mesh of
        // 0.1 × 0.6 × 0.1 gets a box of 0.4 × 0.6 × 0.4.
        thing.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, height / 2, 0), Vector3.Max(mesh.Bounds.Size, new Vector3(0.4f))));
        thing.Add<Body>(body => body.isKinematic = true);
        return thing.Add<MonoActor>();
    }
}
