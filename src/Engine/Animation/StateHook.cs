namespace Engine;

/// <summary>
/// Listens to one state of a controller. Each animator gets hooks of its own, made when it first enters the state.
/// During a cross-fade both states report.
/// </summary>
public abstract class StateHook
{
    /// <summary>The state begins: also at the start of a cross-fade to it.</summary>
    public virtual void OnEnter(Animator animator, StateInfo state) { }

    /// <summary>Every frame in which the state plays, after the bones have moved.</summary>
    public virtual void OnUpdate(Animator animator, StateInfo state) { }

    /// <summary>The state is left: at the end of a cross-fade away from it.</summary>
    public virtual void OnExit(Animator animator, StateInfo state) { }
}

/// <summary>A state as it plays at one moment.</summary>
/// <param name="NormalizedTime">Counts the loops: 2.5 is the middle of the third one. Infinite for a state without length.</param>
/// <param name="Length">Seconds of one loop at normal speed.</param>
public readonly record struct StateInfo(AnimatorState State, int Layer, float NormalizedTime, float Length)
{
    public string Name => State.Name;

    /// <summary>The hash of "Layer.State".</summary>
    public int FullPathHash => State.FullPathHash;

    /// <summary>Whether this is the state's name, alone or after the layer's: "Walk" or "Legs.Walk".</summary>
    public bool IsNamed(AnimatorName name) => State.IsNamed(name);
}
