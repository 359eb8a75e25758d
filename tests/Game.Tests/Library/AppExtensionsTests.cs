/*
 * Checks small helpers for numbers, colours, vectors, screens and transforms, and the movements
 * built on them. The arithmetic helpers are compared with fixed values. Mirroring, wobbling and
 * moving happen over time, so those tests advance the stage with Step or Run and look at the
 * transforms in between.
 */
using System.Numerics;
using Bulka;
using quillory.utils;

namespace Bravonauts.Tests.Library;

public sealed class AppExtensionsTests : StageTest
{
    [Fact]
    public void Two_numbers_fit_into_one()
    {
        // With 100 steps a number becomes a whole number from 0 to 99, rounded down: 0.5 * 99
        // gives 49 and 0.25 * 99 gives 24, packed as 49 * 100 + 24. Unpacking therefore returns 49
        // / 99 and not quite 0.5.
        Assert.Equal(4924, Utils.PackTwoFloats(0.5f, 0.25f, 100));
        Assert.Equal((49 / 99f, 24 / 99f), Utils.UnpackTwoFloats(4924, 100));
    }

    [Fact]
    public void The_jump_curve_is_a_hump()
    {
        Assert.Equal(1, Utils.JumpCurve.Evaluate(0.5f), 3);
        Assert.Equal(MathF.Sin(0.75f * MathF.PI), Utils.JumpCurve.Evaluate(0.75f), 2);
        Assert.Equal(0, Utils.JumpCurve.Evaluate(1), 3);
    }

    [Theory]
    [InlineData(300, 200, false)]
    [InlineData(1600, 900, true)]
    public void A_screen_is_wide_beyond_three_to_two(int width, int height, bool isWide)
    {
        Stage.Get<Screen>().SetShape(width, height);
        Assert.Equal(isWide, Utils.IsWideScreenDevice);
    }

    [Fact]
    public void Copies_change_only_the_given_parts()
    {
        Assert.Equal(new Color(0.1f, 0.2f, 0.3f, 0), new Color(0.1f, 0.2f, 0.3f).With(a: 0));
        Assert.Equal(new Vector3(1, 5, 3), new Vector3(1, 2, 3).With(y: 5));
        Assert.Equal(new Vector3(1, 2, 4), new Vector3(1, 2, 3).Add(z: 1));
    }

    [Fact]
    public void A_mirror_stands_on_the_far_side_and_ends_with_what_it_follows()
    {
        Transform leader = Scene.Create("Leader", Vector3.UnitX).Transform;
        var mirror = Scene.Create("Mirror").Add<MirrorTransform>(added =>
        {
            added.toMirror = leader;
            added.position = true;
            added.keepRelativePosition = true;
        });
        Stage.Step();
        // The mirror began at 0 and its leader is at 1, so it lands at 2, as far behind the leader
        // as it was in front.
        Assert.Equal(new Vector3(2, 0, 0), mirror.Transform.Position);

        leader.SceneObject.Destroy();
        Stage.Run(0.1f);
        // Losing the leader removes the component but leaves its scene object alive.
        Assert.True(mirror.IsDestroyed);
        Assert.False(mirror.SceneObject.IsDestroyed);
    }

    [Fact]
    public void Of_two_equally_near_the_earlier_one_is_closest()
    {
        Transform left = Scene.Create("Left").Transform;
        Transform right = Scene.Create("Right", new Vector3(2, 0, 0)).Transform;
        // Both are 1 away from the point, so the order in the array decides.
        Assert.Equal((left, Vector3.UnitX), TransformUtils.FindClosest([left, right], Vector3.UnitX));
    }

    [Fact]
    public void A_wobble_hops_and_ends_where_it_began_and_a_tween_can_depend_on_a_condition()
    {
        Transform toy = Scene.Create("Toy").Transform;
        // Starting half turned shows that the wobble is added to the present rotation and returns
        // to it, not to zero.
        toy.EulerAngles = new Vector3(0, 180, 0);
        toy.Wobble();
        Stage.Run(0.1f);
        Assert.True(toy.Position.Y > 0.1f);
        Assert.False(Rotations.AreEqual(Rotations.FromEuler(0, 180, 0), toy.Rotation));
        Stage.Run(0.4f);
        Assert.Equal(Vector3.Zero, toy.Position);
        Assert.True(Rotations.AreEqual(Rotations.FromEuler(0, 180, 0), toy.Rotation));

        UIRect button = Scene.Create("Button").Add<UIRect>();
        // A new wobble begins while the last is still running. If it took the tilted pose for its
        // rest, the button would not come back upright below.
        for (int i = 0; i < 3; i++)
        {
            button.Wobble();
            Stage.Run(0.1f);
            Assert.False(Rotations.AreEqual(Quaternion.Identity, button.Transform.Rotation));
        }

        Stage.Run(0.6f);
        Assert.True(Rotations.AreEqual(Quaternion.Identity, button.Transform.Rotation));

        toy.MoveXTo(1, 1).Ease(Ease.Linear).While(() => toy.Position.X < 0.5f);
        Stage.Run(1);
        // The linear move passes 0.5 after half a second and stops there; the range leaves room
        // for the step that crosses it.
        Assert.InRange(toy.Position.X, 0.49f, 0.52f);
    }

    [Theory]
    [InlineData(1, 15, 25)]
    [InlineData(6, 2, 8)]
    public void What_is_large_in_the_picture_wobbles_less(float size, float least, float most)
    {
        Scene.Create("Eye", new Vector3(0, 0, -10)).Add<Camera>();
        Transform toy = Scene.Create("Toy").Transform;
        // The collider is the toy's one sign of size, and all that differs between the two cases.
        toy.SceneObject.Add<BoxCollider>(it => it.Size = new Vector3(size, size, 1));
        toy.Wobble();
        float widest = 0;
        for (int i = 0; i < 30; i++)
        {
            Stage.Step();
            // The tilt is measured after each step because the moment of its peak is not known
            // beforehand.
            widest = MathF.Max(widest, Vectors.Angle(Vector3.UnitY, toy.Up));
        }

        Assert.InRange(widest, least, most);
    }
}
