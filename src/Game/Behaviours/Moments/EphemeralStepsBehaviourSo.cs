/*
 * Plays a list of configured moves one after another for an actor and emits a move's index
 * whenever that move reports its chosen moment. Activate concatenates one deferred stream per
 * step, so a move starts only when the one before it has completed.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Does several moves one after the other, and tells the number of each, from 0 on, at the moment that counts.</summary>
public sealed class EphemeralStepsBehaviourSo : BehaviourSo<EphemeralStepsBehaviour, EphemeralStepsBehaviourSo>
{
    public List<Step> steps = [];

    protected override void Register(IActor actor, EphemeralStepsBehaviour behaviour) => actor.AddBehaviour<IStepsBehaviour>(behaviour);

    [Authored]
    public sealed class Step
    {
        public BehaviourDescriptor move = new();
        public BehaviourEmission? moment;
    }
}

public sealed class EphemeralStepsBehaviour(IActor actor, EphemeralStepsBehaviourSo settings) : RunningBehaviour<EphemeralStepsBehaviourSo>(actor, settings), IStepsBehaviour
{
    public Observable<int> Activate() => Run(_ => Observable.Concat(Settings.steps.Select(Play)));

    /// <summary>
    /// A move that yields no behaviour tells its number at once, so the sequence isn't held up
    /// there.
    /// </summary>
    private Observable<int> Play(EphemeralStepsBehaviourSo.Step step, int number) => Cold.Defer(() =>
        step.move.Run<IEmittingBehaviour>(Actor).Behaviour?.Activate().Where(emitted => emitted == step.moment).Select(_ => number)
        ?? Observable.Return(number));
}
