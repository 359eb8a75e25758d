/*
 * Taps a place or calls a strategy or condition directly, and checks who travels, where to and who
 * owns the actor afterwards. For the tap tests `AddActivity` puts a whole navigation activity on
 * one object; the test may alter its parts, then steps the stage and taps. The movement components
 * record their goals and finish only when the test sends an answer, so a journey can be inspected
 * half way. A finished or failed journey must hand the actor back to `IdleActivity`.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using Bravonauts.Tests.Handling;
using R3;
using FloorNavigationTargetSource = Bravonauts.Navigation.FloorNavigationTargetSource;

namespace Bravonauts.Tests.Navigation;

/// <summary>The child taps somewhere, and somebody comes.</summary>
public sealed class NavigationTests : NavigationTest
{
    private readonly Trait isFloor = new() { Name = "Floor" };
    private readonly Trait hero = new() { Name = "Hero" };

    [Fact]
    public void A_tap_on_the_floor_sends_the_last_used_actor_and_another_tap_turns_it_round()
    {
        // Both stand 4 from the middle and Kippo even has the hero trait, so for the first tap
        // only the activity signal speaks for Twirlo.
        MonoActor kippo = AddWalker("Kippo", new Vector3(-4, 0, 0), hero);
        MonoActor twirlo = AddWalker("Twirlo", new Vector3(4, 0, 0));
        ComposableNavigationActivity activity = AddActivity();
        AddFloor();
        PlaySet.Container.Require<IActorActivityTracker>().SignalAsActive(twirlo);
        Stage.Step();

        var places = new Vector3[] { new(0, 0, -2), new(1, 0, 2) };
        Array.ForEach(places, place => Finger.Tap(Camera.WorldToScreen(place).XY()));
        Assert.Same(activity, Casting.GetActorOwner(twirlo));
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
        Walk walk = twirlo.Get<Walk>()!;
        // A tap goes from world to screen and back to the floor, which costs a little precision:
        // hence the tolerance of 0.05.
        Assert.All(places, place => Assert.Contains(walk.Goals, goal => Vector3.Distance(goal, place) < 0.05f));

        // Both walks listen to the same subject, so one answer ends the journey.
        walk.Answer.OnNext(true);
        Assert.Same(IdleActivity, Casting.GetActorOwner(twirlo));
    }

    [Theory]
    [InlineData("no way")]
    [InlineData("no answer")]
    [InlineData("cannot walk")]
    public void Nobody_stays_on_a_journey_that_leads_nowhere(string why)
    {
        // Without a `Walk` there is nothing to answer later, which the `?.` below allows for.
        MonoActor kippo = why == "cannot walk" ? AddActor("Kippo", Vector3.Zero) : AddWalker("Kippo", Vector3.Zero);
        AddActivity();
        AddFloor();
        Stage.Step();
        Finger.Tap(Camera.WorldToScreen(new Vector3(3, 0, 0)).XY());
        if (why == "no way")
        {
            kippo.Get<Walk>()!.Answer.OnNext(false);
        }
        else
        {
            // Completing without a value leaves the journey with no result at all, and that must
            // count as its end too.
            kippo.Get<Walk>()?.Answer.OnCompleted();
        }

        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
    }

    [Theory]
    [InlineData("the step before it")]
    [InlineData("the condition for it")]
    [InlineData("the way itself")]
    [InlineData("its end")]
    public void Nobody_stays_on_a_journey_of_which_a_part_breaks(string broken)
    {
        MonoActor kippo = AddWalker("Kippo", Vector3.Zero);
        ComposableNavigationActivity activity = AddActivity();
        SceneObject part = PlaySet.Carrier<Broken>();
        // One part that throws is put in one place at a time, and everything else stays in order.
        switch (broken)
        {
            case "the step before it":
                activity.optionalNavTargetEmissionActionObjects.Add(part);
                break;
            case "the condition for it":
                activity.navigationStrategyMappings.Add(new NavigationStrategyToConditionMapping { conditionObject = part });
                break;
            case "the way itself":
                activity.fallbackNavigationStrategyObject = part;
                break;
            default:
                activity.optionalEndStrategyObjects.Add(part);
                break;
        }

        AddFloor();
        Stage.Step();
        Finger.Tap(Camera.WorldToScreen(new Vector3(3, 0, 0)).XY());
        // Only a journey that got under way hears this; otherwise the answer reaches nobody. The
        // broken end needs it, because end strategies run after arrival.
        kippo.Get<Walk>()!.Answer.OnNext(true);
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
        // The exception must show up among the logged errors rather than vanish.
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Being_called_does_not_change_the_way_that_was_chosen_for_it()
    {
        MonoActor kippo = AddWalker("Kippo", Vector3.Zero);
        // Kippo is not the last active actor when the tap is judged, so the fallback is chosen.
        // Asked again after the casting, the condition could pass and lead to `Broken`, which
        // throws instead of walking.
        AddActivity().navigationStrategyMappings.Add(new()
        {
            conditionObject = PlaySet.Carrier<IsLastActive>(),
            navigationStrategyObject = PlaySet.Carrier<Broken>()
        });
        AddFloor();
        Stage.Step();
        Finger.Tap(Camera.WorldToScreen(new Vector3(3, 0, 0)).XY());
        Assert.NotEmpty(kippo.Get<Walk>()!.Goals);
    }

    /// <summary>
    /// Either permission is enough: the strategy's own `allowCasting`, or a trait of the taker that
    /// the activity lists as overriding it. With neither, even a request of high urgency is
    /// refused.
    /// </summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(false, true, true)]
    public void A_traveller_is_given_away_if_its_way_of_travelling_allows_it_or_the_other_may_insist(bool allowCasting, bool mayInsist, bool isGiven)
    {
        MonoActor kippo = AddWalker("Kippo", Vector3.Zero);
        var insisting = new Trait { Name = "Insisting" };
        ComposableNavigationActivity activity = AddActivity();
        // The fallback strategy sits on the carrier that `AddActivity` made, so it can be changed
        // there before the stage steps.
        activity.fallbackNavigationStrategyObject!.Get<GoToNavigationStrategy>()!.allowCasting = allowCasting;
        activity.activityTraitsThatOverrideNavStrategyAllowCasting.Add(insisting);
        AddFloor();
        Stage.Step();
        Finger.Tap(Camera.WorldToScreen(new Vector3(3, 0, 0)).XY());
        var taker = new Taker();
        if (mayInsist)
        {
            taker.Traits.traits.Add(insisting);
        }

        Assert.Equal(isGiven, Casting.TryCast(kippo, taker, UrgencyLevel.High, true).Result);
    }

    [Fact]
    public void A_tapped_seat_is_offered_whoever_comes_until_it_is_taken()
    {
        MonoActor kippo = AddWalker("Kippo", Vector3.Zero);
        SceneObject seat = AddTouchable("Seat", new Vector3(3, 1, 0), new Vector3(1));
        MonoSnapPeg peg = seat.Add<MonoSnapPeg>();
        var taker = new Taker();
        SceneObject bench = PlaySet.Create("Bench");
        bench.Add<Offering>().Taker = taker;
        bench.Add<TraitBasedActorFilter>();
        // The bench is the offerable activity, the filter and the end strategy in one. On arrival
        // the actor goes through `Offering` to the taker.
        bench.Add<OfferActorActivityEndStrategy>(end => (end.offerableActivityObject, end.actorFilterObject) = (bench, bench));
        AddActivity<PeggableNavigationTargetSource>(source =>
        {
            source.layerMask = Layers.DefaultMask;
            source.peggableTargets =
            [
                new PeggableNavigationTargetSource.PeggableTarget
                {
                    touchSensor = seat.Get<TouchInputComponent>(), snapPeg = peg, offerActorNavEndStrategyObject = bench,
                },
            ];
        });
        Stage.Step();

        Finger.Tap(seat);
        // The goal is the position of the seat itself, not the point on its surface that the
        // finger touched.
        Assert.Equal([seat.Transform.Position], kippo.Get<Walk>()!.Goals);
        kippo.Get<Walk>()!.Answer.OnNext(true);
        Assert.Equal(["Kippo"], taker.Offered);

        Stage.Run(1);
        // With a rival on the peg a tap on the seat starts nothing, so the walk still has just its
        // one goal.
        peg.PegActor(AddActor("Rival", Vector3.Zero), "base", false);
        Finger.Tap(seat);
        Assert.Single(kippo.Get<Walk>()!.Goals);
    }

    [Fact]
    public void Conditions_know_whether_one_can_walk_there()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        // The top of the island lies at 5 + 0.5 = 5.5, with no way up from the floor.
        AddBox("Island", new Vector3(0, 5, 0), new Vector3(4, 1, 4));
        // The surface has to join the scene before the step, together with the floor and the
        // island that it covers.
        New<NavSurface>();
        var reachable = New<ActorAndTargetInNavmeshNavigationCondition>(it => it.mustBeInSameNavmesh = true);
        var island = New<ActorAndTargetInNavmeshNavigationCondition>();
        var near = New<IsTargetInRangeNavigationCondition>();
        var room = New<HasRoomAboveActorNavigationCondition>(it => it.layerMask = Layers.DefaultMask);
        Stage.Step();

        AssertPasses(reachable, kippo, (new Vector3(6, 0, 0), true), (new Vector3(0, 5.5f, 0), false), (new Vector3(0, 30, 0), false));
        // The opposite question is not a plain negation: a place at height 30 belongs to no
        // surface and fails both ways.
        AssertPasses(island, kippo, (new Vector3(6, 0, 0), false), (new Vector3(0, 5.5f, 0), true), (new Vector3(0, 30, 0), false));
        // The default range is 10, and the limit itself still counts as near.
        AssertPasses(near, kippo, (new Vector3(10, 0, 0), true), (new Vector3(10.01f, 0, 0), false));
        AssertPasses(room, kippo, (new Vector3(5, 3, 0), true), (new Vector3(1.5f, 1.4f, 0), false), (new Vector3(4, 4.1f, 0), false));
    }

    [Fact]
    public void Conditions_know_areas()
    {
        (Trait dry, Trait wet) = (new Trait { Name = "Dry" }, new Trait { Name = "Wet" });
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        AddArea(Vector3.Zero, dry);
        AddArea(new Vector3(6, 0, 0), wet);
        var same = New<ActorAndTargetInAreaNavigationCondition>();
        var other = New<ActorAndTargetInAreaNavigationCondition>(it => it.mustShareArea = false);
        // Only the way from dry to wet is forbidden; pairs that are not listed pass.
        var notIntoWater = New<AreAreasCompatibleNavigationCondition>(it => it.areaIncompatibilityMappings =
        [
            new AreAreasCompatibleNavigationCondition.AreaIncompatibilityMapping { actorAreaTrait = dry, incompatibleTargetAreaTraits = [wet] },
        ]);
        // The areas need a moment of simulated time to notice who stands in them.
        Stage.Run(0.2f);

        (Vector3 here, Vector3 pond, Vector3 nowhere) = (Vector3.UnitX, new Vector3(6, 0, 0), new Vector3(0, 0, 9));
        AssertPasses(same, kippo, (here, true), (pond, false), (nowhere, false));
        // `nowhere` lies in no area, so it shares none with the actor and passes here, though it
        // fails `same`.
        AssertPasses(other, kippo, (here, false), (pond, true), (nowhere, true));
        AssertPasses(notIntoWater, kippo, (here, true), (pond, false), (nowhere, true));
    }

    /// <summary>
    /// The walk fails before Kippo has moved, so `rest` is the whole distance left: 0.1 counts as
    /// arrived and 3 takes a jump.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(3, 1)]
    public void The_rest_of_a_walk_is_jumped_if_it_is_far_enough(float rest, int jumps)
    {
        MonoActor kippo = AddWalker("Kippo", Vector3.Zero);
        var strategy = New<GoToThenJumpToNavigationStrategy>();
        List<bool> results = [];
        strategy.NavigateToTarget(kippo, new NavTargetData(default, new Vector3(rest, 0, 0), [])).Subscribe(results.Add);
        kippo.Get<Walk>()!.Answer.OnNext(false);
        Assert.Equal(jumps, kippo.Get<Leap>()!.Goals.Count);
        // With no jump under way nobody listens, so this changes nothing in the first case. Either
        // way the result is a single success.
        kippo.Get<Leap>()!.Answer.OnNext(true);
        Assert.Equal([true], results);
    }

    [Fact]
    public void A_swing_knows_where_it_goes_and_with_which_hand()
    {
        (Trait seat, Trait broken, Trait inAir) = (new Trait(), new Trait(), new Trait());
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template =>
        {
            template.Add<Leap>();
            template.Add<Swing>();
        });
        var strategy = New<WebSwingNavigationStrategy>(it =>
        {
            it.floorTrait = isFloor;
            it.pegSpotTrait = seat;
            it.inAirTrait = inAir;
            it.rightHandBlockedTraits = [broken];
        });
        Swing swing = kippo.Get<Swing>()!;

        strategy.NavigateToTarget(kippo, new NavTargetData(Vector3.One, new Vector3(3, 4, 0), [isFloor])).Subscribe();
        // Before swinging, Kippo turns to the goal at his own height: (3, 4, 0) becomes (3, 0, 0).
        // The swing waits for the answer to that turn.
        Assert.Equal([new Vector3(3, 0, 0)], kippo.Get<Leap>()!.Goals);
        Assert.Null(swing.Target);
        kippo.Get<Leap>()!.Answer.OnNext(true);
        // Goal and attachment point arrive unswapped. A floor target uses the default anchor and
        // checks for a collision at the end, and with no blocking trait either hand will do.
        Assert.Equal(
            (new Vector3(3, 4, 0), Vector3.One, "default", true, UseHandPolicy.Either),
            (swing.Target!.ActorDestination, swing.Target.WebAttachPoint, swing.Target.Anchor,
                swing.Target.CheckCollisionAtSwingEnd, swing.Target.UseHandPolicy));

        // In the air there is no time to turn.
        kippo.AddTrait(inAir);
        kippo.AddTrait(broken);
        // A seat is met with the "face" anchor and without the collision check, and the blocked
        // right hand leaves the left. No turn is answered here, so the swing must start directly.
        strategy.NavigateToTarget(kippo, new NavTargetData(default, default, [seat])).Subscribe();
        Assert.Equal(("face", false, UseHandPolicy.Left), (swing.Target.Anchor, swing.Target.CheckCollisionAtSwingEnd, swing.Target.UseHandPolicy));
    }

    [Fact]
    public void The_drag_depth_comes_from_the_first_surface_that_the_camera_sees_there()
    {
        Collider far = AddBox("Far", new Vector3(0, 0, 6), new Vector3(4, 10, 1)).Get<Collider>()!;
        Collider near = AddBox("Near", new Vector3(0, 0, 2), new Vector3(4, 10, 1)).Get<Collider>()!;
        var depth = New<AreaBasedFloatValueProvider>(it => it.dragZPlanes = [far, near]);
        // `far` stands first in the list and its face at 6 - 0.5 = 5.5 is the answer, even though
        // `near` lies at a lower z. The order of `dragZPlanes` therefore matters.
        Assert.Equal(5.5f, depth.GetZPlane(new Vector3(0, 1, 0)), 0.01f);
        // At x 9 neither box is met, and the default depth of 3 is used.
        Assert.Equal(3, depth.GetZPlane(new Vector3(9, 1, 0)));
    }

    /// <summary>
    /// Compares the whole table at once, so a failure shows the place along with the wrong answer.
    /// The place serves as both points of the target.
    /// </summary>
    private static void AssertPasses(INavigationCondition condition, IActor actor, params (Vector3 Place, bool Passes)[] cases) =>
        Assert.Equal(cases, cases.Select(it => (it.Place, condition.PassesCondition(actor, new NavTargetData(it.Place, it.Place, [])))));

    /// <summary>
    /// The movement components go onto the template that the actor is made from. `Leap` is there
    /// for the strategies that turn or jump.
    /// </summary>
    private MonoActor AddWalker(string name, Vector3 place, params Trait[] traits) => AddActor(
        name,
        place,
        template =>
        {
            template.Add<Walk>();
            template.Add<Leap>();
        },
        traits);

    private ComposableNavigationActivity AddActivity() => AddActivity<FloorNavigationTargetSource>(source => source.navTargetTraits.Add(isFloor));

    /// <summary>
    /// All parts share one carrier, and each reference to it is resolved by the kind of component
    /// wanted. `author` sets up the target source. Further changes to the activity belong before
    /// the next step of the stage.
    /// </summary>
    private ComposableNavigationActivity AddActivity<T>(Action<T> author) where T : Component, new()
    {
        SceneObject carrier = PlaySet.Create("Navigation");
        carrier.Add(author);
        carrier.Add<TraitBasedActorFilter>();
        // With a minimum distance of 0 no actor is passed over for standing too close.
        carrier.Add<ClosestMinDistanceAwayActorsToCastStrategy>(it => (it.actorFilterObject, it.heroTrait, it.minDistance) = (carrier, hero, 0));
        carrier.Add<GoToNavigationStrategy>();
        return carrier.Add<ComposableNavigationActivity>(it =>
            (it.navigationTargetSourceObject, it.actorsToCastStrategyObject, it.fallbackNavigationStrategyObject) = (carrier, carrier, carrier));
    }

    private void AddArea(Vector3 center, Trait trait)
    {
        SceneObject area = AddBox("Area", center, new Vector3(4));
        // As a trigger the box notices actors without blocking their way.
        area.Get<BoxCollider>()!.IsTrigger = true;
        area.Add<MonoArea>(it => (it.areaCollider, it.areaTraits) = (area.Get<Collider>(), [trait]));
    }

    private sealed class Offering : Component, IOfferableActivity
    {
        /// <summary>
        /// Has to be set after the component is added and before an actor is offered, since `Offer`
        /// passes straight through to it.
        /// </summary>
        public Taker Taker { get; set; } = null!;

        public bool Offer(IActor actor) => Taker.Offer(actor);

        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);
    }

    /// <summary>
    /// Base for movements that the test finishes by hand. Activating one only notes the goal and
    /// returns the shared `Answer`, so an answer reaches all activations that are still listened
    /// to.
    /// </summary>
    private abstract class Move<T, K> : Component, ITargetedEphemeralBehaviour<T, K>
    {
        public Subject<K> Answer { get; } = new();

        public List<T> Goals { get; } = [];

        /// <summary>
        /// The tags cover jumping, turning and swinging alike, so which derived class fits a
        /// request is left to its target and answer types.
        /// </summary>
        public IReadOnlySet<IBehaviourTag> Tags { get; } =
            new HashSet<IBehaviourTag>([.. Can.JumpTo.mustHaves, .. Can.TurnTo.mustHaves, .. Can.Do("WebSwing").mustHaves]);

        public Observable<K> Activate(T target)
        {
            Goals.Add(target);
            return Answer;
        }

        /// <summary>
        /// Stopping sends nothing, so only the test decides when and how a movement ends.
        /// </summary>
        public void Stop()
        {
        }
    }

    private sealed class Leap : Move<Vector3, bool>;

    private sealed class IsLastActive : Component, INavigationCondition
    {
        [Inject]
        private readonly IActorActivityTracker tracker = null!;

        /// <summary>
        /// Changes its answer as soon as another actor becomes the last active one, which the test
        /// about being called relies on.
        /// </summary>
        public bool PassesCondition(IActor actor, NavTargetData target) => tracker.LastActiveActor() == actor;
    }

    /// <summary>
    /// Can fill any of four roles in an activity and throws when it is put to work. Only `CanCast`
    /// answers normally, with a refusal.
    /// </summary>
    private sealed class Broken : Component, IActorActionActivityComponent, INavigationCondition, INavigationStrategy, INavigationEndStrategy
    {
        public Observable<Unit> DoAction(IActor actor) => throw new InvalidOperationException();

        public bool PassesCondition(IActor actor, NavTargetData target) => throw new InvalidOperationException();

        public Observable<bool> NavigateToTarget(IActor actor, NavTargetData target) => throw new InvalidOperationException();

        public bool CanCast(IActor actor) => false;

        public bool TryEndNavigation(IActor actor, IEnumerable<ITrait> navTargetTraits) => throw new InvalidOperationException();
    }

    private sealed class Swing : Move<IWebSwingTargetable, BehaviourEmission>
    {
        /// <summary>
        /// Shows the latest swing, and null before the first, which is how the test sees that the
        /// turn comes before it.
        /// </summary>
        public IWebSwingTargetable? Target => Goals.LastOrDefault();
    }
}
