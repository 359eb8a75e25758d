using R3;

namespace Bravonauts.Casting;

/// <summary>The animator of an actor by the names of its parameters.</summary>
public interface IAnimatorComponent : IActorComponent
{
    Observable<AnimationDataVo> AnimationEmittedStream { get; }

    Animator Animator { get; }

    /// <summary>Blends the arms into a pose for as long as the source holds something.</summary>
    void SetHoldAnimation(List<ParamFloatValueMapping> mappings, object source);

    void RemoveHoldAnimation(object source);

    float GetFloat(string name);

    void SetFloat(string name, float value);

    /// <summary>Plays a state and reports on it until it has ended, or once that it did not come about.</summary>
    Observable<AnimationDataVo> TriggerAnimation(AnimationTriggerVo trigger);

    void StopAnimation(string name);

    void AnimationEmitted(AnimationDataVo data);
}

/// <summary>Names one state of an animator.</summary>
public sealed class AnimatorStateId : DataAsset;

public enum AnimationPhase
{
    CouldNotActivate = 0,
    Started = 1,
    Update = 2,
    EndedNaturally = 3,
    EndedEarly = 4,
}

/// <summary>How far a state has come: 1 for each finished loop.</summary>
public readonly record struct AnimationDataVo(AnimatorStateId StateID, AnimationPhase AnimationPhase, float NormalizedTime)
{
    /// <summary>The animator is on its way to another state, or there already.</summary>
    public bool IsLeaving { get; init; }
}

/// <summary>How a state is started and left.</summary>
[Authored]
public sealed class AnimationTriggerVo
{
    public AnimatorStateId? animatorStateId;
    public string startTrigger = "";
    public string stopTrigger = "";

    public AnimatorStateId? AnimatorStateId => animatorStateId;

    public string StartTrigger => startTrigger;

    public string StopTrigger => stopTrigger;
}
