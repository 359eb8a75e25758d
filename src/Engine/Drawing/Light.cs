using System.Numerics;

namespace Engine;

/// <summary>The scene's sun: light along its object's z axis, with one soft shadow map. The brightest that is on counts.</summary>
public sealed class Light : Component
{
    public Color color = new(1, 0.96f, 0.88f);
    public float intensity = 1;
    public float shadowStrength = 1;

    /// <summary>
    /// What the light falls through, as a picture that repeats: ripples of water, leaves, a mirror ball. Two layers of it drift
    /// across each other. White lets everything pass.
    /// </summary>
    public Texture? pattern;

    /// <summary>How wide the picture lies in the world.</summary>
    public float patternSize = 4;

    /// <summary>How far each layer drifts in a second, in widths of the picture.</summary>
    public Vector2 patternDrift = new(0.02f, 0.014f);

    /// <summary>How strongly the light shines where the picture is black, and where it is white.</summary>
    public FloatRange patternLight = (0, 1);

    protected internal override void OnWake() => Stage.Get<Lighting>().Add(this);

    protected internal override void OnDestroy() => Stage.Get<Lighting>().Remove(this);
}
