/*
 * Checks when and in which order VUW_GlobalMissionActivator offers missions to the service. The
 * constructor binds a fake service, then adds three missions and the activator that knows them.
 * The tests let time run, read the offers from Asked, and steer the activator through Accepts,
 * Ended and CanStart.
 */
using Bravonauts.Missions;
using Bravonauts.Places.Underwater;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Who needs help next, and when.</summary>
public sealed class MissionActivatorTests : GameTest
{
    private readonly Service service = new();
    private readonly Mission[] missions;

    public MissionActivatorTests()
    {
        Scene.Container.Bind<IMissionService>(service);
        missions = [.. Enumerable.Range(0, 3).Select(i => Scene.Create($"Mission {i}").Add<Mission>())];
        Scene.Create("Activator").Add<VUW_GlobalMissionActivator>(it =>
        {
            it.initialMissionWaitTime = 10;
            it.missionCooldownMappings.AddRange(missions.Select(static mission =>
                new MissionCooldownMapping { missionObject = mission.SceneObject }));
        });
        Stage.Step();
    }

    [Fact]
    public void The_first_that_is_accepted_begins_and_whoever_had_his_turn_waits_longest()
    {
        Stage.Run(10.8f);
        Assert.Empty(service.Asked);
        Stage.Run(0.5f);
        // The first round comes between 10.8 and 11.3 seconds, after the initial wait of 10, and
        // keeps the order of the mappings.
        Assert.Equal(missions, service.Asked);

        // As long as nobody is accepted, all are asked once a second.
        Stage.Run(1);
        Assert.Equal(6, service.Asked.Count);
        service.Accepts = true;
        Stage.Run(1);
        // The accepted mission is the last one asked, so the round stops there instead of going on
        // to the other two.
        Assert.Equal(missions[0], service.Asked[^1]);
        service.Asked.Clear();
        Stage.Run(60);
        Assert.Empty(service.Asked);

        service.Accepts = false;
        // Success brings a pause of between 25.5 and 26.3 seconds, after which mission 0 has moved
        // to the end.
        service.Ended.OnNext((missions[0], true));
        Stage.Run(25.5f);
        Assert.Empty(service.Asked);
        Stage.Run(0.8f);
        Assert.Equal([missions[1], missions[2], missions[0]], service.Asked);
    }

    [Fact]
    public void After_a_failure_it_goes_on_soon_but_with_somebody_else()
    {
        // No mission was started before, yet the end of one replaces the initial wait of 10
        // seconds: the next offers come between 1.7 and 2.3 seconds. Mission 0 is left out because
        // its conditions aren't met, and the failed one comes last.
        service.Ended.OnNext((missions[1], false));
        missions[0].CanStart = false;
        Stage.Run(1.7f);
        Assert.Empty(service.Asked);
        Stage.Run(0.6f);
        Assert.Equal([missions[2], missions[1]], service.Asked);
    }

    private sealed class Service : IMissionService
    {
        private readonly Subject<IMission> started = new();

        public bool Accepts { get; set; }

        public List<IMission> Asked { get; } = [];

        public Subject<(IMission Mission, bool IsSuccess)> Ended { get; } = new();

        public Observable<IMission> MissionStartedStream => started;

        public Observable<(IMission Mission, bool IsSuccess)> MissionEndedStream => Ended;

        public void RegisterMission(IMission mission)
        {
        }

        public bool TryStartMission(IMission mission)
        {
            // Refused offers are recorded too, which is how the tests count the rounds.
            Asked.Add(mission);
            if (Accepts)
            {
                started.OnNext(mission);
            }

            return Accepts;
        }
    }

    private sealed class Mission : Component, IMission
    {
        public bool CanStart { get; set; } = true;

        /// <summary>
        /// Silent, because here a mission ends only when a test pushes it into the service's Ended.
        /// </summary>
        public Observable<bool> EndedStream => Observable.Never<bool>();

        public void StartMission()
        {
        }

        public bool AreMissionStartConditionsMet() => CanStart;
    }
}
