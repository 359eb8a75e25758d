using System.Numerics;
using R3;

namespace BulkaValorix.VFX;

/// <summary>Lets a mask grow to a height and, after a while, go back.</summary>
public sealed class AnimateMask : Component
{
    [Required] public Transform? mask;
    public Ease easing = Ease.Linear;

    /// <summary>The scale at rest.</summary>
    public Vector3 initialValues;
    public float duration;

    /// <summary>The scale at a height of 1.</summary>
    public float maxSize;

    /// <summary>Seconds until it goes back.</summary>
    public float resetTime;

    public float GetResetTime() => resetTime;

    public void AnimateHeight(float height)
    {
        mask!.ScaleYTo(maxSize * height, duration).Ease(easing);
        After.Seconds(resetTime).Subscribe(_ => mask!.ScaleYTo(initialValues.Y, duration)).AddTo(this);
    }

    protected override void OnStart() => mask!.LocalScale = initialValues;
}
