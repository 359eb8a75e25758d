using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>For behaviours on an actor's object that tell their result by a call back.</summary>
public abstract class NonReactiveTargetedEphemeralBehaviour<T, K> : Component, ITargetedEphemeralBehaviour<T, K>
{
    private readonly ObservableValue<int> isActiveCount = new();

    /// <summary>Ends a run at once and says what came of it.</summary>
    protected delegate K InterruptionCallback();

    public abstract IReadOnlySet<IBehaviourTag> Tags { get; }

    public ReadOnlyObservableValue<bool> IsActive => field ??= isActiveCount.Select(static count => count > 0).ToValue(false, this);

    public int IsActiveCount => isActiveCount.Value;

    /// <summary>One run for each subscription.</summary>
    public Observable<K> Activate(T target) => Cold.Defer(() =>
    {
        isActiveCount.Value++;
        bool isOver = false;

        // Keeps a result that comes before anybody can listen.
        var result = new ReplaySubject<K>(1);
        InterruptionCallback interrupt = Activate(target, value =>
        {
            isOver = true;
            result.OnNext(value);
        });
        Observable<K> interrupted = isActiveCount.Where(count => count == 0 && !isOver).Select(_ => interrupt());
        return result.Merge(interrupted).Take(1).Do(onDispose: () =>
        {
            isOver = true;
            isActiveCount.Value = Math.Max(0, isActiveCount.Value - 1);
        });
    });

    public void Stop() => isActiveCount.Value = 0;

    /// <summary>Starts the work, which calls <paramref name="completed"/> once with its result.</summary>
    protected abstract InterruptionCallback Activate(T target, Action<K> completed);
}
