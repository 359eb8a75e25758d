using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// A mission around something that has fallen apart. When it is switched off, its pieces come home from wherever they are, and
/// nothing of its show goes on.
/// </summary>
internal abstract class RepairMission : SpaceActivity
{
    /// <summary>While the accident plays, and he is still on his way to his place, all of him stays in the picture.</summary>
    protected static readonly Vector2 SeenArea = new(0.85f, 0.7f);

    /// <summary>All that can be taken away from it.</summary>
    public List<DragAndConnectAgent> pieces = [];

    protected override object? Step => pieces.Count(static piece => piece.AttachedPeg.Exists());

    /// <summary>A show is on: nobody answers taps.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Neither on a peg nor at a finger.</summary>
    protected static bool IsLoose(DragAndConnectAgent piece) =>
        piece.SceneObject.ActiveInHierarchy && !piece.AttachedPeg.Exists() && !piece.IsDragged;

    /// <summary>Let go anywhere, a piece stays in the picture as deep as it belongs.</summary>
    public void HandlePieceDragEnd(DragAndConnectAgent piece)
    {
        if (!piece.AttachedPeg.Exists())
        {
            piece.Transform.SetParent(Transform);
        }
    }

    /// <summary>He looks at what the child takes, and it holds still.</summary>
    public void LookAt(SceneObject target)
    {
        Hero.LookingController.SetTemporaryObjectOfInterest(target.Transform);
        target.Get<PromptWobble>()?.StopWobble(restartRotation: true);
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed)
        {
            IsPlaying = false;
            pieces.ForEach(BringHome);
            Transform.KillTweens();
            Hero.ShowSpanner(false);
            Boots.IsKinematic = false;
            EndlessSpaceGenerator.Instance?.Enabled = true;
        }

        base.OnDisable();
    }

    /// <summary>Nothing else happens until it is over.</summary>
    protected void Play(IEnumerator show)
    {
        StopAllRoutines();
        StartRoutine(Watch(show));
    }

    /// <summary>Comes off, and turns head over heels on its way to where it stays.</summary>
    protected void Drift(DragAndConnectAgent piece, (Vector3 Place, Vector3 Turn) end, float duration, int turns)
    {
        if (piece.AttachedPeg.Exists())
        {
            piece.RemoveFromPeg();
        }

        piece.Transform.KillTweens();
        piece.Transform.SetParent(Transform);
        StartRoutine(Tumble(piece.Transform, end.Place, Rotations.FromEuler(end.Turn), duration, turns));
    }

    /// <summary>About its middle: about its foot it would swing right through what it comes from.</summary>
    private static IEnumerator Tumble(Transform thing, Vector3 place, Quaternion target, float duration, int turns)
    {
        Quaternion start = thing.LocalRotation;
        Vector3 middle = thing.ToLocalPoint(thing.SceneObject.GetInChildren<Collider>()!.Bounds.Center) * thing.LocalScale;
        Vector3 from = thing.LocalPosition + Vector3.Transform(middle, start);
        Vector3 to = place + Vector3.Transform(middle, target);
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            float share = quillory.Easing.Quadratic.Out(elapsed / duration);
            Quaternion turned = Quaternion.Slerp(start, target, share) * Rotations.About(Vector3.UnitZ, share * turns * 360);
            (thing.LocalPosition, thing.LocalRotation) = (Vector3.Lerp(from, to, share) - Vector3.Transform(middle, turned), turned);
            yield return null;
        }

        (thing.LocalPosition, thing.LocalRotation) = (place, target);
    }

    /// <summary>The piece that is nearest, of all that lie free.</summary>
    protected static DragAndConnectAgent? FindClosest(IEnumerable<DragAndConnectAgent> candidates, Vector3 from) =>
        candidates.Where(IsLoose).MinBy(piece => Vector3.DistanceSquared(piece.Transform.Position, from));

    protected void PromptAny(IEnumerable<DragAndConnectAgent> candidates)
    {
        DragAndConnectAgent[] loose = [.. candidates.Where(IsLoose)];
        if (loose.Length > 0)
        {
            DragAndConnectAgent one = Rng.Pick(loose);
            one.Get<PromptWobble>()?.Wobble(one.Transform.LocalRotation);
            Hero.LookingController.SetTemporaryObjectOfInterest(one.Transform);
        }
    }

    /// <summary>The child may put it into his hand.</summary>
    protected void Offer(DragAndConnectAgent piece)
    {
        piece.AddNewPotentionalSnapPeg(Hero.ItemHoldPeg);
        piece.onDragBegin.Listen(_ => LookAt(piece.SceneObject));
    }

    protected void Take(DragAndConnectAgent piece)
    {
        piece.Get<PromptWobble>()?.StopWobble(restartRotation: true);
        Hero.HoldItem(piece.SceneObject);
    }

    /// <summary>What he lets go of belongs to the mission again, and goes along when space is moved.</summary>
    protected void LetHeroPutDown()
    {
        if (Hero.HeldItem is { } item)
        {
            Hero.ReleseHeldItem();
            item.Transform.SetParent(Transform);
        }
    }

    private IEnumerator Watch(IEnumerator show)
    {
        IsPlaying = true;
        yield return StartRoutine(show);
        IsPlaying = false;
    }

    private void BringHome(DragAndConnectAgent piece)
    {
        piece.RemoveFromPeg(invokeHandlers: false);
        piece.Transform.KillTweens();
        piece.Transform.SetParent(Transform);
    }
}
