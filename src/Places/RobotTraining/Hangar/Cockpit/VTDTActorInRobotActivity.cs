/*
 * Seats a hero in the robot and lets it react to the building. OnStart picks the hero, fixes it to
 * a movable peg and then subscribes: a new body takes the peg along, new parts startle the hero,
 * going over to the bricks makes it cheer, and a long quiet time at the robot brings a salute. The
 * reactions run through EphemeralBehaviour, which the intro uses for its greeting too.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>The hero with whom the child came sits in the robot's belly, and has an opinion on how it is built.</summary>
public sealed class VTDTActorInRobotActivity : BusyActivity
{
    public const string Cockpit = "cockpit";

    private const float SecondsBetweenFrights = 2;
    private const float SecondsUntilSalute = 8;

    [Required] public VTDTBotController? botController;
    [Required] public BotBuilder? builder;

    /// <summary>If the child hasn't chosen yet.</summary>
    [Required] public MonoActor? defaultActor;
    public Trait? sittingTrait = Traits.Sitting;

    /// <summary>Goes along into each new body.</summary>
    [Required] public MonoSnapPeg? peg;
    public BehaviourDescriptor happyBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor salutBehaviourDescriptor = Can.Do(Emotions.Salute);
    public BehaviourDescriptor startledBehaviourDescriptor = Can.FreakOut;
    public SoundId? startledSoundId = SoundIds.Surprised;
    [Required] public List<TraitHeroMapping> mappings = [];

    [Inject(KeyValueStorageID.Playthru)]
    private readonly IKeyValueStorage storage = null!;

    /// <summary>
    /// Null until OnStart has chosen the hero. EphemeralBehaviour reads it only on subscription, so
    /// nobody may subscribe to that before then.
    /// </summary>
    public IActor? Actor { get; private set; }

    /// <summary>Lets the hero do something in its seat.</summary>
    public Observable<Unit> EphemeralBehaviour(BehaviourDescriptor descriptor) => Cold.Defer(() => descriptor.Play(Actor!));

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        Actor = storage.LastHeroOf(mappings, defaultActor!);
        Stay stay = Borrow(Actor) ?? TakeIn(Actor);
        stay.Mark(sittingTrait);
        peg!.PegActor(Actor, "base", matchRotation: true);
        if (builder!.GetCurrentPart(BotBuilder.Body) is { } body)
        {
            MoveInto(body);
        }

        builder.OnPartChanged.Where(static change => change.PartId == BotBuilder.Body).Subscribe(change => MoveInto(change.Part)).AddTo(this);
        // The first change startles at once, and the rest are dropped for two seconds: of changes
        // at 0, 1 and 2.5 seconds, those at 0 and 2.5 count.
        builder.OnPartChanged.ThrottleFirst(SecondsBetweenFrights).Subscribe(_ => Startle()).AddTo(this);
        botController!.InBuildAndPlay.Where(static isThere => isThere).Subscribe(_ => Act(happyBehaviourDescriptor)).AddTo(this);
        // Each new part restarts the eight seconds: with one after 5 seconds, the salute comes at
        // 13. At the bricks an empty stream replaces the clock, and coming back starts it afresh.
        botController.InBuildAndPlay
            .Select(isThere => isThere
                ? Observable.Empty<Unit>()
                : builder.OnPartChanged.AsUnitObservable().StartWith(Unit.Default)
                    .Select(static _ => Every.Seconds(SecondsUntilSalute)).Switch())
            .Switch()
            .Subscribe(_ => Act(salutBehaviourDescriptor))
            .AddTo(this);
    }

    private void MoveInto(BotBuildingPart body)
    {
        peg!.Transform.SetParent(body.GetAttachPoint(Cockpit), keepWorldPose: false);
        peg.Transform.LocalPosition = Vector3.Zero;
    }

    private void Startle()
    {
        if (startledSoundId != null)
        {
            Actor!.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(startledSoundId);
        }

        Act(startledBehaviourDescriptor);
    }

    private void Act(BehaviourDescriptor descriptor) => EphemeralBehaviour(descriptor).Subscribe().AddTo(this);
}
