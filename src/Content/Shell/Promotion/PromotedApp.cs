namespace Bravonauts.Content.Shell;

/// <summary>An app of the same maker. Its words stand under "CrossPromo/" and its key.</summary>
internal sealed record PromotedApp(string Key, string Name, Func<Texture> Draw, bool IsComingSoon = false)
{
    /// <summary>In the order in which they are shown.</summary>
    public static readonly PromotedApp[] All =
    [
        new("tidepool", "Tidepool Pals", AppIcons.Tidepool),
        new("moonbeam", "Moonbeam Pillow", AppIcons.Moonbeam),
        new("drummer", "Hum and Drum", AppIcons.Drummer, IsComingSoon: true),
    ];

    /// <summary>The same in every store.</summary>
    public string BundleId => $"org.bravonauts.{Key}";

    public string TitleTerm => $"CrossPromo/{Key}_title";

    public string DescriptionTerm => $"CrossPromo/{Key}_description";

    public string Page => $"https://bravonauts.example/{Key}";

    /// <summary>Where the promotion looks for the icon that ships with the app.</summary>
    public string IconPath => $"CrosspromoIcons/{BundleId.Replace('.', '_')}";
}
