/*
 * Touches the academy's toys and watches their transforms: rope, swallow, gym shoes, balls of dust
 * and the wall. Each test opens the scene that holds its toy, notes a resting state, touches or
 * moves the toy, and compares the motion with bounds wide enough for the animation to vary.
 * Conditions that return false throughout sample for the full time. Before a touch, TimesHeard is
 * called with an empty name and its result dropped; the sounds counted afterwards are those of the
 * touch.
 */
using Bravonauts.Places.ValorixAcademy;

namespace Bravonauts.Places.Tests;

/// <summary>What skips, flies and practises beside the games of the academy.</summary>
public sealed class AcademyToysTests : CornerTest
{
    [Fact]
    public void The_rope_hops_over_itself_and_slumps_for_a_moment_when_it_is_touched()
    {
        SkippingRope rope = Open<SkippingRope>(SceneName.ValorixAcademy_main, seconds: 1);
        Transform loop = Part(rope, "Loop");
        Transform handle = Part(rope, "Left handle");
        float rest = float.MaxValue;
        float over = 0;
        Happens(() =>
        {
            rest = MathF.Min(rest, handle.LocalPosition.Y);
            // Both parts are needed: the X angle can also be near 0 when the loop is upside down,
            // and Up.Y rules that out. The angle is taken as a difference from 0, so that 355
            // counts as 5 off.
            if (MathF.Abs(Rotations.DeltaAngle(0, loop.LocalEulerAngles.X)) < 12 && loop.Up.Y > 0.9f)
            {
                // Overwritten at every pass of the rope, so the last hop counts, measured from the
                // lowest height seen until then.
                over = handle.LocalPosition.Y - rest;
            }

            return false;
        }, within: 2);
        Assert.InRange(over, 0.2f, 0.5f);
        TimesHeard("", rope);
        Touch(rope);
        Stage.Run(0.9f);
        // Lower than at any time while skipping, yet above the floor: the handles sink but don't
        // fall.
        Assert.InRange(handle.LocalPosition.Y, 0.3f, rest - 0.2f);
        Assert.Equal(handle.LocalPosition.Y, Part(rope, "Right handle").LocalPosition.Y);
        Assert.Equal(1, TimesHeard("boing", rope));
        Stage.Run(0.7f);
        Assert.True(Happens(() => handle.LocalPosition.Y > rest + 0.2f, within: 1));
    }

    [Fact]
    public void A_touched_swallow_flies_a_loop_beak_first_and_lands_where_it_sat()
    {
        Swallow swallow = Open<Swallow>(SceneName.ValorixAcademy_KippoWebSwing, seconds: 1);
        Vector3 home = swallow.Transform.Position;
        TimesHeard("", swallow);
        Touch(swallow);
        Vector3 before = home;
        float highest = 0;
        float nearest = 0;
        Happens(() =>
        {
            Vector3 way = swallow.Transform.Position - before;
            // The model's Forward points to its tail, so flying beak first means moving against
            // Forward. With way.X 0.1 and Forward.X -1 the product is -0.1 and passes; with
            // Forward.X 1 it is 0.1 and fails. The 0.01 forgives steps with hardly any motion.
            Assert.True(way.X * swallow.Transform.Forward.X < 0.01f, "Its beak is ahead.");
            before = swallow.Transform.Position;
            (highest, nearest) = (MathF.Max(highest, before.Y - home.Y), MathF.Min(nearest, before.Z - home.Z));
            return false;
        }, within: 1.6f);
        Assert.InRange(highest, 1, 2);
        // Negative Z leads towards the child, so the loop must come out of the picture by 0.8 to 2
        // units.
        Assert.InRange(nearest, -2, -0.8f);
        Assert.Equal(1, TimesHeard("birds", swallow));
        Stage.Run(0.5f);
        Assert.Equal(0, Vector3.Distance(home, swallow.Transform.Position), 0.01f);
    }

    [Fact]
    public void Touched_gym_shoes_squeak_and_strike_another_pose_on_the_floor()
    {
        GymShoes shoes = Open<GymShoes>(SceneName.ValorixAcademy_ZuviaWall, seconds: 1);
        // Six touches in a row, as each new pose has to differ from the one just before it.
        for (int i = 0; i < 6; i++)
        {
            (Vector3, Vector3, Quaternion, Quaternion) before = Pose();
            TimesHeard("", shoes);
            Touch(shoes);
            Assert.True(Happens(() => shoes.left!.LocalPosition.Y > 0.15f, within: 0.4f), "They hop.");
            Stage.Run(0.7f);
            Assert.NotEqual(before, Pose());
            Assert.Equal(1, TimesHeard("squeak", shoes));
            // Takes the lower shoe only: one must be on the floor, while the other may stand
            // higher in its pose.
            Assert.InRange(MathF.Min(shoes.left!.LocalPosition.Y, shoes.right!.LocalPosition.Y), -0.01f, 0.2f);
            Assert.True(Vector3.Distance(shoes.left.LocalPosition, shoes.right.LocalPosition) > 0.25f, "Not in one another.");
        }

        (Vector3, Vector3, Quaternion, Quaternion) Pose() =>
            (shoes.left!.LocalPosition, shoes.right!.LocalPosition, shoes.left.LocalRotation, shoes.right.LocalRotation);
    }

    [Fact]
    public void Balls_of_dust_peep_out_by_themselves_and_hide_again_at_once_when_touched()
    {
        // Opened for just 0.2 seconds, before the first ball has had time to peep out.
        DustBalls dust = Open<DustBalls>(SceneName.ValorixAcademy_ThuddBalance, seconds: 0.2f);
        Assert.DoesNotContain(dust.balls, IsOut);
        for (int i = 0; i < 3; i++)
        {
            Assert.True(Happens(() => dust.balls.Exists(IsOut), within: 4));
            Transform ball = dust.balls.First(IsOut);
            Assert.True(dust.balls.Count(IsOut) <= 2);
            TimesHeard("", ball);
            Touch(ball.SceneObject.Get<TouchInputComponent>()!);
            Stage.Run(0.3f);
            // Much stricter than IsOut, for which a ball at 0.5 no longer counts as out: after a
            // touch it must be nearly gone.
            Assert.True(ball.LocalScale.X < 0.1f);
            Assert.Equal(1, TimesHeard("squeak", ball));
        }

        Assert.True(Happens(() => dust.balls.Exists(IsOut), within: 4));
        Transform shy = dust.balls.First(IsOut);
        // Five times as long as a touched ball took to hide, which shows that the touch and not
        // the clock sent the others away.
        Stage.Run(1.5f);
        Assert.True(IsOut(shy), "Nobody has touched it.");
        Assert.True(Happens(() => !IsOut(shy), within: 2));

        static bool IsOut(Transform ball) => ball.LocalScale.X > 0.8f;
    }

    [Fact]
    public void The_wall_leaps_over_the_childs_head_and_is_shut_while_it_has_no_hole()
    {
        LeapingWall wall = Open<LeapingWall>(SceneName.ValorixAcademy_ZuviaWall, seconds: 1);
        float eye = Here.Container.Require<Camera>("main").Transform.Position.Z;
        foreach ((float distance, bool isAbove) in ((float, bool)[])[(16, false), (10, false), (2, true)])
        {
            // Depth is counted from the camera, so the distances hold wherever the camera stands.
            wall.Transform.Position = wall.Transform.Position with { Z = eye + distance };
            Stage.Step();
            // Only look is lifted, in its local position; the wall itself stays on its way.
            Assert.Equal(isAbove, wall.look!.LocalPosition.Y > 6);
        }

        foreach (bool hasHole in (bool[])[true, false])
        {
            wall.hole!.SceneObject.SetActive(hasHole);
            Stage.Step();
            Assert.Equal(!hasHole, wall.shutter!.ActiveSelf);
        }
    }
}
