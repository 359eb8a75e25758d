using System.Numerics;

namespace Bravonauts.TapToys;

public enum ShakeType
{
    Position,
    Rotation,
    Scale,
    All,
}

/// <summary>Shakes something. All numbers have to be set.</summary>
public sealed class ShakeTransform : Component
{
    public bool onStart;

    /// <summary>What is shaken, if it is not this object.</summary>
    public Transform? optionalTransformOverride;
    public ShakeType shakeType;
    public Ease ease;
    public float duration;
    public float strength;
    public int vibrato;

    /// <summary>In degrees, from 0 to 180.</summary>
    public float randomness;
    public bool snapping;
    public bool fadeOut;
    public DesignerEvent onShakeComplete = new();

    public void DoShake()
    {
        Transform target = optionalTransformOverride ?? Transform;
        var force = new Vector3(strength);
        if (shakeType is ShakeType.Position or ShakeType.All)
        {
            Play(target.ShakePosition(force, duration, vibrato, randomness, fadeOut, snapping), ShakeType.Position);
        }

        if (shakeType is ShakeType.Scale or ShakeType.All)
        {
            Play(target.ShakeScale(force, duration, vibrato, randomness, fadeOut), ShakeType.Scale);
        }

        if (shakeType is ShakeType.Rotation or ShakeType.All)
        {
            Play(target.ShakeRotation(force, duration, vibrato, randomness, fadeOut), ShakeType.Rotation);
        }
    }

    protected override void OnStart()
    {
        if (onStart)
        {
            DoShake();
        }
    }

    /// <summary>Blended, so that quick fingers don't shake it away from its place. Of several at once the turn tells the end.</summary>
    private void Play(SwingTween shake, ShakeType kind)
    {
        shake.Blended().Ease(ease);
        if (shakeType == kind || kind == ShakeType.Rotation)
        {
            shake.OnComplete(onShakeComplete.Raise);
        }
    }
}
