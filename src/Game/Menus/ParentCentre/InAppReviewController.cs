using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>Asks for a review, but nobody who is here for the first time, and once a run at most.</summary>
public sealed class InAppReviewController : UIControllerBase
{
    [Inject]
    private readonly ISessionDataService sessionDataService = null!;

    [Inject]
    private readonly IAppRatingService appReviewService = null!;

    protected override void OnStart()
    {
        Log.Info($"InAppReviewController: {sessionDataService}, {appReviewService}");
        if (!appReviewService.AlreadyTriedThisSession && sessionDataService.SessionCount > 0)
        {
            appReviewService.TryRattingApp();
        }
    }
}
