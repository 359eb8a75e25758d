/*
 * Builds in code the objects that serve as templates for other apps: MakeRow for entries of the
 * list, MakeProduct for cards of the campaign. Both first make the pictures, labels and buttons,
 * then hand them to the library component that uses them. PromotionViews calls these methods and
 * passes the results on as prefabs; each call makes a new template.
 */
using System.Numerics;
using Bravonauts.App;
using Bulka.CrossPromo;
using BulkaValorix.UI;
using Quillory.CrossPromoUI;

namespace Bravonauts.Content.Shell;

/// <summary>The rows and cards of which the views of other apps consist.</summary>
internal static class PromotionTemplates
{
    public static readonly Vector2 ProductSize = new(300, 370);

    /// <summary>An app in the parents' list: a row as all their pages have them, whose words and picture come later.</summary>
    /// <param name="answer">The term on its button.</param>
    public static CrossPromoUIEntry MakeRow(string answer)
    {
        Image shelf = new SceneObject("Templates").Add<Image>();
        Image row = shelf.Box.AddRow("App", Promotion.MakersSign, Color.Clear, "CrossPromo/name", "CrossPromo/description", roomAtEnd: 300);
        // The children are found by name, and "name" and "description" are the ends of the terms
        // handed to AddRow. A changed term needs a changed lookup.
        Image icon = row.SceneObject.Find("Picture")!.Get<Image>()!;
        icon.Box.Size = new Vector2(120);
        // At 270 wide, the button fits within the 300 kept free by roomAtEnd.
        Button open = row.AddWide("Open", answer, MenuCard.Plain, new Vector2(270, 88), default).PutAtEnd();
        return row.SceneObject.Add<CrossPromoUIEntry>(entry =>
        {
            entry.icon = icon;
            entry.donwloadButton = open;
            entry.appName = row.SceneObject.Find("name")!.Get<TranslatedLabel>();
            entry.appDescription = row.SceneObject.Find("description")!.Get<TranslatedLabel>();
        });
    }

    /// <summary>An app of the campaign.</summary>
    public static SceneObject MakeProduct()
    {
        SceneObject product = new("Product") { Layer = Layers.UI };
        Image card = product.Add<Image>(image => image.sprite = Drawn.Bar(70));
        Image icon = card.AddElement<Image>("Icon", default, author: image =>
        {
            // Shares of the card, counted from its lower left corner. The icon starts at 0.25 of
            // the height and the title ends at 0.22, so they don't overlap; on a card of 300 by
            // 370 the icon gets 228 by about 252.
            image.Box.Stretch(from: new Vector2(0.12f, 0.25f), to: new Vector2(0.88f, 0.93f));
            (image.preservesAspect, image.takesRays) = (true, false);
        });
        Label title = card.AddText("Title", "", default, default, 34);
        title.Box.Stretch(from: new Vector2(0.05f, 0.04f), to: new Vector2(0.95f, 0.22f));
        Image loading = card.AddElement<Image>("Loading", new Vector2(230), new Vector2(0, 30), image =>
            (image.sprite, image.color, image.takesRays) = (Drawn.Disc, Color.FromHex("D5E3EE"), false));
        CrosspromoProductView view = product.Add<CrosspromoProductView>(it =>
        {
            it.title = title;
            it.icon = icon;
            it.loadingIcon = loading.SceneObject;
            it.failToLoadIcon = Promotion.MakersSign;
            (it.hostAppServices, it.localizationService) = (product.Add<HostService>(), Promotion.Words);
            (it.saveTab, it.saveTabText) = AddTab(card, "Sale", MenuCard.No);
            (it.preorderTab, it.preorderTabText) = AddTab(card, "Pre-order", MenuCard.Plain);
        });
        product.Add<Button>().onClick.Call(view, static it => it.OpenProductLink());
        return product;
    }

    private static (SceneObject Tab, Label Text) AddTab(Image card, string name, Color color)
    {
        Image tab = card.AddElement<Image>(name, new Vector2(190, 56), author: image =>
        {
            (image.sprite, image.color, image.takesRays) = (Drawn.Bar(56), color, false);
            // Both anchors in the upper right corner keep the tab there at its own size, whatever
            // size the grid gives the card.
            image.Box.AnchorMin = image.Box.AnchorMax = Vector2.One;
            image.Box.AnchoredPosition = new Vector2(-80, -14);
        });
        return (tab.SceneObject, tab.AddText("Word", "", new Vector2(170, 46), default, 30, Color.White));
    }
}
