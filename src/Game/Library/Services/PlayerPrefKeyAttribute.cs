namespace Quillory.Core;

public enum PlayerPrefKeyType
{
    Int32,
    String,
    Boolean,
    Single,
}

/// <summary>Marks a constant that names a stored preference, for tools that list them.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PlayerPrefKeyAttribute(PlayerPrefKeyType type) : Attribute
{
    public PlayerPrefKeyType Type => type;

    /// <summary>Tools may show it, but not change it.</summary>
    public bool ReadOnly { get; init; }
}
