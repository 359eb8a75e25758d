namespace Engine;

/// <summary>Takes every routine of a stage on when its wait is over, in the order in which they started.</summary>
internal sealed class RoutineRunner : StageSystem
{
    private readonly List<Routine> routines = [];
    private Pause? spare;

    /// <summary>Counts how often routines were looked at, so that a wait never ends in the turn in which it began.</summary>
    public long Turn { get; private set; }

    public void Add(Routine routine) => routines.Add(routine);

    /// <summary>Figures blink and glance all the time, so one object does for all their waits.</summary>
    public Pause PauseFor(PauseKind kind, float seconds)
    {
        Pause pause = spare ?? new Pause(kind);
        spare = null;
        (pause.Kind, pause.Length) = (kind, GameTime.Span(seconds));
        return pause;
    }

    public void TakeBack(Pause pause) => spare = pause;

    protected override void OnOpen()
    {
        Stage.On(FramePhase.PhysicsUpdate, () => Run(PauseKind.PhysicsStep));
        Stage.On(FramePhase.Routines, () => Run(PauseKind.Frame));
        Stage.On(FramePhase.EndOfFrame, () => Run(PauseKind.FrameEnd));
    }

    private void Run(PauseKind turn)
    {
        Turn++;
        int count = routines.Count;
        int kept = 0;
        for (int i = 0; i < count; i++)
        {
            Routine routine = routines[i];
            routine.Poll(turn);
            if (!routine.IsOver)
            {
                routines[kept++] = routine;
            }
        }

        routines.RemoveRange(kept, count - kept);
    }
}
