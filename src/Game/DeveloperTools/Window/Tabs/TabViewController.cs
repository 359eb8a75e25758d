/*
 * Opens and closes one tab's view and keeps its button in step. CreateView lets a subclass fill
 * the parent: one through a custom factory, the other with a label per group and a row per member.
 * DestroyView empties that parent again. It also touches the button, so it has to come before
 * DestroyTabButton.
 */
namespace Quillory.DebugWindow;

/// <summary>A tab of the debug window: its button, and its view while it is open.</summary>
internal abstract class TabViewController(TabButton tabButton)
{
    public bool IsActive { get; private set; }

    /// <summary>Where the view is, while there is one.</summary>
    protected UIRect? Parent { get; private set; }

    public void CreateView(UIRect viewParent)
    {
        Parent = viewParent;
        // Parent is already set here, so DestroyView can clear a half-built view if this throws;
        // the tab then isn't marked active and its button stays usable.
        OnCreateView(viewParent);
        IsActive = true;
        tabButton.Interactable = false;
    }

    public void DestroyView()
    {
        tabButton.Interactable = true;
        IsActive = false;
        // Removes every child, so the parent must hold nothing but this view. Without a parent
        // nothing happens.
        Parent?.Transform.DestroyChildren();
        Parent = null;
    }

    public void DestroyTabButton()
    {
        tabButton.OnClick.RemoveAllListeners();
        tabButton.SceneObject.Destroy();
    }

    protected abstract void OnCreateView(UIRect parent);
}

internal sealed class CustomTabViewController(TabButton tabButton, ICustomViewFactory viewFactory) : TabViewController(tabButton)
{
    protected override void OnCreateView(UIRect parent) => viewFactory.CreateCustomView(parent);
}

internal sealed class MemberTabViewController(TabButton tabButton, IMemberViewFactory viewFactory, IMemberCollectionProvider dataProvider)
    : TabViewController(tabButton)
{
    protected override void OnCreateView(UIRect parent)
    {
        if (!viewFactory.TryCreateView(parent, out IContentView? view))
        {
            Log.Error($"Could not spawn view for {viewFactory.GetType()}");
            return;
        }

        IMemberUIFactory rows = viewFactory.UIFactory;
        // The provider asks again at each call, so closing and reopening the tab can succeed
        // later.
        if (!dataProvider.TryGetMembers(out IMemberCategoryGroup[] groups))
        {
            rows.CreateLabel(view.Transform, "Could not create view, debug utility may still be parsing attributes.");
            return;
        }

        foreach (IMemberCategoryGroup group in groups)
        {
            rows.CreateLabel(view.Transform, group.Title);
            foreach (IMemberInstance member in group.MemberInstances)
            {
                rows.CreateDebugUIComponent(view.Transform, member);
            }
        }
    }
}
