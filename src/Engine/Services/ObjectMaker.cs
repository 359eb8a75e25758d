/*
 * Makes objects for Container.Create, which fills their marked fields afterwards. Of picks the
 * constructor of a type once and caches it with its parameters and marks. Make then goes through
 * the parameters in order and takes for each a fitting argument, else a service, else the default
 * value.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Calls the constructor of a plain class with arguments and services.</summary>
internal sealed class ObjectMaker
{
    private static readonly ConcurrentDictionary<Type, ObjectMaker> Makers = new();

    private readonly ConstructorInvoker invoker;
    private readonly ParameterInfo[] parameters;
    private readonly InjectAttribute?[] marks;

    private ObjectMaker(Type type)
    {
        // The constructor with the most parameters wins; with none to choose from, MaxBy gives
        // null and the throw follows.
        ConstructorInfo constructor = OwnTypes.ConstructorsOf(type).MaxBy(candidate => candidate.GetParameters().Length)
            ?? throw new InvalidOperationException($"{type.Name} has no public constructor.");
        invoker = ConstructorInvoker.Create(constructor);
        parameters = constructor.GetParameters();
        marks = parameters.Select(parameter => parameter.GetCustomAttribute<InjectAttribute>()).ToArray();
    }

    public static ObjectMaker Of(Type type) => Makers.GetOrAdd(type, static type => new ObjectMaker(type));

    public object Make(Container container, ReadOnlySpan<Argument> arguments)
    {
        var values = new object?[parameters.Length];
        // Bit i stands for argument i, which leaves room for 64 arguments.
        ulong used = 0;
        for (int i = 0; i < parameters.Length; i++)
        {
            values[i] = TakeArgument(parameters[i].ParameterType, arguments, ref used, out object? argument)
                ? argument
                : Service(container, i);
        }

        return invoker.Invoke(values.AsSpan());
    }

    private static bool TakeArgument(Type wanted, ReadOnlySpan<Argument> arguments, ref ulong used, out object? value)
    {
        for (int i = 0; i < arguments.Length; i++)
        {
            ulong bit = 1ul << i;
            // The declared type lets a null argument match, and the value's own type lets a text
            // declared as object fill a string parameter. A used argument is skipped, so two
            // strings go to two string parameters in the order given.
            if ((used & bit) == 0 && (wanted.IsAssignableFrom(arguments[i].Type)
                || (arguments[i].Value != null && wanted.IsInstanceOfType(arguments[i].Value))))
            {
                used |= bit;
                value = arguments[i].Value;
                return true;
            }
        }

        value = null;
        return false;
    }

    private object? Service(Container container, int index)
    {
        ParameterInfo parameter = parameters[index];
        if (container.TryGet(parameter.ParameterType, marks[index]?.Id, out object? service))
        {
            return service;
        }

        if (parameter.HasDefaultValue)
        {
            return parameter.DefaultValue;
        }

        // A missing service is only reported: the constructor still runs, with null in this place.
        if (marks[index] is not { Optional: true })
        {
            Log.Error($"{parameter.Member.DeclaringType?.Name} needs {Container.Describe(parameter.ParameterType, marks[index]?.Id)}, which nobody offers in {container}.");
        }

        return null;
    }
}
