/*
 * Toggles the leading reindeer's nose by showing or hiding the bulb's object, with a matching
 * animation and sound, whether by a finger or by the sleigh's flights.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Leads the team. A finger switches its nose on and off.</summary>
internal sealed class Reindeer : Component, IPointerDownHandler
{
    /// <summary>Hidden while it is off.</summary>
    [Required] public ChristmasBulb? noseBulb;
    [Required] public Animator? animator;

    private SceneObject Nose => noseBulb!.SceneObject;

    public void OnPointerDown(PointerData data) => HandlePointerDown();

    public void HandlePointerDown()
    {
        Nose.SetActive(!Nose.ActiveSelf);
        // Read after the toggle: a nose just lit gives Happy, one just put out gives TapReaction.
        AnimatorName trigger = Nose.ActiveSelf ? "Happy" : "TapReaction";
        animator!.SetTrigger(trigger);
        StartRoutine(Utils.ResetTrigger(animator, trigger, 0.3f));
        Transform.PlaySound("sfx_Zbv_lightSwitch");
        if (Nose.ActiveSelf)
        {
            Transform.PlaySound("sfx_Zbv_reindeer_red_nose");
        }
    }

    public void Happy()
    {
        animator!.SetTrigger("Happy");
        Transform.PlaySound("sfx_Zbv_reindeer_excited_01");
    }

    public void SetRedNoseActive(bool b)
    {
        Nose.SetActive(b);
        if (b)
        {
            Transform.PlaySound("sfx_Zbv_reindeer_red_nose");
        }
    }

    protected override void OnStart()
    {
        // The bulb itself stays switched on from here; only the visibility of its object changes
        // later, and ActiveSelf is the state that HandlePointerDown reads.
        noseBulb!.SetSwitchedOnState(true);
        Nose.SetActive(false);
    }
}
