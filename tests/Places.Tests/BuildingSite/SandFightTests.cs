/*
 * Fights the sand villain of ThuddSmash from his coming to his defeat, and disturbs the fight on
 * the way with drags, taps and pauses. A test first calls Open, which sets the cycle to fixed
 * numbers, and then Call, which sends the two events that bring him. Beats taps him until the
 * fight is over, and AssertTidy checks that nothing of it is left behind. The properties search
 * the scene at each use, so they show who and what is there at that moment.
 */
using Bravonauts.Places.BuildingSite;
using Bravonauts.SceneServices;

namespace Bravonauts.Places.Tests;

/// <summary>A finger fights the villain of sand, or does something else meanwhile.</summary>
public sealed class SandFightTests : PlaceTest
{
    private const string Villain = "Dunegrit_Character";

    private DunegritFightController Cycle => Here.FindAll<DunegritFightController>().Single();

    private DunegritActivity Dunegrit => Here.FindAll<DunegritActivity>().Single();

    private DunegritFightActivity Fight => Here.FindAll<DunegritFightActivity>().Single();

    private ISceneEventsController Events => Here.Container.Require<ISceneEventsController>();

    private ICastingService Casting => Here.Container.Require<ICastingService>();

    private MonoActor[] Heroes => [.. Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero))];

    /// <summary>Not those that the drill brings up at the other end.</summary>
    private MonoActor[] Boulders =>
        [.. Here.FindAll<MonoActor>().Where(static actor => actor.SceneObject.Name.StartsWith("Boulder", StringComparison.Ordinal)
            && actor.Place().X < SitePlaces.Building.X)];

    [Fact]
    public void He_is_beaten_three_times_and_everybody_is_free_again()
    {
        Open();
        for (int round = 0; round < 3; round++)
        {
            Call();
            Assert.True(Happens(() => Fight.IsActive, within: 8), $"He did not rise in round {round}.");
            Assert.True(Beats(every: 1.5f, within: 90), $"He was not beaten in round {round}.");
            AssertTidy();
            // He has to stay away for a whole second, so that a fight that starts over by itself
            // is noticed.
            Assert.False(Happens(() => !Dunegrit.IsAway, within: 1));
            // The longest pause that the cycle may take, so that the next round's events come when
            // he can rise again.
            Stage.Run(Cycle.maxDefeatedCooldown);
        }
    }

    /// <summary>One taps all the time, one hardly ever.</summary>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(13)]
    public void It_is_won_at_any_pace(float secondsBetweenTaps)
    {
        Open();
        Call();
        Assert.True(Happens(() => Fight.IsActive, within: 8));
        Assert.True(Beats(secondsBetweenTaps, within: 200));
        AssertTidy();
    }

    [Fact]
    public void He_waits_for_the_child_as_long_as_it_takes()
    {
        Open();
        Call();
        Assert.True(Happens(() => Fight.IsActive, within: 8));
        // Two minutes without a tap: the fight may neither end nor may he leave.
        Assert.False(Happens(() => !Fight.IsActive || Dunegrit.IsAway, within: 120));
        Assert.True(Beats(every: 1.5f, within: 90));
        AssertTidy();
    }

    [Fact]
    public void Heroes_who_are_pulled_away_come_back_and_who_loses_his_boulder_gets_another()
    {
        Open();
        Call();
        Assert.True(Happens(() => Fight.IsActive, within: 8));
        for (int i = 0; i < 12; i++)
        {
            MonoActor hero = Heroes[i % Heroes.Length];
            MonoActor? held = hero.Held().OfType<MonoActor>().FirstOrDefault();
            // Even turns drag the hero, odd ones what he holds, or the hero again if his hands are
            // empty. The goal moves from -4 to 3.7 in steps of 0.7, so they are let go all over
            // the place.
            Finger.Drag(i % 2 == 0 || held == null ? hero : held, At(new Vector3(-4 + 0.7f * i, 2, -2)), seconds: 0.4f);
            Stage.Run(1.2f);
        }

        Assert.True(Happens(() => Heroes.All(static hero => hero.Held().Any()), within: 30), "Somebody stands there with empty hands.");
        Assert.True(Beats(every: 1.5f, within: 90));
        AssertTidy();
    }

    [Fact]
    public void The_finger_can_take_the_heroes_before_he_rises_and_when_he_falls()
    {
        Open();
        Call();
        // Thirteen drags of one hero, spread over the time in which the villain rises. The fight
        // has to begin all the same.
        for (float time = 0; time < 9; time += 0.7f)
        {
            Finger.Drag(Heroes[0], At(new Vector3(1, 2.5f, -2)), seconds: 0.3f);
            Stage.Run(0.4f);
        }

        Assert.True(Fight.IsActive);
        // Doesn't wait until he is away, so that the next drag takes a hero while the villain is
        // still falling.
        Assert.True(Beats(every: 1, within: 90, untilAway: false));
        Finger.Drag(Heroes[0], At(new Vector3(-1, 2, -2)));
        Assert.True(Happens(() => Dunegrit.IsAway, within: 12));
        AssertTidy();
    }

    [Fact]
    public void What_the_finger_lets_go_over_him_hits_him_and_a_cake_of_sand_does_him_good()
    {
        Open();
        Call();
        Assert.True(Happens(() => Fight.IsActive, within: 8));
        int strength = Dunegrit.dunegritHealth!.Value;
        // An idle boulder is one that nobody holds or throws at the moment, so a later loss of
        // strength comes from the finger.
        Assert.True(Happens(() => Boulders.Any(static boulder => boulder.Has(Traits.Idle)), within: 10));
        Stage.Run(0.4f);

        // The other one may lie behind a house.
        DragToVillain(Boulders.Where(static boulder => boulder.Has(Traits.Idle)).MinBy(static boulder => boulder.Place().Z)!);
        Assert.True(Happens(() => Dunegrit.dunegritHealth!.Value == strength - 1, within: 3));

        Stage.Run(1);
        // The boulder took one from his strength and the cake must give just that one back.
        DragToVillain(Here.FindAll<MonoActor>().First(static thing => thing.SceneObject.Name.StartsWith("Sand cake", StringComparison.Ordinal)));
        Assert.True(Happens(() => Dunegrit.dunegritHealth!.Value == strength, within: 3));
    }

    [Fact]
    public void Who_gets_a_cake_of_sand_throws_it_and_fights_on()
    {
        Open();
        Call();
        Assert.True(Happens(() => Heroes.All(static hero => hero.Held().Any()), within: 30));
        Stage.Run(0.5f);
        IActor hero = Heroes[0];
        // Empties the hero's hand, for the cake has to go where the boulder was.
        Places.BuildingSite.Boulders.Crumble(hero.Held().First());
        IActor cake = Here.FindAll<MonoActor>().First(static thing => thing.Has(SandTraits.SandCake));
        Assert.True(Fight.RequestHoldActor(hero, cake, "hold", Can.HoldRight.Run<IHoldActorBehaviour>(hero).Behaviour));
        Stage.Run(0.5f);
        Finger.Drag(Heroes[0], At(new Vector3(1, 2.5f, -2)), seconds: 0.3f);
        // The drag took him out of the fight. He must belong to it again, still with the cake in
        // his hand, before the tap makes him throw.
        Assert.True(Happens(() => Here.Container.Require<ICastingService>().IsOwner(hero, Fight), within: 10));
        Stage.Run(4);
        Assert.Contains(cake, hero.Held());
        Finger.Tap(Heroes[0]);
        // A new boulder in his hands shows that the cake has left them and that he goes on
        // fighting.
        Assert.True(Happens(() => hero.Held().Any(static thing => thing.Has(SandTraits.Boulder)), within: 20), "His hands are never free again.");
    }

    [Fact]
    public void One_tap_is_one_throw_of_each_and_no_tap_is_remembered()
    {
        Open();
        Call();
        Assert.True(Happens(() => Heroes.All(static hero => hero.Held().Any()), within: 30));
        Stage.Run(0.5f);
        int strength = Dunegrit.dunegritHealth!.Value;
        Finger.Tap(Here.Find(Villain)!);
        Stage.Run(0.3f);
        // The second tap comes while the first throw is still going on. With two heroes and a
        // strength of 10 he must stand at 8, and eight seconds later still at 8, or the tap was
        // saved up.
        Finger.Tap(Here.Find(Villain)!);
        Assert.True(Happens(() => Dunegrit.dunegritHealth.Value == strength - Heroes.Length, within: 5));
        Stage.Run(8);
        Assert.Equal(strength - Heroes.Length, Dunegrit.dunegritHealth.Value);
    }

    [Fact]
    public void A_touched_boulder_flies_out_of_the_hand_that_holds_it()
    {
        Open();
        Call();
        Assert.True(Happens(() => Heroes.All(static hero => hero.Held().Any()), within: 30));
        Stage.Run(0.5f);
        int strength = Dunegrit.dunegritHealth!.Value;
        Finger.Tap((MonoActor)Heroes[0].Held().First());
        // Only the touched boulder may fly, so he loses one and not one for each hero.
        Assert.True(Happens(() => Dunegrit.dunegritHealth.Value == strength - 1, within: 4));
    }

    [Fact]
    public void Who_carries_a_piece_puts_it_down_when_the_villain_comes_and_fights_with_free_hands()
    {
        Open();
        Stage.Run(1);
        MonoActor kippo = Heroes.Single(static hero => hero.Has(Traits.Kippo));
        BuildingModule piece = Here.FindAll<BuildingModule>()
            .First(static module => module.IsIdle.Value && !module.IsRoof && module.presetChildren.Count == 0);
        // Puts the piece on the hero's first peg through the service, so the test doesn't depend
        // on a drag that he might miss.
        Here.Container.Require<ISnapPegService>()
            .SuggestPropPegging(piece.Prop!, "base", kippo.GetActorComponent<IActorPropHandler>()!.AllPegs[0], isManual: true);
        Assert.True(piece.IsInHand);
        Call();
        Stage.Run(1.5f);
        Assert.False(piece.IsInHand);
        Assert.False(kippo.Has(Traits.HoldingPlinth));
        // The piece must lie near the ground and not hang where his hands were.
        Assert.InRange(piece.Transform.Position.Y, 0.2f, 1.2f);
        Assert.True(Happens(() => kippo.Held().Any(), within: 25), "He fights.");
    }

    [Fact]
    public void Whom_a_tap_on_the_ground_sends_away_throws_from_there()
    {
        Open();
        Call();
        Assert.True(Happens(() => Heroes.All(static hero => hero.Held().Any()), within: 30));
        Vector3 goal = new(0.5f, 0, -3);
        Finger.Tap(At(goal));
        Assert.True(Happens(() => Heroes.Any(hero => Vector2.Distance(hero.Place().XZ(), goal.XZ()) < 0.6f), within: 6));
        // The test doesn't know beforehand whom the tap will send, so it takes the one who is
        // nearest to the goal once somebody has arrived.
        MonoActor sent = Heroes.MinBy(hero => Vector2.Distance(hero.Place().XZ(), goal.XZ()))!;
        // The limit of 0.9 is wider than the 0.6 for arriving, so a small step on the spot doesn't
        // count as running back.
        Assert.False(Happens(() => Vector2.Distance(sent.Place().XZ(), goal.XZ()) > 0.9f, within: 4), "He runs back at once.");
        Assert.True(Beats(every: 1.5f, within: 90));
    }

    [Fact]
    public void Heroes_throw_at_the_hook_of_the_crane_too()
    {
        Open();
        Call();
        Assert.True(Happens(() => Heroes.All(static hero => hero.Held().Any()), within: 30));
        SceneObject hook = Here.Find("Trolley")!;
        // The point lies 2.6 below the trolley in its own space, so it follows the trolley
        // wherever that hangs.
        Finger.Tap(At(hook.Transform.ToWorldPoint(new Vector3(0, -2.6f, 0))));
        // Angles run from 0 to 360, so a small swing backwards reads as nearly 360. Between 1 and
        // 359 means more than one degree to either side: 357 is three degrees back.
        Assert.True(Happens(() => MathF.Abs(hook.Transform.LocalEulerAngles.X) is > 1 and < 359, within: 5));
    }

    private void DragToVillain(MonoActor thing) => Finger.Drag(thing, At(Dunegrit.dunegritActor!.Place(SandCorner.Middle)));

    private Spot At(Vector3 place) => Here.Container.Require<Camera>("main").WorldToScreen(place).XY();

    /// <summary>
    /// Least and most bricks are both 2, so exactly two events call him, as Call expects. The pause
    /// between fights is kept to four or five seconds, which the waits in the tests rely on.
    /// </summary>
    private void Open()
    {
        Stage.Scenes.Open(SceneName.ThuddSmash);
        Cycle.minBricksPlaced = 2;
        Cycle.maxBricksPlaced = 2;
        Cycle.minDefeatedCooldown = 4;
        Cycle.maxDefeatedCooldown = 5;
        Stage.Run(0.5f);
    }

    /// <summary>Two pieces have been built.</summary>
    private void Call()
    {
        // The first event must not bring him yet and the second must. This holds only after Open,
        // and only when no brick has been counted since he was last here.
        Events.OneShot(Cycle.blockPlacedSceneEvent!);
        Assert.True(Dunegrit.IsAway);
        Events.OneShot(Cycle.blockPlacedSceneEvent!);
        Stage.Run(0.1f);
        Assert.False(Dunegrit.IsAway);
    }

    /// <summary>
    /// Taps, then waits for the given pause or until the fight ends, whichever comes first. With a
    /// pause of 13 and a limit of 200 that is at most 16 taps. A fight that hasn't begun looks like
    /// one that is over, so it has to be active before this is called. With untilAway he also gets
    /// 12 seconds to leave.
    /// </summary>
    private bool Beats(float every, float within, bool untilAway = true)
    {
        for (float end = Time.Now + within; Time.Now < end && Fight.IsActive;)
        {
            Finger.Tap(Here.Find(Villain)!);
            Happens(() => !Fight.IsActive, every);
        }

        return !Fight.IsActive && (!untilAway || Happens(() => Dunegrit.IsAway, within: 12));
    }

    /// <summary>
    /// To be called once he is away. No boulder may be left on this side, none of his events may
    /// still be active, and the heroes must stand on the ground, neither waiting nor owned by the
    /// fight or the entrance, or they couldn't be used for anything else.
    /// </summary>
    private void AssertTidy()
    {
        Stage.Run(0.5f);
        Assert.Empty(Boulders);
        Assert.DoesNotContain(Events.ActiveEvents,
            told => told == Cycle.dunegritFightSceneEvent || told == Cycle.dunegritIsAThreatSceneEvent
                || told == Cycle.dunegritAliveSceneEvent || told == Cycle.dunegritEarthquakeEvent);
        Assert.All(Heroes, hero =>
        {
            Assert.False(Casting.IsOwner(hero, Fight) || Casting.IsOwner(hero, Cycle.entranceActivity!));
            Assert.False(hero.Has(Traits.Waiting));
            Assert.Equal(0, hero.Place().Y, 0.1f);
        });
    }
}
