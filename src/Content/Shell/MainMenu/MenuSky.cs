namespace Bravonauts.Content.Shell;

/// <summary>What lies behind the row of places, and answers every finger.</summary>
public static class MenuSky
{
    public static void AddTo(Scene scene) => LoadingScene.AddSky(scene);
}
