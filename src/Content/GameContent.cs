using Bravonauts.App;
using Bravonauts.Content.Shell;

namespace Bravonauts.Content;

/// <summary>What all places share, and the scenes around them.</summary>
public static class GameContent
{
    public static void Register(Stage stage)
    {
        GameSounds.Register(stage);
        AppContent.Register(stage);
        ShellScenes.Register(stage);
        GameLoader.InitializeGameLoader();
        stage.Scenes.Populate(AppContent.BuildServices);
    }
}
