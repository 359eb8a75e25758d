/*
 * Runs the scene check on demand and keeps the faulty components in a list that callers can only
 * read through the property.
 */
namespace Bravonauts.DeveloperTools.Validation;

/// <summary>Validates the active scene whenever it is asked, and remembers the result.</summary>
public sealed class RuntimeSceneValidator : Component
{
    private readonly List<Component> invalidComponents = [];

    public IReadOnlyList<Component> InvalidComponents => invalidComponents;

    public void ValidateScene(bool shouldLogErrors)
    {
        // The check stands first so that it runs, and refills the list, even when nothing is
        // logged.
        if (!Utilities.IsActiveSceneValid(invalidComponents, shouldLogErrors) && shouldLogErrors)
        {
            Log.Error($"<color=#FF6666>SCENE CONFIG IS INVALID!</color> {invalidComponents.Count} error(s), see above logs above for details");
        }
    }
}
