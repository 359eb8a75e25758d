using Bravonauts.Missions;
using Bravonauts.Places.Underwater;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Whoever needs help in the sea gets it, in any order and however the child plays.</summary>
public sealed class SeaMissionTests : PlaceTest
{
    /// <summary>Submarine, whale and cave in each of their six orders.</summary>
    private const string Orders = "SWC SCW CSW CWS WSC WCS";

    private readonly Scene sea;
    private readonly BrokenSubmarineMission submarine;
    private readonly LostBabyWhaleMission whale;
    private readonly CaveRescueMission cave;
    private readonly List<string> phases = [];

    public SeaMissionTests()
    {
        sea = Stage.Scenes.Open(SceneName.VoltanUnderWater);

        // The tests say who needs help, and when.
        sea.FindAll<VUW_GlobalMissionActivator>().Single().SceneObject.Destroy();
        Stage.Run(1);
        submarine = sea.FindAll<BrokenSubmarineMission>().Single();
        whale = sea.FindAll<LostBabyWhaleMission>().Single();
        cave = sea.FindAll<CaveRescueMission>().Single();
        submarine.MissionPhase.Subscribe(phase => Note(phase));
        whale.MissionPhase.Subscribe(phase => Note(phase));
        cave.MissionPhase.Subscribe(phase => Note(phase));

        void Note(object phase) => phases.Add($"{phase} {Time.Now:0}");
    }

    public enum Way
    {
        Taps,
        Drags,
        Wanders,
    }

    private MonoActor Voltan => submarine.hero!;

    [Theory]
    [InlineData(Way.Taps, Orders)]
    [InlineData(Way.Drags, Orders)]
    [InlineData(Way.Wanders, "SWC SCW")]
    public void Everybody_is_helped_in_every_order(Way way, string orders)
    {
        foreach (char next in orders.Where(char.IsLetter))
        {
            switch (next)
            {
                case 'S':
                    Play(submarine, way, DragAtSubmarine);
                    Assert.True(submarine.attachedPropeller!.ActiveSelf && !submarine.propellerActor!.SceneObject.ActiveSelf, "The propeller is not where it belongs.");
                    Assert.True(Happens(() => !submarine.wrench!.ActiveSelf, within: 5), "He still holds the spanner.");
                    break;
                case 'W':
                    Play(whale, way, LeadBaby);
                    break;
                default:
                    Play(cave, way, () => CarryTo(NextPlaceInCave()));
                    Assert.True(cave.lostDiverOptions.TrueForAll(static diver => !diver.SceneObject.ActiveSelf), "A diver is left behind.");
                    break;
            }
        }
    }

    [Fact]
    public void Whoever_needs_help_calls_again_and_again_but_only_the_child_can_help()
    {
        Voltan.Transform.Position = submarine.submarine!.Transform.Position with { Z = 0 };
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(submarine), within: 20);
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RetrievePropeller, within: 30));
        int calls = 0;
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => calls += sound.Clip.Name.Contains("uh_oh", StringComparison.Ordinal) ? 1 : 0);
        Stage.Run(120);
        Assert.Equal(BrokenSubmarinePhase.RetrievePropeller, submarine.MissionPhase.Value);
        Assert.InRange(calls, 10, 20);
    }

    [Fact]
    public void Who_tickles_the_baby_whale_gets_a_burp_with_a_diver_in_it()
    {
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(whale), within: 20);
        Finger.Tap(Voltan).Wait(4);
        BurpsDiver burps = sea.FindAll<BurpsDiver>().Single();
        Finger.Tap(whale.babyWhaleActor!).Wait(1);
        Assert.True(burps.bubble!.ActiveSelf && burps.diver!.IsSeenBy(sea.Container.Require<Camera>("main")));
        Assert.True(Happens(() => !burps.bubble.ActiveSelf, within: 8));
    }

    private void DragAtSubmarine()
    {
        if (submarine.MissionPhase.Value is BrokenSubmarinePhase.RetrievePropeller or BrokenSubmarinePhase.ReturnPropeller)
        {
            Finger.Drag(submarine.propellerActor!, submarine.submarine!);
        }
        else
        {
            Finger.Drag(Voltan, submarine.attachedPropeller!);
        }
    }

    /// <summary>That mother and baby have found each other, only a tap says.</summary>
    private void LeadBaby()
    {
        if (whale.MissionPhase.Value == LostBabyWhalePhase.JoinMotherAndBaby)
        {
            Finger.Tap(whale.motherWhaleActor!);
        }
        else
        {
            CarryTo((whale.motherWhaleActor!.SceneObject.ActiveSelf ? whale.motherWhaleActor : whale.babyWhaleActor!).Place());
        }
    }

    private Vector3 NextPlaceInCave() => cave.MissionPhase.Value switch
    {
        CaveRescuePhase.SearchForFlippers or CaveRescuePhase.FindFlippers => cave.flippers!.Place(),
        CaveRescuePhase.DiverFollowsVoltan => default,
        _ => cave.lostDiverOptions.Find(static diver => diver.SceneObject.ActiveSelf)?.Place() ?? default,
    };

    /// <summary>A bit of the way.</summary>
    private void CarryTo(Vector3 place)
    {
        Vector3 way = Vector3.Clamp((place - Voltan.Place()) / 20, new Vector3(-0.4f), new Vector3(0.4f));
        Vector2 goal = Vector2.Clamp(sea.Container.Require<Camera>("main").WorldToViewport(Voltan.Place("drag")).XY() + way.XY(), new Vector2(0.1f), new Vector2(0.9f));
        Finger.Drag(Voltan, Spot.Viewport(goal.X, goal.Y));
    }

    private void Play(IMission mission, Way way, Action drag)
    {
        bool? isSaved = null;
        using IDisposable end = mission.EndedStream.Subscribe(isSuccess => isSaved = isSuccess);
        for (float latest = Time.Now + 300; Time.Now < latest && isSaved != true;)
        {
            // It may take a while until it can begin, and whoever found nothing is asked again.
            isSaved = null;
            sea.Container.Require<IMissionService>().TryStartMission(mission);

            // The diver waves for as long as one stays, and nobody may see where flippers appear.
            if (cave.MissionPhase.Value == CaveRescuePhase.SuccessfulEnd || (mission == cave && cave.MissionPhase.Value == CaveRescuePhase.Inactive))
            {
                Finger.Hold(Spot.Viewport(Voltan.Place().X > 0 ? 0.05f : 0.95f, 0.5f), 1.5f);
                continue;
            }

            switch (way)
            {
                case Way.Taps:
                    Finger.Tap(Voltan).Wait(3);
                    break;
                case Way.Drags:
                    drag();
                    Finger.Wait(3);
                    break;
                default:
                    // Away from whatever is going on, and back.
                    Finger.Hold(Spot.Viewport(0.95f, 0.7f), 2.5f).Hold(Spot.Viewport(0.05f, 0.5f), 2.5f);
                    Finger.Tap(Voltan).Wait(5);
                    break;
            }
        }

        Assert.True(isSaved, $"{string.Join(", ", phases.TakeLast(20))}; {Voltan.Place()}, {whale.babyWhaleActor!.Place()}");
        Assert.True(Happens(() => Voltan.Has(Traits.Idle), within: 12), "Nobody set him free.");
    }
}
