using R3;

namespace Engine;

/// <summary>
/// Hears one stream on behalf of another's listener: errors and the end go on to that, values as the derived class says. For streams that are
/// made so often that they are written by hand: composed of operators they would leave several times the garbage.
/// </summary>
public abstract class Relay<TFrom, TTo>(Observer<TTo> listener) : Observer<TFrom>
{
    protected Observer<TTo> Listener => listener;

    protected sealed override void OnErrorResumeCore(Exception error) => listener.OnErrorResume(error);

    protected sealed override void OnCompletedCore(Result result) => listener.OnCompleted(result);
}

/// <summary>Passes everything on. What it owns ends with it.</summary>
internal sealed class Relay<T>(Observer<T> listener) : Relay<T, T>(listener)
{
    private IDisposable? owned;

    /// <summary>It may be over before this is known.</summary>
    public void Own(IDisposable work)
    {
        owned = work;
        if (IsDisposed)
        {
            work.Dispose();
        }
    }

    protected override void OnNextCore(T value) => Listener.OnNext(value);

    protected override void DisposeCore() => owned?.Dispose();
}
