using System.Collections;

namespace Bravonauts.Places.Street;

/// <summary>
/// The look of a thing that others put somewhere at once: it flies there. The thing itself is there already.
/// </summary>
internal sealed class ArrivesSoftly : Component
{
    private Routine? flight;

    /// <param name="height">How far above the straight way.</param>
    public void ComeFrom(Vector3 place, Quaternion rotation, float seconds, float height)
    {
        flight?.Stop();
        flight = StartRoutine(Fly(Transform.Parent!.ToLocalPoint(place), Quaternion.Inverse(Transform.Parent.Rotation) * rotation, seconds, height));
    }

    protected override void OnDisable() => (Transform.LocalPosition, Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    private IEnumerator Fly(Vector3 from, Quaternion turn, float seconds, float height)
    {
        for (float time = 0; time < seconds; time += Time.Delta)
        {
            float share = time / seconds;
            Vector3 lift = Transform.Parent!.ToLocalDirection(Vector3.UnitY) * (4 * share * (1 - share) * height);
            (Transform.LocalPosition, Transform.LocalRotation) = (from * (1 - share) + lift, Quaternion.Slerp(turn, Quaternion.Identity, share));
            yield return null;
        }

        (Transform.LocalPosition, Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }
}
