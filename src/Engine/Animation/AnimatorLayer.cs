namespace Engine;

/// <summary>States of which one plays at a time. What none of its clips touches shows through from the layers below.</summary>
public sealed class AnimatorLayer(string name, int index)
{
    private readonly List<AnimatorState> states = [];
    private readonly List<AnimatorTransition> fromAny = [];
    private HashSet<string>? bones;

    public string Name => name;

    public int Index => index;

    /// <summary>Adds its movement to that of the layers below instead of replacing it: breathing, leaning, trembling.</summary>
    public bool IsAdditive { get; set; }

    public IReadOnlyList<AnimatorState> States => states;

    /// <summary>Plays first: the first one that was added, unless another is chosen.</summary>
    public AnimatorState? Start { get; set; }

    internal List<AnimatorTransition> FromAny => fromAny;

    public AnimatorState AddState(string stateName, Motion? motion = null)
    {
        if (states.Exists(known => known.Name == stateName))
        {
            throw new ArgumentException($"Layer '{name}' has a state '{stateName}' already.");
        }

        var state = new AnimatorState(this, stateName, motion);
        states.Add(state);
        Start ??= state;
        return state;
    }

    /// <summary>A way from every state of the layer. It comes before the states' own ways.</summary>
    public AnimatorTransition AnyTo(AnimatorState to)
    {
        var transition = new AnimatorTransition(to);
        fromAny.Add(transition);
        return transition;
    }

    /// <summary>Lets the layer move these bones only.</summary>
    public AnimatorLayer Only(params ReadOnlySpan<string> boneNames)
    {
        bones ??= [];
        foreach (string bone in boneNames)
        {
            bones.Add(bone);
        }

        return this;
    }

    internal bool Moves(string bone) => bones == null || bones.Contains(bone);
}
