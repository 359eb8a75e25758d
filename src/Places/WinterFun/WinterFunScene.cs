namespace Bravonauts.Places.WinterFun;

/// <summary>Rosy snow at dusk. Santa's workshop is in the middle, a puzzle table on its left, and a hill for sledges on its right.</summary>
public static class WinterFunScene
{
    public static void Build(Scene scene)
    {
        WinterFunWorld world = new(scene);
        world.AddArea<RestingArea>("Puzzle table", WinterFunPlan.PuzzleTable);
        world.AddArea<RestingArea>("Workshop", WinterFunPlan.Workshop);
        world.AddArea<RestingArea>("Snow fun", WinterFunPlan.SnowFun);
        world.Camera.TargetTransform = world.Starbrave.Transform;
        WinterFunLook.Surroundings.Plant(scene, WinterFunPlan.Whole.Width, seed: 11);
        scene.PlayMusic("play_winter_fun_music");
    }
}
