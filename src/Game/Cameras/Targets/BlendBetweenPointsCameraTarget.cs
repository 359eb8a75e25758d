using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>
/// Views in a row along the scene. The camera rests on the one nearest to the hero, and passes over to the next one as the hero does.
/// </summary>
public sealed class BlendBetweenPointsCameraTarget : Component, ICameraTarget
{
    public int priority;

    /// <summary>A row for each shape of the screen.</summary>
    public List<AspectRatioSet> targets = [];

    /// <summary>How far the hero goes from one view to the next before the camera leaves the first: from 0 to 0.5 of the way.</summary>
    public float cameraTargetDeadzone = 0.25f;

    private readonly Subject<Quaternion> rotation = new();
    private readonly Subject<Vector3> position = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    public Observable<Quaternion> TargetRotationStream => rotation;

    public Observable<Vector3> TargetPositionStream => position;

    public int Priority => priority;

    protected override void OnStart() => actorActivityTracker.HeroEachFrame().Subscribe(Frame).AddTo(this);

    private void Frame(Vector3 hero)
    {
        List<Transform> row = targets.NearestToScreen().targets;
        Transform nearest = Nearest(row, hero.X, except: null)!;
        Transform second = Nearest(row, hero.X, except: nearest) ?? nearest;
        float share = ShareOfWay(nearest.Position.X, second.Position.X, hero.X);
        if (share < cameraTargetDeadzone)
        {
            share = 0;
        }

        position.OnNext(Vector3.Lerp(nearest.Position, second.Position, share));
        rotation.OnNext(Rotations.FromEuler(Angles.Lerp(nearest.EulerAngles, second.EulerAngles, share)));
    }

    /// <summary>By x alone; among equals the one further left.</summary>
    private static Transform? Nearest(List<Transform> row, float x, Transform? except)
    {
        Transform? nearest = null;
        foreach (Transform point in row)
        {
            if (point != except && (nearest == null || Compare(point.Position.X, nearest.Position.X, x) < 0))
            {
                nearest = point;
            }
        }

        return nearest;
    }

    private static int Compare(float a, float b, float x)
    {
        int byDistance = MathF.Abs(a - x).CompareTo(MathF.Abs(b - x));
        return byDistance != 0 ? byDistance : a.CompareTo(b);
    }

    /// <summary>How far the hero is on the way between the two views; 0 on the far side of the nearest.</summary>
    private static float ShareOfWay(float nearest, float second, float hero)
    {
        float toSecond = MathF.Abs(second - hero);
        float toNearest = MathF.Abs(nearest - hero);
        return toSecond < MathF.Abs(second - nearest) ? toNearest / (toNearest + toSecond) : 0;
    }

    /// <summary>The views for screens of about this shape.</summary>
    [Authored]
    public sealed class AspectRatioSet : IForAspectRatio
    {
        public Vector2 aspectRatio;
        public List<Transform> targets = [];

        Vector2 IForAspectRatio.AspectRatio => aspectRatio;
    }
}
