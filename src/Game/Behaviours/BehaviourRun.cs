using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// What a <see cref="RunningBehaviour{TSettings}"/> does, begun anew for each subscriber. Whatever anybody does is one, so it is a
/// stream of its own: composed of others it would leave ten times the garbage.
/// </summary>
internal sealed class BehaviourRun<T>(BehaviourRuns runs, Func<CompositeDisposable, Observable<T>> start) : Observable<T>
{
    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        var run = new Run(runs, observer);
        (runs.TryAdd(run) ? start(run.CleanUp) : Observable.Empty<T>()).Subscribe(run);
        return run;
    }

    private sealed class Run(BehaviourRuns runs, Observer<T> observer) : Relay<T, T>(observer), IBehaviourRun
    {
        public CompositeDisposable CleanUp { get; } = new();

        public void End() => this.OnCompleted();

        protected override void OnNextCore(T value) => Listener.OnNext(value);

        protected override void DisposeCore()
        {
            runs.Remove(this);
            CleanUp.Dispose();
        }
    }
}

internal interface IBehaviourRun
{
    void End();
}

/// <summary>The runs of one behaviour that are under way. They end with the actor.</summary>
internal sealed class BehaviourRuns(IActor actor)
{
    private readonly List<IBehaviourRun> underWay = [];
    private IDisposable? watch;
    private bool isOver;

    /// <summary>When a scene ends, so do all moves in it, and whoever waited for one may ask for the next: that has no sense any more.</summary>
    public bool TryAdd(IBehaviourRun run)
    {
        watch ??= actor.OnDestroyed.Subscribe(_ =>
        {
            isOver = true;
            EndAll();
        });
        if (isOver || !actor.Exists())
        {
            return false;
        }

        underWay.Add(run);
        return true;
    }

    public void Remove(IBehaviourRun run) => underWay.Remove(run);

    /// <summary>Whoever hears of an end may begin the next run, which has to stay.</summary>
    public void EndAll()
    {
        IBehaviourRun[] ending = [.. underWay];
        foreach (IBehaviourRun run in ending)
        {
            run.End();
        }
    }
}
