using System.Numerics;

namespace Bravonauts.TapToys;

public enum PunchType
{
    Position,
    Rotation,
    Scale,
    PositionAndRotation,
    PositionAndScale,
    RotationAndScale,
    All,
}

/// <summary>Gives something a push from which it springs back.</summary>
public sealed class PunchTransform : Component
{
    /// <summary>What is pushed, if it is not this object.</summary>
    public Transform? optionalTransform;
    public PunchType type;
    public Ease ease = Ease.Linear;

    /// <summary>How far it is thrown, in units or degrees, unless that is drawn by chance.</summary>
    public Vector3 punchValue;
    public float punchTime = 0.5f;

    /// <summary>Begins where it is instead of where it was when the scene began.</summary>
    public bool useCurrentTransformData;
    public int vibrato = 10;
    public float elasticity = 1;
    public bool randomise = true;

    /// <summary>The farthest random throw on each axis, either way.</summary>
    public Vector3 punchRange;

    /// <summary>Once for the place, once for the turn, once for the size.</summary>
    public DesignerEvent onPunchComplete = new();

    private readonly List<Tween> punches = [];
    private (Vector3 Position, Quaternion Rotation, Vector3 Scale)? rest;

    private Transform Target => optionalTransform!;

    public void Punch()
    {
        Target.KillTweens();
        punches.Clear();
        (Vector3 startPosition, Quaternion startRotation, Vector3 startScale) = useCurrentTransformData ? PoseOfTarget() : rest ??= PoseOfTarget();
        Vector3 punchVector = randomise ? new Vector3(Draw(punchRange.X), Draw(punchRange.Y), Draw(punchRange.Z)) : punchValue;
        if (type is PunchType.Position or PunchType.PositionAndRotation or PunchType.PositionAndScale or PunchType.All)
        {
            Target.Position = startPosition;
            Play(Target.PunchPosition(punchVector, punchTime, vibrato, elasticity));
        }

        if (type is PunchType.Rotation or PunchType.PositionAndRotation or PunchType.RotationAndScale or PunchType.All)
        {
            Target.Rotation = startRotation;
            Play(Target.PunchRotation(punchVector, punchTime, vibrato, elasticity));
        }

        if (type is PunchType.Scale or PunchType.PositionAndScale or PunchType.RotationAndScale or PunchType.All)
        {
            Target.LocalScale = startScale;
            Play(Target.PunchScale(punchVector, punchTime, vibrato, elasticity));
        }
    }

    public void SetTargetTransform(SceneObject newTarget) => SetTargetTransform(newTarget.Transform);

    /// <summary>So that one push serves a whole row of toys: each springs back to its own place, also when the next one's turn comes early.</summary>
    public void SetTargetTransform(Transform newTarget)
    {
        if (newTarget == Target)
        {
            return;
        }

        punches.ForEach(static punch => punch.Complete(callbacks: false));
        Target.KillTweens();
        optionalTransform = newTarget;
        rest = null;
    }

    protected override void OnWake() => optionalTransform ??= Transform;

    // Unless it was pushed already, as soon as it was switched on.
    protected override void OnStart() => rest ??= PoseOfTarget();

    private (Vector3 Position, Quaternion Rotation, Vector3 Scale) PoseOfTarget() => (Target.Position, Target.Rotation, Target.LocalScale);

    private static float Draw(float range) => Rng.Range(-range, range);

    private void Play(SwingTween punch) => punches.Add(punch.Ease(ease).OnComplete(onPunchComplete.Raise));
}
