namespace Engine;

/// <summary>For whom a walk mesh is baked. One that fits the widest character fits them all.</summary>
[Authored]
public sealed class NavSettings
{
    /// <summary>How far characters keep from walls and edges.</summary>
    public float agentRadius = 0.3f;

    /// <summary>The room they need above the ground.</summary>
    public float agentHeight = 1.6f;

    /// <summary>The highest step they take without a ramp.</summary>
    public float stepHeight = 0.4f;

    /// <summary>The steepest ground they walk on, in degrees.</summary>
    public float maxSlope = 45;

    /// <summary>How finely the ground is cut up. Halving it takes four times as long to bake.</summary>
    public float cellSize = 0.1f;
}
