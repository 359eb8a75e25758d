using System.Text.RegularExpressions;
using Bravonauts.Menus;
using R3;
using Rehearsals;

namespace Bravonauts.Places.Tests;

/// <summary>
/// Other tests follow a story from its beginning to its end. Here a child plays all over a pack, now in this way and now in that, and
/// others watch what it sees and hears meanwhile.
/// </summary>
public sealed partial class OnTheWayTests : PlaceTest
{
    private const int SecondsInPlace = 200;
    private const int MostRounds = 20;

    /// <summary>What looks wrong by chance doesn't do so in both of the first rounds.</summary>
    private const int RoundsToJudge = 2;

    private readonly Dictionary<string, int> faults = [];

    /// <summary>By their scenes, so that whoever tests one of them tests its pack.</summary>
    public static TheoryData<string> Packs =>
        [.. AllPlaces.All.GroupBy(static place => place.Pack).Select(static pack => string.Join(' ', pack.Select(static place => place.Name)))];

    [Theory]
    [MemberData(nameof(Packs))]
    public void Wherever_a_child_plays_nothing_looks_wrong_and_everything_has_its_moment(string places)
    {
        foreach (Action<Scene> watch in (Action<Scene>[])[StuckWatch.Watch, ShiverWatch.Watch, CommandedWatch.Watch, LeapWatch.Watch])
        {
            Stage.Scenes.Loaded.Subscribe(watch);
        }

        using Moments moments = new(Stage, AllPlaces.All.First(place => places.StartsWith(place.Name, StringComparison.Ordinal)).Pack);
        string[] missing = [];
        for (int round = 1; round == 1 || (round == 2 && faults.Count > 0) || (round <= MostRounds && missing.Length > 0); round++)
        {
            foreach (string place in places.Split(' '))
            {
                if (round <= RoundsToJudge || Array.Exists(missing, moment => Moments.MayComeIn(moment, place)))
                {
                    PlayIn(place, round, moments);
                }
            }

            missing = [.. moments.Missing.Where(static moment => !Array.Exists(Seldom, moment.Contains))];
        }

        string[] wrong = [.. faults.Where(static fault => fault.Value == RoundsToJudge).Select(static fault => fault.Key)];
        Assert.True(wrong.Length == 0, string.Join("; ", wrong));
        Assert.True(missing.Length == 0, $"These never have their moment: {string.Join(", ", missing)}. If a child has to do something special "
            + $"for it, it belongs into {nameof(Seldom)}, and into a test of its own.");
    }

    private void PlayIn(string place, int round, Moments moments)
    {
        Rng.Source.Seed(round);
        GoTo(place, from: ShellScenes.Home);
        Here.FindAll<WayOut>().ForEach(static door => door.Destroy());
        Here.FindAll<HomeButton>().ForEach(static door => door.Destroy());
        moments.Enter(Here);
        using Onlooker onlooker = new(Stage, new NosesAhead(Here), new FacesToChild(Here), new PicturesToChild(Here), new NothingTwice(Here),
            new NobodyInThings(Here), new MoodsFit(Stage), new WheelsRoll(Here), new OwnVoices(Stage));
        using TouringChild child = new(Stage, round % 2 == 0 ? Habit.Taps : Habit.Disturbs, round);
        for (int frame = 1; frame <= SecondsInPlace * Clock.FramesPerSecond; frame++)
        {
            child.Act();
            Stage.Step();
            if (frame % 15 == 0)
            {
                moments.Look();
            }
        }

        if (round > RoundsToJudge)
        {
            TakeErrors();
            return;
        }

        foreach (string fault in onlooker.Faults.Concat(TakeErrors().Select(static error => Numbers.Replace(error, ""))).Distinct())
        {
            string here = $"{place}: {fault}";
            faults[here] = faults.GetValueOrDefault(here) + 1;
        }
    }

    /// <summary>The same fault may come at another time or place.</summary>
    [GeneratedRegex(@"<?-?\d[\d., -]*>?")]
    private static partial Regex Numbers { get; }
}
