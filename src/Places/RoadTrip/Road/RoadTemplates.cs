namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Keeps the templates of the road's pieces as long as the scene lasts. All are built with it: to build one on the way would take too long.
/// </summary>
internal sealed class RoadTemplates : Component, IInstaller
{
    private readonly Dictionary<string, SceneObject> kept = [];

    /// <param name="traits">What the piece is.</param>
    public ScrollableModuleData Add(string name, SceneObject template, params List<Trait> traits)
    {
        string path = $"RoadTrip/{name}";
        kept.Add(path, template);
        return new ScrollableModuleData { Name = name, template = new TemplateReference(path), moduleWidth = RoadPieces.Width, traits = traits };
    }

    /// <summary>Not before the scene begins: another road, with pieces of the same names, may still go.</summary>
    public void Install(Container container)
    {
        foreach ((string path, SceneObject template) in kept)
        {
            Stage.Get<Resources>().Add(path, template);
        }
    }

    protected override void OnDestroy()
    {
        foreach (string path in kept.Keys)
        {
            Stage.Get<Resources>().Remove(path);
        }
    }
}
