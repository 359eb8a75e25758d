/*
 * Keeps maze pieces in four queues by kind, so that a new layout reuses objects instead of
 * spawning them. Init spawns them all under one parent and has to run before the first Get call. A
 * piece is switched on when it is taken and off when it is returned, and between the two it
 * belongs to the caller.
 */
namespace quillory.prototyping.mazes;

/// <summary>Makes the pieces once; every new maze is laid out with them.</summary>
public sealed class MazePiecePool(BulkaDraggableMazePiece playerPrefab, BulkaTargetMazePiece targetPrefab, BulkaPathMazePiece pathPrefab,
    BulkaWallMazePiece wallPrefab, Transform parent)
{
    private readonly Queue<BulkaMazePiece> players = [];
    private readonly Queue<BulkaMazePiece> targets = [];
    private readonly Queue<BulkaMazePiece> walls = [];
    private readonly Queue<BulkaMazePiece> paths = [];

    public void Init(int numPieces)
    {
        Make(playerPrefab, CellType.Player);
        Make(targetPrefab, CellType.Target);
        // Any cell may be wall or path, so there are enough of both for either extreme: an 11 by 9
        // board gets 99 of each.
        for (int i = 0; i < numPieces; i++)
        {
            Make(wallPrefab, CellType.Wall);
            Make(pathPrefab, CellType.Path);
        }
    }

    public BulkaDraggableMazePiece GetPlayer() => (BulkaDraggableMazePiece)Take(players);

    public BulkaTargetMazePiece GetTarget() => (BulkaTargetMazePiece)Take(targets);

    public BulkaWallMazePiece GetWall() => (BulkaWallMazePiece)Take(walls);

    public BulkaPathMazePiece GetPath() => (BulkaPathMazePiece)Take(paths);

    public void ReturnPiece(BulkaMazePiece piece)
    {
        piece.SceneObject.SetActive(false);
        Queue<BulkaMazePiece> home = HomeOf(piece);
        // Returning a piece twice must not queue it twice, or two cells would share it.
        if (!home.Contains(piece))
        {
            home.Enqueue(piece);
        }
    }

    private static BulkaMazePiece Take(Queue<BulkaMazePiece> from)
    {
        BulkaMazePiece piece = from.Dequeue();
        piece.SceneObject.SetActive(true);
        return piece;
    }

    private void Make<T>(T template, int type) where T : BulkaMazePiece
    {
        T piece = template.Spawn(parent);
        piece.SceneObject.Name = CellType.Name(type);
        ReturnPiece(piece);
    }

    /// <summary>
    /// A target piece is also a path piece, so its arm has to stand before the path arm.
    /// </summary>
    private Queue<BulkaMazePiece> HomeOf(BulkaMazePiece piece) => piece switch
    {
        BulkaTargetMazePiece => targets,
        BulkaDraggableMazePiece => players,
        BulkaPathMazePiece => paths,
        _ => walls,
    };
}
