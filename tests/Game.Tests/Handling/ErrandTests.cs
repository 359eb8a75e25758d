/*
 * Plays short scenes in which actors are sent walking, put back where they belong or lined up in a
 * queue, and checks where they go and which activity owns them. Each test sets up its objects on
 * the play-set, lets time pass through Finger or Stage, then reads the Goals of an actor's Walk,
 * its place or its owner. Where somebody walks, the test plays the part of the journey by pushing
 * into Answer of that Walk, so it decides when and how the walk ends. Build adds an area service
 * to the scene that HandlingTest provides.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Handling;
using Bravonauts.InView;
using Bravonauts.Seats;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Handling;

public sealed class ErrandTests : HandlingTest
{
    private readonly Trait hero = new() { Name = "Hero" };

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_touch_on_the_floor_sends_the_nearest_and_a_sliding_finger_leads_it(bool arrives)
    {
        MonoActor far = AddWalker("Far", new Vector3(-4, 0, 0), hero);
        MonoActor near = AddWalker("Near", new Vector3(3, 0, 0), hero);
        // Stands closest to the tap at x = 1 but lacks the hero trait, so it must be passed over.
        // Among the heroes, Near is 2 away along x and Far 5.
        AddWalker("Nearest", new Vector3(1, 0, 0));
        SceneObject floor = PlaySet.Create("Carpet");
        SceneObject hand = PlaySet.Create("Hand");
        hand.Add<WalkHeroesOnFloortTapActivity>(walk =>
        {
            (walk.touchInput, walk.inAirTrait) = (floor, InAir);
            // The top of the box lies at 0.05 + 0.1 / 2 = 0.1, which is why the finger aims at y =
            // 0.1 below.
            walk.floorCollider = floor.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.05f, -2), new Vector3(40, 0.1f, 2)));
            walk.walkOnTapStrategy = hand.Add<FilterTraitVisibleActorsWalkOnTapStrategy>(strategy => strategy.mustHaveTraits.Add(hero));
            floor.Add<TouchInputComponent>();
        });
        Stage.Step();

        // The finger slides on to x = -4, right in front of Far, without being lifted. Near must
        // stay the one who walks, and its goals must follow the finger from first to last.
        Finger.Down(OnScreen(new Vector3(1, 0.1f, -2))).MoveTo(OnScreen(new Vector3(-4, 0.1f, -2)), 0.3f);

        List<Vector3> goals = near.Get<Walk>()!.Goals;
        Assert.Equal((nameof(WalkHeroesOnFloortTapActivity), nameof(IdleActivity)), (OwnerOf(near), OwnerOf(far)));
        Assert.True((goals[0] - new Vector3(1, 0.1f, -2)).Length() < 0.05f);
        Assert.True((goals[^1] - new Vector3(-4, 0.1f, -2)).Length() < 0.05f);
        // A walk that fails has to free the actor just as one that arrives does, hence both
        // values.
        near.Get<Walk>()!.Answer.OnNext(arrives);
        Assert.Equal(nameof(IdleActivity), OwnerOf(near));
    }

    [Fact]
    public void Who_stands_idle_behind_a_wall_comes_back_into_view()
    {
        MonoActor hidden = AddWalker("Hidden", new Vector3(8, 0, 0));
        MonoActor seen = AddWalker("Seen", Vector3.Zero);
        SceneObject area = PlaySet.Create("Behind");
        area.Layer = Layers.IgnoreRays;
        Transform door = PlaySet.Create("Door", new Vector3(5, 0, 0)).Transform;
        PlaySet.Create("Caller").Add<BackToVisibleActivity>(back =>
        {
            (back.idleTrait, back.goToPoints) = (Idle, [PlaySet.Create("Far door").Transform, door]);
            // The box reaches from x = 7 to 9, so Hidden at 8 is inside it and Seen at 0 is not.
            back.hiddenArea = area.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(8, 1, 0), new Vector3(2, 4, 4)));
        });

        // Nothing may happen after 1.8 seconds, but the walk must have begun after 2.2, so the
        // activity's patience has to end between the two.
        Finger.Wait(1.8f);
        Assert.Empty(hidden.Get<Walk>()!.Goals);
        Finger.Wait(0.4f);
        // The door comes second in goToPoints, so the choice must not simply follow the order of
        // the list.
        Assert.Equal([door.Position], hidden.Get<Walk>()!.Goals);
        // Here the walk completes without giving any value, and that too must hand the actor back.
        hidden.Get<Walk>()!.Answer.OnCompleted();
        Assert.Equal(nameof(IdleActivity), OwnerOf(hidden));
        Assert.Empty(seen.Get<Walk>()!.Goals);
    }

    [Fact]
    public void Who_is_out_of_the_picture_walks_in_from_its_edge()
    {
        MonoActor lost = AddWalker("Lost", new Vector3(60, 0, 0), hero);
        SceneObject caller = PlaySet.Create("Caller");
        caller.Add<TraitBasedActorSource>(source => source.mustHaveTraits.Add(hero));
        caller.Add<BackToScreenActivity>(back => back.mustHaveAllActivityTraits.Add(Dragging));

        Finger.Wait(3.5f);
        // From x = 60 the actor is first moved to just outside the picture, at 1.1 of its width,
        // and walks from there to the middle at 0.5.
        Assert.Equal(1.1f, Camera.WorldToViewport(lost.Place()).X, 0.01f);
        Assert.Equal(0.5f, Camera.WorldToViewport(lost.Get<Walk>()!.Goals[^1]).X, 0.01f);
        // On its way in, the actor is not given up even for high urgency.
        Assert.False(Casting.TryCast(lost, IdleActivity, UrgencyLevel.High, true).Result);
        lost.Get<Walk>()!.Answer.OnNext(true);
        Assert.Equal(nameof(IdleActivity), OwnerOf(lost));
    }

    /// <summary>
    /// Homes lie at 0 and 40, and the garden is around 40. From 60 the stray is put at 40; at 2 it
    /// is outside the garden as well, but in the picture, so it stays.
    /// </summary>
    [Theory]
    [InlineData(60, 40)]
    [InlineData(2, 2)]
    public void Who_has_left_home_unseen_is_put_back_where_nobody_looks(float place, float expected)
    {
        MonoActor stray = AddActor("Stray", new Vector3(place, 0, 0));
        Stage.Step();
        Transform[] homes = [.. new[] { 0f, 40f }.Select(x =>
        {
            return PlaySet.Create("Home", new Vector3(x, 0, 0)).Transform;
        })];
        MonoArea garden = PlaySet.Create("Garden")
            .Add<MonoArea>(area => area.areaCollider = area.SceneObject.Add<BoxCollider>(box => box.Center = new Vector3(40, 0, 0)));
        PlaySet.Create("Caller").Add<BackToAreaActivity>(back =>
            back.areaMappings.Add(new ActorToHomeAreaMapping { area = garden, actors = [stray], homePoints = [.. homes] }));

        Finger.Wait(0.7f);
        Assert.Equal(expected, stray.Place().X, 0.02f);
        Assert.Equal(nameof(IdleActivity), OwnerOf(stray));
    }

    [Theory]
    [InlineData(ReturnActorToBounds.ReturnTo.Bounds, nameof(IdleActivity))]
    [InlineData(ReturnActorToBounds.ReturnTo.Peg, nameof(Taker))]
    public void Who_has_left_the_zone_and_the_picture_comes_back(ReturnActorToBounds.ReturnTo way, string owner)
    {
        MonoActor stray = AddActor("Stray", new Vector3(2, 0, 0));
        SceneObject seat = PlaySet.Create("Seat");
        seat.Add<Taker>();
        BoxCollider garden = PlaySet.Create("Garden").Add<BoxCollider>(box => box.Size = Vector3.One);
        PlaySet.Create("Caller")
            .Add<ReturnActorToBounds>(back =>
            {
                back.returnTo = way;
                back.zone = garden;
                back.peg = seat.Add<MonoSnapPeg>();
                back.offerableActivity = seat;
            });
        Finger.Wait(0.1f);
        // At 2 the stray is outside the zone, which ends at 0.5, but still in the picture. Both
        // conditions must hold before it is brought back.
        Assert.Equal(2, stray.Place().X);

        stray.Transform.Position = new Vector3(60, 0, 0);
        Finger.Wait(1);
        Assert.InRange(stray.Place().X, -0.5f, 0.5f);
        // In the Peg case the seat's Taker is offered the actor and borrows it, so it ends up with
        // a new owner instead of idle.
        Assert.Equal(owner, OwnerOf(stray));
    }

    [Fact]
    public void A_queue_fills_its_places_and_moves_up()
    {
        MonoActor[] patrons = [.. new[] { 1, 2, 3 }.Select(x => AddWalker("Patron" + x, new Vector3(x, 0, 0)))];
        ActorQueue queue = PlaySet.Create("Queue").Add<ActorQueue>(queue =>
        {
            // The queue plays Glow on its members, which lets IsInQueue read membership from
            // whether Glow is active.
            queue.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Do(nameof(Glow)));
            // The places are at 0 and -1: two places for three patrons.
            queue.spots.AddRange(new[] { 0, 1 }.Select(x =>
            {
                Transform spot = PlaySet.Create("Spot", new Vector3(-x, 0, 0)).Transform;
                return new QueueSpot { transform = spot };
            }));
        });
        var dumped = new List<IActor>();
        queue.Dumped.Subscribe(dumped.Add);
        Stage.Step();

        Assert.All(patrons, patron => Assert.True(queue.AddActor(patron)));
        patrons[0].Get<Walk>()!.Answer.OnNext(true);
        // Arriving is not enough at once; the front patron is announced only after a little more
        // time has passed.
        Assert.Null(queue.NextInLine.Value);
        Finger.Wait(0.1f);
        Assert.Same(patrons[0], queue.NextInLine.Value);

        // The others turned to the second place; the slower one finds no other.
        patrons[1].Get<Walk>()!.Answer.OnNext(true);
        Assert.Equal([patrons[2]], dumped);
        Assert.Equal([true, true, false], patrons.Select(IsInQueue));
        queue.RemoveActor(patrons[0]);
        // Moving up to the freed front place is a second walk and needs its own answer.
        patrons[1].Get<Walk>()!.Answer.OnNext(true);
        Finger.Wait(0.1f);
        Assert.Same(patrons[1], queue.NextInLine.Value);
        // A patron who is destroyed must leave the front place without any call to RemoveActor.
        patrons[1].SceneObject.Destroy();
        Finger.Wait(0.1f);
        Assert.Null(queue.NextInLine.Value);

        // Who is taken out on its way there is out of it as well.
        queue.AddActor(patrons[2]);
        Assert.True(IsInQueue(patrons[2]));
        queue.RemoveActor(patrons[2]);
        Assert.False(IsInQueue(patrons[2]));

        static bool IsInQueue(MonoActor patron) => patron.Get<Glow>()!.IsActive.Value;
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Areas").Add<MonoAreaService>();
    }

    /// <summary>
    /// Gives the actor a Walk, whose end the test decides, and a Glow, from which the queue test
    /// reads membership.
    /// </summary>
    private MonoActor AddWalker(string name, Vector3 place, params Trait[] traits) => AddActor(
        name,
        place,
        template =>
        {
            template.Add<Walk>();
            template.Add<Glow>();
        },
        traits);

    private sealed class Taker : Activity, IOfferableActivity
    {
        /// <summary>
        /// Borrow returns null when the actor cannot be had, and the offer then counts as refused.
        /// </summary>
        public bool Offer(IActor actor) => Borrow(actor) != null;
    }
}
