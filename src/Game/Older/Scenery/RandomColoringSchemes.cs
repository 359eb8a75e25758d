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
            top.ForEach(part => part.Color = scheme.TopColor);
            middle.ForEach(part => part.Color = scheme.MiddleColor);
            bottom.ForEach(part => part.Color = scheme.BottomColor);
            door.ForEach(part => part.Color = scheme.DoorColor);
        }
    }
}

public readonly record struct ColorScheme(Color TopColor, Color MiddleColor, Color BottomColor, Color DoorColor);
