using System.Numerics;
using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>
/// For those who hold no mouse: arrows and Tab go from button to button of whatever panel lies on top, and Enter presses. The row of places
/// has keys of its own.
/// </summary>
public sealed class KeyboardFocus : Component
{
    /// <summary>A finger that nobody has.</summary>
    private const int Finger = 1000;

    /// <summary>What is larger, as a share of the window's height, lies around a panel to close it.</summary>
    private const float Largest = 0.6f;

    /// <summary>How much farther a button seems that lies to the side of the way.</summary>
    private const float Aside = 2.5f;

    /// <summary>What lies farther to the side than this, as a multiple of the way ahead, is in another direction.</summary>
    private const float Widest = 2;

    /// <summary>Lies round the chosen button.</summary>
    [Required] public Image? ring;
    public float ringWidth = 14;

    private static readonly Comparer<(Control Control, Rect Place)> FromTheLeft =
        Comparer<(Control Control, Rect Place)>.Create(static (one, other) => one.Place.Center.X.CompareTo(other.Place.Center.X));

    private readonly List<(Control Control, Rect Place)> choices = [];
    private Control? chosen;

    protected override void OnStart() => ring!.SceneObject.SetActive(false);

    protected override void OnUpdate()
    {
        Keyboard keyboard = Stage.Get<Keyboard>();
        if (keyboard.AnyWentDown && !keyboard.IsWriting)
        {
            Answer(keyboard);
        }
        else if (Stage.Get<Pointers>().Main is { WentDown: true, Id: not Finger })
        {
            chosen = null;
        }

        // A panel that comes back begins anew.
        chosen = chosen is { IsDestroyed: false, IsInteractable: true } ? chosen : null;
        ring!.SceneObject.SetActive(chosen != null);
        if (chosen != null)
        {
            PutRing(ScreenPlaces.Of(chosen.SceneObject));
        }
    }

    private static Vector2 Direction(Keyboard keyboard) =>
        keyboard.WentDown(Key.Left) ? -Vector2.UnitX
        : keyboard.WentDown(Key.Right) ? Vector2.UnitX
        : keyboard.WentDown(Key.Up) ? Vector2.UnitY
        : keyboard.WentDown(Key.Down) ? -Vector2.UnitY
        : Vector2.Zero;

    private void Answer(Keyboard keyboard)
    {
        Vector2 direction = Direction(keyboard);
        bool presses = keyboard.WentDown(Key.Return) || keyboard.WentDown(Key.Space);
        if ((direction == Vector2.Zero && !presses && !keyboard.WentDown(Key.Tab)) || IsRowOnTop())
        {
            return;
        }

        FindChoices();
        int now = choices.FindIndex(choice => choice.Control == chosen);
        if (choices.Count == 0)
        {
            chosen = null;
        }
        else if (now < 0)
        {
            // Nothing was chosen yet, so Enter means what lies in the middle.
            Vector2 middle = Stage.Get<Screen>().Size / 2;
            now = choices.IndexOf(choices.MinBy(choice => Vector2.DistanceSquared(choice.Place.Center, middle)));
            chosen = choices[now].Control;
        }
        else if (keyboard.WentDown(Key.Tab))
        {
            chosen = choices[now.Increment(choices.Count)].Control;
        }
        else if (!presses)
        {
            chosen = Next(choices[now].Place.Center, direction) ?? chosen;
        }

        if (presses && now >= 0)
        {
            Press(choices[now].Place.Center);
        }
    }

    /// <summary>All that a finger could press now, and a key may.</summary>
    private void FindChoices()
    {
        choices.Clear();
        foreach (Control control in Stage.Scenes.Active.FindAll<Control>().Concat(Stage.Scenes.Persistent.FindAll<Control>()))
        {
            if (!control.IsInteractable || control.SceneObject.Get<OnlyByHand>() != null)
            {
                continue;
            }

            Rect place = ScreenPlaces.Of(control.SceneObject);
            if (place.Height < Screen.Height * Largest && ScreenPlaces.TryFindTouchable(control.SceneObject, out _))
            {
                choices.Add((control, place));
            }
        }

        SortAsOneReads();
    }

    /// <summary>Line by line. What begins less than half its height below the first of a line belongs to it.</summary>
    private void SortAsOneReads()
    {
        choices.Sort(static (one, other) => other.Place.Center.Y.CompareTo(one.Place.Center.Y));
        for (int first = 0, next; first < choices.Count; first = next)
        {
            Rect start = choices[first].Place;
            next = choices.FindIndex(first, choice => start.Center.Y - choice.Place.Center.Y > start.Height / 2);
            next = next < 0 ? choices.Count : next;
            choices.Sort(first, next - first, FromTheLeft);
            if (Stage.Get<Languages>().IsRightToLeft)
            {
                choices.Reverse(first, next - first);
            }
        }
    }

    private Control? Next(Vector2 from, Vector2 direction)
    {
        (Control? best, float shortest) = (null, float.PositiveInfinity);
        foreach ((Control control, Rect place) in choices)
        {
            Vector2 way = place.Center - from;
            float ahead = Vector2.Dot(way, direction);
            float aside = (way - direction * ahead).Length();
            float distance = ahead + Aside * aside;
            if (ahead > 1 && aside <= Widest * ahead && distance < shortest)
            {
                (best, shortest) = (control, distance);
            }
        }

        return best;
    }

    private void Press(Vector2 place)
    {
        Pointers pointers = Stage.Get<Pointers>();
        pointers.Report(new PointerSample(Finger, PointerPhase.Down, place));
        pointers.Report(new PointerSample(Finger, PointerPhase.Up, place));
    }

    private void PutRing(Rect around)
    {
        float unit = ring!.Canvas!.Transform.WorldScale.X;
        ring.Transform.Position = new Vector3(around.Center, 0);
        ring.Box.Size = around.Size / unit + new Vector2(ringWidth * 2);
    }

    private bool IsRowOnTop() => Stage.Get<Pointers>().Pick(Stage.Get<Screen>().Size / 2).Object?.GetInParents<CarouselUI>() != null;
}
