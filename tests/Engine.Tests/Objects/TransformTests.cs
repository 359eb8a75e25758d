/*
 * Checks how transforms and rotations treat Euler angles, turning, a change of parent and looking
 * in a direction. Results that pass through rotation arithmetic are compared with a small
 * tolerance; angles that were set directly must read back exactly.
 */
using System.Numerics;

namespace Engine.Tests.Objects;

public sealed class TransformTests : StageTest
{
    [Theory]
    [InlineData(355, 0, 0)]
    [InlineData(180, 0, 0)]
    [InlineData(0, 180, 60)]
    [InlineData(90, 45, 0)]
    public void Angles_read_back_as_they_were_set_also_on_a_copy(float x, float y, float z)
    {
        SceneObject piece = Scene.Create("Piece");
        // Y is set a full turn lower, for example -315 for 45, and must read back as 45. An X of
        // 355 must not come back as -5.
        piece.Transform.LocalEulerAngles = new Vector3(x, y - 360, z);

        Assert.Equal(new Vector3(x, y, z), piece.Transform.LocalEulerAngles);
        Assert.Equal(new Vector3(x, y, z), piece.Spawn().Transform.EulerAngles);
    }

    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(300, 200, 100)]
    [InlineData(89, 300, 5)]
    public void Angles_computed_from_a_rotation_give_the_same_rotation(float x, float y, float z)
    {
        Quaternion rotation = Rotations.FromEuler(x, y, z);
        // Different angles can describe one rotation, so the rotations are compared and not the
        // angles.
        Assert.True(Rotations.AreEqual(rotation, Rotations.FromEuler(Rotations.ToEuler(rotation))));
    }

    [Fact]
    public void A_turn_by_another_route_forgets_the_angles()
    {
        Transform wheel = Scene.Create("Wheel").Transform;
        wheel.LocalEulerAngles = new Vector3(0, 90, 0);
        wheel.Rotate(new Vector3(0, 10, 0));
        Assert.Equal(100, wheel.LocalEulerAngles.Y, 3);
    }

    [Fact]
    public void A_tilted_wheel_turns_about_its_own_axle_unless_told_otherwise()
    {
        Transform wheel = Scene.Create("Wheel").Transform;
        wheel.EulerAngles = new Vector3(0, 0, 90);
        Vector3 axle = wheel.Up;
        Vector3 spoke = wheel.Forward;
        wheel.Rotate(new Vector3(0, 90, 0));
        // Up is the axle and lies flat after the tilt. A turn about it leaves it in place and
        // swings the spoke by 90 degrees, hence the dot product of zero.
        Assert.True(Vector3.Distance(axle, wheel.Up) < 1e-5f);
        Assert.Equal(0, Vector3.Dot(spoke, wheel.Forward), 1e-5f);

        wheel.Rotate(new Vector3(0, 90, 0), aboutWorldAxes: true);
        Assert.Equal(0, Vector3.Dot(axle, wheel.Up), 1e-5f);
    }

    [Fact]
    public void A_new_parent_keeps_the_world_pose_unless_told_otherwise()
    {
        Transform cart = Scene.Create("Cart", new Vector3(5, 1, 0)).Transform;
        cart.EulerAngles = new Vector3(0, 90, 0);
        cart.LocalScale = new Vector3(2);
        Transform hay = Scene.Create("Hay", new Vector3(5, 1, 4)).Transform;

        hay.SetParent(cart);
        Assert.True(hay.Position.IsNear(new Vector3(5, 1, 4)));
        // The hay is 4 units along world Z from the cart. The cart's quarter turn makes that its
        // own negative X, and its scale of 2 halves the distance: (-2, 0, 0).
        Assert.True((hay.LocalPosition - new Vector3(-2, 0, 0)).Length() < 1e-5f);

        cart.Position += Vector3.UnitX;
        Assert.True((hay.Position - new Vector3(6, 1, 4)).Length() < 1e-5f);

        hay.SetParent(null, keepWorldPose: false);
        Assert.True((hay.Position - new Vector3(-2, 0, 0)).Length() < 1e-5f);
    }

    [Fact]
    public void Looking_along_z_is_no_turn_and_up_stays_up()
    {
        Assert.True(Rotations.AreEqual(Quaternion.Identity, Rotations.Look(Vector3.UnitZ)));
        Assert.True(Vector3.Transform(Vector3.UnitZ, Rotations.Look(Vector3.UnitX)).IsNear(Vector3.UnitX));
        // No direction has to give no turn, not a rotation full of NaN.
        Assert.Equal(Quaternion.Identity, Rotations.Look(Vector3.Zero));
    }
}
