using System.Numerics;

namespace Bravonauts.TapToys;

public enum TweenType
{
    Position,
    Rotation,
    Scale,
}

/// <summary>Brings something to a place, a turn or a size.</summary>
public sealed class TweenTransfrom : Component
{
    /// <summary>What is moved, if it is not this object.</summary>
    public Transform? optionalTransform;
    public TweenType type;

    /// <summary>Place and turn are meant relative to the parent.</summary>
    public bool local;
    public Ease ease = Ease.Linear;

    /// <summary>Where to: a place, degrees or a size.</summary>
    public Vector3 tweenVector;

    /// <summary>Jumps to <see cref="fromVector"/> first.</summary>
    public bool useFrom;
    public Vector3 fromVector;
    public RotateMode rotateMode;

    /// <summary>In seconds, or a speed if it is <see cref="speedBased"/>.</summary>
    public float tweenTime = 0.5f;
    public bool speedBased;
    public DesignerEvent onTweenComplete = new();

    private Transform Target => optionalTransform ?? Transform;

    public void PerformTween()
    {
        Target.KillTweens();
        if (useFrom)
        {
            JumpTo(fromVector);
        }

        MakeTween().SpeedBased(speedBased).Ease(ease).OnComplete(onTweenComplete.Raise);
    }

    private Tween MakeTween() => (type, local) switch
    {
        (TweenType.Position, false) => Target.MoveTo(tweenVector, tweenTime),
        (TweenType.Position, true) => Target.MoveLocalTo(tweenVector, tweenTime),
        (TweenType.Rotation, false) => Target.RotateTo(tweenVector, tweenTime, rotateMode),
        (TweenType.Rotation, true) => Target.RotateLocalTo(tweenVector, tweenTime, rotateMode),
        _ => Target.ScaleTo(tweenVector, tweenTime),
    };

    private void JumpTo(Vector3 value)
    {
        switch (type, local)
        {
            case (TweenType.Position, false):
                Target.Position = value;
                break;
            case (TweenType.Position, true):
                Target.LocalPosition = value;
                break;
            case (TweenType.Rotation, false):
                Target.EulerAngles = value;
                break;
            case (TweenType.Rotation, true):
                Target.LocalEulerAngles = value;
                break;
            default:
                Target.LocalScale = value;
                break;
        }
    }
}

/// <summary>Fades a picture to another colour and back.</summary>
public sealed class SpriteColorLerp : Component
{
    public SpriteRenderer? spriteRenderer;
    public Color targetColor;

    private Color originalColor;

    public void LerpToTarget(float time) => LerpTo(targetColor, time);

    public void LerpToOriginal(float time) => LerpTo(originalColor, time);

    protected override void OnWake() => spriteRenderer ??= Get<SpriteRenderer>();

    protected override void OnStart() => originalColor = spriteRenderer!.color;

    private void LerpTo(Color color, float time)
    {
        Tweens.Kill(spriteRenderer!);
        spriteRenderer!.ColorTo(color, time);
    }
}
