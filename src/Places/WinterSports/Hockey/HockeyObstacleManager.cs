/*
 * Sends goalkeepers in the order of the list: AddObstacle claims a free path for the next one and
 * lets it fall onto the first waypoint, where it lands and gets that path. ResetObstacles stops
 * the falls, hangs all of them up again and frees their paths. It must run before the first
 * AddObstacle, as OnStart sees to, since it creates the CompositeDisposable that Drop adds to.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>Lets goalkeepers drop in one by one, each onto a path of its own, and takes them all away again.</summary>
public sealed class HockeyObstacleManager : Component
{
    private const float SecondsOfDrop = 1;

    /// <summary>In the order in which they come.</summary>
    [Required] public List<HockeyObstacle> obstacles = [];
    [Required] public HockeyObstaclePathManager? pathManager;
    public string dropSoundGroup = "sfx_Zbv_bws_hockey_goalkeeper_appear";

    /// <summary>Those that are still in the air.</summary>
    private readonly SerialDisposable drops = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>
    /// The next one to come. It moves on only once a path was found: with 3 goalkeepers and 2
    /// paths, the third call changes nothing.
    /// </summary>
    private int obstacleIndex;

    public void AddObstacle()
    {
        if (obstacleIndex >= obstacles.Count)
        {
            Log.Info("Obstacle index capped");
        }
        else if (pathManager!.GetPath(obstacles[obstacleIndex]) is { } path)
        {
            Drop(obstacles[obstacleIndex++], path);
        }
    }

    public void ResetObstacles()
    {
        // Comes first: replacing the old one disposes of the falls in it, or a goalkeeper put away
        // below could still land and set off.
        drops.Disposable = new CompositeDisposable();
        obstacles.ForEach(PutAway);
        obstacleIndex = 0;
    }

    public void UpdateMovementProperties(float slide, float delay, Ease? ease) =>
        obstacles.ForEach(obstacle => obstacle.SetMovementProperties(slide, delay, ease));

    protected override void OnStart() => ResetObstacles();

    protected override void OnDestroy() => drops.Dispose();

    private void Drop(HockeyObstacle obstacle, ObstaclePath path)
    {
        Vector3 place = obstacle.icePhysicsBody!.GetConstrainedPosition(path.waypoints[0].Position);
        obstacle.Transform.Position = place + new Vector3(0, Parking.Height, 0);
        IDisposable drop = obstacle.Transform.MoveTo(place, SecondsOfDrop).Ease(Ease.Linear).ToObservable().Subscribe(_ =>
        {
            audioService.PlaySoundGroup(dropSoundGroup, place);
            obstacle.icePhysicsBody.ToggleConstrainBounds(true);
            obstacle.AssignPath(path);
        });
        ((CompositeDisposable)drops.Disposable!).Add(drop);
    }

    private void PutAway(HockeyObstacle obstacle)
    {
        obstacle.CancelMovement();
        pathManager!.ResetPath(obstacle);
        obstacle.icePhysicsBody!.Park(Transform.Position + new Vector3(0, Parking.Height, 0));
    }
}
