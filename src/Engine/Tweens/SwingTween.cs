using System.Numerics;

namespace Engine;

/// <summary>
/// A punch or a shake: leaves a value, swings about it, and ends exactly on it, also when it is killed. Only one at a time swings a
/// value: the next one completes it first.
/// </summary>
public abstract class SwingTween : Tween
{
    private readonly Wave wave;
    private bool isAway;

    private protected SwingTween(object? subject, Wave wave, float seconds) : base(subject, seconds) => this.wave = wave;

    private protected override Ease DefaultEase => Ease.Linear;

    private protected bool IsBlended { get; private set; }

    /// <summary>Nobody else has changed the value since the last swing.</summary>
    private protected abstract bool IsAsShown { get; }

    /// <summary>Adds its swing to the value in place of writing it, so that other tweens can change the value meanwhile.</summary>
    public SwingTween Blended()
    {
        IsBlended = true;
        return this;
    }

    /// <summary>Once more from the value at rest: for what hops or nods all day, so that it needs no new tween each time.</summary>
    public void Again() => Restart();

    internal sealed override void GiveWayTo(Tween next)
    {
        if (!isAway || next == this || !IsOfSameValue(next) || (IsBlended && next is SwingTween { IsBlended: true }))
        {
            return;
        }

        if (!IsInSequence)
        {
            Complete();
        }

        // Within a sequence, or without an end, it will swing on.
        if (isAway)
        {
            Rest();
        }
    }

    private protected sealed override float ReadStart()
    {
        CalmOthers();
        ReadRest();
        return 0;
    }

    private protected sealed override void Write(float share, long waysDone)
    {
        isAway = share is > 0 and < 1;
        if (isAway)
        {
            Swing(wave.At(share));
        }
        else
        {
            Rest();
        }
    }

    private protected sealed override void OnEnd()
    {
        if (isAway && !HasLostSubject && (IsBlended || IsAsShown))
        {
            Rest();
        }

        isAway = false;
    }

    private protected abstract bool IsOfSameValue(Tween other);

    private protected abstract void ReadRest();

    private protected abstract void Rest();

    private protected abstract void Swing(Vector3 offset);
}

internal sealed class VectorSwing<TSubject>(TSubject subject, Func<TSubject, Vector3> get, Action<TSubject, Vector3> set, Wave wave, float seconds)
    : SwingTween(subject, wave, seconds)
{
    private readonly TSubject subject = subject;
    private readonly Func<TSubject, Vector3> get = get;
    private Vector3 rest;
    private Vector3 shown;
    private Vector3 written;

    /// <summary>How far it has the value away from rest.</summary>
    public Vector3 Away => written;

    private protected override bool IsAsShown => get(subject) == shown;

    public bool Swings(TSubject other, Func<TSubject, Vector3> value) => ReferenceEquals(subject, other) && get == value;

    private protected override bool IsOfSameValue(Tween other) => other is VectorSwing<TSubject> swing && swing.Swings(subject, get);

    private protected override void ReadRest() => rest = get(subject);

    private protected override void Rest()
    {
        set(subject, IsBlended ? get(subject) - written : rest);
        written = Vector3.Zero;
    }

    private protected override void Swing(Vector3 offset)
    {
        set(subject, IsBlended ? get(subject) + offset - written : rest + offset);
        (written, shown) = (offset, get(subject));
    }
}

internal sealed class TurnSwing(Transform transform, Wave wave, float seconds) : SwingTween(transform, wave, seconds), IAddsTurn
{
    private Transform.Turn rest;
    private Quaternion shown;
    private Quaternion written = Quaternion.Identity;

    public Transform Body => transform;

    private protected override bool IsAsShown => transform.LocalRotation == shown;

    private protected override bool IsOfSameValue(Tween other) => other is IAddsTurn turn && turn.Body == transform;

    private protected override void ReadRest() => rest = transform.LocalTurn;

    private protected override void Rest()
    {
        if (IsBlended)
        {
            Swing(Vector3.Zero);
        }
        else
        {
            transform.LocalTurn = rest;
        }
    }

    private protected override void Swing(Vector3 offset)
    {
        Quaternion swing = Rotations.FromEuler(offset);
        transform.LocalRotation = IsBlended ? transform.LocalRotation * Quaternion.Inverse(written) * swing : rest.Rotation * swing;
        (written, shown) = (swing, transform.LocalRotation);
    }
}
