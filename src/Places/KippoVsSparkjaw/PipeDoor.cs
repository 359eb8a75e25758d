using Bravonauts.Menus;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>The way between the town and the power station: the mouth of a pipe that is large enough to climb into.</summary>
internal static class PipeDoor
{
    private const float Radius = 0.72f;

    private static readonly Model Pipe = new("Pipe to climb into", make =>
    {
        Color copper = Macaroni.Copper;
        make.Can(Radius * 1.35f, 0.2f, default, Macaroni.Cream, round: 0.07f);
        make.Noodle([new(0, -0.3f, 0), new(0, 0.5f, 0), new(0.03f, 0.85f, 0), new(0.14f, 1.15f, 0), new(0.36f, 1.36f, 0), new(0.66f, 1.45f, 0), new(1.1f, 1.45f, 0)], Radius, copper);
        make.Finish = Finish.Glowing;
        make.Can(Radius * 0.58f, 0.03f, new Vector3(1.12f, 1.45f, 0), Bright.Spark, new Vector3(0, 0, -90), round: 0.01f);
        make.Obstacle(new Vector3(1.6f, 2.1f, 1.4f), new Vector3(0.2f, 0, 0));
    });

    /// <summary>To be called once in each scene of the pack.</summary>
    /// <param name="turn">90 lets its mouth look at the child, less to the right.</param>
    public static void AddTo(Scene scene, Vector3 place, float turn, SceneName behind)
    {
        SceneObject pipe = Pipe.AddTo(scene, place, turn);
        pipe.Transform.LocalScale = new Vector3(0.95f);
        scene.AddDoors(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, (pipe, behind));
    }
}
