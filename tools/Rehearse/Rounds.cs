using Bravonauts.Content.Shell;
using Bravonauts.Menus;
using R3;

namespace Rehearsals;

/// <summary>A child who can't decide: from the menu into a place, home after a moment, and into the next, again and again.</summary>
internal sealed class Rounds(Rehearsal rehearsal, Options options)
{
    private const float LongestWay = 20;

    /// <summary>What places share is made when it is first needed.</summary>
    private const int RoundsToWarmUp = 4;

    private readonly RandomSource chance = new(options.Seed);
    private readonly Finger finger = new(rehearsal.Stage) { PlaysStage = false };

    private Scene Active => rehearsal.Stage.Scenes.Active;

    public void Play()
    {
        // As the app does it.
        using IDisposable tidying = rehearsal.Stage.Scenes.Unloaded.Subscribe(static _ => KeptForScenes.ChangeScene());
        var growth = new GrowthWatch(rehearsal.Stage);
        HashSet<string> seen = [];
        for (int round = 1; round <= options.Rounds + RoundsToWarmUp; round++)
        {
            GetTo("the menu", () => Active.Name == ShellScenes.Home);
            rehearsal.Step(1);
            if (round > RoundsToWarmUp)
            {
                growth.Look();
            }

            Press(Key.Right);
            rehearsal.Step(1);
            Press(Key.Return);
            GetTo("a place", () => UICONST.IsGameplayScene() && Active.Find(WayHome.Name) != null);
            seen.Add(Active.Name);

            // From the first frame on, or after some play.
            rehearsal.Step(chance.Range(0.1f, 4));
            if (round % 2 == 0)
            {
                finger.Tap(Active.Find("Way home")!).Wait(0.3f).Tap(Active.Find("Way home")!);
            }
            else
            {
                Press(Key.Escape);
                rehearsal.Step(0.3f);
                Press(Key.Escape);
            }
        }

        growth.Judge();
        rehearsal.Say($"{options.Rounds} times there and back: {string.Join(", ", seen.Order())}. {growth.Summary}.");
    }

    private void Press(Key key)
    {
        rehearsal.Stage.Get<Keyboard>().Report(key, true);
        rehearsal.Stage.Get<Keyboard>().Report(key, false);
    }

    private void GetTo(string goal, Func<bool> isThere)
    {
        for (float waited = 0; !isThere(); waited += Time.Delta)
        {
            if (waited > LongestWay)
            {
                throw new Breakage($"The child doesn't get to {goal}, and is in {Active.Name}.");
            }

            rehearsal.Step();
        }
    }
}
