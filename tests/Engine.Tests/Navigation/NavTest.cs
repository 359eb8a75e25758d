using System.Numerics;

namespace Engine.Tests;

/// <summary>A floor of 24 by 12 around the origin, to build on and to walk on.</summary>
public abstract class NavTest : StageTest
{
    protected NavTest()
    {
        Block(new Vector3(0, -0.5f, 0), new Vector3(24, 1, 12));
        Surface = Scene.Create("Ground").Add<NavSurface>();
    }

    protected NavSurface Surface { get; }

    protected NavigationWorld World => Stage.Get<NavigationWorld>();

    protected void Block(Vector3 center, Vector3 size, float tilt = 0)
    {
        SceneObject block = Scene.Create("Block", center);
        block.Transform.EulerAngles = new Vector3(0, 0, tilt);
        block.Add<BoxCollider>(box => box.Size = size);
    }

    /// <summary>A wall across the floor at x 0, from back to front, with a gap of this width in the middle.</summary>
    protected void WallWithGap(float width, float thickness = 0.4f)
    {
        float length = (12 - width) / 2;
        Block(new Vector3(0, 1, 6 - length / 2), new Vector3(thickness, 2, length));
        Block(new Vector3(0, 1, -6 + length / 2), new Vector3(thickness, 2, length));
    }

    protected NavAgent Walker(Vector3 position) => Scene.Create("Walker", position).Add<NavAgent>();

    protected void Near(Vector3 expected, Vector3 actual, float distance = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) <= distance, $"{actual} is not at {expected}.");

    /// <summary>Steps until the agent has no path any more, and answers how long that took.</summary>
    protected float Arrive(NavAgent agent, float patience = 20)
    {
        float begin = (float)Stage.Clock.Now.TotalSeconds;
        do
        {
            Stage.Step();
        }
        while ((agent.IsPathPending || agent.HasPath) && Stage.Clock.Now.TotalSeconds - begin < patience);
        Assert.False(agent.HasPath, $"{agent} still walks after {patience} s, at {agent.Transform.Position}.");
        return (float)Stage.Clock.Now.TotalSeconds - begin;
    }
}
