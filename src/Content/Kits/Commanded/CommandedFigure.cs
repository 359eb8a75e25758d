using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using quillory.prototyping;
using Figure = Bravonauts.Content.Figures.Figure;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Figures for hand-built worlds, which do what a corner tells them: see docs/game/commanded-figures.md.
/// The scene needs its services and a main camera, as any play-set.
/// </summary>
public static class CommandedFigure
{
    /// <summary>Somebody of the place. Its corner says what it does: <c>pip.HandleActivityChange(corner)</c>.</summary>
    public static Civilian AddTo(Scene scene, Figure figure, Vector3 place) => PuppetBody.AddTo<Civilian>(scene, Make<Civilian>(figure), place);

    /// <summary>The place's hero, with a shield on his back as soon as he has earned it.</summary>
    public static Starbrave AddHeroTo(Scene scene, Vector3 place) => PuppetBody.AddTo<Starbrave>(scene, MakeHero(), place);

    /// <summary>A template, to be copied with <c>Spawn</c>.</summary>
    public static SceneObject Make<T>(Figure figure) where T : Brickling, new() => Make<T>(figure, out _);

    /// <summary>All but the will: for pets and others that take no orders. What is to move them comes on top.</summary>
    public static SceneObject MakeBody(Figure figure, out Doll doll) => PuppetBody.Make<DragAndConnectAgent, MyLookingController>(figure, out doll);

    private static SceneObject Make<T>(Figure figure, out Doll doll) where T : Brickling, new()
    {
        SceneObject made = MakeBody(figure, out doll);
        T brickling = PuppetBody.AddWill<T>(made, doll);
        Wire(brickling, made.Get<DragAndConnectAgent>()!);
        return made;
    }

    /// <summary>What happens at the finger reaches the figure.</summary>
    private static void Wire(Brickling brickling, DragAndConnectAgent drag)
    {
        drag.onDragBegin.Call(brickling, static (it, data) => it.HandleOnDragBegin(data));
        drag.onDragUpdate.Call(brickling, static (it, place, turn, data) => it.HandleOnDragUpdate(place, turn, data));
        drag.onDragEnd.Call(brickling, static (it, data) => it.HandleOnDragEnd(data));
        drag.onPointerClick.Call(brickling, static (it, data) => it.HandlePointerClick(data));
    }

    private static SceneObject MakeHero()
    {
        SceneObject made = Make<Starbrave>(Heroes.Starbrave, out Doll doll);
        (SceneObject flying, SceneObject onArm) = ShieldBearer.AddTo(made, doll);
        made.Get<Starbrave>()!.flyingShield = flying;
        made.Get<Starbrave>()!.heldShieldTransform_Ref = onArm.Transform.Parent;
        made.Get<Starbrave>()!.secondsToRelease = ShieldBearer.SecondsToRelease;
        return made;
    }
}
