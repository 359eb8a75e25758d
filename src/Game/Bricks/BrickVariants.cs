namespace Bravonauts.BrickBuilding;

/// <summary>One brick behind a button of the free-building menu.</summary>
[Authored]
public sealed class ByoUIColorAndSprite
{
    public string Name = "Brick";
    public bool IsExtraWideSprite;
    public ByoColor ByoColor = new();
    public Sprite? Sprite;
    public SceneObject? BrickPrefab;
}

/// <summary>All bricks behind one button of the free-building menu. It shows one after the other.</summary>
[Authored]
public sealed class ByoBrickVariants
{
    public List<ByoUIColorAndSprite> BrickPrefabs = [];
    public string Name = "Variations";

    /// <summary>The one that is shown.</summary>
    public int CurrentBrickIndex { get; set; }

    public void IncrementBrickIndex() => CurrentBrickIndex = CurrentBrickIndex + 1 < BrickPrefabs.Count ? CurrentBrickIndex + 1 : 0;

    /// <summary>For those who author them: names them after the first one and says how many they are.</summary>
    public void Variants_OnValueChanged()
    {
        string first = BrickPrefabs.FirstOrDefault()?.BrickPrefab is { } template ? $"{template.Name.Replace("BYO_", "")} " : "";
        Name = $"{first}Variations ({BrickPrefabs.Count} bricks)";
    }
}

/// <summary>One form of brick in several colours. It offers one after the other.</summary>
[Authored]
public sealed class BapBrickVariants
{
    private const string Unassigned = "Unassigned Brick";

    public bool IsExtraWideSprite;
    public Sprite? Sprite;
    public SceneObject? BrickPrefab;
    public List<ByoColor> ColourVariants = [];
    public string Name = Unassigned;

    /// <summary>The colour that is offered next.</summary>
    public int CurrentColourIndex { get; set; }

    public void IncrementColourIndex() => CurrentColourIndex = CurrentColourIndex + 1 < ColourVariants.Count ? CurrentColourIndex + 1 : 0;

    /// <summary>For those who author them: names it after its template.</summary>
    public void SetName() => Name = BrickPrefab?.Name.Replace("Byo_Brick_", "") ?? Unassigned;
}

/// <summary>The bricks of a drawer, each in its colours.</summary>
public sealed class BAP_Drawer_Prefabs : DataAsset
{
    public List<BapBrickVariants> BrickPrefabs = [];
}
