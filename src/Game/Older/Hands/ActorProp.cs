using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// A thing of the cast, for the few signatures that want a prop. Hands, stalls and fingers know only actors: so every thing is one,
/// and this is no more than another view of it.
/// </summary>
public sealed class ActorProp : Component, IProp
{
    public PropType? propType;
    public PropSlotSize? propSlotSize;

    public IActor Actor => field ??= Get<IActor>()!;

    public PropType? PropType => propType;

    public PropSlotSize? PropSlotSize => propSlotSize;

    public Observable<Unit> Destroyed => Actor.Destroyed;

    public bool CanBeDragged => true;

    public T? GetPropComponent<T>() where T : class, IPropComponent => Get<T>();

    public T? GetPropBehaviour<T>() where T : class, IPropBehaviour => Get<T>();

    public T? GetPropSystem<T, K>() where T : class, IPropSystem<K> => Get<T>();

    public void AddTrait(ITrait trait) => Actor.AddTrait(trait);

    public bool RemoveTrait(ITrait trait) => Actor.RemoveTrait(trait);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => Actor.GetTrait(trait);

    public void DestroyIt() => Actor.DestroyIt();
}
