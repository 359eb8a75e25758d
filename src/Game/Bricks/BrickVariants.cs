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
}
