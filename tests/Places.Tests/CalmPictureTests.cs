using Bravonauts.Cameras;

namespace Bravonauts.Places.Tests;

/// <summary>The picture sets out, turns back and comes to rest gently, whoever moves it.</summary>
public sealed class CalmPictureTests : PlaceTest
{
    private Vector3? way;

    /// <summary>How much its way from one frame to the next has changed at most.</summary>
    private float worstJolt;

    private Transform Eye => Here.Container.Require<Camera>("main").Transform;

    [Fact]
    public void A_view_that_ends_before_it_is_reached_lets_the_picture_swing_back()
    {
        Stage.Scenes.Open(SceneName.KippoHq);
        Stage.Run(5);
        Vector3 home = Eye.Position;
        ICameraTargetDirector director = Here.Container.Require<ICameraTargetDirector>();
        var aside = new StaticCameraTarget(Eye.Rotation, home + new Vector3(12, 0, 0), priority: 10);
        director.AddNewCameraTarget(aside);
        Watch(0.5f);
        Assert.InRange(Eye.Position.X - home.X, 3, 9);
        director.RemoveCameraTarget(aside);
        Watch(10);
        Assert.InRange(worstJolt, 0, 0.05f);
        Assert.InRange(Vector3.Distance(home, Eye.Position), 0, 0.1f);
    }

    private void Watch(float seconds)
    {
        for (int frames = (int)(seconds * Clock.FramesPerSecond); frames > 0; frames--)
        {
            Vector3 before = Eye.Position;
            Stage.Step();
            Vector3 next = Eye.Position - before;
            worstJolt = MathF.Max(worstJolt, Vector3.Distance(way ?? next, next));
            way = next;
        }
    }
}
