using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A member marked with <see cref="InjectAttribute"/>.</summary>
internal abstract class InjectedMember
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, InjectedMember[]> Members = new();

    public static InjectedMember[] Of(Type type) => Members.GetOrAdd(type, static type => Collect(type).ToArray());

    public abstract void Fill(object target, Container container);

    private static IEnumerable<InjectedMember> Collect(Type type)
    {
        // A base class is filled before the classes built on it.
        if (type.BaseType is { } ancestor && ancestor != typeof(object) && ancestor != typeof(Component))
        {
            foreach (InjectedMember inherited in Of(ancestor))
            {
                yield return inherited;
            }
        }

        foreach (FieldInfo field in type.GetFields(Declared))
        {
            if (field.GetCustomAttribute<InjectAttribute>() is { } mark)
            {
                yield return new Value(field.FieldType, mark, field.SetValue);
            }
        }

        foreach (PropertyInfo property in type.GetProperties(Declared))
        {
            if (property.GetCustomAttribute<InjectAttribute>() is { } mark)
            {
                yield return new Value(property.PropertyType, mark, property.SetValue);
            }
        }

        foreach (MethodInfo method in type.GetMethods(Declared))
        {
            if (method.GetCustomAttribute<InjectAttribute>() != null)
            {
                yield return new Call(method);
            }
        }
    }

    private sealed class Value(Type type, InjectAttribute mark, Action<object, object?> set) : InjectedMember
    {
        public override void Fill(object target, Container container)
        {
            if (container.TryGet(type, mark.Id, out object? service))
            {
                set(target, service);
            }
            else if (!mark.Optional)
            {
                Log.Error($"{target} needs {Container.Describe(type, mark.Id)}, which nobody offers in {container}.");
            }
        }
    }

    private sealed class Call(MethodInfo method) : InjectedMember
    {
        private readonly ParameterInfo[] parameters = method.GetParameters();

        public override void Fill(object target, Container container)
        {
            var values = new object?[parameters.Length];
            for (int i = 0; i < parameters.Length; i++)
            {
                InjectAttribute? mark = parameters[i].GetCustomAttribute<InjectAttribute>();
                if (!container.TryGet(parameters[i].ParameterType, mark?.Id, out values[i]) && mark is not { Optional: true })
                {
                    Log.Error($"{target} needs {Container.Describe(parameters[i].ParameterType, mark?.Id)}, which nobody offers in {container}.");
                    return;
                }
            }

            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null);
        }
    }
}
