using System.Numerics;

namespace Engine;

/// <summary>Plays all tweens of a stage, in the order in which they began.</summary>
public sealed class Tweener : StageSystem
{
    private readonly List<Tween?> tweens = [];
    private int gaps;

    /// <summary>How many tweens are playing or held.</summary>
    public int Count => tweens.Count - gaps;

    /// <summary>Shakes draw from a source of their own, so that they change no chance in the game.</summary>
    internal RandomSource Random { get; } = Rng.Child();

    protected override void OnOpen()
    {
        Stage.On(FramePhase.Tweens, StepFrame);
        Stage.On(FramePhase.PhysicsUpdate, StepPhysics);
    }

    internal void Add(Tween tween)
    {
        if (tween.Slot < 0)
        {
            tween.Slot = tweens.Count;
            tweens.Add(tween);
        }
    }

    internal void Remove(Tween tween)
    {
        if (tween.Slot >= 0)
        {
            tweens[tween.Slot] = null;
            tween.Slot = -1;
            gaps++;
        }
    }

    /// <summary>For all tweens that the target has now, not for those which these calls start.</summary>
    internal void ForEach(object target, Action<Tween> act)
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (tweens[i] is { } tween && tween.BelongsTo(target))
            {
                act(tween);
            }
        }
    }

    /// <summary>How far punches and shakes have a value away from where it will be when they are over.</summary>
    internal Vector3 SwingOf<TSubject>(TSubject subject, Func<TSubject, Vector3> get)
    {
        Vector3 away = Vector3.Zero;
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (tweens[i] is VectorSwing<TSubject> swing && swing.Swings(subject, get))
            {
                away += swing.Away;
            }
        }

        return away;
    }

    internal void MakeWayFor(Tween next)
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            tweens[i]?.GiveWayTo(next);
        }
    }

    private void StepFrame()
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (tweens[i] is { } tween && tween.Clock != TweenClock.Physics)
            {
                tween.Step(tween.Clock == TweenClock.Real ? Time.RealDelta : Time.Delta);
            }
        }

        if (gaps > 32 && gaps > tweens.Count / 2)
        {
            Pack();
        }
    }

    private void StepPhysics()
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
        {
            if (tweens[i] is { Clock: TweenClock.Physics } tween)
            {
                tween.Step(Time.PhysicsDelta);
            }
        }
    }

    private void Pack()
    {
        tweens.RemoveAll(static tween => tween == null);
        for (int i = 0; i < tweens.Count; i++)
        {
            tweens[i]!.Slot = i;
        }

        gaps = 0;
    }
}
