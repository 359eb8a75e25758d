namespace Engine;

/// <summary>
/// On a class or struct: a small record of settings that belongs to the component which holds it, so that a copy gets its own.
/// On a field that is not public: it is copied like a public one.
/// Readonly members are not looked into: what they refer to is still the original's in a copy.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>On a public field: run-time state, which a copy begins anew.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
