using Bravonauts.App;
using Bravonauts.Jigsaw;
using R3;

namespace Bravonauts.Menus;

/// <summary>Where the child, or a grown-up, is.</summary>
public enum UIState
{
    None,
    PlayPackBrowser,
    ParentCentre,
    InGame,
    LoadingScene_InGame,
    LoadingScene_Menu,
    LoadingScene_InGame_Complete,
    SplashScreen_01,
    SplashScreen_02,
    ParentCentre_ShowAgeGate,
    AgeGateFailed,
    InGame_Jigsaw,
    ParentCentre_Information,
    ParentCentre_AppOverview,
    ParentCentre_KippoHq,
    ParentCentre_Help,
    ParentCentre_Settings,
    ParentCentre_Starbrave,
    ParentCentre_Settings_Languages,
    ParentCentre_ThuddSmash,
    CrossPromo,
    ParentCentre_VoltanSpaceRescue,
    ParentCentre_BuildAndPlay,
}

/// <summary>
/// Keeps the state of a scene's menus and tells every change. What follows from entering a scene it does by itself, when it wakes:
/// after all others, so that nobody misses it.
/// </summary>
[RunOrder(Wake = 100)]
public sealed class UiStateMachine : Component
{
    /// <summary>Writes every change into the log, if the next one agrees: nobody is to see it in a finished app.</summary>
    public bool logStateChange;
    public bool runningInEditor;

    public readonly Subject<Unit> MainMenuSceneLoaded = new();
    public readonly Subject<UIState> StateChanged = new();
    public readonly Subject<Unit> loadingSceneLoaded = new();

    [Inject]
    private readonly IAppEventService appEventService = null!;

    /// <summary>In the park.</summary>
    [Inject(Optional = true)]
    private readonly IJigsawController? jigsawController;

    public UIState CurrentState { get; private set; }

    public void SetState(UIState newState)
    {
        if (newState == CurrentState)
        {
            return;
        }

        CurrentState = newState;
        if (logStateChange && runningInEditor)
        {
            Log.Info($"<color=cyan><b>>>> SetState: {newState}</b></color>");
        }

        StateChanged.OnNext(newState);
        if (newState == UIState.PlayPackBrowser)
        {
            // The tab is part of the name under which older figures were collected.
            appEventService.LogScreen("\tmain_menu_screen", this);
        }
        else if (newState == UIState.ParentCentre_Information)
        {
            appEventService.LogScreen("parent_info_screen", this);
        }
    }

    public void OnSceneLoaded(string currentSceneName)
    {
        switch (UICONST.GetSceneNameEnum(currentSceneName))
        {
            case SceneName.SplashScreens:
                SetState(UIState.SplashScreen_01);
                break;
            case SceneName.MainMenu:
                SetState(UIState.LoadingScene_Menu);
                After.Seconds(0.1f).Subscribe(_ => EnterMainMenu()).AddTo(this);
                break;
            case SceneName.LoadingScene:
                loadingSceneLoaded.OnNext(Unit.Default);
                break;
            case SceneName.Bootstrap:
                break;
            case SceneName.KippoHq:
                SetState(UIState.LoadingScene_InGame_Complete);
                jigsawController?.StateChangedStream.Subscribe(Follow).AddTo(this);
                break;
            default:
                SetState(UIState.LoadingScene_InGame_Complete);
                break;
        }
    }

    public void WaitAndSetInGame(float delay) => After.Seconds(delay).Subscribe(_ => SetState(UIState.InGame)).AddTo(this);

    protected override void OnWake() => OnSceneLoaded(Stage.Scenes.Active.Name);

    protected override void OnStart() =>
        StateChanged.Where(state => state == UIState.LoadingScene_InGame_Complete).Subscribe(_ => WaitAndSetInGame(1)).AddTo(this);

    private void Follow(JigsawController.PlayState jigsaw)
    {
        if (jigsaw == JigsawController.PlayState.Opened)
        {
            SetState(UIState.InGame_Jigsaw);
        }
        else if (jigsaw == JigsawController.PlayState.NotStarted && CurrentState == UIState.InGame_Jigsaw)
        {
            SetState(UIState.InGame);
        }
    }

    private void EnterMainMenu()
    {
        MainMenuSceneLoaded.OnNext(Unit.Default);
        SetState(UIState.PlayPackBrowser);
    }
}
