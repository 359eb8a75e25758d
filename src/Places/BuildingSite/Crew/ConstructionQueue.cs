namespace Bravonauts.Places.BuildingSite;

/// <summary>A storey: what somebody carries to the site, and what then stands there.</summary>
[Authored]
public sealed class BuildingBlockInfo
{
    public MonoProp? propPrefab;

    /// <summary>With the anchors "base" and "top".</summary>
    public AnchoringComponent? blockView;
}

/// <summary>How one building is put up, storey by storey.</summary>
[Authored]
public sealed class BuildingDefinition
{
    public List<BuildingBlockInfo> buildingBlocks = [];

    /// <summary>Of the building that can fall and takes its place.</summary>
    public int BuildingId;
}

[Authored]
public sealed class ConstructionCrewSpot
{
    public MonoActor? Actor;

    /// <summary>Where he belongs.</summary>
    public Transform? spot;
}

/// <summary>One way to the site with one storey. Which storey that is shows when somebody fetches it: so they come in their order.</summary>
internal sealed class BuildingBlockWorkUnit(Queue<BuildingBlockInfo> buildOrder, int buildingId)
{
    private BuildingBlockInfo? materialized;

    public int BuildingId => buildingId;

    /// <summary>How many are still to come after it.</summary>
    public int Left { get; private set; }

    public BuildingBlockInfo Materialize()
    {
        if (materialized == null)
        {
            materialized = buildOrder.Dequeue();
            Left = buildOrder.Count;
        }

        return materialized;
    }
}

/// <summary>What is still to be done.</summary>
internal sealed class ConstructionQueue
{
    private readonly List<BuildingBlockWorkUnit> readyToWorkBlocks = [];
    private readonly List<BuildingBlockWorkUnit> workingBlocks = [];

    public bool IsEmpty => readyToWorkBlocks.Count + workingBlocks.Count == 0;

    public bool HasPending => readyToWorkBlocks.Count > 0;

    public void AddBlock(BuildingBlockWorkUnit block) => readyToWorkBlocks.Add(block);

    /// <summary>The one that has waited longest is somebody's work from now on.</summary>
    public BuildingBlockWorkUnit Working()
    {
        BuildingBlockWorkUnit next = readyToWorkBlocks[0];
        readyToWorkBlocks.RemoveAt(0);
        workingBlocks.Add(next);
        return next;
    }

    /// <summary>Whoever had it can't go on: somebody else has to.</summary>
    public void GiveBack(BuildingBlockWorkUnit block)
    {
        if (workingBlocks.Remove(block))
        {
            readyToWorkBlocks.Add(block);
        }
    }

    public void RemoveBlock(BuildingBlockWorkUnit block) => workingBlocks.Remove(block);
}
