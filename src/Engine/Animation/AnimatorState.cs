namespace Engine;

/// <summary>Something that a figure does: a motion, and the ways out of it.</summary>
public sealed class AnimatorState
{
    private readonly List<AnimatorTransition> transitions = [];
    private readonly List<Func<StateHook>> hooks = [];

    internal AnimatorState(AnimatorLayer layer, string name, Motion? motion)
    {
        Layer = layer;
        Name = name;
        Motion = motion;
        NameHash = AnimatorName.HashOf(name);
        FullPathHash = AnimatorName.HashOf($"{layer.Name}.{name}");
    }

    public AnimatorLayer Layer { get; }

    public string Name { get; }

    public int NameHash { get; }

    public int FullPathHash { get; }

    /// <summary>None leaves everything to the layers below.</summary>
    public Motion? Motion { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>A float parameter that the speed is multiplied with.</summary>
    public AnimatorName? SpeedParameter { get; set; }

    /// <summary>A float parameter that shifts the motion by a share of its length, so that equal things don't move in step.</summary>
    public AnimatorName? OffsetParameter { get; set; }

    /// <summary>Its number among all states of the controller.</summary>
    internal int Number { get; set; }

    internal List<AnimatorTransition> Transitions => transitions;

    internal List<Func<StateHook>> Hooks => hooks;

    /// <summary>A way to another state. Of several open ones the first is taken.</summary>
    public AnimatorTransition To(AnimatorState to)
    {
        var transition = new AnimatorTransition(to);
        transitions.Add(transition);
        return transition;
    }

    /// <summary>Adds a listener; <paramref name="make"/> runs once for each animator.</summary>
    public AnimatorState Hook(Func<StateHook> make)
    {
        hooks.Add(make);
        return this;
    }

    internal bool IsNamed(AnimatorName name) => name.Hash == NameHash || name.Hash == FullPathHash;
}
