using Bravonauts.BrickBuilding;

namespace Bravonauts.Older;

/// <summary>
/// Gives a house another look each time that the scene begins: one of several variants, in colours that go together. To draw a colour for
/// each part by itself take <see cref="AssignRandomColorFromList"/>.
/// </summary>
public sealed class RandomColoringSchemes : Component
{
    public List<ColorScheme> schemes = [];

    /// <summary>All others are hidden.</summary>
    public List<SceneObject> onlyOneActive = [];

    // What gets which of the scheme's colours.
    public List<ZorbelBrickMaterial> top = [];
    public List<ZorbelBrickMaterial> middle = [];
    public List<ZorbelBrickMaterial> bottom = [];
    public List<ZorbelBrickMaterial> door = [];

    protected override void OnStart()
    {
        if (onlyOneActive.Count > 0)
        {
            SceneObject chosen = Rng.Pick(onlyOneActive);
            onlyOneActive.ForEach(variant => variant.SetActive(variant == chosen));
        }

        if (schemes.Count > 0)
        {
            ColorScheme scheme = Rng.Pick(schemes);
            Apply(top, scheme.topCollor);
            Apply(middle, scheme.middleColor);
            Apply(bottom, scheme.bottomColor);
            Apply(door, scheme.doorColor);
        }
    }

    public static void Apply(List<ZorbelBrickMaterial> materials, Color color) => materials.ForEach(part => part.Color = color);

    public sealed record ColorScheme(string name, Color topCollor, Color middleColor, Color bottomColor, Color doorColor);

    /// <summary>A colour for certain parts, for whoever wants to choose it himself.</summary>
    [Authored]
    public sealed class ColorOption
    {
        public Color color;
        public List<ZorbelBrickMaterial> objects = [];

        public void Apply() => RandomColoringSchemes.Apply(objects, color);
    }
}
