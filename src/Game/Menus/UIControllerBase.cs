using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>What the controllers of menus need of each other, found in the scene when it is first asked for.</summary>
public abstract class UIControllerBase : Component
{
    public IUIController? uiController;
    public IErrorMessageUIController? errorMessageController;
    public UiStateMachine? uiStateMachine;
    public SceneLoader? sceneLoader;

    public IUIController? UIController => Find(ref uiController);

    public IErrorMessageUIController? ErrorMessageController => Find(ref errorMessageController);

    public UiStateMachine? UiStateMachine => Find(ref uiStateMachine);

    public SceneLoader? SceneLoader => Find(ref sceneLoader);

    /// <summary>Looks for what is slowest to find before anybody needs it.</summary>
    public void SetReferences()
    {
        _ = (ErrorMessageController, SceneLoader);
        Log.Info("<color=yellow><b>>>> References set, any that have not been set are either not needed or will be retrieved dynamically.</b></color>");
    }

    private T? Find<T>(ref T? known) where T : class
    {
        if (known is null or Component { IsDestroyed: true })
        {
            known = Stage.Scenes.Active.FindAll<T>(includeInactive: true).FirstOrDefault()
                ?? Stage.Scenes.Persistent.FindAll<T>(includeInactive: true).FirstOrDefault();
        }

        return known;
    }
}
