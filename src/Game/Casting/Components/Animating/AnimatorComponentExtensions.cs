using R3;

namespace Bravonauts.Casting;

/// <summary>A moment in an animation.</summary>
public readonly record struct BehaviourEmissionValidatorData(AnimationPhase AnimationPhase, bool EmitNormalizedTime, float NormalizedTime);

/// <summary>Recognises a moment in the reports of a state. A moment in time counts once.</summary>
public sealed class BehaviourEmissionValidator(BehaviourEmissionValidatorData data)
{
    private bool alreadyFired;

    public bool CanExecute(AnimationPhase phase, float normalizedTime)
    {
        if (phase != data.AnimationPhase)
        {
            return false;
        }

        if (!data.EmitNormalizedTime)
        {
            return true;
        }

        bool isNow = !alreadyFired && normalizedTime >= data.NormalizedTime;
        alreadyFired |= isNow;
        return isNow;
    }
}

[Authored]
public sealed class AnimNormalizedTimeMapping
{
    public AnimationTriggerVo animTrigger = new();
    public float normalizedTime;
}

public static class AnimatorComponentExtensions
{
    /// <summary>Plays an animation and answers once when its moment has come, or not at all if it ends before.</summary>
    public static Observable<Unit> ValidAnimationEmissionStream(this IAnimatorComponent animatorComponent, AnimationTriggerVo trigger,
        BehaviourEmissionValidator validator) =>
        animatorComponent.TriggerAnimation(trigger)
            .Where(report => validator.CanExecute(report.AnimationPhase, report.NormalizedTime)).Take(1).AsUnitObservable();

    public static Observable<Unit> ValidAnimationEmissionStreamFromNormalizedTime(this IAnimatorComponent animatorComponent,
        AnimNormalizedTimeMapping mapping) =>
        animatorComponent.ValidAnimationEmissionStream(
            mapping.animTrigger,
            new BehaviourEmissionValidator(new BehaviourEmissionValidatorData(AnimationPhase.Update, true, mapping.normalizedTime)));
}
