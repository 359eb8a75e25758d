/*
 * Checks the tweens that turn, move, punch and shake a Transform. Each test starts tweens on toy,
 * lets the Stage run for a time and compares where the toy then is, often halfway and again at the
 * end. xUnit builds the class anew for every case, so the toy starts at the origin, unturned and
 * looking along +Z. Easing is set to linear where a value halfway is worked out by hand.
 */
using System.Numerics;

namespace Engine.Tests.Tweens;

public sealed class MotionTests : StageTest
{
    private readonly Transform toy;

    public MotionTests() => toy = Scene.Create("Toy").Transform;

    /// <summary>
    /// Shortest goes back by 10 degrees, so it is at 355 halfway. Beyond360 goes all the way up
    /// through 175, and 720 is two full turns, which pass 360 halfway and so read 0 both times.
    /// </summary>
    [Theory]
    [InlineData(RotateMode.Shortest, 350f, 355f, 350f)]
    [InlineData(RotateMode.Beyond360, 350f, 175f, 350f)]
    [InlineData(RotateMode.Beyond360, 720f, 0f, 0f)]
    [InlineData(RotateMode.AddLocalAxes, 90f, 45f, 90f)]
    public void A_turn_takes_the_way_of_its_mode_and_ends_on_the_angles_given(RotateMode mode, float angle, float halfway, float end)
    {
        toy.RotateTo(new Vector3(0, angle, 0), 1, mode).Ease(Ease.Linear);
        Stage.Run(0.5f);
        // Compares as a difference of angles, since 355 and -5 are the same turn.
        Assert.Equal(0, Rotations.DeltaAngle(halfway, toy.EulerAngles.Y), 3);
        Stage.Run(0.5f);
        Assert.Equal(end, toy.EulerAngles.Y, 4);
    }

    [Fact]
    public void Turns_are_added_on_the_worlds_or_the_objects_own_axes()
    {
        toy.EulerAngles = new Vector3(0, 90, 0);
        toy.RotateTo(new Vector3(90, 0, 0), 0.1f, RotateMode.AddWorldAxes);
        Stage.Run(0.1f);
        // After 90 degrees about Y the toy looks along the world's X axis, so a turn about that
        // axis leaves its view where it was.
        Assert.True((toy.Forward - Vector3.UnitX).Length() < 1e-3f);

        toy.EulerAngles = new Vector3(0, 90, 0);
        toy.RotateTo(new Vector3(90, 0, 0), 0.1f, RotateMode.AddLocalAxes);
        Stage.Run(0.1f);
        // The toy's own X axis is at a right angle to its view, so the same numbers now tip it
        // straight down.
        Assert.True((toy.Forward + Vector3.UnitY).Length() < 1e-3f);
    }

    [Fact]
    public void An_endless_turn_adds_the_same_turn_each_loop()
    {
        toy.RotateTo(new Vector3(0, 90, 0), 1, RotateMode.Beyond360).Ease(Ease.Linear).LoopForever(TweenLoop.Incremental);
        Stage.Run(5.5f);
        // Five loops of 90 and half of the sixth make 495 degrees, which is 135 after a full turn.
        // Loops that started over would show 45.
        Assert.Equal(135, toy.EulerAngles.Y, 2);
    }

    [Fact]
    public void A_turn_can_look_at_a_point_and_be_paced_in_degrees()
    {
        // With SpeedBased the 90 is degrees in a second. The point lies 90 degrees to the side, so
        // the turn takes 1 second.
        Tween turn = toy.RotateToLookAt(new Vector3(5, 0, 0), 90).SpeedBased();
        Stage.Run(0.9f);
        Assert.True(turn.IsPlaying);
        Stage.Run(0.1f);
        Assert.True((toy.Forward - Vector3.UnitX).Length() < 1e-3f);
    }

    [Theory]
    [InlineData(PathType.Linear)]
    [InlineData(PathType.CatmullRom)]
    [InlineData(PathType.CubicBezier)]
    public void A_path_is_walked_at_an_even_speed_and_doubled_points_do_no_harm(PathType type)
    {
        var last = Vector3.Zero;
        List<float> steps = [];
        // The second and the fifth point repeat the one before, which makes stretches of no
        // length. They have no direction to face and no distance to share time over.
        Vector3[] points = [new(0, 2, 0), new(0, 2, 0), new(3, 2, 0), new(4, 0, 0), new(4, 0, 0), new(6, 0, 0)];
        toy.MoveAlong(points, 2, type).FaceAlong().Ease(Ease.Linear).OnStep(() =>
        {
            steps.Add(Vector3.Distance(toy.Position, last));
            last = toy.Position;
        });
        Stage.Run(2);
        Assert.Equal(points[^1], toy.Position);
        // A direction worked out from a stretch of no length would show up here as NaN.
        Assert.True(float.IsFinite(toy.Rotation.W));
        // The longest step may exceed the average by a fifth at most. Steps shared out by points
        // instead of length would differ far more.
        Assert.InRange(steps.Max() / steps.Average(), 1, 1.2f);
    }

    /// <summary>
    /// The points rise no higher than 1. Straight lines stay at that height, while the curve has to
    /// overshoot it by 0.1 to 0.2 before it bends down.
    /// </summary>
    [Theory]
    [InlineData(PathType.Linear, 0)]
    [InlineData(PathType.CatmullRom, 0.1f)]
    public void A_curved_path_swings_out_between_its_points(PathType type, float least)
    {
        float highest = 0;
        toy.MoveAlong([new(1, 1, 0), new(2, 1, 0), new(3, 0, 0)], 1, type).OnStep(() => highest = MathF.Max(highest, toy.Position.Y));
        Stage.Run(1);
        Assert.InRange(highest - 1, least, least + 0.1f);
    }

    [Fact]
    public void A_path_goes_by_speed_and_tells_its_points()
    {
        List<int> reached = [];
        // The stretches are 1, 3 and 4 long, so at a speed of 4 the points are reached after 0.25,
        // 1 and 2 seconds.
        Tween path = toy.MoveAlong([new(1, 0, 0), new(1, 3, 0), new(5, 3, 0)], 4).SpeedBased().Ease(Ease.Linear).OnWaypoint(reached.Add);
        Stage.Run(1.1f);
        Assert.Equal([0, 1], reached);
        Stage.Run(0.9f);
        Assert.Equal([0, 1, 2], reached);
        Assert.True(path.IsCompleted);
    }

    [Fact]
    public void What_follows_a_path_can_look_ahead_drive_backwards_or_fly_head_first()
    {
        toy.EulerAngles = new Vector3(0, 180, 0);
        toy.MoveAlong([new(4, 0, 0)], 0.5f).FaceAlong(0.1f);
        Stage.Run(0.5f);
        Assert.True((toy.Forward - Vector3.UnitX).Length() < 1e-3f && (toy.Up - Vector3.UnitY).Length() < 1e-3f);

        // Going back towards -X with its front turned against the way, the toy still looks along
        // +X.
        toy.MoveAlong([new(0, 0, 0)], 0.5f).FaceAlong(0.1f, forward: -Vector3.UnitZ);
        Stage.Run(0.5f);
        Assert.True((toy.Forward - Vector3.UnitX).Length() < 1e-3f && (toy.Up - Vector3.UnitY).Length() < 1e-3f);

        toy.EulerAngles = new Vector3(0, 180, 0);
        // forward says where the toy's front points in the frame of the path, whose Z runs along
        // the way and whose Y is up. Here up is the world's +Z, so a front at -Y looks along the
        // world's -Z and the head leads along +X.
        toy.MoveAlong([new(4, 0, 0)], 0.5f).FaceAlong(0.1f, forward: -Vector3.UnitY, up: -toy.Forward);
        Stage.Run(0.5f);
        Assert.True((toy.Up - Vector3.UnitX).Length() < 1e-3f && (toy.Forward + Vector3.UnitZ).Length() < 1e-3f);
    }

    /// <summary>
    /// The second case jumps on the spot, and the third dips below its start instead of rising.
    /// </summary>
    [Theory]
    [InlineData(4f, 2f)]
    [InlineData(0f, 2f)]
    [InlineData(4f, -1f)]
    public void A_jump_peaks_halfway_and_lands_on_its_point(float x, float height)
    {
        toy.JumpTo(new Vector3(x, 0, 0), height, 1).Ease(Ease.Linear);
        Stage.Run(0.5f);
        Assert.True((toy.Position - new Vector3(x / 2, height, 0)).Length() < 1e-3f);
        Stage.Run(0.5f);
        Assert.Equal(new Vector3(x, 0, 0), toy.Position);
    }

    /// <summary>
    /// Full elasticity swings as far back as forth, and none keeps the toy on the side of the
    /// punch. Without vibrato there is no swing back, however elastic it is.
    /// </summary>
    [Theory]
    [InlineData(10, 1f, -1f)]
    [InlineData(10, 0f, 0f)]
    [InlineData(0, 1f, 0f)]
    public void A_punch_reaches_its_vector_and_rebounds_as_far_as_it_is_elastic(int vibrato, float elasticity, float rebound)
    {
        (float least, float most) = (0, 0);
        toy.PunchPosition(Vector3.UnitX, 1, vibrato, elasticity).OnStep(() =>
        {
            least = Math.Min(least, toy.Position.X);
            most = Math.Max(most, toy.Position.X);
        });
        Stage.Run(1);
        Assert.Equal(1, most, 0.05f);
        Assert.Equal(rebound, least, 0.15f);
        Assert.Equal(Vector3.Zero, toy.Position);
    }

    [Fact]
    public void Punches_and_shakes_end_exactly_where_they_began()
    {
        toy.Position = new Vector3(0.1f, 0.2f, 0.3f);
        toy.EulerAngles = new Vector3(355, 0, 0);
        toy.LocalScale = new Vector3(0.7f);
        toy.ShakePosition(new Vector3(0.2f, 0, 0), 0.65f);
        toy.ShakeRotation(new Vector3(45), 0.5f, 15, 45);
        toy.PunchScale(new Vector3(0.4f), 0.4f);
        Stage.Run(0.2f);
        Assert.NotEqual(0.1f, toy.Position.X);
        // The shake has no strength along Y, so that value must not change by even a rounding
        // error.
        Assert.Equal(0.2f, toy.Position.Y);
        Assert.NotEqual(355, toy.EulerAngles.X);
        // At 0.7 seconds all three are over, the longest taking 0.65. The comparisons below are
        // exact, and the angle must read 355 again, not -5.
        Stage.Run(0.5f);
        Assert.Equal(new Vector3(0.1f, 0.2f, 0.3f), toy.Position);
        Assert.Equal(new Vector3(355, 0, 0), toy.EulerAngles);
        Assert.Equal(new Vector3(0.7f), toy.LocalScale);
    }

    /// <summary>
    /// Functions, not tweens, because a tween belongs to the toy of the test that runs. The names
    /// tell in a failed check which answer it was.
    /// </summary>
    public static TheoryData<string, Func<Transform, Tween>> Answers => new()
    {
        { "size", static toy => toy.PunchScale(new Vector3(0.1f, -0.2f, 0.1f), 0.5f) },
        { "place", static toy => toy.PunchPosition(Vector3.UnitY, 0.5f) },
        { "turn", static toy => toy.PunchRotation(new Vector3(0, 0, 20), 0.5f) },
        { "full turn", static toy => toy.RotateLocalTo(new Vector3(0, 360, 0), 0.5f, RotateMode.AddLocalAxes) },
        { "one in a sequence", static toy => new TweenSequence().Append(toy.PunchScale(new Vector3(0.2f), 0.5f)) },
        { "blended", static toy => toy.PunchScale(new Vector3(0.2f), 0.5f).Blended() },
    };

    /// <summary>
    /// A function can't be serialized for a list of tests, so the cases are read when the test
    /// runs.
    /// </summary>
    [Theory]
    [MemberData(nameof(Answers), DisableDiscoveryEnumeration = true)]
    public void Whatever_is_patted_fast_ends_as_it_was_also_when_somebody_ends_its_tweens(string what, Func<Transform, Tween> answer)
    {
        (toy.LocalPosition, toy.LocalScale, toy.LocalEulerAngles) = (new Vector3(1, 2, 3), new Vector3(0.7f), new Vector3(0, 30, 0));
        int completed = 0;
        // A pat comes every 4 frames, about 0.07 seconds, while an answer takes 0.5, so each one
        // starts in the middle of earlier ones. Taking a displaced place as the one to return to
        // would add up over 30 pats.
        for (int pat = 0; pat < 30; pat++)
        {
            answer(toy).OnComplete(() => completed++);

            // Another one of its answers.
            toy.ShakeScale(new Vector3(0.1f), 0.3f);
            toy.ShakeRotation(new Vector3(9), 0.3f);
            Stage.Run(4 / 60f);
        }

        Assert.True(completed > 10, what);
        Stage.Run(0.1f);
        // A full turn is back where it began only at its end, so it may run out. The others have
        // to go back when they are killed midway.
        if (what != "full turn")
        {
            toy.KillTweens();
        }

        Stage.Run(1);
        Assert.True(Vector3.Distance(new Vector3(1, 2, 3), toy.LocalPosition) < 1e-4f, what);
        Assert.True(Vector3.Distance(new Vector3(0.7f), toy.LocalScale) < 1e-4f, what);
        Assert.Equal(0, Rotations.Angle(Rotations.FromEuler(0, 30, 0), toy.LocalRotation), 0.2f);
    }

    [Fact]
    public void A_punch_that_is_killed_leaves_alone_what_somebody_else_has_set()
    {
        toy.PunchPosition(Vector3.UnitY, 1);
        Stage.Run(0.05f);
        toy.LocalPosition = Vector3.UnitX;
        toy.KillTweens();
        // Going back to the start is right only while the toy is where the punch put it. Here it
        // has been moved since, and the new place stands.
        Assert.Equal(Vector3.UnitX, toy.LocalPosition);
    }

    [Fact]
    public void A_blended_punch_leaves_room_for_another_tween()
    {
        toy.MoveTo(Vector3.UnitX, 1).Blended();
        toy.PunchPosition(Vector3.UnitY, 0.5f).Blended();
        toy.PunchRotation(new Vector3(0, 25, 0), 0.5f).Blended();
        Stage.Step();
        // Turned by hand in the middle of a punch. Blended tweens add their changes to what is
        // there, so the 90 degrees survive, and the punch itself adds up to nothing.
        toy.Rotate(new Vector3(0, 90, 0));
        Stage.Run(1);
        Assert.Equal(90, toy.EulerAngles.Y, 2);
        Assert.True((toy.Position - Vector3.UnitX).Length() < 1e-4f);
    }
}
