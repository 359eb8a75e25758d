/*
 * Plays the broken satellite mission from its start until the hero is free again, by taps, drags
 * or random touches. The constructor opens the scene through the base class and flies the hero to
 * the mission, so each test begins with it active. Progress is read from two things: whether the
 * mission is playing, and how many pieces sit on a peg. One test serves others as a step, so a
 * change to it reaches them too.
 */
using Bravonauts.Places.SpaceRescue;

namespace Bravonauts.Places.Tests;

/// <summary>The satellite is smashed, stacked again in any way, and mended with a spanner. Then the hero is free.</summary>
public sealed class SatelliteTests : SpaceTest
{
    private readonly BrokenSatelliteDishActivityController mission;

    public SatelliteTests() => mission = Begin<BrokenSatelliteDishActivityController>();

    private SatellitePiece[] Pieces => [mission.greyBrick!, mission.redBrick!, mission.dish!];

    /// <summary>
    /// The mending is told only by the mission not playing, so tests wait for it to become true
    /// before they touch the pieces.
    /// </summary>
    private bool IsRepairing => !mission.IsPlaying;

    /// <summary>
    /// A piece without a peg doesn't match the pattern, nor does one on a hold peg. Of three pieces
    /// the lowest rests on none, so a whole tower counts 2.
    /// </summary>
    private int StackedCount => Pieces.Count(static piece => piece.ConnectivityAgent.AttachedPeg is { IsHoldPeg: false });

    [Fact]
    public void Taps_on_the_hero_alone_mend_it()
    {
        Assert.True(Happens(() => IsRepairing, within: 8));
        TapHeroUntil(() => StackedCount == 2, within: 40);
        Assert.True(Happens(() => IsRepairing, within: 12));
        TapHeroUntil(() => Hero.CurrentActivity is FreeFlightActivityController, within: 40);
        AllIsAsBefore();
    }

    [Fact]
    public void Once_mended_it_stays_as_long_as_it_is_seen()
    {
        // Run as a step: it leaves the mission mended and the hero free, but the satellite still
        // in sight.
        Taps_on_the_hero_alone_mend_it();
        Stage.Run(2);
        Assert.Contains(mission.SceneObject.GetAllInChildren<Renderer>(), static part => part.IsSeen);
        // A finger at the left edge leads him away until the mission's object is switched off.
        FlyUntil(() => !mission.SceneObject.ActiveSelf, new Vector2(0.03f, 0.5f));
    }

    [Fact]
    public void Who_draws_lines_and_taps_here_and_there_gets_it_mended_too()
    {
        Assert.True(Happens(() => IsRepairing, within: 8));
        // The fixed seed gives the same strokes and taps on each run.
        var dice = new Random(3);
        // Ends early once he has another activity; the check after the loop tells that from
        // running out of the 300 seconds.
        for (float end = Time.Now + 300; Time.Now < end && Hero.CurrentActivity == mission;)
        {
            Finger.Drag(Somewhere(), Somewhere(), 1).Wait(1);
            Finger.Tap(Somewhere()).Wait(1.2f);
        }

        Assert.NotSame(mission, Hero.CurrentActivity);

        Spot Somewhere() => Spot.Viewport(0.2f + 0.6f * dice.NextSingle(), 0.2f + 0.6f * dice.NextSingle());
    }

    [Fact]
    public void Pieces_are_stacked_by_hand_in_any_order()
    {
        Assert.True(Happens(() => IsRepairing, within: 8));
        Stage.Run(2);
        Finger.Drag(mission.dish!.SceneObject, mission.greyBrick!.SceneObject, 0.8f);
        Stage.Run(0.5f);
        Finger.Drag(mission.greyBrick.SceneObject, mission.redBrick!.SceneObject, 1.2f);
        // On failure the message lists what each piece sits on.
        Assert.True(StackedCount == 2, string.Join(", ", Pieces.Select(static piece => $"{piece} on {piece.ConnectivityAgent.AttachedPeg}")));
        Assert.True(mission.IsPlaying);
    }

    /// <summary>He has a piece in his hands and is led far away. Next time all is there again.</summary>
    [Fact]
    public void Who_flies_off_in_the_middle_is_free_and_can_begin_again()
    {
        Assert.True(Happens(() => IsRepairing, within: 8));
        TapHeroUntil(() => Hero.HeldItem != null, within: 15);
        FlyUntil(() => !mission.SceneObject.ActiveSelf, new Vector2(0.03f, 0.5f));
        Assert.Null(Hero.HeldItem);
        Assert.NotSame(mission, Hero.CurrentActivity);
        Assert.All(Pieces, static piece => Assert.False(piece.SceneObject.ActiveInHierarchy));

        // The same mission component comes back, so the field still holds and the mending can be
        // played again.
        Begin<BrokenSatelliteDishActivityController>();
        Taps_on_the_hero_alone_mend_it();
        HeWaits<BrokenSatelliteDishActivityController>();
    }

    [Fact]
    public void Rings_leave_the_dish_one_after_the_other_and_grow()
    {
        RadioWaves waves = mission.dish!.radioWaves!;
        Assert.InRange(Rings().Length, 0, 5);
        // Rings sent before must be gone, or they would be counted among the three below.
        Assert.True(Happens(() => IsRepairing && Rings().Length == 0, within: 9));
        waves.EmitWaves(3);
        // After two and a half intervals the rings sent at 0, 1 and 2 intervals are all out.
        Stage.Run(waves.interval * 2.5f);
        SpriteRenderer[] rings = Rings();
        Assert.Equal(3, rings.Length);
        Assert.All(rings.Zip(rings.Skip(1)), static pair => Assert.True(pair.First.Transform.LocalScale.X < pair.Second.Transform.LocalScale.X
            && pair.First.color.A > pair.Second.color.A));
        Assert.True(Happens(() => Rings().Length == 0, within: 2));

        // Sorted by depth, so each neighbouring pair can be compared: the first is smaller and
        // less faded than the second.
        SpriteRenderer[] Rings() => [.. waves.SceneObject.GetAllInChildren<SpriteRenderer>()
            .Where(static ring => ring.SceneObject.ActiveInHierarchy).OrderBy(static ring => ring.Transform.LocalPosition.Z)];
    }
}
