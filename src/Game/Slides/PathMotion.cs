using System.Numerics;
using R3;

namespace Bravonauts.Slides;

/// <summary>Takes its object along a path, as often as it is asked to. Whoever sits on it comes along.</summary>
public sealed class PathMotion : Component
{
    [Required] public List<Transform> waypoints = [];
    public float duration = 1;
    public Ease ease = Ease.Linear;
    public PathType pathType = PathType.CatmullRom;

    /// <summary>How far ahead it looks, as a share of the path; 0 keeps it from turning.</summary>
    public float lookAhead = 0.05f;

    private readonly Subject<float> updates = new();
    private readonly Subject<Unit> completed = new();
    private readonly Subject<Unit> rewound = new();
    private (Vector3 Position, Quaternion Rotation) start;
    private Tween? motion;

    /// <summary>How much of the way it has come, from 0 to 1.</summary>
    public Observable<float> Updates => updates;

    public Observable<Unit> Completed => completed;

    public Observable<Unit> Rewound => rewound;

    public void Play()
    {
        motion?.Kill();
        (Transform.LocalPosition, Transform.LocalRotation) = start;
        PathTween path = Transform.MoveAlong([.. waypoints.Select(point => point.Position)], duration, pathType);
        motion = (lookAhead > 0 ? path.FaceAlong(lookAhead) : path).Ease(ease).OnStep(() => updates.OnNext(motion!.ElapsedShare))
            .OnComplete(() => completed.OnNext(Unit.Default));
    }

    /// <summary>Back to the start, at once.</summary>
    public void Rewind()
    {
        motion?.Kill();
        motion = null;
        (Transform.LocalPosition, Transform.LocalRotation) = start;
        rewound.OnNext(Unit.Default);
    }

    protected override void OnWake() => start = (Transform.LocalPosition, Transform.LocalRotation);
}
