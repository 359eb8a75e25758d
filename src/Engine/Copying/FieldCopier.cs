/*
 * Builds, for each type T, one delegate that copies the authored fields of an original into an
 * existing copy. Compile walks those fields by reflection once and emits IL for them; the static
 * field of the generic class keeps the result, so later copies run without reflection. A field
 * type whose ValueCopier holds a delegate is passed through it with the CopyMap, others are
 * assigned as they are.
 */
using System.Reflection;
using System.Reflection.Emit;
using R3;

namespace Engine;

/// <summary>Copies the authored fields of one class or struct. Compiled on first use.</summary>
internal static class FieldCopier<T>
{
    public static readonly FieldCopy<T> CopyAll = FieldCopiers.Compile<T>();
}

internal delegate void FieldCopy<T>(ref T copy, T original, CopyMap map);

internal static class FieldCopiers
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Type[] Watched = [typeof(Observable<>), typeof(ReadOnlyObservableList<>), typeof(ReadOnlyObservableMap<,>)];

    /// <summary>
    /// Writes a method that says "copy.field = original.field" for each field, because reading and setting them by reflection would take
    /// far longer.
    /// </summary>
    public static FieldCopy<T> Compile<T>()
    {
        // Private fields marked as authored, and those of structs, can be reached only because
        // visibility checks are skipped.
        var method = new DynamicMethod($"Copy {typeof(T).Name}", null, [typeof(T).MakeByRefType(), typeof(T), typeof(CopyMap)],
            typeof(T).Module, skipVisibility: true);
        ILGenerator code = method.GetILGenerator();
        foreach (FieldInfo field in AuthoredFields(typeof(T)))
        {
            code.Emit(OpCodes.Ldarg_0);
            if (!typeof(T).IsValueType)
            {
                // The argument is a reference to the variable: for a class the object in it must
                // be loaded first, while for a struct Stfld takes the address itself.
                code.Emit(OpCodes.Ldind_Ref);
            }

            FieldInfo copier = typeof(ValueCopier<>).MakeGenericType(field.FieldType).GetField(nameof(ValueCopier<int>.Copy))!;
            // Decided while emitting, so a plain field costs only a load and a store. Otherwise
            // the delegate must lie on the stack before its arguments, value and then map; its
            // result is what Stfld stores.
            bool isAssigned = copier.GetValue(null) == null;
            if (!isAssigned)
            {
                code.Emit(OpCodes.Ldsfld, copier);
            }

            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldfld, field);
            if (!isAssigned)
            {
                code.Emit(OpCodes.Ldarg_2);
                code.Emit(OpCodes.Callvirt, copier.FieldType.GetMethod("Invoke")!);
            }

            code.Emit(OpCodes.Stfld, field);
        }

        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<FieldCopy<T>>();
    }

    /// <summary>What has subscribers is run-time state: shared with a copy, both would hear of each other.</summary>
    private static bool IsWatched(Type type)
    {
        Type? at = type;
        while (at != null && !(at.IsGenericType && Watched.Contains(at.GetGenericTypeDefinition())))
        {
            // Subclasses count too: a Subject of int is caught at its base, Observable of int.
            at = at.BaseType;
        }

        return at != null;
    }

    private static IEnumerable<FieldInfo> AuthoredFields(Type type)
    {
        // Reflection does not list a base class's private fields for a derived type, so each level
        // is asked for its own. Component's own fields are left out.
        for (Type? at = type; at != null && at != typeof(object) && at != typeof(Component); at = at.BaseType)
        {
            foreach (FieldInfo field in at.GetFields(Declared))
            {
                bool isAuthored = field.IsPublic || at.IsValueType || field.IsDefined(typeof(AuthoredAttribute));
                if (isAuthored && !field.IsInitOnly && !field.IsDefined(typeof(NotCopiedAttribute)) && !IsWatched(field.FieldType))
                {
                    yield return field;
                }
            }
        }
    }
}
