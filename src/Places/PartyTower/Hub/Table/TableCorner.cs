/*
 * Sets up the giant table with its bar, lamps and serving ring, and wires them to the
 * BigFoodActivity that runs the game on it. AddTo first makes the table and finds its plate,
 * because the ring, the peg and the hot dog are all placed by the plate. It then fills in the
 * activity's fields, and adds the lamps last. The lamps and the activity never call each other:
 * they meet only in the TableIsLaid event, which the activity starts when a guest has brought
 * food.
 */
using Bravonauts.Areas;
using Bravonauts.Celebrations;

namespace Bravonauts.Places.PartyTower;

/// <summary>The giant table, and the bar beside it from which its food comes.</summary>
internal static class TableCorner
{
    /// <summary>
    /// The cloth, the top and the lamps follow this radius. The obstacle boxes in Table have their
    /// own numbers and must be changed along with it.
    /// </summary>
    private const float Radius = 2.2f;
    private const float Height = 0.62f;
    private const int LampCount = 14;

    public static readonly Vector3 Place = new(-7.2f, 0, 2.4f);

    private static readonly Vector3 Bar = new(-11.4f, 0, 3);

    private static readonly Model Table = new("Giant table", make =>
    {
        make.Can(0.7f, Height - 0.1f, default, TowerLook.Violet, round: 0.08f);

        // The cloth hangs in waves.
        make.Finish = Finish.Dull;
        // at.X runs once round the table and at.Y from the top down to the hem. The waves grow
        // with at.Y, so the cloth is a plain circle of 2.2 above and swings between 2.18 and 2.32
        // at the hem, which hangs at 0.62 - 0.46 = 0.16. The number of waves has to be whole, or
        // the two ends of the cloth won't meet.
        make.Sheet(at =>
        {
            (float sine, float cosine) = MathF.SinCos(at.X * MathF.Tau);
            float wave = at.Y * 0.07f * MathF.Sin(at.X * MathF.Tau * 16);
            return new Vector3(cosine, 0, -sine) * (Radius + wave + at.Y * 0.05f) + new Vector3(0, Height - at.Y * 0.46f, 0);
        }, 96, 3, Bright.White, low: TowerLook.Blossom);
        make.Can(Radius, 0.08f, new Vector3(0, Height - 0.06f, 0), Bright.White, round: 0.05f);
        make.Finish = Finish.Shiny;
        make.Can(1.35f, 0.07f, new Vector3(0, Height, 0), TowerLook.Cyan, round: 0.03f);
        make.Can(1.12f, 0.03f, new Vector3(0, Height + 0.06f, 0), Bright.White, round: 0.015f);
        // Level with the top of the white disc: 0.06 + 0.03 above Height. AddTo looks this spot up
        // by its name.
        make.Spot("Plate", new Vector3(0, Height + 0.09f, 0));

        // As round as three boxes are, so that nobody stands in the cloth.
        make.Obstacle(new Vector3(4.3f, Height, 1.8f), default);
        // The corners of all three boxes lie about 2.33 from the middle, for this one 1.65 both
        // ways, which is just outside the widest hem of 2.32.
        make.Obstacle(new Vector3(3.3f, Height, 3.3f), default);
        make.Obstacle(new Vector3(1.8f, Height, 4.3f), default);
    });

    /// <summary>Says: something goes here.</summary>
    private static readonly Model Ring = new("Serving ring", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        // Point 24 falls on point 0 again, which closes the ring; with only 24 points a gap would
        // stay open.
        make.Tube([.. Enumerable.Range(0, 25)
            .Select(i => new Vector3(MathF.Cos(i * MathF.Tau / 24), 0, MathF.Sin(i * MathF.Tau / 24)) * 0.85f)],
            0.045f, TowerLook.Lemon, steps: 1);
    });

    private static readonly Model Lamp = new("Table lamp", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glowing;
        make.Ball(0.11f, default, Color.White);
    });

    public static BigFoodActivity AddTo(Scene scene, SceneObject crowd)
    {
        SceneObject table = Table.AddTo(scene, Place);
        Transform plate = table.Find("Plate")!.Transform;

        // Food shows its face to whoever sits there, as on any other table: here to the child.
        plate.LocalEulerAngles = new Vector3(0, 180, 0);
        // A child of the plate, so its position counts from there. While it throbs it grows to 1.5
        // times its size, from 0.85 to about 1.28, and still fits on the cyan disc of 1.35.
        SceneObject ring = Ring.Make(plate);
        ring.Transform.LocalPosition = new Vector3(0, 0.02f, 0);
        table.AnswerTouch("sfx_knock");
        MonoSnapPeg peg = PlaySetHandling.AddPeg(plate, whileThere: null);
        (peg.peggedTrait, peg.normalizedSnapDistance) = (Traits.Pegged, 0.17f);
        AddBar(scene);

        SceneObject hotDog = PartySnack.HotDog.Make();
        // Only a starting place: the activity pegs the hot dog to the plate when it starts, and it
        // begins to grow at once.
        hotDog.Transform.Position = plate.Position;
        scene.Add(hotDog);
        SceneObject around = AddArea(scene);
        BigFoodActivity food = table.Add<BigFoodActivity>(it =>
        {
            it.confettiSpawner = scene.Create("Food confetti")
                .Add<ConfettiOnSceneEventSpawner>(party => party.confettiParticles = Particles.ConfettiSpray.Get<ParticleSystem>());
            (it.activeSceneEvent, it.pulseSceneEvent) = (TowerEvents.TableIsLaid, TowerEvents.FoodIsAbout);
            it.hotdog = hotDog.Get<MonoActor>();
            it.tablePosition = plate;
            it.tablePeg = peg;
            it.touchInputObject = table;
            (it.pulseObj, it.sparkles) = (ring, ring.AddParticles("Sparkles", default, MakeSparkles));
            it.splatterCanvas = GooPot.AddSplatters(scene).SceneObject;
            // The activity takes the first mapping whose trait fits, so the order of the snacks
            // decides if one has several of these traits.
            it.traitColorMappings = [.. PartySnack.All.Select(static snack => new TraitColorMapping
            {
                actorTrait = snack.Kind,
                splatterColor = snack.Splash,
                particles = Particles.Morsels(snack.Morsels).Get<ParticleSystem>(),
            })];
            (it.foodActorSourceObj, it.drinkActorSourceObj) = (HoldersOf(scene, Traits.Food), HoldersOf(scene, Traits.Drink));
            (it.actorFilterObj, it.wowFilterObj, it.wowAreaObj) = (crowd, crowd, around);

            // Who marvels drops what he holds, and snacks are to be eaten.
            it.enteredWowAreaActorSourceObject = scene.Carrier<TraitBasedActorSource>(who =>
                (who.mustHaveTraits, who.cantHaveTraits) = ([Traits.Idle, Traits.Humanoid], [Traits.HoldingItem]));
            // A box apart from the table's own, because the activity scales it with the food.
            // Growths to 2, 4 and 6 scale it by 2.5, 4.5 and 6.5, which makes it 1.8, 3.24 and
            // 4.68 wide, in the end wider than the table. Its height stays 2, and the burst brings
            // back the first size.
            it.foodGrowNavObstacle = scene.Create("Room for food", Place);
            it.foodGrowNavObstacle.Add<NavObstacle>(room =>
            {
                room.shape = NavObstacleShape.Box;
                room.size = new Vector3(0.72f, 2, 0.72f);
                room.center = Vector3.UnitY;
                room.carves = true;
            });
            it.vector = new Vector3(0, 0, 9);
            it.growFoodSG = "sfx_phpt_food_grows";
            it.foodExplosionSG = "sfx_phpt_food_bursts";
            it.celebrationSG = "sfx_phpt_food_fanfare";
            it.cheerSG = "sfx_Zbv_crowd_wild_cheers";
        });
        AddLamps(scene, table);
        return food;
    }

    /// <summary>Hands in which there is one thing, or two.</summary>
    private static SceneObject HoldersOf(Scene scene, Trait kind) => scene.Carrier<NewActorsHoldingPropsSource>(it =>
    {
        (it.holderActorFilterObject, it.holdableActorFilterObject) = (scene.FilterFor(Traits.Humanoid), scene.FilterFor(kind));
        it.maxNumberOfProps = 2;
    });

    private static SceneObject AddArea(Scene scene)
    {
        SceneObject around = scene.Create("Around the table", Place);
        // Keeps this large box out of the way of rays, which would otherwise meet it before the
        // table.
        around.Layer = Layers.IgnoreRays;
        // The box is moved 2 towards negative z, so it reaches 6.5 from the table's middle on that
        // side and 2.5 on the other. As a trigger it lets guests walk through.
        around.Add<MonoArea>(it =>
            it.areaCollider = around.Add<BoxCollider>(box =>
                (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 1, -2), new Vector3(9, 4, 9), true)));
        return around;
    }

    private static void AddBar(Scene scene)
    {
        SceneObject bar = Furniture.SnackTable.AddTo(scene, Bar, scale: 1.15f);
        // The second to fourth snacks of the list; the first is left out.
        bar.Serve([.. PartySnack.All.Skip(1).Take(3).Select(static snack => snack.Make())]);
        bar.AnswerTouch("sfx_knock");
    }

    /// <summary>They run round the table's edge when somebody has laid it.</summary>
    private static void AddLamps(Scene scene, SceneObject table)
    {
        List<SceneObject> glows = [];
        for (int i = 0; i < LampCount; i++)
        {
            // From the left along the side that one sees.
            float angle = MathF.PI * (1 + (i + 0.5f) / LampCount);
            // The angles run from about 186 to 354 degrees, where the sine is negative, so all
            // lamps sit on the half towards negative z. The added 0.07 puts them just outside the
            // table top.
            SceneObject lamp = Lamp.Make(table.Transform,
                new Vector3(MathF.Cos(angle) * (Radius + 0.07f), Height - 0.03f, MathF.Sin(angle) * (Radius + 0.07f)));
            Color color = TowerLook.Lamps[i % TowerLook.Lamps.Length];
            // Set on this lamp's renderer alone, since all lamps come from one white model.
            lamp.Get<MeshRenderer>()!.Overrides.SetColor("_Color", color);
            lamp.Add<Halo>(halo => (halo.size, halo.color) = (1, color.WithAlpha(0.7f)));
            glows.Add(lamp);
        }

        SceneObject lamps = scene.Create("Table lamps");
        GameObjLightsPool pool = lamps.Add<GameObjLightsPool>(it => it.glows = glows);
        // Needs the pool with its glows, which it reads on waking.
        lamps.Add<BigFoodFlashing>(it => (it.lightShowPool, it.lightsIsActiveOnStart, it.flashInterval) = (pool, true, 0.07f));
        SceneObject show = scene.Create("Table show");
        show.Add<LightShowSimpleSequence>(it =>
        {
            it.isActiveWhenStopped = true;
            // All three groups hold the same object, the one that carries the flashing.
            it.lightShowGroups = [.. Enumerable.Range(0, 3).Select(_ => new LightShowSimpleSequence.LightShowGroups { lightShowObjs = [lamps] })];
        });
        // Food put down by a finger doesn't start this event, so the lamps answer only to what a
        // guest brings.
        show.Add<LightShowController>(it => (it.flashableSequenceObj, it.flashEvent) = (show, TowerEvents.TableIsLaid));
    }

    private static void MakeSparkles(ParticleSystem sparkles)
    {
        sparkles.SharedMaterial = EffectPictures.Twinkle;
        (sparkles.ratePerSecond, sparkles.spread, sparkles.towards) = (9, (0, 40), Vector3.UnitY);
        sparkles.radius = (0.5f, 1);
        sparkles.speed = (0.5f, 1.4f);
        sparkles.lifetime = (0.7f, 1.3f);
        sparkles.size = (0.14f, 0.34f);
        sparkles.startColors = new Gradient(TowerLook.Lemon, Color.White);
        // Each sparkle swells from nothing to full size in the first quarter of its life, then
        // shrinks away, so none pops in or out.
        sparkles.sizeOverLife = Curve.Through((0, 0), (0.25f, 1), (1, 0));
    }
}
