/*
 * Plays the submarine, whale and cave missions in the sea scene with a finger. The constructor
 * removes the activator, so a mission begins only when a test asks the mission service for it. The
 * long test sends each mission through Play, which repeats a small helping step until the mission
 * reports success; the shorter ones use MeetSubmarine or PutVoltan to reach a situation quickly
 * and check one rule there. Phases with their times are gathered meanwhile to explain a failure in
 * Play.
 */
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
    private readonly Camera camera;
    private readonly List<string> phases = [];

    public SeaMissionTests()
    {
        sea = Stage.Scenes.Open(SceneName.VoltanUnderWater);

        // The tests say who needs help, and when.
        sea.FindAll<VUW_GlobalMissionActivator>().Single().SceneObject.Destroy();
        // The second lets the destroyed activator go and the scene settle before missions are
        // looked up and watched.
        Stage.Run(1);
        submarine = sea.FindAll<BrokenSubmarineMission>().Single();
        whale = sea.FindAll<LostBabyWhaleMission>().Single();
        cave = sea.FindAll<CaveRescueMission>().Single();
        camera = sea.Container.Require<Camera>("main");
        submarine.MissionPhase.Subscribe(phase => Note(phase));
        whale.MissionPhase.Subscribe(phase => Note(phase));
        cave.MissionPhase.Subscribe(phase => Note(phase));

        void Note(object phase) => phases.Add($"{phase} {Time.Now:0}");
    }

    /// <summary>
    /// Leads goes straight for the goal; Wanders makes a detour on every sixth step of Play.
    /// </summary>
    public enum Way
    {
        Leads,
        Wanders,
    }

    private MonoActor Voltan => submarine.hero!;

    /// <summary>
    /// One scene serves the whole string, so "SWC SCW" is six missions in a row, and whatever one
    /// leaves behind meets the next. The spaces only separate the orders for the reader.
    /// </summary>
    [Theory]
    [InlineData(Way.Leads, Orders)]
    [InlineData(Way.Wanders, "SWC SCW")]
    public void Everybody_is_helped_in_every_order(Way way, string orders)
    {
        // Taken before the first mission; the check it returns runs after the last, so leftovers
        // of any mission show.
        Action allIsAsBefore = NoteHowItIs();
        foreach (char next in orders.Where(char.IsLetter))
        {
            switch (next)
            {
                case 'S':
                    Play(submarine, way, LeadToSubmarine);
                    Assert.True(submarine.attachedPropeller!.ActiveSelf && !submarine.propellerActor!.SceneObject.ActiveSelf,
                        "The propeller is not where it belongs.");
                    Assert.True(Happens(() => !submarine.wrench!.ActiveSelf, within: 5), "He still holds the spanner.");
                    // Measured only now that the spanner is gone; the submarine then has ten
                    // seconds to get more than 2 away from here.
                    Vector3 berth = submarine.submarine!.Transform.Position;
                    Assert.True(Happens(() => Vector3.Distance(submarine.submarine.Transform.Position, berth) > 2, within: 10),
                        "The submarine doesn't sail on.");
                    break;
                case 'W':
                    Play(whale, way, LeadBaby);
                    break;
                default:
                    // The place is asked for at each step, as it changes with the phase.
                    Play(cave, way, () => CarryTo(NextPlaceInCave()));
                    Assert.True(cave.lostDiverOptions.TrueForAll(static diver => !diver.SceneObject.ActiveSelf), "A diver is left behind.");
                    break;
            }
        }

        allIsAsBefore();
    }

    [Fact]
    public void Only_the_child_can_help()
    {
        MeetSubmarine();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RetrievePropeller, within: 30));
        // Two minutes without a finger must not move the mission on.
        Stage.Run(120);
        Assert.Equal(BrokenSubmarinePhase.RetrievePropeller, submarine.MissionPhase.Value);
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void Hero_submarine_and_propeller_stay_in_one_steady_picture(int width, int height)
    {
        Stage.Get<Screen>().SetShape(width, height);
        MeetSubmarine();
        Stage.Run(2);
        // Looks every half second for twenty seconds, about forty times, so a brief slip between
        // two looks can go unnoticed.
        for (float end = Time.Now + 20; Time.Now < end; Stage.Run(0.5f))
        {
            foreach (MonoActor one in (MonoActor[])[Voltan, submarine.propellerActor!])
            {
                // Somebody who is switched off can't be seen and is passed over.
                Assert.True(!one.SceneObject.ActiveSelf || one.IsSeenBy(camera), $"{one.Name} is out of the picture at {Time.Now}.");
            }

            Assert.True(camera.Sees(submarine.submarine!.Transform.Position), $"The submarine is out of the picture at {Time.Now}.");
        }
    }

    [Theory]
    [InlineData(0.98f, 0.1f)]
    [InlineData(0.98f, 0.9f)]
    public void The_propeller_fits_wherever_it_is_let_go_at_the_stern(float x, float y)
    {
        MeetSubmarine();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RetrievePropeller, within: 30));
        Rect seen = ScreenPlaces.Of(submarine.submarine!);

        // Round about, so that it doesn't come past the stern.
        float side = seen.Center.X + (x - 0.5f) * 2.2f * seen.Width;
        Finger.Down(submarine.propellerActor!.SceneObject).MoveTo(new Vector2(seen.Center.X, 30), 0.3f).MoveTo(new Vector2(side, 30), 0.3f)
            .MoveTo(new Vector2(side, seen.Y + y * seen.Height), 0.3f).MoveTo(seen.Min + seen.Size * new Vector2(x, y), 0.1f).Up();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RepairPropeller, within: 0.5f));
    }

    [Fact]
    public void Who_has_put_the_propeller_on_looks_at_the_child_and_is_free_for_a_finger_again()
    {
        MeetSubmarine();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RetrievePropeller, within: 30));

        // Whoever would have to lay down what he holds doesn't get him.
        Finger.Tap(Voltan);
        // At high urgency but without leave to interrupt lasting behaviours, the request must be
        // refused while he holds something.
        Assert.False(submarine.RequestActor(Voltan, submarine, UrgencyLevel.High, allowPersistentBehaviours: false).Result);
        Finger.Wait(4).Tap(Voltan);
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RepairPropeller, within: 8));
        Assert.True(Happens(() => Voltan.Has(Traits.Idle) && !submarine.submarinePatrolController!.IsOnPatrol.Value, within: 12));
        Vector3 way = ((camera.Transform.Position - Voltan.Place()) with { Y = 0 }).Normalized();
        // The dot product of two level unit vectors is the cosine of the angle between them: 0.96
        // allows about 16 degrees, and 1.01 leaves room for rounding.
        Assert.InRange(Vector3.Dot(way, (Voltan.Transform.Forward with { Y = 0 }).Normalized()), 0.96f, 1.01f);
        Finger.Drag(Voltan, Spot.Viewport(0.2f, 0.5f), 0.3f);
        Assert.True(camera.WorldToViewport(Voltan.Place()).X < 0.3f);
    }

    [Fact]
    public void The_propeller_sinks_and_stays_within_sight_of_the_submarine()
    {
        MeetSubmarine();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RetrievePropeller, within: 30));
        Stage.Run(5);
        Assert.InRange(Depth(), 1, 5);

        // Past the submarine it would fit.
        float side = camera.WorldToViewport(submarine.submarine!.Transform.Position).X > 0.5f ? 0.1f : 0.9f;
        Finger.Down(submarine.propellerActor!).MoveTo(Spot.Viewport(side, 0.2f), 0.4f).MoveTo(Spot.Viewport(side, 0.9f), 0.4f).Up();
        float lifted = Depth();
        Stage.Run(3);
        Assert.True(Depth() > lifted + 1, "It stays wherever a finger lets it go.");

        // Positive below the submarine and read anew at each call, so a larger value means that
        // the propeller has sunk.
        float Depth() => submarine.submarine!.Transform.Position.Y - submarine.propellerActor!.Transform.Position.Y;
    }

    [Fact]
    public void Who_was_left_above_the_picture_comes_down_to_the_propeller()
    {
        MeetSubmarine();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RetrievePropeller, within: 30));
        Stage.Run(2);
        // The upper edge of the picture becomes a height in the world; he keeps his own X.
        Voltan.Transform.Position = new Vector3(Voltan.Place().X, camera.ViewportToWorld(new Vector3(0.5f, 1, 30)).Y, 0);
        Voltan.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
        Assert.True(Happens(() => camera.WorldToViewport(Voltan.Place()).Y < 0.8f, within: 4));
        Assert.True(Happens(() => Voltan.Has(Traits.Idle), within: 8));
        // An upward part above 0.9 means he leans less than about 26 degrees.
        Assert.True(Voltan.Transform.Up.Y > 0.9f, "He lies there as if he still swam.");
    }

    [Fact]
    public void A_finger_gets_the_flippers_only_where_a_place_allows_it()
    {
        // Asks again until the service accepts, for up to 20 seconds; the other cave tests begin
        // in the same way.
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(cave), within: 20);
        // Holds the finger on the flippers' side of the hero until the camera sees them, at most
        // twenty times.
        for (int i = 0; i < 20 && !cave.flippers!.IsSeenBy(camera); i++)
        {
            Finger.Hold(Spot.Viewport(cave.flippers!.Place().X > Voltan.Place().X ? 0.75f : 0.25f, 0.5f), 0.3f);
        }

        List<IActor> lost = [];
        using IDisposable listening = cave.LostActorStream.Subscribe(lost.Add);
        // Forbidden comes first because the list is shared by both rounds: flippers reported in
        // the allowed round would still be in it and spoil the other check.
        foreach (bool isAllowed in (bool[])[false, true])
        {
            cave.allowFlippersCasting = isAllowed;
            Finger.Down(cave.flippers!).MoveTo(Spot.Viewport(0.5f, 0.8f), 0.3f);
            Assert.Equal(isAllowed, cave.flippers!.Has(Traits.Dragged));
            Assert.Equal(isAllowed, lost.Contains(cave.flippers!));
            Finger.Up();
        }
    }

    [Fact]
    public void Who_leads_the_hero_away_from_the_flippers_is_soon_as_fast_as_ever()
    {
        PutVoltan(new Vector3(-8, 14, 0));
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(cave), within: 20);
        Stage.Run(20);
        Finger.Down(Spot.Viewport(0.5f, 0.85f)).Wait(8);
        float height = Voltan.Place().Y;
        // The finger is still down, so this measures a steady climb: 3 to 5 in two seconds, after
        // eight seconds to get up to speed.
        Finger.Wait(2);
        Assert.InRange(Voltan.Place().Y - height, 3, 5);
    }

    [Fact]
    public void A_finger_that_goes_on_has_nothing_in_it_once_the_propeller_is_where_it_belongs()
    {
        MeetSubmarine();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.RetrievePropeller, within: 30));
        Finger.Down(submarine.propellerActor!).MoveTo(submarine.submarine!, 0.8f);
        // Asked before the finger is lifted: the propeller must fit on touching the submarine, and
        // not only on release.
        Assert.Equal(BrokenSubmarinePhase.RepairPropeller, submarine.MissionPhase.Value);
        Finger.MoveTo(Spot.Viewport(0.9f, 0.5f), 0.5f).Up().Wait(1);
        Assert.False(submarine.propellerActor!.Has(Traits.Dragged));
    }

    [Fact]
    public void Who_has_strayed_to_the_other_cave_is_still_shown_where_the_diver_waits()
    {
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(cave), within: 20);
        PutVoltan(cave.flippers!.Place());
        Assert.True(Happens(() => cave.MissionPhase.Value == CaveRescuePhase.SearchForDiver, within: 20));
        MonoActor diver = cave.lostDiverOptions.Find(static one => one.SceneObject.ActiveSelf)!;
        Vector3 place = Voltan.Place();
        // The outer entrance of the cave whose exit lies farthest from the diver, so that he is
        // surely at a wrong one.
        PutVoltan(cave.caves.MaxBy(one => Vector3.Distance(one.exit!.Position, diver.Place()))!.entranceOuter!.Position);

        // Whoever wants to begin a mission asks at any time.
        Assert.False(cave.AreMissionStartConditionsMet());
        // Back where the search began; within four seconds the camera must be no more than 16 to
        // either side of the diver.
        PutVoltan(place);
        Stage.Run(4);
        Assert.InRange(MathF.Abs(camera.Transform.Position.X - diver.Place().X), 0, 16);
    }

    [Fact]
    public void Who_cheers_the_diver_up_can_be_led_away_and_the_diver_finds_out_of_any_cave()
    {
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(cave), within: 20);
        PutVoltan(cave.flippers!.Place());
        // Each step covers only a bit of the way, so it is repeated until the diver is met, at
        // most forty times.
        for (int i = 0; i < 40 && cave.MissionPhase.Value != CaveRescuePhase.EncounterDiver; i++)
        {
            CarryTo(NextPlaceInCave());
            Finger.Wait(1);
        }

        MonoActor diver = cave.lostDiverOptions.Find(static one => one.SceneObject.ActiveSelf)!;
        Finger.Tap(Voltan);
        Assert.True(Happens(() => diver.Get<WornFlippers>()!.flippers[0].ActiveSelf, within: 8));
        // The finger takes hold right after the flippers are on; being led away then must not keep
        // the diver from following.
        Finger.Down(Voltan).MoveTo(Spot.Viewport(0.5f, 0.6f), 0.3f);
        Assert.True(Voltan.Has(Traits.Dragged));
        Assert.Equal(CaveRescuePhase.DiverFollowsVoltan, cave.MissionPhase.Value);
        Finger.Up();

        Cave other = cave.caves.MaxBy(one => Vector3.Distance(one.exit!.Position, diver.Place()))!;
        foreach (MonoActor one in (MonoActor[])[Voltan, diver])
        {
            // Both are moved, as the diver's own place is checked against this exit below.
            one.Transform.Position = other.exit!.Position;
            one.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
        }

        Assert.True(Happens(() => cave.MissionPhase.Value == CaveRescuePhase.SuccessfulEnd, within: 12));
        Assert.InRange(Vector3.Distance(diver.Place(), other.exit!.Position), 0, 4);

        // He stays for as long as the hero does.
        Stage.Run(30);
        // The happy end lasts while the hero stays, which is why Play leads him off before it goes
        // on.
        Assert.Equal(CaveRescuePhase.SuccessfulEnd, cave.MissionPhase.Value);
    }

    [Fact]
    public void Who_leads_the_diver_out_over_the_cave_has_saved_him_too()
    {
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(cave), within: 20);
        PutVoltan(cave.flippers!.Place());
        Assert.True(Happens(() => cave.MissionPhase.Value == CaveRescuePhase.SearchForDiver, within: 20));
        // Just above the diver, so that the meeting comes about without a finger.
        PutVoltan(cave.lostDiverOptions.Find(static one => one.SceneObject.ActiveSelf)!.Place() + new Vector3(0, 1, 0));
        Assert.True(Happens(() => cave.MissionPhase.Value == CaveRescuePhase.DiverFollowsVoltan, within: 40), $"{cave.MissionPhase.Value}");
        // Held near the upper edge for twelve seconds, which leads both upwards instead of through
        // an exit.
        Finger.Hold(Spot.Viewport(0.5f, 0.97f), 12);
        Assert.True(Happens(() => cave.MissionPhase.Value == CaveRescuePhase.SuccessfulEnd, within: 12), $"{cave.MissionPhase.Value} {Voltan.Place()}");
    }

    private void PutVoltan(Vector3 place)
    {
        Voltan.Transform.Position = place;
        // Each direct change of a flyer's position in these tests is followed by this call, so
        // that he flies on from the new place.
        Voltan.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
        Stage.Run(1);
    }

    private void MeetSubmarine()
    {
        Happens(() => sea.Container.Require<IMissionService>().TryStartMission(submarine), within: 40);
        // Three below the submarine but on the plane Z = 0, whatever depth the submarine has.
        Voltan.Transform.Position = (submarine.submarine!.Transform.Position - new Vector3(0, 3, 0)) with { Z = 0 };
        Voltan.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
        Assert.True(Happens(() => submarine.MissionPhase.Value == BrokenSubmarinePhase.Breakdown, within: 20));
    }

    private void LeadToSubmarine()
    {
        // In these two phases the propeller has to be brought; in the others it is the hero who
        // must come closer.
        if (submarine.MissionPhase.Value is BrokenSubmarinePhase.RetrievePropeller or BrokenSubmarinePhase.ReturnPropeller)
        {
            Finger.Drag(submarine.propellerActor!, submarine.submarine!);
        }
        else
        {
            CarryTo(submarine.submarine!.Transform.Position);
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
            // To the mother if she is there, otherwise to the baby.
            CarryTo((whale.motherWhaleActor!.SceneObject.ActiveSelf ? whale.motherWhaleActor : whale.babyWhaleActor!).Place());
        }
    }

    /// <summary>
    /// The origin is the goal once the diver follows, and also when no diver is active.
    /// </summary>
    private Vector3 NextPlaceInCave() => cave.MissionPhase.Value switch
    {
        CaveRescuePhase.SearchForFlippers or CaveRescuePhase.FindFlippers => cave.flippers!.Place(),
        CaveRescuePhase.DiverFollowsVoltan => default,
        _ => cave.lostDiverOptions.Find(static diver => diver.SceneObject.ActiveSelf)?.Place() ?? default,
    };

    /// <summary>A bit of the way.</summary>
    private void CarryTo(Vector3 place)
    {
        // Twenty units of the world count as one picture, and no step is longer than 0.4 of it.
        // Ten units to the right give 0.5, cut to 0.4; from 0.7 that would be 1.1, so the finger
        // stops at 0.9. Far goals therefore need several calls.
        Vector3 way = Vector3.Clamp((place - Voltan.Place()) / 20, new Vector3(-0.4f), new Vector3(0.4f));
        Vector2 goal = Vector2.Clamp(camera.WorldToViewport(Voltan.Place("drag")).XY() + way.XY(), new Vector2(0.1f), new Vector2(0.9f));
        Finger.Drag(Voltan, Spot.Viewport(goal.X, goal.Y));
    }

    /// <summary>
    /// Helps until the mission reports success or 300 seconds are over. A failure doesn't end the
    /// loop: the result is cleared and the mission asked for again.
    /// </summary>
    private void Play(IMission mission, Way way, Action lead)
    {
        bool? isSaved = null;
        using IDisposable end = mission.EndedStream.Subscribe(isSuccess => isSaved = isSuccess);
        int steps = 0;
        for (float latest = Time.Now + 300; Time.Now < latest && isSaved != true;)
        {
            // It may take a while until it can begin, and whoever found nothing is asked again.
            isSaved = null;
            sea.Container.Require<IMissionService>().TryStartMission(mission);

            // The diver waves for as long as one stays, and nobody may see where flippers appear.
            if (cave.MissionPhase.Value == CaveRescuePhase.SuccessfulEnd || (mission == cave && cave.MissionPhase.Value == CaveRescuePhase.Inactive))
            {
                // Towards the edge on the other side of the middle, to get the hero away; the
                // round ends there without a helping step.
                Finger.Hold(Spot.Viewport(Voltan.Place().X > 0 ? 0.05f : 0.95f, 0.5f), 1.5f);
                continue;
            }

            // True on steps 6, 12 and so on. Rounds that ended early above aren't counted.
            if (way == Way.Wanders && steps++ % 6 == 5)
            {
                // Away from whatever is going on, and back.
                Finger.Hold(Spot.Viewport(0.95f, 0.7f), 2.5f).Hold(Spot.Viewport(0.05f, 0.5f), 2.5f);
            }

            lead();
            // The tap is for whatever the hero must do himself, and the three seconds give it time
            // before the next round.
            Finger.Wait(1).Tap(Voltan).Wait(3);
        }

        Assert.True(isSaved, $"{string.Join(", ", phases.TakeLast(20))}; {Voltan.Place()}, {whale.babyWhaleActor!.Place()}");
        Assert.True(Happens(() => Voltan.Has(Traits.Idle), within: 12), "Nobody set him free.");
    }
}
