using System.Numerics;

namespace Bravonauts.BrickBuilding;

/// <summary>Gives a game its bricks one after the other.</summary>
public interface IBrickSpawner
{
    List<SceneObject> SpawnedBricks { get; set; }

    /// <summary>Of one supply.</summary>
    int BricksAmount { get; set; }

    /// <summary>Forgets all bricks; it ends none.</summary>
    void ClearAllImmediate();

    void SetupBricks();

    /// <summary>None when there is nothing left to drop.</summary>
    BuildYourOwnBrick? SpawnBlock(Vector3 spawnPoint);
}
