/*
 * Follows the crowd of a puppet show from the first tap to the end. The audience is read from the
 * owners of the crowd positions, so the numbers rise as friends take their spots and return to 0
 * after the show.
 */
using Bravonauts.Gatherings;

namespace Gallery.Tests;

public sealed class PuppetStagePlotTests() : PlaygroundTest("Puppet stage")
{
    [Fact]
    public void People_gather_one_by_one_for_the_show_and_are_free_when_it_is_over()
    {
        SceneObject stage = Plot.Find("Puppet stage")!;
        CivilianCrowdActivity crowd = Plot.FindAll<CivilianCrowdActivity>().Single();
        // Reads the spots anew at each call; OfType drops those without an owner.
        MonoActor[] Watchers() => [.. crowd.crowdPositions.Select(static spot => spot.Owner).OfType<MonoActor>()];

        Stage.Run(2);
        Assert.Empty(Watchers());
        // Everybody gets something to hold, so the later check proves that watchers put it down.
        Everybody.ToList().ForEach(GiveApple);
        Finger.Tap(stage);
        Stage.Run(1.5f);
        Assert.Single(Watchers());
        Stage.Run(4);
        Assert.Equal(4, Watchers().Length);
        Assert.All(Watchers(), static watcher => Assert.Empty(watcher.Held()));

        Finger.Tap(stage);
        Finger.Drag(Watchers()[^1].SceneObject, Spot.Viewport(0.5f, 0.95f), 0.5f);
        // The spot is free as soon as the drag ends, before anybody has come to fill it.
        Assert.Equal(3, Watchers().Length);

        Assert.True(Happens(() => Watchers().Length == 4, 4), "Nobody came for the one who left.");
        Assert.True(Happens(() => Watchers().Length == 0, 16), "They stay after the show.");
        Assert.True(Happens(() => Everybody.All(IsBackOnGround), 6));
    }
}
