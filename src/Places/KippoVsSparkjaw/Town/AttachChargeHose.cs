using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The stand in which the charge hose hangs. A tap sends a hero for the hose, and another one sends it with the hose to the car.
/// The child can also pull the hose out and plug it in itself. At any moment the hose has one owner: this stand, a hand, the
/// finger, nobody, or the car; and whoever takes it frees the peg on which it hung.
/// </summary>
public sealed class AttachChargeHose : Activity, IOfferableActivity
{
    private const float StoppingDistance = 1;

    [Required] public CarChargingActivity? carChargingActivity;
    [Required] public MonoActor? hoseActor;

    /// <summary>Carries the <see cref="IActorFilter"/> that says whether a hero who is tapped fetches the hose.</summary>
    [Required] public SceneObject? hoseFilterObject;

    /// <summary>Carries the <see cref="ITouchInputComponent"/> of the stand.</summary>
    [Required] public SceneObject? hoseStandTapCollider;
    [Required] public Transform? hoseStandTransform;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who fetch the hose.</summary>
    [Required] public SceneObject? actorFilterObject;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor holdBehaviour = Can.HoldRight;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;

    /// <summary>Carries the <see cref="IActorSource"/> of a hose that has to go home.</summary>
    [Required] public SceneObject? chargingHoseSourceObject;
    [Required] public MonoSnapPeg? chargingHosePeg;
    public Trait draggedTrait = Traits.Dragged;
    public Trait fallingTrait = Traits.Falling;

    /// <summary>Whatever is in a hand has it.</summary>
    public Trait heldTrait = Traits.Pegged;

    /// <summary>The child has tapped the car.</summary>
    [Required] public SceneEvent? carTapSceneEvent;

    /// <summary>A hero who carries the hose out of it while nobody sees the stand loses it.</summary>
    [Required] public Collider? activityBounds;

    /// <summary>Seen while the hose is on its way.</summary>
    public SceneObject? electricBallEffect;
    [Required] public Renderer? chargeStandRenderer;

    private readonly ObservableValue<bool> isOnItsWay = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    private IActorFilter actorFilter = null!;

    private IActor Hose => hoseActor!;

    private bool IsInStand => chargingHosePeg!.PeggedActors.Value == Hose;

    private bool IsWanted => carChargingActivity!.ReadyToCharge.Value && !carChargingActivity.Charging.Value;

    /// <summary>Takes the hose back.</summary>
    public bool Offer(IActor actor) => actor == Hose && Borrow(actor) is { } stay && Hang(stay);

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !CastingService.GetActivityTraits(asker).Has(fallingTrait);

    protected override void OnStart()
    {
        actorFilter = actorFilterObject!.Get<IActorFilter>()!;
        Hang(TakeIn(Hose));
        isOnItsWay.Subscribe(isIt => electricBallEffect?.SetActive(isIt)).AddTo(this);
        chargingHosePeg!.PeggedActors.Skip(1).Where(static hung => hung != null).Subscribe(_ => Play("sfx_Zbv_ui_MainMenu_button")).AddTo(this);

        ITouchInputComponent hoseTouch = Hose.GetActorComponent<ITouchInputComponent>()!;
        hoseStandTapCollider!.Get<ITouchInputComponent>()!.OnPointerClick.Merge(hoseTouch.OnPointerClick).Where(_ => IsInStand)
            .Subscribe(_ => SendSomebody()).AddTo(this);

        CastingService.ActorsStream().SelectMany(Taps).Where(actor => !Has(actor)).Subscribe(Send).AddTo(this);
        sceneEventsController.When(carTapSceneEvent).Where(_ => IsWanted).Subscribe(_ => AnswerCar()).AddTo(this);

        Hose.PegsMeant([chargingHosePeg, .. carChargingActivity!.cars.Select(static car => car.ChargingPort)], Snapping.WhenLetGo,
            draggedTrait, mainCamera, zPlane, "hold")
            .Subscribe(peg => _ = peg == chargingHosePeg ? Offer(Hose) : carChargingActivity.Offer(Hose))
            .AddTo(this);
        chargingHoseSourceObject!.Get<IActorSource>()!.Actors.Subscribe(hose => Offer(hose)).AddTo(this);
    }

    protected override void OnLateUpdate()
    {
        bool isHeld = Hose.Has(heldTrait);
        isOnItsWay.Value = isHeld || Hose.Has(draggedTrait);
        if (isHeld && !chargeStandRenderer!.IsSeen && !activityBounds!.Bounds.Contains(Hose.Place(AnchoringComponent.OwnAnchor))
            && Borrow(Hose, UrgencyLevel.High) is { } stay)
        {
            Hang(stay);
        }
    }

    private static Observable<IActor> Taps(IActor hero) =>
        hero.GetActorComponent<ITouchInputComponent>()?.OnPointerClick.Select(_ => hero).Until(hero.OnDestroyed) ?? Observable.Empty<IActor>();

    /// <summary>On its peg until somebody else has it.</summary>
    private bool Hang(Stay stay)
    {
        stay.Undo(chargingHosePeg!.UnpegActor);
        return chargingHosePeg.PegActor(stay.Actor, "base", matchRotation: true);
    }

    private IHoldActorBehaviour? HoldOf(IActor hero) => holdBehaviour.Run<IHoldActorBehaviour>(hero).Behaviour;

    private IActor? Carrier => CastingService.AllActors.FirstOrDefault(IsCarrier);

    /// <summary>The hero who has the hose brings it to the car; others fetch it first.</summary>
    private void Send(IActor tapped)
    {
        if (IsCarrier(tapped))
        {
            BringToCar(tapped);
        }
        else if (IsInStand && actorFilter.IsAllowed(tapped) && activityBounds!.Bounds.Contains(tapped.Place(AnchoringComponent.OwnAnchor))
            && hoseFilterObject!.Get<IActorFilter>()!.IsAllowed(Hose))
        {
            FetchChargingHose(tapped);
        }
    }

    private bool IsCarrier(IActor who) => actorFilter.IsAllowed(who) && who.Holds(Hose);

    /// <summary>The nearest who can be had.</summary>
    private void SendSomebody() => CastingService.AllActors
        .Where(hero => actorFilter.IsAllowed(hero) && !Has(hero) && hero.IsSeenBy(mainCamera))
        .OrderBy(hero => Vector3.DistanceSquared(hero.Place(), hoseStandTransform!.Position))
        .Any(FetchChargingHose);

    private bool FetchChargingHose(IActor hero)
    {
        if (HoldOf(hero) == null || BorrowEmptyHanded(hero) is not { } stay)
        {
            return false;
        }

        activityTracker.SignalAsActive(hero);
        Observable<bool> isGone = chargingHosePeg!.PeggedActors.Where(hung => hung != Hose).Select(static _ => false);
        goToBehaviour.Arrive(hero, Hose.Place(), StoppingDistance).Merge(isGone).Take(1).Subscribe(isThere =>
        {
            if (isThere)
            {
                Play("sfx_Zbv_byo_ui_button_on");
                HoldTargetActor(hero, Hose);
            }

            stay.Free();
        }).AddTo(stay);
        return true;
    }

    private void HoldTargetActor(IActor hero, IActor target)
    {
        LetHold(hero, target, "hold", HoldOf(hero));
        hero.GetActorComponent<INewInventoryComponent>()!.ReleaseToInventoryActivity(target);
    }

    private void BringToCar(IActor hero)
    {
        if (!carChargingActivity!.ReadyToCharge.Value || Borrow(hero) is not { } stay)
        {
            return;
        }

        activityTracker.SignalAsActive(hero);
        stay.FreeAfter(goToBehaviour.Arrive(hero, carChargingActivity.CurrentCar!.ChargingPort.ApproachPosition(), StoppingDistance)
            .Do(isThere =>
            {
                if (isThere && hero.Holds(Hose) && IsWanted)
                {
                    PlugIn(hero);
                }
            })
            .SelectMany(_ => turnToBehaviour.Turn(hero, mainCamera.Transform.Position)));
    }

    private void PlugIn(IActor hero)
    {
        PersistentBehaviours.StopBehaviours(hero, this, PersistentBehaviours.GetPersistentBehaviours(hero).OfType<IHoldActorBehaviour>());
        Play("sfx_Zbv_byo_ui_button_off");
        carChargingActivity!.Offer(Hose);
    }

    /// <summary>The hero who has the hose brings it. If it is in no hand, one sees what the car needs.</summary>
    private void AnswerCar()
    {
        if (Carrier is { } carrier)
        {
            BringToCar(carrier);
        }
        else if (!Hose.Has(draggedTrait) && !Hose.Has(heldTrait))
        {
            audioService.PlaySoundGroup("sfx_Zbv_kvs_car_batt_low_ui", Hose.Place());
            hoseActor!.Transform.CompleteTweens();
            hoseActor.Transform.PunchRotation(new Vector3(0, Rng.Range(-25, 25), 0), 0.33f, vibrato: 15, elasticity: 1.25f);
        }
    }

    private void Play(string soundGroup) => audioService.PlaySoundGroup(soundGroup, chargingHosePeg!.ApproachPosition());
}
