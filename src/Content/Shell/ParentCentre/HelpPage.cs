/*
 * Builds the help page on the parents' card: a title, four rows of advice, the app's version and a
 * link for writing to support. AddTo makes the page first, because the rows, the label and the
 * link are all put into what ParentPage hands back.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What grown-ups are asked for most.</summary>
internal static class HelpPage
{
    public static ParentPage AddTo(UIRect card)
    {
        ParentPage page = ParentPage.AddTo(card, UIState.ParentCentre_Help, new("ParentCentre/help", Bright.Leaf, ParentIcons.Question))
            .Say(ParentLook.Title, "Help/title");
        page.AddRow("Fingers", ParentIcons.Mouse, Bright.Blue, "Help/fingers", "Help/fingers_text");
        page.AddRow("Screen", ParentIcons.Window, Bright.Teal, "Help/screen", "Help/screen_text");
        page.AddRow("Leave", Drawn.House, Bright.Pink, "Help/leave", "Help/leave_text");
        page.AddRow("Anew", Drawn.Again, Bright.Tangerine, "Help/anew", "Help/anew_text");
        // Plain text instead of a term, so it reads the same in each language.
        Label version = page.Column.AddElement<Label>("Version", new Vector2(0, 50),
            author: label => label.text = $"Bravonauts {card.Stage.Get<Device>().AppVersion}");
        version.SceneObject.Add<TextProfileSetter>(it => it.textProfile = ParentLook.Lead);
        page.AddLinks((SpecialButtons.QuillorySupportEmail, "Help/write"));
        return page;
    }
}
