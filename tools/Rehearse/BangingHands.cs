/*
 * Plays a long run of random key presses and throws a Breakage when the game gives way. Play
 * alternates a bout of banging, a rest and, inside a gameplay scene, one key held down. Whatever
 * the phase, each frame passes through the Step without arguments, which holds the checks for
 * quitting and for the grown-ups' gate. Only Hold checks for the way home, since many keys
 * together may lead there.
 */
using Bravonauts.Content.Shell;
using Bravonauts.Menus;

namespace Rehearsals;

/// <summary>
/// A child who bangs on the keyboard with both hands. Now and then an arm comes to lie on a single key. Whatever they hit, the game goes on,
/// no page for grown-ups opens, and one key alone leads nobody home.
/// </summary>
internal sealed class BangingHands(Rehearsal rehearsal, Options options)
{
    private const int KeysInSecond = 10;
    private const float LongestBout = 20;

    /// <summary>By then the little house has forgotten what was pressed.</summary>
    private const float RestSeconds = 5;

    private const float SecondsUnderArm = 6;
    private const int FramesBetweenRepeats = 2;

    private static readonly Key[] Keys = Enum.GetValues<Key>();

    /// <summary>
    /// Seeded from the options, so the same seed repeats the same choices of keys and lengths.
    /// </summary>
    private readonly RandomSource chance = new(options.Seed);
    private readonly HashSet<string> seen = [];
    private int pressed;

    private static bool IsInPlace => UICONST.IsGameplayScene();

    private Stage Stage => rehearsal.Stage;

    private Keyboard Keyboard => Stage.Get<Keyboard>();

    public void Play()
    {
        int holds = 0;
        // The time is looked at between rounds only, so the last round is played to its end and
        // may pass the limit.
        while (Stage.Clock.RealNow.TotalMinutes < options.Banging)
        {
            Bang(chance.Range(1, LongestBout));
            Step(RestSeconds);
            if (IsInPlace)
            {
                holds++;
                // Escape gets half of the holds, and now and then AnyKey draws it as well.
                Hold(chance.Value < 0.5f ? Key.Escape : AnyKey());
            }
        }

        rehearsal.Say($"{pressed} keys were pressed and {holds} held down, in {string.Join(", ", seen.Order())}.");
    }

    private Key AnyKey() => Keys[chance.Range(0, Keys.Length)];

    private void Bang(float seconds)
    {
        for (int frames = (int)(seconds * Clock.FramesPerSecond); frames > 0; frames--)
        {
            // A draw in each frame, with a chance of 10 divided by the frame rate: at 60 frames a
            // second one frame in six, or about ten keys a second.
            if (chance.Value * Clock.FramesPerSecond < KeysInSecond)
            {
                Key key = AnyKey();
                // Pressed and released before the next step, so the game meets both within one
                // frame and no key stays down into the rest.
                Keyboard.Report(key, true);
                Keyboard.Report(key, false);
                pressed++;
            }

            Step();
        }
    }

    private void Hold(Key key)
    {
        // Noted before the key goes down, because by the time of a complaint the active scene is
        // already Home.
        string place = Stage.Scenes.Active.Name;
        Keyboard.Report(key, true);
        for (int frame = 1; frame < SecondsUnderArm * Clock.FramesPerSecond; frame++)
        {
            if (frame % FramesBetweenRepeats == 0)
            {
                // Imitates the repeats that a keyboard sends while a key is held, here in every
                // second frame.
                Keyboard.Report(key, true, isRepeat: true);
            }

            Step();
            if (Stage.Scenes.Active.Name == ShellScenes.Home)
            {
                throw new Breakage($"Who leans on {key} alone is led home from {place}.");
            }
        }

        Keyboard.Report(key, false);
    }

    private void Step(float seconds)
    {
        for (int frames = (int)(seconds * Clock.FramesPerSecond); frames > 0; frames--)
        {
            Step();
        }
    }

    private void Step()
    {
        rehearsal.Step();
        // Collects the names of the scenes visited, for the report at the end of Play.
        seen.Add(Stage.Scenes.Active.Name);
        if (Stage.Get<Device>().IsQuitting)
        {
            throw new Breakage($"After {pressed} keys the game is over.");
        }

        // The gate is looked for among the persistent objects, so it is noticed whichever scene is
        // active.
        if (Stage.Scenes.Persistent.FindAll<Bravonauts.App.AgeGate>().Any(static gate => gate.ageGateUI.ActiveSelf))
        {
            throw new Breakage($"After {pressed} keys the child stands at the gate for grown-ups.");
        }
    }
}
