/*
 * Plays the rescue of the cat with simulated fingers in a running scene, and checks how the hero,
 * the cat, the boulder and the onlookers respond. The constructor opens the scene and lets the
 * hero arrive; a test then sets up a position, acts, and polls with Happens until the expected
 * state shows or the time runs out. The state under test lives in the scene's singletons, reached
 * through Corner and Hero. Sit puts him on one seat and returns the opposite one, which
 * DropBoulder takes as its target, while Save plays a whole rescue from whatever state it finds.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The seesaw flings the hero up to the cat, wherever it sits, and he carries it home.</summary>
public sealed class CatRescueTests : PlaceTest
{
    private const float LongBreak = 100;

    public CatRescueTests()
    {
        Stage.Scenes.Open("StarbraveHelpsOut");

        // He comes riding, and gets off.
        Stage.Run(8);
    }

    private static CatRescueActivityController Corner => CatRescueActivityController.Instance!;

    private static Starbrave Hero => Starbrave.Instance!;

    private static Boulder Boulder => Corner.Boulder;

    private static Cat Cat => Corner.Cat;

    /// <summary>
    /// Stays null until HasClicked is true, even if a peg is already set on the agent, so waiting
    /// for a seat here means waiting until he has snapped onto it.
    /// </summary>
    private static SnapPeg? HeroSeat => Hero.DragAndConnectAgent.HasClicked ? Hero.DragAndConnectAgent.AttachedPeg : null;

    private Camera Camera => Here.FindAll<CameraDemo>().Single().Get<Camera>()!;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void A_boulder_from_as_high_as_the_cat_flings_him_up_to_it(int branch)
    {
        SnapPeg perch = Corner.catSitPegs[branch];
        Cat.DragAndConnectAgent.AttachToPeg(perch);
        // He sits on the cat's side of the seesaw and the boulder falls on the other. For a perch
        // at X = -2 he takes the left peg, and Sit returns the right one as the target.
        SnapPeg other = Sit(perch.Transform.Position.X < 0 ? Corner.Seesaw.LeftPeg : Corner.Seesaw.RightPeg);

        DropBoulder(other, perch.Transform.Position.Y + 0.5f);
        // The three waits follow the cat through one rescue: he catches it, lets go of it, and it
        // climbs back to a perch. Checking only the last would pass at once, since it starts on a
        // perch.
        Assert.True(Happens(() => Cat.Holder == Hero, within: 3));
        Assert.True(Happens(() => Cat.Holder == null, within: 10));
        Assert.True(Happens(() => Cat.IsOnPerch, within: 15));
    }

    [Fact]
    public void A_boulder_let_go_beside_the_cat_in_the_picture_is_right()
    {
        foreach (SnapPeg perch in Corner.catSitPegs)
        {
            Cat.DragAndConnectAgent.AttachToPeg(perch);
            SnapPeg other = Sit(perch.Transform.Position.X < 0 ? Corner.Seesaw.LeftPeg : Corner.Seesaw.RightPeg);
            // Height is compared in the picture, not in the world: the boulder is let go at the
            // seat's X and the cat's Y on the screen. The half unit aims a little above the cat's
            // own position.
            float catsHeight = Camera.WorldToViewport(Cat.Transform.Position + 0.5f * Vector3.UnitY).Y;
            Finger.Drag(Boulder.SceneObject, Spot.Viewport(Camera.WorldToViewport(other.Transform.Position).X, catsHeight), 0.8f);
            Assert.True(Happens(() => Cat.Holder == Hero, within: 3), $"{perch.Transform.Position}");
            // Waiting for the boulder to lie still as well keeps its last roll from disturbing the
            // next perch's turn.
            Assert.True(Happens(() => Cat.IsOnPerch && Boulder.Velocity == Vector3.Zero, within: 20));
        }
    }

    [Fact]
    public void The_cat_is_saved_again_and_again_and_sits_higher_each_time()
    {
        List<float> heights = [];
        for (int round = 0; round < 6; round++)
        {
            heights.Add(Cat.Transform.Position.Y);
            Save();
        }

        // The six heights are compared in pairs: the higher of one pair must stay below the lower
        // of the next. Heights 2.5, 2, 3.5, 3, 4.5, 4 would pass, as the order within a pair is
        // free.
        Assert.True(heights[..2].Max() < heights[2..4].Min() && heights[2..4].Max() < heights[4..].Min(), string.Join(' ', heights));
        Assert.True(Corner.Crowd.Count > 1);
    }

    /// <summary>She plays something else with him, however long the cat waits.</summary>
    [Fact]
    public void Who_brings_the_hero_elsewhere_again_and_again_keeps_him_there()
    {
        for (int times = 0; times < 15; times++)
        {
            // The target alternates between two places, so that he is really moved in each round
            // and not dropped where he already stands.
            Finger.Drag(Hero.SceneObject, Spot.Viewport(times % 2 == 0 ? 0.15f : 0.25f, 0.2f), 0.8f).Wait(4);
            Assert.InRange(Hero.Transform.Position.X, -6, -3);
        }
    }

    /// <summary>The child goes away with the job half done, and comes back much later.</summary>
    [Theory]
    [InlineData("sits")]
    [InlineData("has the boulder")]
    [InlineData("sits with the boulder")]
    [InlineData("flies")]
    [InlineData("has the cat")]
    public void It_goes_on_after_a_long_break(string hero)
    {
        // The case's text is read by its beginning and its end. "sits with the boulder" matches
        // here and in the next block, "flies" only here, and "has the boulder" only there.
        if (hero.StartsWith("sits", StringComparison.Ordinal) || hero == "flies")
        {
            SnapPeg other = Sit(Corner.Seesaw.RightPeg);
            if (hero == "flies")
            {
                Boulder.JumpOnPeg(other, 0.6f);
                // The break must begin while he is in the air, otherwise the case would test a
                // hero who still sits.
                Assert.True(Happens(() => Hero.IsInAir, within: 2));
            }
        }

        if (hero.EndsWith("boulder", StringComparison.Ordinal) || hero.EndsWith("cat", StringComparison.Ordinal))
        {
            Hero.HoldItem(hero.EndsWith("cat", StringComparison.Ordinal) ? Cat.SceneObject : Boulder.SceneObject);
        }

        Stage.Run(LongBreak);
        Assert.False(Hero.IsInAir);
        // Save only waits while somebody holds the cat, so the tap that sends him home with it has
        // to be given here.
        if (Cat.Holder == Hero)
        {
            Finger.Tap(Hero.SceneObject);
        }

        Save();
    }

    [Fact]
    public void Left_alone_he_asks_for_help_in_two_ways_by_turns_wherever_he_looks()
    {
        // Until then he waves.
        Stage.Run(4);
        foreach (string gesture in (string[])["Attract attention", "Impatient 3", "Attract attention"])
        {
            // Turned towards +Z before each call, he must show the gesture whichever way he faced
            // after the last one.
            Hero.TurnTo(Hero.Transform.Position + Vector3.UnitZ);
            Stage.Run(1.5f);
            // Calling the time-out by hand makes the turns come one by one, without waiting for
            // his patience to run out.
            Corner.HandleHeroTimeOut(Hero);
            // The gesture may play on any layer of the animator, so they are searched one after
            // the other until one is in a state of that name.
            Assert.True(Happens(() =>
                Enumerable.Range(0, Hero.Animator.LayerCount)
                    .Any(layer => Hero.Animator.CurrentState(layer).Name == gesture), within: 2), gesture);
            Stage.Run(3);
        }
    }

    [Fact]
    public void He_carries_the_boulder_onto_the_seesaw_and_lets_it_hop()
    {
        // Three taps make the whole attempt: on the boulder to pick it up, on the hero to sit down
        // with it, and on the boulder again to make it hop across and fling him.
        Finger.Tap(Boulder.SceneObject);
        Assert.True(Happens(() => Hero.ItemHoldPeg.AttachedObject == Boulder.SceneObject, within: 8));
        Finger.Tap(Hero.SceneObject);
        Assert.True(Happens(() => Corner.Seesaw.Has(HeroSeat), within: 8));
        Stage.Run(0.5f);
        Finger.Tap(Boulder.SceneObject);
        Assert.True(Happens(() => Hero.IsInAir, within: 2));
        Assert.True(Happens(() => !Hero.IsInAir, within: 4));
        Assert.Equal(0, Hero.Transform.Position.Y, 0.1f);
    }

    [Fact]
    public void A_boulder_that_finds_its_seat_taken_falls_beside_the_seesaw()
    {
        SnapPeg other = Sit(Corner.Seesaw.LeftPeg);
        Hero.HoldItem(Cat.SceneObject);
        DropBoulder(Corner.Seesaw.Opposite(other), 4);
        Assert.True(Happens(() => Boulder.Velocity == Vector3.Zero, within: 5));
        // The boulder's position is its centre, so a height equal to its radius means that it
        // touches the ground and does not rest on a seat.
        Assert.Equal(Boulder.radius, Boulder.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void Dropped_above_the_seesaw_he_lands_on_a_seat()
    {
        Vector3 seat = Camera.WorldToViewport(Corner.Seesaw.RightPeg.Transform.Position);
        Finger.Drag(Hero.SceneObject, Spot.Viewport(seat.X, seat.Y + 0.4f), 0.8f);
        Assert.True(Happens(() => HeroSeat == Corner.Seesaw.RightPeg, within: 2));
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.6f)]
    [InlineData(1)]
    public void Caught_in_mid_air_by_a_finger_he_comes_down_again(float seconds)
    {
        SnapPeg other = Sit(Corner.Seesaw.LeftPeg);
        Boulder.JumpOnPeg(other, 0.85f);
        Assert.True(Happens(() => Hero.IsInAir, within: 2));
        // The three durations catch him at different moments of the same flight.
        Stage.Run(seconds);
        Finger.Drag(Hero.SceneObject, Spot.Viewport(0.8f, 0.7f), 0.3f);
        // Both conditions are needed: he must have stopped flying, and he must stand on the ground
        // rather than hang somewhere above it.
        Assert.True(Happens(() => !Hero.IsInAir && Hero.Transform.Position.Y < 0.1f, within: 3));
    }

    [Fact]
    public void Called_away_with_the_cat_he_brings_it_back_at_a_tap()
    {
        Hero.HoldItem(Cat.SceneObject);
        Hero.GoToDestination(StreetPlan.CarService.At(0, -2.5f));
        // Waiting for his activity to change, not just for some distance, proves that the other
        // corner has taken him over before he is sent back.
        Assert.True(Happens(() => Hero.CurrentActivity != Corner, within: 20));
        Hero.GoToDestination(StreetPlan.CatRescue.At(-5, -2.5f));
        Assert.True(Happens(() => Hero.CurrentActivity == Corner, within: 20));
        Finger.Tap(Hero.SceneObject);
        Assert.True(Happens(() => Cat.IsOnPerch, within: 40));
    }

    [Fact]
    public void The_cat_climbs_in_steps_it_can_reach()
    {
        foreach (SnapPeg perch in Corner.catSitPegs)
        {
            Cat.FindPegPath(perch, out List<SnapPeg> path);
            Assert.Same(perch, path[^1]);
            Assert.True(path[0].Transform.Position.Y < 2, perch.SceneObject.Name);
            // Pairs each peg with its successor, so three pegs give two steps. Each step must rise
            // by more than 0.2 and stay within the cat's reach sideways. A path of one peg has no
            // steps, and then only the checks on its ends count.
            Assert.All(path.Zip(path.Skip(1)), step =>
            {
                Vector3 way = step.Second.Transform.Position - step.First.Transform.Position;
                Assert.True(way.Y > 0.2f && MathF.Abs(way.X) < Cat.maxJumpDist);
            });
        }
    }

    [Fact]
    public void The_cat_jumps_over_the_hero_when_he_stands_in_its_way()
    {
        SnapPeg perch = Corner.catSitPegs[0];
        Cat.FindPegPath(perch, out List<SnapPeg> path);
        Vector3 foot = path[0].Transform.Position with { Y = 0 };
        Cat.DragAndConnectAgent.RemoveFromPeg();
        // The cat starts 3 units left of the tree's foot and the hero stands at 1.5, exactly half
        // way, so the run leads through him.
        Cat.Transform.Position = foot + new Vector3(-3, 0, 0);
        Hero.StopAICorouines();
        Hero.Transform.Position = foot + new Vector3(-1.5f, 0, 0);

        Cat.RunToTree(perch);
        // The jump shows as a moment when the cat is within half a unit of the top of his head.
        Assert.True(Happens(() =>
            Vector3.Distance(Cat.Transform.Position, Hero.Transform.Position + Vector3.UnitY * Corner.HeadHeight) < 0.5f, within: 2));
        Assert.True(Happens(() => Cat.DragAndConnectAgent.AttachedPeg == perch, within: 10));
    }

    [Fact]
    public void A_cat_that_is_pulled_holds_on()
    {
        Finger.Drag(Cat.SceneObject, Spot.Viewport(0.5f, 0.2f), 0.3f);
        Assert.True(Cat.IsOnPerch);

        Hero.HoldItem(Cat.SceneObject);
        Stage.Run(0.5f);
        // The finger stays down, because IsDragged is to be read during the pull. Pulling the cat
        // in his arms must move him along with it.
        Finger.Down(Cat.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.6f), 0.3f);
        Assert.True(Hero.IsDragged);
    }

    [Fact]
    public void People_watch_until_he_has_left_the_seesaw_for_long()
    {
        Sit(Corner.Seesaw.LeftPeg);
        Stage.Run(60);
        // The onlooker is remembered before the hero leaves, since the crowd may have lost him by
        // the time it is checked.
        Civilian first = Corner.Crowd.Keys.First();
        Hero.GoToDestination(Corner.ReturnPoint.Position);
        Assert.True(Happens(() => first.CurrentActivity != Corner, within: 90));
        Assert.DoesNotContain(first, Corner.Crowd.Keys);
    }

    [Fact]
    public void Who_has_seen_enough_leaves_in_the_middle_of_the_general_sigh()
    {
        Civilian[] crowd = [.. Enumerable.Range(0, 3).Select(static _ => Corner.SpawnNewCivilian())];
        Corner.Crowd[crowd[0]].JumpAttemptsWatched = 6;
        Corner.FailedAttempt(Vector2.One, boulderDropHeight: 1);
        Stage.Run(1);
        // Compares the order too: the other two must remain as they came, with nobody lost or
        // added when the first one drops out.
        Assert.Equal(crowd[1..], Corner.Crowd.Keys);
    }

    /// <summary>A tap sends him onto the seesaw. Then the boulder falls from where the cat sits.</summary>
    private void Save()
    {
        // TryOn acts at each poll, so a failed fling is simply tried again until he has the cat or
        // 120 seconds are over.
        Assert.True(Happens(TryOn, within: 120), $"{Cat.Transform.Position}");
        Assert.True(Happens(() => Cat.IsOnPerch, within: 30));
        Stage.Run(3);

        bool TryOn()
        {
            // With the cat free, a seated hero gets the boulder and one who is not seated gets a
            // tap. While anybody holds the cat, nothing is done and the poll just looks again.
            if (Cat.Holder == null && HeroSeat is { } seat)
            {
                DropBoulder(Corner.Seesaw.Opposite(seat), Cat.Transform.Position.Y + 0.5f);
                Stage.Run(2.5f);
            }
            else if (Cat.Holder == null)
            {
                Finger.Tap(Hero.SceneObject).Wait(2.5f);
            }

            return Cat.Holder == Hero;
        }
    }

    /// <returns>The other seat.</returns>
    private SnapPeg Sit(SnapPeg seat)
    {
        Hero.JumpOnPeg(seat);
        Assert.True(Happens(() => HeroSeat == seat, within: 2));
        // Lets the seesaw come to rest under him before anything falls on the other side.
        Stage.Run(1.2f);
        return Corner.Seesaw.Opposite(seat);
    }

    /// <param name="height">From where its foot falls.</param>
    private void DropBoulder(SnapPeg seat, float height)
    {
        // The radius is added because the position is the centre: a height of 4 and a radius of
        // 0.5 put it at 4.5. Z is taken from the plane in which the boulder is dragged, so that
        // the screen point leads back to this same place.
        Vector3 place = new(seat.Transform.Position.X, height + Boulder.radius, Boulder.ConnectivityAgent.dragPlanePoint.Z);
        Vector3 seen = Camera.WorldToViewport(place);
        Finger.Drag(Boulder.SceneObject, Spot.Viewport(seen.X, seen.Y), 1);
    }
}
