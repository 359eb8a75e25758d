using Bravonauts.Casting;
using R3;

namespace Bravonauts.Shooting;

/// <summary>A part that a finger can pick and a projectile can hit.</summary>
[Authored]
public sealed class TargetDataMapping
{
    /// <summary>Is hidden when the part is gone.</summary>
    public Transform? target;
    public Collider? collider;

    /// <summary>Carries the <see cref="ITouchInputComponent"/>.</summary>
    public SceneObject? touchInputObj;

    public IShootableTarget Make(ShootableTargetFactory factory) => factory.Create(collider!, target!, touchInputObj!.Get<ITouchInputComponent>()!);
}

/// <summary>The parts of something that comes into the game again and again.</summary>
public sealed class ShootableParts
{
    private readonly ObservableList<IShootableTarget> all = new();

    public ReadOnlyObservableList<IShootableTarget> All => all;

    /// <summary>Each part that the child picks.</summary>
    public Observable<IShootableTarget> Targeted => field ??= all.Each.SelectMany(static part => part.Targeted).Share();

    public void Add(IShootableTarget part) => all.Add(part);

    /// <summary>Shows all parts. The answer emits once, when none is left.</summary>
    public Observable<Unit> Revive()
    {
        foreach (IShootableTarget part in all)
        {
            part.Activate();
        }

        return Observable.Merge(all.Select(static part => part.IsAlive.Where(static isAlive => !isAlive)))
            .Skip(all.Count - 1).Take(1).AsUnitObservable();
    }
}
