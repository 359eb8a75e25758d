/*
 * Plays dragging, seating and freeing of actors with one or two simulated fingers, and checks
 * which peg holds whom and who owns him afterwards. A test places actors and seats, steps the
 * stage so that they start, then moves a finger or calls Put, Offer or PegActor directly.
 * Positions are compared on the screen: an actor hangs from the finger by his "drag" place, so
 * HeadOver turns a seat into the finger position that brings the body over it. Director plays
 * another activity that wants an actor, and Walk lets a test decide how a way to a seat ends.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Seats;
using R3;

namespace Bravonauts.Tests.Handling;

public sealed class SeatTests : HandlingTest
{
    [Fact]
    public void A_dragged_actor_snaps_onto_a_free_seat_and_comes_off_with_the_fourth_move_away()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        MonoActor twirlo = AddActor("Twirlo", new Vector3(-3, 0, 0));
        // The pegs are 0.1 apart, so both are in reach and he must settle on one of them and not
        // flicker between the two.
        ComposablePeggedActivity seats = AddSeats(null, new Vector3(4, 2, 0), new Vector3(4.1f, 2, 0));
        var events = new List<string>();
        Stage.Step();
        seats.Actors.Subscribe(actor => events.Add("+" + actor.Name));
        seats.LostActor.Subscribe(actor => events.Add("-" + actor.Name));

        Finger.Down(kippo).MoveTo(HeadOver(seats.snapPegs[0]), 0.5f);
        Assert.Same(kippo, seats.snapPegs[0].PeggedActors.Value);
        // Snapping ends the drag although the finger is still down.
        Assert.False(kippo.Has(Dragged));

        // The finger goes on and comes back: who sits stays seated.
        Finger.MoveTo(HeadOver(seats.snapPegs[0]) + new Vector2(30, 30), 0.1f);
        Assert.Same(kippo, seats.snapPegs[0].PeggedActors.Value);

        Vector2 far = HeadOver(seats.snapPegs[0]) + new Vector2(0, 150);
        Finger.MoveTo(far);
        // The move to far was the first one away. He must still sit before moves two, three and
        // four, and the peg is empty after the fourth.
        for (int move = 2; move <= 4; move++)
        {
            Assert.Same(kippo, seats.snapPegs[0].PeggedActors.Value);
            Finger.MoveTo(far + new Vector2(0, move));
        }

        Assert.Null(seats.snapPegs[0].PeggedActors.Value);
        Finger.MoveTo(far + new Vector2(0, 20), 0.1f);
        Assert.True(kippo.Has(Dragged));
        // Once torn off he hangs from the finger again, to within half a pixel.
        Assert.True(Vector2.Distance(OnScreen(kippo.Place("drag")), Finger.Position) < 0.5f);
        Finger.Up();
        // One arrival and one departure: the small move away and back in between must not show up
        // as losing and regaining him.
        Assert.Equal(["+Kippo", "-Kippo"], events);
        Assert.Equal(nameof(IdleActivity), OwnerOf(twirlo));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_two_fingers_pull_only_the_one_that_has_him_leads_to_a_seat(bool allowDragAway)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        ComposablePeggedActivity seats = AddSeats(seats => seats.allowDragAway = allowDragAway, new Vector3(4, 2, 0));
        var other = new Finger(Stage, 1);
        Stage.Step();

        Finger.Down(kippo).MoveTo(Spot.Viewport(0.3f, 0.8f));
        // The second finger also presses on him and goes to the seat, but the first has him, so he
        // neither follows it nor sits down. Lifting it must not end the first one's drag either.
        other.Down(kippo).MoveTo(HeadOver(seats.snapPegs[0]), 0.5f).Wait(0.3f);
        Assert.True(kippo.Has(Dragged));
        other.Up();
        Stage.Run(0.1f);
        Assert.True(kippo.Has(Dragged));

        Finger.MoveTo(HeadOver(seats.snapPegs[0]), 0.5f).Wait(0.3f).Up();
        Stage.Run(0.1f);
        Assert.Same(kippo, seats.snapPegs[0].PeggedActors.Value);
    }

    [Fact]
    public void Who_is_seated_by_one_finger_is_not_torn_off_by_another_that_pulled_all_along()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        MonoSnapPeg seat = AddSeats(null, new Vector3(4, 2, 0)).snapPegs[0];
        var other = new Finger(Stage, 1);
        Stage.Step();

        // The order matters: the first finger takes him before the second presses, so the second
        // pulls without having him.
        Finger.Down(kippo).MoveTo(Spot.Viewport(0.4f, 0.8f));
        other.Down(kippo).MoveTo(Spot.Viewport(0.3f, 0.8f));
        Finger.MoveTo(HeadOver(seat), 0.5f);
        other.MoveTo(Spot.Viewport(0.2f, 0.6f), 0.5f);
        Assert.Same(kippo, seat.PeggedActors.Value);

        // Whoever takes hold of him now may have him, though the first finger still rests there.
        other.Up();
        other.Down(kippo).MoveTo(Spot.Viewport(0.2f, 0.6f), 0.5f);
        Assert.True(kippo.Has(Dragged));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_sits_on_a_seat_that_ends_is_free_for_the_next(bool endsWithAll)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        ComposablePeggedActivity seats = AddSeats(null, new Vector3(4, 2, 0));
        Stage.Step();
        seats.Put(kippo, seats.snapPegs[0]);
        // A seated actor hangs below the peg in the transform tree, so destroying the peg would
        // take him along unless he is released first.
        Assert.True(kippo.Transform.IsBelow(seats.snapPegs[0].Transform));
        seats.snapPegs[0].SceneObject.Destroy();
        // Destroying the whole activity in the same frame leaves it no later step in which to
        // clean up after the lost peg.
        if (endsWithAll)
        {
            seats.SceneObject.Destroy();
        }

        Stage.Run(1);
        Assert.Equal(nameof(IdleActivity), OwnerOf(kippo));

        ComposablePeggedActivity others = AddSeats(null, new Vector3(-2, 1, 0));
        Stage.Step();
        others.Put(kippo, others.snapPegs[0]);
        Assert.Same(kippo, others.snapPegs[0].PeggedActors.Value);
    }

    [Fact]
    public void Whoever_put_somebody_on_a_seat_gives_him_back_when_it_ends()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        MonoSnapPeg seat = AddSeats(null, new Vector3(4, 2, 0)).snapPegs[0];
        Stage.Step();
        Casting.TryCast(kippo, new Director(), UrgencyLevel.Normal, true);
        // The peg is filled directly, past Put and Offer, while Director owns him. The end of the
        // seat must still leave him alive and idle.
        seat.PegActor(kippo, "base", true);
        seat.SceneObject.Destroy();
        Stage.Run(1);
        Assert.Equal((true, nameof(IdleActivity)), (kippo.Exists(), OwnerOf(kippo)));
    }

    [Theory]
    [InlineData(0.4f, true)]
    [InlineData(0.6f, true)]
    [InlineData(1, true)]
    [InlineData(1.5f, false)]
    public void Who_is_let_go_before_a_seat_sits_down_whatever_part_of_the_body_covers_it(float seatAboveFeet, bool sits)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        ComposablePeggedActivity seats = AddSeats(seats => seats.allowDragAway = false, new Vector3(4, 4, 2));
        Stage.Step();
        Vector2 seat = OnScreen(seats.snapPegs[0].Transform.Position);
        Vector2 head = OnScreen(kippo.Place("drag"));
        // seatAboveFeet is the part of the body height at which the seat lies, and the finger
        // holds the head. At 1 the finger goes right to the seat; at 0.4 it goes 0.6 of a body
        // height above it. At 1.5 the head ends half a height below the seat, the body no longer
        // covers it and he stays off.
        Finger.Drag(kippo, seat + new Vector2(0, (1 - seatAboveFeet) * (head.Y - OnScreen(kippo.Place()).Y)), 0.3f);
        Stage.Run(0.1f);
        Assert.Same(sits ? kippo : null, seats.snapPegs[0].PeggedActors.Value);
    }

    [Theory]
    [InlineData(0, -0.3f)]
    [InlineData(1, 0)]
    [InlineData(2, -0.3f)]
    [InlineData(3, 0.3f)]
    public void Of_seats_side_by_side_the_one_over_which_he_is_let_go_gets_him_also_if_others_are_on_the_way(int seat, float aside)
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(-4, 0, 0));
        ComposablePeggedActivity bench = AddSeats(seats => seats.allowDragAway = false, new Vector3(-1, 2, 0), new Vector3(0, 2, 0));
        ComposablePeggedActivity other = AddSeats(seats => seats.allowDragAway = false, new Vector3(1, 2, 0.5f), new Vector3(2, 2, 0.5f));
        Stage.Step();
        // Numbers run through both benches: 0 and 1 are on the first, 2 and 3 on the second, which
        // stands 0.5 further along z. Coming from x = -4 he crosses 0, 1 and 2 on his way to 3.
        MonoSnapPeg meant = bench.snapPegs.Concat(other.snapPegs).ElementAt(seat);
        // The shift is in pixels: -0.3 lets him go 30 pixels left of the seat, towards its
        // neighbour, and the meant seat must still win.
        Finger.Drag(kippo, HeadOver(meant) + new Vector2(aside * 100, 0), 1.5f);
        Stage.Run(0.2f);
        Assert.Same(kippo, meant.PeggedActors.Value);
    }

    [Theory]
    [InlineData(0, 1.6f, 0)]
    [InlineData(1, 1.6f, 0)]
    [InlineData(0, 0, 0.9f)]
    [InlineData(1, 0, 0.9f)]
    public void Of_two_chairs_near_each_other_none_catches_who_is_on_his_way_to_the_other(int chair, float right, float up)
    {
        MonoActor kippo = AddActor("Kippo", new Vector3(-4, 0, 0));
        // Each chair is an activity of its own, so neither knows about the other's peg. They stand
        // 1.6 apart sideways or 0.9 apart in height.
        MonoSnapPeg[] chairs = [.. new[] { Vector3.Zero, new Vector3(right, up, 0) }
            .Select(place => AddSeats(seats => seats.allowDragAway = false, new Vector3(0, 2, 0) + place).snapPegs[0])];
        Stage.Step();
        // In the stacked case, aiming 0.9 above the lower chair at height 2 puts the finger at
        // 2.9, exactly on the upper chair, and the lower one must still get him.
        Finger.Drag(kippo, OnScreen(chairs[chair].Transform.Position + new Vector3(0, 0.9f, 0)), 2);
        Stage.Run(0.2f);
        Assert.Same(kippo, chairs[chair].PeggedActors.Value);
    }

    [Fact]
    public void Whoever_is_offered_takes_the_first_free_seat_and_a_director_gets_it_back()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        MonoActor twirlo = AddActor("Twirlo", new Vector3(-3, 0, 0));
        ComposablePeggedActivity seats = AddSeats(null, new Vector3(4, 2, 0));
        OfferToPeggedActivityQuest quest = PlaySet.Create("Quest").Add<OfferToPeggedActivityQuest>(quest => quest.peggedActivity = seats);
        Stage.Step();

        Assert.True(quest.CanPerform(kippo, IdleActivity));
        Assert.True(seats.Offer(kippo));
        // The quest follows the state of the seats: with the single peg taken, it cannot be
        // performed and a further offer fails.
        Assert.False(quest.CanPerform(twirlo, IdleActivity));
        Assert.False(seats.Offer(twirlo));
        var barred = new Director(Dragging);
        // What frees him from the seat is the director trait shown by the new owner: without it
        // high urgency fails, with it low urgency is enough.
        Assert.False(Casting.TryCast(kippo, barred, UrgencyLevel.High, true).Result);
        Assert.True(Casting.TryCast(kippo, new Director(Dragging, seats.directorTrait!), UrgencyLevel.Low, true).Result);
        Assert.True(seats.HasFreePeg());

        seats.Offer(twirlo);
        // Kippo belongs to the director by now, so the seats have nothing to free and say so.
        Assert.False(seats.OfferToFree(kippo));
        Assert.True(seats.OfferToFree(twirlo));
        Assert.Equal((nameof(IdleActivity), true), (OwnerOf(twirlo), seats.HasFreePeg()));
    }

    [Theory]
    [InlineData("arrives", "Seats")]
    [InlineData("gives up", "Idle")]
    [InlineData("vanishes", "Idle")]
    [InlineData("is late", "Idle")]
    public void A_tap_sends_the_nearest_hero_before_nearer_others_and_nobody_is_left_on_the_way(string walkerWho, string end)
    {
        var hero = new Trait { Name = "Hero" };
        MonoActor civilian = AddActor("Civilian", new Vector3(3, 0, 0));
        // Measured from the seat at x = 4, Civilian is 1 away, Near 2 and Far 6. Civilian is
        // nearer but no hero, and the bell stands closest to Far, so choosing Near shows that the
        // distance to the seat counts.
        MonoActor near = AddActor("Near", new Vector3(2, 0, 0), hero);
        AddActor("Far", new Vector3(-2, 0, 0), hero);
        Walk walk = near.SceneObject.Add<Walk>();
        SceneObject bell = PlaySet.Create("Bell", new Vector3(-5, 3, 0));
        bell.Add<BoxCollider>();
        ComposablePeggedActivity seats = AddSeats(
            seats =>
            {
                (seats.goToOnTap, seats.heroTrait) = (true, hero);
                seats.tappedObjectPegMappings.Add(new TappedObjectPegMapping
                {
                    tappedObject = bell.Add<TouchInputComponent>(),
                    targetSnapPegs = seats.snapPegs
                });
            },
            new Vector3(4, 0, 0));
        Stage.Step();

        Finger.Tap(bell);
        Assert.Equal(nameof(ComposablePeggedActivity), OwnerOf(near));
        switch (walkerWho)
        {
            case "arrives":
                walk.Answer.OnNext(true);
                break;
            case "gives up":
                walk.Answer.OnNext(false);
                break;
            case "vanishes":
                // The way ends without any answer, which has to count like giving up, or he would
                // stay owned by the seats for good.
                walk.Answer.OnCompleted();
                break;
            default:
                // Somebody else takes the single peg while Near is still walking, and his walk
                // never answers; he must be let go all the same.
                seats.snapPegs[0].PegActor(civilian, "base", true);
                break;
        }

        Assert.Equal(end == "Seats" ? nameof(ComposablePeggedActivity) : nameof(IdleActivity), OwnerOf(near));
        Assert.Equal(end == "Seats", seats.snapPegs[0].PeggedActors.Value == near);
    }

    /// <summary>
    /// The point lies 1.6 above the peg in the world and is then projected, so the pixel offset
    /// depends on where the seat stands.
    /// </summary>
    private Vector2 HeadOver(MonoSnapPeg seat) => OnScreen(seat.Transform.Position + new Vector3(0, 1.6f, 0));

    private sealed class Director(params Trait[] traits) : IActivity, ITraitQueryable
    {
        private readonly ActivityTraits shown = new() { traits = [.. traits] };

        /// <summary>
        /// Agrees to every request whatever the urgency, so a refused cast in these tests comes
        /// from the other side.
        /// </summary>
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);

        public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => shown.GetTrait(trait);
    }
}
