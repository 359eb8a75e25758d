using R3;

namespace Bravonauts.Casting;

public sealed class MonoProp : Component, IProp
{
    /// <summary>Whether <see cref="DestroyIt"/> ends the object too, and not only the prop.</summary>
    public bool destroyOnDestroy = true;
    public bool canBeDragged = true;
    public PropType? propType;
    public PropSlotSize? propSlotSize;

    private readonly Subject<Unit> destroyed = new();
    private readonly TraitCache traits = new();
    private bool hasEnded;

    public PropType? PropType => propType;

    public PropSlotSize? PropSlotSize => propSlotSize;

    /// <summary>Emits at every end: a prop whose object stays can be registered again and end again.</summary>
    public Observable<Unit> Destroyed => destroyed;

    public bool CanBeDragged => canBeDragged;

    public T? GetPropComponent<T>() where T : class, IPropComponent => SceneObject.Get<T>();

    public T? GetPropBehaviour<T>() where T : class, IPropBehaviour => SceneObject.Get<T>();

    public T? GetPropSystem<T, K>() where T : class, IPropSystem<K> => SceneObject.Get<T>();

    public void AddTrait(ITrait trait) => traits.AddTrait(trait);

    public bool RemoveTrait(ITrait trait) => traits.RemoveTrait(trait);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => traits.GetTrait(trait);

    public void DestroyIt()
    {
        hasEnded = destroyOnDestroy;
        destroyed.OnNext(Unit.Default);
        if (destroyOnDestroy)
        {
            SceneObject.Destroy();
        }
    }

    /// <summary>It may end with whoever held it.</summary>
    protected override void OnDestroy()
    {
        if (!hasEnded)
        {
            destroyed.OnNext(Unit.Default);
        }
    }
}
