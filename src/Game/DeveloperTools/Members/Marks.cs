namespace Quillory.DebugWindow;

/// <summary>Why a member is in the debug window.</summary>
public interface IDebugInfo;

/// <summary>Puts a field, property or method into the debug window: among the scene's items, or among the static ones.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ShowInDebugWindowAttribute : Attribute, IDebugInfo;

/// <summary>Puts a static member onto the window's page about the app.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class AppInfoAttribute : Attribute, IDebugInfo;
