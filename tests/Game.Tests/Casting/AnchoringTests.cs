/*
 * Checks how the anchoring component places, turns, drops, carries and glides an actor by a named
 * anchor. The goal is given for the anchor, and the actor moves so that the anchor gets there;
 * "drag" lies 1.6 above the actor's own position, which explains most of the numbers. Several
 * movements are streams that start only when subscribed to, after which the test runs the stage
 * for a known time. Another group of tests pegs actors to carriers that change their scale and
 * asks for the world scale afterwards.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class AnchoringTests : CastingTest
{
    [Fact]
    public void Anchors_place_the_actor_and_unknown_ones_mean_the_actor_itself()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(1, 0, 2), it => it.Get<AnchoringComponent>()!.positions["lost"] = new PegProperties());
        AnchoringComponent anchoring = kippo.Get<AnchoringComponent>()!;
        anchoring.SetPosition(new Vector3(0, 5, 0), "drag");
        // To bring the anchor to 5 the actor itself goes to 5 - 1.6 = 3.4.
        Assert.Equal(new Vector3(0, 3.4f, 0), kippo.Transform.Position);
        Assert.Equal((kippo.Transform.Position, kippo.Transform.Position), (anchoring.GetPosition("defalult"), anchoring.GetPosition("default")));
        // This anchor is known but was given no place, so it yields zero and not the actor's
        // position. An unknown one has an empty set of peg types, not null.
        Assert.Equal((Vector3.Zero, 0), (anchoring.GetPosition("lost"), anchoring.GetAllowedPegTypes("nose").Count));

        anchoring.RotateAround(Vector3.UnitZ, 90, "drag");
        AssertNear(new Vector3(0, 5, 0), anchoring.GetPosition("drag"));
        // The anchor is the pivot and stays. The actor hung 1.6 below it, and a quarter turn about
        // Z swings that offset to 1.6 along X.
        AssertNear(new Vector3(1.6f, 5, 0), kippo.Transform.Position);
    }

    [Theory]
    [InlineData(0.25f, 0, true)]
    [InlineData(0.35f, 0, false)]
    [InlineData(0.05f, 40, true)]
    [InlineData(0.05f, 50, false)]
    public void It_stands_on_what_is_near_and_not_too_steep(float height, float slope, bool stands)
    {
        SceneObject ramp = PlaySet.Create("Ramp");
        // The top of the box lies at the height of the ramp's own origin, about which it is
        // turned. Under the actor the surface is therefore at 4 for every slope.
        ramp.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0), new Vector3(4, 1, 4)));
        ramp.Transform.Position = new Vector3(0, 4, 0);
        ramp.Transform.LocalEulerAngles = new Vector3(0, 0, slope);
        Stage.Step();
        MonoActor kippo = AddActor("Kippo", new Vector3(0, 4 + height, 0));
        (bool isGrounded, Hit ground) = (false, default(Hit));
        // Only the first report is taken and read right away, so the stream has to tell the
        // present state on subscribing.
        kippo.Get<AnchoringComponent>()!.GetGroundedStream("base", 50).Take(1).Subscribe(report => (isGrounded, ground) = report);
        Assert.Equal(stands, isGrounded);
        // The point below is reported also when the actor does not stand on it.
        Assert.Equal(4, ground.Point.Y, 0.001f);
    }

    [Fact]
    public void It_falls_as_far_as_the_anchor_has_to_and_not_at_all_while_that_is_off()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(0, 6, 0));
        AnchoringComponent anchoring = kippo.Get<AnchoringComponent>()!;
        int landings = 0;
        anchoring.Disable();
        anchoring.Fall(Vector3.Zero, 3, "base", linear: true).Subscribe(_ => landings++);
        // While switched off, a fall is over at once and moves nothing, so whoever waits for the
        // landing is not left hanging.
        Assert.Equal((1, 6), (landings, kippo.Transform.Position.Y));

        anchoring.Enable();
        // The goal of 1.6 for the anchor means 0 for the actor. Falling 6 at a speed of 3 takes 2
        // seconds, so it is at 3 after one.
        Observable<Unit> fall = anchoring.Fall(new Vector3(0, 1.6f, 0), 3, "drag", linear: true);
        Stage.Run(0.5f);
        // Nobody has subscribed yet, so the half second must not count as falling time.
        Assert.Equal(6, kippo.Transform.Position.Y);
        fall.Subscribe(_ => landings++);
        Stage.Run(1);
        Assert.Equal((1, 3), (landings, MathF.Round(kippo.Transform.Position.Y, 1)));
        Stage.Run(1.1f);
        Assert.Equal((2, 0), (landings, kippo.Transform.Position.Y));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, false)]
    public void Whoever_comes_or_goes_while_his_carrier_is_squeezed_keeps_his_size(bool isPegged, bool isUnpegged)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        AnchoringComponent anchoring = kippo.Get<AnchoringComponent>()!;
        Transform carrier = PlaySet.Create("Bed").Transform;
        carrier.LocalScale = new Vector3(1.1f, 0.8f, 1.1f);
        if (isPegged)
        {
            anchoring.PegRelativeTo(carrier, null, Vector3.Zero, false, "base");
        }
        else
        {
            anchoring.SetActorParent(carrier);
        }

        // The carrier has another scale at parting than at joining. If joining had made up for 0.8
        // with 1.25, a plain parting now would leave a height of 1.25 * 1.2 = 1.5.
        carrier.LocalScale = new Vector3(0.9f, 1.2f, 0.9f);
        if (isUnpegged)
        {
            anchoring.Unpeg();
        }
        else
        {
            anchoring.SetActorParent(null);
        }

        AssertNear(Vector3.One, kippo.Transform.WorldScale);
    }

    [Fact]
    public void Whoever_sits_down_while_the_seat_springs_keeps_his_size_when_it_rests()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Transform bench = PlaySet.Create("Bench").Transform;
        bench.LocalScale = new Vector3(2);
        Transform seat = new SceneObject("Seat", bench).Transform;
        bench.PunchScale(new Vector3(0.2f, -0.6f, 0.2f), 0.5f);
        Stage.Run(0.05f);
        Assert.True(bench.LocalScale.Y < 1.8f);
        kippo.Get<AnchoringComponent>()!.PegRelativeTo(seat, null, Vector3.Zero, false, "base");

        // Meanwhile he springs along.
        Assert.True(kippo.Transform.WorldScale.Y < 0.9f);
        Stage.Run(0.6f);
        AssertNear(Vector3.One, kippo.Transform.WorldScale);
    }

    [Fact]
    public void What_has_grown_in_a_bed_keeps_its_size_when_it_is_taken_out_while_the_bed_springs()
    {
        MonoActor plant = AddActor("Plant", Vector3.Zero);
        Transform bed = PlaySet.Create("Bed").Transform;
        // Parented directly, so the component was not told of the joining and cannot rely on
        // anything noted then.
        plant.Transform.SetParent(bed);
        bed.PunchScale(new Vector3(0.2f, -0.3f, 0.2f), 0.5f);
        Stage.Run(0.05f);
        plant.Get<AnchoringComponent>()!.SetActorParent(null);
        AssertNear(Vector3.One, plant.Transform.WorldScale);
    }

    [Fact]
    public void Many_rides_on_what_springs_change_nobodys_size()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        AnchoringComponent anchoring = kippo.Get<AnchoringComponent>()!;
        Transform seat = PlaySet.Create("Seat").Transform;
        Transform bed = PlaySet.Create("Bed").Transform;
        bed.LocalScale = new Vector3(2);
        Transform hand = AddActor("Thudd", Vector3.Zero).Transform;
        for (int ride = 0; ride < 30; ride++)
        {
            foreach (Transform carrier in (Transform[])[seat, hand, bed])
            {
                carrier.PunchScale(new Vector3(0.2f, -0.3f, 0.2f), 0.5f);
                kippo.Transform.PunchScale(new Vector3(0.2f, -0.3f, 0.2f), 0.5f);
                // The wait grows from 0.04 to 0.33 seconds, so the pegging hits the springs at
                // ever different moments. Small errors would add up over 90 changes of carrier.
                Stage.Run(0.04f + ride * 0.01f);
                anchoring.PegRelativeTo(carrier, null, Vector3.Zero, false, "base");
                Stage.Run(0.07f);
            }

            anchoring.Unpeg();
        }

        // The springs last 0.5 seconds and have to run out before the size is measured.
        Stage.Run(1);
        AssertNear(Vector3.One, kippo.Transform.WorldScale);
    }

    [Fact]
    public void An_anchor_follows_the_way_and_the_callers_points_stay_as_they_are()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        AnchoringComponent anchoring = kippo.Get<AnchoringComponent>()!;
        Vector3[] way = [new(0, 3, 0), new(2, 3, 0)];
        bool isThere = false;
        Observable<Unit> move = anchoring.MoveAnchorOnPath(way, 1, Ease.Linear, false, "drag", PathType.Linear, lookAhead: false);
        Stage.Run(0.5f);
        Assert.Equal(Vector3.Zero, kippo.Transform.Position);
        move.Subscribe(_ => isThere = true);
        Stage.Run(1.1f);
        Assert.True(isThere);
        AssertNear(way[1], anchoring.GetPosition("drag"));
        // The way is meant for the anchor, so the actor's own way lies 1.6 lower. That shift must
        // not be written into the caller's array.
        Assert.Equal(new Vector3(0, 3, 0), way[0]);
    }

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(180, true)]
    public void It_spins_until_it_is_stopped_however_it_stood_before(float duration, bool speedBased)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        AnchoringComponent anchoring = kippo.Get<AnchoringComponent>()!;
        anchoring.LookAt(Vector3.UnitX);
        // Looking at its own position gives no direction, so the actor has to keep the 90 degrees
        // from the line before.
        anchoring.LookAt(kippo.Transform.Position);
        Assert.Equal(90, kippo.Transform.LocalEulerAngles.Y, 0.01f);
        // Both cases mean 180 degrees a second: 90 in half a second, or 180 given as a speed.
        IDisposable spin = anchoring.RotateInfinitely(new Vector3(0, 90, 0), duration, Ease.Linear, speedBased).Subscribe();
        Stage.Run(3.75f);
        spin.Dispose();
        Stage.Run(1);
        // 3.75 seconds make 675 degrees, and 90 + 675 = 765 leaves 45. The second after stopping
        // would add 180 if the spin went on.
        Assert.Equal((90 + 3.75f * 180) % 360, kippo.Transform.LocalEulerAngles.Y, 4f);
    }

    [Fact]
    public void A_glide_sails_down_in_turns_and_tells_once_where_it_ends()
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(1, 6, 0));
        List<Vector3> landings = [];
        var data = new GlideData(Vector3.Zero, 1.5f, 0.5f, 0.5f, 3, landings.Add);
        AnchoringComponent anchoring = kippo.Get<AnchoringComponent>()!;
        anchoring.StartGlide(data);
        // The first glide is broken off and must not report a landing of its own, or the list
        // would hold two at the end.
        anchoring.StopGlide();
        kippo.Transform.Position = new Vector3(1, 6, 0);
        anchoring.StartGlide(data);
        float farthest = 0;
        for (int i = 0; i < 100; i++)
        {
            Stage.Step();
            farthest = MathF.Max(farthest, Vector2.Distance(new Vector2(1, 0), new Vector2(kippo.Transform.Position.X, kippo.Transform.Position.Z)));
        }

        Assert.Empty(landings);
        Assert.Equal(2.25f, farthest, 0.1f);
        Stage.Run(0.1f);
        // Told once, and only at the end: the point on the ground below the start, not where the
        // actor is, for he stays about 1.5 above it.
        Assert.Equal([new Vector3(1, 0, 0)], landings);
        Assert.Equal(1.5f, kippo.Transform.Position.Y, 0.15f);
    }

    /// <summary>A child pulls a crate away while something falls onto it, or pushes one under what hangs over nothing.</summary>
    [Fact]
    public void Whatever_the_ground_does_a_falling_thing_comes_to_stand()
    {
        SceneObject crate = PlaySet.Create("Crate");
        crate.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 1, 0), new Vector3(2)));
        MonoActor brick = AddActor("Brick", new Vector3(0, 6, 0), it => it.Add<NonAnimatedFallBehaviour>());
        Stage.Step();
        // Activated only once. The brick is later lifted and must fall again without another call,
        // so the behaviour has to go on watching the ground.
        brick.Get<NonAnimatedFallBehaviour>()!.Activate();
        Stage.Run(0.3f);
        // The top of the crate was at 2. With the crate gone in mid-fall, the brick must not stop
        // there but go on to 0.
        crate.Transform.Position = new Vector3(30, 0, 0);
        Stage.Run(2);
        Assert.Equal(0, brick.Transform.Position.Y, 0.001f);

        brick.Transform.Position = new Vector3(30, 5, 0);
        crate.Transform.Position = new Vector3(-10, 0, 0);
        Stage.Run(1);
        Assert.Equal(0, brick.Transform.Position.Y, 0.001f);
    }

    /// <summary>
    /// Turning and scaling leave small rounding errors, so a distance below 0.001 passes as equal.
    /// </summary>
    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} is not {expected}.");
}
