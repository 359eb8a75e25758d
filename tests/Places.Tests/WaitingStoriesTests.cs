/*
 * Checks that four stories stand still while a finger keeps tapping elsewhere. Each story is found
 * by the name of its type, gets time to start and settle, and must then show the same progress
 * after each of 24 taps.
 */
using Bravonauts.Stories;

namespace Bravonauts.Places.Tests;

/// <summary>Whoever plays with something else is left in peace, and so are all whom he plays with.</summary>
public sealed class WaitingStoriesTests : PlaceTest
{
    private const float SecondsToSettle = 25;
    private const float SecondsBetweenTaps = 5;
    private const int Taps = 24;

    [Theory]
    [InlineData("NC_main", "ZooGateActivity")]
    [InlineData("TOT_cups", "CupsActivity")]
    [InlineData("KVS_main", "CarChargingActivity")]
    [InlineData("tsd_ConstructionSite", "BuildingModuleController")]
    public void A_story_waits_for_whoever_plays_with_something_else(string place, string name)
    {
        GoTo(place, from: null);
        IStory story = Here.FindAll<IStory>().Single(one => one.GetType().Name == name);
        Assert.True(Happens(() => story.Progress != null, within: 40));
        Stage.Run(SecondsToSettle);
        // Taken only after the story has settled, so that steps of its own beginning don't count
        // as a disturbance.
        object? before = story.Progress;
        for (int tap = 0; tap < Taps; tap++)
        {
            // The corner at the lower right is tapped every five seconds, two minutes in all, and
            // the story may never move on in between.
            Finger.Tap(Spot.Viewport(0.99f, 0.01f)).Wait(SecondsBetweenTaps);
            Assert.Equal(before, story.Progress);
        }
    }
}
