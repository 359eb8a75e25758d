/*
 * Hide records whether each component was enabled before it turns it off, and ShowAgain restores
 * that and forgets the record.
 */
namespace Bravonauts.DeveloperTools;

/// <summary>Switches components off and later gives each its own state back.</summary>
internal sealed class HiddenComponents<T> where T : Component
{
    private readonly Dictionary<T, bool> enabledStates = [];

    public bool AreHidden { get; private set; }

    public void Hide(IEnumerable<T> components)
    {
        AreHidden = true;
        foreach (T component in components)
        {
            // Must not run twice for one component before ShowAgain, or "off" is recorded as its
            // own state.
            enabledStates[component] = component.Enabled;
            component.Enabled = false;
        }
    }

    public void ShowAgain()
    {
        AreHidden = false;
        foreach ((T component, bool wasEnabled) in enabledStates)
        {
            if (component.Exists())
            {
                component.Enabled = wasEnabled;
            }
        }

        enabledStates.Clear();
    }
}
