/*
 * Builds a card with a scrolling list of credits. AddTo makes the masked window and an empty
 * column inside it, then hidden templates for a heading and a row, and last a ContentController on
 * the column, which receives both templates and the data from CreditsFile. The templates must
 * exist before the controller is added.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Whose work is in the app: what CREDITS.md says.</summary>
internal static class CreditsCard
{
    private static readonly Vector2 Size = new(1000, 960);

    public static MenuCard AddTo(UIRect over)
    {
        MenuCard card = MenuCard.AddTo(over, "Credits", Size);
        foreach (Button hider in card.Hiders)
        {
            // The view is passed as an argument, so the static lambda captures nothing.
            hider.onClick.Call(card.View, static view => view.Hide());
        }

        // Clear but still an image, 860 by 840, which leaves a margin within the card. The mask
        // cuts off whatever scrolls out of it.
        Image window = card.Card.AddElement<Image>("Window", Size - new Vector2(140, 120), author: image => image.color = Color.Clear);
        window.SceneObject.Add<RectMask>();
        // Held by its upper edge, so the column grows downwards as entries are added and the list
        // begins at its top.
        UIRect column = window.AddElement<UIRect>("Column", default, author: box =>
        {
            box.Pivot = new Vector2(0.5f, 1);
            box.Stretch(from: new Vector2(0, 1));
        });
        column.SceneObject.Add<ColumnLayout>(it =>
        {
            it.spacing = 26;
            it.padding = new Edges(20);
            it.stretchesChildren = true;
            it.fitsChildren = true;
        });
        window.SceneObject.Add<ScrollView>(view => (view.content, view.horizontal) = (column, false));

        UIRect templates = card.Card.AddElement<UIRect>("Templates", Size);
        // Switched off as a whole, so the templates don't show on the card themselves.
        templates.SceneObject.SetActive(false);
        Label heading = templates.AddWords(ParentLook.Title, "Credits/title");
        UIRect row = templates.AddElement<UIRect>("Row", default);
        row.SceneObject.Add<ColumnLayout>(it => (it.spacing, it.stretchesChildren, it.fitsChildren) = (2, true, true));
        RowElement texts = row.SceneObject.Add<RowElement>(it => (it.title, it.names) =
            (row.AddWords(ParentLook.CreditTitle, "Credits/title").SceneObject.Get<TranslatedLabel>(),
                row.AddWords(ParentLook.Lead, "Credits/title").SceneObject.Get<TranslatedLabel>()));
        column.SceneObject.Add<ContentController>(it =>
            (it.categoryPrefab, it.rowPrefab, it.creditsData) = (heading.SceneObject.Get<TranslatedLabel>(), texts, CreditsFile.Read(over.Stage)));
        return card;
    }
}
