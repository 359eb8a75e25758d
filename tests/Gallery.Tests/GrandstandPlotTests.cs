/*
 * Taps the leftmost spectator and measures frame by frame when he and the rightmost one first
 * leave the ground. Heights are compared with those stored before the tap, because the rows stand
 * at their own heights.
 */
namespace Gallery.Tests;

public sealed class GrandstandPlotTests() : PlaygroundTest("Grandstand")
{
    [Fact]
    public void A_touch_makes_those_under_the_finger_jump_first_and_then_all_others_until_they_calm_down()
    {
        List<Transform> people =
            [.. Plot.FindAll<Transform>().Where(static it => it.SceneObject.Name == "Spectator" && it.LocalScale != Vector3.Zero)];
        Assert.Equal(60, people.Count);
        Dictionary<Transform, float> ground = people.ToDictionary(person => person, person => person.Position.Y);
        Transform near = people.MinBy(person => person.Position.X)!;
        Transform far = people.MaxBy(person => person.Position.X)!;

        Finger.Tap(near.SceneObject);
        float? nearJump = null;
        float? farJump = null;
        for (float time = 0; time < 3; time += Clock.FrameSeconds)
        {
            Stage.Step();
            // Keeps the first time only. If one of them does not jump, his time stays null, and
            // the comparison below is false, so the test fails then too.
            nearJump ??= HasJumped(near) ? time : null;
            farJump ??= HasJumped(far) ? time : null;
        }

        Assert.True(nearJump < farJump);
        Stage.Run(3);
        Assert.DoesNotContain(people, HasJumped);

        bool HasJumped(Transform person) => person.Position.Y > ground[person] + 0.1f;
    }
}
