/*
 * Hangs a PullCord on a ball and steps the stage after each placing, so that the knob is read at
 * the highest and the lowest height.
 */
using Bravonauts.Places.AtHome;

namespace Bravonauts.Places.Tests;

public sealed class PullCordTests : PlaceTest
{
    [Fact]
    public void The_star_on_a_cord_hangs_within_reach_and_upright_however_high_its_ball_is()
    {
        SceneObject ball = Here.Create("Ball", new Vector3(0, 10, 0));
        ball.Add<PullCord>(static it => (it.highest, it.lowest, it.length) = (10, 4.5f, 4));
        Stage.Step();
        Transform star = ball.Find("Knob")!.Transform;
        Assert.InRange(star.Position.Y, 5, 6.5f);
        ball.Transform.Position = new Vector3(0, 4.5f, 0);
        // The quarter turn shows that the star keeps facing along Z while its ball turns.
        ball.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
        Stage.Step();
        Assert.InRange(star.Position.Y, 3.5f, 4.4f);
        Assert.True(star.Forward.Z > 0.99f, "It shows its face.");
    }
}
