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
    private const float SecondsToLeave = 60;

    private const float WidthOfView = 8;

    /// <summary>In pixels.</summary>
    private const float Beside = 40;

    /// <summary>In pixels: around a seat, what somebody covers who sits there.</summary>
    private static readonly Vector2 Figure = new(150, 170);

    /// <summary>So that nobody stands before the peg from which he was taken, nor in somebody else.</summary>
    private static readonly Vector3[] Aside = [new(-2.5f, 0, -1), new(-3.5f, 0, -1), new(-2.5f, 0, -2), new(-3.5f, 0, -2)];

    /// <summary>What no finger could take, and until when it is left alone: its story may come to it.</summary>
    private readonly Dictionary<string, double> left = [];
    private readonly Dictionary<(string Item, string Peg), DropTally> tallies = [];

    private int takenAway;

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

            child.Play(rehearsal, SecondsOfPlay);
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
            if (!item.Enabled || left.GetValueOrDefault(NameOf(item)) > Stage.Clock.RealNow.TotalSeconds)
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
        var hand = new CarryingHand(rehearsal);
        hand.Carry(item.SceneObject, from, () => peg.IsDestroyed ? hand.Place : DropTally.PointIn(PictureOf(peg, isFigure), tally.Tried));
        bool isCarried = item.IsDragged;
        if (!isCarried)
        {
            left[NameOf(item)] = Stage.Clock.RealNow.TotalSeconds + SecondsToLeave;
        }

        // Also who is sent off again at once has been there.
        bool isTaken = false;
        using IDisposable watching = peg.OnAttachedItemDragEnd.Listen((taken, _) => isTaken |= taken == item.SceneObject);
        hand.LetGo();
        if (!isCarried || !hand.IsInPicture)
        {
            rehearsal.Step(2);
            return;
        }

        for (int frame = 0; frame < SecondsToBeTaken * Clock.FramesPerSecond && !isTaken; frame++)
        {
            rehearsal.Step();
            isTaken = item.SceneObject.IsDestroyed || !item.Enabled || peg.IsDestroyed || peg.AttachedObject == item.SceneObject;
        }

        SnapPeg? taker = item.SceneObject.IsDestroyed ? null : item.AttachedPeg.OrNull();
        isTaken |= taker != null && taker != peg && !peg.IsDestroyed
            && (isFigure ? IsSeatFor(taker, peg, hand.Place) : IsSameToChild(taker, peg) || IsAtHand(taker, peg, hand));
        tally.Count(isTaken, hand, taker?.SceneObject);

        // What it does there may lead on, so it stays for a moment. Then away with it, for the next try.
        rehearsal.Step(2);
        if (!item.SceneObject.IsDestroyed && item.AttachedPeg.Exists() && tally.Tried < DropTally.Drops)
        {
            TakeAway(item);
            rehearsal.Step(1);
        }
    }

    private void TakeAway(IPeggable item)
    {
        item.RemoveFromPeg();
        if (item.SceneObject.Get<Puppet>() is { } figure)
        {
            figure.Transform.Position += Aside[takenAway++ % Aside.Length];
            figure.ComeDown();
        }

        // What is mended stays so.
        if (item is quillory.prototyping.DragAndConnectAgent piece)
        {
            piece.CanDrag = true;
        }
    }

    /// <summary>
    /// The child let it go right before the other, or before neither, but the other was at hand. Right beside what stands before the target
    /// it may mean either.
    /// </summary>
    private static bool IsAtHand(SnapPeg taker, SnapPeg peg, CarryingHand hand) => IsSeen(peg, hand)
        ? DistanceTo(taker, hand.Place) < Beside && HowFar(taker) < HowFar(peg)
        : IsSeen(taker, hand) || DistanceTo(taker, hand.Place) < MathF.Max(Beside, DistanceTo(peg, hand.Place));

    private static bool IsSeen(SnapPeg peg, CarryingHand hand) => hand.Seen != null && hand.Seen.Transform.IsBelow(WholeOf(peg));

    /// <summary>A child that loads a sleigh doesn't ask where on it, nor whether it lies there or who sits there holds it.</summary>
    private static bool IsSameToChild(SnapPeg taker, SnapPeg peg) =>
        WholeOf(taker) == WholeOf(peg) || (!peg.IsHoldPeg && taker.Transform.Root == peg.Transform.Root);

    private static Transform WholeOf(SnapPeg peg) => peg.GetInParents<Puppet>()?.Transform ?? peg.Transform.Root;

    private static float DistanceTo(SnapPeg peg, Vector2 point)
    {
        Rect seen = PictureOf(peg, isForFigure: false);
        return Vector2.Distance(point, Vector2.Clamp(point, seen.Min, seen.Max));
    }

    /// <summary>Of two seats, or two who carry, the nearer one in the picture is meant. Nobody has to be carried who can sit.</summary>
    private static bool IsSeatFor(SnapPeg taker, SnapPeg peg, Vector2 point) => taker.IsHoldPeg == peg.IsHoldPeg
        ? Vector2.Distance(PictureOf(taker, isForFigure: true).Center, point) < Vector2.Distance(PictureOf(peg, isForFigure: true).Center, point)
        : peg.IsHoldPeg;

    private static float HowFar(SnapPeg peg) => EyeOn(peg).WorldToScreen(peg.AttachParent.Position).Z;

    private static Camera EyeOn(SnapPeg peg) =>
        peg.Stage.Get<Visibility>().Cameras.Last(camera => camera.target == null && Layers.Contains(camera.layerMask, peg.SceneObject.Layer));

    private static Rect PictureOf(SnapPeg peg, bool isForFigure)
    {
        Camera eye = EyeOn(peg);
        if (peg.IsHoldPeg && peg.GetInParents<Puppet>()?.Get<Collider>() is { } body)
        {
            // Without what he holds: that may be the very thing in the finger's hand.
            return ScreenPlaces.Of(body.Bounds, eye);
        }

        Vector2 place = eye.WorldToScreen(peg.AttachParent.Position).XY();
        return isForFigure || peg.GetInParents<Renderer>() is not { } look
            ? new Rect(place.X - Figure.X / 2, place.Y, Figure.X, Figure.Y) : ScreenPlaces.Of(look.Bounds, eye);
    }
}
