using Bravonauts.App;
using Bravonauts.Content.PlaySets.AtHome;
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
        stage.Scenes.Define(new SceneDefinition(OutdoorScene.Name, 14, OutdoorScene.Build));
        stage.Scenes.Define(new SceneDefinition(IndoorScene.Name, 15, IndoorScene.Build));
        GameLoader.InitializeGameLoader();
        stage.Scenes.Populate(AppContent.BuildServices);
    }
}
