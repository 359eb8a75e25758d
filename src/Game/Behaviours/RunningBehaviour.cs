using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>A behaviour that runs once for each subscription. <see cref="Stop"/> ends all runs, each with its clean-up.</summary>
public abstract class RunningBehaviour<TSettings>(IActor actor, TSettings settings) : ActorBehaviour<TSettings>(actor, settings)
    where TSettings : BehaviourSo
{
    private readonly BehaviourRuns runs = new(actor);

    public override void Stop() => runs.EndAll();

    /// <summary>
    /// A run as a cold stream. <paramref name="start"/> is called for each subscription; what it adds to the given list is undone
    /// when the run ends, is stopped or abandoned, or when the actor is gone.
    /// </summary>
    protected Observable<T> Run<T>(Func<CompositeDisposable, Observable<T>> start) => new BehaviourRun<T>(runs, start);
}
