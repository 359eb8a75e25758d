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
        // Whoever has put somebody on a seat keeps him there for a frame.
        Observable<IActor> sitters = Observable.Merge(seats.Select(static seat => seat.PeggedActors))
            .Where(static sitter => sitter?.Has(Traits.Hero) == true)
            .SelectMany(static sitter => After.Frames().Select(_ => sitter!));
        Observable<IActor> heroes = actorSourceObject!.Get<IActorSource>()!.Actors.Merge(sitters);
        sceneEventsController.WhenStarted(hockeyActiveSceneEvent)
            .SelectMany(_ => heroes.Until(sceneEventsController.WhenEnded(hockeyActiveSceneEvent)))
            .Subscribe(Invite).AddTo(this);
    }

    private void Invite(IActor actor)
    {
        MonoSnapPeg? own = seats.Find(seat => seat.PeggedActors.Value == actor);
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        if (own == null)
        {
            Walk(stay, seatingAreaApproach!.Position, () => FindSeat(stay));
        }
        else
        {
            // Whom the child has put there stays there.
            Keep(stay, own);
            Watch(stay, own);
        }
    }

    private void FindSeat(Stay stay)
    {
        if (seats.Find(seat => !heroSpectators.ContainsValue(seat) && seat.IsEmpty()) is not { } free)
        {
            stay.Free();
            return;
        }

        Keep(stay, free);
        Jump(stay, free.ApproachPosition(), () => Watch(stay, free));
    }

    private void Keep(Stay stay, MonoSnapPeg seat)
    {
        heroSpectators.Add(stay.Actor, seat);
        stay.Undo(() => heroSpectators.Remove(stay.Actor));
    }

    private void Watch(Stay stay, MonoSnapPeg seat)
    {
        IActor actor = stay.Actor;
        seat.PegActor(actor, "base", matchRotation: true);
        stay.Undo(seat.UnpegActor);
        stay.Activate(sitBehaviour);
        actor.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => newPlayer.OnNext(actor)).AddTo(stay);
        sceneEventsController.When(onGoalSceneEvent)
            .Select(_ => After.Seconds(Rng.Value * LongestDelay).SelectMany(_ => celebrateBehaviour.Play(actor))).Switch()
            .Subscribe().AddTo(stay);
    }
}
