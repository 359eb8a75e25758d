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
        iconSlots.ForEach(static slot => slot.SceneObject.Destroy());
        iconSlots.Clear();
        currentIndex = 0;
        for (int i = 0; i < amount; i++)
        {
            iconSlots.Add(iconSlotPrefab!.Spawn(iconsParent));
        }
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
    private const float HopSeconds = 0.6f;

    [Required] public CanvasGroup? animalIcon;

    public void Collected()
    {
        animalIcon!.alpha = 1;
        Transform.PunchScale(new Vector3(0.35f), HopSeconds, vibrato: 5);
    }
}
