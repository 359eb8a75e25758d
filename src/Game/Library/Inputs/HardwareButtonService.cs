using Quillory.Core;
using R3;

namespace Quillory.Inputs;

public interface IHardwareButtonListener
{
    void BackButton();
}

public interface IHardwareButtonService
{
    void PushListener(IHardwareButtonListener listener);

    void PopListener(IHardwareButtonListener listener);

    void ClearListeners();
}

/// <summary>The way back: Escape on a keyboard. Only the newest listener hears it.</summary>
public sealed class HardwareButtonService : Singleton<HardwareButtonService>, IHardwareButtonService
{
    private readonly Stack<IHardwareButtonListener> listeners = new();
    private readonly Subject<Unit> unclaimed = new();

    /// <summary>It was pressed while nobody listened.</summary>
    public Observable<Unit> Unclaimed => unclaimed;

    public void PushListener(IHardwareButtonListener listener) => listeners.Push(listener);

    /// <exception cref="InvalidOperationException">It was not the newest one, which then is gone anyway; or there was none.</exception>
    public void PopListener(IHardwareButtonListener listener)
    {
        if (!listeners.TryPop(out IHardwareButtonListener? top))
        {
            throw new InvalidOperationException("HardwareButtonService::PopListener - No listeners reside in the stack.");
        }

        if (top != listener)
        {
            throw new InvalidOperationException(
                $"HardwareButtonService::PopListener - The top listener ('{top}') is not the same parameter object ('{listener}'), "
                + $"Stack view: {string.Concat(listeners.Select(static left => $"{left}-"))}");
        }
    }

    public void ClearListeners() => listeners.Clear();

    protected override void OnUpdate()
    {
        if (!Stage.Get<Keyboard>().WentDown(Key.Escape))
        {
            return;
        }

        // Scenes may end before their listeners are through.
        IHardwareButtonListener? top;
        while (listeners.TryPeek(out top) && !top.Exists())
        {
            listeners.Pop();
        }

        if (top == null)
        {
            unclaimed.OnNext(Unit.Default);
        }
        else
        {
            top.BackButton();
        }
    }
}
