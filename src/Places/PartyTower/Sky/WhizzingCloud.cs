/*
 * Sends a cloud on a round trip when it is touched. OnStart listens for touches and lets them
 * through only while isAway is false. Whizz sets that flag, shrinks and rolls the cloud while a
 * sequence flies it along Way, and the end of the sequence clears the flag.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Clouds are balloons. Poked, one whizzes off with a rude noise, comes back wrinkled, and fills itself again.</summary>
public sealed class WhizzingCloud : Component
{
    /// <summary>
    /// Offsets from home, not places. Home itself is added as the last point of the path.
    /// </summary>
    private static readonly Vector3[] Way = [new(2.5f, 2, 0), new(5, -1, 0), new(1, -3, 0), new(-4, 0.5f, 0), new(-1.5f, 3, 0), new(0, 0.6f, 0)];

    private bool isAway;

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => !isAway).Subscribe(_ => Whizz()).AddTo(this);

    private void Whizz()
    {
        // Set before home and size are read. A second touch on the way would otherwise take a
        // place in mid-flight and a wrinkled size for the real ones.
        isAway = true;
        Transform.PlaySound("sfx_phpt_cloud_whizzes");
        (Vector3 home, Vector3 size) = (Transform.LocalPosition, Transform.LocalScale);
        Vector3 wrinkled = size * new Vector3(0.62f, 0.4f, 0.6f);
        Transform.ScaleTo(wrinkled, 1.7f).Ease(Ease.OutSine);
        Transform.RotateLocalTo(new Vector3(0, 0, 720), 1.9f, RotateMode.Beyond360).Ease(Ease.OutSine);
        // Takes 1.9 + 0.6 + 1.2 = 3.7 seconds, and so long the cloud can't be poked again.
        new TweenSequence()
            .Append(Transform.MoveLocalAlong([.. Way.Select(point => home + point), home], 1.9f, PathType.CatmullRom).Ease(Ease.OutSine))
            .Append(Transform.PunchRotation(new Vector3(0, 0, 12), 0.6f))
            .Append(Transform.ScaleTo(size, 1.2f).Ease(Ease.OutElastic))
            .Call(() => isAway = false)
            .Target(Transform);
    }
}
