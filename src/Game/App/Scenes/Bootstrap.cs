namespace Bravonauts.App;

/// <summary>Opens the scene that follows the empty first one.</summary>
public sealed class Bootstrap : Component
{
    public string firstScene = "";

    protected override void OnStart() => Stage.Scenes.Load(firstScene);
}
