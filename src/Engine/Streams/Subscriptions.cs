namespace Engine;

public static class Subscriptions
{
    /// <summary>Ends the subscription with this component.</summary>
    public static T AddTo<T>(this T subscription, Component owner) where T : IDisposable
    {
        owner.Own(subscription);
        return subscription;
    }

    /// <summary>Ends the subscription with this object.</summary>
    public static T AddTo<T>(this T subscription, SceneObject owner) where T : IDisposable => subscription.AddTo(owner.Transform);
}
