using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>The picture of one kind of animal.</summary>
[Authored]
public sealed record AnimalIconMapping(Trait Trait, Sprite Icon);

/// <summary>A place for the picture of one lost animal.</summary>
public interface ILostAnimalSlot
{
    Trait? MappedTrait { get; set; }

    /// <summary>Shows who is missing.</summary>
    void SetIcon(Sprite icon);

    /// <summary>It is missing no more.</summary>
    void Collected();
}

internal static class LostAnimalSlots
{
    /// <summary>Gives each lost animal a slot, as far as there are any.</summary>
    public static void Show(this LostAnimalGroup group, IReadOnlyList<ILostAnimalSlot> slots, List<AnimalIconMapping> mappings)
    {
        foreach ((IActor animal, ILostAnimalSlot slot) in group.LostAnimals.Zip(slots))
        {
            if (mappings.Find(mapping => animal.Has(mapping.Trait)) is { } picture)
            {
                slot.SetIcon(picture.Icon);
                slot.MappedTrait = picture.Trait;
            }
        }
    }

    public static void Collect(this IEnumerable<ILostAnimalSlot> slots, IActor animal) =>
        slots.FirstOrDefault(slot => slot.MappedTrait is { } trait && animal.Has(trait))?.Collected();

    /// <summary>What happens with each group, until the next one is off.</summary>
    public static Observable<T> ForEachGroup<T>(this ZooGateActivity gate, Func<LostAnimalGroup, Observable<T>> watch) =>
        gate.CurrentLostAnimalGroup.Where(static group => group != null).Select(group => watch(group!)).Switch();
}
