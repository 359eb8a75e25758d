using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Dances one dance after the other: begins with the one of this number, and rests for so many seconds after each.</summary>
public sealed class KeepDancingBehaviourSo : BehaviourSo<KeepDancingBehaviour, KeepDancingBehaviourSo>
{
    public List<AnimationTriggerVo> dances = [];

    /// <summary>Of each dance.</summary>
    public float seconds = 4;

    protected override void Register(IActor actor, KeepDancingBehaviour behaviour) => actor.AddBehaviour<ITunedBehaviour>(behaviour);
}

public sealed class KeepDancingBehaviour(IActor actor, KeepDancingBehaviourSo settings)
    : SwitchedBehaviour<KeepDancingBehaviourSo>(actor, settings), ITunedBehaviour
{
    private int next;
    private float rest;

    public bool Activate((float, float) target)
    {
        (next, rest) = ((int)target.Item1, target.Item2);
        return SwitchOn();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        IAnimatorComponent animator = Need<IAnimatorComponent>();
        Every.Seconds(Settings.seconds + rest).StartWith(Unit.Default)
            .Select(_ => animator.TriggerAnimation(Settings.dances[next++ % Settings.dances.Count]))
            .Switch()
            .Subscribe()
            .AddTo(work);
    }
}
