/*
 * Plays the whole path of a shot: a tap on a balloon makes the service report a pick, the
 * constructor's subscription answers it through Fire, and the service flies a projectile that it
 * later puts back into storage. Balloons stands in for a shootable entity and counts its hits. The
 * tests advance time with Stage.Run and then look at hits and at projectiles in the room. The
 * service must be installed, and the state active, before picks are answered.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using Bravonauts.Tests.TapToys;
using R3;

namespace Bravonauts.Tests.Shooting;

/// <summary>Target practice in a small room: things that drift about, and somebody who fires at whatever is picked.</summary>
public sealed class ShootingTests : ToyTest
{
    private readonly ShootingRangeProjectileService service;
    private readonly ShootingRangeStateController state;
    private readonly SceneObject projectile;
    /// <summary>
    /// Fire reads this at each shot, so a test can switch the way of flying by assigning another
    /// factory.
    /// </summary>
    private BaseProjectileUpdaterFactory factory;

    public ShootingTests()
    {
        SceneObject gun = Room.Create("Gun", new Vector3(0, -3, -8));
        state = gun.Add<ShootingRangeStateController>();
        factory = gun.Add<StraightHomingProjectileUpdaterFactory>(it => it.rotateToTarget = true);
        Transform storage = Room.Create("Storage", new Vector3(0, -50, 0)).Transform;
        var installed = new SceneObject("Service");
        service = installed.Add<ShootingRangeProjectileService>(it => (it.stateController, it.projectileStorage) = (state, storage));
        // The service is bound into the room's container before its object is added, so that it is
        // available when components in the room start.
        service.Install(Room.Container);
        Room.Add(installed);

        projectile = new SceneObject("Pea");
        projectile.Add<ShootingRangeProjectile>(pea => (pea.projectileID, pea.onHitSoundData) = ("pea", new SoundData(AddSound("plop"))));
        TrailRenderer trail = projectile.Add<TrailRenderer>();
        projectile.Add<TrailRendererController>(it => it.trails = [trail]);
        // The service only reports the pick; firing is left to whoever listens, here with the
        // default speed of 10.
        service.EntityTargetedStream.Subscribe(pick => Fire(pick.Entity, pick.Target));
        state.SetActive(true);
        Stage.Step();
    }

    /// <summary>
    /// Storage lies at y -50, so the height tells projectiles in flight from those put away, which
    /// still exist in the room.
    /// </summary>
    private int Peas => Room.FindAll<ShootingRangeProjectile>().Count(pea => pea.Transform.Position.Y > -40);

    [Fact]
    public void A_pick_is_answered_by_one_shot_at_a_time()
    {
        Balloons balloons = AddBalloons(Vector3.Zero);
        Finger.Tap(balloons.SceneObject);
        Finger.Tap(balloons.SceneObject);
        // The second tap comes while the first shot is under way and is not answered.
        Assert.Equal(1, Peas);

        Stage.Run(2);
        Assert.Equal((1, 0), (balloons.Hits, Peas));
        Assert.Equal(["plop"], Sounds);

        Finger.Tap(balloons.SceneObject);
        Stage.Run(2);
        Assert.Equal(2, balloons.Hits);
        // Two shots have been fired, yet there is one projectile: the second shot took the first
        // one out of storage again.
        Assert.Single(Room.FindAll<ShootingRangeProjectile>());

        state.SetActive(false);
        Finger.Tap(balloons.SceneObject);
        Assert.Equal(0, Peas);
    }

    [Fact]
    public void A_shot_turns_to_what_is_left_and_then_flies_on_until_it_is_fetched_back()
    {
        Balloons balloons = AddBalloons(new Vector3(-4, 3, 0), new Vector3(4, 3, 0));
        Fire(balloons, balloons.Targets[0]);
        Stage.Run(0.2f);
        Transform pea = Room.FindAll<ShootingRangeProjectile>().Single().Transform;
        // Both vectors have length 1, so a product above 0.95 means that the nose is within about
        // 18 degrees of the target.
        Assert.True(Vector3.Dot(pea.Forward, (new Vector3(-4, 3, 0) - pea.Position).Normalized()) > 0.95f, "It doesn't look where it flies.");
        // With its target inactive the shot must turn to the other balloon, which takes the one
        // hit counted below.
        balloons.Targets[0].Deactivate();
        Stage.Run(2);
        Assert.Equal((1, 0), (balloons.Hits, Peas));

        balloons.Targets[0].Activate();
        Fire(balloons, balloons.Targets[0]);
        Stage.Run(0.2f);
        balloons.Leave();
        // Now nothing is left to turn to. The shot is still out 2.9 seconds after the entity left
        // and back in storage at 3.1.
        Stage.Run(2.9f);
        Assert.Equal((1, 1), (balloons.Hits, Peas));
        Stage.Run(0.2f);
        Assert.Equal(0, Peas);
    }

    [Fact]
    public void A_shot_at_who_has_gone_flies_past_and_comes_back()
    {
        Balloons gone = AddBalloons(new Vector3(0, 3, 0));
        gone.Leave();
        Assert.True(service.HasEntityBeenRemoved(gone));
        // This target is only a position, with no collider to hit, so the shot can do nothing but
        // fly past.
        Fire(gone, new ShootableTargetFactory().Create(gone.Transform.Position));
        Stage.Run(2);
        Assert.Equal((0, 1), (gone.Hits, Peas));
        Stage.Run(1.2f);
        Assert.Equal(0, Peas);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whatever_comes_towards_a_shot_is_hit(bool isArc)
    {
        if (isArc)
        {
            factory = Room.Create("Arc").Add<ArcHomingProjectileUpdaterFactory>();
        }

        // Start, path, speed and timing are random, so many shots are needed to meet the awkward
        // ones, such as a balloon passing the projectile between two steps.
        for (int shot = 0; shot < 60; shot++)
        {
            Balloons balloons = AddBalloons(Rng.InBall() * 3);
            balloons.Transform.MoveTo(service.Transform.Position + Rng.InBall(), Rng.Range(0.3f, 1.5f));
            // Arc shots stay at 3 or slower, while straight ones go up to 50.
            Fire(balloons, balloons.Targets[0], speed: Rng.Range(1f, isArc ? 3f : 50f));
            Stage.Run(Rng.Range(0f, 0.3f));
            Stage.Run(12);
            // Exactly one hit is wanted: a miss and a double hit both fail, and the message says
            // where the projectile ended.
            Assert.True(balloons.Hits == 1, $"shot {shot} ended at {Room.FindAll<ShootingRangeProjectile>()[0].Transform.Position}");
            balloons.Leave();
            balloons.SceneObject.Destroy();
        }
    }

    /// <summary>
    /// The start point repeats the gun's position, and the template is reached through its base
    /// type.
    /// </summary>
    private void Fire(IShootableEntity entity, IShootableTarget target, float speed = 10) => service.SpawnProjectile(
        entity, target, new ProjectileData(factory, speed, projectile.Get<ShootingRangeProjectileBase>()!, new Vector3(0, -3, -8), null));

    private Balloons AddBalloons(params Vector3[] places)
    {
        SceneObject bunch = Room.Create("Balloons");
        Balloons balloons = bunch.Add<Balloons>();
        foreach (Vector3 place in places)
        {
            var balloon = new SceneObject("Balloon", bunch.Transform, place);
            SphereCollider collider = balloon.Add<SphereCollider>(ball => ball.Radius = 0.5f);
            balloons.Add(new ShootableTargetFactory().Create(collider, balloon.Transform, balloon.Add<TouchInputComponent>()));
        }

        // The parts are added first, so the service finds the targets in place when it takes the
        // entity on.
        service.RegisterShootableEntity(balloons);
        return balloons;
    }

    private sealed class Balloons : Component, IShootableEntity
    {
        private readonly ObservableList<IShootableTarget> targets = new();
        private readonly Subject<IShootableEntity> despawned = new();

        public int Hits { get; private set; }

        /// <summary>
        /// Merges the picks of the parts into one stream, going through Each so that it follows the
        /// list rather than one fixed part.
        /// </summary>
        public Observable<IShootableTarget> Targeted => targets.Each.SelectMany(part => part.Targeted);

        public ReadOnlyObservableList<IShootableTarget> Targets => targets;

        public Observable<IShootableEntity> Despawned => despawned;

        public void Add(IShootableTarget part)
        {
            targets.Add(part);
            // Hits are counted over all the parts together, so a shot that changes its target
            // still adds to the same number.
            part.TargetHit.Subscribe(_ => Hits++);
        }

        /// <summary>
        /// This only announces the departure; the object and its colliders stay until a test
        /// destroys them.
        /// </summary>
        public void Leave() => despawned.OnNext(this);
    }
}
