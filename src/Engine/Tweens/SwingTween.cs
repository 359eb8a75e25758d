using System.Numerics;

namespace Engine;

/// <summary>A punch or a shake: leaves a value, swings about it, and ends exactly on it.</summary>
public abstract class SwingTween : Tween
{
    private readonly Wave wave;

    private protected SwingTween(object? subject, Wave wave, float seconds) : base(subject, seconds) => this.wave = wave;

    private protected override Ease DefaultEase => Ease.Linear;

    private protected bool IsBlended { get; private set; }

    /// <summary>Adds its swing to the value in place of writing it, so that another tween can change the value meanwhile.</summary>
    public SwingTween Blended()
    {
        IsBlended = true;
        return this;
    }

    /// <summary>Once more from the value at rest: for what hops or nods all day, so that it needs no new tween each time.</summary>
    public void Again() => Restart();

    private protected sealed override void Write(float share, long waysDone)
    {
        if (share is <= 0 or >= 1)
        {
            Rest();
        }
        else
        {
            Swing(wave.At(share));
        }
    }

    private protected abstract void Rest();

    private protected abstract void Swing(Vector3 offset);
}

internal sealed class VectorSwing<TSubject>(TSubject subject, Func<TSubject, Vector3> get, Action<TSubject, Vector3> set, Wave wave, float seconds)
    : SwingTween(subject, wave, seconds)
{
    private Vector3 rest;
    private Vector3 written;

    private protected override float ReadStart()
    {
        rest = get(subject);
        return 0;
    }

    private protected override void Rest()
    {
        set(subject, IsBlended ? get(subject) - written : rest);
        written = Vector3.Zero;
    }

    private protected override void Swing(Vector3 offset)
    {
        set(subject, IsBlended ? get(subject) + offset - written : rest + offset);
        written = offset;
    }
}

internal sealed class TurnSwing(Transform transform, Wave wave, float seconds) : SwingTween(transform, wave, seconds)
{
    private Transform.Turn rest;
    private Quaternion written = Quaternion.Identity;

    private protected override float ReadStart()
    {
        rest = transform.LocalTurn;
        return 0;
    }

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
        written = swing;
    }
}
