/*
 * Drives activity actions through the casting service and checks who owns an actor, and what is
 * switched on for it, after each change. In the usual path an actor gets a trait that the action's
 * source looks for, the action raises a request, and its host casts the actor and answers with the
 * result. On release the action reports the actor and the host frees it, which leaves it with
 * IdleActivity. The nested Host plays this part in small, while other tests use
 * ComposableActivity. Objects are wired up first and the stage is stepped before the outcome is
 * read.
 */
using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Tests.Activities;

public sealed class ActivityActionTests : CastingTest
{
    /// <summary>
    /// These two traits work as switches: AddHost builds the casting source from called and the
    /// release source from dismissed, so adding one to an actor starts or ends its stay.
    /// </summary>
    private readonly Trait called = new() { Name = "Called" };
    private readonly Trait dismissed = new() { Name = "Dismissed" };

    [Theory]
    [InlineData("dismissed")]
    [InlineData("taken")]
    [InlineData("destroyed")]
    public void An_action_switches_its_behaviours_on_for_its_actors_and_off_however_they_leave(string end)
    {
        // The descriptor refers to Glow by its type name, so the actor must carry a Glow itself,
        // which the template below adds.
        Host host = AddHost<SimpleBehaviourActivityAction>(action => action.simpleBehaviourDescriptors.Add(Can.Do(nameof(Glow))));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template => template.Add<Glow>());
        Stage.Step();
        Glow glow = kippo.Get<Glow>()!;

        kippo.AddTrait(called);
        Assert.True(Casting.IsOwner(kippo, host));
        Assert.True(glow.IsActive.Value);

        switch (end)
        {
            case "dismissed":
                kippo.AddTrait(dismissed);
                // No step lies between the trait and this check: release source, action and
                // Host.OnStart have to pass the actor on within AddTrait.
                Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
                break;
            case "taken":
                // Nobody dismisses kippo here. Host.RequestActor agrees to any request, so even a
                // cast of low urgency can take the actor, and the loss of ownership alone has to
                // switch the glow off.
                Casting.TryCast(kippo, new Taker(), UrgencyLevel.Low, false);
                break;
            default:
                // The glow was fetched into a local beforehand, so its state can still be read
                // when the actor's object is gone.
                kippo.SceneObject.Destroy();
                Stage.Step();
                break;
        }

        Assert.False(glow.IsActive.Value);
    }

    [Fact]
    public void Who_is_there_from_the_beginning_is_not_missed_in_whichever_order_a_scene_is_written()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template => template.Add<Glow>(), called);
        Stage.Step();
        // Kippo has the trait and an owner who shares it before the source and the action exist.
        // No later change announces it, so a source that only listened for changes would miss it;
        // it has to look at who is there when it starts.
        Casting.TryCast(kippo, new Taker { Traits = { traits = { called } } }, UrgencyLevel.Low, true);
        SceneObject source = PlaySet.Carrier<CastedByActivityWithTraitsActorSource>(it => it.mustHaveAllTraits.Add(called));
        SceneObject action = PlaySet.Carrier<SimpleBehaviourActivityAction>(it =>
            (it.toCastActorSourceObject, it.castingResponse) = (source, New<AlwaysTrueActivityCastingResponse>()));
        ComposableActivity host = New<ComposableActivity>(it => it.activityActionObject = action);
        Stage.Step();
        Assert.True(Casting.IsOwner(kippo, host));
    }

    [Fact]
    public void An_answer_that_comes_after_the_actor_has_gone_is_a_refusal()
    {
        Host host = AddHost<SimpleBehaviourActivityAction>();
        // This makes Host say yes without casting, so kippo still belongs to IdleActivity when the
        // answer arrives. The action must notice that and treat the yes as a no.
        host.HasLostThem = true;
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();
        kippo.AddTrait(called);
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
        Assert.Contains(Messages, message => message.Text.EndsWith("Ownership changed before response was received."));
    }

    [Fact]
    public void A_quest_runs_again_or_lets_its_actor_go_as_its_result_says_even_when_it_takes_no_time()
    {
        SceneObject quest = PlaySet.Create("Quest");
        PlannedQuest plan = quest.Add<PlannedQuest>();
        // The two TryToRecast answers each start the quest again and Free ends it, which makes the
        // three starts counted below.
        plan.Answers = [QuestReturn.TryToRecast, QuestReturn.TryToRecast, QuestReturn.Free];
        Host host = AddHost<QuestDrivenActivityAction>(action => action.rootQuestObject = quest);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();

        kippo.AddTrait(called);
        Assert.True(Casting.IsOwner(kippo, host));
        Stage.Run(0.1f);
        Assert.Equal(3, plan.Starts);
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
    }

    [Fact]
    public void States_follow_each_other_as_they_allow_and_the_host_has_the_actor_from_the_first_to_the_last()
    {
        var running = new Trait { Name = "Running" };
        var singing = new Trait { Name = "Singing" };
        var tired = new Trait { Name = "Tired" };
        // Run may lead to Sing or Rest, Sing only to Rest, and Rest to nothing. Only Sing may
        // stand beside another state, namely Run. The checks below walk through this table.
        StateControllerActivityAction controller = New<StateControllerActivityAction>(it => it.stateActions =
        [
            State("Run", running, follows: ["Sing", "Rest"]),
            State("Sing", singing, follows: ["Rest"], beside: ["Run"]),
            State("Rest", tired, follows: []),
        ]);
        // Index 2 is Rest. An actor in no state may not enter it directly, which is why the first
        // wish below gets (false, "").
        controller.stateActions[2].mustAlreadyBeInParentStateToRequest = true;
        ComposableActivity host = New<ComposableActivity>(it => it.activityActionObject = controller.SceneObject);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();

        Assert.Equal((false, ""), After(tired));
        // The trait comes off again so that adding it later is a real change and counts as a new
        // wish. The same is done with running further down.
        kippo.RemoveTrait(tired);
        Assert.Equal((true, "Run"), After(running));
        Assert.Equal((true, "Run Sing"), After(singing));
        // Rest coexists with nothing, so entering it ends both Run and Sing, while the host keeps
        // the actor throughout.
        Assert.Equal((true, "Rest"), After(tired));
        kippo.RemoveTrait(running);
        // Rest has no states to follow it, so the renewed wish to run changes nothing.
        Assert.Equal((true, "Rest"), After(running));
        controller.ReleaseActor(kippo);
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));

        (bool IsHere, string States) After(Trait wish)
        {
            kippo.AddTrait(wish);
            Stage.Run(0.1f);
            // The states are read from the actor, through the mark that each state's action puts
            // on it. They are joined in the order of stateActions, so "Run Sing" means both at
            // once and not one after the other.
            return (Casting.IsOwner(kippo, host),
                string.Join(' ', controller.stateActions.Where(state => kippo.Has(((Marks)state.activityAction!).mark))
                    .Select(state => state.id)));
        }

        // Builds a state that requests whoever has the trait wish. Each state gets a Marks of its
        // own, and After depends on that to tell the states apart.
        StateControllerActivityAction.StateActivityAction State(string id, Trait wish, List<string> follows, List<string>? beside = null) => new()
        {
            id = id,
            canTransitionTo = follows,
            canCoexistWith = beside ?? [],
            activityAction = New<Marks>(it => (it.toCastActorSourceObject, it.castingResponse) =
                (PlaySet.SourceOf(wish), New<AlwaysTrueActivityCastingResponse>())),
        };
    }

    [Fact]
    public void A_place_is_filled_later_when_nobody_is_free_at_first()
    {
        // The area lies around x = 5 and kippo stands at the origin, so the place is empty and
        // somebody has to be sent there.
        MonoArea place = New<MonoArea>(it =>
            it.areaCollider = it.SceneObject.Add<BoxCollider>(box => (box.Center, box.IsTrigger) = (new Vector3(5, 1, 0), true)));
        SceneObject open = PlaySet.Carrier<Open>();
        SceneObject free = PlaySet.Carrier<TraitBasedActorFilter>(it => it.mustHaveAll.Add(called));
        SceneObject carrier = PlaySet.Carrier<GoToEmptyAreaWhenConditionMetActivityAction>(it =>
        {
            (it.actorFilterObject, it.reactiveConditionalObject, it.waitTimeBetweenSendingActors) = (free, open, 2);
            it.castingResponse = New<AlwaysTrueActivityCastingResponse>();
            it.destinationSource.prioritizedDestinationSources =
                [new() { destination = new() { area = place, referencePoint = place.Transform, destinations = [place.Transform] } }];
        });
        New<ComposableActivity>(it => it.activityActionObject = carrier);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var sent = new List<IActor>();
        carrier.Get<GoToEmptyAreaWhenConditionMetActivityAction>()!.Added.Subscribe(sent.Add);

        // The condition is met from the start, so the filter alone holds the action back: kippo
        // lacks the trait. The action must try again by itself later, and the second run is as
        // long as its waiting time of 2.
        Stage.Run(2);
        Assert.Empty(sent);
        kippo.AddTrait(called);
        Stage.Run(2);
        Assert.Contains(kippo, sent);
    }

    [Fact]
    public void The_answer_to_others_depends_on_their_traits()
    {
        var strong = new Trait { Name = "Strong" };
        var response = New<GenericActivityCastingResponse>(it => (it.defaultResponse, it.activityTraits) = (true, [strong]));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var hero = new Taker { Traits = { traits = { strong } } };
        // The default of true is not enough here: a taker without the Strong trait is refused, and
        // one that has it is accepted.
        Assert.False(response.GetCastingResponse(kippo, new Taker(), UrgencyLevel.High, true).Result);
        Assert.True(response.GetCastingResponse(kippo, hero, UrgencyLevel.High, true).Result);
    }

    [Fact]
    public void Who_is_not_given_away_after_all_goes_on_with_what_it_does()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template => template.Add<Glow>(), called);
        SceneObject callers = PlaySet.SourceOf(called);
        // The action's own response says yes, while the host below says no at first. The host's no
        // must be enough to keep the actor.
        SceneObject action = PlaySet.Carrier<SimpleBehaviourActivityAction>(it =>
            (it.toCastActorSourceObject, it.castingResponse) =
                (callers, New<GenericActivityCastingResponse>(answer => answer.defaultResponse = true)));
        ComposableActivity host =
            New<ComposableActivity>(it =>
                (it.activityActionObject, it.castingResponse) = (action, New<AlwaysFalseActivityCastingResponse>()));
        Stage.Step();
        Glow glow = kippo.Get<Glow>()!;
        glow.Activate();
        // The glow is switched on by hand and registered as persistent for kippo under this host.
        // Both casts forbid persistent behaviours, so a successful one has to end the glow, and a
        // refused one must leave it as it was.
        PlaySet.Container.Require<IPersistentBehavioursService>().AddBehaviour(kippo, host, glow);

        Assert.False(Casting.TryCast(kippo, new Taker(), UrgencyLevel.High, allowPersistentBehaviours: false).Result);
        Assert.True(glow.IsActive.Value);
        host.castingResponse = New<AlwaysTrueActivityCastingResponse>();
        Assert.True(Casting.TryCast(kippo, new Taker(), UrgencyLevel.High, allowPersistentBehaviours: false).Result);
        Assert.False(glow.IsActive.Value);
    }

    [Fact]
    public void The_helper_knows_what_is_on_and_ends_it_with_the_actors_stay()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template => template.Add<Glow>());
        Stage.Step();
        Glow glow = kippo.Get<Glow>()!;
        var helper = PlaySet.Container.Require<IActivityBehaviourHelper>();
        var owner = new Taker();
        Casting.TryCast(kippo, owner, UrgencyLevel.Low, false);

        // Through withStopOnLost the glow is bound to the owner's stay: Free alone must switch it
        // off and take it out of the actor's list.
        Assert.True(helper.Activate(kippo, owner, glow, withStopOnLost: true));
        Assert.Equal([glow], helper.BehaviourDictionary.Behaviours[kippo].Behaviours);
        Casting.Free(kippo, owner);
        Assert.False(glow.IsActive.Value);
        Assert.Empty(helper.BehaviourDictionary.Behaviours[kippo].Behaviours);

        Assert.False(helper.Activate(kippo, owner, (ISimpleBehaviour?)null, withStopOnLost: false));
        // Kippo was freed above, so owner is not its owner any more and the call is reported.
        // Together with the missing behaviour before it, this gives the two errors in that order.
        helper.Activate(kippo, owner, glow, withStopOnLost: false);
        Assert.Equal(
            ["Behaviour not found!", $"CAREFUL: {owner} is not the owner of {kippo} but is activating {glow}."],
            TakeErrors());
    }

    /// <summary>
    /// Adds the behaviour helper and the area service to the base scene; the helper test fetches
    /// the former from the container by its interface.
    /// </summary>
    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Helper").Add<ActivityBehaviourHelper>();
        scene.Create("Areas").Add<MonoAreaService>();
    }

    /// <summary>
    /// Puts the action and its Host on one object, because Host.OnStart looks for the action with
    /// Get. The author callback runs last and can therefore replace the sources or the response set
    /// here. The step at the end starts both, so a test can hand out traits right away.
    /// </summary>
    private Host AddHost<T>(Action<T>? author = null) where T : SimpleActivityAction, new()
    {
        SceneObject callers = PlaySet.SourceOf(called);
        SceneObject dismissers = PlaySet.SourceOf(dismissed);
        SceneObject carrier = PlaySet.Create("Host");
        carrier.Add<T>(action =>
        {
            (action.toCastActorSourceObject, action.toReleaseActorSourceObject) = (callers, dismissers);
            action.castingResponse = New<AlwaysTrueActivityCastingResponse>();
            author?.Invoke(action);
        });
        Host host = carrier.Add<Host>();
        Stage.Step();
        return host;
    }

    /// <summary>
    /// A condition that is met from the start and stays so, which leaves the actor filter as the
    /// only thing that can delay the action.
    /// </summary>
    private sealed class Open : Component, IReactiveConditional
    {
        public ReadOnlyObservableValue<bool> IsMet { get; } = new ObservableValue<bool>(true);
    }

    /// <summary>Its actors have a trait of their own.</summary>
    private sealed class Marks : SimpleActivityAction
    {
        /// <summary>
        /// One trait per instance. They share the name "Mark", yet the state test needs them to
        /// count as different traits.
        /// </summary>
        public readonly Trait mark = new() { Name = "Mark" };

        protected override void OnActorAdded(IActor actor) => actor.AddTrait(mark);

        protected override void OnActorReleased(IActor actor) => actor.RemoveTrait(mark);
    }

    /// <summary>Does for its action what an activity owes it, and no more.</summary>
    private sealed class Host : Component, IActivity
    {
        [Inject]
        private readonly ICastingService castingService = null!;

        /// <summary>Somebody else has the actor by the time of its yes.</summary>
        public bool HasLostThem { get; set; }

        /// <summary>
        /// Agrees to give up its actor to whoever asks, so no test that uses Host meets resistance
        /// from it.
        /// </summary>
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
            new(true, actor);

        protected override void OnStart()
        {
            IActivityAction action = Get<IActivityAction>()!;
            action.Released.Subscribe(actor => castingService.Free(actor, this)).AddTo(this);
            // With HasLostThem set, the || skips the cast and the answer is yes without any
            // ownership. Otherwise the answer is the result of the cast, so a yes is given only
            // after the host has the actor.
            action.Requests
                .Subscribe(request => request.Respond(HasLostThem
                    || castingService.TryCast(request.Actor, this, UrgencyLevel.High, true).Result, this))
                .AddTo(this);
        }
    }
}
