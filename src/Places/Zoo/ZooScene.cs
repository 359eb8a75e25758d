using Bravonauts.Cameras;
using Bravonauts.Menus;
using Bravonauts.Music;
using quillory.bulkavalorix.castingSystem;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// A zoo whose animals don't stay in: they hide, and Nightclaw leads them home. From left to right: sign and gate, the birds' stave,
/// seesaw and swing, a corner full of places to hide, and the fish.
/// </summary>
public static class ZooScene
{
    /// <summary>Where the child begins: before the gate.</summary>
    internal const float FirstView = -7.6f;

    /// <summary>Units a second: it is a long way to the farthest hut, and back.</summary>
    private const float Run = 4.5f;
    private const float Width = 44;
    private const float Left = -17;
    private const float Right = 29;

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySet.AddWideTo(scene, AddGround(scene), left: -10.4f, FirstView, right: 22.2f, ways: (Left, Right));
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        scene.PlayMusic("play_nc_main_music");

        // Who comes off the seesaw doesn't land behind it.
        services.Get<FallActivity>()!.maxWorldZ = 5;

        MonoActor nightclaw = scene.AddFigure(Heroes.Nightclaw, -6.3f, -2.1f);
        scene.AddFigure(Heroes.Kippo, -9.5f, -2.4f);
        scene.AddFigure(Heroes.Zuvia, -3.3f, 0.4f);
        Reporter.AddTo(scene, People.Neighbour, 3.2f, -1.3f, ZooLook.Yellow);

        HiddenAnimalsActivity hidden = HidingCorner.AddTo(scene, nightclaw);
        ZooGateActivity gate = GateCorner.AddTo(scene, hidden);
        BirdSongActivity choir = BirdChoir.AddTo(scene, new Vector3(5.2f, 0, 3.4f), ZooLook.Colors);
        MissingPosters.AddTo(scene, gate, hidden, choir.conductorObject!.Get<BirdSongPodiumActivity>()!);
        KeeperCorner.AddTo(scene);
        Seesaw.AddTo(scene, new Vector3(11.4f, 0, 1.6f), ZooLook.Colors);
        Swing.AddTo(scene, new Vector3(14.3f, 0, 4.2f), ZooLook.Colors);
        Aquarium.AddTo(scene, new Vector3(27.9f, 0, 4).Turned(-6), ZooLook.Colors);
        ElephantHedge.AddTo(scene, new Vector3(0.6f, 0, 9.4f));
        Molehill.AddTo(scene, new Vector3(-3, 0, -3.4f), Left + 2, Right - 2);
        AddFeelings(scene);
        AddIntro(scene, nightclaw);
        scene.FindAll<MovementComponent>(includeInactive: true).ForEach(static legs => legs.runSpeed = Run);
    }

    private static SceneObject AddGround(Scene scene)
    {
        SceneObject ground = ZooLook.Surroundings.AddTo(scene, Width, seed: 31);
        foreach (SceneObject plant in ZooLook.Surroundings.Plant(scene, Width, seed: 31, IsFree))
        {
            plant.AnswerTouch("sfx_leaves", swing: 4);
        }

        return ground;
    }

    /// <summary>Nothing grows in the animals' house, nor through the hedge.</summary>
    private static bool IsFree(Vector2 at) =>
        at.Y < 5.6f ? MathF.Abs(at.X - GateCorner.Place.X) > 3.6f || at.Y < GateCorner.Place.Z - 0.6f : at.X is < -12.4f or > 5.6f;

    /// <summary>Everybody looks up when they break out, and is glad when all are home.</summary>
    private static void AddFeelings(Scene scene)
    {
        SceneObject feelings = scene.Create("Feelings");
        feelings.Add<SurprisingEvent>(it =>
            (it.surprisingSceneEvent, it.actorFilterObject) = (ZooEvents.AnimalsEscape, scene.FilterFor(Traits.Hero)));
        Party.AddTo(scene, ZooEvents.AllReturned);
    }

    /// <summary>Over the hedge and down to the gate.</summary>
    private static void AddIntro(Scene scene, MonoActor hero)
    {
        Vector3 end = PlaySetViews.Place(FirstView);
        Transform eye = scene.Point(end);
        FollowTransformCameraTarget view = scene.Create("Intro view").Add<FollowTransformCameraTarget>(it =>
        {
            it.followTarget = eye;
            it.camZPos = end.Z;
            it.cameraRotation = new Vector3(PlaySetViews.Pitch, 0, 0);
            it.priority = 10;
            (it.lookAheadWeight, it.zoomWeight) = (0, 0);
        });
        scene.Create("Intro").Add<ZooIntroSequenceActivity>(it =>
        {
            it.cameraPathTransforms = [scene.Point(end + new Vector3(17, 1.2f, 0)), scene.Point(end + new Vector3(8, 1.8f, 0)), scene.Point(end)];
            (it.view, it.eye, it.hero) = (view, eye, hero);
            (it.mainMenuScene, it.introSequenceComplete) = (UICONST.GetSceneName(SceneName.MainMenu), ZooEvents.IntroIsOver);
        });
    }
}
