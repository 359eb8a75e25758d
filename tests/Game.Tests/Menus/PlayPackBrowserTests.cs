/*
 * Checks which pack the main menu's browser puts in the middle and what it stores about past
 * visits. Offer fills the shared list of packs, and Open builds a new menu scene around it with a
 * Row in place of the real carousel. The Row records the pack it is sent to and lets a test send
 * taps. Preferences and ways outlive a scene within one test, so calling Open again plays a later
 * visit by the same child.
 */
using Bravonauts.App;
using Bravonauts.Menus;
using R3;

namespace Bravonauts.Tests.Menus;

public sealed class PlayPackBrowserTests : StageTest
{
    private readonly Ways ways = new();
    private readonly CarouselItemsListSo list = new();

    /// <summary>
    /// Two packs without a new badge are the starting point; a test that needs others calls Offer
    /// again before Open.
    /// </summary>
    public PlayPackBrowserTests() => Offer(("Garden", 3, false), ("Meadow", 2, false));

    private string History => Stage.Get<Preferences>().GetText(UICONST.PlaypackBrowserDataKey);

    [Fact]
    public void A_new_child_sees_the_first_pack_then_each_new_one_and_then_what_was_seldom_shown()
    {
        Offer(("Garden", 3, false), ("Meadow", 2, true), ("Park", 0, true));
        // The query is lazy, so the six visits happen one after another while the assertion reads
        // it, and the history below is the state after the sixth. Its FeaturedCount values match
        // the last three visits, Garden twice and Meadow once; the three introductions before them
        // are not in the counts.
        Assert.Equal(["Garden", "Meadow", "Park", "Garden", "Garden", "Meadow"], Enumerable.Range(0, 6).Select(_ => Open().Middle?.Name));
        Assert.Equal(
            """{"isNewUser":false,"HistoryData":{"Garden":{"ReleaseVersion":3,"PlaypackName":"Garden","FeaturedCount":2,"IsNewContent":false,"PlayedCount":0},"Meadow":{"ReleaseVersion":2,"PlaypackName":"Meadow","FeaturedCount":1,"IsNewContent":false,"PlayedCount":0},"Park":{"ReleaseVersion":0,"PlaypackName":"Park","FeaturedCount":0,"IsNewContent":false,"PlayedCount":0}}}""",
            History);
    }

    [Fact]
    public void A_child_that_comes_back_finds_the_pack_it_played()
    {
        Row row = Open();
        row.Tapped.OnNext(list.items[1]);
        // A second tap before any time has passed must be ignored: one request goes out, and it is
        // for Meadow.
        row.Tapped.OnNext(list.items[0]);
        Stage.Run(0.5f);
        Assert.Equal(("Scene of Meadow", 1), (ways.LatestSceneLoadingRequest!.SceneToLoad, ways.Count));
        Assert.Contains("\"PlayedCount\":1", History);

        Assert.Equal("Meadow", Open().Middle?.Name);
        Assert.Equal("Scene of Meadow", Stage.Scenes.Active.FindAll<PlayPackBrowserUIController>().Single().SceneInMiddle);
        // Coming back to a played pack works once. The visit above has reset the key to "None", so
        // the next one shows Garden again.
        Assert.Equal("None", Stage.Get<Preferences>().GetText(UICONST.LastPlayedPlaypackKey));
        Assert.Equal("Garden", Open().Middle?.Name);
    }

    [Fact]
    public void A_tile_that_leads_nowhere_does_nothing()
    {
        Row row = Open(hasWays: false);
        // Read after Open, because opening the menu writes the history itself; only changes caused
        // by the tap should show.
        string before = History;
        row.Tapped.OnNext(list.items[1]);
        Stage.Run(0.5f);
        Assert.Equal((before, 0, ""), (History, ways.Count, Stage.Get<Preferences>().GetText(UICONST.LastPlayedPlaypackKey)));
    }

    /// <summary>
    /// Broken text, a null document, a null dictionary, null entries, an entry for a pack that is
    /// not offered while Meadow is missing, and showings that add up to 100. In the last row
    /// Garden's 60 must have gone back to 0.
    /// </summary>
    [Theory]
    [InlineData("{ half")]
    [InlineData("null")]
    [InlineData("""{"isNewUser":false,"HistoryData":null}""")]
    [InlineData("""{"isNewUser":false,"HistoryData":{"Garden":null,"Meadow":null}}""")]
    [InlineData("""{"isNewUser":false,"HistoryData":{"Garden":{"ReleaseVersion":3,"PlaypackName":"Garden"},"Beach":{"ReleaseVersion":9,"PlaypackName":"Beach"}}}""")]
    [InlineData("""{"isNewUser":false,"HistoryData":{"Garden":{"FeaturedCount":60,"PlaypackName":"Garden"},"Meadow":{"FeaturedCount":40,"PlaypackName":"Meadow"}}}""")]
    public void A_history_that_does_not_fit_begins_anew(string stored)
    {
        Stage.Get<Preferences>().SetText(UICONST.PlaypackBrowserDataKey, stored);
        Assert.Equal("Garden", Open().Middle?.Name);
        Assert.StartsWith("""{"isNewUser":false,"HistoryData":{"Garden":{"ReleaseVersion":3,"PlaypackName":"Garden","FeaturedCount":0""", History);
    }

    /// <summary>
    /// The first pack becomes the free one, so at least one has to be passed or the index fails.
    /// </summary>
    private void Offer(params (string Name, float Release, bool IsNew)[] packs)
    {
        list.items = [.. packs.Select(pack => new CarouselItemSo(pack.Name) { releaseVersion = pack.Release, hasNewBadge = pack.IsNew })];
        list.freePlaypack = list.items[0];
    }

    /// <summary>
    /// The scene is built inside the callback, which fills row before it is returned. The service
    /// is bound before the components are added, and the short run lets the controller choose its
    /// pack, so Middle can be read straight away.
    /// </summary>
    private Row Open(bool hasWays = true)
    {
        Row row = null!;
        Stage.Scenes.Open(new SceneDefinition("MainMenu", 3, scene =>
        {
            scene.Container.Bind<ISceneLoadingService>(ways);
            SceneObject root = scene.Create("Row");
            root.Add<Canvas>();
            root.Add<SceneLoader>();
            row = root.Add<Row>();
            root.Add<PlayPackBrowserUIController>(it =>
            {
                (it.carouselObject, it.carouselItemsList) = (root, list);
                // Without ways the packs are still shown, but no scene belongs to them.
                it.playPackScenes = hasWays ? [.. list.items.Select(item => new PlayPackScene(item, $"Scene of {item.Name}"))] : [];
            });
        }));
        Stage.Run(0.1f);
        return row;
    }

    private sealed class Row : Component, ICarouselUI
    {
        public readonly Subject<CarouselItemSo> Tapped = new();

        /// <summary>
        /// Stays null until the controller sends the row to a pack.
        /// </summary>
        public CarouselItemSo? Middle { get; private set; }

        public Observable<CarouselItemSo> ClickedThumbnailButton => Tapped;

        /// <summary>
        /// Silent, so a request in these tests can only come from a tapped thumbnail.
        /// </summary>
        public Observable<CarouselItemSo> ClickedPlayButton => Observable.Never<CarouselItemSo>();

        public void GoToPlaypack(CarouselItemSo item) => Middle = item;

        public void Show()
        {
        }

        public void Setup(UIRect canvasRect)
        {
        }

        public void UpdateCarousel()
        {
        }

        public void ClickedOffScreenButtonRight()
        {
        }

        public void ClickedOffScreenButtonLeft()
        {
        }
    }
}
