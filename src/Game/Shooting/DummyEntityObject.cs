using R3;

namespace Bravonauts.Shooting;

/// <summary>Stands in for an entity that left the game before it could be shot at: the shot then flies past where it was.</summary>
public sealed class DummyEntityObject : IShootableEntity
{
    /// <param name="despawned">Emits when the shot may know that nobody is there.</param>
    public DummyEntityObject(Observable<Unit> despawned, IAsteroidActivityLaserService projectileOwner)
    {
        Despawned = despawned.Select(_ => (IShootableEntity)this).Share();
        projectileOwner.RegisterShootableEntity(this);
    }

    public Observable<IShootableTarget> Targeted { get; } = Observable.Never<IShootableTarget>();

    public ReadOnlyObservableList<IShootableTarget> Targets { get; } = new ObservableList<IShootableTarget>();

    public Observable<IShootableEntity> Despawned { get; }
}
