/*
 * Tests single quests and the decorators that wrap or combine them, without a real quest host.
 * AddOwned gives each actor to the shared host, ResultsOf starts a quest and collects its results,
 * and Plan makes inner quests with prepared answers or with an open end. Most tests check whether
 * CanPerform agrees with the situation, and that a quest gives exactly one result however it ends.
 * Quests that take time are driven by Stage.Run, by the Walk behaviour's Answer or by taking the
 * actor away.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Quests;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using Bravonauts.Tests.Handling;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Tests.Quests;

public sealed class QuestTests : CastingTest
{
    /// <summary>
    /// Owner of the actors while they do quests. It lets them go at low urgency, so tests can take
    /// an actor away simply by casting it for another Taker.
    /// </summary>
    private readonly Taker host = new();

    /// <summary>
    /// The expected result comes before the steps. With forceRecast two Free steps end in
    /// TryToRecast, but a chain of a single Free step still ends in Free.
    /// </summary>
    [Theory]
    [InlineData(false, QuestReturn.Free, QuestReturn.Free, QuestReturn.Free)]
    [InlineData(false, QuestReturn.TryToRecast, QuestReturn.Free, QuestReturn.TryToRecast)]
    [InlineData(false, QuestReturn.Interrupted, QuestReturn.Free, QuestReturn.Interrupted)]
    [InlineData(true, QuestReturn.TryToRecast, QuestReturn.Free, QuestReturn.Free)]
    [InlineData(true, QuestReturn.Free, QuestReturn.Free)]
    public void A_chain_sums_up_its_steps(bool forceRecast, QuestReturn expected, params QuestReturn[] steps)
    {
        MonoActor kippo = AddOwned("Kippo");
        List<SceneObject> quests = [.. steps.Select(step => Plan(step).SceneObject)];
        var chain = New<ChainedQuests>(it => (it.quests, it.forceRecast) = (quests, forceRecast));
        Assert.Equal([expected], ResultsOf(chain, kippo));
    }

    [Fact]
    public void A_chain_ends_where_a_step_is_impossible()
    {
        MonoActor kippo = AddOwned("Kippo");
        (PlannedQuest first, PlannedQuest impossible, PlannedQuest last) = (Plan(QuestReturn.Free), Plan(), Plan(QuestReturn.Free));
        // The impossible quest is in the middle: the first step runs, the chain then ends as
        // Interrupted and the last step is never started.
        impossible.IsPossible = false;
        var chain = New<ChainedQuests>(it => it.quests = [first.SceneObject, impossible.SceneObject, last.SceneObject]);
        Assert.Equal([QuestReturn.Interrupted], ResultsOf(chain, kippo));
        Assert.Equal((1, 0), (first.Starts, last.Starts));
    }

    [Fact]
    public void A_random_quest_finds_the_one_that_is_possible()
    {
        MonoActor kippo = AddOwned("Kippo");
        PlannedQuest[] all = [Plan(), Plan(), Plan()];
        // Leaves one possible quest of three, so the outcome is certain although the choice is
        // random.
        all[0].IsPossible = all[1].IsPossible = false;
        var random = New<RandomizedQuest>(it => it.quests = [.. all.Select(quest => new WeightedQuest { quest = quest })]);
        Assert.True(random.CanPerform(kippo, host));
        random.StartQuest(kippo, host).Subscribe();
        Assert.Equal(1, all[2].Starts);

        // An empty quest says it cannot be performed, yet when started anyway it ends with Free
        // instead of leaving the actor waiting.
        var empty = New<RandomizedQuest>();
        Assert.False(empty.CanPerform(kippo, host));
        Assert.Equal([QuestReturn.Free], ResultsOf(empty, kippo));
    }

    [Fact]
    public void Decorators_say_for_whom_a_quest_is()
    {
        var hero = new Trait { Name = "Hero" };
        // The two actors differ in trait and in place, so each decorator below has its own reason
        // to accept the first and reject the second: the hero trait, or a distance of 9 against a
        // maximum of 2.
        MonoActor near = AddOwned("Near", Vector3.Zero, hero);
        MonoActor far = AddOwned("Far", new Vector3(9, 0, 0));
        SceneObject quest = Plan().SceneObject;
        var heroes = New<TraitBasedActorFilter>(it => it.mustHaveAll.Add(hero));
        var peg = New<MonoSnapPeg>();
        IActorQuest[] quests =
        [
            New<ActorFilterQuestDecorator>(it => (it.decoratee, it.actorFilter) = (quest, heroes)),
            New<MaxDistanceQuestDecorator>(it => (it.decoratee, it.reference, it.maxDistance) = (quest, near.Transform, 2)),
            New<TraitMappedQuest>(it => it.questMappings = [new TraitMappedQuest.TraitToQuestMapping { trait = hero, questObject = quest }]),
        ];
        Assert.All(quests, quest => Assert.Equal([true, false], new[] { quest.CanPerform(near, host), quest.CanPerform(far, host) }));

        var seat = New<AnyOpenSnapPegQuestDecorator>(it => (it.sourceQuestObject, it.snapPegs) = (quest, [peg]));
        Assert.True(seat.CanPerform(far, host));
        // Occupies the single peg, so no seat is open any more.
        peg.PegActor(near, "base", false);
        Assert.False(seat.CanPerform(far, host));
        // The inner quest has no prepared answer, so this Free comes from the decorator, which
        // ends at once when no seat is left.
        Assert.Equal([QuestReturn.Free], ResultsOf(seat, far));
    }

    [Fact]
    public void Decorators_count_actors_and_remember_the_last()
    {
        (MonoActor kippo, MonoActor twirlo) = (AddOwned("Kippo"), AddOwned("Twirlo"));
        PlannedQuest quest = Plan();
        // The decorators are nested: the one that avoids repeats wraps the one that limits
        // numbers, which wraps the quest. Starting the outer one therefore also fills the single
        // place of the inner one.
        var single = New<LimitNumberOfActorsQuestDecorator>(it => it.decoratee = quest.SceneObject);
        var changing = New<DontRepeatActorsQuestDecorator>(it => it.decoratee = single.SceneObject);
        changing.StartQuest(kippo, host).Subscribe();
        Assert.False(single.CanPerform(twirlo, host));
        // The end of the quest makes room again, but the outer decorator remembers Kippo and wants
        // someone else next.
        quest.Later.OnNext(QuestReturn.Free);
        Assert.Equal([false, true], new[] { changing.CanPerform(kippo, host), changing.CanPerform(twirlo, host) });

        // Whoever is taken away in the middle makes room for others.
        single.StartQuest(kippo, host).Subscribe().Dispose();
        Assert.True(single.CanPerform(twirlo, host));

        // The inner quest answers Free, and the decorator turns that into TryToRecast.
        var forced = New<ForceQuestReturnDecorator>(it => it.decoratee = Plan(QuestReturn.Free).SceneObject);
        Assert.Equal([QuestReturn.TryToRecast], ResultsOf(forced, kippo));
    }

    [Fact]
    public void Of_several_quests_the_last_to_end_decides()
    {
        MonoActor kippo = AddOwned("Kippo");
        PlannedQuest slow = Plan();
        // The second quest ends immediately with Free. No result may appear until the slow one
        // ends too, and then the slow one's answer counts.
        var both = New<SimultaneousQuestsDecorator>(it => it.questObjects = [slow.SceneObject, Plan(QuestReturn.Free).SceneObject]);
        List<QuestReturn> results = ResultsOf(both, kippo);
        Assert.Empty(results);
        slow.Later.OnNext(QuestReturn.TryToRecast);
        Assert.Equal([QuestReturn.TryToRecast], results);
        // With no quests to wait for, the result is Free at once.
        Assert.Equal([QuestReturn.Free], ResultsOf(New<SimultaneousQuestsDecorator>(), kippo));
    }

    [Theory]
    [InlineData("arrived", QuestReturn.Free)]
    [InlineData("held up", QuestReturn.Interrupted)]
    [InlineData("seat taken", QuestReturn.Interrupted)]
    [InlineData("taken away", QuestReturn.Interrupted)]
    [InlineData("destroyed", QuestReturn.Interrupted)]
    public void A_walk_has_a_result_however_it_ends_and_leaves_nothing_switched_on(string end, QuestReturn expected)
    {
        MonoActor kippo = AddOwned("Kippo");
        MonoActor rival = AddOwned("Rival");
        var peg = New<MonoSnapPeg>();
        // The peg is both the place to walk to and the seat to be had there, so someone else
        // sitting down can spoil the walk.
        var quest = New<GoToQuest>(it =>
        {
            (it.target, it.optionalSnapPeg) = (peg.Transform, peg);
            it.simpleBehaviourActivator.simpleBehaviourDescirptiors.Add(Can.Do(nameof(Glow)));
        });
        Assert.True(quest.CanPerform(kippo, host));
        List<QuestReturn> results = ResultsOf(quest, kippo);
        Glow glow = kippo.Get<Glow>()!;
        // The glow must be on during the walk, or finding it off at the end would prove nothing.
        Assert.True(glow.IsActive.Value);

        switch (end)
        {
            case "seat taken":
                // The rival takes the seat while Kippo is still on his way. That ends the walk and
                // also rules out a new one.
                peg.PegActor(rival, "base", false);
                Assert.False(quest.CanPerform(kippo, host));
                break;
            case "taken away":
                Casting.TryCast(kippo, new Taker(), UrgencyLevel.Low, true);
                break;
            case "destroyed":
                kippo.SceneObject.Destroy();
                // The destruction needs a step before the quest can notice it.
                Stage.Step();
                break;
            default:
                // Handles both remaining cases: the walk answers true for "arrived" and false for
                // "held up".
                kippo.Get<Walk>()!.Answer.OnNext(end == "arrived");
                break;
        }

        Assert.Equal([expected], results);
        Assert.False(glow.IsActive.Value);
    }

    /// <summary>
    /// The time is 2 seconds. Losing the actor ends the quest early only if
    /// ownershipChangeInterrupts is set; otherwise it waits out its time although the actor is
    /// gone.
    /// </summary>
    [Theory]
    [InlineData(true, false, QuestReturn.Interrupted)]
    [InlineData(true, true, QuestReturn.TryToRecast)]
    [InlineData(false, false, QuestReturn.TryToRecast)]
    public void Doing_nothing_takes_its_time_unless_somebody_takes_the_actor(bool interrupts, bool isLeftAlone, QuestReturn expected)
    {
        MonoActor kippo = AddOwned("Kippo");
        List<QuestReturn> results = ResultsOf(
            New<DoNothingQuest>(it =>
            {
                (it.ownershipChangeInterrupts, it.randomTime.value) = (interrupts, 2);
                it.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Do(nameof(Glow)));
            }),
            kippo);
        Assert.True(kippo.Get<Glow>()!.IsActive.Value);
        if (!isLeftAlone)
        {
            Casting.TryCast(kippo, new Taker(), UrgencyLevel.Low, true);
        }

        // Looks just before and just after the 2 seconds: at 1.9 only an interrupted quest has a
        // result, at 2.1 each has exactly one.
        Stage.Run(1.9f);
        Assert.Equal(expected == QuestReturn.Interrupted, results.Count == 1);
        Stage.Run(0.2f);
        Assert.Equal([expected], results);
        Assert.False(kippo.Get<Glow>()!.IsActive.Value);
    }

    [Fact]
    public void The_first_possible_quest_is_done_and_a_refused_offer_asks_for_another_one()
    {
        MonoActor kippo = AddOwned("Kippo");
        // Its prepared answer is Free, so a Free among the results would show that it was started
        // although it is impossible.
        PlannedQuest impossible = Plan(QuestReturn.Free);
        impossible.IsPossible = false;
        SceneObject driver = PlaySet.Carrier<OfferableQuestDriverActivity>(it =>
            (it.rootQuestObject, it.actorFilterObject) = (impossible.SceneObject, PlaySet.Carrier<SpecificActorsFilter>()));
        // The driver's filter names nobody and its quest is impossible, so the offer is refused.
        // The refusal becomes TryToRecast, whereas a list without any possible quest ends as
        // Interrupted.
        SceneObject offer = PlaySet.Carrier<OfferToActivityQuest>(it => it.offerableActivityObject = driver);
        Assert.Equal([QuestReturn.TryToRecast],
            ResultsOf(New<ExecuteFirstThatCanPerformQuest>(it => it.quests = [impossible.SceneObject, offer]), kippo));
        Assert.Equal([QuestReturn.Interrupted], ResultsOf(New<ExecuteFirstThatCanPerformQuest>(it => it.quests = [impossible.SceneObject]), kippo));
    }

    [Fact]
    public void A_path_carries_the_actor_to_its_end()
    {
        MonoActor kippo = AddOwned("Kippo");
        Transform end = PlaySet.Create("End", new Vector3(4, 0, 0)).Transform;
        // The path takes 0.5 seconds, so 0.6 is enough to finish it and to have the actor at
        // exactly the last point.
        List<QuestReturn> results = ResultsOf(New<DoPathQuest>(it => (it.pathPoints, it.duration) = ([end], 0.5f)), kippo);
        Stage.Run(0.6f);
        Assert.Equal([QuestReturn.Free], results);
        Assert.Equal(end.Position, kippo.Transform.Position);
    }

    /// <summary>
    /// Walk and Glow are added to every actor because the quests under test switch them on. A step
    /// passes before the casting so that the actor is ready to be cast.
    /// </summary>
    private MonoActor AddOwned(string name, Vector3 place = default, params Trait[] traits)
    {
        MonoActor actor = AddActor(
            name,
            place,
            template =>
            {
                template.Add<Walk>();
                template.Add<Glow>();
            },
            traits);
        Stage.Step();
        Casting.TryCast(actor, host, UrgencyLevel.Low, true);
        return actor;
    }

    /// <summary>
    /// Called without answers it gives a quest that stays open until the test sends a result
    /// through Later.
    /// </summary>
    private PlannedQuest Plan(params QuestReturn[] answers)
    {
        PlannedQuest quest = New<PlannedQuest>();
        quest.Answers = answers;
        return quest;
    }

    /// <summary>
    /// The list is returned while the subscription is still running, so results that come later
    /// appear in it too. Tests can check it first as empty and then as filled.
    /// </summary>
    private List<QuestReturn> ResultsOf(IActorQuest quest, IActor actor)
    {
        var results = new List<QuestReturn>();
        quest.StartQuest(actor, host).Subscribe(results.Add);
        return results;
    }
}
