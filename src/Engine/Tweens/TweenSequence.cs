namespace Engine;

/// <summary>
/// Tweens, pauses and calls in a row or side by side, which loop, ease, pause and end as one.
/// Its tweens take their start values when they are first reached and keep them in later loops.
/// </summary>
public sealed class TweenSequence : Tween
{
    private readonly List<Item> items = [];
    private double lastStart;
    private double now;
    private long loop;

    public TweenSequence() : base(null, 0) { }

    /// <summary>One whose tweens have all lost their objects has nothing left to do.</summary>
    internal override bool IsAbandoned => base.IsAbandoned || (HasTweens
        && !items.Exists(static item => item.Tween is { IsAbandoned: false }));

    private protected override Ease DefaultEase => Ease.Linear;

    private bool HasTweens => items.Exists(static item => item.Tween != null);

    /// <summary>After all that is in the sequence so far.</summary>
    public TweenSequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Together with what was put in last.</summary>
    public TweenSequence Join(Tween tween) => Insert(lastStart, tween);

    public TweenSequence Insert(double seconds, Tween tween)
    {
        tween.GiveToSequence();
        Insert(new Item(seconds, tween, null));
        return this;
    }

    /// <summary>A pause at the end.</summary>
    public TweenSequence Wait(float seconds)
    {
        lastStart = Duration;
        Duration += Math.Max(0, seconds);
        return this;
    }

    /// <summary>Calls when all before it is done, but not on the way back of a yoyo.</summary>
    public TweenSequence Call(Action callback) => CallAt(Duration, callback);

    public TweenSequence CallAt(double seconds, Action callback)
    {
        Insert(new Item(seconds, null, callback));
        return this;
    }

    /// <summary>
    /// A sequence without a target of its own counts for the one that all its tweens share. One of calls and pauses alone counts for
    /// nobody.
    /// </summary>
    internal override bool BelongsTo(object target) =>
        Target == null ? HasTweens && items.TrueForAll(item => item.Tween?.BelongsTo(target) ?? true) : base.BelongsTo(target);

    internal override void GiveWayTo(Tween next)
    {
        foreach (Item item in items)
        {
            item.Tween?.GiveWayTo(next);
        }
    }

    private protected override float ReadStart() => 0;

    private protected override void Write(float share, long waysDone)
    {
        if (Loop > loop)
        {
            // The rest of the last loop, which this step jumped over.
            bool wentBackward = Loops == TweenLoop.Yoyo && loop % 2 == 1;
            GoTo(wentBackward ? 0 : Duration);
            if (Loops != TweenLoop.Yoyo)
            {
                GoTo(0);
            }
        }

        loop = Loop;
        GoTo(share * Duration);
    }

    private protected override void OnEnd()
    {
        foreach (Item item in items)
        {
            item.Tween?.EndWith(this);
        }
    }

    private void Insert(Item item)
    {
        int at = items.Count;
        while (at > 0 && items[at - 1].Start > item.Start)
        {
            at--;
        }

        items.Insert(at, item);
        lastStart = item.Start;
        Duration = Math.Max(Duration, item.End);
    }

    private void GoTo(double moment)
    {
        bool isBack = moment < now;
        now = moment;
        if (isBack)
        {
            for (int i = items.Count - 1; i >= 0 && IsAlive; i--)
            {
                items[i].RewindTo(moment);
            }

            return;
        }

        for (int i = 0; i < items.Count && items[i].Start <= moment && IsAlive; i++)
        {
            items[i].PlayTo(moment, this);
        }
    }

    private sealed class Item(double start, Tween? tween, Action? callback)
    {
        private bool hasBegun;
        private bool isDone;

        public double Start => start;

        public double End => start + (tween?.Length ?? 0);

        public Tween? Tween => tween;

        public void PlayTo(double moment, TweenSequence sequence)
        {
            if (isDone)
            {
                return;
            }

            hasBegun = true;
            if (tween == null)
            {
                isDone = true;
                sequence.Tell(callback);
            }
            else if (tween is { IsAlive: true, IsAbandoned: false })
            {
                isDone = tween.MoveTo(moment - start, sequence.Tells);
                if (isDone)
                {
                    tween.Tell(tween.Completed);
                }
            }
        }

        public void RewindTo(double moment)
        {
            if (!hasBegun || End < moment)
            {
                return;
            }

            isDone = false;
            if (tween is { IsAlive: true, IsAbandoned: false })
            {
                tween.MoveTo(Math.Max(0, moment - start), tells: false);
            }
        }
    }
}
