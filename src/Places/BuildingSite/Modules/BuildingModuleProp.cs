using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A module as hands see it. It speaks for the whole stack.</summary>
internal sealed class BuildingModuleProp(BuildingModule buildingModule, PropType? type, PropSlotSize? slotSize,
    ITouchInputComponent touchInputComponent) : IProp
{
    private readonly TraitCache traits = new();
    private readonly Subject<Unit> destroyed = new();
    private bool isGone;

    public PropType? PropType => type;

    public PropSlotSize? PropSlotSize => slotSize;

    public Observable<Unit> Destroyed => destroyed;

    /// <summary>The module follows the finger by itself.</summary>
    public bool CanBeDragged => false;

    public T? GetPropComponent<T>() where T : class, IPropComponent =>
        !buildingModule.Exists() ? null : touchInputComponent as T ?? buildingModule.GetTopParent().SceneObject.Get<T>();

    public T? GetPropBehaviour<T>() where T : class, IPropBehaviour => null;

    public T? GetPropSystem<T, K>() where T : class, IPropSystem<K> => null;

    public void AddTrait(ITrait trait) => traits.AddTrait(trait);

    public bool RemoveTrait(ITrait trait) => traits.RemoveTrait(trait);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => traits.GetTrait(trait);

    /// <summary>Its module ends with it, and it with its module: only the first time counts.</summary>
    public void DestroyIt()
    {
        if (!isGone)
        {
            isGone = true;
            traits.Traits.Clear();
            destroyed.OnNext(Unit.Default);
        }
    }
}

/// <summary>Leads from a prop back to its module.</summary>
public sealed class PropBuildingModuleComponent : Component, IPropComponent
{
    public BuildingModule? buildingModule;

    protected override void OnWake() => buildingModule ??= Get<BuildingModule>();
}
