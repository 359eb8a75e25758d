/*
 * Shows, hides and turns a battery display. Show and Hide may come in any order: each stops a
 * running HideCoroutine first, so an old one can't switch off a panel that was just shown again.
 */
using System.Collections;

namespace Bravonauts.Places.Street;

/// <summary>Shows above a car how full its battery is. It always faces the child.</summary>
internal sealed class ChargingProgressPanel : Component
{
    private const float SecondsToHide = 0.33f;

    private static readonly AnimatorName ChargeLevel = "chargeLevel";
    private static readonly AnimatorName IsCharging = "isCharging";
    private static readonly AnimatorName Prompt = "Prompt";

    [Required] public Animator? animator;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// The latest hiding, kept so that it can be stopped; null until the first one.
    /// </summary>
    private Routine? hiding;

    public void Show()
    {
        Log.Info("ChargingUI SetActive(true)");
        hiding?.Stop();
        SceneObject.SetActive(true);
        // A hiding leaves the panel shrunk, whether it ended or was stopped midway, so the full
        // size has to be restored.
        Transform.LocalScale = Vector3.One;
    }

    public void Hide()
    {
        // A routine can't run on an inactive object, and there is nothing to hide then anyway.
        if (SceneObject.ActiveInHierarchy)
        {
            hiding?.Stop();
            hiding = StartRoutine(HideCoroutine());
        }
    }

    public void SetChargeLevel(float normalizedValue) => animator!.SetFloat(ChargeLevel, normalizedValue);

    public void SetChargingActive(bool b) => animator!.SetBool(IsCharging, b);

    public void PromptWobble() => animator!.SetTrigger(Prompt);

    /// <summary>
    /// Takes the camera's direction, not its position, so the panel stays parallel to the screen
    /// even at its edge. It runs late, after the frame's ordinary updates.
    /// </summary>
    protected override void OnLateUpdate() => Transform.Rotation = Rotations.Look(mainCamera.Transform.Forward);

    private IEnumerator HideCoroutine()
    {
        for (float time = 0; time < SecondsToHide; time += Time.Delta)
        {
            // The easing dips below 0 at first, so the panel swells a little beyond full size
            // before it shrinks.
            Transform.LocalScale = new Vector3(1 - quillory.Easing.Back.In(time / SecondsToHide));
            yield return null;
        }

        Log.Info("ChargingUI SetActive(false)");
        // Comes last: the loop may end just short of size 0, and this removes what is left.
        SceneObject.SetActive(false);
    }
}
