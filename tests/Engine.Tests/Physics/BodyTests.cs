/*
 * Checks bodies, colliders, contacts and joints by letting the simulation run and comparing places
 * and speeds with simple mechanics. Crate makes a box with sides of 1 and a body, and Ground a
 * wide box with its top at height 0, so a crate at rest on it has its centre at 0.5. Ear counts
 * the contact calls that reach its object. Frames and physics steps have different lengths, which
 * is why some tests hook into a phase of the physics step while others count frames.
 */
using System.Numerics;
using R3;

namespace Engine.Tests.Physics;

public sealed class BodyTests : StageTest
{
    [Fact]
    public void A_crate_falls_comes_to_rest_and_falls_on_when_its_ground_goes()
    {
        Collider ground = Ground();
        Body crate = Crate(new Vector3(0, 3, 0));
        Stage.Run(0.5f);
        // Half a second of free fall gives about 4.9, and the ground is not yet reached: the 2.5
        // units down to it take about 0.7 seconds.
        Assert.InRange(crate.Velocity.Y, -5.2f, -4.5f);
        Stage.Run(2.5f);
        Assert.Equal(0.5f, crate.Transform.Position.Y, 1);
        Assert.True(crate.IsAsleep);

        // The crate sleeps at this point, so the loss of its ground has to wake it, or it would
        // stay hanging there.
        ground.Enabled = false;
        Stage.Run(1);
        Assert.True(crate.Transform.Position.Y < -2);
    }

    [Fact]
    public void A_crate_never_falls_asleep_in_mid_air_whenever_it_loses_its_ground()
    {
        List<(Body Crate, Action Lose, int At)> cases = [];
        // Three ways of losing the ground are tried at 40 different steps. Case 7, for example,
        // moves its shelf away (7 % 3 = 1) at step 2 (7 / 3). The cases stand 3 apart, so they do
        // not touch.
        for (int i = 0; i < 120; i++)
        {
            SceneObject shelf = Scene.Create("Shelf", new Vector3(i * 3, 0, 0));
            shelf.Add<BoxCollider>();
            Body crate = Crate(new Vector3(i * 3, 1, 0));
            Action[] ways =
            [
                shelf.Destroy,
                () => shelf.Transform.Position += new Vector3(0, 0, 9),
                () => crate.AddForce(new Vector3(0, 0, 4), ForceMode.Velocity),
            ];
            cases.Add((crate, ways[i % 3], i / 3));
        }

        // The last loss comes at step 39, which leaves 61 steps for that crate to fall below 0.
        for (int step = 0; step < 100; step++)
        {
            foreach ((_, Action lose, _) in cases.Where(one => one.At == step))
            {
                lose();
            }

            Stage.Step();
        }

        Assert.All(cases, one => Assert.True(one.Crate.Transform.Position.Y < 0, $"lost at {one.At}"));
    }

    [Fact]
    public void Moving_the_transform_moves_a_body_at_once_and_keeps_its_velocity()
    {
        Body ball = Crate(Vector3.Zero);
        ball.useGravity = false;
        ball.Velocity = new Vector3(2, 0, 0);
        Stage.Run(0.5f);
        ball.Transform.Position = new Vector3(0, 10, 0);
        Stage.Run(1);
        Assert.Equal(10, ball.Transform.Position.Y, 3);
        // The first half second had brought it to 1, but the new place puts X back to 0; one more
        // second at speed 2 then gives 2.
        Assert.Equal(2, ball.Transform.Position.X, 1);
    }

    [Fact]
    public void A_body_moves_evenly_from_frame_to_frame_and_goes_where_code_puts_it()
    {
        Body ball = Crate(Vector3.Zero);
        ball.useGravity = false;
        ball.Velocity = new Vector3(3, 0, 0);
        Stage.Run(0.2f);
        for (int i = 0; i < 30; i++)
        {
            float before = ball.Transform.Position.X;
            Stage.Step();
            // 3 units per second over a frame of 1/60 second make 0.05. A transform that moved
            // only with the physics steps would stand still in some frames and jump in others.
            Assert.Equal(0.05f, ball.Transform.Position.X - before, 4);
        }

        ball.Velocity = Vector3.Zero;
        ball.Transform.Position = Vector3.One;
        Assert.Equal(Vector3.One, ball.Transform.Position);
        Stage.Run(0.1f);
        // The comparison is exact: nothing may draw the body back towards the places it had while
        // it was moving.
        Assert.Equal(Vector3.One, ball.Transform.Position);
    }

    [Fact]
    public void What_a_physics_step_puts_into_a_hand_is_seen_there_at_once()
    {
        Transform hand = Scene.Create("Hand", new Vector3(1, 1, 1)).Transform;
        Body apple = Crate(Vector3.Zero);
        apple.isKinematic = true;
        Stage.Run(0.1f);
        // The change of parent happens inside a physics step, and the apple must keep its place in
        // the world, although the hand is at (1, 1, 1). Leaving the using block ends the callback.
        using (Stage.On(FramePhase.Contacts, () => apple.Transform.SetParent(hand)))
        {
            // A frame need not contain a physics step, so several are allowed until the callback
            // has run.
            for (int frame = 0; frame < 10 && apple.Transform.Parent == null; frame++)
            {
                Stage.Step();
            }
        }

        Assert.Equal(hand, apple.Transform.Parent);
        Assert.True(apple.Transform.Position.IsNear(Vector3.Zero));
    }

    [Theory]
    [InlineData(ForceMode.Force, 100, 1)]
    [InlineData(ForceMode.Acceleration, 100, 2)]
    [InlineData(ForceMode.Impulse, 2, 1)]
    [InlineData(ForceMode.Velocity, 2, 2)]
    public void Each_mode_of_force_gives_its_own_speed(ForceMode mode, float force, float speed)
    {
        Body crate = Crate(Vector3.Zero);
        (crate.useGravity, crate.mass) = (false, 2);
        crate.AddForce(new Vector3(force, 0, 0), mode);
        Stage.Run(0.2f);
        Assert.Equal(speed, crate.Velocity.X, 2);
        // AddForce acts through the centre of mass and so gives no spin.
        Assert.Equal(0, crate.Spin.Length(), 2);

        // A push upwards at a point 1 to the right of the centre turns the body about positive Z.
        crate.AddForceAt(new Vector3(0, force, 0), crate.WorldCenter + Vector3.UnitX, mode);
        Stage.Run(0.1f);
        Assert.True(crate.Spin.Z > 1);
        Assert.True(crate.Spin.Length() <= crate.mostSpin);
    }

    [Theory]
    [InlineData(1, 0, 0, 0, 1)]
    [InlineData(0, 0, 0, 0, 2)]
    [InlineData(0, 0, 0, 5, 2)]
    [InlineData(0, 3, 0, 0, 0)]
    public void An_explosion_pushes_less_towards_its_rim(float x, float y, float z, float lift, float speed)
    {
        Body crate = Crate(new Vector3(5, 5, 5));
        crate.useGravity = false;
        crate.AddExplosionForce(2, new Vector3(5 - x, 5 - y, 5 - z), 2, lift, ForceMode.Velocity);
        // No step has run, so the velocity has changed within the call.
        Assert.Equal(speed, crate.Velocity.Length(), 3);
        Assert.Equal(x > 0 ? Vector3.UnitX : speed > 0 ? Vector3.UnitY : Vector3.Zero, crate.Velocity.Normalized());
    }

    [Fact]
    public void A_kinematic_body_pushes_by_its_move_and_not_by_a_jump()
    {
        Ground();
        Body crate = Crate(new Vector3(0, 0.5f, 0));
        Body pusher = Crate(new Vector3(-3, 0.5f, 0));
        pusher.isKinematic = true;
        // MoveTo is called once per physics step: 100 steps of 0.03 in 2 seconds take the pusher
        // from -3 to 0.
        using (Stage.On(FramePhase.PhysicsUpdate, () => pusher.MoveTo(pusher.Transform.Position + new Vector3(0.03f, 0, 0))))
        {
            Stage.Run(2);
        }

        Stage.Run(1);
        float pushed = crate.Transform.Position.X;
        Assert.Equal(0, pusher.Transform.Position.X, 1);
        // With the pusher at 0, the two boxes touch when the crate is at 1; the rest is room for
        // sliding on.
        Assert.InRange(pushed, 1, 1.4f);
        // The jump from 0 to 9 leads right across the crate. Taken as a move, it would sweep the
        // crate along.
        pusher.Transform.Position = new Vector3(9, 0.5f, 0);
        Stage.Run(1);
        Assert.Equal(pushed, crate.Transform.Position.X, 3);
        Assert.True(pusher.IsAsleep);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, -4)]
    public void A_body_comes_back_from_what_it_hits_as_fast_as_it_bounces(float bounce, float speed)
    {
        Scene.Create("Wall").Add<BoxCollider>(wall => (wall.Center, wall.Size) = (new Vector3(3, 0, 0), new Vector3(1, 4, 4)));
        Body ball = Crate(Vector3.Zero);
        ball.useGravity = false;
        // Without this, part of the speed could turn into spin on impact.
        ball.freeze = Freeze.Rotation;
        ball.bounce = bounce;
        ball.Velocity = new Vector3(8, 0, 0);
        Stage.Run(0.6f);
        // The near side of the wall is at 2.5, so the box meets it at 2, after a quarter of a
        // second. With a bounce of 0.5 it returns at half of 8.
        Assert.InRange(ball.Velocity.X, speed - 0.6f, speed + 0.6f);
    }

    [Fact]
    public void Nobody_goes_later_where_code_wanted_a_free_body_to_go()
    {
        Body ball = Crate(Vector3.Zero);
        ball.useGravity = false;
        ball.MoveTo(new Vector3(5, 0, 0));
        Stage.Run(0.1f);
        // A free body ignores MoveTo, and the wish must not be kept and carried out once the body
        // becomes kinematic.
        ball.isKinematic = true;
        Stage.Run(0.1f);
        Assert.Equal(0, ball.Transform.Position.X, 0.01f);
    }

    [Fact]
    public void Colliders_weigh_on_the_body_that_carries_them_now()
    {
        Ground();
        Body lower = Crate(new Vector3(0, 0.5f, 0));
        Body upper = Crate(new Vector3(0, 1.5f, 0));
        // Only the body component ends. The object and its collider remain, and under the lower
        // crate the collider becomes part of that crate's body.
        upper.Destroy();
        upper.Transform.SetParent(lower.Transform);
        Stage.Run(1);
        lower.Transform.Position = new Vector3(5, 4, 0);
        Stage.Run(1.5f);
        Assert.Equal(0.5f, lower.Transform.Position.Y, 1);
        // Had the collider stayed with its old body, it would not have come down together with the
        // lower crate, 1 above it.
        Assert.Equal(1.5f, upper.Transform.Position.Y, 1);
        Assert.Same(lower, upper.Get<Collider>()!.Body);

        upper.Transform.SetParent(null);
        // With a body of its own again, the crate must take its collider back and land on it, 2
        // units beside the lower one.
        upper.SceneObject.Add<Body>();
        upper.Transform.Position += new Vector3(2, 0, 0);
        Stage.Run(1.5f);
        Assert.Equal(0.5f, upper.Transform.Position.Y, 1);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(87)]
    [InlineData(300)]
    public void However_fast_a_body_flies_a_thin_wall_stops_it(float speed)
    {
        Collider wall = Scene.Create("Wall").Add<BoxCollider>(box => box.Size = new Vector3(0.1f, 9, 9));
        Body ball = Scene.Create("Ball").Add<Body>(body => body.useGravity = false);
        ball.SceneObject.Add<SphereCollider>(sphere => sphere.Radius = 0.25f);
        ball.Transform.Position = new Vector3(-10, 0, 0);
        var ear = wall.SceneObject.Add<Ear>();
        ball.Velocity = new Vector3(speed, 0, 0);
        Stage.Run(1);
        Assert.InRange(ball.Transform.Position.X, -1, 0);
        // One contact, told to the wall as well, which has no body.
        Assert.Equal(1, ear.Enters);
    }

    [Fact]
    public void Contacts_are_told_while_they_last()
    {
        Ground();
        Body crate = Crate(new Vector3(0, 0.7f, 0));
        var ear = crate.SceneObject.Add<Ear>();
        Stage.Run(2);
        Assert.True(crate.IsAsleep);
        long steps = Stage.Clock.PhysicsSteps;
        Assert.Equal((1, 0), (ear.Enters, ear.Exits));
        int stays = ear.Stays;
        Stage.Run(1);
        // The crate is asleep, yet its contact is still told once per physics step.
        Assert.Equal(Stage.Clock.PhysicsSteps - steps, ear.Stays - stays);
        Assert.Equal(0, ear.Point.Y, 1);

        crate.AddForce(new Vector3(0, 5, 0), ForceMode.Velocity);
        Stage.Run(0.3f);
        // At 5 units per second the crate stays in the air for about a second, so after 0.3 it has
        // left once and not landed again.
        Assert.Equal((1, 1), (ear.Enters, ear.Exits));
    }

    [Fact]
    public void A_joint_holds_until_a_load_breaks_it_or_the_partner_goes()
    {
        Body hook = Crate(new Vector3(0, 5, 0));
        hook.isKinematic = true;
        Body[] chain = [hook, Crate(new Vector3(1.2f, 5, 0)), Crate(new Vector3(2.4f, 5, 0)), Crate(new Vector3(3.6f, 5, 0))];
        FixedJoint[] joints = [.. Enumerable.Range(1, 3).Select(i => chain[i].SceneObject.Add<FixedJoint>(joint =>
        {
            joint.partner = chain[i - 1];
            // The centres are 1.2 apart, so the anchor lies halfway between a crate and its
            // partner.
            joint.anchor = new Vector3(-0.6f, 0, 0);
            // Only the joint at the hook is made strong, so the later blow decides which one gives
            // way.
            joint.breakForce = i == 1 ? 1e6f : 200;
            joint.breakTorque = 2 * joint.breakForce;
        }))];
        int broken = 0;
        Array.ForEach(joints, joint => joint.Broken.Subscribe(_ => broken++));
        Stage.Run(1);
        Assert.All(chain, body => Assert.Equal(5, body.Transform.Position.Y, 1));

        // Letting go of the partner frees the last crate but does not count as breaking.
        joints[2].partner = null;
        Stage.Run(0.5f);
        Assert.True(chain[3].Transform.Position.Y < 4);
        Assert.Equal(0, broken);

        // The blow exceeds what the middle joint bears, while the one at the hook holds.
        chain[2].AddForce(new Vector3(0, -80, 0), ForceMode.Velocity);
        Stage.Run(0.5f);
        Assert.Equal(1, broken);
        Assert.True(chain[2].Transform.Position.Y < 4);
        // With its partner hidden the joint holds nothing any more, again without being reported
        // as broken.
        hook.SceneObject.SetActive(false);
        Stage.Run(0.5f);
        Assert.True(chain[1].Transform.Position.Y < 4.5f);
        Assert.Equal(1, broken);
    }

    [Fact]
    public void Bodies_that_overlap_where_neither_can_give_way_are_not_torn_apart()
    {
        Ground();
        // Four columns 0.3 apart in three layers 0.4 apart, with Z switching between 0 and 0.9.
        // Brick 7, for example, is at (0.9, 1.4, 0.9). The boxes have sides of 1, so neighbours
        // overlap in all directions, by only 0.1 in Z.
        Body[] bricks = [.. Enumerable.Range(0, 12).Select(i => Crate(new Vector3(i % 4 * 0.3f, 1 + i / 4 * 0.4f, i % 2 * 0.9f)))];
        foreach (Body brick in bricks)
        {
            // Movement in Z is barred, so the shortest way out of that small overlap is closed to
            // both sides.
            brick.freeze = Freeze.OutOfPlane;
            brick.Transform.LocalEulerAngles = new Vector3(0, 0.05f, 0);
        }

        for (int i = 0; i < 120; i++)
        {
            Stage.Step();
            // Checked after each frame, since a burst of speed might have died down by the end.
            Assert.All(bricks, brick => Assert.True(brick.Velocity.Length() < 50));
        }

        Assert.All(bricks, brick => Assert.Equal(Array.IndexOf(bricks, brick) % 2 * 0.9f, brick.Transform.Position.Z, 1e-3f));
    }

    [Fact]
    public void A_tower_stands_and_frozen_things_stay()
    {
        Ground();
        Body[] tower = [.. Enumerable.Range(0, 6).Select(i => Crate(new Vector3(0, 0.5f + i, 0)))];
        Body frozen = Crate(new Vector3(5, 5, 0));
        frozen.freeze = Freeze.PositionY | Freeze.Rotation;
        frozen.Velocity = new Vector3(1, 1, 0);
        Stage.Run(3);
        Assert.All(tower, crate => Assert.True(crate.IsAsleep));
        // Six crates of height 1 put the centre of the top one at 5.5, so the tower has neither
        // sunk nor toppled.
        Assert.Equal(5.5f, tower[5].Transform.Position.Y, 1);
        // The freeze overrules both gravity and the upward speed it was given; X stays free and
        // gains 1 per second.
        Assert.Equal(5, frozen.Transform.Position.Y, 3);
        Assert.Equal(8, frozen.Transform.Position.X, 0);
    }

    private Collider Ground() => Scene.Create("Ground", new Vector3(0, -5, 0)).Add<BoxCollider>(box => box.Size = new Vector3(100, 10, 100));

    private Body Crate(Vector3 place)
    {
        SceneObject crate = Scene.Create("Crate", place);
        // The box keeps its default size, with sides of 1, on which the expected resting heights
        // depend.
        crate.Add<BoxCollider>();
        return crate.Add<Body>();
    }

    private sealed class Ear : Component, IContactListener
    {
        public int Enters { get; private set; }

        public int Stays { get; private set; }

        public int Exits { get; private set; }

        public Vector3 Point { get; private set; }

        public void OnContactEnter(Contact contact) => Enters++;

        public void OnContactStay(Contact contact)
        {
            Stays++;
            // Overwritten by each call, so it holds the point of the latest one.
            Point = contact.Point;
        }

        public void OnContactExit(Contact contact) => Exits++;
    }
}
