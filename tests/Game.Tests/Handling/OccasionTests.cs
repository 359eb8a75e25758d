/*
 * Runs celebrations, intros, stocked places, sleepy seats and lent actors on a small stage and
 * checks who owns an actor and what he does meanwhile. A test first builds actors and activities,
 * lets the stage step or time pass so that they start, then drives them by scene events, the
 * finger or the doubles at the end of the class. Cheer and Task finish nothing by themselves: they
 * last until a test pushes into their End subject. Action passes a test's request to its host
 * activity and answers casting with Yields. Build adds the events controller that the celebration
 * and intro tests fetch from the container.
 */
using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Casting;
using Bravonauts.Quests;
using Bravonauts.SceneServices;
using Bravonauts.Seats;
using Bravonauts.Tests.Casting;
using R3;

namespace Bravonauts.Tests.Handling;

public sealed class OccasionTests : HandlingTest
{
    /// <summary>
    /// Cheer carries this tag, and both the celebration and the sleepy seat list it in mustHaves,
    /// so the behaviour is matched by tag and not by class.
    /// </summary>
    private static readonly ScriptableBehaviourTag Cheering = new() { Name = "Celebrate" };

    private readonly Trait hero = new() { Name = "Hero" };
    private readonly Trait civilian = new() { Name = "Civilian" };
    private readonly SceneEvent won = new() { Name = "Won" };
    private readonly SceneEvent over = new() { Name = "Over" };

    [Fact]
    public void Heroes_and_some_others_cheer_twice_and_are_free_again()
    {
        MonoActor kippo = AddFan("Kippo", new Vector3(-2, 0, 0), hero);
        MonoActor[] crowd = [.. Enumerable.Range(0, 4).Select(i => AddFan("Civilian" + i, new Vector3(i, 0, 0), civilian))];
        MonoActor busy = AddFan("Busy", new Vector3(4, 0, 0), hero);
        // Ride takes Busy at high urgency before the party exists, so the celebration meets an
        // actor who already has an owner.
        Casting.TryCast(busy, new Ride(), UrgencyLevel.High, true);
        MonoActor letGo = AddFan("Let go", new Vector3(-4, 2, 0), hero);
        // One hero trait and one civilian trait split the crowd, and won starts the party. Traits
        // and events are compared as the objects held in the fields above, so the party must get
        // those same instances.
        CelebrationActivity celebration = PlaySet.Create("Party").Add<CelebrationActivity>(party =>
        {
            party.celebrationTriggerSceneEvent = won;
            party.heroTrait = hero;
            party.civilianTrait = civilian;
            party.civiliansLimit = 1;
            party.celebrateBehaviourDescriptor = new() { mustHaves = [Cheering] };
        });
        Stage.Step();

        PlaySet.Container.Require<ISceneEventsController>().OneShot(won);
        Finger.Wait(0.2f);
        // The row reads Kippo, the four civilians, Busy, Let go. With civiliansLimit at 1 the
        // first two civilians are expected to cheer and the other two not; Busy joins in spite of
        // his ride, while Let go, placed at height 2, does not.
        Assert.Equal([1, 1, 1, 0, 0, 1, 0], ((MonoActor[])[kippo, .. crowd, busy, letGo]).Select(fan => fan.Get<Cheer>()!.Times));
        Assert.Equal(nameof(CelebrationActivity), OwnerOf(kippo));
        // Ending the first cheer must not free him: within 0.3 seconds Times goes from 1 to 2 and
        // the celebration still owns him. The second end, below, frees him at once, with no
        // waiting in between.
        kippo.Get<Cheer>()!.End.OnNext(Unit.Default);
        Finger.Wait(0.3f);
        Assert.Equal((2, nameof(CelebrationActivity)), (kippo.Get<Cheer>()!.Times, OwnerOf(kippo)));
        kippo.Get<Cheer>()!.End.OnNext(Unit.Default);
        Assert.Equal(nameof(IdleActivity), OwnerOf(kippo));

        // One civilian now hangs on the finger. The party is started again by a direct call
        // instead of the event, and it must still get Kippo although another of its guests is
        // being dragged.
        Finger.Down(crowd[0]).MoveTo(Spot.Viewport(0.5f, 0.9f), 0.1f);
        Assert.True(crowd[0].Has(Dragged));
        celebration.TriggerCelebration();
        Assert.Equal(nameof(CelebrationActivity), OwnerOf(kippo));
    }

    /// <summary>
    /// Both ways of combining the camera move with the quests must give the same events, camera
    /// place and owners, so the test body does not branch on the mode.
    /// </summary>
    [Theory]
    [InlineData(StreamMode.Merge)]
    [InlineData(StreamMode.Concat)]
    public void An_intro_plays_its_steps_with_its_own_actors_and_frees_them(StreamMode cameraMode)
    {
        MonoActor kippo = AddFan("Kippo", Vector3.Zero);
        MonoActor busy = AddFan("Busy", new Vector3(2, 0, 0));
        Casting.TryCast(busy, new Ride(), UrgencyLevel.High, true);
        // Subscribed before the intro is created, so that its very first event is in the list too.
        var happened = new List<ISceneEvent>();
        PlaySet.Container.Require<ISceneEventsController>().OneShotEvents.Subscribe(happened.Add);
        SceneObject quest = PlaySet.Create("Quest");
        Task task = quest.Add<Task>();
        Transform end = PlaySet.Create("End", new Vector3(5, 2, -12)).Transform;
        SceneObject rig = PlaySet.Create("Rig");
        var step = new IntroStep
        {
            cameraQuestStreamMode = cameraMode,
            cameraMoveDuration = 0.5f,
            cameraPathTransforms = [end],
            optionalStepSceneEvent = won
        };
        // Both mappings share one quest object, so the Actors list of Task shows which of the two
        // was really sent to it.
        step.questMappings.Add(new ActorQuestMapping { actor = kippo, questObject = quest });
        step.questMappings.Add(new ActorQuestMapping { actor = busy, questObject = quest });
        PlaySet.Create("Intro").Add<ComposableIntroSequenceActivity>(intro =>
        {
            intro.cameraTransform = rig.Transform;
            intro.steps = [step];
            intro.introStartedSceneEvent = over;
            intro.introFinishedSceneEvent = over;
        });

        Finger.Wait(0.1f);
        // Busy belongs to Ride at high urgency, so his mapping is passed over and the step goes on
        // with Kippo alone.
        Assert.Equal([kippo], task.Actors);
        // While his quest runs the intro gives him to nobody, not even at high urgency.
        Assert.False(Casting.TryCast(kippo, IdleActivity, UrgencyLevel.High, true).Result);
        // The end point is moved after the intro has begun. The camera must still arrive at the
        // old position, so the path has to be read at the start and not during the move.
        Vector3 goal = end.Position;
        end.Position = Vector3.Zero;
        task.End.OnNext(IActorQuest.QuestReturn.Free);
        // A quest may report Free more than once; the repeat must neither break the intro nor add
        // an event.
        task.End.OnNext(IActorQuest.QuestReturn.Free);
        task.End.OnCompleted();
        // Longer than the camera move of 0.5 seconds, so the move is over even if it began only
        // now.
        Finger.Wait(0.7f);

        // The same event marks start and finish, so the list reads start, step, finish, and won
        // must lie between the two.
        Assert.Equal([over, won, over], happened);
        Assert.Equal(goal, rig.Transform.Position);
        Assert.Equal((nameof(IdleActivity), nameof(Ride)), (OwnerOf(kippo), OwnerOf(busy)));
    }

    [Fact]
    public void An_intro_ends_also_when_one_of_its_quests_breaks()
    {
        MonoActor kippo = AddFan("Kippo", Vector3.Zero);
        SceneObject nowhere = PlaySet.Carrier<GoToQuest>();
        // The quest object carries a GoToQuest that is given no goal here, so the quest fails when
        // the intro starts it.
        New<ComposableIntroSequenceActivity>(intro => (intro.cameraTransform, intro.steps) =
            (intro.Transform, [new IntroStep { questMappings = { new ActorQuestMapping { actor = kippo, questObject = nowhere } } }]));
        Finger.Wait(0.1f);
        Assert.Equal(nameof(IdleActivity), OwnerOf(kippo));
        // The failure has to be reported, not swallowed: two errors are expected, and Kippo is
        // idle all the same.
        Assert.Equal(2, TakeErrors().Length);
    }

    [Fact]
    public void A_stocked_place_gets_a_new_thing_when_the_last_one_was_used_up()
    {
        ComposablePeggedActivity plate = AddSeats(null, new Vector3(2, 1, 0));
        var apple = new SceneObject("Apple");
        apple.Add<MonoActor>();
        apple.Add<AnchoringComponent>();
        PlaySet.Create("Kitchen").Add<RecurringPropPointActivity>(kitchen =>
            (kitchen.actor, kitchen.offerableActivityObject, kitchen.snapPeg) = (apple.Get<MonoActor>(), plate.SceneObject, plate.snapPegs[0]));

        // The first apple comes between 1.8 and 2.2 seconds after the start: the peg is still free
        // at the first check and filled at the second.
        Finger.Wait(1.8f);
        Assert.True(plate.HasFreePeg());
        Finger.Wait(0.4f);
        IActor first = plate.snapPegs[0].PeggedActors.Value!;
        Assert.Equal(nameof(ComposablePeggedActivity), OwnerOf(first));

        plate.OfferToFree(first);
        // Taking the apple off the plate is not using it up. As long as it exists no other is
        // made, even after 3 seconds; once it is destroyed the next one lies there within 1.2
        // seconds.
        Finger.Wait(3);
        Assert.True(plate.HasFreePeg());
        first.DestroyIt();
        Finger.Wait(1.2f);
        Assert.False(plate.HasFreePeg());
    }

    [Fact]
    public void Who_has_nothing_to_do_on_its_seat_falls_asleep_and_a_tap_or_work_wakes_it()
    {
        (Trait busy, Trait asleep) = (new() { Name = "Busy" }, new() { Name = "Asleep" });
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template =>
        {
            template.Add<Cheer>();
            // Nap adds and removes this trait without a null check, so it must be set before the
            // behaviour is activated.
            template.Add<Nap>(nap => nap.asleep = asleep);
        });
        ComposablePeggedActivity seats = AddSeats(
            seats => seats.SceneObject.Add<SleepActivityComponent>(sleep =>
            {
                (sleep.busyTrait, sleep.sleepingTrait, sleep.timeTillBehaviourActivation.value) = (busy, asleep, 2);
                sleep.wakeUpBehaviourDescriptor.mustHaves.Add(Cheering);
                sleep.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Do(nameof(Nap)));
            }),
            new Vector3(3, 1, 0));
        Stage.Step();
        seats.Offer(kippo);

        // The delay is set to 2 seconds, so he is awake at 1.8 and asleep at 2.2.
        Finger.Wait(1.8f);
        Assert.False(kippo.Has(asleep));
        Finger.Wait(0.4f);
        Assert.True(kippo.Has(asleep));
        // Two taps give one cheer, since the first is still running when the second comes. It has
        // to be ended before the next wake-up can be counted.
        Finger.Tap(kippo).Tap(kippo);
        Assert.Equal(1, kippo.Get<Cheer>()!.Times);
        kippo.Get<Cheer>()!.End.OnNext(Unit.Default);

        kippo.AddTrait(busy);
        // Getting the busy trait wakes him at once, without a stage step, and brings the second
        // cheer.
        Assert.Equal((false, 2), (kippo.Has(asleep), kippo.Get<Cheer>()!.Times));
        kippo.RemoveTrait(busy);
        seats.OfferToFree(kippo);
        // Off the seat he must stay awake, so the wait is longer than the 2 seconds that put him
        // to sleep before.
        Finger.Wait(3);
        Assert.False(kippo.Has(asleep));
    }

    [Fact]
    public void A_composed_activity_lends_its_actors_to_an_action()
    {
        var flying = new Trait { Name = "Flying" };
        MonoActor kippo = AddFan("Kippo", Vector3.Zero);
        SceneObject host = PlaySet.Create("Host");
        Action action = host.Add<Action>();
        host.Add<ComposableActivity>(activity => (activity.activityActionObject, activity.actorTraitsToAdd) = (host, [flying]));
        Stage.Step();

        Assert.True(action.Ask(kippo));
        // The activity already has him, so asking for the same actor again is refused.
        Assert.False(action.Ask(kippo));
        Assert.True(kippo.Has(flying));
        // Yields is still false, so even high urgency does not get him. Once it is true, Ride gets
        // him at low urgency: the action's answer decides here, not the urgency.
        Assert.False(Casting.TryCast(kippo, IdleActivity, UrgencyLevel.High, true).Result);
        action.Yields = true;
        Assert.True(Casting.TryCast(kippo, new Ride(), UrgencyLevel.Low, true).Result);
        // The trait lasts as long as the activity owns him, and he cannot be asked back from Ride.
        Assert.False(kippo.Has(flying));
        Assert.False(action.Ask(kippo));
    }

    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Events").Add<SceneEventsController>();
    }

    private MonoActor AddFan(string name, Vector3 place, params Trait[] traits) => AddActor(name, place, template => template.Add<Cheer>(), traits);

    private sealed class Cheer : Component, IPlayOnceBehaviour
    {
        /// <summary>
        /// One subject serves all activations, so a value pushed here reaches whoever is subscribed
        /// at that moment. It is never completed by this class.
        /// </summary>
        public Subject<Unit> End { get; } = new();

        public int Times { get; private set; }

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { Cheering };

        public Observable<Unit> Activate()
        {
            Times++;
            return End;
        }

        public void Stop()
        {
        }
    }

    private sealed class Nap : Component, ISimpleBehaviour
    {
        public Trait? asleep;

        private readonly ObservableValue<bool> isActive = new();

        public ReadOnlyObservableValue<bool> IsActive => isActive;

        public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { new BehaviourTag(nameof(Nap)) };

        public bool Activate()
        {
            Get<IActor>()!.AddTrait(asleep!);
            // The assignment yields the assigned value, so this sets the state and returns true in
            // one step.
            return isActive.Value = true;
        }

        public void Stop()
        {
            isActive.Value = false;
            Get<IActor>()!.RemoveTrait(asleep!);
        }
    }

    /// <summary>
    /// Inside the test class this name hides the Task of System.Threading.Tasks, as Action further
    /// down hides System.Action.
    /// </summary>
    private sealed class Task : Component, IActorQuest
    {
        public Subject<IActorQuest.QuestReturn> End { get; } = new();

        public List<IActor> Actors { get; } = [];

        public Observable<IActorQuest.QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
        {
            Actors.Add(actor);
            return End;
        }

        /// <summary>
        /// Agreeing to everybody leaves the choice to the activity, so an actor missing from Actors
        /// was not turned away by the quest.
        /// </summary>
        public bool CanPerform(IActor actor, IActivity hostActivity) => true;
    }

    private sealed class Action : Component, IActivityAction
    {
        private readonly Subject<IActivityActionRequest> requests = new();
        private readonly Subject<IActor> added = new();

        public bool Yields { get; set; }

        public Observable<IActivityActionRequest> Requests => requests;

        public Observable<IActor> Added => added;

        public Observable<IActor> Released { get; } = new Subject<IActor>();

        /// <summary>
        /// Subjects call their subscribers synchronously, so the host has responded by the time
        /// OnNext returns. Without a subscriber IsAccepted stays false and the actor counts as
        /// refused. Added is raised only after acceptance.
        /// </summary>
        public bool Ask(IActor actor)
        {
            var request = new Request(actor, this);
            requests.OnNext(request);
            if (request.IsAccepted)
            {
                added.OnNext(actor);
            }

            return request.IsAccepted;
        }

        public bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => Yields;

        public void ReleaseActor(IActor actor)
        {
        }

        private sealed class Request(IActor actor, IActivityAction action) : IActivityActionRequest
        {
            public IActor Actor => actor;

            public IActivityAction ActivityAction => action;

            public bool IsAccepted { get; private set; }

            public void Respond(bool isAccepted, IActivity activity) => IsAccepted = isAccepted;
        }
    }
}
