/*
 * Runs a guest who struggles with a balloon in the wind. OnStart takes him and his balloon in,
 * then either lets the wind start or, if the player has come back with balloons, has him stand
 * calmly and cheer first. Both ways lead to StartWind, which puts the balloon into his holding
 * hand and sets the timer for Release. Each Release sends off a freshly spawned balloon, while his
 * own stays with him, and borrows the guests near by for a quest.
 */
using Bravonauts.Quests;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// A guest with a balloon that is stronger than he is. The wind pulls at it, and every now and then one breaks loose and flies off,
/// and those near by look after it. Who brings balloons from the sky finds him calm for a moment.
/// </summary>
public sealed class PHPTBalloonGuyActivity : Activity
{
    private const float SecondsBeforeJoy = 0.5f;
    private const float FlightSpeed = 6;

    private static readonly Vector3 CalmTurn = new(0, 165, 0);

    /// <summary>As the wind takes it out of his hand.</summary>
    private static readonly Vector3 LooseTurn = new(335.22f, 64.81f, 4.7f);

    [Required] public MonoActor? balloonGuyActor;
    [Required] public MonoActor? balloonActor;
    [Required] public ParticleSystem? wind;
    public Trait strugglingToPullTrait = Traits.Stressed;

    /// <summary>In which he holds on with all his might.</summary>
    public Trait holdSlotId = Traits.LeftHand;
    public Trait rightHandSlotId = Traits.RightHand;
    [Required] public HoldPresetSo? rightHandHoldPreset;
    public Trait balloonTrait = Traits.Balloon;
    [Required] public MonoActor? balloonToReleasePrefab;
    [Required] public List<Transform> releasePath = [];

    /// <summary>Carries the <see cref="IActorFilter"/> of those who look after a balloon.</summary>
    [Required] public SceneObject? reactionActorFilterObject;

    /// <summary>Carries what they do.</summary>
    [Required] public SceneObject? reactionRootQuestObject;
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    [Required] public Transform? turnToTarget;
    public string previousScene = "";
    public string balloonSG = "";

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage keyValueStorage = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private Vector3[] way = [];
    private Stay guy = null!;
    private INewInventoryComponent inventory = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>
    /// He and whoever has the balloon trait are refused to every asker, however urgent. Guests
    /// borrowed to look after a balloon may be taken away.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => actor != balloonGuyActor && !actor.Has(balloonTrait);

    protected override void OnStart()
    {
        way = [.. releasePath.Select(static point => point.Position)];
        TakeIn(balloonActor!);
        balloonActor!.SwitchWalkingOff();
        guy = TakeIn(balloonGuyActor!);
        balloonGuyActor!.SwitchWalkingOff(isInWay: true);
        inventory = balloonGuyActor!.GetActorComponent<INewInventoryComponent>()!;
        bool cameBack = sceneLoadingService.ComesFrom(previousScene);
        // Both are needed: the player must come from previousScene, and the stored count must be
        // there and above 0. Coming back with 0 caught starts the wind like any other visit.
        if (cameBack && keyValueStorage.Read(TowerMemory.Balloons, out int caught) && caught > 0)
        {
            StandCalmly();
        }
        else
        {
            After.Frames().Subscribe(_ => StartWind()).AddTo(this);
        }
    }

    private void StandCalmly()
    {
        balloonGuyActor!.GetActorComponent<IAnchoringComponent>()!.SetRotation(Rotations.FromEuler(CalmTurn));
        // Held in the name of this activity, as is the animation below; StartWind passes the same
        // name to undo both.
        inventory.HoldActor(new HoldActorData(balloonActor!, rightHandSlotId, PartyBalloon.Thread, MatchRotation: true), this);
        balloonGuyActor!.GetActorComponent<IAnimatorComponent>()!.SetHoldAnimation(rightHandHoldPreset!.HoldPresets, this);
        After.Seconds(SecondsBeforeJoy)
            .SelectMany(_ => celebrateBehaviourDescriptor.Play(balloonGuyActor!))
            .Subscribe(_ =>
            {
                StartWind();
                turnToBehaviourDescriptor.Turn(balloonGuyActor!, turnToTarget!.Position).Subscribe().AddTo(this);
            })
            .AddTo(this);
    }

    /// <summary>
    /// Meant to run once for each start, as every run adds another timer for Release. Only the calm
    /// way has put the balloon into his right hand before.
    /// </summary>
    private void StartWind()
    {
        wind!.Play();
        audioService.PlaySoundGroup(balloonSG, Transform.Position);
        inventory.RemoveActor(balloonActor!, this, free: false);
        balloonGuyActor!.GetActorComponent<IAnimatorComponent>()!.RemoveHoldAnimation(this);
        inventory.HoldActor(new HoldActorData(balloonActor!, holdSlotId, PartyBalloon.Thread, MatchRotation: true), this);
        guy.Mark(strugglingToPullTrait);
        Every.FewSeconds(7, 10).Subscribe(_ => Release()).AddTo(this);
    }

    private void Release()
    {
        // Starts where the thread of the held balloon is, so it seems to leave his hand.
        MonoActor loose = balloonToReleasePrefab!.Spawn(balloonActor!.GetActorComponent<IAnchoringComponent>()!.GetPosition(PartyBalloon.Thread), Rotations.FromEuler(LooseTurn));
        TakeIn(loose);
        // The flight is tied to the loose balloon and not to the activity, and the balloon is
        // destroyed when the flight has ended.
        loose.GetActorComponent<IAnchoringComponent>()!
            .MoveAnchorOnPath(way, FlightSpeed, Ease.InSine, speedBased: true, "default", PathType.CatmullRom, lookAhead: true)
            .Take(1)
            .WhenEnded()
            .Subscribe(_ => loose.DestroyIt())
            .AddTo(loose);
        IActorFilter isNear = reactionActorFilterObject!.Get<IActorFilter>()!;
        IActorQuest quest = reactionRootQuestObject!.Get<IActorQuest>()!;
        // Goes through a copy, as borrowing may change the list while the loop runs.
        foreach (IActor actor in CastingService.AllActors.Where(isNear.IsAllowed).ToArray())
        {
            // Where Borrow gives null, the guest is left out. The others each wait their own 0.4
            // to 0.8 seconds, so that they don't all react at once, and are free again after the
            // quest.
            Borrow(actor)?.FreeAfter(After.Seconds(Rng.Range(0.4f, 0.8f)).SelectMany(_ => quest.StartSafely(actor, this)));
        }
    }
}
