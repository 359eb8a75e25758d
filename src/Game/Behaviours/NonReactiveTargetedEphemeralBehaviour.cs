using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>For behaviours on an actor's object that tell their result by a call back.</summary>
public abstract class NonReactiveTargetedEphemeralBehaviour<T, K> : Component, ITargetedEphemeralBehaviour<T, K>
{
    private readonly Runs runs = new();

    /// <summary>Ends a run at once and says what came of it.</summary>
    protected delegate K InterruptionCallback();

    public abstract IReadOnlySet<IBehaviourTag> Tags { get; }

    public ReadOnlyObservableValue<bool> IsActive => field ??= runs.Count.Select(static count => count > 0).ToValue(false, this);

    public int IsActiveCount => runs.Count.Value;

    /// <summary>One run for each subscription. Whoever only stops listening doesn't end it: <see cref="Stop"/> does.</summary>
    public Observable<K> Activate(T target) => Cold.Defer(() =>
    {
        // Keeps a result that comes before anybody can listen.
        var result = new ReplaySubject<K>(1);
        InterruptionCallback? interrupt = null;
        return runs.Run(Start, stopped: () => interrupt!());

        Observable<K> Start()
        {
            interrupt = Activate(target, result.OnNext);
            return result;
        }
    });

    public void Stop() => runs.Stop();

    /// <summary>Starts the work, which calls <paramref name="completed"/> once with its result.</summary>
    protected abstract InterruptionCallback Activate(T target, Action<K> completed);
}
