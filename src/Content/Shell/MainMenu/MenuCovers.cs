/*
 * Lays two coloured sheets over the menu and ties each to a strategy: the splash sheet to arriving
 * from SplashScreens, the blue one to the state LoadingScene_InGame.
 */
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What lies over the whole menu for a moment: the end of the splash, and the blue into which a chosen place leads.</summary>
internal static class MenuCovers
{
    public static void AddTo(UIRect layer, SceneObject controllers)
    {
        CanvasGroup splash = Sheet("Splash", SplashScene.Air);
        CanvasGroup blue = Sheet("Blue", LoadingScene.Blue);
        // Only the blue sheet starts switched off. The splash sheet must be there from the first
        // picture, as it carries on the colour of the scene before.
        blue.SceneObject.SetActive(false);
        HideSplashSceneTransitionStrategy reveal = controllers.Add<HideSplashSceneTransitionStrategy>(it => it.splashScreen = splash);
        BlueBlockerSceneTransitionStrategy blocker = controllers.Add<BlueBlockerSceneTransitionStrategy>(it => it.blueBlocker = blue);
        // Comes after both strategies, because its mappings refer to them.
        controllers.Add<SceneTransitionsUIController>(it =>
        {
            (it.splashScreen, it.blueBlocker) = (splash, blocker);
            it.sceneToTransitionStrategyMappings = [new() { previousScene = SceneName.SplashScreens, sceneTransitionStrategy = reveal }];
            it.uIStateTransitionStrategyMappings = [new() { state = UIState.LoadingScene_InGame, sceneTransitionStrategy = blocker }];
        });

        CanvasGroup Sheet(string name, Color color) => layer.AddElement<Image>(name, default, author: image =>
        {
            image.color = color;
            image.Box.Stretch();
        }).SceneObject.Add<CanvasGroup>();
    }
}
