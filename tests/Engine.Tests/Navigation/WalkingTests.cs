/*
 * Checks a single NavAgent from its first step to its arrival: its course and speed, stopping,
 * warping, being set down, and what it does when obstacles or the ground change. A goal or a stop
 * takes effect only in the next step of the stage, so the tests set something, step, and then
 * look. Arrive steps on until the path is gone, and Near compares places with a small tolerance.
 */
using System.Numerics;

namespace Engine.Tests;

public class WalkingTests : NavTest
{
    [Fact]
    public void An_agent_walks_round_a_wall_and_up_a_ramp()
    {
        // This wall reaches from z -4 to the floor's edge at 6, so the only way past it is at the
        // other side, a long detour from z 3.
        Block(new Vector3(-2, 1, 1), new Vector3(0.4f, 2, 10));
        // The tilted block is the ramp up to the platform that follows, whose top is at 1.2.
        Block(new Vector3(3, 0.45f, 3), new Vector3(4, 0.2f, 2), tilt: 20);
        Block(new Vector3(6.4f, 0.6f, 3), new Vector3(3.2f, 1.2f, 2));
        NavAgent agent = Walker(new Vector3(-6, 0, 3));
        agent.heightOffset = 0.4f;
        agent.SetDestination(new Vector3(6.5f, 3, 3));
        Assert.True(agent.IsPathPending);
        // The path is found only in the next step; until then the distance is infinite and cannot
        // be taken for an arrival.
        Assert.Equal(float.PositiveInfinity, agent.RemainingDistance);

        Stage.Step();
        Assert.False(agent.IsPathPending);
        Assert.InRange(agent.RemainingDistance, 20, 23);
        float left = agent.RemainingDistance;
        Stage.Run(1);
        Assert.Equal(2, agent.Velocity.Length(), 0.05f);
        Assert.InRange(left - agent.RemainingDistance, 1.8f, 2.05f);
        Near(Vector3.Normalize(agent.NextCorner - agent.Transform.Position) with { Y = 0 }, agent.Transform.Forward, 0.1f);

        // The agent walks 2 units per second, and left was read a second earlier. So about left /
        // 2 - 1 s remain, give or take half a second.
        Assert.InRange(Arrive(agent), left / 2 - 1.5f, left / 2 + 0.5f);
        // The goal was given at height 3 but the agent ends on the platform: its top at 1.2 and
        // the heightOffset of 0.4 make 1.6.
        Near(new Vector3(6.5f, 1.6f, 3), agent.Transform.Position);
        Assert.Equal(Vector3.Zero, agent.Velocity);
        Assert.Equal(0, agent.RemainingDistance);
    }

    [Fact]
    public void Nobody_is_caught_at_a_corner_that_he_only_just_grazes()
    {
        Block(new Vector3(0, 1, 1), new Vector3(2, 2, 2));
        NavAgent agent = Walker(new Vector3(3, 0, 0));
        Stage.Step();

        // In each row of the ground's cells, at its very edge.
        for (float z = -0.499f; z < 0; z += 0.1f)
        {
            // Z takes the values -0.499, -0.399 and so on up to -0.099, just in front of the
            // block's side at z 0.
            var edge = new Vector3(3, 0, z);
            // If the straight line gets through, there is no corner to graze in this row.
            // Otherwise it yields the point where it stopped, and the agent starts right there.
            if (World.IsStraight(edge, edge with { X = -3 }, out Vector3 corner))
            {
                continue;
            }

            Assert.True(agent.Warp(corner));
            for (int frame = 0; frame < 60; frame++)
            {
                // A finger that leads him says it again and again.
                agent.SetDestination(corner + new Vector3(-4.3f, 0, -0.088f));
                Stage.Step();
            }

            // Setting the goal anew before each step must not hold him up: he has to get more than
            // 1 unit onward along the block.
            Assert.True(agent.Transform.Position.X < corner.X - 1, $"{agent.Transform.Position} from {corner}");
        }
    }

    [Fact]
    public void It_stands_still_exactly_once_within_the_stopping_distance()
    {
        NavAgent agent = Walker(Vector3.Zero);
        agent.stoppingDistance = 0.0667f;
        agent.turnsObject = false;
        agent.SetDestination(new Vector3(3, 0, 0));

        Arrive(agent);
        Vector3 end = agent.Transform.Position;
        // The agent may stop short of the goal by the stopping distance, but never beyond it.
        Assert.InRange(3 - end.X, 0, 0.0667f);
        // It walked along x without turning, because turnsObject is off.
        Assert.Equal(Quaternion.Identity, agent.Transform.Rotation);
        Stage.Run(0.5f);
        // Compared exactly, so a second, tiny move after the arrival would fail.
        Assert.Equal(end, agent.Transform.Position);
    }

    [Fact]
    public void A_stop_acts_in_the_next_step_and_a_new_goal_in_between_keeps_the_speed()
    {
        NavAgent agent = Walker(Vector3.Zero);
        agent.SetDestination(new Vector3(8, 0, 0));
        Stage.Run(1);

        // No step lies between the stop and its end, so the agent must not notice it and keeps its
        // 2 units per second.
        agent.IsStopped = true;
        agent.IsStopped = false;
        agent.SetDestination(new Vector3(8, 0, 1));
        Stage.Step();
        Assert.InRange(agent.Velocity.Length(), 1.9f, 2.05f);

        // There is no ground at x 50: the warp is refused and must leave the walk as it was.
        Assert.False(agent.Warp(new Vector3(50, 0, 0)));
        Assert.InRange(agent.Velocity.Length(), 1.9f, 2.05f);

        agent.IsStopped = true;
        Stage.Step();
        Vector3 place = agent.Transform.Position;
        Assert.Equal(Vector3.Zero, agent.Velocity);
        agent.Transform.Position += Vector3.UnitY;
        Stage.Run(0.5f);
        // While stopped, the agent does not write the position, so whoever lifts the object by 1
        // keeps it there.
        Assert.Equal(place + Vector3.UnitY, agent.Transform.Position);

        agent.IsStopped = false;
        // The goal has outlasted the stop; no new SetDestination is needed.
        Arrive(agent);
        Near(new Vector3(8, 0, 1), agent.Transform.Position);
    }

    [Fact]
    public void Switching_it_on_sets_a_hanging_object_down_once()
    {
        NavAgent agent = Walker(new Vector3(2, 3, 1));
        Assert.Equal(3, agent.Transform.Position.Y);
        // Adding the agent moves nothing yet; the first step sets it down from 3 to the floor.
        Stage.Step();
        Near(new Vector3(2, 0, 1), agent.Transform.Position);

        // From now on whoever lifts it has it, until it is to walk.
        agent.Transform.Position = new Vector3(2, 2, 1);
        Stage.Run(0.2f);
        Assert.Equal(new Vector3(2, 2, 1), agent.Transform.Position);
        agent.SetDestination(new Vector3(4, 0, 1));
        Stage.Run(0.2f);
        Assert.Equal(0, agent.Transform.Position.Y);

        // A jump that begins with it goes on.
        agent.Enabled = false;
        agent.Transform.JumpTo(new Vector3(6, 0, 1), 2, 0.5f);
        agent.Enabled = true;
        Stage.Run(0.25f);
        // Halfway through the jump of 0.5 s the object has to be high up. Had switching on set it
        // down, it would be at 0.
        Assert.InRange(agent.Transform.Position.Y, 1, 2);
        Stage.Run(0.5f);
        Near(new Vector3(6, 0, 1), agent.Transform.Position);

        agent.Enabled = false;
        agent.Transform.Position = new Vector3(0, 3, 0);
        agent.Enabled = true;
        // Switched on and off again before a step, the agent must not set the object down later
        // on.
        agent.Enabled = false;
        Stage.Step();
        Assert.Equal(3, agent.Transform.Position.Y);
    }

    [Fact]
    public void Warping_works_while_the_agent_is_off_and_its_own_obstacle_stands_in_for_it()
    {
        NavAgent agent = Walker(Vector3.Zero);
        agent.Enabled = false;
        NavObstacle obstacle = agent.SceneObject.Add<NavObstacle>(obstacle => obstacle.carves = true);
        Stage.Run(0.5f);
        // The obstacle has cut the ground away beneath the agent's own feet.
        Assert.False(World.TryFindNearest(Vector3.Zero, 0.3f, out _));

        for (float x = 0; x < 1; x += 0.1f)
        {
            // Each goal is only 0.1 from the last and so lies within the hole of the agent's own
            // obstacle. Warp has to find the ground there all the same, though the agent is off.
            Assert.True(agent.Warp(new Vector3(x, 0.2f, 1)));
            Near(new Vector3(x, 0, 1), agent.Transform.Position);
            Stage.Run(0.3f);
        }

        obstacle.Enabled = false;
        Stage.Step();
        // With the obstacle off, the hole closes after one step.
        Assert.True(World.TryFindNearest(agent.Transform.Position, 0.1f, out _));
        Assert.False(agent.Warp(new Vector3(50, 0, 0)));
    }

    [Fact]
    public void A_box_takes_away_no_more_ground_than_it_stands_on()
    {
        Scene.Create("Box").Add<NavObstacle>(static box => (box.shape, box.size, box.carves) = (NavObstacleShape.Box, new Vector3(2, 1, 3), true));
        Stage.Run(0.5f);
        Assert.False(World.TryFindNearest(Vector3.Zero, 0.3f, out _));
        // The box reaches to x 1 and z 1.5. Both probes lie 0.7 beyond a side with a radius of
        // 0.1, so ground must begin again 0.6 from the box or nearer.
        Assert.True(World.TryFindNearest(new Vector3(1.7f, 0, 0), 0.1f, out _));
        Assert.True(World.TryFindNearest(new Vector3(0, 0, 2.2f), 0.1f, out _));
    }

    [Fact]
    public void A_door_that_closes_is_an_end_and_one_that_opens_a_way()
    {
        WallWithGap(2);
        NavObstacle door = Scene.Create("Door").Add<NavObstacle>(door =>
        {
            door.shape = NavObstacleShape.Box;
            // As wide as the gap and as thick as the wall, so the closed door fills it.
            door.size = new Vector3(0.4f, 2, 2);
            door.Enabled = false;
        });
        NavAgent agent = Walker(new Vector3(-5, 0, 0));
        foreach (bool carves in new[] { true, false })
        {
            door.carves = carves;
            door.Enabled = false;
            agent.Warp(new Vector3(-5, 0, 0));
            agent.SetDestination(new Vector3(5, 0, 0));
            Stage.Run(1);
            // The door closes when the agent is already under way, so it has to change a path that
            // it has.
            door.Enabled = true;
            Arrive(agent);
            // In both cases the agent ends on its own side, close to the door, and Arrive sees its
            // path dropped.
            Near(new Vector3(-0.6f, 0, 0), agent.Transform.Position, 0.2f);
            // Only a carving door cuts the ground in two. The other one leaves the path whole and
            // just stands in the agent's way.
            Assert.Equal(!carves, World.FindPath(new Vector3(-5, 0, 0), new Vector3(5, 0, 0), new NavPath()));
        }

        // The door is still closed from the last round, as one that does not carve.
        agent.Warp(new Vector3(-5, 0, 0));
        agent.SetDestination(new Vector3(5, 0, 0));
        Stage.Step();
        // Destroyed after the walk has begun, the door must stop blocking at once.
        door.Destroy();
        Arrive(agent);
        Near(new Vector3(5, 0, 0), agent.Transform.Position);
    }

    [Fact]
    public void Ground_that_vanishes_leaves_an_agent_standing_and_saying_so()
    {
        NavAgent agent = Walker(Vector3.Zero);
        agent.SetDestination(new Vector3(5, 0, 0));
        Stage.Run(1);
        Assert.True(agent.IsOnMesh);

        Surface.SceneObject.SetActive(false);
        Stage.Step();
        // The place is taken one step after the ground is gone, as that step is when the agent
        // notices.
        Vector3 place = agent.Transform.Position;
        Stage.Run(1);

        Assert.Equal(place, agent.Transform.Position);
        Assert.False(agent.IsOnMesh || agent.HasPath);
        Assert.Contains(Messages, message => message.Text.Contains("no ground"));
        Surface.SceneObject.SetActive(true);
        // The old path was dropped with the ground, so the agent needs its goal again once the
        // surface is back.
        agent.SetDestination(new Vector3(5, 0, 0));
        Arrive(agent);
        Near(new Vector3(5, 0, 0), agent.Transform.Position);
    }
}
