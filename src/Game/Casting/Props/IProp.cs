using R3;

namespace Bravonauts.Casting;

public sealed class PropType : DataAsset;

/// <summary>How many hands a prop needs.</summary>
public sealed class PropSlotSize : DataAsset;

/// <summary>A thing that can be held but does nothing by itself: a pizza, a boulder, a balloon.</summary>
public interface IProp : ITraited
{
    PropType? PropType { get; }

    PropSlotSize? PropSlotSize { get; }

    Observable<Unit> Destroyed { get; }

    bool CanBeDragged { get; }

    T? GetPropComponent<T>() where T : class, IPropComponent;

    T? GetPropBehaviour<T>() where T : class, IPropBehaviour;

    /// <summary>The prop's system that takes data of kind <typeparamref name="K"/>.</summary>
    T? GetPropSystem<T, K>() where T : class, IPropSystem<K>;

    void DestroyIt();
}

public interface IPropBehaviour
{
    ReadOnlyObservableValue<bool> IsActive { get; }

    void Stop();
}

/// <summary>Switches the behaviours with which a prop follows a finger or lies about.</summary>
public interface IPropBehaviourActivator : IPropComponent
{
    void ActivateDragBehaviours(bool activate);

    void ActivateIdleBehaviours(bool activate);
}

/// <summary>Takes a prop over completely for a while, as a throw does.</summary>
public interface ISimplePropSystem
{
    void Deactivate();
}

public interface IPropSystem<in T> : ISimplePropSystem
{
    void Activate(IProp prop, T data);
}

/// <summary>Whoever holds props.</summary>
public interface IPropOwner
{
    /// <summary>Asked when someone else wants the prop. Saying yes means that the own hold has ended already.</summary>
    HoldPropResponse RequestProp(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent);

    IActivity? GetOwningActivity();
}

/// <summary>Decides which actors may take a prop at all.</summary>
public interface IPropParent
{
    bool CanActorHoldProp(IProp prop, IActor actor);
}

public readonly record struct HoldPropResponse(bool Result, IProp Prop);

/// <summary>The record of who holds each prop of a scene.</summary>
public interface IPropService
{
    ReadOnlyObservableList<IProp> AllProps { get; }

    void RegisterNewProp(IProp newProp, IPropParent? parent);

    IPropParent GetPropParent(IProp prop);

    bool IsOwner(IProp requestProp, IPropOwner activity);

    void Free(IProp prop, IPropOwner activity);

    /// <summary>Takes the prop out of everybody's hands for a system that runs it.</summary>
    void PrepareForSystem(IProp prop);

    IPropOwner GetPropOwner(IProp prop);

    HoldPropResponse TryNewOwner(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent);
}
