namespace Bravonauts.Places.RoadTrip;

/// <summary>Keeps the templates of the road's pieces as long as the scene lasts. All are built with it: to build one on the way would take too long.</summary>
internal sealed class RoadTemplates : Component
{
    private readonly List<string> paths = [];

    /// <param name="traits">What the piece is.</param>
    public ScrollableModuleData Add(string name, SceneObject template, params List<Trait> traits)
    {
        string path = $"RoadTrip/{name}";
        paths.Add(path);
        SceneObject.Stage.Get<Resources>().Add(path, template);
        return new ScrollableModuleData { Name = name, template = new TemplateReference(path), moduleWidth = RoadPieces.Width, traits = traits };
    }

    protected override void OnDestroy() => paths.ForEach(Stage.Get<Resources>().Remove);
}
