namespace Engine;

/// <summary>A state that is under way on one layer of one animator.</summary>
internal sealed class PlayingState(ControllerPlan plan, ParameterValues parameters, int mostClips)
{
    private readonly float[] weights = new float[mostClips];
    private double before;
    private double reported;
    private PlannedClip[] clips = [];

    public AnimatorState State { get; private set; } = null!;

    /// <summary>Whole loops and the share of the running one.</summary>
    public double Time { get; private set; }

    public float Length { get; private set; }

    public bool IsEmpty => clips.Length == 0;

    public StateInfo Info => new(State, State.Layer.Index, Length > 0 ? (float)Time : float.PositiveInfinity, Length);

    private bool Loops => clips.Length > 0 && clips[HeaviestClip].Clip.Loops;

    private int HeaviestClip
    {
        get
        {
            int heaviest = 0;
            for (int i = 1; i < clips.Length; i++)
            {
                heaviest = weights[i] > weights[heaviest] ? i : heaviest;
            }

            return heaviest;
        }
    }

    public void Begin(AnimatorState state, double time)
    {
        State = state;
        clips = plan.ClipsOf(state);
        Time = time;

        // A hair before the start, so that what happens at the very start happens too.
        reported = time - 1e-6;
        before = reported;
        Measure();
    }

    public void Advance(float seconds)
    {
        Measure();
        before = reported;
        if (Length > 0 && seconds != 0)
        {
            Time = Moved(seconds);
        }

        reported = Time;
    }

    /// <summary>Whether the motion has come as far as a way out of it asks.</summary>
    public bool HasReached(float time) => Length <= 0 || (time < 1 && Loops ? Passes(time) : Time >= time);

    public void Mix(PoseMixer mixer)
    {
        double time = Time + (State.OffsetParameter == null ? 0 : parameters.Get(State.OffsetParameter));
        for (int i = 0; i < clips.Length; i++)
        {
            if (weights[i] > 0)
            {
                double share = clips[i].Clip.Loops ? time - Math.Floor(time) : Math.Clamp(time, 0, 1);
                mixer.Add(clips[i], (float)share, weights[i]);
            }
        }
    }

    /// <summary>Calls what the clip has passed since the last step. Of mixed clips only the strongest calls, or a walk would step twice.</summary>
    public void CallEvents(Component player)
    {
        if (clips.Length > 0)
        {
            CallEvents(clips[HeaviestClip].Clip, player, before, Time);
        }
    }

    public static void CallEvents(Clip clip, Component player, double before, double now)
    {
        foreach (ClipEvent moment in clip.Events)
        {
            if (!Passes(before, now, moment.At, clip.Loops))
            {
                continue;
            }

            try
            {
                moment.Call(player);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, player);
            }
        }
    }

    private static bool Passes(double before, double now, float moment, bool loops) =>
        loops ? Math.Floor(now - moment) > Math.Floor(before - moment) : before < moment && now >= moment;

    private bool Passes(float moment) => Passes(before, Time, moment, loops: true);

    private double Moved(float seconds)
    {
        float speed = State.Speed * (State.SpeedParameter == null ? 1 : parameters.Get(State.SpeedParameter));
        double time = Time + seconds * speed / Length;

        // Steps add up to a hair less or more than a whole loop: a clip of 48 frames ends in the 48th, not in the 49th.
        double whole = Math.Round(time);
        return Math.Abs(time - whole) < 1e-5 ? whole : time;
    }

    private void Measure()
    {
        State.Motion?.Weigh(parameters, 1, weights.AsSpan(0, clips.Length));
        float length = 0;
        float sum = 0;
        for (int i = 0; i < clips.Length; i++)
        {
            length += clips[i].Clip.Length * weights[i];
            sum += weights[i];
        }

        Length = sum > 0 ? length / sum : 0;
    }
}
