/*
 * Fills the seats beside the rink with idle heroes while hockey is on. Each hero goes through the
 * same steps: borrowed, walked to the approach, given a free seat, jumped onto it and pegged
 * there. What a step sets up is tied to the hero's Stay, so that it ends with the stay. A touch on
 * a seated hero is passed on through NewPlayer; making a player of him is left to whoever listens.
 */
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>Whoever has nothing else to do comes to watch the game. A touch makes a player of a spectator.</summary>
public sealed class HockeyHeroSpectators : HockeyActivity
{
    private const float LongestDelay = 0.5f;

    [Required] public SceneEvent? hockeyActiveSceneEvent;
    [Required] public SceneEvent? onGoalSceneEvent;
    public Trait? hockeyActorTrait = HockeyTraits.TakesSpectators;

    /// <summary>How they sit.</summary>
    public SimpleBehavioursActivactor sitBehaviour = new();
    public BehaviourDescriptor celebrateBehaviour = Can.Cheer;

    /// <summary>The best first.</summary>
    [Required] public List<MonoSnapPeg> seats = [];

    /// <summary>From here they jump onto their seats.</summary>
    [Required] public Transform? seatingAreaApproach;

    /// <summary>Carries the <see cref="IActorSource"/> of those who have time.</summary>
    [Required] public SceneObject? actorSourceObject;

    /// <summary>
    /// Who has which seat, from the moment he sets off to jump, so it also holds heroes who don't
    /// sit yet.
    /// </summary>
    private readonly Dictionary<IActor, MonoSnapPeg> heroSpectators = [];
    private readonly Subject<IActor> newPlayer = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    /// <summary>Those whom the child wants to play.</summary>
    public Observable<IActor> NewPlayer => newPlayer;

    public IReadOnlyCollection<IActor> SpectatorActors => heroSpectators.Keys;

    protected override Trait? Takers => hockeyActorTrait;

    protected override void OnStart()
    {
        IActorSource heroes = actorSourceObject!.Get<IActorSource>()!;
        // Each start of the event listens to the heroes anew and stops at its end, so nobody is
        // invited between games.
        sceneEventsController.WhenStarted(hockeyActiveSceneEvent)
            .SelectMany(_ => heroes.Actors.Until(sceneEventsController.WhenEnded(hockeyActiveSceneEvent)))
            .Subscribe(Invite).AddTo(this);
    }

    private void Invite(IActor actor)
    {
        // Null means the hero can't be had, and he is passed over.
        if (Borrow(actor) is { } stay)
        {
            Walk(stay, seatingAreaApproach!.Position, () => FindSeat(stay));
        }
    }

    private void FindSeat(Stay stay)
    {
        // Both checks are needed: a hero still in the air has his seat in the dictionary while it
        // is empty, and somebody else may sit on a seat that isn't in it. With no seat left the
        // hero is let go.
        if (seats.Find(seat => !heroSpectators.ContainsValue(seat) && seat.IsEmpty()) is not { } free)
        {
            stay.Free();
            return;
        }

        heroSpectators.Add(stay.Actor, free);
        // Tied to the stay before the jump, not at the landing, as the seat is already taken by
        // then.
        stay.Undo(() => heroSpectators.Remove(stay.Actor));
        Jump(stay, free.ApproachPosition(), () => Watch(stay, free));
    }

    private void Watch(Stay stay, MonoSnapPeg seat)
    {
        IActor actor = stay.Actor;
        seat.PegActor(actor, "base", matchRotation: true);
        stay.Undo(seat.UnpegActor);
        stay.Activate(sitBehaviour);
        actor.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => newPlayer.OnNext(actor)).AddTo(stay);
        // Each hero waits a random part of half a second, so they don't cheer in step. Another
        // goal drops the wait or cheer still running and starts anew.
        sceneEventsController.When(onGoalSceneEvent)
            .Select(_ => After.Seconds(Rng.Value * LongestDelay).SelectMany(_ => celebrateBehaviour.Play(actor))).Switch()
            .Subscribe().AddTo(stay);
    }
}
