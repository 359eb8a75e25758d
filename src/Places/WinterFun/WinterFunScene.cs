namespace Bravonauts.Places.WinterFun;

/// <summary>Rosy snow at dusk. Santa's workshop is in the middle, a puzzle table on its left, and a hill for sledges on its right.</summary>
public static class WinterFunScene
{
    public static void Build(Scene scene)
    {
        WinterFunWorld world = new(scene);
        world.AddArea<RestingArea>("Puzzle table", WinterFunPlan.PuzzleTable);
        WorkshopCorner.AddTo(world);
        world.AddArea<RestingArea>("Snow fun", WinterFunPlan.SnowFun);
        WinterFunLook.Surroundings.Plant(scene, WinterFunPlan.Whole.Width, seed: 11, IsFree);
        scene.PlayMusic("play_winter_fun_music");
    }

    /// <summary>Nothing grows through the house, nor hides what stands behind the sleigh.</summary>
    private static bool IsFree(Vector2 place) => place.X < WorkshopPlan.House.X - 3.4f || place.X > WorkshopPlan.Sleigh.X + 4 || place.Y > 8.4f;
}
