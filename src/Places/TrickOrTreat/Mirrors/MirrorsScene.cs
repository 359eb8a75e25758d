/*
 * Sets up the whole scene: the room, the figures, the lamp, the ways of the beam, the pumpkin and
 * the things that react to light. One LaserPuzzleController is handed to the puzzle, to both
 * figures' parts and to the pumpkin, and so links them. The order in Build matters: the lamp's
 * beam comes before the ways, which start from it, and the ways come before BeamLight, which
 * gathers their beams once. When the pumpkin's sequence is over, AddPumpkin's handlers save the
 * win and, after a pause, fire the event for the way back.
 */
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A beam goes from mirror to mirror to a pumpkin full of sweets. When that has burst, the treat goes back to the foyer.</summary>
public static class MirrorsScene
{
    /// <summary>The treat is won, but the curtain waits for those who look at it.</summary>
    private const float SecondsToAdmire = 2;

    /// <summary>A torch as round as its owner. It looks ahead and a little up.</summary>
    private static readonly Model Lamp = new("Ray lamp", make => make.Within(new Vector3(0, 0.3f, 0), new Vector3(32, 0, 0), () =>
    {
        make.Ball(0.2f, default, Color.FromHex("2A3C8F"));
        make.Turned([new(0, 0), new(0.12f, 0), new(0.27f, 0.3f), new(0.27f, 0.36f), new(0, 0.36f)], new Vector3(0, 0, -0.1f),
            Color.FromHex("FFB36B"), new Vector3(-90, 0, 0), round: 0.03f, sides: 24);
        make.Rod(new Vector3(0, -0.12f, 0.05f), new Vector3(0, -0.34f, 0.09f), 0.07f, Color.FromHex("FFB36B"));
        make.Ball(0.07f, new Vector3(0, 0.22f, 0.03f), Bright.Sun);
        // The finish holds for the shapes made after it, so only the glass at the front glows.
        make.Finish = Finish.Glowing;
        make.Ball(new Vector3(0.22f, 0.22f, 0.08f), new Vector3(0, 0, -0.46f), TreatLook.Candlelight);
    }));

    public static void Build(Scene scene)
    {
        MirrorsSet set = MirrorsSet.AddTo(scene);
        PlaySet.AddTo(scene, set.Floor, "sfx_step_wood", pitch: 2);
        scene.PlayMusic("play_TOT_laserPuzzle_music");

        MonoActor voltan = scene.AddGuest(Heroes.Voltan, -5.7f, 0.1f);
        MonoActor cacklor = scene.AddFigure(Villains.Cacklor, 3.7f, -0.6f);
        MonoActor lamp = AddLamp(scene, voltan);
        Beam fromLamp = lamp.SceneObject.Get<Beam>()!;

        LaserPuzzleController controller = scene.Create("What all know").Add<LaserPuzzleController>();
        var solved = new SceneEvent { Name = "The beam has arrived" };
        // The ways share the lamp's beam as their start. They can all stand in the scene together
        // because each one is built switched off.
        List<Puzzles.LaserPuzzleSet> ways = [.. MirrorLayouts.All.Select(stations => MirrorWay.AddTo(scene, stations, fromLamp))];
        scene.Create("Puzzle").Add<LaserPuzzle>(it => (it.puzzleSets, it.controller, it.onPuzzleComplete) = (ways, controller, solved));

        SceneObject sensor = scene.Create("First mirror");
        // The box lies 0.5 nearer to the viewer than its object. At the place of a mirror it is
        // therefore in front of that mirror's own box, which is centred.
        sensor.AddTouchBox(new Vector3(0, 0, -0.5f), new Vector3(1.5f, 1.5f, 0.4f));
        sensor.AnswerTouch("sfx_star");
        scene.Create("Voltan's part").Add<LaserPuzzleVoltanActivity>(it =>
        {
            it.controller = controller;
            it.voltan = voltan;
            it.laserOrigin = lamp;
            it.firstPieceTapSensor = sensor;
        });
        // The room is 20 wide, so its edge is at 10, and 11.5 is well past it.
        SceneObject away = scene.Create("Beyond the edge", new Vector3(11.5f, 0, -0.6f));
        scene.Create("Cacklor's part")
            .Add<LaserPuzzleCacklorActivity>(it => (it.controller, it.cacklor, it.offScreenPoint) = (controller, cacklor, away.Transform));
        AddPumpkin(scene, set, controller);

        // The ways are still inactive here, so without includeInactive their beams would be
        // missed. The lamp's beam is left out, which keeps moths and the others that use this
        // light to the beams behind the first mirror.
        BeamLight light = scene.Create("Light")
            .Add<BeamLight>(it => it.beams = [.. scene.FindAll<Beam>(includeInactive: true).Where(beam => beam != fromLamp)]);
        // Here the lamp's beam is wanted too, so it is put back in front of the rest.
        scene.Create("Pump").Add<PumpsLight>(it => (it.hero, it.beams) = (voltan, [fromLamp, .. light.beams]));
        ScattersLight.AddTo(set.Ball, light);
        cacklor.SceneObject.Add<LaysEggs>(it => (it.wearer, it.light) = (cacklor, light));
        Moth.AddTo(scene, light, count: 7);
    }

    /// <summary>
    /// Builds the lamp outside the scene and adds it last, when lens, anchor and beam are in place.
    /// It lies 0.9 to the hero's right, so with Voltan at -5.7 it is at -4.8, and 0.5 nearer to the
    /// viewer.
    /// </summary>
    private static MonoActor AddLamp(Scene scene, MonoActor hero)
    {
        SceneObject lamp = Thing.Make(Lamp);
        SceneObject lens = new("Lens", lamp.Transform, new Vector3(0, 0.6f, 0.4f));
        lens.Add<Halo>(it => (it.color, it.size) = (TreatLook.Candlelight.WithAlpha(0.6f), 1.5f));
        // LaserPuzzleVoltanActivity looks the lens up under this key, so the peg has to be filed
        // under the same constant.
        lamp.Get<AnchoringComponent>()!.positions[LaserPuzzleVoltanActivity.Lens] = new PegProperties { pegTransform = lens.Transform };
        lamp.Transform.Position = hero.SceneObject.Transform.Position + new Vector3(0.9f, 0, -0.5f);
        Beam.AddTo(lamp, 0, before: null);
        scene.Add(lamp);
        return lamp.Get<MonoActor>()!;
    }

    private static void AddPumpkin(Scene scene, MirrorsSet set, LaserPuzzleController controller)
    {
        var isWon = new SceneEvent { Name = "The treat is won back" };
        // The host stands where the pumpkin is, so the bursts made on it below come out of the
        // pumpkin.
        SceneObject host = scene.Create("Pumpkin's part", set.Pumpkin.Transform.Position);
        SaveInt remember = host.Add<SaveInt>(it => (it.key, it.value) = (WonTreats.Key, WonTreats.Laser));
        FireOneshotSceneEvent leave = host.Add<FireOneshotSceneEvent>(it => it.sceneEvent = isWon);
        host.Add<LaserPuzzlePumpkin>(it =>
        {
            it.controller = controller;
            it.pumpkin = set.Pumpkin;
            it.splatterDecal = set.Pulp;
            it.treatView = set.Treat;
            it.pumpkinExplosion = Particles.PumpkinSplat;
            it.confetti = AddBurst("Confetti", Particles.MakeConfetti);
            it.candy = AddBurst("Candy", Sweets.MakeShower);
            it.splatterCanvas = GooPot.AddBurst(scene, TreatLook.Pumpkin);
            // The win is saved at once and only the leaving waits, so the two seconds put nothing
            // at risk. The wait is tied to the leave component by AddTo.
            it.onTreatSequenceComplete.Call(remember, static it => it.Save())
                .Call(leave, static it => After.Seconds(SecondsToAdmire).Subscribe(_ => it.FireEvent()).AddTo(it));
        });

        // The author's settings come first and these two after them, so a burst plays once and
        // flies up and to the left whatever the author chose.
        ParticleSystem AddBurst(string name, Action<ParticleSystem> author) => host.AddParticles(name, new Vector3(0, 0.5f, -0.5f), burst =>
        {
            author(burst);
            (burst.loops, burst.towards) = (false, new Vector3(-0.55f, 1, -0.3f));
        });

        SceneObject won = scene.Create("Way back with the treat");
        // Listens for the event that AddPumpkin's leave component fires. The door in the room
        // leads to the same foyer, but without that event.
        won.Add<SceneEventTrigger>(it => it.triggerEvents = [isWon]);
        TreatDoors.AddTo(scene, (set.WayOut, SceneName.BravonautsTrickOrTreat_foyer), (won, SceneName.BravonautsTrickOrTreat_foyer));
    }
}
