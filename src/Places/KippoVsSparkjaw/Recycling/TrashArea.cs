namespace Bravonauts.Places.KippoVsSparkjaw;

internal static class TrashArea
{
    private const int Tries = 40;
    private const float Room = 0.62f;

    /// <summary>Anywhere on the ground of the area.</summary>
    public static Vector3 RandomPointInTrashArea(this Collider area)
    {
        (Vector3 min, Vector3 max) = (area.Bounds.Min, area.Bounds.Max);
        return new Vector3(Rng.Range(min.X, max.X), min.Y, Rng.Range(min.Z, max.Z));
    }

    /// <summary>The same, but where the child will see what lies there, if there is such a place.</summary>
    public static Vector3 FreePoint(this Collider area, IReadOnlyList<IActor> actors)
    {
        Vector3 point = area.RandomPointInTrashArea();
        for (int i = 0; i < Tries && actors.Any(actor => IsInTheWay(actor, point)); i++)
        {
            point = area.RandomPointInTrashArea();
        }

        return point;
    }

    /// <summary>Things take only their own place; people also hide what is behind them.</summary>
    private static bool IsInTheWay(IActor actor, Vector3 point)
    {
        Vector3 offset = actor.Place() - point;
        return MathF.Abs(offset.X) < Room && offset.Z < Room && (offset.Z > -Room || actor.Has(Traits.Humanoid));
    }
}
