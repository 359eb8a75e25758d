/*
 * Sets toy motion components going on boxes in a staged scene and checks where they stand after a
 * given time. The tests share one path: place a box with AddBox, add a component with its
 * settings, start it by a direct call, a tap or an event, let time pass with Stage.Run, then
 * compare positions, scales, angles or colours. Motions that end report through Say into the Heard
 * list, so tests can check how often they finished. Expected values depend on the run times, so a
 * changed duration or speed also changes the numbers asserted here.
 */
using System.Numerics;
using Bravonauts.TapToys;

namespace Bravonauts.Tests.TapToys;

public sealed class MotionTests : ToyTest
{
    [Fact]
    public void Quick_fingers_never_push_or_shake_a_toy_out_of_its_place()
    {
        // The duck stands at x = 1 and not at the origin, so a punch that came back to zero
        // instead of to its starting place would be noticed.
        SceneObject duck = AddBox("Duck", 1);
        PunchTransform punch = duck.Add<PunchTransform>(made =>
            (made.type, made.punchRange, made.onPunchComplete) = (PunchType.All, new Vector3(0.5f), Say("punched")));
        ShakeTransform shake = AddBox("Bell").Add<ShakeTransform>(made =>
        {
            made.shakeType = ShakeType.All;
            made.duration = 0.5f;
            made.strength = 0.4f;
            made.vibrato = 10;
            made.onShakeComplete = Say("shaken");
        });
        Stage.Step();
        // The five rounds are 0.13 s apart, but a shake lasts 0.5 s, so a new shake begins while
        // earlier ones are unfinished. If a motion took the displaced position as its home, the
        // toy would drift a little further with each call.
        for (int i = 0; i < 5; i++)
        {
            punch.Punch();
            shake.DoShake();
            Stage.Run(0.13f);
        }

        // Catches the duck in the middle of its motion. Without this, the checks below would also
        // pass for a punch that does nothing.
        Assert.NotEqual(Vector3.UnitX, duck.Transform.Position);
        Stage.Run(1);
        AssertNear(Vector3.UnitX, duck.Transform.Position);
        AssertNear(Vector3.One, duck.Transform.LocalScale);
        AssertNear(Vector3.Zero, shake.Transform.Position);
        AssertNear(Vector3.One, shake.Transform.LocalScale);
        // Five calls to Punch end in three completions, whereas five calls to DoShake end in five,
        // so a repeated call is not treated alike by the two components.
        Assert.Equal((3, 5), (Heard.Count(word => word == "punched"), Heard.Count(word => word == "shaken")));
    }

    [Fact]
    public void What_is_small_in_the_picture_gives_way_more_strongly()
    {
        (SceneObject big, SceneObject small) = (AddBox("Big", -3), AddBox("Small", 3));
        big.Transform.LocalScale = new Vector3(5);
        Stage.Step();
        big.Transform.Spring(new Vector3(0, -0.1f, 0));
        small.Transform.Spring(new Vector3(0, -0.1f, 0));
        Stage.Run(0.05f);
        // Dividing by 5 brings the big box, whose resting scale is 5, to the same measure as the
        // small one. If the big box is squeezed to 4.9, that is 0.98 of its size, and the small
        // one must then be below 0.93.
        Assert.True(small.Transform.LocalScale.Y < big.Transform.LocalScale.Y / 5 - 0.05f);
        Stage.Run(1);
        AssertNear(Vector3.One, small.Transform.LocalScale);
    }

    [Fact]
    public void One_push_serves_a_row_of_toys_and_each_springs_back_to_its_own_place()
    {
        SceneObject[] ducks = [AddBox("Small", -2), AddBox("Big", 2)];
        // One PunchTransform on an object of its own serves both ducks, so its target changes from
        // tap to tap.
        PunchTransform punch = Room.Create("Row").Add<PunchTransform>(made => made.punchRange = new Vector3(0.5f));
        punch.SceneObject.Add<OnTapEventFromList>(row =>
        {
            row.tappableObjects = [.. ducks];
            // The first call makes the tapped duck the target and the second pushes it. The other
            // way round, a push would go to the target of the tap before.
            row.onTapEvent.Call(punch, (push, duck) => push.SetTargetTransform(duck)).Call(punch, (push, _) => push.Punch());
        });
        Array.ForEach(ducks, duck => duck.Add<OnTapEvent>());
        Stage.Step();
        Finger.Tap(ducks[0]);
        Stage.Run(0.1f);
        Assert.NotEqual(new Vector3(-2, 0, 0), ducks[0].Transform.Position);
        // Comes 0.1 s after the first tap, when the first duck has just been seen out of place.
        // Changing the target must not leave that duck where it is.
        Finger.Tap(ducks[1]);
        Stage.Run(0.1f);
        Assert.NotEqual(new Vector3(2, 0, 0), ducks[1].Transform.Position);
        Stage.Run(1);
        AssertNear(new Vector3(-2, 0, 0), ducks[0].Transform.Position);
        AssertNear(new Vector3(2, 0, 0), ducks[1].Transform.Position);
    }

    [Fact]
    public void A_toy_can_be_pushed_and_coloured_as_soon_as_it_is_there()
    {
        // The duck is built completely before it enters the room, so its OnEnableEvent calls Punch
        // and LerpToTarget at the moment it is added, with no frame run in between.
        var duck = new SceneObject("Duck");
        duck.Transform.Position = Vector3.UnitX;
        SpriteRenderer picture = duck.Add<SpriteRenderer>();
        PunchTransform punch = duck.Add<PunchTransform>(made => (made.type, made.punchRange) = (PunchType.All, new Vector3(0.5f)));
        SpriteColorLerp fade = duck.Add<SpriteColorLerp>(made => made.targetColor = new Color(1, 0, 0));
        duck.Add<OnEnableEvent>(made => made.onEnable.Call(punch, it => it.Punch()).Call(fade, it => it.LerpToTarget(0.5f)));
        Room.Add(duck);
        Stage.Run(1);
        AssertNear(Vector3.UnitX, duck.Transform.Position);
        AssertNear(Vector3.One, duck.Transform.LocalScale);
        // The fade takes 0.5 s of the 1 s that has run, and it must end on exactly the target
        // colour, since the comparison allows no tolerance.
        Assert.Equal(new Color(1, 0, 0), picture.color);
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 1)]
    public void A_tween_starts_where_it_is_or_where_it_is_told(bool useFrom, float expected)
    {
        // The lift stands at x = 2 and goes to 4. Halfway through it is at (2 + 4) / 2 = 3, or at
        // (-2 + 4) / 2 = 1 when it starts from fromVector.
        SceneObject lift = AddBox("Lift", 2);
        TweenTransfrom tween = lift.Add<TweenTransfrom>(made =>
        {
            (made.tweenVector, made.fromVector, made.useFrom) = (new Vector3(4, 0, 0), new Vector3(-2, 0, 0), useFrom);
            (made.tweenTime, made.onTweenComplete) = (1, Say("there"));
        });
        tween.PerformTween();
        Stage.Run(0.5f);
        Assert.Equal(expected, lift.Transform.Position.X, 1);
        // Brings the total to 1.1 s, just past the tween time of 1 s, so the completion must have
        // been told, and told once.
        Stage.Run(0.6f);
        Assert.Equal(["there"], Heard);
    }

    [Fact]
    public void Steady_motions_go_on_until_they_are_stopped()
    {
        SceneObject swing = AddBox("Swing", 1);
        SimplePingpongPosition toAndFro =
            swing.Add<SimplePingpongPosition>(made => (made.onStart, made.speed, made.targetOffset) = (true, 1, new Vector3(0, 2, 0)));
        SceneObject wheel = AddBox("Wheel");
        SimpleRotater spin = wheel.Add<SimpleRotater>(made => (made.onStart, made.localAxis) = (true, Vector3.UnitZ));
        SimpleMover drift = wheel.Add<SimpleMover>(made => (made.move, made.direction) = (false, Vector3.UnitX));
        Stage.Run(1);
        // One way of 2 units takes the first second. The swing is then stopped at the top, stays
        // there for the next second, and needs a third to come back to 0.
        Assert.Equal(2, swing.Transform.Position.Y, 1);
        Assert.Equal(45, wheel.Transform.EulerAngles.Z, 0);
        toAndFro.Toggle(false);
        spin.FlipSpeed();
        Stage.Run(1);
        Assert.Equal(2, swing.Transform.Position.Y, 1);
        spin.ToggleRotate(false);
        toAndFro.Toggle(true);
        // Sets the angle outright, so the next check doesn't depend on where the spinning and its
        // reversal left the wheel.
        wheel.Transform.EulerAngles = new Vector3(0, 0, 90);
        drift.SetMove(true);
        Stage.Run(1);
        Assert.Equal(0, swing.Transform.Position.Y, 1);
        // The drift goes along the wheel's own x axis. Turned by 90 degrees about z, that axis
        // points up, so one second of moving shows in Y.
        Assert.Equal(1, wheel.Transform.Position.Y, 1);
    }

    [Fact]
    public void Signs_turn_toward_the_camera()
    {
        Transform camera = Room.Container.Require<Camera>("main").Transform;
        SceneObject face = AddBox("Face"), picture = AddBox("Picture");
        face.Add<Billboarding>(made => made.useCamera = made.doBillboard = true);
        picture.Add<BillboardOnAxis>(made => (made.useCamera, made.doBillboard, made.axis) = (true, true, BillboardOnAxis.Axis.Y));
        camera.Position = new Vector3(-5, 5, 0);
        Stage.Step();
        AssertNear(camera.Position.Normalized(), face.Transform.Forward);
        // Turning about Y alone leaves the camera's height out. Forward comes out as +X here, away
        // from a camera at x = -5, whereas the Billboarding above points its Forward at the
        // camera.
        AssertNear(Vector3.UnitX, picture.Transform.Forward);
    }

    [Fact]
    public void Teleporting_never_stays_in_place()
    {
        SceneObject frog = AddBox("Frog");
        TeleportToWaypoint jump = frog.Add<TeleportToWaypoint>(made => made.waypoints = [AddBox("A", 1).Transform, AddBox("B", 2).Transform]);
        jump.ToIndex(0);
        // There are two waypoints, so index 7 doesn't exist and the frog must stay at A. The first
        // random jump shows it: it lands on 2, which it could not do if the frog already stood at
        // B.
        jump.ToIndex(7);
        for (int i = 0; i < 3; i++)
        {
            // With two waypoints and no staying in place, a random jump can only go to the other
            // one, which makes the result predictable.
            jump.ToRandom();
            Heard.Add($"{frog.Transform.Position.X}");
        }

        Assert.Equal(["2", "1", "2"], Heard);
    }

    [Fact]
    public void Things_appear_one_by_one_also_while_time_stands()
    {
        SceneObject spout = AddBox("Spout", 3);
        Emitter emitter = spout.Add<Emitter>(made => made.objectsToEmit = [new SceneObject("One"), new SceneObject("Two")]);
        // Stops game time, so the one-second interval has to be counted in time that the scale
        // does not touch.
        Time.Scale = 0;
        emitter.EmitEach(1);
        Stage.Run(1.1f);
        // The clone must appear at the spout, which stands at x = 3. The second object is still
        // missing after 1.1 s and is there after 2.1 s.
        Assert.Equal(3, Room.Find("One(Clone)")!.Transform.Position.X);
        Assert.Null(Room.Find("Two(Clone)"));
        Stage.Run(1);
        Assert.NotNull(Room.Find("Two(Clone)"));
    }
}
