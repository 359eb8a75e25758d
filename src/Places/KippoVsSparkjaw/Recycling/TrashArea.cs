namespace Bravonauts.Places.KippoVsSparkjaw;

internal static class TrashArea
{
    private const int Tries = 12;
    private const float Room = 0.8f;

    /// <summary>Anywhere on the ground of the area.</summary>
    public static Vector3 RandomPoint(this Collider area)
    {
        (Vector3 min, Vector3 max) = (area.Bounds.Min, area.Bounds.Max);
        return new Vector3(Rng.Range(min.X, max.X), min.Y, Rng.Range(min.Z, max.Z));
    }

    /// <summary>The same, but where nothing lies and nobody stands, if there is such a place.</summary>
    public static Vector3 FreePoint(this Collider area, IReadOnlyList<IActor> actors)
    {
        Vector3 point = area.RandomPoint();
        for (int i = 0; i < Tries && actors.Any(actor => Vector3.DistanceSquared(actor.Place(), point) < Room * Room); i++)
        {
            point = area.RandomPoint();
        }

        return point;
    }
}
