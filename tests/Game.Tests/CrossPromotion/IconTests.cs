/*
 * Follows an icon from the server into the folder IconCacheRoot and back out of it in a later run.
 * A test publishes pages on the server, starts the app, asks the download service for the icon of
 * an offer and advances the request until it ends. Then it compares the texture, the names of the
 * kept files and the requests the server got. Files are kept under the checksum of the icon, not
 * under its address. When no icon can be had, the texture shipped with the app takes its place.
 */
using Quillory.Crosspromo;

namespace Bravonauts.Tests.CrossPromotion;

public sealed class IconTests : CrossPromotionTest
{
    /// <summary>Two dots, red above blue.</summary>
    private static readonly byte[] Picture =
        Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAACCAIAAAAW4yFwAAAADUlEQVR42mP4zwAC/wEIAAH/Bs6pJQAAAABJRU5ErkJggg==");

    private readonly Texture shipped = new("Shipped", 8, 8);

    /// <summary>
    /// The shipped icon is looked up by bundle id with underscores for dots, so a.b.c of the offer
    /// becomes a_b_c. Both must change together.
    /// </summary>
    public IconTests() => Stage.Get<Resources>().Add("CrosspromoIcons/a_b_c", shipped);

    private string Folder => Path.Combine(Stage.Get<Folders>().Data, "IconCacheRoot");

    /// <summary>
    /// A folder that was not made yet counts as empty. Sorting makes the text independent of the
    /// order in which the disk lists the files.
    /// </summary>
    private string Kept => Directory.Exists(Folder) ? string.Join(' ', Directory.GetFiles(Folder).Select(Path.GetFileName).Order()) : "";

    [Fact]
    public void An_icon_is_downloaded_once_and_kept_for_later_runs()
    {
        Server.Pages["/small.png"] = Picture;
        IProduct product = Offer("small.png", "c1");
        ITextureDownloadRequest download = Start().BuildIconDownloadService().GetIconTexture(product, preferSmallerVersion: true);
        Assert.InRange(Finish(download), 1, int.MaxValue);
        Assert.Equal((1, 2), (download.Texture!.Width, download.Texture.Height));
        // The rows run from the bottom up: blue comes first though red is above it in the picture.
        Assert.Equal([0, 0, 255, 255, 255, 0, 0, 255], download.Texture.Pixels);
        Assert.Equal("c1", Kept);

        // The second start has a new service, so just the disk can link the two runs. Nothing is
        // published as elsewhere.png; the checksum c1 alone finds the file, and the request ends
        // without a single step.
        ITextureDownloadRequest again = Start().BuildIconDownloadService().GetIconTexture(Offer("elsewhere.png", "c1"), preferSmallerVersion: true);
        Assert.False(again.MoveNext());
        Assert.Equal(download.Texture.Pixels, again.Texture!.Pixels);
        Assert.Equal(["GET /small.png"], Server.Asked);
    }

    [Theory]
    [InlineData("missing.png", "c1", 1)]
    [InlineData("page.html", "c1", 1)]
    [InlineData("cut.png", "c1", 1)]
    [InlineData("endless.png", "c1", 1)]
    [InlineData("httpx://example.org/a.png", "c1", 0)]
    [InlineData("good.png", "", 0)]
    public void What_is_no_icon_is_not_kept_and_the_shipped_one_shows(string url, string checksum, int requests)
    {
        Server.Publish("/page.html", "<html>Please log in</html>");
        Server.Pages["/cut.png"] = Picture[..50];
        // This begins with a whole valid picture, so it is the length of the answer that must get
        // it refused.
        Server.Pages["/endless.png"] = [.. Picture, .. new byte[600_000]];
        Server.Pages["/good.png"] = Picture;
        ITextureDownloadRequest download = Start().BuildIconDownloadService().GetIconTexture(Offer(url, checksum), preferSmallerVersion: true);
        Finish(download);
        Assert.Same(shipped, download.Texture);
        Assert.Equal("", Kept);
        Assert.Equal(requests, Server.Asked.Count);
    }

    [Theory]
    [InlineData("../c1")]
    [InlineData("..")]
    [InlineData("a\\b")]
    public void A_checksum_never_leads_out_of_the_folder(string checksum)
    {
        Server.Pages["/good.png"] = Picture;
        ITextureDownloadRequest download = Start().BuildIconDownloadService().GetIconTexture(Offer("good.png", checksum), preferSmallerVersion: true);
        Finish(download);
        // A height of 2 tells the downloaded picture from the shipped one, which is 8 high: such
        // an icon is still shown, just not written to disk.
        Assert.Equal(2, download.Texture!.Height);
        Assert.Equal("", Kept);
        Assert.False(File.Exists(Path.Combine(Stage.Get<Folders>().Data, "c1")));
    }

    [Fact]
    public void The_icon_that_was_not_used_for_longest_makes_room()
    {
        Directory.CreateDirectory(Folder);
        for (int i = 1; i <= 5; i++)
        {
            File.WriteAllBytes(Path.Combine(Folder, $"c{i}"), Picture);
            // The last use lies 9 days back for c1 and 5 for c5. It is set after writing, which
            // could change it.
            File.SetLastAccessTimeUtc(Path.Combine(Folder, $"c{i}"), DateTime.UtcNow.AddDays(i - 10));
        }

        Server.Pages["/good.png"] = Picture;
        IIconDownloadService icons = Start().BuildIconDownloadService();
        // Using c1 must make it the newest, so this comes before the download of c6. Then c2,
        // unused for 8 days, is the oldest and goes, and five files remain.
        Assert.False(icons.GetIconTexture(Offer("", "c1"), preferSmallerVersion: true).MoveNext());
        Finish(icons.GetIconTexture(Offer("good.png", "c6"), preferSmallerVersion: true));
        Assert.Equal("c1 c3 c4 c5 c6", Kept);
    }

    [Fact]
    public void Without_a_network_the_shipped_icon_shows_at_once()
    {
        Stage.Get<Device>().Reachability = Reachability.None;
        ITextureDownloadRequest request = Start().BuildIconDownloadService().GetIconTexture(Offer("good.png", "c1"), preferSmallerVersion: false);
        Assert.Same(shipped, request.Texture);
        Assert.False(request.MoveNext());
    }

    /// <summary>
    /// The given address and checksum belong to the small icon, so tests that want them must prefer
    /// the smaller version.
    /// </summary>
    private static Product Offer(string url, string checksum) =>
        new("Offer", "a.b.c", new Icon("large.png", "large"), new Icon(url, checksum), InPreorder: false, HasPromotionalOffer: false, "", "", 0);
}
