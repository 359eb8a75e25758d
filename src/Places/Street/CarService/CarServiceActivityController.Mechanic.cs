using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>The mechanic, whom nothing wakes for long.</content>
internal sealed partial class CarServiceActivityController
{
    private const string Snoring = "vo_Zbv_character_snore_1";
    private const float SecondsBetweenLooks = 3;

    private static readonly AnimatorName IsSleeping = "isSleeping";

    /// <summary>The mechanic's.</summary>
    [Required] public SnapPeg? chair;
    [Required] public SnoreBubble? snoreBubble;

    /// <summary>Half asleep he takes it for somebody important. It moves its lid.</summary>
    [Required] public PromptWobble? dustbin;

    /// <summary>The hero goes there and waves at him, in vain. So he has to do the work himself.</summary>
    public void MechanicTapped()
    {
        Civilian mechanic = MechanicBrickling;
        SnoreIfAsleep();
        if (!IsFree(Starbrave))
        {
            mechanic.Animator.SetTrigger("Disbelieve");
            return;
        }

        Vector3 beside = (mechanic.Transform.Position + new Vector3(1.5f, 0, -0.5f)) with { Y = 0 };
        Starbrave.GoToDestination(beside, () => Starbrave.TurnTo(mechanic.Transform.Position, () =>
        {
            Starbrave.LookingController.SetTemporaryObjectOfInterest(mechanic.HeadTransform, SecondsOfGlance);
            Starbrave.WaveAt(mechanic.HeadTransform);
            if (SnoreIfAsleep())
            {
                mechanic.Animator.SetTrigger("Disbelieve");
            }

            Starbrave.DoAfter(1.5f, GiveUpOnMechanic);
            StartRoutine(Utils.DoAfter(1.5f, () => mechanic.Transform.PlaySound("vo_Zbv_character_frustrated_1")));
        }), 0.5f);
    }

    public void HandleWaterSprayedOnMechaninc(Vector3 impactPoint, int amount)
    {
        if (!IsFree(MechanicBrickling))
        {
            return;
        }

        Sleep(false);
        MechanicBrickling.Get<GetsWet>()!.Splash(() =>
        {
            MechanicBrickling.Transform.PlaySound("vo_Zbv_character_yawn_1");
            GoToSleep();
            MechanicBrickling.DoAfter(1, () => SnoreIfAsleep());
        });
    }

    /// <summary>Somebody sat down on the chair or left it.</summary>
    public void HandleChair(SceneObject? item, bool sits)
    {
        if (item == MechanicBrickling.SceneObject)
        {
            MechanicBrickling.Animator.SetBool("isSitting", sits);
            Sleep(sits);
        }
    }

    /// <summary>His bubble has burst. He jumps up, salutes the first thing that he sees, and sleeps on.</summary>
    public void HandleBubblePopped()
    {
        Civilian mechanic = MechanicBrickling;
        Vector3 besideDustbin = (dustbin!.Transform.Position + new Vector3(-1.15f, 0, -0.4f)) with { Y = 0 };
        mechanic.Transform.PlaySound("vo_Zbv_character_shocked_1");
        mechanic.JumpTo(besideDustbin, () => mechanic.TurnTo(dustbin.Transform.Position, () =>
        {
            mechanic.Animator.SetTrigger("Salute");
            mechanic.DoAfter(0.9f, () =>
            {
                dustbin.Wobble();
                mechanic.DoAfter(1, GoToSleep);
            });
        }));
    }

    private void HandleMechanic()
    {
        if (MechanicBrickling.DragAndConnectAgent.AttachedPeg == chair)
        {
            MechanicTapped();
        }
        else
        {
            GoToSleep();
        }
    }

    private void GoToSleep()
    {
        Civilian mechanic = MechanicBrickling;
        if (mechanic.DragAndConnectAgent.AttachedPeg == chair)
        {
            Sleep(true);
        }
        else if (IsFree(mechanic))
        {
            mechanic.GoToDestination((chair!.Transform.Position - 0.9f * Vector3.UnitZ) with { Y = 0 }, () => mechanic.JumpOnPeg(chair));
        }
    }

    private void Sleep(bool sleeps)
    {
        MechanicBrickling.Animator.SetBool(IsSleeping, sleeps);
        snoreBubble!.SceneObject.SetActive(sleeps);
        if (sleeps)
        {
            // His nose stays where the child sees the bubble.
            MechanicBrickling.LookingController.SetPointOfInterestIndefinitely(Spot + new Vector3(0, 6, -10));
        }
        else
        {
            MechanicBrickling.LookingController.LookAround();
        }
    }

    private bool SnoreIfAsleep()
    {
        bool isAsleep = MechanicBrickling.Animator.GetBool(IsSleeping);
        if (isAsleep)
        {
            MechanicBrickling.Transform.PlaySound(Snoring);
        }

        return isAsleep;
    }

    private void GiveUpOnMechanic()
    {
        Starbrave.LookingController.SetTemporaryObjectOfInterest(Child, 5);
        Starbrave.TurnTo(Child.Position, () =>
        {
            Starbrave.Animator.SetTrigger("Disbelieve");
            Starbrave.DoVO("vo_Zbv_starbrave_Ugh_1");
            if (CurrentlyParkedCar?.DriverBrickling is { } driver)
            {
                driver.Animator.SetTrigger($"Impatient_{Rng.Range(1, 4)}");
                driver.LookingController.SetTemporaryObjectOfInterest(Child, SecondsOfGlance);
            }
        });
    }

    /// <summary>Wherever somebody has left him, he finds back to his chair.</summary>
    private IEnumerator MissChair()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (MechanicBrickling.DragAndConnectAgent.AttachedPeg != chair && MechanicBrickling.IsIdle())
            {
                GoToSleep();
            }
        }
    }
}
