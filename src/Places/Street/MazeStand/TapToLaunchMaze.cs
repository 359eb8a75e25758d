using Bravonauts.Places.Street;

namespace quillory.prototyping.starbrave.maze;

/// <summary>A finger on it opens the maze.</summary>
internal sealed class TapToLaunchMaze : Component, IPointerDownHandler
{
    [Required] public MotorbikeMazeController? mazeController;

    private static MazeActivityController Stand => MazeActivityController.Instance!;

    public void OnPointerDown(PointerData data)
    {
        // He may have to get off something first, and what he rides has music too.
        Stand.HandleShowMaze();
        mazeController!.ShowMaze();
    }

    protected override void OnWake() => mazeController!.OnClose += HandleMazeClosed;

    protected override void OnDestroy() => mazeController!.OnClose -= HandleMazeClosed;

    private void HandleMazeClosed(bool gotShield)
    {
        mazeController!.HideMaze();
        Stand.HandleCloseMaze(gotShield);
    }
}
