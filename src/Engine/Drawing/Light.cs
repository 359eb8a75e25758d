namespace Engine;

/// <summary>The scene's sun: light along its object's z axis, with one soft shadow map. The brightest that is on counts.</summary>
public sealed class Light : Component
{
    public Color color = new(1, 0.96f, 0.88f);
    public float intensity = 1;
    public float shadowStrength = 1;

    protected internal override void OnWake() => Stage.Get<Lighting>().Add(this);

    protected internal override void OnDestroy() => Stage.Get<Lighting>().Remove(this);
}
