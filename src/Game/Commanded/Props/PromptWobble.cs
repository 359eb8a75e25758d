using System.Collections;
using System.Numerics;

namespace quillory.prototyping;

/// <summary>Asks to be touched: wobbles, with a little sound.</summary>
public sealed class PromptWobble : Component
{
    public const string Sound = "sfx_Zbv_bulka_prompt_01";

    /// <summary>In degrees, where <see cref="wobbleCurve"/> is 1.</summary>
    public float wobbleAngleAmount = 45;

    /// <summary>Over times from 0 to 1.</summary>
    public Curve wobbleCurve = Curve.Through((0, 0), (0.12f, 0.4f), (0.3f, -0.35f), (0.48f, 0.25f), (0.66f, -0.16f), (0.84f, 0.07f), (1, 0));
    public float wobbleDuration = 1;
    public Vector3 wobbleAxis = -Vector3.UnitZ;

    /// <summary>Whether the axis is one of the world.</summary>
    public bool isWorldAxis;

    private Quaternion defaultLocalRotation = Quaternion.Identity;
    private Quaternion startLocalRotationAux;
    private bool isWobbling;

    public void Wobble() => Wobble(defaultLocalRotation);

    /// <summary>Ends as it was at this beginning.</summary>
    public void Wobble(Quaternion startLocalRotation)
    {
        Log.Info("Wobble");
        StartRoutine(WobbleCoroutine(startLocalRotation));
    }

    /// <summary>Somebody has taken it.</summary>
    /// <param name="restartRotation">Whether it is to lie as it did before; else it stays as it is at the moment.</param>
    public void StopWobble(bool restartRotation)
    {
        StopAllRoutines();
        if (isWobbling && restartRotation)
        {
            Transform.LocalRotation = startLocalRotationAux;
        }

        isWobbling = false;
    }

    protected override void OnWake() => defaultLocalRotation = Transform.LocalRotation;

    private IEnumerator WobbleCoroutine(Quaternion startLocalRotation)
    {
        Stage.Get<SoundSystem>().FindGroup(Sound)?.Stop();
        Transform.PlaySound(Sound);
        (startLocalRotationAux, isWobbling) = (startLocalRotation, true);
        Transform.LocalRotation = startLocalRotation;
        Vector3 axis = isWorldAxis ? Vector3.Transform(wobbleAxis, Quaternion.Inverse(Transform.Rotation)) : wobbleAxis;
        for (float seconds = Time.Delta; seconds < wobbleDuration; seconds += Time.Delta)
        {
            float angle = wobbleAngleAmount * wobbleCurve.Evaluate(seconds / wobbleDuration);
            Transform.LocalRotation = startLocalRotation * Rotations.About(axis, angle);
            yield return null;
        }

        Transform.LocalRotation = startLocalRotation;
        isWobbling = false;
    }
}
