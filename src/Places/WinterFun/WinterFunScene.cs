namespace Bravonauts.Places.WinterFun;

/// <summary>Rosy snow at dusk. Santa's workshop is in the middle, a puzzle table on its left, and a hill for sledges on its right.</summary>
public static class WinterFunScene
{
    public static void Build(Scene scene)
    {
        WinterFunWorld world = new(scene);
        PuzzleCorner.AddTo(world);
        SantasWorkshopActivityController workshop = WorkshopCorner.AddTo(world);
        SnowCorner.AddTo(world);
        foreach (SceneObject plant in WinterFunLook.Surroundings.Plant(scene, WinterFunPlan.Whole.Width, seed: 11, IsFree))
        {
            plant.AnswerTouch("sfx_Zbv_snowPuff_01", Particles.DustPuff, new Vector3(0, 1, -0.5f), swing: 3);

            // Nobody stands on it.
            plant.GetAllInChildren<Collider>(includeInactive: true)
                .ForEach(static touch => (touch.IsTrigger, touch.SceneObject.Layer) = (true, Layers.Named("Actors")));
        }

        workshop.navSigns = AddSigns(world);
        WinterDecor.AddStars(scene, WinterFunPlan.Whole);
        scene.PlayMusic("play_winter_fun_music");
    }

    /// <summary>On each border a signpost to either side.</summary>
    private static NavSign[] AddSigns(WinterFunWorld world) =>
    [
        WinterDecor.AddSign(world, WinterFunPlan.Workshop.At(-8.1f, 1.3f), WinterFunPlan.PuzzleTable.At(2.5f, -2.2f), SignPictures.Puzzle),
        WinterDecor.AddSign(world, WinterFunPlan.PuzzleTable.At(6.8f, 1.2f), WinterFunPlan.Workshop.At(0, -2.4f), SignPictures.Present),
        WinterDecor.AddSign(world, WinterFunPlan.Workshop.At(8.3f, 0.1f), WinterFunPlan.SnowFun.At(-2, -2), SignPictures.Sled),
        WinterDecor.AddSign(world, WinterFunPlan.SnowFun.At(-8, 1), WinterFunPlan.Workshop.At(1, -2.4f), SignPictures.Present),
    ];

    /// <summary>Nothing grows through the house, nor hides what stands behind the sleigh.</summary>
    private static bool IsFree(Vector2 place) =>
        (place.Y > 8.4f || place.X < WorkshopPlan.House.X - 3.4f || place.X > WorkshopPlan.Sleigh.X + 4)
            && SnowPlan.HeightAt(place.X, place.Y) < 0.05f
        && (place.Y > 7.4f || (place.X < WinterFunPlan.SnowFun.Left && place.X > WinterFunPlan.PuzzleTable.Right));
}
