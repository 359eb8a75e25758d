/*
 * Swings a shutter between two angles and tells callers when it is halfway. Open and Close both
 * run Turn, which takes a new number each time; an older Turn sees the changed number after its
 * next frame and stops.
 */
using System.Collections;
using quillory;

namespace Bravonauts.Places.WinterFun;

/// <summary>A shutter on a hinge. The newest movement wins.</summary>
internal sealed class Window : Component
{
    private const float Seconds = 0.8f;

    [Required] public Transform? windowFlapTransform;
    public Vector3 closedEulerAngles;
    public Vector3 openEulerAngles = new(0, -125, 0);

    private int openCloseCoroutineID;

    /// <summary>
    /// Open means nearer to the open angle. With 0 and -125, a flap at -70 is 55 from open and 70
    /// from closed, so it counts as open.
    /// </summary>
    public bool IsOpen => Rotations.Angle(Flap.LocalRotation, Rotations.FromEuler(openEulerAngles)) < Rotations.Angle(Flap.LocalRotation,
        Rotations.FromEuler(closedEulerAngles));

    private Transform Flap => windowFlapTransform!;

    /// <param name="halfway">Called when it is open far enough to be looked through.</param>
    public void Open(Action? halfway = null) => StartRoutine(Turn(openEulerAngles, Easing.Back.Out, "sfx_Zbv_bulka_door_open", halfway));

    public void Close(Action? halfway = null) => StartRoutine(Turn(closedEulerAngles, Easing.Bounce.Out, "sfx_Zbv_bulka_door_close", halfway));

    /// <summary>Whether nobody has moved it since this was asked before.</summary>
    public Func<bool> WatchMovement()
    {
        // The number is kept as it is now, so the answer turns false with the next Open or Close.
        int number = openCloseCoroutineID;
        return () => number == openCloseCoroutineID;
    }

    private IEnumerator Turn(Vector3 target, Func<float, float> ease, string sound, Action? halfway)
    {
        int number = ++openCloseCoroutineID;
        (Quaternion from, Quaternion to) = (Flap.LocalRotation, Rotations.FromEuler(target));
        bool isHalfway = false;
        for (float elapsed = 0; elapsed < Seconds; elapsed += Time.Delta)
        {
            float share = ease(elapsed / Seconds);
            // Unclamped, so an easing that goes past 1 can swing the flap beyond its target.
            Flap.LocalRotation = Rotations.SlerpUnclamped(from, to, share);
            if (share > 0.5f && !isHalfway)
            {
                isHalfway = true;
                Transform.PlaySound(sound);
                halfway?.Invoke();
            }

            yield return null;
            if (number != openCloseCoroutineID)
            {
                yield break;
            }
        }

        Flap.LocalRotation = to;
        // A long frame can jump over the halfway moment; the caller is then told here. A movement
        // cut short before halfway doesn't call it.
        if (!isHalfway)
        {
            halfway?.Invoke();
        }
    }
}
