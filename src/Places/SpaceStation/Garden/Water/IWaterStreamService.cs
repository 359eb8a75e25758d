namespace Bravonauts.Places.SpaceStation;

/// <summary>One spout. Whoever pours makes it and keeps it.</summary>
/// <param name="getPositionAndRotation">Where the spout is now, and where it points.</param>
public sealed class WaterStreamSource(Func<(Vector3 Position, Quaternion Rotation)> getPositionAndRotation)
{
    public Func<(Vector3 Position, Quaternion Rotation)> GetPositionAndRotation => getPositionAndRotation;
}

/// <summary>The scene's jets of water, one for each spout. They are only seen: when water reaches something is decided by whoever pours.</summary>
public interface IWaterStreamService
{
    void RegisterWaterStreamSource(WaterStreamSource source);

    void UnregisterWaterStreamSource(WaterStreamSource source);

    /// <summary>Also registers a source that is new.</summary>
    void ActivateWaterStream(WaterStreamSource source);

    /// <summary>What has left the spout still falls.</summary>
    void DeactivateWaterStream(WaterStreamSource source);

    void StopWaterStreamImmediately(WaterStreamSource source);
}
