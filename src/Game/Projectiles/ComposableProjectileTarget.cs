/*
 * Passes a request for a shot on to the injected controller and turns the hit that comes back into
 * a designer event.
 */
using System.Numerics;

namespace Bravonauts.Projectiles;

/// <summary>Makes anything a target; the scene says what a hit does.</summary>
public sealed class ComposableProjectileTarget : Component, IProjectileTarget
{
    public Transform? optionalTargetPosition;
    public DesignerEvent onHit = new();

    [Inject]
    private readonly IProjectileController projectileController = null!;

    public Vector3 Position => (optionalTargetPosition.OrNull() ?? Transform).Position;

    public void FireAtTarget() => projectileController.FireAtTarget(this);

    public void Hit()
    {
        // A projectile may land after this was switched off; then the scene hears nothing.
        if (IsOn)
        {
            onHit.Raise();
        }
    }

    public void CouldNotFireAt()
    {
    }
}
