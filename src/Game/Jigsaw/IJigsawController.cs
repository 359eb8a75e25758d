using R3;

namespace Bravonauts.Jigsaw;

/// <summary>A jigsaw that lies over a play-set.</summary>
public interface IJigsawController
{
    /// <summary>The next puzzle gets this many pieces on each side.</summary>
    void SetDifficulty(int option);

    /// <summary>How many the last puzzle had.</summary>
    int GetDifficulty();

    /// <summary>Shows the next picture and the choice of pieces.</summary>
    void StartJigsaw();

    /// <summary>Scatters the pieces.</summary>
    void CreatePuzzle();

    /// <summary>Joins the two if they belong together like this. Both are gone then, and a new board has their pieces.</summary>
    /// <param name="offset">Where the lower left piece of the moving board lies, seen from that of the other.</param>
    bool TryFit(Board moving, Board still, Cell offset);

    void CloseGame();

    IReadOnlyList<Board> GetBoards();

    /// <summary>Doesn't begin with the present state.</summary>
    Observable<JigsawController.PlayState> StateChangedStream { get; }

    JigsawController.PlayState GetPlayState();

    Texture? GetCurrentTexture();

    void NotifyPreviewOpen();

    void NotifyPreviewClose();
}
