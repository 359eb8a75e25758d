using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>The players, each on a disc. They are glad of every goal.</summary>
public sealed class HockeyActorActivity : HockeyActivity
{
    private const float LongestDelay = 1 / 1.5f;

    public Trait? hockeyTrait = HockeyTraits.TakesPlayers;
    [Required] public HockeyTapController? taps;

    /// <summary>How they stand there.</summary>
    public SimpleBehavioursActivactor sitBehaviour = new();
    public BehaviourDescriptor goalReactionDescriptor = Can.Cheer;

    private readonly List<IActor> playerActors = [];
    private readonly Subject<Unit> goalScoredSubject = new();

    public IReadOnlyList<IActor> PlayerActors => playerActors;

    protected override Trait? Takers => hockeyTrait;

    public void AddPlayer(IActor actor, ISnapPeg playerPuck)
    {
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        playerPuck.PegActor(actor, "base", matchRotation: true);
        stay.Undo(playerPuck.UnpegActor);
        stay.Activate(sitBehaviour);
        actor.Clicks().Subscribe(_ => taps!.TapPlayerAt(actor.Place())).AddTo(stay);
        playerActors.Add(actor);
        stay.Undo(() => playerActors.Remove(actor));

        // A new goal takes the place of what was still to come after the last one.
        goalScoredSubject.Select(_ => After.Seconds(Rng.Value * LongestDelay).SelectMany(_ => GoalReaction(actor))).Switch().Subscribe().AddTo(stay);
    }

    public void GoalScored() => goalScoredSubject.OnNext(Unit.Default);

    public Observable<Unit> GoalReaction(IActor actor) => goalReactionDescriptor.Play(actor);
}
