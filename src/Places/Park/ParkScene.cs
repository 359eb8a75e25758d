namespace Bravonauts.Places.Park;

/// <summary>
/// A Sunday in the park, until somebody on a hover board snatches the pizza. From left to right: globe and poster, the pizza stall, a lawn
/// with benches, the balloon stall, and a billboard with a jigsaw. Each corner is in a folder of its own.
/// </summary>
public static class ParkScene
{
    public static void Build(Scene scene)
    {
        SceneObject services = PlaySet.AddWideTo(scene, ParkSet.AddTo(scene), ParkSet.Globe, ParkSet.PizzaStall, ParkSet.Billboard, ways: (ParkSet.Left, ParkSet.Right));
        scene.PlayMusic("play_park_music");
        ParkGlobe.AddTo(scene);

        MonoActor[] heroes = [scene.AddFigure(Heroes.Kippo, -8.2f, -2.4f), scene.AddFigure(Heroes.Twirlo, -11.4f, -2.2f), scene.AddFigure(Heroes.Driftwing, -5.6f, -2.7f)];
        services.OpenWith(heroes[2], from: new Vector3(-1.5f, 0, 1.2f));
        ParkStalls.AddTo(scene);
        AddBillboard(scene);
        AddStrollers(scene);
    }

    private static void AddBillboard(Scene scene)
    {
        SceneObject billboard = JigsawBillboard.Model.AddTo(scene, new Vector3(ParkSet.Billboard, 0, 3.2f));
        JigsawGame.AddTo(scene, billboard, scene.FindAll<Camera>(includeInactive: true)[0]);
    }

    private static void AddStrollers(Scene scene)
    {
        var people = new Passersby(8);
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-4.2f, 0.6f), (-2.6f, 1.4f), (1.2f, -1.6f), (3.4f, 0.4f), (7.1f, -0.8f), (11.5f, -1.9f), (15.4f, -1.1f)])
        {
            scene.AddFigure(people.Next(), x, z);
        }
    }
}
