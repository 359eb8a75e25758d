/*
 * Holds the objects that offer options, and makes the groups of the Options tab from them. Whoever
 * adds an object removes it again when it should no longer be shown. The provider reads the list
 * anew at each request, so a change shows up with the next one.
 */
using System.Reflection;
using Quillory.DebugWindow;

namespace Bravonauts.DeveloperTools;

/// <summary>Objects whose public properties can be set, and whose public methods can be called, on a tab of the debug window.</summary>
public sealed class OptionContainers : StageSystem
{
    private readonly List<object> containers = [];

    public IReadOnlyList<object> All => containers;

    public void Add(object container) => containers.Add(container);

    public void Remove(object container) => containers.Remove(container);
}

public sealed class OptionsMemberProvider : IMemberCollectionProvider
{
    private const BindingFlags PublicOnes = BindingFlags.Instance | BindingFlags.Public;

    /// <summary>
    /// Names that every asset inherits, which would only clutter the tab. They are compared by name
    /// alone and for all containers, assets or not.
    /// </summary>
    private static readonly string[] OfEveryAsset = [.. OwnTypes.MembersOf(typeof(DataAsset), PublicOnes).Select(static member => member.Name)];

    public string Title => "Options";

    public bool TryGetMembers(out IMemberCategoryGroup[] groups)
    {
        groups = [.. Stage.Current.Get<OptionContainers>().All.Select(Describe).Where(static group => group.MemberInstances.Count > 0)];
        return true;
    }

    /// <summary>
    /// OrderBy is stable: members of equal priority keep their order. One without a priority counts
    /// as 0, so -1 comes before it and 5 after it.
    /// </summary>
    private static MemberGroup Describe(object container) => new(
        container.GetType().Name,
        [
            .. MemberDescriptorUtilities.GetDynamicDebugMembers(container.GetType(), PublicOnes, Option.Tag)
                .Where(static member => !OfEveryAsset.Contains(member.Name))
                .OrderBy(static member => member.TryGetModifier(out ISortPriority? sort) ? sort.Priority : 0)
                .Select(member => MemberInstanceUtilities.Create(member, container))
                .OfType<IMemberInstance>(),
        ]);

    private sealed class Option : IDebugInfo
    {
        public static readonly Option Tag = new();
    }
}
