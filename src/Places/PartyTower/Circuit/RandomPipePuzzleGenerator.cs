using System.Diagnostics;
using Bravonauts.Puzzles;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Lays a new circuit for each puzzle: from a start piece over wires to an end piece, by a random way. Its pieces stand right; to break them
/// is up to others.
/// </summary>
public sealed class RandomPipePuzzleGenerator : Component
{
    [Required] public SceneObject? startPiecePrefab;
    [Required] public SceneObject? endPiecePrefab;

    /// <summary>A new route is none of so many last ones.</summary>
    public int previousPathMemory = 2;

    /// <summary>Then it takes a plain route.</summary>
    public int maxPathGenerationAttempts = 100000;

    /// <summary>The wire for each two sides of a cell.</summary>
    [Required] public List<PiecePrefabMapping> piecePrefabMappings = [];

    /// <summary>Steps of one cell.</summary>
    public List<Cell> gridCellPathOptions = [new(0, 1), new(0, -1), new(1, 0), new(-1, 0)];

    /// <summary>The middle of the cell at the lower left.</summary>
    [Required] public Transform? grid;
    public float cellSize = 1;
    public Cell maxGridSize = new(6, 3);

    /// <summary>The first and the last column in which a route may start.</summary>
    public (int First, int Last) startCellRangeXAxis;

    /// <summary>The first and the last row in which a route may start.</summary>
    public (int First, int Last) startCellRangeYAxis;
    public bool generateFillerPieces;

    /// <summary>For cells that the route leaves out.</summary>
    public List<FillerPieceWeighting> fillerPiecePrefabs = [];

    private readonly Queue<Cell[]> previousRoutes = [];
    private readonly List<SceneObject> activePipePieces = [];
    private readonly List<SceneObject> fillerPieces = [];
    private FillerObjectPool? fillerPool;

    private int CellCount => maxGridSize.X * maxGridSize.Y;

    /// <summary>Answers the wires in the order of the current.</summary>
    /// <param name="minPercentage">How many of all cells the route takes at least, as a share.</param>
    /// <param name="maxPercentage">And at most.</param>
    public IReadOnlyList<IPuzzlePiece> GenerateNewPipePuzzle(float minPercentage, float maxPercentage)
    {
        (int shortest, int longest) = GetLengths(minPercentage, maxPercentage);
        CircuitRoute route = MapOutRoute(shortest, longest);
        IReadOnlyList<IPuzzlePiece> wires = SpawnRoute(route.Cells);
        if (generateFillerPieces)
        {
            FillInEmptyGridSpace(route);
        }

        return wires;
    }

    public void RemovePreviousPipePuzzle()
    {
        activePipePieces.ForEach(static piece => piece.Destroy());
        activePipePieces.Clear();
        fillerPieces.ForEach(filler => fillerPool!.ReturnToPool(filler));
        fillerPieces.Clear();
    }

    protected override void OnStart() => fillerPool = new FillerObjectPool(fillerPiecePrefabs, CellCount);

    /// <summary>In cells, the first and the last one included.</summary>
    private (int Shortest, int Longest) GetLengths(float share, float otherShare)
    {
        (share, otherShare) = (Math.Clamp(share, 0, 1), Math.Clamp(otherShare, 0, 1));
        return ((int)(MathF.Min(share, otherShare) * CellCount), (int)(MathF.Max(share, otherShare) * CellCount));
    }

    private CircuitRoute MapOutRoute(int shortest, int longest)
    {
        long began = Stopwatch.GetTimestamp();
        for (int attempt = 1; attempt <= maxPathGenerationAttempts; attempt++)
        {
            var route = new CircuitRoute(maxGridSize, StartPosition());
            route.Wander(longest, gridCellPathOptions);
            Cell[] way = [.. route.Cells.Select(static cell => cell.GridPosition)];
            if (way.Length < shortest || previousRoutes.Any(way.SequenceEqual))
            {
                continue;
            }

            previousRoutes.Enqueue(way);
            if (previousRoutes.Count > previousPathMemory)
            {
                previousRoutes.Dequeue();
            }

            Log.Info($"{attempt} attempt(s) to generate a path in {Milliseconds()}ms: Path generated successfully.");
            return route;
        }

        // A plain route is better than a room in which nothing happens any more.
        Log.Warning($"{maxPathGenerationAttempts} attempt(s) to generate a path in {Milliseconds()}ms: Limit reached, Path generation failed.");
        var spare = new CircuitRoute(maxGridSize, new Cell(startCellRangeXAxis.First, startCellRangeYAxis.First));
        spare.GoStraight(Math.Max(shortest, 2));
        return spare;

        long Milliseconds() => (long)Stopwatch.GetElapsedTime(began).TotalMilliseconds;
    }

    private Cell StartPosition()
    {
        int y = Rng.Range(startCellRangeYAxis.First, startCellRangeYAxis.Last + 1);
        return new Cell(Rng.Range(startCellRangeXAxis.First, startCellRangeXAxis.Last + 1), y);
    }

    private List<IPuzzlePiece> SpawnRoute(IReadOnlyList<GridCellMapping> route)
    {
        List<IPuzzlePiece> wires = [];
        Place(startPiecePrefab!, route[0], Quaternion.Identity);
        foreach (GridCellMapping cell in route.Skip(1).SkipLast(1))
        {
            PiecePrefabMapping mapping = piecePrefabMappings.Find(candidate => candidate.EnterDirection == cell.EnterDirection
                && candidate.ExitDirection == cell.ExitDirection)
                ?? throw new ArgumentException("Could not generate pipe puzzle piece as prefab mappings does not contain matching exit and enter directions");
            wires.Add(Place(mapping.PiecePrefab, cell, mapping.SpawnRotation).Get<IPuzzlePiece>()!);
        }

        if (route.Count > 1)
        {
            Place(endPiecePrefab!, route[^1], Quaternion.Identity);
        }

        return wires;
    }

    private SceneObject Place(SceneObject template, GridCellMapping cell, Quaternion rotation)
    {
        SceneObject piece = template.Spawn(CenterOf(cell.GridPosition), rotation);
        activePipePieces.Add(piece);
        return piece;
    }

    private void FillInEmptyGridSpace(CircuitRoute route)
    {
        for (int x = 0; x < maxGridSize.X; x++)
        {
            for (int y = 0; y < maxGridSize.Y; y++)
            {
                if (!route.Passes(new Cell(x, y)))
                {
                    SceneObject filler = fillerPool!.Get();
                    fillerPieces.Add(filler);
                    filler.Transform.Position = CenterOf(new Cell(x, y));
                    filler.SetActive(true);
                }
            }
        }
    }

    private Vector3 CenterOf(Cell cell) => grid!.Position + new Vector3(cell.X, cell.Y, 0) * cellSize;
}

/// <summary>Which wire leads from one side of a cell to another.</summary>
[Authored]
public sealed class PiecePrefabMapping
{
    [Required] public SceneObject? piecePrefab;

    /// <summary>How it stands when it is right.</summary>
    public Quaternion spawnRotation = Quaternion.Identity;
    public PieceDirection enterDirection;
    public PieceDirection exitDirection;

    public SceneObject PiecePrefab => piecePrefab!;

    public Quaternion SpawnRotation => spawnRotation;

    public PieceDirection EnterDirection => enterDirection;

    public PieceDirection ExitDirection => exitDirection;
}

[Authored]
public sealed class FillerPieceWeighting : IWeightedItem<SceneObject>
{
    [Required] public SceneObject? item;
    public int weight = 1;

    public SceneObject Item => item!;

    public int Weight => weight;
}

/// <summary>Keeps things that fill gaps, so that a new circuit needn't make them anew.</summary>
internal sealed class FillerObjectPool
{
    private readonly List<FillerPieceWeighting> templates;
    private readonly Queue<SceneObject> objects = [];

    public FillerObjectPool(List<FillerPieceWeighting> templates, int count)
    {
        this.templates = templates;
        AddObjects(count);
    }

    public SceneObject Get()
    {
        if (objects.Count == 0)
        {
            AddObjects(1);
        }

        return objects.Dequeue();
    }

    public void ReturnToPool(SceneObject filler)
    {
        filler.SetActive(false);
        objects.Enqueue(filler);
    }

    public void AddObjects(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (RandomiserUtilities.WeightedResult(templates) is { } chosen)
            {
                ReturnToPool(chosen.Item.Spawn());
            }
        }
    }
}
