using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Triggers;

/// <summary>Something that fires now and then.</summary>
public interface ITrigger
{
    Observable<Unit> Triggered { get; }
}

public interface ITrigger<T>
{
    Observable<T> Triggered { get; }
}

public static class TriggerExtensions
{
    /// <summary>Each firing of any of the triggers that these objects carry.</summary>
    public static Observable<Unit> AnyTriggered(this IEnumerable<SceneObject> carriers) =>
        Observable.Merge(carriers.Select(carrier => carrier.Get<ITrigger>()!.Triggered));
}

/// <summary>A step that answers once when it is done.</summary>
public interface IAction
{
    Observable<Unit> ActionStream();
}

/// <summary>Lets a trigger speak over a named stream.</summary>
public sealed class TriggerToScriptableStreamEventMapper : Component
{
    /// <summary>Carries the trigger.</summary>
    [Required] public SceneObject? triggerObject;
    [Required] public UnitScriptableStreamEvent? streamEvent;

    protected override void OnStart() => triggerObject!.Get<ITrigger>()?.Triggered.Subscribe(streamEvent!.Emit).AddTo(this);
}
