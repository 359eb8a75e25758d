using System.Diagnostics.CodeAnalysis;

namespace Quillory.DebugWindow;

/// <summary>Changes how the debug window shows a member. Any attribute can be one.</summary>
public interface IDebugModifier;

/// <summary>Stands in place of the member's own name.</summary>
public interface ICustomName : IDebugModifier
{
    string Name { get; }
}

/// <summary>The colour is edited without its alpha, which is always this.</summary>
public interface IFixedAlpha : IDebugModifier
{
    float Alpha { get; }
}

/// <summary>What can be counted through is shown entry by entry, though it is no list.</summary>
public interface IShowAsList : IDebugModifier;

/// <summary>Shown as text, whatever it is.</summary>
public interface IShowAsString : IDebugModifier;

/// <summary>Read again every so many seconds, also while the game stands still.</summary>
public interface IPeriodicUpdateConfig : IDebugModifier
{
    float PeriodSeconds { get; }
}

/// <summary>The number is set with a slider.</summary>
public interface ISliderConfig : IDebugModifier
{
    float Min { get; }

    float Max { get; }
}

/// <summary>The slider only stops at multiples of this.</summary>
public interface INumberStep : IDebugModifier
{
    double Step { get; }
}

/// <summary>Lower ones come first.</summary>
public interface ISortPriority : IDebugModifier
{
    int Priority { get; }
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ShowAsListAttribute : Attribute, IShowAsList;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class UpdateEveryAttribute(float periodSeconds) : Attribute, IPeriodicUpdateConfig
{
    public float PeriodSeconds => periodSeconds;
}

public interface IHasDebugModifiers
{
    IReadOnlyList<IDebugModifier> Modifiers { get; }
}

public static class DebugModifierExtensions
{
    public static bool HasModifier<T>(this IHasDebugModifiers model) => model.Modifiers.Any(static modifier => modifier is T);

    public static bool TryGetModifier<T>(this IHasDebugModifiers model, [NotNullWhen(true)] out T? found) where T : class, IDebugModifier
    {
        found = model.Modifiers.OfType<T>().FirstOrDefault();
        return found != null;
    }
}
