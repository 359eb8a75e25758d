/*
 * Finds members that carry a given attribute and groups them by type, for the debug window. Both
 * lookups run through Map, which goes over the types and keeps those where Members finds
 * something. Static members come back ready to use, with no object; instance members come back as
 * descriptors, to be paired with an object later.
 */
using System.Reflection;

namespace Quillory.DebugWindow;

/// <summary>Looks through the game's own types, and only when it is asked: nobody else pays for it.</summary>
internal sealed class AttributeMapping : IDebugAttributeMapping
{
    private const BindingFlags Everyone = BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Gathered at the first lookup and kept, so assemblies loaded after that are not searched.
    /// Types with open type parameters are left out, as their members can't be used without knowing
    /// the arguments.
    /// </summary>
    private readonly Lazy<List<Type>> types = new(static () =>
    [
        .. AppDomain.CurrentDomain.GetAssemblies().Where(IsOurs).SelectMany(OwnTypes.In)
            .Where(static type => !type.ContainsGenericParameters),
    ]);

    public IReadOnlyDictionary<Type, IReadOnlyList<IMemberInstance>> GetStaticMembersForAttribute<T>(Type? typeImplements)
        where T : Attribute, IDebugInfo =>
        Map(typeImplements, static type => Members<T>(type, BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Select(static member => MemberInstanceUtilities.Create(member, null))
            .OfType<IMemberInstance>());

    /// <summary>
    /// Abstract types, which include static classes, get an empty list: no object has exactly such
    /// a type.
    /// </summary>
    public IReadOnlyDictionary<Type, IReadOnlyList<IMemberDescriptor>> GetInstanceDescriptorsForAttribute<T>(Type? typeImplements)
        where T : Attribute, IDebugInfo =>
        Map(typeImplements, static type => type.IsAbstract ? [] : Members<T>(type, BindingFlags.Instance));

    private static bool IsOurs(Assembly assembly) => ProductOf(assembly) == ProductOf(typeof(Component).Assembly);

    private static string? ProductOf(Assembly assembly) => assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product;

    private static IEnumerable<IMemberDescriptor> Members<T>(Type type, BindingFlags which) where T : Attribute,
    IDebugInfo => OwnTypes.MembersOf(type, which | Everyone)
        .Where(static member => member.IsDefined(typeof(T)))
        .Select(static member => MemberDescriptorUtilities.Describe(member, member.GetCustomAttribute<T>()!))
        .OfType<IMemberDescriptor>();

    private Dictionary<Type, IReadOnlyList<T>> Map<T>(Type? typeImplements, Func<Type, IEnumerable<T>> membersOf)
    {
        Dictionary<Type, IReadOnlyList<T>> map = [];
        // Without a filter the check yields null, which is not false, so every type passes.
        foreach (Type type in types.Value.Where(type => typeImplements?.IsAssignableFrom(type) != false))
        {
            if (membersOf(type).ToList() is { Count: > 0 } members)
            {
                map[type] = members;
            }
        }

        return map;
    }
}
