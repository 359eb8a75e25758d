namespace Bravonauts.Places.PartyTower;

/// <summary>The lamps of one string, from left to right.</summary>
public sealed class LightShowPool : Component
{
    public List<LightPool> lightPools = [];

    public IReadOnlyList<LightPool> LightPools => lightPools;
}

/// <summary>One lamp.</summary>
[Authored]
public sealed class LightPool
{
    /// <summary>Seen while it is lit.</summary>
    [Required] public SceneObject? glow;
    [Required] public SpriteRenderer? bulbSpriteRenderer;

    public SceneObject Glow => glow!;

    public SpriteRenderer BulbSpriteRenderer => bulbSpriteRenderer!;
}

/// <summary>Lamps that are only there while they shine.</summary>
public sealed class GameObjLightsPool : Component
{
    public List<SceneObject> glows = [];

    public IReadOnlyList<SceneObject> Glows => glows;
}
