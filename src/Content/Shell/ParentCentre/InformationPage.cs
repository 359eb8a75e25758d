/*
 * Builds the page on a family's data: a title, three rows that explain, and the links to policies
 * and to the maker's pages. The links have to be there before the last step, which looks one of
 * them up by name and ties it to the English language.
 */
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What becomes of a family's data, and the pages of the maker.</summary>
internal static class InformationPage
{
    public static ParentPage AddTo(UIRect card)
    {
        ParentPage page = ParentPage.AddTo(card, UIState.ParentCentre_Information, new("ParentCentre/information", Bright.Grape, ParentIcons.Lock))
            .Say(ParentLook.Title, "Information/title");
        page.AddRow("Child", ParentIcons.Face, Bright.Pink, "Information/child", "Information/child_text");
        page.AddRow("Senses", ParentIcons.Camera, Bright.Teal, "Information/senses", "Information/senses_text");
        page.AddRow("Ways out", ParentIcons.Door, Bright.Grape, "Information/ways_out", "Information/ways_out_text");
        page.AddLinks(
            (SpecialButtons.PrivacyPolicy, "Links/PrivacyPolicy"),
            (SpecialButtons.Terms, "Links/Terms"),
            (SpecialButtons.MailingList, "Links/MailingList"),
            (SpecialButtons.ZorbelSite, "Links/ZorbelSite"),
            (SpecialButtons.ZorbelSiteLearningThroughPlay, "Links/ZorbelSiteLearningThroughPlay"),
            (SpecialButtons.EarlyLearningOutcomes, "Links/EarlyLearningOutcomes"),
            (SpecialButtons.Facebook, "Links/Facebook"),
            (SpecialButtons.Twitter, "Links/Twitter"),
            (SpecialButtons.Youtube, "Links/Youtube"),
            (SpecialButtons.Instagram, "Links/Instagram"));
        // Looks for an object named like the link's value. If none is found, the page stays as it
        // is.
        if (page.Window.SceneObject.Find(nameof(SpecialButtons.EarlyLearningOutcomes)) is { } englishPage)
        {
            // The component sits on the window and only lists the link, so switching the link off
            // does not switch off the component as well.
            page.Window.SceneObject.Add<UIDisableGameObjectsWhenLanguageIsNotEnglish>(it => it.objects = [englishPage]);
        }

        return page;
    }
}
