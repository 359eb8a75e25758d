using Bravonauts.Casting;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Steps;

/// <summary>One step after the other. Each begins when the one before it is done.</summary>
public sealed class SequenceAction : Component, IAction
{
    /// <summary>Each carries an <see cref="IAction"/>.</summary>
    public List<SceneObject> actionObjects = [];

    public Observable<Unit> ActionStream() =>
        Observable.Concat(actionObjects.Select(static step => Cold.Defer(() => step.Get<IAction>()!.ActionStream()))).WhenEnded();
}

/// <summary>All steps at once. It is done when the last one is.</summary>
public sealed class SimultaneousAction : Component, IAction
{
    /// <inheritdoc cref="SequenceAction.actionObjects"/>
    public List<SceneObject> actionObjects = [];

    public Observable<Unit> ActionStream() => Join.AllEnded(actionObjects.Select(static step => step.Get<IAction>()!.ActionStream()).ToArray());
}

/// <summary>One step after the other with the same actor.</summary>
public sealed class SequenceActorAction : Component, IActorActionActivityComponent
{
    /// <summary>Each carries an <see cref="IActorActionActivityComponent"/>.</summary>
    public List<SceneObject> actionObjects = [];

    public Observable<Unit> DoAction(IActor actor) =>
        Observable.Concat(actionObjects.Select(step => Cold.Defer(() => step.Get<IActorActionActivityComponent>()!.DoAction(actor)))).WhenEnded();
}

/// <summary>All steps at once with the same actor.</summary>
public sealed class SimultaneousActorAction : Component, IActorActionActivityComponent
{
    /// <inheritdoc cref="SequenceActorAction.actionObjects"/>
    public List<SceneObject> actionObjects = [];

    public Observable<Unit> DoAction(IActor actor) =>
        Join.AllEnded(actionObjects.Select(step => step.Get<IActorActionActivityComponent>()!.DoAction(actor)).ToArray());
}
