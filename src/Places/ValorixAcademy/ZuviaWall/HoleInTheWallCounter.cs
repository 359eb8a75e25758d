namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A little wall for each one that is still to come in this round.</summary>
public sealed class HoleInTheWallCounter : Component
{
    [Required] public UIRect? iconsParent;

    /// <summary>A template.</summary>
    [Required] public HoleInTheWallIconSlot? iconSlotPrefab;

    private readonly List<HoleInTheWallIconSlot> iconSlots = [];
    private int currentIndex;

    public IReadOnlyList<HoleInTheWallIconSlot> IconSlots => iconSlots;

    public void NewGroup(int amount)
    {
        currentIndex = 0;
        iconSlots.Renew(iconSlotPrefab!, iconsParent!.Transform, amount);
    }

    public void WallPassed() => iconSlots[currentIndex++].WallPassed();
}

/// <summary>Keeps its place in the row when its wall has been passed.</summary>
public sealed class HoleInTheWallIconSlot : Component
{
    [Required] public Image? wallIcon;

    public void WallPassed() => wallIcon!.Enabled = false;
}
