namespace Sheets;

/// <summary>Something to look at.</summary>
/// <param name="Make">Makes a template, anew for each picture.</param>
/// <param name="Turn">Degrees by which it turns about the upright axis.</param>
/// <param name="Seconds">How long it plays before its picture is taken, for poses.</param>
internal sealed record Exhibit(string Name, Func<SceneObject> Make, float Turn = 0, float Seconds = 0)
{
    /// <summary>It stands as it should, whatever its bounds say.</summary>
    public bool IsOnTable { get; init; }

    /// <summary>Called once it has woken, to set a pose or a face.</summary>
    public Action<SceneObject>? Pose { get; init; }
}
