using Quillory.Inputs;
using R3;

namespace Bravonauts.Menus;

/// <summary>Somebody whom the way back can concern.</summary>
public interface IBackListener
{
    /// <summary>The highest is asked first.</summary>
    int Priority { get; }

    /// <summary>False hands the key on to the next one.</summary>
    bool Trigger();
}

public interface IBackService
{
    void Register(IBackListener listener);

    void Remove(IBackListener listener);
}

/// <summary>
/// Escape in a scene: goes to the topmost button that stands for the way back. Whoever listens to
/// <see cref="IHardwareButtonService"/>, such as the parental gate, comes first.
/// </summary>
public sealed class BackService : Component, IBackService, IInstaller
{
    private readonly List<IBackListener> listeners = [];

    public void Install(Container container) => container.Bind<IBackService>(this);

    public void Register(IBackListener listener) => listeners.Add(listener);

    public void Remove(IBackListener listener) => listeners.Remove(listener);

    protected override void OnWake() => HardwareButtonService.Instance.Unclaimed.Subscribe(_ => GoBack()).AddTo(this);

    private void GoBack()
    {
        // A copy, since an answer may bring or take listeners.
        foreach (IBackListener listener in listeners.OrderByDescending(static listener => listener.Priority).ToArray())
        {
            if (listener.Trigger())
            {
                return;
            }
        }
    }
}
