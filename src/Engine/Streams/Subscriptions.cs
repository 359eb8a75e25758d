using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using R3;

namespace Engine;

public static class Subscriptions
{
    private static readonly ConcurrentDictionary<Type, Func<IDisposable, bool>> Tests = new();

    /// <summary>Ends the subscription with this component.</summary>
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        owner.Own(subscription);
        return subscription;
    }

    /// <summary>Ends the subscription with this object.</summary>
    public static T AddTo<T>(this T subscription, SceneObject owner) where T : IDisposable => subscription.AddTo(owner.Transform);

    /// <summary>Whether the stream has ended or was unsubscribed, so that nobody needs to hold the subscription any more.</summary>
    internal static bool IsOver(IDisposable subscription) => Tests.GetOrAdd(subscription.GetType(), MakeTest)(subscription);

    [DynamicDependency(nameof(Observer<>.IsDisposed), typeof(Observer<>))]
    [UnconditionalSuppressMessage("Trimming", "IL2075", Justification = "It is the property that is named above.")]
    private static Func<IDisposable, bool> MakeTest(Type type)
    {
        if (type == typeof(CompositeDisposable))
        {
            return static group => ((CompositeDisposable)group).IsDisposed;
        }

        // R3 answers a subscription with its observer, whose base class knows whether it has ended.
        Type? observer = type.BaseType;
        while (observer != null && !(observer.IsGenericType && observer.GetGenericTypeDefinition() == typeof(Observer<>)))
        {
            observer = observer.BaseType;
        }

        PropertyInfo? hasEnded = observer?.GetProperty(nameof(Observer<>.IsDisposed));
        return hasEnded == null ? static _ => false : subscription => (bool)hasEnded.GetValue(subscription)!;
    }
}
