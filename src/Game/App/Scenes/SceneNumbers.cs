using Bravonauts.Menus;

namespace Bravonauts.App;

/// <summary>Knows the app's scenes, so that their names and numbers stand nowhere but in <see cref="SceneName"/> and <see cref="UICONST"/>.</summary>
public static class SceneNumbers
{
    public static void Define(this SceneSet scenes, SceneName scene, Action<Scene> build) =>
        scenes.Define(new SceneDefinition(UICONST.GetSceneName(scene), IndexOf(scene), build));

    /// <summary>For tests and tools: see <see cref="SceneSet.Open(string)"/>.</summary>
    public static Scene Open(this SceneSet scenes, SceneName scene) => scenes.Open(UICONST.GetSceneName(scene));

    /// <summary>The first scene of the app has the index 0.</summary>
    private static int IndexOf(SceneName scene) => (int)scene - 1;
}
