/*
 * Builds a scene with nothing but the concert: the services come first because the stage is given
 * them, then camera and stage, and last an exit whose button is handed to LeavesForRoad.
 */
namespace Bravonauts.Places.RoadTrip;

/// <summary>The concert without the road.</summary>
public static class ConcertScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<TouchSounds>();
        PlaySetCamera.AddTo(scene, ConcertStage.Middle + ConcertStage.BandEye, ConcertStage.BandPitch);
        ConcertStage.AddTo(scene, services);

        // Below the little house.
        SceneObject corner = GameScreen.AddExit(scene, out Button leave);
        leave.SceneObject.Get<Image>()!.Box.AnchoredPosition -= new Vector2(0, 130);
        corner.SetActive(true);
        scene.Create("Way to the road").Add<LeavesForRoad>(it => it.leave = leave);
    }
}
