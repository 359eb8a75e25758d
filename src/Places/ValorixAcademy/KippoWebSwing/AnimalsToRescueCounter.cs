namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A row of faces, one for each cat that the level asks for. They light up one after the other.</summary>
public sealed class AnimalsToRescueCounter : Component
{
    /// <summary>Lines up the faces.</summary>
    [Required] public Transform? iconsParent;
    [Required] public AnimalRescueIconSlot? iconSlotPrefab;

    private readonly List<AnimalRescueIconSlot> iconSlots = [];
    private int currentIndex;

    public void NewGroup(int amount)
    {
        currentIndex = 0;
        iconSlots.Renew(iconSlotPrefab!, iconsParent!, amount);
    }

    /// <summary>More than were asked for are welcome, too, but have no face here.</summary>
    public void FoundActor()
    {
        if (currentIndex < iconSlots.Count)
        {
            iconSlots[currentIndex++].Collected();
        }
    }
}

/// <summary>One face of the row.</summary>
public sealed class AnimalRescueIconSlot : Component
{
    [Required] public CanvasGroup? animalIcon;

    public void Collected() => animalIcon!.alpha = 1;
}
