/*
 * Models the doors between the scenes and hangs them up. Each door is the same wheel from Hatch,
 * which differs only in name, disc colour and a callback that draws the sign; AddTo then hands the
 * placed doors to the scene, together with the look of the curtain. Signs are drawn around their
 * own origin, with smaller z nearer to the viewer.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>The hatches between the rooms: each a cog wheel with a picture of what is behind it.</summary>
internal static class RobotDoors
{
    private const float Radius = 1.42f;

    /// <summary>A hover board over a pad.</summary>
    public static readonly Model ToCourse = Hatch("Door to the course", Bright.Sky, make =>
    {
        // The board tilts by 14 degrees, and the two balls follow the same slope: they rise 0.22
        // over 0.9, which is about 14 degrees. Change one and the other has to follow.
        make.Cutout(Outlines.Ellipse(0.62f, 0.2f), 0.1f, new Vector3(0, -0.06f, 0), RobotLook.Orange, new Vector3(0, 0, 14), round: 0.03f);
        make.Ball(0.1f, new Vector3(-0.46f, -0.26f, 0), RobotLook.Yellow);
        make.Ball(0.1f, new Vector3(0.44f, -0.04f, 0), RobotLook.Yellow);
        make.Cutout(Outlines.Star(0.24f), 0.08f, new Vector3(0.06f, 0.44f, 0), RobotLook.Yellow, round: 0.03f);
        make.Block(new Vector3(1.1f, 0.14f, 0.1f), new Vector3(0, -0.68f, 0), RobotLook.DeepMint);
    });

    /// <summary>A robot's head.</summary>
    public static readonly Model ToHangar = Hatch("Door to the robot", RobotLook.Yellow, make =>
    {
        make.Cutout(Outlines.Rectangle(1.02f, 0.82f), 0.14f, new Vector3(0, -0.1f, 0), Bright.Sky, round: 0.06f);
        // Starts just inside the head, whose top edge is at 0.31, and ends within the ball, so
        // that no gap shows.
        make.Rod(new Vector3(0, 0.3f, 0), new Vector3(0, 0.56f, 0), 0.04f, Bright.Ink);
        make.Ball(0.1f, new Vector3(0, 0.6f, 0), RobotLook.Orange);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.17f, 0.08f, new Vector3(side * 0.24f, 0.02f, -0.06f), Bright.White, new Vector3(-90, 0, 0));
            make.Ball(0.07f, new Vector3(side * 0.22f, 0, -0.15f), Bright.Ink);
        }

        make.Block(new Vector3(0.5f, 0.1f, 0.08f), new Vector3(0, -0.38f, -0.08f), Bright.Ink);
    });

    /// <summary>Back to the hall, with its winding key.</summary>
    public static readonly Model ToHall = Hatch("Door to the hall", RobotLook.Orange, make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The rings' centre lines end 0.1 from the middle (0.36 - 0.26), so the hub of radius
            // 0.16 covers the spot where they meet.
            make.Tube([.. Rings.Upright(0.26f, 16).Select(point => point + new Vector3(0, side * 0.36f, 0))], 0.1f, RobotLook.Yellow, steps: 2);
        }

        make.Can(0.16f, 0.16f, default, RobotLook.Caramel, new Vector3(-90, 0, 0));
    });

    /// <summary>To be called once in each scene of the pack.</summary>
    public static void AddTo(Scene scene, params (SceneObject Door, SceneName Behind)[] doors) =>
        scene.AddDoors(CurtainCloth.Green, TransitionViewType.GreenCurtains, doors);

    /// <param name="sign">Hangs around its origin.</param>
    private static Model Hatch(string name, Color color, Action<ModelBuilder> sign) => new(name, make =>
    {
        // At 1.5 above the model's origin. The teeth reach 1.72, so the lowest ones dip 0.22 below
        // it.
        var middle = new Vector3(0, Radius + 0.08f, 0);
        make.Cutout(RobotLook.Cog(Radius + 0.3f, 14), 0.3f, middle + new Vector3(0, 0, 0.1f), RobotLook.Caramel,
            round: 0.05f, low: RobotLook.Chocolate);
        make.Can(Radius - 0.02f, 0.2f, middle, Bright.Cream, new Vector3(-90, 0, 0), round: 0.06f);
        make.Can(Radius - 0.2f, 0.1f, middle + new Vector3(0, 0, -0.16f), color, new Vector3(-90, 0, 0), round: 0.04f);
        // Moves the sign in front of the coloured disc, which has a radius of 1.22; a wider sign
        // would stick out over its rim.
        make.Within(middle + new Vector3(0, 0, -0.34f), default, () => sign(make), 0.95f);
        make.Block(new Vector3(1.9f, 0.14f, 0.8f), new Vector3(0, 0, -0.3f), RobotLook.Orange, round: 0.05f);
        make.Obstacle(new Vector3(2 * Radius + 0.5f, 2 * Radius + 0.2f, 0.4f), default);
    });
}
