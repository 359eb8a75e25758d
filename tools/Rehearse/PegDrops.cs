using System.Numerics;
using Bravonauts.Commanded;

namespace Rehearsals;

/// <summary>As <see cref="Drops"/>, in worlds in which nobody is cast: each thing or figure onto each peg that may take it.</summary>
internal sealed class PegDrops(Rehearsal rehearsal)
{
    private const float SecondsToArrive = 20;
    private const float SecondsOfDrag = 0.8f;
    private const float SecondsToBeTaken = 0.5f;

    /// <summary>In pixels: around a seat, what somebody covers who sits there.</summary>
    private static readonly Vector2 Figure = new(150, 170);

    private string scene = "";

    private Stage Stage => rehearsal.Stage;

    public void TryAll()
    {
        scene = Stage.Scenes.Active.Name;
        rehearsal.Step(SecondsToArrive);
        foreach ((string item, string peg) in Items().SelectMany(static item =>
            item.PotentionalSnapPegs.Where(IsReady).Select(peg => (NameOf(item), peg.SceneObject.Path))).Distinct().ToArray())
        {
            DropTally tally = new();
            for (int i = 0; i < DropTally.Drops; i++)
            {
                Try(item, peg, tally, i);
            }

            rehearsal.Say($"{item} onto {peg}: {tally}");
        }
    }

    private static string NameOf(IPeggable item) => SceneCast.CleanName(item.SceneObject);

    private static bool IsReady(SnapPeg peg) => peg.Exists() && peg.IsActive && peg.SceneObject.ActiveInHierarchy;

    private IEnumerable<IPeggable> Items() => SceneCast.Touchables(Stage).Select(static thing => thing.Get<IPeggable>()).OfType<IPeggable>()
        .Where(static item => !item.AttachedPeg.Exists() && ScreenPlaces.TryFindTouchable(item.SceneObject, out _));

    private (IPeggable Item, SnapPeg Peg)? Find(string item, string peg)
    {
        foreach (IPeggable candidate in Items().Where(candidate => NameOf(candidate) == item))
        {
            if (candidate.PotentionalSnapPegs.Find(other => IsReady(other) && other.SceneObject.Path == peg && other.IsFreeFor(candidate.SceneObject)) is { } found
                && IsInPicture(found))
            {
                return (candidate, found);
            }
        }

        return null;
    }

    private bool IsInPicture(SnapPeg peg) => new Rect(0, 0, Stage.Get<Screen>().Width, Screen.Height).Contains(PictureOf(peg, isForFigure: false).Center);

    private void Try(string itemName, string pegName, DropTally tally, int number)
    {
        if (Find(itemName, pegName) is null)
        {
            rehearsal.Reopen(scene);
            rehearsal.Step(SecondsToArrive);
        }

        if (Find(itemName, pegName) is not var (item, peg) || !ScreenPlaces.TryFindTouchable(item.SceneObject, out Vector2 from))
        {
            return;
        }

        bool isFigure = item.SceneObject.Get<Puppet>() != null;
        var finger = new Finger(Stage) { PlaysStage = false };
        finger.Down(from);
        rehearsal.Step();
        Vector2 point = from;
        const int frames = (int)(SecondsOfDrag * Clock.FramesPerSecond);
        for (int frame = 1; frame <= frames && !peg.IsDestroyed; frame++)
        {
            point = DropTally.PointIn(PictureOf(peg, isFigure), number);
            finger.MoveTo(Vector2.Lerp(from, point, (float)frame / frames));
            rehearsal.Step();
        }

        finger.Up();
        bool isTaken = false;
        for (int frame = 0; frame < SecondsToBeTaken * Clock.FramesPerSecond && !isTaken; frame++)
        {
            rehearsal.Step();
            isTaken = item.SceneObject.IsDestroyed || peg.AttachedObject == item.SceneObject;
        }

        tally.Count(isTaken, point / Stage.Get<Screen>().Size, item.SceneObject.IsDestroyed ? null : item.AttachedPeg.OrNull()?.SceneObject);
        if (!item.SceneObject.IsDestroyed && item.AttachedPeg.Exists())
        {
            // Away with it, for the next try.
            item.RemoveFromPeg();
            item.SceneObject.Get<Puppet>()?.ComeDown();
        }

        rehearsal.Step(2);
    }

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
