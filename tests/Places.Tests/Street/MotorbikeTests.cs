/*
 * Rides the motorbike in a live scene by tap, drag and direct order, and checks driving, turning,
 * the raised front wheel, parking and the music. The constructor stops a moment after the scene
 * opens, while the hero is still riding in, so a test sees the opening or skips it through Mount
 * or ComeBack. Mount ends with him in the saddle and ComeBack leaves him on foot in the
 * motorbike's corner. SeatHeight and OnScreen turn the motorbike's present place into finger
 * positions, so they have to be asked again after it has moved.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>The hero comes riding into the street. A child pulls his motorbike along, lifts it onto its back wheel, and pulls him off it.</summary>
public sealed class MotorbikeTests : PlaceTest
{
    private readonly Camera camera;

    public MotorbikeTests()
    {
        Stage.Scenes.Open("StarbraveHelpsOut");
        Stage.Run(0.1f);
        camera = Here.FindAll<CameraDemo>().Single().Get<Camera>()!;
    }

    private static Starbrave Hero => Starbrave.Instance!;

    private static MotorbikeDrivingActivity Corner => MotorbikeDrivingActivity.Instance!;

    private static Motorbike Bike => Corner.Motorbike;

    /// <summary>
    /// Goes by distance alone: within 1 unit of any parking spot counts, whether or not the
    /// motorbike stands still or has a rider.
    /// </summary>
    private static bool IsParked => Corner.parkSpots.Any(spot => Vector3.Distance(spot.Position, Bike.Transform.Position) < 1);

    /// <summary>
    /// False too when no such playlist is found. The maze plays the same list, so there it is true
    /// without anybody riding.
    /// </summary>
    private bool HearsRidingMusic => Stage.Get<SoundSystem>().FindPlaylist("maze") is { IsPlaying: true };

    [Fact]
    public void He_comes_riding_gets_off_and_waves_and_the_motorbike_parks_by_itself()
    {
        Assert.True(Bike.IsRidden);
        Assert.True(HearsRidingMusic);
        float start = Hero.Transform.Position.X;
        Assert.True(Happens(() => !Bike.IsRidden, within: 6));
        // He rides in towards negative X, so the start minus the present place is the way he has
        // covered.
        Assert.True(start - Hero.Transform.Position.X > 10);
        Assert.True(Happens(() => Hero.Animator.CurrentState(1).Name == "Wave", within: 6));
        Assert.InRange(Hero.Transform.Position.X, StreetPlan.CatRescue.Left, StreetPlan.CatRescue.Right);
        Assert.True(Happens(() => IsParked, within: 3));
        Assert.False(HearsRidingMusic);
    }

    [Fact]
    public void A_child_rides_and_takes_the_rider_off_again_and_again()
    {
        for (int round = 0; round < 2; round++)
        {
            // The first round mounts by a tap, the second by dropping him onto the saddle.
            Mount(isDropped: round == 1);
            Finger.Down(Hero.SceneObject);
            foreach (float side in (float[])[0.8f, 0.2f, 0.8f])
            {
                float from = Bike.Transform.Position.X;
                // The sign lets one check serve both directions. For side 0.2 it is -1, and a ride
                // from 5 to 1 gives -4 * -1 = 4, which is more than 3.
                float way = MathF.Sign(side - 0.5f);
                // Held slightly below the seat's height, the finger leads the motorbike sideways
                // without raising the wheel far.
                Finger.MoveTo(SeatHeight(side, -0.03f), 0.3f).Wait(1);
                Assert.True((Bike.Transform.Position.X - from) * way > 3, $"{from} {Bike.Transform.Position}");
                Assert.True(Bike.Transform.Forward.X * way > 0.7f, "it must not ride backwards");
                Assert.InRange(Bike.WheelUp, 0, 0.6f);
            }

            // This is 0.11 + 0.02 = 0.13 of the screen's height above the seat: enough to raise
            // the wheel almost fully, but not to pull him off.
            Finger.MoveTo(SeatHeight(0.6f, 0.33f / 3 + 0.02f), 0.2f).Wait(0.8f);
            Assert.True(Bike.WheelUp > 0.95f);
            Assert.True(Bike.IsRidden);

            // Much higher than before, the same finger, still down, takes him out of the saddle.
            // From here on it drags him and no longer the motorbike.
            Finger.MoveTo(Spot.Viewport(0.5f, 0.9f), 0.3f);
            Assert.True(Hero.IsDragged);
            Assert.False(Bike.IsRidden || Bike.IsDragged);
            Finger.MoveTo(Spot.Viewport(0.3f, 0.2f), 0.5f).Up();
            Assert.True(Happens(() => Hero.IsIdle() && !Hero.IsInAir, within: 3));
            Assert.True(Happens(() => IsParked, within: 5));
            Assert.False(HearsRidingMusic);
        }
    }

    [Fact]
    public void Taps_drive_it_to_the_lanes_ends_and_round()
    {
        Mount();
        bool hasArrived = false;
        // The target lies far beyond the lane. The drive must end at the lane's right end and
        // still report its arrival.
        Bike.DriveTo(new Vector3(500, 0, 0), () => hasArrived = true);
        Assert.True(Happens(() => hasArrived, within: 10));
        Assert.InRange(Bike.Transform.Position.X, RidingPlan.RightEnd - 1, RidingPlan.RightEnd + 0.5f);

        float top = 0;
        Finger.Tap(Bike.SceneObject);
        Assert.True(Happens(() => Bike.Transform.Position.X < RidingPlan.RightEnd - 4, within: 3));
        Assert.True(Happens(() => (top = MathF.Max(top, Bike.WheelUp)) > 0.8f || Bike.WheelUp == 0, within: 1));
        Assert.True(Bike.IsRidden);
        // Facing left as well as moving left shows that it has turned round and is not rolling
        // backwards.
        Assert.True(Bike.Transform.Forward.X < -0.7f);
    }

    [Fact]
    public void A_finger_on_the_lane_leads_the_rider_as_long_as_it_is_down()
    {
        Mount();
        // Measured once at the start, so that the finger slides along the lane at one height and
        // not after the rider.
        float lane = camera.WorldToViewport(RidingPlan.MiddleAt(Bike.Transform.Position.X)).Y;
        Finger.Down(Spot.Viewport(0.6f, lane));
        foreach (float side in (float[])[0.8f, 0.2f, 0.8f])
        {
            float from = Bike.Transform.Position.X;
            Finger.MoveTo(Spot.Viewport(side, lane), 0.3f).Wait(1.5f);
            Assert.True((Bike.Transform.Position.X - from) * MathF.Sign(side - 0.5f) > 2, $"{from} {Bike.Transform.Position}");
        }
    }

    [Theory]
    [InlineData(8)]
    [InlineData(9.4f)]
    [InlineData(27)]
    public void Whoever_stops_behind_a_tree_or_an_arch_rolls_on_until_one_sees_him(float x)
    {
        Mount();
        Bike.DriveTo(RidingPlan.MiddleAt(x));
        Stage.Run(8);
        Assert.True(Bike.IsRidden);
        // Half a unit above the seat is where the rider's body is, and that point has to be seen.
        Vector2 rider = camera.WorldToScreen(Bike.SnapPeg.Transform.Position + Vector3.UnitY * 0.5f).XY();
        // Picking at that point must hit something that belongs to the motorbike. A tree or an
        // arch in front would be picked instead, and a miss gives null; both fail.
        Assert.Same(Bike, Stage.Get<Pointers>().Pick(rider).Object?.GetInParents<Motorbike>());
    }

    [Fact]
    public void Nothing_is_lost_while_the_child_is_away_or_calls_him_elsewhere()
    {
        const float away = 300;
        Mount();
        Stage.Run(away);
        Assert.True(Bike.IsRidden);
        Finger.Drag(Hero.SceneObject, SeatHeight(0.8f, 0), 1);
        // Once the finger has let go, the motorbike must stand still at once.
        Assert.Equal(Vector3.Zero, Bike.Velocity);

        // Half way he is called off, with the motorbike on the lane.
        Hero.GoToDestination(StreetPlan.CatRescue.At(4, -3));
        // Both must come true together: the other corner has taken him over, and the motorbike has
        // found its own way back from the lane.
        Assert.True(Happens(() => Hero.CurrentActivity != Corner && IsParked, within: 12));
        Stage.Run(away);
        Hero.GoToDestination(StreetPlan.Motorbike.At(-4, -3));
        Stage.Run(10);

        // He is on his way when the child pulls the motorbike along under his nose.
        Finger.Tap(Bike.SceneObject);
        Vector3 parked = Bike.Transform.Position;
        Finger.Drag(Bike.SceneObject, Spot.Viewport(0.9f, 0.3f), 0.3f);
        // Makes sure that it has really been pulled away, otherwise the last check would only show
        // a walk to an unmoved motorbike.
        Assert.True(Vector3.Distance(parked, Bike.Transform.Position) > 2);
        Assert.True(Happens(() => Bike.IsRidden, within: 10));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void Pulled_back_slowly_it_rolls_and_with_a_jerk_it_turns_round(int side)
    {
        Mount();
        // Side -1 or 1 gives a place 5 units left or right of the corner's middle, so both ways of
        // facing are tried.
        Bike.DriveTo(StreetPlan.Motorbike.At(side * 5));
        Stage.Run(4);
        float facing = MathF.Sign(Bike.Transform.Forward.X);
        float from = Bike.Transform.Position.X;
        // The finger goes to a point just behind him, 0.06 of the screen's width, and not fast. If
        // he faces right at 0.5, that is 0.44.
        Finger.Down(Hero.SceneObject).MoveTo(SeatHeight(OnScreen(Bike).X - facing * 0.06f, 0), 0.5f).Wait(2);
        Assert.Equal(facing, MathF.Sign(Bike.Transform.Forward.X));
        // Multiplied by the facing, a way backwards is negative on both sides, so this asks for
        // more than 2 units in reverse.
        Assert.True((Bike.Transform.Position.X - from) * facing < -2);
        // Farther back and in less time, the same pull must now turn it round.
        Finger.MoveTo(SeatHeight(OnScreen(Bike).X - facing * 0.3f, 0), 0.2f).Wait(1);
        Assert.Equal(-facing, MathF.Sign(Bike.Transform.Forward.X));
    }

    [Fact]
    public void Cones_leap_over_whoever_comes_riding()
    {
        Mount();
        TimidCone[] cones = [.. Here.FindAll<TimidCone>()];
        HashSet<TimidCone> passed = [];
        Bike.DriveTo(RidingPlan.MiddleAt(RidingPlan.LeftEnd));
        // Puts it at the left end first, so that the two measured runs cover the lane from end to
        // end.
        Stage.Run(6);
        foreach (float end in (float[])[RidingPlan.RightEnd, RidingPlan.LeftEnd])
        {
            passed.Clear();
            Bike.DriveTo(RidingPlan.MiddleAt(end));
            // Goes frame by frame, because a cone is beside the rider for a short moment that a
            // longer run would step over.
            for (int frame = 0; frame < 600; frame++)
            {
                Stage.Step();
                foreach (TimidCone cone in cones.Where(cone => MathF.Abs(cone.Transform.Position.X - Bike.Transform.Position.X) < 0.3f))
                {
                    passed.Add(cone);
                    Assert.True(cone.Transform.Position.Y > 1.8f, $"{cone.Transform.Position}");
                }
            }
        }

        // The set is emptied before each run, so this count is that of the last one: it must have
        // met all the cones.
        Assert.Equal(cones.Length, passed.Count);
        Assert.All(cones, static cone => Assert.Equal(0, cone.Transform.Position.Y));
    }

    [Fact]
    public void A_new_rider_ends_its_parking()
    {
        Mount();
        Bike.DriveTo(RidingPlan.MiddleAt(RidingPlan.LeftEnd));
        Stage.Run(5);
        Hero.DragAndConnectAgent.RemoveFromPeg();
        Stage.Run(0.5f);
        Hero.AttachToPeg(Bike.SnapPeg);
        // Half a second after losing its rider the motorbike may already be on its way to park.
        // With him back in the saddle it must not move at all, hence the exact comparison.
        Vector3 place = Bike.Transform.Position;
        Stage.Run(2);
        Assert.Equal(place, Bike.Transform.Position);
    }

    [Fact]
    public void The_maze_takes_him_off_and_has_its_own_music()
    {
        Mount();
        Bike.DriveTo(RidingPlan.MiddleAt(RidingPlan.RightEnd));
        Stage.Run(5);
        Finger.Tap(MazeActivityController.Instance!.promptWobble!.SceneObject).Wait(4);
        Assert.False(Bike.IsRidden);
        Assert.True(HearsRidingMusic);
        Assert.False(Stage.Get<SoundSystem>().FindPlaylist("street_at_work") is { IsPlaying: true });
    }

    /// <summary>For how long the finger lies there.</summary>
    [Theory]
    [InlineData(0.05f)]
    [InlineData(1)]
    public void The_lane_calls_who_is_on_foot_to_its_side_where_he_looks_at_the_child(float seconds)
    {
        ComeBack();
        // He is called to a point 3 units right of the corner's middle, and the checks below allow
        // him 2 units to either side of it.
        Finger.Down(camera.WorldToScreen(RidingPlan.MiddleAt(StreetPlan.Motorbike.Middle + 3)).XY()).Wait(seconds).Up().Wait(6);
        Assert.True(Hero.Transform.Forward.Z < -0.9f);
        Assert.InRange(Hero.Transform.Position.X, StreetPlan.Motorbike.Middle + 1, StreetPlan.Motorbike.Middle + 5);
        // Beyond half the lane's width from its middle he is off the lane, on the side of smaller
        // Z. With a middle at 0 and a width of 2, that is below -1.
        Assert.True(Hero.Transform.Position.Z < RidingPlan.MiddleAt(Hero.Transform.Position.X).Z - RidingPlan.LaneWidth / 2);
        Assert.False(Bike.IsRidden);
    }

    /// <summary>Waits for the end of the opening, and leads him back to the motorbike's corner.</summary>
    private void ComeBack()
    {
        // The opening has to be over first, or he would still be riding when he is called.
        Stage.Run(8);
        Hero.GoToDestination(StreetPlan.Motorbike.At(-4, -3));
        Stage.Run(8);
    }

    /// <summary>A finger calls him to the motorbike, or drops him onto it.</summary>
    private void Mount(bool isDropped = false)
    {
        // A motorbike that is not parked means that the opening is still going on or a ride is not
        // finished. In a second round it is parked already, and the wait is saved.
        if (!IsParked)
        {
            ComeBack();
        }

        if (isDropped)
        {
            // He is led to a place 3 units left of the motorbike first, so that the drag starts
            // from nearby.
            Hero.GoToDestination(Bike.Transform.Position - Vector3.UnitX * 3);
            Stage.Run(6);
            Finger.Drag(Hero.SceneObject, Bike.SceneObject, 1);
        }
        else
        {
            Finger.Tap(Bike.SceneObject);
        }

        Assert.True(Happens(() => Bike.IsRidden, within: 8));
        Stage.Run(1);
    }

    /// <summary>So far above the seat, as a share of the screen's height.</summary>
    private Spot SeatHeight(float x, float above) => Spot.Viewport(x, OnScreen(Bike.SnapPeg).Y + above);

    /// <summary>
    /// Gives shares of the screen, not pixels, which is what Spot.Viewport takes.
    /// </summary>
    private Vector3 OnScreen(Component thing) => camera.WorldToViewport(thing.Transform.Position);
}
