using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Ties what a behaviour does to moments of an animation.</summary>
public static class AnimationMoments
{
    /// <summary>Whether the animation is over, or did not come about.</summary>
    public static bool IsOver(this AnimationPhase phase) =>
        phase is AnimationPhase.CouldNotActivate or AnimationPhase.EndedNaturally or AnimationPhase.EndedEarly;

    /// <summary>Acts once, as soon as the animation has come this far.</summary>
    public static Observable<AnimationDataVo> DoAt(this Observable<AnimationDataVo> animation, float normalizedTime, Action action) =>
        Cold.Defer(() =>
    {
        var moment = new BehaviourEmissionValidator(new BehaviourEmissionValidatorData(AnimationPhase.Update, true, normalizedTime));
        return animation.Do(report =>
        {
            if (moment.CanExecute(report.AnimationPhase, report.NormalizedTime))
            {
                action();
            }
        });
    });

    /// <summary>Answers once, when the animation is over.</summary>
    public static Observable<Unit> WhenOver(this Observable<AnimationDataVo> animation) =>
        animation.Where(static report => report.AnimationPhase.IsOver()).Take(1).AsUnitObservable();
}
