using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Something to throw at, which a tap calls for. It is listed with the scene's <see cref="ITargetService"/>, so that those who throw need
/// not know it. A target that is always there is rather a <see cref="Projectiles.IProjectileTarget"/>.
/// </summary>
public interface ITarget
{
    Observable<Unit> WasClicked { get; }

    /// <summary>Where it is in the world.</summary>
    Vector3 ReferencePoint { get; }

    /// <summary>What has to be hit.</summary>
    Collider MyCollider { get; }

    bool IsDestroyed();
}

/// <summary>All targets that a scene has at the moment.</summary>
public interface ITargetService
{
    void Register(ITarget target);

    void Remove(ITarget target);

    ReadOnlyObservableList<ITarget> Targets { get; }

    /// <summary>Those that are there, then each one that comes.</summary>
    Observable<ITarget> GetTargetStream();
}

public sealed class MonoTargetService : Component, ITargetService, IInstaller
{
    private readonly ObservableList<ITarget> collection = new();

    public ReadOnlyObservableList<ITarget> Targets => collection;

    public void Install(Container container) => container.Bind<ITargetService>(this);

    public void Register(ITarget target) => collection.Add(target);

    public void Remove(ITarget target) => collection.Remove(target);

    public Observable<ITarget> GetTargetStream() => collection.Each;
}
