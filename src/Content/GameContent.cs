namespace Bravonauts.Content;

/// <summary>All that a stage needs to play the game: its sounds, and its scenes by name.</summary>
public static class GameContent
{
    public static void Register(Stage stage)
    {
        GameSounds.Register(stage);
    }
}
