namespace Bravonauts.Places.PartyTower;

/// <summary>The way back from a sky in which nothing stays where it is: a little tower that flies along in the corner of the picture.</summary>
internal static class TowerOnBalloons
{
    /// <summary>From the eye, so that it is before all that flies, wings and bubbles included.</summary>
    private static readonly Vector3 Corner = new(-4.76f, -2.96f, 11.04f);

    private static readonly Model Look = new("Tower on balloons", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Block(new Vector3(1, 1.2f, 0.7f), default, TowerLook.Violet, round: 0.1f);
        make.Block(new Vector3(1.16f, 0.14f, 0.84f), new Vector3(0, 1.18f, 0), TowerLook.Cyan, round: 0.05f);
        for (int i = 0; i < 4; i++)
        {
            make.Can(0.13f, 0.15f, new Vector3(0.24f, 1.3f + i * 0.14f, 0), i % 2 == 0 ? TowerLook.Pink : Bright.White, round: 0.01f);
        }

        foreach ((float x, float y, Color color) in (ReadOnlySpan<(float, float, Color)>)[(-0.52f, 2.5f, TowerLook.Pink),
            (0.5f, 2.6f, TowerLook.Lemon), (0, 2.95f, TowerLook.Cyan)])
        {
            make.Tube([new(MathF.Sign(x) * 0.45f, 1.3f, 0), new(x, y - 0.4f, 0)], 0.018f, Bright.White);
            make.Balloon(new Vector3(0.34f, 0.41f, 0.34f), new Vector3(x, y, 0), color);
        }

        make.Finish = Finish.Glowing;
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-0.24f, 0.2f), (0.24f, 0.2f), (-0.24f, 0.66f), (0.24f, 0.66f)])
        {
            make.Flat(Outlines.Rectangle(0.24f, 0.3f), new Vector3(x, y + 0.14f, -0.36f), TowerLook.Lemon);
        }
    });

    public static void AddTo(Scene scene, Transform eye)
    {
        SceneObject corner = scene.Create("Way back");
        corner.Add<TargetFollower>(it => (it.target, it.positionOffset) = (eye, Corner));
        SceneObject tower = Look.Make(corner.Transform, scale: 0.72f);

        // Only the house. The rest is touched where one sees it: right beside it there may be a balloon to catch.
        tower.AddTouchBox(new Vector3(0, 0.6f, 0), new Vector3(1, 1.2f, 0.7f));
        tower.Add<BasicObjectLocalBobbing>(it => it.bobAmplitude = 0.1f);
        scene.AddDoors(CurtainCloth.Purple, TransitionViewType.PurpleCurtains, (tower, SceneName.PintorAndHummera_main));
    }
}
