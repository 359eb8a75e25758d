/*
 * Turns requests for pieces into a gapless row along x. Each request waits in `loads` until those
 * before it are done, is loaded, and only then gets its place from `Place`, which makes room, sets
 * the position and hands the piece to the `BackgroundScroller`. The scroller moves the same
 * pieces, so their order on the road is read from their positions, not from the list.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Puts the road together out of pieces, edge to edge, and takes them away again.</summary>
[RunOrder(Start = StartOrder.Hosts)]
public sealed class ScrollingTransitionManager : MonoInterfaceInstaller<IScrollingTransitionManager>, IScrollingTransitionManager
{
    /// <summary>Of the first piece.</summary>
    public Vector3 defaultSpawnPos = new(0, 0, 20);

    /// <summary>Where a piece is made before it gets its place.</summary>
    public Vector3 offScreenSpawnPos = new(0, 0, 100);
    [Required] public BackgroundScroller? backgroundScroller;

    /// <summary>
    /// The predecessor is a function because loading takes time: it is asked when the piece is
    /// there, and so answers for the road as it is then.
    /// </summary>
    private readonly Subject<(ScrollableModuleData Data, Func<ScrollableModule?> Predecessor)> loads = new();
    private readonly ObservableList<ScrollableModule> modules = new();
    private readonly Subject<ScrollableModule> resetModules = new();

    [Inject]
    private readonly IAddressablePrefabLoader loader = null!;

    public ReadOnlyObservableList<ScrollableModule> Modules => modules;

    public Observable<ScrollableModule> ModulesStream => field ??= modules.Each.Share();

    public Observable<ScrollableModule> ResetModules => resetModules;

    public Observable<ScrollableModule> RemovedModules => field ??= modules.Removed.Share();

    public void SpawnNext(ScrollableModuleData moduleData) => loads.OnNext((moduleData, LastActiveModule));

    public void SpawnAtEnd(ScrollableModuleData moduleData) => loads.OnNext((moduleData, LastModule));

    /// <summary>
    /// If the given piece has left the road while the new one was loading, the new one goes to the
    /// end.
    /// </summary>
    public void SpawnAfter(ScrollableModuleData moduleData, ScrollableModule module) =>
        loads.OnNext((moduleData, () => modules.Contains(module) ? module : LastModule()));

    public void RegisterModuleAtEnd(ScrollableModule module) => Place(module, LastModule());

    public void RemoveAndUnloadModule(ScrollableModule module)
    {
        Shift(this.GetNextModules(module), -module.RightWidth);
        backgroundScroller!.RemoveModule(module);
        // Taken off the list before its object is destroyed, so that listeners to `RemovedModules`
        // can still use it.
        modules.Remove(module);
        loader.UnloadAndDestroy(module.SceneObject);
    }

    /// <summary>
    /// Subscribed on waking, as a `Subject` keeps nothing for later: a request made before this
    /// would be lost. `Concat` starts a load when the one before has ended, which keeps the pieces
    /// in the order of the requests.
    /// </summary>
    protected override void OnWake() => loads.Select(Load).Concat().Subscribe().AddTo(this);

    protected override void OnStart() => backgroundScroller!.ResetModules.Subscribe(resetModules.OnNext).AddTo(this);

    /// <summary>What can't be loaded is left out: the road goes on.</summary>
    private Observable<Unit> Load((ScrollableModuleData Data, Func<ScrollableModule?> Predecessor) request) => Cold.Attempt(
        () => loader.InstantiateAssetReferenceStream(request.Data.Template, new InstantiationParameters(offScreenSpawnPos, Quaternion.Identity))
            .Take(1)
            .Do(response => Add(response.InstantiatedGameObject, request.Data, request.Predecessor))
            .AsUnitObservable(),
        this);

    private void Add(SceneObject? made, ScrollableModuleData data, Func<ScrollableModule?> predecessor)
    {
        if (made != null)
        {
            Place(new ScrollableModule(made, data.Traits, data.ModuleWidth, data.XPivotPercent, data.StopOffset), predecessor());
        }
    }

    /// <summary>
    /// Without a predecessor the piece goes to the default place and no other moves.
    /// </summary>
    private void Place(ScrollableModule module, ScrollableModule? predecessor)
    {
        if (predecessor == null)
        {
            module.Transform.Position = defaultSpawnPos;
        }
        else
        {
            // Whatever lies right of the predecessor makes room first. With widths of 15 and
            // pivots of 0.5, a piece put behind one at 0 lands at 7.5 + 7.5 = 15, and the one that
            // was at 15 moves to 30.
            Shift(this.GetNextModules(predecessor).Where(next => next != module), module.TotalWidth);
            module.Transform.Position = predecessor.Transform.Position + new Vector3(predecessor.RightWidth + module.LeftWidth, 0, 0);
        }

        // Added once it is in place, so that listeners to `ModulesStream` find it at its final
        // position.
        modules.Add(module);
        backgroundScroller!.AddModule(module);
    }

    /// <summary>
    /// The last in the list need not be the last on the road: the scroller puts pieces back to the
    /// end without reordering the list.
    /// </summary>
    private ScrollableModule? LastModule() => Rightmost(static _ => true);

    private ScrollableModule? LastActiveModule() => Rightmost(static module => module.IsActive.Value);

    /// <summary>Of two at one place the later.</summary>
    private ScrollableModule? Rightmost(Predicate<ScrollableModule> isCandidate)
    {
        ScrollableModule? last = null;
        foreach (ScrollableModule module in modules)
        {
            if (isCandidate(module) && (last == null || module.X >= last.X))
            {
                last = module;
            }
        }

        return last;
    }

    private static void Shift(IEnumerable<ScrollableModule> shifted, float by)
    {
        // All are chosen before the first one moves.
        foreach (ScrollableModule module in shifted.ToArray())
        {
            module.Transform.Position += new Vector3(by, 0, 0);
        }
    }
}
