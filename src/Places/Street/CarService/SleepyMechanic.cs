using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Sleeps on his chair. Nothing wakes him for long.</summary>
internal sealed class SleepyMechanic : Component
{
    private const string Snoring = "vo_Zbv_character_snore_1";
    private const float SecondsBetweenLooks = 3;

    private static readonly AnimatorName IsSleeping = "isSleeping";

    [Required] public SnapPeg? chair;
    [Required] public SnoreBubble? snoreBubble;

    /// <summary>Half asleep he takes it for somebody important. It moves its lid.</summary>
    [Required] public PromptWobble? dustbin;

    private Civilian mechanic = null!;

    public bool IsOnChair => mechanic.DragAndConnectAgent.AttachedPeg == chair;

    public bool IsAsleep => IsOnChair && mechanic.Animator.GetBool(IsSleeping);

    /// <summary>Something came to the chair or left it.</summary>
    public void HandleChair(SceneObject? item, bool sits)
    {
        if (item == SceneObject)
        {
            mechanic.Animator.SetBool("isSitting", sits);
            Sleep(sits);
        }
    }

    /// <summary>His bubble has burst. He jumps up, salutes the first thing that he sees, and sleeps on.</summary>
    public void HandleBubblePopped()
    {
        Vector3 besideDustbin = (dustbin!.Transform.Position + new Vector3(-1.15f, 0, -0.4f)) with { Y = 0 };
        Transform.PlaySound("vo_Zbv_character_shocked_1");
        mechanic.JumpTo(besideDustbin, () => mechanic.TurnTo(dustbin.Transform.Position, () =>
        {
            mechanic.Animator.SetTrigger("Salute");
            mechanic.DoAfter(0.9f, () =>
            {
                dustbin.Wobble();
                mechanic.DoAfter(1, SleepOn);
            });
        }));
    }

    /// <summary>To be called for every drop that hits him.</summary>
    public void Splash()
    {
        if (mechanic.IsDragged || mechanic.IsInAir)
        {
            return;
        }

        Sleep(false);
        Get<GetsWet>()!.Splash(() =>
        {
            Transform.PlaySound("vo_Zbv_character_yawn_1");
            SleepOn();
            mechanic.DoAfter(1, () => Snore());
        });
    }

    /// <summary>Where he sits, or back on his chair.</summary>
    public void SleepOn()
    {
        if (IsOnChair)
        {
            Sleep(true);
        }
        else
        {
            mechanic.GoToDestination((chair!.Transform.Position - 0.9f * Vector3.UnitZ) with { Y = 0 }, () => mechanic.JumpOnPeg(chair));
        }
    }

    /// <returns>Whether he is asleep.</returns>
    public bool Snore()
    {
        if (IsAsleep)
        {
            Transform.PlaySound(Snoring);
        }

        return IsAsleep;
    }

    protected override void OnWake() => mechanic = Get<Civilian>()!;

    protected override void OnStart()
    {
        mechanic.AttachToPeg(chair!);
        StartRoutine(MissChair());
    }

    private void Sleep(bool sleeps)
    {
        mechanic.Animator.SetBool(IsSleeping, sleeps);
        snoreBubble!.SceneObject.SetActive(sleeps);
        if (sleeps)
        {
            // His nose stays where the child sees the bubble.
            mechanic.LookingController.SetPointOfInterestIndefinitely(Transform.Position + new Vector3(5, 6, -10));
        }
        else
        {
            mechanic.LookingController.LookAround();
        }
    }

    /// <summary>Wherever somebody has left him, he finds back.</summary>
    private IEnumerator MissChair()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (!IsOnChair && mechanic.IsIdle())
            {
                SleepOn();
            }
        }
    }
}
