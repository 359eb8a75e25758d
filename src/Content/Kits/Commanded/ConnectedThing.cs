using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.Content.Modelling;
using quillory.prototyping_V2;

namespace Bravonauts.Content.Kits;

/// <summary>
/// As <see cref="CommandedThing"/>, for the places of <see cref="ConnectedFigure"/>: what feels the finger and what sits on pegs are two
/// components.
/// </summary>
public static class ConnectedThing
{
    public static ConnectivityAgent AddTo(Scene scene, Model model, Vector3 place, params ReadOnlySpan<SnapPeg> pegs)
    {
        ConnectivityAgent agent = PuppetBody.AddTo<ConnectivityAgent>(scene, Make(model), place);
        agent.potentionalSnapPegs.AddRange(pegs);
        return agent;
    }

    /// <summary>A template, to be copied with <c>Spawn</c>.</summary>
    public static SceneObject Make(Model model)
    {
        SceneObject thing = CommandedThing.Make<InputHandler>(model, out Transform hold);
        thing.Get<InputHandler>()!.canDragTransform = true;
        thing.Add<ConnectivityAgent>(agent => agent.holdingRefTransform = hold);
        return thing;
    }
}
