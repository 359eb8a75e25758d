/*
 * Builds the settings page from top to bottom: switches, language, report and credits. Rows go
 * into the page's column, while the cards they open are added to the separate area passed as over.
 * The promotion switch and the report row appear only where their conditions hold when the page is
 * built. The rows' work is left to the controllers, which get their buttons and labels here.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;
using BulkaValorix.UI;
using Quillory.Core;

namespace Bravonauts.Content.Shell;

/// <summary>What parents can change, and what they can tell us.</summary>
internal static class SettingsPage
{
    /// <summary>
    /// The width is also passed to the rows as roomAtEnd, so that their words keep clear of the
    /// button. A wider button thus makes its own room.
    /// </summary>
    private static readonly Vector2 ButtonSize = new(300, 88);

    /// <param name="over">Where cards lie that cover the page.</param>
    public static ParentPage AddTo(UIRect card, UIRect over)
    {
        ParentPage page = ParentPage.AddTo(card, UIState.ParentCentre_Settings, new("ParentCentre/settings", Bright.Blue, ParentIcons.Gear))
            .Say(ParentLook.Title, "ParentCentre/settings");
        page.Column.AddSwitchRow("Music", ParentIcons.Note, Bright.Tangerine, "Settings/music").Add<MusicToogleController>();
        // Asked once, while the page is built; a later change does not add or remove the row.
        if (Promotion.IsOn(card.Stage))
        {
            page.Column.AddSwitchRow("Promotion", ParentIcons.Star, Bright.Sun, "Settings/promotion").Add<CrossPromoToggleController>();
        }

        AddLanguages(page, over);
        AddReports(page, over);
        Button credits = AddButton("Show credits",
            page.AddRow("Credits", ParentIcons.Heart, Bright.Pink, "Settings/credits", roomAtEnd: ButtonSize.X), "Settings/show");
        MenuCard list = CreditsCard.AddTo(over);
        credits.onClick.Call(list.View, static view => view.Show());
        return page;
    }

    private static Button AddButton(string name, Image row, string term) => row.AddWide(name, term, MenuCard.Plain, ButtonSize, default).PutAtEnd();

    private static void AddLanguages(ParentPage page, UIRect over)
    {
        Image row = page.AddRow("Language", ParentIcons.Speech, Bright.Teal, "Settings/language", roomAtEnd: ButtonSize.X);
        // The English term is only what the label starts with; the same label becomes the
        // languageField of the display below.
        Button open = AddButton("Choose language", row, "Languages/English");
        LanguageCard list = LanguageCard.AddTo(over);
        row.SceneObject.Add<LanguageChoiceDisplay>(it =>
        {
            // The page's window is inactive while it is built, so the search has to include
            // inactive objects to find the label.
            it.languageField = open.GetInChildren<TranslatedLabel>(includeInactive: true);
            it.open = open;
            it.closeButton = list.Close;
            it.languageChoicePopup = list.Group;
        });
    }

    /// <summary>Where there is a support that knows this machine by a number.</summary>
    private static void AddReports(ParentPage page, UIRect over)
    {
        // The pattern fails for a missing service, a missing number and an empty one alike. In
        // each case neither the row nor its card is made.
        if (ServiceContainer.GetService<IFileSystemService>() is not { Uuid.Length: > 0 })
        {
            return;
        }

        Image row = page.AddRow("Report", ParentIcons.Letter, Bright.Blue, "Settings/report", "Settings/report_text", ButtonSize.X);
        Button ask = AddButton("Ask to send", row, "Settings/send_report");
        // Starts without words and is handed to the controller as uuidText.
        Label number = row.AddElement<Label>("Support number", new Vector2(0, 46));
        number.SceneObject.Add<TextProfileSetter>(it => it.textProfile = ParentLook.Text);

        MenuCard question = MenuCard.AddTo(over, "Send report", new Vector2(1000, 560));
        question.Card.AddText("Question", "BugReport/question", new Vector2(820, 180), new Vector2(0, 110), 52);
        Button send = question.Card.AddWide("Send", "Settings/send_report", MenuCard.Yes, new Vector2(460, 130), new Vector2(0, -120));
        send.SceneObject.Add<PressedByEnter>();
        // The last hider is the one the controller knows as its hide button. The first only passes
        // its click on to it, so both ways out run through the controller. They have to be two
        // different buttons, or a click would set itself off again.
        Button dismiss = question.Hiders[^1];
        question.Hiders[0].onClick.Call(dismiss, static it => it.Click());
        row.SceneObject.Add<BugReportUIController>(it =>
        {
            (it.modalView, it.uuidText) = (question.View.SceneObject.Add<UIPanel>(), number);
            (it.showBugReportButton, it.sendBugReportButton, it.hideBugReportButton) = (ask, send, dismiss);
            (it.bugReportSucceededMessage, it.bugReportFailedMessage) =
                (MenuMessages.Template("BugReport/sent"), MenuMessages.Template("BugReport/failed"));
        });
    }
}
