/*
 * Supplies the parts that shots aim at: a bare point, a part with a collider, and one that can
 * also be pressed. ShootablePart holds the alive state and the hit signal, while its subclasses
 * add position, collider, picking and showing. A hit only emits on TargetHit; the part stays alive
 * until Deactivate is called.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Shooting;

/// <summary>What parts have in common. What a hit means is decided by the entity that owns them.</summary>
public abstract class ShootablePart : IShootableTarget
{
    private readonly Subject<Unit> targetHit = new();
    /// <summary>
    /// Starts true, so a part counts as alive even before the first Activate.
    /// </summary>
    private readonly ObservableValue<bool> isAlive = new(true);

    public virtual Collider? Collider => null;

    public abstract Vector3 Position { get; }

    public virtual Observable<IShootableTarget> Targeted => Observable.Never<IShootableTarget>();

    public Observable<Unit> TargetHit => targetHit;

    public ReadOnlyObservableValue<bool> IsAlive => isAlive;

    public void HitTarget() => targetHit.OnNext(Unit.Default);

    public void Activate() => Switch(true);

    public void Deactivate() => Switch(false);

    protected virtual void Show(bool isShown)
    {
    }

    private void Switch(bool isOn)
    {
        // The object is switched before the value changes, so whoever reacts to IsAlive finds it
        // already shown or hidden.
        Show(isOn);
        isAlive.Value = isOn;
    }
}

/// <summary>Can be hit, but not picked.</summary>
public class StaticTarget(Collider collider, Transform transform) : ShootablePart
{
    public override Collider Collider => collider;

    /// <summary>
    /// Read from the transform at each call, so projectiles follow a part that moves.
    /// </summary>
    public override Vector3 Position => transform.Position;

    protected override void Show(bool isShown) => transform.SceneObject.SetActive(isShown);
}

/// <summary>A press picks it, whether it is alive or not.</summary>
public sealed class ShootableTarget : StaticTarget
{
    /// <summary>
    /// Share lets all subscribers use one subscription to the presses, each of which is turned into
    /// this part.
    /// </summary>
    public ShootableTarget(Collider collider, Transform transform, ITouchInputComponent touchInputComponent)
        : base(collider, transform) =>
        Targeted = touchInputComponent.OnPointerDown.Select(_ => (IShootableTarget)this).Share();

    public override Observable<IShootableTarget> Targeted { get; }
}

/// <summary>A mere point to aim at, where something has been.</summary>
public sealed class EmptyDummyTarget(Vector3 position) : ShootablePart
{
    public override Vector3 Position => position;
}

public sealed class ShootableTargetFactory
{
    public IShootableTarget Create(Collider collider, Transform transform, ITouchInputComponent touchInputComponent) =>
        new ShootableTarget(collider, transform, touchInputComponent);

    /// <summary>
    /// Without touch input the part keeps the base's Targeted, which never emits.
    /// </summary>
    public IShootableTarget Create(Collider collider, Transform transform) => new StaticTarget(collider, transform);

    public IShootableTarget Create(Vector3 position) => new EmptyDummyTarget(position);
}
