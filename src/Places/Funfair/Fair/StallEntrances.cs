/*
 * Makes each tent a door to the scene behind it. AddTo sets up one loader, one pair of curtains
 * and one source of dragged figures, which the tents share. Each tent's controller gets two
 * triggers: the tent's own touch component and the LeftBeforeCurtain that AddVisitors hangs before
 * it.
 */
using Bravonauts.Menus;

namespace Bravonauts.Places.Funfair;

/// <summary>The ways into the tents: a tap on one, or a figure that is set down before its curtain.</summary>
internal static class StallEntrances
{
    public static void AddTo(Scene scene, params (SceneObject Tent, SceneName Behind)[] stalls)
    {
        (SceneLoader loader, CurtainController curtains) =
            scene.AddCurtains(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, [.. stalls.Select(static stall => stall.Behind)]);
        TraitBasedActorSource dragged = scene.Create("Dragged visitors")
            .Add<TraitBasedActorSource>(it => it.mustHaveTraits.AddRange([Traits.Humanoid, Traits.Dragged]));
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

    private static LeftBeforeCurtain AddVisitors(SceneObject tent, TraitBasedActorSource dragged)
    {
        SceneObject wayIn = new("Way in", tent.Transform) { Layer = Layers.IgnoreRays };
        // Reaches from -0.9 to 0.9 across and from -2.1 to -1.9 in depth, just before the tent's
        // wall. LeftBeforeCurtain casts a ray from the camera through the figure at it, so the
        // figure needn't touch it.
        BoxCollider curtain = wayIn.Add<BoxCollider>(it =>
            (it.Center, it.Size, it.IsTrigger) = (new Vector3(0, 2, -2), new Vector3(1.8f, 5, 0.2f), true));
        return wayIn.Add<LeftBeforeCurtain>(it => (it.dragged, it.curtain) = (dragged, curtain));
    }
}
