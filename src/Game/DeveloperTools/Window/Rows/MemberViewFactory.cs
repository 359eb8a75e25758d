/*
 * Provides the scrolling view of a member tab and the rows inside it. MemberViewFactory spawns the
 * view and offers the row factory through UIFactory; the tab's controller then asks that factory
 * for labels and member rows, to be placed under the view's content transform.
 * MemberUIComponentFactory picks the prefab by the kind of member, spawns it and binds the member
 * to it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Quillory.DebugWindow;

/// <summary>Lists members in a view that scrolls.</summary>
public sealed class MemberViewFactory : DataAsset, IMemberViewFactory
{
    [Required] public MemberUIComponentFactory uiFactory = null!;
    [Required] public SceneObject viewPrefab = null!;

    public Type DataProviderType => typeof(IMemberCollectionProvider);

    public IMemberUIFactory UIFactory => uiFactory;

    public bool TryCreateView(UIRect parent, [NotNullWhen(true)] out IContentView? view)
    {
        SceneObject made = viewPrefab.Spawn(parent.Transform);
        view = made.Get<IContentView>();
        // A prefab without an IContentView can't take rows, so what was just spawned is removed
        // again and the caller gets false with a null view.
        if (view == null)
        {
            made.Destroy();
        }

        return view != null;
    }
}

/// <summary>A view whose rows scroll.</summary>
public sealed class ScrollViewList : Component, IContentView
{
    [Required] public UIRect contentTransform = null!;

    UIRect IContentView.Transform => contentTransform;
}

/// <summary>Makes a row for each member, by what it is.</summary>
public sealed class MemberUIComponentFactory : DataAsset, IMemberUIFactory
{
    [Required] public DebugWindowField fieldAssetReference = null!;
    [Required] public DebugWindowListField listFieldAssetReference = null!;
    [Required] public DebugWindowMethod methodAssetReference = null!;
    [Required] public DebugWindowLabel labelAssetReference = null!;

    public void CreateLabel(UIRect parent, string text) => labelAssetReference.Spawn(parent.Transform).SetText(text);

    public void CreateDebugUIComponent(UIRect viewTransform, IMemberInstance memberInstance)
    {
        switch (memberInstance)
        {
            case IMethodInstance method:
                methodAssetReference.Spawn(viewTransform.Transform).BindModel(method);
                break;
            // Must stand before the plain field case, which matches every IFieldInstance and would
            // take the lists as well.
            case IFieldInstance field when ShouldDisplayAsList(field.FieldDescriptor):
                listFieldAssetReference.Spawn(viewTransform.Transform).BindModel(field);
                break;
            case IFieldInstance field:
                fieldAssetReference.Spawn(viewTransform.Transform).BindModel(field);
                break;
            // An unknown kind of member leaves its message in the view as well as in the log, and
            // the members after it still get their rows.
            default:
                IMemberDescriptor descriptor = memberInstance.MemberDescriptor;
                string message = $"Failed to create UI for {descriptor.Name} of type {memberInstance.GetType().Name} with descriptor "
                    + $"{descriptor.GetType().Name} and debug attribute {descriptor.DebugInfo.GetType().Name}";
                CreateLabel(viewTransform, message);
                Log.Error(message);
                break;
        }
    }

    /// <summary>
    /// Judges by the descriptor's type, not by the current value, so a list that is null still gets
    /// a list row. Arrays and List&lt;T&gt; implement IList and need no modifier; a
    /// HashSet&lt;T&gt; is merely enumerable and needs IShowAsList. A string without that modifier
    /// stays a plain field.
    /// </summary>
    private static bool ShouldDisplayAsList(IFieldDescriptor field) =>
        typeof(System.Collections.IList).IsAssignableFrom(field.ValueType)
        || (field.HasModifier<IShowAsList>() && typeof(System.Collections.IEnumerable).IsAssignableFrom(field.ValueType));
}
