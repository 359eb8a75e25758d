namespace Bravonauts.Places.RoadTrip;

/// <summary>What one landscape on the way looks like, from the road to the horizon.</summary>
internal sealed record RoadLandscape
{
    public required Trait Trait { get; init; }

    public required Color Ground { get; init; }

    public required Color Road { get; init; }

    /// <summary>One piece of the road, without all that grows there.</summary>
    public Model Piece => field ??= RoadPieces.Ground(this);

    /// <summary>Of the lines on the road, and the stones at its edges.</summary>
    public Color Line { get; init; } = RoadLook.Cream;

    /// <summary>At the horizon. Each is about as wide as a piece of road.</summary>
    public required Model[] Far { get; init; }

    public required Model[] Tall { get; init; }

    public required Model[] Middle { get; init; }

    public required Model[] Small { get; init; }

    /// <summary>Of whatever grows there and is touched.</summary>
    public string Rustle { get; init; } = "sfx_leaves";
}
