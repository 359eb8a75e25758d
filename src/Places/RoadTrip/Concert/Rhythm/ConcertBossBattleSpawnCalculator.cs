namespace Bravonauts.Places.RoadTrip;

/// <summary>Brings places on the floor to the same distance from the camera, so that all of them look equally large.</summary>
public sealed class ConcertBossBattleSpawnCalculator : Component
{
    /// <summary>The nearest of them.</summary>
    [Required] public Transform? anchor;

    /// <summary>One for each string.</summary>
    [Required] public List<Transform> otherPoints = [];
    [Required] public Camera? mainCamera;

    public List<Vector3> GetSpawnPositions() => [.. otherPoints.Select(point => TowardsCamera(point.Position))];

    private Vector3 TowardsCamera(Vector3 point)
    {
        Transform eye = mainCamera!.Transform;
        float pitch = float.DegreesToRadians(Rotations.ToEuler(eye.Rotation).X);
        float way = Vector3.Distance(eye.Position, point);
        return Vector3.Lerp(point, eye.Position, Math.Clamp(Vector3.Distance(anchor!.Position, point) * MathF.Cos(pitch) / way, 0, 1));
    }
}
