/*
 * Builds the stall with the striking machine. Build lays out the ground and plants first, then the
 * figures, then the machine, because AddGame needs the finished machine and everybody in his
 * place. The StrikeActivity that AddGame returns goes on to both buntings, which ripple with its
 * blows. AddGame does the wiring: it fetches the machine's components, adds mallet and barrel, and
 * turns positions into transforms through Spot.
 */
using Bravonauts.Behaviours;
using Bravonauts.InView;

namespace Bravonauts.Places.Funfair;

/// <summary>A bell to ring, with a mallet that is too heavy for anybody but a hero, and heroes need none.</summary>
public static class HighStrikerScene
{
    private const float Width = 16;
    private const int Seed = 11;

    /// <summary>The hills warm up towards the sunset, so that the machine isn't one more thing in plum.</summary>
    private static readonly Landscape Evening = FunfairLook.Ground with
    {
        Hills = [Color.FromHex("8A5E92"), Color.FromHex("B06C8E"), Color.FromHex("D98A84")],
    };

    /// <summary>
    /// The plate, the bell, the buntings' inner ends and one confetti place are measured from here
    /// and move along with it. The champions, the visitors and the other spots have fixed places
    /// and would have to be moved by hand.
    /// </summary>
    private static readonly Vector3 Machine = new(0, 0, 2.2f);
    private static readonly Vector3 Barrel = new(-2.3f, 0, 1.9f);

    /// <summary>In a half circle around the plate: nobody stands between the child and the machine's foot.</summary>
    private static readonly (Figure Who, float X, float Z)[] Champions =
        [(Heroes.Thudd, -4.3f, -1.1f), (Heroes.Kippo, 3.6f, -1.6f), (Heroes.Zuvia, 5.2f, -0.5f)];
    /// <summary>
    /// The order counts: Build seats the third of them on the bench.
    /// </summary>
    private static readonly (Figure Who, float X, float Z)[] Visitors =
        [(People.Pip, 2.1f, 2.3f), (People.Neighbour, -4.1f, 1.4f), (People.Tilla, 3.4f, 2.1f), (People.Baker, 6.8f, 0.7f)];

    /// <summary>
    /// The steps depend on each other: the figures come before the game, and the game before the
    /// buntings.
    /// </summary>
    public static void Build(Scene scene)
    {
        // Width and Seed are the same here and for the plants below. Change them in one place, at
        // the constants.
        SceneObject services = PlaySet.AddTo(scene, Evening.AddTo(scene, Width, Seed));

        // All that happens here belongs to one picture.
        services.Get<BackIntoPicture>()!.farthest = Width;
        scene.AddRoundSquare(new Vector2(0, 0.9f), 5.6f, Color.FromHex("FFDDA2"), FunfairLook.Brick);
        OlderAbilities.AddTo(scene);
        scene.PlayMusic("play_funfair_striker_music");

        // Only where hardly anybody stands before them.
        foreach (SceneObject plant in Evening.Plant(scene, Width, Seed, static place => place.X is < -8.2f or > 3 and < 5.2f))
        {
            // The condition above binds "and" before "or": a plant at x = -9 or x = 4 is kept, one
            // at x = 0 or x = 6 is not.
            plant.AnswerTouch("sfx_leaves", swing: 4);
            plant.Add<MayBeHidden>();
        }

        List<MonoActor> heroes = [.. Champions.Select(one => scene.AddGuest(one.Who, one.X, one.Z))];
        List<MonoActor> visitors = [.. Visitors.Select(one => scene.AddFigure(one.Who, one.X, one.Z))];
        // The second of the Champions, Kippo. Another order in that list would give the jump to
        // somebody else.
        heroes[1].SceneObject.Add<WebJumpBehaviour>(it =>
        {
            (it.webLinePrefab, it.inAirTrait) = (LineSlingers.MakeLine(Bright.Tangerine), Traits.Swinging);

            // His head stays in the picture, and the line is there as long as he is.
            (it.heightOffset, it.webDisableControl, it.easing) = (2.9f, -1.9f, Ease.OutQuad);
        });
        SceneObject machine = StrikerMachine.AddTo(scene, Machine);
        // Heroes come first and visitors after them, but each is matched by who he is and not by
        // his index.
        StrikeActivity game = AddGame(scene, machine, [.. heroes, .. visitors]);
        scene.Create("Opening of the stall").Add<HighStrikerIntroActivity>(it => it.heroes = heroes);

        // At (0, 5.5, 2.7). The two cords start half a unit to its left and right and run out to x
        // = -13 and x = 13.
        Vector3 bell = Machine + new Vector3(0, 5.5f, 0.5f);
        RipplingBunting.AddTo(scene, game, bell + new Vector3(-0.5f, 0, 0), new Vector3(-13, 7.2f, 3.4f), 20);
        RipplingBunting.AddTo(scene, game, bell + new Vector3(0.5f, 0, 0), new Vector3(13, 7.2f, 3.4f), 20);

        // Its face looks over everybody's head. Nobody else on this side would find room without hiding another.
        Tent.Pitch(scene, new Vector3(-2.9f, 0, 6.5f).Turned(14, 1.1f),
            new RideColors(FunfairLook.Plum, FunfairLook.Sun, FunfairLook.Brick, FunfairLook.Cream)).Add<MayBeHidden>();
        // The index picks Tilla, who has been added as a standing figure above and is now the
        // seat's first guest.
        Furniture.Bench.AddTo(scene, new Vector3(3, 0, 3.5f), turn: 8).AddSeat(Traits.Sitting).optionalInitialActor = visitors[2];
        FunfairWays.AddWayOut(scene, new Vector3(-7.2f, 0, 2.6f).Turned(-16));
    }

    private static StrikeActivity AddGame(Scene scene, SceneObject machine, List<MonoActor> everybody)
    {
        MonoActor mallet = Mallet.AddTo(scene, Barrel);
        // The plate's place is given relative to the machine, so the machine's own place is added
        // to get one in the scene.
        Vector3 plate = Machine + StrikerMachine.Plate;
        return machine.Add<StrikeActivity>(it =>
        {
            (it.strikerInput, it.strikerPosition) = (machine.Get<TouchInputComponent>(), Spot(plate));
            (it.lampController, it.alarmController, it.puck) =
                (machine.Get<HighStrikerLampController>(), machine.GetInChildren<HighStrikerAlarmController>(),
                    machine.GetInChildren<SleepyPuck>());
            it.highStrikerPlayedWithActiveSceneEvent = new SceneEvent { Name = "Somebody strikes" };
            // Everybody's waiting place is where he stands at this moment. The spot is an object
            // of its own and doesn't follow him when he walks off, so he can be sent back to it.
            it.castPositionHelper.castToPositionMappings =
                [.. everybody.Select(one => new CastToPositionMapping { actor = one, waitPos = Spot(one.Transform.Position) })];
            it.confettiPlaces = [Spot(Machine + new Vector3(0, 5, -0.6f)), Spot(new Vector3(-4.4f, 0.5f, 2.6f)), Spot(new Vector3(4.4f, 0.5f, 2.6f))];

            (it.malletActor, it.malletRestSnapPeg, it.malletTrailsParent) = (mallet, Mallet.AddBarrel(scene, Barrel), Mallet.AddTrail(mallet));
            (it.adultMalletHitParticles, it.kidMalletHitParticles) =
                (Particles.Impact.Get<ParticleSystem>(), Particles.DustPuff.Get<ParticleSystem>());
            // Beside the plate by 1.45 and down on the ground, whatever the plate's height.
            it.civilianHitPosition = Spot(plate with { X = plate.X - 1.45f, Y = 0 });

            (it.standPosition, it.thuddConfetti) = (Spot(plate with { Y = 0 }), new Gradient(Color.FromHex("E3A81C"), FunfairLook.Cream));
            (it.webProjectileActor, it.webTarget, it.kippoConfetti) = (Yarn(), it.strikerPosition, new Gradient(Bright.Tangerine, Bright.White));
            // One on either side of the middle, at the same depth.
            it.kippoMoveTargets = [Spot(new Vector3(-2.2f, 0, -0.6f)), Spot(new Vector3(2.2f, 0, -0.6f))];
            (it.zuviaPosition, it.zuviaTarget, it.zuviaConfetti) =
                (Spot(new Vector3(2.2f, 0, 0.9f)), it.strikerPosition, new Gradient(Color.FromHex("A9DC2E"), Color.FromHex("FF6B5C")));
        });

        // Makes a new empty object with each call. Where two fields must mean the same target, as
        // strikerPosition and webTarget do, the transform is shared instead of calling this twice.
        Transform Spot(Vector3 place) => scene.Create("Spot", place).Transform;
    }

    /// <summary>
    /// Only makes the ball and hands it to the game. Unlike the mallet, it isn't added to the scene
    /// here.
    /// </summary>
    private static MonoActor Yarn()
    {
        SceneObject ball = Thing.Make(new Model("Ball of yarn", static make =>
        {
            make.IsOffGround = true;
            make.Ball(0.19f, new Vector3(0, 0.19f, 0), Bright.Tangerine);
            make.Tube(Rings.Level(0.19f, 0.19f, 16), 0.03f, Bright.White, steps: 1);
        }));
        ball.Add<ColliderComponent>();
        return ball.Get<MonoActor>()!;
    }
}
