namespace Engine;

/// <summary>States when components of this kind run within a phase. Lower comes first; 0 is the order of the scene.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunOrderAttribute : Attribute
{
    public int Wake { get; init; }

    public int Start { get; init; }

    /// <summary>Holds for updates and physics steps.</summary>
    public int Update { get; init; }

    /// <summary>See <see cref="LateOrder"/> for the places that matter.</summary>
    public int LateUpdate { get; init; }
}

/// <summary>
/// The order in which things follow each other after animation. Each reads what the one before wrote:
/// in another order the picture lags a frame.
/// </summary>
public static class LateOrder
{
    public const int Camera = -20;
    public const int Followers = 0;
}
