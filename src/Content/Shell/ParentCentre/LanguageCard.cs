/*
 * Builds the card on which a language is chosen. AddTo puts a column on a menu card, makes a
 * single entry as a template and hands both to LanguageChoiceList. The card starts switched off,
 * and the caller gets its group and its close button to work with.
 */
using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>All languages to choose from, each in its own words.</summary>
/// <param name="Group">Is switched on and off with its object.</param>
internal sealed record LanguageCard(CanvasGroup Group, Button Close)
{
    private static readonly Vector2 Size = new(760, 800);
    private static readonly Vector2 EntrySize = new(600, 112);

    public static LanguageCard AddTo(UIRect over)
    {
        MenuCard card = MenuCard.AddTo(over, "Languages", Size);
        UIRect column = card.Card.AddElement<UIRect>("Entries", EntrySize with { Y = Size.Y - 120 });
        column.SceneObject.Add<ColumnLayout>(it => (it.spacing, it.alignment) = (10, Alignment.MiddleCenter));
        Button template = MakeEntry(column);
        column.SceneObject.Add<LanguageChoiceList>(it => (it.contetArea, it.template) = (column, template));
        // The first hider passes its click on to the last, so whatever listens to Close hears of
        // both. This needs two different buttons: a single one would click itself.
        Button close = card.Hiders[^1];
        card.Hiders[0].onClick.Call(close, static it => it.Click());
        // The view is told not to start hidden because the object itself is switched off instead;
        // to open the card, switch the object on.
        card.View.startsHidden = false;
        card.View.SceneObject.SetActive(false);
        return new LanguageCard(card.View.Group, close);
    }

    private static Button MakeEntry(UIRect column)
    {
        UIRect entry = column.AddElement<UIRect>("Entry", EntrySize);
        entry.AddElement<Image>("Chosen", EntrySize,
            author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Bar(EntrySize.Y), MenuCard.Yes.WithAlpha(0.35f), false));
        entry.AddText("Name", "Languages/English", EntrySize - new Vector2(80, 30), default, 50);
        // Unseen, but it meets the touches over the whole entry, since the Chosen image lets them
        // pass.
        entry.AddElement<Image>("Touch", EntrySize, author: image => image.color = Color.Clear);
        Button button = entry.SceneObject.Add<Button>();
        button.onClick.Call(entry.Transform, static place => place.PlaySound("sfx_Zbv_ui_MainMenu_button"));
        // Only a pattern, so it must not show up as a language itself.
        entry.SceneObject.SetActive(false);
        return button;
    }
}
