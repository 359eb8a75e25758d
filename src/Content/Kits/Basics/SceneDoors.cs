using System.Numerics;
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Shell;
using Bravonauts.Menus;
using Bravonauts.Triggers;

namespace Bravonauts.Content.Kits;

/// <summary>The ways from one scene of a pack to its others. Curtains close over the one and open over the next.</summary>
public static class SceneDoors
{
    /// <summary>To be called once in each scene that doors lead from or to.</summary>
    /// <param name="doors">A door opens when it is tapped, or when it fires if it carries an <see cref="ITrigger"/>.</param>
    public static void AddDoors(this Scene scene, CurtainCloth cloth, TransitionViewType curtains,
        params (SceneObject Door, SceneName Behind)[] doors)
    {
        (SceneLoader loader, CurtainController curtain) = scene.AddCurtains(cloth, curtains, [.. doors.Select(static door => door.Behind)]);
        foreach ((SceneObject door, SceneName behind) in doors)
        {
            SubSceneCurtainLoadingController way =
                door.Add<SubSceneCurtainLoadingController>(it => (it.sceneLoader, it.targetScene, it.curtain) = (loader, behind, curtain));
            if (door.Get<ITrigger>() != null)
            {
                way.triggers = [door];
                continue;
            }

            door.AnswerAsDoor();
            way.touchInputComponents = [door.Get<TouchInputComponent>()!];
        }
    }

    /// <summary>The same without doors, for a scene that has ways of its own.</summary>
    public static (SceneLoader Loader, CurtainController Curtain) AddCurtains(this Scene scene, CurtainCloth cloth,
        TransitionViewType curtains, SceneName[] behind)
    {
        Canvas canvas = scene.Create("Curtains").AddCanvas(10);
        Animator hanging = Curtains.AddTo(canvas, cloth).Get<Animator>()!;
        CurtainController curtain = canvas.SceneObject.Add<CurtainController>(it => (it.animator, it.audioClip) = (hanging, "close_curtain"));
        canvas.SceneObject.Add<SceneTransitionsUIController>(arrival => arrival.fallbackSceneTransitionStrategy = curtain);
        SceneName here = UICONST.GetSceneNameEnum(scene.Name);
        SceneLoader loader = canvas.SceneObject.Add<SceneLoader>(it =>
        {
            (it.thisScene, it.allScenes) = (scene.Name, [Named(here), .. behind.Select(Named)]);
            it.sceneToTransitionViewMappings = [.. behind.Select(other => new TargetSceneToTransitionViewType(Named(other), curtains))];
        });
        return (loader, curtain);
    }

    public static void AnswerAsDoor(this SceneObject door) =>
        door.AnswerTouch("sfx_Zbv_bulka_door_open", Particles.Sparkle, new Vector3(0, 1.5f, -0.3f));

    private static SceneAndName Named(SceneName scene) => new(scene, UICONST.GetSceneName(scene));
}
