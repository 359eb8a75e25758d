/*
 * Builds the fair: the set and its services first, then the limits for walking and falling, the
 * stalls, the people, the wheel and the corners. The hero list and the wheel are passed on to the
 * parts that need them, such as the fight and the arrival. The event that ends the arrival is
 * handed to the wheel's spinner at the very end.
 */
using Bravonauts.Rides;
using quillory.bulkavalorix.castingSystem;

namespace Bravonauts.Places.Funfair;

/// <summary>A ferris wheel with all its lamps lit, and a stall behind a curtain on each side of it.</summary>
public static class FairScene
{
    private static readonly Vector2 CameraBack = new(2.4f, 0.5f);

    /// <summary>The ways into both tents belong to the first picture.</summary>
    private const float BackInNarrowWindow = 2.8f;

    public static void Build(Scene scene)
    {
        // The first picture is number 2 counted from zero, whose middle is 0: the one with the
        // wheel.
        SceneObject services = PlaySet.AddPartsTo(scene, FairSet.AddTo(scene), FairSet.Middles, first: 2, "sfx_step",
            (-FairSet.HalfWidth, FairSet.HalfWidth), CameraBack, inNarrowWindow: BackInNarrowWindow);
        LeadingFinger.AddTo(services, -FairSet.HalfWidth, FairSet.HalfWidth);
        OlderAbilities.GiveManners(services);
        // Exists only once the parts above have been added, so this can't move up.
        SceneObject paths = scene.Find("Paths")!;
        // The box is 40 deep around z 25.4, so it begins at 5.4, exactly at BehindStage.
        paths.Close(new Vector3(0, 0, FairSet.BehindStage + 20), new Vector3(80, 2, 40));

        // Gondolas come down there, and rest.
        paths.Close(FairSet.Wheel + new Vector3(0, 0, -0.75f), new Vector3(5.4f, 2, 1.7f));
        services.Get<FallActivity>()!.maxWorldZ = FairSet.BehindStage;
        StallEntrances.AddTo(
            scene,
            (StallFronts.Striker.AddTo(scene, FairSet.Striker, turn: -14), SceneName.FunfairCapefolkHighStriker),
            (StallFronts.TargetPractice.AddTo(scene, FairSet.TargetPractice, turn: 14), SceneName.FunfairCapefolkTargetPractice));

        // The order counts: the arrival reads Thudd, Kippo and Zuvia by index, and the shield toys
        // take the first.
        List<MonoActor> heroes =
            [scene.AddGuest(Heroes.Thudd, -4, -1.8f), scene.AddGuest(Heroes.Kippo, 2.8f, -2.3f), scene.AddGuest(Heroes.Zuvia, 6.2f, -1.2f)];
        scene.AddFigure(People.Pip, -1.2f, -2.4f);
        scene.AddFigure(People.Baker, -5.6f, -0.4f);
        scene.AddFigure(People.Neighbour, -17.3f, -0.7f);
        scene.AddFigure(People.Momo, -14.7f, -1.7f);
        scene.AddFigure(People.ZooKeeper, 15.7f, -1.1f);
        FerrisWheelActivity wheel = AddWheel(scene, rider: scene.AddFigure(People.Tilla, 0.8f, 0.1f));
        FairSet.AddToys(scene, heroes[0]);
        ThrowingCorner.AddTo(scene);
        TreatsCorner.AddTo(scene);
        WheelFight.AddTo(scene, services, wheel, PlaySet.PartsOf(scene)[2], heroes);
        // The wheel must exist by now, with its spinner, to receive the event.
        wheel.Get<FerrisWheelSpinner>()!.introFinishedSceneEvent = FairArrival.AddTo(scene, heroes);
    }

    private static FerrisWheelActivity AddWheel(Scene scene, MonoActor rider)
    {
        FerrisWheelActivity wheel = FerrisWheel.AddTo(scene, FairSet.Wheel, FairSet.WheelColors);
        wheel.startingActor = rider;

        // The rider is up there already, and there is room for the next one.
        FerrisWheelSpinner spinner = wheel.Get<FerrisWheelSpinner>()!;
        spinner.SetWheelRotation(new Vector3(0, 180, 120));
        // Volume rises in a straight line from 0.3 at 0.5 to 1 at 1.5; at 1 it is 0.65.
        spinner.mechanicalLoopVolumeCurve = Curve.Linear(0.5f, 0.3f, 1.5f, 1);
        Fireflies.AddTo(scene, spinner);
        return wheel;
    }
}
