using R3;

namespace Bravonauts.SceneServices;

/// <summary>A condition that can be watched.</summary>
public interface IReactiveConditional
{
    ReadOnlyObservableValue<bool> IsMet { get; }
}

public static class ReactiveConditionalExtensions
{
    /// <summary>Emits at once if the condition is met, and whenever it comes to be.</summary>
    public static Observable<bool> WhereTrue(this IReactiveConditional condition) => condition.IsMet.Where(isMet => isMet);

    public static Observable<bool> WhereFalse(this IReactiveConditional condition) => condition.IsMet.Where(isMet => !isMet);
}
