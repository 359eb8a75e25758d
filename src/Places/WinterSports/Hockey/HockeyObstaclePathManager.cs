namespace Bravonauts.Places.WinterSports;

/// <summary>The paths of the goalkeepers. No two share one.</summary>
public sealed class HockeyObstaclePathManager : Component
{
    [Required] public List<ObstaclePath> paths = [];

    /// <summary>None if all are taken.</summary>
    public ObstaclePath? GetPath(HockeyObstacle obstacle)
    {
        ObstaclePath? free = paths.Find(static path => path.Owner == null);
        free?.AssignOwner(obstacle);
        return free;
    }

    public void ResetPath(HockeyObstacle obstacle) => paths.Find(path => path.Owner == obstacle)?.RemoveOwner();
}

/// <summary>Where one goalkeeper goes to and fro.</summary>
[Authored]
public sealed class ObstaclePath
{
    public Transform[] waypoints = [];

    public HockeyObstacle? Owner { get; private set; }

    public void AssignOwner(HockeyObstacle obstacle) => Owner = obstacle;

    public void RemoveOwner() => Owner = null;
}
