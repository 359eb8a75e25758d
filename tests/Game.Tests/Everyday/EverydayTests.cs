/*
 * Exercises the activities that clear actors away, let them react, do stunts or invite the child,
 * by stepping a simulated stage and then looking at who still exists, who owns an actor and how
 * often its behaviour ran. Actors are picked by the trait `called`, so a test brings one in or
 * takes it out by adding or removing that trait. Jump and Stunt take the place of real behaviours:
 * they count their activations and run until the test pushes a value through End. Build adds the
 * SceneEventsController, which the tests with events resolve from the container.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Everyday;
using Bravonauts.Rides;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Everyday;

public sealed class EverydayTests : CastingTest
{
    private static readonly ScriptableBehaviourTag Jumping = new() { Name = "Jump" };

    private readonly Trait called = new() { Name = "Called" };
    private readonly SceneEvent fight = new() { Name = "Fight" };
    private readonly SceneEvent storm = new() { Name = "Storm" };

    [Fact]
    public void Of_too_many_things_the_oldest_goes_that_may()
    {
        // The limit is 2, so when three things carry the trait the one added first has to go,
        // which gives false, true, true below.
        PlaySet.Create("Queue").Add<DestroyActorQueueActivity>(queue => (queue.objLimit, queue.actorSourceObject) = (2, CalledOnes()));
        Stage.Step();
        MonoActor[] things = [.. Enumerable.Range(0, 3).Select(i => AddActor($"Thing {i}", new Vector3(i, 0, 0), called))];
        Stage.Step();
        Assert.Equal([false, true, true], things.Select(thing => thing.Exists()));

        // Whoever has it keeps it, and the next arrival tries again.
        Casting.TryCast(things[1], new Ride(), UrgencyLevel.High, true);
        // Three called things exist again, and the oldest, things[1], belongs to the ride. Nothing
        // is removed then, not even the next oldest, so the number stands above the limit for a
        // while.
        MonoActor fourth = AddActor("Thing 3", Vector3.Zero, called);
        Stage.Step();
        Assert.True(things[1].Exists() && things[2].Exists() && fourth.Exists());
        // Without the trait things[1] no longer counts, although the ride still has it. Thing 4
        // then makes three called ones, and things[2] is the oldest of them.
        things[1].RemoveTrait(called);
        AddActor("Thing 4", Vector3.Zero, called);
        Stage.Step();
        Assert.Equal((true, false, true), (things[1].Exists(), things[2].Exists(), fourth.Exists()));

        // One that is held for good doesn't let them become more and more.
        Casting.TryCast(fourth, new Ride(), UrgencyLevel.High, true);
        List<MonoActor> more = [];
        for (int i = 0; i < 9; i++)
        {
            more.Add(AddActor($"Further thing {i}", Vector3.Zero, called));
            Stage.Step();
        }

        Assert.True(fourth.Exists());
        // This asks for a bound and not for an exact number: of nine arrivals one to four may be
        // left while the held one keeps its place.
        Assert.InRange(more.Count(static thing => thing.Exists()), 1, 4);
    }

    [Fact]
    public void What_is_left_for_too_long_vanishes_unless_somebody_wants_it()
    {
        PlaySet.Create("Broom").Add<DestroyActorDelayActivity>(broom => (broom.delay, broom.actorSourceObject) = (2, CalledOnes()));
        Stage.Step();
        MonoActor[] things = [.. Enumerable.Range(0, 3).Select(i => AddActor($"Thing {i}", new Vector3(i, 0, 0), called))];
        Casting.TryCast(things[2], new Ride(), UrgencyLevel.High, true);
        Stage.Run(1);
        things[1].RemoveTrait(called);
        Stage.Run(1.5f);
        // By now 2.5 seconds have passed against a delay of 2. The first thing is gone, the second
        // lost its trait after one second, and the third is kept by its ride.
        Assert.Equal([false, true, true], things.Select(thing => thing.Exists()));
        // The wait starts anew with the trait: after 1.5 seconds the thing is still there, after
        // 2.5 it is gone. The second it had waited before isn't added.
        things[1].AddTrait(called);
        Stage.Run(1.5f);
        Assert.True(things[1].Exists());
        Stage.Run(1);
        Assert.False(things[1].Exists());
    }

    [Fact]
    public void Nobody_begins_to_react_during_more_important_events()
    {
        ISceneEventsController events = PlaySet.Container.Require<ISceneEventsController>();
        AddReaction(_ => { });
        Stage.Step();
        MonoActor first = AddJumper();
        // No step lies between adding the trait in AddJumper and this check, so the jump has to
        // begin within the call that adds the trait.
        Assert.Equal(1, first.Get<Jump>()!.Times);
        Assert.False(Casting.TryCast(first, new Taker(), UrgencyLevel.High, true).Result);

        events.StartEvent(fight);
        events.StartEvent(storm);
        // The jump that was under way is ended by hand. Its actor goes back to idle and isn't
        // taken again at once, though it still carries the trait, because `fight` is running.
        first.Get<Jump>()!.End.OnNext(Unit.Default);
        Assert.True(Casting.IsOwner(first, IdleActivity));
        MonoActor second = AddJumper();
        // AddReaction lists `fight` alone as blocking, so the end of `storm` releases nobody. When
        // `fight` ends, the waiting actor jumps at once, without a further step.
        events.EndEvent(storm);
        Assert.Equal(0, second.Get<Jump>()!.Times);
        events.EndEvent(fight);
        Assert.Equal(1, second.Get<Jump>()!.Times);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Who_is_busy_reacts_where_it_is_if_it_may(bool isSuggested, int times)
    {
        // The order matters: the ride must own the rider before the trait arrives, so that casting
        // it for the reaction fails and suggestBehaviourIfCastingFails decides between no jump and
        // one.
        MonoActor rider = AddJumper(isCalled: false);
        Casting.TryCast(rider, new Ride(), UrgencyLevel.High, true);
        AddReaction(reaction => reaction.suggestBehaviourIfCastingFails = isSuggested);
        Stage.Step();
        rider.AddTrait(called);
        Assert.Equal(times, rider.Get<Jump>()!.Times);
    }

    [Fact]
    public void A_tapped_swimmer_does_its_stunt_and_is_free_again()
    {
        SceneObject pool = PlaySet.Create("Pool");
        pool.Add<TraitBasedActorSource>(source => source.mustHaveTraits.Add(called));
        StuntsActivity stunts = pool.Add<StuntsActivity>(it => it.pathTweenToBehaviour = Can.Do(nameof(Stunt)));
        MonoActor[] swimmers = [.. Enumerable.Range(0, 2)
            .Select(i => AddActor($"Swimmer {i}", new Vector3(i * 2, 0, 0), template => template.Add<Stunt>(), called))];
        Stage.Step();
        Array.ForEach(swimmers, swimmer => Finger.Tap(swimmer));
        Assert.All(swimmers, swimmer => Assert.True(Casting.IsOwner(swimmer, stunts)));

        // Running counts live subscriptions, so a value of 1 after the second tap shows that no
        // other stunt was started on top of the first.
        Finger.Tap(swimmers[0]);
        Assert.Equal(1, swimmers[0].Get<Stunt>()!.Running);
        // End only emits and doesn't complete, so the activity has to take the first value as the
        // end of the stunt and free the swimmer.
        Array.ForEach(swimmers, static swimmer => swimmer.Get<Stunt>()!.End.OnNext(true));
        Assert.All(swimmers, swimmer => Assert.True(Casting.IsOwner(swimmer, IdleActivity)));

        swimmers[0].RemoveTrait(called);
        Finger.Tap(swimmers[0]);
        Assert.True(Casting.IsOwner(swimmers[0], IdleActivity));
    }

    [Fact]
    public void Whom_an_event_sets_free_reacts_to_it_twice_all_the_same()
    {
        PlaySet.Create("Wheel").Add<SuggestBehaviourOnSceneEventForFacesLeavingFerrisWheel>(it =>
            (it.activeSceneEvent, it.actorSourceObject, it.ephemeralBehaviourDescriptor) = (fight, CalledOnes(), new() { mustHaves = [Jumping] }));
        MonoActor rider = AddJumper();
        var ride = new Ride();
        Casting.TryCast(rider, ride, UrgencyLevel.High, true);
        // The event begins while the ride still holds the rider. Freed during the event, the rider
        // has to jump within 0.1 seconds, and once more within 0.3 seconds after the first jump
        // has ended.
        PlaySet.Container.Require<ISceneEventsController>().StartEvent(fight);
        Casting.Free(rider, ride);
        Stage.Run(0.1f);
        Assert.Equal(1, rider.Get<Jump>()!.Times);
        rider.Get<Jump>()!.End.OnNext(Unit.Default);
        Stage.Run(0.3f);
        Assert.Equal(2, rider.Get<Jump>()!.Times);
    }

    [Fact]
    public void After_a_while_of_quiet_somebody_in_the_play_area_invites_the_child_again_and_again()
    {
        ISceneEventsController events = PlaySet.Container.Require<ISceneEventsController>();
        SceneObject area = PlaySet.Create("Play area");
        area.Add<TraitBasedActorSource>(source => source.mustHaveTraits.Add(called));
        area.Add<TraitBasedActorFilter>();
        area.Add<IdleActorInvitationToPlay>(it =>
        {
            (it.interruptionSceneEvents_active, it.interruptionSceneEvents_oneShots) = ([fight], [storm]);
            it.invitationDescriptor = new() { mustHaves = [Jumping] };
            // The box is 6 wide, which leaves a host at x = 0 inside and one at x = 9 outside.
            it.boxCollider = area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(6, 2, 6), true));
        });
        MonoActor host = AddJumper();
        Stage.Run(10);
        // Each interruption starts the wait from the beginning. Without that, the two stretches of
        // 10 seconds would add up to more than the wait, which the checks below place between 10.5
        // and 11.5 seconds.
        events.OneShot(storm);
        Stage.Run(10);
        events.StartEvent(fight);
        // These 20 seconds don't count while the event is active; the wait begins when it ends.
        Stage.Run(20);
        events.EndEvent(fight);
        Stage.Run(10.5f);
        Assert.Equal(0, host.Get<Jump>()!.Times);
        Stage.Run(1);
        Assert.Equal(1, host.Get<Jump>()!.Times);

        // Once it has begun nothing interrupts it.
        events.OneShot(storm);
        Stage.Run(11.2f);
        // The jump hasn't ended yet, so no second invitation may follow, however long it lasts.
        // The next wait runs from its end.
        Assert.Equal(1, host.Get<Jump>()!.Times);
        host.Get<Jump>()!.End.OnNext(Unit.Default);
        Stage.Run(11.2f);
        Assert.Equal(2, host.Get<Jump>()!.Times);

        // An owner that refuses is asked again later, and nobody invites from outside.
        host.Get<Jump>()!.End.OnNext(Unit.Default);
        var taker = new Taker();
        Casting.TryCast(host, taker, UrgencyLevel.High, true);
        Stage.Run(12);
        Assert.Equal(2, host.Get<Jump>()!.Times);
        Casting.Free(host, taker);
        Stage.Run(11.2f);
        Assert.Equal(3, host.Get<Jump>()!.Times);
        host.Get<Jump>()!.End.OnNext(Unit.Default);
        host.Transform.Position = new Vector3(9, 0, 0);
        // This is more than twice the wait, so an invitation from outside the box would have
        // shown.
        Stage.Run(25);
        Assert.Equal(3, host.Get<Jump>()!.Times);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Events").Add<SceneEventsController>();
    }

    private SceneObject CalledOnes() => PlaySet.SourceOf(called);

    private void AddReaction(Action<ReactionActivity> author) => PlaySet.Create("Reaction").Add<ReactionActivity>(reaction =>
    {
        (reaction.sourceObject, reaction.blockingSceneEvents) = (CalledOnes(), [fight]);
        reaction.reactionBehaviour = new() { mustHaves = [Jumping] };
        // The test's own settings come last and can replace the ones above.
        author(reaction);
    });

    private MonoActor AddJumper(bool isCalled = true)
    {
        MonoActor actor = AddActor("Jumper", Vector3.Zero, it => it.Add<Jump>());
        // The actor spends a step on the stage before it gets the trait, so an activity meets it
        // as one that becomes called later and not as one that arrives called.
        Stage.Step();
        if (isCalled)
        {
            actor.AddTrait(called);
        }

        return actor;
    }

    private sealed class Stunt : Component, IEphemeralBehaviour<bool>
    {
        public Subject<bool> End { get; } = new();

        public int Running { get; private set; }

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Stunt)) };

        /// <summary>
        /// Running goes up when somebody subscribes and down when the subscription is disposed, not
        /// when Activate is called.
        /// </summary>
        public Observable<bool> Activate() => End.Do(onSubscribe: () => Running++, onDispose: () => Running--);

        public void Stop()
        {
        }
    }

    private sealed class Jump : Component, IPlayOnceBehaviour
    {
        public Subject<Unit> End { get; } = new();

        public int Times { get; private set; }

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { Jumping };

        public Observable<Unit> Activate()
        {
            // This counts calls and not subscriptions, and it never goes down, so a test compares
            // running totals.
            Times++;
            return End;
        }

        public void Stop()
        {
        }
    }
}
