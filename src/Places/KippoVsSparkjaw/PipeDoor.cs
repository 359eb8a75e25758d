namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The way between the town and the power station: the mouth of a pipe that is large enough to climb into. Its lamp shows where it leads.
/// </summary>
internal static class PipeDoor
{
    private const float Radius = 0.72f;

    private static readonly Model ToStation =
        Pipe("Pipe to the power station",
            [new(0.07f, 0.34f), new(-0.2f, -0.04f), new(-0.02f, -0.04f), new(-0.07f, -0.34f), new(0.2f, 0.07f), new(0.02f, 0.07f)]);
    private static readonly Model ToTown =
        Pipe("Pipe to the town",
            [new(0, 0.28f), new(-0.26f, 0.03f), new(-0.17f, 0.03f), new(-0.17f, -0.24f), new(0.17f, -0.24f),
                new(0.17f, 0.03f), new(0.26f, 0.03f)]);

    /// <summary>To be called once in each scene of the pack.</summary>
    /// <param name="turn">90 lets its mouth look at the child, less to the right.</param>
    public static void AddTo(Scene scene, Vector3 place, float turn, SceneName behind)
    {
        SceneObject pipe = (behind == SceneName.KippoVsSparkjaw ? ToTown : ToStation).AddTo(scene, place, turn);
        scene.AddDoors(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, (pipe, behind));
    }

    private static Model Pipe(string name, Vector2[] sign) => new(name, make =>
    {
        make.Can(Radius * 1.35f, 0.2f, default, Macaroni.Cream, round: 0.07f);
        make.Noodle([new(0, -0.3f, 0), new(0, 0.5f, 0), new(0.03f, 0.85f, 0), new(0.14f, 1.15f, 0), new(0.36f, 1.36f, 0),
            new(0.66f, 1.45f, 0), new(1.1f, 1.45f, 0)], Radius, Macaroni.Copper);
        make.Within(new Vector3(1.17f, 1.45f, 0), new Vector3(0, -90, 0), () => make.Cutout(sign, 0.06f, default, Bright.Grape, round: 0.02f));
        make.Obstacle(new Vector3(1.6f, 2.1f, 1.4f), new Vector3(0.2f, 0, 0));
        make.Finish = Finish.Glowing;
        make.Can(Radius * 0.6f, 0.03f, new Vector3(1.12f, 1.45f, 0), Bright.Spark, new Vector3(0, 0, -90), round: 0.01f);
    });
}
