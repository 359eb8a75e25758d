/*
 * Calls a behaviour's Activate by reflection, with arguments picked from what a meadow offers.
 * TryBegin chooses the interface, has Find match a value to each parameter, and passes what the
 * call returns to the listener through Hear. It answers false where an argument is missing or an
 * InvalidOperationException is thrown; other exceptions reach the caller.
 */
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Quests;
using R3;

namespace Rehearsals;

/// <summary>Begins whatever somebody can do, on something that suits it.</summary>
internal sealed class Deed(IActorBehaviour behaviour, Meadow meadow)
{
    private static readonly Type[] Kinds =
        [typeof(IEphemeralBehaviour<>), typeof(ITargetedEphemeralBehaviour<,>), typeof(ITargetedBehaviour<,>)];

    /// <summary>Whether there is anything to do it with.</summary>
    /// <param name="hear">Is told each answer.</param>
    public bool TryBegin(Action<object> hear)
    {
        Type? kind = behaviour is ISimpleBehaviour ? typeof(ISimpleBehaviour)
            : Array.Find(behaviour.GetType().GetInterfaces(), static kind => kind.IsGenericType && Kinds.Contains(kind.GetGenericTypeDefinition()));
        MethodInfo? begin = kind?.GetMethod("Activate");
        // Without an interface or method this is [null], which ends in false below. An Activate
        // without parameters gives an empty list and is called.
        object?[] targets = [.. begin?.GetParameters().Select(target => Find(target.ParameterType)) ?? [null]];
        if (targets.Contains(null))
        {
            return false;
        }

        try
        {
            // Unwrapped, an InvalidOperationException from Activate reaches the catch below
            // instead of coming as a TargetInvocationException. Through dynamic, the run-time type
            // chooses Hear: a stream is subscribed to, another answer is told once.
            Hear((dynamic)begin!.Invoke(behaviour, BindingFlags.DoNotWrapExceptions, null, targets, null)!, hear);
            return true;
        }
        catch (InvalidOperationException)
        {
            // He lacks a part of the body that it needs. Another one may have it.
            return false;
        }
    }

    private static void Hear<T>(Observable<T> answers, Action<object> hear) => answers.Subscribe(answer => hear(answer!));

    private static void Hear(object answer, Action<object> hear) => hear(answer);

    private object? Find(Type type)
    {
        // Tuples are filled part by part: (Vector3, float) becomes the mark's position and 1. One
        // part without a match fails the whole.
        if (type.IsAssignableTo(typeof(ITuple)))
        {
            object?[] parts = [.. type.GetGenericArguments().Select(Find)];
            return parts.Contains(null) ? null : Activator.CreateInstance(type, parts);
        }

        Transform mark = meadow.Mark.Transform;
        object[] things =
        [
            mark.Position, 1f, false, "hold", mark, mark.Get<MonoSnapPeg>()!, meadow.Thing, PegTypes.Hand, new PointerData(),
            new List<MovementConstraint>(), Observable.Return(mark.Position), new ObservableValue<Vector3>(mark.Position),
            new SwingToQuest.WebSwingTargetable(mark.Position, mark.Position + new Vector3(-2, 5, 0)),
        ];
        // The first match counts, so the order above matters: a parameter of type object would get
        // the position.
        return Array.Find(things, type.IsInstanceOfType);
    }
}
