namespace Bravonauts.Content.Modelling;

/// <summary>The grid of all building bricks, in units. A figure's feet cover two studs.</summary>
public static class BrickGrid
{
    /// <summary>From one peg to the next.</summary>
    public const float Stud = 0.3974f;

    /// <summary>Of a flat brick, without its pegs.</summary>
    public const float Layer = 0.24f;

    public const float PegRadius = 0.12f;
    public const float PegHeight = 0.075f;
}
