using Bravonauts.Missions;
using Bravonauts.Places.Underwater;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Whoever needs help in the sea gets it, however the child plays.</summary>
public sealed class SeaMissionTests : PlaceTest
{
    private readonly Scene sea;
    private readonly List<string> phases = [];

    public SeaMissionTests()
    {
        sea = Stage.Scenes.Open(SceneName.VoltanUnderWater);

        // The tests say who needs help, and when.
        sea.FindAll<VUW_GlobalMissionActivator>().Single().SceneObject.Destroy();
        Stage.Run(1);
    }

    public enum Way
    {
        Taps,
        Drags,
        Wanders,
        Watches,
    }

    private MonoActor Voltan => sea.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Voltan));

    [Theory]
    [InlineData(Way.Taps)]
    [InlineData(Way.Drags)]
    [InlineData(Way.Wanders)]
    [InlineData(Way.Watches)]
    public void The_submarine_gets_its_propeller_back(Way way)
    {
        BrokenSubmarineMission mission = sea.FindAll<BrokenSubmarineMission>().Single();
        mission.MissionPhase.Subscribe(phase => phases.Add($"{phase} {Time.Now:0}"));
        Play(mission, way, () =>
        {
            if (mission.MissionPhase.Value is BrokenSubmarinePhase.RetrievePropeller or BrokenSubmarinePhase.ReturnPropeller)
            {
                Finger.Drag(mission.propellerActor!, mission.submarine!);
            }
            else
            {
                Finger.Drag(Voltan, mission.attachedPropeller!);
            }
        });
        Assert.True(mission.attachedPropeller!.ActiveSelf);
        Assert.False(mission.propellerActor!.SceneObject.ActiveSelf);
        Assert.True(Happens(() => !mission.wrench!.ActiveSelf, within: 5));
    }

    [Theory]
    [InlineData(Way.Taps)]
    [InlineData(Way.Drags)]
    [InlineData(Way.Wanders)]
    [InlineData(Way.Watches)]
    public void The_baby_whale_finds_its_mother(Way way)
    {
        LostBabyWhaleMission mission = sea.FindAll<LostBabyWhaleMission>().Single();
        mission.MissionPhase.Subscribe(phase => phases.Add($"{phase} {Time.Now:0}"));
        Play(mission, way, () => CarryTo((mission.motherWhaleActor!.SceneObject.ActiveSelf ? mission.motherWhaleActor : mission.babyWhaleActor!).Place()));
        Assert.True(Happens(() => !mission.motherWhaleActor!.SceneObject.ActiveSelf && !mission.babyWhaleActor!.SceneObject.ActiveSelf, within: 60), "They never leave.");
    }

    [Theory]
    [InlineData(Way.Taps)]
    [InlineData(Way.Drags)]
    [InlineData(Way.Wanders)]
    [InlineData(Way.Watches)]
    public void The_diver_is_led_out_of_the_cave(Way way)
    {
        CaveRescueMission mission = sea.FindAll<CaveRescueMission>().Single();
        mission.MissionPhase.Subscribe(phase => phases.Add($"{phase} {Time.Now:0}"));
        Play(mission, way, () => CarryTo(mission.MissionPhase.Value switch
        {
            CaveRescuePhase.SearchForFlippers or CaveRescuePhase.FindFlippers => mission.flippers!.Place(),
            CaveRescuePhase.DiverFollowsVoltan => default,
            _ => mission.lostDiverOptions.Single(static diver => diver.SceneObject.ActiveSelf).Place(),
        }));
        Assert.True(Happens(() => mission.lostDiverOptions.TrueForAll(static diver => !diver.SceneObject.ActiveSelf), within: 1));
    }

    /// <summary>A bit of the way.</summary>
    private void CarryTo(Vector3 place)
    {
        Vector3 way = Vector3.Clamp((place - Voltan.Place()) / 20, new Vector3(-0.4f), new Vector3(0.4f));
        Finger.Drag(Voltan, Spot.Viewport(0.5f + way.X, 0.5f + way.Y));
    }

    private void Play(IMission mission, Way way, Action drag)
    {
        bool? isSaved = null;
        mission.EndedStream.Subscribe(isSuccess => isSaved = isSuccess);
        Start(mission);
        for (float end = Time.Now + 300; Time.Now < end && isSaved != true;)
        {
            switch (way)
            {
                case Way.Taps:
                    Finger.Tap(Voltan).Wait(3);
                    break;
                case Way.Drags:
                    drag();
                    Finger.Wait(3);
                    break;
                case Way.Wanders:
                    // Away from whatever is going on, and back.
                    Finger.Hold(Spot.Viewport(0.95f, 0.7f), 2.5f).Hold(Spot.Viewport(0.05f, 0.5f), 2.5f);
                    Finger.Tap(Voltan).Wait(5);
                    break;
                default:
                    Stage.Run(1);
                    break;
            }

            if (isSaved == false)
            {
                isSaved = null;
                Start(mission);
            }
        }

        Assert.True(isSaved, $"{string.Join(", ", phases)}; {Voltan.Place()}");
        Assert.True(Happens(() => Voltan.Has(Traits.Idle), within: 12), "Nobody set him free.");
    }

    private void Start(IMission mission)
    {
        bool hasBegun = false;
        Assert.True(Happens(() => hasBegun |= sea.Container.Require<IMissionService>().TryStartMission(mission), within: 40), $"It can't begin; {Voltan.Place()}");
    }
}
