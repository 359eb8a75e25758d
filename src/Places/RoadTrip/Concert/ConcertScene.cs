namespace Bravonauts.Places.RoadTrip;

/// <summary>The concert without the road.</summary>
public static class ConcertScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        services.Add<TouchSounds>();
        PlaySetCamera.AddTo(scene, ConcertStage.Middle + new Vector3(-2.4f, 4.4f, -11), 7.5f);
        ConcertStage.AddTo(scene, services);
    }
}
