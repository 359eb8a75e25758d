using Quillory.DebugWindow;

namespace Bravonauts.DeveloperTools;

/// <summary>What developers can do with any scene.</summary>
public sealed class SrSceneOptions : Component
{
    [ShowInDebugWindow]
    public void RestartScene() => Stage.Scenes.Load(Stage.Scenes.Active.Name);
}
