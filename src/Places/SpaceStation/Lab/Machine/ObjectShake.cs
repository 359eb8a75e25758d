/*
 * Plays a shake and then a glide home as one tween sequence.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>Rattles a thing, and puts it back exactly where it was.</summary>
public static class ObjectShake
{
    public static void Shake(Transform transform, float shakeDuration, float initialShakeStrength, int shakeVibrato, float fadeOutDuration)
    {
        // Read before the shake moves the thing, since the glide and the last step return to it.
        Vector3 rest = transform.LocalPosition;
        new TweenSequence()
            .Append(transform.ShakePosition(new Vector3(initialShakeStrength), shakeDuration, shakeVibrato, 90))
            .Append(transform.MoveLocalTo(rest, fadeOutDuration).Ease(Ease.OutQuad))
            .OnComplete(() => transform.LocalPosition = rest);
    }
}
