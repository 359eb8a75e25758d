using R3;

namespace Engine;

public static class TweenStreams
{
    /// <summary>
    /// The tween as a stream of one value, which comes at its end. The tween is held from this call until somebody
    /// subscribes, and killed where it stands when the subscription ends before it does.
    /// </summary>
    /// <param name="emitOnKill">Whether the value also comes when something else kills the tween.</param>
    public static Observable<Tween> ToObservable(this Tween tween, bool emitOnKill = false)
    {
        tween.Pause();
        return Cold.Create<Tween>(observer => Watch(tween, emitOnKill, observer));
    }

    private static IDisposable Watch(Tween tween, bool emitOnKill, Observer<Tween> observer)
    {
        if (tween.IsCompleted)
        {
            observer.OnCompleted(Result.Failure(new InvalidOperationException("Can't transform a completed tween in a observable")));
            return Disposable.Empty;
        }

        if (!tween.IsAlive)
        {
            Finish();
            return Disposable.Empty;
        }

        tween.OnComplete(() =>
        {
            observer.OnNext(tween);
            observer.OnCompleted();
        });
        tween.OnKill(Finish);
        tween.Play();
        return Disposable.Create(tween, static tween => tween.Kill());

        void Finish()
        {
            if (emitOnKill)
            {
                observer.OnNext(tween);
            }

            observer.OnCompleted();
        }
    }
}
