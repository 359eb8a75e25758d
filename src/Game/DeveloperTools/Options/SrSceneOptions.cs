namespace Bravonauts.DeveloperTools;

/// <summary>What developers can do with a scene. The debug window offers it while the scene lasts.</summary>
public abstract class BaseSrOptionsSo : DataAsset
{
    public void RestartScene() => Stage.Current.Scenes.Load(Stage.Current.Scenes.Active.Name);
}

/// <summary>For scenes that bring no options of their own.</summary>
public sealed class AnySceneOptionsSo : BaseSrOptionsSo;

/// <summary>Adds a scene's options to those of the debug window.</summary>
public sealed class SrSceneOptions : Component
{
    public BaseSrOptionsSo? sceneOptions;

    protected override void OnWake()
    {
        if (sceneOptions != null)
        {
            Stage.Get<OptionContainers>().Add(sceneOptions);
        }
    }

    protected override void OnDestroy()
    {
        if (sceneOptions != null)
        {
            Stage.Get<OptionContainers>().Remove(sceneOptions);
        }
    }
}
