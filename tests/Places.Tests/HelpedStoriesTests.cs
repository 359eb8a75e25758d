/*
 * Leaves stories without any useful touch and demands that they move on by themselves, which shows
 * in a changed Progress. Both tests wait first until Progress is set. The first then counts two
 * steps itself, the second turns to the place of the story and leaves the check to AssertHelps.
 */
using Bravonauts.Stories;

namespace Bravonauts.Places.Tests;

/// <summary>Some children never touch what leads on. A story that stands before them takes a step by itself.</summary>
public sealed class HelpedStoriesTests : PlaceTest
{
    private const float SecondsBetweenTaps = 9;
    /// <summary>
    /// At one tap every 9 seconds, about ten taps fit into one step before the test gives up.
    /// </summary>
    private const float LongestStand = 90;

    [Theory]
    [InlineData("NC_main")]
    [InlineData("PHPT_balloon")]
    [InlineData("TOT_cups")]
    [InlineData("TOT_laserPuzzle")]
    [InlineData("VA_KippoWebSwing")]
    [InlineData("VA_ThuddBalance")]
    [InlineData("VA_ZuviaWall")]
    [InlineData("VTDT_ObstacleCourse")]
    [InlineData("jollop_targetPractice")]
    public void Who_taps_nothing_but_a_corner_of_the_picture_gets_on(string place)
    {
        GoTo(place, from: null);
        IStory story = Here.FindAll<IStory>().Single();
        Assert.True(Happens(() => story.Progress != null, within: 20));
        for (int step = 0; step < 2; step++)
        {
            object? before = story.Progress;
            float end = Time.Now + LongestStand;
            // Null between two steps counts as standing still, so that only a new value ends the
            // wait.
            while (story.Progress == null || Equals(story.Progress, before))
            {
                Assert.True(Time.Now < end, $"It stands at {before}.");
                Finger.Tap(new Vector2(Stage.Get<Screen>().Width - 9, 9)).Wait(SecondsBetweenTaps);
            }
        }
    }

    /// <summary>Where there are several, each helps whom sees it.</summary>
    [Theory]
    [InlineData("tsd_ConstructionSite", "DiggingActivity")]
    [InlineData("tsd_ConstructionSite", "BuildingModuleController")]
    [InlineData("KVS_main", "CarChargingActivity")]
    [InlineData("KVS_bossBattle", "PipePuzzleBattleActivity")]
    [InlineData("PHPT_main", "BigFoodActivity")]
    [InlineData("PHPT_circuit", "CircuitPuzzleFlow")]
    public void Who_only_taps_the_sky_gets_on_where_he_looks(string place, string name)
    {
        GoTo(place, from: null);
        // Picked by type name because several stories share a place. Single fails if the name fits
        // none of them or two.
        IStory story = Here.FindAll<IStory>().Single(one => one.GetType().Name == name);
        Assert.True(Happens(() => story.Progress != null, within: 40));

        // What has only set out for there is in its place by then.
        Stage.Run(9);
        // A story without a place of its own is checked from wherever the camera stands.
        if (story.StoryPlace is { } there)
        {
            LookAt(there.X);
        }

        AssertHelps(story);
    }
}
