/*
 * Follows the life of the street over longer stretches: the arrival of the heroes, raids on the
 * candy, people walking in parties, bats and masks. Who may direct an actor is asked of the
 * casting service, whose owner changes when the house takes candy, a robbed hero complains or a
 * finger carries a leader off. House, Candy and Heroes search the scene at each use, so what is
 * destroyed or added between two checks is taken into account. Since much happens by itself, the
 * tests wait for a state to come about before they act on it.
 */
using Bravonauts.Places.TrickOrTreat;

namespace Bravonauts.Places.Tests;

/// <summary>The street at dusk: people in masks, and a house that is after their candy.</summary>
public sealed class StreetTests : PlaceTest
{
    private Scene Street => Here;

    private HouseStealCandyActivity House => Street.FindAll<HouseStealCandyActivity>().Single();

    /// <summary>
    /// The query runs anew whenever it is enumerated, so a count reflects the candy of that moment.
    /// To follow particular pieces, copy them into an array first.
    /// </summary>
    private IEnumerable<MonoActor> Candy => Street.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Candy));

    [Fact]
    public void Who_comes_from_the_menu_sees_the_lamps_go_on_and_the_heroes_drop_in()
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
        GoTo("TOT_main", from: ShellScenes.Home);
        Stage.Run(1);
        // After one second they must still be high up; this shows that they come down later rather
        // than standing there from the start.
        Assert.All(Heroes(), hero => Assert.True(hero.Place().Y > 6));
        Assert.True(Happens(() => Heroes().All(hero => hero.Has(Traits.Idle) && hero.Place().Y < 0.1f), within: 12));
        // Holds both when the blocker is inactive and when it is no longer found.
        Assert.True(Happens(() => Street.Find("Blocker") is not { ActiveInHierarchy: true }, within: 3));
    }

    [Fact]
    public void The_house_sucks_in_all_candy_also_out_of_a_hand_and_more_comes()
    {
        Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(1);
        MonoActor hero = Heroes()[1];
        Finger.Drag(Candy.First().SceneObject, hero.SceneObject, 0.6f);
        Stage.Run(0.5f);
        Assert.True(hero.Has(Traits.HoldingItem));
        // A second raid shows that the house starts again by itself and finds new candy to take.
        for (int raid = 0; raid < 2; raid++)
        {
            Assert.True(Happens(() => House.IsStealing.Value, within: 30));
            // Copied while the raid is on: these pieces are destroyed by its end and could no
            // longer be found by a search.
            MonoActor[] loot = [.. Candy.Where(sweet => Street.Container.Require<ICastingService>().IsOwner(sweet, House))];
            Assert.NotEmpty(loot);
            Assert.False(hero.Has(Traits.HoldingItem));
            Assert.True(Happens(() => !House.IsStealing.Value, within: 12));
            Assert.All(loot, sweet => Assert.True(sweet.IsDestroyed));
            // At least three pieces must be there again before the next raid, or its loot could be
            // empty.
            Assert.True(Happens(() => Candy.Count() >= 3, within: 8));
        }
    }

    [Fact]
    public void Whoever_is_robbed_complains()
    {
        Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(1);
        MonoActor hero = Heroes()[1];
        Finger.Drag(Candy.First().SceneObject, hero.SceneObject, 0.6f);
        // He must hold the candy before the house starts, as otherwise there would be nothing to
        // rob him of.
        Assert.True(Happens(() => hero.Has(Traits.HoldingItem), within: 0.5f));
        ICastingService casting = Street.Container.Require<ICastingService>();
        ReactToStolenCandyActivity robbed = Street.FindAll<ReactToStolenCandyActivity>().Single();
        Assert.True(Happens(() => House.IsStealing.Value, within: 10));
        // Ownership by the reacting activity shows that the complaint has begun; being idle
        // afterwards shows that it lets go of him again.
        Assert.True(Happens(() => casting.IsOwner(hero, robbed), within: 3));
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 12));
    }

    [Fact]
    public void Whoever_knocks_at_a_generous_door_sends_a_hero_for_something_sweet_and_who_loses_it_gets_more()
    {
        Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(1);
        Knock();
        Assert.True(Happens(() => Heroes()[0].Has(Traits.HoldingItem), within: 8));
        Assert.True(Happens(() => Heroes()[0].Has(Traits.Idle), within: 8));
        ((MonoActor)Heroes()[0].Held().Single()).SceneObject.Destroy();
        // Gives the scene time to notice that the candy is gone. The hero must count as
        // empty-handed before the second knock, or he would not be sent again.
        Stage.Run(0.1f);
        Knock();
        Assert.True(Happens(() => Heroes()[0].Has(Traits.HoldingItem), within: 8));

        void Knock() => Street.FindAll<CallsForSweets>()[0].SceneObject.Send(PointerEvent.Click, new PointerData());
    }

    [Fact]
    public void A_touched_bat_flutters_to_another_lamp_each_time()
    {
        Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(1);
        Transform bat = Street.FindAll<PaperBat>()[0].Transform;
        for (int flight = 0; flight < 2; flight++)
        {
            // Taken anew for each flight, so the second one must lead away from where the first
            // ended.
            Vector3 before = bat.Position;
            Assert.True(Happens(
                () =>
                {
                    // The touch is repeated at each look until the bat is more than 3 away, so the
                    // test does not depend on when the bat starts to react.
                    bat.SceneObject.Send(PointerEvent.Down, new PointerData());
                    return Vector3.Distance(bat.Position, before) > 3;
                },
                within: 4));
            // Time to settle on the new lamp; a bat still on its way would make the next starting
            // point meaningless.
            Stage.Run(6);
        }
    }

    [Fact]
    public void A_leader_whom_the_child_takes_away_comes_back_to_its_party()
    {
        Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(1);
        HalloweenCiviliansDirector director = Street.FindAll<HalloweenCiviliansDirector>().Single();
        ICastingService casting = Street.Container.Require<ICastingService>();
        Assert.All(director.Parties, party => Assert.Equal(2, party.Followers.Count));
        var leader = (MonoActor)director.Parties[0].Leader;
        Finger.Drag(leader.SceneObject, Spot.Viewport(0.5f, 0.6f), 0.5f);
        Stage.Run(1);
        // The drag must take the leader out of the director's hands first, or the check for his
        // return would hold without his ever having been away.
        Assert.False(casting.IsOwner(leader, director));
        Assert.True(Happens(() => casting.IsOwner(leader, director), within: 30));
        Vector3 before = leader.Place();
        // Being owned again is not enough: he must also walk on with his party, here by more than
        // 2.
        Assert.True(Happens(() => Vector3.Distance(leader.Place(), before) > 2, within: 20));
    }

    [Fact]
    public void Whoever_was_held_up_catches_up_with_a_leader_who_waits()
    {
        Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(1);
        IHalloweenParty party = Street.FindAll<HalloweenCiviliansDirector>().Single().Parties[0];
        // Waiting for a walk first makes sure that the standstill below is a stop on the way and
        // not the state at the start.
        Assert.True(Happens(() => party.Leader.Has(Traits.Walking), within: 20));
        Assert.True(Happens(() => !party.Leader.Has(Traits.Walking) && !party.Followers[0].Has(Traits.Walking), within: 20));
        Vector3 before = party.Leader.Place();
        ((MonoActor)party.Followers[0]).Transform.Position = before with { X = before.X + (before.X > 0 ? -4 : 4) };
        // The follower was set 4 aside, towards the middle of the street: a leader at x = 5 leaves
        // him at 1, one at -3 also at 1. The leader goes on by more than 2 only if the party finds
        // together again.
        Assert.True(Happens(() => Vector3.Distance(party.Leader.Place(), before) > 2, within: 20));
    }

    [Fact]
    public void Nobody_wears_the_same_mask_as_somebody_else()
    {
        Stage.Scenes.Open(SceneName.BravonautsTrickOrTreat_main);
        Stage.Run(0.2f);
        // Single throws for anyone with no mask or with two, so each person in costume contributes
        // exactly one name.
        string[] masks = [.. Street.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Civilian))
            .Select(actor => Masks.All.Single(mask => actor.SceneObject.Find($"{mask.Name}(Clone)") != null).Name)];
        Assert.Equal(6, masks.Distinct().Count());
    }

    /// <summary>
    /// Makes a new list at each call, in the order of the search. The tests address heroes by
    /// index, so they count on that order staying the same within a scene.
    /// </summary>
    private IReadOnlyList<MonoActor> Heroes() => [.. Street.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero))];
}
