/*
 * Gives Santa the steps of his work: struggling with a present, carrying it, throwing it onto the
 * sleigh and asking for help when that fails. The workshop controller decides what follows,
 * through the callbacks passed in and through the calls made back to it. Longer steps begin an
 * order and stop when it is no longer current. Since a child can take a present at any moment,
 * each delayed step checks again that it is still held or loose.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Carries presents to his sleigh, as well as his back allows. What he does next is up to the workshop.</summary>
internal sealed partial class Santa : Snowballer
{
    private const float NeverRuns = 1000;
    private const float NearlyThere = 1.3f;
    private const float SecondsAfterLanding = -5;

    /// <summary>The one of the running stage.</summary>
    public static Santa? Instance => OneOfAKind<Santa>.Instance;

    /// <summary>What he carries, if it is a present.</summary>
    public Present? HeldPresent => ItemHoldPeg.AttachedObject.OrNull()?.Get<Present>();

    private static SantasWorkshopActivityController? Workshop => SantasWorkshopActivityController.Instance;

    public void DoVO(string voStringID) => Transform.PlaySound(voStringID);

    public override void WaveAt(Transform target)
    {
        base.WaveAt(target);
        DoVO("vo_santa_calling_01");
    }

    public void HoHoHoAt(Transform target)
    {
        // Calls the base wave on purpose: his own WaveAt would add the calling voice on top of
        // this one.
        base.WaveAt(target);
        DoVO("vo_Zbv_santa-ho-ho-ho");
    }

    public override void Celebrate()
    {
        base.Celebrate();
        DoVO("vo_santa_happy_01");
    }

    public override void Land()
    {
        base.Land();
        ResetIdleTimeOut(SecondsAfterLanding);
    }

    /// <summary>Pulls at it for so long. If it is taken from him meanwhile, nothing follows.</summary>
    public void StruggleWithPresent(Present present, float duration, Action callback) => TurnTo(present.Transform.Position, () =>
    {
        // Turning takes time, and the present may be gone or taken by then. In that case the
        // callback never runs.
        if (present.Exists() && present.IsLoose())
        {
            StartRoutine(StruggleWithPresentCoroutine(present, duration, callback));
        }
    });

    /// <summary>Heavy ones are too much for him if it is far.</summary>
    public void CarryPresentToLoadingArea(SleighLoadingArea sleighLoadingArea, Action callback)
    {
        Transform area = sleighLoadingArea.Transform;
        GoToDestination(area.Position + area.Right, callback, NeverRuns);
        if (HeldPresent is { } present)
        {
            // The heavier, the sooner he gives up: weight 1 gives him 3 seconds, weight 2 only
            // 1.5. He drops it only if it is still the same present and more than 1.3 units of the
            // way remain. With empty hands he just walks.
            DoAfter(3 / present.Weight, () =>
            {
                if (HeldPresent == present && NavMeshAgent!.RemainingDistance > NearlyThere)
                {
                    StartRoutine(DropPresent(present));
                }
            }, interruptAICoroutine: false);
        }
    }

    /// <summary>Up it goes. Now and then it comes down again beside the sleigh.</summary>
    public void TryLoadPresentToLoadingArea(SleighLoadingArea sleighLoadingArea)
    {
        RaiseArms(0.3f);
        DoVO("vo_santa_effort_01");
        DoAfter(0.1f, () =>
        {
            // It may have been taken from his hands while he was lifting.
            if (HeldPresent is not { } present)
            {
                return;
            }

            // Released before the jump, so that his hold peg no longer has it when the flight
            // starts.
            ReleseHeldItem();
            LookingController.SetTemporaryObjectOfInterest(present.Transform, 2.5f);
            int luck = Rng.Range(0, 3);
            bool isFull = !sleighLoadingArea.TryGetClosestAvailablePeg(Transform.Position, out SnapPeg? place);
            // Luck 0 gets any present aboard, luck 1 only those up to weight 1, and the rest
            // bounce off. With luck 1 a weight of 1 is loaded and a weight of 2 comes down again.
            // A full sleigh skips the luck.
            if (isFull || luck == 0 || (luck == 1 && present.Weight <= 1))
            {
                // What finds no place any more vanishes, or he would lift it for ever.
                present.JumpOnPeg(place ?? sleighLoadingArea.BackupPeg);
                return;
            }

            present.BounceOffLoadingArea(sleighLoadingArea, () => HandleMissedSleigh(present));
        });
    }

    protected override void OnWake()
    {
        base.OnWake();
        OneOfAKind<Santa>.Set(this);
    }

    protected override void OnDestroy() => OneOfAKind<Santa>.Clear(this);

    private void RaiseArms(float seconds)
    {
        Animator.SetBool("isDrinking", true);
        StartRoutine(Utils.DoAfter(seconds, () => Animator.SetBool("isDrinking", false)));
    }

    private void HandleMissedSleigh(Present present)
    {
        Workshop?.HandleSantaDroppedPresent(present);
        NegativeReaction();
        DoAfter(1.5f, () =>
        {
            // Heavy presents always lead to a call for help, light ones only sometimes; otherwise
            // the current activity picks his next action.
            if (present.Weight > 1 || Rng.Range(0, 2) == 0)
            {
                LookingController.LookAround();
                AskForHelp();
            }
            else
            {
                CurrentActivity?.NextCharacterAction(this);
            }
        });
    }

    private void AskForHelp()
    {
        Animator.SetTrigger("StretchBack");
        DoVO("vo_santa_ache_01");
        // He gets no next action from here: the workshop is told to send the heroes once the
        // stretching has had 2.4 seconds.
        DoAfter(2.4f, () => Workshop?.SantaEncourageHeroesToHelp());
    }

    private IEnumerator StruggleWithPresentCoroutine(Present present, float duration, Action callback)
    {
        Order order = BeginOrder();
        bool hasGroaned = false;
        // Existence is checked before IsLoose, as the present may be destroyed meanwhile. With a
        // duration of 0 the loop is skipped and the callback runs at once, if the order still
        // stands.
        for (float elapsed = 0; elapsed < duration && order.IsCurrent && present.Exists() && present.IsLoose(); elapsed += Time.Delta)
        {
            Animator.SetBool("isStruggling", true);
            if (elapsed > 0.6f && !hasGroaned)
            {
                hasGroaned = true;
                DoVO("vo_santa_effort_01");
            }

            yield return null;
        }

        Animator.SetBool("isStruggling", false);
        if (order.IsCurrent && present.Exists() && present.IsLoose())
        {
            callback();
        }
    }

    private IEnumerator DropPresent(Present present)
    {
        // The new order takes over from the walk to the sleigh, so its arrival callback should not
        // be counted on after a drop.
        Order order = BeginOrder();
        Animator.SetBool("isStruggling", true);
        yield return Wait.Seconds(0.1f);
        Animator.SetBool("isStruggling", false);
        // HeldPresent is null if somebody took it during the short struggle, and then there is
        // nothing to drop.
        if (!order.IsCurrent || HeldPresent != present)
        {
            yield break;
        }

        ReleseHeldItem();
        DoVO("vo_santa_drop_01");
        present.JumpToFloorPosition((Transform.Position + Transform.Forward) with { Y = 0 }, Transform.Rotation,
            () => Workshop?.HandleSantaDroppedPresent(present), jumpMultiplier: 0);
        // The complaint comes after half a second and the call for help 1.5 seconds later, 2
        // seconds after the drop in all.
        DoAfter(0.5f, () =>
        {
            NegativeReaction();
            DoAfter(1.5f, AskForHelp);
        });
    }
}
