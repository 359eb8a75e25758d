/*
 * Supplies the members that a tab lists, in titled groups. The static and scene providers ask the
 * attribute mapping and keep its answer once they have it; until then TryGetMembers returns false,
 * and a later call tries again. The scene provider keeps only descriptors and looks for the
 * components anew at each call. InstanceDataProvider needs no mapping: it gathers the members of
 * one given object and splits them into fields and methods.
 */
using System.Reflection;

namespace Quillory.DebugWindow;

/// <summary>What a tab shows.</summary>
public interface IDataProvider
{
    string Title { get; }
}

public interface IMemberCollectionProvider : IDataProvider
{
    /// <summary>
    /// False means that the members aren't known yet, which differs from true with no groups. The
    /// array is set in both cases.
    /// </summary>
    bool TryGetMembers(out IMemberCategoryGroup[] groups);
}

public interface IMemberCategoryGroup
{
    string Title { get; }

    IReadOnlyList<IMemberInstance> MemberInstances { get; }
}

public sealed record MemberGroup(string Title, IReadOnlyList<IMemberInstance> MemberInstances) : IMemberCategoryGroup;

/// <summary>Static members with a mark, by their types.</summary>
public abstract class StaticClassMemberProviderBase<TAttribute> : IMemberCollectionProvider where TAttribute : Attribute, IDebugInfo
{
    /// <summary>
    /// Null until the mapping was available; after that it is reused for the provider's lifetime.
    /// </summary>
    private IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>>? staticDebugMembers;

    public abstract string Title { get; }

    public bool TryGetMembers(out IMemberCategoryGroup[] groups)
    {
        if (staticDebugMembers == null && DebugServiceContainer.Instance.TryGetAttributeMapping(out IDebugAttributeMapping? mapping))
        {
            staticDebugMembers = mapping.GetStaticMembersForAttribute<TAttribute>(null);
        }

        // Types without members are left out, so no title stands above nothing. Without a mapping
        // the empty dictionary yields an empty array.
        groups = [.. (staticDebugMembers ?? new Dictionary<Type, IReadOnlyList<IMemberInstance>>())
            .Where(static entry => entry.Value.Count > 0)
            .Select(static entry => new MemberGroup(entry.Key.Name, entry.Value))];
        return staticDebugMembers != null;
    }
}

/// <summary>Members with a mark on whatever is in the scene now, by its components.</summary>
public abstract class SceneMemberProviderBase<TAttribute> : IMemberCollectionProvider where TAttribute : Attribute, IDebugInfo
{
    private IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>>? componentInstanceDescriptors;

    public abstract string Title { get; }

    public bool TryGetMembers(out IMemberCategoryGroup[] groups)
    {
        if (componentInstanceDescriptors == null && DebugServiceContainer.Instance.TryGetAttributeMapping(out IDebugAttributeMapping? mapping))
        {
            componentInstanceDescriptors = mapping.GetInstanceDescriptorsForAttribute<TAttribute>(typeof(Component));
        }

        // Grouping by scene object and flattening again puts the components of one object next to
        // each other, whatever order the search found them in.
        groups = componentInstanceDescriptors == null ? [] :
        [
            .. FindComponents().GroupBy(static component => component.SceneObject).SelectMany(static components => components).Select(Describe),
        ];
        return componentInstanceDescriptors != null;
    }

    /// <summary>
    /// Call only once componentInstanceDescriptors is set. Components match by their exact runtime
    /// type, the same key that Describe uses for its lookup.
    /// </summary>
    private IEnumerable<Component> FindComponents()
    {
        SceneSet scenes = Stage.Current.Scenes;
        // The active scene may also be the persistent one; without Distinct its components would
        // be listed twice.
        return new[] { scenes.Active, scenes.Persistent }.Distinct()
            .SelectMany(static scene => scene.FindAll<Component>(includeInactive: true))
            .Where(component => componentInstanceDescriptors!.ContainsKey(component.GetType()));
    }

    /// <summary>
    /// Binds each descriptor to this component. Create may give null, which OfType drops.
    /// </summary>
    private MemberGroup Describe(Component component) => new(
        $"{component.SceneObject.Name} [{component.GetType().Name}]",
        [.. componentInstanceDescriptors![component.GetType()]
            .Select(member => MemberInstanceUtilities.Create(member, component)).OfType<IMemberInstance>()]);
}

/// <summary>
/// The two static providers and the scene provider below differ from their bases only in attribute
/// and title.
/// </summary>
public sealed class AppDetailsMemberProvider : StaticClassMemberProviderBase<AppInfoAttribute>
{
    public override string Title => "App Info";
}

public sealed class StaticDebugMemberProvider : StaticClassMemberProviderBase<ShowInDebugWindowAttribute>
{
    public override string Title => "Static Items";
}

public sealed class SceneDebugMemberProvider : SceneMemberProviderBase<ShowInDebugWindowAttribute>
{
    public override string Title => "Scene Items";
}

/// <summary>Everything that one object has.</summary>
public sealed class InstanceDataProvider : IMemberCollectionProvider
{
    private readonly Type instanceType;

    /// <param name="instance">Whose members.</param>
    /// <param name="instanceTypeMask">Shows only what the object has as one of these; none for all.</param>
    /// <param name="name">None for that of its type.</param>
    public InstanceDataProvider(object instance, Type? instanceTypeMask = null, string? name = null)
    {
        Type type = instance.GetType();
        // Without a mask the comparison is null == false, which is false, so nothing is thrown.
        if (instanceTypeMask?.IsInstanceOfType(instance) == false)
        {
            throw new ArgumentException($"{type} must inherit from {instanceTypeMask.Name}!", nameof(instanceTypeMask));
        }

        Instance = instance;
        instanceType = instanceTypeMask ?? type;
        // Uses the object's own type even when a mask narrows the members.
        Title = name ?? type.Name;
    }

    public string Title { get; }

    public object Instance { get; }

    public bool TryGetMembers(out IMemberCategoryGroup[] groups)
    {
        const BindingFlags OfObjects = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // Splits by whether a member is a method: the key false holds everything else. A key that
        // is missing from a lookup gives an empty sequence, so an object without methods is no
        // special case, and its empty group is filtered out below.
        ILookup<bool, IMemberInstance> members = MemberDescriptorUtilities.GetDynamicDebugMembers(instanceType, OfObjects, InstanceDebugInfo.Tag)
            .Select(member => MemberInstanceUtilities.Create(member, Instance))
            .OfType<IMemberInstance>()
            .ToLookup(static member => member is IMethodInstance);
        groups = [.. new[] { new MemberGroup("Fields", [.. members[false]]), new MemberGroup("Methods", [.. members[true]]) }
            .Where(static group => group.MemberInstances.Count > 0)];
        return true;
    }

    /// <summary>The object was asked for, not its members.</summary>
    private sealed class InstanceDebugInfo : IDebugInfo
    {
        public static readonly InstanceDebugInfo Tag = new();
    }
}
