/*
 * Checks three ways of moving without falling: bobbing up and down, gliding to a point and walking
 * back to a base. The components are added while the actor is built and are then activated
 * directly, with no asset in between. Distances and speeds give the waits, and each test ends by
 * stopping the component and making sure that the actor stays where it is.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Behaviours;

public sealed class FloatTests : BehaviourTest
{
    /// <summary>
    /// Over nothing it sinks by the full distance, from 4 to 2. Over the floor it turns 0.1 above
    /// it, whether it starts at 0.6 or 0.3. Started on the floor itself it rises to 0.1, so there
    /// the lowest point is the start.
    /// </summary>
    [Theory]
    [InlineData(40, 4, 2, 4)]
    [InlineData(0, 0.6f, 0.1f, 0.6f)]
    [InlineData(0, 0.3f, 0.1f, 0.3f)]
    [InlineData(0, 0, 0, 0.1f)]
    public void It_bobs_down_to_the_ground_and_back_as_long_as_it_is_on(float x, float start, float lowest, float highest)
    {
        // The floor ends at 20.
        MonoActor bubble = AddActor("Bubble", new Vector3(x, start, 0), it => it.Add<BobbingFloatBehaviour>(bob =>
            (bob.bobbingSpeed, bob.maxBobbingDistance, bob.layerMask) = (1, 2, 1 << Layers.Default)));
        BobbingFloatBehaviour bob = bubble.Get<BobbingFloatBehaviour>()!;
        bob.Activate();
        (float low, float high) = (float.MaxValue, float.MinValue);
        // Collects the extremes over 600 steps, since the moment of turning isn't known
        // beforehand.
        for (int i = 0; i < 600; i++)
        {
            Stage.Step();
            (low, high) = (MathF.Min(low, bubble.Transform.Position.Y), MathF.Max(high, bubble.Transform.Position.Y));
        }

        Assert.Equal(lowest, low, 0.02f);
        Assert.Equal(highest, high, 0.02f);
        bob.Stop();
        Vector3 place = bubble.Transform.Position;
        Stage.Run(0.5f);
        Assert.Equal(place, bubble.Transform.Position);
    }

    [Fact]
    public void It_glides_to_a_point_half_turned_to_the_child_and_says_whether_it_got_there()
    {
        MonoActor kite = AddActor("Kite", new Vector3(0, 1, 0), it => it.Add<FloatToBehaviour>(glide => glide.speed = 2));
        FloatToBehaviour glide = kite.Get<FloatToBehaviour>()!;
        List<bool> answers = [];
        glide.Activate((new Vector3(0, 5, 0), 0)).Subscribe(answers.Add);
        // Four units at speed 2 take 2 s, so there is no answer at 1.9 s and one at 2.1 s.
        Stage.Run(1.9f);
        Assert.Empty(answers);
        Stage.Run(0.2f);
        Assert.Equal([true], answers);
        Assert.True(kite.Transform.Position.IsNear(new Vector3(0, 5, 0)));
        Assert.Equal(30, Vectors.Angle(kite.Transform.Forward, -Vector3.UnitZ), 0.1f);

        // A push to the right carries it on, but not over the edge.
        glide.Activate((new Vector3(0, 5, 0), 1, -3, 3)).Subscribe(answers.Add);
        // From 0 to the limit at 3 takes 1.5 s at speed 2. Reaching the edge counts as success:
        // the second answer is true.
        Stage.Run(1.6f);
        Assert.Equal(3, kite.Transform.Position.X, 0.001f);

        glide.Activate((new Vector3(-3, 5, 0), 0)).Subscribe(answers.Add);
        // The way from 3 to -3 would take 3 s. Stopped after one, it is near x = 1 and answers
        // false instead of staying silent.
        Stage.Run(1);
        glide.Stop();
        float x = kite.Transform.Position.X;
        Stage.Run(0.5f);
        Assert.Equal([true, true, false], answers);
        Assert.Equal((x, true), (kite.Transform.Position.X, x is > -2.9f and < 2));
    }

    [Fact]
    public void Who_stands_about_elsewhere_walks_back_home()
    {
        PlaySet.Create("Ground").Add<NavSurface>();
        MonoActor guard = AddActor("Guard", new Vector3(3, 0, 0), it =>
        {
            it.Add<NavAgent>();
            it.Add<MovementComponent>();
            it.Add<BackToBase>();
        });
        BackToBase home = guard.Get<BackToBase>()!;
        home.Activate((Vector3.Zero, -Vector3.UnitZ, 1));
        guard.Transform.MoveTo(new Vector3(3, 0, 2), 1.5f);
        // The guard is moved for 1.5 s and then left alone for 0.8 s, which is still too short for
        // it to set out. In the next 4 s it waits out the rest, walks home and turns to the given
        // direction.
        Stage.Run(2.3f);
        Assert.Equal(3, guard.Transform.Position.X, 0.001f);
        Stage.Run(4);
        Assert.True(guard.Transform.Position.Length() < 0.2f);
        Assert.True(guard.Transform.Forward.IsNear(-Vector3.UnitZ));

        // It doesn't tread on the spot for the last hair.
        Vector3 there = guard.Transform.Position;
        Stage.Run(3);
        Assert.Equal(there, guard.Transform.Position);

        home.Stop();
        guard.Transform.Position = new Vector3(3, 0, 0);
        Stage.Run(3);
        Assert.Equal(3, guard.Transform.Position.X, 0.001f);
    }
}
