namespace Bravonauts.BrickBuilding;

/// <summary>What a cell of the grid holds.</summary>
public enum CellState
{
    EmptyCell = 0,

    /// <summary>A free stud: a brick's tubes may sit here.</summary>
    PegCell = 1,

    /// <summary>A brick's body or tubes.</summary>
    OccupiedCell = 2,

    /// <summary>The body of somebody who stands on the bricks.</summary>
    ActorCell = 3,
}

/// <summary>What would become of a held brick at a cell.</summary>
public enum VolumeState
{
    /// <summary>It would hang in the air.</summary>
    CannotPeg = 0,
    CanPeg = 1,

    /// <summary>Something is in its way.</summary>
    Blocked = 2,
}

/// <summary>What has become of the held brick when the grid changes.</summary>
public enum BYO_BrickDragState
{
    /// <summary>It was touched and is being taken off the wall.</summary>
    Detach = 0,
    Begin = 1,
    Update = 2,
    End = 3,

    /// <summary>The grid changed without a held brick.</summary>
    None = 4,
}
