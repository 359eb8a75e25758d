using System.Numerics;
using Bravonauts.Content.Figures;
using quillory.prototyping_V2;
using Figure = Bravonauts.Content.Figures.Figure;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Figures for hand-built worlds in which many do something at once: see docs/game/commanded-figures.md.
/// The scene needs its services and a main camera, as any play-set.
/// </summary>
public static class ConnectedFigure
{
    /// <summary>An area has to take it in: <c>pip.ChangeCurrentActivity(workshop)</c>.</summary>
    public static T AddTo<T>(Scene scene, Figure figure, Vector3 place) where T : Character, new() =>
        PuppetBody.AddTo<T>(scene, Make<T>(figure), place);

    /// <summary>A template, to be copied with <c>Spawn</c>.</summary>
    public static SceneObject Make<T>(Figure figure) where T : Character, new() => Make<T>(figure, out _);

    public static SceneObject Make<T>(Figure figure, out Doll doll) where T : Character, new()
    {
        SceneObject made = PuppetBody.Make<InputHandler, LookingController>(figure, out doll);
        made.Add<ConnectivityAgent>();
        Wire(PuppetBody.AddWill<T>(made, doll), made.Get<InputHandler>()!);
        return made;
    }

    /// <summary>What happens at the finger reaches the figure.</summary>
    private static void Wire(Character character, InputHandler input)
    {
        input.canDragTransform = true;
        input.onPointerDown.Call(character, static (it, data) => it.HandlePointerDown(data));
        input.onPointerClick.Call(character, static (it, data) => it.HandlePointerClick(data));
        input.onDragBegin.Call(character, static (it, data) => it.HandleDragBegin(data));
        input.onDragUpdate.Call(character, static (it, place, turn, data) => it.HandleDragTransformUpdate(place, turn, data));
        input.onDragEnd.Call(character, static (it, data) => it.HandleDragEnd(data));
    }
}
