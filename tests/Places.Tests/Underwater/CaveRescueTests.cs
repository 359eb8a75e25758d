/*
 * Shows that tapping the hero every three seconds is enough to bring the cave mission from its own
 * start to a good end, with its phases in order.
 */
using Bravonauts.Places.Underwater;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A diver without flippers is brought out of his cave.</summary>
public sealed class CaveRescueTests : PlaceTest
{
    [Fact]
    public void Who_only_taps_the_hero_saves_the_diver()
    {
        Scene sea = Stage.Scenes.Open(SceneName.VoltanUnderWater);
        Stage.Run(1);
        CaveRescueMission mission = sea.FindAll<CaveRescueMission>().Single();
        bool? isSaved = null;
        mission.EndedStream.Subscribe(isSuccess => isSaved = isSuccess);
        List<CaveRescuePhase> phases = [];
        mission.MissionPhase.Subscribe(phases.Add);
        Assert.True(Happens(() => mission.MissionPhase.Value != CaveRescuePhase.Inactive, within: 25));
        for (float end = Time.Now + 150; Time.Now < end && isSaved == null;)
        {
            Finger.Tap(mission.hero!.SceneObject).Wait(3);
        }

        // A null fails here as well as false, so running out of the 150 seconds counts as not
        // saved.
        Assert.True(isSaved, $"{string.Join(' ', phases)}, {mission.hero!.Place()}");
        // Subscribing reports the current phase at once, so the list begins with Inactive and must
        // end with it again.
        Assert.Equal([.. Enum.GetValues<CaveRescuePhase>(), CaveRescuePhase.Inactive], phases);
        Assert.True(Happens(() => mission.hero!.Has(Traits.Idle), within: 10));
    }
}
