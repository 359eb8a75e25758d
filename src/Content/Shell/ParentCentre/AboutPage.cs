/*
 * Fills one page of the parent centre with a title, a lead text and three rows, and returns it to
 * the caller, with each text given as a key and not as words.
 */
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What kind of app this is, in three sentences.</summary>
internal static class AboutPage
{
    public static ParentPage AddTo(UIRect card)
    {
        ParentPage page = ParentPage.AddTo(card, UIState.ParentCentre_AppOverview, new("ParentCentre/about", Bright.Tangerine, ParentIcons.ToyBox))
            .Say(ParentLook.Title, "AppOverview/title")
            .Say(ParentLook.Lead, "AppOverview/text");
        page.AddRow("Play", ParentIcons.Finger, Bright.Tangerine, "AppOverview/play", "AppOverview/play_text");
        page.AddRow("Calm", ParentIcons.Heart, Bright.Pink, "AppOverview/calm", "AppOverview/calm_text");
        // The promise depends on whether promotion is on for this stage. That is asked once, while
        // the page is built, so a later change doesn't reach a page that already stands.
        page.AddRow("Safe", ParentIcons.Lock, Bright.Leaf, "AppOverview/safe",
            Promotion.IsOn(card.Stage) ? "AppOverview/safe_text_promotion" : "AppOverview/safe_text");
        return page;
    }
}
