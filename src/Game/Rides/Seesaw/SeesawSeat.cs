using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>One end of a seesaw. It knows how much weighs on it.</summary>
public sealed class SeesawSeat : Component
{
    [Required]
    public MonoSnapPeg? peg;
    public List<WeightGroup> weightGroups = [];

    /// <summary>Of those who are in no group.</summary>
    public float defaultWeight = 1;

    private ReadOnlyObservableValue<bool>? isEmpty;
    private ReadOnlyObservableValue<float>? seatedWeight;

    public ReadOnlyObservableValue<IActor?> SeatedActors => peg!.PeggedActors;

    public ReadOnlyObservableValue<bool> IsEmpty => isEmpty ??= SeatedActors.Select(static actor => !actor.Exists()).ToValue(this);

    public ReadOnlyObservableValue<float> SeatedWeight => seatedWeight ??= SeatedActors.Select(WeightOf).ToValue(this);

    public float MinWeight => weightGroups.Count == 0 ? defaultWeight : weightGroups.Min(group => group.weight);

    public float MaxWeight => weightGroups.Count == 0 ? defaultWeight : weightGroups.Max(group => group.weight);

    private float WeightOf(IActor? actor) => actor.Exists()
        ? weightGroups.Where(group => group.IsInGroup(actor)).Select(group => group.weight).DefaultIfEmpty(defaultWeight).Max()
        : 0;

    /// <summary>Who has one of the traits weighs so much.</summary>
    [Authored]
    public sealed class WeightGroup
    {
        public List<Trait> traits = [];
        public float weight;

        public bool IsInGroup(IActor actor) => actor.HasAny(traits);
    }
}
