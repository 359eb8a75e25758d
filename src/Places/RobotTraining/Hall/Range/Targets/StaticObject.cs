using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Stops whatever flies against it, and stays. It has to be among the entities that the range begins with.</summary>
public sealed class StaticObject : Component, IShootableEntity
{
    /// <summary>Nobody touches them.</summary>
    [Required] public List<TargetDataMapping> targetDataMappings = [];

    private readonly ShootableParts parts = new();

    public Observable<IShootableTarget> Targeted => Observable.Never<IShootableTarget>();

    public ReadOnlyObservableList<IShootableTarget> Targets => parts.All;

    public Observable<IShootableEntity> Despawned => Observable.Never<IShootableEntity>();

    protected override void OnWake()
    {
        var factory = new ShootableTargetFactory();
        targetDataMappings.ForEach(mapping => parts.Add(factory.Create(mapping.collider!, mapping.target!)));
    }
}
