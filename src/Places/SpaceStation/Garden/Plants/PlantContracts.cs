namespace Bravonauts.Places.SpaceStation;

/// <summary>What a garden plant needs now.</summary>
public enum PlantNeed
{
    Water = 0,
    Sun = 1,

    /// <summary>It is fully grown.</summary>
    None = 2,

    /// <summary>Only a bed without a plant.</summary>
    Seed = 3,
}

public interface IHasPlantNeed
{
    /// <summary>Has a value from the beginning, before the plant wakes.</summary>
    ReadOnlyObservableValue<PlantNeed> CurrentNeed { get; }
}

public interface IWaterable
{
    /// <summary>Where to aim.</summary>
    Vector3 Position { get; }

    /// <summary>One watering. Whoever waters decides how often.</summary>
    void ApplyWater();
}

public interface ISunable
{
    void ApplySun();
}

public interface IGrowablePlant : IHasPlantNeed, IWaterable, ISunable;

/// <summary>Something waterable that is found on an actor.</summary>
public interface IWaterableActorComponent : IWaterable, IActorComponent;
