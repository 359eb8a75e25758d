/*
 * Puts the submarine together: shape, touch, anchors, engine, drivers and at last the mission to
 * mend it. The order matters, because later steps look up by name or type what earlier ones have
 * added: the seat needs the part "Body", the propeller's controller needs "Propeller", and the
 * mission collects the three controllers. The loose propeller, the wrench and the confetti's event
 * are made along with the mission. Two small components at the end turn the seat toward the child
 * and answer when he pokes the kettle.
 */
using Bravonauts.Behaviours;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>The submarine on its laps, with friends who take turns at its wheel.</summary>
internal static class SubmarineKit
{
    /// <summary>It enters the first picture from the left.</summary>
    private static readonly Vector3 Start = new(-8.5f, 6.3f, 2);

    /// <summary>From 12 to 14 the way leads down. It turns round toward the child, and away from him.</summary>
    private static readonly Vector3[] Way =
    [
        new(-3, 6.5f, 1.9f), new(2, 6, 1.8f), new(7, 5.8f, 1.7f), new(12, 6.4f, 1.5f), new(17, 7.4f, 1.4f), new(20.5f, 8.4f, 2),
        new(19.4f, 9.6f, 2.8f), new(14.5f, 11, 2.8f),
        new(9, 11.4f, 2.7f), new(3, 11.2f, 2.7f), new(-4, 11.6f, 2.7f), new(-10, 11.6f, 2.8f), new(-15.5f, 10.6f, 2.8f),
        new(-18.6f, 9, 2.2f), new(-17.2f, 7.2f, 1.5f), new(-12.5f, 6.2f, 1.7f),
    ];

    /// <summary>Whoever is higher up, or in a cave, doesn't see it.</summary>
    private static readonly Bounds NearLaps = new(new Vector3(-21, -1, -6), new Vector3(21, 17, 6));

    private static readonly Figure[] Friends = [People.Pip, People.Momo, People.Tilla];

    public static BrokenSubmarineMission AddTo(Scene scene, MonoActor hero, Caves caves)
    {
        SceneObject submarine = scene.Create("Submarine", Start);
        // The model's nose is along z, so it is turned to x, the way the first points of the lap
        // lead.
        submarine.Transform.Rotation = Rotations.Look(Vector3.UnitX);
        SubmarineModel.Shape.Make(submarine.Transform);
        submarine.AddTouchBox(new Vector3(0, 0.2f, 0.2f), new Vector3(2.2f, 2.6f, 4.4f));
        submarine.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        AnchoringComponent anchoring = submarine.Add<AnchoringComponent>();
        anchoring.positions["base"] = Anchor("base", new Vector3(0, -1.1f, 0));
        anchoring.positions["propeller"] = Anchor("propeller", SubmarineModel.Stern, turn: 180);
        // The driver's alternator and PatrolsNearChild ask Corners.AreSeen about this anchoring,
        // so the numbers have to go with the size of the shape. They are about half of the touch
        // box above: 1.1 to 2.2, 1.4 to 2.6, 2.3 to 4.4.
        Corners.AddTo(anchoring, new Vector3(0, 0.3f, 0.2f), new Vector3(1.1f, 1.4f, 2.3f));
        AddEngine(scene, submarine);
        AddDrivers(scene, submarine);
        return AddMission(scene, submarine, hero, caves);

        PegProperties Anchor(string name, Vector3 at, float turn = 0)
        {
            // A child of the submarine, so that the anchor moves and turns with it. The turn of
            // 180 lets the propeller's anchor face backward.
            Transform place = new SceneObject(name, submarine.Transform, at).Transform;
            place.LocalEulerAngles = new Vector3(0, turn, 0);
            return new PegProperties { pegTransform = place };
        }
    }

    private static void AddEngine(Scene scene, SceneObject submarine)
    {
        Animator moves = submarine.Add<Animator>(it => it.controller = SubmarineModel.Moves);
        submarine.Add<PrefabReferences>(it => it.Animator = moves);
        // SubmarineAnimationController fetches this when it wakes, so it is added before that one.
        submarine.Add<AnimatorComponent>();
        SubmarineAnimationController engine = submarine.Add<SubmarineAnimationController>(it =>
        {
            it.smokeParticle = submarine.AddParticles("Puff", SubmarineModel.Chimney, static puff =>
            {
                MakeSteam(puff);
                puff.loops = false;
                puff.duration = 0.5f;
                puff.ratePerSecond = 12;
                // These 6 come on top of 12 a second for half a second, so one puff has about 12
                // particles.
                puff.bursts = [new ParticleBurst(6)];
            });
            it.persistentSmokeParticle = submarine.AddParticles("Smoke", SubmarineModel.Chimney, static smoke =>
            {
                // Has to come first, since the next line replaces the size and lifetime that it
                // sets. At 9 a second, living 1.2 to 2 seconds, about 11 to 18 are there at once.
                MakeSteam(smoke);
                (smoke.ratePerSecond, smoke.size, smoke.lifetime) = (9, (0.4f, 0.85f), (1.2f, 2));
            });
            (it.breakdownAnimation, it.bigBreakdownAnimation, it.failedStartAnimation) =
                (SubmarineModel.Breakdown, SubmarineModel.BigBreakdown, SubmarineModel.FailedStart);
        });
        submarine.Add<SubmarinePatrolController>(it =>
        {
            it.submarine = submarine.Transform;
            it.speed = 2.6f;
            // Not as quick as it looks. At 60 frames a second the controller blends by 20 / 60, a
            // third, but the way it blends in is just 2.6 / 60 = 0.043 long, against a forward of
            // length 1. So the new direction weighs 0.014 against 0.67, about 2 percent a frame. A
            // higher speed therefore makes it turn faster too.
            it.rotationSpeed = 20;
            // The controller goes by the index in this list: it faces down from 12 to 14. A point
            // added or removed before those shifts them, and the constants there have to follow.
            it.pathPoints = [.. Way.Select(at => scene.Point(at))];
        });
        submarine.Add<SubmarinePropellerController>(it =>
        {
            (it.propeller, it.rotationSpeed) = (submarine.Find("Propeller")!.Transform, 500);
            it.bubbleStreams = [submarine.AddParticles("Wake", SubmarineModel.Stern, static bubbles =>
            {
                bubbles.SharedMaterial = EffectPictures.Bubble;
                (bubbles.ratePerSecond, bubbles.spread, bubbles.radius) = (14, (0, 40), (0, 0.3f));
                (bubbles.speed, bubbles.drag, bubbles.gravity) = ((0.3f, 0.9f), 0.6f, -0.03f);
                (bubbles.lifetime, bubbles.size) = ((1, 2.2f), (0.1f, 0.32f));
                // Each bubble swells to full size in the first 12 percent of its life and bursts
                // in the last 6, which is 0.12 seconds for one that lives 2.
                bubbles.sizeOverLife = Curve.Through((0, 0.3f), (0.12f, 1), (0.94f, 1.05f), (1, 0));
            })];
        });
        submarine.Add<TakesRoom>();
        // Stays below the patrol controller, which it looks up here.
        submarine.Add<GivesWay>(it => it.patrol = submarine.Get<SubmarinePatrolController>());
        submarine.Add<CoughsWhenPoked>(it => it.engine = engine);
    }

    private static void AddDrivers(Scene scene, SceneObject submarine)
    {
        // Under "Body" and not under the submarine itself, because the clips move that bone, and
        // the driver has to rock and be squashed with it.
        SceneObject seat = new("Seat", submarine.Find("Body")!.Transform, SubmarineModel.Seat);
        seat.Add<LooksOut>();
        SceneObject waiting = scene.Create("Waiting drivers");
        submarine.Add<SubmarineDriverActivity>(it =>
        {
            it.snapPeg = seat.Add<MonoSnapPeg>(static peg => (peg.allowsProps, peg.peggedTrait) = (false, Traits.Sitting));
            // Still without a source here. The activity asks for it in its OnStart, by which time
            // the alternator below must have been added.
            it.submarineDriverSourceObject = waiting;
        });
        waiting.Add<SubmarineDriverAlternator>(it =>
        {
            it.submarine = submarine;
            // The order of Friends becomes the order of turns. The traits go to a copy, so the
            // figures in People stay as they are elsewhere.
            it.submarineDrivers.AddRange(Friends.Select(friend =>
                scene.AddGuest(friend with { Traits = [.. friend.Traits, Traits.Flyer, Traits.Resident] }, Start.X, Start.Z)));
            it.submarineDrivers.ForEach(SeaMoves.Equip);
        });
    }

    private static BrokenSubmarineMission AddMission(Scene scene, SceneObject submarine, MonoActor hero, Caves caves)
    {
        // A second propeller beside the one on the hull. The mission gets both, this one as an
        // actor that can be carried.
        SceneObject propeller = Thing.Make(SubmarineModel.Propeller);

        // It takes the place of the one at the stern, and nobody is to see the difference.
        propeller.Get<SoftBody>()!.grows = false;
        // It rests 4 below the submarine but no lower than 1: with the submarine at 6.3 it stops
        // at 2.3.
        propeller.Add<SinksSoftly>(it => it.cameFrom = submarine.Transform);

        // By the tip of a blade, or it would hide his face.
        propeller.Get<AnchoringComponent>()!.positions[Thing.RightGrip].pegTransform!.LocalPosition = new Vector3(-0.7f, 0.5f, 0);
        scene.Add(propeller);
        SceneObject wrench = Tools.Spanner.Make(hero.SceneObject.Find(Skeleton.HandRight)!.Transform, new Vector3(0, -0.1f, 0.05f), scale: 1.5f);
        wrench.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        // Confetti and mission must share this one event, or the mission's signal would bring no
        // confetti.
        SceneEvent mended = new() { Name = "The submarine swims again" };
        SeaLook.AddConfetti(scene, mended);
        return scene.Create("Broken submarine").Add<BrokenSubmarineMission>(it =>
        {
            it.hero = hero;
            it.submarine = submarine;
            it.confettiSceneEvent = mended;
            it.closedCaves = caves;
            it.submarinePatrolController = submarine.Get<SubmarinePatrolController>();
            it.submarinePropellerController = submarine.Get<SubmarinePropellerController>();
            it.submarineAnimationController = submarine.Get<SubmarineAnimationController>();
            (it.attachedPropeller, it.propellerActor, it.wrench) = (submarine.Find("Propeller"), propeller.Get<MonoActor>(), wrench);

            // Whoever brings it anywhere near the kettle means its stern.
            it.propellerSnapPeg = new SceneObject("Propeller's place", submarine.Transform, SubmarineModel.Stern).Add<MonoSnapPeg>(peg =>
                (peg.normalizedSnapDistance, peg.snapMagnets) = (0.16f, [submarine.Transform]));
            it.heroMustBeInsideToStart.Add(NearLaps);
        });
    }

    private static void MakeSteam(ParticleSystem steam)
    {
        // The common ground for puff and smoke. The lines below replace some of its settings, so
        // it has to run first.
        Particles.MakePuffs(steam);
        (steam.towards, steam.spread, steam.radius) = (Vector3.UnitY, (0, 30), (0, 0.15f));
        (steam.speed, steam.gravity) = ((0.8f, 1.8f), -0.1f);
        (steam.lifetime, steam.size) = ((0.7f, 1.3f), (0.22f, 0.5f));
        steam.startColors = new Gradient(Color.FromHex("F0F2F8"), Color.FromHex("B4BACC"));
    }
}

/// <summary>Looks half ahead and half at the child, whichever way the submarine goes.</summary>
internal sealed class LooksOut : Component
{
    /// <summary>
    /// Going along x, it looks toward (1, 0, -1.2), about 50 degrees round to the child. As 1.2 is
    /// more than the length of forward, the sum can't become zero, even when the submarine heads
    /// straight away from him.
    /// </summary>
    protected override void OnUpdate() => Transform.Rotation = Rotations.Look((Transform.Parent!.Forward with { Y = 0 }) - Vector3.UnitZ * 1.2f);
}

/// <summary>The kettle boils over, and its driver finds that funny.</summary>
internal sealed class CoughsWhenPoked : Component
{
    [Required] public SubmarineAnimationController? engine;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>While it lies there broken, it only rattles.</summary>
    private bool IsBroken => Get<Animator>()!.GetBool("isImmobilized");

    protected override void OnStart()
    {
        ITouchInputComponent touch = Get<ITouchInputComponent>()!;
        touch.OnPointerDown.Subscribe(_ => Transform.PunchScale(new Vector3(0.05f, -0.05f, 0.05f), 0.4f, vibrato: 5).Blended()).AddTo(this);
        // Each click starts its own cough, and Switch stops waiting for the one before. The laugh
        // comes when the cough is over, as that is when the stream answers.
        touch.OnPointerClick.Where(_ => !IsBroken).Select(_ => engine!.FailedStartAnimation().Take(1).Do(_ => Laugh()))
            .Switch().Subscribe().AddTo(this);
    }

    private void Laugh()
    {
        // SubmarineDriverActivity gives this trait to whoever it has seated. While the seat is
        // empty, nobody laughs.
        if (castingService.AllActors.FirstOrDefault(static actor => actor.Has(SeaTraits.SubmarineDriver)) is { } driver)
        {
            Can.Laugh.Suggest(castingService, driver).Subscribe().AddTo(this);
        }
    }
}
