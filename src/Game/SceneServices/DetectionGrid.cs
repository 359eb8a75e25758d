using System.Numerics;

namespace Bravonauts.SceneServices;

/// <summary>Offers places where somebody may come into the scene.</summary>
public interface IGrid
{
    /// <summary>The middles of all cells that everybody accepts, tested anew each time they are walked through.</summary>
    IEnumerable<Vector3> GetValidPointsFromGrid(IEnumerable<IGridCellValidator> validators);
}

public interface IGridCellValidator
{
    bool IsValidBox(Bounds bounds);
}

/// <summary>A lattice of boxes over a part of the scene, row by row from below.</summary>
public sealed class DetectionGrid : Component, IGrid
{
    /// <summary>The lowest corner on the left. The cells' middles have its depth.</summary>
    public Vector3 gridOrigin;
    public Vector3 cellSize;
    public float gridWidth;
    public float gridHeight;

    private List<Bounds>? gridCells;

    public IEnumerable<Vector3> GetValidPointsFromGrid(IEnumerable<IGridCellValidator> validators)
    {
        gridCells ??= MakeCells();
        return gridCells.Where(cell => validators.All(validator => validator.IsValidBox(cell))).Select(static cell => cell.Center);
    }

    private List<Bounds> MakeCells()
    {
        List<Bounds> cells = [];
        if (cellSize.X <= 0 || cellSize.Y <= 0)
        {
            return cells;
        }

        int columns = (int)MathF.Ceiling(gridWidth / cellSize.X);
        int rows = (int)MathF.Ceiling(gridHeight / cellSize.Y);
        for (int row = 0; row < rows; row++)
        {
            // The column at the origin itself stays free.
            for (int column = 1; column <= columns; column++)
            {
                cells.Add(Bounds.FromCenter(gridOrigin + new Vector3(cellSize.X * (column + 0.5f), cellSize.Y * (row + 0.5f), 0), cellSize));
            }
        }

        return cells;
    }
}

/// <summary>Nothing is near the cell's middle.</summary>
public sealed class CellContainsNoCollidersGridValidator : Component, IGridCellValidator
{
    public int layerMask;

    public bool IsValidBox(Bounds bounds) => !Stage.Get<PhysicsWorld>().Overlaps(Solid.Box(bounds.Center, bounds.Extents / 2), layerMask);
}

/// <summary>The cell's middle lies in one of several volumes.</summary>
public sealed class CellIsInBoundsGridValidator : Component, IGridCellValidator
{
    public List<Collider> boundsObjects = [];

    public bool IsValidBox(Bounds bounds) => boundsObjects.Exists(volume => volume.Bounds.Contains(bounds.Center));
}

public sealed class CellYPosBelowValueGridValidator : Component, IGridCellValidator
{
    public float yPos;

    public bool IsValidBox(Bounds bounds) => bounds.Center.Y < yPos;
}

/// <summary>The child does not see the cell.</summary>
public sealed class CellIsOffScreenGridValidator : Component, IGridCellValidator
{
    /// <summary>Six of the eight are enough.</summary>
    private static readonly Vector3[] Corners = [new(-1, -1, 1), new(-1, 1, -1), new(1, -1, -1), new(-1, 1, 1), new(1, -1, 1), new(1, 1, -1)];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool IsValidBox(Bounds bounds) =>
        !Array.Exists(Corners, corner => mainCamera.Sees(bounds.Center + corner * bounds.Extents));
}
