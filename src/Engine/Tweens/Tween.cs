namespace Engine;

/// <summary>
/// Something that changes step by step: a move, a turn, a colour. It plays by itself from the next tween step on, and is
/// dropped when it is over. It ends with the object that it changes. Routines can wait for it.
/// </summary>
public abstract class Tween : IWait
{
    /// <summary>A sum of frames may fall short of a duration by this much, from rounding alone.</summary>
    private const double Rounding = 1e-5;

    private readonly Tweener tweener;
    private readonly object? subject;
    private State state;
    private double time;
    private float timeScale = 1;
    private bool hasBegun;
    private bool isPaused;
    private bool isCompleting;
    private bool isAbandoned;

    private protected Tween(object? subject, float seconds)
    {
        this.subject = subject;
        Target = subject;

        // What is no length of time counts as none, or whoever waits for the tween would wait for ever.
        Duration = seconds > 0 ? seconds : 0;
        tweener = Stage.Current.Get<Tweener>();
        tweener.Add(this);
    }

    private enum State
    {
        Alive,
        Completed,
        Killed,
    }

    public bool IsPlaying => IsAlive && !isPaused;

    /// <summary>It reached its end; false for one that was killed.</summary>
    public bool IsCompleted => state == State.Completed;

    /// <summary>Completed or killed.</summary>
    public bool IsOver => !IsAlive;

    /// <summary>How much of the time has passed, over all loops; of the running loop if there is no end to them.</summary>
    public float ElapsedShare
    {
        get
        {
            double played = Math.Max(0, time - Delay);
            double whole = Duration * Math.Max(1, Times);
            return whole <= 0 || !hasBegun ? (IsCompleted ? 1 : 0) : (float)(Times == Endless ? played / whole % 1 : played / whole);
        }
    }

    /// <summary>The tween's own pace, to be changed also while it runs. 0 holds it.</summary>
    public float TimeScale
    {
        get => timeScale;
        set => timeScale = float.IsFinite(value) ? Math.Max(0, value) : timeScale;
    }

    internal const int Endless = 0;

    internal bool IsAlive => state == State.Alive;

    /// <summary>Seconds of one loop, or a speed until the tween begins if it is speed-based.</summary>
    internal double Duration { get; set; }

    internal float Delay { get; set; }

    internal int Times { get; set; } = 1;

    internal TweenLoop Loops { get; set; }

    internal Ease Easing { get; set; }

    internal Curve? EasingCurve { get; set; }

    internal bool IsRelative { get; set; }

    internal bool IsSpeedBased { get; set; }

    internal TweenClock Clock { get; set; }

    internal object? Target { get; set; }

    internal Action? Begun { get; set; }

    internal Action? Stepped { get; set; }

    internal Action? Completed { get; set; }

    internal Action? Ended { get; set; }

    /// <summary>The place in the tweener's list, or −1.</summary>
    internal int Slot { get; set; } = -1;

    /// <summary>Delay and all loops.</summary>
    internal double Length => Duration <= 0 ? Delay : Times == Endless ? double.PositiveInfinity : Delay + Duration * Times;

    internal virtual bool IsAbandoned => HasLostSubject || Target is IDestroyable { IsDestroyed: true };

    private protected virtual Ease DefaultEase => Ease.OutQuad;

    private protected bool IsInSequence { get; private set; }

    private protected bool HasLostSubject => subject is IDestroyable { IsDestroyed: true };

    /// <summary>Whether the running step calls callbacks.</summary>
    private protected bool Tells { get; private set; }

    /// <summary>The number of the running loop, from 0.</summary>
    private protected long Loop { get; private set; }

    private protected bool RunsBackward => Loops == TweenLoop.Yoyo && Loop % 2 == 1;

    public void Play()
    {
        isPaused = false;
        if (IsAlive && !IsInSequence)
        {
            tweener.Add(this);
        }
    }

    public void Pause()
    {
        Hold();

        // One that never moved is forgotten until it is played: nobody may ever do that.
        if (!hasBegun)
        {
            tweener.Remove(this);
        }
    }

    /// <summary>As <see cref="Pause"/>, for those who will look for it again among the tweens of its target.</summary>
    internal void Hold() => isPaused = true;

    /// <summary>Ends the tween where it stands. What waits for its completion is not told; what waits for its end is.</summary>
    public void Kill()
    {
        if (IsAlive)
        {
            End(State.Killed, tells: true);
        }
    }

    /// <summary>Jumps to the end inside this call. A tween that loops for ever has none and goes on.</summary>
    /// <param name="callbacks">False to pass over all callbacks but <c>OnKill</c>.</param>
    public void Complete(bool callbacks = true)
    {
        if (!IsAlive || isCompleting || (Times == Endless && Duration > 0))
        {
            return;
        }

        isCompleting = true;
        Advance(double.PositiveInfinity, callbacks);
    }

    /// <summary>Plays it from its start, whether it runs or is over.</summary>
    private protected void Restart()
    {
        Complete(callbacks: false);
        state = State.Alive;
        time = 0;
        hasBegun = false;
        isPaused = false;
        isCompleting = false;
        isAbandoned = false;
        tweener.Add(this);
    }

    /// <summary>Plays the next stretch of time.</summary>
    internal void Step(float seconds)
    {
        if (IsAbandoned)
        {
            // Subscriptions of what was destroyed end with the frame. Only then are the others told, or they'd start new work on it.
            if (isAbandoned)
            {
                Kill();
            }

            isAbandoned = true;
            return;
        }

        double delta = (double)seconds * timeScale;
        if (!isPaused && delta > 0)
        {
            Advance(time + delta, tells: true);
        }
    }

    /// <summary>Shows the tween as it is at a moment, which may lie before the present one. Answers whether that is its end.</summary>
    internal bool MoveTo(double moment, bool tells)
    {
        Tells = tells;
        if (!hasBegun && !Begin(moment))
        {
            time = moment;
            return false;
        }

        double length = Length;
        time = moment >= length - Rounding ? length : Math.Max(moment, 0);
        float share = TakePlace(Math.Max(0, time - Delay));
        Write(EasingCurve?.Evaluate(share) ?? (Easing == Ease.Unset ? DefaultEase : Easing).At(share), Loops == TweenLoop.Incremental ? Loop : 0);
        if (IsAlive)
        {
            Tell(Stepped);
        }

        return time >= length;
    }

    /// <summary>From now on a sequence plays it.</summary>
    internal void GiveToSequence()
    {
        if (IsSpeedBased || Times == Endless)
        {
            throw new InvalidOperationException("A sequence needs to know how long its tweens last: none may be speed-based or loop for ever.");
        }

        IsInSequence = true;
        tweener.Remove(this);
    }

    /// <summary>The sequence that plays this tween is over.</summary>
    internal void EndWith(Tween sequence)
    {
        if (IsAlive)
        {
            End(sequence.state, tells: false);
        }
    }

    internal virtual bool BelongsTo(object target) => Target == target;

    /// <summary>Comes to its end at once if the other one, which is about to begin, would take what this one shows now for the value at rest.</summary>
    internal virtual void GiveWayTo(Tween next) { }

    internal void Tell(Action? callbacks)
    {
        if (callbacks == null || !Tells)
        {
            return;
        }

        foreach (Action callback in Delegate.EnumerateInvocationList(callbacks))
        {
            Guard.Run(callback, Target ?? this);
        }
    }

    /// <summary>So that the start value is one at rest.</summary>
    private protected void CalmOthers() => tweener.MakeWayFor(this);

    /// <summary>Takes the start value and answers how long the way is, for tweens given by their speed.</summary>
    private protected abstract float ReadStart();

    /// <param name="share">How much of the way to show; it may lie outside 0 to 1.</param>
    /// <param name="waysDone">Whole ways to add: the loops before this one, if they add up.</param>
    private protected abstract void Write(float share, long waysDone);

    private protected virtual void OnEnd() { }

    private void Advance(double moment, bool tells)
    {
        try
        {
            if (MoveTo(moment, tells) && IsAlive)
            {
                End(State.Completed, tells);
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Target ?? this);
            Kill();
        }
    }

    private bool Begin(double moment)
    {
        if (moment < Delay - Rounding)
        {
            return false;
        }

        hasBegun = true;
        float way = ReadStart();
        if (IsSpeedBased)
        {
            Duration = Duration > 0 ? way / Duration : 0;
        }

        if (Delay > 0 && Slot >= 0)
        {
            // Of two tweens of one value, the one that began later has the last word.
            tweener.Remove(this);
            tweener.Add(this);
        }

        Tell(Begun);
        return IsAlive;
    }

    /// <summary>Finds the loop and answers how much of it has passed, or is left on the way back.</summary>
    private float TakePlace(double played)
    {
        long times = Times == Endless && Duration > 0 ? long.MaxValue : Math.Max(1, Times);
        double loops = Duration > 0 ? played / Duration : times;
        Loop = (long)loops;
        float share = (float)(loops - Loop);
        if (Loop >= times)
        {
            Loop = times - 1;
            share = 1;
        }

        return RunsBackward ? 1 - share : share;
    }

    private void End(State end, bool tells)
    {
        state = end;
        tweener.Remove(this);
        Tells = tells;
        if (end == State.Completed)
        {
            Tell(Completed);
        }

        OnEnd();
        Tells = true;
        Tell(Ended);
    }
}
