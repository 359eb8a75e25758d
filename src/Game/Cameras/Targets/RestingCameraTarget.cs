using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>
/// Views in a row along the scene. The camera rests on one as long as the child's hero is well inside its picture, so that
/// nothing runs away from the finger. From its edge it goes on to the next. Until there is a hero, it comes back from other views
/// to where the scene began.
/// </summary>
public sealed class RestingCameraTarget : Component, ICameraTarget
{
    /// <summary>Who holds a hero at the picture's edge passes view by view.</summary>
    private const float LeastSeconds = 1.5f;

    /// <summary>
    /// From the picture's side to the middle of a hero who stands there without being cut off, and without being in the way of a finger
    /// that points out of it.
    /// </summary>
    private const float RoomForHero = 0.95f;

    /// <summary>One view may end a moment before the next one begins.</summary>
    private const float SecondsBetweenViews = 0.5f;

    public int priority;

    /// <summary>A row for each shape of the screen.</summary>
    public List<BlendBetweenPointsCameraTarget.AspectRatioSet> targets = [];

    /// <summary>Where the edge begins: from 0 in the middle of the picture to 1.</summary>
    public float edge = 0.86f;

    /// <summary>Whoever is called from the picture's edge has so long to come in before the picture goes to him.</summary>
    public float secondsToComeIn;

    private readonly Subject<Quaternion> rotation = new();
    private readonly Subject<Vector3> position = new();

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly ICameraTargetDirector? director;

    private Transform? view;
    private float restsUntil;

    public Observable<Quaternion> TargetRotationStream => rotation;

    public Observable<Vector3> TargetPositionStream => position;

    public int Priority => priority;

    protected override void OnStart()
    {
        actorActivityTracker.LastActiveHero.Select(static hero => hero?.Actor).DistinctUntilChanged()
            .Subscribe(_ => restsUntil = MathF.Max(restsUntil, Time.Now + secondsToComeIn)).AddTo(this);
        actorActivityTracker.HeroEachFrame().Subscribe(Frame).AddTo(this);
        if (director != null)
        {
            Vector3 beginning = mainCamera.Transform.Position;
            director.ActiveCameraTarget.Where(target => target == this).Skip(1)
                .Select(_ => After.Seconds(SecondsBetweenViews).SelectMany(static _ => Every.Frame)
                    .Until(actorActivityTracker.LastActiveHero.Where(static hero => hero != null))
                    .Until(director.ActiveCameraTarget.Skip(1)))
                .Switch()
                .Subscribe(_ => Show(Nearest(targets.NearestToScreen().targets, beginning.X)))
                .AddTo(this);
        }
    }

    private void Show(Transform place)
    {
        position.OnNext(place.Position);
        rotation.OnNext(place.Rotation);
    }

    private void Frame(Vector3 hero)
    {
        List<Transform> row = targets.NearestToScreen().targets;
        if (view == null || !row.Contains(view))
        {
            // The first touch moves nothing: it begins where the child looks.
            view = Nearest(row, mainCamera.Transform.Position.X);
        }

        bool isShown = director == null || director.ActiveCameraTarget.Value == this;
        if ((!isShown || Time.Now >= restsUntil) && !IsWellInside(view, hero))
        {
            // Something else may have been shown: from there the picture goes no farther than it has to.
            Transform seen = Nearest(row, mainCamera.Transform.Position.X);
            Transform nearest = IsWellInside(seen, hero) ? seen : Nearest(row, hero.X);
            if (nearest != view)
            {
                // Where the hero was while something else was shown doesn't matter.
                (view, restsUntil) = (nearest, isShown ? Time.Now + LeastSeconds : 0);
            }
        }

        Show(view);
    }

    private static Transform Nearest(List<Transform> row, float x)
    {
        Transform nearest = row[0];
        foreach (Transform point in row)
        {
            if (MathF.Abs(point.Position.X - x) < MathF.Abs(nearest.Position.X - x))
            {
                nearest = point;
            }
        }

        return nearest;
    }

    private bool IsWellInside(Transform seenFrom, Vector3 hero)
    {
        Vector3 way = hero - seenFrom.Position;
        float halfWidth = mainCamera.HalfSizeAt(way.Z).X;
        return MathF.Abs(way.X) < MathF.Min(halfWidth * edge, halfWidth - RoomForHero);
    }
}
