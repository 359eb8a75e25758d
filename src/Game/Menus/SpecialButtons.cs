using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>The ways out of the parents' corner.</summary>
public enum SpecialButtons
{
    None,
    PrivacyPolicy,
    Terms,

    /// <summary>No link: it has a panel of its own.</summary>
    BugReport,
    QuillorySupportEmail,
    MailingList,
    ZorbelSiteLearningThroughPlay,
    ZorbelSite,
    Facebook,
    Twitter,
    Youtube,
    Instagram,
    EarlyLearningOutcomes,
}

/// <summary>Addresses stand in the app's configuration, such as "Link.PrivacyPolicy".</summary>
public static class SpecialLinks
{
    /// <summary>Empty if this build has none. Hide the button then.</summary>
    public static string Address(this SpecialButtons button)
    {
        if (button is SpecialButtons.None or SpecialButtons.BugReport
            || !ConfigurationService.Instance.TryGetValue($"Link.{button}", out string? address))
        {
            return "";
        }

        return button == SpecialButtons.QuillorySupportEmail && address.Length > 0
            ? $"mailto:{address}?subject=Request%20for%20Support%20from%20BulkaValorix%20Game"
            : address;
    }

    public static void Open(this SpecialButtons button)
    {
        if (button.Address() is { Length: > 0 } address)
        {
            Stage.Current.Get<Device>().Open(address);
        }
    }
}
