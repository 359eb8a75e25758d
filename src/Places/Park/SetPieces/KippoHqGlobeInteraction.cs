/*
 * Moves a set of dots in answer to two events of the InvitationToPlayHelper. A click scatters
 * them; an interval gathers them if they are scattered and otherwise makes their parent pulse.
 * dotsAreSpreadOut decides which of the two an interval does, and moveInProgress, set in MoveDots,
 * holds intervals back while dots are under way. Clicks are not held back: they send the dots
 * somewhere new in the middle of a move.
 */
using Bravonauts.Older;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>The dots on the globe: a touch scatters them over its face. Left alone they gather again, and then beat like a heart.</summary>
public sealed class KippoHqGlobeInteraction : Component
{
    private const float MoveDuration = 0.5f;
    private const float HalfPulse = 0.5f;
    private const float PulseScale = 1.4f;
    private const float Spread = 0.4f;

    [Required] public InvitationToPlayHelper? invitationHelper;
    [Required] public Transform? dotsParent;

    /// <summary>From where the touch is heard; the globe itself if there is none.</summary>
    public Transform? audioParent;
    [Required] public Animator? tapReactionAnimator;
    [Required] public Transform[] dots = [];
    public string audioEvent = "";
    public string animationTrigger = "Tap";

    [Inject]
    private readonly IAudioService audioService = null!;

    private bool dotsAreSpreadOut;
    private bool moveInProgress;

    public void OnClickEmitted()
    {
        dotsAreSpreadOut = true;
        // MoveDots calls this for each dot, so each gets a place of its own. The zero keeps them
        // flat on the face.
        MoveDots(static () => Rng.InBall() * Spread * new Vector3(1, 1, 0));
        if (audioParent == null)
        {
            audioService.PlaySoundGroup(audioEvent, Transform.Position);
        }
        else
        {
            audioService.TriggerCustomEvent(audioEvent, audioParent);
        }

        // A touch during the reaction doesn't set the trigger, so the animation runs to its end
        // and isn't started over. The state is looked up by the fixed name "Tap", whatever
        // animationTrigger says.
        if (!tapReactionAnimator!.CurrentState().IsNamed("Tap"))
        {
            tapReactionAnimator.SetTrigger(animationTrigger);
        }
    }

    /// <summary>
    /// The check for moveInProgress is in the listener in OnStart, not here, so whoever calls this
    /// directly goes past it.
    /// </summary>
    public void OnIntervalEmitted()
    {
        if (dotsAreSpreadOut)
        {
            dotsAreSpreadOut = false;
            MoveDots(static () => Vector3.Zero);
            return;
        }

        // Only the parent is scaled, to 1.4 and back to 1 in one second; the dots keep their local
        // places.
        dotsParent!.ScaleTo(PulseScale, HalfPulse).Ease(Ease.InOutBack).OnComplete(() => dotsParent!.ScaleTo(1, HalfPulse).Ease(Ease.InOutBack));
    }

    protected override void OnStart()
    {
        invitationHelper!.ClickEmittedEvent.Listen(OnClickEmitted).AddTo(this);
        invitationHelper.IntervalEmittedEvent.Listen(() =>
        {
            if (!moveInProgress)
            {
                OnIntervalEmitted();
            }
        }).AddTo(this);
    }

    /// <summary>
    /// Needs at least one dot, because only a finished move clears moveInProgress. All moves last
    /// equally long, so the first to finish can clear it for all.
    /// </summary>
    private void MoveDots(Func<Vector3> place)
    {
        moveInProgress = true;
        foreach (Transform dot in dots)
        {
            dot.KillTweens();
            dot.MoveLocalTo(place(), MoveDuration).Ease(Ease.InOutExpo).OnComplete(() => moveInProgress = false);
        }
    }
}
