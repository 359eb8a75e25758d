/*
 * Sets up the app once, before any scene: console, log, configuration, then the services that
 * other code fetches from ServiceContainer. Each step runs in its own Guard, so a failing one does
 * not keep the next from running. From then on it only reacts: to the first loaded scene with
 * quality control and debug options, to a new active scene by making sure that it has an
 * EventSystem, and to low memory with a collection. The debug window is built only when the
 * console command asks for it.
 */
using AgeGate;
using Bravonauts.DeveloperTools;
using Bravonauts.DeveloperTools.Validation;
using Bravonauts.Library;
using Quillory.Core;
using Quillory.DebugWindow;
using Quillory.Inputs;
using R3;

namespace Bravonauts.App;

/// <summary>The first code of the app to run: makes the services that live outside any scene, and follows each change of scene.</summary>
public sealed class GameLoader : Singleton<GameLoader>
{
    private const float SecondsBetweenCleanups = 10;
    private const int KeptLogMessages = 200;
    private const int OverScenes = 100;

    private float lastMemoryCleanup;

    /// <summary>"staging" or "production".</summary>
    public string DeploymentTarget { get; private set; } = "production";

    /// <summary>
    /// Follows DeploymentTarget, so it is false until AppSetup has read the configuration.
    /// </summary>
    public bool IsStaging => DeploymentTarget.Equals("staging", StringComparison.OrdinalIgnoreCase);

    /// <summary>To be called before the first scene loads.</summary>
    public static void InitializeGameLoader() => Instance.Initialize();

    /// <summary>Whatever fails here is logged and missing, but the app starts.</summary>
    protected override void OnInitialize()
    {
        lastMemoryCleanup = Time.RealNow;
        Guard.Run(CreateConsole);
        Guard.Run(() => _ = FileSystemLog.Instance);
        Guard.Run(() => _ = ConfigurationService.Instance);
        // One Guard covers all of AppSetup, so an exception in it also leaves out the services
        // that would have been added after that point.
        Guard.Run(AppSetup);
        Own(Stage.Scenes.ActiveChanged.Subscribe(change => ActiveSceneChangedEventHandler(change.Old, change.New)));
        // Take(1) ends the subscription after the first scene, so this runs once and not with each
        // later load.
        Own(Stage.Scenes.Loaded.Take(1).Subscribe(_ =>
        {
            QualityControl.Create();
            SrOptionsVUW.OnStartup();
        }));
    }

    private void CreateConsole()
    {
        // Without the prefab there is neither a console nor the "debug" command.
        if (Stage.Get<Resources>().Get<SceneObject>("Prefabs/ConsoleUI") is { } template)
        {
            Stage.Scenes.Persistent.Add(template.Spawn());
            ConsoleView.RegisterCommand("debug", _ => OpenDebugWindow());
        }
    }

    private void OpenDebugWindow()
    {
        // Built on first use; later calls only show the window again.
        if (!DebugServiceContainer.IsInitialized)
        {
            CreateDebugMenu();
        }

        // It lies over the window.
        ConsoleView.Instance?.HideConsoleView();
        (DebugServiceContainer.Instance.DebugOverlay as DebugOverlay)?.Show();
    }

    private void CreateDebugMenu()
    {
        DebugServiceFactory.Create(KeptLogMessages, OverScenes);
        var validation = new ValidationHelper(SceneObject.Add<RuntimeSceneValidator>());
        DebugServiceContainer.Instance.DebugOverlay.AddObjectInstanceAsTab<IValidationHelper>(validation, "Validation Helper");
    }

    private void AppSetup()
    {
        Log.Info("Creating App Services");
        _ = SupportIdentifierService.Instance;
        SetUpCloud();
        ConfigurationService configuration = ConfigurationService.Instance;
        ServiceContainer.AddService<IConfigurationService>(configuration);
        // Must come before SetUpBugReports, which uses IsStaging to choose the sandbox.
        DeploymentTarget = configuration.DeploymentTarget;
        // With no version configured, the device keeps the one it has.
        if (configuration.Version.Length > 0)
        {
            Stage.Get<Device>().AppVersion = configuration.Version;
        }

        ServiceContainer.AddService<IHardwareButtonService>(HardwareButtonService.Instance);
        ServiceContainer.AddService<IAppStoreHandler>(AppStoreHandler.Instance);
        Log.Info("Use default Age Gate");
        ServiceContainer.AddService<IAgeGateService>(AgeGateHandler.Instance);
        ServiceContainer.AddService<IDeepLinkSystem>(DeepLinkSystem.Instance);
        Stage.Scenes.Persistent.Create("DeepLinksManager").Add<DeepLinksManager>();
        SetConsole(configuration);
        SetUpBugReports(configuration);
        Own(Stage.Get<Device>().LowMemory.Subscribe(_ => OnLowMemory()));
    }

    private static void SetUpCloud()
    {
        // Without a cloud client, no IRemoteConfig is registered, so whoever asks for it must cope
        // with that.
        if (CloudServicesClient.Instance is { } cloud)
        {
            cloud.IsRemoteConfigEnabled = cloud.IsAnalyticsEnabled = true;
            ServiceContainer.AddService<IRemoteConfig>(cloud.RemoteValues);
        }
    }

    /// <summary>
    /// A missing key counts as false, as does any value other than "true" in upper or lower case.
    /// </summary>
    private static bool IsTrue(ConfigurationService configuration, string key) =>
        configuration.TryGetValue(key, out string? value) && value.Equals("true", StringComparison.OrdinalIgnoreCase);

    /// <summary>Children play here, so developers' tools are there only for who asks for them.</summary>
    private void SetConsole(ConfigurationService configuration)
    {
        Stage.Get<DeveloperMode>().IsOn = IsTrue(configuration, "App.DeveloperKeys");
        bool isShown = IsTrue(configuration, "App.DebugConsole");
        Log.Info($"GameLoader::SetConsole - Should {(isShown ? "SHOW" : "HIDE")} the debug console");
        Stage.Scenes.Persistent.Find("DebugConsole")?.SetActive(isShown);
    }

    private void SetUpBugReports(ConfigurationService configuration)
    {
        FileSystemService reports = FileSystemService.Instance;
        reports.IsSandbox = IsStaging;
        reports.baseUri = configuration.TryGetValue("App.SupportHost", out string? host) ? host : "";
        ServiceContainer.AddService<IFileSystemService>(reports);
    }

    private void OnLowMemory()
    {
        // Warnings can come in quick succession, and a full collection halts the game for a
        // moment. After a cleanup at 100 s, a warning at 105 s is ignored and one at 110 s is
        // acted on. The clock starts at initialization, so the first ten seconds are quiet too.
        if (Time.RealNow - lastMemoryCleanup >= SecondsBetweenCleanups)
        {
            GC.Collect();
            Log.Info("Low memory detected!");
            lastMemoryCleanup = Time.RealNow;
        }
    }

    private void ActiveSceneChangedEventHandler(Scene? previous, Scene next)
    {
        Log.Info($"GAME LOADER - Active Scene Changed from {previous?.Name} to {next.Name} ");
        // A scene that brings its own EventSystem keeps it, and a second one is not added.
        if (!next.FindAll<EventSystem>().Any())
        {
            next.Create("EventSystem").Add<EventSystem>();
        }
    }
}
