using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Modelling;
using quillory.deprecated;

namespace Bravonauts.Content.Props;

/// <summary>Makes members of the cast out of models: food, toys, tools. A finger can lift them, and hands and shelves hold them.</summary>
public static class Thing
{
    /// <summary>Small things are easier to hit than they look.</summary>
    private const float LeastTouch = 0.5f;
    private const float Bounce = 0.5f;

    /// <summary>The anchors by which a character's right and left hand hold it.</summary>
    public const string RightGrip = "rightGrip";
    public const string LeftGrip = "leftGrip";

    public static SceneObject Make(Model model, params ReadOnlySpan<Trait> traits)
    {
        var thing = new SceneObject(model.Name) { Layer = Layers.Named("Actors") };
        float bottom = model.Bottom;
        float height = model.Bounds.Max.Y - bottom;

        // It looks at the child as everybody does, also when a finger has turned it.
        Vector3 toChild = new(0, 180, 0);
        thing.Transform.LocalEulerAngles = toChild;
        SceneObject body = new("Body", thing.Transform);
        model.Make(body.Transform, new Vector3(0, -bottom, 0)).Transform.LocalEulerAngles = toChild;
        thing.Add<SoftBody>(soft => (soft.body, soft.height, soft.bounce, soft.grows) = (body.Transform, height, Bounce, true));
        List<Trait> all = [Traits.Thing, .. traits];
        thing.Add<MonoActor>();
        thing.Add<TraitAdder>(adder => adder.traits = all);
        thing.Add<AnchoringComponent>(anchoring =>
        {
            anchoring.groundLayers = 1 << Layers.Default;
            Add("base", default, PegTypes.Seat);
            Add("drag", new Vector3(0, height, 0), PegTypes.Hook);
            Add("hold", new Vector3(0, height / 2, 0), PegTypes.Hand);

            // Each hand takes the edge that is nearer to the body, so that the thing is beside the face and not before it.
            Add(RightGrip, Grip(side: 1), PegTypes.Hand);
            Add(LeftGrip, Grip(side: -1), PegTypes.Hand);

            void Add(string name, Vector3 at, PegType fits)
            {
                SceneObject spot = new(name, thing.Transform, at);
                anchoring.positions[name] = new PegProperties { pegTransform = spot.Transform, attachToPegTypes = [fits] };
            }
        });
        thing.Add<OwnerHistoryComponent>();
        thing.Add<TouchInputComponent>();
        thing.Add<HeardOnLanding>();
        thing.Add<BoxCollider>(box =>
            (box.Center, box.Size) = (new Vector3(0, height / 2, 0), Vector3.Max(model.Bounds.Size, new Vector3(LeastTouch))));
        thing.Add<Body>(body => body.isKinematic = true);
        thing.Add<PrefabReferences>(references => references.View = body.Transform);
        Exits.Equip(thing);
        if (all.Contains(Traits.Food))
        {
            thing.Add<ScaleToBehaviour>(it => it.behaviourTags = Abilities.Tags("ScaleTo"));
        }

        return thing;

        // The model is turned to the child.
        Vector3 Grip(int side) => (model.EdgeOn(side) - new Vector3(0, bottom, 0)) * new Vector3(-1, 1, -1);
    }
}
