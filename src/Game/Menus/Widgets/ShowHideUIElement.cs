/*
 * Shows or hides a canvas group by up to three separate signals, each switched on by its own flag.
 * Scene loads are followed wherever the element starts; the connection and the menu states only if
 * it starts in the main menu. All of them end in Show or Hide, which share one fade tween.
 */
using R3;

namespace Bravonauts.Menus;

/// <summary>A part of the menu that comes and goes with the kind of scene, the connection, and the state of the menus.</summary>
public sealed class ShowHideUIElement : UIControllerBase
{
    public CanvasGroup? canvasGroup;
    public bool hideWhenNoInternet;
    public bool forceInstantShow;
    public bool forceInstantHide;
    public bool showOnGameplaySceneLoad;
    public bool disableInGameplayScenes;
    public bool showOnUiStates;

    private Tween? fadeTween;
    private IDisposable? arrivals;

    public UIState CurrentState { get; private set; }

    public void Show(bool forceInstant) => ShowHideCanvasGroup.Show(forceInstant, canvasGroup, ref fadeTween);

    public void Hide(bool forceInstant) => ShowHideCanvasGroup.Hide(forceInstant, canvasGroup, ref fadeTween);

    /// <summary>
    /// Asks for the connection afresh at each call. Without hideWhenNoInternet it shows the element
    /// in any case.
    /// </summary>
    public void CheckForShowOrHide()
    {
        if (hideWhenNoInternet && !Connection.IsThere)
        {
            Hide(true);
        }
        else
        {
            Show(forceInstantShow);
        }
    }

    protected override void OnWake()
    {
        // The loading scene counts as a gameplay scene here too, as UICONST excludes only
        // bootstrap, splash screens and main menu.
        if (disableInGameplayScenes && UICONST.IsGameplayScene())
        {
            SceneObject.SetActive(false);
        }
    }

    protected override void OnStart()
    {
        if (showOnGameplaySceneLoad)
        {
            arrivals = Stage.Scenes.Loaded.Subscribe(_ => FollowScene());
        }

        if (UICONST.ThisSceneIsMainMenu())
        {
            FollowMenu();
        }

        if (hideWhenNoInternet && !Connection.IsThere)
        {
            SceneObject.SetActive(false);
        }
    }

    protected override void OnDisable() => arrivals?.Dispose();

    private void FollowScene()
    {
        if (UICONST.IsGameplayScene())
        {
            Show(forceInstantShow);
        }
        else
        {
            Hide(forceInstantHide);
        }
    }

    private void FollowMenu()
    {
        if (hideWhenNoInternet)
        {
            // With first at 0 the opening look doesn't wait the usual two seconds. A change from
            // one kind of connection to another also comes through and leads to a new check.
            Connection.Watch(first: 0).Do(static kind => Log.Info($"{kind}")).Subscribe(kind =>
            {
                if (kind == Reachability.None)
                {
                    Hide(false);
                }
                else
                {
                    CheckForShowOrHide();
                }
            }).AddTo(this);
        }

        if (showOnUiStates)
        {
            UiStateMachine?.StateChanged.Subscribe(state =>
            {
                // The state is only recorded; whether the element shows depends on the connection
                // check.
                CurrentState = state;
                CheckForShowOrHide();
            }).AddTo(this);
        }
    }
}
