using Bravonauts.Puzzles;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// The pipes that Sparkjaw breaks. A tap on one of them calls a hero, who turns it; a tap on a hero sends him to the first pipe that is
/// wrong. Each boat trip brings another wall of pipes, and when all have been there, he breaks more of them.
/// </summary>
public sealed class PipePuzzleBattleActivity : BusyActivity, IStory
{
    private const float SecondsBetweenHeroes = 0.5f;

    /// <summary>Played one after the other, and then again from the first.</summary>
    [Required] public List<PipePuzzleSet> puzzleSets = [];

    /// <summary>What share of the pipes he breaks, from 0 to 1: the first value for the first round of all sets, and so on.</summary>
    [Required] public List<float> percentMessUpTiers = [];
    [Required] public SparkjawPipePuzzleController? sparkjawPipePuzzleController;

    /// <summary>Carries the <see cref="IActorSource"/> of those who go to a pipe by themselves.</summary>
    [Required] public SceneObject? actorSourceObject;

    /// <summary>Carries the <see cref="IActorFilter"/> of those whom a tap on a pipe may call.</summary>
    [Required] public SceneObject? actorFilterObject;

    /// <summary>The first that allows a hero says how he turns a pipe.</summary>
    public List<InteractionStrategyMapping> interactionStrategies = [];

    private readonly ObservableValue<ConnectionPuzzle?> activePipePuzzle = new();
    private readonly SerialDisposable activeWork = new();

    private IActorSource actorSource = null!;
    private IActorFilter actorFilter = null!;
    private int currentPuzzleMappingIndex;
    private int currentPercentMessUpTier;

    public ReadOnlyObservableValue<ConnectionPuzzle?> ActivePipePuzzle => activePipePuzzle;

    /// <summary>They need both hands.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => activePipePuzzle.Value is { } puzzle ? (currentPuzzleMappingIndex, puzzle.CountFinishedChain()) : null;

    IEnumerable<object?>? IStory.Toys => activePipePuzzle.Value!.Pieces;

    protected override void OnStart()
    {
        (actorSource, actorFilter) = (actorSourceObject!.Get<IActorSource>()!, actorFilterObject!.Get<IActorFilter>()!);
        SparkjawPipePuzzleController battle = sparkjawPipePuzzleController!;
        BeginPuzzle();
        battle.PuzzleOffScreenStream.Subscribe(_ => NextPuzzle()).AddTo(this);
        Observable.Merge(battle.SparkjawEnteredStream.Select(static _ => true), battle.SparkjawExitedStream.Select(static _ => false))
            .DistinctUntilChanged()
            .Where(static isThere => isThere)
            .Subscribe(_ => MessUp(activePipePuzzle.Value!))
            .AddTo(this);
        battle.SparkjawEntranceFinishedStream.Subscribe(_ => activePipePuzzle.Value!.UnlockPieces()).AddTo(this);
    }

    protected override void OnDestroy()
    {
        activeWork.Dispose();
        activePipePuzzle.Value?.Dispose();
    }

    private void BeginPuzzle()
    {
        activePipePuzzle.Value?.Dispose();
        var puzzle = new ConnectionPuzzle(puzzleSets[currentPuzzleMappingIndex].PipePieces, this);
        activePipePuzzle.Value = puzzle;
        Observable<(IActor?, IPuzzlePiece?)> offered = actorSource.Actors
            .Where(actor => !Has(actor))
            .Select(actor => ((IActor?)actor, puzzle.Pieces.FirstOrDefault(static piece => piece.PieceState.Value == PuzzlePieceState.Free)));
        Observable<(IActor?, IPuzzlePiece?)> tapped = Observable.Merge(puzzle.Pieces.Select(piece =>
            piece.PieceTouched.Select(_ => (PickHero(), (IPuzzlePiece?)piece))));
        activeWork.Disposable = Disposable.Combine(
            offered.Merge(tapped).Where(static pair => pair is { Item1: not null, Item2: not null }).ThrottleFirst(SecondsBetweenHeroes)
                .Subscribe(pair => Send(pair.Item1!, pair.Item2!)),
            puzzle.IsComplete.Skip(1).Where(static isComplete => isComplete).Subscribe(_ => sparkjawPipePuzzleController!.PuzzleCompleted()));
    }

    private void NextPuzzle()
    {
        puzzleSets[currentPuzzleMappingIndex].HidePuzzle();
        if (++currentPuzzleMappingIndex >= puzzleSets.Count)
        {
            currentPuzzleMappingIndex = 0;
            currentPercentMessUpTier = Math.Min(currentPercentMessUpTier + 1, percentMessUpTiers.Count - 1);
        }

        puzzleSets[currentPuzzleMappingIndex].ShowPuzzle();
        BeginPuzzle();
    }

    /// <summary>At least one, or there would be nothing to mend, and he would stay for ever.</summary>
    private void MessUp(ConnectionPuzzle puzzle)
    {
        const float oneAndABit = 1.01f;
        puzzle.MessUpPieces(MathF.Max(percentMessUpTiers[currentPercentMessUpTier], oneAndABit / puzzle.Pieces.Count));
    }

    private IActor? PickHero()
    {
        IActor[] free = [.. CastingService.AllActors.Where(actor => !Has(actor) && actorFilter.IsAllowed(actor))];
        return free.Length == 0 ? null : Rng.Pick(free);
    }

    private void Send(IActor hero, IPuzzlePiece piece)
    {
        if (Borrow(hero) is { } stay)
        {
            piece.TriggerChange();
            stay.FreeAfter(interactionStrategies.Find(mapping => mapping.IsAllowed(hero))?.InteractionStrategy.DoInteraction(hero,
                piece.InteractionPos) ?? Observable.Return(Unit.Default));
        }
    }

    /// <summary>How those with certain traits turn a pipe.</summary>
    [Authored]
    public sealed class InteractionStrategyMapping
    {
        /// <summary>Carries the <see cref="IPieceInteractionStrategy"/>.</summary>
        [Required] public SceneObject? interactionStrategyObject;
        public List<Trait> actorMustHaveAllTraits = [];
        public List<Trait> actorCannotHaveAnyTraits = [];

        private IPieceInteractionStrategy? interactionStrategy;

        public IPieceInteractionStrategy InteractionStrategy => interactionStrategy ??= interactionStrategyObject!.Get<IPieceInteractionStrategy>()!;

        public bool IsAllowed(IActor actor) => actor.HasAll(actorMustHaveAllTraits) && !actor.HasAny(actorCannotHaveAnyTraits);
    }
}
