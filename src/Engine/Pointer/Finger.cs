using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>
/// A finger that does as it is told, for tests and rehearsals: <c>finger.Tap(duck); finger.Drag(duck, pond);</c>
/// </summary>
public sealed class Finger(Stage stage, int id = 0)
{
    private const float TapSeconds = 0.07f;
    private const float DragSeconds = 0.5f;

    private readonly Queue<IEnumerator> tasks = new();
    private IDisposable? turn;

    /// <summary>
    /// Whether each call plays the stage until it is done. Switch it off to let several fingers act at once,
    /// or where something else plays the stage.
    /// </summary>
    public bool PlaysStage { get; init; } = true;

    public bool IsBusy => tasks.Count > 0;

    public Vector2 Position { get; private set; }

    /// <summary>Presses what is there, and lifts the finger again at once.</summary>
    public Finger Tap(Spot spot) => Hold(spot, TapSeconds);

    public Finger Hold(Spot spot, float seconds) => Do(Press(spot), Stay(seconds), Lift());

    public Finger Drag(Spot from, Spot to, float seconds = DragSeconds) => Do(Press(from), Travel(to, seconds), Lift());

    /// <summary>Goes down and stays down.</summary>
    public Finger Down(Spot spot) => Do(Press(spot));

    /// <summary>Moves evenly; the goal may move too.</summary>
    public Finger MoveTo(Spot spot, float seconds = 0) => Do(Travel(spot, seconds));

    public Finger Wait(float seconds) => Do(Stay(seconds));

    public Finger Up() => Do(Lift());

    private Finger Do(params ReadOnlySpan<IEnumerator> added)
    {
        foreach (IEnumerator task in added)
        {
            tasks.Enqueue(task);
        }

        turn ??= stage.On(FramePhase.Device, TakeTurn);
        while (PlaysStage && IsBusy)
        {
            stage.Step();
        }

        return this;
    }

    private void TakeTurn()
    {
        // A task that is over when it is asked has taken no time.
        while (tasks.TryPeek(out IEnumerator? task) && !task.MoveNext())
        {
            tasks.Dequeue();
        }

        if (tasks.Count == 0)
        {
            turn?.Dispose();
            turn = null;
        }
    }

    private IEnumerator Press(Spot spot)
    {
        Position = spot.FindTouchable(stage);
        Report(PointerPhase.Down);
        yield return null;
    }

    private IEnumerator Travel(Spot to, float seconds)
    {
        Vector2 from = Position;
        int frames = FramesIn(seconds);
        for (int frame = 1; frame <= frames; frame++)
        {
            Position = Vector2.Lerp(from, to.Find(stage), (float)frame / frames);
            Report(PointerPhase.Moved);
            yield return null;
        }
    }

    private static IEnumerator Stay(float seconds)
    {
        for (int frame = FramesIn(seconds); frame > 0; frame--)
        {
            yield return null;
        }
    }

    private IEnumerator Lift()
    {
        Report(PointerPhase.Up);
        yield return null;
    }

    private static int FramesIn(float seconds) => Math.Max(1, (int)MathF.Round(seconds * Clock.FramesPerSecond));

    private void Report(PointerPhase phase) => stage.Get<Pointers>().Report(new PointerSample(id, phase, Position));
}
