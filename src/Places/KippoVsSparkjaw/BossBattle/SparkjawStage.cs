/*
 * Builds the boss part of the scene: Sparkjaw, his force field, the energy effects, and the
 * entrance, battle and defeat. AddTo works in the order of need, since later pieces are handed the
 * villain, the field and the entrance made before them. Both sequences share the one field. Two
 * components then run by themselves each frame: TurnsAndPulses moves the field, and DucksUnderBoat
 * sends Sparkjaw under water when the boat is near.
 */
using Bravonauts.Steps;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Sparkjaw himself, and all with which he comes and goes.</summary>
internal static class SparkjawStage
{
    /// <summary>Where he stands on the podium.</summary>
    private static readonly Vector3 Podium = new(0, BossBattleSet.GalleryHeight + 0.27f, BossBattleSet.WallDepth + 0.3f);

    /// <summary>
    /// Static fields are set in the order in which they stand, so this must stay below Podium, or
    /// it would be reckoned from zero.
    /// </summary>
    private static readonly Vector3 MiddleOfField = Podium + new Vector3(0, 1.05f, 0);

    private static readonly Model Field = new("Force field", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glass;
        make.Ball(1.5f, default, Color.FromHex("C9A6FF").WithAlpha(0.5f));
        make.Finish = Finish.Glowing;
        for (int i = 0; i < 3; i++)
        {
            // The index gives each ring a tilt of its own, so that they cross: (20, 0, 0), (80,
            // 40, 70) and (140, 80, 140) degrees.
            make.Within(default, new Vector3(i * 60 + 20, i * 40, i * 70),
                () => make.Tube(Rings.Level(1.52f, 0, 24, wave: 0.076f), 0.022f, Bright.Spark, steps: 1));
        }
    });

    public static void AddTo(Scene scene, BossBattleSet set, SparkjawPipePuzzleController battle, Transform boat, List<MonoActor> heroes)
    {
        Transform exit = scene.Point(new Vector3(-13, BossBattleSet.WaterHeight - 0.75f, BossBattleSet.Fairway), turn: -90);
        SceneObject villain = CastFigure.Make(Villains.Sparkjaw);
        // He starts at the very point that the defeat sequence gets as its exit.
        villain.Transform.Position = exit.Position;
        villain.Add<DucksUnderBoat>(it => it.boat = boat);
        scene.Add(villain);
        MonoActor sparkjaw = villain.Get<MonoActor>()!;
        AddStings(scene, villain);

        SceneObject shield = scene.Create("Shield", MiddleOfField);
        SceneObject field = Field.Make(shield.Transform);
        // Starts off, so the touch box that is hung under it below takes no taps until the field
        // is switched on.
        field.SetActive(false);
        field.Add<TurnsAndPulses>();

        // Only as long as one sees it.
        shield.AddTouchBox(default,
            new Vector3(2.9f, 2.9f, 1.2f)).SceneObject.Find("Touch box")!.Transform.SetParent(field.Transform, keepWorldPose: true);

        (Transform left, Transform right) = (set.LeftBattery.Find("Pole")!.Transform, set.RightBattery.Find("Pole")!.Transform);
        shield.AnswerTouch("sfx_electric", Particles.Sparkle);
        SparkjawBossEntranceSequence entrance = scene.Create("Entrance").Add<SparkjawBossEntranceSequence>(it =>
        {
            (it.sparkjawActor, it.forcefield) = (sparkjaw, field);
            it.sparkjawEnergyBall = AddBall(scene);
            it.electricityExplosionParticle = Particles.ElectricBurst.Get<ParticleSystem>();

            // As he faces the child, his right hand is at the child's left.
            (it.rightBatteryPoint, it.leftBatteryPoint) = (left, right);
            (it.rightEnergyChain, it.leftEnergyChain) = (AddChain(set.LeftBattery), AddChain(set.RightBattery));
            it.sparkjawBallDuration = 3.2f;
            it.offScreenPoint = scene.Point(new Vector3(14, 8.5f, 2));
            it.sparkjawBallOnScreenTargetPoint = scene.Point(new Vector3(-2.3f, BossBattleSet.GalleryHeight, BossBattleSet.WallDepth));
            it.turbineStructurePoint = scene.Point(Podium, turn: 180);
        });
        scene.Create("Defeat").Add<SparkjawDefeatSequence>(it =>
        {
            (it.sparkjawActor, it.forcefield, it.breakForcefieldPrefab) = (sparkjaw, field, Particles.ElectricBurst);
            it.fallTargetPoint = scene.Point(new Vector3(0.05f, BossBattleSet.WaterHeight, BossBattleSet.Fairway));
            it.exitPoint = exit;
            it.resurfaceActorAction = it.SceneObject.Add<ResurfaceActorAction>(dive =>
            {
                (dive.submergeDepth, dive.surfaceOffset, dive.surfaceInWaterBehaviourDescriptor) = (2.3f, -0.75f, Can.Do(Emotions.Disbelieve));
                (dive.submergeVfx, dive.submergeSoundGroups) = ([Particles.Splash, Particles.Bubbles], ["sfx_splash_big"]);
            });
            // Nested in the defeat's setup because the battle needs that very component, which is
            // at hand here as "it".
            scene.Create("Battle").Add<SparkjawPipeBattleActivity>(stages =>
            {
                stages.sparkjawPipePuzzleController = battle;
                stages.entranceSequence = entrance;
                stages.defeatSequence = it;
                stages.sparkjawActor = sparkjaw;
            });
        });

        shield.Add<SparkjawShieldTarget>(it =>
        {
            it.sparkjaw = sparkjaw;
            it.kippos = [.. heroes];
            it.entranceSequence = entrance;
            it.hitSound = "sfx_electric";
            // The points lie 1.41 to 1.64 from the middle of the field, about at the surface of
            // its 1.5 ball, and on the child's side, which is towards negative Z.
            it.positions = [.. ((Vector2[])[new(0, 0.2f), new(-0.7f, 0.5f), new(0.7f, 0.3f), new(0.3f, -0.6f)])
                .Select(place => scene.Point(MiddleOfField + new Vector3(place, -1.4f)))];
        });
    }

    /// <summary>Who touches him gets a little shock.</summary>
    private static void AddStings(Scene scene, SceneObject villain) => scene.Create("Stings").Add<OnTouchEffectsTriggerer>(sting =>
    {
        (sting.touchComponents, sting.colliders) = ([villain.Get<TouchInputComponent>()!], [villain.GetInChildren<Collider>()!]);
        (sting.particles, sting.soundGroups) = ([Particles.ElectricBurst.Get<ParticleSystem>()!], ["sfx_electric"]);
    });

    private static SceneObject AddBall(Scene scene)
    {
        SceneObject ball = Electricity.Ball.Spawn();
        ball.Transform.LocalScale = new Vector3(3.2f);
        ball.Shine(default, Bright.Spark, reach: 7, halo: 4.5f);
        ball.SetActive(false);
        scene.Add(ball);
        return ball;
    }

    /// <summary>A battery that is being drunk dry crackles.</summary>
    private static SceneObject AddChain(SceneObject battery)
    {
        SceneObject chain = new("Energy", battery.Find("Pole")!.Transform);
        chain.Add<ParticleSystem>(static it =>
        {
            // The preset goes first, so that the rate, radius and size set after it are the ones
            // that hold.
            Particles.MakeCrackle(it);
            (it.ratePerSecond, it.radius, it.size) = (40, (0.2f, 0.8f), (0.2f, 0.5f));
        });
        chain.SetActive(false);
        return chain;
    }
}

/// <summary>Never quite still.</summary>
internal sealed class TurnsAndPulses : Component
{
    protected override void OnUpdate()
    {
        // Reckoned from the clock, not added up, so the frame rate doesn't matter. At 40 degrees a
        // second a turn takes 9 seconds; at second 100 it stands at 4000 % 360 = 40 degrees.
        Transform.LocalEulerAngles = new Vector3(0, (float)(Time.Now * 40 % 360), 0);
        // Swings between 0.975 and 1.025 about every 0.7 seconds (2π / 9). It overwrites the scale
        // each frame, so a scale set elsewhere on this object won't last.
        Transform.LocalScale = new Vector3(1 + 0.025f * MathF.Sin(Time.Now * 9));
    }
}

/// <summary>Who wades in the river must look out for those who ride on it.</summary>
internal sealed class DucksUnderBoat : Component
{
    private const float Near = 3.6f;
    private const float Depth = 1.9f;
    private const float Seconds = 0.25f;
    private const float SecondsUnderWater = 1.2f;

    [Required] public Transform? boat;

    private bool isDown;

    protected override void OnUpdate()
    {
        Vector3 way = boat!.Position - Transform.Position;
        // He ducks if the boat is within 3.6 along X and 1 along Z, and he isn't above the water
        // line. With gaps of 3 and 0.5 he dives, with 4 and 0.5 he stays. While isDown is set, no
        // second dive can start.
        if (isDown || MathF.Abs(way.X) > Near || MathF.Abs(way.Z) > 1 || Transform.Position.Y > BossBattleSet.WaterHeight)
        {
            return;
        }

        Duck();
    }

    private void Duck()
    {
        isDown = true;
        // Kept from before the dive, so that he comes up again to just the height he left.
        float height = Transform.Position.Y;
        Particles.Splash.Spawn(Transform.Position with { Y = BossBattleSet.WaterHeight }, Quaternion.Identity);
        Transform.PlaySound("vo_Zbv_sparkjaw_yelp");
        // Down in 0.25 seconds, 1.2 below, up in 0.5: nearly 2 seconds in all. Only the end of the
        // rise clears isDown, so a boat that is still near then makes him duck again in a
        // following frame.
        Transform.MoveYTo(height - Depth, Seconds)
            .OnComplete(() => Transform.MoveYTo(height, Seconds * 2).Delay(SecondsUnderWater).OnComplete(() => isDown = false));
    }
}
