namespace Bravonauts.Behaviours;

/// <summary>Knows how fast the road goes by under those who drive on it.</summary>
public interface IDrivingManager
{
    /// <summary>Units a second to the left.</summary>
    ReadOnlyObservableValue<float> DrivingSpeed { get; }
}
