using System.Diagnostics.CodeAnalysis;

namespace Quillory.DebugWindow;

/// <summary>Makes the view of a tab that is no list of members.</summary>
public interface ICustomViewFactory
{
    string Title { get; }

    void CreateCustomView(UIRect parent);
}

/// <summary>Makes the views in which members are listed.</summary>
public interface IMemberViewFactory
{
    /// <summary>Whose members.</summary>
    Type DataProviderType { get; }

    IMemberUIFactory UIFactory { get; }

    bool TryCreateView(UIRect parent, [NotNullWhen(true)] out IContentView? view);
}

/// <summary>A view that rows can be put into.</summary>
public interface IContentView
{
    UIRect Transform { get; }
}

/// <summary>Makes the rows.</summary>
public interface IMemberUIFactory
{
    void CreateLabel(UIRect parent, string text);

    void CreateDebugUIComponent(UIRect viewTransform, IMemberInstance memberInstance);
}
