/*
 * Looks up by reflection, once per component class, which frame hooks it overrides and what order
 * it asks for. The constructor of Component calls Of with its runtime type, so instances of a
 * class share one cached, read-only answer.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>What the engine knows of a component class: which hooks it overrides and in which order it runs.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> Kinds = new();

    private ComponentKind(Type type)
    {
        HasUpdate = Overrides(type, nameof(Component.OnUpdate));
        HasLateUpdate = Overrides(type, nameof(Component.OnLateUpdate));
        HasPhysicsStep = Overrides(type, nameof(Component.OnPhysicsStep));
        // Without the attribute the orders stay 0. The lookup also searches base classes, so a
        // subclass without its own attribute takes over its parent's.
        if (type.GetCustomAttribute<RunOrderAttribute>() is { } order)
        {
            WakeOrder = order.Wake;
            StartOrder = order.Start;
            UpdateOrder = order.Update;
            LateUpdateOrder = order.LateUpdate;
        }
    }

    public bool HasUpdate { get; }

    public bool HasLateUpdate { get; }

    public bool HasPhysicsStep { get; }

    public int WakeOrder { get; }

    public int StartOrder { get; }

    public int UpdateOrder { get; }

    public int LateUpdateOrder { get; }

    public static ComponentKind Of(Type type) => Kinds.GetOrAdd(type, static type => new ComponentKind(type));

    /// <summary>
    /// An override in a class between Component and this type counts too, since DeclaringType then
    /// names that class.
    /// </summary>
    private static bool Overrides(Type type, string hook) =>
        OwnTypes.MethodOf(type, hook, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);
}
