using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>A target for as long as it exists. It needs a collider and a touch input beside it.</summary>
public sealed class MonoTarget : Component, ITarget
{
    /// <summary>Where it is to be hit, as the object itself sees it.</summary>
    public Vector3 middle;

    [Inject]
    private readonly ITargetService targetService = null!;

    public Observable<Unit> WasClicked => field ??= Get<ITouchInputComponent>()!.OnPointerClick.AsUnitObservable().Until(SceneObject.WhenDestroyed);

    public Vector3 ReferencePoint => Transform.ToWorldPoint(middle);

    public Collider MyCollider => field.Exists() ? field : field = Get<Collider>()!;

    bool ITarget.IsDestroyed() => IsDestroyed;

    protected override void OnWake() => targetService.Register(this);

    protected override void OnDestroy() => targetService.Remove(this);
}
