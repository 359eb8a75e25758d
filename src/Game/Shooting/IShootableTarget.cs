using System.Numerics;
using R3;

namespace Bravonauts.Shooting;

/// <summary>One part of something that can be shot at.</summary>
public interface IShootableTarget
{
    /// <summary>What a projectile has to meet. Who has none is aimed at and never hit.</summary>
    Collider? Collider { get; }

    /// <summary>Where projectiles fly to. Read again at each of their steps.</summary>
    Vector3 Position { get; }

    /// <summary>The child has picked this part.</summary>
    Observable<IShootableTarget> Targeted { get; }

    Observable<Unit> TargetHit { get; }

    ReadOnlyObservableValue<bool> IsAlive { get; }

    /// <summary>A projectile has arrived.</summary>
    void HitTarget();

    /// <summary>Hides the part: it can't be hit any more.</summary>
    void Deactivate();

    void Activate();
}

/// <summary>Something made of parts that can be shot at.</summary>
public interface IShootableEntity
{
    /// <summary>The part that the child has picked.</summary>
    Observable<IShootableTarget> Targeted { get; }

    /// <summary>When one part is gone, projectiles turn to the first that is left.</summary>
    ReadOnlyObservableList<IShootableTarget> Targets { get; }

    /// <summary>Emits the entity itself each time it leaves the game.</summary>
    Observable<IShootableEntity> Despawned { get; }
}

/// <summary>Owns the projectiles of a scene. Only who is registered can be shot at; each is forgotten when it leaves the game.</summary>
public interface IAsteroidActivityLaserService
{
    /// <summary>To be called each time the entity comes into the game.</summary>
    void RegisterShootableEntity(IShootableEntity entity);
}
