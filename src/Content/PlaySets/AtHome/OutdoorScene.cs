using System.Numerics;

namespace Bravonauts.Content.PlaySets.AtHome;

public static class OutdoorScene
{
    public const string Name = "KAH_outdoor";

    public static void Build(Scene scene)
    {
        PlaySetServices.AddTo(scene);
        GardenSet garden = GardenSet.AddTo(scene);
        PlaySetCamera.AddTo(scene, new Vector3(float.Parse(Environment.GetEnvironmentVariable("CX") ?? "0"), 3.3f, -14), 4.5f);
    }
}
