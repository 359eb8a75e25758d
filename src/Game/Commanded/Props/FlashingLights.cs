/*
 * Switches an animator flag and a siren sound together, with AreOn as the state that both follow.
 * TurnOn starts a timer that calls TurnOff after four seconds, and a press calls whichever of the
 * two fits. Both do nothing if the state is already right.
 */
namespace quillory.prototyping;

/// <summary>A vehicle's warning lights, with a siren if it has one. They go out by themselves; a finger switches them too.</summary>
public sealed class FlashingLights : Component, IPointerDownHandler
{
    private const float LongestTime = 4;
    private const float SirenFade = 0.3f;
    private static readonly AnimatorName IsOnParameter = "isOn";

    [Required] public Animator? animator;
    public string sirenSoundName = "";

    private Routine? turningOff;

    public bool AreOn { get; private set; }

    public void TurnOn()
    {
        if (AreOn)
        {
            return;
        }

        AreOn = true;
        animator!.SetBool(IsOnParameter, true);
        Transform.PlaySound(sirenSoundName);
        turningOff = StartRoutine(Utils.DoAfter(LongestTime, TurnOff));
    }

    public void TurnOff()
    {
        if (!AreOn)
        {
            return;
        }

        AreOn = false;
        // Without this an old timer would cut the next turn short: on at 0, off at 1 and on again
        // at 2 would end at 4 instead of 6.
        turningOff?.Stop();
        animator!.SetBool(IsOnParameter, false);
        Stage.Get<SoundSystem>().FindGroup(sirenSoundName)?.Stop(SirenFade);
    }

    public void OnPointerDown(PointerData data)
    {
        if (AreOn)
        {
            TurnOff();
        }
        else
        {
            TurnOn();
        }
    }
}
