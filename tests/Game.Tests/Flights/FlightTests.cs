/*
 * Lets flyers move for simulated seconds and checks where they are, what their behaviours answer
 * and which traits they carry. FlyComponent and HummeraFlyComponent are sent to destinations and
 * share Settings; InfiniteFlyingComponent flies freely once its position and rotation behaviours,
 * which AddFreeFlyer starts, are active and it is enabled. Host mounts an activity action that
 * turns touches on the sky from AddSky into goals for such flyers. Places reached in flight are
 * compared with a tolerance, while exact places are expected where a flyer must not have moved.
 */
using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Flights;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Behaviours;
using R3;

namespace Bravonauts.Tests.Flights;

/// <summary>Flying by settings, flying free, and being steered by a finger.</summary>
public sealed class FlightTests : BehaviourTest
{
    /// <summary>
    /// The flyers that Add builds share this one object, so a changed value shifts the times in
    /// several tests, and no test may alter it while running.
    /// </summary>
    private static readonly FlySettingsSo Settings =
        new()
        {
            flySettings = new()
            {
                moveSpeed = 1,
                moveSmoothing = 0,
                turnSmoothing = 0,
                idleRotateBack = 1,
                movementLerpMode = MoveMode.Lerp
            }
        };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_flies_to_a_point_and_a_newer_flight_ends_the_one_before(bool isSmall)
    {
        MonoActor flyer = AddPerformer("Flyer", new Vector3(0, 2, 0), it => Add(it, isSmall));
        Stage.Step();
        FlyToBehaviour fly = (FlyToBehaviour)Give<IMoveToBehaviour>(flyer, new FlyToBehaviourSo { traitToAdd = InAir });
        List<bool> answers = [];
        fly.Activate((new Vector3(-6, 5, 0), -1, 0.1f)).Subscribe(answers.Add);
        Stage.Run(0.2f);
        // The first flight is still under way after 0.2 seconds. The newer one has to answer false
        // to its subscriber at once, before another step, and the trait stays on because the flyer
        // is still in the air.
        fly.Activate((new Vector3(6, 5, 0), -1, 0.1f)).Subscribe(answers.Add);
        Assert.Equal([false], answers);
        Assert.True(flyer.Has(InAir));
        Stage.Run(4);
        Assert.Equal([false, true], answers);
        Assert.False(flyer.Has(InAir));
        Assert.True(Vector3.Distance(new Vector3(6, 5, 0), flyer.Transform.Position) < 0.15f);

        fly.Activate(Vector3.Zero).Subscribe(answers.Add);
        // Stopping answers false within the call too; no step is needed for the third answer.
        fly.Stop();
        Assert.Equal([false, true, false], answers);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_been_moved_meanwhile_sets_out_from_there(bool followsFinger)
    {
        MonoActor flyer = AddPerformer("Flyer", new Vector3(0, 5, 0), static it => Add(it, isSmall: false));
        Stage.Step();
        FlyComponent flight = flyer.Get<FlyComponent>()!;
        Fly(6);
        Stage.Run(4);
        // The flyer is by now near x = 6 and is put at x = -6 by hand, as another owner might do.
        flyer.Transform.Position = new Vector3(-6, 5, 0);
        Fly(-12);
        for (int frame = 0; frame < 120; frame++)
        {
            Stage.Step();
            // Each frame is checked, not only the last. If the flight set out from the place it
            // remembered, near x = 6, the flyer would be seen above -5.9 on its way to -12.
            Assert.InRange(flyer.Transform.Position.X, -12.1f, -5.9f);
        }

        // Both ways of giving a destination go through here: one that can be replaced at any time
        // and one that returns an observable, which flies only if subscribed to in this test.
        void Fly(float x)
        {
            Vector3 goal = new(x, 5, 0);
            if (followsFinger)
            {
                flight.SetDestination(goal, null);
            }
            else
            {
                flight.FlyToWhileFacingDestination(goal, -1, 0.1f).Subscribe();
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_follows_a_moving_point_and_calls_back_once_when_it_has_come_to_rest_there(bool isSmall)
    {
        MonoActor flyer = AddPerformer("Flyer", new Vector3(0, 2, 0), it => Add(it, isSmall));
        Stage.Step();
        IFlyAfterBehaviour fly = Give<IFlyAfterBehaviour>(flyer, new TargetedFlyToBehaviourSo { traitToAdd = InAir });
        var goal = new ObservableValue<Vector3>(new Vector3(-5, 4, 0));
        int arrived = 0;
        fly.Activate((goal, _ => arrived++));
        Stage.Run(0.3f);
        // The goal moves before the flyer can have settled at the first one. The callback has to
        // come for the place where it rests, so the count is 1 and not one for each goal.
        goal.Value = new Vector3(5, 4, 0);
        Stage.Run(6);
        Assert.Equal((1, false), (arrived, flyer.Has(InAir)));
        Assert.True(Vector3.Distance(goal.Value, flyer.Transform.Position) < 0.15f);
        // At rest it stands upright again, whatever lean the flight gave it.
        Assert.True(flyer.Transform.Up.Y > 0.99f);

        goal.Value = new Vector3(0, 4, 0);
        // The goal has moved, but no step runs before Stop. In the 3 seconds after it neither a
        // second callback nor the trait may appear.
        fly.Stop();
        Stage.Run(3);
        Assert.Equal((1, false), (arrived, flyer.Has(InAir)));
    }

    [Fact]
    public void It_arrives_on_the_opposite_side_of_the_world_and_leaning()
    {
        // Start and goal lie opposite each other through the origin, at x = -4 and x = 4. A flight
        // that turned about the middle of the world would leave the line between them.
        MonoActor flyer = AddPerformer("Flyer", new Vector3(-4, 0, 0),
            it => it.Add<FlyComponent>(flight =>
                flight.flySettings = new() { flySettings = new() { leanAmount = 0.5f, idleRotateBack = 0.5f } }));
        Stage.Step();
        bool hasArrived = false;
        flyer.Get<FlyComponent>()!.SetDestination(new Vector3(4, 0, 0), _ => hasArrived = true);
        Stage.Run(2);
        // Z still near 0 after 2 seconds shows that it flies straight across and not round in an
        // arc.
        Assert.Equal(0, flyer.Transform.Position.Z, 0.01f);
        Stage.Run(20);
        Assert.True(hasArrived, $"It is at {flyer.Transform.Position}, turned by {flyer.Transform.EulerAngles}.");
    }

    [Fact]
    public void A_stunt_along_a_path_comes_to_an_end()
    {
        MonoActor flyer = AddPerformer("Flyer", new Vector3(0, 4, 0), it => Add(it, isSmall: false));
        Stage.Step();
        var path = new PathTweenSettingsSo { settings = { waypoints = [new(0, 0, 2), new(2, 0, 2), new(2, 0, 0)], speed = 0.05f } };
        List<bool> answers = [];
        Give<IEphemeralBehaviour<bool>>(flyer, new PathTweenToBehaviourSo { pathSettings = path }).Activate().Subscribe(answers.Add);
        Stage.Run(12);
        Assert.Equal([true], answers);
        // No helper object of this name may be left behind once the stunt is over.
        Assert.Null(PlaySet.Find("Flyer(Clone)_pathParent"));

        // Whoever waits for it hears of it, too, when another flight breaks it off.
        Give<IEphemeralBehaviour<bool>>(flyer, new PathTweenToBehaviourSo { pathSettings = path }).Activate().Subscribe(answers.Add);
        Stage.Run(0.2f);
        flyer.Get<FlyComponent>()!.Stop();
        Assert.Equal([true, false], answers);
    }

    [Fact]
    public void In_free_flight_it_keeps_to_its_speed_brakes_in_time_and_looks_at_the_child()
    {
        MonoActor flyer = AddFreeFlyer();
        IInfiniteFlyingComponent flight = flyer.GetActorComponent<IInfiniteFlyingComponent>()!;
        float fastest = 0;
        // The subscription comes before Enable, so that the highest speed of the whole flight is
        // recorded.
        flight.VelocityStream.Subscribe(velocity => fastest = MathF.Max(fastest, velocity.Length()));
        flight.Enable();
        Stage.Run(0.5f);
        // Enabled but without a destination it must not drift at all. The exact comparison works
        // because AddFreeFlyer switches bobbing off.
        Assert.Equal(new Vector3(0, 3, 0), flyer.Transform.Position);

        List<bool> answers = [];
        Give<IGoToBehaviour>(flyer, new InfiniteFlyingGoToBehaviourSo()).Activate((new Vector3(9, 5, 7), 0.6f)).Subscribe(answers.Add);
        Stage.Run(4);
        Assert.Equal([true], answers);
        // The top speed has to be reached and not passed; 5 is the maxSpeed that AddFreeFlyer
        // sets.
        Assert.Equal(5, fastest, 0.01f);
        // Depth is left out: the goal lies at z = 7, but only x and y are compared.
        Assert.True(Vector2.Distance(new Vector2(9, 5), flyer.Transform.Position.XY()) < 0.7f);
        // The turn towards the child gets 2 seconds of its own after the arrival.
        Stage.Run(2);
        Assert.True(flyer.Transform.Forward.Z < -0.9f);
    }

    [Fact]
    public void It_hovers_where_it_was_put_meanwhile()
    {
        MonoActor flyer = AddFreeFlyer();
        flyer.Get<InfiniteFlyingComponent>()!.allowBobbing = true;
        IInfiniteFlyingComponent flight = flyer.GetActorComponent<IInfiniteFlyingComponent>()!;
        foreach (Vector3 place in (Vector3[])[new(0, 3, 0), new(6, 4, 0)])
        {
            flyer.Transform.Position = place;
            // The destination is the place itself, so what is left to see is bobbing, for which
            // the tolerance of 0.2 has room. In the second round a flyer that hovered about its
            // old place would be some 6 units away.
            flight.SetDestinationStream(new ObservableValue<(Vector3, bool)>((place, false)));
            flight.Enable();
            Stage.Run(1);
            Assert.True(Vector3.Distance(place, flyer.Transform.Position) < 0.2f, $"{flyer.Transform.Position}");
            // It has to be off before the next round puts it elsewhere, so that the move happens
            // between two flights.
            flight.Disable();
        }
    }

    [Fact]
    public void Four_taps_free_it_from_a_bubble()
    {
        MonoActor flyer = AddFreeFlyer();
        IInfiniteFlyingComponent flight = flyer.GetActorComponent<IInfiniteFlyingComponent>()!;
        var trapped = new Trait();
        ITargetedBehaviour<Transform, bool> trap =
            Give<ITargetedBehaviour<Transform, bool>>(flyer,
                new InfiniteFlyingBubbleBehaviourSo { traitToAdd = trapped, hummeraVOPopSound = "haha" });
        Transform bubble = PlaySet.Create("Bubble").Transform;
        (bubble.Position, bubble.LocalScale) = (new Vector3(0, 3, 0), new Vector3(0.2f));
        trap.Activate(bubble);
        // The second call must change nothing: the speed is halved once, from 5 to 2.5, and not
        // again to 1.25.
        trap.Activate(bubble);
        Assert.Equal((2.5f, true), (flight.MaxSpeed, flyer.Has(trapped)));

        // A palm rests in the corner meanwhile.
        new Finger(Stage, 5).Down(Spot.Viewport(0.05f, 0.05f));
        for (int tap = 0; tap < 4; tap++)
        {
            // Checked before each tap, this shows that three taps aren't enough.
            Assert.True(flyer.Has(trapped));
            Finger.Tap(At(bubble.Position));
            Stage.Run(0.1f);
        }

        // Stopping after the taps must not disturb what they restored: the speed is 5 again and
        // not more, and the pop is still the last sound heard.
        trap.Stop();
        Assert.Equal((5, false, "haha"), (flight.MaxSpeed, flyer.Has(trapped), Heard(flyer)[^1]));
        Assert.False(bubble.Exists());
    }

    [Fact]
    public void A_tap_calls_the_nearest_flyer_and_a_finger_that_stays_down_leads_it()
    {
        MonoActor far = AddFreeFlyer(-8);
        MonoActor near = AddFreeFlyer(2);
        TouchInputComponent sky = AddSky();
        SceneObject everybody = PlaySet.Carrier<TraitBasedActorFilter>();
        BoundedFlyingActivityAction action =
            Host<BoundedFlyingActivityAction>(it => (it.detectors, it.onDetectorTappedActorFilterObject) = ([sky], everybody));
        // The near flyer starts at (2, 3, 0), about 3.2 from this point, and the far one at (-8,
        // 3, 0), about 13 away.
        Finger.Tap(At(new Vector3(5, 4, 0)));
        Stage.Run(3);
        Assert.True(Vector3.Distance(new Vector3(5, 4, 0), near.Transform.Position) < 0.8f, $"{near.Transform.Position}");
        // The finger stays down after this, because the next step needs one that is still leading.
        Finger.Down(At(new Vector3(4, 7, 0))).MoveTo(At(new Vector3(0, 5, 0)), 1).Wait(2);
        Assert.True(Vector3.Distance(new Vector3(0, 5, 0), near.Transform.Position) < 0.8f, $"{near.Transform.Position}");
        Assert.Equal(-8, far.Transform.Position.X);

        // Whoever takes it has it in peace, also from the finger that still leads.
        Assert.True(Casting.TryCast(near, New<Taker>(), UrgencyLevel.Normal, false).Result);
        // The new place is nowhere near the finger's goal. That it is still exact after the finger
        // has moved on shows that the action has let go of the flyer.
        near.Transform.Position = new Vector3(-3, 1, 0);
        Finger.MoveTo(At(new Vector3(5, 5, 0)), 0.3f).Wait(0.5f).Up();
        Assert.Equal(new Vector3(-3, 1, 0), near.Transform.Position);

        action.AddDetector(sky);
        action.RemoveDetector(sky);
        Finger.Tap(At(new Vector3(-8, 5, 0)));
        Stage.Run(1);
        Assert.Equal(-8, far.Transform.Position.X);
    }

    [Fact]
    public void When_an_endless_sky_jumps_flyer_goal_and_camera_jump_with_it()
    {
        MonoActor flyer = AddFreeFlyer();
        flyer.Get<InfiniteFlyingComponent>()!.allowBobbing = true;
        Transform boat = PlaySet.Create("Boat").Transform;
        flyer.Transform.SetParent(boat);
        Endless background = New<Endless>();
        TouchInputComponent sky = AddSky();
        Host<InfinityFlyingActivityAction>(it => (it.detectors, it.flyingActor, it.backgroundController) = ([sky], flyer, background.SceneObject));
        // Nothing has been tapped yet, so the flyer isn't under way and a jump of the sky leaves
        // it where it is.
        background.Jump(new Vector3(-3, 0, 0));
        Assert.Equal(0, flyer.Transform.Position.X);

        Finger.Tap(At(new Vector3(4, 4, 0)));
        Stage.Run(3);
        // The offsets add up to -7, which takes a flyer near x = 4 to x = -3. Its goal has to move
        // by the same amount, or it would fly back towards 4 in the second that follows.
        background.Jump(new Vector3(-10, 0, 0));
        background.Jump(new Vector3(3, 0, 0));
        // A jump takes the flyer off its parent for a while. The second jump comes while it is
        // detached, and still the boat, not null, has to be its parent in the end.
        Assert.Null(flyer.Transform.Parent);
        Stage.Run(1);
        Assert.Same(boat, flyer.Transform.Parent);
        Assert.True(Vector3.Distance(new Vector3(-3, 4, 0), flyer.Transform.Position) < 0.8f, $"{flyer.Transform.Position}");
    }

    [Fact]
    public void A_finger_draws_flyers_after_it_through_the_air()
    {
        MonoActor flyer = AddPerformer("Flyer", new Vector3(0, 2, 0));
        New<FlyingDragActivity>(drag => (drag.smoothing, drag.zPlane) = (3, 0));
        Stage.Step();
        Finger.Down(At(new Vector3(0, 3, 0))).MoveTo(At(new Vector3(4, 6, 0)), 0.2f);
        float soon = flyer.Transform.Position.X;
        Finger.Wait(2);
        float late = flyer.Transform.Position.X;
        // After 0.2 seconds the finger is at x = 4 while the flyer hasn't come half way; after 2
        // more seconds it has nearly caught up. This holds for a smoothing of 3.
        Assert.True(soon < 2 && late > 3.3f, $"{soon} {late}");
        Finger.Up();
        Stage.Step();
        Assert.Same(IdleActivity, Casting.GetActorOwner(flyer));
    }

    [Fact]
    public void A_curve_begins_and_ends_where_it_should()
    {
        CubicBezierPath path = new CubicBezierPath().UpdatePath(0.5f, Vector3.Zero, new Vector3(4, 0, 0), Vector3.UnitY);
        // The radius is the factor times the distance, 0.5 * 4 = 2, and the first control point
        // lies that far behind the start, at x = -2.
        Assert.Equal((2, Vector3.Zero, new Vector3(4, 0, 0), new Vector3(-2, 0, 0)),
            (path.Radius, path.GetPosition(0), path.GetPosition(1), path.ControlA));
        // A factor of 0.25 gives 0.25 * 4 = 1. With 0.5 the second control point lies 2 aside in
        // Z, at right angles to both the line and the up vector; to which side is left open.
        Assert.Equal((1, 2), (path.UpdateRadius(0.25f).Radius, MathF.Abs(path.UpdateRadius(0.5f).ControlB.Z)));
        // Start and end coincide here, so there is no direction to derive a curve from. The path
        // has to yield that one point and not NaN.
        Assert.Equal(Vector3.One, path.UpdatePath(1, Vector3.One, Vector3.One, Vector3.UnitY).GetPosition(0.5f));
    }

    /// <summary>
    /// The camera is read at the time of the call, so take a spot just before using it if the
    /// camera or the place may move.
    /// </summary>
    private Spot At(Vector3 place) => Camera.WorldToScreen(place).XY();

    private static void Add(SceneObject performer, bool isSmall)
    {
        if (isSmall)
        {
            performer.Add<HummeraFlyComponent>(flight => flight.flySettings = Settings);
        }
        else
        {
            performer.Add<FlyComponent>(flight => flight.flySettings = Settings);
        }
    }

    private MonoActor AddFreeFlyer(float x = 0)
    {
        MonoActor flyer = AddPerformer("Flyer", new Vector3(x, 3, 0),
            it => it.Add<InfiniteFlyingComponent>(flight => (flight.maxSpeed, flight.allowBobbing) = (5, false)));
        // The flyer needs a step on the stage before it is given its behaviours. Flight itself
        // isn't enabled here: tests that steer the component directly call Enable.
        Stage.Step();
        Give<ISimpleBehaviour>(flyer, new InfiniteFlyingPositionBehaviourSo()).Activate();
        Give<ISimpleBehaviour>(flyer, new InfiniteFlyingRotationBehaviourSo()).Activate();
        return flyer;
    }

    private TouchInputComponent AddSky()
    {
        // The sheet is thin and lies just behind the plane z = 0 in which the flyers move, so a
        // touch beside a flyer still hits something.
        SceneObject sky = PlaySet.Create("Sky", new Vector3(0, 5, 0.1f));
        sky.Add<BoxCollider>(box => box.Size = new Vector3(60, 30, 0.1f));
        return sky.Add<TouchInputComponent>();
    }

    private T Host<T>(Action<T> author) where T : FlyingActivityAction, new()
    {
        // The helper is bound first, then the action is built and handed to its activity, and the
        // step lets both start before the test touches anything.
        PlaySet.Container.Bind<IActivityBehaviourHelper>(New<ActivityBehaviourHelper>());
        SceneObject action = PlaySet.Carrier(author);
        New<ComposableActivity>(host => host.activityActionObject = action);
        Stage.Step();
        return action.Get<T>()!;
    }

    private sealed class Taker : Activity;

    private sealed class Endless : Component, IEndlessSky
    {
        private readonly Subject<Vector3> jumps = new();

        public Observable<Vector3> OnLimitsPassed => jumps;

        /// <summary>
        /// Subscribers are called before this returns, so a test can look at the effect of a jump
        /// without a step.
        /// </summary>
        public void Jump(Vector3 offset) => jumps.OnNext(offset);
    }
}
