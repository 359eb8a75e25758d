namespace Bravonauts.Places.WinterFun;

/// <summary>Rosy snow at dusk. Santa's workshop is in the middle, a puzzle table on its left, and a hill for sledges on its right.</summary>
public static class WinterFunScene
{
    public static void Build(Scene scene)
    {
        WinterFunWorld world = new(scene);
        world.AddArea<RestingArea>("Puzzle table", WinterFunPlan.PuzzleTable);
        SantasWorkshopActivityController workshop = WorkshopCorner.AddTo(world);
        world.AddArea<RestingArea>("Snow fun", WinterFunPlan.SnowFun);
        WinterFunLook.Surroundings.Plant(scene, WinterFunPlan.Whole.Width, seed: 11, IsFree);
        workshop.navSigns = AddSigns(world);
        WinterDecor.AddStars(scene, WinterFunPlan.Whole);
        scene.PlayMusic("play_winter_fun_music");
    }

    /// <summary>On each border a signpost to either side.</summary>
    private static NavSign[] AddSigns(WinterFunWorld world) =>
    [
        WinterDecor.AddSign(world, WinterFunPlan.Workshop.At(-8.1f, 1.3f), WinterFunPlan.PuzzleTable.At(1, -2), SignPictures.Puzzle),
        WinterDecor.AddSign(world, WinterFunPlan.PuzzleTable.At(6.8f, 1.2f), WinterFunPlan.Workshop.At(0, -2.4f), SignPictures.Present),
        WinterDecor.AddSign(world, WinterFunPlan.Workshop.At(8.3f, 0.1f), WinterFunPlan.SnowFun.At(-2, -2), SignPictures.Sled),
        WinterDecor.AddSign(world, WinterFunPlan.SnowFun.At(-8, 1), WinterFunPlan.Workshop.At(1, -2.4f), SignPictures.Present),
    ];

    /// <summary>Nothing grows through the house, nor hides what stands behind the sleigh.</summary>
    private static bool IsFree(Vector2 place) => place.X < WorkshopPlan.House.X - 3.4f || place.X > WorkshopPlan.Sleigh.X + 4 || place.Y > 8.4f;
}
