/*
 * Tests the activities that own actors in order to send them on quests: a director for civilians,
 * a driver fed by an actor source, and a driver that takes offers. PlannedQuest stands in for real
 * quests; it counts its starts and answers either from a prepared list or when the test pushes a
 * result into Later. What matters throughout is who owns the actor after a result, since the host
 * must keep it, fetch it back or release it to IdleActivity.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Quests;
using Bravonauts.SceneServices;
using Bravonauts.Tests.Casting;
using R3;
using QuestReturn = quillory.bulkavalorix.castingSystem.IActorQuest.QuestReturn;

namespace Bravonauts.Tests.Quests;

public sealed class QuestHostTests : CastingTest
{
    /// <summary>
    /// Links actors to drivers: the actor source and the filter both ask for this trait.
    /// </summary>
    private readonly Trait wanted = new() { Name = "Wanted" };

    [Fact]
    public void A_director_gives_its_civilians_one_possible_quest_after_another()
    {
        PlannedQuest impossible = AddQuest();
        impossible.IsPossible = false;
        PlannedQuest stroll = AddQuest();
        // The first two answers make the director start another quest and Free ends the series,
        // which gives three starts. The impossible quest is never started despite its far greater
        // weight.
        stroll.Answers = [QuestReturn.TryToRecast, QuestReturn.Interrupted, QuestReturn.Free];
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        MonoActor hidden = AddActor("Hidden", Vector3.Zero);
        // An inactive civilian is listed like the other but must not be cast.
        hidden.SceneObject.SetActive(false);
        CivilianQuestDirector director = New<CivilianQuestDirector>(it =>
        {
            it.Quests = [new WeightedQuest { quest = impossible, weight = 100 }, new WeightedQuest { quest = stroll }];
            it.initialCivilians = [kippo, hidden];
        });

        Stage.Step();
        Assert.True(Casting.IsOwner(kippo, director));
        Stage.Run(0.2f);
        Assert.Equal((0, 3), (impossible.Starts, stroll.Starts));
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
        Assert.Same(IdleActivity, Casting.GetActorOwner(hidden));
    }

    [Fact]
    public void A_director_without_a_possible_quest_tries_again_later()
    {
        PlannedQuest stroll = AddQuest();
        stroll.IsPossible = false;
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        New<CivilianQuestDirector>(it => (it.Quests, it.initialCivilians) = ([new WeightedQuest { quest = stroll }], [kippo]));
        // Nothing is possible during this time, so the director has to ask again by itself. The
        // quest has no prepared answer and stays open once begun, so it starts just once.
        Stage.Run(0.5f);
        stroll.IsPossible = true;
        Stage.Run(1);
        Assert.Equal(1, stroll.Starts);
    }

    [Theory]
    [InlineData(QuestReturn.TryToRecast, true)]
    [InlineData(QuestReturn.Interrupted, false)]
    [InlineData(QuestReturn.Free, false)]
    public void A_result_that_comes_after_the_actor_was_taken_fetches_it_back_or_does_nothing(QuestReturn result, bool isFetchedBack)
    {
        // Without prepared answers the quest stays open, which lets the test take the actor away
        // first and deliver the result afterwards.
        PlannedQuest quest = AddQuest();
        SimpleQuestDriverActivity driver = AddDriver(quest);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, template => template.Add<Glow>(), wanted);
        Stage.Step();
        Assert.True(Casting.IsOwner(kippo, driver));
        Assert.True(kippo.Get<Glow>()!.IsActive.Value);

        var taker = new Taker();
        Assert.True(Casting.TryCast(kippo, taker, UrgencyLevel.Low, true).Result);
        // The glow goes out as soon as the actor is taken, without waiting for the quest to end.
        Assert.False(kippo.Get<Glow>()!.IsActive.Value);
        // Of the three results only TryToRecast brings the actor back and lights the glow again;
        // with the others it stays with its taker.
        quest.Later.OnNext(result);
        Assert.Equal(isFetchedBack, Casting.IsOwner(kippo, driver));
        Assert.Equal(isFetchedBack, kippo.Get<Glow>()!.IsActive.Value);
        Assert.Equal(!isFetchedBack, Casting.IsOwner(kippo, taker));
    }

    [Fact]
    public void Nobody_stays_with_a_quest_that_ends_without_a_word()
    {
        PlannedQuest quest = AddQuest();
        AddDriver(quest);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, wanted);
        Stage.Step();
        // The quest completes without giving a result, and the driver must release the actor all
        // the same.
        quest.Later.OnCompleted();
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
    }

    [Fact]
    public void Nobody_stays_with_a_quest_that_fails()
    {
        // A walk without a target cannot succeed. The failure is reported as two errors, and the
        // actor is released instead of being stuck.
        GoToQuest nowhere = New<GoToQuest>();
        AddDriver(nowhere);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, wanted);
        Stage.Step();
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
        Assert.Equal(2, TakeErrors().Length);
    }

    [Fact]
    public void A_driver_gives_its_actors_only_to_those_whose_traits_fit()
    {
        var strong = new Trait { Name = "Strong" };
        SimpleQuestDriverActivity driver = AddDriver(AddQuest());
        driver.nextActivityMustHaveTraits.Add(strong);
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, wanted);
        Stage.Step();
        // High urgency does not help a taker without the trait, while low urgency is enough for
        // one that has it, so it is the traits that decide.
        Assert.False(Casting.TryCast(kippo, new Taker(), UrgencyLevel.High, true).Result);
        Assert.True(Casting.TryCast(kippo, new Taker { Traits = { traits = { strong } } }, UrgencyLevel.Low, true).Result);
    }

    [Fact]
    public void The_offerable_driver_takes_an_offered_actor_once_and_only_if_it_passes()
    {
        PlannedQuest quest = AddQuest();
        SceneObject filter = PlaySet.FilterFor(wanted);
        var driver = New<OfferableQuestDriverActivity>(it =>
            (it.rootQuestObject, it.actorFilterObject, it.allowCasting) = (quest.SceneObject, filter, false));
        MonoActor kippo = AddActor("Kippo", Vector3.Zero, wanted);
        MonoActor twirlo = AddActor("Twirlo", Vector3.Zero);
        Stage.Step();

        // Kippo is refused the second time because the driver already has him, Twirlo because he
        // lacks the wanted trait.
        Assert.Equal([true, false, false], new[] { driver.Offer(kippo), driver.Offer(kippo), driver.Offer(twirlo) });
        Assert.Equal(["Kippo"], quest.Doers);
        // With allowCasting off, even high urgency cannot take the actor while the quest runs.
        Assert.False(Casting.TryCast(kippo, new Taker(), UrgencyLevel.High, true).Result);
        quest.Later.OnNext(QuestReturn.Free);
        Assert.Same(IdleActivity, Casting.GetActorOwner(kippo));
    }

    /// <summary>
    /// No answers are prepared, so a quest from here runs until the test sets some or uses Later.
    /// </summary>
    private PlannedQuest AddQuest() => New<PlannedQuest>();

    /// <summary>Takes all who are wanted, and lets them glow.</summary>
    private SimpleQuestDriverActivity AddDriver(Component quest)
    {
        var source = New<TraitBasedActorSource>(it => it.mustHaveTraits.Add(wanted));
        return New<SimpleQuestDriverActivity>(it =>
        {
            (it.rootQuestComponent, it.actorSourceComponent) = (quest, source);
            it.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Do(nameof(Glow)));
        });
    }
}
