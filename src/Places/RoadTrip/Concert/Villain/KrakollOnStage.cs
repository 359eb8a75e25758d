/*
 * Furnishes the villain's three scenes: the intro, the attack and the outro. AddTo makes one
 * instance, so that all three share the same podium and the same list of heroes, and each Add
 * method puts one activity on the concert and fills in its actors, effects, sounds and quests. The
 * quests are written with small helpers such as Go, Jump and Chain, each of which makes a scene
 * object that carries one quest. Nothing is played here; the activities run it all later.
 */
using Bravonauts.Music;
using Bravonauts.Quests;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Krakoll's part in the concert: how he comes, strikes back and goes.</summary>
internal sealed class KrakollOnStage(ConcertStage stage, MonoActor krakoll, List<BandMember> band)
{
    private static readonly Vector3 PodiumPlace = new(6.3f, ConcertSet.Floor, 6.6f);
    private const float PodiumHeight = 0.45f;

    private static readonly Model Podium = new("Krakoll's podium", make =>
    {
        make.Can(1.05f, PodiumHeight, default, Color.FromHex("8E2444"), round: 0.08f);
        make.Tube(Rings.Level(1.03f, PodiumHeight * 0.55f, 24), 0.06f, Bright.Silver, steps: 2);
        // The trumpet's resting place, looked up by this name in AddIntro.
        make.Spot("Rest", new Vector3(0.95f, PodiumHeight, 0.3f));
        make.Obstacle(new Vector3(1.8f, PodiumHeight, 1.8f), default);
    });

    /// <summary>
    /// Both fields are filled on construction: each band member must have its actor by then, and
    /// each new instance puts another podium on the stage.
    /// </summary>
    private readonly List<MonoActor> heroes = [.. band.Select(static member => member.actor!)];
    private readonly SceneObject podium = Podium.Make(stage.Concert.Transform, PodiumPlace);

    private SceneObject Concert => stage.Concert;

    /// <param name="people">Who listens first, and comes back when the heroes play.</param>
    public static void AddTo(ConcertStage stage, MonoActor krakoll, List<BandMember> band,
        ConcertBossBattleRockOMeter meter, IReadOnlyList<Figure> people)
    {
        var evening = new KrakollOnStage(stage, krakoll, band);
        evening.AddIntro(meter, people);
        evening.AddAttack();
        evening.AddOutro();
    }

    /// <summary>He takes the stage, and those who listen leave.</summary>
    private void AddIntro(ConcertBossBattleRockOMeter meter, IReadOnlyList<Figure> people)
    {
        // Where the listeners stand, from left to right. The first three of the people are taken,
        // so there must be at least three.
        float[] places = [2.2f, 4, 6.3f];
        // Every second listener stands 0.8 farther back: the depths are 0.6, 1.4 and 0.6. The
        // start positions below repeat this formula and must change along with it.
        List<MonoActor> listeners = [.. places.Select((x, i) => ConcertStage.AddActor(Concert, people[i], x, 0.6f + i % 2 * 0.8f, turn: 0))];
        Transform aside = Point(14, 0, 1.2f);
        Concert.Add<ConcertBossBattleIntroActivity>(intro =>
        {
            intro.concertBossBattleManager = stage.Manager;
            intro._rockOMeter = meter;
            intro.krakoll = krakoll;
            intro.bandMembers = band;
            (intro.bandView, intro.stageView, intro.gameView) = (stage.BandView, stage.StageView, stage.GameView);
            intro.concertCameraTargetObject = stage.Camera;
            (intro.krakollOffScreenPosition, intro.crowdOffScreenTrasnform, intro.crowdZone) = (Point(14, 0, 3.6f), aside, Point(0, 0, 1));
            (intro.startCrowd, intro.startCrowdPositions) = (listeners, [.. places.Select((x, i) => Point(x, 0, 0.6f + i % 2 * 0.8f))]);
            intro.krakollInstrumentsToHold = [MakeTrumpet(podium.Find("Rest")!)];
            intro.krakollMusicFX = AddMusic(podium);
            (intro.krakollMusicSoundGroup, intro.crowdCheerSoundGroup) = ("mus_concert_krakoll", "sfx_Zbv_crowd_wild_cheers");
            (intro.crowdBooSoundGroup, intro.crowdBigBooSoundGroup) = ("sfx_Zbv_crowd_boo", "sfx_Zbv_crowd_big_boo");
            intro.crowdCelebrationQuest = [.. listeners.Select(listener => Task(listener, Do(Can.Cheer)))];
            // He walks on the ground to a spot in front of the podium, jumps on top of it, which
            // is PodiumHeight above its place, turns to the front and taunts.
            intro.krakollToPodiumQuest =
                [Task(krakoll, Chain(Go(Point(PodiumPlace.X, 0, 3.6f)),
                    Jump(Point(PodiumPlace.X, PodiumPlace.Y + PodiumHeight, PodiumPlace.Z)), Turn(Point(2, 0, -10)), Do(Can.Taunt)))];
            // Each listener has a chain of his own, to wince first and then leave for the side,
            // while Krakoll has a separate task that keeps him playing for 8 seconds.
            intro.krakollPlaysBadlyQuest =
                [.. listeners.Select(listener => Task(listener, Chain(Do(Can.NegativeReaction), Go(aside)))),
                    Task(krakoll, Pose(Traits.PlayingTrumpet, 8))];
            intro.kipposReactQuest = [.. heroes.Select(hero => Task(hero, Do(Can.NegativeReaction)))];
        });
    }

    private void AddAttack() => Concert.Add<ConcertBossBattleKrakollAttackActivity>(attack =>
    {
        (attack.concertBossBattleManager, attack.krakollActor, attack.bandMembers) = (stage.Manager, krakoll, heroes);
        attack.krakollBlastVFX = AddShock(podium);
        attack.krakollMusicFX = AddMusic(podium);
        // Starts 2 above the podium and a little to its left, and flies to the left across the
        // stage.
        attack.krakollMusicBlastFX = [AddBlast(Concert, PodiumPlace + new Vector3(-1, 2, 0), -Vector3.UnitX)];
        attack.krakollPlaysQuest =
            [Task(krakoll, Pose(Traits.PlayingTrumpet, 5)),
                .. heroes.Select(hero => Task(hero, Chain(Do(Can.FreakOut), Do(Can.NegativeReaction))))];
        (attack.krakollMusicSoundGroup, attack.laserSoundGroup) = ("mus_concert_krakoll", "sfx_concert_zaps");
        (attack.krakollBlastSoundGroup, attack.krakollZapsSoundGroup) = ("sfx_concert_krakoll_blast", "sfx_concert_zaps");
    });

    private void AddOutro() => Concert.Add<ConcertBossBattleOutroActivity>(outro =>
    {
        (outro.concertBossBattleManager, outro.krakollActor, outro.bandMembers) = (stage.Manager, krakoll, heroes);
        // From the top of the podium up in an arc and down to the floor of the stage on the left.
        // The first point must match where he stands, or he would jump at the start.
        outro.path.pathPoints = [Point(PodiumPlace.X, PodiumPlace.Y + PodiumHeight, PodiumPlace.Z), Point(6.6f, 6.4f, 5.6f),
            Point(3, 7, 4.6f), Point(-0.9f, ConcertSet.Floor, 4)];
        // The speed follows from the length of the curve, so the points can be moved and the
        // flight still takes SecondsUntilLanding: a path of 25 would get a speed of 25 / 2.5 = 10.
        // The landing sound depends on that.
        Vector3[] flight = [.. outro.path.pathPoints.Select(static point => point.LocalPosition)];
        (outro.path.speed, outro.path.ease) = (Splines.LengthOf(flight) / ConcertBossBattleOutroActivity.SecondsUntilLanding, Ease.InOutSine);
        outro.blastDust = AddShock(podium);
        outro.confettiBlast = [.. ((float[])[-8, -3, 2, 7]).Select(x => AddConfetti(Concert, new Vector3(x, 8.5f, 3)))];
        // A bare quest without an actor, as the outro starts it with Krakoll itself.
        outro.fallQuestObject = Do(Can.Do(Emotions.FallOver));
        outro.krakollThreatensQuest = [Task(krakoll, Do(Can.Threaten))];
        // First down from the stage to the ground, then off to the right at a run.
        outro.krakollRunsQuest = [Task(krakoll, Chain(Jump(Point(3.4f, 0, 3)), Go(Point(16, 0, 3), run: true)))];
        outro.kipposCelebrateQuest = [.. heroes.Select(hero => Task(hero, Do(Can.Cheer)))];
        (outro.krakollDefeatedCE, outro.landingSoundGroup) = ("concert_krakoll_defeated", "sfx_concert_krakoll_lands");
    });

    /// <summary>
    /// The numbers count from the concert, not from the world. Each call makes a new object.
    /// </summary>
    private Transform Point(float x, float y, float z) => new SceneObject("Point", Concert.Transform, new Vector3(x, y, z)).Transform;

    /// <summary>
    /// Each quest gets an object of its own, because mappings and chains refer to quests by the
    /// object that carries them. The author fills in the fields as the component is added.
    /// </summary>
    private SceneObject Quest<T>(Action<T> author) where T : Component, IActorQuest, new()
    {
        var quest = new SceneObject("Task", Concert.Transform);
        quest.Add(author);
        return quest;
    }

    private ActorQuestMapping Task(MonoActor actor, SceneObject quest) => new() { actor = actor, questObject = quest };

    private SceneObject Do(BehaviourDescriptor move) => Quest<PlayUnitEphemeralBehaviourQuest>(it => it.behaviourDescriptor = move);

    private SceneObject Go(Transform to, bool run = false) => Quest<GoToQuest>(it => (it.target, it.run) = (to, run));

    private SceneObject Jump(Transform to) => Quest<JumpToQuest>(it => it.target = to);

    private SceneObject Turn(Transform to) => Quest<TurnToQuest>(it => it.target = to);

    private SceneObject Pose(Trait posture, float seconds) => Quest<PoseQuest>(it => (it.posture, it.seconds) = (posture, seconds));

    /// <summary>
    /// The quests in the order in which they are written. Within one actor's task this is what puts
    /// one move after another.
    /// </summary>
    private SceneObject Chain(params List<SceneObject> quests) => Quest<ChainedQuests>(it => it.quests = quests);

    /// <summary>Coloured notes that shoot across the stage.</summary>
    public static ParticleSystem AddBlast(SceneObject concert, Vector3 place, Vector3 way) => concert.AddParticles("Music blast", place, blast =>
    {
        Particles.MakeNotes(blast);
        (blast.loops, blast.ratePerSecond, blast.duration) = (false, 26, 0.7f);
        // Without gravity or drag the notes fly straight on, between 9 * 0.6 = 5.4 and 13 * 0.9 =
        // 11.7 far. At 26 a second for 0.7 seconds there are about 18 of them.
        blast.towards = way;
        blast.spread = (0, 12);
        blast.speed = (9, 13);
        blast.gravity = 0;
        blast.drag = 0;
        (blast.lifetime, blast.size) = ((0.6f, 0.9f), (0.4f, 0.7f));
    });

    private static ParticleSystem AddMusic(SceneObject podium) => podium.AddParticles("Bad music", new Vector3(0, 2, -0.5f), music =>
    {
        // The preset first, then what differs from it; the other way round it could undo these
        // settings. Five a second for 8 seconds make 40 notes, as long as he plays in the intro.
        Particles.MakeNotes(music);
        (music.loops, music.duration, music.ratePerSecond) = (false, 8, 5);
        music.startColors = new Gradient(Color.FromHex("8E2444"), Color.FromHex("7C6BD6"));
    });

    private static ParticleSystem AddShock(SceneObject podium) => podium.AddParticles("Shock", new Vector3(0, 1.2f, -0.4f), shock =>
    {
        Particles.MakeCrackle(shock);
        (shock.loops, shock.ratePerSecond, shock.duration) = (false, 60, 0.5f);
        (shock.radius, shock.size, shock.speed) = ((0.3f, 1.5f), (0.5f, 1.2f), (1, 4));
    });

    private static ParticleSystem AddConfetti(SceneObject concert, Vector3 place) => concert.AddParticles("Confetti", place, flakes =>
    {
        Particles.MakeConfetti(flakes);
        flakes.loops = false;
    });

    private static InstrumentToHold MakeTrumpet(SceneObject rest)
    {
        SceneObject made = Thing.Make(Instruments.Trumpet);
        // The trumpet goes into the scene by itself and not under the podium, so the podium has to
        // be in a scene already.
        rest.Scene!.Add(made);
        AnchoringComponent anchors = made.Get<AnchoringComponent>()!;
        // Both grips move to the same local place, 0.2 up.
        foreach (string side in (ReadOnlySpan<string>)[Thing.RightGrip, Thing.LeftGrip])
        {
            anchors.positions[side].pegTransform!.LocalPosition = new Vector3(0, 0.2f, 0);
        }

        // A touch is one on him: nobody carries it away.
        (made.Get<TouchInputComponent>()!.Enabled, made.Get<BoxCollider>()!.Enabled) = (false, false);
        // The peg is added to the resting place on the podium, so that is where the trumpet
        // belongs while nobody holds it.
        return new()
        {
            propObject = made.Find("Body"),
            propActor = made.Get<MonoActor>(),
            targetHoldId = Traits.RightHand,
            idlePeg = rest.Add<MonoSnapPeg>()
        };
    }
}
