namespace Bravonauts.App;

/// <summary>Lets the film be left from its second showing on.</summary>
public sealed class OnboardingVideoSkipButton : Component
{
    protected override void OnEnable()
    {
        CanvasGroup group = Get<CanvasGroup>() ?? SceneObject.Add<CanvasGroup>();
        group.blocksRays = OnboardingVideoManager.VideoViewed;
        group.alpha = group.blocksRays ? 1 : 0;
    }
}
