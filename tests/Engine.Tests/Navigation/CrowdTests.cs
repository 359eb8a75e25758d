/*
 * Lets several NavAgents walk on the floor of NavTest and checks how they avoid each other: that
 * they arrive, push nobody, keep a steady course and come to rest. Each test places its walkers,
 * gives them goals and steps the stage, either for a fixed time or until the paths are gone.
 * Positions, velocities and HasPath then tell the outcome.
 */
using System.Numerics;

namespace Engine.Tests;

public class CrowdTests : NavTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Forty_who_cross_each_other_all_arrive(int seed)
    {
        WallWithGap(3);
        var random = new Random(seed);
        (NavAgent Agent, Vector3 Goal)[] walkers = new (NavAgent, Vector3)[40];
        for (int i = 0; i < walkers.Length; i++)
        {
            // Each has a place of its own on either side, in shuffled order.
            var place = new Vector3(1.5f + i % 8 * 1.2f, 0, i / 8 * 1.8f - 3.6f);
            // The goal mirrors the start in x. Walker 0 goes from 1.5 to -1.5 and walker 1 from
            // -2.7 to 2.7, so both halves have to pass the gap against each other.
            walkers[i] = (Walker(place with { X = i % 2 == 0 ? place.X : -place.X }), place with { X = i % 2 == 0 ? -place.X : place.X });
            walkers[i].Agent.priority = random.Next(50);
            walkers[i].Agent.SetDestination(walkers[i].Goal);
        }

        Stage.Run(2);
        // What the start allocates falls into the two seconds before. Garbage.Of repeats the
        // action until a run allocates nothing, ten times at most, so 1 to 10 s of walking pass
        // here.
        Assert.InRange(Garbage.Of(() => Stage.Run(1)), 0, 1000);

        Stage.Run(26);
        Assert.All(walkers, walker => Near(walker.Goal, walker.Agent.Transform.Position, 0.7f));
        Assert.All(walkers, walker => Assert.False(walker.Agent.HasPath));
    }

    [Fact]
    public void Two_who_meet_where_there_is_room_for_one_get_past_each_other()
    {
        // The wall is 6 thick, so the gap is a passage from x -3 to 3, and both enter it from
        // opposite ends.
        WallWithGap(0.9f, thickness: 6);
        NavAgent one = Walker(new Vector3(-5, 0, 0));
        NavAgent other = Walker(new Vector3(5, 0, 0));
        one.SetDestination(new Vector3(5, 0, 1));
        other.SetDestination(new Vector3(-5, 0, 1));

        Assert.InRange(Arrive(one), 4, 8);
        // The other has walked all the while that the first was awaited, so it gets only 1.5 s
        // more.
        Arrive(other, 1.5f);
        Near(new Vector3(5, 0, 1), one.Transform.Position);
        Near(new Vector3(-5, 0, 1), other.Transform.Position);
    }

    [Fact]
    public void Who_stands_is_walked_round_and_never_pushed()
    {
        NavAgent stopped = Walker(new Vector3(0, 0, 0.1f));
        stopped.IsStopped = true;
        NavAgent figure = Walker(new Vector3(3, 0, -0.1f));
        // With its agent off, the figure can be noticed only through its obstacle.
        figure.Enabled = false;
        figure.SceneObject.Add<NavObstacle>(obstacle => obstacle.radius = 0.3f);
        NavAgent agent = Walker(new Vector3(-4, 0, 0));
        agent.priority = 0;
        agent.SetDestination(new Vector3(6, 0, 0));

        float nearest = float.PositiveInfinity;
        // The path is still pending before the first step, so HasPath alone would end the loop at
        // once.
        for (int frame = 0; frame < 1200 && (agent.IsPathPending || agent.HasPath); frame++)
        {
            Stage.Step();
            nearest = MathF.Min(nearest, Vector3.Distance(agent.Transform.Position, stopped.Transform.Position));
            nearest = MathF.Min(nearest, Vector3.Distance(agent.Transform.Position, figure.Transform.Position));
        }

        // Below 0.5 the agent would have brushed one of them; above 1 it would have kept away from
        // both, and the test would show nothing.
        Assert.InRange(nearest, 0.5f, 1);
        Near(new Vector3(0, 0, 0.1f), stopped.Transform.Position, 0);
        Near(new Vector3(6, 0, 0), agent.Transform.Position);
    }

    [Theory]
    [InlineData(-1.2f)]
    [InlineData(-1.4f)]
    [InlineData(-1.5f)]
    [InlineData(-1.6f)]
    [InlineData(-1.7f)]
    [InlineData(-1.8f)]
    [InlineData(-2f)]
    public void Who_walks_round_others_does_not_waver(float z)
    {
        Walker(new Vector3(1.232f, 0, -1.346f)).radius = 0.45f;
        Walker(new Vector3(2.432f, 0, -1.843f)).radius = 0.45f;
        NavAgent agent = Walker(new Vector3(-3.1f, 0, z));
        (agent.radius, agent.speed) = (0.45f, 1.5f);
        agent.SetDestination(new Vector3(4.37f, 0, -0.94f));
        int changes = 0;
        float lastTurn = 0;
        Vector3 last = Vector3.Zero;
        while (agent.IsPathPending || agent.HasPath)
        {
            Stage.Step();
            Vector3 velocity = agent.Velocity;
            // The cross product of two successive velocities: its sign tells to which side the
            // agent turns.
            float turn = velocity.X * last.Z - velocity.Z * last.X;
            // A negative product means that the side changed. Turns of 0.2 and then -0.1 give
            // -0.02 and count; 0.05 and -0.05 give -0.0025 and are too slight.
            changes += turn * lastTurn < -0.01f ? 1 : 0;
            (lastTurn, last) = (turn, velocity);
        }

        Assert.InRange(changes, 0, 2);
    }

    [Fact]
    public void All_who_want_one_place_settle_round_it()
    {
        // Even ones start at z -4 and odd ones at 4, so they come from two sides.
        NavAgent[] agents = [.. Enumerable.Range(0, 10).Select(i => Walker(new Vector3(i - 5, 0, i % 2 * 8 - 4)))];
        foreach (NavAgent agent in agents)
        {
            agent.SetDestination(Vector3.Zero);
        }

        Stage.Run(8);
        Assert.All(agents, agent => Assert.False(agent.HasPath));
        // There is room for only one at the goal itself, so the others must give up their paths
        // close by.
        Assert.All(agents, agent => Near(Vector3.Zero, agent.Transform.Position, 2.2f));
        Vector3[] places = [.. agents.Select(agent => agent.Transform.Position)];
        Stage.Run(1);
        // The places are compared exactly: even a slow drift or shoving after the arrival fails.
        Assert.Equal(places, agents.Select(agent => agent.Transform.Position));
    }
}
