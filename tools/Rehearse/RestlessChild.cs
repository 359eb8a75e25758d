using System.Globalization;
using System.Numerics;

namespace Rehearsals;

/// <summary>
/// Taps, drags, drops and shakes whatever can be touched, with several fingers at once, and never reads the manual.
/// With whims it also does one thing again and again for a while.
/// </summary>
internal sealed class RestlessChild
{
    private const int MostDeedsToTell = 8;
    private const int LivelyFingers = 4;
    private const int AllFingers = 10;

    /// <summary>In parts of the screen's height.</summary>
    private const float PalmSize = 0.12f;

    private const float ClingingSeconds = 60;

    private readonly Stage stage;
    private readonly RandomSource chance;
    private readonly Finger[] fingers;
    private readonly Queue<string> lastDeeds = new();
    private List<SceneObject> toys = [];
    private double nextLook;
    private Whim whim;
    private double nextWhim = 30;
    private SceneObject? favourite;
    private (Vector2 Place, string Name) heap;

    public RestlessChild(Stage stage, long seed)
    {
        this.stage = stage;
        chance = new RandomSource(seed);

        // The mouse plays along: some toys treat it differently.
        fingers = [.. Enumerable.Range(PointerData.Mouse, AllFingers).Select(id => new Finger(stage, id) { PlaysStage = false })];
    }

    public bool HasWhims { get; init; }

    public bool IsBusy => Array.Exists(fingers, finger => finger.IsBusy);

    /// <summary>In the words of a finger file.</summary>
    public string LastDeeds => string.Join("\n", lastDeeds);

    /// <summary>Gives each idle finger something to do, now and then.</summary>
    public void Act()
    {
        if (stage.Clock.RealNow.TotalSeconds >= nextLook)
        {
            nextLook = stage.Clock.RealNow.TotalSeconds + 1;
            toys = SceneCast.Touchables(stage);
        }

        if (HasWhims && stage.Clock.RealNow.TotalSeconds >= nextWhim)
        {
            TakeWhim();
        }

        foreach (Finger finger in fingers.AsSpan(0, LivelyFingers))
        {
            if (!finger.IsBusy && chance.Value < 0.06f && !Indulge(finger))
            {
                Begin(finger);
            }
        }

        if (chance.Value < 0.0005f)
        {
            Tell("# the window loses the focus");
            stage.Get<Device>().SetFocus(false);
            stage.Get<Device>().SetFocus(true);
        }
    }

    /// <summary>Every other time there is none.</summary>
    private void TakeWhim()
    {
        whim = whim == Whim.None ? (Whim)chance.Range((int)Whim.None + 1, (int)Whim.Heap + 1) : Whim.None;
        nextWhim = stage.Clock.RealNow.TotalSeconds + chance.Range(10f, 40f);
        favourite = toys.Count > 0 ? toys[chance.Range(0, toys.Count)] : null;
        heap = PickPlace(emptyPlaces: 0.5f);
        if (whim == Whim.Cling && favourite != null && ScreenPlaces.TryFindTouchable(favourite, out Vector2 place))
        {
            Tell($"hold {favourite.Name} for {Text(ClingingSeconds)}");
            fingers[^1].Hold(place, ClingingSeconds);
        }
    }

    /// <summary>False if the finger may do as it likes.</summary>
    private bool Indulge(Finger finger)
    {
        switch (whim)
        {
            case Whim.Palm:
                LayPalm();
                return true;
            case Whim.OneThing when favourite is { IsDestroyed: false, ActiveInHierarchy: true }
                && ScreenPlaces.TryFindTouchable(favourite, out Vector2 place):
                Tell($"tap {favourite.Name}");
                finger.Tap(place);
                return true;
            case Whim.Heap:
                (Vector2 from, string name) = PickPlace(emptyPlaces: 0);
                float seconds = chance.Range(0.2f, 1f);
                Tell($"drag {name} to {heap.Name} in {Text(seconds)}");
                finger.Drag(from, heap.Place, seconds);
                return true;
            default:
                return false;
        }
    }

    /// <summary>All fingers that are free come down side by side, and slide a little.</summary>
    private void LayPalm()
    {
        (Vector2 middle, string name) = PickPlace(emptyPlaces: 0.3f);
        float seconds = chance.Range(0.1f, 2f);
        Vector2 slide = chance.InDisc() * PalmSize * Screen.Height;
        Tell($"hold {name} for {Text(seconds)} # with the whole palm");
        foreach (Finger finger in fingers.Where(finger => !finger.IsBusy))
        {
            Vector2 place = middle + chance.InDisc() * PalmSize * Screen.Height;
            finger.Drag(place, place + slide, seconds);
        }
    }

    private void Begin(Finger finger)
    {
        (Vector2 from, string name) = PickPlace(emptyPlaces: 0.1f);
        switch (chance.Value)
        {
            case < 0.35f:
                Tell($"tap {name}");
                finger.Tap(from);
                break;
            case < 0.45f:
                Tell($"tap {name} # three times");
                finger.Tap(from).Tap(from).Tap(from);
                break;
            case < 0.55f:
                float seconds = chance.Range(0.3f, 2.5f);
                Tell($"hold {name} for {Text(seconds)}");
                finger.Hold(from, seconds);
                break;
            case < 0.7f:
                Shake(finger, from, name);
                break;
            default:
                Drag(finger, from, name);
                break;
        }
    }

    private void Drag(Finger finger, Vector2 from, string name)
    {
        (Vector2 to, string goal) = PickPlace(emptyPlaces: 0.5f);
        float seconds = chance.Range(0.05f, 1.5f);
        Tell($"drag {name} to {goal} in {Text(seconds)}");
        finger.Drag(from, to, seconds);
    }

    private void Shake(Finger finger, Vector2 from, string name)
    {
        Tell($"hold {name} # and shake it");
        finger.Down(from);
        for (int i = chance.Range(3, 10); i > 0; i--)
        {
            finger.MoveTo(from + chance.InDisc() * 300, chance.Range(0.03f, 0.15f));
        }

        finger.Up();
    }

    /// <summary>Mostly something to touch, sometimes anything, and a little of what lies beyond the screen.</summary>
    private (Vector2 Place, string Name) PickPlace(float emptyPlaces)
    {
        if (toys.Count > 0 && chance.Value >= emptyPlaces)
        {
            SceneObject toy = toys[chance.Range(0, toys.Count)];
            if (toy is { IsDestroyed: false, ActiveInHierarchy: true } && ScreenPlaces.TryFindTouchable(toy, out Vector2 place))
            {
                return (place, toy.Name);
            }
        }

        var point = new Vector2(chance.Range(-0.02f, 1.02f), chance.Range(-0.02f, 1.02f));
        return (point * stage.Get<Screen>().Size, $"{Text(point.X)} {Text(point.Y)}");
    }

    private void Tell(string deed)
    {
        lastDeeds.Enqueue($"{Text((float)stage.Clock.RealNow.TotalSeconds)} {deed}");
        if (lastDeeds.Count > MostDeedsToTell)
        {
            lastDeeds.Dequeue();
        }
    }

    private static string Text(float number) => number.ToString("0.00", CultureInfo.InvariantCulture);

    /// <summary>What a child can be up to for a while.</summary>
    private enum Whim
    {
        None,

        /// <summary>It lays its whole hand on the picture.</summary>
        Palm,

        /// <summary>Taps one thing and nothing else.</summary>
        OneThing,

        /// <summary>One finger holds on to a thing, the others play.</summary>
        Cling,

        /// <summary>All things go to one place, or onto somebody.</summary>
        Heap,
    }
}
