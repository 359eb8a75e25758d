using System.Numerics;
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

    /// <summary>After so many touches that mended nothing, the next ones mean the nearest pipe that is wrong.</summary>
    private const int MissesUntilHelp = 2;

    /// <summary>Played one after the other, and then again from the first.</summary>
    [Required] public List<PipePuzzleSet> puzzleSets = [];

    /// <summary>What share of the pipes he breaks, from 0 to 1: the first value for the first round of all sets, and so on.</summary>
    [Required] public List<float> percentMessUpTiers = [];
    [Required] public SparkjawPipePuzzleController? sparkjawPipePuzzleController;

    /// <summary>Behind the pipes, for touches beside them.</summary>
    [Required] public TouchInputComponent? wall;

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
    private int misses;

    public ReadOnlyObservableValue<ConnectionPuzzle?> ActivePipePuzzle => activePipePuzzle;

    /// <summary>They need both hands.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    object? IStory.Progress => activePipePuzzle.Value is { } puzzle ? (currentPuzzleMappingIndex, puzzle.CountFinishedChain()) : null;

    IEnumerable<object?>? IStory.Toys => [wall, .. activePipePuzzle.Value!.Pieces];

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
        misses = 0;
        Observable<(IActor?, IPuzzlePiece?)> tapped = Wishes(puzzleSets[currentPuzzleMappingIndex]).Select(piece => (PickHero(), piece));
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

    /// <summary>What the child wants to have turned, at each touch of the pipes or of the wall behind them.</summary>
    private Observable<IPuzzlePiece?> Wishes(PipePuzzleSet puzzle) => Observable.Merge(puzzle.pipePieces.Select(TouchesOf))
        .Merge(wall!.OnPointerDown.Select(finger => Meant(null, finger.Hit.Point)));

    private Observable<IPuzzlePiece?> TouchesOf(PipePuzzlePiece piece) => piece.PieceTouched.Select(_ => Meant(piece, piece.InteractionPos))
        .Merge(piece.Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => piece.PieceState.Value == PuzzlePieceState.Locked)
            .Select(_ => Meant(null, piece.InteractionPos)));

    /// <param name="touched">None for a touch beside the pipes, or on one that no longer turns.</param>
    private IPuzzlePiece? Meant(IPuzzlePiece? touched, Vector3 place)
    {
        IPuzzlePiece? nearest = activePipePuzzle.Value!.Pieces
            .Where(static piece => !piece.OrientedCorrectly.Value && piece.PieceState.Value == PuzzlePieceState.Free)
            .MinBy(piece => Vector3.DistanceSquared(piece.InteractionPos, place));
        return nearest == null || touched is { OrientedCorrectly.Value: false } || ++misses <= MissesUntilHelp ? touched : nearest;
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
