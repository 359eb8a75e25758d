/*
 * Puts the whole fight into the scene: villain, camera, controller, the three heroes' attacks and
 * the places they run to. AddTo runs the steps in an order that matters, since later ones use what
 * earlier ones made: the roofs serve both the villain and Zuvia's attack, and the controller's
 * spawn point and events must exist before villain and party are added. The controller and the
 * attack strategies are joined by sharing the same SceneEvent objects.
 */
using Bravonauts.Cameras;
using Bravonauts.Rides;

namespace Bravonauts.Places.Funfair;

/// <summary>Cacklor on the broken ferris wheel, and three heroes who each fight him in a way of their own.</summary>
internal static class WheelFight
{
    /// <summary>On the ground before the wheel, where the fight takes place.</summary>
    private const float HalfWidth = 6;

    /// <summary>Nobody hides who is there.</summary>
    private const float BeforeEverybody = -3;
    private const float SpeedOfTumble = 5;

    /// <summary>Long enough for a child that takes its time between two blows.</summary>
    private const float SecondsDizzy = 10;

    /// <summary>
    /// Serves as the controller's spawn point, and through it as the spot where the villain's
    /// activity starts the fight.
    /// </summary>
    private static readonly Vector3 Entrance = FairSet.Wheel + new Vector3(0, 0, -2.6f);

    /// <summary>
    /// Where each of them runs to: beside each other, so that nobody hides anybody, and the farther outside the nearer to the wheel's
    /// sides.
    /// </summary>
    private static readonly Vector3[] PlacesOfThudd = [InArc(-3.1f), InArc(-0.4f), InArc(2.3f), InArc(5)];
    /// <summary>
    /// The three rows interlock: all twelve places together lie 0.9 apart in x, from -4.9 to 5, and
    /// those of one hero 2.7 apart. Whoever moves one has to look at its neighbours in the other
    /// rows.
    /// </summary>
    private static readonly Vector3[] PlacesOfKippo = [InArc(-4.9f), InArc(-2.2f), InArc(0.5f), InArc(3.2f)];
    /// <summary>
    /// Keep these from left to right, as AddLongArm splits the row into its first two and its last
    /// two.
    /// </summary>
    private static readonly Vector3[] PlacesOfZuvia = [InArc(-4), InArc(-1.3f), InArc(1.4f), InArc(4.1f)];

    /// <param name="heroes">Thudd, Kippo and Zuvia.</param>
    public static JollopCacklorFightController AddTo(Scene scene, SceneObject services, FerrisWheelActivity wheel,
        CameraTarget wheelView, List<MonoActor> heroes)
    {
        SceneObject villain = CastFigure.Make(Villains.Cacklor);
        scene.Add(villain);
        MonoActor cacklor = villain.Get<MonoActor>()!;
        // In the order of wheel.seats, on which AddLongArm relies. Each roof is a child of its
        // seat and so moves along with it.
        List<MonoSnapPeg> roofs = [.. wheel.seats.Select(AddPerch)];
        AddCamera(scene, services, cacklor, heroes);
        // Each event goes both to the controller and to one attack. A new one made for either side
        // would cut that hero off from the controller.
        SceneEvent smash = new() { Name = "Thudd strikes" }, shot = new() { Name = "Kippo strikes" }, blow = new() { Name = "Zuvia strikes" };
        // heroes[1] has to be Kippo, as the controller's sense is built for him.
        JollopCacklorFightController controller = AddController(scene, wheel, wheelView, heroes[1], [smash, shot, blow]);
        AddVillain(scene, services, controller, cacklor, roofs);
        AddHeroes(scene, controller, cacklor, [
            new() { trait = Traits.Thudd, attackStrategy = AddSmash(scene, wheel, smash) },
            new() { trait = Traits.Kippo, attackStrategy = AddYarn(scene, cacklor, shot) },
            new() { trait = Traits.Zuvia, attackStrategy = AddLongArm(scene, wheel, roofs, cacklor, blow) },
        ]);
        OlderAbilities.AddTo(scene);
        // Only after AddController, which sets this event.
        Party.AddTo(scene, controller.fightEndedOneShotSceneEvent!);
        return controller;
    }

    /// <summary>
    /// An arc that is nearest to the child in the middle: x = -0.4 gives z = -2.14, and x = 5 gives
    /// z = 0.85.
    /// </summary>
    private static Vector3 InArc(float x) => new(x, 0, -2.4f + 0.65f * MathF.Abs(x));

    /// <summary>On a gondola's roof.</summary>
    private static MonoSnapPeg AddPerch(FerrisWheelSeat seat) =>
        new SceneObject("Roof", seat.Transform, new Vector3(0, -0.1f, 0.25f))
            .Add<MonoSnapPeg>(peg => (peg.allowsActors, peg.allowsProps) = (true, false));

    private static void AddCamera(Scene scene, SceneObject services, MonoActor cacklor, List<MonoActor> heroes)
    {
        // From the heroes' feet to his hat on the highest roof.
        Vector3 back = new(0, -0.1f, -1.4f);
        // One setting for each shape of window, from 21:9 (2.33) to 9:16 (0.56). The sides are
        // floats, so 4:3 gives 1.33 and not 1.
        CameraTarget view = scene.Create("View of the fight").Add<CameraTarget>(it => it.settingsGroups.Add(new()
        {
            referenceCameraSettings =
                [.. new Vector2[] { new(21, 9), new(16, 9), new(4, 3), new(1, 1), new(3, 4), new(9, 16) }
                    .Select(window => new CameraTarget.CameraSettings
            {
                refAspectRatio = window,
                position = PlaySetViews.Place(0, window.X / window.Y) + back,
                rotation = new Vector3(PlaySetViews.PitchIn(window.X / window.Y) - 5.5f, 0, 0),
            })],
        }));
        // The places that heroes run to lie within these bounds: x reaches 5 of 6, and z reaches
        // 0.85 of 1.4. Whoever widens the arc has to check both.
        scene.Create("Camera of the fight").Add<FightCameraController>(it =>
        {
            (it.referenceSettings, it.constrainableDragActivity, it.actors) = (view, services, [cacklor, .. heroes]);
            (it.leftBoundary, it.rightBoundary, it.forwardBoundary) =
                (scene.Point(new Vector3(-HalfWidth, 0, 0)), scene.Point(new Vector3(HalfWidth, 0, 0)),
                    scene.Point(new Vector3(0, 0, 1.4f)));
        });
    }

    private static JollopCacklorFightController AddController(Scene scene, FerrisWheelActivity wheel, CameraTarget wheelView,
        MonoActor kippo, List<SceneEvent> attacks)
    {
        SceneObject fight = scene.Create("Fight");
        return fight.Add<JollopCacklorFightController>(it =>
        {
            it.heroAttackSceneEvents = attacks;
            it.fightActiveSceneEvent = new SceneEvent { Name = "Fight" };
            it.fightPreActiveToFinishedActiveSceneEvent = new SceneEvent { Name = "Danger" };
            it.fightEndedOneShotSceneEvent = new SceneEvent { Name = "Fight won" };
            it.kippoSenseController = HeroSense.AddTo(scene, fight, kippo);
            (it.ferrisWheelCameraTarget, it.spawnPoint) = (wheelView, scene.Point(Entrance));
            (it.ferrisWheelActivity, it.ferrisWheelSpinner) = (wheel, wheel.Get<FerrisWheelSpinner>());
            (it.pumpkinBomb, it.pumkinExplosion, it.smokeParticle) = (Pumpkin(scale: 2.2f), Particles.PumpkinSplat, Particles.Smoke);
            // Offsets from the wheel's place, with delays that grow from puff to puff, so that
            // they don't all come at once.
            it.smokePoints = [Puff(-1.7f, 0.6f, 0.3f), Puff(1.6f, 4.2f, 0.7f), Puff(0, 6.3f, 1.1f), Puff(1.8f, 0.6f, 1.4f)];
        });

        JollopCacklorFightController.SmokePoint Puff(float x, float y, float delay) =>
            new() { targetPoint = scene.Point(FairSet.Wheel + new Vector3(x, y, -0.8f)), delay = delay };
    }

    private static void AddVillain(Scene scene, SceneObject services, JollopCacklorFightController controller,
        MonoActor cacklor, List<MonoSnapPeg> roofs)
    {
        SceneObject stars = CirclingStars.Make();
        scene.Add(stars);
        // Attached to the villain and handed over as an object, so that his activity has the trail
        // itself to work with.
        SceneObject trail = cacklor.SceneObject.AddParticles("Trail", new Vector3(0, 0.9f, 0), dust =>
        {
            dust.playsOnEnable = true;
            dust.ratePerSecond = 34;
            dust.lifetime = (0.3f, 0.6f);
            dust.size = (0.12f, 0.3f);
            dust.startColors = new Gradient(Color.White, FunfairLook.Sunset);
        }).SceneObject;
        scene.Create("Cacklor at the fair").Add<JollopCacklorActivity>(it =>
        {
            (it.fightController, it.cacklor, it.jumpTargets) = (controller, cacklor, roofs);
            (it.fightStartSpot, it.jumpTrails, it.dizzyEffect) = (controller.spawnPoint, trail, stars);
            (it.pumpkinBomb, it.explosion, it.smokeParticle) = (Pumpkin(scale: 1), Particles.PumpkinSplat, VillainSmoke.OfFuse());
            it.smashFallLandedSceneEvent = HeroicFalls.SmashLanded;
            (it.fallSpeed, it.dizzyTime) = (SpeedOfTumble, SecondsDizzy);
            // At z = -3 both are before every place in the arc, whose nearest is at -2.14.
            it.leaveSpots = [scene.Point(new Vector3(-1.8f, 0, BeforeEverybody)), scene.Point(new Vector3(1.8f, 0, BeforeEverybody))];
            // Works together with VillainSmoke.AddTo below, which gives the villain the behaviour
            // that this descriptor asks for.
            it.simpleBehavioursActivator.simpleBehaviourDescirptiors.Add(VillainSmoke.Smoulder);
            it.exitSmokeParticle = VillainSmoke.OfExit();
        });
        VillainSmoke.AddTo(cacklor, services.Get<Dashboard>()!);
    }

    private static void AddHeroes(Scene scene, JollopCacklorFightController controller, MonoActor cacklor,
        List<JollopHeroesFightingCacklorActivity.TraitToAttackStrategy> attacks)
    {
        SceneObject moves = scene.Create("Where heroes run to");
        // Weights are squared distances from where he is. At x = -4.9 his four places weigh 0,
        // 10.4, 37.3 and 66.8, so he likely crosses to 3.2 and is not drawn to where he stands, as
        // long as all are in the picture.
        MovePointSelectionStrategy runs = moves.Add<PreferFurthestFromActorMovePointSelectionStrategy>(it => it.movePoints = Points(PlacesOfKippo));
        MovePointSelectionStrategy keepsAway =
            moves.Add<PreferFurthestFromVillainMovePointSelectionStrategy>(it => it.movePoints = Points(PlacesOfZuvia));
        // Neighbours are paired in the order of the row: -3.1 with -0.4, and 2.3 with 5. The first
        // of each pair is also what the leap is measured against. A leap to x = -2 is nearer to
        // -3.1 than to 2.3, so Thudd runs to -3.1 or -0.4.
        MovePointSelectionStrategy staysClose = moves.Add<RandomPointFromClosestClusterToVillainMovePointSelectionStrategy>(it =>
            it.movePointClusters = [.. Points(PlacesOfThudd).Chunk(2).Select(static near => new RandomPointFromClosestClusterToVillainMovePointSelectionStrategy.MovementPointCluster { referencePoint = near[0], movePoints = [.. near] })]);
        scene.Create("Heroes in the fight").Add<JollopHeroesFightingCacklorActivity>(it =>
        {
            (it.fightController, it.villain, it.traitToAttackStrategies) = (controller, cacklor, attacks);
            it.traitToMovePointSelectionStrategyMappings =
            [
                new() { trait = Traits.Thudd, movePointSelectionStrategy = staysClose },
                new() { trait = Traits.Kippo, movePointSelectionStrategy = runs },
                new() { trait = Traits.Zuvia, movePointSelectionStrategy = keepsAway },
            ];
        });

        List<Transform> Points(Vector3[] places) => [.. places.Select(place => scene.Point(place))];
    }

    /// <summary>
    /// Both dust points, left and right of the wheel's foot, form one set of a single structure.
    /// </summary>
    private static SmashAttackStrategy AddSmash(Scene scene, FerrisWheelActivity wheel, SceneEvent lands) =>
        scene.Create("Thudd's attack").Add<SmashAttackStrategy>(it =>
    {
        (it.heroAttackSceneEvent, it.turnToTarget, it.seats) = (lands, scene.Point(FairSet.Wheel), wheel.seats);
        (it.dustPoofParticle, it.hittableStructures) =
            (Particles.DustPuff, [DustFrom(scene.Point(FairSet.Wheel + new Vector3(-1.75f, 0.2f, 0.4f)),
                scene.Point(FairSet.Wheel + new Vector3(1.75f, 0.2f, 0.4f)))]);
    });

    /// <summary>
    /// With a limit of 1, shots may stray while none or one has missed in a row. After two misses,
    /// 2 &gt; 1 makes the next aim straight at the villain, and a hit sets the count back to 0.
    /// </summary>
    private static WebShootAttackStrategy AddYarn(Scene scene, MonoActor cacklor, SceneEvent lands) =>
        scene.Create("Kippo's attack").Add<WebShootAttackStrategy>(it =>
    {
        (it.heroAttackSceneEvent, it.target, it.attackExecutedBehaviourEmission) = (lands, cacklor, Moments.Shot);
        (it.webProjectile, it.webEffect) = (Toys.OrangeYarn.Make(), Particles.Stars);
        // Each anchor has to be the hand that its trick shoots with, since the ball starts there.
        it.attacks = [new() { attackBehaviourDescriptor = Can.Do(LineTricks.ShootRight), anchor = "rightHand" },
            new() { attackBehaviourDescriptor = Can.Do(LineTricks.ShootLeft), anchor = "leftHand" }];
        (it.useChanceToMiss, it.maxShotsBeforeHit) = (true, 1);
    });

    /// <summary>She stands below the gondola that she strikes.</summary>
    private static StructureHitAttackStrategy AddLongArm(Scene scene, FerrisWheelActivity wheel, List<MonoSnapPeg> roofs, MonoActor cacklor,
        SceneEvent lands) => scene.Create("Zuvia's attack").Add<StructureHitAttackStrategy>(it =>
    {
        (it.heroAttackSceneEvent, it.villain, it.dustPoofParticle) = (lands, cacklor, Particles.DustPuff);
        // Zip pairs by position, which fits because the roofs were made from these same seats in
        // this order. The roof as reference point turns with the wheel, while the attack points
        // stay on the ground.
        foreach ((FerrisWheelSeat seat, MonoSnapPeg roof) in wheel.seats.Zip(roofs))
        {
            Vector3[] below = seat.Transform.LocalPosition.X > 0 ? PlacesOfZuvia[..2] : PlacesOfZuvia[2..];
            it.attackPointClusters.Add(new()
            {
                referencePoint = roof.Transform,
                attackPoints = [.. below.Select(place => scene.Point(place))],
                hittableStructure = DustFrom(roof.Transform),
                optionalSeats = [seat],
            });
        }
    });

    /// <summary>
    /// All places given go into one set, not into a set each.
    /// </summary>
    private static HittableStructure DustFrom(params List<Transform> places) => new() { spawnPointSets = [new() { particleSpawnPoints = places }] };

    /// <summary>
    /// The scale replaces the one that the toy came with. The controller's bomb gets 2.2, those of
    /// the villain's activity 1.
    /// </summary>
    private static SceneObject Pumpkin(float scale)
    {
        SceneObject bomb = Toys.PumpkinBomb.Make();
        bomb.Transform.LocalScale = new Vector3(scale);
        return bomb;
    }
}
