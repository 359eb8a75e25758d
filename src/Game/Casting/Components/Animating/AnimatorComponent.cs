/*
 * Connects an actor to its animator in three ways. Trait changes are turned into bool parameters
 * from OnStart on; reports from animator states come in through AnimationEmitted and go out on a
 * stream, which TriggerAnimation uses to follow a single state; and hold poses are stacked by
 * source, with their floats blended frame by frame in OnUpdate. When several sources pose the same
 * parameter, the newest request wins, and removing it brings back the one below.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>A character's door to its animator: traits as switches, states that report on themselves, poses for holding.</summary>
public sealed class AnimatorComponent : Component, IAnimatorComponent
{
    public TraitToAnimatorMapSo? traitToAnimatorMapSo;
    public string isHoldingParam = "isHoldingItem";
    public string armBlendParam = "armBlend";

    private readonly Subject<AnimationDataVo> animationDataEmission = new();
    /// <summary>
    /// Ordered from oldest to newest, with at most one entry for each source.
    /// </summary>
    private readonly List<(object Source, List<ParamFloatValueMapping> Pose)> holdAnimStack = [];
    /// <summary>
    /// One blend for each parameter, kept after the pose is gone, so that the next pose moves on
    /// from the value reached.
    /// </summary>
    private readonly Dictionary<string, HoldPoseBlend> blends = [];
    private bool isBlending;

    public Animator Animator => field ??= Get<PrefabReferences>()!.Animator!;

    public Observable<AnimationDataVo> AnimationEmittedStream => animationDataEmission;

    public float GetFloat(string name) => Animator.GetFloat(name);

    public void SetFloat(string name, float value) => Animator.SetFloat(name, value);

    /// <summary>
    /// Only withdraws the trigger; it sets no stop trigger.
    /// </summary>
    public void StopAnimation(string name) => Animator.ResetTrigger(name);

    public void AnimationEmitted(AnimationDataVo data) => animationDataEmission.OnNext(data);

    public void SetHoldAnimation(List<ParamFloatValueMapping> mappings, object source)
    {
        if (holdAnimStack.Exists(request => request.Source == source))
        {
            throw new InvalidOperationException($"{source} holds something already.");
        }

        holdAnimStack.Add((source, mappings));
        Animator.SetBool(isHoldingParam, true);
        Animator.SetFloat(armBlendParam, 1);
        foreach (ParamFloatValueMapping mapping in mappings)
        {
            Blend(mapping.paramName, mapping.value);
        }
    }

    public void RemoveHoldAnimation(object source)
    {
        int at = holdAnimStack.FindIndex(request => request.Source == source);
        if (at < 0)
        {
            return;
        }

        List<ParamFloatValueMapping> removed = holdAnimStack[at].Pose;
        holdAnimStack.RemoveAt(at);
        // The request is off the stack by now, so the search finds only what others still ask for.
        foreach (ParamFloatValueMapping mapping in removed)
        {
            Blend(mapping.paramName, NewestRequestFor(mapping.paramName));
        }

        if (holdAnimStack.Count == 0)
        {
            Animator.SetBool(isHoldingParam, false);
        }
    }

    /// <summary>
    /// Nothing plays until someone subscribes, and each subscriber sets the trigger again.
    /// </summary>
    public Observable<AnimationDataVo> TriggerAnimation(AnimationTriggerVo trigger) => new TriggeredAnimation(this, trigger);

    protected override void OnStart()
    {
        IActor actor = Get<IActor>()!;
        foreach (TraitMapVo mapping in traitToAnimatorMapSo?.TraitMapping ?? [])
        {
            if (mapping.Trait != null && Animator.HasParameter(mapping.ParamName))
            {
                // Several traits may mean the same: those that the actor never had must not undo what another one shows from the start.
                actor.GetTrait(mapping.Trait).SkipWhile(static isSet => !isSet).Subscribe(isSet => Show(mapping, isSet)).AddTo(this);
            }
        }
    }

    protected override void OnUpdate()
    {
        if (!isBlending)
        {
            return;
        }

        // Stays false only after a pass in which no blend had any way left to go; from then on
        // frames cost nothing until Blend sets it again.
        isBlending = false;
        foreach (HoldPoseBlend blend in blends.Values)
        {
            if (blend.IsMoving)
            {
                blend.Step(Time.Delta);
                isBlending = true;
            }
        }
    }

    private void Show(TraitMapVo mapping, bool isSet)
    {
        if (isSet)
        {
            foreach (string negated in mapping.Negates)
            {
                if (Animator.HasParameter(negated))
                {
                    Animator.SetBool(negated, false);
                }
            }
        }

        // Set after the negated switches, so it wins even if the trait negates its own parameter.
        // When the trait goes, the switches it turned off stay off.
        Animator.SetBool(mapping.ParamName, isSet);
    }

    /// <summary>
    /// If A asks for 0.2 and later B for 0.8, removing B gives 0.2 and then removing A gives 0.
    /// With no match FindLast returns a default tuple whose Pose is null, which leads to that 0.
    /// </summary>
    private float NewestRequestFor(string parameter) =>
        holdAnimStack.FindLast(request => request.Pose.Exists(mapping => mapping.paramName == parameter)).Pose?.Find(mapping =>
            mapping.paramName == parameter)?.value ?? 0;

    private void Blend(string parameter, float target)
    {
        if (!Animator.HasParameter(parameter))
        {
            return;
        }

        if (!blends.TryGetValue(parameter, out HoldPoseBlend? blend))
        {
            blends.Add(parameter, blend = new HoldPoseBlend(Animator, parameter));
        }

        blend.AimAt(target);
        isBlending = true;
    }
}
