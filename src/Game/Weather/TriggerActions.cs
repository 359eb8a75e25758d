using System.Numerics;
using Bravonauts.Casting;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Weather;

/// <summary>
/// What a <see cref="BreakableSnowBuildup"/> waits for: a tap, a visitor, a look away. Everything else takes a
/// <see cref="Triggers.ITrigger"/>.
/// </summary>
public interface ITriggerAction
{
    void AssignToTrigger(Action action);

    /// <summary>The first one that does the same.</summary>
    void RemoveFromTrigger(Action action);
}

/// <summary>A place that may change.</summary>
public interface ITargetProvider
{
    Vector3 Value { get; }
}

public sealed class TransformTargetPovider : Component, ITargetProvider
{
    /// <summary>In place of the component's own object.</summary>
    public Transform? optionalOverride;

    public Vector3 Value => (optionalOverride ?? Transform).Position;
}

public abstract class TriggerAction : Component, ITriggerAction
{
    private Action? listeners;

    public void AssignToTrigger(Action action) => listeners += action;

    public void RemoveFromTrigger(Action action) => listeners -= action;

    protected void Fire() => listeners?.Invoke();
}

/// <summary>Fires when a thing is tapped.</summary>
public sealed class TapTriggerAction : TriggerAction
{
    [Required] public SceneObject? touchObject;

    protected override void OnStart() => touchObject!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Fire()).AddTo(this);
}

/// <summary>Fires when something that glides on ice comes into the volume beside it.</summary>
public sealed class IcePhysicsBodyTrigger : TriggerAction, ITriggerListener
{
    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.Get<IcePhysicsBody>() != null)
        {
            Fire();
        }
    }
}

/// <summary>Fires when a watched point leaves the picture.</summary>
public sealed class OffscreenTriggerAction : TriggerAction
{
    /// <summary>Seconds between two looks.</summary>
    public float checkInterval = 0.5f;

    /// <summary>In place of the component's own object.</summary>
    public Transform? targetPosition;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => Every.Seconds(checkInterval)
        .Select(_ => !mainCamera.Sees((targetPosition ?? Transform).Position))
        .DistinctUntilChanged()
        .Where(static isOutside => isOutside)
        .Subscribe(_ => Fire()).AddTo(this);
}

/// <summary>Fires for each actor that a source gives, once until the source has lost it again.</summary>
public sealed class ActorSourceTrigger : TriggerAction
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;

    private readonly HashSet<IActor> present = [];

    protected override void OnStart()
    {
        IActorSource source = actorSourceObject!.Get<IActorSource>()!;
        source.Actors.Where(present.Add).Subscribe(_ => Fire()).AddTo(this);
        source.LostActor.Subscribe(actor => present.Remove(actor)).AddTo(this);
    }
}
