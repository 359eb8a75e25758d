/*
 * Turns presses on shootable things into flying bolts while the asteroid game is active. Things
 * enter through RegisterShootableEntity and are kept in Flights; OnStart merges the presses on all
 * of them, and Fire sends one bolt for each press. Flights also hands out the bolts and takes them
 * back.
 */
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The console's gun: fires at whatever the child presses, as often as it does.</summary>
public sealed class AsteroidActivityLaser : MonoInterfaceInstaller<IAsteroidActivityLaserService>, IAsteroidActivityLaserService
{
    [Required] public AsteroidStateController? asteroidStateController;

    /// <summary>Units per second.</summary>
    public float laserSpeed = 50;

    /// <summary>The bolt's template.</summary>
    [Required] public ShootingRangeProjectileBase? laser;

    /// <summary>Here bolts begin, and wait.</summary>
    [Required] public Transform? laserSpawnPoint;
    /// <summary>
    /// A bit mask, not a layer number; it goes to each bolt's updater.
    /// </summary>
    public int hitLayer = Layers.DefaultMask;
    public SceneEvent? laserFired;
    public string laserSoundGroup = "sfx_Zbv_babs_astblast_laser_fire";

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <summary>
    /// Made at first use, so laserSpawnPoint must be set before anything registers or fires.
    /// </summary>
    private ProjectileFlights Flights => field ??= new ProjectileFlights(this) { Storage = laserSpawnPoint! };

    public void RegisterShootableEntity(IShootableEntity entity) => Flights.Register(entity);

    protected override void OnStart() => asteroidStateController!.IsPuzzleActive
        .While(() => Flights.Entities.Each.SelectMany(PicksOf))
        .Subscribe(pick => Fire(pick.Item1, pick.Item2))
        .AddTo(this);

    /// <summary>
    /// Ends when the entity is removed, so that a thing that is gone can't draw fire.
    /// </summary>
    private Observable<(IShootableEntity, IShootableTarget)> PicksOf(IShootableEntity entity) => entity.Targeted
        .Select(target => (entity, target))
        .Until(Flights.Entities.Removed.Where(removed => removed == entity));

    private void Fire(IShootableEntity entity, IShootableTarget target)
    {
        if (laserFired != null)
        {
            sceneEvents.OneShot(laserFired);
        }

        // The bolt comes before the sound, which is played at the bolt's position.
        ShootingRangeProjectileBase bolt = Flights.GetProjectile(laserSpawnPoint!.Position, laser!);
        audioService.PlaySoundGroup(laserSoundGroup, bolt.Transform.Position);
        Flights.Begin(bolt, new ProjectileUpdater(bolt, laserSpeed, entity, target, hitLayer, Flights.CleanUpProjectile,
            Flights.CleanUpLater), entity);
    }
}
