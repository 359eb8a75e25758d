using Bravonauts.Areas;
using Bravonauts.Menus;

namespace Bravonauts.Places.Funfair;

/// <summary>The ways into the tents: a tap on one, or a figure that is set down before its curtain.</summary>
internal static class StallEntrances
{
    public static void AddTo(Scene scene, params (SceneObject Tent, SceneName Behind)[] stalls)
    {
        (SceneLoader loader, CurtainController curtains) = scene.AddCurtains(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, [.. stalls.Select(static stall => stall.Behind)]);
        SceneObject dragged = scene.Create("Dragged visitors");
        dragged.Add<TraitBasedActorSource>(it => it.mustHaveTraits.AddRange([Traits.Humanoid, Traits.Dragged]));
        foreach ((SceneObject tent, SceneName behind) in stalls)
        {
            tent.AnswerAsDoor();
            tent.Add<FunfairMinigameSceneLoadingController>(it =>
            {
                (it.sceneLoader, it.targetScene, it.curtains) = (loader, behind, curtains);
                it.touchTriggers = [tent.Get<TouchInputComponent>()!];
                it.actorSourceComponent = AddVisitors(tent, dragged);
            });
        }
    }

    private static LeftInAreaActorSource AddVisitors(SceneObject tent, SceneObject dragged)
    {
        SceneObject before = new("Before the curtain", tent.Transform) { Layer = Layers.IgnoreRays };

        // What a finger holds is nearer to the child than the tent.
        BoxCollider room = before.Add<BoxCollider>(it => (it.Center, it.Size, it.IsTrigger) = (new Vector3(0, 1.4f, -4), new Vector3(1.8f, 3, 8), true));
        MonoArea area = before.Add<MonoArea>(it => it.areaCollider = room);
        return before.Add<LeftInAreaActorSource>(it => (it.actorSourceObject, it.area) = (dragged, area));
    }
}
