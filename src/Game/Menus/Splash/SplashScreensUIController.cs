using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

/// <summary>
/// Shows two pictures, behind which the menu gets ready, and leads on to it. A key goes on to what comes next; fingers play with the letters.
/// </summary>
public sealed class SplashScreensUIController : Component
{
    private const float SecondsBefore = 0.1f;
    private const float SecondsOfFirst = 3;
    private const float SecondsOfSecond = 6;
    private const float SecondsToHide = 0.3f;
    private const float LongestWaitForValues = 2;

    public string nextScene = "";
    [Required] public SplahPart? splash1UiView;
    [Required] public SplahPart? splash2UiView;
    [Required] public SceneLoader? sceneLoader;

    [Inject]
    private readonly IRemoteConfigurationService remoteConfiguration = null!;

    private readonly Subject<Unit> skipped = new();
    private SceneLoad? next;

    public bool IsInternetAvailable() => Stage.Get<Device>().Reachability != Reachability.None;

    public void Splash01_Show()
    {
        splash1UiView!.Hide(true);
        splash2UiView!.Hide(true);
        After.Seconds(SecondsBefore).Subscribe(_ =>
        {
            splash1UiView.Show();
            OnSplash01_Finished();
        }).AddTo(this);
    }

    public void OnSplash01_Finished() => AfterOrSkipped(SecondsOfFirst).Subscribe(_ => Splash02_Show()).AddTo(this);

    public void Splash02_Show()
    {
        splash1UiView!.Hide(false);
        splash2UiView!.Show();
        OnSplash02_Finished();
    }

    public void OnSplash02_Finished() => AfterOrSkipped(SecondsOfSecond)
        .Do(_ => splash2UiView!.Hide(false))
        .SelectMany(_ => After.Seconds(SecondsToHide))
        .SelectMany(_ => ValuesOrNot())
        .Subscribe(_ => GoOn())
        .AddTo(this);

    protected override void OnStart()
    {
        next = Stage.Scenes.Load(nextScene, activate: false);
        next.BuildNow();
        Splash01_Show();
    }

    protected override void OnUpdate()
    {
        if (Stage.Get<Keyboard>().AnyWentDown)
        {
            skipped.OnNext(Unit.Default);
        }
    }

    private Observable<Unit> AfterOrSkipped(float seconds) => After.Seconds(seconds).Merge(skipped).Take(1);

    /// <summary>The values of this run may decide what the menu shows, but nobody waits long for them.</summary>
    private Observable<Unit> ValuesOrNot()
    {
        if (!IsInternetAvailable())
        {
            Log.Info($"Loading main menu, no internet available {Stage.Get<Device>().Reachability}");
            return Observable.Return(Unit.Default);
        }

        return remoteConfiguration.RemoteDataFetched.Where(isFetched => isFetched).AsUnitObservable()
            .Merge(After.Seconds(LongestWaitForValues))
            .Take(1)
            .SelectMany(_ => After.Frames());
    }

    /// <summary>A menu that can't be built gets more chances, and words for adults, by way of the loading scene.</summary>
    private void GoOn() => sceneLoader!.LoadScene(nextScene, skipLoadingScene: next?.Error == null);
}
