using System.Numerics;

namespace Engine;

/// <summary>Plays one layer for one animator: the running state, and the one that is being faded in.</summary>
internal sealed class LayerPlayer
{
    /// <summary>States without length may be passed through in one step, but not for ever.</summary>
    private const int MostChanges = 8;

    private readonly Animator animator;
    private readonly AnimatorLayer layer;
    private readonly ControllerPlan plan;
    private readonly ParameterValues parameters;
    private readonly StateHook[]?[] hooks;
    private readonly bool[] awake;
    private PlayingState current;
    private PlayingState next;
    private KeptMix kept;
    private bool isKept;
    private bool isFading;
    private float fadeSeconds;
    private float faded;

    /// <summary>Grows with each change of state, so that a step notices when a hook has changed the state.</summary>
    private int changes;
    private int changesAtLastLook = -1;

    /// <param name="awake">For each layer whether it has anything to do as long as no parameter changes. Most have not.</param>
    public LayerPlayer(Animator animator, AnimatorLayer layer, ControllerPlan plan, ParameterValues parameters, StateHook[]?[] hooks, bool[] awake)
    {
        this.animator = animator;
        this.layer = layer;
        this.plan = plan;
        this.parameters = parameters;
        this.hooks = hooks;
        this.awake = awake;
        int mostClips = plan.MostClipsOf(layer);
        current = new PlayingState(plan, parameters, mostClips);
        next = new PlayingState(plan, parameters, mostClips);
        ToStart();
    }

    private enum Moment
    {
        Enter,
        Update,
        Exit,
    }

    public AnimatorLayer Layer => layer;

    /// <summary>It moves nothing at the moment.</summary>
    public bool IsEmpty => !isFading && current.IsEmpty;

    public StateInfo Current => current.Info;

    public StateInfo? Next => isFading ? next.Info : null;

    private PlayingState Newest => isFading ? next : current;

    private float FadeShare
    {
        get
        {
            float share = fadeSeconds <= 0 ? 1 : Math.Clamp(faded / fadeSeconds, 0, 1);
            return share * share * (3 - 2 * share);
        }
    }

    /// <summary>Stands at the layer's first state, without telling anyone.</summary>
    public void ToStart()
    {
        isFading = false;
        current.Begin(layer.Start!, 0);
        NoteChange();
    }

    /// <summary>Tells the running state that it has begun.</summary>
    public void Enter() => Tell(Moment.Enter, current.Info);

    /// <summary>Tells what runs that it is over.</summary>
    public void Leave()
    {
        (StateInfo leaving, StateInfo? arriving) = (Current, Next);
        Tell(Moment.Exit, leaving);
        if (arriving is { } other)
        {
            Tell(Moment.Exit, other);
        }
    }

    public void Play(AnimatorState state, float time)
    {
        Leave();
        isFading = false;
        current.Begin(state, time);
        NoteChange();
        Enter();
    }

    public void Advance(float seconds)
    {
        current.Advance(seconds);
        if (isFading)
        {
            next.Advance(seconds);
            faded += seconds;
        }
    }

    /// <summary>Lays its movement over the pose of the layers below.</summary>
    public void Show(Span<Vector4> pose, PoseMixer mixer)
    {
        bool[] moves = plan.PartsOf(layer);
        if (!isFading && current.PlaysOne(out PlannedClip clip, out float share))
        {
            PoseMixer.LayOver(pose, clip, share, moves, layer.IsAdditive);
            return;
        }

        mixer.Begin(plan.Parts.Length);
        Mix(mixer);
        mixer.LayOver(pose, plan.Parts, moves, layer.IsAdditive);
    }

    private void Mix(PoseMixer mixer)
    {
        if (isFading && isKept)
        {
            mixer.Add(kept, plan.Parts);
        }
        else
        {
            current.Mix(mixer);
        }

        if (isFading)
        {
            mixer.BeginFade();
            next.Mix(mixer);
            mixer.EndFade(plan.Parts, FadeShare);
        }
    }

    /// <summary>After the bones have moved: the clips' calls, the reports of both states, and the end of a cross-fade.</summary>
    public void Report()
    {
        int changesBefore = changes;
        current.CallEvents(animator);
        Tell(Moment.Update, current.Info);
        if (changes != changesBefore || !isFading)
        {
            return;
        }

        next.CallEvents(animator);
        Tell(Moment.Update, next.Info);
        if (changes == changesBefore && isFading && faded >= fadeSeconds)
        {
            EndFade();
        }
    }

    /// <summary>Takes every way that is open now.</summary>
    /// <param name="hasNews">Some parameter may have another value than at the last look.</param>
    /// <returns>Whether a state has begun without a cross-fade, so that the pose has to be worked out anew.</returns>
    public bool TakeWays(bool hasNews)
    {
        bool hasJumped = false;
        for (int i = 0; i < MostChanges && animator.IsOn && OpenWay(hasNews || changes != changesAtLastLook) is { } way; i++)
        {
            hasJumped |= way.FadeSeconds <= 0;
            Take(way);
        }

        awake[layer.Index] = isFading || !current.IsIdle || changes != changesAtLastLook;
        return hasJumped;
    }

    /// <param name="isAllNew">Otherwise only the passing of time can have opened a way.</param>
    private AnimatorTransition? OpenWay(bool isAllNew)
    {
        PlayingState from = Newest;
        changesAtLastLook = changes;
        foreach (AnimatorTransition way in isAllNew ? layer.FromAny : plan.TimedWaysOf(layer))
        {
            if (!IsOpen(way, from))
            {
                continue;
            }

            if (way.Target != from.State || way.Restarts)
            {
                return way;
            }

            // Asked for what it does already.
            way.Use(parameters);
        }

        foreach (AnimatorTransition way in isAllNew ? from.State.Transitions : plan.TimedWaysOf(from.State))
        {
            if (IsOpen(way, from))
            {
                return way;
            }
        }

        return null;
    }

    private bool IsOpen(AnimatorTransition way, PlayingState from) =>
        !way.Spares(from.State) && way.IsOpen(parameters) && (way.ExitTime is not { } time || from.HasReached(time));

    private void Take(AnimatorTransition way)
    {
        int turn = way.Use(parameters);

        // What was set before the call to this state can't have been meant to end it.
        foreach (AnimatorTransition onward in way.Target.Transitions)
        {
            onward.ForgetOlder(parameters, turn);
        }

        double offset = way.KeepsStep ? Newest.Time - Math.Floor(Newest.Time) : 0;
        if (way.FadeSeconds <= 0)
        {
            if (isFading && current.State == way.Target)
            {
                // A state that fades out must have ended before it begins anew, or its end is taken for that of the new run.
                EndFade();
            }

            // In the midst of a cross-fade the new state takes the place of the one that is fading in.
            PlayingState replaced = Newest;
            StateInfo left = replaced.Info;
            replaced.Begin(way.Target, offset);
            NoteChange();
            Tell(Moment.Exit, left);
            Tell(Moment.Enter, Newest.Info);
            return;
        }

        if (isFading)
        {
            Interrupt();
        }
        else if (current.PlaysOne(out PlannedClip leaving, out _) && leaving.Clip.Film.Spins)
        {
            // Out of a spin that went on, the shorter way round would change sides in the midst of the fade.
            KeepMovement();
        }

        next.Begin(way.Target, offset);
        isFading = true;
        fadeSeconds = way.FadeSeconds;
        faded = 0;
        NoteChange();
        Tell(Moment.Enter, next.Info);
    }

    /// <summary>Keeps the half-way movement as what the new cross-fade starts from.</summary>
    private void Interrupt()
    {
        KeepMovement();
        EndFade();
        isKept = true;
    }

    private void KeepMovement()
    {
        PoseMixer mixer = animator.Stage.Get<AnimatorSystem>().Mixer;
        mixer.Begin(plan.Parts.Length);
        Mix(mixer);
        if (kept.Sums == null)
        {
            kept = new KeptMix(plan.Parts.Length);
        }

        mixer.Keep(kept);
        isKept = true;
    }

    private void EndFade()
    {
        (current, next) = (next, current);
        isFading = false;
        isKept = false;
        NoteChange();
        Tell(Moment.Exit, next.Info);
    }

    private void NoteChange()
    {
        changes++;
        awake[layer.Index] = true;
    }

    private void Tell(Moment moment, StateInfo info)
    {
        AnimatorState state = info.State;
        if (state.Hooks.Count == 0)
        {
            return;
        }

        foreach (StateHook hook in hooks[state.Number] ??= state.Hooks.ConvertAll(make => make()).ToArray())
        {
            try
            {
                Tell(moment, hook, info);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, animator);
            }
        }
    }

    private void Tell(Moment moment, StateHook hook, StateInfo info)
    {
        switch (moment)
        {
            case Moment.Enter:
                hook.OnEnter(animator, info);
                break;
            case Moment.Update:
                hook.OnUpdate(animator, info);
                break;
            default:
                hook.OnExit(animator, info);
                break;
        }
    }
}
