using System.Runtime.InteropServices;
using Bravonauts.App;
using Bravonauts.Menus;
using Engine.Desktop;
using R3;

namespace Bravonauts;

/// <summary>
/// Keeps memory small, and gives it back after every change of scenes. The new scene's first pictures are still covered then, so that
/// nobody sees the short stop.
/// </summary>
internal static partial class Tidying
{
    /// <summary>By then the new scene is on the graphics card, and what is left of the old one has gone from there.</summary>
    private const int FramesUntilDrawn = 8;

    /// <summary>
    /// By then the coarser forms of meshes are made, which leaves much behind. Play leaves nothing, so that nobody would clear it away.
    /// </summary>
    private const int FramesUntilSettled = 240;

    /// <summary>
    /// What is larger than this is given back as soon as it is freed. Pieces of 64 KB come and go by the hundred in each picture
    /// that a processor draws: they would make it take twice as long.
    /// </summary>
    private const int Large = 72 * 1024;

    /// <summary>
    /// So much free memory stays at the end of the heap. Where a processor draws, each picture needs some and frees it again: fetching it
    /// from the system each time would take longer than the drawing itself.
    /// </summary>
    private const int KeptFree = 16 * 1024 * 1024;

    private static readonly string Between = UICONST.GetSceneName(SceneName.LoadingScene);

    /// <summary>
    /// To be called before anything else. Linux's C library would give each thread a heap of its own, and keep large pieces in them:
    /// what a driver frees there leaves holes that nobody else fills.
    /// </summary>
    public static void Prepare()
    {
        if (OperatingSystem.IsLinux())
        {
            SetNative(MallocOption.MostHeaps, 1);
            SetNative(MallocOption.SmallestOutsideOfHeaps, Large);
            SetNative(MallocOption.MostFreeAtEnd, KeptFree);
        }
    }

    public static IDisposable Begin(Stage stage, GameWindow window)
    {
        // What the loading scene finds free, the next scene takes at once.
        Observable<Unit> loaded = stage.Scenes.Loaded.Where(static scene => scene.Name != Between).AsUnitObservable().Merge(stage.Scenes.Refurnished);

        // Another quality takes other shaders and coarser forms, too.
        Observable<Unit> settling = loaded.Merge(stage.Get<Quality>().Changed.AsUnitObservable());
        return Disposable.Combine(
            stage.Scenes.Unloaded.Subscribe(static _ => KeptForScenes.ChangeScene()),
            loaded.Select(static _ => After.Frames(FramesUntilDrawn)).Switch().Subscribe(static _ => Collect()),
            loaded.Select(static _ => After.Frames(2 * FramesUntilDrawn)).Switch().Subscribe(static _ => NativeHeap.Trim()),
            settling.Select(static _ => After.Frames(FramesUntilSettled)).Switch().Where(_ => !stage.Scenes.IsLeaving)
                .Subscribe(_ => CollectLeftovers(window)),
            settling.Select(static _ => After.Frames(FramesUntilSettled + FramesUntilDrawn)).Switch().Subscribe(static _ => NativeHeap.Trim()));
    }

    private static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>
    /// While the game goes on, which leaves some ten megabytes more. Where the processor draws, there is less to spare, and stopping
    /// takes no longer than one picture.
    /// </summary>
    private static void CollectLeftovers(GameWindow window)
    {
        if (Foresight.IsPossible)
        {
            // It has asked for the places to which the child may go next. Without it, the way back would take longer.
            KeptForScenes.SettleIn();
        }

        if (window.DrawsInSoftware)
        {
            Collect();
            return;
        }

        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false, compacting: false);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetNative(MallocOption option, int value);

    /// <summary>With the numbers of malloc.h.</summary>
    private enum MallocOption
    {
        MostHeaps = -8,
        SmallestOutsideOfHeaps = -3,
        MostFreeAtEnd = -1,
    }
}
