/*
 * Spawns obstacles beyond the edge of the picture and carries them towards the riders at driving
 * speed. The start of a drive or the end of a chase begins a delay, after which a timer calls
 * Spawn until a pause. Spawn picks from the common obstacles and those of the current landscape,
 * and puts the new one into the scrolling list. OnUpdate moves what is in that list and destroys
 * it far behind the camera; whatever is hit leaves the list.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Puts something onto the road now and then, ahead of the riders. There is none while they brake for a stop, nor in a chase.</summary>
public sealed class ObstacleSpawner : Component
{
    private const float Radius = 1.5f;
    private const float Ahead = 1.45f;
    private const float FarBehind = -1.5f;

    /// <summary>In every landscape.</summary>
    [Required] public List<SceneObject> obstacles = [];
    public List<ObstacleBiomeMapper> obstacleBiomeMappers = [];
    public float interval = 6.5f;
    public float initialInterval = 4;

    /// <summary>Counted from the heroes' own. On those of others there are none: cars would drive through them.</summary>
    public int lanesWithObstacles = 1;

    /// <summary>From the middle of the lane.</summary>
    public float aside = 0.9f;
    public SceneEvent? bossBattleSceneEvent = RoadEvents.Chase;

    /// <summary>
    /// Only what the road still carries along.
    /// </summary>
    private readonly List<SceneObject> scrolling = [];
    private IReadOnlyCollection<ITrait> here = [];
    private List<SceneObject> ofLandscape = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Observable<Unit> Pauses => sceneEvents.WhenStarted(bossBattleSceneEvent).Merge(driving.DeceleratingToStop.AsUnitObservable());

    protected override void OnStart()
    {
        road.ModulesStream.SelectMany(static module => module.IsActive.Until(module.SceneObject.WhenDestroyed).Select(_ => module.Traits))
            .Subscribe(traits => here = traits).AddTo(this);
        // Shared, so that both subscriptions below hang on one and the same delay.
        Observable<Unit> starts = driving.IsDriving.Where(static isDriving => isDriving).AsUnitObservable()
            .Merge(sceneEvents.WhenEnded(bossBattleSceneEvent))
            .SelectMany(_ => After.Seconds(initialInterval))
            .Share();
        starts.Until(Pauses).Subscribe(_ => Spawn()).AddTo(this);
        // Switch drops the timer of an earlier start, so two never run side by side. With the
        // default values its first tick comes 4 + 6.5 = 10.5 seconds after the start.
        starts.Select(_ => Every.Seconds(interval).Until(Pauses)).Switch().Subscribe(_ => Spawn()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        float way = driving.DrivingSpeed.Value * Time.Delta;
        // Backwards, because RemoveAt moves up all that comes after it.
        for (int i = scrolling.Count - 1; i >= 0; i--)
        {
            SceneObject obstacle = scrolling[i];
            if (!obstacle.Exists())
            {
                scrolling.RemoveAt(i);
                continue;
            }

            Vector3 place = obstacle.Transform.Position - new Vector3(way, 0, 0);
            obstacle.Transform.Position = place;
            // The edge is asked for at the obstacle's own depth, as it lies at another x for each
            // z.
            if (place.X < CameraEdgePositions.RelativePosition(mainCamera, FarBehind, 0.5f, place.Z).X)
            {
                scrolling.RemoveAt(i);
                obstacle.Destroy();
            }
        }
    }

    private void Spawn()
    {
        // Whoever is at the concert misses nothing.
        if (!driving.IsDriving.Value)
        {
            return;
        }

        foreach (ITrait trait in here)
        {
            // Without a mapper for the trait the earlier list stays; if several traits have one,
            // the last wins.
            ofLandscape = obstacleBiomeMappers.Find(mapper => mapper.biomeTrait == trait)?.obstacles ?? ofLandscape;
        }

        Vector3 place = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, Ahead, FreeLane(), 0);
        SceneObject made = Rng.Pick<SceneObject>([.. ofLandscape, .. obstacles]).Spawn(place, Quaternion.Identity, Transform);
        scrolling.Add(made);
        // Once hit, it is no longer moved or cleared away by OnUpdate.
        made.GetInChildren<IVehicleObstacle>()?.ObstacleHit.Take(1).Subscribe(_ => scrolling.Remove(made)).AddTo(made);
    }

    private float FreeLane()
    {
        Transform[] lanes = [.. driving.GetLanePositions().Take(lanesWithObstacles)];
        Rng.Shuffle(lanes);
        // If no lane is free, any of them will do: an obstacle comes in either case.
        return (Array.Find(lanes, IsFree) ?? Rng.Pick(lanes)).Position.Z + Rng.Range(-aside, aside);
    }

    private bool IsFree(Transform lane)
    {
        // Sweeps a ball of radius 1.5 three units back along the lane, from just beyond the place
        // of spawning. Anything it meets, on whatever layer, makes the lane count as taken.
        Vector3 from = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, 1.5f, lane.Position.Z, 0);
        return !Stage.Get<PhysicsWorld>().Cast(Solid.Sphere(from, Radius), -Vector3.UnitX, out _, 3, Layers.Everything);
    }
}

/// <summary>What lies on the road in one landscape alone.</summary>
[Authored]
public sealed class ObstacleBiomeMapper
{
    public Trait? biomeTrait;
    public List<SceneObject> obstacles = [];
}
