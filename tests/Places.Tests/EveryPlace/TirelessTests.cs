using Bravonauts.BrickBuilding;
using Bravonauts.Menus;

namespace Bravonauts.Places.Tests;

/// <summary>
/// What a child likes it taps again and again. It has to answer each time, and whatever that brings has to go again, or the place fills up.
/// </summary>
public sealed class TirelessTests : GameTest
{
    private const int Dozen = 12;
    private const float ClearlySeen = 0.03f;

    /// <summary>Some toys need a while until they are as before.</summary>
    private static readonly float[] Rests = [1, 10, 10, 70];

    /// <summary>The villain breaks it when it has been played with, and then heroes are asked for.</summary>
    private const string BrokenInFight = "Wheel";

    /// <summary>Seats, games and jobs keep people until somebody calls them away, and some sounds belong to them.</summary>
    private static readonly string[] MeantToLast =
    [
        .. ((string[])["AsteroidActivity", "BirdSongPodiumActivity", "ClumsyConstructionCrewActivity", "ComposableActivity",
            "ComposablePeggedActivity", "CupsActivity", "DanceActivity", "ElevatorActivity", "FloorGuests",
            "HalloweenCiviliansDirector", "HockeyHeroSpectators", "InstrumentActivity", "JollopHeroesFightingCacklorActivity",
            "KippoHQDirector", "SeesawActivity", "ShootingRangeActivity",
            "SimpleDanceActivity", "TentActivity", "TreadmillActivity", "VendingStallActivity",
            "VendingStallActivityNew"]).Select(static keeper => $"{keeper} keeps somebody"),
        .. ((string[])["beam", "belt", "bike_hums", "charge", "crickets", "current", "field", "hover", "pipe", "wind_of_road"])
            .Select(static sound => $"{sound}_loop goes on"),
    ];

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void After_a_dozen_taps_every_toy_answers_as_at_first_and_nothing_is_left_behind(string sceneName)
    {
        EveryPlace.Register(Stage);
        string[] faults = PlayIn(sceneName);

        // What comes by chance, such as a gate that opened by itself just when it was touched, is not there the next time.
        Assert.Equal([], faults.Length == 0 ? faults : faults.Intersect(PlayIn(sceneName)));
    }

    private string[] PlayIn(string sceneName)
    {
        Scene scene = Stage.Scenes.Open(sceneName);
        scene.FindAll<WayOut>().ForEach(static door => door.Destroy());
        Stage.Run(2);
        using Onlooker onlooker = new(Stage, new WheelsRoll(scene), new OwnVoices(Stage), new NosesAhead(scene), new FacesToChild(scene));
        ToyRound round = new(scene, Finger);
        Dictionary<SceneObject, ToyRound.Answer> answers = round.Play();
        string[] left = WhatADozenTapsLeave(scene);

        // Some things are made once and kept for the next time, and not all of them are needed at first.
        for (int again = 0; again < 2 && left.Length > 0; again++)
        {
            left = [.. left.Intersect(WhatADozenTapsLeave(scene))];
        }

        return
        [
            .. round.Unended.Except(MeantToLast),
            .. left.Select(static name => $"{name} is left behind"),
            .. WhoIsSilent(answers, round).Except([BrokenInFight]).Select(static name => $"{name} doesn't answer any more"),
            .. onlooker.Faults,
        ];
    }

    /// <summary>Of each name how many there are. Bricks are meant to stay until somebody sweeps them up.</summary>
    private static Dictionary<string, int> Inventory(Scene scene) => scene.FindAll<Transform>(includeInactive: true)
        .Where(static place => place.SceneObject.GetInParents<BuildYourOwnBrick>() == null)
        .CountBy(static place => place.SceneObject.Name).ToDictionary();

    private string[] WhatADozenTapsLeave(Scene scene)
    {
        Dictionary<string, int> before = Inventory(scene);
        for (int round = 0; round < Dozen; round++)
        {
            foreach (TouchInputComponent toy in scene.FindAll<TouchInputComponent>())
            {
                if (toy.Exists() && ScreenPlaces.TryFindTouchable(toy.SceneObject, out Vector2 place))
                {
                    Finger.Tap(place);
                }
            }
        }

        Stage.Run(15);
        return [.. Inventory(scene).Where(kind => kind.Value - before.GetValueOrDefault(kind.Key) >= Dozen - 2).Select(static kind => kind.Key)];
    }

    /// <summary>Those that moved at first, and then hardly any more however often a finger got at them.</summary>
    private IEnumerable<string> WhoIsSilent(Dictionary<SceneObject, ToyRound.Answer> first, ToyRound round)
    {
        Dictionary<SceneObject, int> inVain = first.Where(static toy => toy.Value.IsSeen).ToDictionary(static toy => toy.Key, static _ => 0);
        foreach (float rest in Rests)
        {
            Stage.Run(rest);
            foreach ((SceneObject toy, ToyRound.Answer answer) in round.Play(inVain.Keys))
            {
                if (answer.Movement > MathF.Min(first[toy].Movement / 4, ClearlySeen))
                {
                    inVain.Remove(toy);
                }
                else
                {
                    inVain[toy]++;
                }
            }

            if (inVain.Values.All(static times => times == 0))
            {
                break;
            }
        }

        return inVain.Where(static toy => toy.Value > 1).Select(static toy => toy.Key.Name);
    }
}
