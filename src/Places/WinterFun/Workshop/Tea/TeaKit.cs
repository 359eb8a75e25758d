/*
 * Describes the table, trolley, pot and cup as models and builds the working tea set from them.
 * AddTo puts up the furniture first, because its pegs are handed to the cup and the pot, and makes
 * the cup before the pot, because the pot must know which cup it fills. Workshop and Santa then
 * receive the same objects and pegs, so both act on one tea set. Named spots tie models and code
 * together: pegs are made at "Pot" and "Cup", and the stream of tea begins at "Tip".
 */
using Bravonauts.Content;

namespace Bravonauts.Places.WinterFun;

/// <summary>What a tea party needs: a table, a pot, a cup, stools, and a trolley for the time between.</summary>
internal static class TeaKit
{
    private static readonly Color Porcelain = Color.FromHex("FFF6EE");
    private static readonly Color Tea = Color.FromHex("C96A34");

    private static readonly Model Table = new("Tea table", make =>
    {
        make.Can(0.09f, 0.66f, default, WinterFunLook.Wood);
        make.Can(0.34f, 0.07f, default, WinterFunLook.Wood);
        make.Finish = Finish.Dull;
        // Each pair is a radius and a height, running from the axis outwards and back to it, so
        // the tabletop ends at 0.72. The star at 0.726 and the spots at 0.73 each lie just above
        // what is beneath them.
        make.Turned([new(0, 0.52f), new(0.68f, 0.5f), new(0.7f, 0.66f), new(0.66f, 0.72f), new(0, 0.72f)], default,
            WinterFunLook.Cherry, round: 0.03f, sides: 28);
        make.Lying(Outlines.Star(0.5f, points: 8, inner: 0.8f), new Vector3(0, 0.726f, 0), WinterFunLook.Cream);
        // AddPlace finds spots by name, and AddTo asks the table and the trolley for the same two,
        // so a renamed spot has to change in all these places.
        make.Spot("Pot", new Vector3(0.3f, 0.73f, 0.02f));
        make.Spot("Cup", new Vector3(-0.24f, 0.73f, -0.14f));
        make.Obstacle(new Vector3(1, 0.7f, 1), default);
    });

    private static readonly Model Trolley = new("Tea trolley", make =>
    {
        make.Block(new Vector3(1.05f, 0.07f, 0.6f), new Vector3(0, 0.68f, 0), WinterFunLook.Wood);
        make.Block(new Vector3(1.05f, 0.06f, 0.6f), new Vector3(0, 0.24f, 0), WinterFunLook.Wood);
        foreach (float x in (ReadOnlySpan<float>)[-0.47f, 0.47f])
        {
            foreach (float z in (ReadOnlySpan<float>)[-0.24f, 0.24f])
            {
                // The two loops give four corners, each with a leg and a wheel. The wheel is a can
                // tipped by 90 degrees, and it is shifted by 0.025, half its thickness, to sit
                // centred on the leg.
                make.Rod(new Vector3(x, 0.1f, z), new Vector3(x, 0.7f, z), 0.035f, WinterFunLook.Gold);
                make.Can(0.1f, 0.05f, new Vector3(x, 0.1f, z - 0.025f), WinterFunLook.Shade, new Vector3(90, 0, 0), round: 0.015f);
            }
        }

        make.Can(0.12f, 0.16f, new Vector3(-0.25f, 0.3f, 0), WinterFunLook.Cherry);
        make.Can(0.12f, 0.12f, new Vector3(0.1f, 0.3f, 0.05f), WinterFunLook.Pine);
        make.Spot("Pot", new Vector3(0.22f, 0.76f, 0));
        make.Spot("Cup", new Vector3(-0.28f, 0.76f, 0));
        make.Obstacle(new Vector3(1, 0.7f, 0.6f), default);
    });

    /// <summary>Its spout points to the child.</summary>
    private static readonly Model PotShape = new("Tea pot", make => make.Part("Pot", default, pot =>
    {
        pot.IsOffGround = true;
        pot.Turned([new(0, 0), new(0.17f, 0), new(0.29f, 0.14f), new(0.27f, 0.28f), new(0.15f, 0.38f), new(0, 0.38f)], default,
            Porcelain, round: 0.05f, sides: 24);
        pot.Tube([new(0, 0.14f, -0.24f), new(0, 0.18f, -0.38f), new(0, 0.34f, -0.44f), new(0, 0.4f, -0.52f)], 0.055f, Porcelain, endRadius: 0.035f);
        pot.Tube([new(0, 0.32f, 0.22f), new(0, 0.34f, 0.42f), new(0, 0.14f, 0.42f), new(0, 0.12f, 0.25f)], 0.035f, WinterFunLook.Cherry);
        // Eight beads in a ring, 45 degrees apart. For i = 2 the sine is 1 and the cosine 0, so
        // the bead sits at (0.286, 0.17, 0) and turns by 90 degrees, which keeps its thin side
        // facing outwards. 0.286 is about the body's radius at that height, so a changed profile
        // needs a changed ring.
        for (int i = 0; i < 8; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 8);
            pot.Ball(new Vector3(0.04f, 0.04f, 0.015f), new Vector3(sine * 0.286f, 0.17f, cosine * 0.286f),
                WinterFunLook.Cherry, new Vector3(0, 45 * i, 0));
        }

        pot.Part("Lid", new Vector3(0, 0.37f, 0), lid =>
        {
            lid.IsOffGround = true;
            lid.Turned([new(0, 0), new(0.155f, 0), new(0.1f, 0.05f), new(0, 0.07f)], default, WinterFunLook.Cherry, round: 0.02f, sides: 20);
            lid.Ball(0.045f, new Vector3(0, 0.09f, 0), WinterFunLook.Gold);
        });
        // Just past the spout's last point at (0, 0.4, -0.52). Stream and steam both start from
        // here, so it has to move along with the spout.
        pot.Spot("Tip", new Vector3(0, 0.41f, -0.54f));
    }));

    private static readonly Model CupShape = new("Tea cup", make =>
    {
        make.IsOffGround = true;
        make.Can(0.2f, 0.025f, default, WinterFunLook.Gold, round: 0.01f);
        // The profile climbs the outside to the rim at 0.32 and comes back down inside to 0.18,
        // which leaves the cup hollow.
        make.Turned([new(0, 0.02f), new(0.1f, 0.02f), new(0.19f, 0.16f), new(0.2f, 0.32f), new(0.165f, 0.32f), new(0.15f, 0.2f),
            new(0, 0.18f)], default, Porcelain, round: 0.02f, sides: 24);
        make.Tube([new(0.18f, 0.26f, 0), new(0.31f, 0.26f, 0), new(0.29f, 0.12f, 0), new(0.16f, 0.12f, 0)], 0.028f, WinterFunLook.Cherry);
        make.Part("Cream", new Vector3(0, 0.27f, 0), cream =>
        {
            cream.IsOffGround = true;
            cream.Can(0.165f, 0.04f, default, Tea, round: 0.01f);
            cream.Ball(new Vector3(0.15f, 0.07f, 0.15f), new Vector3(0, 0.06f, 0), Color.White);
            cream.Ball(new Vector3(0.1f, 0.08f, 0.1f), new Vector3(0.01f, 0.12f, 0), Color.White);
            cream.Ball(0.035f, new Vector3(0.02f, 0.21f, 0), WinterFunLook.Cherry);
        });
        make.Part("Drops", new Vector3(0, 0.26f, 0), drops =>
        {
            drops.IsOffGround = true;
            for (int i = 0; i < 5; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 5);
                // The remainder alternates the heights, 0.05, 0.1, 0.05, 0.1, 0.05, so the ring of
                // drops looks uneven.
                drops.Ball(0.028f, new Vector3(sine * 0.09f, 0.05f + i % 2 * 0.05f, cosine * 0.09f), Tea);
            }
        });
    });

    /// <summary>Gives the workshop and Santa all of it.</summary>
    public static void AddTo(Scene scene, SantasWorkshopActivityController workshop, Santa santa)
    {
        SceneObject table = Table.AddTo(scene, WorkshopPlan.TeaTable);
        SceneObject trolley = Trolley.AddTo(scene, WorkshopPlan.TeaTrolley);
        table.AnswerTouch("sfx_knock");
        trolley.AnswerTouch("sfx_creak", swing: 4);
        (SnapPeg potPlace, SnapPeg cupPlace) = (AddPlace(table, "Pot"), AddPlace(table, "Cup"));
        (SnapPeg potPark, SnapPeg cupPark) = (AddPlace(trolley, "Pot"), AddPlace(trolley, "Cup"));
        TeaCup cup = AddCup(scene, cupPlace);
        TeaPot pot = AddPot(scene, potPlace, cup);
        workshop.teaPot = pot;
        workshop.teaCup = cup;
        workshop.snapPeg_TeaPot = potPlace;
        workshop.snapPeg_TeaCup = cupPlace;
        // The pot's place on the trolley goes to workshop and Santa alike, the cup's place there
        // to Santa alone.
        workshop.snapPeg_TeaPark = potPark;
        santa.teaPot = pot;
        santa.teaCup = cup;
        santa.snapPeg_TeaPot = potPlace;
        santa.snapPeg_TeaCup = cupPlace;
        (santa.snapPeg_TeaPark, santa.snapPeg_TeaParkCup) = (potPark, cupPark);
        // The stools run from low X to high X, the outer two turned by 40 degrees in opposite
        // directions.
        workshop.stools =
        [
            Stool.AddTo(scene, WorkshopPlan.TeaTable + new Vector3(-1.25f, 0, 0.15f), turn: 40),
            Stool.AddTo(scene, WorkshopPlan.TeaTable + new Vector3(0.05f, 0, 1.15f), turn: 0),
            Stool.AddTo(scene, WorkshopPlan.TeaTable + new Vector3(1.3f, 0, 0.15f), turn: -40),
        ];
    }

    /// <summary>Things on it show the child their side.</summary>
    private static SnapPeg AddPlace(SceneObject furniture, string spot)
    {
        SnapPeg peg = furniture.AddPeg(spot);
        // The angle hangs on the spot's name: "Pot" gets -100 degrees, and any other name gets
        // 180.
        peg.Transform.LocalEulerAngles = new Vector3(0, spot == "Pot" ? -100 : 180, 0);
        peg.SnappingDistance = 0.06f;
        return peg;
    }

    private static TeaCup AddCup(Scene scene, SnapPeg place)
    {
        SceneObject made = MakeThing(CupShape, WorkshopMoves.Cup);
        // The table peg is where the cup hops back to when it is let go. The sound loops because a
        // pour has no fixed length; TeaCup starts and stops it.
        made.Add<TeaCup>(it => (it.tableSnapPeg, it.pouringLoopSource) = (place, made.Add<AudioSource>(source =>
            (source.clip, source.loop, source.Volume) = (GameSounds.ClipIn("Places/WinterFun", "pours_loop"), true, 0.35f))));
        scene.Add(made);
        return made.Get<TeaCup>()!;
    }

    private static TeaPot AddPot(Scene scene, SnapPeg place, TeaCup cup)
    {
        SceneObject made = MakeThing(PotShape, WorkshopMoves.Pot);
        Transform tip = made.Find("Tip")!.Transform;
        // TeaPot sends the stream off along the tip's Forward, so this half turn decides which way
        // the tea leaves the spout.
        tip.LocalEulerAngles = new Vector3(0, 180, 0);
        // An object of its own rather than a child of the pot, since TeaPot gives it points worked
        // out from world positions.
        LineRenderer stream = scene.Create("Tea").Add<LineRenderer>(line =>
        {
            line.SharedMaterial = EffectPictures.Beam;
            line.startWidth = 0.07f;
            line.endWidth = 0.1f;
            line.startColor = Tea;
            line.endColor = Tea;
        });
        // Hangs from the tip and so follows the spout. It stays off until TeaPot finds itself
        // attached to its table peg.
        ParticleSystem steam = new SceneObject("Steam", tip, new Vector3(0, 0.08f, 0)).Add<ParticleSystem>(it =>
        {
            Particles.MakePuffs(it);
            it.loops = true;
            it.emits = false;
            it.bounce = -1;
            it.towards = Vector3.UnitY;
            it.spread = (0, 12);
            // Three puffs a second, each living 0.9 to 1.4 seconds, leave about three or four in
            // the air at once.
            it.ratePerSecond = 3;
            it.speed = (0.3f, 0.5f);
            it.lifetime = (0.9f, 1.4f);
            it.size = (0.08f, 0.17f);
            it.gravity = 0;
            it.startColors = new Gradient(Color.White.WithAlpha(0.7f), Color.White.WithAlpha(0.4f));
        });
        made.Add<TeaPot>(it =>
        {
            it.tipRef = tip;
            it.teaCup = cup;
            it.pouringLineRenderer = stream;
            it.tableSnapPeg = place;
            it.steamParticles = steam;
        });
        scene.Add(made);
        return made.Get<TeaPot>()!;
    }

    /// <summary>
    /// The common base of pot and cup. The Animator has to be on it before they wake, because both
    /// fetch it in OnWake.
    /// </summary>
    private static SceneObject MakeThing(Model model, AnimatorController moves)
    {
        SceneObject made = ConnectedThing.Make(model);
        made.Add<TouchInputComponent>();
        made.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_peg_on", new Vector3(0.1f, -0.16f, 0.1f)));
        made.Add<Animator>(it => it.controller = moves);
        return made;
    }
}
