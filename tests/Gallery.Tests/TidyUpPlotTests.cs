/*
 * Plays a tidying game in which five toys have to go into a toy box, packed by heroes after a tap
 * or dropped in by the child's finger. PackAwayActivity keeps the toys that are still lying about
 * in CurrentJunk, and nearly all tests compare its count with what should be left. When the list
 * is empty, the lid closes.
 */
using Bravonauts.PackingAway;

namespace Gallery.Tests;

public sealed class TidyUpPlotTests() : PlaygroundTest("Tidy up")
{
    /// <summary>
    /// Found at the first access and kept for the rest of the test. Single throws unless the plot
    /// has exactly one such activity.
    /// </summary>
    private PackAwayActivity Game => field ??= Plot.FindAll<PackAwayActivity>().Single();

    [Fact]
    public void Heroes_pull_in_what_is_tapped_and_cheer_when_the_box_shuts()
    {
        SceneObject lid = Game.toyboxLid!;
        float open = lid.Transform.LocalEulerAngles.X;
        // Each toy is tapped twice, yet the count may drop by only one per round: 5 becomes 4, and
        // so on down to 0.
        for (int left = 5; left > 0; left--)
        {
            MonoActor toy = Next();
            Finger.Tap(toy.SceneObject);
            Finger.Tap(toy.SceneObject);
            Assert.True(Happens(() => !toy.Exists(), 6), $"{toy} still lies about.");
            Assert.Equal(left - 1, Game.CurrentJunk.Count);
        }

        // Just after the last toy has gone, the lid is still within 15 degrees of its open angle,
        // and 1.2 seconds later it is shut.
        Assert.Equal(open, lid.Transform.LocalEulerAngles.X, 15f);
        Stage.Run(1.2f);
        Assert.Equal(0, lid.Transform.LocalEulerAngles.X, 0.1f);
        Assert.True(Happens(() => Everybody.All(IsBackOnGround), 8));
    }

    [Fact]
    public void Who_packs_needs_both_hands()
    {
        // Takes the hero nearest to the toy that is tapped next, as that is the one expected to
        // pack it.
        MonoActor hero = Everybody.Where(static friend => friend.Has(Traits.Hero)).MinBy(friend => Vector3.Distance(friend.Place(), Next().Place()))!;
        GiveApple(hero);
        Finger.Tap(Next().SceneObject);
        Assert.False(hero.Has(Traits.Idle));
        Assert.Empty(hero.Held());
    }

    [Fact]
    public void What_was_tapped_while_no_hero_had_time_is_packed_later()
    {
        MonoActor toy = Next();
        MonoActor[] heroes = [.. Everybody.Where(static friend => friend.Has(Traits.LineSlinger))];
        // Lifts each line slinger with a finger of its own, numbered from 1, and keeps them all in
        // the air so that none is free when the toy is tapped.
        Finger[] fingers = [.. heroes.Select((hero, i) =>
            new Finger(Stage, i + 1).Down(hero).MoveTo(Spot.Viewport(0.2f + i * 0.15f, 0.9f), 0.4f))];
        Finger.Tap(toy.SceneObject);
        Stage.Run(3);
        Assert.Equal(5, Game.CurrentJunk.Count);
        Array.ForEach(fingers, static finger => finger.Up());
        Assert.True(Happens(() => heroes.All(IsBackOnGround), 5));
        Finger.Tap(toy.SceneObject);
        Assert.True(Happens(() => !toy.Exists(), 6));
    }

    [Fact]
    public void The_child_can_put_a_toy_in_by_hand()
    {
        MonoActor toy = Next();

        // High enough that none of the friends takes it.
        Finger.Down(toy.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.75f), 0.3f).MoveTo(Spot.Viewport(0.8f, 0.7f), 0.3f);
        Assert.True(Happens(() => !toy.Exists(), 1));
        Assert.Equal(4, Game.CurrentJunk.Count);
    }

    [Fact]
    public void A_ball_from_elsewhere_may_go_in_too_but_nobody_waits_for_it()
    {
        MonoActor ball = Plot.AddBall(Toys.StarBall, Next().Place().X, -1);
        Plot.Container.Require<ICastingService>().RegisterActor(ball);
        Stage.Run(0.5f);
        Finger.Down(ball.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.75f), 0.3f).MoveTo(Spot.Viewport(0.8f, 0.7f), 0.3f);
        Assert.True(Happens(() => !ball.Exists(), 1));
        // The ball vanishes into the box but was not among the five toys, so the count must not
        // change.
        Assert.Equal(5, Game.CurrentJunk.Count);
    }

    [Fact]
    public void What_lies_before_the_box_can_be_carried_away_and_counts_once_it_is_let_go_there()
    {
        MonoActor toy = Next();
        Vector3 box = Game.packPoint!.Position;
        // On the ground, 1.5 in front of the pack point. Carried from there to another spot the
        // toy must not count, but let go over the lid it must.
        toy.Transform.Position = box with { Y = 0, Z = box.Z - 1.5f };
        Finger.Down(toy.SceneObject).MoveTo(Spot.Viewport(0.4f, 0.75f), 0.5f).Up();
        Stage.Run(2);
        Assert.Equal(5, Game.CurrentJunk.Count);

        toy.Transform.Position = box with { Y = 0, Z = box.Z - 1.5f };
        Finger.Down(toy.SceneObject).MoveTo(Game.toyboxLid!, 0.2f).Up();
        Assert.True(Happens(() => !toy.Exists(), 1));
    }

    /// <summary>
    /// The first toy still to be packed. The answer changes once that toy is gone, so tests that
    /// follow one toy keep the result; with no toys left the index throws.
    /// </summary>
    private MonoActor Next() => (MonoActor)Game.CurrentJunk[0].Actor;
}
