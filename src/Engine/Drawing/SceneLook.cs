using System.Numerics;

namespace Engine;

/// <summary>Sky, haze and the light that comes from everywhere. One for each scene; without it the defaults hold.</summary>
public sealed class SceneLook : Component
{
    public static readonly SceneLook Default = new();

    public Color skyTop = Color.FromHex("5AB4F0");
    public Color skyBottom = Color.FromHex("DDF3FF");

    /// <summary>Light from above and from below, on what the sun does not reach.</summary>
    public Color ambientTop = Color.FromHex("C6DCF2");
    public Color ambientBottom = Color.FromHex("A89A8C");

    public Color fogColor = Color.FromHex("D5EDFA");

    /// <summary>Where haze begins and where it hides everything; equal values switch it off.</summary>
    public Vector2 fogRange;

    protected internal override void OnEnable() => Stage.Get<Lighting>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Lighting>().Remove(this);
}
