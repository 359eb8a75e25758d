using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// The runs of a <see cref="RunningBehaviour{TSettings}"/>. Whatever anybody does is one, so it is a stream of its own: composed
/// of others it would leave ten times the garbage.
/// </summary>
internal sealed class BehaviourRun<T>(IActor actor, Observable<Unit> stop, Func<CompositeDisposable, Observable<T>> start) : Observable<T>
{
    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        var run = new Run(observer);
        run.CleanUp.Add(stop.Subscribe(new Ender<Unit>(run)));
        run.CleanUp.Add(actor.OnDestroyed.Subscribe(new Ender<IActor>(run)));

        // When a scene ends, so do all moves in it, and whoever waited for one may ask for the next.
        if (!run.IsDisposed)
        {
            (actor.Exists() ? start(run.CleanUp) : Observable.Empty<T>()).Subscribe(run);
        }

        return run;
    }

    private sealed class Run(Observer<T> observer) : Observer<T>
    {
        public CompositeDisposable CleanUp { get; } = new();

        protected override void OnNextCore(T value) => observer.OnNext(value);

        protected override void OnErrorResumeCore(Exception error) => observer.OnErrorResume(error);

        protected override void OnCompletedCore(Result result) => observer.OnCompleted(result);

        protected override void DisposeCore() => CleanUp.Dispose();
    }

    /// <summary>Ends the run with the first value.</summary>
    private sealed class Ender<TEnd>(Run run) : Observer<TEnd>
    {
        protected override void OnNextCore(TEnd value) => run.OnCompleted();

        protected override void OnErrorResumeCore(Exception error) => run.OnErrorResume(error);

        protected override void OnCompletedCore(Result result) { }
    }
}
