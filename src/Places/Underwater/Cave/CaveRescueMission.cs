using System.Runtime.CompilerServices;
using Bravonauts.Cameras;
using Bravonauts.Darkness;
using Bravonauts.Sounds;
using Quillory.DebugWindow;
using R3;

namespace Bravonauts.Places.Underwater;

internal enum CaveRescuePhase
{
    Inactive,
    SearchForFlippers,
    FindFlippers,
    SearchForDiver,
    EncounterDiver,
    DiverFollowsVoltan,
    ExitCavePhase,
    SuccessfulEnd,
}

/// <summary>A diver sits in a dark cave without flippers. The hero finds them, brings them to him and leads him out.</summary>
internal sealed class CaveRescueMission : SeaMission<CaveRescuePhase>
{
    /// <summary>Behind the hero, on the diver's side.</summary>
    private const float Behind = 2;

    public List<Cave> caves = [];
    public List<MonoActor> lostDiverOptions = [];
    [Required] public MonoActor? flippers;
    [Required] public CallForHelp? call;
    [Required] public SceneEvent? confettiSceneEvent;

    /// <summary>From the flippers to the way out.</summary>
    public SceneEvent caveRescueSceneEvent = new() { Name = "Cave rescue" };
    [Required] public Caves? places;
    public SceneObject bubbleBurst = Particles.Bubbles;
    public SoundId findFlippersSound = SoundIds.Surprised;
    public SoundId uhOh = SoundIds.UhOh;
    public Trait? pickUpAnimationTrait = SeaTraits.PickingUp;
    public BehaviourDescriptor lookAtBehaviourDescriptor = Can.Do("LookAt");
    public BehaviourDescriptor holdingBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor encourageBehaviourDescriptor = Can.Do(Emotions.Encourage);
    public BehaviourDescriptor waveBehaviourDescriptor = Can.Wave;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public SimpleBehavioursActivactor simpleDiverBehavioursActivator = new() { simpleBehaviourDescirptiors = [Can.Do("TreadWater")] };
    public float pickUpFlippersDistance = 1.5f;
    public float interactWithDiverDistance = 2.4f;

    /// <summary>To where he follows. Stopping any earlier he would stay as askew as he swims.</summary>
    public float followHeroDistance = 0.02f;

    public float exitDistanceThreshold = 4;
    public float despawnDistance = 70;

    /// <summary>Each time that the hero goes farther than this, the diver waves.</summary>
    public float goodbyeDiverDistance = 5;

    /// <summary>There nobody sees him go.</summary>
    public float missionCompleteDespawnDistance = 12;

    /// <summary>From whom it is about to the camera.</summary>
    public float zOffset = -18;

    /// <summary>In degrees.</summary>
    public Vector3 cameraTargetRotation;

    /// <summary>Whether a finger may carry them to him.</summary>
    public bool allowFlippersCasting;

    private readonly Subject<IActor> lostActor = new();
    private Cave cave = null!;

    /// <summary>The one out of which the diver has found.</summary>
    private Cave exitCave = null!;
    private MonoActor diver = null!;

    /// <summary>Whoever was given to somebody else.</summary>
    public Observable<IActor> LostActorStream => lostActor;

    private MonoActor Flippers => flippers!;

    private Vector3 DiverPlace => diver.Place();

    /// <summary>The nearest cave, unless one would see the flippers appear there, or the hero is in one himself.</summary>
    public override bool AreMissionStartConditionsMet()
    {
        // Others ask all the time. The cave of a rescue that goes on stays as it is.
        if (MissionPhase.Value != CaveRescuePhase.Inactive)
        {
            return false;
        }

        Vector3 place = Hero.Place(AnchoringComponent.OwnAnchor);
        cave = caves.MinBy(one => Vector3.Distance(one.entranceOuter!.Position, place))!;
        return !IsSeen(cave.flipperPosition!.Position) && !places!.HasHero;
    }

    public override CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours)
    {
        CastingResponse answer = base.RequestActor(actor, scenlet, urgencyLevel, allowPersistentBehaviours);
        if (answer.Result)
        {
            lostActor.OnNext(actor);
        }

        return answer;
    }

    public override void StartMission()
    {
        diver = Rng.Pick(lostDiverOptions);
        Put(diver, cave.lostDiverPosition!);
        diver.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
        diver.Get<WornFlippers>()!.Show(false);
        simpleDiverBehavioursActivator.ActivateBehaviours(diver, true);
        Put(Flippers, cave.flipperPosition!);
        GoOnWith(CaveRescuePhase.SearchForFlippers);
    }

    /// <summary>For people who look into a running scene: asks whoever has the hero to let him look at the flippers.</summary>
    [ShowInDebugWindow]
    public void Activate() => AskToLook(activate: true);

    /// <summary>And to let him look where he likes.</summary>
    [ShowInDebugWindow]
    public void Stop() => AskToLook(activate: false);

    protected override void OnStart()
    {
        lostDiverOptions.ForEach(KeepHidden);
        KeepHidden(Flippers);
        base.OnStart();
    }

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor == (IActor)Flippers
        ? allowFlippersCasting && CastingService.GetActivityTraits(asker).GetTrait(Traits.DragActivity).Value
        : base.GivesUp(actor, asker, urgency);

    protected override string Describe(CaveRescuePhase phase) => $"Cave Mission Phase Started: {phase}";

    protected override void Begin(CaveRescuePhase phase, CompositeDisposable work)
    {
        switch (phase)
        {
            case CaveRescuePhase.SearchForFlippers:
                // The others come again only after this one, and who plays far from the reef would never hear of it.
                Call(work);
                WhenSeen(() => IsSeen(Flippers.Place()), () => SetOut(CaveRescuePhase.FindFlippers), work);
                WhenSeen(IsOffTrack, () => Vanish(isSuccess: false), work);
                break;
            case CaveRescuePhase.FindFlippers:
                ShowFlippers(work);
                break;
            case CaveRescuePhase.SearchForDiver:
                ShowWhile(IsBeforeCave, () => ViewOf(cave.entranceInner!), work);
                Prompt(() => Say(diver, uhOh), work);
                WhenSeen(() => IsSeen(DiverPlace), () => Greet(() => GoOnWith(CaveRescuePhase.EncounterDiver), work), work);
                break;
            case CaveRescuePhase.EncounterDiver:
                Say(diver, uhOh);
                Show(ViewOf(diver), work);
                Approach(work);
                break;
            case CaveRescuePhase.DiverFollowsVoltan:
                FollowHero(diver, Behind, followHeroDistance, work);

                // Once at an exit is enough: a finger leads them fast, and may let go of him farther out.
                WhenSeen(HasFoundOut,
                    () => WhenSeen(() => !Hero.Has(Traits.Dragged), () => GoOnWith(CaveRescuePhase.ExitCavePhase), work), work);
                break;
            case CaveRescuePhase.ExitCavePhase:
                Audio.TriggerCustomEvent("play_diver_mission_success_music", Transform);
                SceneEvents.OneShot(confettiSceneEvent!);
                SceneEvents.EndEvent(caveRescueSceneEvent);
                TellLight();
                Show(ViewOf(diver), work);
                PlayScene(Celebrate, () => GoOnWith(CaveRescuePhase.SuccessfulEnd), work);
                break;
            case CaveRescuePhase.SuccessfulEnd:
                SayGoodbye(work);
                WhenSeen(() => Distance(Hero.Place(), DiverPlace) > missionCompleteDespawnDistance, () => Vanish(isSuccess: true), work);
                break;
        }
    }

    private void Call(CompositeDisposable work)
    {
        call!.Float(Flippers.Place());
        Prompt(() => call.Float(Flippers.Place()), work);
        SendWhenAsked(() => Flippers.Place(), pickUpFlippersDistance * 0.6f, work, call);
        work.Add(Disposable.Create(call.Pop));
    }

    private void ShowFlippers(CompositeDisposable work)
    {
        Say(Hero, findFlippersSound);
        After.Seconds(2).Subscribe(_ =>
        {
            Audio.TriggerCustomEvent("play_action_sequence_music", Transform);
            SceneEvents.StartEvent(caveRescueSceneEvent);
        }).AddTo(this);
        Every.Frame.Subscribe(_ => Flippers.Transform.LocalRotation *= Rotations.FromEuler(18 * Time.Delta, 15 * Time.Delta, 0)).AddTo(work);
        Show(ViewOf(Flippers), work);
        SendWhenAsked(() => Flippers.Place(), pickUpFlippersDistance * 0.6f, work, Hero, Flippers);
        Prompt(() =>
        {
            Flippers.Transform.PunchPosition((Transform.Position + Vector3.UnitY) * 0.15f, 0.33f).Ease(Ease.InOutBounce);
            Audio.PlayPrompt(Flippers.Transform);
        }, work);
        WhenSeen(() => Distance(Hero.Place(), Flippers.Place()) < pickUpFlippersDistance && PickUpFlippers(),
            () => GoOnWith(CaveRescuePhase.SearchForDiver), work);
    }

    private void AskToLook(bool activate, [CallerMemberName] string order = "")
    {
        Log.Info($"<color=orange><b>>>> Cave mission send: {order}</b></color>");
        if (lookAtBehaviourDescriptor.Run<ILookAtTargetBehaviour>(Hero).Behaviour is { } look)
        {
            Hero.SuggestBehaviour(CastingService, look, activate, new ObservableValue<Vector3>(Flippers.Place()));
        }
    }

    /// <summary>Far from the flippers, or in a cave without having seen them: there he would find a diver whom he can't help.</summary>
    private bool IsOffTrack() => Distance(Hero.Place(), Flippers.Place()) > despawnDistance || (places!.HasHero && !IsSeen(Flippers.Place()));

    private static void Put(MonoActor actor, Transform place)
    {
        actor.SceneObject.SetActive(true);
        actor.Transform.SetPositionAndRotation(place.Position, Rotations.FromEuler(0, 180, 0));
    }

    private void ShowWhile(Func<bool> isSo, Func<SeaView> makeView, CompositeDisposable work)
    {
        SerialDisposable shown = new();
        work.Add(shown);
        Every.Seconds(SecondsBetweenLooks, first: 0).Select(_ => isSo()).DistinctUntilChanged().Subscribe(isShown =>
        {
            CompositeDisposable part = [];
            shown.Disposable = part;
            if (isShown)
            {
                Show(makeView(), part);
            }
        }).AddTo(work);
    }

    /// <summary>Never farther from it than now.</summary>
    private SeaView ViewOf(Component goal) => new(new ClampedAverageBetweenTwoPositionsCameraTarget(
        ViewPriority,
        GetActorPositionStream(goal, "base"),
        GetActorPositionStream(Hero, "hold"),
        Vector3.Distance(goal.Get<IAnchoringComponent>()!.GetPosition("base"), Hero.Place("hold")) / 2,
        zOffset,
        Observable.Return(Rotations.FromEuler(cameraTargetRotation))));

    /// <summary>There the picture leans towards the cave's mouth.</summary>
    private bool IsBeforeCave() =>
        Vector3.Distance(Hero.Place(), cave.entranceInner!.Position) >= Vector3.Distance(Hero.Place(), cave.entranceOuter!.Position);

    /// <summary>Whatever shines in the dark hears once more what the light is like.</summary>
    private void TellLight()
    {
        DarknessController night = places!.night!;
        SceneEvents.OneShot((SceneEvents.IsOn(night.isDarkActiveSceneEvent) ? night.onDarkenSceneEvent : night.onLightenSceneEvent)!);
    }

    private bool PickUpFlippers()
    {
        if (!IsOwnedOrCastingSuccessful(Flippers) || TakeHero() is not { } stay)
        {
            return false;
        }

        bool holds = LetHold(Hero, Flippers, "hold", holdingBehaviourDescriptor.Run<IHoldActorBehaviour>(Hero).Behaviour);
        stay.FreeAfter(FaceChild(Hero, 0.4f));
        if (holds)
        {
            Hero.AddTrait(pickUpAnimationTrait!);
            bubbleBurst.Spawn(Flippers.Place(), Quaternion.Identity);
            Audio.PlaySoundGroup("sfx_Zbv_vuw_flippers_found_flourish", Flippers.Place());
        }

        return holds;
    }

    /// <summary>They wave to each other, the hero once he is there. Then the way is free for good.</summary>
    private void Greet(Action then, CompositeDisposable work)
    {
        Observable<Unit> isThere = Has(Hero)
            ? CastingService.WhenOwnershipLost(Hero, this).Take(1).AsUnitObservable() : Observable.Return(Unit.Default);
        Together(isThere.SelectMany(_ => waveBehaviourDescriptor.Suggest(CastingService, Hero)), waveBehaviourDescriptor.Play(diver))
            .Subscribe(_ =>
            {
                then();
                cave.outOfBoundsBarriers.ForEach(static weeds => weeds.DrawBack());
            }).AddTo(work);
    }

    private void Approach(CompositeDisposable work)
    {
        CompositeDisposable waiting = [];
        work.Add(waiting);
        SendWhenAsked(() => DiverPlace, interactWithDiverDistance * 0.6f, waiting, Hero, Flippers, diver);
        Prompt(() => waveBehaviourDescriptor.Play(diver).Subscribe().AddTo(work), waiting);
        WhenSeen(() => Distance(Hero.Place(), DiverPlace) < interactWithDiverDistance && !Hero.Has(Traits.Dragged), () =>
        {
            waiting.Dispose();
            HandOverFlippers();
            LetHero(Encourage).Subscribe(_ => GoOnWith(CaveRescuePhase.DiverFollowsVoltan)).AddTo(work);
        }, waiting);
    }

    private void HandOverFlippers()
    {
        holdingBehaviourDescriptor.Run<IHoldActorBehaviour>(Hero).Behaviour?.Stop();
        Hero.RemoveTrait(pickUpAnimationTrait!);
        PutAway(Flippers);
        diver.Get<WornFlippers>()!.Show(true);
        bubbleBurst.Spawn(DiverPlace, Quaternion.Identity);
        Audio.PlaySoundGroup("sfx_Zbv_vuw_flippers_found_flourish", DiverPlace);
    }

    private Observable<Unit> Encourage() => Swim(Hero, cave.encouragementPosition!.Position, 0.25f)
        .SelectMany(_ =>
        {
            Face(Hero, DiverPlace, 1).Subscribe().AddTo(this);
            return Face(diver, Hero.Place(), 0.66f);
        })
        .SelectMany(_ => encourageBehaviourDescriptor.Play(Hero).WhenEnded())
        .SelectMany(_ => Face(Hero, DiverPlace, 1.5f));

    /// <summary>At an exit, or over the roof: up there he would follow the hero for good.</summary>
    private bool HasFoundOut()
    {
        exitCave = caves.MinBy(one => Distance(one.exit!.Position, DiverPlace))!;
        return Distance(exitCave.exit!.Position, DiverPlace) < exitDistanceThreshold || !places!.IsInside(DiverPlace);
    }

    private void SayGoodbye(CompositeDisposable work) => Every.Seconds(SecondsBetweenLooks, first: 0)
        .Select(_ => Distance(Hero.Place(), DiverPlace) > goodbyeDiverDistance).DistinctUntilChanged().Where(static isFar => isFar)
        .Select(_ => FaceChild(diver, 0.33f).SelectMany(_ => waveBehaviourDescriptor.Play(diver))).Switch().Subscribe().AddTo(work);

    private Observable<Unit> Celebrate()
    {
        Vector3 meeting = exitCave.exit!.Position;
        float side = MathF.Sign(Hero.Place().X - DiverPlace.X) is var sign && sign == 0 ? 1 : sign;
        return Together(
            Swim(Hero, meeting + new Vector3(side, 0, 0), 0.3f).SelectMany(_ => FaceChild(Hero, 1))
                .SelectMany(_ => celebrateBehaviourDescriptor.Play(Hero)),
            Swim(diver, meeting - new Vector3(side, 0, 0), 0.3f).SelectMany(_ => FaceChild(diver, 0.33f))
                .SelectMany(_ => celebrateBehaviourDescriptor.Play(diver)));
    }

    private void Vanish(bool isSuccess)
    {
        simpleDiverBehavioursActivator.ActivateBehaviours(diver, false);
        diver.SceneObject.SetActive(false);
        Flippers.SceneObject.SetActive(false);
        End(isSuccess);
    }
}
