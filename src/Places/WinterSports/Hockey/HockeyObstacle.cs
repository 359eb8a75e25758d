using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>A goalkeeper, who glides from one end of a path to the other. A puck stops and shakes it for a moment.</summary>
public sealed class HockeyObstacle : Component
{
    private const float SecondsOfShake = 0.15f;
    private const float SmallestValue = 0.01f;

    /// <summary>Told each time a puck has hit it.</summary>
    [Required] public SceneEvent? onHitSceneEvent;
    [Required] public IcePhysicsBody? icePhysicsBody;
    public float slideDuration = 2;
    public Ease slideEase = Ease.InOutFlash;

    /// <summary>Seconds.</summary>
    public float waypointDelay = 1;

    private readonly SerialDisposable leg = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private ObstaclePath? path;
    private int waypointIndex;
    private Tween? shake;

    /// <summary>Begins at the path's first place.</summary>
    public void AssignPath(ObstaclePath newPath)
    {
        path = newPath;
        SlideTo(newPath.waypoints[0]);
    }

    /// <summary>It stays where it is until it gets another path.</summary>
    public void CancelMovement() => leg.Disposable = null;

    /// <summary>What is left out or almost nothing stays as it was.</summary>
    public void SetMovementProperties(float slide, float delay, Ease? ease)
    {
        slideDuration = slide > SmallestValue ? slide : slideDuration;
        waypointDelay = delay > SmallestValue ? delay : waypointDelay;
        slideEase = ease ?? slideEase;
    }

    public void Hit()
    {
        // Or it would go on from a crooked pose.
        shake?.Complete();
        shake = icePhysicsBody!.rb!.Transform.ShakeRotation(new Vector3(33), SecondsOfShake, vibrato: 20).Ease(Ease.OutFlash);
    }

    protected override void OnStart() => icePhysicsBody!.Impact.Subscribe(_ =>
    {
        sceneEventsController.OneShot(onHitSceneEvent!);
        Hit();
    }).AddTo(this);

    protected override void OnDestroy() => leg.Dispose();

    private void SlideTo(Transform waypoint) => leg.Disposable = icePhysicsBody!.SlideTo(waypoint.Position, slideDuration, slideEase)
        .Merge(icePhysicsBody.Impact).Take(1).SelectMany(_ => After.Seconds(waypointDelay)).Subscribe(_ =>
        {
            waypointIndex = (waypointIndex + 1) % path!.waypoints.Length;
            SlideTo(path.waypoints[waypointIndex]);
        });
}
