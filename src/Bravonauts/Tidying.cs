using System.Runtime.InteropServices;

using R3;

namespace Bravonauts;

/// <summary>
/// Gives memory back after every change of scenes. The new scene's first pictures are still covered then, so that nobody sees the short stop.
/// </summary>
internal static partial class Tidying
{
    /// <summary>By then the new scene is on the graphics card, and what is left of the old one has gone from there.</summary>
    private const int FramesUntilDrawn = 8;

    public static IDisposable Begin(Stage stage) => Disposable.Combine(
        stage.Scenes.Unloaded.Subscribe(static _ => KeptForScenes.ChangeScene()),
        stage.Scenes.Loaded.Select(static _ => After.Frames(FramesUntilDrawn)).Switch().Subscribe(static _ => Collect()),
        stage.Scenes.Loaded.Select(static _ => After.Frames(2 * FramesUntilDrawn)).Switch().Subscribe(static _ => Trim()));

    private static void Collect() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

    /// <summary>Linux's C library keeps what drivers have freed until it is told otherwise.</summary>
    private static void Trim()
    {
        if (OperatingSystem.IsLinux())
        {
            TrimNative(0);
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimNative(nint kept);
}
