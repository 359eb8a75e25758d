namespace Bravonauts.BrickBuilding;

/// <summary>Gives each part of a thing made of bricks a colour by chance, at its start and whenever it is asked to.</summary>
public sealed class AssignRandomColorFromList : Component
{
    public List<Color> colors = [];

    /// <summary>Each with a <see cref="ZorbelBrickMaterial"/>.</summary>
    public List<Renderer> renderers = [];

    public void AssignRandomColor() => renderers.ForEach(part => part.Get<ZorbelBrickMaterial>()!.Color = Rng.Pick(colors));

    protected override void OnStart() => AssignRandomColor();
}
