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
    private static readonly Color Ink = Color.FromHex("24304A");
    private static readonly Color Blue = Color.FromHex("2F8CF0");
    private static readonly Color Red = Color.FromHex("E8352E");

    public static readonly Sprite Sign = new(AppIcons.MakersSign());

    public static Sprite IconOf(Stage stage, PromotedApp app) => new(stage.Get<Resources>().Get<Texture>(app.IconPath)!);

    /// <summary>An app in the parents' list.</summary>
    /// <param name="answer">The term on its button.</param>
    public static CrossPromoUIEntry Row(string answer)
    {
        Image row = Sheet("Row", RowSize, 90);
        Image icon = row.AddElement<Image>("Icon", new Vector2(150), author: image => Hold(image.Box, 0, 100));
        Label name = AddText(row, "Name", new Vector2(0, 56), new Vector2(0, 42), 42, Alignment.BottomLeft);
        Label description = AddText(row, "Description", new Vector2(0, 84), new Vector2(0, -42), 30, Alignment.TopLeft);
        name.style.fontStyle = FontStyle.Bold;
        Widen(name.Box);
        Widen(description.Box);
        Image pill = row.AddElement<Image>("Open", new Vector2(240, 90), author: image =>
        {
            (image.sprite, image.color) = (Drawn.Bar(90), Blue);
            Hold(image.Box, 1, -145);
        });
        Label word = AddText(pill, "Word", new Vector2(210, 70), Vector2.Zero, 32);
        word.color = Color.White;
        word.SceneObject.Add<TranslatedLabel>().term = answer;
        return row.SceneObject.Add<CrossPromoUIEntry>(entry =>
        {
            (entry.icon, entry.donwloadButton) = (icon, pill.SceneObject.Add<Button>());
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
        Label title = AddText(card, "Title", default, Vector2.Zero, 34);
        title.Box.Stretch(from: new Vector2(0.05f, 0.04f), to: new Vector2(0.95f, 0.22f));
        CrosspromoProductView view = card.SceneObject.Add<CrosspromoProductView>(it =>
        {
            (it.title, it.icon, it.loadingIcon, it.failToLoadIcon) = (title, icon, loading.SceneObject, Sign);
            (it.hostAppServices, it.localizationService) = (host, Promotion.Words);
            it.saveTabText = AddTab(card, "Sale", Red);
            it.preorderTabText = AddTab(card, "Pre-order", Blue);
            it.saveTab = it.saveTabText.Transform.Parent!.SceneObject;
            it.preorderTab = it.preorderTabText.Transform.Parent!.SceneObject;
        });
        button.onClick.Call(view, static v => v.OpenProductLink());
        return card.SceneObject;
    }

    /// <summary>Becomes smaller rather than being cut off: some languages need more room.</summary>
    public static Label AddText(Component parent, string name, Vector2 size, Vector2 at, float fontSize, Alignment alignment = Alignment.MiddleCenter) =>
        parent.AddElement<Label>(name, size, at, label =>
        {
            label.color = Ink;
            (label.style.fontSize, label.style.alignment) = (fontSize, alignment);
            (label.style.fitsBox, label.style.smallestSize, label.style.largestSize) = (true, fontSize / 2, fontSize);
        });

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
        Label text = AddText(tab, "Word", new Vector2(170, 46), Vector2.Zero, 30);
        text.color = Color.White;
        return text;
    }

    /// <summary>Keeps its distance from one side of the row, 0 for the left and 1 for the right one.</summary>
    private static void Hold(UIRect box, float side, float distance)
    {
        box.AnchorMin = box.AnchorMax = new Vector2(side, 0.5f);
        box.AnchoredPosition = new Vector2(distance, 0);
    }

    /// <summary>Fills the row between its icon and its button.</summary>
    private static void Widen(UIRect box)
    {
        float height = box.Size.Y;
        float up = box.AnchoredPosition.Y;
        box.Stretch(from: new Vector2(0, 0.5f), to: new Vector2(1, 0.5f));
        box.OffsetMin = new Vector2(200, up - height / 2);
        box.OffsetMax = new Vector2(-285, up + height / 2);
    }
}
