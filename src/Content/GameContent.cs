using Bravonauts.App;
using Bravonauts.Content.Shell;

namespace Bravonauts.Content;

/// <summary>All that a stage needs to play the game, with and without a window.</summary>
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
