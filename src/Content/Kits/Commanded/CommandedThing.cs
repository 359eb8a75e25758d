using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.Content.Modelling;
using quillory.prototyping;

namespace Bravonauts.Content.Kits;

/// <summary>Things for hand-built worlds: a finger drags them, pegs and hands hold them.</summary>
public static class CommandedThing
{
    /// <summary>Small things are easier to hit than they look.</summary>
    private const float LeastTouch = 0.5f;

    /// <summary>
    /// It stands on its foot on a peg, and hands hold it in its middle. On the way it keeps the point under the finger that was grabbed.
    /// </summary>
    public static DragAndConnectAgent AddTo(Scene scene, Model model, Vector3 place, params ReadOnlySpan<SnapPeg> pegs)
    {
        DragAndConnectAgent agent = PuppetBody.AddTo<DragAndConnectAgent>(scene, Make(model), place);
        agent.potentionalSnapPegs.AddRange(pegs);
        return agent;
    }

    /// <summary>A template, to be copied with <c>Spawn</c>.</summary>
    public static SceneObject Make(Model model)
    {
        SceneObject thing = Make<DragAndConnectAgent>(model, out Transform hold);
        thing.Get<DragAndConnectAgent>()!.holdingRefTransform = hold;
        return thing;
    }

    internal static SceneObject Make<T>(Model model, out Transform hold) where T : DragAgent, new()
    {
        Bounds shape = model.Bounds;
        var thing = new SceneObject(model.Name) { Layer = Layers.Named("Actors") };

        // It looks at the child as everybody does, also when a finger has turned it.
        Vector3 toChild = new(0, 180, 0);
        thing.Transform.LocalEulerAngles = toChild;
        model.Make(thing.Transform, new Vector3(0, -shape.Min.Y, 0)).Transform.LocalEulerAngles = toChild;
        thing.Add<BoxCollider>(box =>
            (box.Center, box.Size) = (new Vector3(0, shape.Size.Y / 2, 0), Vector3.Max(shape.Size, new Vector3(LeastTouch))));
        thing.Add<T>(agent =>
        {
            agent.dragPlanePoint = new Vector3(0, 0, PlaySetServices.DragPlane);
            agent.dynamicDragOffsetAndRotation = true;
        });
        hold = new SceneObject("Hold", thing.Transform, new Vector3(0, shape.Size.Y / 2, 0)).Transform;
        return thing;
    }

    /// <summary>A peg on a spot of the furniture. Who comes onto it faces the child.</summary>
    public static SnapPeg AddPeg(this SceneObject furniture, string spot)
    {
        var place = new SceneObject($"{spot} peg", furniture.Find(spot)!.Transform);
        place.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        return place.Add<SnapPeg>();
    }
}
