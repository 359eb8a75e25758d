/*
 * Keeps how much tea the cup holds and shows it through the animator and a looping sound. The
 * teapot raises FillMeter and calls ShowPouring as it pours, and Drink empties the cup again after
 * a delay. OnWake has to run first, since it fetches the components the other methods use and
 * starts listening for the cup leaving a peg.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>The cup of the tea party. Whoever lets go of it sees it hop back onto the table.</summary>
internal sealed class TeaCup : Component
{
    private const float SecondsOfDrinking = 2;

    [Required] public SnapPeg? tableSnapPeg;
    [Required] public AudioSource? pouringLoopSource;

    /// <summary>From 0, which is empty, to 1.</summary>
    public float FillMeter;

    public InputHandler InputHandler { get; private set; } = null!;

    public ConnectivityAgent ConnectivityAgent { get; private set; } = null!;

    public Animator Animator { get; private set; } = null!;

    public bool IsFull => FillMeter >= 1;

    public void JumpOnPeg(SnapPeg targetPeg, float jumpHeightMultiplier) => StartRoutine(ConnectivityAgent.HopOnPeg(targetPeg, jumpHeightMultiplier));

    /// <summary>
    /// The cream goes at once, but FillMeter drops to 0 two seconds later, so a full cup still
    /// counts as full while someone drinks.
    /// </summary>
    public void Drink()
    {
        Animator.SetBool("isCreamTopOn", false);
        StartRoutine(Utils.DoAfter(SecondsOfDrinking, () => FillMeter = 0));
        Transform.PlaySound("vo_Zbv_character_drink_sip");
    }

    /// <summary>Tea runs into it, or no longer.</summary>
    public void ShowPouring(bool isPouring)
    {
        Animator.SetBool("isPouringParticlesOn", isPouring);
        Animator.SetBool("isCreamTopOn", IsFull);
        // The pot calls this on each pouring frame, so the loop is started only when it isn't
        // already playing.
        if (isPouring && !pouringLoopSource!.IsPlaying)
        {
            PlayPouringAudio();
        }
        else if (!isPouring)
        {
            StopPuringAudio();
        }
    }

    public void PlayPouringAudio() => pouringLoopSource!.Play();

    public void StopPuringAudio() => pouringLoopSource!.Stop();

    public void HandleRemovedFromPeg(SnapPeg peg)
    {
        if (peg.IsHoldPeg)
        {
            // Waiting a frame lets a finger or another peg claim the cup first; it hops to the
            // table only if neither has.
            StartRoutine(Utils.DoNextFrame(() =>
            {
                if (!InputHandler.IsDragged && !ConnectivityAgent.AttachedPeg.Exists())
                {
                    JumpOnPeg(tableSnapPeg!, 1);
                }
            }));
        }
    }

    protected override void OnWake()
    {
        (InputHandler, ConnectivityAgent, Animator) = (Get<InputHandler>()!, Get<ConnectivityAgent>()!, Get<Animator>()!);
        ConnectivityAgent.onRemovedFromPeg.Listen(HandleRemovedFromPeg);
    }
}
