namespace Engine;

/// <summary>
/// On a field of a component, or of an <see cref="AuthoredAttribute">authored</see> record that it holds: it can't work without.
/// What is still null or empty when the component is injected is reported.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RequiredAttribute : Attribute;
