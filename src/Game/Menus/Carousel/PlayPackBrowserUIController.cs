/*
 * Ties the carousel to what is remembered between visits. Waking sets up the row and listens for
 * taps; starting loads the history, may move a chosen tile to the middle, and then shows the row;
 * each late update lets the row send its tiles round. The history is one text in the preferences,
 * written back after a change to it. The pack last played has a key of its own: Play sets it, and
 * the next opening uses it up.
 */
using R3;

namespace Bravonauts.Menus;

/// <summary>Where a play pack begins.</summary>
[Authored]
public sealed record PlayPackScene(CarouselItemSo? carouselItemSo, string sceneToLoad);

/// <summary>Chooses the tile with which the menu opens, and leads into the pack that the child taps.</summary>
public sealed class PlayPackBrowserUIController : UIControllerBase
{
    private const string None = "None";

    [Required]
    public SceneObject? carouselObject;

    [Required]
    public CarouselItemsListSo? carouselItemsList;
    public List<PlayPackScene> playPackScenes = [];

    /// <summary>The whole canvas, if none is named.</summary>
    public UIRect? canvasRect;

    private ICarouselUI carousel = null!;
    private AllPlaypacksBrowserHistoryDataVo playpacksBrowserData = null!;
    private bool isLeaving;

    /// <summary>Where the pack begins whose picture the child is looking at.</summary>
    public string? SceneInMiddle => playPackScenes.Find(way => way.carouselItemSo != null && way.carouselItemSo == carousel.Middle)?.sceneToLoad;

    private Preferences Preferences => Stage.Get<Preferences>();

    /// <summary>
    /// Setup must be over before OnStart, because GoToPlaypack finds only tiles that are already
    /// spawned.
    /// </summary>
    protected override void OnWake()
    {
        carousel = carouselObject!.Get<ICarouselUI>()!;
        carousel.ClickedThumbnailButton.Merge(carousel.ClickedPlayButton).Subscribe(Play).AddTo(this);
        carousel.Setup(canvasRect ?? GetInParents<Canvas>()!.Box);
    }

    protected override void OnStart()
    {
        LoadHistory();
        ChooseMiddle();
        carousel.Show();
    }

    /// <summary>After all that moves the row, or the tiles would lag behind the finger.</summary>
    protected override void OnLateUpdate() => carousel.UpdateCarousel();

    private void LoadHistory()
    {
        List<CarouselItemSo> items = carouselItemsList!.items;
        // With nothing stored, the default text parses to null. That, damaged text, and a history
        // that does not fit the list all lead to a new history, with counts at zero and the user
        // new again.
        if (AllPlaypacksBrowserHistoryDataVo.Read(Preferences.GetText(UICONST.PlaypackBrowserDataKey, "null")) is { } known && known.Fits(items))
        {
            playpacksBrowserData = known;
            return;
        }

        playpacksBrowserData = new AllPlaypacksBrowserHistoryDataVo();
        foreach (CarouselItemSo item in items)
        {
            playpacksBrowserData.Add(item.Name, item.releaseVersion, item.hasNewBadge);
        }

        WriteHistory();
    }

    private void WriteHistory()
    {
        // Not into the log, which parents may send: it tells how often a child played where.
        Preferences.SetText(UICONST.PlaypackBrowserDataKey, playpacksBrowserData.Write());
        Preferences.Save();
    }

    /// <summary>
    /// The first match wins: the pack last played, the free one for a new user, the first item
    /// still marked as new, the best score. The key, flag or count behind the choice is then
    /// changed, so that the next opening can choose otherwise.
    /// </summary>
    private void ChooseMiddle()
    {
        if (carouselItemsList!.GetItem(Preferences.GetText(UICONST.LastPlayedPlaypackKey)) is { } lastPlayed)
        {
            GoTo(lastPlayed, $"last played: {lastPlayed.Name}");
            Preferences.SetText(UICONST.LastPlayedPlaypackKey, None);
            return;
        }

        if (playpacksBrowserData.IsNewUser && carouselItemsList.freePlaypack is { } free)
        {
            GoTo(free, $"free (new user): {free.Name}");
            playpacksBrowserData.NotNewUserAnymore();
        }
        else if (carouselItemsList.items.Find(item => item.hasNewBadge && playpacksBrowserData.HistoryData[item.Name].IsNewContent) is { } added)
        {
            GoTo(added, $"new content: {added.Name}");
            playpacksBrowserData.HistoryData[added.Name].NotNewContentAnymore();
        }
        else if (FindFeatured(out float score) is { } featured)
        {
            GoTo(carouselItemsList.GetItem(featured.PlaypackName)!, $"featured playpack: {featured.PlaypackName}, score: {score}");
            featured.IncrementFeaturedCount();
        }
        else
        {
            // The row stays at its first tile, and nothing has changed that needs writing.
            return;
        }

        WriteHistory();
    }

    /// <summary>Favours recent packs, and those that were seldom shown or played.</summary>
    private PlaypackBrowserHistoryDataVo? FindFeatured(out float best)
    {
        best = 0;
        PlaypackBrowserHistoryDataVo? found = null;
        foreach (PlaypackBrowserHistoryDataVo entry in playpacksBrowserData.HistoryData.Values)
        {
            // Each count is raised by one, so an untouched pack divides by 2 and not by zero.
            // Version 2 featured once gives 2 / (2 + 1) = 0.67, and loses to an untouched version
            // 1.5 with 1.5 / 2 = 0.75.
            float score = entry.ReleaseVersion / ((float)(entry.FeaturedCount + 1) + (entry.PlayedCount + 1));
            // On a tie the earlier entry stays, and a score of zero or less is not chosen.
            if (score > best)
            {
                (best, found) = (score, entry);
            }
        }

        return found;
    }

    private void GoTo(CarouselItemSo item, string reason)
    {
        Log.Info($"<color=cyan><b>>>> Go to playpack icon - {reason}</b></color>");
        carousel.GoToPlaypack(item);
    }

    private void Play(CarouselItemSo item)
    {
        // A second tap while the scene loads would be counted again, and a pack without a scene
        // leads nowhere.
        if (isLeaving || playPackScenes.Find(record => record.carouselItemSo == item) is not { } way)
        {
            return;
        }

        isLeaving = true;
        playpacksBrowserData.HistoryData[item.Name].IncrementPlayedCount();
        WriteHistory();
        Preferences.SetText(UICONST.LastPlayedPlaypackKey, item.Name);
        UiStateMachine?.SetState(UIState.LoadingScene_InGame);
        SceneLoader?.LoadScene(way.sceneToLoad, skipLoadingScene: false);
    }
}
