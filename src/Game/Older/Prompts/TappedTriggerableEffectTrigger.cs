using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A tap on it sets off one effect and then others in their order, and for a while it hears no more. <see cref="TapToys.OnTapEvent"/> hears
/// each tap.
/// </summary>
public sealed class TappedTriggerableEffectTrigger : Component
{
    /// <summary>A tap right after the pause is a new one.</summary>
    private const float ShortestLockout = 0.001f;

    /// <summary>Carry an <see cref="ITriggerableEffect"/> each.</summary>
    [Required] public SceneObject? animatedTimeoutObject;
    public List<SceneObject> additionalAnimatedTimeoutObjects = [];

    /// <summary>With 0 it hears no tap at all.</summary>
    public int tapLimit = -1;

    /// <summary>In seconds.</summary>
    public float lockoutDuration;

    private bool isLockedOut;

    protected override void OnStart() =>
        Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => !isLockedOut && tapLimit != 0).Subscribe(_ => Trigger()).AddTo(this);

    private void Trigger()
    {
        isLockedOut = true;
        After.Seconds(lockoutDuration + ShortestLockout).Subscribe(_ => isLockedOut = false).AddTo(this);
        foreach (SceneObject carrier in additionalAnimatedTimeoutObjects.Prepend(animatedTimeoutObject!))
        {
            carrier.Get<ITriggerableEffect>()?.TriggerEffect();
        }
    }
}
