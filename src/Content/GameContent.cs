using Bravonauts.App;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Shell;

namespace Bravonauts.Content;

/// <summary>What all places share, and the scenes around them.</summary>
public static class GameContent
{
    /// <param name="tiles">The row of places in the main menu.</param>
    public static void Register(Stage stage, IReadOnlyList<PlayPackTile> tiles)
    {
        GameSounds.Register(stage);
        AppContent.Register(stage);
        ShellScenes.Register(stage, tiles);
        stage.Get<SpeakingMouths>();
        GameLoader.InitializeGameLoader();
        stage.Scenes.Populate(AppContent.BuildServices);
    }
}
