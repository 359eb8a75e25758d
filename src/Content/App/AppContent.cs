using Bravonauts.App;
using Bravonauts.Content.Shell;
using Quillory.DebugWindow;

namespace Bravonauts.Content;

/// <summary>What the app itself consists of, apart from its scenes.</summary>
public static class AppContent
{
    /// <summary>To be called once, before anything else of the app starts.</summary>
    public static void Register(Stage stage)
    {
        Resources resources = stage.Get<Resources>();
        resources.Add("Prefabs/ConsoleUI", ConsoleTemplate.Make);
        resources.Add(DebugOverlay.TemplatePath, DebugWindowTemplate.Make);
        resources.AddTo("Traits", [.. Traits.All]);
        resources.Add("AgeGate_Landscape", AgeGateTemplate.Make);
        resources.Add(VideoViewTemplate.Path, VideoViewTemplate.Make);
        Promotion.Register(stage);
    }

    /// <summary>The services that all scenes share: see <see cref="SceneSet.Populate"/>.</summary>
    public static void BuildServices(Scene scene)
    {
        SceneObject app = scene.Create("App");
        app.Add<PerVersionDataRepository>();
        app.Add<SessionDataServiceInstaller>();
        app.Add<AnalyticsEventService>();
        app.Add<MonoAppRatingService>();
        app.Add<MonoMessagingServiceInstaller>();
        app.Add<CloudRemoteConfigurationService>();
        app.Add<BugReportService>();
        app.Add<AgeGateService>();
        Promotion.AddService(app);
        app.Add<PlaythruPersistentKeyValueStorage>();
        ShellScenes.AddServices(app);
    }
}
