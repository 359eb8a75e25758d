/*
 * Describes the icons that an app needs and makes them from one large picture. AppIconSet holds a
 * table of kinds: Textures sends the picture through TextureScaler once for each row, and Sizes
 * turns the same rows into AppIcon records with file names and points. Nothing is stored, so both
 * lists follow a change of the picture or its name at the next read.
 */
namespace Bravonauts.App;

public enum IconFilterMode
{
    Point,
    Bilinear,
    Trilinear,
}

public enum IconScaleMode
{
    StretchToFill,
    ScaleAndCrop,
    ScaleToFit,
}

/// <summary>How a tool lays the large picture out in an icon.</summary>
[Authored]
public sealed class IconExportSettings
{
    public Color BackgroundColor = Color.White;
    public float FillPercentage = 100;
    public IconFilterMode FilterMode = IconFilterMode.Trilinear;
    public IconScaleMode ScaleMode = IconScaleMode.ScaleToFit;
}

/// <summary>All icons that an app needs on phones and tablets, made from one large picture.</summary>
[Authored]
public sealed class AppIconSet
{
    /// <summary>
    /// Pixels is the real width and height; Sizes divides it by the scale to get points, so 167 at
    /// Double becomes 83.5 and 180 at Triple becomes 60. Suffixes must differ, since they alone
    /// tell the names within one set apart.
    /// </summary>
    private static readonly (string Suffix, int Pixels, Idiom Idiom, Scale Scale)[] Kinds =
    [
        ("-Store-1024", 1024, Idiom.Marketing, Scale.Original),
        ("-iPad-76", 76, Idiom.IPad, Scale.Original),
        ("-iPad-152", 152, Idiom.IPad, Scale.Double),
        ("-iPad-167", 167, Idiom.IPad, Scale.Double),
        ("-iPad-Spotlight-40", 40, Idiom.IPad, Scale.Original),
        ("-iPad-Spotlight-80", 80, Idiom.IPad, Scale.Double),
        ("-iPad-Settings-29", 29, Idiom.IPad, Scale.Original),
        ("-iPad-Settings-58", 58, Idiom.IPad, Scale.Double),
        ("-iPad-Notification-20", 20, Idiom.IPad, Scale.Original),
        ("-iPad-Notification-40", 40, Idiom.IPad, Scale.Double),
        ("-iPhone-120", 120, Idiom.IPhone, Scale.Double),
        ("-iPhone-180", 180, Idiom.IPhone, Scale.Triple),
        ("-iPhone-Spotlight-80", 80, Idiom.IPhone, Scale.Double),
        ("-iPhone-Spotlight-120", 120, Idiom.IPhone, Scale.Triple),
        ("-iPhone-Settings-58", 58, Idiom.IPhone, Scale.Double),
        ("-iPhone-Settings-87", 87, Idiom.IPhone, Scale.Triple),
        ("-iPhone-Notifications-40", 40, Idiom.IPhone, Scale.Double),
        ("-iPhone-Notifications-60", 60, Idiom.IPhone, Scale.Triple),
    ];

    public string name = "";
    public IconExportSettings Settings = new();

    /// <summary>The large picture. Without it there are no icons.</summary>
    public Texture? appStore;

    /// <summary>
    /// Each read scales the picture again for all rows, so a caller that needs the list more than
    /// once should keep it.
    /// </summary>
    public IReadOnlyList<Texture> Textures =>
        appStore == null ? [] : Array.ConvertAll(Kinds,
            kind => TextureScaler.ScaleTexture(appStore, kind.Pixels, kind.Pixels, appStore.Name + kind.Suffix));

    /// <summary>What each texture is for, in the same order.</summary>
    public IReadOnlyList<AppIcon> Sizes =>
        appStore == null ? [] : Array.ConvertAll(Kinds,
            kind => new AppIcon(kind.Pixels / (float)kind.Scale, $"{appStore.Name}{kind.Suffix}.png", kind.Idiom, kind.Scale));
}

public sealed class AppIconCatalog : DataAsset
{
    public AppIconSet[] icons = [];
}
