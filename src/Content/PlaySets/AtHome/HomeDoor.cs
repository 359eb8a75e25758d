/*
 * Wires a door so that a touch leads through closing curtains to the other of the two home scenes.
 * Both public methods call Add with the scenes swapped. Add builds a canvas with the cloth, its
 * controller and a loader, then ties them to the door's touch input.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Shell;
using Bravonauts.Menus;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>The way between garden and band room. Curtains close over the one and open over the other.</summary>
internal static class HomeDoor
{
    private static readonly SceneAndName Garden = new(SceneName.KippoladAtHome_outdoor, OutdoorScene.Name);
    private static readonly SceneAndName BandRoom = new(SceneName.KippoladAtHome_indoor, IndoorScene.Name);

    public static void ToGarden(Scene scene, SceneObject door) => Add(scene, door, from: BandRoom, to: Garden);

    public static void ToBandRoom(Scene scene, SceneObject door) => Add(scene, door, from: Garden, to: BandRoom);

    private static void Add(Scene scene, SceneObject door, SceneAndName from, SceneAndName to)
    {
        Canvas canvas = scene.Create("Curtains").Add<Canvas>(it => it.sortingOrder = 10);
        canvas.SceneObject.Add<CanvasScaler>();
        Animator cloth = Curtains.AddTo(canvas, CurtainCloth.Kippo).Get<Animator>()!;
        // One controller serves both ways: it is the fallback transition on arrival here and the
        // curtain for leaving through the door.
        CurtainController curtain = canvas.SceneObject.Add<CurtainController>(it => (it.animator, it.audioClip) = (cloth, "close_curtain"));
        canvas.SceneObject.Add<SceneTransitionsUIController>(arrival => arrival.fallbackSceneTransitionStrategy = curtain);
        // The loader knows both scenes, but only the destination has a curtain view mapped to it.
        // From the band room that is the garden.
        SceneLoader loader = canvas.SceneObject.Add<SceneLoader>(it =>
        {
            (it.thisScene, it.allScenes) = (from.scene, [Garden, BandRoom]);
            it.sceneToTransitionViewMappings = [new(to, TransitionViewType.KippoCurtains)];
        });
        HomeThings.AnswerTouch(door, "sfx_Zbv_bulka_door_open", Particles.Sparkle, new Vector3(0, 1.5f, -0.3f));
        // The door must carry a TouchInputComponent by now: the ! does not check, so a missing one
        // would enter the list as null.
        door.Add<SubSceneCurtainLoadingController>(way =>
            (way.sceneLoader, way.targetScene, way.curtain, way.touchInputComponents) = (loader, to.sceneName, curtain, [door.Get<TouchInputComponent>()!]));
    }
}
