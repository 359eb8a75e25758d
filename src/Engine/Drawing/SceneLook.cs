using System.Numerics;

namespace Engine;

/// <summary>Sky, haze and the light that comes from everywhere. One for each scene; without it the defaults hold.</summary>
public sealed class SceneLook : Component
{
    public static readonly SceneLook Default = new();

    public Color skyTop = Color.FromHex("5AB4F0");
    public Color skyBottom = Color.FromHex("DDF3FF");

    /// <summary>Between the two, for skies that change their colour on the way up; as they mix if left out.</summary>
    public Color? skyMiddle;

    /// <summary>A wide shine around the sun or moon that stands in the sky, and the way there; black for none.</summary>
    public Color skyGlow = Color.Black;
    public Vector3 skyGlowWay = Vector3.UnitZ;

    /// <summary>Light from above and from below, on what the sun does not reach.</summary>
    public Color ambientTop = Color.FromHex("C6DCF2");
    public Color ambientBottom = Color.FromHex("A89A8C");

    /// <summary>The photographer's own lamp beside the camera. It lights faces and hardly the floor.</summary>
    public Color frontLight = Color.FromHex("5C5855");

    /// <summary>Light from behind, left and right, that draws a bright line around whatever shines; black for none.</summary>
    public Color leftRim = Color.Black;
    public Color rightRim = Color.Black;

    public Color fogColor = Color.FromHex("D5EDFA");

    /// <summary>Where haze begins and where it hides everything; equal values switch it off.</summary>
    public Vector2 fogRange;

    protected internal override void OnEnable() => Stage.Get<Lighting>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Lighting>().Remove(this);
}
