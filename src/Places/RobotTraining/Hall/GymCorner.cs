namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// The right end of the hall, where heroes show what they can do: up to a platform and down again, with the head against a bell, and into
/// the water.
/// </summary>
internal static class GymCorner
{
    public static void AddTo(Scene scene)
    {
        StuntTower.AddTo(scene, new Vector3(14.3f, 0, 3.4f), new RideColors(RobotLook.DeepMint, RobotLook.Orange));
        HighStriker.AddTo(scene, new Vector3(18.3f, 0, 3.4f).Turned(-8),
            new RideColors(RobotLook.Mint, RobotLook.Orange, Bright.Sky, RobotLook.Yellow));
        DivingPool.AddTo(scene, new Vector3(23.9f, 0, 3.4f), new RideColors(RobotLook.Yellow, RobotLook.Orange, Bright.Sky));
        scene.AddFigure(People.Pip, 16.4f, -1.4f);
    }
}
