using R3;

namespace Bravonauts.Menus;

/// <summary>Shows messages to grown-ups. Each subscription shows its own copy of the template.</summary>
public interface IErrorMessageUIController
{
    /// <summary>Answers once when the message is closed.</summary>
    Observable<Unit> ErrorMessageObservable(SceneObject template);

    /// <summary>Answers once: true for yes, false for no.</summary>
    Observable<bool> ContinuableErrorMessageObservable(SceneObject template);

    void ShowNonReactiveErrorMessage(SceneObject template);
}
