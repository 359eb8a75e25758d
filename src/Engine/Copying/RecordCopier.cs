/*
 * Turns a type known only at run time into a call of the generic FieldCopier. Records get a
 * delegate that makes and fills the copy in one go; components get a ComponentCopier, whose New
 * and CopyFields are separate steps. Both are cached by type, so reflection is needed only to set
 * them up.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Makes new objects of a class and copies the authored fields into them.</summary>
internal static class RecordCopier
{
    private static readonly ConcurrentDictionary<Type, Func<object, CopyMap, object>> Copiers = new();
    private static readonly ConcurrentDictionary<Type, ComponentCopier> ComponentCopiers = new();

    public static Func<object, CopyMap, object> Of(Type type) => Copiers.GetOrAdd(type, static type =>
        typeof(RecordCopier).GetMethod(nameof(CopyRecord), BindingFlags.Static | BindingFlags.NonPublic)!
            .MakeGenericMethod(type).CreateDelegate<Func<object, CopyMap, object>>());

    public static ComponentCopier OfComponent(Type type) => ComponentCopiers.GetOrAdd(type, static type =>
        (ComponentCopier)Activator.CreateInstance(typeof(ComponentCopier<>).MakeGenericType(type))!);

    private static object CopyRecord<T>(object original, CopyMap map) where T : class, new()
    {
        // The constructor runs first, so fields that aren't copied keep the values it gives them.
        var copy = new T();
        FieldCopier<T>.CopyAll(ref copy, (T)original, map);
        return copy;
    }
}

internal abstract class ComponentCopier
{
    public abstract Component New();

    public abstract void CopyFields(Component original, Component copy, CopyMap map);
}

internal sealed class ComponentCopier<T> : ComponentCopier where T : Component, new()
{
    public override Component New() => new T();

    public override void CopyFields(Component original, Component copy, CopyMap map)
    {
        // A ref argument needs a variable of type T itself; it refers to the same object, so the
        // caller's copy is filled.
        var target = (T)copy;
        FieldCopier<T>.CopyAll(ref target, (T)original, map);
    }
}
