using Quillory.InAppReview;

namespace Bravonauts.App;

public interface IAppRatingService
{
    bool AlreadyTriedThisSession { get; }

    void TryRattingApp();
}

/// <summary>Asks for a review where the device can do that. What comes of it nobody learns.</summary>
public sealed class MonoAppRatingService : Component, IInstaller, IAppRatingService
{
    public bool AlreadyTriedThisSession { get; private set; }

    public void Install(Container container) => container.Bind<IAppRatingService>(this);

    public void TryRattingApp()
    {
        AlreadyTriedThisSession = true;
        Log.Info("InAppReview: ShowNativeInAppReview");
        InAppReviewWrapper.ShowInAppReviewDialog();
    }
}
