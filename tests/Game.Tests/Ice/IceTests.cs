/*
 * Lets pucks glide, slide and collide on a rink and checks where they end and what they report.
 * AddPuck builds each body and shares one rink between them, so all of a test's pucks have the
 * same bounds. A test then either gives a puck a velocity and leaves it to the physics, or moves
 * it by SlideTo, and runs the stage for as long as the motion takes.
 */
using System.Numerics;
using Bravonauts.Tests.TapToys;
using Bravonauts.Weather;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Tests.Ice;

public sealed class IceTests : ToyTest
{
    [Fact]
    public void A_puck_glides_within_the_rink_until_it_rests_and_tells_whom_it_hits()
    {
        IcePhysicsBody puck = AddPuck("Puck", -2);
        IcePhysicsBody other = AddPuck("Other puck", 1);
        int hits = 0;
        puck.Impact.Subscribe(_ => hits++);
        Stage.Run(0.5f);
        Assert.True(puck.Idle.Value);

        puck.SetVelocity(new Vector3(6, 0, 0));
        Stage.Run(0.2f);
        Assert.False(puck.Idle.Value);
        Stage.Run(4);
        Assert.Equal(1, hits);
        // The rink is 8 wide around zero, so the centre of a puck may reach x = 4; the rest is
        // tolerance.
        Assert.True(other.Position.X is > 1.5f and <= 4.01f, $"{other.Position}");
        Assert.Equal(0.75f, other.Position.Y, 0.001f);

        other.ToggleConstrainBounds(false);
        other.KinematicToggle(true);
        other.SetPosition(new Vector3(0, 20, 0));
        Stage.Run(0.2f);
        Assert.Equal((20, false), (other.Position.Y, other.Idle.Value));
        // The constrained position can be asked for while the constraint is off: height 20 comes
        // back as 0.75, and the puck itself stays up.
        AssertNear(new Vector3(0, 0.75f, 0), other.GetConstrainedPosition(other.Position));
    }

    [Fact]
    public void A_slide_ends_on_the_ice_and_what_glides_into_a_volume_fires_it()
    {
        IcePhysicsBody puck = AddPuck("Puck", 0);
        SceneObject heap = Room.Create("Heap");
        // The volume spans x from 2.5 to 3.5, so a puck sliding from 0 to the edge at 4 passes
        // right through it.
        heap.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(3, 0.75f, 0), Vector3.One, true));
        heap.Add<IcePhysicsBodyTrigger>().AssignToTrigger(() => Heard.Add("heap"));
        AddBox("Bystander").Add<BoxCollider>();
        Stage.Step();
        puck.SlideTo(new Vector3(30, 5, 0), 0.5f, Ease.Linear).Subscribe(_ => Heard.Add("there"));
        Stage.Run(1);
        // The heap fires once and before the slide reports its end; the bystander, which is no ice
        // body, adds nothing.
        Assert.Equal(["heap", "there"], Heard);
        // The goal at x = 30 and height 5 is cut to the edge of the rink and to the height of the
        // ice.
        AssertNear(new Vector3(4, 0.75f, 0), puck.Position);
    }

    [Fact]
    public void What_slides_by_code_pushes_what_is_in_its_way_and_what_glides_comes_back_from_the_edge()
    {
        IcePhysicsBody player = AddPuck("Player", -3);
        IcePhysicsBody puck = AddPuck("Puck", 0);
        player.KinematicToggle(true);
        Stage.Step();
        // The slide eases in, so the player is still speeding up when it meets the puck.
        player.SlideTo(new Vector3(0.5f, 0, 0), 0.3f, Ease.InQuad).Subscribe();
        Stage.Run(0.4f);
        Assert.True(puck.rb!.Velocity.X > 4, $"{puck.rb.Velocity}");
        Stage.Run(0.1f);
        // A tenth of a second later the sign has turned: the puck came back from the edge and kept
        // most of its speed.
        Assert.True(puck.rb.Velocity.X < -4, $"{puck.rb.Velocity}");

        // Taken off the ice in the middle of a slide it stays where it was put.
        player.SlideTo(new Vector3(-3, 0, 0), 1, Ease.Linear).Subscribe();
        Stage.Run(0.2f);
        player.ToggleConstrainBounds(false);
        player.SetPosition(new Vector3(0, 20, 0));
        // 0.2 and 1 second together exceed the slide's duration of 1, so a slide still at work
        // would have pulled the player back by now.
        Stage.Run(1);
        Assert.Equal(20, player.Position.Y);
    }

    private IcePhysicsBody AddPuck(string name, float x)
    {
        // The first puck of a test creates the rink and later ones find it by name.
        BoxCollider rink = Room.Find("Rink")?.Get<BoxCollider>()
            ?? Room.Create("Rink").Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(8, 0.1f, 4), true));
        SceneObject puck = Room.Create(name, new Vector3(x, 0.75f, 0));
        puck.Add<BoxCollider>(box => box.Size = new Vector3(0.8f, 0.4f, 0.8f));
        // Without gravity the puck keeps its height, and the drag is what brings it to rest.
        Body body = puck.Add<Body>(it => (it.useGravity, it.drag, it.freeze) = (false, 1.5f, Freeze.Rotation));
        return puck.Add<IcePhysicsBody>(it => (it.rb, it.bounds, it.constrainToBounds) = (body, rink, true));
    }
}
