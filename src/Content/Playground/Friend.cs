/*
 * Builds a figure in two layers: the outer object carries the actor, its anchors, touch input,
 * collider and body, while a child named Model holds the animator and the skeleton. Dress then
 * hangs simple meshes on the bones, so they move along with them. Build does not put the figure
 * into a scene; that is left to the caller.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Playground;

/// <summary>A simple figure from a few round shapes.</summary>
internal static class Friend
{
    public static SceneObject Build(string name, Color shirt, Color trousers, Color skin)
    {
        var friend = new SceneObject(name) { Layer = Layers.Named("Actors") };
        var model = new SceneObject("Model", friend.Transform);
        // The face and toes are modelled towards +Z, so half a turn makes the figure look towards
        // -Z.
        model.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        model.Add<Animator>(animator => animator.controller = BaseCharacter.Controller);
        IReadOnlyDictionary<string, Transform> bones = Skeleton.Build(model.Transform);
        Dress(bones, shirt, trousers, skin);

        friend.Add<MonoActor>();
        // The anchors are children of the outer object, not of the turned model. "base" sits at
        // the feet and "drag" at the top of the skeleton. The ground is given as a bit mask, hence
        // the shift of the layer's number.
        friend.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.positions["base"] = new PegProperties { pegTransform = Anchor("Feet", 0) };
            anchoring.positions["drag"] = new PegProperties { pegTransform = Anchor("Top", Skeleton.Height) };
            anchoring.groundLayers = 1 << Layers.Default;
        });
        friend.Add<TouchInputComponent>();
        // Reaches from 0.05 below the feet to 1.75 above them: 0.85 minus and plus half of 1.8.
        friend.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.85f, 0), new Vector3(1, 1.8f, 0.6f)));
        friend.Add<Body>(body => body.isKinematic = true);
        return friend;

        Transform Anchor(string anchor, float height)
        {
            Transform made = new SceneObject(anchor, friend.Transform).Transform;
            made.LocalPosition = new Vector3(0, height, 0);
            return made;
        }
    }

    private static void Dress(IReadOnlyDictionary<string, Transform> bones, Color shirt, Color trousers, Color skin)
    {
        Color dark = Color.FromHex("2A2438");
        Add(Skeleton.Hips, Shapes.Box(new Vector3(0.4f, 0.2f, 0.3f), 0.09f, 3), trousers, new Vector3(0, 0.03f, 0));
        Add(Skeleton.Chest, Shapes.Box(new Vector3(0.44f, 0.52f, 0.33f), 0.13f, 4), shirt, new Vector3(0, 0.2f, 0));
        // Raised by half its height of 0.53, so the head stands on its bone. The cap in the next
        // line starts at 0.34 and closes above it at 0.61.
        Add(Skeleton.Head, Shapes.Box(new Vector3(0.6f, 0.53f, 0.5f), 0.2f, 5), skin, new Vector3(0, 0.265f, 0));
        Add(Skeleton.Head, Shapes.Lathe([new(0, 0.34f), new(0.33f, 0.34f), new(0.3f, 0.5f), new(0.12f, 0.6f), new(0, 0.61f)], 0.06f), shirt, Vector3.Zero);
        Add(Skeleton.Topping, Shapes.Ball(0.1f, 20), trousers, new Vector3(0, 0.12f, 0));
        Add(Skeleton.Head, Shapes.Capsule(0.02f, 0.1f, 12), dark, new Vector3(0, 0.1f, 0.245f), turn: 90);
        foreach (int side in (int[])[-1, 1])
        {
            // Turns of 45 and 135 degrees mirror each other, so the two ends of the mouth rise
            // outwards into a smile.
            Add(Skeleton.Head, Shapes.Capsule(0.02f, 0.08f, 12), dark, new Vector3(side * 0.062f, 0.117f, 0.245f), turn: 90 + side * 45);
            string end = side < 0 ? "Left" : "Right";
            Add(Skeleton.Head, Shapes.Capsule(0.036f, 0.11f, 14), dark, new Vector3(side * 0.12f, 0.25f, 0.235f));
            Add("Arm" + end, Shapes.Capsule(0.075f, 0.3f, 18), shirt, new Vector3(0, -0.1f, 0));
            Add("Forearm" + end, Shapes.Capsule(0.068f, 0.26f, 18), shirt, new Vector3(0, -0.08f, 0));
            Add("Hand" + end, Shapes.Ball(0.085f, 18), skin, Vector3.Zero);
            Add("Leg" + end, Shapes.Capsule(0.095f, 0.34f, 18), trousers, new Vector3(0, -0.1f, 0));
            Add("Shin" + end, Shapes.Capsule(0.09f, 0.3f, 18), trousers, new Vector3(0, -0.1f, 0));
            // Half the foot's thickness of 0.12 is added back, so the sole lies exactly
            // AnkleHeight below the bone. The shift in Z lets the toes stick out in front.
            Add("Foot" + end, Shapes.Box(new Vector3(0.19f, 0.12f, 0.3f), 0.055f), dark, new Vector3(0, -Skeleton.AnkleHeight + 0.06f, 0.05f));
        }

        // Places and turns are relative to the bone, and a bone name missing from the skeleton
        // throws. Each part gets a material of its own.
        void Add(string bone, Mesh mesh, Color color, Vector3 at, float turn = 0)
        {
            var part = new SceneObject("Part", bones[bone]);
            part.Transform.LocalPosition = at;
            part.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
            part.Add<MeshRenderer>(renderer => (renderer.mesh, renderer.SharedMaterial) = (mesh, new Material("Friend", Shaders.Plastic) { Color = color }));
        }
    }
}
