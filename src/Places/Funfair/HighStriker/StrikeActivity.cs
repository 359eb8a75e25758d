using System.Collections;
using System.Numerics;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// The high striker. Whoever is tapped strikes; a tap on the machine calls anybody, one on the mallet somebody who needs it. Heroes ring the
/// bell, each in a way of their own, and for all others the mallet is too heavy. One strikes at a time, and the others cheer.
/// </summary>
public sealed partial class StrikeActivity : Activity, IStory
{
    /// <summary>Whatever keeps somebody: the next one gets his turn.</summary>
    private const float LongestTurn = 30;
    private const float LongestWalk = 8;
    private const float SecondsAfterTurn = 0.75f;
    private const float SecondsOfBreath = 0.15f;
    private const float ArrivalRadius = 0.1f;

    /// <summary>The machine. A tap on it is the softest of blows.</summary>
    [Required] public TouchInputComponent? strikerInput;

    /// <summary>The plate.</summary>
    [Required] public Transform? strikerPosition;

    /// <summary>Lasts as long as somebody's turn does.</summary>
    [Required] public SceneEvent? highStrikerPlayedWithActiveSceneEvent;
    public CastPositionHelper castPositionHelper = new();

    /// <summary>The chance that a tap on the machine calls a hero.</summary>
    public float heroChance = 0.6f;

    /// <summary>On for whoever strikes, until he is back.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;

    /// <summary>One of them follows a blow that counted.</summary>
    public List<BehaviourDescriptor> happyReactions = [Can.Happy, Can.Laugh, Can.Cheer, Can.ShowOff];
    public BehaviourDescriptor frustratedBehaviourDescriptor = Can.Sad;
    public Trait? heroTrait = Traits.Hero;
    public Trait? civilianTrait = Traits.Civilian;
    public Trait? kidTrait = Traits.Child;

    /// <summary>Of things, such as the mallet.</summary>
    public Trait? nonCharacterTrait = Traits.Thing;

    /// <summary>Who has one of these is in the air: nobody but the child's finger gets him.</summary>
    public List<Trait> inAirTraits = [Traits.InAir, Traits.InStunt, Traits.Falling, Traits.Swinging, Traits.Dragged];

    private readonly ObservableValue<bool> isStrikerSequenceActive = new();
    private readonly Dictionary<IActor, Stay> stays = [];
    private readonly HashSet<IActor> strikers = [];
    private Turn? current;
    private int strikes;
    private IActor? lastActor;
    private IActor? previousActor;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly Container diContainer = null!;

    /// <summary>Whether it is somebody's turn.</summary>
    internal bool IsBusy => isStrikerSequenceActive.Value;

    /// <summary>Whoever strikes or goes back from it drops all that he holds.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    private Vector3 Child => mainCamera.Transform.Position;

    object? IStory.Progress => strikes;

    IEnumerable<object?>? IStory.Toys => [strikerInput, malletActor];

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !actor.Has(nonCharacterTrait) && (!actor.HasAny(inAirTraits) || asker is DragActivity);

    protected override void OnStart()
    {
        TakeIn(malletActor!).Mark(Traits.Resident);
        RestMallet();
        isStrikerSequenceActive.Skip(1).Subscribe(isActive =>
        {
            if (isActive)
            {
                sceneEventsController.StartEvent(highStrikerPlayedWithActiveSceneEvent!);
            }
            else
            {
                sceneEventsController.EndEvent(highStrikerPlayedWithActiveSceneEvent!);
            }
        }).AddTo(this);
        lampController!.LampsSequenceEnded.SelectMany(static _ => After.Seconds(SecondsUntilCheers)).Subscribe(_ => LetCrowdReact()).AddTo(this);
        AwaitTaps();
    }

    private void AwaitTaps()
    {
        CastingService.ActorsStream().SelectMany(static actor => actor.Clicks().Select(_ => actor).Until(actor.OnDestroyed))
            .Subscribe(actor => Summon(actor)).AddTo(this);
        strikerInput!.OnPointerDown.Subscribe(_ => puck!.Nudge()).AddTo(this);
        strikerInput.OnPointerClick.Subscribe(_ => SummonAnybody()).AddTo(this);
        malletActor!.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => IsMalletIdle).Subscribe(_ => SummonCivilian()).AddTo(this);
    }

    private void SummonAnybody()
    {
        List<IActor> heroes = Draw(heroTrait);
        List<IActor> civilians = Draw(civilianTrait);
        float drawn = Rng.Value;
        bool isHeroesTurn = LastTwoActorsMatchedTrait(civilianTrait) || (drawn <= heroChance && !LastTwoActorsMatchedTrait(heroTrait));
        _ = (isHeroesTurn ? heroes.Concat(civilians) : civilians.Concat(heroes)).Any(Summon);
    }

    private void SummonCivilian() => _ = Draw(civilianTrait).Exists(Summon);

    /// <summary>All of a kind in random order, but for those who have just been here.</summary>
    private List<IActor> Draw(Trait? kind)
    {
        List<IActor> pool = [.. CastingService.AllActors.Where(actor => actor.Has(kind) && actor != lastActor && actor != previousActor)];
        Rng.Shuffle(pool);
        return pool;
    }

    private bool LastTwoActorsMatchedTrait(Trait? trait) => lastActor?.Has(trait) == true && previousActor?.Has(trait) == true;

    private bool ActorPassesCastingChecks(IActor actor) => !actor.Has(nonCharacterTrait) && !actor.HasAny(inAirTraits);

    /// <summary>Answers whether it is his turn now.</summary>
    private bool Summon(IActor actor)
    {
        if (IsBusy || !ActorPassesCastingChecks(actor) || Take(actor) is not { } stay)
        {
            return false;
        }

        (previousActor, lastActor) = (lastActor, actor);
        Trigger(StartGameTag);
        var turn = new Turn(stay, castPositionHelper.GetActorWaitPos(actor) ?? actor.Place());
        current = turn;
        isStrikerSequenceActive.Value = true;
        strikers.Add(actor);
        stay.Activate(simpleBehaviours);
        stay.Undo(() =>
        {
            strikers.Remove(actor);
            End(turn);
        });
        After.Seconds(LongestTurn).Subscribe(_ => stay.Free()).AddTo(stay);
        stay.Undo(StartRoutine(Play(turn)).Stop);
        return true;
    }

    /// <summary>Also somebody who is here already, on his way back or cheering: what he does ends.</summary>
    private Stay? Take(IActor actor)
    {
        Stay? stay;
        if (stays.TryGetValue(actor, out Stay? before))
        {
            before.Dispose();
            stay = CastingService.BeginStay(actor, this);
        }
        else
        {
            stay = Borrow(actor);
        }

        if (stay is { IsOver: false })
        {
            stays[actor] = stay;
            stay.Undo(() => stays.Remove(actor));
            return stay;
        }

        return null;
    }

    private IEnumerator Play(Turn turn)
    {
        yield return Strike(turn);
        if (turn.IsValid)
        {
            StartRoutine(EndAfterLamps(turn));
        }

        IActor actor = turn.Actor;
        yield return Wait.Seconds(SecondsOfBreath);
        yield return TurnTo(actor, Child);
        yield return Wait.ForEnd((turn.IsValid ? Rng.Pick(happyReactions) : frustratedBehaviourDescriptor).Play(actor));
        yield return Wait.Seconds(SecondsOfBreath);
        yield return MoveToPosition(actor, turn.Home);
        turn.Stay.Free();
    }

    /// <summary>The next one may begin while this one still goes back.</summary>
    private IEnumerator EndAfterLamps(Turn turn)
    {
        yield return Wait.Until(() => !lampController!.IsClimbing);
        yield return Wait.Seconds(SecondsAfterTurn);
        End(turn);
    }

    private void End(Turn turn)
    {
        if (current == turn)
        {
            current = null;
            isStrikerSequenceActive.Value = false;
        }
    }

    private IWait MoveToPosition(IActor actor, Vector3 place) =>
        Wait.ForEnd(goToBehaviour.Arrive(actor, place, ArrivalRadius).Timeout(LongestWalk, false));

    private IWait TurnTo(IActor actor, Vector3 place) => Wait.ForEnd(turnToBehaviour.Turn(actor, place));

    private void Trigger(string soundEvent) => audioService.TriggerCustomEvent(soundEvent, Transform);

    /// <summary>One blow of somebody, and the way back from it.</summary>
    private sealed class Turn(Stay stay, Vector3 home)
    {
        public Stay Stay => stay;

        public IActor Actor => stay.Actor;

        public Vector3 Home => home;

        /// <summary>The blow counted.</summary>
        public bool IsValid { get; set; }
    }
}
