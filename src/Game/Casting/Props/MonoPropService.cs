/*
 * Keeps the list of props with the parent and the present owner of each. Props enter through
 * startingProps or RegisterNewProp, and Join makes sure that their end clears them from all three
 * collections. Ownership then moves in three ways: TryNewOwner asks the present owner first, Free
 * returns the prop to basePropOwner, and PrepareForSystem writes nullPropOwner without asking.
 */
using R3;

namespace Bravonauts.Casting;

public sealed class MonoPropService : Component, IPropService, IInstaller
{
    public List<MonoProp> startingProps = [];

    /// <summary>Every free prop returns to it.</summary>
    [Required] public IdlePropOwner? basePropOwner;

    /// <summary>Holds props that a system runs.</summary>
    public NullPropOwner? nullPropOwner;

    private readonly ObservableList<IProp> allProps = new();
    private readonly Dictionary<IProp, IPropParent> propToParent = [];
    /// <summary>
    /// A missing entry means that nobody has been recorded yet. An entry may also hold null, since
    /// nullPropOwner is optional; GetPropOwner answers with basePropOwner in both cases.
    /// </summary>
    private readonly Dictionary<IProp, IPropOwner?> propsOwnership = [];
    private readonly NullPropParent nullPropParent = new();

    public ReadOnlyObservableList<IProp> AllProps => allProps;

    public void Install(Container container) => container.Bind<IPropService>(this);

    public void RegisterNewProp(IProp newProp, IPropParent? parent)
    {
        // The parent is recorded before Join, so whoever reacts to the new entry in AllProps can
        // already ask for it.
        propToParent[newProp] = parent ?? nullPropParent;
        Join(newProp);
        HandToBase(newProp);
    }

    public IPropParent GetPropParent(IProp prop) => propToParent.GetValueOrDefault(prop, nullPropParent);

    public bool IsOwner(IProp requestProp, IPropOwner activity) =>
        propsOwnership.TryGetValue(requestProp, out IPropOwner? owner) && owner == activity;

    public void Free(IProp prop, IPropOwner activity)
    {
        // A caller that no longer holds the prop changes nothing, so a late Free cannot take it
        // from the next owner.
        if (IsOwner(prop, activity))
        {
            HandToBase(prop);
        }
    }

    public void PrepareForSystem(IProp prop) => propsOwnership[prop] = nullPropOwner;

    public IPropOwner GetPropOwner(IProp prop) => propsOwnership.GetValueOrDefault(prop) ?? basePropOwner!;

    public HoldPropResponse TryNewOwner(IProp prop, ISnapPeg? snapPeg, IPropOwner newOwner, bool urgent)
    {
        if (!propsOwnership.TryGetValue(prop, out IPropOwner? owner))
        {
            propsOwnership.Add(prop, newOwner);
            return new HoldPropResponse(true, prop);
        }

        // An owner that no longer exists cannot be asked. This call is refused but clears the
        // entry, so the next call finds none and succeeds.
        if (!owner.Exists())
        {
            propsOwnership.Remove(prop);
            return new HoldPropResponse(false, prop);
        }

        // The present owner ends its hold inside RequestProp, while the record still names it. The
        // new owner is written only after a yes.
        HoldPropResponse response = owner.RequestProp(prop, snapPeg, newOwner, urgent);
        if (response.Result)
        {
            propsOwnership[prop] = newOwner;
        }

        return response;
    }

    protected override void OnWake()
    {
        foreach (MonoProp prop in startingProps)
        {
            if (prop.SceneObject.ActiveInHierarchy)
            {
                Join(prop);
            }
        }
    }

    protected override void OnStart()
    {
        // Props joined in OnWake get their parent and owner only here. Both checks keep what was
        // recorded in the meantime, so a prop that already has an owner is not taken away again.
        foreach (IProp prop in allProps)
        {
            propToParent.TryAdd(prop, nullPropParent);
            if (!propsOwnership.ContainsKey(prop))
            {
                HandToBase(prop);
            }
        }
    }

    private void Join(IProp prop)
    {
        // A prop registered twice must not be listed or watched twice. After Forget it can join
        // again, with a new watch for its end.
        if (!allProps.Contains(prop))
        {
            prop.Destroyed.Take(1).Subscribe(_ => Forget(prop)).AddTo(this);
            allProps.Add(prop);
        }
    }

    private void HandToBase(IProp prop)
    {
        // The record changes at once, but the prop rests only at the end of the frame. An owner
        // that asks before then cancels the rest through the base owner's RequestProp.
        propsOwnership[prop] = basePropOwner;
        basePropOwner!.HandleOrphanedProp(prop);
    }

    private void Forget(IProp prop)
    {
        allProps.Remove(prop);
        propToParent.Remove(prop);
        propsOwnership.Remove(prop);
    }

    private sealed class NullPropParent : IPropParent
    {
        public bool CanActorHoldProp(IProp prop, IActor actor) => true;
    }
}

public static class IPropServiceExtensions
{
    /// <summary>The registered props, then those that come later.</summary>
    public static Observable<IProp> PropsStream(this IPropService propService) => propService.AllProps.Each;

    /// <summary>
    /// The component is looked up when the prop arrives in the stream. With allNonNull, props
    /// without it are dropped, so the subscriber may rely on it; otherwise they come with null.
    /// </summary>
    public static Observable<(IProp Prop, T? Component)> PropsWithComponent<T>(this IPropService propService, bool allNonNull)
        where T : class, IPropComponent =>
        propService.PropsStream().Select(prop => (Prop: prop, Component: prop.GetPropComponent<T>()))
            .Where(pair => !allNonNull || pair.Component != null);
}
