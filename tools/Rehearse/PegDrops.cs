using System.Numerics;
using Bravonauts.Commanded;

namespace Rehearsals;

/// <summary>
/// As <see cref="Drops"/>, in worlds in which nobody is cast: each thing or figure onto each peg that may take it. In between a child plays,
/// since much appears only in the middle of a story.
/// </summary>
internal sealed class PegDrops(Rehearsal rehearsal, string only)
{
    private const float SecondsToArrive = 20;
    private const float SecondsOfPlay = 5;
    private const float MostSeconds = 1500;

    /// <summary>Then another corner is looked at, and its play begins.</summary>
    private const int RestsInOneView = 8;
    private const float SecondsToBeTaken = 0.5f;

    private const float WidthOfView = 8;

    /// <summary>In pixels: around a seat, what somebody covers who sits there.</summary>
    private static readonly Vector2 Figure = new(150, 170);

    /// <summary>So that nobody stands before the peg from which he was taken.</summary>
    private static readonly Vector3 Aside = new(-2.5f, 0, -1);

    private readonly HashSet<string> stuck = [];
    private readonly Dictionary<(string Item, string Peg), DropTally> tallies = [];

    private Stage Stage => rehearsal.Stage;

    public void TryAll()
    {
        rehearsal.Step(SecondsToArrive);
        using var child = new ChildWithHabit(Stage, Habit.Things, new RandomSource(1));
        using var picture = new LedPicture(Stage);
        int rests = 0;
        while (Stage.Clock.RealNow.TotalSeconds < MostSeconds)
        {
            if (FindNext() is var (item, peg, tally))
            {
                Try(item, peg, tally);
                continue;
            }

            if (++rests % RestsInOneView == 0 && picture.CanBeLed && FindElsewhere(rests / RestsInOneView) is { } place)
            {
                picture.LookAt(place);
            }

            for (int frames = (int)(SecondsOfPlay * Clock.FramesPerSecond); frames > 0; frames--)
            {
                child.Act();
                rehearsal.Step();
            }
        }

        foreach (((string item, string peg), DropTally tally) in tallies.OrderBy(static tried => tried.Key))
        {
            rehearsal.Say($"{item} onto {peg}: {tally}");
        }
    }

    private static string NameOf(IPeggable item) => SceneCast.CleanName(item.SceneObject);

    private static bool IsReady(SnapPeg peg) => peg.Exists() && peg.IsActive && peg.SceneObject.ActiveInHierarchy;

    private (IPeggable Item, SnapPeg Peg, DropTally Tally)? FindNext()
    {
        foreach (IPeggable item in SceneCast.Touchables(Stage).Select(static thing => thing.Get<IPeggable>()).OfType<IPeggable>())
        {
            if (!item.Enabled || (item.AttachedPeg.Exists() && stuck.Contains(NameOf(item))))
            {
                continue;
            }

            // Whoever sits has found his place; a bin stands on its mat whenever it isn't needed.
            if ((item.AttachedPeg.Exists() && (item.AttachedPeg!.IsHoldPeg || item.SceneObject.Get<Puppet>() != null)) || !ScreenPlaces.TryFindTouchable(item.SceneObject, out _))
            {
                continue;
            }

            foreach (SnapPeg peg in item.PotentionalSnapPegs)
            {
                if (peg == item.AttachedPeg || !IsReady(peg) || !peg.SceneObject.Path.Contains(only, StringComparison.OrdinalIgnoreCase) || !peg.IsFreeFor(item.SceneObject) || !IsInPicture(peg))
                {
                    continue;
                }

                (string, string) names = (NameOf(item), peg.SceneObject.Path);
                DropTally tally = tallies.TryGetValue(names, out DropTally? known) ? known : tallies[names] = new DropTally();
                if (tally.Tried < DropTally.Drops)
                {
                    return (item, peg, tally);
                }
            }
        }

        return null;
    }

    /// <summary>Where something waits that hasn't been tried.</summary>
    private Vector3? FindElsewhere(int number)
    {
        float[] places = [.. Stage.Scenes.Active.FindAll<SnapPeg>()
            .Where(peg => !peg.IsHoldPeg && !tallies.Any(tried => tried.Key.Peg == peg.SceneObject.Path && tried.Value.Tried > 0))
            .Select(static peg => MathF.Round(peg.Transform.Position.X / WidthOfView) * WidthOfView).Distinct().Order()];
        return places.Length == 0 ? null : new Vector3(places[number % places.Length], 0, 0);
    }

    private bool IsInPicture(SnapPeg peg) => new Rect(0, 0, Stage.Get<Screen>().Width, Screen.Height).Contains(PictureOf(peg, isForFigure: false).Center);

    private void Try(IPeggable item, SnapPeg peg, DropTally tally)
    {
        if (!ScreenPlaces.TryFindTouchable(item.SceneObject, out Vector2 from))
        {
            return;
        }

        bool isFigure = item.SceneObject.Get<Puppet>() != null;
        SnapPeg? before = item.AttachedPeg.OrNull();
        var hand = new CarryingHand(rehearsal);
        hand.Carry(item.SceneObject, from, () => peg.IsDestroyed ? hand.Place : DropTally.PointIn(PictureOf(peg, isFigure), tally.Tried));
        bool isStuck = before != null && item.AttachedPeg == before;
        if (isStuck)
        {
            // Until its story comes to it no finger takes it from there.
            stuck.Add(NameOf(item));
        }

        hand.LetGo();
        if (isStuck || !hand.IsInPicture)
        {
            rehearsal.Step(2);
            return;
        }

        bool isTaken = false;
        for (int frame = 0; frame < SecondsToBeTaken * Clock.FramesPerSecond && !isTaken; frame++)
        {
            rehearsal.Step();
            isTaken = item.SceneObject.IsDestroyed || !item.Enabled || peg.IsDestroyed || peg.AttachedObject == item.SceneObject;
        }

        SnapPeg? taker = item.SceneObject.IsDestroyed ? null : item.AttachedPeg.OrNull();
        isTaken |= taker != null && taker != peg && !peg.IsDestroyed
            && (IsNearer(taker, peg, hand.Place, isFigure) || (!isFigure && (IsBesideOnSame(taker, peg) || IsSeen(taker, peg, hand.Seen))));
        tally.Count(isTaken, hand, taker?.SceneObject);

        // What it does there may lead on, so it stays for a moment. Then away with it, for the next try.
        rehearsal.Step(2);
        if (!item.SceneObject.IsDestroyed && item.AttachedPeg.Exists() && tally.Tried < DropTally.Drops)
        {
            TakeAway(item);
            rehearsal.Step(1);
        }
    }

    private static void TakeAway(IPeggable item)
    {
        item.RemoveFromPeg();
        if (item.SceneObject.Get<Puppet>() is { } figure)
        {
            figure.Transform.Position += Aside;
            figure.ComeDown();
        }

        // What is mended stays so.
        if (item is quillory.prototyping.DragAndConnectAgent piece)
        {
            piece.CanDrag = true;
        }
    }

    /// <summary>The child let it go right before the other.</summary>
    private static bool IsSeen(SnapPeg taker, SnapPeg peg, SceneObject? seen) =>
        seen != null && seen.Transform.IsBelow(WholeOf(taker)) && !seen.Transform.IsBelow(WholeOf(peg));

    private static Transform WholeOf(SnapPeg peg) => peg.GetInParents<Puppet>()?.Transform ?? peg.Transform.Parent?.Parent ?? peg.Transform;

    /// <summary>A child that loads a sleigh doesn't ask where on it.</summary>
    private static bool IsBesideOnSame(SnapPeg one, SnapPeg other) =>
        !one.IsHoldPeg && !other.IsHoldPeg && one.Transform.Parent?.Parent is { } whole && whole == other.Transform.Parent?.Parent;

    /// <summary>Two seats beside each other, or somebody before a sleigh: the nearer one in the picture is meant.</summary>
    private static bool IsNearer(SnapPeg one, SnapPeg other, Vector2 point, bool isFigure) =>
        Vector2.Distance(PictureOf(one, isFigure).Center, point) < Vector2.Distance(PictureOf(other, isFigure).Center, point);

    private static Rect PictureOf(SnapPeg peg, bool isForFigure)
    {
        if (peg.IsHoldPeg && peg.GetInParents<Puppet>() is { } holder)
        {
            return ScreenPlaces.Of(holder.SceneObject);
        }

        Camera eye = peg.Stage.Get<Visibility>().Cameras.Last(camera => camera.target == null && Layers.Contains(camera.layerMask, peg.SceneObject.Layer));
        Vector2 place = eye.WorldToScreen(peg.AttachParent.Position).XY();
        return isForFigure || peg.GetInParents<Renderer>() is not { } look
            ? new Rect(place.X - Figure.X / 2, place.Y, Figure.X, Figure.Y) : ScreenPlaces.Of(look.Bounds, eye);
    }
}
