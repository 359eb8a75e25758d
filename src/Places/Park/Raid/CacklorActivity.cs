using System.Collections;
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Older;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// The raid. A villain on a hover board snatches the pizza or the balloons from a stall; the child's taps send lines of yarn after him, and
/// when enough of them hold him he is pulled down. This file has the way to the fight; who fights, with what, and what comes of it are in the
/// others. <see cref="CacklorFightEndComponent"/> pulls him down, <see cref="RecoverCacklorPropActivity"/> sees to what he had.
/// </summary>
public sealed partial class CacklorActivity : Activity, ICacklorFight, IStory
{
    private const int CalmView = 0, FightView = 1;
    private const float SecondsWithLoot = 0.5f;

    /// <summary>From where he comes, seen from above the stall.</summary>
    private static readonly Vector3 OutOfPicture = new(2.5f, 1.5f, 0);

    [Required] public MonoActor? cacklor;
    [Required] public HoverBoard? hoverBoard;

    /// <summary>What he holds after the snatch. Hidden until then.</summary>
    [Required] public SceneObject? pizzaGO;
    [Required] public SceneObject? balloonsGO;

    /// <summary>Where he snatches, looking the way he flies.</summary>
    [Required] public Transform? pizzaStealRef;
    [Required] public Transform? balloonStealRef;
    [Required] public CameraTarget? pizzaStallCamTarget;
    [Required] public CameraTarget? balloonStallCamTarget;
    [Required] public MonoSnapPeg? pizzaCounterPeg;
    [Required] public MonoSnapPeg? balloonCounterPeg;
    public Trait pizzaPropType = Traits.Pizza;
    public Trait balloonPropType = Traits.Balloon;
    public Trait peggedpropTrait = Traits.Served;
    public Trait holdingLeftHandUpTrait = Traits.HandUp;

    /// <summary>Whoever fights gives up what he has there, and the child can put nothing there.</summary>
    public List<PegType> blockPegs = [PegTypes.Hand];

    /// <summary>Who strolls walks round it. It is gone while there is a fight.</summary>
    public SceneObject? navBlockers;

    /// <summary>Plays before each raid.</summary>
    [Required] public KippoSenseController? kippoSenseController;

    /// <summary>May take the heroes at any time: who sees to the loot, and the child's finger while a line holds.</summary>
    [Required] public RecoverCacklorPropActivity? recoverPropActivitySource;
    [Required] public Component? draggingActivitySource;
    public CacklorActivityCooldownSettings cooldownSettings = new();

    private readonly ObservableValue<bool> isActivityRunning = new();
    private readonly ObservableValue<bool> isCacklorActive = new();
    private readonly ObservableValue<bool> isCacklorFightable = new();
    private readonly Subject<Unit> finished = new();
    private readonly Subject<IActor> droppedProp = new();

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Trait? stolenPropType;

    /// <summary>From the moment in which a hero senses danger until the villain has vanished.</summary>
    public ReadOnlyObservableValue<bool> IsActivityRunning => isActivityRunning;

    /// <summary>He is in the scene.</summary>
    public ReadOnlyObservableValue<bool> IsCacklorActive => isCacklorActive;

    /// <summary>Lines can catch him.</summary>
    public ReadOnlyObservableValue<bool> IsCacklorFightable => isCacklorFightable;

    /// <summary>He has been pulled down.</summary>
    public Observable<Unit> Finished => finished;

    /// <summary>What he had, once it has come to rest.</summary>
    public Observable<IActor> DroppedPropStream => droppedProp;

    public IAnchoringComponent CacklorAnchoring => cacklor!.GetActorComponent<IAnchoringComponent>()!;

    /// <summary>What is in his hand.</summary>
    private SceneObject Loot => stolenPropType == pizzaPropType ? pizzaGO! : balloonsGO!;

    private MonoSnapPeg RobbedPeg => stolenPropType == pizzaPropType ? pizzaCounterPeg! : balloonCounterPeg!;

    object? IStory.Progress => isCacklorFightable.Value ? fighters.Sum(static fighter => fighter.Webs) : null;

    IEnumerable<object?>? IStory.Toys => [cacklor, hoverBoard];

    /// <summary>A hero who takes something by himself has left the fight.</summary>
    public override bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual)
    {
        if (actor == (IActor)cacklor! || (isManual && snapPeg.GetPegType is { } type && blockPegs.Contains(type)))
        {
            return false;
        }

        Free(actor);
        return true;
    }

    public void FinishedActivity()
    {
        audioService.TriggerCustomEvent("play_park_music", Transform);
        finished.OnNext(Unit.Default);
    }

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    /// <summary>
    /// While he comes and while he goes only those get a hero who see to the loot; whoever holds a line is only for them and the child.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        if (actor == (IActor)cacklor!)
        {
            return false;
        }

        if (asker == (IActivity)recoverPropActivitySource!)
        {
            return true;
        }

        return (!isCacklorActive.Value || isCacklorFightable.Value)
            && (asker == draggingActivitySource || (urgency != UrgencyLevel.Low && WebsOf(actor) == 0));
    }

    /// <summary>Heroes need their hands.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        TakeIn(cacklor!);
        ActivityCooldownHandler();
        SetUpHeroes();
        SetUpTaps();
        isCacklorFightable.Where(static isOn => isOn).Merge(isCacklorActive.Where(static isOn => !isOn))
            .Subscribe(isOn =>
            {
                navBlockers?.SetActive(!isOn);
                cameraController.SetNewCameraSettingsGroup(isOn ? FightView : CalmView);
            }).AddTo(this);
        ShowVillain(false);
        pizzaGO!.SetActive(false);
        balloonsGO!.SetActive(false);
    }

    private void ActivityCooldownHandler()
    {
        Observable<Trait> pizza = Raids(pizzaStallCamTarget!, pizzaCounterPeg!, pizzaPropType);
        Observable<Trait> balloons = Raids(balloonStallCamTarget!, balloonCounterPeg!, balloonPropType);
        pizza.Merge(balloons).Where(_ => !isActivityRunning.Value).Subscribe(loot =>
        {
            isActivityRunning.Value = true;
            StartRoutine(StartStealProp(loot));
        }).AddTo(this);
    }

    private Observable<Trait> Raids(CameraTarget stall, MonoSnapPeg counter, Trait loot) =>
        new CacklorActivityCooldown(IsCacklorActive, cooldownSettings,
            new CacklorActivityCooldownRefs(cameraController, stall, counter, loot, peggedpropTrait)).ActivateCacklorStream
            .Select(_ => loot);

    private IEnumerator StartStealProp(Trait propType)
    {
        yield return Wait.ForEnd(kippoSenseController!.KippoSenseStream());
        stolenPropType = propType;
        Transform goal = propType == pizzaPropType ? pizzaStealRef! : balloonStealRef!;
        ShowVillain(true);
        hoverBoard!.Transform.SetPositionAndRotation(quillory.Utils.ScreenTopPosition(mainCamera, goal) + OutOfPicture, Quaternion.Identity);
        hoverBoard.SnapPeg.PegActor(cacklor!, "base", matchRotation: true);
        isCacklorActive.Value = true;
        audioService.TriggerCustomEvent("play_park_raid_music", Transform);
        hoverBoard.FlyPath(goal, () => hoverBoard.StealPropManeuver(DoStealManeuverAndHold));
        StartProvoking();
    }

    /// <summary>Whatever lies on the counter by then is his. If the child was quicker, he has brought one.</summary>
    private void DoStealManeuverAndHold()
    {
        if (RobbedPeg.PeggedActors.Value is { } thing && Borrow(thing, UrgencyLevel.High) != null)
        {
            thing.DestroyIt();
        }

        Transform hand = cacklor!.Get<PrefabReferences>()!.LeftHandAnchor!;
        Loot.SetActive(true);
        Loot.Transform.SetParent(hand, keepWorldPose: false);
        (Loot.Transform.LocalPosition, Loot.Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        cacklor.AddTrait(holdingLeftHandUpTrait);
        cacklor.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(SoundIds.Laugh);
        After.Seconds(SecondsWithLoot).Subscribe(_ => StartBattle()).AddTo(this);
    }

    private void StartBattle()
    {
        hoverBoard!.Fly();
        isCacklorFightable.Value = true;
    }

    private void ShowVillain(bool isShown)
    {
        hoverBoard!.SceneObject.SetActive(isShown);
        cacklor!.SceneObject.SetActive(isShown);
    }
}
