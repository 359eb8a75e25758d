namespace Engine;

/// <summary>A state that is under way on one layer of one animator.</summary>
internal sealed class PlayingState(ControllerPlan plan, ParameterValues parameters, int mostClips)
{
    private readonly float[] weights = new float[mostClips];
    private double before;
    private double reported;
    private PlannedClip[] clips = [];
    private int heaviest;
    private float speed;
    private float offset;

    /// <summary>How much had changed in the parameters when the clips were last weighed.</summary>
    private int changesAtWeighing;

    public AnimatorState State { get; private set; } = null!;

    /// <summary>Whole loops and the share of the running one.</summary>
    public double Time { get; private set; }

    public float Length { get; private set; }

    public bool IsEmpty => clips.Length == 0;

    /// <summary>It moves nothing, nobody listens to it, and time alone doesn't end it.</summary>
    public bool IsIdle { get; private set; }

    public StateInfo Info => new(State, State.Layer.Index, Length > 0 ? (float)Time : float.PositiveInfinity, Length);

    private bool Loops => clips.Length > 0 && clips[heaviest].Clip.Loops;

    public void Begin(AnimatorState state, double time)
    {
        State = state;
        clips = plan.ClipsOf(state);
        IsIdle = clips.Length == 0 && state.Hooks.Count == 0 && !plan.HasTimedWays(state);
        Time = time;

        // A hair before the start, so that what happens at the very start happens too.
        reported = time - 1e-6;
        before = reported;
        Weigh();
    }

    public void Advance(float seconds)
    {
        if (changesAtWeighing != parameters.Changes)
        {
            Weigh();
        }

        before = reported;
        if (Length > 0 && seconds != 0)
        {
            Time = Moved(seconds);
        }

        reported = Time;
    }

    /// <summary>Whether the motion has come as far as a way out of it asks.</summary>
    public bool HasReached(float time) => Length <= 0 || (time < 1 && Loops ? Passes(time) : Time >= time);

    /// <summary>The clip that plays in full while no other one does, and the place in it.</summary>
    public bool PlaysOne(out PlannedClip clip, out float share)
    {
        clip = default;
        share = 0;
        if (clips.Length == 0 || weights[heaviest] != 1)
        {
            return false;
        }

        for (int i = 0; i < clips.Length; i++)
        {
            if (i != heaviest && weights[i] > 0)
            {
                return false;
            }
        }

        clip = clips[heaviest];
        share = PlaceIn(clip.Clip);
        return true;
    }

    public void Mix(PoseMixer mixer)
    {
        for (int i = 0; i < clips.Length; i++)
        {
            if (weights[i] > 0)
            {
                mixer.Add(clips[i], PlaceIn(clips[i].Clip), weights[i]);
            }
        }
    }

    /// <summary>Calls what the clip has passed since the last step. Of mixed clips only the strongest calls, or a walk would step twice.</summary>
    public void CallEvents(Component player)
    {
        if (clips.Length > 0)
        {
            CallEvents(clips[heaviest].Clip, player, before, Time);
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

    private float PlaceIn(Clip clip)
    {
        double time = Time + offset;
        return (float)(clip.Loops ? time - Math.Floor(time) : Math.Clamp(time, 0, 1));
    }

    private double Moved(float seconds)
    {
        double time = Time + seconds * speed / Length;

        // Steps add up to a hair less or more than a whole loop: a clip of 48 frames ends in the 48th, not in the 49th.
        double whole = Math.Round(time);
        return Math.Abs(time - whole) < 1e-5 ? whole : time;
    }

    /// <summary>Works out all that depends on parameters.</summary>
    private void Weigh()
    {
        changesAtWeighing = parameters.Changes;
        State.Motion?.Weigh(parameters, 1, weights.AsSpan(0, clips.Length));
        float length = 0;
        float sum = 0;
        heaviest = 0;
        for (int i = 0; i < clips.Length; i++)
        {
            length += clips[i].Clip.Length * weights[i];
            sum += weights[i];
            heaviest = weights[i] > weights[heaviest] ? i : heaviest;
        }

        Length = sum > 0 ? length / sum : 0;
        speed = State.Speed * (State.SpeedParameter is { } pace ? parameters.Get(pace) : 1);
        offset = State.OffsetParameter is { } shift ? parameters.Get(shift) : 0;
    }
}
