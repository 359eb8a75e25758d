using Bravonauts.App;

namespace Bravonauts.Content.Shell;

/// <summary>
/// A place for a film about the app. There is none yet, so it leads straight on. <c>./rehearse SCENE --film FILE</c> records one.
/// </summary>
public static class OnboardingVideoScene
{
    public static void Build(Scene scene)
    {
        Canvas cover = scene.Create("Cover").Add<Canvas>();
        cover.SceneObject.Add<CanvasGroup>().alpha = 0;
        cover.AddElement<Image>("Blue", default, author: image =>
        {
            image.color = LoadingScene.Blue;
            image.Box.Stretch();
        });
        scene.Create("Video").Add<OnboardingVideoManager>(manager =>
        {
            manager.nextScene = ShellScenes.Home;
            manager.fadeInTransitioner = cover.SceneObject.Add<FadeCanvasGroup>(fade => fade.fadeOnStart = false);
            manager.builder = new VideoPlaybackServiceBuilder { videoPlaybackView = VideoViewTemplate.Path };
        });
    }
}
