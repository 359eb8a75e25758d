/*
 * Plays transitions at two moments: when a scene has loaded, and when the menu state changes. On
 * loading, the previous scene selects a strategy from one list, or else the fallback, and a splash
 * picture that is no longer wanted is destroyed. On a state change, the other list says which
 * strategies to show or hide. The strategies do the covering and uncovering; the controller
 * chooses among them.
 */
using Bravonauts.App;
using R3;

namespace Bravonauts.Menus;

public enum ShowOrHide
{
    Show,
    Hide,
}

[Authored]
public sealed class UIStateTransitionStrategyMapping
{
    public UIState state;
    public ShowOrHide showOrHide;
    public bool forceInstant;
    public SceneTransitionStrategy? sceneTransitionStrategy;
}

[Authored]
public sealed class SceneToTransitionStrategyMapping
{
    public SceneName previousScene;
    public SceneTransitionStrategy? sceneTransitionStrategy;
}

/// <summary>Reveals a scene in the way that fits where the child comes from, and covers it when the menus ask for it.</summary>
public sealed class SceneTransitionsUIController : UIControllerBase
{
    public CanvasGroup? splashScreen;
    public BlueBlockerSceneTransitionStrategy? blueBlocker;
    public List<UIStateTransitionStrategyMapping> uIStateTransitionStrategyMappings = [];
    public List<SceneToTransitionStrategyMapping> sceneToTransitionStrategyMappings = [];
    public SceneTransitionStrategy? fallbackSceneTransitionStrategy;

    private IDisposable? arrivals;

    public void FadeBlueBlockerOut() => blueBlocker?.HideTransitionOverlay(false);

    public void DoSceneTransitionStrategy()
    {
        // The fallback serves only when no entry matches; an entry whose strategy is left empty
        // means no transition at all for that previous scene.
        SceneToTransitionStrategyMapping? fitting = sceneToTransitionStrategyMappings.Find(entry => entry.previousScene == UICONST.PreviousScene);
        (fitting == null ? fallbackSceneTransitionStrategy : fitting.sceneTransitionStrategy)?.DoSceneTransition();
    }

    protected override void OnEnable() => arrivals = Stage.Scenes.Loaded.Subscribe(_ => Reveal());

    protected override void OnDisable() => arrivals?.Dispose();

    protected override void OnStart() => UiStateMachine?.StateChanged.Subscribe(Follow).AddTo(this);

    private void Reveal()
    {
        DoSceneTransitionStrategy();
        // After the splash screens the picture must stay for now, since the chosen strategy may
        // still be fading it; from elsewhere it goes at once.
        if (UICONST.PreviousScene != SceneName.SplashScreens)
        {
            splashScreen?.SceneObject.Destroy();
        }
    }

    private void Follow(UIState state)
    {
        // There is no early exit: two entries for the same state both run, in list order.
        foreach (UIStateTransitionStrategyMapping mapping in uIStateTransitionStrategyMappings)
        {
            if (mapping.state != state)
            {
                continue;
            }

            if (mapping.showOrHide == ShowOrHide.Show)
            {
                mapping.sceneTransitionStrategy?.ShowTransitionOverlay(mapping.forceInstant);
            }
            else
            {
                mapping.sceneTransitionStrategy?.HideTransitionOverlay(mapping.forceInstant);
            }
        }
    }
}
