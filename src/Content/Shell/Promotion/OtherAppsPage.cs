/*
 * Builds the page in three parts below its title: a list of apps, a switch for the promotion in
 * the menu, and a display with two slots. List and display are run by their own controllers; the
 * code here makes the rows, slots and references that these work with. The list takes its icons
 * from PromotedApp, the display its content from the builder of the stage.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;
using BulkaValorix.UI;
using BulkaValorix.UI.UiControllers;
using Quillory.CrossPromoUI;

namespace Bravonauts.Content.Shell;

/// <summary>The page of the parents' corner on the maker's other apps.</summary>
internal static class OtherAppsPage
{
    private static readonly Vector2 DisplaySize = new(300, 330);

    /// <summary>Answers nothing while there is nothing to promote.</summary>
    public static ParentPage? AddTo(UIRect card)
    {
        // The caller has to be ready for null and leave the page out.
        if (!Promotion.IsOn(card.Stage))
        {
            return null;
        }

        ParentPage page = ParentPage.AddTo(card, "OtherAppsPanel").Say(ParentLook.Title, "CrossPromo/other_apps");
        (page.Group.alpha, page.Group.blocksRays) = (1, true);
        AddList(page.Column.AddElement<UIRect>("Apps", default));
        // The 170 at the end is kept free of words for the switch.
        page.AddRow("In the menu", ParentIcons.Face, Bright.Teal, "CrossPromo/in_menu", "CrossPromo/in_menu_text", roomAtEnd: 170)
            .AddSwitch("Menu switch").PutAtEnd().SceneObject.Add<CrossPromoToggleController>();
        AddDisplay(page.Column.AddElement<UIRect>("Display", DisplaySize));
        return page;
    }

    private static void AddList(UIRect rows)
    {
        rows.SceneObject.Add<ColumnLayout>(it => (it.spacing, it.stretchesChildren, it.fitsChildren) = (26, true, true));
        rows.SceneObject.Add<CrossPromoController>(list =>
        {
            list.parent = rows;
            // Both templates are alike but for the words on their button, one for apps that have a
            // page and one for those still to come.
            list.entryUiPrefab = MakeRow("CrossPromo/open_page");
            list.preorderEntryUiPrefab = MakeRow("CrossPromo/coming_soon");
            // Key and icon path come from the same record, so a new app in PromotedApp.All gets
            // its entry here by itself.
            list.spriteMap = [.. PromotedApp.All.Select(static app => new IdToSprite { Id = app.Key, sprite = app.IconPath, isComingSoon = app.IsComingSoon })];
        });
    }

    /// <summary>A row as the other pages have them, whose words and picture come later.</summary>
    private static CrossPromoUIEntry MakeRow(string answer)
    {
        // AddRow needs something to add to, so the template grows on an object of its own, away
        // from the visible list.
        Image shelf = new SceneObject("Templates").Add<Image>();
        Image row = new ParentPage(shelf, shelf.Box).AddRow("App", Promotion.MakersSign, Color.Clear, "CrossPromo/name", "CrossPromo/description", roomAtEnd: 300);
        // Found by name, as are the two labels below: the names have to match those AddRow gives
        // its parts, or the template cannot be built.
        Image icon = row.SceneObject.Find("Picture")!.Get<Image>()!;
        icon.Box.Size = new Vector2(120);
        // 270 wide in the 300 that the row keeps free, which leaves 30 between words and button.
        Button open = row.AddWide("Open", answer, MenuCard.Plain, new Vector2(270, 88), default).PutAtEnd();
        return row.SceneObject.Add<CrossPromoUIEntry>(entry => (entry.icon, entry.donwloadButton, entry.appName, entry.appDescription) =
            (icon, open, row.SceneObject.Find("name")!.Get<TranslatedLabel>(), row.SceneObject.Find("description")!.Get<TranslatedLabel>()));
    }

    private static void AddDisplay(UIRect place)
    {
        // The page's column stretches what stands in it, so this inner window holds the display to
        // its own size. Its mask cuts off whatever of a slot lies outside.
        UIRect window = place.AddElement<UIRect>("Window", DisplaySize);
        window.SceneObject.Add<RectMask>();
        window.SceneObject.Add<CrossPromoCTADisplay>(display =>
        {
            (display.slotA, display.slotB, display.imageParent) = (AddSlot(window), AddSlot(window), window);
            display.crosspromoBuilder = Promotion.BuilderOf(place.Stage);
            display.quilloryLogo = Promotion.MakersSign;
            display.localizationService = Promotion.Words;
        });
    }

    private static DisplaySlot AddSlot(UIRect window)
    {
        // Both slots have the full size of the window and start in the same place, one over the
        // other.
        UIRect slot = window.AddElement<UIRect>("Slot", DisplaySize);
        return new DisplaySlot
        {
            parent = slot,
            image = slot.AddElement<Image>("Icon", new Vector2(210), new Vector2(0, -34), image => image.preservesAspect = true),
            moreFromText = slot.AddText("More from", "", new Vector2(260, 50), new Vector2(0, 122), 34),
        };
    }
}
