/*
 * Feeds the debug window with the components that the scene validator found faulty, and with the
 * messages of one chosen by number. ValidateScene must run first, as both lists stay empty until
 * the validator has a result.
 */
using Quillory.DebugWindow;

namespace Bravonauts.DeveloperTools.Validation;

/// <summary>The debug window's page about forgotten settings.</summary>
public interface IValidationHelper
{
    [ShowAsList]
    [UpdateEvery(0.2f)]
    IEnumerable<string> InvalidItems { get; }

    /// <summary>What is wrong with the item of that number.</summary>
    [ShowAsList]
    [UpdateEvery(0.2f)]
    IEnumerable<string> ErrorsForIndex { get; }

    [UpdateEvery(0.2f)]
    int ErrorMessageIndex { get; set; }

    void ValidateScene();
}

public sealed class ValidationHelper(RuntimeSceneValidator sceneValidator) : IValidationHelper
{
    public int ErrorMessageIndex { get; set; }

    public IEnumerable<string> InvalidItems => Invalid.Select(static component => $"{component.SceneObject.Name}[{component.GetType().FullName}]");

    public IEnumerable<string> ErrorsForIndex
    {
        get
        {
            // Copied once, so that the length, the clamped number and the component picked all
            // refer to the same list.
            Component[] invalid = [.. Invalid];
            if (invalid.Length == 0)
            {
                return [];
            }

            // The number is written back, so the window shows the one in use: with 3 items, 7
            // becomes 2 and -1 becomes 0. The component is then checked afresh, so its messages
            // reflect its present state.
            ErrorMessageIndex = Math.Clamp(ErrorMessageIndex, 0, invalid.Length - 1);
            ((IValidatable)invalid[ErrorMessageIndex]).IsValid(out string[] errors);
            return errors;
        }
    }

    /// <summary>The scene may have ended since it was validated.</summary>
    private IEnumerable<Component> Invalid => sceneValidator.InvalidComponents.Where(static component => component.Exists());

    public void ValidateScene() => sceneValidator.ValidateScene(shouldLogErrors: true);
}
