namespace Engine;

/// <summary>One thing that animation moves: a property of an object with this name.</summary>
internal readonly record struct AnimatedPart(string Bone, AnimatedProperty Property);

/// <summary>A clip, and for each part of its film the number among the figure's.</summary>
internal readonly record struct PlannedClip(Clip Clip, int[] Parts);

/// <summary>What all animators of a controller share, worked out once: numbers in place of names.</summary>
internal sealed class ControllerPlan
{
    private readonly Dictionary<int, int> parameterNumbers = [];
    private readonly bool[] triggers;
    private readonly bool[] openers;
    private readonly float[] startValues;
    private readonly PlannedClip[][] clipsOfStates;
    private readonly bool[][] partsOfLayers;
    private readonly int[] mostClips;
    private readonly List<AnimatorTransition>[] timedWays;
    private readonly List<AnimatorTransition>[] timedWaysOfStates;

    public ControllerPlan(AnimatorController controller)
    {
        triggers = controller.Parameters.Select(parameter => parameter.Kind == ParameterKind.Trigger).ToArray();
        openers = new bool[triggers.Length];
        startValues = controller.Parameters.Select(parameter => parameter.Start).ToArray();
        for (int i = 0; i < triggers.Length; i++)
        {
            parameterNumbers.Add(AnimatorName.HashOf(controller.Parameters[i].Name), i);
        }

        AnimatorState[] states = controller.Layers.SelectMany(layer => layer.States).ToArray();
        clipsOfStates = new PlannedClip[states.Length][];
        List<AnimatedPart> parts = [];
        for (int i = 0; i < states.Length; i++)
        {
            states[i].Number = i;
            List<Clip> clips = [];
            states[i].Motion?.CollectClips(clips);
            clipsOfStates[i] = clips.ConvertAll(clip => Plan(clip, parts)).ToArray();
            states[i].Transitions.ForEach(transition => transition.Resolve(this));
        }

        foreach (AnimatorLayer layer in controller.Layers)
        {
            layer.FromAny.ForEach(transition => transition.Resolve(this));
        }

        Parts = [.. parts];
        mostClips = controller.Layers.Select(layer => layer.States.Max(state => ClipsOf(state).Length)).ToArray();
        timedWays = controller.Layers.Select(layer => Timed(layer.FromAny)).ToArray();
        timedWaysOfStates = Array.ConvertAll(states, state => Timed(state.Transitions));
        partsOfLayers = controller.Layers.Select(layer => Array.ConvertAll(Parts, part => layer.Moves(part.Bone))).ToArray();
    }

    public AnimatedPart[] Parts { get; }

    /// <summary>The parameters' values before anyone sets them.</summary>
    public ReadOnlySpan<float> StartValues => startValues;

    public int StateCount => clipsOfStates.Length;

    /// <summary>Plans a clip; what it moves is added to the parts.</summary>
    public static PlannedClip Plan(Clip clip, List<AnimatedPart> parts)
    {
        int[] numbers = Array.ConvertAll(clip.Parts, part =>
        {
            int known = parts.IndexOf(part);
            if (known >= 0)
            {
                return known;
            }

            parts.Add(part);
            return parts.Count - 1;
        });
        return new PlannedClip(clip, numbers);
    }

    /// <summary>The number of a parameter that a way waits for, or −1.</summary>
    public int ConditionOn(string name)
    {
        int number = IndexOf(name);
        if (number >= 0)
        {
            openers[number] = true;
        }

        return number;
    }

    /// <summary>The parameter's number, or −1.</summary>
    public int IndexOf(AnimatorName name) => parameterNumbers.TryGetValue(name.Hash, out int number) ? number : -1;

    public bool IsTrigger(int parameter) => triggers[parameter];

    /// <summary>Whether a way between states waits for it. Others only weigh or time motions.</summary>
    public bool OpensWays(int parameter) => openers[parameter];

    public PlannedClip[] ClipsOf(AnimatorState state) => clipsOfStates[state.Number];

    /// <summary>How many clips a state of the layer can play at once.</summary>
    public int MostClipsOf(AnimatorLayer layer) => mostClips[layer.Index];

    /// <summary>The ways from any state of the layer that may open although no parameter changes.</summary>
    public List<AnimatorTransition> TimedWaysOf(AnimatorLayer layer) => timedWays[layer.Index];

    /// <summary>The state's own ways that may open although no parameter changes.</summary>
    public List<AnimatorTransition> TimedWaysOf(AnimatorState state) => timedWaysOfStates[state.Number];

    public bool HasTimedWays(AnimatorState state) => TimedWaysOf(state).Count + TimedWaysOf(state.Layer).Count > 0;

    /// <summary>For each part whether the layer moves it.</summary>
    public bool[] PartsOf(AnimatorLayer layer) => partsOfLayers[layer.Index];

    private static List<AnimatorTransition> Timed(List<AnimatorTransition> ways) => ways.FindAll(way => way.ExitTime != null);
}
