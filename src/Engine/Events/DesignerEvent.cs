using R3;

namespace Engine;

/// <summary>
/// An event whose answers are set by content: <c>door.onOpened.Call(lamp, l => l.Toggle())</c>. They run in order, at once when it is raised.
/// The operation must use nothing but what it is given: then a copied door calls the lamp of its own copy.
/// </summary>
public sealed class DesignerEvent : ICopyable<DesignerEvent>, ICallsContent
{
    private readonly DesignerEvent<Unit> calls;

    public DesignerEvent() => calls = new DesignerEvent<Unit>();

    private DesignerEvent(DesignerEvent<Unit> calls) => this.calls = calls;

    public IEnumerable<object> Targets => calls.Targets;

    public DesignerEvent Call<TTarget>(TTarget target, Action<TTarget> operation) where TTarget : class
    {
        calls.Call(target, operation);
        return this;
    }

    /// <summary>Also answers from code, after content's calls. Disposing ends it.</summary>
    public IDisposable Listen(Action listener) => calls.Listen(_ => listener());

    /// <summary>Takes away what code has added. Content's calls stay.</summary>
    public void RemoveAllListeners() => calls.RemoveAllListeners();

    public void Raise() => calls.Raise(default);

    DesignerEvent ICopyable<DesignerEvent>.CopyFor(CopyMap map) => new(((ICopyable<DesignerEvent<Unit>>)calls).CopyFor(map));
}
