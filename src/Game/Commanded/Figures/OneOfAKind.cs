namespace Bravonauts.Commanded;

/// <summary>
/// The one component of a class that a place has, for all who must find it. It belongs to the stage: several may run side by side.
/// </summary>
public static class OneOfAKind<T> where T : Component
{
    public static T? Instance => Stage.Current.Get<Known>().One is { IsDestroyed: false } one ? one : null;

    /// <summary>To be called when it wakes.</summary>
    public static void Set(T one) => one.Stage.Get<Known>().One = one;

    /// <summary>To be called when it ends. A newer one may have taken its place already.</summary>
    public static void Clear(T one)
    {
        Known known = one.Stage.Get<Known>();
        if (known.One == one)
        {
            known.One = null;
        }
    }

    private sealed class Known : StageSystem
    {
        public T? One { get; set; }
    }
}
