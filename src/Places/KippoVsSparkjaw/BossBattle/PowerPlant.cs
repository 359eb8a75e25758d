/*
 * Builds the running parts of the battle scene: the falling water with its drops and froth, the
 * turbines and batteries that answer a finger, and the controller that leads the battle. AddTo
 * works on the objects that a finished BossBattleSet already holds, then hands water, turbines and
 * actor filters to SparkjawPipePuzzleController, which stops and starts them as the battle goes
 * on. SpinsWhenTouched knows nothing of the battle and adds its own turning to whatever the
 * controller gives a turbine.
 */
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>What runs and turns as long as the pipes are whole.</summary>
internal static class PowerPlant
{
    private static readonly Model Stream = new("Stream of water", make =>
    {
        Vector3 spout = BossBattleSet.Spout;
        make.IsOffGround = true;
        make.CastsShadow = false;
        // The model hangs from the spout, so depth is negative when the water lies below it. With
        // water 3 below, depth is -3 and the wide tube passes -0.9 and -2.1 before it ends at the
        // surface.
        float depth = BossBattleSet.WaterHeight - spout.Y;
        make.Tube([new(0, 0.05f, 0), new(0.01f, depth * 0.3f, -0.05f), new(0, depth * 0.7f, -0.07f), new(0, depth, -0.07f)], 0.24f,
            Bright.Sky, 0.31f);
        make.Finish = Finish.Glowing;
        make.Tube([new(-0.1f, -0.1f, -0.22f), new(-0.1f, depth * 0.5f, -0.3f), new(-0.11f, depth, -0.32f)], 0.035f, Bright.White, steps: 2);
        make.Tube([new(0.08f, -0.3f, -0.23f), new(0.08f, depth * 0.8f, -0.31f)], 0.022f, Bright.White, steps: 2);
    });

    /// <summary>
    /// The list of heroes must hold at least two, as the second one gets the sense that the
    /// controller waits for before a battle opens.
    /// </summary>
    public static SparkjawPipePuzzleController AddTo(Scene scene, BossBattleSet set, List<MonoActor> heroes)
    {
        Vector3 spout = BossBattleSet.Spout;
        SceneObject water = scene.Create("Water", spout);
        SceneObject stream = Stream.Make(water.Transform);
        ParticleSystem drops = water.AddParticles("Drops", default, static it =>
        {
            // Material and colours come from the shared water jet so that both look like the same
            // water; the motion is set here.
            ParticleSystem jet = Particles.WaterJet.Get<ParticleSystem>()!;
            it.solid = jet.solid;
            it.SharedMaterial = jet.SharedMaterial;
            it.startColors = jet.startColors;
            it.sizeOverLife = jet.sizeOverLife;
            // Lets the drops fall from the start without a call to Play, which is why the
            // controller starts just the sound in its OnStart.
            it.playsOnEnable = true;
            it.towards = -Vector3.UnitY;
            it.ratePerSecond = 26;
            it.spread = (0, 16);
            it.speed = (1, 2);
            it.gravity = 1;
            it.lifetime = (0.5f, 0.7f);
            it.size = (0.06f, 0.14f);
            it.streak = 0.02f;
        });
        // Its place is relative to the spout: water height less spout height, plus 0.05, puts the
        // froth just above the surface.
        ParticleSystem froth = water.AddParticles("Froth", new Vector3(0, BossBattleSet.WaterHeight - spout.Y + 0.05f, -0.1f), static it =>
        {
            Particles.MakePuffs(it);
            it.playsOnEnable = true;
            it.towards = Vector3.UnitY;
            it.ratePerSecond = 22;
            it.spread = (60, 88);
            it.radius = (0.1f, 0.35f);
            (it.speed, it.lifetime, it.size) = ((0.6f, 1.3f), (0.4f, 0.8f), (0.16f, 0.36f));
            it.startColors = new Gradient(Color.White, Color.FromHex("CDEBFA"));
        });
        // A depth of 8 around a middle 4 beyond the quay lets the box begin exactly at the quay's
        // edge and leaves the quay itself free.
        set.Water.AddTouchBox(new Vector3(0, -0.1f, BossBattleSet.QuayEdge + 4), new Vector3(60, 0.2f, 8));
        set.Water.AnswerTouch("sfx_Zbv_splash");
        // Has to come after AnswerTouch, since the component is fetched without a check for null.
        set.Water.Get<AnswersTouch>()!.squash = default;
        foreach (SceneObject turbine in set.Turbines)
        {
            turbine.AddTouchBox(default, new Vector3(1.9f, 1.9f, 0.4f));
            turbine.AnswerTouch("sfx_kvs_turbine_spins");
            turbine.Add<SpinsWhenTouched>();
        }

        foreach (SceneObject battery in (SceneObject[])[set.LeftBattery, set.RightBattery])
        {
            battery.AddTouchBox(new Vector3(0, 1.2f, 0), new Vector3(1.7f, 3.2f, 1.2f));
            battery.AnswerTouch("sfx_electric", Particles.ElectricBurst, new Vector3(0, 2.95f, -0.3f), swing: 3);
        }

        SceneObject host = scene.Create("Power plant");
        KippoSenseController sense = HeroSense.AddTo(scene, host, heroes[1]);
        // Serves both for looking out and for losing balance, so heroes who sit, hang from a
        // finger or are in the air do neither.
        TraitBasedActorFilter onGround =
            host.Add<TraitBasedActorFilter>(who =>
                (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Hero], [Traits.Dragged, Traits.InAir, Traits.Sitting]));
        return host.Add<SparkjawPipePuzzleController>(it =>
        {
            it.kippoSenseController = sense;
            it.waterStreamParticle = drops;
            it.endPipeDecal = stream;
            it.waterFrothParticle = froth;
            it.celebrateSceneEvent = new SceneEvent { Name = "The pipes are mended" };
            it.turbines = [.. set.Turbines.Select(static turbine => turbine.Transform)];
            (it.reactingActorFilter, it.turningActorFilter) = (onGround, onGround);
            it.turnToTarget = scene.Create("Where he shows up").Transform;
            it.turnToTarget.Position = new Vector3(0, BossBattleSet.GalleryHeight, BossBattleSet.WallDepth);
            it.sparkjawLaughSoundGroup = "vo_Zbv_sparkjaw_laugh";
            (it.startBattleMusicCustomEvent, it.stopBattleMusicCustomEvent) = ("play_kvs_battle_music", "stop_kvs_battle_music");
            (it.waterStreamSoundGroup, it.turbineSoundGroup) = ("sfx_water_loop", "sfx_kvs_turbine_loop");
        });
    }
}

/// <summary>A finger gives it a push, with water or without.</summary>
internal sealed class SpinsWhenTouched : Component
{
    private const float Push = 900;
    private const float FrictionPerSecond = 1.6f;

    /// <summary>Degrees a second.</summary>
    private float speed;

    /// <summary>
    /// Sets the speed instead of adding to it, so quick taps never push a turbine beyond 900
    /// degrees a second.
    /// </summary>
    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => speed = Push).AddTo(this);

    protected override void OnUpdate()
    {
        if (speed > 1)
        {
            // The loss is a share of the speed, so it slows quickly at first and gently later. At
            // 60 frames a second 900 becomes 876 after one frame, and falls below 1, where turning
            // ends, after a little over four seconds.
            speed *= 1 - FrictionPerSecond * Time.Delta;
            Transform.EulerAngles += new Vector3(0, 0, speed * Time.Delta);
        }
    }
}
