using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.Zoo;

/// <summary>
/// The keeper takes part in what happens: he panics, is glad, and while his animals are gone he falls asleep now and then.
/// Each mood is a quest, and names the mood after it.
/// </summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class ZooKeeperActivity : Activity
{
    private const float SecondsBetweenNaps = 12;

    /// <summary>Carries the <see cref="IActorSource"/> that gives the keeper.</summary>
    [Required] public SceneObject? zooKeeperSourceObject;
    public List<EventStateMapping> eventStateMappings = [];
    public List<StateQuestMapping> stateQuestMappings = [];

    private readonly SerialDisposable quest = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private Stay? keeper;
    private bool animalsMissing;

    public enum State
    {
        Idle = 0,
        GoingHome = 1,
        SpecialIdle = 2,
        Celebrating_small = 3,
        Celebrating_big = 4,
        Panicking = 5,
        TapReacting_positive = 6,
        TapReacting_negative = 7,
    }

    public State CurrentState { get; private set; }

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        quest.AddTo(this);
        zooKeeperSourceObject!.Get<IActorSource>()!.Actors.Subscribe(Employ).AddTo(this);
        sceneEventsController.OneShotEvents.Subscribe(Hear).AddTo(this);
    }

    private void Employ(IActor actor)
    {
        // Whom the child has just let go falls first, and comes back when he has landed.
        if (!actor.IsGroundedNow() || Borrow(actor) is not { } stay)
        {
            return;
        }

        keeper = stay;
        stay.Undo(() =>
        {
            quest.Disposable = null;
            keeper = null;
        });
        actor.Clicks().Where(_ => CurrentState is State.Idle or State.SpecialIdle)
            .Subscribe(_ => Enter(animalsMissing ? State.TapReacting_negative : State.TapReacting_positive))
            .AddTo(stay);
        Every.Seconds(SecondsBetweenNaps).Where(_ => animalsMissing && CurrentState == State.Idle)
            .Subscribe(_ => Enter(State.SpecialIdle))
            .AddTo(stay);

        // Also if he was on his way home when the child picked him up.
        Begin(State.GoingHome);
    }

    private void Hear(ISceneEvent told)
    {
        if (eventStateMappings.Find(mapping => mapping.sceneEvent == told) is not { } heard)
        {
            return;
        }

        if (CurrentState <= State.SpecialIdle)
        {
            Enter(heard.state);
        }

        animalsMissing = heard.state != State.Celebrating_big;
    }

    private void Enter(State next)
    {
        if (next != CurrentState)
        {
            Begin(next);
        }
    }

    private void Begin(State state)
    {
        CurrentState = state;
        quest.Disposable = null;
        if (keeper is { } stay && state != State.Idle && stateQuestMappings.Find(mapping => mapping.state == state) is { } task)
        {
            // A quest that is over at once has begun the next one before this line ends.
            SingleAssignmentDisposable run = new();
            quest.Disposable = run;
            run.Disposable = task.Quest.StartSafely(stay.Actor, this).Take(1).Subscribe(_ => Enter(task.nextState));
        }
    }

    /// <summary>What he makes of what happens.</summary>
    [Authored]
    public sealed class EventStateMapping
    {
        [Required] public SceneEvent? sceneEvent;
        public State state;
    }

    /// <summary>What he does then, and what comes after it.</summary>
    [Authored]
    public sealed class StateQuestMapping
    {
        public State state;
        public State nextState;

        /// <summary>Carries the <see cref="IActorQuest"/>.</summary>
        [Required] public SceneObject? questObject;

        public IActorQuest Quest => field ??= questObject!.Get<IActorQuest>()!;
    }
}
