namespace Engine;

/// <summary>
/// Light from one place that colours whoever and whatever is near: a street lamp, a fire, a spotlight. It throws no shadows.
/// Of all that are on, a camera shows the <see cref="MostInView"/> nearest to what it looks at.
/// </summary>
public sealed class Lamp : Component
{
    public const int MostInView = 8;

    public Color color = Color.FromHex("FFD08A");
    public float intensity = 1;

    /// <summary>How far it shines, fading all the way.</summary>
    public float reach = 4;

    /// <summary>Degrees from edge to edge of its cone, which opens along the object's z axis; 360 for all around.</summary>
    public float angle = 360;

    protected internal override void OnWake() => Stage.Get<Lighting>().Add(this);

    protected internal override void OnDestroy() => Stage.Get<Lighting>().Remove(this);
}
