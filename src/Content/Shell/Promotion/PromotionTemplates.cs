using System.Numerics;
using Bravonauts.App;
using Bulka.CrossPromo;
using BulkaValorix.UI;
using Quillory.CrossPromoUI;

namespace Bravonauts.Content.Shell;

/// <summary>The rows and cards of which the views of other apps consist.</summary>
internal static class PromotionTemplates
{
    public static readonly Vector2 CardSize = new(300, 370);

    private static readonly Vector2 RowSize = new(1000, 190);

    public static readonly Sprite Sign = new(AppIcons.MakersSign());

    public static Sprite IconOf(Stage stage, PromotedApp app) => new(stage.Get<Resources>().Get<Texture>(app.IconPath)!);

    /// <summary>An app in the parents' list.</summary>
    /// <param name="answer">The term on its button.</param>
    public static CrossPromoUIEntry Row(string answer)
    {
        Image row = Sheet("Row", RowSize, 90);
        Image icon = row.AddElement<Image>("Icon", new Vector2(150), author: image => Hold(image.Box, 0, 100));
        Label name = AddLine(row, "Name", 42, 56, 42, Alignment.BottomLeft);
        Label description = AddLine(row, "Description", -42, 84, 30, Alignment.TopLeft);
        name.style.fontStyle = FontStyle.Bold;
        Button open = row.AddWide("Open", answer, MenuCard.Plain, new Vector2(240, 90), default);
        Hold(open.SceneObject.Get<UIRect>()!, 1, -145);
        return row.SceneObject.Add<CrossPromoUIEntry>(entry =>
        {
            (entry.icon, entry.donwloadButton) = (icon, open);
            (entry.appName, entry.appDescription) = (name.SceneObject.Add<TranslatedLabel>(), description.SceneObject.Add<TranslatedLabel>());
        });
    }

    /// <summary>An app of the campaign.</summary>
    public static SceneObject ProductCard()
    {
        Image card = Sheet("Product", CardSize, 70);
        Button button = card.SceneObject.Add<Button>();
        HostService host = card.SceneObject.Add<HostService>();
        Image icon = card.AddElement<Image>("Icon", default, author: image =>
        {
            image.Box.Stretch(from: new Vector2(0.12f, 0.25f), to: new Vector2(0.88f, 0.93f));
            (image.preservesAspect, image.takesRays, image.sprite) = (true, false, Sign);
        });
        Image loading = card.AddElement<Image>("Loading", new Vector2(230), new Vector2(0, 30), image => (image.sprite, image.color, image.takesRays) = (Drawn.Disc, Color.FromHex("D5E3EE"), false));
        Label title = card.AddText("Title", "", default, default, 34);
        title.Box.Stretch(from: new Vector2(0.05f, 0.04f), to: new Vector2(0.95f, 0.22f));
        CrosspromoProductView view = card.SceneObject.Add<CrosspromoProductView>(it =>
        {
            (it.title, it.icon, it.loadingIcon, it.failToLoadIcon) = (title, icon, loading.SceneObject, Sign);
            (it.hostAppServices, it.localizationService) = (host, Promotion.Words);
            it.saveTabText = AddTab(card, "Sale", MenuCard.No);
            it.preorderTabText = AddTab(card, "Pre-order", MenuCard.Plain);
            it.saveTab = it.saveTabText.Transform.Parent!.SceneObject;
            it.preorderTab = it.preorderTabText.Transform.Parent!.SceneObject;
        });
        button.onClick.Call(view, static v => v.OpenProductLink());
        return card.SceneObject;
    }

    private static Image Sheet(string name, Vector2 size, float corners)
    {
        var sheet = new SceneObject(name) { Layer = Layers.UI };
        sheet.Add<UIRect>().Size = size;
        return sheet.Add<Image>(image => image.sprite = Drawn.Bar(corners));
    }

    private static Label AddTab(Image card, string name, Color color)
    {
        Image tab = card.AddElement<Image>(name, new Vector2(190, 56), author: image =>
        {
            (image.sprite, image.color, image.takesRays) = (Drawn.Bar(56), color, false);
            image.Box.AnchorMin = image.Box.AnchorMax = Vector2.One;
            image.Box.AnchoredPosition = new Vector2(-80, -14);
        });
        return tab.AddText("Word", "", new Vector2(170, 46), default, 30, Color.White);
    }

    /// <summary>Keeps its distance from one side of the row, 0 for the left and 1 for the right one.</summary>
    private static void Hold(UIRect box, float side, float distance)
    {
        box.AnchorMin = box.AnchorMax = new Vector2(side, 0.5f);
        box.AnchoredPosition = new Vector2(distance, 0);
    }

    /// <summary>A text as wide as the row leaves room between its icon and its button.</summary>
    private static Label AddLine(Image row, string name, float up, float height, float fontSize, Alignment alignment)
    {
        Label line = row.AddText(name, "", default, default, fontSize);
        line.style.alignment = alignment;
        line.Box.Stretch(from: new Vector2(0, 0.5f), to: new Vector2(1, 0.5f));
        line.Box.OffsetMin = new Vector2(200, up - height / 2);
        line.Box.OffsetMax = new Vector2(-285, up + height / 2);
        return line;
    }
}
