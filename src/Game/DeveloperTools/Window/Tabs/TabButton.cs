/*
 * Wraps a tab's title and button for its controller, and adds a helper that empties a transform.
 */
namespace Quillory.DebugWindow;

public sealed class TabButton : Component
{
    [Required] public Label titleUi = null!;
    [Required] public Button button = null!;

    public DesignerEvent OnClick => button.onClick;

    public bool Interactable
    {
        get => button.interactable;
        set => button.interactable = value;
    }

    public void Setup(string title) => titleUi.text = title;
}

internal static class ViewExtensions
{
    public static void DestroyChildren(this Transform parent)
    {
        // Runs backwards, so a child that leaves the list at once doesn't shift the ones still to
        // come.
        for (int i = parent.Children.Count - 1; i >= 0; i--)
        {
            parent.Children[i].SceneObject.Destroy();
        }
    }
}
