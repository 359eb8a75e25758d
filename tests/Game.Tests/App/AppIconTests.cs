/*
 * Checks that one picture is scaled to the sizes of an icon set, and that a set without a picture
 * yields no textures.
 */
using Bravonauts.App;

namespace Bravonauts.Tests.App;

public sealed class AppIconTests
{
    [Fact]
    public void One_picture_makes_all_icons()
    {
        // Black on the left, white on the right.
        byte[] pixels = [0, 0, 0, 255, 255, 255, 255, 255, 0, 0, 0, 255, 255, 255, 255, 255];
        var icons = new AppIconSet { appStore = new Texture("Star", 2, 2, pixels) };
        Texture small = icons.Textures[8];
        // A pixel takes four bytes, so index 40 is pixel 10 of the first row, where black blends
        // into white at half strength.
        Assert.Equal((20, 20, 0, 128), (small.Width, small.Height, small.Pixels[0], small.Pixels[40]));
        Assert.Equal(new AppIcon(83.5f, "Star-iPad-167.png", Idiom.IPad, Scale.Double), icons.Sizes[3]);
        Assert.Equal(("ios-marketing", "iphone", "3x"), (Idiom.Marketing.GetIdiom(), Idiom.IPhone.GetIdiom(), Scale.Triple.GetScale()));
        Assert.Empty(new AppIconSet().Textures);
    }
}
