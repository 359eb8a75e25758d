namespace Bravonauts.BrickBuilding;

/// <summary>Tells how much more a scene can carry of what children take out of its drawers.</summary>
public interface IBuildAndPlaySpawnLimitService
{
    public enum SpawnType
    {
        Character = 0,
        Prop = 1,
        Brick = 2,
    }

    /// <summary>True while one more of this kind may come. Always the same object for a kind.</summary>
    ReadOnlyObservableValue<bool> GetCanSpawnProperty(SpawnType type);

    /// <summary>How many of this kind the whole budget pays for.</summary>
    int MaximumOfAType(SpawnType type);

    /// <summary>How many more of this kind the budget pays for now.</summary>
    int CurrentMaximumOfAType(SpawnType type);
}
