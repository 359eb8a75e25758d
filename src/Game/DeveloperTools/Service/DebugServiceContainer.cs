namespace Quillory.DebugWindow;

/// <summary>Where the window's parts find their service.</summary>
public static class DebugServiceContainer
{
    /// <summary>One that does nothing until another is installed.</summary>
    public static IDebugService Instance => Installed.Service ?? Installed.Nothing;

    public static bool IsInitialized => Installed.Service != null;

    private static InstalledService Installed => Stage.Current.Get<InstalledService>();

    public static void Create(IDebugService debugService) => Installed.Service = debugService;

    private sealed class InstalledService : StageSystem
    {
        public IDebugService? Service { get; set; }

        public NullDebugService Nothing { get; } = new();

        protected override void OnClose() => Service?.Dispose();
    }
}

public static class DebugServiceFactory
{
    /// <summary>From now on the log is kept, and the window can be opened.</summary>
    /// <param name="logHistoryLength">How many lines of the log are kept.</param>
    /// <param name="canvasSortingOrder">That of the window's canvas.</param>
    public static void Create(int logHistoryLength, int canvasSortingOrder)
    {
        if (DebugServiceContainer.IsInitialized)
        {
            Log.Warning("Attempted to create an instance of DebugServiceContainer when one already exists!");
            return;
        }

        DebugServiceContainer.Create(new DebugService(logHistoryLength, canvasSortingOrder));
    }
}
