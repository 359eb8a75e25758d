namespace Bravonauts.Places.RoadTrip;

/// <summary>Keeps the templates of the road's pieces as long as the scene lasts. All are built with it: to build one on the way would take too long.</summary>
internal sealed class RoadTemplates : Component
{
    private readonly Dictionary<string, SceneObject> kept = [];

    /// <param name="traits">What the piece is.</param>
    public ScrollableModuleData Add(string name, SceneObject template, params List<Trait> traits)
    {
        string path = $"RoadTrip/{name}";
        kept.Add(path, template);
        SceneObject.Stage.Get<Resources>().Add(path, template);
        return new ScrollableModuleData { Name = name, template = new TemplateReference(path), moduleWidth = RoadPieces.Width, traits = traits };
    }

    /// <summary>The next road may have been built already, with pieces of the same names.</summary>
    protected override void OnDestroy()
    {
        Resources all = Stage.Get<Resources>();
        foreach ((string path, SceneObject template) in kept)
        {
            if (all.Get<SceneObject>(path) == template)
            {
                all.Remove(path);
            }
        }
    }
}
