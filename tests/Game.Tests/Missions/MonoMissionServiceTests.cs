/*
 * Registers missions whose end the test announces itself through `Ended`, runs simulated seconds
 * and asks the service who may start. The constructor creates the service and steps the stage
 * once, before a test registers anything.
 */
using Bravonauts.Missions;
using R3;

namespace Bravonauts.Tests.Missions;

public sealed class MonoMissionServiceTests : StageTest
{
    private readonly MonoMissionService service;

    public MonoMissionServiceTests()
    {
        service = Scene.Create("Missions").Add<MonoMissionService>();
        Stage.Step();
    }

    [Fact]
    public void Missions_take_turns_with_pauses_between_them()
    {
        Mission[] missions = [new(), new(), new()];
        Array.ForEach(missions, service.RegisterMission);
        // The first start is refused at 14 seconds and granted at 15.1, so the opening pause ends
        // in between.
        Stage.Run(14);
        Assert.False(service.TryStartMission(missions[0]));
        Stage.Run(1.1f);
        Assert.True(service.TryStartMission(missions[0]));
        Assert.False(service.TryStartMission(missions[1]), "Two ran at once.");

        missions[1].Ended.OnNext(true);
        Assert.False(service.TryStartMission(missions[1]), "The end of another mission counted.");

        // A failure costs a pause of at most 1.1 seconds and leaves the same mission in turn.
        missions[0].Ended.OnNext(false);
        Stage.Run(1.1f);
        Assert.True(service.TryStartMission(missions[0]), "One that failed may come again.");
        // After a success the pause lasts between 19 and 20.1 seconds, and the turn passes on:
        // with next = 1, mission 0 is refused and mission 1 starts.
        foreach (int next in (int[])[1, 2])
        {
            missions[next - 1].Ended.OnNext(true);
            Stage.Run(19);
            Assert.False(service.TryStartMission(missions[next]));
            Stage.Run(1.1f);
            Assert.False(service.TryStartMission(missions[next - 1]));
            Assert.True(service.TryStartMission(missions[next]));
        }

        missions[2].Ended.OnNext(true);
        Stage.Run(20.1f);
        Assert.False(service.TryStartMission(missions[2]), "The last one came twice.");
        // The turn wraps round to mission 0 after the last.
        Assert.True(service.TryStartMission(missions[0]));
    }

    private sealed class Mission : IMission
    {
        public Subject<bool> Ended { get; } = new();

        public Observable<bool> EndedStream => Ended;

        public void StartMission()
        {
        }

        public bool AreMissionStartConditionsMet() => true;
    }
}
