using System.Collections;
using System.Numerics;
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>Somebody of a place: asks its corner what to do when it was tapped or put down.</summary>
public class Civilian : Brickling
{
    private const float SecondsOfStruggle = 2.5f;
    private const float SecondsOfLift = 0.2f;
    private const float SecondsOfStumble = 0.4f;

    private static readonly AnimatorName IsStruggling = "isStruggling";

    public float weight = 1;

    public override bool IsIdle() => base.IsIdle() && !Animator.GetBool(IsStruggling);

    public override void HandlePointerClick(PointerData data)
    {
        if (!data.IsDragging && !IsDragged)
        {
            AskForMore();
        }
    }

    public override void HandleOnDragEnd(PointerData data)
    {
        base.HandleOnDragEnd(data);
        if (IsInAir)
        {
            WaitForIdleCoroutine(AskForMore);
        }
        else
        {
            AskForMore();
        }
    }

    /// <summary>Calls back as soon as it stands about, unless it is told something else before.</summary>
    public Routine WaitForIdleCoroutine(Action? callback) => StartRoutine(WaitForIdle(callback));

    /// <summary>Strains to lift a bag that is too heavy, has it for a moment and drops it. It gives up when somebody takes the bag away.</summary>
    /// <param name="isLoose">Whether the bag still lies about.</param>
    public void StruggleWithGarbageBag(DragAndConnectAgent bag, Func<bool> isLoose, Action? callback = null) =>
        StartRoutine(Struggle(bag, isLoose, callback));

    /// <summary>Tumbles a step back, as far as there is ground.</summary>
    public Routine BumpBackCoroutine() => StartRoutine(BumpBack());

    private void AskForMore() => CurrentActivity.OrNull()?.NextCivilianAction(this);

    private IEnumerator WaitForIdle(Action? callback)
    {
        Order order = CurrentOrder;
        while (order.IsCurrent && (IsInAir || !IsIdle()))
        {
            yield return null;
        }

        if (order.IsCurrent)
        {
            callback?.Invoke();
        }
    }

    private IEnumerator Struggle(DragAndConnectAgent bag, Func<bool> isLoose, Action? callback)
    {
        Order order = BeginOrder();
        Vector3 toBag = (bag.Transform.Position - Transform.Position) with { Y = 0 };
        Transform.Rotation = toBag == Vector3.Zero ? Transform.Rotation : Rotations.Look(toBag);
        for (float elapsed = 0; elapsed < SecondsOfStruggle && HasBag(); elapsed += Time.Delta)
        {
            Animator.SetBool(IsStruggling, true);
            EyeBlinksController?.CloseEyes();
            yield return null;
        }

        EyeBlinksController?.OpenEyes();
        Animator.SetBool(IsStruggling, false);
        if (HasBag())
        {
            HoldItem(bag.SceneObject);
            Animator.SetTrigger("LooseBallance");
            BumpBackCoroutine();
            bag.Enabled = false;
            try
            {
                yield return Wait.Seconds(SecondsOfLift);
            }
            finally
            {
                bag.Enabled = true;
            }

            if (ItemHoldPeg.AttachedObject == bag.SceneObject)
            {
                ReleseHeldItem();
            }
        }

        if (order.IsCurrent)
        {
            Land();
            WaitForIdleCoroutine(callback);
        }

        bool HasBag() => order.IsCurrent && bag.Exists() && !bag.IsDragged && !bag.AttachedPeg.Exists() && isLoose();
    }

    private IEnumerator BumpBack()
    {
        Order order = CurrentOrder;
        Vector3 from = Transform.Position;
        Vector3 to = FindGround(from - Transform.Forward, GroundReach) ?? from;
        for (float elapsed = 0; elapsed < SecondsOfStumble && order.IsCurrent; elapsed += Time.Delta)
        {
            Transform.Position = Vector3.Lerp(from, to, quillory.Easing.Quadratic.In(elapsed / SecondsOfStumble));
            yield return null;
        }
    }
}
