using System.Numerics;

namespace Engine;

/// <summary>
/// Plays a controller on the objects below its own. It moves the bones after tweens and before late updates: what code
/// writes to a bone in a late update holds for that frame.
/// </summary>
public sealed class Animator : Component, IAnimated
{
    public AnimatorController? controller;

    /// <summary>0 freezes the pose; so does switching the animator off.</summary>
    public float speed = 1;

    [Authored]
    private RestPose? rest;

    private ControllerPlan? plan;
    private ParameterValues parameters = null!;
    private LayerPlayer[] layers = [];
    private bool[] awake = [];
    private AnimatedFigure? figure;
    private bool hasBegun;
    private bool hasUsedTriggers;

    public int LayerCount => controller?.Layers.Count ?? 0;

    public void SetFloat(AnimatorName parameter, float value) => Set(parameter, value);

    public float GetFloat(AnimatorName parameter) => IndexOf(parameter) is >= 0 and var index ? parameters[index] : 0;

    public void SetBool(AnimatorName parameter, bool value) => Set(parameter, value ? 1 : 0);

    /// <summary>For a trigger: whether it is still waiting to be used.</summary>
    public bool GetBool(AnimatorName parameter) => GetFloat(parameter) != 0;

    /// <summary>Sets a trigger. It waits until a way between states uses it, or until it is reset.</summary>
    public void SetTrigger(AnimatorName parameter) => Set(parameter, 1);

    public void ResetTrigger(AnimatorName parameter) => Set(parameter, 0);

    public bool HasParameter(AnimatorName parameter) => Prepare() && plan!.IndexOf(parameter) >= 0;

    public bool HasState(int layer, AnimatorName state) => Find(layer, state) != null;

    /// <summary>The running state of a layer; while it changes, the one that is being left.</summary>
    public StateInfo CurrentState(int layer = 0) => PlayerOf(layer).Current;

    /// <summary>The state that a layer is changing to.</summary>
    public StateInfo? NextState(int layer = 0) => PlayerOf(layer).Next;

    /// <summary>Begins a state at once, without a cross-fade.</summary>
    public void Play(AnimatorName state, int layer = 0, float normalizedTime = 0)
    {
        if (Find(layer, state) is not { } found)
        {
            Warn($"has no state '{state}' on layer {layer}", state);
            return;
        }

        Begin();
        layers[layer].Play(found, normalizedTime);
    }

    /// <summary>
    /// Plays on inside this call. By 0 seconds it takes up what was set just now, so that the pose, and all that hangs on it, is right at
    /// once.
    /// </summary>
    public void Advance(float seconds)
    {
        if (!IsOn || !Prepare())
        {
            return;
        }

        Begin();
        if (parameters.HasNews)
        {
            TakeWays();
        }

        for (int i = 0; i < layers.Length; i++)
        {
            if (awake[i])
            {
                layers[i].Advance(seconds * speed);
            }
        }

        ShowPose();
        for (int i = 0; i < layers.Length && IsOn; i++)
        {
            if (awake[i])
            {
                layers[i].Report();
            }
        }

        if (!IsOn)
        {
            return;
        }

        if (TakeWays())
        {
            ShowPose();
        }
    }

    void IAnimated.Step(float seconds) => Advance(seconds);

    void IAnimated.TakeUpNews()
    {
        if (IsOn && Prepare() && parameters.HasNews)
        {
            Begin();
            TakeWays();
        }
    }

    protected internal override void OnEnable()
    {
        Stage.Get<AnimatorSystem>().Add(this);
        if (Prepare())
        {
            ShowPose();
        }
    }

    protected internal override void OnDisable()
    {
        Stage.Get<AnimatorSystem>().Remove(this);
        bool isFrozen = SceneObject.ActiveInHierarchy;
        if (isFrozen || IsDestroyed || !hasBegun)
        {
            return;
        }

        // Who comes back into view begins anew; numbers and switches stay as others have set them.
        hasBegun = false;
        parameters.ResetTriggers();
        foreach (LayerPlayer layer in layers)
        {
            layer.Leave();
            layer.ToStart();
        }
    }

    /// <summary>Gets ready for the controller, which content may set at any time. False without one.</summary>
    private bool Prepare()
    {
        if (controller != null && plan != controller.Plan)
        {
            Load(controller);
        }

        return controller != null;
    }

    private void Load(AnimatorController loaded)
    {
        plan = loaded.Plan;
        parameters = new ParameterValues(plan);
        figure = null;
        hasBegun = false;
        awake = new bool[loaded.Layers.Count];
        var hooks = new StateHook[plan.StateCount][];
        layers = loaded.Layers.Select(layer => new LayerPlayer(this, layer, plan, parameters, hooks, awake)).ToArray();
    }

    private void Begin()
    {
        if (hasBegun)
        {
            return;
        }

        hasBegun = true;
        foreach (LayerPlayer layer in layers)
        {
            layer.Enter();
        }
    }

    private bool TakeWays()
    {
        bool hasNews = parameters.HasNews || hasUsedTriggers;
        parameters.HasNews = false;
        bool hasJumped = false;
        for (int i = 0; i < layers.Length; i++)
        {
            parameters.OfferUsed();
            if (awake[i] || hasNews || parameters.HasNews)
            {
                hasJumped |= layers[i].TakeWays(hasNews || parameters.HasNews);
            }
        }

        hasUsedTriggers = parameters.ForgetUsed();
        return hasJumped;
    }

    private void ShowPose()
    {
        if (figure == null)
        {
            figure = AnimatedFigure.Find(plan!.Parts, Transform, rest);
            rest = figure.Rest;
        }

        PoseMixer mixer = Stage.Get<AnimatorSystem>().Mixer;
        Span<Vector4> pose = stackalloc Vector4[plan!.Parts.Length];
        figure.ToRest(pose);
        for (int i = 0; i < layers.Length; i++)
        {
            if (awake[i] && !layers[i].IsEmpty)
            {
                layers[i].Show(pose, mixer);
            }
        }

        figure.Show(pose);
    }

    private void Set(AnimatorName parameter, float value)
    {
        int index = IndexOf(parameter);
        if (index < 0)
        {
            return;
        }

        parameters[index] = value;
        if (parameters.HasNews)
        {
            Stage.Get<AnimatorSystem>().HasNews = true;
        }
    }

    private int IndexOf(AnimatorName parameter)
    {
        int index = Prepare() ? plan!.IndexOf(parameter) : -1;
        if (index < 0)
        {
            Warn($"has no parameter '{parameter}'", parameter);
        }

        return index;
    }

    private AnimatorState? Find(int layer, AnimatorName state)
    {
        if (!Prepare() || layer < 0 || layer >= layers.Length)
        {
            return null;
        }

        foreach (AnimatorState known in layers[layer].Layer.States)
        {
            if (known.IsNamed(state))
            {
                return known;
            }
        }

        return null;
    }

    private LayerPlayer PlayerOf(int layer) =>
        Prepare() ? layers[layer] : throw new InvalidOperationException($"{this} has no controller.");

    private void Warn(string problem, AnimatorName name) => Stage.Get<AnimatorSystem>().WarnOnce(this, problem, name);
}
