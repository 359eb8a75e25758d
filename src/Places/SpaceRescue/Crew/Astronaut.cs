using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Somebody without jet boots: floats where it is let go, sits where there is a seat, and asks its mission what to do when it is bored.</summary>
internal sealed class Astronaut : Brickling
{
    [Required] public SceneObject? helmetGO;

    /// <summary>There is nothing to fall to.</summary>
    public override void Fall(Vector3 landingPoint) { }

    public override void ComeDown() { }

    public void SetHelmetActive(bool isOn) => helmetGO!.SetActive(isOn);

    public void SetSitting(bool isSitting) => Animator.SetBool("isSitting", isSitting);

    /// <summary>Says something of what people without a name can say.</summary>
    public void Say(string audioEvent) => Transform.Fire(audioEvent);

    public override void HandleIdleTimeOut()
    {
        base.HandleIdleTimeOut();
        CurrentActivity.OrNull()?.HandleCivilianTimeOut(this);
    }

    /// <summary>Gets up from its seat, or sits down on it again.</summary>
    /// <param name="place">Above the seat.</param>
    public IEnumerator Rise(Vector3 place, float turn, float seconds, bool isSitting, Action? callback = null)
    {
        SetSitting(isSitting);
        (Vector3 from, Quaternion facing) = (Transform.LocalPosition, Transform.LocalRotation);
        Quaternion to = Rotations.FromEuler(0, turn, 0);
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            Transform.LocalPosition = Vector3.Lerp(from, place, elapsed / seconds);
            Transform.LocalRotation = Quaternion.Slerp(facing, to, elapsed / seconds);
            yield return null;
        }

        (Transform.LocalPosition, Transform.LocalRotation) = (place, to);
        callback?.Invoke();
    }
}
