using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Projectiles;

/// <summary>Something a hero can fire at.</summary>
public interface IProjectileTarget
{
    /// <summary>Where projectiles fly to. Read again whenever it matters.</summary>
    Vector3 Position { get; }

    /// <summary>A projectile has arrived.</summary>
    void Hit();

    void CouldNotFireAt();

    /// <summary>Asks for a shot at itself.</summary>
    void FireAtTarget();
}

/// <summary>Lets somebody throw at a target.</summary>
public interface IProjectileController
{
    /// <summary>The nearest one who may throws.</summary>
    void FireAtTarget(IProjectileTarget target);

    void FireAtTarget(IProjectileTarget target, IActor actor);
}
