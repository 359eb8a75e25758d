using R3;

namespace Bravonauts.Places.Street;

/// <summary>Tells all of the street when the maze opens before it, and when it is closed again.</summary>
internal sealed class ShoMazeEvents : Component
{
    private readonly Subject<Unit> opened = new();
    private readonly Subject<Unit> closed = new();

    public Observable<Unit> OnMazeOpenedStream => opened;

    public Observable<Unit> OnMazeClosedStream => closed;

    public void OnMazeOpened() => opened.OnNext(Unit.Default);

    public void OnMazeClosed() => closed.OnNext(Unit.Default);
}
