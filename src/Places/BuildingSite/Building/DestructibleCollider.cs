namespace Bravonauts.Places.BuildingSite;

/// <summary>Marks a trigger that knocks bricks about: fists, a wrecking ball.</summary>
public sealed class DestructibleCollider : Component
{
    /// <summary>Whether it also bursts the houses that the child has built.</summary>
    public bool burstsModules;

    /// <summary>Touches bricks and modules, and no finger.</summary>
    public const string Layer = "Wreckers";
}
