namespace Bravonauts.BrickBuilding;

/// <summary>Names the brick that a part belongs to. Touches, areas and the grid find bricks by it.</summary>
public sealed class ByoParent : Component
{
    /// <summary>It marks the part with the cells, not the one that is seen.</summary>
    public bool PegsParent;
    public BuildYourOwnBrick ParentBrick = null!;
}
