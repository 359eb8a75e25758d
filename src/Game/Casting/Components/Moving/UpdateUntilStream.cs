using R3;

namespace Bravonauts.Casting;

/// <summary>Does something in every frame until a condition holds or somebody cancels it. The same one can be used again and again.</summary>
public sealed class UpdateUntilStream
{
    private Observable<bool> cancelled = Observable.Empty<bool>();
    private Func<bool> untilCondition = static () => false;
    private Action? onUpdate;

    public UpdateUntilStream Update(Action action)
    {
        onUpdate = action;
        return this;
    }

    public UpdateUntilStream Until(Func<bool> condition)
    {
        untilCondition = condition;
        return this;
    }

    public UpdateUntilStream Cancel(Observable<bool> cancelling)
    {
        cancelled = cancelling;
        return this;
    }

    /// <summary>From now on it does nothing but wait.</summary>
    public UpdateUntilStream Reset(Action? onReset = null)
    {
        onUpdate = null;
        onReset?.Invoke();
        return this;
    }

    /// <summary>Answers once: true when the condition holds, or what the cancelling stream says.</summary>
    public Observable<bool> Stream() => Every.Frame.Select(_ => Step()).Where(static isOver => isOver).Merge(cancelled).Take(1);

    private bool Step()
    {
        onUpdate?.Invoke();
        return untilCondition();
    }
}
