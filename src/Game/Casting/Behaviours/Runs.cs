using R3;

namespace Bravonauts.Casting;

/// <summary>Counts the runs of something that an actor does, and stops them all at once.</summary>
internal sealed class Runs
{
    private readonly List<IRun> underWay = [];
    private readonly ObservableValue<int> count = new();
    private readonly ObservableValue<bool> isAnyOn = new();

    private interface IRun
    {
        void Stop();
    }

    public ReadOnlyObservableValue<int> Count => count;

    public ReadOnlyObservableValue<bool> IsAnyOn => isAnyOn;

    /// <summary>Whoever hears that one has been stopped may begin the next, which has to stay.</summary>
    public void Stop()
    {
        IRun[] stopped = [.. underWay];
        underWay.Clear();
        CountAgain();
        foreach (IRun run in stopped)
        {
            run.Stop();
        }
    }

    /// <summary>
    /// One run for all who wait for it: it begins with the first of them, and ends when the last has left. It answers once: with the
    /// first value of its work, or with <paramref name="stopped"/> when it is stopped.
    /// </summary>
    /// <param name="isAlone">It stops all others when it begins.</param>
    public Observable<T> Run<T>(Func<Observable<T>> work, Func<T> stopped, bool isAlone = false) => new SharedRun<T>(this, work, stopped, isAlone);

    private void CountAgain()
    {
        count.Value = underWay.Count;
        isAnyOn.Value = underWay.Count > 0;
    }

    /// <summary>
    /// Whoever strolls about makes some with each turn, so it is a stream of its own: composed of others it would leave five times the
    /// garbage.
    /// </summary>
    private sealed class SharedRun<T>(Runs runs, Func<Observable<T>> work, Func<T> stopped, bool isAlone) : Observable<T>, IRun
    {
        private readonly List<Observer<T>> listeners = new(1);
        private Worker? worker;
        private Result? end;

        public void Stop()
        {
            if (end == null)
            {
                Answer(stopped());
            }
        }

        protected override IDisposable SubscribeCore(Observer<T> observer)
        {
            if (end is { } result)
            {
                observer.OnCompleted(result);
                return Disposable.Empty;
            }

            listeners.Add(observer);
            if (listeners.Count == 1)
            {
                Begin();
            }

            return new Listening(this, observer);
        }

        private void Begin()
        {
            if (isAlone)
            {
                runs.Stop();
            }

            runs.underWay.Add(this);
            runs.CountAgain();
            worker = new Worker(this);
            work().Subscribe(worker);
        }

        private void Answer(T value)
        {
            if (TryEnd(Result.Success))
            {
                foreach (Observer<T> listener in listeners)
                {
                    listener.OnNext(value);
                }

                TellEnd();
            }
        }

        private void Complete(Result result)
        {
            if (TryEnd(result))
            {
                TellEnd();
            }
        }

        /// <summary>It is over before anybody hears of it, and from now on nobody is added to the listeners or taken away.</summary>
        private bool TryEnd(Result result)
        {
            if (end != null)
            {
                return false;
            }

            end = result;
            StepBack();
            return true;
        }

        private void TellEnd()
        {
            foreach (Observer<T> listener in listeners)
            {
                listener.OnCompleted(end!.Value);
            }

            worker?.Dispose();
        }

        private void Leave(Observer<T> listener)
        {
            if (end == null && listeners.Remove(listener) && listeners.Count == 0)
            {
                StepBack();
                worker?.Dispose();
            }
        }

        private void StepBack()
        {
            if (runs.underWay.Remove(this))
            {
                runs.CountAgain();
            }
        }

        private sealed class Listening(SharedRun<T> run, Observer<T> listener) : IDisposable
        {
            public void Dispose() => run.Leave(listener);
        }

        private sealed class Worker(SharedRun<T> run) : Observer<T>
        {
            protected override void OnNextCore(T value) => run.Answer(value);

            protected override void OnErrorResumeCore(Exception error) => run.listeners.ToList().ForEach(listener => listener.OnErrorResume(error));

            protected override void OnCompletedCore(Result result) => run.Complete(result);
        }
    }
}
