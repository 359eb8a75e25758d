namespace Quillory.DebugWindow;

/// <summary>One value that the window shows. Who enters another one doesn't write it: that is up to the row.</summary>
public interface IValueModel : IHasDebugModifiers
{
    bool IsReadOnly { get; }

    Type ValueType { get; }

    object? GetValue();
}
