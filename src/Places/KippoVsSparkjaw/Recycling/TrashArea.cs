namespace Bravonauts.Places.KippoVsSparkjaw;

internal static class TrashArea
{
    /// <summary>Anywhere on the ground of the area.</summary>
    public static Vector3 RandomPoint(this Collider area)
    {
        (Vector3 min, Vector3 max) = (area.Bounds.Min, area.Bounds.Max);
        return new Vector3(Rng.Range(min.X, max.X), min.Y, Rng.Range(min.Z, max.Z));
    }
}
