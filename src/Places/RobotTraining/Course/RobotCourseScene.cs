/*
 * Puts the whole scene together in one pass: the land and its path, services and toys, then the
 * booth, the courses and the doors. The order counts where a step needs what an earlier one
 * returned. The ground goes to the play set, and the booth goes to the courses, whose controller
 * waits for its selections.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>An obstacle course full of people with wishes. The child picks a hero, and the hero fetches what they dream of.</summary>
public static class RobotCourseScene
{
    /// <summary>
    /// Ground and plants get the same width, so that they cover the same stretch.
    /// </summary>
    private const float Width = 50;

    private static readonly Landscape Springtime = Landscape.Meadow with
    {
        Ground = RobotLook.Mint,
        Hills = [Color.FromHex("F2BE8A"), Color.FromHex("F0CBA0"), Color.FromHex("A9E2D0")],
        OnHills = CourseLooks.CogTrees,
        Tall = CourseLooks.CogTrees,
        Middle = [],
        Small = [],
    };

    public static void Build(Scene scene)
    {
        SceneObject ground = Springtime.AddTo(scene, Width, seed: 4);
        Springtime.Plant(scene, Width, seed: 9);
        scene.AddPath(RobotLook.Caramel, 2.2f, [new(-9, 0.4f), new(0, -1.6f), new(9, -0.6f), new(17, -1.4f), new(28, -0.6f)]);
        SceneObject services = PlaySet.AddWideTo(scene, ground, left: 1.3f, first: 3.6f, right: 17.5f);
        services.Add<SceneScreenEventLogger>(it => (it.sceneName, it.logOnlyWhenComingFromMainMenu) = (scene.Name, true));
        services.Add<SaveActiveHeroController>();
        PeelSlide.AddTo(scene, new Vector3(9.8f, 0, 6), RobotLook.Colors);
        CrawlingSpring.AddTo(scene, new Vector3(1, 0, -2.7f), 9);
        CrawlingSpring.AddTo(scene, new Vector3(14, 0, 3.1f), 8);

        // The courses and the confetti share this event, so it is made before both. The controller
        // also checks at each signal whether a new level is due.
        SceneEvent fulfilled = new() { Name = "A wish is fulfilled" };
        CycleActorsActivity booth = HeroBooth.AddTo(scene);
        Wishes.AddWays(scene);
        CourseLevels.AddTo(scene, booth, fulfilled);
        Party.AddConfetti(scene, fulfilled);
        SceneObject way = RobotDoors.ToHall.AddTo(scene, new Vector3(-5.6f, 0, 3.6f));
        RobotDoors.AddTo(scene, (way, SceneName.ValorixTrainingDayTwo_main));
        scene.PlayMusic("Play Robot Course Music");
    }
}
