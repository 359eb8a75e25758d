namespace Engine;

/// <summary>
/// A state machine for animators: parameters, and layers of states with the ways between them. It is built once in code
/// and shared; from its first use on it must not change.
/// </summary>
public sealed class AnimatorController : DataAsset
{
    private readonly List<AnimatorParameter> parameters = [];
    private readonly List<AnimatorLayer> layers = [];
    private readonly Lock gate = new();
    private ControllerPlan? plan;

    public IReadOnlyList<AnimatorParameter> Parameters => parameters;

    /// <summary>The first one is the base; each further one is laid over those before it.</summary>
    public IReadOnlyList<AnimatorLayer> Layers => layers;

    /// <summary>Each way with the state that it starts from; none is any state of the layer.</summary>
    public IEnumerable<(AnimatorLayer Layer, AnimatorState? From, AnimatorTransition Way)> Ways => layers.SelectMany(static layer =>
        layer.FromAny.Select(way => (layer, (AnimatorState?)null, way)).Concat(
            layer.States.SelectMany(from => from.Transitions.Select(way => (layer, (AnimatorState?)from, way)))));

    /// <summary>What animators need to play this, worked out on first use.</summary>
    internal ControllerPlan Plan
    {
        get
        {
            if (plan != null)
            {
                return plan;
            }

            lock (gate)
            {
                return plan ??= new ControllerPlan(this);
            }
        }
    }

    public AnimatorController Floats(params ReadOnlySpan<string> names) => Add(ParameterKind.Float, names);

    /// <summary>A number that doesn't begin at 0, such as a factor of speed.</summary>
    public AnimatorController Float(string name, float start)
    {
        Add(ParameterKind.Float, [name]);
        parameters[^1] = parameters[^1] with { Start = start };
        return this;
    }

    public AnimatorController Bools(params ReadOnlySpan<string> names) => Add(ParameterKind.Bool, names);

    /// <summary>Triggers stay set until a transition uses them or code resets them.</summary>
    public AnimatorController Triggers(params ReadOnlySpan<string> names) => Add(ParameterKind.Trigger, names);

    public AnimatorLayer AddLayer(string name)
    {
        var layer = new AnimatorLayer(name, layers.Count);
        layers.Add(layer);
        return layer;
    }

    private AnimatorController Add(ParameterKind kind, ReadOnlySpan<string> names)
    {
        foreach (string name in names)
        {
            if (parameters.Exists(known => known.Name == name))
            {
                throw new ArgumentException($"{this} has a parameter '{name}' already.");
            }

            parameters.Add(new AnimatorParameter(name, kind));
        }

        return this;
    }
}

public enum ParameterKind
{
    Float,
    Bool,
    Trigger,
}

public sealed record AnimatorParameter(string Name, ParameterKind Kind, float Start = 0);
