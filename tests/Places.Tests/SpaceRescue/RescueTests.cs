/*
 * Plays the three rescues, of a shuttle, of a pet and of a ship among asteroids. `Begin` starts a
 * mission, and then either taps on the hero do all the work or the finger drags the pieces to
 * their pegs itself. A mission's `IsPlaying` is true while its own scene runs, at the beginning of
 * the shuttle rescue and when the last piece has found its place, so tests wait for it to end or
 * to start. `GiveUp` flies away in the middle, and the same mission is then begun once more to see
 * that it starts afresh.
 */
using Bravonauts.Places.SpaceRescue;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>Whoever is lost in space comes home: by taps on the hero alone, by hand, and after a first try that was given up.</summary>
public sealed class RescueTests : SpaceTest
{
    /// <summary>
    /// Between two missions he flies freely, so this tells that one is over.
    /// </summary>
    private static bool IsFree => Hero.CurrentActivity is FreeFlightActivityController;

    [Fact]
    public void A_shuttle_is_put_together_and_pushed_home()
    {
        AstronautRescueActivity mission = Begin<AstronautRescueActivity>();
        Assert.True(Happens(() => !mission.IsPlaying, within: 9));
        // Two flames, the door and one astronaut. They are counted only when the opening scene is
        // over.
        Assert.Equal(4, mission.pieces.Count(IsAdrift));
        TapHeroUntil(() => Hero.HeldItem != null, within: 15);
        // Left with a piece in his hand, which is the hardest moment: the piece has to be back
        // among the four next time.
        GiveUp(mission);

        Begin<AstronautRescueActivity>();
        Assert.True(Happens(() => !mission.IsPlaying, within: 9));
        // The mission from the first round is asked again, so what that round did to its pieces
        // would show here.
        Assert.Equal(4, mission.pieces.Count(IsAdrift));
        TapHeroUntil(() => IsFree, within: 110);
        HeWaits<AstronautRescueActivity>();
    }

    [Fact]
    public void Its_pieces_go_back_by_hand()
    {
        AstronautRescueActivity mission = Begin<AstronautRescueActivity>();
        Assert.True(Happens(() => !mission.IsPlaying, within: 9));
        Stage.Run(2);

        // The ship itself can be turned a little, and stays where it is.
        (Vector3 place, Quaternion turn) = (mission.spaceShuttle!.Transform.Position, mission.spaceShuttle.Transform.Rotation);
        Finger.Drag(mission.spaceShuttle.SceneObject, Spot.Viewport(0.9f, 0.5f));
        Assert.InRange(Rotations.Angle(turn, mission.spaceShuttle.Transform.Rotation), 5, 33);
        Assert.Equal(place, mission.spaceShuttle.Transform.Position);

        // Taken while it wobbles it sits straight all the same.
        DragAndConnectAgent flame = mission.fires[0].ConnectivityAgent;
        flame.Get<PromptWobble>()!.Wobble(flame.Transform.LocalRotation);
        // The first flame goes to the second peg, and below the second flame to the first one:
        // either has to fit on both.
        Finger.Drag(flame.SceneObject, At(mission.spaceShuttle.fire2SnapPeg!), 0.5f);
        Stage.Run(1);
        // Compared with the seat that the link works out for this peg, not with how the flame was
        // turned before.
        Assert.True(Rotations.Angle(flame.Transform.Rotation, flame.Link.SeatOn(mission.spaceShuttle.fire2SnapPeg!).Rotation) < 1);
        Finger.Drag(mission.fires[1].SceneObject, At(mission.spaceShuttle.fire1SnapPeg!), 1);
        Finger.Drag(mission.brokenDoor!.SceneObject, At(mission.spaceShuttle.doorSnapPeg!), 1);
        // Only the astronaut may be left. If more are, the message names them.
        Assert.True(mission.pieces.Count(IsAdrift) == 1, string.Join(", ", mission.pieces.Where(IsAdrift)));
        Finger.Drag(mission.pieces.Single(IsAdrift).SceneObject, At(mission.spaceShuttle.astronautSnapPeg!), 1);
        // Nobody starts the final scene; the last piece in its place does.
        Assert.True(mission.IsPlaying);
    }

    [Fact]
    public void A_pilot_gets_aboard_though_the_hero_floats_before_the_seat()
    {
        AstronautRescueActivity mission = Begin<AstronautRescueActivity>();
        Assert.True(Happens(() => !mission.IsPlaying, within: 9));
        AstronautRescued pilot = mission.astronauts.Find(static one => one.SceneObject.ActiveSelf)!;
        SnapPeg seat = mission.spaceShuttle!.astronautSnapPeg!;
        Collider body = Hero.Get<Collider>()!;
        // The pilot is taken and brought to the seat before the hero is put in the way, and the
        // finger stays down until everything is in place.
        Finger.Down(pilot.SceneObject).MoveTo(At(seat), 0.5f);
        Vector3 toChild = Vector3.Normalize(Camera.Transform.Position - seat.Transform.Position);
        // `Warp` gets a way, not a place: from the middle of his body to a point 2 units before
        // the seat, towards the camera. With the seat at 0, the camera at -12 and his body at 3 on
        // one axis, that is -2 - 3 = -5.
        Boots.Warp(seat.Transform.Position + 2 * toChild - body.Bounds.Center);

        // The ship still drifts a little.
        Finger.MoveTo(At(seat), 0.05f);
        // Makes sure that he really covers the seat when the finger lifts, or the test would prove
        // nothing.
        Assert.True(body.Raycast(Camera.ScreenRay(Finger.Position), out _), "He has flown away.");
        Finger.Up();
        Assert.Same(seat, pilot.ConnectivityAgent.AttachedPeg);
    }

    [Fact]
    public void A_pet_jumps_into_the_right_arms()
    {
        PetRescueActivityController mission = Begin<PetRescueActivityController>();
        SceneObject ship = mission.spaceShip!.SceneObject;
        Stage.Run(2);
        // Given up early, before the owner has come.
        GiveUp(mission);

        Begin<PetRescueActivityController>();
        // The owner's ship has to appear before the pet can be handed over, and that starts the
        // final scene.
        TapHeroUntil(() => ship.ActiveSelf, within: 40);
        TapHeroUntil(() => mission.IsPlaying, within: 40);
        Assert.True(Happens(() => IsFree, within: 15));
        Assert.True(mission.petPositionPeg!.AttachedObject.Exists(), "The pet is left behind.");
        AllIsAsBefore();
        HeWaits<PetRescueActivityController>();
    }

    /// <summary>He is sent to the owner while the ship still comes nearer.</summary>
    [Fact]
    public void The_hero_does_not_hide_those_who_have_found_each_other()
    {
        PetRescueActivityController mission = Begin<PetRescueActivityController>();
        TapHeroUntil(() => Hero.HeldItem != null, within: 30);
        // One tap is enough to call the ship, and the next comes as soon as it is seen, while it
        // is still on its way.
        Finger.Tap(Hero.SceneObject);
        Assert.True(Happens(() => mission.spaceShip!.SceneObject.ActiveSelf, within: 8));
        Finger.Tap(Hero.SceneObject);
        Assert.True(Happens(() => mission.IsPlaying, within: 10));
        Stage.Run(2);
        // Measured two seconds into the scene, sideways only: height and depth don't count, so he
        // has to be beside them.
        Assert.True(MathF.Abs(Hero.Transform.Position.X - mission.ownerPeg!.Transform.Position.X) > 1.3f);
    }

    [Fact]
    public void A_pet_that_is_pulled_along_finds_its_owner_too()
    {
        PetRescueActivityController mission = Begin<PetRescueActivityController>();
        DragAndConnectAgent pet = mission.pieces.Single(static piece => piece.SceneObject.ActiveInHierarchy);
        Stage.Run(3);
        for (int i = 0; i < 2; i++)
        {
            Finger.Drag(pet.SceneObject, Spot.Viewport(0.9f, 0.5f), 1);
            // Right after the finger lets go, one frame may move the pet by less than 0.1, so it
            // neither snaps back nor leaps ahead.
            Vector3 place = pet.Transform.Position;
            Stage.Step();
            Assert.True(Vector3.Distance(place, pet.Transform.Position) < 0.1f);
        }

        Assert.True(Happens(() => mission.spaceShip!.SceneObject.ActiveSelf, within: 1));
    }

    /// <summary>Who waits for his pet can't sit still: a roof that was shut opens again.</summary>
    [Fact]
    public void The_owners_roof_opens_by_itself()
    {
        PetRescueActivityController mission = Begin<PetRescueActivityController>();
        SpaceShip ship = mission.spaceShip!;
        TapHeroUntil(() => ship.SceneObject.ActiveSelf, within: 40);
        Assert.True(Happens(() => ship.IsDoorOpen, within: 5));
        Stage.Run(1);
        Finger.Tap(ship.doorTransforms[0].SceneObject);
        Assert.True(Happens(() => !ship.IsDoorOpen, within: 2));
        // No touch comes in between: the roof has to open by itself within four seconds.
        Assert.True(Happens(() => ship.IsDoorOpen, within: 4));
    }

    [Fact]
    public void A_ship_gets_through_the_asteroids()
    {
        SpaceShipInDangerActivityController mission = Begin<SpaceShipInDangerActivityController>();
        Assert.True(Happens(() => mission.Asteroids.Any(static rock => rock.SceneObject.ActiveInHierarchy), within: 10));
        // Given up with rocks in the sky. The second round has to get through all the same, and
        // leave nothing behind.
        GiveUp(mission);

        Begin<SpaceShipInDangerActivityController>();
        TapHeroUntil(() => !mission.SpaceShipIsInDanger, within: 90);
        Assert.True(Happens(() => IsFree, within: 20));
        AllIsAsBefore();
        HeWaits<SpaceShipInDangerActivityController>();
    }

    [Fact]
    public void A_round_in_which_the_ship_was_hit_comes_again()
    {
        SpaceShipInDangerActivityController mission = Begin<SpaceShipInDangerActivityController>();
        List<int> rounds = [];
        while (rounds.Count < 4)
        {
            Assert.True(Happens(() => mission.Asteroids.Any(static rock => rock.SceneObject.ActiveInHierarchy), within: 20));
            // Copied before the explosions, so that the array stays the same while rocks vanish.
            Asteroid[] rocks = [.. mission.Asteroids.Where(static rock => rock.SceneObject.ActiveInHierarchy)];
            rounds.Add(rocks.Length);
            // A rock set right into the ship is a hit. The short run lets it be noticed before all
            // the rocks are blown up and the round ends.
            rocks[0].Transform.Position = mission.spaceShip!.Transform.Position;
            Stage.Run(0.1f);
            Array.ForEach(rocks, static rock => rock.Explode(Vector3.UnitX));
        }

        // After the first round of five comes one of three, and as the ship is hit each time, it
        // is three again and again.
        Assert.Equal([5, 3, 3, 3], rounds);
    }

    /// <summary>
    /// Works out the place once, when it is called. The spot doesn't follow a thing that drifts on,
    /// so ask again shortly before letting go.
    /// </summary>
    private Spot At(Component thing)
    {
        Vector3 place = Camera.WorldToViewport(thing.Transform.Position);
        return Spot.Viewport(place.X, place.Y);
    }

    /// <summary>
    /// Hidden pieces don't count, so astronauts who are not in this round are left out.
    /// </summary>
    private static bool IsAdrift(DragAndConnectAgent piece) => piece.SceneObject.ActiveInHierarchy && !piece.AttachedPeg.Exists();

    /// <summary>
    /// Flies to the left until the mission is switched off. Whatever he carried has to be out of
    /// his hand by then, or he would take it along into the next one.
    /// </summary>
    private void GiveUp(ActivityController mission)
    {
        FlyUntil(() => !mission.SceneObject.ActiveSelf, new Vector2(0.03f, 0.5f));
        Assert.Null(Hero.HeldItem);
        Assert.NotSame(mission, Hero.CurrentActivity);
    }
}
