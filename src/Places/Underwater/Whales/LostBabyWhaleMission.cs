/*
 * Runs the rescue as a chain of phases: StartMission shows the baby and enters EncounterBabyWhale,
 * and Begin sets up what each phase waits for. Seeing the baby leads to Join, whose comforting
 * scene hands over to LeadOff; then Search counts how far the hero swims until the mother can be
 * placed, and BringTogether waits for the player before the last scene. Swimming away during the
 * encounter ends the mission without success. Subscriptions hang on the work handed to the phase,
 * while lostAt, distanceTravelled and the two views are kept in fields between calls.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// The phases are entered in the order written, and a mission can start only out of Inactive.
/// </summary>
internal enum LostBabyWhalePhase
{
    Inactive,
    EncounterBabyWhale,
    JoinBabyAndHero,
    SearchForMother,
    JoinMotherAndBaby,
    SuccessfulEnd,
}

/// <summary>A baby whale has lost its mother. The hero comforts it, and it swims after him until she hears it.</summary>
internal sealed partial class LostBabyWhaleMission : SeaMission<LostBabyWhalePhase>
{
    /// <summary>So near her it needs nobody else.</summary>
    private const float NearMother = 6;
    private const float FarAway = 10;
    private const float SecondsToTurn = 1;
    /// <summary>
    /// Compared with the hero's Y: he has to be below it for a mission to start and for his
    /// swimming to count towards the search.
    /// </summary>
    private const float Surface = 52;

    [Required] public MonoActor? babyWhaleActor;
    [Required] public MonoActor? motherWhaleActor;
    [Required] public DetectionGrid? babyWhaleSpawnGrid;
    [Required] public DetectionGrid? motherWhaleSpawnGrid;

    /// <summary>Each carries an <see cref="IGridCellValidator"/>.</summary>
    public List<SceneObject> gridCellValidatorObjects = [];
    public SceneObject heartParticles = Particles.Hearts;
    [Required] public SceneEvent? confettiSceneEvent;

    /// <summary>There the hero leads the baby first.</summary>
    [Required] public Transform? searchAreaCenterPoint;
    /// <summary>
    /// Measured from where the baby first appeared. Keep it above the reach of CellIsWithinReach,
    /// which is 12, or a baby that has just been placed could be given up at once.
    /// </summary>
    public float despawnDistance = 15;

    /// <summary>From the baby to the camera while the hero joins it.</summary>
    public float foundBabyZOffset = -18;

    /// <summary>From its mother to the camera while she gets it back.</summary>
    public float foundMotherZOffset = -18;
    /// <summary>
    /// BesideBaby puts the hero about 1.5 from the baby, so this has to stay larger than that or
    /// his arrival would not start the comforting.
    /// </summary>
    public float joinHeroAndBabyWhaleDistance = 3.2f;

    /// <summary>So far the hero has to swim before she is near.</summary>
    public float searchDistance = 16;
    public float heroInRangeOfMotherDistance = 8;
    public float stoppingRadius = 0.5f;

    /// <summary>In degrees, of both views.</summary>
    public Vector3 cameraTargetRotation;
    public BehaviourDescriptor callOutBehaviourDescriptor = Can.Do(Emotions.AttractAttention);
    public BehaviourDescriptor encourageBehaviourDescriptor = Can.Do(Emotions.Encourage);
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor whaleKissBehaviourDescriptor = Can.Happy;

    /// <summary>What whales do all the time.</summary>
    public SimpleBehavioursActivactor simpleWhaleBehavioursActivator = new() { simpleBehaviourDescirptiors = [Can.Do("TreadWater")] };

    /// <summary>What he does when they have found each other: one of these.</summary>
    public List<BehaviourDescriptor> heroCelebrationBehaviourDescriptors = [Can.Cheer, Can.Happy, Can.Laugh];
    public PathTweenToSettingsVo babyWhaleFinalPathSettings = new() { speed = 0.045f, moveSmoothing = 0.9f };

    private ICameraTarget joinToBabyCamera = null!;
    private ICameraTarget joinToMotherCamera = null!;
    private Vector3 lostAt;
    /// <summary>
    /// Grows in OnUpdate through all phases, so it means something only after Search has set it to
    /// zero.
    /// </summary>
    private float distanceTravelled;

    private MonoActor Baby => babyWhaleActor!;

    private MonoActor Mother => motherWhaleActor!;

    /// <summary>
    /// Both whales have to be hidden, so a pair still on view from the last reunion holds back the
    /// next mission. A free place for the baby must exist as well.
    /// </summary>
    public override bool AreMissionStartConditionsMet() =>
        MissionPhase.Value == LostBabyWhalePhase.Inactive && !Baby.SceneObject.ActiveSelf && !Mother.SceneObject.ActiveSelf
        && Hero.Place("hold").Y < Surface && GetWhaleSpawnPos(babyWhaleSpawnGrid!) != null;

    public override void StartMission()
    {
        // The place is asked for anew, so it may be gone since the check; then the baby appears at
        // the centre of the search area. This comes before the phase begins, because the encounter
        // stores the baby's place as lostAt.
        Show(Baby, GetWhaleSpawnPos(babyWhaleSpawnGrid!) ?? searchAreaCenterPoint!.Position);
        simpleWhaleBehavioursActivator.ActivateBehaviours(Baby, true);
        GoOnWith(LostBabyWhalePhase.EncounterBabyWhale);
    }

    protected override string Describe(LostBabyWhalePhase phase) => $"Whale Mission Phase Started: {phase}";

    protected override void OnStart()
    {
        KeepHidden(Baby);
        KeepHidden(Mother);
        foreach (MonoActor whale in (MonoActor[])[Baby, Mother])
        {
            // Each whale has its own stream: a second tap on the same whale replaces the answer
            // still running, and a tap on the other leaves it alone. Taps are dropped while the
            // hero is kept busy.
            whale.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Where(_ => !KeepsHero).Select(_ => Answer(whale))
                .Switch().Subscribe().AddTo(this);
        }

        // The first whale named is the primary one of its view, so the order of the arguments
        // matters: the mother leads in the second view.
        joinToBabyCamera = ViewOf(foundBabyZOffset, Baby);
        joinToMotherCamera = ViewOf(foundMotherZOffset, Mother, Baby);
        base.OnStart();
    }

    /// <summary>Whoever is above the water doesn't get nearer to her.</summary>
    protected override void OnUpdate()
    {
        Vector3 place = Hero.Place();
        // Called above the water too, so that the course keeps up with him; only the adding is
        // left out there.
        float way = course.Follow(place);
        distanceTravelled += place.Y < Surface ? way : 0;
    }

    protected override void Begin(LostBabyWhalePhase phase, CompositeDisposable work)
    {
        switch (phase)
        {
            // Applies only when a mission has left the mother on view. Inactive with a hidden
            // mother matches no case and sets up nothing.
            case LostBabyWhalePhase.Inactive when Mother.SceneObject.ActiveSelf:
                HideWhenUnseen(work);
                break;
            case LostBabyWhalePhase.EncounterBabyWhale:
                lostAt = Baby.Place();
                WhaleCallout(Baby, work);
                WhaleTurnToTarget(Baby, Hero, work);
                WhenSeen(() => !IsWhaleOffScreen(Baby), () => SetOut(LostBabyWhalePhase.JoinBabyAndHero), work);
                // Compared with lostAt and not with the baby's present place. At exactly 15 the
                // mission still goes on; only beyond that are the whales hidden and the mission
                // ended.
                WhenSeen(() => Distance(Hero.Place(), lostAt) > despawnDistance, () =>
                {
                    Hide();
                    End(isSuccess: false);
                }, work);
                break;
            case LostBabyWhalePhase.JoinBabyAndHero:
                Join(work);
                break;
            case LostBabyWhalePhase.SearchForMother:
                Search(work);
                break;
            case LostBabyWhalePhase.JoinMotherAndBaby:
                BringTogether(work);
                break;
            case LostBabyWhalePhase.SuccessfulEnd:
                Show(joinToMotherCamera, work);
                PlayScene(Reunite, () => End(isSuccess: true), work);
                break;
        }
    }

    /// <summary>All of them, and the first whale in any case.</summary>
    private SeaView ViewOf(float zOffset, params MonoActor[] whales) => new(new ClampedAverageBetweenMultiplePositionsCameraTarget(
        ViewPriority, [.. whales.Select(static whale => GetActorPositionStream(whale, "center")), GetActorPositionStream(Hero, "hold")], primaryIndex: 0, maxDistance: 4,
        zOffset, Observable.Return(Rotations.FromEuler(cameraTargetRotation))));

    private void Join(CompositeDisposable work)
    {
        Show(joinToBabyCamera, work);
        // Holds what may run only until the two meet. It also hangs on work, so it ends with the
        // phase if they never do.
        CompositeDisposable waiting = [];
        work.Add(waiting);
        WhaleCallout(Baby, waiting);
        WhaleTurnToTarget(Baby, Hero, waiting);
        SendWhenAsked(BesideBaby, 0.4f, waiting, Hero, Baby);
        WhenSeen(() => Hero.Has(Traits.Idle) && Distance(Hero.Place(), Baby.Place()) < joinHeroAndBabyWhaleDistance, () =>
        {
            // Calling, turning and sending stop before the scene starts, as they would otherwise
            // steer the same two actors during the hug.
            waiting.Dispose();
            PlayScene(Comfort, () => LeadOff(work), work);
        }, waiting);
    }

    /// <summary>
    /// Stays on the hero's side so that he needn't cross the baby: with the hero at X 3 and the
    /// baby at 5, the spot is at 3.5. With equal X he goes to the right.
    /// </summary>
    private Vector3 BesideBaby() => Baby.Place() + new Vector3(Hero.Place().X < Baby.Place().X ? -1.5f : 1.5f, 0.1f, 0);

    private Observable<Unit> Comfort() => Swim(Hero, BesideBaby(), 0.15f).SelectMany(_ => FaceChild(Hero, 0.35f)).SelectMany(_ =>
    {
        // Worked out only after the swim, from where he really stopped: a fifth of the way from
        // baby to hero, but at the baby's depth. With the baby at X 5 and him at 3.5 it is 4.7.
        Vector3 hug = Vector3.Lerp(Baby.Place(), Hero.Place(), 0.2f) with { Z = Baby.Place().Z };
        return Together(
            Can.Do("Comfort").Run<IAimedBehaviour>(Baby).Behaviour!.Activate(hug),
            After.Seconds(0.1f).SelectMany(_ => encourageBehaviourDescriptor.Play(Hero)));
    });

    /// <summary>A first bit of the way. If a finger leads him elsewhere, the baby comes along all the same.</summary>
    private void LeadOff(CompositeDisposable work)
    {
        // Without a hold on the hero there is nothing to lead, so the search begins at once.
        if (TakeHero() is not { } stay)
        {
            GoOnWith(LostBabyWhalePhase.SearchForMother);
            return;
        }

        // Kept for the whole chain, so that after looking back at the baby he turns to the same
        // direction in which he swam.
        Vector3 way = TowardsCenter();
        // Subscribed before the swim is handed over, so that even an immediate end is noticed.
        // However the stay ends, the search follows.
        stay.Ended.Take(1).Subscribe(_ => GoOnWith(LostBabyWhalePhase.SearchForMother)).AddTo(work);
        stay.FreeAfter(Swim(Hero, Hero.Place() + way, stoppingRadius).SelectMany(_ =>
        {
            // The baby turns on its own beside the chain; only the hero's turn is waited for.
            Face(Baby, Hero.Place("hold"), 0.5f).Subscribe(_ => Chirp()).AddTo(work);
            return Face(Hero, Baby.Place(), SecondsToTurn);
        }).SelectMany(_ => encourageBehaviourDescriptor.Play(Hero).WhenEnded()).SelectMany(_ => Face(Hero, Hero.Place() + way, SecondsToTurn)));
    }

    /// <summary>Never steeper than half a right angle.</summary>
    private Vector3 TowardsCenter()
    {
        const float length = 4;
        Vector3 way = (searchAreaCenterPoint!.Position - Hero.Place()) with { Z = 0 };
        float side = way.X < 0 ? -1 : 1;
        // Flat ways keep their direction: (-10, 3) becomes about (-3.8, 1.1). Steep ones become a
        // diagonal: (1, 6) gives about (2.8, 2.8). Right at the centre the sign of Y is zero, and
        // he goes 4 to the right.
        return MathF.Abs(way.Y) < MathF.Abs(way.X) ? way.Normalized() * length : new Vector3(side, MathF.Sign(way.Y), 0).Normalized() * length;
    }

    private void Search(CompositeDisposable work)
    {
        distanceTravelled = 0;
        FollowHero(Baby, 1.4f, stoppingRadius, work);
        Hero.GetTrait(Traits.Idle).While(static () => Every.Seconds(SecondsBetweenPrompts))
            .Subscribe(_ => waveBehaviourDescriptor.Suggest(CastingService, Hero).Subscribe().AddTo(work)).AddTo(work);
        // The order counts, since PutMotherAhead moves her: she may be placed only once the
        // distance is reached. If no cell is free it returns false, and the condition is tried
        // again later.
        WhenSeen(() => distanceTravelled >= searchDistance && PutMotherAhead(), () =>
        {
            WhaleCallout(Mother, work);
            WhaleTurnToTarget(Mother, Baby, work);
            WhenSeen(() => !IsWhaleOffScreen(Mother), () => GoOnWith(LostBabyWhalePhase.JoinMotherAndBaby), work);
            // Until she has been seen she may be moved ahead again, as the hero can turn round and
            // leave her behind.
            Every.Seconds(2).Where(_ => IsMotherLeftBehind()).Subscribe(_ => PutMotherAhead()).AddTo(work);
        }, work);
    }

    private bool IsMotherLeftBehind()
    {
        Vector3 way = Mother.Place() - Baby.Place();
        // With the course along +X, a mother 8 behind the baby counts as left behind; one 5 behind
        // is still near enough, and one far ahead stays where she is.
        return way.Length() > NearMother && Vector3.Dot(way, course.Direction) < 0;
    }

    /// <summary>
    /// Tells whether a place was found. Without one she isn't touched, so a mother already on view
    /// keeps her place.
    /// </summary>
    private bool PutMotherAhead()
    {
        if (GetWhaleSpawnPos(motherWhaleSpawnGrid!) is not { } place)
        {
            return false;
        }

        Show(Mother, place);
        return true;
    }

    private void BringTogether(CompositeDisposable work)
    {
        Show(joinToMotherCamera, work);
        WhaleCallout(Mother, work);
        WhaleTurnToTarget(Mother, Baby, work);
        // Apart from work, so that the baby can stop following while the rest of the phase goes
        // on.
        CompositeDisposable following = [];
        work.Add(following);
        FollowHero(Baby, 1.4f, stoppingRadius, following);
        WhenSeen(() => Distance(Baby.Place(), Mother.Place()) < NearMother, () =>
        {
            // Has to come before the turn, or the hero's movements would go on pulling the baby
            // away from its mother.
            following.Dispose();
            FaceSideways(Baby, Mother.Place("face")).Subscribe().AddTo(work);
        }, work);
        // The looks are frequent, but the throttle lets through one beckoning at most in each
        // SecondsBetweenPrompts.
        Every.Seconds(SecondsBetweenLooks).Where(_ => Hero.Has(Traits.Idle) && Distance(Hero.Place(), Mother.Place()) < heroInRangeOfMotherDistance)
            .ThrottleFirst(SecondsBetweenPrompts).Subscribe(_ => Beckon()).AddTo(work);
        // Nearness alone never finishes the phase; only this leads on to the reunion.
        WhenAsked(() => GoOnWith(LostBabyWhalePhase.SuccessfulEnd), work, Hero, Baby, Mother);
    }

    /// <summary>
    /// Does nothing when the hero can't be taken; a later look tries again.
    /// </summary>
    private void Beckon() =>
        TakeHero()?.FreeAfter(Swim(Hero, GetHeroTargetPosForEndSequence(), 0.25f).SelectMany(_ => Face(Hero, Baby.Place(), SecondsToTurn))
            .SelectMany(_ => encourageBehaviourDescriptor.Play(Hero)));
}
