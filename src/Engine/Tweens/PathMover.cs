using System.Numerics;

namespace Engine;

/// <summary>A path that belongs to a scene: it moves an object along it, and can be rewound and played again.</summary>
public sealed class PathMover : Component
{
    /// <summary>What moves; the component's own object if not set.</summary>
    public Transform? moved;
    public Vector3[] points = [];

    /// <summary>The points are relative to the moved object's parent.</summary>
    public bool local;
    public PathType type = PathType.CatmullRom;
    public float seconds = 1;
    public Ease ease;
    public int loops = 1;
    public TweenLoop loop;

    /// <summary>Turns the object along the path, looking this share of it ahead; 0 leaves its rotation alone.</summary>
    public float lookAhead;

    private Vector3 startPosition;
    private Quaternion startRotation;

    /// <summary>Called after every step of the path.</summary>
    public Action? Stepped { get; set; }

    public Action? Completed { get; set; }

    public Action? Rewound { get; set; }

    /// <summary>The present or last run, or none before the first and after a rewind.</summary>
    public Tween? Run { get; private set; }

    /// <summary>Begins at the object's place, or goes on after a pause.</summary>
    public void Play()
    {
        if (Run is { IsAlive: true })
        {
            Run.Play();
            return;
        }

        Transform moving = moved.OrNull() ?? Transform;
        (startPosition, startRotation) = (moving.LocalPosition, moving.LocalRotation);
        PathTween path = local ? moving.MoveLocalAlong(points, seconds, type) : moving.MoveAlong(points, seconds, type);
        if (lookAhead > 0)
        {
            path.FaceAlong(lookAhead);
        }

        Run = path.Ease(ease).Repeat(loops, loop).Target(this).OnStep(() => Stepped?.Invoke()).OnComplete(() => Completed?.Invoke());
    }

    public void Pause() => Run?.Pause();

    /// <summary>Puts the object back to where the run began and waits there.</summary>
    public void Rewind()
    {
        if (Run == null)
        {
            return;
        }

        Run.Kill();
        Run = null;
        Transform moving = moved.OrNull() ?? Transform;
        (moving.LocalPosition, moving.LocalRotation) = (startPosition, startRotation);
        Rewound?.Invoke();
    }
}
