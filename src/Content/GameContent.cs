using Bravonauts.App;

namespace Bravonauts.Content;

/// <summary>All that a stage needs to play the game, with and without a window.</summary>
public static class GameContent
{
    public static void Register(Stage stage)
    {
        GameSounds.Register(stage);
        AppContent.Register(stage);
        GameLoader.InitializeGameLoader();
        stage.Scenes.Populate(AppContent.BuildServices);
    }
}
