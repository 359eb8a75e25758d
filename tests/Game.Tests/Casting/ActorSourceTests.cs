/*
 * Checks sources that offer actors on one stream and withdraw them on another. Listen writes both
 * streams into the shared list of what was told, in the order of arrival, and Expect compares that
 * whole list and empties it. A test therefore sets up actors and a source, listens, causes a
 * change by a trait, a tap, an event, a cast or a move, and asks at once or after running the
 * stage. Changes that the sources only see over time need that run before the question.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Tests.Casting;

/// <summary>What sources tell: "+Kippo" for an offer, "-Kippo" when it is withdrawn.</summary>
public sealed class ActorSourceTests : CastingTest
{
    private readonly Trait hero = new() { Name = "Hero" };
    private readonly Trait civilian = new() { Name = "Civilian" };
    private readonly Trait wanted = new() { Name = "Wanted" };
    private readonly SceneEvent party = new() { Name = "Party" };
    private readonly SceneEvent partyOver = new() { Name = "PartyOver" };
    /// <summary>
    /// Shared by all the listeners of a test, without a mark of who told what. A source that should
    /// no longer be heard has to be disposed of before the next one is checked.
    /// </summary>
    private readonly List<string> told = [];

    private ISceneEventsController Events => PlaySet.Container.Require<ISceneEventsController>();

    private IActorActivityTracker Tracker => PlaySet.Container.Require<IActorActivityTracker>();

    [Fact]
    public void Traits_of_the_last_used_actor()
    {
        (MonoActor a, MonoActor b) = (AddActor("A", Vector3.Zero, wanted), AddActor("B", Vector3.UnitX, wanted));
        MonoActor other = AddActor("Other", Vector3.UnitX);
        Listen(New<ActiveActorTraitActorSource>(it => it.trait = wanted));
        Stage.Step();
        Tracker.SignalAsActive(a);
        Tracker.SignalAsActive(other);
        // The first use is not told, and the use of an actor without the trait neither offers it
        // nor displaces A. Only when B follows A are there two to compare: the new one is offered
        // first, then the former one withdrawn.
        Expect();
        Tracker.SignalAsActive(b);
        Expect("+B", "-A");
    }

    [Theory]
    [InlineData(false, "+A", "-A")]
    [InlineData(true, "-A", "+A")]
    public void An_area(bool invert, string whenItComes, string whenItGoes)
    {
        MonoActor a = AddActor("A", Vector3.Zero);
        SceneObject pond = PlaySet.Create("Pond", new Vector3(5, 0, 0));
        // A size of 2 around x = 5 reaches from 4 to 6, so A at the origin starts outside and is
        // moved right into the middle.
        BoxCollider box = pond.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2), true));
        MonoArea area = pond.Add<MonoArea>(it => it.areaCollider = box);
        Listen(New<AreaBasedActorSource>(it => (it.area, it.invert) = (area, invert)));
        Stage.Run(0.2f);
        // The inverted source offers whoever is outside without any move, while the plain one has
        // nothing to tell yet.
        Expect(invert ? ["+A"] : []);
        a.Transform.Position = pond.Transform.Position;
        Stage.Run(0.2f);
        Expect(whenItComes);
        a.Transform.Position = Vector3.Zero;
        Stage.Run(0.2f);
        Expect(whenItGoes);
    }

    /// <summary>
    /// A stands in the box long enough to be noticed and ends before anybody listens. A late
    /// listener must not be offered an actor that has ended.
    /// </summary>
    [Fact]
    public void An_area_in_which_somebody_has_ended()
    {
        MonoActor a = AddActor("A", Vector3.Zero);
        BoxCollider box = PlaySet.Create("Pond").Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2), true));
        MonoArea area = New<MonoArea>(it => it.areaCollider = box);
        Stage.Run(0.2f);
        a.SceneObject.Destroy();
        Stage.Run(0.2f);
        Listen(New<AreaBasedActorSource>(it => it.area = area));
        Expect();
    }

    [Fact]
    public void The_ground()
    {
        MonoActor a = AddActor("A", Vector3.Zero);
        Listen(New<GroundedActorSource>());
        Stage.Run(0.1f);
        Expect("+A");
        // Lifting the actor to 3 takes it off the ground. Coming back has to offer it again, so
        // the source cannot be content with telling once.
        a.Transform.Position = new Vector3(0, 3, 0);
        Stage.Run(0.1f);
        Expect("-A");
        a.Transform.Position = Vector3.Zero;
        Stage.Run(0.1f);
        Expect("+A");
    }

    [Fact]
    public void Traits_filtered_and_merged()
    {
        MonoActor a = AddActor("A", Vector3.Zero, civilian);
        MonoActor b = AddActor("B", Vector3.UnitX, hero);
        // Without any demands this source offers every actor as soon as it is listened to.
        var everybody = New<TraitBasedActorSource>();
        var heroes = New<TraitBasedActorFilter>(it => it.mustHaveAll.Add(hero));
        var called = New<TraitBasedActorSource>(it =>
            (it.mustHaveTraits, it.mustHaveAnyTraits, it.cantHaveTraits) = ([wanted], [hero, civilian], [Bored]));
        IDisposable listening = Listen(New<OrActorSourceDecorator>(it => it.sources = [everybody, called]));
        Expect("+A", "+B");
        a.AddTrait(wanted);
        a.AddTrait(Bored);
        a.RemoveTrait(Bored);
        a.RemoveTrait(civilian);
        // All four come from the second source. The wanted trait completes its demands, Bored
        // breaks them, taking Bored away restores them, and without the civilian trait A has
        // neither of the two of which it needs one. The first +A also shows that merging keeps
        // duplicates, since A had been offered before.
        Expect("+A", "-A", "+A", "-A");
        listening.Dispose();

        Listen(New<FilteredActorSourceDecorator>(it => (it.originalActorSource, it.aditionalFilter) = (called, heroes)));
        Stage.Step();
        a.AddTrait(civilian);
        b.AddTrait(wanted);
        b.SceneObject.Destroy();
        Stage.Step();
        a.RemoveTrait(wanted);
        // A meets the demands again but is no hero, so its offer is held back. Its withdrawal
        // still comes through: the additional filter judges offers only, and a listener has to
        // bear a withdrawal without an offer.
        Expect("+B", "-B", "-A");
    }

    [Fact]
    public void Only_while_something_lasts()
    {
        MonoActor a = AddActor("A", Vector3.Zero, wanted);
        MonoActor b = AddActor("B", Vector3.UnitX);
        MonoActor early = AddActor("Early", Vector3.UnitX);
        SceneObject everybody = PlaySet.Carrier<TraitBasedActorSource>(it => it.mustHaveTraits.Add(wanted));
        SceneObject atParty = PlaySet.Carrier<IsSceneEventActiveReactiveConditional>(it => it.activeSceneEvent = party);
        Listen(New<ReactiveConditionalActorSourceDecorator>(it => (it.reactiveConditionalObject, it.actorSourceObject) = (atParty, everybody)));
        Stage.Step();
        early.AddTrait(wanted);
        early.RemoveTrait(wanted);
        // Early got the trait and lost it before the party. Nothing of that may be made up for
        // later, so the start of the event offers only who fits at that moment.
        Expect();
        Events.StartEvent(party);
        Expect("+A");
        b.AddTrait(wanted);
        a.RemoveTrait(wanted);
        Expect("+B", "-A");
        Events.EndEvent(party);
        // The end withdraws who is still on offer. That is B alone, because A was withdrawn during
        // the party.
        Expect("-B");
        Events.StartEvent(party);
        Expect("+B");
    }

    [Fact]
    public void Boredom_far_from_a_place()
    {
        MonoActor a = AddActor("A", new Vector3(2, 0, 0));
        // This bare actor is registered by hand, without what AddActor gives. It must neither be
        // told nor keep the source from judging A.
        PlaySet.Create("Without a place").Add<MonoActor>(actor => Casting.RegisterActor(actor));
        SceneObject everybody = PlaySet.Carrier<TraitBasedActorFilter>();
        Listen(New<BoredActorsOutOfRangeOfPositionSource>(it =>
        {
            it.actorFilter = everybody;
            it.boredTrait = Bored;
            it.target = PlaySet.Create("Fire").Transform;
            it.minDistanceFromTarget = 2;
        }));
        Stage.Step();
        // The first look tells a withdrawal for an actor that is not bored, although it was never
        // offered.
        Expect("-A");
        a.AddTrait(Bored);
        Stage.Step();
        // Bored but at distance 2 exactly, A is not yet out of range. At 2.1 it is offered.
        Expect();
        a.Transform.Position = new Vector3(2.1f, 0, 0);
        Stage.Step();
        Expect("+A");
        a.RemoveTrait(Bored);
        // Losing the trait withdraws A at once, whereas a change of distance is only seen with a
        // step.
        Expect("-A");
    }

    [Fact]
    public void Taps_on_things_and_inside_an_area()
    {
        MonoActor near = AddActor("Near", new Vector3(1, 0, 0), wanted);
        AddActor("Nearer", Vector3.Zero);
        MonoActor far = AddActor("Far", new Vector3(4, 0, 0), wanted);
        MonoActor bell = AddActor("Bell", new Vector3(-4, 0, 0));
        SceneObject filter = PlaySet.FilterFor(wanted);
        // A size of 4 around the origin reaches from -2 to 2. Near at 1 and Nearer at 0 are
        // inside, Far at 4 and the bell at -4 are not.
        BoxCollider pitch = PlaySet.Create("Pitch").Add<BoxCollider>(it => (it.Size, it.SceneObject.Layer) = (new Vector3(4), Layers.IgnoreRays));
        IDisposable listening = Listen(New<GetFilteredActorsOnObjectsTappedActorSource>(it =>
            (it.tappableObjects, it.actorFilter) = ([bell.SceneObject], filter)));
        Stage.Step();
        Finger.Tap(bell.SceneObject);
        // The bell is what is tapped, but the actors that pass the filter are offered, wherever
        // they stand. Nearer lacks the trait.
        Expect("+Near", "+Far");
        listening.Dispose();

        Listen(New<TappedInsideAreaActorSource>(it =>
            (it.area, it.optionalAreaActorFilter, it.extraTouchInputs) =
                (pitch, filter.Get<TraitBasedActorFilter>(), [bell.Get<TouchInputComponent>()!])));
        Stage.Step();
        Finger.Tap(near.SceneObject).Tap(far.SceneObject);
        // Only one of the two taps counts: Far passes the filter but stands outside the area.
        Expect("+Near");
        Finger.Tap(bell.SceneObject);
        // The bell lies outside as well and answers only because it is among the extra inputs. It
        // offers who is inside and passes the filter, not itself.
        Expect("+Near");
    }

    [Fact]
    public void The_owners_traits()
    {
        MonoActor a = AddActor("A", Vector3.Zero);
        Listen(New<CastedByActivityWithTraitsActorSource>(it => it.mustHaveAllTraits.Add(wanted)));
        Stage.Step();
        Casting.TryCast(a, new Taker { Traits = { traits = { wanted } } }, UrgencyLevel.Low, false);
        Expect("+A");
        Casting.TryCast(a, new Taker(), UrgencyLevel.Low, false);
        Expect("-A");
        a.SceneObject.Destroy();
        Stage.Step();
        // A was already withdrawn with the change of owner, and its end tells it again. A listener
        // must put up with being told twice.
        Expect("-A");
    }

    /// <summary>
    /// The quantity has to be exceeded and not just reached: with a minimum of 1, one counted actor
    /// gives nothing and two give both. When the count falls back to 1, both are withdrawn, also B,
    /// who still has the trait.
    /// </summary>
    [Fact]
    public void The_count_of_another_source()
    {
        (MonoActor a, MonoActor b) = (AddActor("A", Vector3.Zero), AddActor("B", Vector3.UnitX));
        SceneObject counted = PlaySet.SourceOf(wanted);
        Listen(New<ConditionalHasActorsActorSource>(it => (it.conditionActorSourceObject, it.minQuantity) = (counted, 1)));
        a.AddTrait(wanted);
        Expect();
        b.AddTrait(wanted);
        Expect("+A", "+B");
        a.RemoveTrait(wanted);
        Expect("-A", "-B");
    }

    [Fact]
    public void A_beat_and_the_actors_of_a_list()
    {
        AddActor("A", Vector3.Zero);
        Listen(New<IntervalDrivenActorSource>(it => it.interval = 2));
        Stage.Run(2.1f);
        // A beat offers and withdraws straight after, so both are there 0.1 seconds after the
        // first beat at 2.
        Expect("+A", "-A");

        SceneObject late = new("Late");
        late.Add<MonoActor>();
        // Spawned directly and not through AddActor, so the casting does not know the newcomer
        // until the list brings it in after its delay of 1 second.
        MonoActor newcomer = late.Get<MonoActor>()!.Spawn();
        var list = New<ListOfActorsSource>(it => (it.actorsList, it.initialDelaySeconds) = ([newcomer], 1));
        Listen(list);
        Stage.Run(0.9f);
        Assert.DoesNotContain(newcomer, Casting.AllActors);
        Stage.Run(0.2f);
        Assert.Contains("+Late", told);
        told.Clear();
        Listen(list);
        // The interval source is still listening. The stage has now run 2.1 + 0.9 + 0.2 + 0.5 =
        // 3.7 seconds, short of its next beat at 4, so the silence below speaks for the list.
        Stage.Run(0.5f);
        Expect();
    }

    [Fact]
    public void Scene_events()
    {
        MonoActor a = AddActor("A", Vector3.Zero, civilian);
        // At x = 100 B is out of the camera's sight, which matters only to the crowd below. C is
        // in sight but no civilian, so the crowd leaves C out.
        AddActor("B", new Vector3(100, 0, 0), civilian);
        AddActor("C", Vector3.UnitX);
        var during = New<ActiveSceneEventDrivenActorSource>(it => it.activeSceneEvent = party);
        var moment = New<OneShotSceneEventActorSource>(it => it.oneShotSceneEvent = partyOver);
        var crowd = New<CiviliansOnScreenDuringActiveSceneEventSource>(it => (it.activeSceneEvent, it.civilianTrait) = (party, civilian));
        Stage.Step();

        IDisposable listening = Listen(during);
        Events.StartEvent(party);
        Expect("+A", "+B", "+C");
        Events.EndEvent(party);
        Expect("-A", "-B", "-C");
        listening.Dispose();

        listening = Listen(moment);
        Events.OneShot(partyOver);
        // A single moment has no end of its own, so the withdrawal follows with the next step.
        Expect("+A", "+B", "+C");
        Stage.Step();
        Expect("-A", "-B", "-C");
        listening.Dispose();

        // All come once; those off the screen are not called again.
        Listen(crowd);
        Events.StartEvent(party);
        Expect("+A", "+B");
        // The call is repeated after about a second, so 1.1 seconds hold just one repetition.
        Stage.Run(1.1f);
        Expect("+A");
        a.SceneObject.Destroy();
        Stage.Run(1.1f);
        Events.EndEvent(party);
        // A has ended and is not named any more. B was called only once and is off the screen, and
        // still has to be withdrawn.
        Expect("-B");
    }

    [Fact]
    public void A_crowd_between_two_events_is_sent_home_once()
    {
        AddActor("A", Vector3.Zero, civilian);
        Listen(New<CiviliansOnScreenFromOneShotSceneEventToEndEvent>(it =>
            (it.startSceneEvent, it.stopSceneEvent, it.civilianTrait) = (party, partyOver, civilian)));
        Stage.Step();
        foreach (SceneEvent happening in new[] { partyOver, party, party, partyOver, partyOver })
        {
            Events.OneShot(happening);
        }

        // The stop before any start tells nothing. Both starts call A, the first stop after them
        // withdraws it once, and the last one finds nobody left to send home.
        Expect("+A", "+A", "-A");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_screen_also_when_only_the_camera_moves(bool negate)
    {
        AddActor("A", Vector3.Zero);
        Listen(New<OnScreenActorSource>(it => it.negate = negate));
        Stage.Step();
        // What is told at the beginning depends on the case and is not the point here, so it is
        // dropped before the camera moves.
        told.Clear();
        Transform camera = PlaySet.Container.Require<Camera>("main").Transform;
        // The actor stays where it is. A source that looked again only when actors move would miss
        // this.
        camera.Position += new Vector3(100, 0, 0);
        Stage.Step();
        Expect(negate ? "+A" : "-A");
        camera.Position -= new Vector3(100, 0, 0);
        Stage.Step();
        Expect(negate ? "-A" : "+A");
    }

    [Fact]
    public void Sources_made_of_others()
    {
        (MonoActor a, MonoActor b) = (AddActor("A", Vector3.Zero), AddActor("B", Vector3.UnitX));
        SceneObject heroes = PlaySet.SourceOf(hero);
        SceneObject called = PlaySet.SourceOf(wanted);
        IDisposable both = Listen(New<AndActorSourceDecorator>(it => it.actorSourceObjects = [heroes, called]));
        Stage.Step();
        a.AddTrait(hero);
        b.AddTrait(wanted);
        // Each of the two has only one of the traits, so neither is offered by both sources.
        Expect();
        a.AddTrait(wanted);
        Expect("+A");
        a.RemoveTrait(hero);
        Expect("-A");
        both.Dispose();

        IDisposable opposite = Listen(New<NegateActorSourceDecorator>(it => it.actorSourceGetter.actorSourceObject = heroes));
        b.AddTrait(hero);
        // The streams change places: a hero gained is a withdrawal, a hero lost an offer.
        // Listening alone offers nobody, although neither A nor B is a hero at that point.
        Expect("-B");
        b.RemoveTrait(hero);
        Expect("+B");
        opposite.Dispose();

        Listen(New<RandomFromBatchActorSourceDecorator>(it => it.actorSourceObject = called));
        Stage.Step();
        // A and B both have the wanted trait and only one is picked. The choice is random, so the
        // test keeps the name it was told instead of expecting one.
        string offer = Assert.Single(told);
        a.RemoveTrait(wanted);
        b.RemoveTrait(wanted);
        // The list was not emptied, so it holds the offer and its withdrawal. The other actor
        // loses the trait too and must not be named.
        Assert.Equal([offer, offer.Replace('+', '-')], told);
    }

    [Fact]
    public void Taps_and_touches()
    {
        MonoActor a = AddActor("A", Vector3.Zero);
        MonoActor b = AddActor("B", new Vector3(3, 0, 0), wanted);
        SceneObject filter = PlaySet.FilterFor(wanted);
        Listen(New<TappedActorsActorSource>());
        var touched = New<TouchInputActorSource>(it =>
            (it.touchInputComponent, it.mode, it.actorFilterObject) = (a.Get<TouchInputComponent>(), TouchInputActorSource.Mode.Filter, filter));
        Stage.Step();
        Finger.Tap(a.SceneObject).Tap(a.SceneObject);
        Expect("+A", "+A");

        Listen(touched);
        // Pressed but not let go: the touch source answers to the press, while the source of taps,
        // which is still listening, stays silent. In this mode the touch on A offers B, who passes
        // the filter.
        Finger.Down(a.SceneObject);
        Expect("+B");
    }

    [Fact]
    public void A_change_of_owner_that_lasts()
    {
        MonoActor a = AddActor("A", Vector3.Zero);
        SceneObject bench = PlaySet.Carrier<Bench>();
        SceneObject idle = IdleActivity.SceneObject;
        Listen(New<TransitionedBetweenActivitiesActorSource>(it => (it.fromActivityObject, it.toActivityObject) = (idle, bench)));
        Stage.Step();
        IActivity seat = bench.Get<Bench>()!;

        Casting.TryCast(a, seat, UrgencyLevel.Low, false);
        // The bench has A for no time at all before the next taker gets it, so this passage from
        // idle to bench must not count.
        Casting.TryCast(a, new Taker(), UrgencyLevel.Low, false);
        Stage.Run(0.1f);
        Expect();
        // Freeing A brings it back to the idle activity, without which the next cast would not be
        // a change from idle to bench.
        Casting.Free(a, Casting.GetActorOwner(a));
        Casting.TryCast(a, seat, UrgencyLevel.Low, false);
        Stage.Run(0.1f);
        Expect("+A");
    }

    /// <summary>
    /// Each actor taken is offered and withdrawn before the next one comes. Far is never taken, not
    /// even when 9 are asked for, and with 2 it does not use up a place, although it was added
    /// before B. Taking 0 tells nothing.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2, "+A", "-A", "+B", "-B")]
    [InlineData(9, "+A", "-A", "+B", "-B", "+C", "-C")]
    public void A_trigger(int takeAmount, params string[] expected)
    {
        AddActor("A", Vector3.Zero);
        AddActor("Far", new Vector3(100, 0, 0));
        AddActor("B", Vector3.UnitX);
        AddActor("C", -Vector3.UnitX);
        SceneObject everybody = PlaySet.Carrier<TraitBasedActorFilter>();
        SceneObject trigger = PlaySet.Carrier<SceneEventTrigger>(it => it.triggerEvents.Add(party));
        Listen(New<TriggeredActorSource>(it => (it.filterObject, it.triggerObject, it.takeAmount) = (everybody, trigger, takeAmount)));
        Stage.Step();
        Events.OneShot(party);
        Expect(expected);
    }

    [Fact]
    public void The_hero_whom_the_child_uses()
    {
        (MonoActor a, MonoActor b) = (AddActor("A", Vector3.Zero, hero), AddActor("B", Vector3.UnitX, hero));
        PlaySet.FindAll<ActorActivityTracker>().Single().heroTrait = hero;
        Tracker.SignalAsActive(a);
        var filter = New<ActiveHeroActorFilter>();
        Assert.Equal([true, false], new[] { filter.IsAllowed(a), filter.IsAllowed(b) });

        IDisposable listening = Listen(New<ActiveHeroActorSource>());
        // A was used before anybody listened and is still offered at once.
        Expect("+A");
        Tracker.SignalAsActive(b);
        Expect("+B", "-A");
        listening.Dispose();

        Listen(New<BecameInactiveActorSource>());
        Listen(New<LastActiveHeroActorSource>());
        Stage.Step();
        Expect("+B");
        Tracker.SignalAsActive(a);
        // Two sources speak here. The first +B is from the one for actors that became inactive,
        // which was listened to first. +A and -B are from the one for the last active hero.
        Expect("+B", "+A", "-B");
    }

    [Fact]
    public void Who_carries_the_right_number_of_things_in_the_older_way()
    {
        Listen(New<ActorHoldingPropsSource>(it =>
        {
            it.maxNumberOfProps = 2;
            it.propTypeTrait = wanted;
            it.traitsToWatch = [hero];
            it.filterActorTraits = [civilian];
        }));
        Stage.Step();
        MonoActor a = AddActor("A", Vector3.Zero, it => it.Add<Pockets>());
        AddActor("B", Vector3.Zero, it => it.Add<Pockets>(), civilian);
        MonoActor[] things = [.. "123".Select(name => AddActor($"{name}", Vector3.Zero, wanted))];
        MonoActor other = AddActor("Other", Vector3.Zero);
        // A lacks the watched trait and is told as withdrawn. B is a civilian and left out
        // altogether, and the others have no pockets.
        Expect("-A");

        ObservableMap<IActor, IActorBehaviour?> held = a.Get<Pockets>()!.Held;
        // Lacking the prop trait, this one must not count. If it did, the second thing would make
        // three and withdraw A too early.
        held.Set(other, null!);
        held.Set(things[0], null!);
        Expect();
        a.AddTrait(hero);
        Expect("+A");
        held.Set(things[1], null!);
        // Two things are the maximum and still allowed, and the change offers A once more. The
        // third goes over it, and putting one away offers A again.
        Expect("+A");
        held.Set(things[2], null!);
        Expect("-A");
        held.Remove(things[0]);
        Expect("+A");
        a.SceneObject.Destroy();
        Stage.Step();
        Expect("-A");
    }

    [Theory]
    [InlineData("MainMenu", true)]
    [InlineData("Garden", false)]
    [InlineData(null, false)]
    public void The_cast_of_an_opening_is_offered_to_who_comes_from_the_menu(string? origin, bool isOffered)
    {
        // Bound before the source is made, so that the source finds this origin. Without any
        // origin the cast is not offered.
        PlaySet.Container.Bind<ISceneLoadingService>(Ways.From(origin));
        MonoActor a = AddActor("A", Vector3.Zero);
        Listen(New<SpecificActorsIntroSequenceSource>(it => it.actorsToTrigger.Add(a)));
        Stage.Run(0.1f);
        Expect(isOffered ? ["+A"] : []);
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Events").Add<SceneEventsController>();
        scene.Create("Areas").Add<MonoAreaService>();
    }

    /// <summary>
    /// Whatever a source tells while it is being subscribed to is noted as well. Disposing of the
    /// result ends both subscriptions; a test that drops it listens until its end.
    /// </summary>
    private IDisposable Listen(IActorSource source) => new CompositeDisposable(
        source.Actors.Subscribe(actor => told.Add($"+{actor.Name}")),
        source.LostActor.Subscribe(actor => told.Add($"-{actor.Name}")));

    /// <summary>What was told since the last question.</summary>
    private void Expect(params string[] expected)
    {
        // Order and repetition count. Called with nothing, it demands silence.
        Assert.Equal(expected, told);
        told.Clear();
    }

    /// <summary>
    /// An inventory whose contents the test sets directly. Its streams are empty and its requests
    /// refuse, so a source can learn of changes only from the map of held actors. The behaviours in
    /// it are null, as only the actors matter.
    /// </summary>
    private sealed class Pockets : Component, IInventoryComponent
    {
        public ObservableMap<IActor, IActorBehaviour?> Held { get; } = new();

        public ReadOnlyObservableMap<IActor, IActorBehaviour?> HeldActors => Held;

        public Observable<(IActor, IActorBehaviour?)> PeggedStream() => Observable.Empty<(IActor, IActorBehaviour?)>();

        public Observable<(IActor, IActorBehaviour?)> UnpeggedStream() => Observable.Empty<(IActor, IActorBehaviour?)>();

        public bool OfferActorPegging(IActor actorToHold, string anchor, IHoldBehaviour<(IActor, string), PegActorResponse> holdBehaviour) => false;

        public bool ReleaseToInventoryActivity(IActor heldActor) => false;

        public bool RemoveActor(IActor heldActor, IActivity activity) => false;

        public bool DestroyHeldActor(IActor heldActor, IActivity activity) => false;

        public bool PegActor(PegActorData pegActorData, IActorBehaviour holdBehaviour) => false;

        public bool UnpegActor(IActor heldActor, ISnapPeg snapPeg) => false;
    }

    private sealed class Bench : Component, IActivity
    {
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);
    }
}
