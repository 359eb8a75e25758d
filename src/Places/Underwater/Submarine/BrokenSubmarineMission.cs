/*
 * Runs the mission in which a submarine loses its propeller and gets it back. Begin is the hub:
 * for each phase it starts timers and watchers, puts them into work, and lets them call GoOnWith
 * when their condition is met. From ReturnPropeller the way leads back to RetrievePropeller if the
 * propeller is dropped, and a finger can go from RetrievePropeller straight to RepairPropeller.
 * Two actors in the picture stand for one propeller, attachedPropeller and propellerActor, and
 * they take turns at being shown. OnStart prepares the camera targets that the phases add and
 * remove.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// The order matters: LosePropeller compares with &gt;= ReturnPropeller to stop turning the
/// propeller. A new phase has to go where that comparison still holds.
/// </summary>
internal enum BrokenSubmarinePhase
{
    Inactive,
    EncounterSubmarine,
    Breakdown,
    RetrievePropeller,
    ReturnPropeller,
    RepairPropeller,
    SuccessfulEnd,
}

/// <summary>
/// The kettle boils over, and its propeller comes off. The hero or a finger brings it back, and two blows with the spanner do the rest.
/// </summary>
internal sealed partial class BrokenSubmarineMission : SeaMission<BrokenSubmarinePhase>
{
    private const int PropellerViewPriority = 200;
    /// <summary>
    /// Above PropellerViewPriority, because the propeller's view is still registered while a finger
    /// drags.
    /// </summary>
    private const int StillViewPriority = 500;

    /// <summary>From there one sees the submarine, what it has lost, and who can help.</summary>
    private const float ViewDistance = -30;

    /// <summary>So far behind the stern the hero stops with the propeller.</summary>
    private const float BringingPlace = 1;

    /// <summary>Units a second.</summary>
    private const float SinkingSpeed = 4;
    private const float SecondsToFaceCamera = 3;

    [Required] public SceneObject? submarine;
    [Required] public SubmarinePatrolController? submarinePatrolController;
    [Required] public SubmarinePropellerController? submarinePropellerController;
    [Required] public SubmarineAnimationController? submarineAnimationController;

    /// <summary>Seen while the propeller is where it belongs.</summary>
    [Required] public SceneObject? attachedPropeller;

    /// <summary>The one that has come off.</summary>
    [Required] public MonoActor? propellerActor;
    [Required] public MonoSnapPeg? propellerSnapPeg;

    /// <summary>In the hero's hand.</summary>
    [Required] public SceneObject? wrench;
    public SceneObject hitParticle = Particles.Impact;
    [Required] public SceneEvent? confettiSceneEvent;
    public Trait? submarineDriverTrait = SeaTraits.SubmarineDriver;
    public BehaviourDescriptor surpriseBehaviourDescriptor = Can.Do(Emotions.Amazed);

    /// <summary>Whoever does it says in his own voice that something is wrong.</summary>
    public BehaviourDescriptor negativeBehaviourDescriptor = Can.Do(Emotions.Disbelieve);
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor holdBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor drawWrenchBehaviourDescriptor = Can.Do(SpaceWork.DrawSpanner);
    public BehaviourDescriptor hideWrenchBehaviourDescriptor = Can.Do(SpaceWork.HideSpanner);
    public BehaviourDescriptor fixWithWrenchBehaviourDescriptor = Can.Do(SpaceWork.Wrench);
    public BehaviourDescriptor hitWithWrenchBehaviourDescriptor = Can.Do(SpaceWork.HitWithSpanner);
    public SimpleBehavioursActivactor propellerSimpleBehavioursActivator = new() { simpleBehaviourDescirptiors = [Can.Do(nameof(SinksSoftly))] };

    /// <summary>The mission begins only while the hero is in one of them.</summary>
    public List<Bounds> heroMustBeInsideToStart = [];
    /// <summary>
    /// Seconds that the submarine has to come into the picture. Only EncounterSubmarine starts this
    /// timer, so later phases have no limit from it.
    /// </summary>
    public float missionTimeoutDuration = 20;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    private IAnchoringComponent body = null!;

    /// <summary>From the encounter to the end.</summary>
    private ICameraTarget submarineView = null!;

    /// <summary>Until the submarine is seen again.</summary>
    private ICameraTarget propellerView = null!;

    private MonoActor Propeller => propellerActor!;

    private SubmarineAnimationController Engine => submarineAnimationController!;

    public override void StartMission() => GoOnWith(BrokenSubmarinePhase.EncounterSubmarine);

    /// <summary>
    /// The hero's "hold" anchor has to be inside at least one of the boxes. With an empty list
    /// Exists gives false, and the mission doesn't start.
    /// </summary>
    public override bool AreMissionStartConditionsMet() =>
        MissionPhase.Value == BrokenSubmarinePhase.Inactive && !submarinePatrolController!.IsFacingDown.Value
        && heroMustBeInsideToStart.Exists(water => water.Contains(Hero.Place("hold")));

    protected override string Describe(BrokenSubmarinePhase phase) => $"Submarine Mission Phase: {phase}";

    /// <summary>
    /// The body and both camera targets are made before base.OnStart, so they are there for
    /// whatever begins after it.
    /// </summary>
    protected override void OnStart()
    {
        body = submarine!.Get<IAnchoringComponent>()!;
        wrench!.SetActive(false);
        // The loose propeller stays out of sight until LosePropeller puts it where the attached
        // one was.
        KeepHidden(Propeller);
        Observable<Quaternion> ahead = Observable.Return(Quaternion.Identity);
        submarineView = new SeaView(new ClampedAverageBetweenTwoPositionsCameraTarget(
            ViewPriority, GetActorPositionStream(submarinePatrolController!, AnchoringComponent.OwnAnchor),
            GetActorPositionStream(Hero, AnchoringComponent.OwnAnchor), maxDistance: 10, ViewDistance, ahead));
        // While Middle has a value, it replaces the propeller's own X for the camera, so swaying
        // doesn't shake the picture. A propeller at X 5.6 with its Middle at 5 counts as 5;
        // without a Middle it counts as 5.6.
        SinksSoftly sinking = Propeller.Get<SinksSoftly>()!;
        Observable<Vector3> fall = GetActorPositionStream(Propeller, AnchoringComponent.OwnAnchor)
            .Select(place => place with { X = sinking.Middle ?? place.X });
        propellerView = new SeaView(new HorizontallyConstrainedClampedAverageBetweenTwoPositionsCameraTarget(
            PropellerViewPriority, fall, GetActorPositionStream(Hero, "hold"), maxYDist: 7, ViewDistance, ahead));
        base.OnStart();
    }

    /// <summary>Whoever has to lay down what he holds doesn't get the hero from here.</summary>
    public override CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        actor == (IActor)Hero && !allowPersistentBehaviours
            ? new CastingResponse(false, actor)
            : base.RequestActor(actor, scenlet, urgencyLevel, allowPersistentBehaviours);

    /// <summary>
    /// Fingers and hands may have the propeller while one sees it. A finger that still holds one that was put away would never let go of
    /// it.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor == (IActor)Propeller
        ? Propeller.SceneObject.ActiveSelf && CastingService.GetActivityTraits(asker) is var its
        && (its.GetTrait(Traits.DragActivity).Value || its.GetTrait(Traits.Hands).Value)
        : base.GivesUp(actor, asker, urgency);

    /// <summary>
    /// Whatever should stop with the phase must be added to work. A watcher left out of it could
    /// still call GoOnWith in a later phase.
    /// </summary>
    protected override void Begin(BrokenSubmarinePhase phase, CompositeDisposable work)
    {
        switch (phase)
        {
            case BrokenSubmarinePhase.EncounterSubmarine:
                WhenSeen(IsSubmarineOnScreen, () =>
                {
                    Director.AddNewCameraTarget(submarineView);
                    SetOut(BrokenSubmarinePhase.Breakdown);
                }, work);
                // Starts along with the watcher above: either the submarine is seen in time, or
                // the mission ends without success.
                After.Seconds(missionTimeoutDuration).Subscribe(_ => End(isSuccess: false)).AddTo(work);
                break;
            case BrokenSubmarinePhase.Breakdown:
                BreakDown(work);
                break;
            case BrokenSubmarinePhase.RetrievePropeller:
                // This phase can come again after ReturnPropeller, with the view still registered.
                // Removing it first keeps it from being added twice.
                LookAwayFromPropeller();
                Director.AddNewCameraTarget(propellerView);
                KeepHeroInPicture(work);
                HoldStillWhileDragged(work);
                // Sinks now, and again whenever the propeller becomes idle, for instance after a
                // finger has let go of it.
                LetSink(work);
                Propeller.GetTrait(Traits.Idle).Where(static isIdle => isIdle).Subscribe(_ => LetSink(work)).AddTo(work);
                // Switch drops the driver's running reaction when the next click comes, so clicks
                // don't pile up.
                submarine!.Get<ITouchInputComponent>()!.OnPointerClick.Select(_ => DriverNegativeReactionStream()).Switch()
                    .Subscribe().AddTo(work);
                Func<bool> isSentForIt = SendWhenAsked(() => Propeller.Place(), 0.8f, work, Hero, Propeller);
                // The order of the conditions matters: TakeUpPropeller takes the hero and acts, so
                // it comes last, once he was sent and his hand is within 1.6 units.
                WhenSeen(() => isSentForIt() && Distance(Hero.Place("hold"), Propeller.Place()) < 1.6f && TakeUpPropeller(),
                    () => GoOnWith(BrokenSubmarinePhase.ReturnPropeller), work);
                // This way leaves out ReturnPropeller, since the finger itself brings the
                // propeller to the stern.
                TakeFromFinger(work);
                break;
            case BrokenSubmarinePhase.ReturnPropeller:
                // The propeller's view stays until the submarine is in the picture, so the camera
                // follows the way back to it.
                WhenSeen(IsSubmarineOnScreen, LookAwayFromPropeller, work);
                HoldStillWhileDragged(work);
                Func<bool> isSentBack = SendWhenAsked(() => GetPropellerInteractionPosition(BringingPlace), 0.5f, work,
                    Hero, Propeller, submarinePatrolController!);
                // Being near isn't enough: he must have been sent and must still hold the
                // propeller. The 1.5 units are measured from a place that is itself one unit
                // behind the stern.
                WhenSeen(() => isSentBack() && Hero.Holds(Propeller)
                    && Distance(Hero.Place(), GetPropellerInteractionPosition(BringingPlace)) < 1.5f,
                    () => GoOnWith(BrokenSubmarinePhase.RepairPropeller), work);
                // Idle means that neither hand nor finger has it any more, so the search begins
                // again.
                WhenSeen(() => Propeller.Has(Traits.Idle), () => GoOnWith(BrokenSubmarinePhase.RetrievePropeller), work);
                TakeFromFinger(work);
                break;
            case BrokenSubmarinePhase.RepairPropeller:
                Repair(work);
                break;
            case BrokenSubmarinePhase.SuccessfulEnd:
                Celebrate(work);
                break;
        }
    }

    private bool IsSubmarineOnScreen() => Corners.AreSeen(body, MainCamera);

    /// <summary>
    /// Also called when the view isn't registered, as on the first way into RetrievePropeller. The
    /// callers rely on that being harmless.
    /// </summary>
    private void LookAwayFromPropeller() => Director.RemoveCameraTarget(propellerView);

    /// <summary>Whoever was left at the upper edge comes down half of the way to the propeller.</summary>
    private void KeepHeroInPicture(CompositeDisposable work) => Every.Seconds(SecondsBetweenLooks)
        .Where(_ => Hero.Has(Traits.Idle) && !IsSeen(Hero.Place("drag") + new Vector3(0, 0.25f, 0))).Subscribe(_ =>
        {
            // Null if the hero can't be had just now. The next look tries again.
            if (TakeHero() is { } stay)
            {
                // If the phase ends while he is still swimming, this frees him.
                work.Add(Disposable.Create(stay.Free));
                // With the propeller at Y 2 and the hero at Y 8, he swims to Y 5.
                stay.FreeAfter(SwimAndRise(Vector3.Lerp(Propeller.Place(AnchoringComponent.OwnAnchor),
                    Hero.Place(AnchoringComponent.OwnAnchor), 0.5f), 0.5f));
            }
        }).AddTo(work);

    /// <summary>Three times, and worse each time.</summary>
    private void BreakDown(CompositeDisposable work)
    {
        // One chain, so each jolt waits for the one before: stop the propeller, jolt, 0.4 seconds,
        // jolt, 0.25 seconds, break apart, and 0.15 seconds later the propeller is off. Take(1)
        // lets each animation pass on a single value; more would run the rest of the chain again.
        After.Seconds(1).Do(_ =>
            {
                submarinePropellerController!.StopPropeller();
                Startle();
            })
            .SelectMany(_ => Engine.BreakdownAnimation().Take(1)).SelectMany(static _ => After.Seconds(0.4f)).Do(_ => Startle())
            .SelectMany(_ => Engine.BreakdownAnimation().Take(1)).SelectMany(static _ => After.Seconds(0.25f)).Do(_ =>
            {
                Startle();
                BreakApart();
            })
            .SelectMany(static _ => After.Seconds(0.15f)).Subscribe(_ => LosePropeller(work)).AddTo(work);
    }

    /// <summary>
    /// Nobody waits for this. The propeller comes off after 0.15 seconds and the turn follows only
    /// after 0.7, perhaps in the next phase, so both subscriptions hang on the component and not on
    /// work.
    /// </summary>
    private void BreakApart()
    {
        Engine.BigBreakdownAnimation().Take(1).Subscribe().AddTo(this);
        After.Seconds(0.7f).Subscribe(_ =>
        {
            submarinePatrolController!.StopPatrol();
            Engine.SetImmobilized(true);

            // From the side one sees what is missing.
            Transform boat = submarine!.Transform;
            // Turns to the nearer side: a Forward of (-0.6, 0, 0.8) becomes straight left. With X
            // exactly 0 it turns right.
            boat.RotateTo(Rotations.Look(boat.Forward.X < 0 ? -Vector3.UnitX : Vector3.UnitX), 0.8f).Ease(Ease.InOutSine);
        }).AddTo(this);
    }

    private void LosePropeller(CompositeDisposable work)
    {
        Audio.TriggerCustomEvent("play_action_sequence_music", Transform);
        // Measured while the attached propeller is still shown, since the next line hides it.
        Vector3 seen = MiddleOf(attachedPropeller!);
        attachedPropeller!.SetActive(false);
        Propeller.SceneObject.SetActive(true);
        IAnchoringComponent loose = Propeller.GetActorComponent<IAnchoringComponent>()!;
        // The turn comes before the place, because turning can shift the middle that the next line
        // measures.
        loose.SetRotation(attachedPropeller.Transform.Rotation);
        // Moves the loose one by the distance between the two middles, so the swap doesn't jump
        // even if their anchors differ. With its anchor at X 0, its middle at 0.2 and the old
        // middle at 5, the anchor goes to 4.8.
        loose.SetPosition(Propeller.Place(AnchoringComponent.OwnAnchor) + seen - MiddleOf(Propeller.SceneObject), AnchoringComponent.OwnAnchor);

        // Until somebody takes it.
        loose.RotateToTarget(Rotations.Look(MainCamera.Transform.Position - Propeller.Place(AnchoringComponent.OwnAnchor)),
            SecondsToFaceCamera, Ease.InOutSine)
            .Until(CastingService.WhenOwnershipLost(Propeller, this))
            .Until(MissionPhase.Where(static phase => phase >= BrokenSubmarinePhase.ReturnPropeller)).Subscribe().AddTo(this);
        // Falls one unit and comes to depth 0, where the hero swims. From depth 0 that takes a
        // quarter of a second at 4 units a second, far less than the turn above, which therefore
        // isn't in work.
        loose.MoveAnchorTo((Propeller.Place(AnchoringComponent.OwnAnchor) - Vector3.UnitY) with { Z = 0 }, SinkingSpeed, Ease.Linear,
            speedBased: true, AnchoringComponent.OwnAnchor, PathType.Linear, lookAhead: false)
            .WhenEnded().Subscribe(_ => GoOnWith(BrokenSubmarinePhase.RetrievePropeller)).AddTo(work);
    }

    /// <summary>
    /// The centre of the first renderer found, in world space. The propeller must have one on it or
    /// below it.
    /// </summary>
    private static Vector3 MiddleOf(SceneObject propeller) => propeller.GetInChildren<Renderer>()!.Bounds.Center;

    /// <summary>As long as nobody has it.</summary>
    private void LetSink(CompositeDisposable work)
    {
        // Three cases: the mission already has the propeller and begins a stay, or it is idle and
        // gets borrowed, or somebody else has it and nothing happens.
        if ((Has(Propeller) ? CastingService.BeginStay(Propeller, this) : Propeller.Has(Traits.Idle)
            ? Borrow(Propeller, UrgencyLevel.High) : null) is { } stay)
        {
            stay.Mark(Traits.Waiting);
            stay.Activate(propellerSimpleBehavioursActivator);
            // The end of the phase also ends the stay, and with it the mission's hold on the
            // propeller.
            work.Add(stay);
            Audio.PlaySoundGroup("sfx_Zbv_vuw_submarine_propeller_sinks", Propeller.Place());
        }
    }

    /// <summary>The picture would run away from the finger.</summary>
    private void HoldStillWhileDragged(CompositeDisposable work)
    {
        // Holds the still view for as long as the drag lasts. Since it is in work, a phase that
        // ends in the middle of a drag also takes the view away.
        SerialDisposable still = new();
        work.Add(still);
        Propeller.GetTrait(Traits.Dragged).Subscribe(isDragged =>
        {
            // Emptied at each change, so the old view is gone before a new one is made, and
            // letting go only removes.
            still.Disposable = null;
            if (isDragged)
            {
                // Takes the camera's place at this moment and doesn't follow it later.
                StaticCameraTarget view = new(Quaternion.Identity, MainCamera.Transform.Position, StillViewPriority);
                Director.AddNewCameraTarget(view);
                still.Disposable = Disposable.Create(() => Director.RemoveCameraTarget(view));
            }
        }).AddTo(work);
    }

    /// <summary>
    /// True only if the hero really has the propeller in his hand, which is what moves the mission
    /// on to ReturnPropeller.
    /// </summary>
    private bool TakeUpPropeller()
    {
        // The drag is checked first, so the hero isn't taken away from something else for a
        // propeller that a finger holds.
        if (Propeller.Has(Traits.Dragged) || TakeHero() is not { } stay)
        {
            return false;
        }

        bool holds = LetHold(Hero, Propeller, "hold", holdBehaviourDescriptor.Run<IHoldActorBehaviour>(Hero).Behaviour);
        // He turns to the child and is freed even if the grip failed. Otherwise he would stay
        // taken.
        stay.FreeAfter(FaceChild(Hero, 0.4f));
        if (holds)
        {
            // Now a finger can pull it out of the hand, as everything else.
            Hero.GetActorComponent<INewInventoryComponent>()!.ReleaseToInventoryActivity(Propeller);
            Audio.PlaySoundGroup("sfx_Zbv_vuw_flippers_found_flourish", Propeller.Place());
        }

        return holds;
    }

    /// <summary>
    /// Take(1) comes after the casting check, so an attempt in which the mission doesn't get the
    /// propeller doesn't use up the only one.
    /// </summary>
    private void TakeFromFinger(CompositeDisposable work) => Propeller.PegsMeant([propellerSnapPeg!], Snapping.InPassing,
        Traits.Dragged, MainCamera, zPlane)
        .Where(_ => IsOwnedOrCastingSuccessful(Propeller)).Take(1).Subscribe(_ => GoOnWith(BrokenSubmarinePhase.RepairPropeller)).AddTo(work);

    /// <summary>Beside the stern, on the side where the propeller is.</summary>
    private Vector3 GetPropellerInteractionPosition(float distance)
    {
        float side = body.GetDirectionForward("propeller").X < 0 ? -1 : 1;
        // Lowers him by the height of his hand above his own place, so that the hand and not the
        // feet meets the propeller. With the propeller at (5, 3), the hand 1.2 higher than his
        // place, the side -1 and a distance of 1, he goes to (4, 1.8, 0).
        float waist = MathF.Abs(Hero.Place("hold").Y - Hero.Place().Y);
        return (body.GetPosition("propeller") + new Vector3(side * distance, -waist, 0)) with { Z = 0 };
    }

    /// <summary>
    /// Hero and driver start side by side, and the breakdown doesn't wait for either.
    /// </summary>
    private void Startle()
    {
        surpriseBehaviourDescriptor.Suggest(CastingService, Hero).Subscribe().AddTo(this);
        DriverSuggestedBehaviourStream(surpriseBehaviourDescriptor).Subscribe().AddTo(this);
    }

    /// <summary>None while a finger has taken whoever sat there.</summary>
    private IActor? GetSubmarineDriver() => CastingService.AllActors.FirstOrDefault(actor => actor.Has(submarineDriverTrait));

    /// <summary>
    /// Without a driver this still gives one value, so chains that wait for his reaction, such as
    /// TryToStart, go on. An empty stream would stop them there.
    /// </summary>
    private Observable<Unit> DriverSuggestedBehaviourStream(BehaviourDescriptor reaction) =>
        GetSubmarineDriver() is { } driver ? reaction.Suggest(CastingService, driver) : Observable.Return(Unit.Default);

    private Observable<Unit> DriverNegativeReactionStream() => DriverSuggestedBehaviourStream(negativeBehaviourDescriptor);
}
